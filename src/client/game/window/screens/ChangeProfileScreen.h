#pragma once

#include "client/Using.h"
#include "runtime/controls/Screen.h"

namespace game {

/// Chooses the player's portrait. Sends "complete" when it closes.
class ChangeProfileScreen : public Screen, public HasProperties {
public:
    void applyProperties(const Value& properties) override { item = properties; }

    Value item; ///< the change-portrait item that is used up
};

} // namespace game
