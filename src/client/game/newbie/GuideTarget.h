#pragma once

#include <functional>

#include "client/Using.h"

namespace rt {
class Control;
class DisplayObject;
} // namespace rt

namespace game {

/// Hands a control of a screen to the newbie guide.
class GuideTarget {
public:
    using Find = std::function<DisplayObject*()>;

    /// Waits until the part is drawn: `find` gives null before. Nothing happens if the screen ends first, or if the
    /// guide has gone on by itself. What hasn't come after some seconds never will: then the player is lost.
    static void await(Control& screen, Find find, int triesLeft = 300);
};

} // namespace game
