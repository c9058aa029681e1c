/*
 * Paints whole landscapes from back to front: sky with sun and clouds, rows of broken houses,
 * hills, things on the ground, then grain and darkening. Each layer covers the feet of the one
 * before, so the order of calls in scene and splash is what gives the depth. Sizes are mostly
 * fractions of the canvas, so the recipes work at different picture sizes. Variety comes from
 * chance, fed with an index and a seed. addScenes hands the two recipes out by name.
 */
#include <algorithm>
#include <cmath>

#include "ArtList.h"
#include "ArtScenery.h"
#include "ArtSigns.h"

// Landscapes: the loading screen, places to explore, kinds of land on the map.

namespace art {

namespace {

/// A row of broken houses against the sky.
void skyline(Canvas& c, double ground, double high, const Colour& tone, std::uint32_t seed, double lit)
{
    // With high at 100 the unit is 34, so houses come out about 24 to 54 wide and 35 to 100 tall.
    const double unit = high * 0.34;
    // The row starts up to one unit left of the picture, so that it does not begin with a whole
    // house at the edge. x moves on at the end of the body, by the house and a gap.
    for (double x = -unit * chance(1, 1, seed), i = 0; x < c.width; ++i) {
        const int id = static_cast<int>(i);
        const double w = unit * (0.7 + 0.9 * chance(id, 2, seed)), h = high * (0.35 + 0.65 * chance(id, 3, seed));
        // The walls run to one pixel below the canvas, not to the ground line, so whatever is
        // painted in front must cover their feet.
        std::vector<Point> house = {{x, c.height + 1.0}, {x, ground - h}};
        // The comparison counts as 0 or 1: a house that fails it keeps a level roof, the others
        // drop by up to 30 percent at each of four points.
        for (int j = 1; j < 5; ++j)
            house.push_back({x + w * j / 5, ground - h * (1 - 0.3 * chance(id, j + 5, seed) * (chance(id, 4, seed) > 0.45))});
        house.push_back({x + w, ground - h * 0.9});
        house.push_back({x + w, c.height + 1.0});
        c.shape(house).fill(tone.mix(colour("soot"), 0.15 * chance(id, 5, seed)));
        // Windows begin at 0.68 of the height, just under the lowest roof point of 0.7, so none
        // hangs in the open sky. The second draw uses seed + 1, which keeps being lit apart from
        // being there; with lit at 0 no window glows.
        const double step = unit * 0.2;
        for (double wy = ground - h * 0.68; wy < ground; wy += step * 1.3)
            for (double wx = x + step * 0.6; wx < x + w - step * 0.7; wx += step)
                if (chance(int(wx), int(wy), seed) < 0.55)
                    c.rect(wx, wy, step * 0.42, step * 0.62)
                        .fill(chance(int(wx), int(wy), seed + 1) < lit ? colour("#ffc766").faded(0.85) : Colour{0, 0, 0, 0.28});
        x += w + unit * 0.25 * chance(id, 6, seed);
    }
}

/// Long clouds, thicker higher up.
void cloudBanks(Canvas& c, const Colour& tone)
{
    // The clouds go on a layer of their own, because their pixels are written directly and must
    // then be blended over the sky.
    Canvas layer(c.width, c.height);
    std::uint32_t* pixel = layer.pixels();
    for (int y = 0; y < c.height; ++y)
        for (int x = 0; x < c.width; ++x) {
            // high falls from 1 at the top to 0 at three quarters of the height and is negative
            // below, where the clamp leaves nothing. The noise is stretched: on an 800 by 400
            // picture one step of it is 128 wide and 20 high.
            const double high = 1 - y / (c.height * 0.75), cloud = clouds(x / (c.width * 0.16), y / (c.height * 0.05), 61, 4);
            const double a = std::clamp((cloud - 0.5 + 0.12 * high) * 2.6, 0.0, 1.0) * std::clamp(high * 1.3, 0.0, 0.75);
            // Cairo wants colours already multiplied by their alpha, so part scales each channel
            // by a; part(1) is the alpha itself.
            const auto part = [a](double v) { return static_cast<std::uint32_t>(v * a * 255); };
            *pixel++ = part(1) << 24 | part(tone.r) << 16 | part(tone.g) << 8 | part(tone.b);
        }
    // The canvas is told of the direct writes before the layer is used as a picture.
    layer.changed();
    c.picture(layer, 0, 0);
}

void sky(Canvas& c, const Colour& top, const Colour& low, Point sun, double glow)
{
    // The clouds come last, so that they lie across the glow of the sun. The glow ends in a colour
    // with no alpha and leaves no visible rim.
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(top, low);
    c.rect(0, 0, w, h).fillGlow(sun.x, sun.y, glow, colour("#ffd890").faded(0.9), colour("#ffb060").faded(0));
    cloudBanks(c, top.darker(0.35));
}

void hills(Canvas& c, double y, double rise, const Colour& tone, std::uint32_t seed)
{
    // The ridge has a point every 8 pixels and runs past the right edge: at a width of 100 the
    // last one is at 104, so no gap opens there.
    std::vector<Point> land = {{0, double(c.height)}};
    for (int x = 0; x <= c.width + 8; x += 8)
        land.push_back({double(x), y - rise * clouds(x / (c.width * 0.22), 0.5, seed, 3)});
    land.push_back({double(c.width), double(c.height)});
    c.shape(land).fillDown(tone, tone.darker(0.5));
}

/// KIND, one of city, forest, hospital, harbour, desert, bunker, farm, camp, water, iron.
void scene(Canvas& c, const Args& args)
{
    const std::string kind = args.text(0, "city");
    const double w = c.width, h = c.height, ground = h * 0.72;
    // The second argument gives variants of a kind. The length of the name is added, so city and
    // farm share a seed for the same number (97 + 4 = 101), while forest gets 103.
    const std::uint32_t seed = static_cast<std::uint32_t>(args.number(1, 1) * 97 + kind.size());
    const bool dry = kind == "desert" || kind == "iron";
    sky(c, colour(dry ? "#7d5a40" : "#4a5058"), colour(dry ? "#e0a860" : "#c9925a"),
        {w * (0.2 + 0.6 * chance(3, 3, seed)), h * 0.55}, w * 0.4);
    // The far row is paler, with few lit windows; the hills painted next hide its feet. The nearer
    // row for city and hospital is darker and takes another seed, so that it does not repeat the
    // first.
    if (kind != "forest" && kind != "desert" && kind != "farm")
        skyline(c, ground, h * 0.55, colour("#5f5048"), seed, 0.03);
    hills(c, ground + h * 0.02, h * 0.16, colour(kind == "forest" ? "#3d4630" : "#5d4a36"), seed);
    if (kind == "city" || kind == "hospital")
        skyline(c, ground + h * 0.16, h * 0.62, colour("#33291f"), seed + 9, 0.12);
    hills(c, h * 0.92, h * 0.1, colour(dry ? "#8a6640" : "#4d4630"), seed + 4);
    // Water covers the lowest 22 percent, front hills included, so it has to follow them.
    if (kind == "water" || kind == "harbour") {
        c.rect(0, h * 0.78, w, h * 0.22).fillDown(colour("#8aa09a"), colour("#2f4a50"));
        for (int i = 0; i < 30; ++i)
            c.rect(w * chance(i, 1, seed), h * (0.8 + 0.18 * chance(i, 2, seed)), w * 0.04, 1.4).fill(colour("bone").faded(0.35));
    }
    // Each thing stands in its own sixteenth of the width. A camp gets pines at 0, 3, 6, 9, 12 and
    // 15 and dead trees at 5 and 10; dry land gets rocks at odd numbers and dead trees at 0 and
    // 10. A kind without a branch here has dead trees at 0, 5, 10 and 15.
    for (int i = 0; i < 16; ++i) {
        const Point foot{w * (i + chance(i, 5, seed)) / 16, h * (0.86 + 0.12 * chance(i, 6, seed))};
        const double size = h * (0.28 + 0.2 * chance(i, 7, seed));
        if (kind == "forest" || (kind == "camp" && i % 3 == 0))
            pine(c, foot, size * 1.6, i + seed);
        else if (kind == "farm")
            bush(c, foot, size * 0.5, i + seed);
        else if (dry && i % 2)
            rock(c, foot, size * 0.7, i + seed);
        else if (i % 5 == 0)
            deadTree(c, foot, size * 1.5, i + seed);
    }
    if (args.size() > 2)
        putSign(c, args.text(2), w * 0.82, h * 0.55, std::min(w, h) * 0.7);
    c.grain(0.14, 2, 5);
    // The darkening towards the edges comes after the sign and the grain, so it tones them too.
    c.rect(0, 0, w, h).fillGlow(w / 2, h / 2, w * 0.62, Colour{0, 0, 0, 0}, Colour{0, 0, 0, 0.5});
}

/// A figure seen against the light, armed, in a coat.
void survivor(Canvas& c, Point foot, double high, int id)
{
    // The figure is drawn in units of a hundredth of its height, with the foot at the origin and
    // up being negative. Even ids are mirrored by the negative scale. The saved state takes both
    // changes back at the end.
    const Canvas::State state(c);
    cairo_translate(c.cr, foot.x, foot.y);
    cairo_scale(c.cr, high / 100 * (id % 2 ? 1 : -1), high / 100);
    const Colour ink = colour("soot");
    c.line({{-5, -44}, {-9, -22}, {-10, 0}}).stroke(ink, 9);
    c.line({{5, -44}, {8, -22}, {12, 0}}).stroke(ink, 9);
    c.line({{-10, -1}, {-15, 0}}).stroke(ink, 5);
    c.line({{12, -1}, {17, 0}}).stroke(ink, 5);
    // Ids 3 and 4 wear the wider coat, 1 and 4 a cap, 2 a hood, and 3 holds the weapon nearly
    // upright. The splash uses 1 to 4.
    c.shape({{-13, -80}, {13, -80}, {15, -52}, {id > 2 ? 18.0 : 12.0, -34}, {id > 2 ? -17.0 : -12.0, -34}, {-14, -54}}).fill(ink);
    c.round(-22, -80, 14, 28, 5).fill(ink); // a pack
    c.oval(0, -90, 6.6, 8).fill(ink);
    if (id % 3 == 1)
        c.shape({{-8, -92}, {13, -91}, {12, -94}, {7, -95}, {5, -100}, {-6, -100}}).fill(ink);
    if (id == 2)
        c.shape({{-8, -96}, {9, -97}, {14, -76}, {-13, -74}}).fill(ink);
    c.line({{12, -76}, {20, -62}, {id == 3 ? 27.0 : 12.0, id == 3 ? -72.0 : -54.0}}).stroke(ink, 6.5);
    c.line({{id == 3 ? 22.0 : -2.0, id == 3 ? -38.0 : -48.0}, {id == 3 ? 31.0 : 34.0, id == 3 ? -108.0 : -74.0}})
        .stroke(ink, 3.6);
}

/// What is seen first: the last light over a dead city, and those who are left.
void splash(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    sky(c, colour("#241c1e"), colour("#d9813c"), {w * 0.5, h * 0.56}, w * 0.78);
    c.oval(w * 0.5, h * 0.53, w * 0.15, w * 0.15).fillDown(colour("#fff0c0"), colour("#ffb65a"));
    // Three rows, each nearer, lower and darker than the last and with more lit windows.
    skyline(c, h * 0.62, h * 0.27, colour("#94553a"), 3, 0);
    skyline(c, h * 0.68, h * 0.3, colour("#5f3628"), 14, 0.02);
    skyline(c, h * 0.77, h * 0.26, colour("#33211b"), 25, 0.07);
    for (int i = 0; i < 3; ++i) { // smoke over the roofs
        // Each column has 26 faint puffs that widen from 9 to 56 pixels while they climb from 0.55
        // to 0.2 of the height; their overlap makes it dense.
        double x = w * (0.15 + 0.36 * i), y = h * 0.55;
        for (int j = 0; j < 26; ++j, x += 3.5 + 3 * std::sin(j * 0.6 + i), y -= h * 0.014)
            c.oval(x, y, 9 + j * 1.9, 7 + j * 1.4).fill(colour("soot").faded(0.075));
    }
    hills(c, h * 0.84, h * 0.05, colour("#1d1512"), 8);
    c.rect(0, h * 0.6, w, h * 0.24).fillDown(colour("#d07a3a").faded(0), colour("#d07a3a").faded(0.6));
    // Trees and people share a layer, so that one tint turns them into dark shapes without
    // touching the sky behind.
    Canvas shapes(c.width, c.height);
    for (const auto& [x, size] : {std::pair{0.06, 0.2}, {0.2, 0.15}, {0.83, 0.16}, {0.95, 0.22}})
        deadTree(shapes, {w * x, h * 0.85}, h * size * 1.4, static_cast<std::uint32_t>(x * 100));
    int id = 0;
    for (const auto& [x, size] : {std::pair{0.335, 1.0}, {0.45, 1.12}, {0.565, 0.93}, {0.67, 1.05}})
        survivor(shapes, {w * x, h * 0.845}, h * 0.15 * size, ++id);
    shapes.tint(colour("#0d0a09"), 0.97);
    c.picture(shapes, 0, 0);
    // Starts just above the feet and hides where the figures meet the ground.
    c.rect(0, h * 0.84, w, h * 0.16).fillDown(colour("#1d1512").faded(0), colour("#0b0807"));
    Canvas title(c.width, c.height / 4);
    // Tall screens show no more than the middle two thirds.
    title.text(args.text(0), w / 2, h / 8, w * 0.132, colour("#f0d8a8"));
    // The grain goes on before the rim, so the rim itself is not roughened; on a layer of its own
    // the title alone is affected.
    title.grain(0.55, 3, 12);
    title.rim(4, colour("#241310"), 3);
    c.picture(title, 0, h * 0.13);
    c.grain(0.13, 2, 9);
}

} // namespace

void addScenes(Recipes& recipes)
{
    recipes["scene"] = scene;
    recipes["splash"] = splash;
}

} // namespace art
