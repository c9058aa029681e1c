/*
 * Answers whether a point is on a solid pixel of a mask. initGridRes() must run after the masks
 * are filled, as it reads their sizes from the headers.
 */
#include "client/game/city/AccurateHitTester.h"

#include <cstdint>

namespace game {
namespace {

int sizeAt(const std::string& mask, std::size_t place)
{
    std::uint32_t size = 0;
    // Missing bytes count as zero.
    for (std::size_t i = place; i < place + 4; ++i)
        size = size << 8 | (i < mask.size() ? static_cast<std::uint8_t>(mask[i]) : 0);
    return static_cast<int>(size);
}

} // namespace

void AccurateHitTester::initGridRes()
{
    const auto read = [](const std::string& mask, int& w, int& h) {
        w = sizeAt(mask, 0);
        h = sizeAt(mask, 4);
    };
    read(buildingMask, bw, bh);
    read(wallMask, ww, wh);
    read(helpMask, hw, hh);
}

bool AccurateHitTester::hitTest(int x, int y, const std::string& sourceData, int w, int h)
{
    if (x < 0 || y < 0 || x >= w || y >= h)
        return false;
    // Rows run on across bytes, highest bit first: with w = 10, the point (3, 2) is bit 23, the
    // lowest bit of byte 8 + 2 = 10.
    const std::int64_t bit = x + static_cast<std::int64_t>(y) * w;
    const auto byte = static_cast<std::size_t>(offset + bit / 8);
    return byte < sourceData.size() && sourceData[byte] >> (7 - bit % 8) & 1;
}

} // namespace game
