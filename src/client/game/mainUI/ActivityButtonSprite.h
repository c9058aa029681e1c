#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The HUD's grid of activity buttons.
class ActivityButtonSprite : public Container {
public:
    void removeButton(int) {}
};

} // namespace game
