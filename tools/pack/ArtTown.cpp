/*
 * Paints the town: its ground in tiles, the pieces of its wall, the highlight of a plot and the
 * help booth. The ground is built up from below: earth pixel by pixel, then litter, lane marks,
 * lots, the wall's shadow and finally standing things sorted by how near they are. The outlines
 * and ways fixed here steer both the colour of the earth and where things may grow, while plots
 * and wall lines come from City. Tiles and wall pieces are cut from one drawing in shared
 * coordinates, so every random choice has to depend on place or number and not on the tile.
 * addTown ties the recipes to the City it is given.
 */
#include <algorithm>
#include <cmath>
#include <functional>
#include <tuple>

#include "ArtBlocks.h"
#include "ArtList.h"
#include "ArtScenery.h"

namespace art {

namespace {

std::vector<Point> points(const Outline& outline)
{
    // Changes the spots of a City outline into points that can be added and subtracted.
    std::vector<Point> result;
    for (const Spot& spot : outline)
        result.push_back({spot.x, spot.y});
    return result;
}

/// How deep a point lies inside a shape, in pixels; below 0 outside.
double depth(const std::vector<Point>& shape, Point p)
{
    // Keeps the distance to the nearest edge and, apart from it, whether the point is inside; the
    // two meet only in the sign of the result. An empty shape skips the loop and counts as far
    // outside.
    double nearest = 1e9;
    bool inside = false;
    // j trails i by one and starts at the last point, so the edge that closes the shape is
    // measured too and the first point need not be repeated.
    for (std::size_t i = 0, j = shape.size() - 1; i < shape.size(); j = i++) {
        const Point a = shape[j], d = shape[i] - a, to = p - a;
        // t is the place on the edge nearest to the point, held between its two ends so that
        // corners are measured properly.
        const double t = std::clamp((to.x * d.x + to.y * d.y) / (d.x * d.x + d.y * d.y), 0.0, 1.0);
        nearest = std::min(nearest, std::hypot(to.x - d.x * t, to.y - d.y * t));
        // Every edge crossed to the right of the point flips inside. In a square from 0 to 10, the
        // point 3,5 crosses one edge and gives 3; the point -2,5 crosses two and gives -2. The
        // first test also rules out level edges, so d.y is not 0 in the division.
        if ((shape[i].y > p.y) != (a.y > p.y) && p.x < a.x + d.x * (p.y - a.y) / d.y)
            inside = !inside;
    }
    return inside ? nearest : -nearest;
}

// Where the land changes, in town pixels.
const std::vector<Point> compound = {{-60, 930},   {120, 850},   {470, 600},  {560, 470},  {780, 440},  {1010, 570},
                                     {1240, 570},  {1440, 410},  {1900, 400}, {2080, 560}, {2300, 760}, {2440, 930},
                                     {2330, 1080}, {2140, 1210}, {922, 1680}, {555, 1390}, {-60, 1620}};
// Like compound, a closed shape for depth, with the points in order around it.
const std::vector<Point> farmland = {{930, 1770},  {2170, 1285}, {2290, 1320}, {2560, 1500},
                                     {2560, 1640}, {1960, 1950}, {1340, 2090}, {1180, 2000}};
// Open lines, unlike the shapes above. Branches begin at a point of another way, such as 250,1620
// and 700,1760, so a joint that moves has to be moved in each list that holds it.
const std::vector<std::vector<Point>> roads = {
    {{300, 1500}, {250, 1620}, {120, 1760}, {-60, 1850}}, // from the gate into the waste
    {{250, 1620}, {420, 1640}, {700, 1760}, {930, 1880}, {1190, 2060}, {1240, 2200}},
    {{700, 1760}, {910, 1770}, {1400, 1590}, {2160, 1300}, {2330, 1290}, {2560, 1400}},
};

// Kept apart from the roads because they are painted differently, as tar with a pale edge and lane
// marks. The fence, the lots and the lamps do not follow when a street is moved.
const std::vector<std::vector<Point>> streets = {
    {{290, 1510},
     {370, 1390},
     {560, 1290},
     {900, 1300},
     {1115, 1246},
     {1350, 1172},
     {1633, 1083},
     {1940, 976},
     {2160, 860},
     {2290, 800}},
    {{560, 1290},
     {540, 1100},
     {555, 900},
     {610, 770},
     {760, 610},
     {930, 600},
     {1040, 740},
     {1095, 890},
     {1180, 1030},
     {1270, 1190}},
    {{930, 600}, {1180, 620}, {1330, 620}, {1620, 620}, {1566, 800}, {1500, 940}, {1480, 1130}},
    {{1620, 620}, {1960, 660}, {2160, 860}},
    {{1360, 1170}, {1420, 1330}, {1395, 1520}, {1400, 1600}}, // through the field gate
};

// Distance from a point to the closest stretch of any of the ways.
double near(const std::vector<std::vector<Point>>& ways, Point p)
{
    double nearest = 1e9;
    for (const auto& way : ways)
        for (std::size_t i = 1; i < way.size(); ++i) {
            const Point d = way[i] - way[i - 1], to = p - way[i - 1];
            const double t = std::clamp((to.x * d.x + to.y * d.y) / (d.x * d.x + d.y * d.y), 0.0, 1.0);
            // Distance up and down counts one and a half times, so that ways look flattened, as
            // ground seen at a slant does: a limit of 46 is reached 46 pixels to the side of an
            // upright way but about 31 above or below a level one.
            nearest = std::min(nearest, std::hypot(to.x - d.x * t, (to.y - d.y * t) * 1.5));
        }
    return nearest;
}

double step(double from, double to, double x)
{
    // A soft change from 0 to 1, level at both ends. from may be larger than to, which turns it
    // round: step(46, 28, x) is 0 at 46 and beyond, 0.5 at 37 and 1 from 28 down. The two must
    // differ, since their difference is the divisor.
    const double t = std::clamp((x - from) / (to - from), 0.0, 1.0);
    return t * t * (3 - 2 * t);
}

/// What changes slowly over the land, worked out at every eighth pixel.
struct Land {
    // yard and fields are depths, positive inside; road and street are distances to the middle
    // line, so small means near. The order matters, because at and mix fill the members by
    // position.
    double relief, yard, fields, road, street, light;

    static Land at(Point p)
    {
        // Distance from the middle of the town, where 1 is an ellipse 1500 wide and 1280 high to
        // each side. The light is 1.1 up to 0.45 and sinks to 0.6 at 1.05.
        const double out = std::hypot((p.x - 1250) / 1500, (p.y - 1080) / 1280);
        return {clouds(p.x / 260, p.y / 190, 3, 4), depth(compound, p), depth(farmland, p), near(roads, p), near(streets, p),
                1.1 - 0.5 * step(0.45, 1.05, out)};
    }
    Land mix(const Land& o, double t) const
    {
        // Each member is blended by itself, so a new one has to be added here as well as in at.
        const auto m = [t](double a, double b) { return a + (b - a) * t; };
        return {m(relief, o.relief), m(yard, o.yard),     m(fields, o.fields),
                m(road, o.road),     m(street, o.street), m(light, o.light)};
    }
};

Colour earthAt(Point p, const Land& land)
{
    // Static, because this function runs for every pixel and the colours need to be read only
    // once.
    static const Colour dry = colour("#766b3c"), earth = colour("#7a5c38"), dark = colour("#43492a"), sand = colour("#87704e"),
                        gravel = colour("#736854"), tilled = colour("#6b5330"), track = colour("#93794f"),
                        tar = colour("#514c45");
    // These change too quickly to be blended between sample points, so they are worked out for the
    // pixel itself: small makes patches, fine makes grains.
    const double small = clouds(p.x / 26, p.y / 18, 9, 3),
                 fine = 0.55 * noise(p.x / 3.1, p.y / 2.3, 31) + 0.45 * noise(p.x / 1.1, p.y / 0.9, 32);
    // Dark growth turns to dry grass as the relief rises, and bare earth takes over on the
    // heights, where small breaks up its edge.
    Colour c = dark.mix(dry, step(0.3, 0.6, land.relief)).mix(earth, step(0.5, 0.78, land.relief * 0.75 + small * 0.35));
    // Frays the borders. A small of 0.6 gives 6, so the yard seems to reach 6 pixels further out
    // at that point, and one below 0.5 pulls it back.
    const double edge = (small - 0.5) * 60;
    // The border is a band from 14 outside to 22 inside, not a line.
    const double yard = step(-14, 22, land.yard + edge);
    if (yard > 0)
        c = c.mix(sand.mix(gravel, step(0.35, 0.7, land.relief)), yard);
    // Comes after the yard and covers at most three quarters, so that what lies below still shows
    // through.
    const double fields = step(-10, 30, land.fields + edge);
    if (fields > 0)
        c = c.mix(tilled.mix(dry, step(0.4, 0.75, land.relief)), fields * 0.75);
    // The outer test only saves work. With small between 0 and 1 the edge shifts the distance by
    // at most 9, so nothing beyond 55 could be coloured anyway. Keep it above that when widening
    // the track.
    if (land.road < 60)
        c = c.mix(track, 0.9 * step(46, 28, land.road + edge * 0.3));
    // Again a limit for speed: the pale edge ends at most 38 from the middle, and the shift adds
    // less than 5.
    if (land.street < 48) {
        // Where small is high the tar is worn, and its cover drops from 0.92 to 0.32. The second
        // mix is a pale line about 33 from the middle, full within 1 pixel of it and gone at 5.
        const double worn = step(0.66, 0.8, small);
        c = c.mix(tar, step(34, 27, land.street + edge * 0.16) * (0.92 - 0.6 * worn));
        c = c.mix(colour("#a08a66"), 0.45 * step(5, 1, std::abs(land.street + edge * 0.16 - 33)));
    }
    // Patches and grains change the brightness and not the hue. The result can pass 1 in the
    // bright middle of the town; paintEarth clamps it when it packs the pixel.
    const double light = (0.75 + 0.3 * small + 0.2 * fine) * land.light;
    // Blue loses slightly more than red and green where the light is low, which makes the
    // outskirts a little warmer.
    return {c.r * light, c.g * light, c.b * light * (0.97 + 0.03 * land.light), 1};
}

/// `scale` is the number of pixels for one of the town's.
void paintEarth(Canvas& c, double left, double top, double scale)
{
    // Land::at measures the point against every shape and way, which is too slow for each pixel.
    // It is taken at the corners of cells of 8 canvas pixels and blended between them.
    constexpr int cell = 8;
    // Two more than the whole cells, because the last pixel also needs the corner to its right. At
    // a width of 20 there are 4 corners, and pixel 19 uses numbers 2 and 3.
    const int columns = c.width / cell + 2;
    const auto row = [&](int y) {
        std::vector<Land> lands;
        for (int i = 0; i < columns; ++i)
            lands.push_back(Land::at({left + i * cell / scale, top + y / scale}));
        return lands;
    };
    // Two rows of corners are enough. The lower one is made ahead for y = 0, so that the first
    // turn of the loop can take it over as the upper.
    std::vector<Land> upper, lower = row(0);
    std::uint32_t* pixel = c.pixels();
    for (int y = 0; y < c.height; ++y) {
        // At every eighth line the lower row moves up and a new one is made below, so each row is
        // worked out once. The moved row is filled again at once and never read while empty.
        if (y % cell == 0)
            upper = std::move(lower), lower = row(y + cell);
        const double down = y % cell / double(cell);
        for (int x = 0; x < c.width; ++x) {
            const int i = x / cell;
            const double across = x % cell / double(cell);
            // Blended across in both rows first, then down between them. Only the slow values are
            // blended; earthAt adds the fine detail at the exact place.
            const Land land = upper[i].mix(upper[i + 1], across).mix(lower[i].mix(lower[i + 1], across), down);
            const Colour earth = earthAt({left + x / scale, top + y / scale}, land);
            const auto byte = [](double v) { return static_cast<std::uint32_t>(std::clamp(v, 0.0, 1.0) * 255); };
            *pixel++ = 0xff000000 | byte(earth.r) << 16 | byte(earth.g) << 8 | byte(earth.b);
        }
    }
    // Needed after writing pixels directly and before anything else is drawn over them.
    c.changed();
}

/// Somebody has staked out a house here: pegs with a string, and a mark where it will stand.
void stakeOut(Canvas& c, const Blocks& b, int number)
{
    const Colour chalk = colour("#e6dcc0").faded(0.5);
    const auto bar = [&](Spread s) { c.shape(b.flat(s, 0)).fill(chalk); };
    // The cross is one long bar and two short ones that stop at its edges. The chalk is half
    // clear, so overlapping bars would show a brighter square in the middle.
    bar({0.4, 0.475, 0.6, 0.525});
    bar({0.475, 0.4, 0.525, 0.475});
    bar({0.475, 0.525, 0.525, 0.6});

    const Spread house{0.25, 0.25, 0.75, 0.75}; // any building covers it
    // The corners of the house, which serve as the pegs. All strings are drawn before all pegs, so
    // that the pegs cover the ends of the strings.
    const std::vector<Point> pegs = b.flat(house, 0);
    for (std::size_t i = 0; i < pegs.size(); ++i) {
        // The remainder joins the last peg to the first. The string is tied 7 above the ground and
        // sags by 3 in the middle, and its shadow runs 9 below it.
        const Point from = pegs[i] + Point{0, -7}, to = pegs[(i + 1) % pegs.size()] + Point{0, -7};
        const Point slack = Point{(from.x + to.x) / 2, (from.y + to.y) / 2 + 3};
        c.line({from + Point{0, 9}, slack + Point{0, 6}, to + Point{0, 9}}).stroke(Colour{0, 0, 0, 0.2}, 2);
        c.line({from, slack, to}).stroke(colour("#d8cba4").faded(0.8), 1.3);
    }
    for (std::size_t i = 0; i < pegs.size(); ++i) {
        // Each peg is 12 high and leans at most 1 pixel to either side. The plot's number takes
        // part in the draw, so pegs differ from lot to lot.
        const Point top = pegs[i] + Point{(chance(number, static_cast<int>(i), 8) - 0.5) * 2, -12};
        c.oval(pegs[i].x + 3, pegs[i].y + 1, 5, 2).fill(Colour{0, 0, 0, 0.3});
        c.line({pegs[i], top}).stroke(colour("#4a3520"), 4.5);
        c.line({pegs[i], top}).stroke(colour("#a9834f"), 2.6);
        c.line({top, top + Point{0, 4}}).stroke(colour("#b5472f"), 3);
    }
}

/// The plots themselves: trodden ground with a border of stones inside the wall, ploughed outside.
void lot(Canvas& c, Point at, int number)
{
    // From here on, places on the lot are fractions from 0 to 1 along its two sides, which b turns
    // into points of the picture.
    const Blocks b(c, at);
    const auto area = [&](double in) { return b.flat({in, in, 1 - in, 1 - in}, 0); };
    // Numbers above 100 are fields. Their eleven furrows run from 0.09 to 0.91, each a dark line
    // with a light one right behind it, and stay inside the ploughed area, which ends at 0.95.
    if (number > 100) {
        c.shape(area(0.05)).fill(colour("#4d3822").faded(0.62));
        for (int i = 0; i < 11; ++i) {
            const double t = 0.09 + i * 0.082;
            c.line({b.at(0.07, t), b.at(0.93, t)}).stroke(colour("#32230f").faded(0.5), 3);
            c.line({b.at(0.07, t + 0.025), b.at(0.93, t + 0.025)}).stroke(colour("#8a6a42").faded(0.5), 2);
        }
    } else {
        c.shape(area(0.045)).fill(colour("#8b7757").faded(0.85));
        c.shape(area(0.07)).fill(colour("#74603f").darker(0.08).faded(0.8));
        // Sixty stones, fifteen to a side. Number 20 is the sixth on the second side: t is about
        // 5.5 / 15 and the place about 0.38. The random part moves a stone by at most a quarter of
        // its space, so neighbours keep their order.
        for (int i = 0; i < 60; ++i) {
            const double t = (i % 15 + 0.5 + 0.5 * (chance(i, number, 2) - 0.5)) / 15, in = 0.055;
            const Point p = i < 15   ? b.at(in, in + t * 0.89)
                            : i < 30 ? b.at(in + t * 0.89, in)
                            : i < 45 ? b.at(1 - in, in + t * 0.89)
                                     : b.at(in + t * 0.89, 1 - in);
            const double r = 2.6 + 2.2 * chance(number, i, 3);
            c.oval(p.x + 1, p.y + 1.4, r, r * 0.6).fill(Colour{0, 0, 0, 0.4});
            c.oval(p.x, p.y, r, r * 0.6).fill(colour("#9c907a").darker(0.35 * chance(i, number, 4)));
        }
    }
    if (number < 27) // the watch tower has always stood on the last one
        stakeOut(c, b, number);
    // Tufts of grass stay between 0.12 and 0.88, clear of the border. They come after the stakes
    // and may stand in front of the strings.
    for (int i = 0; i < 16; ++i) {
        const Point p = b.at(0.12 + 0.76 * chance(i, number, 6), 0.12 + 0.76 * chance(i, number, 7));
        c.line({p, p + Point{-2, -5}}).stroke(colour("#7f8040").faded(0.7), 1.2);
        c.line({p, p + Point{2.4, -4}}).stroke(colour("#656a34").faded(0.7), 1.2);
    }
}

/// Dashes along the middle of the streets, mostly worn away.
void laneMarks(Canvas& c)
{
    // Runs on through all streets and counts worn dashes too, so a street added or lengthened
    // early in the list changes which dashes remain in the later ones.
    int id = 0;
    for (const auto& way : streets)
        for (std::size_t i = 1; i < way.size(); ++i) {
            const Point d = way[i] - way[i - 1];
            // Dashes are 14 long and 34 apart, and one that would pass the end of its stretch is
            // left out. A stretch of 100 has places at 10, 44 and 78.
            const double length = std::hypot(d.x, d.y);
            for (double at = 10; at + 14 < length; at += 34)
                if (chance(++id, 3, 8) > 0.35)
                    c.line({way[i - 1] + d * (at / length), way[i - 1] + d * ((at + 14) / length)})
                        .stroke(colour("#b9a473").faded(0.2 + 0.3 * chance(id, 4, 8)), 2.6);
        }
}

// Something that stands on the ground, kept until all are known, so that they can be painted from
// the back to the front.
struct Prop {
    // In town pixels. It serves for sorting and for leaving out what is not in view; draw holds
    // its own copy of the place, so changing foot alone does not move the picture.
    Point foot;
    // Must be no smaller than the picture really is, or a thing near the edge of a tile is missing
    // from the neighbour and looks cut off.
    double reach; ///< how far it is drawn from its foot
    // Called after the lists that made it are gone, so it must hold its values by copy.
    std::function<void(Canvas&)> draw;
};

/// Posts and wire around the back of the town.
void addFence(std::vector<Prop>& props)
{
    // Follows the first fourteen points of compound, from the left edge over the top to 2140,1210.
    // The edges after that get no fence, so points added to the shape can mean changing this
    // limit.
    for (std::size_t i = 1; i < 14; ++i) {
        const Point from = compound[i - 1], to = compound[i];
        // Rounded down, so pieces are a little longer than 34 and fill the edge exactly: the first
        // edge is 197 long and gets 5 pieces of about 39. An edge shorter than 34 gets none.
        const int posts = static_cast<int>(std::hypot(to.x - from.x, to.y - from.y) / 34);
        for (int j = 0; j < posts; ++j) {
            // Neighbouring pieces share an end, which keeps the fence closed. Each is a prop of
            // its own and so is sorted by its own foot.
            const Point a = from + (to - from) * (j / double(posts)), b = from + (to - from) * ((j + 1) / double(posts));
            props.push_back(
                {a, 60, [a, b, id = int(i) * 100 + j](Canvas& c) {
                     // id is unlike for all pieces as long as an edge has fewer than 100 of them.
                     const double high = 34;
                     if (chance(id, 1, 77) > 0.3) { // sheets of iron and boards, some gone
                         const Colour sheet = colour(chance(id, 2, 77) > 0.5   ? "#7a4d33"
                                                     : chance(id, 3, 77) > 0.5 ? "#6a6c66"
                                                                               : "#7f6345");
                         c.shape({a, b, b + Point{0, -high * (0.8 + 0.25 * chance(id, 4, 77))},
                                  a + Point{0, -high * (0.8 + 0.25 * chance(id, 5, 77))}})
                             .fillDown(sheet.lighter(0.1), sheet.darker(0.45));
                     } else {
                         for (double h : {0.3, 0.6, 0.9})
                             c.line({a + Point{0, -high * h}, b + Point{0, -high * h}}).stroke(colour("#3a342c"), 1.5);
                     }
                     // A piece draws the post at its start only; the one at its end belongs to the
                     // next piece. The light stroke over a wider dark one gives it an outline.
                     c.line({a, a + Point{0, -high - 5}}).stroke(colour("soot"), 6);
                     c.line({a, a + Point{0, -high - 5}}).stroke(colour("#8a7657"), 3.6);
                 }});
        }
    }
}

bool isFree(const City& city, Point p, double room)
{
    // Whether something needing this much room can stand at p without touching a lot, the wall or
    // a way. The lots share one outline, so the point is moved into the coordinates of each plot.
    // Depth is negative outside, and a point closer than room fails as well as one inside.
    const std::vector<Point> lotShape = points(city.outline("ground"));
    for (const auto& [number, at] : city.plots)
        if (number != 26 && depth(lotShape, p - Point{at.x, at.y}) > -room)
            return false;
    // Plot 26 is the wall and has a shape of its own, so the loop passes over it and it is tested
    // here. Its front is given from the top of its plot, hence the shift in y.
    const Point wallTop{p.x, p.y - city.plots.at(26).y};
    // Ways need their own half width plus a part of the room: with a room of 22, more than 57 from
    // the middle of a road and about 47 from that of a street.
    return depth(points(city.wallFront()), wallTop) < -room && near(roads, p) > 46 + room * 0.5 &&
           near(streets, p) > 38 + room * 0.4;
}

/// Trees, stones and what the old world left behind, outside the lots and off the roads.
std::vector<Prop> scenery(const City& city)
{
    // Gathers all standing things of the whole town, not of one tile, and returns them in painting
    // order.
    std::vector<Prop> props;
    addFence(props);
    // Adds a prop and hands its foot to the drawing function. Everything is copied into the
    // closure, because the props outlive this function.
    const auto stand = [&](double x, double y, double reach, std::function<void(Canvas&, Point)> draw) {
        props.push_back({{x, y}, reach, [=](Canvas& c) { draw(c, {x, y}); }});
    };
    // This list and the three after it are placed by hand and not tested with isFree, so they need
    // a look when lots or ways move. The third number is the height of the ruin, and x serves as
    // its seed.
    for (const auto& [x, y, high] : std::vector<std::tuple<double, double, double>>{{60, 330, 90},
                                                                                    {230, 250, 120},
                                                                                    {420, 340, 80},
                                                                                    {250, 520, 70},
                                                                                    {620, 200, 105},
                                                                                    {860, 260, 85},
                                                                                    {30, 640, 85},
                                                                                    {1090, 190, 110},
                                                                                    {1180, 380, 60},
                                                                                    {2230, 1950, 80},
                                                                                    {2360, 1830, 95},
                                                                                    {420, 1950, 75},
                                                                                    {620, 2040, 90},
                                                                                    {2280, 420, 85}})
        stand(x, y, 200, [high = high, seed = std::uint32_t(x)](Canvas& c, Point p) { ruin(c, p, high, seed); });
    static const char* const paints[] = {"#8c3a2a", "#4f6a78", "#a08a4a", "#6b7257", "#8d8678"};
    // Counts the wrecks to choose paint and direction, every third one standing the other way. A
    // wreck put in the middle of the list therefore changes those after it; one added at the end
    // does not.
    int id = 0;
    for (const auto& [x, y] : std::vector<std::pair<double, double>>{{150, 1735},
                                                                     {330, 1690},
                                                                     {560, 1680},
                                                                     {820, 1850},
                                                                     {1020, 2000},
                                                                     {250, 1080},
                                                                     {90, 1140},
                                                                     {170, 1230},
                                                                     {700, 1420},
                                                                     {850, 1480},
                                                                     {380, 660},
                                                                     {560, 430},
                                                                     {940, 430},
                                                                     {1130, 480},
                                                                     {2330, 1240},
                                                                     {2440, 1310},
                                                                     {1690, 330},
                                                                     {2000, 300},
                                                                     {1250, 2060}})
        stand(x, y, 90,
              [paint = paints[++id % 5], along = id % 3 != 0](Canvas& c, Point p) { wreck(c, p, colour(paint), along); });
    for (const auto& [x, y] : std::vector<std::pair<double, double>>{{500, 1260},
                                                                     {820, 1335},
                                                                     {1010, 1330},
                                                                     {1230, 1255},
                                                                     {1520, 1165},
                                                                     {1790, 1070},
                                                                     {2090, 940},
                                                                     {500, 960},
                                                                     {700, 620},
                                                                     {1000, 780},
                                                                     {1140, 1050},
                                                                     {1270, 590},
                                                                     {1640, 690},
                                                                     {1880, 690},
                                                                     {330, 1350}})
        stand(x, y, 110, [](Canvas& c, Point p) { streetLamp(c, p); });
    // The third number picks what stands there: 0 a container, 1 barrels and a crate, 2 two stacks
    // of tyres, and anything else sandbags.
    for (const auto& [x, y, kind] : std::vector<std::tuple<double, double, int>>{{120, 1010, 0},
                                                                                 {330, 1130, 1},
                                                                                 {200, 1370, 2},
                                                                                 {420, 1190, 3},
                                                                                 {650, 1330, 1},
                                                                                 {760, 1500, 3},
                                                                                 {900, 1420, 0},
                                                                                 {560, 1420, 2},
                                                                                 {960, 1540, 2},
                                                                                 {60, 1330, 1},
                                                                                 {270, 960, 3},
                                                                                 {1120, 1530, 1},
                                                                                 {1650, 520, 2},
                                                                                 {1230, 500, 3},
                                                                                 {2080, 690, 1},
                                                                                 {850, 560, 3}})
        stand(x, y, 130, [kind = kind](Canvas& c, Point p) {
            // Blocks gets a point 63 above the foot; tower and helpBooth take off the same 63, so
            // a change in that measure concerns all three.
            Blocks b(c, {p.x, p.y - 63});
            if (kind == 0) { // a container
                b.shadow({0, 0, 0.55, 0.3}, 26);
                const Walls w = b.box({0, 0, 0.55, 0.3}, 0, 26, colour("#8a4f30"), colour("#9a5f3c"));
                b.planks(w.left, 8, 0.3), b.planks(w.right, 16, 0.3);
            } else if (kind == 1) { // barrels and crates
                b.drum(0.16, 0.02, 0, 17, 8, colour("#3c6478"), colour("#5b8aa6"));
                b.drum(0.05, 0.08, 0, 17, 8, colour("#8a4220"), colour("#b8622c"));
                b.crate(0.12, 0.14, 0, 17, colour("#8a6641"));
            } else if (kind == 2) {
                tyres(c, p, 3), tyres(c, p + Point{24, 6}, 2);
            } else {
                b.sandbags({0, 0, 0.34, 0.26}, 3);
            }
        });

    // Nature takes the rest, thicker where the land is dark.
    for (int y = 60; y < 2140; y += 46)
        for (int x = 20; x < 2530; x += 52) {
            // One try for each cell of 52 by 46, moved by less than the cell, so the growth looks
            // loose but things do not pile up.
            const Point p{x + 44 * chance(x, y, 51), y + 40 * chance(x, y, 52)};
            // The same noise as the relief in Land::at, so trees gather where the earth is painted
            // dark. The two calls must keep the same numbers for that.
            const double luck = chance(x, y, 53), dark = 1 - step(0.36, 0.58, clouds(p.x / 260, p.y / 190, 3, 4));
            // The margins count a strip outside the yard and the fields as part of them, so that
            // no tree crowds the border.
            const bool inside = depth(compound, p) > -34, tilled = depth(farmland, p) > -20;
            // The chance that something grows here: 0.1 in the yard and the fields, and 0.26 to
            // 0.76 elsewhere. The draw is compared with it first, which spares most places the
            // slower isFree.
            const double wish = inside || tilled ? 0.1 : 0.26 + 0.5 * dark;
            // Crowns must not reach under a plot either.
            if (luck > wish || !isFree(city, p, inside ? 14 : 22) || (!inside && !isFree(city, p - Point{0, 55}, 18)))
                continue;
            // Made from the cell and not from the moved point, so each plant keeps its seed when
            // the spread is changed.
            const std::uint32_t seed = static_cast<std::uint32_t>(x * 131 + y);
            // On the darkest land kinds below 0.75 become pines, below 0.85 dead trees and the
            // rest rocks. On open land the limits are 0.25 and 0.5, then bushes up to 0.8 and
            // rocks above. In the yard and the fields there are only small bushes and rocks.
            const double kind = chance(x, y, 54), size = chance(x, y, 55);
            if (inside || tilled)
                stand(p.x, p.y, 40, [=](Canvas& c, Point q) {
                    kind < 0.5 ? bush(c, q, 15 + 9 * size, seed) : rock(c, q, 12 + 9 * size, seed);
                });
            else if (kind < 0.25 + 0.5 * dark)
                stand(p.x, p.y, 120, [=](Canvas& c, Point q) { pine(c, q, 66 + 42 * size, seed); });
            else if (kind < 0.5 + 0.35 * dark)
                stand(p.x, p.y, 130, [=](Canvas& c, Point q) { deadTree(c, q, 70 + 40 * size, seed); });
            else
                stand(p.x, p.y, 60, [=](Canvas& c, Point q) {
                    kind < 0.8 ? bush(c, q, 22 + 14 * size, seed) : rock(c, q, 20 + 24 * size, seed);
                });
        }
    // What stands lower in the picture is nearer and has to be painted later. Things at the same
    // height keep the order in which they were added, so the result does not vary.
    std::stable_sort(props.begin(), props.end(), [](const Prop& a, const Prop& b) { return a.foot.y < b.foot.y; });
    return props;
}

/// Pebbles, tufts and cracks: what makes the ground look near.
void litter(Canvas& c, double left, double top, double width, double height)
{
    // Cells are counted from the town's corner and not from the tile's, so two tiles agree on each
    // pebble at their seam. One more cell on every side lets marks that start outside reach in.
    constexpr double cell = 21;
    for (int row = static_cast<int>(top / cell) - 1; row < (top + height) / cell + 1; ++row)
        for (int column = static_cast<int>(left / cell) - 1; column < (left + width) / cell + 1; ++column) {
            // This one draw decides whether there is anything, as 38 percent of the cells stay
            // empty, and below also what it is.
            const double kind = chance(column, row, 41);
            if (kind > 0.62)
                continue;
            const Point p{(column + chance(column, row, 42)) * cell, (row + chance(column, row, 43)) * cell};
            // Taken exactly here and not from the blended grid, as there are few enough cells.
            const Land land = Land::at(p);
            const double size = chance(column, row, 44);
            // 34 is where the tar ends in earthAt. On it there are cracks in some cells and
            // otherwise nothing, so no grass grows on the street.
            if (land.street < 34) {
                if (kind < 0.12)
                    c.line({p, p + Point{6 + 5 * size, -3}, p + Point{11 + 8 * size, 2}, p + Point{18, 0}})
                        .stroke(Colour{0, 0, 0, 0.22}, 0.9);
            } else if (land.yard > 0 && kind < 0.42) {
                const double r = 0.9 + 1.5 * size;
                c.oval(p.x + r * 0.4, p.y + r * 0.4, r * 1.2, r * 0.8).fill(Colour{0, 0, 0, 0.25});
                c.oval(p.x, p.y, r, r * 0.75).fill(colour(kind < 0.2 ? "#a8987a" : "#7d6f58").faded(0.8));
            } else {
                // The yard gets here only with a kind of 0.42 or more, so its tufts are always the
                // dry colour, and fainter than those outside.
                const Colour blade = colour(kind < 0.3 ? "#5a6030" : "#8a8248").faded(land.yard > 0 ? 0.45 : 0.65);
                for (double lean : {-2.6, -0.4, 2.2})
                    c.line({p, p + Point{lean * (0.6 + size), -3.5 - 3.5 * size}}).stroke(blade, 0.9);
            }
        }
}

/// A quarter of the town's ground, from that point on, drawn larger than it is shown.
void ground(Canvas& c, const City& city, double left, double top)
{
    // A canvas of 1200 pixels shows 800 of the town's.
    constexpr double scale = 1.5;
    // Works on raw pixels, which cairo's scaling does not touch, and so gets the scale as an
    // argument. It overwrites the whole canvas and must come first.
    paintEarth(c, left, top, scale);
    // After these two lines everything is drawn in town pixels. The order counts: the shift is
    // meant in town pixels and so has to come after the scaling.
    cairo_scale(c.cr, scale, scale);
    cairo_translate(c.cr, -left, -top);
    litter(c, left, top, c.width / scale, c.height / scale);
    laneMarks(c);
    for (const auto& [number, at] : city.plots)
        if (number != 26)
            lot(c, {at.x, at.y}, number);
    // The wall's shadow lies on the ground, so that its pieces can overlap.
    const Spot wall = city.plots.at(26);
    const std::vector<Point> line = points(city.outline("wallTop"));
    for (std::size_t i = 1; i < line.size(); ++i) {
        // The line of the wall's top, brought down by its height, is the foot of the wall; 2 less
        // tucks the shadow under it. From there the shadow falls 28 to the right and 22 down.
        const Point foot{wall.x, wall.y + city.length("wallHeight") - 2}, from = line[i - 1] + foot, to = line[i] + foot;
        c.shape({from, to, to + Point{28, 22}, from + Point{28, 22}}).fill(Colour{0.02, 0.015, 0.01, 0.36});
    }
    // The full list is made for each tile and then sifted. A thing on a seam is drawn in both
    // tiles, each showing its part, so the test uses reach and not the foot alone.
    for (const Prop& prop : scenery(city))
        if (prop.foot.x + prop.reach > left && prop.foot.x - prop.reach < left + c.width / scale &&
            prop.foot.y + prop.reach > top && prop.foot.y - prop.reach < top + c.height / scale)
            prop.draw(c);
}

// The wall stands in the coordinates of its plot. Its front follows the line of city.txt; the way
// along its top lies behind that.
constexpr double wayA = 0.085, wayB = 0.12;

// Holds what the parts of the wall need while one picture is drawn. Points given to it lie on the
// line of the wall's top; face leads from there down to the foot. It refers to the canvas and must
// not outlive it.
struct WallDrawing {
    Canvas& c;
    double high;

    // A face starts at its lower left corner, hence the added height. One that runs down to the
    // right gets a light of 0.1, one that runs up gets -0.22, so the two directions can be told
    // apart.
    Face face(Point from, Point to) const { return {{from.x, from.y + high}, to - from, high, to.y > from.y ? 0.1 : -0.22}; }

    // One straight stretch, painted from the back: the way along the top, then sheets with seams,
    // patches and posts, then the beam and the spikes. The seed fixes its look, so each window
    // onto the wall shows the same sheets.
    void run(Point from, Point to, int sections, std::uint32_t seed) const
    {
        const bool sunny = to.y > from.y;
        // The way on top lies behind the front, along whichever town axis leads away from this
        // side.
        const Point back = sunny ? Blocks::townA * wayA : Blocks::townB * -wayB;
        const Face front = face(from, to);
        c.shape({from, to, to + back, from + back}).fill(colour("#8d7f68"));
        c.line({from + back, to + back}).stroke(colour("soot").faded(0.7), 1.6);
        static const char* const sheets[] = {"#7f4a30", "#6f726c", "#8a6641", "#5f6b58", "#93552f", "#7c7566"};
        for (int i = 0; i < sections; ++i) {
            const double s0 = i / double(sections), s1 = (i + 1) / double(sections);
            // The result of chance stays below 1, so the index runs from 0 to 5. A seventh sheet
            // means changing the 6 as well.
            const Colour sheet = front.lit(colour(sheets[static_cast<int>(chance(i, 1, seed) * 6)]));
            c.shape(front.quad(s0, 0, s1, high)).fillDown(sheet.lighter(0.05), sheet.darker(0.35));
            const bool upright = chance(i, 2, seed) > 0.35;
            // Seven seams divide the sheet into eight strips, upright or level as drawn for the
            // section.
            for (int j = 1; j < 8; ++j) {
                const double t = j / 8.0, s = s0 + (s1 - s0) * t;
                if (upright)
                    c.line({front.at(s, 0), front.at(s, high)}).stroke(Colour{0, 0, 0, j % 2 ? 0.28 : 0.13}, 1.6);
                else
                    c.line({front.at(s0, high * t), front.at(s1, high * t)}).stroke(Colour{0, 0, 0, 0.25}, 1.4);
            }
            if (chance(i, 3, seed) > 0.6) // a patch
                c.shape(front.quad(s0 + (s1 - s0) * 0.2, high * 0.3, s0 + (s1 - s0) * 0.75, high * 0.62))
                    .fill(front.lit(colour("#9a8a6c")).faded(0.8));
            // A post at the start of each section covers the joint with the one before. The far
            // end of the run has none and is left to the next run.
            c.line({front.at(s0, 0), front.at(s0, high)}).stroke(colour("soot").faded(0.8), 5);
            c.line({front.at(s0, 0), front.at(s0, high)}).stroke(front.lit(colour("#8d8574")), 3);
        }
        c.shape(front.quad(0, high - 7, 1, high)).fill(front.lit(colour("#a09274")));
        c.line({front.at(0, high - 7), front.at(1, high - 7)}).stroke(colour("soot").faded(0.7), 1.3);
        c.line({from, to}).stroke(colour("#d3c29a").faded(0.8), 1.4);
        // Comes last, because the spikes stick out in front of all the rest. There are three to a
        // section.
        spikes(front, sections * 3);
    }

    void spikes(const Face& front, int count) const
    {
        // The spikes point away from the wall, to the left on one side and to the right on the
        // other, and always upwards by 19 before that is added.
        const Point out = front.along.y > 0 ? Point{-15, 5} : Point{14, 9};
        for (int i = 0; i < count; ++i) {
            const Point foot = front.at((i + 0.5) / count, 4);
            c.line({foot, foot + out + Point{0, -19}}).stroke(colour("soot"), 5);
            c.line({foot, foot + out + Point{0, -19}}).stroke(colour("#a5865f"), 3);
        }
    }

    /// A square tower that rises above the wall; `at` is its front corner on the wall's line.
    void tower(Point at, double above) const
    {
        // The point is on the top line, so the height is added to find the foot, from which the
        // box is built up.
        Blocks b(c, {at.x, at.y + high - 63});
        const Spread foot{-0.14, -0.2, 0.14, 0.06};
        const Walls sides = b.box(foot, 0, high + above - 16, colour("#7d7466"), colour("#8d8574"));
        b.courses(sides.left, 9), b.courses(sides.right, 9);
        // The cap reaches 0.03 further than the tower on every side and is 11 high, so it looks
        // like a parapet resting on it.
        const Spread cap{-0.17, -0.23, 0.17, 0.09};
        const Walls rail = b.box(cap, high + above - 16, high + above - 5, colour("#8a4f30"), colour("#5a412c"));
        b.planks(rail.left, 6), b.planks(rail.right, 7);
        b.lamp(0.16, 0.1, high + above - 26, 17, colour("#ffc766"));
    }

    /// Two iron leaves between posts, in a stretch of wall.
    void gate(const Face& front, double s0, double s1) const
    {
        // A dark panel a little larger than the gate. What the leaves leave free shows as the
        // frame and as the gap between them, so it goes first.
        c.shape(front.quad(s0 - 0.012, 0, s1 + 0.012, high * 0.93)).fill(colour("soot"));
        const double middle = (s0 + s1) / 2;
        // Each leaf stops 0.002 of the face short of the middle.
        for (const auto& [from, to] : {std::pair{s0, middle - 0.002}, std::pair{middle + 0.002, s1}}) {
            const Colour iron = front.lit(colour("#8f5a34"));
            c.shape(front.quad(from, 2, to, high * 0.87)).fillDown(iron.lighter(0.12), iron.darker(0.3));
            for (double h : {0.2, 0.45, 0.7})
                c.shape(front.quad(from, high * h, to, high * (h + 0.06))).fill(front.lit(colour("#5f5c56")));
            c.line({front.at(from, 4), front.at(to, high * 0.84)}).stroke(colour("soot").faded(0.5), 3);
        }
        // Six yellow bars, each half as wide as its space, so the dark panel between them
        // completes the warning stripes.
        for (int i = 0; i < 6; ++i)
            c.shape(front.quad(s0 + (s1 - s0) * i / 6, high * 0.88, s0 + (s1 - s0) * (i + 0.5) / 6, high * 0.94))
                .fill(colour("#d8a52c"));
    }
};

/// One of the windows onto the drawing of the whole wall.
void wallPiece(Canvas& c, const City& city, int number)
{
    // Each point is the upper left corner of one piece in the drawing of the wall; numbers count
    // from 1.
    const Outline windows = city.outline("wallPiece");
    const std::vector<Point> top = points(city.outline("wallTop"));
    const Spot window = windows.at(number - 1);
    // Every piece draws the entire wall, shifted so that its own part falls on the canvas. That
    // costs time but makes neighbouring pieces fit without further care.
    cairo_translate(c.cr, -window.x, -window.y);
    const WallDrawing wall{c, city.length("wallHeight")};
    // The first run begins 60 to the left of the line, so the wall does not end inside the
    // picture. The number before the seed is that of the sections; longer runs have more.
    wall.run(top[0] + Point{-60, 23}, top[1], 13, 1);
    wall.run(top[1], top[2], 9, 2);
    wall.run(top[2], top[3], 25, 3);
    // The gates are placed as fractions of the unextended line, so changing the run above does not
    // move them. They go over the finished sheets and so come after all runs.
    wall.gate(wall.face(top[0], top[1]), 0.45, 0.62);
    wall.gate(wall.face(top[2], top[3]), 0.355, 0.43);
    // Finds the height of the top line at a given x by going along the stretch that holds it. The
    // points must be ordered from left to right; beyond the last one its own place is returned.
    const auto above = [&](double x) {
        for (std::size_t i = 1; i < top.size(); ++i)
            if (x <= top[i].x)
                return Point{x, top[i - 1].y + (top[i].y - top[i - 1].y) * (x - top[i - 1].x) / (top[i].x - top[i - 1].x)};
        return top.back();
    };
    // These towers belong to pieces 13, 11 and 9 and stand 58 from the left edge of each, so they
    // move along when those windows are moved.
    for (int i : {13, 11, 9})
        wall.tower(above(windows[i - 1].x + 58), 23);
    wall.tower(above(2096), 0);
    wall.tower(above(60), 30);
    // The tallest stands at the corner where two runs meet and covers their joint, so it comes
    // last.
    wall.tower(top[2] + Point{0, 6}, 66);
}

/// A plot's light: shown faintly while a finger chooses the plot.
void plot(Canvas& c, const City& city)
{
    // The outline is used as it is, without a shift, so the canvas has to match the plot's own
    // coordinates. The colours are at full strength here.
    const std::vector<Point> ground = points(city.outline("ground"));
    c.shape(ground).fill(colour("gold"));
    c.shape(ground).stroke(colour("white"), 6);
}

/// A booth where newcomers are told how things go. Its solid part fills the shape of city.txt.
void helpBooth(Canvas& c, const City& city)
{
    const std::vector<Point> solid = points(city.outline("helpSolid"));
    // Starts from the opposite ends, so that the first point sets all three limits. The right edge
    // is not needed.
    double left = c.width, top = c.height, bottom = 0;
    for (const Point& p : solid)
        left = std::min(left, p.x), top = std::min(top, p.y), bottom = std::max(bottom, p.y);
    Blocks b(c, {left, bottom - 41 - 63});
    const Spread foot{0.02, 0.02, 0.34, 0.43};
    // What is left for the walls once 74 is taken off for the roof and the slanting foot: a shape
    // 150 high gives walls of 76.
    const double high = bottom - top - 74;
    b.shadow(foot, 20);
    const Walls walls = b.walls(foot, 0, high, colour("#6f7f4a"));
    b.planks(walls.left, 6), b.planks(walls.right, 6);
    // The dark opening takes the upper half of the left wall, and the counter lies directly below
    // it and is a little wider.
    c.shape(walls.left.quad(0.16, high * 0.42, 0.84, high * 0.9)).fill(colour("#2a2118"));
    c.shape(walls.left.quad(0.1, high * 0.34, 0.9, high * 0.42)).fill(colour("#a8855a"));
    // The roof starts at the top of the walls and is drawn after them, so that it covers their
    // upper edge.
    b.hip(foot, high, 18, colour("#b8862c"));
}

} // namespace

void addTown(Recipes& recipes, const City& city)
{
    // The recipes keep a reference to the City and not a copy, so it must live as long as they may
    // be called. The ground takes the upper left corner of its tile in town pixels, the wall the
    // number of its piece.
    recipes["ground"] = [&city](Canvas& c, const Args& args) { ground(c, city, args.number(0), args.number(1)); };
    recipes["wallPiece"] = [&city](Canvas& c, const Args& args) { wallPiece(c, city, static_cast<int>(args.number(0))); };
    recipes["plot"] = [&city](Canvas& c, const Args&) { plot(c, city); };
    recipes["helpBooth"] = [&city](Canvas& c, const Args&) { helpBooth(c, city); };
}

} // namespace art
