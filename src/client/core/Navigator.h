#pragma once

#include "client/Using.h"
#include "runtime/controls/Screen.h"

namespace game {

/// Shows the game's full-size screens. Clearing it also releases their atlases.
class Navigator : public ScreenNavigator {
public:
    static constexpr const char* REMOVE_ALL_SCREENS_EVENT = "removeAllScreensEvent";

    bool removeAllScreens() override;
};

} // namespace game
