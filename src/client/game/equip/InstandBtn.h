#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// Has something done at once, for the premium currency that it shows.
class InstandBtn : public PriceButton {
public:
    InstandBtn(std::string label, double x, double y);

    int num() const { return num_; }
    void setNum(int num);

protected:
    void made() override;

private:
    int num_ = 0;
};

} // namespace game
