#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// An item's picture with the number that the player owns below it.
class OwnedIcon : public Container {
public:
    /// `icon`: the column of `item`.
    explicit OwnedIcon(int icon) : icon_(icon) {}

    void setNum(int num);

protected:
    void made() override;

private:
    int icon_;
    Ref<Label> own_;
};

} // namespace game
