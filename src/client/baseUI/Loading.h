#pragma once

#include "client/Using.h"

namespace game {

/// The busy indicator: one for all, covering the screen until it is hidden or 15 seconds have passed.
class Loading {
public:
    static void show();
    static void hide();
    static bool isShown();
};

} // namespace game
