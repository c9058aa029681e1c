#include <algorithm>
#include <cmath>

#include "ArtList.h"
#include "ArtSigns.h"

// Panels, buttons, bars and all else that is stretched: their corners keep inside the borders
// that the controls leave unstretched, and what lies between is the same all along.

namespace art {

namespace {

/// A sunken field: dark upper edge, light from below.
void field(Canvas& c, double x, double y, double w, double h, const Colour& face, double corner)
{
    c.cut(x, y, w, h, corner).fillDown(colour("soot"), face.lighter(0.25));
    c.cut(x + 1.5, y + 1.5, w - 3, h - 3, corner - 0.5).fill(face.darker(0.35));
    c.cut(x + 2.5, y + 3.5, w - 5, h - 6, corner - 0.5).fill(face);
}

void rivet(Canvas& c, double x, double y, double r)
{
    c.oval(x, y + r * 0.35, r * 1.25, r * 1.25).fill(Colour{0, 0, 0, 0.45});
    c.oval(x, y, r, r).fill(colour("brass").darker(0.25));
    c.oval(x - r * 0.25, y - r * 0.3, r * 0.5, r * 0.45).fill(colour("gold").faded(0.9));
}

void rivets(Canvas& c, double x, double y, double w, double h, double r)
{
    for (double cx : {x, x + w})
        for (double cy : {y, y + h})
            rivet(c, cx, cy, r);
}

/// Streaks from top to bottom that are the same at every height, and a little dust.
void brush(Canvas& c, double streaks, double dust, std::uint32_t seed)
{
    std::uint32_t* pixel = c.pixels();
    for (int y = 0; y < c.height; ++y)
        for (int x = 0; x < c.width; ++x, ++pixel) {
            const std::uint32_t a = *pixel >> 24;
            const double k = 1 + streaks * (clouds(x / 11.0, 0.5, seed, 4) - 0.5) * 2 + dust * (chance(x, y, seed) - 0.5);
            const auto scaled = [&](int shift) {
                return std::min(a, static_cast<std::uint32_t>((*pixel >> shift & 255) * k + 0.5));
            };
            *pixel = a << 24 | scaled(16) << 16 | scaled(8) << 8 | scaled(0);
        }
    c.changed();
}

/// A rounded cap on a darker lip, which a pressed one sinks into: COLOUR ["down"].
void button(Canvas& c, const Args& args)
{
    constexpr double corner = 7, lip = 4, sunk = 3;
    const Colour face = args.colour(0, "blue");
    const bool down = args.text(1) == "down";
    const double w = c.width, h = c.height, top = down ? sunk : 0;
    c.round(0, top, w, h - top, corner).fill(colour("soot"));
    c.round(1, top + 1, w - 2, h - top - 2, corner - 1).fill(face.darker(0.62));
    const double tall = h - top - 2 - (down ? lip - sunk : lip);
    c.round(1, top + 1, w - 2, tall, corner - 1).fillDown(face.lighter(0.42), face.darker(0.1));
    c.round(2, top + 2.2, w - 4, tall - 2.2, corner - 2).fillDown(face.lighter(0.14), face.darker(0.16));
    if (down)
        c.round(1, top + 1, w - 2, h - top - 2, corner - 1).fill(Colour{0, 0, 0, 0.22});
}

/// A small frame for list rows, boxes and quiet buttons: COLOUR [CORNER].
void box(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "umber");
    const double corner = args.number(1, 3);
    c.cut(0, 0, c.width, c.height, corner).fill(colour("soot").faded(0.9));
    c.cut(1, 1, c.width - 2, c.height - 2, corner).fill(face.lighter(0.2));
    c.cut(2, 2, c.width - 4, c.height - 4, corner - 0.7).fill(face);
}

void inset(Canvas& c, const Args& args) { field(c, 0, 0, c.width, c.height, args.colour(0, "char"), args.number(1, 4)); }

/// A frame with nothing in it: COLOUR WIDTH.
void ring(Canvas& c, const Args& args)
{
    const Colour line = args.colour(0, "brass");
    const double width = args.number(1, 4);
    const double half = width / 2 + 1;
    c.cut(half, half, c.width - 2 * half, c.height - 2 * half, width).stroke(colour("soot").faded(0.8), width + 2);
    c.cut(half, half, c.width - 2 * half, c.height - 2 * half, width).stroke(line, width);
    c.cut(half - 1, half - 1, c.width - 2 * half + 2, c.height - 2 * half + 2, width).stroke(line.lighter(0.4).faded(0.6), 1);
}

/// A glow along the edges: the alarm frames around the screen. It ends before the labels that stand there.
void alarm(Canvas& c, const Args& args)
{
    const Colour glow = args.colour(0, "red").lighter(0.05);
    constexpr int depth = 12;
    for (int i = 0; i < depth; ++i) {
        const double strength = std::pow(1 - i / double(depth), 2.2);
        c.rect(i + 0.5, i + 0.5, c.width - 2 * i - 1, c.height - 2 * i - 1).stroke(glow.faded(strength * 0.85), 1.1);
    }
}

/// One side of a tab, open below: COLOUR.
void tab(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "leather");
    const double w = c.width, h = c.height, k = args.number(1, 5);
    c.shape({{0, h}, {0, k}, {k, 0}, {w - k, 0}, {w, k}, {w, h}}).fill(colour("soot"));
    c.shape({{1, h}, {1, k}, {k, 1}, {w - k, 1}, {w - 1, k}, {w - 1, h}}).fillDown(face.lighter(0.4), face);
    c.shape({{3, h}, {3, k}, {k, 3}, {w - k, 3}, {w - 3, k}, {w - 3, h}}).fillDown(face.lighter(0.08), face.darker(0.2));
}

void progressBack(Canvas& c, const Args& args) { field(c, 0, 0, c.width, c.height, args.colour(0, "char"), args.number(1, 4)); }

/// The filled part of a bar: COLOUR [BORDER].
void progressFill(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "green").lighter(0.08);
    const double in = args.number(1, 2), h = c.height - 2 * in;
    c.cut(in, in, c.width - 2 * in, h, std::min(2.0, in + 1)).fillDown(face.lighter(0.3), face.darker(0.35));
    c.rect(in, in, c.width - 2 * in, h * 0.45).fillDown(Colour{1, 0.95, 0.85, 0.28}, Colour{1, 0.95, 0.85, 0.08});
}

/// A three-piece scroll thumb, along the bar's direction.
void thumb(Canvas& c, const Args&)
{
    c.round(1, 1, c.width - 2, c.height - 2, 4).fill(colour("soot").faded(0.6));
    c.round(2, 2, c.width - 4, c.height - 4, 3).fill(colour("brass").faded(0.85));
}

/// The header of a screen: a leather band on an iron rail, and the rail's shadow on the wall below.
void header(Canvas& c, const Args&)
{
    constexpr double band = 82, rail = 18;
    const double w = c.width;
    c.rect(0, 0, w, band).fillDown(colour("bark").lighter(0.05), colour("umber"));
    for (int i = 1; i < 3; ++i)
        c.rect(0, i * 29 + 1, w, 1).fill(Colour{0, 0, 0, 0.18});
    c.rect(0, 0, w, 4).fillDown(colour("brass").darker(0.2), colour("leather"));
    c.rect(0, band, w, rail).fillDown(colour("iron").lighter(0.15), colour("iron").darker(0.55));
    c.rect(0, band - 1, w, 1.5).fill(colour("soot"));
    c.rect(0, band + 1, w, 1).fill(colour("zinc").faded(0.4));
    for (double x = 20; x < w; x += 60)
        rivet(c, x, band + rail / 2, 3.2);
    c.grain(0.28, 2.2, 3);
    c.rect(0, band + rail, w, 14).fillDown(Colour{0, 0, 0, 0.6}, Colour{0, 0, 0, 0});
}

/// The wall behind a screen's content: boards from top to bottom, so dark and calm that all else stands out.
void screenWall(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(colour("#231e1b"), colour("#171412"));
    for (double x = 0; x < w; x += 80)
        c.rect(x, 0, 1.5, h).fill(Colour{0, 0, 0, 0.22});
    brush(c, 0.07, 0.04, 8);
}

/// All windows are made alike: an iron edge with a brass line in it, and a plate for the title.
struct WindowLook {
    double edge;
    Colour body;
    Colour plate{};
    double plateTop = 0, plateHeight = 0, plateInset = 0; ///< the plate's distance from the sides
};

/// The whole frame. What lies above or below the canvas is left out, so that the pieces of a window that
/// grows downwards are cut from one drawing.
void windowFrame(Canvas& c, double top, double bottom, const WindowLook& look)
{
    const double w = c.width, h = bottom - top, e = look.edge, corner = e > 8 ? 12 : 5;
    const Colour iron = colour("iron"), brass = colour("brass");
    const auto outline = [&](double in) -> Canvas& {
        return c.cut(in, top + in, w - 2 * in, h - 2 * in, std::max(2.0, corner - in * 0.6));
    };
    outline(0).fill(colour("soot"));
    const Canvas::State state(c);
    outline(1).clip();
    c.rect(0, top, w, h).fill(iron);
    c.rect(1, top, 2, h).fill(iron.lighter(0.35));
    c.rect(w - 3, top, 2, h).fill(iron.darker(0.4));
    c.rect(0, top, w, e).fillDown(iron.lighter(0.45), iron.lighter(0.05));
    c.rect(0, bottom - e, w, e).fillDown(iron.darker(0.1), iron.darker(0.55));
    outline(e - 4).fill(colour("soot"));
    outline(e - 3).fill(brass.darker(0.25));
    outline(e - 1.5).fill(colour("soot"));
    outline(e).fill(look.body);
    if (e > 8)
        rivets(c, e / 2 + 5, top + e / 2 + 4, w - e - 10, h - e - 8, 3.2);
}

/// Where a window's title stands, in its middle.
void titlePlate(Canvas& c, const WindowLook& look)
{
    const double x = look.plateInset, y = look.plateTop, w = c.width - 2 * x, h = look.plateHeight;
    const Colour face = look.plate;
    c.cut(x, y + 2, w, h, 9).fill(Colour{0, 0, 0, 0.4});
    c.cut(x, y, w, h, 9).fill(colour("soot"));
    c.cut(x + 1.2, y + 1.2, w - 2.4, h - 2.4, 8).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.cut(x + 3.6, y + 3.6, w - 7.2, h - 7.2, 6.5).fillDown(face.lighter(0.22), face.darker(0.14));
    c.rect(x + 11, y + 4.6, w - 22, 1.2).fill(face.lighter(0.6).faded(0.6));
    rivets(c, x + 12, y + h / 2, w - 24, 0, 2.8);
}

/// Pieces of a panel that grows downwards: NUMBER, and A for its top, B for its middle, C for its bottom. Middle
/// and body are the same all the way down, so that nothing is seen to repeat.
void panel(Canvas& c, const Args& args)
{
    static const WindowLook looks[] = {
        {12, colour("#352b23"), colour("#6b2a1e"), 2, 46, 70},
        {12, colour("#352b23"), colour("tan"), 18, 74, 20},
        {5, colour("#241d18")},
        {5, colour("#2c241d")},
    };
    const int type = static_cast<int>(args.number(0));
    const WindowLook& look = looks[type - 1];
    const std::string part = args.text(1);
    constexpr double far = 400;
    windowFrame(c, part == "A" ? 0 : -far, part == "C" ? c.height : c.height + far, look);
    brush(c, 0.1, 0.05, 5);
    if (part == "A" && look.plateHeight > 0)
        titlePlate(c, look);
}

/// A whole window, with a sheet of paper for its text: [TOP AND HEIGHT OF THE PLATE]. Between its corners it is
/// the same all along, since it is stretched there.
void paperWindow(Canvas& c, const Args& args)
{
    const WindowLook look{12, colour("#352b23"), colour("tan"), args.number(0, 20), args.number(1, 74), 20};
    const double w = c.width, h = c.height, top = look.plateTop + look.plateHeight / 2;
    windowFrame(c, 0, h, look);
    c.cut(look.edge + 6, top, w - 2 * look.edge - 12, h - top - look.edge - 6, 4).fill(colour("soot").faded(0.8));
    c.cut(look.edge + 7, top, w - 2 * look.edge - 14, h - top - look.edge - 7, 4).fill(colour("paper").lighter(0.06));
    titlePlate(c, look);
}

/// A card that is stretched below its coloured head: COLOUR HEIGHT OF THE HEAD [SIGN...].
void offer(Canvas& c, const Args& args)
{
    constexpr double edge = 7;
    const Colour face = args.colour(0, "blood");
    const double w = c.width, head = args.number(1, 60);
    windowFrame(c, 0, c.height, {edge, colour("#3d3027")});
    c.rect(edge, edge, w - 2 * edge, head - edge).fillDown(face.lighter(0.12), face.darker(0.45));
    c.rect(edge, edge, w - 2 * edge, head - edge)
        .fillGlow(w / 2, head / 2, w * 0.5, face.lighter(0.35).faded(0.7), face.faded(0));
    c.rect(edge, head - 2, w - 2 * edge, 2).fill(colour("brass"));
    const std::size_t signs = args.size() > 2 ? args.size() - 2 : 0;
    const double size = std::min(head * 0.42, w / (1.0 + static_cast<double>(signs)));
    for (std::size_t i = 0; i < signs; ++i)
        putSign(c, args.text(i + 2), w * (static_cast<double>(i) + 1) / (static_cast<double>(signs) + 1), head / 2, size);
}

/// A scale with a line at each of the given places.
void scale(Canvas& c, const Args& args)
{
    c.rect(0, c.height - 2, c.width, 2).fill(colour("brass"));
    for (std::size_t i = 0; i < args.size(); ++i)
        c.rect(args.number(i) - 1, 0, 2, c.height).fill(colour("gold"));
}

/// A coloured band across the screen with faded ends: COLOUR.
void band(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "blood");
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(face.darker(0.15), face.darker(0.5));
    c.rect(0, 0, w, 2).fill(colour("brass").darker(0.1));
    c.rect(0, 2, w, 1).fill(colour("soot"));
    c.rect(0, h - 2, w, 2).fill(colour("brass").darker(0.35));
    c.rect(0, h - 3, w, 1).fill(colour("soot"));
    c.grain(0.22, 2, 9);
    c.rect(0, 3, w / 4, h - 6).fillAcross(Colour{0, 0, 0, 0.4}, Colour{0, 0, 0, 0});
    c.rect(w * 3 / 4, 3, w / 4, h - 6).fillAcross(Colour{0, 0, 0, 0}, Colour{0, 0, 0, 0.4});
}

/// The frame of an item, in the colour of its quality.
void slot(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "hide");
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 4).fill(colour("soot"));
    c.cut(1, 1, w - 2, h - 2, 4).fillDown(face.lighter(0.35), face.darker(0.4));
    c.cut(4, 4, w - 8, h - 8, 2).fill(colour("soot"));
    const Colour back = colour("umber").mix(face, args.number(1, 0.28));
    c.cut(5, 5, w - 10, h - 10, 2).fillDown(back.darker(0.35), back);
    if (args.size() > 2) { // what belongs in it, as a shadow
        putSign(c, args.text(2), w / 2, h / 2, w * 0.6);
        c.cut(5, 5, w - 10, h - 10, 2).fill(back.darker(0.2).faded(0.72));
    }
}

void blackBar(Canvas& c, const Args& args)
{
    c.round(0, 0, c.width, c.height, args.number(1, 5)).fill(Colour{0, 0, 0, args.number(0, 0.55)});
}

/// Lies over what can't be had yet: dark, so that one still sees what is to come, with a small padlock in its corner.
void lockVeil(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height, lock = w * 0.26;
    c.cut(0, 0, w, h, 5).fill(Colour{0.05, 0.04, 0.03, 0.52});
    c.icon("🔒", w - lock * 0.72, h - lock * 0.72, lock);
}

/// A round knob or symbol button: COLOUR SIGN, the sign being one of + - x v < > ? or an emoji.
void knob(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "brass");
    const double w = c.width, h = c.height, r = std::min(w, h) / 2 - 1.5, x = w / 2, y = h / 2;
    c.oval(x, y + 1, r + 0.5, r + 0.5).fill(colour("soot"));
    c.oval(x, y, r - 0.5, r - 0.5).fillDown(face.lighter(0.4), face.darker(0.5));
    c.oval(x, y, r * 0.8, r * 0.8).fillDown(face.darker(0.3), face.lighter(0.08));
    const std::string sign = args.text(1);
    const double s = r * 0.38, line = std::max(3.0, r * 0.2);
    const Colour ink = colour("bone");
    const auto draw = [&](const std::vector<Point>& points) {
        std::vector<Point> moved;
        for (Point p : points)
            moved.push_back({x + p.x * s, y + p.y * s});
        c.line(moved).stroke(colour("soot").faded(0.7), line + 2.5);
        c.line(moved).stroke(ink, line);
    };
    if (sign == "x")
        draw({{-1, -1}, {1, 1}}), draw({{1, -1}, {-1, 1}});
    else if (sign == "+")
        draw({{-1.15, 0}, {1.15, 0}}), draw({{0, -1.15}, {0, 1.15}});
    else if (sign == "-")
        draw({{-1.15, 0}, {1.15, 0}});
    else if (sign == "v")
        draw({{-1.1, 0}, {-0.3, 0.9}, {1.2, -0.9}});
    else if (sign == "<")
        draw({{0.5, -1}, {-0.6, 0}, {0.5, 1}});
    else if (sign == ">")
        draw({{-0.5, -1}, {0.6, 0}, {-0.5, 1}});
    else if (sign == "=")
        draw({{-0.4, -0.8}, {-0.4, 0.8}}), draw({{0.4, -0.8}, {0.4, 0.8}});
    else if (!sign.empty() && sign[0] != '@' && static_cast<unsigned char>(sign[0]) < 128)
        c.text(sign, x, y, r * 1.2, ink);
    else if (!sign.empty())
        putSign(c, sign, x, y, r * 1.35);
    if (args.text(2) == "down")
        c.oval(x, y, r, r).fill(Colour{0, 0, 0, 0.32});
}

/// A stout arrow to the right, its tip in the middle of the right edge.
void pointer(Canvas& c, const Args& args)
{
    const double tip = c.width - 9, middle = c.height / 2.0, wing = middle - 7, neck = tip - 58, shaft = wing * 0.45;
    const std::vector<Point> edge = {{8, middle - shaft},   {neck, middle - shaft}, {neck, middle - wing}, {tip, middle},
                                     {neck, middle + wing}, {neck, middle + shaft}, {8, middle + shaft}};
    const Colour paint = colour(args.text(0, "gold"));
    c.shape(edge).stroke(colour("soot"), 12);
    c.shape(edge).fillDown(paint.lighter(0.35), paint.darker(0.25));
    c.shape(edge).stroke(paint.lighter(0.6), 2);
}

/// A plain sign without a button: COLOUR SIGN.
void sign(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, line = std::min(w, h) * 0.17;
    const std::string kind = args.text(1);
    std::vector<std::vector<Point>> lines;
    if (kind == "v")
        lines = {{{0.17, 0.55}, {0.4, 0.78}, {0.84, 0.22}}};
    else if (kind == "x")
        lines = {{{0.22, 0.22}, {0.78, 0.78}}, {{0.78, 0.22}, {0.22, 0.78}}};
    else if (kind == "up")
        lines = {{{0.5, 0.82}, {0.5, 0.2}}, {{0.24, 0.46}, {0.5, 0.19}, {0.76, 0.46}}};
    else if (kind == "down")
        lines = {{{0.5, 0.18}, {0.5, 0.8}}, {{0.24, 0.54}, {0.5, 0.81}, {0.76, 0.54}}};
    else if (kind == ">")
        lines = {{{0.34, 0.2}, {0.66, 0.5}, {0.34, 0.8}}};
    else if (kind == "<")
        lines = {{{0.66, 0.2}, {0.34, 0.5}, {0.66, 0.8}}};
    else if (kind == "+")
        lines = {{{0.2, 0.5}, {0.8, 0.5}}, {{0.5, 0.2}, {0.5, 0.8}}};
    else if (kind == "V")
        lines = {{{0.2, 0.36}, {0.5, 0.66}, {0.8, 0.36}}};
    for (std::vector<Point>& points : lines)
        for (Point& p : points)
            p = {p.x * w, p.y * h};
    for (const auto& points : lines)
        c.line(points).stroke(colour("soot"), line + 3);
    const Colour ink = args.colour(0, "green");
    for (const auto& points : lines)
        c.line(points).stroke(ink.lighter(0.15), line);
}

/// A choice box: on or off, square or round.
void choice(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour frame = args.colour(1, "brass");
    if (args.text(2) == "round") {
        const double r = std::min(w, h) / 2;
        c.oval(w / 2, h / 2, r - 1, r - 1).fill(colour("soot"));
        c.oval(w / 2, h / 2, r - 2, r - 2).fill(frame);
        c.oval(w / 2, h / 2, r - 5, r - 5).fill(colour("char"));
        if (args.text(0) == "on")
            c.oval(w / 2, h / 2, r * 0.42, r * 0.42).fillDown(colour("gold"), colour("ember"));
        return;
    }
    c.cut(1, 1, w - 2, h - 2, 4).fill(colour("soot"));
    c.cut(2, 2, w - 4, h - 4, 4).fillDown(frame.lighter(0.2), frame.darker(0.4));
    c.cut(5, 5, w - 10, h - 10, 2).fillDown(colour("soot"), colour("umber"));
    if (args.text(0) == "on") {
        const std::vector<Point> tick = {{w * 0.24, h * 0.52}, {w * 0.44, h * 0.72}, {w * 0.8, h * 0.24}};
        c.line(tick).stroke(colour("soot"), w * 0.2);
        c.line(tick).stroke(colour("#9ac24c"), w * 0.13);
    }
}

void dot(Canvas& c, const Args& args)
{
    const double r = std::min(c.width, c.height) / 2.0;
    const Colour face = args.colour(0, "gold");
    c.oval(c.width / 2.0, c.height / 2.0, r - 1, r - 1).fill(colour("soot").faded(0.8));
    c.oval(c.width / 2.0, c.height / 2.0, r - 2.5, r - 2.5).fillDown(face.lighter(0.3), face.darker(0.2));
}

/// An arrow-shaped plate that points left or right: the back and forward buttons. Only the narrow
/// part behind the point is stretched.
void arrowPlate(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, top = 8, bottom = h - 10, point = 22;
    const Colour face = args.colour(1, "leather");
    const Canvas::State state(c);
    if (args.text(0) == "right") {
        cairo_translate(c.cr, w, 0);
        cairo_scale(c.cr, -1, 1);
    }
    const auto outline = [&](double in) {
        return std::vector<Point>{{in * 1.6, (top + bottom) / 2},
                                  {point + in * 0.4, top + in},
                                  {w - 4 - in, top + in},
                                  {w - 4 - in, bottom - in},
                                  {point + in * 0.4, bottom - in}};
    };
    c.shape(outline(0)).fill(colour("soot"));
    c.shape(outline(1.5)).fillDown(face.lighter(0.45), face.darker(0.45));
    c.shape(outline(4.5)).fillDown(face.lighter(0.08), face.darker(0.25));
    const double x = 58, y = (top + bottom) / 2;
    const std::vector<Point> shaft = {{x + 14, y}, {x - 12, y}}, head = {{x, y - 12}, {x - 13, y}, {x, y + 12}};
    for (const auto& part : {shaft, head})
        c.line(part).stroke(colour("soot"), 9);
    for (const auto& part : {shaft, head})
        c.line(part).stroke(colour("gold"), 5);
}

void triangle(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const std::string to = args.text(1, "top");
    std::vector<Point> points = {{0, h}, {w / 2, 0}, {w, h}};
    if (to == "bottom")
        points = {{0, 0}, {w, 0}, {w / 2, h}};
    else if (to == "left")
        points = {{w, 0}, {0, h / 2}, {w, h}};
    else if (to == "right")
        points = {{0, 0}, {w, h / 2}, {0, h}};
    c.shape(points).fill(args.colour(0, "umber"));
    c.line({points[0], points[1], points[2]}).stroke(colour("soot"), 1.5);
}

void rule(Canvas& c, const Args& args)
{
    const Colour ink = args.colour(0, "leather");
    c.rect(0, 0, c.width / 2.0, c.height).fillAcross(ink.faded(0), ink);
    c.rect(c.width / 2.0, 0, c.width / 2.0, c.height).fillAcross(ink, ink.faded(0));
}

/// A list row: the upper line is stretched over the row, the lower stays its edge.
void row(Canvas& c, const Args& args)
{
    const Colour face = args.colour(0, "leather");
    c.rect(0, 0, c.width, c.height - 1).fill(face.faded(args.number(1, 1)));
    c.rect(0, c.height - 1, c.width, 1).fill(colour("soot").faded(0.9));
}

/// A group's heading: a symbol on a ribbon between two rules.
void emblem(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, y = h / 2;
    c.rect(0, 4, w, h - 8).fillDown(args.colour(1, "blood").darker(0.2), args.colour(1, "blood").darker(0.5));
    c.rect(0, 4, w, 1.5).fill(colour("brass"));
    c.rect(0, h - 5.5, w, 1.5).fill(colour("brass").darker(0.3));
    for (double side : {-1.0, 1.0}) {
        c.rect(w / 2 + side * w * 0.28 - w * 0.14, y - 1, w * 0.28, 2).fill(colour("brass").faded(0.7));
        c.shape({{w / 2 + side * w * 0.42, y - 5},
                 {w / 2 + side * w * 0.42 + 5, y},
                 {w / 2 + side * w * 0.42, y + 5},
                 {w / 2 + side * w * 0.42 - 5, y}})
            .fill(colour("gold"));
    }
    putSign(c, args.text(0), w / 2, y, h);
}

/// A workbench's top with belts from four places to one: its middle, and how far the four are from it.
void workTop(Canvas& c, const Args& args)
{
    const Point middle{args.number(0), args.number(1)}, reach{args.number(2), args.number(3)};
    box(c, Args({"umber", "6"}));
    c.grain(0.12, 4);
    for (const Point corner : {Point{-1, -1}, Point{1, -1}, Point{-1, 1}, Point{1, 1}}) {
        const Point far{middle.x + corner.x * reach.x, middle.y + corner.y * reach.y};
        c.line({far, middle}).stroke(colour("soot"), 22);
        c.line({far, middle}).stroke(colour("leather"), 16);
        c.oval(far.x, far.y, 62, 62).fill(colour("soot").faded(0.8));
        c.oval(far.x, far.y, 60, 60).fill(colour("umber").lighter(0.08));
        const Point way = middle - far, tip = far + way * 0.56, along = way * (16 / std::hypot(way.x, way.y)),
                    across{-along.y, along.x};
        c.shape({tip + along, tip - along + across, tip - along * 0.4, tip - along - across}).fill(colour("brass"));
    }
    c.oval(middle.x, middle.y, 74, 74).fill(colour("soot"));
    c.oval(middle.x, middle.y, 72, 72).fill(colour("brass").darker(0.2));
    c.oval(middle.x, middle.y, 66, 66).fill(colour("umber").darker(0.25));
}

/// A speech bubble with its tail at the left, the right or in the middle of the top.
void bubble(Canvas& c, const Args& args)
{
    if (args.text(0) == "top") {
        const double rise = 18, middle = c.width / 2.0;
        const auto whole = [&](double in, const Colour& ink) {
            c.round(in, rise + in, c.width - 2 * in, c.height - rise - 2 * in, 12 - in).fill(ink);
            c.shape({{middle, in * 1.6}, {middle + 22 - in, rise + in + 1}, {middle - 22 + in, rise + in + 1}}).fill(ink);
        };
        whole(0, colour("soot"));
        whole(1.5, args.colour(1, "leather").lighter(0.25));
        return whole(3, args.colour(1, "leather"));
    }
    const double w = c.width, h = c.height, tail = args.text(0) == "left" ? 18 : 0, other = args.text(0) == "left" ? 0 : 10;
    constexpr double corner = 10; // with the tail, no wider than what isn't stretched
    const Colour face = args.colour(1, "leather");
    const double y = 26;
    const auto body = [&](double in, const Colour& ink) {
        c.round(tail + in, 1 + in, w - tail - other - 2 * in, h - 2 - 2 * in, corner - in).fill(ink);
        if (tail > 0)
            c.shape({{in * 2, y}, {tail + in + 1, y - 9 + in}, {tail + in + 1, y + 9 - in}}).fill(ink);
        else
            c.shape({{w - in * 2, y}, {w - other - in - 1, y - 9 + in}, {w - other - in - 1, y + 9 - in}}).fill(ink);
    };
    body(0, colour("soot"));
    body(1.5, face.lighter(0.25));
    body(3, face);
}

} // namespace

/// A list's row as a card: lit from above, with a free margin around it that holds its shadow: TOP BOTTOM EDGE.
/// The margins of two rows keep their cards apart.
void card(Canvas& c, const Args& args)
{
    constexpr double side = 8, above = 2, below = 4, corner = 8;
    const Colour top = args.colour(0, "#5a4635"), bottom = args.colour(1, "#463628");
    const double w = c.width - 2 * side, h = c.height - above - below;
    for (int i = 4; i > 0; --i)
        c.round(side - i * 0.6, above + 1, w + i * 1.2, h - 1 + i * 0.9, corner + i * 0.6).fill(Colour{0, 0, 0, 0.13});
    c.round(side, above, w, h, corner).fill(colour("soot"));
    c.round(side + 1, above + 1, w - 2, h - 2, corner - 1).fillDown(args.colour(2, "#7d6550"), bottom.darker(0.25));
    c.round(side + 2, above + 2.2, w - 4, h - 4.2, corner - 2).fillDown(top, bottom);
}

void addFrames(Recipes& recipes)
{
    const Recipes all = {
        {"button", button},
        {"card", card},
        {"box", box},
        {"inset", inset},
        {"ring", ring},
        {"alarm", alarm},
        {"tab", tab},
        {"progressBack", progressBack},
        {"progressFill", progressFill},
        {"thumb", thumb},
        {"header", header},
        {"screenWall", screenWall},
        {"panel", panel},
        {"paperWindow", paperWindow},
        {"band", band},
        {"offer", offer},
        {"scale", scale},
        {"slot", slot},
        {"blackBar", blackBar},
        {"lockVeil", lockVeil},
        {"knob", knob},
        {"pointer", pointer},
        {"sign", sign},
        {"choice", choice},
        {"dot", dot},
        {"arrowPlate", arrowPlate},
        {"triangle", triangle},
        {"rule", rule},
        {"row", row},
        {"emblem", emblem},
        {"bubble", bubble},
        {"workTop", workTop},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
