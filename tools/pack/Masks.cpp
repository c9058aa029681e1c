/*
 * Turns outlines from the city layout into bitmaps that tell which pixels lie inside a shape, and
 * writes each one deflated. packMasks picks outline and size, mask tests every pixel at its
 * centre, and contains decides.
 */
#include "Masks.h"

#include <algorithm>
#include <cmath>

#include "City.h"
#include "Source.h"
#include "runtime/data/Zlib.h"

namespace {

// Counts the edges crossed on the way from the point to the right; an odd count means inside.
bool contains(const Outline& outline, double x, double y)
{
    bool inside = false;
    for (std::size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
        const Spot a = outline[i], b = outline[j];
        // The first test also passes over level edges, which would divide by zero.
        if ((a.y > y) != (b.y > y) && x < (b.x - a.x) * (y - a.y) / (b.y - a.y) + a.x)
            inside = !inside;
    }
    return inside;
}

Outline shrunk(Outline outline, double factor, Spot middle)
{
    for (Spot& point : outline)
        point = {middle.x + (point.x - middle.x) * factor, middle.y + (point.y - middle.y) * factor};
    return outline;
}

void appendNumber(std::string& bytes, int number)
{
    // The highest byte goes first: 300 becomes 0, 0, 1, 44.
    for (int shift = 24; shift >= 0; shift -= 8)
        bytes += static_cast<char>(number >> shift);
}

/// Width and height, then a bit a pixel; rows follow one another without a gap.
std::string mask(const Outline& outline, int width, int height)
{
    std::string bytes;
    appendNumber(bytes, width);
    appendNumber(bytes, height);
    // Eight bytes of sizes, then the bits rounded up to whole bytes: 10 by 3 pixels need 30 bits,
    // so 4 bytes and 12 in all.
    bytes.resize(8 + (static_cast<std::size_t>(width) * height + 7) / 8);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (contains(outline, x + 0.5, y + 0.5)) {
                const std::size_t bit = static_cast<std::size_t>(y) * width + x;
                // The leftmost pixel is the highest bit. At width 10, pixel (1, 1) is bit 11, so
                // 0x10 in byte 9.
                bytes[8 + bit / 8] = static_cast<char>(bytes[8 + bit / 8] | 0x80 >> bit % 8);
            }
    return bytes;
}

} // namespace

void packMasks(const std::string& content, const std::string& output)
{
    const City city = readCity(content);
    const auto pack = [&](const std::string& name, const Outline& outline, double width, double height) {
        source::write(output + "/assets/maskBytes/" + name + ".bytes",
                      rt::zlib::deflate(mask(outline, static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height)))));
    };

    const double width = city.length("plot"), height = city.length("plot", 1);
    pack("buildingMask", shrunk(city.outline("ground"), city.length("tap"), {width / 2, height / 2}), width, height);

    const Outline wall = city.wallFront();
    const auto most = [&](double Spot::*side) {
        // The wall has no size of its own in the layout, so its farthest point sets it; it needs
        // at least one point.
        return (*std::max_element(wall.begin(), wall.end(), [=](Spot a, Spot b) { return a.*side < b.*side; })).*side;
    };
    pack("wallMask", wall, most(&Spot::x), most(&Spot::y));
    pack("helpInfoMask", city.outline("helpSolid"), city.length("helpSize"), city.length("helpSize", 1));
}
