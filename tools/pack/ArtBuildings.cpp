#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>
#include <tuple>

#include "ArtBlocks.h"
#include "ArtList.h"
#include "ArtScenery.h"

// The buildings of the town. Each has a shape and a roof colour of its own; with its stages it
// grows, and goes from boards to brick to concrete.

namespace art {

namespace {

struct Site {
    Blocks& b;
    int stage; ///< 1 to 6
    double grown() const { return (stage - 1) / 5.0; }
    bool from(int least) const { return stage >= least; }
    double size(double small, double large) const { return small + (large - small) * grown(); }
};

const Colour glass = colour("#f3c66a"), darkGlass = colour("#3c5a63"), frame = colour("#4a3524");

Colour wallOf(const Site& s)
{
    static const char* const walls[] = {"#8a6641", "#96704a", "#96583d", "#a4674a", "#a39c8b", "#b9b3a2"};
    return colour(walls[s.stage - 1]);
}

void texture(const Site& s, const Walls& walls)
{
    for (const Face* face : {&walls.left, &walls.right}) {
        if (s.stage <= 2)
            s.b.planks(*face, std::max(4, static_cast<int>(std::hypot(face->along.x, face->along.y) / 8)));
        else if (s.stage <= 4)
            s.b.courses(*face, std::max(3, static_cast<int>(face->height / 5)));
        else
            s.b.band(*face, 0, std::min(6.0, face->height / 6), colour("#6f6a5e"));
    }
}

Walls house(const Site& s, const Spread& at, double height, const Colour& wall)
{
    const Walls walls = s.b.walls(at, 0, height, wall);
    texture(s, walls);
    return walls;
}

void yard(const Site& s, const Colour& ground)
{
    s.b.ground({0.07, 0.07, 0.93, 0.93}, s.from(4) ? ground.mix(colour("#7d776a"), 0.6) : ground);
}

/// 1: the largest house of the town, with a clock tower.
void hall(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = wallOf(s), roof = colour("#a33a2a");
    yard(s, colour("#6a5840"));
    const double h = s.size(34, 50);
    b.shadow({0.16, 0.14, 0.86, 0.84}, h + 20);
    if (s.from(2)) { // the wing behind
        house(s, {0.5, 0.1, 0.9, 0.5}, h * 0.8, wall.darker(0.06));
        b.gableA({0.5, 0.1, 0.9, 0.5}, h * 0.8, 16, roof.darker(0.1), wall);
    }
    const Spread tower{0.44, 0.2, 0.66, 0.46};
    const double top = s.size(66, 104);
    const Walls t = b.walls(tower, 0, top, wall.lighter(0.1));
    texture(s, t);
    b.hip(tower, top, s.size(16, 26), roof);
    const Point clock = t.left.at(0.5, top - 12);
    b.c.oval(clock.x, clock.y, 7, 8.5).fill(colour("soot"));
    b.c.oval(clock.x, clock.y, 5.8, 7.2).fill(colour("bone"));
    b.c.line({clock + Point{0, -4.5}, clock, clock + Point{3, 2}}).stroke(colour("soot"), 1.4);
    b.windows(t.right, 2, top - 20, top - 7, 0.5, glass, frame);

    const Spread front{0.14, 0.34, 0.84, 0.82};
    const Walls w = house(s, front, h, wall);
    b.windows(w.right, s.from(3) ? 6 : 4, h * 0.52, h * 0.82, 0.5, glass, frame);
    b.windows(w.left, 3, h * 0.52, h * 0.82, 0.48, glass, frame);
    if (s.from(3))
        b.windows(w.right, 6, h * 0.14, h * 0.38, 0.45, glass, frame);
    b.door(w.right, 0.42, 0.58, h * 0.46, colour("#5c2f1c"));
    b.gableA(front, h, s.size(18, 28), roof, wall);
    if (s.from(4)) // the porch
        for (double a : {0.38, 0.47, 0.56, 0.65})
            b.pole(a, 0.9, 0, h * 0.6, 3.6, colour("bone").darker(0.1));
    if (s.from(4))
        b.box({0.35, 0.82, 0.68, 0.92}, h * 0.6, h * 0.6 + 4, colour("bone").darker(0.2), colour("bone").darker(0.1));
    b.flag(0.18, 0.86, 0, s.size(48, 62), colour("#b8862c"));
    if (s.from(5))
        b.flag(0.84, 0.9, 0, 56, colour("#b8862c"));
}

/// 2: a reading room under a green roof, a great open book over its door.
void bookshelf(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = wallOf(s), roof = colour("#55753a");
    yard(s, colour("#5f6238"));
    const double h = s.size(30, 46);
    b.shadow({0.2, 0.2, 0.8, 0.78}, h + 14);
    if (s.from(4)) {
        house(s, {0.56, 0.12, 0.86, 0.4}, h * 1.25, wall);
        b.hip({0.56, 0.12, 0.86, 0.4}, h * 1.25, 18, roof.darker(0.1));
    }
    const Spread front{0.2, 0.24, 0.8, 0.76};
    const Walls w = house(s, front, h, wall);
    b.windows(w.right, 4, h * 0.25, h * 0.72, 0.44, glass, frame);
    b.windows(w.left, 2, h * 0.25, h * 0.72, 0.4, glass, frame);
    b.gableB(front, h, s.size(24, 32), roof, wall);

    const Point sign = b.at(0.5, 0.8, h + 8);
    const double k = s.size(0.85, 1.1);
    for (double side : {-1.0, 1.0}) {
        const std::vector<Point> page = {sign, sign + Point{side * 20 * k, -6 * k}, sign + Point{side * 20 * k, 13 * k},
                                         sign + Point{0, 19 * k}};
        b.c.shape(page).stroke(colour("#6b2a1c"), 5);
        b.c.shape(page).fill(side < 0 ? colour("bone") : colour("sand"));
        for (int i = 1; i < 4; ++i)
            b.c.line({sign + Point{side * 4 * k, 4.0 * i * k}, sign + Point{side * 16 * k, 4.0 * i * k - 4 * k}})
                .stroke(colour("hide"), 1.1);
    }
    const Colour covers[] = {colour("#9c3326"), colour("#2f5f80"), colour("#b98522"), colour("#4d7a2f")};
    for (int i = 0; i < 2 + s.stage; ++i)
        b.box({0.1 + 0.012 * (i % 2), 0.66 + 0.01 * (i % 3), 0.22, 0.82}, i * 4.2, i * 4.2 + 4, covers[i % 4], colour("bone"));
}

/// 3: an open shed full of tools, a saw blade as its sign.
void workbench(const Site& s)
{
    Blocks& b = s.b;
    const Colour roof = colour("#c46a24"), wood = colour("#8a6641");
    yard(s, colour("#6a5840"));
    const double h = s.size(34, 46);
    b.shadow({0.16, 0.16, 0.84, 0.8}, h);
    const Spread shed{0.2, 0.16, 0.84, 0.62};
    const Walls back = b.walls({0.2, 0.16, 0.84, 0.2}, 0, h + 8, wallOf(s).darker(0.25));
    b.planks(back.right, 12);
    for (int i = 0; i < 5; ++i) { // tools on the wall
        const Point p = back.right.at(0.16 + i * 0.17, h * 0.62);
        b.c.line({p + Point{0, 10}, p + Point{0, -3}}).stroke(colour("#a8713c"), 2.4);
        b.c.line({p + Point{-4, -3}, p + Point{4, -4}}).stroke(colour("zinc"), 4);
    }
    const Walls bench = b.box({0.3, 0.36, 0.76, 0.52}, 0, 13, wood, colour("#a8855a"));
    b.planks(bench.right, 5);
    b.drum(0.4, 0.42, 13, 20, 5, colour("steel"), colour("zinc"));
    b.crate(0.56, 0.38, 13, 12, colour("#7a5c40"));
    if (s.from(3))
        b.lamp(0.5, 0.4, 26, 30, colour("#ffc766"));
    for (double a : {0.21, 0.52, 0.83})
        b.pole(a, 0.62, 0, h - 3, 4, wood.darker(0.2));
    b.shed(shed, h - 2, h + 14, s.from(4) ? colour("#b5652b") : roof, wood);

    const Point hub = b.at(0.3, 0.62, h + 4);
    const double r = s.size(13, 18);
    std::vector<Point> teeth;
    for (int i = 0; i < 32; ++i)
        teeth.push_back(hub + Point{std::cos(i * M_PI / 16) * r * (i % 2 ? 0.84 : 1.05),
                                    std::sin(i * M_PI / 16) * r * (i % 2 ? 0.84 : 1.05)});
    b.c.shape(teeth).stroke(colour("soot"), 2.4);
    b.c.shape(teeth).fillDown(colour("bone"), colour("steel"));
    b.c.oval(hub.x, hub.y, r * 0.3, r * 0.3).fill(colour("rust"));

    for (int i = 0; i < s.stage / 2 + 1; ++i)
        b.crate(0.12 + i * 0.13, 0.76, 0, 17, colour(i % 2 ? "#6d716e" : "#8a6641"));
    b.drum(0.82, 0.78, 0, 17, 8, colour("#8a4220"), colour("#b8622c"));
    if (s.from(5))
        b.drum(0.7, 0.84, 0, 17, 8, colour("#2f5f80"), colour("#5b8aa6"));
}

/// 4: white walls, a glass dome that glows green.
void laboratory(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = colour("#b5b9ac").mix(colour("#97866a"), 0.5 - 0.5 * s.grown()), trim = colour("#3f8073");
    yard(s, colour("#5f5a48"));
    const double h = s.size(28, 42);
    b.shadow({0.16, 0.16, 0.84, 0.84}, h + 12);
    if (s.from(3)) {
        b.drum(0.82, 0.2, 0, h + 22, 15, colour("#a9aca0"), trim);
        b.pole(0.82, 0.2, h + 22, h + 38, 3, colour("zinc"));
    }
    const Spread main{0.2, 0.18, 0.82, 0.72};
    const Walls w = b.walls(main, 0, h, wall);
    for (const Face* face : {&w.left, &w.right}) {
        b.band(*face, h * 0.78, h * 0.9, trim);
        b.band(*face, 0, 5, colour("#5b584d"));
    }
    b.windows(w.right, 5, h * 0.28, h * 0.62, 0.62, colour("#a8e8b8"), colour("#5d6660"));
    b.windows(w.left, 3, h * 0.28, h * 0.62, 0.62, colour("#a8e8b8"), colour("#5d6660"));
    b.flatRoof(main, h, colour("#8a8c80"), wall);
    b.lamp(0.5, 0.42, h + 14, s.size(44, 60), colour("#62d68a"));
    b.drum(0.5, 0.42, h + 3, h + 8, s.size(24, 32), colour("#6d716e"), trim);
    b.dome(0.5, 0.42, h + 8, s.size(22, 30), colour("#58c08a"));
    if (s.from(2)) {
        b.box({0.16, 0.66, 0.4, 0.86}, 0, h * 0.62, wall.darker(0.05), colour("#8a8c80"));
        b.lamp(0.28, 0.88, h * 0.3, 14, colour("#62d68a"));
    }
    for (int i = 0; i < std::min(3, s.stage - 1); ++i) {
        b.drum(0.6 + i * 0.12, 0.84, 0, 20, 7, colour("#3f8073"), colour("#7ad6a4"));
        b.lamp(0.6 + i * 0.12, 0.84, 20, 11, colour("#7af0a0"));
    }
    if (s.from(5))
        b.dish(0.3, 0.26, h + 18, 15);
}

/// 6: tents at first, then a sleeping house with tents beside it.
void beds(const Site& s)
{
    Blocks& b = s.b;
    const Colour cloths[] = {colour("#6b7a4a"), colour("#7d7248"), colour("#5d6b52")};
    yard(s, colour("#6a5c40"));
    if (s.from(3)) {
        const double h = s.size(20, 44);
        const Spread house_{0.3, 0.1, 0.88, 0.46};
        b.shadow(house_, h + 12);
        const Walls w = house(s, house_, h, wallOf(s));
        b.windows(w.right, 5, h * 0.3, h * 0.62, 0.46, glass, frame);
        if (s.from(5))
            b.windows(w.right, 5, h * 0.7, h * 0.9, 0.46, glass, frame);
        b.gableA(house_, h, 20, colour("#4f6377"), wallOf(s));
        b.drum(0.8, 0.22, h + 8, h + 26, 4, colour("iron"), colour("soot"));
    } else {
        tent(b, {0.56, 0.1, 0.86, 0.44}, 34, cloths[1]);
        tent(b, {0.2, 0.12, 0.5, 0.46}, 34, cloths[0]);
    }
    tent(b, {0.54, 0.54, 0.82, 0.88}, s.size(32, 36), cloths[2]);
    if (s.from(2))
        tent(b, {0.16, 0.54, 0.44, 0.88}, s.size(32, 36), cloths[0]);
    const Point fire = b.at(0.49, 0.5);
    for (double turn : {-0.5, 0.5})
        b.c.line({fire + Point{-8, turn * 6}, fire + Point{8, -turn * 6}}).stroke(colour("#4a3020"), 4);
    b.lamp(0.49, 0.5, 5, 26, colour("#ff9a3c"));
    b.c.shape({fire + Point{-5, 0}, fire + Point{-1, -15}, fire + Point{2, -8}, fire + Point{5, -12}, fire + Point{5, 0}})
        .fillDown(colour("gold"), colour("#e8622a"));
}

void cross(Blocks& b, const Face& face, double s, double h, double size, const Colour& plate)
{
    const double across = size / std::hypot(face.along.x, face.along.y);
    b.c.shape(face.quad(s - across, h - size, s + across, h + size)).fill(plate);
    b.c.shape(face.quad(s - across * 0.7, h - size * 0.24, s + across * 0.7, h + size * 0.24)).fill(colour("#b3281e"));
    b.c.shape(face.quad(s - across * 0.24, h - size * 0.7, s + across * 0.24, h + size * 0.7)).fill(colour("#b3281e"));
}

/// 7: the sick bay: white, with red crosses.
void hospital(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = colour("#d6cdb8").mix(colour("#a08b6c"), 0.4 - 0.4 * s.grown()), red = colour("#a8382a");
    yard(s, colour("#6a6048"));
    const double h = s.size(28, 44);
    b.shadow({0.16, 0.14, 0.86, 0.82}, h + 8);
    const Spread wing{0.46, 0.12, 0.88, 0.56};
    const Walls rear = b.walls(wing, 0, h * s.size(1.1, 1.5), wall.darker(0.05));
    b.windows(rear.left, 2, h * 1.02, h * 1.02 + 8, 0.5, darkGlass, colour("bone"));
    b.flatRoof(wing, h * s.size(1.1, 1.5), colour("#9a9484"), red);
    const Spread main{0.16, 0.3, 0.8, 0.78};
    const Walls w = b.walls(main, 0, h, wall);
    for (const Face* face : {&w.left, &w.right})
        b.band(*face, h * 0.08, h * 0.17, red);
    b.windows(w.right, s.from(4) ? 6 : 4, h * 0.36, h * 0.72, 0.48, colour("#f0dca0"), colour("bone"));
    b.door(w.right, 0.43, 0.57, h * 0.56, red);
    b.flatRoof(main, h, colour("#a8a290"), wall.lighter(0.1));
    cross(b, w.left, 0.5, h * 0.58, h * 0.3, colour("bone"));

    const std::vector<Point> pad = b.flat({0.3, 0.4, 0.62, 0.68}, h + 5); // the cross on the roof
    b.c.shape(pad).fill(colour("bone"));
    const auto on = [&](double a0, double b0, double a1, double b1) {
        b.c.shape(b.flat({a0, b0, a1, b1}, h + 5)).fill(colour("#b3281e"));
    };
    on(0.335, 0.505, 0.585, 0.575);
    on(0.435, 0.43, 0.485, 0.65);
    if (s.from(3)) { // an ambulance
        const Walls van = b.box({0.5, 0.86, 0.78, 0.96}, 4, 20, colour("bone"), colour("white"));
        b.band(van.right, 5, 8, red);
        b.windows(van.right, 3, 9, 14, 0.6, darkGlass, colour("zinc"));
        for (double a : {0.55, 0.73})
            b.c.oval(b.at(a, 0.965, 4).x, b.at(a, 0.965, 4).y, 4, 4.4).fill(colour("soot"));
    }
    if (s.from(5))
        b.flag(0.2, 0.84, 0, 50, colour("#b3281e"));
}

/// 8: a tower on stilts with a searchlight.
void watchTower(const Site& s)
{
    Blocks& b = s.b;
    const Colour wood = wallOf(s).darker(0.08);
    const double top = s.size(78, 118);
    b.ground({0.22, 0.22, 0.8, 0.8}, colour("#6a5840"));
    b.shadow({0.34, 0.3, 0.66, 0.62}, top);
    const Spread foot{0.34, 0.32, 0.66, 0.64};
    if (s.from(4)) {
        texture(s, b.walls({0.36, 0.34, 0.64, 0.62}, 0, top, wood.lighter(0.05)));
    } else {
        for (const auto& [a, d] : std::vector<std::pair<double, double>>{
                 {foot.a1, foot.b0}, {foot.a0, foot.b0}, {foot.a1, foot.b1}, {foot.a0, foot.b1}})
            b.pole(a, d, 0, top, 5, wood);
        for (int i = 0; i < 3; ++i) {
            const double low = 6 + i * top / 3, high = low + top / 3 - 4;
            for (int turn = 0; turn < 2; ++turn) {
                b.c.line({b.at(foot.a0, foot.b0, turn ? low : high), b.at(foot.a0, foot.b1, turn ? high : low)})
                    .stroke(wood.darker(0.15), 2.6);
                b.c.line({b.at(foot.a0, foot.b1, turn ? low : high), b.at(foot.a1, foot.b1, turn ? high : low)})
                    .stroke(wood.darker(0.3), 2.6);
            }
        }
    }
    const Spread cabin{0.28, 0.26, 0.72, 0.7};
    b.box(cabin, top, top + 5, wood.darker(0.2), colour("#8a6641"));
    const Walls rail = b.walls(cabin, top + 5, top + 18, s.from(4) ? colour("#6d716e") : colour("#8a6641"));
    b.planks(rail.left, 8), b.planks(rail.right, 10);
    for (const auto& [a, d] :
         std::vector<std::pair<double, double>>{{cabin.a0, cabin.b0}, {cabin.a1, cabin.b1}, {cabin.a0, cabin.b1}})
        b.pole(a, d, top + 16, top + 36, 3, wood);
    const Point light = b.at(0.28, 0.72, top + 24);
    const Point left = light + Point{-92, 66}, right = light + Point{-38, 92};
    cairo_pattern_t* beam = cairo_pattern_create_radial(light.x, light.y, 4, light.x, light.y, 112);
    cairo_pattern_add_color_stop_rgba(beam, 0, 1, 0.88, 0.55, b.bare ? 0 : 0.5);
    cairo_pattern_add_color_stop_rgba(beam, 1, 1, 0.88, 0.55, 0);
    b.c.shape({light, left, right});
    cairo_set_source(b.c.cr, beam);
    cairo_fill(b.c.cr);
    cairo_pattern_destroy(beam);
    b.hip(cabin, top + 35, s.size(14, 20), s.from(4) ? colour("#4f6377") : colour("#8a4220"));
    b.c.oval(light.x, light.y, 7, 7).fill(colour("soot"));
    b.c.oval(light.x - 1, light.y + 1, 5, 5).fill(colour("#fff0b8"));
    b.sandbags({0.26, 0.26, 0.78, 0.78}, s.from(3) ? 2 : 1);
    if (s.from(6))
        b.flag(0.5, 0.48, top + 52, top + 82, colour("#b8862c"));
}

/// 9: cages at first, then a block with barred windows and wire on top.
void prison(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = colour("#85807a").darker(0.1 - 0.1 * s.grown()), iron = colour("#4a4a48");
    yard(s, colour("#57514a"));
    const double h = s.size(32, 52);
    b.shadow({0.16, 0.16, 0.84, 0.84}, h);
    if (s.from(3)) {
        texture(s, b.walls({0.66, 0.12, 0.88, 0.34}, 0, h + 24, wall.darker(0.1)));
        b.flatRoof({0.66, 0.12, 0.88, 0.34}, h + 24, iron, wall);
        b.lamp(0.7, 0.3, h + 36, 16, colour("#ffd27a"));
    }
    const Spread main{0.18, 0.2, 0.82, 0.76};
    const Walls w = b.walls(main, 0, h, wall);
    for (const Face* face : {&w.left, &w.right}) {
        b.courses(*face, 6);
        const int cells = face == &w.left ? 2 : 3;
        b.windows(*face, cells, h * 0.2, h * 0.74, 0.62, colour("#241d18"), iron);
        for (int i = 0; i < cells * 5; ++i) {
            const double cell = i / 5, along = (cell + 0.22 + 0.14 * (i % 5)) / cells;
            b.c.line({face->at(along, h * 0.2), face->at(along, h * 0.74)}).stroke(colour("zinc").darker(0.1), 1.6);
        }
    }
    b.flatRoof(main, h, colour("#5b5853"), wall.darker(0.15));
    const auto wire = [&](Point from, Point to) {
        for (int i = 0; i <= 14; ++i) {
            const double t = i / 14.0;
            const Point p = b.at(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t, h + 10);
            b.c.oval(p.x, p.y, 5, 5.5).stroke(colour("zinc").darker(0.1), 1.2);
        }
    };
    wire({main.a0, main.b0}, {main.a0, main.b1});
    wire({main.a0, main.b1}, {main.a1, main.b1});
    if (s.from(2))
        b.fence({0.1, 0.92}, {0.9, 0.92}, 17, iron);
    if (s.from(5))
        b.fence({0.1, 0.1}, {0.1, 0.92}, 17, iron);
}

/// 10: a hut that is all mast and wires.
void radio(const Site& s)
{
    Blocks& b = s.b;
    yard(s, colour("#6a5c40"));
    const double h = s.size(24, 34), top = s.size(104, 150);
    b.shadow({0.22, 0.26, 0.74, 0.78}, h);
    b.box({0.56, 0.16, 0.8, 0.38}, 0, 6, colour("concrete"), colour("concrete").lighter(0.1));
    b.mast(0.68, 0.27, 6, top, 26, colour("#b5482c"));
    for (double share : {0.45, 0.7})
        b.dish(0.68, 0.27, 6 + (top - 6) * share, s.from(3) ? 12 : 9);
    b.lamp(0.68, 0.27, top + 2, 14, colour("#ff5a3c"));
    const Spread hut{0.2, 0.34, 0.66, 0.78};
    const Walls w = house(s, hut, h, wallOf(s));
    b.windows(w.right, 3, h * 0.36, h * 0.75, 0.5, glass, frame);
    b.door(w.left, 0.36, 0.62, h * 0.72, colour("#54402c"));
    b.shed(hut, h, h + 12, colour("#b98a3c"), wallOf(s));
    if (s.from(2))
        b.dish(0.4, 0.5, h + 26, s.size(13, 20));
    if (s.from(4)) {
        b.mast(0.86, 0.62, 0, top * 0.6, 16, colour("zinc"));
        b.lamp(0.86, 0.62, top * 0.6, 10, colour("#ff5a3c"));
    }
    if (s.from(5))
        b.dish(0.76, 0.82, 20, 17);
    b.crate(0.14, 0.84, 0, 15, colour("#5d6636"));
}

/// 11: a long store of rusty iron, goods before its gate.
void storage(const Site& s)
{
    Blocks& b = s.b;
    const Colour iron = colour("#8a5638").mix(colour("#7f8a8c"), s.grown() * 0.7),
                 roof = colour("#8f4a2c").mix(colour("#5d7078"), s.grown() * 0.5);
    yard(s, colour("#645540"));
    const double h = s.size(34, 50);
    const Spread main{0.24, 0.1, 0.86, 0.72};
    b.shadow(main, h + 14);
    const Walls w = b.walls(main, 0, h, iron);
    b.planks(w.left, 16), b.planks(w.right, 18);
    b.gableB(main, h, s.size(24, 32), roof, iron);
    b.door(w.right, 0.28, 0.72, h * 0.86, colour("#5b4a3a"));
    for (double t : {0.36, 0.5, 0.64})
        b.c.line({w.right.at(t, 0), w.right.at(t, h * 0.84)}).stroke(Colour{0, 0, 0, 0.35}, 1);
    const Point sign = b.at(main.a(), main.b1, h + 10);
    b.c.oval(sign.x, sign.y, 6, 7).fill(colour("soot"));
    b.c.oval(sign.x, sign.y, 4.4, 5.4).fill(glass);
    const Colour goods[] = {colour("#a8713c"), colour("#5d6636"), colour("#6d716e")};
    for (int i = 0; i < 2 + s.stage; ++i) {
        const int row = i % 4;
        b.crate(0.08 + row * 0.11, 0.78, (i / 4) * 13, 18, goods[i % 3]);
    }
    b.drum(0.66, 0.84, 0, 18, 8, colour("#2f5f80"), colour("#5b8aa6"));
    b.drum(0.78, 0.84, 0, 18, 8, colour("#8a4220"), colour("#b8622c"));
    if (s.from(4))
        b.lamp(0.55, 0.76, h * 0.96, 16, colour("#ffc766"));
}

/// 12: freight containers around a tall blue mast with screens.
void network(const Site& s)
{
    Blocks& b = s.b;
    const Colour blue = colour("#3a6c8c"), ochre = colour("#b0772c"), red = colour("#984032");
    yard(s, colour("#5a564c"));
    const auto container = [&](const Spread& at, double h, const Colour& paint) {
        const Walls w = b.box(at, h, h + 24, paint, paint.lighter(0.12));
        b.planks(w.left, 9, 0.26), b.planks(w.right, 14, 0.26);
        return w;
    };
    b.shadow({0.14, 0.14, 0.86, 0.82}, 44);
    container({0.46, 0.12, 0.88, 0.34}, 0, ochre);
    if (s.from(3))
        container({0.46, 0.12, 0.88, 0.34}, 24, blue.darker(0.1));
    const double base = s.from(3) ? 48 : 24;
    b.mast(0.7, 0.22, base, base + s.size(56, 84), 17, colour("zinc"));
    b.dish(0.7, 0.22, base + s.size(38, 56), s.size(12, 18));
    b.lamp(0.7, 0.22, base + s.size(58, 86), 14, colour("#6ac8ff"));
    container({0.14, 0.44, 0.62, 0.7}, 0, blue);
    if (s.from(2))
        container({0.2, 0.44, 0.62, 0.7}, 24, s.from(5) ? blue.lighter(0.1) : red);
    const double top = s.from(2) ? 48 : 24;
    b.dish(0.34, 0.54, top + 16, s.size(14, 22));
    const Walls screen = b.box({0.64, 0.64, 0.9, 0.72}, 0, 24, colour("iron"), colour("steel"));
    for (int i = 0; i < 3; ++i) {
        b.c.shape(screen.right.quad(0.08 + i * 0.31, 5, 0.32 + i * 0.31, 19)).fillDown(colour("#9be0ff"), colour("#2f7fa6"));
        b.lamp(0.69 + i * 0.08, 0.73, 12, 13, colour("#6ac8ff"));
    }
    for (int i = 0; i < s.stage / 2; ++i)
        b.crate(0.2 + i * 0.13, 0.82, 0, 16, colour("#8a6641"));
}

/// 13: a factory with a saw-tooth roof; an armed truck stands before it.
void vehiclePlant(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = wallOf(s).mix(colour("#b98522"), 0.18), roof = colour("#5b6468");
    yard(s, colour("#55504a"));
    const double h = s.size(30, 42);
    const Spread main{0.16, 0.08, 0.88, 0.56};
    b.shadow(main, h + 14);
    if (s.from(3))
        b.drum(0.82, 0.14, 0, h + 56, 8, colour("brick"), colour("soot"));
    const Walls w = house(s, main, h, wall);
    const int teeth = s.from(4) ? 4 : 3;
    for (int i = teeth - 1; i >= 0; --i) {
        const double step = (main.a1 - main.a0) / teeth, a0 = main.a0 + i * step, a1 = a0 + step;
        const Point p0 = b.at(a0, main.b0, h + 17), p1 = b.at(a0, main.b1, h + 17), q0 = b.at(a0, main.b0, h),
                    q1 = b.at(a0, main.b1, h);
        b.c.shape({p0, p1, b.at(a1, main.b1, h), b.at(a1, main.b0, h)}).fillAcross(roof.lighter(0.2), roof);
        b.c.shape({p1, q1, b.at(a1, main.b1, h)}).fill(wall.darker(0.32));
        b.c.shape({p0, p1, q1, q0}).fillDown(glass.lighter(0.1), glass.darker(0.35));
        for (int j = 1; j < 6; ++j)
            b.c.line({p0 + (p1 - p0) * (j / 6.0), q0 + (q1 - q0) * (j / 6.0)}).stroke(frame, 1.2);
        b.c.shape({p0, p1, q1, q0}).stroke(colour("soot").faded(0.8), 1.2);
    }
    b.door(w.right, 0.12, 0.42, h * 0.82, colour("#3a332c"));
    b.door(w.right, 0.56, 0.86, h * 0.82, colour("#3a332c"));
    for (int i = 0; i < 7; ++i)
        for (double from : {0.12, 0.56})
            if (i % 2 == 0)
                b.c.shape(w.right.quad(from + i * 0.043, h * 0.82, from + (i + 1) * 0.043, h * 0.92)).fill(colour("#d8a52c"));
    truck(b, {0.18, 0.7, 0.58, 0.88}, s.from(4) ? colour("#5d6636") : colour("#8a5a34"), s.from(2));
    if (s.from(5))
        truck(b, {0.66, 0.66, 0.92, 0.8}, colour("#6d716e"), false);
    else
        for (int i = 0; i < 3; ++i)
            b.drum(0.78, 0.76, i * 5, i * 5 + 5, 10, colour("#2a2724"), colour("#3a3632"));
}

/// 14: beds of vegetables and, later, glass over them.
void field(const Site& s)
{
    Blocks& b = s.b;
    b.ground({0.04, 0.04, 0.96, 0.96}, colour("#5b4028"));
    const Colour greens[] = {colour("#7c9a3a"), colour("#5f8a34"), colour("#94a83e"), colour("#4f7a3a")};
    for (int row = 0; row < 8; ++row) {
        const double at = 0.1 + row * 0.105;
        b.c.line({b.at(0.08, at, 2), b.at(0.92, at, 2)}).stroke(colour("#3d2a1a"), 6);
        for (int i = 21; i >= 0; --i) {
            const Point p = b.at(0.09 + i * 0.0385, at, 4);
            const double r = 3.2 + 1.3 * chance(i, row, 3) + s.grown() * 1.4;
            b.c.oval(p.x, p.y + 1.5, r, r * 0.7).fill(Colour{0, 0, 0, 0.3});
            b.c.oval(p.x, p.y, r, r * 0.85).fillDown(greens[row / 2].lighter(0.22), greens[row / 2].darker(0.2));
            if (row / 2 == 1 && i % 2)
                b.c.oval(p.x, p.y - 1, 1.8, 1.8).fill(colour("#d2452f"));
            if (row / 2 == 2 && i % 3 == 0)
                b.c.oval(p.x, p.y - 1, 2.6, 2.2).fill(colour("#e08a2a"));
        }
    }
    const double h = s.size(18, 26);
    const Spread hut{0.64, 0.08, 0.92, 0.36};
    b.shadow(hut, h + 10);
    const Walls w = house(s, hut, h, wallOf(s));
    b.door(w.right, 0.34, 0.64, h * 0.76, colour("#54402c"));
    b.gableA(hut, h, 15, colour("#8a4a2a"), wallOf(s));
    if (s.from(3)) { // the glass house
        const Spread house_{0.1, 0.5, s.from(5) ? 0.9 : 0.6, 0.86};
        const Colour pane = colour("#a8d0c0").faded(0.5);
        const double g = 17, m = house_.b(), top = g + 15;
        b.c.shape({b.at(house_.a0, house_.b0, 2), b.at(house_.a0, house_.b0, g), b.at(house_.a0, m, top),
                   b.at(house_.a0, house_.b1, g), b.at(house_.a0, house_.b1, 2)})
            .fill(pane.lighter(0.3));
        b.c.shape({b.at(house_.a0, house_.b1, 2), b.at(house_.a1, house_.b1, 2), b.at(house_.a1, house_.b1, g),
                   b.at(house_.a0, house_.b1, g)})
            .fill(pane.darker(0.15));
        b.c.shape(
               {b.at(house_.a0, house_.b1, g), b.at(house_.a1, house_.b1, g), b.at(house_.a1, m, top), b.at(house_.a0, m, top)})
            .fill(pane.lighter(0.15));
        const int bars = s.from(5) ? 12 : 8;
        for (int i = 0; i <= bars; ++i) {
            const double a = house_.a0 + (house_.a1 - house_.a0) * i / bars;
            b.c.line({b.at(a, house_.b1, 2), b.at(a, house_.b1, g), b.at(a, m, top)}).stroke(colour("bone").darker(0.15), 1.4);
        }
        for (const auto& [d, up] : std::vector<std::pair<double, double>>{{m, top}, {house_.b1, g}, {house_.b1, 2.0}})
            b.c.line({b.at(house_.a0, d, up), b.at(house_.a1, d, up)}).stroke(colour("bone").darker(0.1), 1.8);
        b.c.line({b.at(house_.a0, house_.b0, 2), b.at(house_.a0, house_.b0, g), b.at(house_.a0, m, top),
                  b.at(house_.a0, house_.b1, g)})
            .stroke(colour("bone"), 1.8);
    } else { // a scarecrow
        b.pole(0.3, 0.62, 2, 32, 2.6, colour("wood"));
        const Point arms = b.at(0.3, 0.62, 24);
        b.c.line({arms + Point{-12, 2}, arms + Point{12, -3}}).stroke(colour("#8c3a2a"), 5);
        b.c.oval(arms.x, arms.y - 9, 5, 5.5).fill(colour("#d8b06a"));
        b.c.shape({{arms.x - 8, arms.y - 11}, {arms.x, arms.y - 21}, {arms.x + 8, arms.y - 12}}).fill(colour("#5a412c"));
    }
}

/// 15: tanks that catch the rain.
void water(const Site& s)
{
    Blocks& b = s.b;
    yard(s, colour("#5f5c44"));
    const Colour tank = s.from(4) ? colour("#7f9aa0") : colour("#7a6a50"), blue = colour("#3f8fae");
    const auto tub = [&](double a, double d, double from, double to, double r) {
        b.drum(a, d, from, to, r, tank, tank.lighter(0.1));
        const Point top = b.at(a, d, to);
        b.c.oval(top.x, top.y, r * 0.86, r * 0.43).fillDown(blue.lighter(0.35), blue.darker(0.15));
        b.c.oval(top.x - r * 0.2, top.y - r * 0.08, r * 0.34, r * 0.1).fill(Colour{1, 1, 0.95, 0.45});
        for (double t : {0.25, 0.7}) {
            const Point ring = b.at(a, d, from + (to - from) * t);
            cairo_new_sub_path(b.c.cr);
            const Canvas::State state(b.c);
            cairo_translate(b.c.cr, ring.x, ring.y);
            cairo_scale(b.c.cr, 1, 0.5);
            cairo_arc(b.c.cr, 0, 0, r, 0, M_PI);
            b.c.stroke(colour("iron").darker(0.3), 2);
        }
    };
    const double high = s.size(28, 46);
    b.shadow({0.5, 0.12, 0.84, 0.46}, high + 30);
    for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.8, 0.16}, {0.55, 0.2}, {0.82, 0.4}, {0.57, 0.44}})
        b.pole(a, d, 0, high, 4, colour("#6b4c31"));
    b.c.line({b.at(0.57, 0.44, 4), b.at(0.82, 0.4, high - 4)}).stroke(colour("#5a412c"), 2.4);
    b.c.line({b.at(0.57, 0.44, high - 4), b.at(0.82, 0.4, 4)}).stroke(colour("#5a412c"), 2.4);
    tub(0.685, 0.3, high, high + s.size(26, 36), s.size(27, 34));
    b.c.line({b.at(0.62, 0.42, high), b.at(0.56, 0.56, 14), b.at(0.46, 0.62, 14)}).stroke(colour("soot"), 5);
    b.c.line({b.at(0.62, 0.42, high), b.at(0.56, 0.56, 14), b.at(0.46, 0.62, 14)}).stroke(colour("#b8622c"), 3);
    b.shadow({0.18, 0.46, 0.44, 0.72}, 22);
    tub(0.32, 0.56, 0, s.size(18, 30), s.size(20, 28));
    if (s.from(3))
        tub(0.72, 0.76, 0, 20, 19);
    if (s.from(5))
        tub(0.44, 0.84, 0, 16, 15);
    const Point puddle = b.at(0.2, 0.84);
    b.c.oval(puddle.x + 14, puddle.y, 17, 6.5).fill(blue.darker(0.2).faded(0.75));
}

void logs(Blocks& b, double a, double d, int rows, double length)
{
    for (int row = 0; row < rows; ++row)
        for (int i = 0; i < rows - row; ++i) {
            const double at = d + (i + row * 0.5) * 0.085, h = 5 + row * 8.5;
            const Point from = b.at(a, at, h), to = b.at(a + length, at, h);
            b.c.line({from, to}).stroke(colour("soot"), 11.5);
            b.c.line({from, to}).stroke(colour("#7a5030").lighter(0.06 * row), 9.5);
            b.c.line({from + Point{0, -2.4}, to + Point{0, -2.4}}).stroke(colour("#a8784a").faded(0.6), 2.2);
            b.c.oval(from.x, from.y, 5, 5.4).fill(colour("soot"));
            b.c.oval(from.x, from.y, 4.2, 4.6).fill(colour("#d8ac70"));
            b.c.oval(from.x, from.y, 2.1, 2.4).stroke(colour("#9a6a3a"), 1);
        }
}

/// 16: a great saw blade in its bench, logs beside it.
void saw(const Site& s)
{
    Blocks& b = s.b;
    yard(s, colour("#6e5a3a"));
    const double h = s.size(26, 36);
    const Spread shed{0.36, 0.08, 0.9, 0.42};
    b.shadow(shed, h + 6);
    texture(s, b.walls({0.36, 0.08, 0.9, 0.12}, 0, h + 8, wallOf(s)));
    for (double a : {0.37, 0.63, 0.89})
        b.pole(a, 0.42, 0, h, 4, colour("#6b4c31"));
    b.shed(shed, h, h + 12, colour("#8f7a3a"), colour("#7d5a38"));
    const Walls bench = b.box({0.2, 0.5, 0.74, 0.66}, 0, 12, colour("#6d5238"), colour("#9a7a52"));
    b.planks(bench.right, 8);
    const Point hub = b.at(0.46, 0.58, 15);
    const double r = s.size(20, 28);
    {
        const Canvas::State state(b.c);
        b.c.rect(hub.x - 50, hub.y - 60, 100, 59).clip();
        std::vector<Point> teeth;
        for (int i = 0; i < 44; ++i)
            teeth.push_back(hub + Point{std::cos(i * M_PI / 22) * r * (i % 2 ? 0.87 : 1.03),
                                        std::sin(i * M_PI / 22) * r * (i % 2 ? 0.87 : 1.03)});
        b.c.shape(teeth).stroke(colour("soot"), 2.6);
        b.c.shape(teeth).fillDown(colour("bone"), colour("steel"));
        b.c.oval(hub.x, hub.y, r * 0.4, r * 0.4).fill(colour("#9c3326"));
    }
    logs(b, 0.54, 0.56, 1, 0.24);
    logs(b, 0.12, 0.72, s.from(4) ? 3 : 2, s.size(0.3, 0.36));
    if (s.from(2))
        logs(b, 0.58, 0.74, s.from(5) ? 3 : 2, 0.28);
    for (int i = 0; i < 24; ++i) {
        const Point p = b.at(0.2 + 0.4 * chance(i, 1, 9), 0.66 + 0.07 * chance(i, 2, 9), 1);
        b.c.oval(p.x, p.y, 2, 1.2).fill(colour("#d8ac70"));
    }
}

/// 17: a furnace with glowing metal and a tall stack.
void smelter(const Site& s)
{
    Blocks& b = s.b;
    yard(s, colour("#4d4640"));
    const double h = s.size(34, 50);
    const Colour brick = s.from(4) ? colour("#7f5a4a") : colour("#8d5038");
    b.shadow({0.3, 0.14, 0.84, 0.64}, h + 20);
    b.drum(0.78, 0.22, 0, s.size(84, 122), 11, brick.darker(0.1), colour("soot"));
    for (double t : {0.5, 0.8, 0.97}) {
        const Point ring = b.at(0.78, 0.22, s.size(84, 122) * t);
        b.c.rect(ring.x - 11.6, ring.y + 2, 23.2, 4).fillAcross(colour("iron").lighter(0.2), colour("soot"));
    }
    const Spread main{0.26, 0.18, 0.72, 0.62};
    const Walls w = b.walls(main, 0, h, brick);
    b.courses(w.left, 8), b.courses(w.right, 8);
    const Point mouth = w.right.at(0.5, 0);
    b.c.shape(w.right.quad(0.24, 0, 0.76, h * 0.58)).fill(colour("soot"));
    b.c.shape(w.right.quad(0.29, 0, 0.71, h * 0.5)).fillDown(colour("#ffd070"), colour("#e0521c"));
    b.hip(main, h, 18, colour("#4f4a48"));
    b.drum(main.a(), main.b(), h + 9, h + 24, 8, colour("iron"), colour("soot"));
    b.lamp(0.5, 0.64, h * 0.25, 46, colour("#ff8a2c"));
    const Point pool = mouth + Point{12, 20};
    b.c.line({mouth + Point{0, 1}, pool}).stroke(colour("soot"), 9);
    b.c.line({mouth + Point{0, 1}, pool}).stroke(colour("#ffb040"), 5);
    for (int i = 0; i < 2 + s.stage; ++i)
        b.box({0.62 + 0.1 * (i % 3), 0.76, 0.7 + 0.1 * (i % 3), 0.86}, (i / 3) * 6, (i / 3) * 6 + 5.4, colour("#7f878a"),
              colour("#aab2b2"));
    for (int i = 0; i < 26; ++i) { // scrap
        const double a = 0.12 + 0.26 * chance(i, 1, 4), d = 0.7 + 0.18 * chance(i, 2, 4), up = 14 * (1 - std::abs(a - 0.25) * 7);
        const Point p = b.at(a, d, std::max(0.0, up * chance(i, 3, 4)));
        const Colour metal = colour(i % 3 == 0 ? "#8a4220" : i % 3 == 1 ? "#6d716e" : "#54504c");
        b.c.shape({p, p + Point{9, -4}, p + Point{12, 2}, p + Point{3, 5}}).stroke(colour("soot").faded(0.7), 1.4);
        b.c.shape({p, p + Point{9, -4}, p + Point{12, 2}, p + Point{3, 5}}).fill(metal);
    }
    if (s.from(3))
        b.drum(0.2, 0.36, 0, h * 0.9, 13, colour("#6d716e"), colour("#8a4220"));
}

/// 19: a paved square with banners, where armies gather.
void rally(const Site& s)
{
    Blocks& b = s.b;
    const double h = s.size(5, 12);
    const Spread base{0.08, 0.08, 0.92, 0.92};
    const Walls w = b.box(base, 0, h, colour("#7d7466"), colour("#8f8673"));
    b.courses(w.left, 2), b.courses(w.right, 2);
    const auto ring = [&](double r, const Colour& ink, double line) {
        std::vector<Point> points;
        for (int i = 0; i < 48; ++i)
            points.push_back(b.at(0.5 + r * std::cos(i * M_PI / 24), 0.5 + r * std::sin(i * M_PI / 24), h));
        b.c.shape(points).stroke(ink, line);
    };
    ring(0.32, colour("#d8a52c"), 5);
    ring(0.25, colour("#a8382a"), 3);
    std::vector<Point> star;
    for (int i = 0; i < 10; ++i) {
        const double r = i % 2 ? 0.085 : 0.2;
        star.push_back(b.at(0.5 + r * std::cos(i * M_PI / 5 - M_PI / 4), 0.5 + r * std::sin(i * M_PI / 5 - M_PI / 4), h));
    }
    b.c.shape(star).fill(colour("#a8382a"));
    const Colour cloth = colour("#a8382a");
    b.flag(0.88, 0.12, h, h + s.size(46, 62), cloth);
    b.flag(0.12, 0.12, h, h + s.size(46, 62), cloth);
    if (s.from(2))
        b.box({0.36, 0.1, 0.66, 0.2}, h, h + 16, wallOf(s), wallOf(s).lighter(0.2));
    if (s.from(3))
        truck(b, {0.52, 0.66, 0.84, 0.8}, colour("#5d6636"), true);
    if (s.from(5))
        truck(b, {0.12, 0.62, 0.42, 0.76}, colour("#7d6a44"), true);
    b.flag(0.88, 0.88, h, h + s.size(46, 62), cloth);
    b.flag(0.12, 0.88, h, h + s.size(46, 62), cloth);
    if (s.from(4))
        for (const auto& [a, d] : std::vector<std::pair<double, double>>{{0.3, 0.92}, {0.5, 0.92}, {0.7, 0.92}, {0.08, 0.5}})
            b.lamp(a, d, h, 13, colour("#ffc766"));
}

/// 20: dark walls around tubes of violet light.
void bodyLab(const Site& s)
{
    Blocks& b = s.b;
    const Colour wall = colour("#6b6272"), trim = colour("#8f5ab0"), glow = colour("#c48aff");
    yard(s, colour("#4d474c"));
    const double h = s.size(30, 46);
    b.shadow({0.16, 0.14, 0.84, 0.76}, h + 12);
    const auto tube = [&](double a, double d, double from, double high, double r) {
        b.drum(a, d, from, from + 5, r + 2, colour("iron"), colour("steel"));
        const Point foot = b.at(a, d, from + 5), top = b.at(a, d, from + 5 + high);
        b.lamp(a, d, from + 5 + high / 2, r * 2.6, glow);
        b.c.rect(foot.x - r, top.y, 2 * r, foot.y - top.y).fillAcross(trim.lighter(0.45), trim.darker(0.3));
        b.c.oval(foot.x, foot.y, r, r * 0.5).fill(trim.darker(0.2));
        const Point body = b.at(a, d, from + 5 + high * 0.45);
        b.c.oval(body.x, body.y - high * 0.2, r * 0.3, r * 0.32).fill(colour("#2a1836").faded(0.75));
        b.c.oval(body.x, body.y + high * 0.1, r * 0.34, high * 0.22).fill(colour("#2a1836").faded(0.75));
        b.c.rect(foot.x - r * 0.7, top.y, r * 0.3, foot.y - top.y).fill(Colour{1, 1, 1, 0.35});
        b.drum(a, d, from + 5 + high, from + 10 + high, r + 2, colour("iron"), colour("steel"));
    };
    const Spread main{0.26, 0.12, 0.86, 0.56};
    const Walls w = b.walls(main, 0, h, wall);
    for (const Face* face : {&w.left, &w.right})
        b.band(*face, h * 0.76, h * 0.86, trim);
    b.windows(w.left, 2, h * 0.25, h * 0.6, 0.55, glow, colour("#3c3440"));
    b.windows(w.right, 5, h * 0.25, h * 0.6, 0.55, glow, colour("#3c3440"));
    b.flatRoof(main, h, colour("#57505c"), wall);
    if (s.from(3))
        b.dome(0.56, 0.34, h + 5, s.size(18, 27), trim);
    b.drum(0.8, 0.2, h + 3, h + 26, 6, colour("iron"), colour("soot"));
    tube(0.24, 0.72, 0, s.size(22, 32), 10);
    if (s.from(2))
        tube(0.5, 0.74, 0, s.size(22, 32), 10);
    if (s.from(4))
        tube(0.75, 0.74, 0, 32, 10);
    b.c.line({b.at(0.24, 0.72, 30), b.at(0.3, 0.58, 34)}).stroke(colour("soot"), 4);
}

/// 5: a piece of the wall, for its icon.
void wallPiece(const Site& s)
{
    Blocks& b = s.b;
    const double h = s.size(44, 62);
    const Spread run{0.08, 0.4, 0.92, 0.6};
    b.shadow(run, h);
    const Walls w = house(s, run, h, wallOf(s));
    b.flatRoof(run, h, colour("#7d7466"), wallOf(s));
    for (int i = 0; i < 5; ++i)
        b.box({0.08 + i * 0.18, 0.55, 0.18 + i * 0.18, 0.61}, h + 4, h + 14, wallOf(s), wallOf(s).lighter(0.15));
    for (int i = 0; i < 3 + s.stage; ++i) {
        const Point p = w.right.at((i + 0.5) / (3 + s.stage), 4);
        b.c.line({p, p + Point{-7, 12}}).stroke(colour("soot"), 5);
        b.c.line({p + Point{0, -6}, p + Point{-7, 12}}).stroke(colour("#a8855a"), 3);
    }
    if (s.from(4))
        b.lamp(0.5, 0.62, h * 0.7, 18, colour("#ffc766"));
}

/// A frame of poles around half-built walls.
void buildingSite(const Site& s)
{
    Blocks& b = s.b;
    const Colour wood = colour("#b08a58"), brick = colour("#96583d");
    b.ground({0.08, 0.08, 0.92, 0.92}, colour("#6e5b40"));
    b.shadow({0.22, 0.2, 0.78, 0.72}, 36);
    const Spread main{0.24, 0.22, 0.78, 0.7};
    for (double a : {0.78, 0.51})
        b.pole(a, 0.2, 0, 62, 3, wood);
    const Walls back = b.walls({0.24, 0.22, 0.78, 0.27}, 0, 34, brick);
    b.courses(back.right, 7);
    const Walls side = b.walls({0.24, 0.22, 0.3, 0.7}, 0, 24, brick);
    b.courses(side.left, 5);
    const Walls front = b.walls({0.24, 0.64, 0.62, 0.7}, 0, 16, brick);
    b.courses(front.right, 3);
    for (double h : {26.0, 50.0}) {
        b.box({main.a0 - 0.08, main.b0 - 0.02, main.a0 - 0.01, main.b1 + 0.08}, h, h + 2.5, wood.darker(0.15), wood);
        b.box({main.a0 - 0.08, main.b1 + 0.02, main.a1 + 0.04, main.b1 + 0.08}, h, h + 2.5, wood.darker(0.15), wood);
    }
    for (double d : {0.2, 0.48, 0.78})
        b.pole(0.16, d, 0, 66, 3, wood);
    for (double a : {0.38, 0.6, 0.82})
        b.pole(a, 0.78, 0, 66, 3, wood);
    b.c.line({b.at(0.16, 0.78, 4), b.at(0.38, 0.78, 50)}).stroke(wood.darker(0.2), 2.4);
    b.c.line({b.at(0.6, 0.78, 50), b.at(0.82, 0.78, 4)}).stroke(wood.darker(0.2), 2.4);
    b.c.shape({b.at(0.38, 0.785, 50), b.at(0.6, 0.785, 50), b.at(0.6, 0.785, 30), b.at(0.38, 0.785, 26)})
        .fillDown(colour("#3a6c8c"), colour("#2a5068"));
    for (int i = 0; i < 9; ++i)
        b.box({0.68 + 0.06 * (i % 3), 0.86, 0.73 + 0.06 * (i % 3), 0.93}, (i / 3) * 5, (i / 3) * 5 + 4.6, brick,
              brick.lighter(0.15));
    logs(b, 0.12, 0.87, 1, 0.3);
}

/// What lies on a plot until it is cleared.
void rubble(Blocks& b, int kind)
{
    b.ground({0.08, 0.08, 0.92, 0.92}, colour("#62523a"));
    const auto scattered = [&](int count, std::uint32_t seed, const std::function<void(Point, int)>& draw) {
        std::vector<Point> spots;
        for (int i = 0; i < count; ++i)
            spots.push_back({0.16 + 0.66 * chance(i, 1, seed), 0.16 + 0.66 * chance(i, 2, seed)});
        std::sort(spots.begin(), spots.end(), [](Point p, Point q) { return p.y - p.x < q.y - q.x; });
        for (int i = 0; i < count; ++i)
            draw(spots[i], i);
    };
    if (kind == 1) {
        b.shadow({0.2, 0.2, 0.75, 0.75}, 22);
        for (int i = 0; i < 9; ++i)
            b.crate(0.62 - (i % 3) * 0.19, 0.2 + (i / 3) * 0.2, 0, 24 + 4 * chance(i, 1, 3),
                    colour(i % 4 == 1   ? "#5d6636"
                           : i % 4 == 2 ? "#6d716e"
                                        : "#8a6641"));
        b.crate(0.52, 0.3, 18, 24, colour("#9a7448"));
        b.crate(0.34, 0.46, 18, 22, colour("#8a6641"));
    } else if (kind == 2) {
        const Canvas::State state(b.c);
        const Point middle = b.at(0.5, 0.5);
        cairo_translate(b.c.cr, middle.x, middle.y);
        cairo_scale(b.c.cr, 1.75, 1.75);
        wreck(b.c, {-44, -17}, colour("#4f6a78"), true);
        wreck(b.c, {-24, 10}, colour("#8c3a2a"), true);
        tyres(b.c, {34, 10}, 2);
    } else if (kind == 3) {
        scattered(17, 12, [&](Point p, int i) { tyres(b.c, b.at(p.x, p.y), 1 + i % 4); });
    } else if (kind == 4) {
        bush(b.c, b.at(0.74, 0.26), 46, 4);
        for (const auto& [from, to, width] : std::vector<std::tuple<Point, Point, double>>{
                 {{0.78, 0.3}, {0.2, 0.66}, 20}, {{0.5, 0.47}, {0.44, 0.78}, 9}, {{0.62, 0.4}, {0.36, 0.28}, 8}}) {
            const Point p = b.at(from.x, from.y, 12), q = b.at(to.x, to.y, 10);
            b.c.line({p, q}).stroke(colour("soot"), width + 3);
            b.c.line({p, q}).stroke(colour("#5f4630"), width);
            b.c.line({p + Point{0, -width * 0.25}, q + Point{0, -width * 0.25}})
                .stroke(colour("#8a6a48").faded(0.7), width * 0.25);
        }
        const Point cut = b.at(0.2, 0.66, 10);
        b.c.oval(cut.x, cut.y, 9, 11).fill(colour("soot"));
        b.c.oval(cut.x, cut.y, 7.6, 9.6).fill(colour("#cda06a"));
        b.c.oval(cut.x, cut.y, 4, 5).stroke(colour("#8a5f38"), 1.4);
        for (int i = 0; i < 5; ++i)
            bush(b.c, b.at(0.3 + 0.13 * i, 0.82 - 0.04 * (i % 2)), 20, i + 1);
    } else if (kind == 5) {
        ruin(b.c, b.at(0.26, 0.18), 40, 77);
        scattered(15, 5, [&](Point p, int i) { rock(b.c, b.at(p.x, 0.5 + p.y * 0.48), 13 + 12 * chance(i, 3, 5), i + 3); });
    } else {
        scattered(15, 21, [&](Point p, int i) {
            const char* const paints[] = {"#8a4220", "#3c6478", "#6f6a2c", "#6d716e"};
            b.drum(p.x, p.y, 0, 24, 11, colour(paints[i % 4]), colour(paints[i % 4]).lighter(0.2));
        });
        const Point spill = b.at(0.42, 0.86);
        b.c.oval(spill.x, spill.y, 30, 9).fill(colour("#7f9a2c").faded(0.6));
    }
}

const std::map<int, void (*)(const Site&)> plans = {
    {1, hall},       {2, bookshelf}, {3, workbench}, {4, laboratory}, {5, wallPiece}, {6, beds},          {7, hospital},
    {8, watchTower}, {9, prison},    {10, radio},    {11, storage},   {12, network},  {13, vehiclePlant}, {14, field},
    {15, water},     {16, saw},      {17, smelter},  {19, rally},     {20, bodyLab},
};

/// The plot fills the lower part of the canvas; town pixels are shown at 0.67 of the picture's.
void standOnPlot(Canvas& c, const std::function<void(Blocks&)>& draw)
{
    constexpr double shown = 0.67, plotHeight = 154;
    {
        const Canvas::State state(c);
        cairo_scale(c.cr, 1 / shown, 1 / shown);
        Blocks blocks(c, {0, c.height * shown - plotHeight});
        draw(blocks);
    }
    c.grain(0.16, 2, 40);
}

/// Type and stage. What covers its plot anyway doesn't grow in size.
void building(Canvas& c, const Args& args, bool bare)
{
    const int type = static_cast<int>(args.number(0)), stage = static_cast<int>(args.number(1, 1));
    const auto plan = plans.find(type);
    if (plan == plans.end())
        throw std::runtime_error("no plan of building " + args.text(0));
    const double size = type == 14 || type == 19 ? 1 : 0.85 + 0.03 * (stage - 1);
    standOnPlot(c, [&](Blocks& blocks) {
        const Point middle = blocks.at(0.5, 0.5);
        cairo_translate(c.cr, middle.x, middle.y);
        cairo_scale(c.cr, size, size);
        cairo_translate(c.cr, -middle.x, -middle.y);
        blocks.bare = bare && type != 14; // the field is its ground
        plan->second({blocks, stage});
    });
}

/// The truck that takes survivors to their training.
void wagon(Canvas& c, const Args&)
{
    cairo_translate(c.cr, 14, 0);
    cairo_scale(c.cr, 1.4, 1.4);
    Blocks b(c, {-32, -20});
    truck(b, {0.06, 0.24, 0.42, 0.42}, colour("#6b7340"), false);
    const Spread cover{0.18, 0.24, 0.42, 0.42};
    b.walls(cover, 18, 28, colour("#a08a58"));
    b.gableA(cover, 27, 8, colour("#a08a58"), colour("#8a7448"));
}

/// Where the dead of the base lie.
void graves(Canvas& c, const Args&)
{
    Blocks b(c, {4, 4}, {108, -42}, {74, 60});
    b.ground({0.04, 0.04, 0.96, 0.96}, colour("#4f4a34"));
    deadTree(c, b.at(0.8, 0.3), 50, 5);
    for (int i = 0; i < 9; ++i) {
        const double a = 0.74 - (i % 3) * 0.25, d = 0.24 + (i / 3) * 0.24;
        const Point foot = b.at(a, d, 1);
        c.oval(foot.x + 4, foot.y + 5, 11, 5).fill(colour("#3a2c1e"));
        c.oval(foot.x + 4, foot.y + 3, 10, 4.4).fill(colour("#6b5438"));
        if (i % 2) {
            for (double width : {5.0, 2.8}) {
                const Colour wood = width > 3 ? colour("soot") : colour("#8a6a48");
                c.line({foot, foot + Point{0, -19}}).stroke(wood, width);
                c.line({foot + Point{-6, -13}, foot + Point{6, -14}}).stroke(wood, width);
            }
        } else {
            c.round(foot.x - 6.5, foot.y - 17, 13, 18, 6).fill(colour("soot"));
            c.round(foot.x - 5.2, foot.y - 15.8, 10.4, 16, 5).fillAcross(colour("#a39c8b"), colour("#5b5448"));
        }
    }
    b.fence({0.04, 0.96}, {0.96, 0.96}, 13, colour("#4a4a48"));
    b.fence({0.04, 0.04}, {0.04, 0.96}, 13, colour("#4a4a48"));
    c.grain(0.16, 2, 40);
}

/// The drawn part of a picture fills an icon, brighter than it stands in the town and with a dark rim. What is
/// much wider than high, or the other way round, loses a little at its ends.
void iconOf(Canvas& from, Canvas& to)
{
    int left = from.width, top = from.height, right = 0, bottom = 0;
    const std::uint32_t* pixel = from.pixels();
    for (int y = 0; y < from.height; ++y)
        for (int x = 0; x < from.width; ++x)
            if (pixel[y * from.width + x] >> 24 > 200)
                left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
    const double w = right - left + 1, h = bottom - top + 1, room = to.width - 8;
    const double scale = std::min(room / std::max(w, h) * 1.1, std::max(room / w, room / h));
    to.picture(from, to.width / 2.0 - (left + w / 2) * scale, to.height / 2.0 - (top + h / 2) * scale, scale);

    std::uint32_t* out = to.pixels();
    for (int i = 0; i < to.width * to.height; ++i) {
        const std::uint32_t a = out[i] >> 24;
        const auto lit = [&](int shift) {
            const double tone = a ? (out[i] >> shift & 255) / double(a) : 0;
            return static_cast<std::uint32_t>(std::clamp((tone - 0.42) * 1.22 + 0.52, 0.0, 1.0) * a);
        };
        out[i] = a << 24 | lit(16) << 16 | lit(8) << 8 | lit(0);
    }
    to.changed();
    to.rim(1.6, colour("soot"), 2);
}

} // namespace

void addBuildings(Recipes& recipes)
{
    recipes["building"] = [](Canvas& c, const Args& args) { building(c, args, false); };
    recipes["wagon"] = wagon;
    recipes["graves"] = graves;
    recipes["buildingSite"] = [](Canvas& c, const Args&) { standOnPlot(c, [](Blocks& blocks) { buildingSite({blocks, 1}); }); };
    const auto heap = [](Canvas& c, const Args& args, bool bare) {
        standOnPlot(c, [&](Blocks& blocks) {
            blocks.bare = bare;
            rubble(blocks, static_cast<int>(args.number(0)));
        });
    };
    recipes["rubble"] = [heap](Canvas& c, const Args& args) { heap(c, args, false); };
    recipes["rubbleIcon"] = [heap](Canvas& c, const Args& args) {
        Canvas full(412, 460);
        heap(full, args, true);
        iconOf(full, c);
    };
    recipes["buildingIcon"] = [](Canvas& c, const Args& args) {
        Canvas full(412, 460);
        building(full, args, true);
        iconOf(full, c);
    };
}

} // namespace art
