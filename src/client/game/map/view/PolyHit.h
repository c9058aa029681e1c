#pragma once

#include "client/game/map/vo/WorldStaticData.h"
#include "runtime/display/Geometry.h"

namespace game {

/// The diamond of the tile whose picture has its corner at the anchor.
struct PolyHit {
    explicit PolyHit(Point anchor)
        : p1{anchor.x, anchor.y + W::cellHeight}, p2{anchor.x + W::cellWidthHalf, anchor.y},
          p3{anchor.x + W::cellWidth, anchor.y + W::cellHeight}, p4{anchor.x + W::cellWidthHalf, anchor.y + 2 * W::cellHeight}
    {
    }

    Point p1, p2, p3, p4; ///< left, top, right, bottom

    /// Strictly inside: a point on the edge of two tiles belongs to neither.
    bool pointIsIn(Point p) const
    {
        const auto isRightOf = [p](Point from, Point to) {
            return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x) > 0;
        };
        return isRightOf(p1, p2) && isRightOf(p2, p3) && isRightOf(p3, p4) && isRightOf(p4, p1);
    }

private:
    using W = WorldStaticData;
};

} // namespace game
