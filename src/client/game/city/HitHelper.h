#pragma once

#include <string>

#include "client/game/city/AccurateHitTester.h"

namespace game {

/// The mask of one thing that can be tapped. The mask itself is shared.
class HitHelper {
public:
    HitHelper(const std::string& data, int w, int h) : sourceData(&data), w(w), h(h) {}

    const std::string* sourceData;
    int w, h;

    /// In the thing's own coordinates.
    bool hitTest(int x, int y) const { return sourceData && AccurateHitTester::hitTest(x, y, *sourceData, w, h); }
    void dispose() { sourceData = nullptr; }
};

} // namespace game
