/*
 * Draws small pictures for names that begin with an @ and passes other names on to the icon font.
 * Each drawing function fills a square from 0,0 to the given size, and the table called drawn ties
 * it to its name. putSign is the one way in: it gives the function a layer of its own, puts a dark
 * rim around the result and centres it on the wanted point. A new sign needs a function and a line
 * in the table.
 */
#include "ArtSigns.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <vector>

namespace art {

namespace {

// Signs that the emoji font lacks, or shows too gaily. Each fills a square of the given size.

/// An oil drum: the game's premium currency.
void drum(Canvas& c, double s)
{
    // At size 100 the drum stands from 20 to 80 with a radius of 29. The bottom oval comes first
    // and the body covers its upper half; the lid comes last and closes the top.
    const double x = s / 2, y = s / 2, r = s * 0.29, top = y - s * 0.3, bottom = y + s * 0.3, lid = s * 0.1;
    c.oval(x, bottom, r, lid).fill(colour("#6a3410"));
    c.rect(x - r, top, 2 * r, bottom - top).fillAcross(colour("#e0913a"), colour("#743b14"));
    c.rect(x - r * 0.62, top, r * 0.25, bottom - top).fill(Colour{1, 0.9, 0.7, 0.35});
    for (double at : {0.33, 0.68})
        c.rect(x - r * 1.04, top + (bottom - top) * at, r * 2.08, s * 0.035).fill(Colour{0.15, 0.07, 0.02, 0.55});
    c.oval(x, top, r, lid).fill(colour("#f0b25e"));
    c.oval(x, top, r * 0.8, lid * 0.72).fill(colour("#8c4c1c"));
    c.oval(x + r * 0.3, top, r * 0.2, lid * 0.22).fill(colour("soot"));
    const double dy = y + s * 0.06, d = s * 0.1; // a drop on its belly
    // The drop is a path of two mirrored curves from its tip down and back again, made with cairo
    // directly; the fill of the canvas then paints it.
    cairo_move_to(c.cr, x, dy - d * 1.5);
    cairo_curve_to(c.cr, x + d * 1.5, dy + d * 0.6, x + d * 0.8, dy + d * 1.3, x, dy + d * 1.3);
    cairo_curve_to(c.cr, x - d * 0.8, dy + d * 1.3, x - d * 1.5, dy + d * 0.6, x, dy - d * 1.5);
    c.fill(colour("soot"));
}

void log(Canvas& c, Point at, double s)
{
    const Colour face = colour("#a8713c");
    const double length = s * 0.42, r = s * 0.13;
    // The log lies around at: a is its near end at the left, b the far end, half as high as it is
    // long. n stands at right angles to that axis (0.45 - 0.5 * 0.9 = 0) and is about r long, so
    // the sides meet the round ends. The near end is painted last, over the body.
    const Point n{r * 0.45, r * 0.9}, a{at.x - length / 2, at.y + length * 0.25}, b = a + Point{length, -length * 0.5};
    c.shape({a - n, b - n, b + n, a + n}).fillDown(face.lighter(0.1), face.darker(0.55));
    c.oval(b.x, b.y, r, r).fill(face.darker(0.45));
    c.oval(a.x, a.y, r, r).fill(face.lighter(0.35));
    for (double ring : {0.6, 0.22})
        c.oval(a.x, a.y, r * ring, r * ring).stroke(face.darker(0.2), s * 0.02);
}

void ingot(Canvas& c, Point at, double s)
{
    const Colour face = colour("#8d9698");
    const double length = s * 0.42, r = s * 0.13;
    // A box seen from one corner: a is the lower left corner of the near end, and axis, w and up
    // are its three edges. Only the top, the near end and the right side are drawn, as the others
    // cannot be seen. The extra r in a balances the width of 2r and keeps the bar centred.
    const Point axis{length, -length * 0.5}, a{at.x - length / 2 - r, at.y + length * 0.25}, w{r * 2.0, r * 0.7},
        up{0, -r * 1.15};
    c.shape({a + up, a + up + axis, a + up + axis + w, a + up + w}).fill(face.lighter(0.4));
    c.shape({a, a + up, a + up + w, a + w}).fill(face);
    c.shape({a + w, a + w + up, a + w + up + axis, a + w + axis}).fill(face.darker(0.45));
}

void pile(Canvas& c, double s, void (*piece)(Canvas&, Point, double))
{
    // At size 100 the pieces lie at 33.5,57.5 and 65,70.25, and the last at 49.25,38.75 on top of
    // them. The order of the calls is the order of the heap.
    const double d = s * 0.15, m = s / 2;
    piece(c, {m - d * 1.1, m + d * 0.5}, s);
    piece(c, {m + d, m + d * 1.35}, s);
    piece(c, {m - d * 0.05, m - d * 0.75}, s);
}

void rifle(Canvas& c, double s)
{
    // The weapon is drawn level, in units of a hundredth of the size around the middle of the
    // square, and then turned by about 35 degrees with the muzzle up. Cairo turns clockwise for
    // positive angles, hence the minus. The state puts the canvas back afterwards.
    const Canvas::State state(c);
    cairo_translate(c.cr, s / 2, s / 2);
    cairo_rotate(c.cr, -0.62);
    cairo_scale(c.cr, s / 100, s / 100);
    const Colour steel = colour("#7f8688"), wood = colour("#9a6236");
    c.rect(4, -9, 48, 6).fillDown(steel.lighter(0.35), steel.darker(0.4));
    c.rect(44, -14, 4, 6).fill(steel.darker(0.3));
    c.round(-20, -12, 36, 14, 3).fillDown(steel.lighter(0.15), steel.darker(0.5));
    c.shape({{-18, -9}, {-50, -2}, {-52, 15}, {-42, 15}, {-16, 3}}).fillDown(wood.lighter(0.2), wood.darker(0.35));
    c.shape({{12, -3}, {32, -3}, {30, 4}, {12, 4}}).fill(wood);
    c.shape({{0, 2}, {10, 2}, {16, 22}, {6, 25}}).fill(steel.darker(0.45));
    c.shape({{-14, 2}, {-6, 2}, {-9, 17}, {-17, 15}}).fill(wood.darker(0.2));
    c.oval(-3, 5, 5, 5).stroke(steel, 2);
    c.round(-14, -19, 26, 6, 3).fill(steel.darker(0.3));
}

void pistol(Canvas& c, double s)
{
    const Canvas::State state(c);
    cairo_translate(c.cr, s / 2, s / 2);
    cairo_rotate(c.cr, -0.3);
    cairo_scale(c.cr, s / 100, s / 100);
    const Colour steel = colour("#83898a"), grip = colour("#6b4227");
    // The grip comes first and reaches one unit under the slide, so that no gap shows between
    // them.
    c.shape({{-36, -8}, {-14, -8}, {-18, 34}, {-40, 32}}).fillAcross(grip.lighter(0.25), grip.darker(0.3));
    c.round(-40, -28, 84, 21, 4).fillDown(steel.lighter(0.35), steel.darker(0.45));
    c.rect(-14, -9, 46, 6).fill(steel.darker(0.4));
    // Grooves at the back end of the slide.
    for (int i = 0; i < 5; ++i)
        c.rect(-36 + i * 4.5, -25, 2, 14).fill(colour("soot").faded(0.55));
    c.oval(-4, 3, 10, 9).stroke(steel.darker(0.2), 4);
    c.rect(36, -32, 4, 6).fill(steel.darker(0.2));
}

/// The jaws of a trap, open.
void jaws(Canvas& c, double s)
{
    const double m = s / 2;
    const Colour steel = colour("#8d9290");
    // A broad dark ring lies under the teeth, and a thin bright one at the end goes over their
    // feet.
    c.oval(m, s * 0.66, s * 0.4, s * 0.17).stroke(steel.darker(0.45), s * 0.07);
    c.oval(m, s * 0.66, s * 0.12, s * 0.06).fill(colour("#a8472c"));
    // The far row of teeth is drawn before the near one, which may overlap it.
    for (double side : {-1.0, 1.0})
        for (int i = 0; i < 5; ++i) {
            // The angles run from 0.14 to 0.86 of a half circle, evenly about the middle, which
            // leaves the two hinge ends free. A tooth is 0.24 of the size high, and its tip leans
            // inwards by 0.12 of its distance from the middle.
            const double a = M_PI * (0.14 + i * 0.18), x = m - std::cos(a) * s * 0.4,
                         y = s * 0.66 + side * std::sin(a) * s * 0.17;
            c.shape({{x - s * 0.05, y}, {x + s * 0.05, y}, {x + (m - x) * 0.12, y - s * 0.24}})
                .fillDown(steel.lighter(0.5), steel.darker(0.2));
        }
    c.oval(m, s * 0.66, s * 0.4, s * 0.17).stroke(steel, s * 0.03);
}

void spring(Canvas& c, double s)
{
    const Colour steel = colour("#9aa2a2");
    // Seven slanting turns from 0.2 to 0.8 of the height, every other one darker so that they can
    // be told apart; the thin light line makes them look round.
    for (int i = 0; i < 7; ++i) {
        const double y = s * (0.2 + i * 0.1);
        c.line({{s * 0.28, y}, {s * 0.72, y + s * 0.06}}).stroke(steel.darker(i % 2 ? 0.1 : 0.3), s * 0.07);
        c.line({{s * 0.3, y - s * 0.01}, {s * 0.6, y + s * 0.03}}).stroke(steel.lighter(0.5), s * 0.02);
    }
}

void nailBat(Canvas& c, double s)
{
    const Canvas::State state(c);
    cairo_translate(c.cr, s / 2, s / 2);
    cairo_rotate(c.cr, -0.8);
    cairo_scale(c.cr, s / 100, s / 100);
    // The nails go in before the wood, which hides their inner ends: they start 4 from the axis,
    // inside the bat, and stick out to 19 on alternate sides.
    for (int i = 0; i < 5; ++i) {
        const double x = 8 + i * 8, side = i % 2 ? 1 : -1;
        c.line({{x, side * 4}, {x + 4, side * 19}}).stroke(colour("zinc").lighter(0.3), 2.6);
    }
    const Colour wood = colour("#a8713c");
    c.shape({{-50, -4}, {-8, -5}, {20, -11}, {46, -11}, {52, 0}, {46, 11}, {20, 11}, {-8, 5}, {-50, 4}})
        .fillDown(wood.lighter(0.35), wood.darker(0.45));
    c.rect(-50, -5, 20, 10).fill(colour("#3a2a20"));
    c.oval(-50, 0, 4, 7).fill(colour("#5a412c"));
}

void chainsaw(Canvas& c, double s)
{
    const Canvas::State state(c);
    cairo_translate(c.cr, s / 2, s / 2);
    cairo_rotate(c.cr, -0.45);
    cairo_scale(c.cr, s / 100, s / 100);
    const Colour body = colour("#c4552a"), steel = colour("#9aa2a2");
    // The blade starts under the motor, and so does the rear handle, so both must be drawn before
    // the body.
    c.round(-6, -7, 56, 17, 8).fillDown(steel.lighter(0.4), steel.darker(0.35));
    // Ten teeth along each edge of the blade, from 0 to 48, just short of its end at 50.
    for (int i = 0; i < 10; ++i)
        for (double y : {-9.0, 10.0})
            c.rect(i * 5.0, y, 3, 3).fill(colour("iron"));
    c.oval(-30, 0, 17, 18).stroke(colour("#2a2724"), 6);
    c.round(-34, -18, 36, 36, 7).fillDown(body.lighter(0.25), body.darker(0.4));
    c.round(-28, -27, 26, 8, 4).fill(colour("#2a2724"));
    c.oval(-15, 2, 8, 8).fill(colour("soot"));
}

void plate(Canvas& c, double s)
{
    const Colour steel = colour("#8d9698");
    c.shape({{s * 0.14, s * 0.3}, {s * 0.7, s * 0.14}, {s * 0.88, s * 0.68}, {s * 0.3, s * 0.86}})
        .fillDown(steel.lighter(0.4), steel.darker(0.3));
    // The strip shares the two lower corners of the plate and adds 0.07 of the size as its
    // thickness.
    c.shape({{s * 0.3, s * 0.86}, {s * 0.88, s * 0.68}, {s * 0.88, s * 0.75}, {s * 0.3, s * 0.93}}).fill(steel.darker(0.55));
    // The rivets are given as fractions and scaled when drawn.
    for (const Point& p : std::vector<Point>{{0.24, 0.37}, {0.64, 0.25}, {0.77, 0.63}, {0.37, 0.75}})
        c.oval(p.x * s, p.y * s, s * 0.035, s * 0.035).fill(steel.darker(0.55));
    c.line({{s * 0.34, s * 0.46}, {s * 0.62, s * 0.38}}).stroke(Colour{1, 1, 0.95, 0.5}, s * 0.025);
}

void barbedWire(Canvas& c, double s)
{
    const Colour steel = colour("#9aa2a2");
    // Four overlapping loops make the coil; the barbs follow, crosses set by turns at its lower
    // and upper edge.
    for (int i = 0; i < 4; ++i)
        c.oval(s * (0.26 + i * 0.16), s / 2, s * 0.17, s * 0.3).stroke(steel.darker(i % 2 ? 0.1 : 0.3), s * 0.045);
    for (int i = 0; i < 9; ++i) {
        const Point p{s * (0.14 + 0.09 * i), s * (i % 2 ? 0.24 : 0.76)};
        c.line({p + Point{-s * 0.05, -s * 0.05}, p + Point{s * 0.05, s * 0.05}}).stroke(steel.lighter(0.4), s * 0.03);
        c.line({p + Point{s * 0.05, -s * 0.05}, p + Point{-s * 0.05, s * 0.05}}).stroke(steel.lighter(0.4), s * 0.03);
    }
}

void spikes(Canvas& c, double s)
{
    const Colour wood = colour("#a8713c");
    c.oval(s / 2, s * 0.76, s * 0.42, s * 0.14).fill(colour("#2c2018"));
    for (int i = 0; i < 5; ++i) {
        // Odd stakes stand lower and are shorter, as a front row between the taller even ones.
        const double x = s * (0.2 + i * 0.15), foot = s * (i % 2 ? 0.84 : 0.76), tip = s * (i % 2 ? 0.3 : 0.16);
        c.shape({{x - s * 0.055, foot},
                 {x - s * 0.05, tip + s * 0.18},
                 {x, tip},
                 {x + s * 0.05, tip + s * 0.18},
                 {x + s * 0.055, foot}})
            .fillAcross(wood.lighter(0.35), wood.darker(0.4));
    }
}

/// Four arrows from the middle to the corners, or back to it.
void arrows(Canvas& c, double s, bool out)
{
    const Colour ink = colour("bone");
    for (double x : {-1.0, 1.0})
        for (double y : {-1.0, 1.0}) {
            // Points are given along a diagonal and across it; x and y pick the corner. For the
            // lower right one, along 0.27 and across 0.11 gives 0.38 and 0.16 from the middle.
            const auto at = [&](double along, double across = 0) {
                return Point{s / 2 + x * (along + across) * s, s / 2 + y * (along - across) * s};
            };
            // head points back from the tip, whichever way the arrow goes. Outwards the tip is at
            // 0.38 and both strokes of the head start at 0.27; inwards the tip is at 0.11 and they
            // start at 0.22.
            const double tip = out ? 0.38 : 0.11, tail = out ? 0.11 : 0.38, head = out ? -0.11 : 0.11;
            c.line({at(tail), at(tip)}).stroke(ink, s * 0.085);
            c.line({at(tip + head, -head), at(tip), at(tip + head, head)}).stroke(ink, s * 0.085);
        }
}

// Keys must keep the @, since putSign looks up the full name. pile and arrows take one argument
// more than the table allows and are wrapped for that.
const std::map<std::string, std::function<void(Canvas&, double)>> drawn = {
    {"@oil", drum},
    {"@wood", [](Canvas& c, double s) { pile(c, s, log); }},
    {"@iron", [](Canvas& c, double s) { pile(c, s, ingot); }},
    {"@rifle", rifle},
    {"@pistol", pistol},
    {"@trap", jaws},
    {"@spring", spring},
    {"@bat", nailBat},
    {"@chainsaw", chainsaw},
    {"@plate", plate},
    {"@larger", [](Canvas& c, double s) { arrows(c, s, true); }},
    {"@smaller", [](Canvas& c, double s) { arrows(c, s, false); }},
    {"@wire", barbedWire},
    {"@spikes", spikes},
};

} // namespace

void putSign(Canvas& c, const std::string& name, double x, double y, double size)
{
    // An empty name has no @ and goes to icon as well.
    if (!name.starts_with('@'))
        return c.icon(name, x, y, size);
    // Rounded up, so that a size of 40.5 gets a layer of 41 and loses nothing at the edge.
    const int side = static_cast<int>(std::ceil(size));
    Canvas layer(side, side);
    // A name with an @ that is not in the table makes at throw std::out_of_range.
    drawn.at(name)(layer, size);
    // Below a size of 37.5 the rim stays at 1.2, so that it does not vanish on small signs. It
    // needs the separate layer to follow the outline of the sign and not the picture below.
    layer.rim(std::max(1.2, size * 0.032), colour("soot"), size * 0.02);
    c.picture(layer, x - size / 2, y - size / 2);
}

} // namespace art
