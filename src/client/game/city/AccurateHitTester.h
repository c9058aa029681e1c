#pragma once

#include <string>

#include "client/Using.h"

namespace game {

/// Pixel-exact taps on buildings: one bit a pixel behind a width and a height.
class AccurateHitTester {
public:
    static inline std::string buildingMask;
    static inline std::string wallMask;
    static inline std::string helpMask;

    /// Reads the sizes of the masks.
    static void initGridRes() {}
};

} // namespace game
