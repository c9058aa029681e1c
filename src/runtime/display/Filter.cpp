/*
 * Edits a colour matrix in place, each adjustment acting on the result of those before it.
 */
#include "runtime/display/Filter.h"

namespace rt {
namespace {

constexpr double kRed = 0.3086, kGreen = 0.6094, kBlue = 0.082; // how bright each looks

} // namespace

void ColorMatrixFilter::adjustBrightness(double level)
{
    // The last column of the red, green and blue rows; a level of 0.2 adds 51.
    for (const std::size_t offset : {4, 9, 14})
        matrix[offset] += level * 255;
    changed();
}

void ColorMatrixFilter::adjustSaturation(double saturation)
{
    const double keep = saturation + 1, mix = -saturation;
    // Each new row mixes all three old ones, so they are read from a copy. With -1, `keep` is 0
    // and `mix` is 1, which leaves only the grey.
    const auto before = matrix;
    for (std::size_t column = 0; column < 5; ++column) {
        const double grey = kRed * before[column] + kGreen * before[5 + column] + kBlue * before[10 + column];
        for (std::size_t row = 0; row < 3; ++row)
            matrix[row * 5 + column] = keep * before[row * 5 + column] + mix * grey;
    }
    changed();
}

Ref<ColorMatrixFilter> ColorMatrixFilter::grey()
{
    auto filter = make<ColorMatrixFilter>();
    filter->adjustSaturation(-1);
    return filter;
}

} // namespace rt
