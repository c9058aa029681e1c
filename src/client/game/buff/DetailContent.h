#pragma once

#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

class BuffBtn;
class SingleMaterial;

/// One buff: what it does, which materials it takes, and how long it still runs.
class DetailContent : public Container {
public:
    /// A row of `buff`.
    explicit DetailContent(Value buff) : buff_(std::move(buff)) {}

    /// Looks at the stock anew.
    void update();

protected:
    void made() override;

private:
    void showTime();

    Value buff_;
    std::vector<Ref<SingleMaterial>> materials_;
    Ref<BuffBtn> button_;
    Ref<Label> time_;
};

/// A material that something takes, with the stock beside what is needed.
class SingleMaterial : public Container {
public:
    SingleMaterial(int material, int quality, int count) : id_(material), quality_(quality), count_(count) {}

    void updateView();
    int missing() const;
    int price() const; ///< premium currency for what is missing

protected:
    void made() override;

private:
    int stock() const;

    const int id_, quality_, count_;
    Ref<Label> text_;
};

} // namespace game
