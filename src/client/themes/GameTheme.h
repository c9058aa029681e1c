#pragma once

#include "client/themes/BaseTheme.h"

namespace game {

/// The game's own looks. Made once the resident atlases are loaded.
class GameTheme : public BaseTheme {};

} // namespace game
