#include "runtime/display/Outline.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <limits>

#include "runtime/display/Gpu.h"
#include "runtime/display/Shape.h"

namespace rt {
namespace {

using Shape = std::vector<Corner>;

/// Where a row begins and ends to be seen: the corners of the outline are among these points.
std::vector<Point> endsOfRows(const TexturePage& page, const Rect& area)
{
    std::vector<Point> ends;
    const int left = static_cast<int>(area.x), width = static_cast<int>(area.width);
    for (int y = 0; y < static_cast<int>(area.height); ++y) {
        const auto seen = [&](int x) { return page.seenAt(left + x, static_cast<int>(area.y) + y); };
        int first = 0, last = width - 1;
        while (first < width && !seen(first))
            ++first;
        if (first == width)
            continue;
        while (!seen(last))
            --last;
        ends.push_back({first + 0.5, y + 0.5});
        ends.push_back({last + 0.5, y + 0.5});
    }
    return ends;
}

double areaOf(const Shape& shape)
{
    double twice = 0;
    for (std::size_t i = 0; i < shape.size(); ++i) {
        const Corner &a = shape[i], &b = shape[(i + 1) % shape.size()];
        twice += a.x * b.y - b.x * a.y;
    }
    return twice / 2;
}

/// An upright box with its corners cut off at one steepness.
Shape around(const std::vector<Point>& points, const Shape& whole, double slope)
{
    constexpr double kMargin = 1.5; // half a pixel, and the neighbour that smooth drawing mixes in
    Shape shape = whole;
    for (const Point& side : {Point{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {slope, 1}, {-slope, 1}, {slope, -1}, {-slope, -1}}) {
        double farthest = std::numeric_limits<double>::lowest();
        for (const Point& p : points)
            farthest = std::max(farthest, side.x * p.x + side.y * p.y);
        cut(shape, {-side.x, -side.y, -farthest - kMargin * (std::abs(side.x) + std::abs(side.y))});
    }
    return shape;
}

} // namespace

std::vector<Point> outlineOf(const TexturePage& page, const Rect& area)
{
    constexpr double kWorth = 0.85; // of the whole: less saved isn't worth more corners
    if (!page.hasShape())
        return {};
    const std::vector<Point> points = endsOfRows(page, area);
    const Shape whole{{0, 0, 0, 0}, {area.width, 0, 1, 0}, {area.width, area.height, 1, 1}, {0, area.height, 0, 1}};
    Shape best;
    double smallest = kWorth * area.area();
    for (const double slope : {0.35, 0.577, 0.8, 1.2, 2.0}) {
        Shape shape = around(points, whole, slope);
        if (const double size = areaOf(shape); shape.size() >= 3 && size < smallest) {
            smallest = size;
            best = std::move(shape);
        }
    }
    std::vector<Point> corners;
    for (const Corner& corner : best)
        corners.push_back({corner.u, corner.v});
    return corners;
}

} // namespace rt
