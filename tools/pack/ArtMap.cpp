/*
 * Draws the pictures of the world map and registers them as recipes by name. Ground pieces and the
 * overview are first computed pixel by pixel from noise and then drawn over with cairo, while
 * buildings go through a table of functions that share one Blocks frame laid over a tile. Animated
 * recipes turn a frame number and a count into a phase from 0 up to, but not including, 1, so the
 * last frame leads back to the first. Nearly everything is painted in layers, and later calls
 * cover earlier ones, so the order of calls is part of the picture.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "ArtBlocks.h"
#include "ArtFigures.h"
#include "ArtList.h"
#include "ArtScenery.h"
#include "ArtSigns.h"

// The world map: its ground, what stands on it, who marches over it, and the signs above them. A tile is a
// diamond that fills a box of 300 by 172; what stands on it has its foot on the lower edge of that box.

namespace art {

namespace {

// These are doubles so that halves and ratios stay exact; the pixel loops compare their integer
// counters with them.
constexpr double tileWidth = 300, tileHeight = 172;
const Colour glass = colour("#f3c66a"), darkGlass = colour("#3c5a63"), frame = colour("#4a3524");

// ---------------------------------------------------------------- ground

enum class Land { Grass, Earth, Town, Wood };

// Clamps first and then eases, so callers can pass any steep ramp: soft(-3) is 0, soft(0.25) is
// about 0.16, soft(0.5) is 0.5 and soft(7) is 1.
double soft(double t) { return t = std::clamp(t, 0.0, 1.0), t * t * (3 - 2 * t); }

/// The colour of the ground at a place of the diamond, whose sides a and b go from 0 to 1. At the edges it is
/// the same for all pieces of a land, so that they join without a seam.
Colour soil(Land land, double a, double b, std::uint32_t variant)
{
    // Both tables are indexed by the value of Land, so their order must follow the enum: grass,
    // earth, town, wood.
    static const Colour low[] = {colour("#565c2c"), colour("#7a6038"), colour("#5b5244"), colour("#3d4526")};
    static const Colour high[] = {colour("#848446"), colour("#a88a56"), colour("#867a66"), colour("#5b6136")};
    const int kind = static_cast<int>(land);
    // Zero on an edge and 1 from a fifth of the way in, since 0.2 * 5 = 1. Places outside the
    // diamond give a negative minimum and so count as edge too.
    const double inside = soft(std::min({a, b, 1 - a, 1 - b}) * 5);
    // The common noise depends on the land alone and the own noise on the variant as well. The own
    // noise is weighted by `inside`, which is 0 at the edge, so two variants of a land agree
    // there. In the common noise the last argument equals the factor on a and b; the fine and
    // patch noise below keep the same pairing.
    const double common = clouds(a * 4, b * 4, 71 + kind, 4, 4), own = clouds(a * 3 + 9, b * 3, 200 + variant * 7, 4);
    // Stretches the contrast around the middle: a mixed noise of 0.7 becomes 0.2 * 1.7 + 0.5 =
    // 0.84, which soft raises to about 0.93.
    const double tone = soft((common + (own - common) * inside * 0.75 - 0.5) * 1.7 + 0.5);
    const Colour face = low[kind].mix(high[kind], tone);
    // Neither of these two depends on the variant, so they cannot break the match between
    // neighbouring pieces.
    const double fine = noise(a * 64, b * 64, 5 + kind, 64) - 0.5, patch = clouds(a * 6, b * 6, 90 + kind, 3, 6);
    const Colour bare = land == Land::Earth ? colour("#6b5230") : colour("#86704a");
    // Bare patches begin where the patch noise passes 0.6 and cover at most half of the face
    // colour; town ground gets none. The fine grain then pulls each place slightly towards light
    // or dark.
    return face.mix(bare, land == Land::Town ? 0 : soft((patch - 0.6) * 6) * 0.5)
        .mix(fine > 0 ? colour("bone") : colour("soot"), std::abs(fine) * 0.16);
}

/// The piece reaches a little over its edges, unevenly: it is drawn over the pieces behind it.
void paintSoil(Canvas& c, double left, double top, Land land, std::uint32_t variant)
{
    // Writes straight into the pixel memory, so neither a cairo clip nor a translation affects it.
    // The caller must pass places on the canvas, with room for a whole tile box.
    std::uint32_t* pixel = c.pixels();
    for (int y = 0; y < tileHeight; ++y)
        for (int x = 0; x < tileWidth; ++x) {
            // Turns the centre of a pixel into diamond coordinates. The left tip is (0, 0), the
            // top (1, 0), the right (1, 1) and the bottom (0, 1), so a grows up to the right and b
            // down to the right.
            const double a = (x + 0.5) / tileWidth - (y + 0.5 - tileHeight / 2) / tileHeight,
                         b = (x + 0.5) / tileWidth + (y + 0.5 - tileHeight / 2) / tileHeight;
            // `out` is how far a place lies beyond the nearest edge, and negative inside. `reach`
            // varies with a noise that knows neither land nor variant, so all pieces share the
            // same ragged outline.
            const double out = -std::min({a, b, 1 - a, 1 - b}),
                         reach = 0.02 + 0.1 * soft(clouds(a * 12, b * 12, 33, 2, 12) * 2 - 0.5);
            // The overhang is solid up to a tenth of the reach and gone at 1.1 times the reach.
            // With a reach of 0.1, a place 0.06 outside gets soft(0.5), which is half covered.
            const double alpha = out <= 0 ? 1 : soft(1.1 - out / reach);
            if (alpha <= 0)
                continue;
            const Colour face = soil(land, a, b, variant);
            // Cairo's ARGB pixels hold colours already multiplied by their alpha, hence the factor
            // on each channel; part(1) yields the alpha itself.
            const auto part = [alpha](double v) {
                return static_cast<std::uint32_t>(std::clamp(v, 0.0, 1.0) * alpha * 255 + 0.5);
            };
            // The pixel is overwritten, not blended, and the row step is the canvas width counted
            // in pixels.
            pixel[(int(top) + y) * c.width + int(left) + x] =
                part(1) << 24 | part(face.r) << 16 | part(face.g) << 8 | part(face.b);
        }
    // Must follow the raw writes and come before further drawing, because cairo has to be told
    // when its memory was changed by other means.
    c.changed();
}

// Works in coordinates local to one tile box, 300 by 172, so the caller translates and clips
// beforehand. Places and sizes come from `chance` with an index, a channel number and the seed;
// separate channels keep, for example, a height from following a position.
void growth(Canvas& c, Land land, std::uint32_t seed)
{
    // The inverse of the mapping in paintSoil: a = b = 0.5 lands on (150, 86), the middle. The
    // margin keeps feet away from the edges; 0.24 leaves a and b between 0.24 and 0.76.
    const auto spot = [&](int i, double margin) {
        const double a = margin + (1 - 2 * margin) * chance(i, 1, seed), b = margin + (1 - 2 * margin) * chance(i, 2, seed);
        return Point{150 * (a + b), 86 + 86 * (b - a)};
    };
    // Collects the places first and draws them from the top down, so that nearer things cover
    // farther ones. The index given to `draw` is therefore the rank after sorting, not the order
    // in which the places were picked.
    const auto scattered = [&](int count, double margin, const auto& draw) {
        std::vector<Point> spots;
        // The offset of 100 keeps these places apart from those of the tufts, whose indices stay
        // below 70.
        for (int i = 0; i < count; ++i)
            spots.push_back(spot(i + 100, margin));
        std::sort(spots.begin(), spots.end(), [](Point p, Point q) { return p.y < q.y; });
        for (int i = 0; i < count; ++i)
            draw(spots[i], i);
    };
    for (int i = 0; i < (land == Land::Grass ? 70 : 26); ++i) { // tufts and pebbles
        const Point p = spot(i, 0.04);
        // Earth and town get flat pebbles, one in three of them pale. Grass and wood get tufts of
        // three blades that lean apart.
        if (land == Land::Earth || land == Land::Town)
            c.oval(p.x, p.y, 1.6, 1).fill(colour(i % 3 ? "#5b4a34" : "#b8a47c").faded(0.7));
        else
            for (double lean : {-2.0, 0.3, 2.2})
                c.line({p, p + Point{lean, -4.0 - 2 * chance(i, 3, seed)}})
                    .stroke(colour(i % 4 ? "#4a5226" : "#9a9450").faded(0.7), 1);
    }
    if (land == Land::Wood)
        scattered(13, 0.08, [&](Point p, int i) {
            // Of the thirteen ranks, 3 and 10 become dead trees. The lower bound on y moves feet
            // down from the top of the box, where the clip in mapTiles would cut the trees off.
            if (i % 7 == 3)
                deadTree(c, {p.x, std::max(p.y, 50.0)}, 46, seed + i);
            else
                pine(c, {p.x, std::max(p.y, 48.0)}, 44 + 18 * chance(i, 4, seed), seed * 9 + i);
        });
    else if (land == Land::Town)
        scattered(4, 0.24, [&](Point p, int i) {
            rock(c, p, 9 + 7 * chance(i, 5, seed), seed + i);
            // The state lasts for one pass of the lambda, so the shift and the scale of 0.42 do
            // not pile up from one ruin to the next.
            const Canvas::State state(c); // half a house
            cairo_translate(c.cr, p.x - 40, std::clamp(p.y, 50.0, 126.0));
            cairo_scale(c.cr, 0.42, 0.42);
            ruin(c, {0, 0}, 40 + 46 * chance(i, 7, seed), seed + 3 + i);
        });
    else
        scattered(3, 0.12, [&](Point p, int i) {
            // On dry earth ranks 0 and 2 are rocks and rank 1 is a bush; on grass all three are
            // bushes.
            if (land == Land::Earth && i % 2 == 0)
                rock(c, {p.x, std::max(p.y, 16.0)}, 10 + 9 * chance(i, 6, seed), seed * 9 + i);
            else
                bush(c, {p.x, std::max(p.y, 14.0)}, 12 + 9 * chance(i, 6, seed), seed * 9 + i);
        });
}

/// Ground pieces, three of each land in a row: grass, dry earth, ruins, trees. The argument tells apart
/// several pictures.
void mapTiles(Canvas& c, const Args& args)
{
    // The row number is cast to Land below, so the sheet follows the order of the enum. Four rows
    // of three pieces need a canvas of at least 900 by 688.
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 3; ++column) {
            // Within a picture the seeds run from 1 to 33, and the step of 40 keeps pictures with
            // different whole numbers apart: number 1 starts at 41.
            const std::uint32_t seed = static_cast<std::uint32_t>(args.number(0) * 40 + row * 10 + column + 1);
            // The soil takes sheet coordinates and comes before the translation, because its pixel
            // writes do not pass through cairo.
            paintSoil(c, column * tileWidth, row * tileHeight, static_cast<Land>(row), seed);
            const Canvas::State state(c);
            // The clip is set before the translation, while coordinates still refer to the sheet.
            // It stops trees and bushes from spilling into the neighbouring piece.
            c.rect(column * tileWidth, row * tileHeight, tileWidth, tileHeight).clip();
            cairo_translate(c.cr, column * tileWidth, row * tileHeight);
            growth(c, static_cast<Land>(row), seed);
        }
}

// ---------------------------------------------------------------- buildings

/// The yard of a building: trodden ground that fades into the land.
void yard(Blocks& b, const Colour& ground)
{
    // Fourteen nested layers, each a little further in, add up to a soft border: the rim has one
    // layer of 0.16, while the middle under all of them is about 91 percent covered.
    for (int i = 0; i < 14; ++i)
        b.c.shape(b.flat(Spread{0.02, 0.02, 0.98, 0.98}.in(i * 0.007), 0)).fill(ground.faded(0.16));
    // The seed is fixed, so the speckles lie in the same places in each yard and differ in colour
    // alone.
    for (int i = 0; i < 60; ++i) {
        const Point p = b.at(0.1 + 0.8 * chance(i, 1, 8), 0.1 + 0.8 * chance(i, 2, 8));
        b.c.oval(p.x, p.y, 7, 3).fill((i % 2 ? ground.lighter(0.2) : ground.darker(0.4)).faded(0.2));
    }
}

/// A board with a sign over a shop.
void shopSign(Blocks& b, const Face& wall, double from, double to, double h, const Colour& face, const std::string& sign)
{
    // The dark stroke goes first and the fill then covers its inner half, which leaves a rim
    // outside the board. `from` and `to` are shares of the wall's width, while h is a height in
    // pixels.
    b.c.shape(wall.quad(from, h, to, h + 20)).stroke(colour("soot"), 3);
    b.c.shape(wall.quad(from, h, to, h + 20)).fillDown(face.lighter(0.15), face.darker(0.2));
    const Point middle = wall.at((from + to) / 2, h + 10);
    putSign(b.c, sign, middle.x, middle.y - 2, 27);
}

// The cloth hangs from height h along the whole wall. `out` is a fixed shift on the picture, to
// the right and down, so it does not follow the slope of the wall.
void awning(Blocks& b, const Face& wall, double h, const Colour& cloth)
{
    constexpr int stripes = 10;
    const Point out{9, 8};
    for (int i = 0; i < stripes; ++i) {
        const double s = i / double(stripes), t = (i + 1) / double(stripes);
        b.c.shape({wall.at(s, h), wall.at(t, h), wall.at(t, h) + out, wall.at(s, h) + out})
            .fill(i % 2 ? colour("bone").darker(0.1) : cloth);
    }
    b.c.shape({wall.at(0, h), wall.at(1, h), wall.at(1, h) + out, wall.at(0, h) + out}).stroke(colour("soot").faded(0.8), 1.2);
}

// The unnamed phase is there because the table of places needs one signature; this building does
// not move.
void superMarket(Blocks& b, double)
{
    yard(b, colour("#6b655a"));
    const Spread main{0.22, 0.14, 0.86, 0.66};
    b.shadow(main, 46);
    const Walls w = b.walls(main, 0, 44, colour("#b9a88a"));
    b.courses(w.left, 8);
    b.c.shape(w.right.quad(0.05, 2, 0.95, 24)).fill(darkGlass.lighter(0.15));
    // Nine bars, the last at 0.05 + 8 * 0.1125 = 0.95, so both ends meet the sides of the glass
    // behind them.
    for (int i = 0; i <= 8; ++i)
        b.c.line({w.right.at(0.05 + i * 0.1125, 2), w.right.at(0.05 + i * 0.1125, 24)}).stroke(colour("iron"), 1.6);
    b.flatRoof(main, 44, colour("#8a8272"), colour("#a8382a"));
    b.box({0.6, 0.24, 0.74, 0.38}, 49, 61, colour("zinc"), colour("steel"));
    awning(b, w.right, 30, colour("#a8382a"));
    shopSign(b, w.right, 0.26, 0.74, 36, colour("#a8382a"), "🛒");
    for (int i = 0; i < 4; ++i)
        b.crate(0.2 + i * 0.12, 0.78, 0, 17, colour(i % 2 ? "#a8713c" : "#7c9a3a"));
    b.pole(0.84, 0.82, 0, 34, 2.6, colour("zinc"));
    b.lamp(0.84, 0.82, 35, 15, colour("#ffc766"));
}

void waterTower(Blocks& b, double)
{
    yard(b, colour("#6a6044"));
    b.shadow({0.36, 0.2, 0.76, 0.6}, 80);
    const Colour wood = colour("#7a5a3c");
    // The legs go from the far corner to the near one. A larger a or a smaller d is farther back,
    // so the near leg has the smallest a and the largest d.
    for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.74, 0.26}, {0.44, 0.26}, {0.74, 0.56}, {0.44, 0.56}})
        b.pole(a, d, 0, 56, 5, wood);
    // Each pass draws one diagonal on each of the two visible sides; the second pass swaps the
    // heights 6 and 50, which completes the crosses.
    for (bool up : {false, true}) {
        b.c.line({b.at(0.44, 0.26, up ? 6 : 50), b.at(0.44, 0.56, up ? 50 : 6)}).stroke(wood.darker(0.2), 2.6);
        b.c.line({b.at(0.44, 0.56, up ? 6 : 50), b.at(0.74, 0.56, up ? 50 : 6)}).stroke(wood.darker(0.3), 2.6);
    }
    b.drum(0.59, 0.41, 54, 58, 46, wood.darker(0.1), wood);
    b.drum(0.59, 0.41, 58, 98, 40, colour("#5f8fa0"), colour("#3f7f8c"));
    // Iron bands around the tank. With y pointing down, the arc from 0 to pi is the lower half of
    // the circle, which is the near side; squeezing y by half makes it lie flat. The radius of 40
    // has to match the tank's.
    for (double h : {64.0, 78.0, 92.0}) {
        const Point ring = b.at(0.59, 0.41, h);
        const Canvas::State state(b.c);
        cairo_translate(b.c.cr, ring.x, ring.y);
        cairo_scale(b.c.cr, 1, 0.5);
        cairo_new_sub_path(b.c.cr);
        cairo_arc(b.c.cr, 0, 0, 40, 0, M_PI);
        b.c.stroke(colour("iron"), 3);
    }
    b.cone(0.59, 0.41, 98, 122, 43, colour("#8a5a3c"));
    const Point drop = b.at(0.59, 0.41, 70);
    putSign(b.c, "💧", drop.x, drop.y + 14, 32);
    const Point pool = b.at(0.3, 0.72);
    b.c.oval(pool.x, pool.y, 40, 17).fill(colour("#5b5038"));
    b.c.oval(pool.x, pool.y, 35, 14).fillDown(colour("#7fb0bd"), colour("#2f6470"));
    b.c.oval(pool.x - 8, pool.y - 3, 14, 3.4).fill(Colour{1, 1, 0.95, 0.4});
    // The pipe comes after the pool so that its end lies over the water. The same line twice, 7
    // wide and then 4, leaves a dark rim of 1.5 on each side.
    b.c.line({b.at(0.59, 0.41, 56), b.at(0.44, 0.66, 22), pool + Point{6, -6}}).stroke(colour("soot"), 7);
    b.c.line({b.at(0.59, 0.41, 56), b.at(0.44, 0.66, 22), pool + Point{6, -6}}).stroke(colour("steel").lighter(0.1), 4);
}

// Each row has one log less than the row below: three rows make 3 + 2 + 1 = 6 logs. A row starts
// 0.035 further along, half the spacing of 0.07, so its logs rest in the gaps, and it lies 10
// pixels higher.
void logPile(Blocks& b, double a, double d, int rows)
{
    for (int row = 0; row < rows; ++row)
        for (int i = 0; i < rows - row; ++i) {
            const Point from = b.at(a, d + i * 0.07 + row * 0.035, 6 + row * 10),
                        to = b.at(a + 0.26, d + i * 0.07 + row * 0.035, 6 + row * 10);
            b.c.line({from, to}).stroke(colour("soot"), 13);
            b.c.line({from, to}).stroke(colour("#7d5a38"), 10.5);
            b.c.line({from + Point{0, -3}, to + Point{0, -3}}).stroke(colour("#a8855a").faded(0.7), 2.4);
            // The cut face goes on the end with the smaller a, which is the one turned to the
            // viewer.
            b.c.oval(from.x, from.y, 5.4, 6).fill(colour("#cda06a"));
            b.c.oval(from.x, from.y, 2.4, 2.8).stroke(colour("#8a5f38"), 1);
        }
}

void furnitureStore(Blocks& b, double)
{
    yard(b, colour("#6b5a3e"));
    const Spread main{0.28, 0.12, 0.86, 0.6};
    b.shadow(main, 60);
    const Walls w = b.walls(main, 0, 40, colour("#8d5f40"));
    b.planks(w.left, 12), b.planks(w.right, 15);
    b.windows(w.right, 3, 8, 25, 0.6, glass, frame);
    b.windows(w.left, 2, 8, 25, 0.5, glass, frame);
    b.gableA(main, 40, 30, colour("#6f7a3c"), colour("#8d5f40"));
    // The board hangs at d = 0.62, just in front of the wall that ends at 0.6, so it must move
    // along if the house does.
    const Point sign = b.at(0.52, 0.62, 44);
    b.c.cut(sign.x - 24, sign.y - 17, 48, 33, 4).stroke(colour("soot"), 3);
    b.c.cut(sign.x - 24, sign.y - 17, 48, 33, 4).fillDown(colour("sand"), colour("tan"));
    putSign(b.c, "🪑", sign.x, sign.y, 29);
    logPile(b, 0.14, 0.68, 3);
    logPile(b, 0.52, 0.74, 2);
}

void hardwareStore(Blocks& b, double)
{
    yard(b, colour("#5f5a50"));
    const Spread main{0.26, 0.12, 0.86, 0.62};
    b.shadow(main, 56);
    const Walls w = b.walls(main, 0, 44, colour("#7f8a8c"));
    b.planks(w.left, 16), b.planks(w.right, 18);
    b.door(w.right, 0.12, 0.52, 33, colour("#8a4220"));
    // The slats share the door's span from 0.12 to 0.52; the highest, at 5 * 5.6 = 28, stays below
    // its top at 33.
    for (int i = 1; i < 6; ++i)
        b.c.line({w.right.at(0.12, i * 5.6), w.right.at(0.52, i * 5.6)}).stroke(Colour{0, 0, 0, 0.3}, 1);
    b.gableB(main, 44, 28, colour("#8f4a2c"), colour("#7f8a8c"));
    shopSign(b, w.right, 0.58, 0.94, 16, colour("#b98522"), "🔧");
    // Integer division stacks the boxes: numbers 0 to 3 stand on the ground, and 4 to 6 lie on top
    // of them from height 8 to 15.
    for (int i = 0; i < 7; ++i)
        b.box({0.14 + 0.1 * (i % 4), 0.72, 0.22 + 0.1 * (i % 4), 0.86}, (i / 4) * 8, (i / 4) * 8 + 7, colour("#7f878a"),
              colour("#b5bcbc"));
    for (int i = 0; i < 3; ++i)
        b.drum(0.64 + i * 0.1, 0.78, 0, 19, 9, colour(i % 2 ? "#6d716e" : "#8a4220"), colour(i % 2 ? "#9aa09a" : "#b8622c"));
}

void campFire(Blocks& b, double a, double d)
{
    const Point fire = b.at(a, d);
    // The glow goes first, so that the logs and the flame stand out against it.
    b.lamp(a, d, 7, 34, colour("#ff9a3c"));
    for (double turn : {-0.5, 0.5})
        b.c.line({fire + Point{-9, turn * 7}, fire + Point{9, -turn * 7}}).stroke(colour("#4a3020"), 4.5);
    b.c.shape({fire + Point{-7, 0}, fire + Point{-2, -20}, fire + Point{1, -10}, fire + Point{6, -16}, fire + Point{7, 0}})
        .fillDown(colour("gold"), colour("#e8622a"));
}

void refugeeCamp(Blocks& b, double)
{
    yard(b, colour("#75623f"));
    tent(b, {0.56, 0.12, 0.86, 0.42}, 40, colour("#a08a58"));
    tent(b, {0.14, 0.14, 0.44, 0.44}, 40, colour("#6b7a4a"));
    tent(b, {0.58, 0.54, 0.88, 0.84}, 40, colour("#8a5a3c"));
    b.fence({0.08, 0.9}, {0.5, 0.9}, 15, colour("#7a5a3c"));
    campFire(b, 0.42, 0.56);
    for (int i = 0; i < 3; ++i)
        b.crate(0.14 + i * 0.1, 0.74, 0, 16, colour(i == 1 ? "#5d6636" : "#a8713c"));
    const Point seat = b.at(0.36, 0.68);
    soldier(b.c, seat, 28, colour("#7a4436"), 0.2, 1, false);
}

void gasStation(Blocks& b, double)
{
    yard(b, colour("#66625a"));
    const Spread shop{0.52, 0.1, 0.9, 0.4};
    b.shadow(shop, 36);
    const Walls w = b.walls(shop, 0, 34, colour("#b8ad92"));
    b.c.shape(w.right.quad(0.08, 3, 0.92, 23)).fill(darkGlass.lighter(0.2));
    b.band(w.right, 26, 34, colour("#c46a24")), b.band(w.left, 26, 34, colour("#c46a24"));
    b.flatRoof(shop, 34, colour("#8a8272"), colour("#c46a24"));
    const Spread roof{0.16, 0.42, 0.68, 0.8};
    b.shadow(roof, 50);
    // Pumps and posts come before the roof above them, so its edge can cover their tops. The posts
    // end at 50, exactly where the roof begins.
    for (double a : {0.28, 0.54}) {
        const Walls pump = b.box({a, 0.56, a + 0.06, 0.64}, 0, 24, colour("#c46a24"), colour("bone"));
        b.c.shape(pump.right.quad(0.15, 13, 0.85, 20)).fill(colour("#20302c"));
    }
    for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.62, 0.46}, {0.22, 0.46}, {0.62, 0.76}, {0.22, 0.76}})
        b.pole(a, d, 0, 50, 4, colour("zinc"));
    const Walls edge = b.box(roof, 50, 59, colour("#c46a24"), colour("bone").darker(0.12));
    // Heights on a wall count from its own foot: the roof's edge runs from 50 to 59, and this
    // stripe at 3 to 5 lies in its middle.
    b.band(edge.right, 3, 5, colour("bone")), b.band(edge.left, 3, 5, colour("bone"));
    b.pole(0.14, 0.88, 0, 58, 4, colour("zinc"));
    const Point sign = b.at(0.14, 0.88, 70);
    b.c.cut(sign.x - 17, sign.y - 17, 34, 34, 5).stroke(colour("soot"), 3);
    b.c.cut(sign.x - 17, sign.y - 17, 34, 34, 5).fillDown(colour("#d8862c"), colour("#8a4220"));
    putSign(b.c, "⛽", sign.x, sign.y, 27);
    b.drum(0.8, 0.66, 0, 19, 9, colour("#8a4220"), colour("#b8622c"));
    b.drum(0.82, 0.8, 0, 19, 9, colour("#8a4220"), colour("#b8622c"));
}

/// A looted gun store, and the dead that prowl around it.
void gunStore(Blocks& b, double phase)
{
    yard(b, colour("#5b5044"));
    const Spread main{0.3, 0.14, 0.82, 0.58};
    b.shadow(main, 50);
    const Walls w = b.walls(main, 0, 46, colour("#84503c"));
    b.courses(w.left, 9), b.courses(w.right, 9);
    b.windows(w.right, 2, 7, 24, 0.6, colour("#2a241e"), frame);
    // Bars over the two windows, from 7 to 24 like the panes, so the two pairs of heights have to
    // change together.
    for (int i = 0; i < 8; ++i)
        b.c.line({w.right.at(0.12 + i * 0.11, 7), w.right.at(0.12 + i * 0.11, 24)}).stroke(colour("zinc").darker(0.2), 1.6);
    b.flatRoof(main, 46, colour("#5b5853"), colour("#6b3a2c"));
    shopSign(b, w.right, 0.2, 0.8, 30, colour("#3a3632"), "@rifle");
    b.drum(0.84, 0.72, 0, 18, 9, colour("#5d6636"), colour("#7d8650"));
    b.crate(0.72, 0.7, 0, 18, colour("#5d6636"));
    // The four share one phase but have different kinds and sizes. The left pair faces one way and
    // the right pair the other.
    zombie(b.c, b.at(0.16, 0.4), 38, 1, phase, 1);
    zombie(b.c, b.at(0.22, 0.72), 42, 0, phase, 1);
    zombie(b.c, b.at(0.44, 0.84), 41, 2, phase, -1);
    zombie(b.c, b.at(0.62, 0.82), 39, 4, phase, -1);
}

void armyBase(Blocks& b, double)
{
    yard(b, colour("#5f5a40"));
    // The shadow, the walls and the roof repeat the same ground plan, so a change to one of them
    // has to be made in all three.
    b.shadow({0.46, 0.1, 0.88, 0.46}, 44);
    const Walls w = b.walls({0.46, 0.1, 0.88, 0.46}, 0, 34, colour("#7d8458"));
    b.windows(w.right, 3, 14, 24, 0.6, colour("#20241a"), colour("#4d5238"));
    b.flatRoof({0.46, 0.1, 0.88, 0.46}, 34, colour("#5d6340"), colour("#7d8458"));
    b.mast(0.78, 0.2, 38, 92, 15, colour("zinc"));
    b.dish(0.78, 0.2, 66, 12);
    b.lamp(0.78, 0.2, 94, 12, colour("#ff5a3c"));
    for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.34, 0.2}, {0.18, 0.2}, {0.34, 0.36}, {0.18, 0.36}})
        b.pole(a, d, 0, 58, 4, colour("#6b5a3c"));
    // The cabin begins 2 below the tops of the posts, which hides the joint. The roof above it is
    // 0.01 wider on each side and so forms eaves.
    b.box({0.15, 0.17, 0.37, 0.39}, 56, 72, colour("#7d8458"), colour("#5d6340"));
    b.hip({0.14, 0.16, 0.38, 0.4}, 78, 14, colour("#5d6340"));
    truck(b, {0.5, 0.58, 0.82, 0.74}, colour("#6b7340"), true);
    b.sandbags({0.14, 0.62, 0.42, 0.86}, 2);
    b.flag(0.3, 0.72, 0, 62, colour("#5d7a3a"));
    b.fence({0.5, 0.9}, {0.92, 0.9}, 16, colour("#4a4a48"));
}

/// A player's base seen from afar: roofs behind a wall.
void basePoint(Blocks& b, double)
{
    yard(b, colour("#6b5a40"));
    const Colour wall = colour("#8f8673"), roof = colour("#a33a2a");
    const Spread ring{0.1, 0.1, 0.9, 0.9};
    b.shadow(ring, 34);
    const auto rampart = [&](const Spread& at, double h) {
        const Walls sides = b.box(at, 0, h, wall, wall.lighter(0.1));
        b.courses(sides.left, 4), b.courses(sides.right, 4);
    };
    // The two far sides of the wall come before the houses and the two near sides after them, so
    // that the near walls hide the feet of what stands inside.
    rampart({0.1, 0.1, 0.9, 0.15}, 24);
    rampart({0.85, 0.15, 0.9, 0.9}, 24);
    const auto house = [&](const Spread& at, double h, const Colour& face, const Colour& top) {
        const Walls w = b.walls(at, 0, h, face);
        b.windows(w.right, 3, h * 0.35, h * 0.7, 0.5, glass, frame);
        b.windows(w.left, 2, h * 0.35, h * 0.7, 0.5, glass, frame);
        b.gableA(at, h, 16, top, face);
    };
    house({0.58, 0.2, 0.8, 0.36}, 32, colour("#a4674a"), colour("#4f6377"));
    b.drum(0.3, 0.28, 0, 38, 16, colour("#7f9aa0"), colour("#3f8fae"));
    const Walls keep = b.walls({0.42, 0.36, 0.66, 0.6}, 0, 74, colour("#b9b3a2"));
    b.windows(keep.left, 2, 44, 56, 0.45, glass, frame), b.windows(keep.right, 2, 44, 56, 0.45, glass, frame);
    b.hip({0.42, 0.36, 0.66, 0.6}, 74, 24, roof);
    // The flag stands at the centre of the keep, (0.42 + 0.66) / 2 = 0.54 and (0.36 + 0.6) / 2 =
    // 0.48. It starts at 92, just under the tip of the roof at 74 + 24 = 98.
    b.flag(0.54, 0.48, 92, 122, colour("#d8a52c"));
    house({0.2, 0.52, 0.38, 0.74}, 28, colour("#96704a"), colour("#6f7a3c"));
    house({0.6, 0.66, 0.8, 0.8}, 28, colour("#a39c8b"), roof);
    rampart({0.1, 0.15, 0.15, 0.9}, 24);
    // This side is split between 0.42 and 0.6. The two towers below cover the cut ends, and the
    // gate fills the space left between them, from 0.47 to 0.56.
    rampart({0.15, 0.85, 0.42, 0.9}, 24);
    rampart({0.6, 0.85, 0.9, 0.9}, 24);
    for (double a : {0.4, 0.56}) {
        rampart({a, 0.83, a + 0.07, 0.92}, 40);
        b.hip({a, 0.83, a + 0.07, 0.92}, 40, 13, roof);
    }
    const Walls gate = b.walls({0.47, 0.86, 0.56, 0.89}, 0, 20, colour("#6b4c31"));
    b.planks(gate.right, 5);
    // The corner without a post is the farthest one, with a large and d small. The posts come last
    // because they stand on the corners of the finished wall.
    for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.08, 0.08}, {0.08, 0.84}, {0.84, 0.84}}) { // watch posts
        rampart({a, d, a + 0.08, d + 0.08}, 34);
        for (const auto& [i, j] : std::vector<std::pair<double, double>>{{0.07, 0.01}, {0.01, 0.01}, {0.01, 0.07}})
            b.pole(a + i, d + j, 34, 48, 2.4, colour("#6b4c31"));
        b.shed({a, d, a + 0.08, d + 0.08}, 46, 51, colour("#8f4a2c"), colour("#6b4c31"));
    }
}

void camp(Blocks& b, double)
{
    yard(b, colour("#75623f"));
    tent(b, {0.34, 0.22, 0.76, 0.62}, 56, colour("#8a7a4a"));
    b.flag(0.8, 0.3, 0, 66, colour("#b8862c"));
    truck(b, {0.5, 0.72, 0.8, 0.86}, colour("#6b7340"), false);
    campFire(b, 0.26, 0.68);
    b.crate(0.2, 0.34, 0, 19, colour("#5d6636"));
    soldier(b.c, b.at(0.16, 0.6), 30, colour("#5d6636"), 0.1, 1, false);
    soldier(b.c, b.at(0.36, 0.8), 30, colour("#8a5a3c"), 0.4, -1, false);
}

/// A crate that came down by parachute.
void supplyDrop(Blocks& b, const Colour& face, const Colour& cloth, double size, const std::string& sign)
{
    // Four shrinking ovals of 0.22 each add up to a scorched patch, about 63 percent covered in
    // the middle.
    for (int i = 0; i < 4; ++i) {
        const Point p = b.at(0.5, 0.5);
        b.c.oval(p.x, p.y, 96 - i * 12, 46 - i * 6).fill(colour("#5b4a30").faded(0.22));
    }
    const Point cap = b.at(0.3, 0.16, 10);
    // Eight wedges run from left to right around one peak. The start and the end of a wedge use
    // different heights, so neighbours do not meet: at the middle one ends at 0 and the next
    // starts at -18, which gives the cloth its crumpled edge.
    for (int i = 0; i < 8; ++i) { // the canopy, half fallen
        const double a0 = M_PI * i / 8, a1 = M_PI * (i + 1) / 8;
        b.c.shape({cap + Point{0, -42}, cap + Point{-std::cos(a0) * 58, 8 - std::sin(a0) * 26},
                   cap + Point{-std::cos(a1) * 58, 8 - std::sin(a1) * 14 + 6}})
            .fillDown(i % 2 ? cloth : colour("bone").darker(0.08), (i % 2 ? cloth : colour("bone")).darker(0.35));
    }
    b.c.oval(cap.x, cap.y + 9, 58, 10).fill(cloth.darker(0.5));
    const double s = size / 2;
    b.shadow({0.5 - s, 0.5 - s, 0.5 + s, 0.5 + s}, 40);
    // The ropes end at size * 130, below the lid at size * 150, and are drawn before the crate so
    // that it covers their lower ends.
    for (double d : {-0.12, 0.0, 0.12})
        b.c.line({b.at(0.5, 0.5, size * 130), cap + Point{d * 300, 6}}).stroke(colour("bone").darker(0.2).faded(0.8), 1.6);
    const Walls w = b.box({0.5 - s, 0.5 - s, 0.5 + s, 0.5 + s}, 0, size * 150, face, face.lighter(0.16));
    for (const Face* side : {&w.left, &w.right}) {
        b.planks(*side, 6, 0.2);
        // Two dark boards across each side, from 2 to 14 and from 86 to 98 percent of its height.
        // They scale with the crate, which is 51 pixels high at a size of 0.34 and 63 at 0.42.
        for (double h : {0.02, 0.86})
            b.c.shape(side->quad(0, h * side->height, 1, (h + 0.12) * side->height)).fill(side->lit(face).darker(0.4));
        b.c.shape(side->quad(0, 0, 1, side->height)).stroke(face.darker(0.6), 2);
    }
    const Point mark = w.right.at(0.5, w.right.height / 2);
    putSign(b.c, sign, mark.x, mark.y, size * 92);
}

void supplyBox(Blocks& b, double) { supplyDrop(b, colour("#7a8048"), colour("#b5652b"), 0.34, "➕"); }

void superSupplyBox(Blocks& b, double)
{
    // The light is drawn before the drop so that it shines from behind the crate.
    b.lamp(0.5, 0.5, 26, 94, colour("#ffc24a"));
    supplyDrop(b, colour("#c2963a"), colour("#7a4a9a"), 0.42, "⭐");
}

void eliteBoss(Blocks& b, double phase)
{
    yard(b, colour("#4f4438"));
    rock(b.c, b.at(0.78, 0.2), 30, 4), rock(b.c, b.at(0.2, 0.3), 24, 8);
    wreck(b.c, b.at(0.56, 0.24), colour("#4f6a78"), true);
    zombie(b.c, b.at(0.2, 0.5), 44, 3, phase, 1);
    zombie(b.c, b.at(0.84, 0.62), 44, 1, phase, -1);
    // The big one follows the wreck and the first two dead, and the last two come after it, so
    // they can overlap its legs.
    brute(b.c, b.at(0.5, 0.56), 112, phase);
    zombie(b.c, b.at(0.3, 0.84), 46, 0, phase, 1);
    zombie(b.c, b.at(0.62, 0.86), 45, 2, phase, -1);
}

// The keys are the words used in the picture lists and need not match the function names: `water`
// draws the water tower, and `tent` draws the camp, not the helper called tent. Functions that do
// not move take the phase and ignore it.
const std::map<std::string, void (*)(Blocks&, double)> places = {
    {"superMarket", superMarket},
    {"water", waterTower},
    {"furnitureStore", furnitureStore},
    {"hardwareStore", hardwareStore},
    {"refugeeCamp", refugeeCamp},
    {"gasStation", gasStation},
    {"gunStore", gunStore},
    {"armyBase", armyBase},
    {"basePoint", basePoint},
    {"tent", camp},
    {"supplyBox", supplyBox},
    {"superSupplyBox", superSupplyBox},
    {"eliteBoss", eliteBoss},
};

/// PLACE [FRAME COUNT].
void mapPlace(Canvas& c, const Args& args)
{
    // A missing argument reads as empty text and ends in the same error as an unknown place.
    const auto place = places.find(args.text(0));
    if (place == places.end())
        throw std::runtime_error("nothing called " + args.text(0) + " stands on the map");
    // The tile box sits at the bottom of the canvas, and any extra height leaves room for tall
    // buildings. The first axis, a, runs right and up, the second, d, right and down, each along
    // half the box.
    Blocks blocks(c, {0, c.height - tileHeight}, {tileWidth / 2, -tileHeight / 2}, {tileWidth / 2, tileHeight / 2});
    // Frames count from 1: frame 3 of 8 gives 2 / 8 = 0.25. Without the two numbers the phase is
    // 0.
    place->second(blocks, (args.number(1, 1) - 1) / args.number(2, 1));
    // The grain goes over the finished picture, so it covers the building and its yard alike.
    c.grain(0.14, 2, 40);
}

// ---------------------------------------------------------------- marches

/// Troops on their way: DIRECTION FRAME COUNT. The directions, and where the march stands on the picture, are
/// the map's: 1 is south-west, and they go on clockwise.
void march(Canvas& c, const Args& args)
{
    // One anchor for each direction, read at direction - 1, so the argument has to be from 1 to 8.
    static const Point anchors[] = {{50, 80}, {54, 88}, {59, 53}, {82, 42}, {110, 53}, {100, 88}, {104, 80}, {82, 70}};
    const int direction = static_cast<int>(args.number(0, 1));
    // Angles grow clockwise because y points down: direction 1 is 135 degrees, left and down, and
    // direction 3 is 225, left and up.
    const double degrees = 90 + 45 * direction, phase = (args.number(1, 1) - 1) / args.number(2, 1);
    // The factor 0.58 flattens the vertical part, close to the 172 / 300 of a tile, so that steps
    // look equally long on the ground.
    const Point at = anchors[direction - 1], ahead{std::cos(degrees * M_PI / 180), std::sin(degrees * M_PI / 180) * 0.58};
    // A right angle on the ground, not on the picture: the flattening is taken out of one part and
    // put into the other. Heading west, ahead is (-1, 0) and side is (0, -0.58).
    const Point side{-ahead.y / 0.58, ahead.x * 0.58};
    // The margin of 0.1 matters when heading straight up or down, where the cosine is only nearly
    // 0 and rounding could otherwise decide the side.
    const double facing = ahead.x < -0.1 ? -1 : 1;
    // True for directions 3, 4 and 5: the two diagonals give about -0.41 and straight up gives
    // -0.58, while west and east stay near 0.
    const bool away = ahead.y < -0.3;

    struct One {
        Point foot;
        int id;
    };
    // The truck has id 0 and leads. The soldiers follow in two pairs, 47 and 64 pixels behind the
    // anchor and 9 to either side.
    std::vector<One> column = {{at - ahead * 4, 0}};
    for (int i = 0; i < 4; ++i)
        column.push_back({at - ahead * (47 + 17 * (i / 2)) + side * (i % 2 ? 9 : -9), i + 1});
    // Drawn from the top down, so whoever stands lower covers the others. Heading south the truck
    // comes last, heading north the rear pair does.
    std::sort(column.begin(), column.end(), [](const One& a, const One& b) { return a.foot.y < b.foot.y; });
    // Indexed by id; entry 0 is never read, because the truck is drawn by its own branch.
    static const char* const coats[] = {"", "#5d6636", "#8a5a34", "#4f6a78", "#7a4436"};
    for (const One& one : column)
        if (one.id == 0)
            convoyTruck(c, one.foot, degrees, phase);
        else
            soldier(c, one.foot, 27, colour(coats[one.id]), phase + one.id * 0.25, facing, away);
}

/// A trace of a march, pointing to the right: COLOUR.
void footprint(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour face = args.colour(0, "gold");
    // Pushes the outline outwards by `grow`. The larger dark shape goes first and stays visible as
    // a rim around the coloured one; the notch in the tail moves left along with its corners.
    const auto arrow = [&](double grow) {
        c.shape({{w * 0.14 - grow, h * 0.2 - grow},
                 {w * 0.5, h * 0.2 - grow},
                 {w * 0.9 + grow, h * 0.5},
                 {w * 0.5, h * 0.8 + grow},
                 {w * 0.14 - grow, h * 0.8 + grow},
                 {w * 0.42 - grow, h * 0.5}});
    };
    arrow(1.5), c.fill(Colour{0.05, 0.03, 0.02, 0.55});
    arrow(0), c.fillDown(face.lighter(0.35), face);
}

// ---------------------------------------------------------------- signs above the tiles

/// The dome of a shield: FRAME COUNT. A light runs up its cells.
void dome(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, phase = (args.number(0, 1) - 1) / args.number(1, 1);
    const Colour glow = colour("#7fd0f0");
    const double base = h * 0.74, rx = w * 0.48, ry = h * 0.24;
    // Builds the path afresh for each use. The control points lie outside the shape: the upper
    // curve peaks at (2 * 0.74 - 6 * 0.22) / 8 = 0.02 of the height. The lower one sinks by 0.75 *
    // 1.33, or about one ry, to 0.98.
    const auto outline = [&] {
        cairo_new_path(c.cr);
        cairo_move_to(c.cr, w / 2 - rx, base);
        cairo_curve_to(c.cr, w / 2 - rx, -h * 0.22, w / 2 + rx, -h * 0.22, w / 2 + rx, base);
        cairo_curve_to(c.cr, w / 2 + rx, base + ry * 1.33, w / 2 - rx, base + ry * 1.33, w / 2 - rx, base);
        cairo_close_path(c.cr);
    };
    const Canvas::State state(c);
    outline(), c.fillGlow(w / 2, h * 0.5, w * 0.56, glow.faded(0.03), glow.faded(0.42));
    // Set after the glow, the clip holds until the function ends. It cuts the cells at the edge
    // and also hides the outer half of the last stroke.
    outline(), c.clip();
    const double r = w * 0.062;
    for (int row = 0; row < 12; ++row)
        for (int column = 0; column < 12; ++column) {
            // Cells with a point at the top, in rows shifted by half a step. They are about 1.73 r
            // wide and stand 1.8 r apart, which leaves a thin gap; twelve columns reach beyond the
            // width, and the clip removes the rest.
            const double x = column * r * 1.8 + (row % 2) * r * 0.9, y = row * r * 1.5;
            // Brightest where row / 6 + phase is a whole number: rows 0 and 6 at phase 0, rows 3
            // and 9 at phase 0.5. As the phase grows the light climbs, and after a full turn it is
            // back where it began. The fourth power narrows the band.
            const double light = std::pow(0.5 + 0.5 * std::cos((row / 6.0 + phase) * 2 * M_PI), 4);
            // Cells are faint in the middle and strong towards the rim, which makes the dome look
            // round; the lower limit of 0.15 keeps the middle ones visible.
            const double rim = std::clamp(std::hypot((x - w / 2) / rx, (y - h * 0.5) / (h * 0.5)), 0.15, 1.0);
            std::vector<Point> cell;
            for (int i = 0; i < 6; ++i)
                cell.push_back({x + r * std::sin(i * M_PI / 3), y + r * std::cos(i * M_PI / 3)});
            c.shape(cell).stroke(glow.lighter(0.4).faded(rim * (0.16 + 0.5 * light)), 1.3);
        }
    outline(), c.stroke(glow.lighter(0.5).faded(0.75), 3.5);
}

/// A sweeping ray and its rings over the tile being scouted: FRAME COUNT.
void sweep(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, phase = (args.number(0, 1) - 1) / args.number(1, 1), x = w / 2, y = h / 2;
    const Colour glow = colour("#ffc24a");
    {
        const Canvas::State state(c);
        cairo_translate(c.cr, x, y);
        // 0.573 is 172 / 300, so the circles lie flat on the tile.
        cairo_scale(c.cr, 1, 0.573);
        const double r = w * 0.46;
        c.oval(0, 0, r, r).fillGlow(0, 0, r, glow.faded(0.05), glow.faded(0.3));
        for (double part : {1.0, 0.66, 0.33})
            c.oval(0, 0, r * part, r * part).stroke(glow.faded(0.75), part == 1 ? 3.5 : 1.6);
        // The ray is 24 overlapping lines that trail the leading one by 0.04 radians each, about
        // 53 degrees in all, and fade towards the end.
        for (int i = 0; i < 24; ++i) {
            const double a = phase * 2 * M_PI - i * 0.04;
            c.line({{0, 0}, {std::cos(a) * r, std::sin(a) * r}}).stroke(glow.lighter(0.3).faded(0.4 * (1 - i / 24.0)), 7);
        }
    }
    // The block above has ended, so the sign is not squeezed. It bobs by 4 pixels, once per cycle,
    // and so joins up at the loop.
    const double up = 4 * std::sin(phase * 2 * M_PI);
    putSign(c, "🔭", x, y - 14 + up, h * 0.46);
}

/// The plate that a name stands on: COLOUR.
void namePlate(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, k = 13;
    const Colour face = args.colour(0, "blue");
    // `in` insets the whole shape. The pointed ends move by 1.4 times as much, since a slanted
    // edge needs a longer step along x to leave a rim of similar width.
    const auto ribbon = [&](double in) {
        c.shape(
            {{k + in, in}, {w - k - in, in}, {w - in * 1.4, h / 2}, {w - k - in, h - in}, {k + in, h - in}, {in * 1.4, h / 2}});
    };
    ribbon(0), c.fill(colour("soot").faded(0.85));
    ribbon(1.5), c.fillDown(face.lighter(0.45), face.darker(0.1));
    ribbon(3.5), c.fillDown(face.darker(0.15), face.darker(0.55));
}

/// The level of what stands on a tile: NUMBER.
void levelBadge(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    // The same shape is used three times with growing insets, so each layer leaves the one below
    // showing as a border, dark outside and metal inside.
    const auto shield = [&](double in) {
        c.shape({{in, in}, {w - in, in}, {w - in, h * 0.62}, {w / 2, h - in * 1.3}, {in, h * 0.62}});
    };
    shield(0), c.fill(colour("soot"));
    shield(1.5), c.fillDown(colour("gold"), colour("brass").darker(0.45));
    shield(3.8), c.fillDown(colour("#3f5f70"), colour("#1d2d36"));
    c.text(args.text(0), w / 2, h * 0.42, h * 0.5, colour("bone"));
}

/// Who holds a tile: a flag of COLOUR.
void pennant(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour cloth = args.colour(0, "blue");
    // Dark at 6.5 and then metal at 3.4, which leaves about 1.5 of outline on each side of the
    // pole.
    c.line({{w * 0.2, h * 0.06}, {w * 0.2, h * 0.96}}).stroke(colour("soot"), 6.5);
    c.line({{w * 0.2, h * 0.06}, {w * 0.2, h * 0.96}}).stroke(colour("zinc"), 3.4);
    const auto flag = [&] {
        cairo_new_path(c.cr);
        cairo_move_to(c.cr, w * 0.24, h * 0.08);
        cairo_curve_to(c.cr, w * 0.5, h * 0.0, w * 0.6, h * 0.2, w * 0.94, h * 0.1);
        // The cut in the free end: the edge comes back to 0.8 of the width and goes out to 0.94
        // again.
        cairo_line_to(c.cr, w * 0.8, h * 0.34);
        cairo_line_to(c.cr, w * 0.94, h * 0.58);
        cairo_curve_to(c.cr, w * 0.6, h * 0.68, w * 0.5, h * 0.48, w * 0.24, h * 0.56);
        cairo_close_path(c.cr);
    };
    flag(), c.stroke(colour("soot"), 4);
    flag(), c.fillAcross(cloth.lighter(0.3), cloth.darker(0.25));
    putSign(c, "⭐", w * 0.5, h * 0.32, h * 0.3);
}

/// Points home, its tip at the right; the distance stands in its body.
void homeArrow(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    // The shoulders stay at w - 40 for each inset, so the head keeps its place. The innermost
    // layer runs from 18 to h - 18, so the picture has to be more than 36 pixels high.
    const auto arrow = [&](double in) {
        c.shape({{in, 14 + in},
                 {w - 40, 14 + in},
                 {w - 40, 2 + in * 2},
                 {w - in * 1.8, h / 2},
                 {w - 40, h - 2 - in * 2},
                 {w - 40, h - 14 - in},
                 {in, h - 14 - in}});
    };
    arrow(0), c.fill(colour("soot").faded(0.9));
    arrow(1.6), c.fillDown(colour("gold"), colour("brass").darker(0.3));
    arrow(4), c.fillDown(colour("bark").lighter(0.06), colour("umber"));
}

// ---------------------------------------------------------------- pictures of the map

/// The whole world as it is seen on the overview: its middle is the dead city, where the strongest are. The
/// world begins 10 pixels inside the picture.
void overview(Canvas& c, const Args&)
{
    constexpr int margin = 10;
    // Taken from the width and used for both directions, so the world fills the picture when the
    // canvas is square.
    const double side = c.width - 2 * margin;
    std::uint32_t* pixel = c.pixels();
    const Colour grass = colour("#75773f"), wood = colour("#4a5230"), earth = colour("#9a7c4e"), town = colour("#6b6055"),
                 ash = colour("#3f342e");
    for (int y = 0; y < c.height; ++y)
        for (int x = 0; x < c.width; ++x) {
            // u and v run from 0 to 1 across the world and slightly beyond in the margin, which
            // the frame covers later. `far` is the distance from the middle, 0.5 at the nearest
            // border.
            const double u = (x - margin) / side, v = (y - margin) / side, far = std::hypot(u - 0.5, v - 0.5);
            const double wet = clouds(u * 5, v * 5, 17, 4), dry = clouds(u * 4 + 3, v * 4, 29, 4),
                         fine = clouds(u * 170, v * 170, 31, 2);
            // Each mix is a short transition: wood begins at a wetness of 0.5 and is complete at
            // about 0.61, earth runs from 0.55 to about 0.66 and covers the wood.
            Colour face = grass.mix(wood, soft((wet - 0.5) * 9)).mix(earth, soft((dry - 0.55) * 9));
            // The town fades out around a distance of 0.24 and the ash around 0.11. The noise
            // shifts both limits so that they are not plain circles, and the ash comes last
            // because it lies inside the town.
            face = face.mix(town, soft((0.24 + 0.1 * (dry - 0.5) - far) * 12))
                       .mix(ash, soft((0.11 + 0.08 * (wet - 0.5) - far) * 16));
            face = fine > 0.5 ? face.lighter((fine - 0.5) * 0.4) : face.darker((0.5 - fine) * 0.5);
            // The pixels are opaque, so the channels need no multiplying by an alpha here.
            const auto part = [](double value) { return static_cast<std::uint32_t>(std::clamp(value, 0.0, 1.0) * 255); };
            *pixel++ = 0xff000000u | part(face.r) << 16 | part(face.g) << 8 | part(face.b);
        }
    // Ends the part done by hand; all that follows is drawn by cairo on top of it.
    c.changed();
    const Point middle{c.width / 2.0, c.height / 2.0};
    for (int row = 0; row < 74; ++row) // woods and rocks
        for (int i = 0; i < 74; ++i) {
            // One candidate in each cell of a 74 by 74 grid, moved at random inside its cell,
            // which avoids both clumps and visible rows.
            const double u = (i + chance(i, row, 5)) / 74, v = (row + chance(i, row, 6)) / 74;
            // The same noise calls as for the ground, so trees stand on the painted woods and
            // rocks on the dry earth. Changing one pair without the other would pull them apart.
            const double wet = clouds(u * 5, v * 5, 17, 4), dry = clouds(u * 4 + 3, v * 4, 29, 4);
            const Point p{margin + u * side, margin + v * side};
            // Keeps the dead city clear, and the top strip as well, where a tree 9 pixels high
            // would run up to the frame.
            if (std::hypot(u - 0.5, v - 0.5) < 0.25 || p.y < 20)
                continue;
            if (wet > 0.54 && dry < 0.6) {
                c.oval(p.x + 2, p.y, 4, 1.8).fill(Colour{0, 0, 0, 0.3});
                c.shape({p + Point{-3.4, 0}, p + Point{0, -9}, p + Point{3.4, 0}})
                    .fillAcross(colour("#6b7440"), colour("#2e3620"));
            } else if (dry > 0.62 && chance(i, row, 7) < 0.3) {
                c.shape({p + Point{-4, 0}, p + Point{-1, -5}, p + Point{4, 0}}).fillAcross(colour("#b89a6a"), colour("#5f4a30"));
            }
        }
    for (int i = 0; i < 12; ++i) { // roads
        std::vector<Point> road;
        const double a = i * M_PI / 6 + 0.2 * chance(i, 1, 4);
        for (int j = 2; j < 14; ++j) {
            // The bend grows with j, so roads leave the middle nearly straight and wander further
            // out. The last radius, 0.055 * 13 = 0.715 of the side, lies just beyond a corner at
            // 0.707, and the clip ends the road at the border.
            const double r = side * 0.055 * j, turn = a + 0.3 * (clouds(j * 0.35, i * 3.1, 6, 2) - 0.5) * j / 3;
            road.push_back(middle + Point{std::cos(turn) * r, std::sin(turn) * r});
        }
        const Canvas::State state(c);
        c.rect(margin, margin, side, side).clip();
        // Every third road is a wide one. The dark line below the light one serves as its edge.
        c.line(road).stroke(colour("#3a2e22").faded(0.5), i % 3 ? 2.6 : 4.6);
        c.line(road).stroke(colour("#c0a878").faded(0.65), i % 3 ? 1.2 : 2.6);
    }
    for (int i = 0; i < 150; ++i) { // blocks of the dead city
        // The square root spreads the blocks evenly over the disc; without it they would crowd in
        // the middle. Heights reach up to 21 at the centre and sink to 5 at the rim.
        const double a = chance(i, 1, 8) * 2 * M_PI, r = side * 0.17 * std::sqrt(chance(i, 2, 8)),
                     high = 5 + 16 * (1 - r / (side * 0.17)) * chance(i, 3, 8);
        const Point p = middle + Point{std::cos(a) * r, std::sin(a) * r};
        // The lit front, 6 wide, and a dark side of 3 next to it, both standing on the picked
        // point.
        c.rect(p.x, p.y - high, 6, high).fillDown(colour("#8a7c6a"), colour("#4a4036"));
        c.rect(p.x + 6, p.y - high + 1, 3, high).fill(colour("#2a221c"));
    }
    // Four rings, at 0.11, 0.22, 0.33 and 0.44 of the side; their strength falls from 0.35 to 0.14
    // on the way out.
    for (int ring = 1; ring < 5; ++ring) // how dangerous it is
        c.oval(middle.x, middle.y, side * 0.11 * ring, side * 0.11 * ring).stroke(colour("#d2452f").faded(0.42 - 0.07 * ring), 2);
    putSign(c, "💀", middle.x, middle.y - 8, 46);
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillGlow(w / 2, h / 2, w * 0.72, Colour{0, 0, 0, 0}, Colour{0.08, 0.04, 0.02, 0.5});
    // The frame stays inside the margin of 10: the dark band covers 0 to 8, the brass 2 to 6, and
    // the thin line at 9 ends at 9.8.
    c.rect(4, 4, w - 8, h - 8).stroke(colour("soot"), 8);
    c.rect(4, 4, w - 8, h - 8).stroke(colour("brass").darker(0.15), 4);
    c.rect(9, 9, w - 18, h - 18).stroke(colour("soot"), 1.6);
}

/// The enemies of the map, for their windows: horde or elite.
void monster(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    // Any other word, or none, gives the horde.
    const bool elite = args.text(0) == "elite";
    // The clip with cut corners stays on for the whole picture, so the background and the figures
    // end at the same outline as the frame.
    c.cut(0, 0, w, h, 10).clip();
    c.rect(0, 0, w, h).fillDown(colour(elite ? "#4a2a20" : "#46483a"), colour("#17120e"));
    c.rect(0, 0, w, h)
        .fillGlow(w * 0.5, h * 0.42, w * 0.62, colour(elite ? "#e0702c" : "#c0a860").faded(0.75), colour("rust").faded(0));
    // Eight dark blocks with a gap of 0.03 of the width between them. The first starts outside the
    // left edge, and their tops lie between 0.22 and 0.46 of the height.
    for (int i = 0; i < 8; ++i) // what is left of a street
        c.rect(w * (i * 0.14 - 0.04), h * (0.22 + 0.24 * chance(i, 1, 5)), w * 0.11, h).fill(colour("#1d1612").faded(0.55));
    c.rect(0, h * 0.84, w, h * 0.16).fillDown(colour("#3a2e22"), colour("#17120e"));
    if (elite) {
        zombie(c, {w * 0.13, h * 0.88}, h * 0.4, 3, 0.1, 1);
        zombie(c, {w * 0.88, h * 0.88}, h * 0.4, 1, 0.4, -1);
        brute(c, {w * 0.5, h * 0.95}, h * 0.86, 0.15);
    } else {
        // The back row is smaller and stands higher up, each half facing the middle. The three big
        // ones that follow stand lower, and so look nearer.
        for (int i = 0; i < 6; ++i)
            zombie(c, {w * (0.08 + i * 0.165), h * (0.84 + 0.02 * (i % 2))}, h * 0.46, i + 2, i * 0.3, i < 3 ? 1 : -1);
        zombie(c, {w * 0.2, h * 0.97}, h * 0.66, 1, 0.1, 1);
        zombie(c, {w * 0.78, h * 0.97}, h * 0.68, 3, 0.5, -1);
        zombie(c, {w * 0.47, h * 1.0}, h * 0.8, 0, 0.3, 1);
    }
    // The grain comes before the dark edges and the frame, so those stay smooth.
    c.grain(0.16, 2, 5);
    c.rect(0, 0, w, h).fillGlow(w / 2, h / 2, w * 0.75, Colour{0, 0, 0, 0}, Colour{0, 0, 0, 0.55});
    c.cut(2, 2, w - 4, h - 4, 9).stroke(colour("soot"), 5);
    c.cut(2, 2, w - 4, h - 4, 9).stroke(colour("brass").darker(0.2), 2.4);
}

} // namespace

void addMap(Recipes& recipes)
{
    const Recipes all = {
        {"mapTiles", mapTiles}, {"mapPlace", mapPlace},   {"march", march},         {"footprint", footprint},
        {"dome", dome},         {"sweep", sweep},         {"namePlate", namePlate}, {"levelBadge", levelBadge},
        {"pennant", pennant},   {"homeArrow", homeArrow}, {"overview", overview},   {"monster", monster},
    };
    // Inserting into a map keeps what is there: a recipe already registered under one of these
    // names is not replaced.
    recipes.insert(all.begin(), all.end());
}

} // namespace art
