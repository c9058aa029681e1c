#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace game {

/// How long the shield over the player's base still holds.
class DefenceCDBar : public Container {
protected:
    void made() override;

private:
    void showTime(Event& event);

    Ref<TextField> time_;
};

} // namespace game
