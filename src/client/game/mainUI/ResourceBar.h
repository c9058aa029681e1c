#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The player's food, water, wood, iron and money on the HUD.
class ResourceBar : public Container {
public:
    void refresh() {}
};

} // namespace game
