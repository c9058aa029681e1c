#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The main hero's picture on the HUD.
class HeroPortrait : public Container {
public:
    void refresh() {}
};

} // namespace game
