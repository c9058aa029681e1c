#pragma once

#include <array>
#include <cstdint>

#include "runtime/core/Object.h"

namespace rt {

/// Changes how an object and all below it are drawn. An object has one filter at most.
class Filter : public Object {
public:
    /// To be called after writing fields of a filter in use, so that the next frame is drawn.
    static void changed() { ++changes_; }
    static std::uint32_t changes() { return changes_; }

private:
    static inline std::uint32_t changes_ = 0;
};

/// A 4 x 5 colour matrix on values from 0 to 255. Drawn without a render texture.
class ColorMatrixFilter : public Filter {
public:
    std::array<double, 20> matrix{1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};

    /// Adds `level` x 255 to the colour offsets; repeated calls add up.
    void adjustBrightness(double level);
    /// -1 takes all colour out.
    void adjustSaturation(double saturation);
    static Ref<ColorMatrixFilter> grey(); ///< 0.3086, 0.6094, 0.082
};

/// A glow around the shape of the object, containers included. Rendered to a texture.
class GlowFilter : public Filter {
public:
    GlowFilter(std::uint32_t color, double alpha, double blur, double resolution = 0.5)
        : color(color), alpha(alpha), blur(blur), resolution(resolution)
    {
    }

    std::uint32_t color;
    double alpha;
    double blur;
    double resolution;
};

} // namespace rt
