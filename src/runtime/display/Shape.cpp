/*
 * Clips a convex shape to one side of a line by walking its sides, with texture coordinates
 * carried along.
 */
#include "runtime/display/Shape.h"

#include <cstddef>

namespace rt {

void cut(std::vector<Corner>& shape, const Edge& edge)
{
    // Kept between calls for its memory.
    static std::vector<Corner> whole;
    whole.swap(shape);
    shape.clear();
    for (std::size_t i = 0; i < whole.size(); ++i) {
        const Corner& from = whole[i];
        const Corner& to = whole[(i + 1) % whole.size()];
        const double d1 = edge.distance(from), d2 = edge.distance(to);
        if (d1 >= 0)
            shape.push_back(from);
        if ((d1 >= 0) == (d2 >= 0))
            continue;
        // Exactly one distance is negative here, so the divisor isn't zero: 3 and -1 give 0.75.
        const double t = d1 / (d1 - d2);
        shape.push_back({from.x + t * (to.x - from.x), from.y + t * (to.y - from.y), from.u + t * (to.u - from.u),
                         from.v + t * (to.v - from.v)});
    }
}

} // namespace rt
