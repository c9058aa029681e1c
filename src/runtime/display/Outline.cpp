/*
 * Finds the smallest box around the visible pixels of an area of a page, row by row, and gives it
 * as fractions of that area, so that a caller can leave transparent edges undrawn.
 */
#include "runtime/display/Outline.h"

#include <algorithm>

#include "runtime/display/Gpu.h"

namespace rt {

Rect seenPartOf(const TexturePage& page, const Rect& area)
{
    constexpr double kWorth = 0.9; // of the whole: less saved isn't worth the reckoning
    const Rect whole{0, 0, 1, 1};
    if (!page.hasShape())
        return whole;
    const int x = static_cast<int>(area.x), y = static_cast<int>(area.y);
    const int width = static_cast<int>(area.width), height = static_cast<int>(area.height);
    int left = width, right = 0, top = height, bottom = 0;
    for (int row = 0; row < height; ++row) {
        const auto seen = [&](int column) { return page.seenAt(x + column, y + row); };
        int first = 0, end = width;
        while (first < width && !seen(first))
            ++first;
        if (first == width)
            continue;
        // Stops at the furthest end found so far, as a row that ends sooner can't widen the box.
        while (end > right && !seen(end - 1))
            --end;
        left = std::min(left, first);
        right = std::max(right, end);
        top = std::min(top, row);
        bottom = row + 1;
    }
    if (right == 0)
        return {};
    // A pixel more, as smooth drawing mixes neighbours in.
    const Rect box =
        Rect{left - 1.0, top - 1.0, right - left + 2.0, bottom - top + 2.0}.intersected({0, 0, area.width, area.height});
    if (box.area() > kWorth * area.area())
        return whole;
    // Columns 10 to 49 and rows 20 to 59 of 100 by 100 give {0.09, 0.19, 0.42, 0.42}.
    return {box.x / area.width, box.y / area.height, box.width / area.width, box.height / area.height};
}

} // namespace rt
