#pragma once

#include <string>

#include "client/Using.h"

namespace game {

/// Taps in the city are told by masks of one bit a pixel; pictures of neighbours overlap.
/// A mask is its width and height in four bytes each, then its rows without gaps, all big-endian.
class AccurateHitTester {
public:
    static constexpr int offset = 8; ///< size of the header

    static inline std::string buildingMask; ///< of every plot but the wall's
    static inline std::string wallMask;
    static inline std::string helpMask;
    static inline int bw = 0, bh = 0;
    static inline int ww = 0, wh = 0;
    static inline int hw = 0, hh = 0;

    /// Reads the sizes of the masks.
    static void initGridRes();
    /// Whether the mask is solid there; never outside of it.
    static bool hitTest(int x, int y, const std::string& sourceData, int w, int h);
};

} // namespace game
