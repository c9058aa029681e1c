#pragma once

#include <vector>

namespace rt {

/// A corner of a shape, on the stage and in a texture.
struct Corner {
    double x, y, u, v;
};

/// Keeps what has a x + b y >= c.
struct Edge {
    double a, b, c;
    double distance(const Corner& p) const { return a * p.x + b * p.y - c; }
};

/// Cuts a convex shape along an edge.
void cut(std::vector<Corner>& shape, const Edge& edge);

} // namespace rt
