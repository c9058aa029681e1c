/*
 * Works out overlaps, unions and mapped boxes of rectangles, and undoes matrices.
 */
#include "runtime/display/Geometry.h"

namespace rt {

Rect Rect::intersected(const Rect& other) const
{
    const double left = std::max(x, other.x);
    const double top = std::max(y, other.y);
    // Sides that would be negative become 0, so rectangles that don't meet give an empty one.
    return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
            std::max(0.0, std::min(bottom(), other.bottom()) - top)};
}

Rect Rect::united(const Rect& other) const
{
    if (other.empty())
        return *this;
    if (empty())
        return other;
    const double left = std::min(x, other.x);
    const double top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
}

Rect Matrix::apply(const Rect& rect) const
{
    const Point corner = apply(Point{rect.x, rect.y});
    const double ax = a * rect.width, bx = b * rect.width;
    const double cy = c * rect.height, dy = d * rect.height;
    // Only negative sides move the corner back. A quarter turn (a 0, b 1, c -1, d 0) of 10 x 20 at
    // the origin gives x -20, width 20 and height 10.
    const double left = corner.x + std::min(ax, 0.0) + std::min(cy, 0.0);
    const double top = corner.y + std::min(bx, 0.0) + std::min(dy, 0.0);
    return {left, top, std::abs(ax) + std::abs(cy), std::abs(bx) + std::abs(dy)};
}

Matrix Matrix::inverted() const
{
    const double det = a * d - b * c;
    // A flat matrix has no inverse, and NaN or infinity would spread into everything mapped with
    // it.
    if (!(det != 0) || !std::isfinite(det))
        return {0, 0, 0, 0, 0, 0};
    const double ia = d / det, ib = -b / det, ic = -c / det, id = a / det;
    return {ia, ib, ic, id, -(ia * tx + ic * ty), -(ib * tx + id * ty)};
}

} // namespace rt
