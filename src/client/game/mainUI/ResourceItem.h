#pragma once

#include <string>

#include "client/Using.h"
#include "client/core/ITimeCounter.h"
#include "runtime/display/Container.h"

namespace rt {
class TextField;
}

namespace game {

/// The amount of one resource. A tap offers more of it.
class ResourceItem : public Container, public ITimeCounter {
public:
    /// `type`: 0 food, 1 water, 2 wood, 3 iron, 4 money.
    explicit ResourceItem(int type);

    int num() const { return num_; }
    void setNum(int num);
    void setColor(std::uint32_t color);
    bool negativeGrowth() const { return negativeGrowth_; }
    /// Flashes while the stock shrinks.
    void setNegativeGrowth(bool negative);

    void updateTime() override;

protected:
    void made() override;

private:
    void onTouch(Event& event);
    void showColor(std::uint32_t color, double size);

    const std::string type_;
    int num_ = 0;
    bool negativeGrowth_ = false;
    Ref<TextField> label_;
};

} // namespace game
