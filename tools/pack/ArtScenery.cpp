/*
 * Paints pieces of outdoor scenery, each placed by the point where it meets the ground, with
 * heights subtracted because y grows downwards. Trees, bushes and rocks are 2D shapes in
 * proportion to one size, while the wreck and the ruin go through Blocks, which turns plan
 * coordinates and a height into canvas points. Where a seed is taken, it feeds chance() to vary
 * tint and form. Shadows and far parts are painted before near ones, so statements cannot be
 * swapped freely.
 */
#include "ArtScenery.h"

#include <algorithm>
#include <cmath>

#include "ArtBlocks.h"

namespace art {

namespace {

const Colour ink{0.06, 0.045, 0.03, 0.7};

// The shadow is pushed to the right: radii of 36 and 13 move it 16.2 across and 1.3 down.
void shade(Canvas& c, Point foot, double rx, double ry)
{
    c.oval(foot.x + rx * 0.45, foot.y + ry * 0.1, rx, ry).fill(Colour{0.03, 0.02, 0.01, 0.3});
}

// The angle is in radians, with M_PI / 2 pointing straight up. Depth must not be negative, as only
// 0 ends the recursion; a depth of 4 draws 1 + 2 + 4 + 8 + 16 = 31 pieces.
void branch(Canvas& c, Point from, double angle, double length, double width, int depth, std::uint32_t seed)
{
    const Point to{from.x + std::cos(angle) * length, from.y - std::sin(angle) * length};
    c.line({from, to}).stroke(colour("#2e241c"), width + 1.2);
    c.line({from, to}).stroke(colour("#5b4a3a"), width * 0.7);
    if (depth == 0)
        return;
    for (int i = 0; i < 2; ++i) {
        // With chance() between 0 and 1, the first twig turns by -0.61 to -0.11 and the second by
        // 0.07 to 0.57, so the two always part.
        const double turn = (i ? 0.32 : -0.36) + 0.5 * (chance(depth, i, seed) - 0.5);
        // Each twig gets a seed of its own, 36 and 37 from 5, so that the two sides do not grow
        // alike. Overflow merely wraps, as the seed is unsigned.
        branch(c, to, angle + turn, length * (0.62 + 0.2 * chance(i, depth, seed)), width * 0.62, depth - 1, seed * 7 + i + 1);
    }
}

} // namespace

void pine(Canvas& c, Point foot, double size, std::uint32_t seed)
{
    shade(c, foot, size * 0.36, size * 0.13);
    c.line({foot, foot + Point{0, -size * 0.3}}).stroke(colour("#3b2a1d"), size * 0.08);
    const Colour leaf = colour("#4c5a33").mix(colour("#6b6232"), chance(1, 2, seed) * 0.7);
    // From the bottom up, each layer overlapping the one below. The topmost starts at 0.74 of the
    // size and is 0.36 high, so the tree stands 1.1 times its size.
    for (int layer = 0; layer < 4; ++layer) {
        const double y = foot.y - size * (0.14 + 0.2 * layer), w = size * (0.34 - 0.065 * layer), h = size * 0.36;
        std::vector<Point> edge = {{foot.x, y - h}};
        // Runs from right to left under the layer. Odd points are raised and even ones lowered to
        // make the zigzag, and the outer corners are lifted. At size 100 the first three offsets
        // are -1.6, -5.9 and 0.8.
        for (int i = 0; i <= 6; ++i)
            edge.push_back(
                {foot.x + w * (1 - i / 3.0), y + (i % 2 ? -size * 0.035 : size * 0.02) - std::abs(i - 3) * size * 0.012});
        // The fill covers the inner half of this line, leaving ink only around the outside.
        c.shape(edge).stroke(ink, 1.4);
        c.shape(edge).fillAcross(leaf.lighter(0.13 + 0.04 * layer), leaf.darker(0.48));
    }
}

void deadTree(Canvas& c, Point foot, double size, std::uint32_t seed)
{
    shade(c, foot, size * 0.25, size * 0.08);
    branch(c, foot, M_PI / 2 + 0.2 * (chance(3, 3, seed) - 0.5), size * 0.4, size * 0.09, 4, seed);
}

void bush(Canvas& c, Point foot, double size, std::uint32_t seed)
{
    shade(c, foot, size * 0.6, size * 0.22);
    const Colour leaf = colour("#5f6636").mix(colour("#7d6e3a"), chance(5, 1, seed));
    for (int i = 0; i < 5; ++i) {
        const Point p = foot + Point{(chance(i, 1, seed) - 0.5) * size, -size * (0.15 + 0.35 * chance(i, 2, seed))};
        const double r = size * (0.22 + 0.12 * chance(i, 3, seed));
        // Each clump has its own rim, one unit wider, so those in front stand out from those
        // behind.
        c.oval(p.x, p.y, r + 1, r * 0.85 + 1).fill(ink);
        c.oval(p.x, p.y, r, r * 0.85).fillDown(leaf.lighter(0.18), leaf.darker(0.35));
    }
}

void rock(Canvas& c, Point foot, double size, std::uint32_t seed)
{
    shade(c, foot, size * 0.7, size * 0.26);
    const Colour stone = colour("#77705f").mix(colour("#8a6b4c"), chance(7, 7, seed) * 0.6);
    const auto r = [&](int i) { return size * (0.75 + 0.4 * chance(i, 9, seed)); };
    const Point left = foot + Point{-r(0) * 0.62, -size * 0.05}, right = foot + Point{r(1) * 0.62, -size * 0.08},
                low = foot + Point{size * 0.1, size * 0.14};
    const Point topLeft = foot + Point{-r(2) * 0.3, -r(2) * 0.55}, topRight = foot + Point{r(3) * 0.28, -r(3) * 0.62},
                middle = foot + Point{size * 0.06, -size * 0.3};
    c.shape({left, topLeft, topRight, right, low}).stroke(ink, 2);
    // The whole stone is laid dark first; what the two lighter planes leave uncovered becomes the
    // shaded right side.
    c.shape({left, topLeft, topRight, right, low}).fill(stone.darker(0.3));
    c.shape({left, topLeft, middle, low}).fillDown(stone.lighter(0.12), stone.darker(0.22));
    c.shape({topLeft, topRight, middle}).fill(stone.lighter(0.25));
}

void wreck(Canvas& c, Point foot, const Colour& paint, bool alongA)
{
    Blocks b(c, {foot.x, foot.y - 63});
    const double l = alongA ? 0.3 : 0.2, w = alongA ? 0.2 : 0.4;
    const Colour rusty = paint.mix(colour("rust"), 0.45);
    b.shadow({0, 0, l, w}, 16);
    // The body starts at height 4, the height of the wheel centres, and ends at 13, where the
    // cabin begins.
    b.box({0, 0, l, w}, 4, 13, rusty, rusty.darker(0.12));
    const Spread cabin = alongA ? Spread{l * 0.25, w * 0.1, l * 0.72, w * 0.9} : Spread{l * 0.1, w * 0.28, l * 0.9, w * 0.75};
    const Walls glass = b.box(cabin, 13, 22, colour("#2c2a26"), rusty.lighter(0.05));
    c.shape(glass.left.quad(0.1, 1.5, 0.9, 7)).fill(colour("#566064"));
    for (double t : {0.2, 0.78}) {
        // Wheels sit on the side that runs along the car, at b = w or at a = 0, and come last to
        // overlap its lower edge.
        const Point wheel = alongA ? b.at(l * t, w, 4) : b.at(0, w * t, 4);
        c.oval(wheel.x, wheel.y, 4.6, 5).fill(colour("soot"));
    }
}

void ruin(Canvas& c, Point foot, double height, std::uint32_t seed)
{
    Blocks b(c, {foot.x, foot.y - 63});
    const Colour wall = colour("#776a5b").mix(colour("#7f5340"), chance(1, 1, seed) * 0.8);
    b.shadow({0, 0, 0.7, 0.8}, height * 0.7);
    c.shape(b.flat({0, 0, 0.7, 0.8}, 0)).fill(colour("#4a4036"));
    // Each wall ends in a torn line; the two at the back are seen from within.
    const auto torn = [&](Point from, Point to, const Colour& face, int id) {
        // Along the foot first, then back along the top from t = 1 to 0, so that the outline does
        // not cross itself.
        std::vector<Point> edge = {b.at(from.x, from.y), b.at(to.x, to.y)};
        for (int i = 11; i >= 0; --i) { // whole storeys are gone, and their edges crumble
            // With noise from 0 to 1 this gives 0.3, 0.65 or 1 of the height; the factor 2.99
            // keeps a noise of 1 from adding a fourth step.
            const double t = i / 11.0, storeys = 0.3 + 0.35 * std::floor(2.99 * noise(t * 2.2 + id * 9, id, seed));
            edge.push_back(
                b.at(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t, height * (storeys - 0.1 * chance(i, id, seed))));
        }
        c.shape(edge).stroke(ink, 1.6);
        c.shape(edge).fillDown(face.lighter(0.05), face.darker(0.35));
        for (int i = 0; i < 3; ++i) {
            const auto at = [&](double t, double h) {
                return b.at(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t, h);
            };
            const double t = 0.14 + i * 0.28;
            c.shape({at(t, height * 0.12), at(t + 0.14, height * 0.12), at(t + 0.14, height * 0.32), at(t, height * 0.32)})
                .fill(colour("soot").faded(0.85));
        }
    };
    torn({0, 0}, {0.7, 0}, wall.darker(0.3), 1);
    torn({0.7, 0}, {0.7, 0.8}, wall.darker(0.1), 2);
    // The rubble goes between the back walls and the front ones, which then hide part of it. Its
    // positions stay within the 0.7 by 0.8 floor.
    for (int i = 0; i < 14; ++i)
        rock(c, b.at(0.1 + 0.5 * chance(i, 5, seed), 0.12 + 0.6 * chance(i, 6, seed)), 7 + 7 * chance(i, 7, seed), seed + i);
    torn({0, 0}, {0, 0.8}, wall.lighter(0.06), 3);
    // Stops at 0.45 of 0.7, leaving a gap at the corner.
    torn({0, 0.8}, {0.45, 0.8}, wall.darker(0.25), 4);
}

void tyres(Canvas& c, Point foot, int count)
{
    shade(c, foot, 13, 6);
    for (int i = 0; i < count; ++i) {
        // Each tyre sits 6 higher and covers the hole of the one below, so only the top hole
        // shows. A count of 0 leaves just the shadow.
        const double y = foot.y - i * 6;
        c.oval(foot.x, y, 12, 6.5).fill(colour("#1f1c19"));
        c.oval(foot.x, y - 3, 12, 6.5).fillDown(colour("#4b4640"), colour("#2a2724"));
        c.oval(foot.x, y - 3, 5.5, 2.8).fill(colour("#14110f"));
    }
}

void streetLamp(Canvas& c, Point foot)
{
    {
        const Canvas::State state(c);
        cairo_translate(c.cr, foot.x + 14, foot.y + 4);
        // Flattens the round glow into a pool on the ground, 84 by 46.2. The block ends the
        // scaling before the post is drawn in plain coordinates.
        cairo_scale(c.cr, 1, 0.55);
        c.oval(0, 0, 84, 84).fillGlow(0, 0, 84, Colour{1, 0.8, 0.45, 0.3}, Colour{1, 0.8, 0.45, 0});
    }
    c.line({foot, foot + Point{0, -54}, foot + Point{13, -58}}).stroke(ink, 5);
    c.line({foot, foot + Point{0, -54}, foot + Point{13, -58}}).stroke(colour("#6d716e"), 3);
    c.oval(foot.x + 14, foot.y - 56, 11, 11)
        .fillGlow(foot.x + 14, foot.y - 56, 11, Colour{1, 0.93, 0.7, 0.9}, Colour{1, 0.8, 0.45, 0});
    c.oval(foot.x + 14, foot.y - 56, 4, 2.6).fill(colour("#fff2c8"));
}

} // namespace art
