#pragma once

#include <cstdint>
#include <functional>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace rt {
class DisplayObject;
}

namespace game {

/// Colour effects. Each takes the place of the filter that its target had.
class ColorUtil {
public:
    /// Lights a target up for a moment, then calls back. One at a time in the whole game: false, and no
    /// call, while another runs. A target that ends takes the call with it.
    static bool addFilter(DisplayObject* target, std::function<void()> callback = {});
    /// A thin glow around the shape.
    static void addColorRing(DisplayObject* target, std::uint32_t color = 0xFFFF00, double alpha = 1, double blur = 1,
                             double resolution = 0.5);
    static void addGrayFilter(DisplayObject* target);
    /// Removes any filter.
    static void removeGrayFilter(DisplayObject* target);
};

} // namespace game
