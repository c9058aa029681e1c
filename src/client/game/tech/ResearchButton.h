#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// Has something done at once, for the premium currency that it shows.
class ResearchButton : public PriceButton {
public:
    explicit ResearchButton(std::string label, int price = 0) : PriceButton(std::move(label)), num_(price) {}

    int num() const { return num_; }
    void setNum(int num)
    {
        num_ = num;
        setCost(num);
    }

protected:
    void made() override
    {
        PriceButton::made();
        setNum(num_);
    }

private:
    int num_;
};

/// The same, large and square: it also gets what is missing.
class RectButton : public ResearchButton {
public:
    static constexpr double SIZE = 140;
    using ResearchButton::ResearchButton;

protected:
    void made() override
    {
        ResearchButton::made();
        resize(SIZE, SIZE);
    }
};

} // namespace game
