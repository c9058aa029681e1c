#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game::cartrap {

/// A type of troops or traps in the frame of its tier, with how many there are, and a veil while it is locked.
class Icon : public Container {
public:
    static constexpr double SIZE = 192;

    explicit Icon(Ref<ArmyItem> item) : item_(std::move(item)) {}

    void setCount(double count);

protected:
    void made() override;

private:
    const Ref<ArmyItem> item_;
    Ref<Label> count_;
};

} // namespace game::cartrap
