#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// The tools over the world map.
class TopBarUI : public Container {
public:
    /// Leaves the full-screen map as far as the bar goes; the HUD's state is the caller's.
    void setToNotZoom() {}
};

} // namespace game
