#pragma once

#include <map>
#include <string>

#include "client/game/map/vo/StartFinishPoint.h"

namespace game {

/// The ways of all marches that are drawn, by the march's id.
class TroopPathScreenVO {
public:
    // What is drawn reaches so far beyond the screen.
    static constexpr int SCREEN_OFFSET_X = 128;
    static constexpr int SCREEN_OFFSET_Y = 128;

    /// Whether a footprint at this point is drawn. In stage pixels as they are without the map's zoom.
    static bool isContained(Point corner, double zoom = 1);
    /// The box of `isContained`, in the pixels of a map that stands at `map` and is zoomed by `zoom`.
    static Rect visibleArea(Point map, double zoom);

    /// Takes a march as the server describes it, in place of an older way of it. Ends outside the map give none.
    void addPoint(const Value& march);
    void removePoint(const std::string& uid) { paths_.erase(uid); }
    const std::map<std::string, StartFinishPoint>& moveArr() const { return paths_; }
    void reset() { paths_.clear(); }

private:
    /// All that is in sight; zoomed out, that is more than a block.
    static Rect screenAt(double zoom);

    std::map<std::string, StartFinishPoint> paths_;
};

} // namespace game
