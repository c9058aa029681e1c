/*
 * Paints plates, buttons, badges and strips by stacking simple shapes on a canvas, and enters
 * these painters by name in the table of recipes. Most of them take the canvas's size, paint a
 * dark base, then a metal edge and a face inset from it, and put a sign or text on top. Later
 * shapes cover earlier ones, so the order of the calls is part of the look. Words in the arguments
 * choose colours, signs and states such as "down". Some measures are fixed pixels and don't follow
 * the canvas's size.
 */
#include <algorithm>
#include <cmath>

#include "ArtList.h"
#include "ArtSigns.h"

// Pieces of the main interface, and the strips that screens share with it.

namespace art {

namespace {

void rivet(Canvas& c, double x, double y, double r)
{
    // The shadow is larger and sits lower: it shows 0.7 of r below the rivet, while its top stays
    // hidden behind it.
    c.oval(x, y + r * 0.4, r * 1.3, r * 1.3).fill(Colour{0, 0, 0, 0.5});
    c.oval(x, y, r, r).fillDown(colour("gold"), colour("brass").darker(0.5));
}

/// Sheet iron with a worn upper edge.
void sheet(Canvas& c, double x, double y, double w, double h)
{
    c.rect(x, y, w, h).fillDown(colour("#4b4037"), colour("#2a221b"));
    c.rect(x, y, w, 2).fill(colour("brass").darker(0.15));
    c.rect(x, y + 2, w, 1.2).fill(colour("soot"));
}

/// The band behind a building's or obstacle's buttons; it is stretched as a whole.
void strip(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(colour("#6e5432"), colour("#3f3020"));
    // The grain comes before the edges, so it doesn't roughen them.
    c.grain(0.2, 3, 21);
    c.rect(0, 0, w, 2).fill(colour("brass"));
    c.rect(0, h - 4, w, 4).fillDown(colour("soot"), colour("brass").darker(0.45));
}

/// What the picture of a building lies on.
void plinth(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 8).fill(colour("soot"));
    c.cut(1, 1, w - 2, h - 2, 8).fillDown(colour("brass"), colour("leather").darker(0.3));
    c.cut(4, 4, w - 8, h - 8, 6).fill(colour("soot"));
    c.cut(5, 5, w - 10, h - 10, 5).fillDown(colour("#5f6a5c"), colour("#262a22"));
    // The outer colour is the inner one with no opacity, so the light fades out without tinting
    // the plate.
    c.cut(5, 5, w - 10, h - 10, 5).fillGlow(w / 2, h * 0.4, w * 0.6, Colour{1, 0.9, 0.68, 0.4}, Colour{1, 0.9, 0.68, 0});
}

/// Background of a notice, widest where it is stretched.
void notice(Canvas& c, const Args&)
{
    c.rect(0, 0, c.width, c.height).fill(colour("soot").faded(0.9));
    c.rect(0, 1, c.width, 1.5).fill(colour("brass"));
    c.rect(0, c.height - 2.5, c.width, 1.5).fill(colour("brass").darker(0.3));
}

/// The plate takes the upper `args[0]` pixels. What is below stays clear, for the controls that hang from it.
void hudTop(Canvas& c, const Args& args)
{
    // The 6 leaves room for the dark stroke along the lower edge, half of which falls below it.
    // With 140 as argument, low is 134 and the stroke ends at 137. The left part hangs deeper than
    // the bar as long as low is above 88.
    const double w = c.width, bar = 88, low = args.number(0, c.height) - 6;
    const std::vector<Point> edge = {{0, 0}, {w, 0}, {w, bar}, {152, bar}, {132, low}, {0, low}};
    {
        const Canvas::State state(c);
        // Sheet and grain cover the whole canvas, and this clip gives them their shape. It must
        // end before the edge is stroked, or the outer half of the lines would be lost.
        c.shape(edge).clip();
        sheet(c, 0, 0, w, c.height);
        c.grain(0.24, 2.5, 31);
        c.rect(238, 8, 302, 74).fill(Colour{0, 0, 0, 0.3});
    }
    // These are the points of edge without its top corners. The line is left open, so no brass
    // runs along the top or the sides.
    const std::vector<Point> lower = {{w, bar}, {152, bar}, {132, low}, {0, low}};
    c.line(lower).stroke(colour("soot"), 6);
    c.line(lower).stroke(colour("brass").darker(0.1), 2.6);
    // The first rivet stands right of the slope, which ends at 152. A width of 640 gets six, from
    // 170 to 630.
    for (double x = 170; x < w; x += 92)
        rivet(c, x, bar - 8, 2.6);
}

void hudBottom(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    // The sheet starts 6 down. The rows above it take a shadow that darkens towards the bar.
    sheet(c, 0, 6, w, h - 6);
    c.grain(0.24, 2.5, 32);
    c.rect(0, 0, w, 6).fillDown(Colour{0, 0, 0, 0}, Colour{0, 0, 0, 0.6});
    c.rect(0, h - 3, w, 3).fill(colour("soot"));
}

void hudButton(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    // Any other word gives the raised look. Pressed, the face takes darker colours and loses its
    // glow.
    const bool down = args.text(0) == "down";
    c.cut(2, 2, w - 4, h - 4, 8).fill(colour("soot"));
    c.cut(3, 3, w - 6, h - 6, 8).fillDown(colour("hide"), colour("bark").darker(0.3));
    c.cut(5.5, 5.5, w - 11, h - 11, 6).fillDown(colour(down ? "umber" : "leather"), colour(down ? "bark" : "umber"));
    if (!down)
        c.oval(w / 2, h * 0.4, w * 0.42, h * 0.36)
            .fillGlow(w / 2, h * 0.4, w * 0.42, Colour{1, 0.85, 0.6, 0.2}, Colour{1, 0.85, 0.6, 0});
}

void sceneButton(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, r = h / 2 - 2;
    // The plate's right end is meant to vanish under the disc. At 100 by 100 it ends at x = 60,
    // and its corners there lie within the disc's radius of 49.5.
    c.shape({{0, 8}, {w * 0.6, 8}, {w * 0.6, h - 4}, {0, h - 4}}).fillDown(colour("hide"), colour("bark"));
    c.oval(w / 2, h / 2, r + 1.5, r + 1.5).fill(colour("soot"));
    c.oval(w / 2, h / 2, r, r).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.oval(w / 2, h / 2, r - 4, r - 4).fillDown(colour("bark"), colour("leather"));
    putSign(c, args.text(0), w / 2, h / 2, h * 0.72);
}

/// Icon, bar and button of a running queue lie on this.
void queueBar(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.shape({{0, 1}, {w - 14, 1}, {w - 1, h / 2}, {w - 14, h - 1}, {0, h - 1}}).fill(colour("soot").faded(0.82));
    // The points run from the upper left round the tip to the lower left, so the left side gets no
    // brass.
    c.line({{0, 1.5}, {w - 14, 1.5}, {w - 2, h / 2}, {w - 14, h - 1.5}, {0, h - 1.5}}).stroke(colour("brass").darker(0.2), 1.6);
}

void rechargeBack(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 7).fill(colour("soot"));
    c.cut(1.5, 1.5, w - 3, h - 3, 6).fillDown(colour("gold"), colour("rust"));
    c.cut(4, 4, w - 8, h - 8, 4).fillDown(colour("#33402a"), colour("#1c2417"));
}

void vipPlate(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 2, w, h - 4, 9).fill(colour("soot"));
    c.cut(1.5, 3.5, w - 3, h - 7, 8).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.cut(4, 6, w - 8, h - 12, 6).fillDown(colour("purple").darker(0.2), colour("purple").darker(0.6));
    // Place and size of the text are pixels, while the plates follow the canvas. Another height
    // needs other numbers here.
    c.text("VIP", 30, 31, 19, colour("gold"));
}

/// The badge of a VIP level.
void vipBadge(Canvas& c, const Args& args)
{
    // The smaller side sets the radius, so the badge stays round. With 80 by 80, r is 39, and the
    // two texts are about 14 and 37 high.
    const double w = c.width, h = c.height, r = std::min(w, h) / 2 - 1;
    c.oval(w / 2, h / 2, r, r).fill(colour("soot"));
    c.oval(w / 2, h / 2, r - 1.5, r - 1.5).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.oval(w / 2, h / 2, r - 6, r - 6).fillDown(colour("purple").lighter(0.1), colour("purple").darker(0.6));
    c.text("VIP", w / 2, h * 0.27, r * 0.36, colour("gold"));
    c.text(args.text(0), w / 2, h * 0.57, r * 0.95, colour("bone"));
}

/// A plate of the map's tools: SIGN [down].
void mapTool(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const bool down = args.text(1) == "down";
    c.cut(0, 0, w, h, 8).fill(colour("soot").faded(0.9));
    c.cut(1.5, 1.5, w - 3, h - 3, 7).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.cut(3.5, 3.5, w - 7, h - 7, 5.5).fillDown(colour(down ? "umber" : "leather"), colour(down ? "bark" : "umber"));
    if (!down)
        c.rect(8, 4.5, w - 16, 1.2).fill(colour("gold").faded(0.4));
    // The pressed sign is a little smaller, so it seems to sink with the plate.
    putSign(c, args.text(0), w / 2, h / 2, h * (down ? 0.74 : 0.8));
}

/// A medal of the main screen's side buttons: COLOUR SIGN [FRAME COUNT]. With frames it beats and a light
/// runs over it.
void medal(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, x = w / 2, y = h / 2, r = std::min(w, h) / 2 - 1;
    const Colour face = args.colour(0, "rust");
    // Frames count from 1, and COUNT must not be 0. With 8 frames, the first has phase 0, the
    // third 0.25 and a beat of 1, the seventh 0.75 and a beat of -1. The eighth stops at 0.875, so
    // the first follows it without a doubled picture. Without frames the beat is 0 and the medal
    // rests.
    const double phase = (args.number(2, 1) - 1) / args.number(3, 1), beat = args.size() > 2 ? std::sin(phase * 2 * M_PI) : 0;
    c.oval(x, y + 1, r, r - 0.5).fill(colour("soot").faded(0.9));
    c.oval(x, y, r - 1.5, r - 1.5).fillDown(colour("gold"), colour("brass").darker(0.55));
    c.oval(x, y, r - 4.5, r - 4.5).fill(colour("soot").faded(0.8));
    c.oval(x, y, r - 5.5, r - 5.5).fillGlow(x, y - r * 0.3, r * 1.3, face.lighter(0.22 + 0.12 * beat), face.darker(0.55));
    if (args.size() > 2) {
        const Canvas::State state(c);
        c.oval(x, y, r - 5.5, r - 5.5).clip();
        // The band travels from 2.2 r left of the middle to 2.2 r right of it. With r = 40 that is
        // -88 to 88, while the face covers -34.5 to 34.5, so the light enters and leaves unseen.
        const double at = x - r * 2.2 + phase * r * 4.4;
        c.shape({{at - 7, 0}, {at + 7, 0}, {at - 9, h}, {at - 23, h}}).fill(Colour{1, 0.95, 0.8, 0.4});
    }
    // Outside the clip and after the light, so the band passes behind the sign.
    putSign(c, args.text(1), x, y, r * (1.36 + 0.07 * beat));
}

/// A tile of a menu: COLOUR SIGN [SIGN] [down].
void menuTile(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    // The state is the last argument, wherever that falls, so there must be at least one argument.
    const bool down = args.text(args.size() - 1) == "down";
    const Colour face = args.colour(0, "leather");
    c.cut(0, 0, w, h, 11).fill(colour("soot"));
    c.cut(1.5, 1.5, w - 3, h - 3, 10).fillDown(colour("brass"), colour("leather").darker(0.3));
    c.cut(4, 4, w - 8, h - 8, 8).fillDown(face.darker(down ? 0.4 : 0.05), face.darker(down ? 0.7 : 0.5));
    if (!down)
        c.cut(4, 4, w - 8, h - 8, 8).fillGlow(w / 2, h * 0.4, w * 0.5, face.lighter(0.3).faded(0.8), face.faded(0));
    const double size = w * (down ? 0.66 : 0.7);
    // The word "down" counts as an argument too, which moves the limit. COLOUR SIGN down has three
    // and no second sign, COLOUR SIGN SIGN has three and shows one.
    const bool second = args.size() > (down ? 3u : 2u);
    // With a second sign the first moves 5% up and left, to make room at the lower right.
    putSign(c, args.text(1), w / 2 - (second ? w * 0.05 : 0), h / 2 - (second ? h * 0.05 : 0), size);
    if (second)
        putSign(c, args.text(2), w * 0.73, h * 0.73, size * 0.56);
}

/// The side buttons that show a picture and a time: [open]. The open one is laid over its picture.
void pictureFrame(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const bool open = args.text(0) == "open", down = args.text(0) == "down";
    // The frame is 66 wide and centred, whatever the canvas's width. The open one starts lower and
    // is 62 high instead of 58.
    const double left = w / 2 - 33, top = open ? 17 : 2, side = 66;
    const auto ring = [&](double in, const Colour& a, const Colour& b) {
        // Even-odd leaves out what lies inside both outlines. When open, outer and inner cut
        // therefore have to stand in one path and be filled by one call, and the picture shows
        // through a hole with a border of 6.
        cairo_set_fill_rule(c.cr, CAIRO_FILL_RULE_EVEN_ODD);
        c.cut(left + in, top + in, side - 2 * in, (open ? side - 4 : side - 8) - 2 * in, 8 - in * 0.5);
        if (open)
            c.cut(left + 6, top + 6, side - 12, side - 16, 4);
        c.fillDown(a, b);
    };
    ring(0, colour("soot"), colour("soot"));
    ring(1.5, colour("gold"), colour("brass").darker(0.5));
    if (!open) {
        // A closed frame has no hole, so this paints its face. The dark label at the bottom comes
        // after it and covers its lower part.
        ring(4.5, colour(down ? "bark" : "leather"), colour("umber"));
        c.cut(1, h - 23, w - 2, 22, 6).fill(colour("soot").faded(0.85));
        c.cut(2, h - 22, w - 4, 20, 5).stroke(colour("brass").darker(0.2), 1.4);
    }
}

/// A line under the map's tools, fading to its ends.
void toolLine(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.shape({{0, 0}, {w, 0}, {w - 14, h - 1}, {14, h - 1}}).fill(colour("soot").faded(0.85));
    // The brass is inset from the dark shape, which stays visible as an outline around it.
    const std::vector<Point> edge = {{3, 1.6}, {w - 3, 1.6}, {w - 15, h - 2.6}, {15, h - 2.6}};
    c.shape(edge).fillDown(colour("#3a3028"), colour("#2a221b"));
    c.shape(edge).stroke(colour("brass").darker(0.1), 2.2);
}

/// A switch with a knob: on or off.
void toggle(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, r = h / 2;
    const bool on = args.text(0) == "on";
    c.round(0, 0, w, h, r).fill(colour("soot"));
    c.round(1.5, 1.5, w - 3, h - 3, r - 1.5).fillDown(colour("brass").darker(0.4), colour("gold").darker(0.1));
    c.round(4, 4, w - 8, h - 8, r - 4).fillDown(colour(on ? "moss" : "soot"), colour(on ? "green" : "umber"));
    // The knob's centre keeps half the height from the end. At 80 by 40 it is at 60 when on and at
    // 20 when off.
    const double x = on ? w - r : r;
    c.oval(x, r + 1, r - 4, r - 4).fill(Colour{0, 0, 0, 0.5});
    c.oval(x, r, r - 5, r - 5).fillDown(colour(on ? "bone" : "concrete"), colour(on ? "tan" : "grey"));
}

/// The flag of a language: EMOJI.
void flag(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 6).fill(colour("soot"));
    c.cut(1.5, 1.5, w - 3, h - 3, 5).fillDown(colour("brass"), colour("leather").darker(0.2));
    // The clip holds until the function ends, so the frame has to be painted before it.
    const Canvas::State state(c);
    c.cut(4.5, 4.5, w - 9, h - 9, 3).clip();
    // Larger than the window, so the clip cuts its edges and the flag fills the opening: for a
    // width of 60 it is 62.4 against 51.
    c.symbol(args.text(0), w / 2, h / 2, w * 1.04);
    c.rect(0, 0, w, h / 2).fillDown(Colour{1, 1, 1, 0.16}, Colour{1, 1, 1, 0});
}

/// A survivor's row where a march is chosen: a wall with room for the picture at the left.
void heroRow(Canvas& c, const Args&)
{
    card(c, Args(std::vector<std::string>{}));
    // This well and its edge are fixed pixels at the left and reach down to 192, so the row must
    // be higher than that.
    c.cut(10, 10, 202, 182, 8).fill(colour("soot").faded(0.75));
    c.cut(11.5, 11.5, 199, 179, 7).stroke(colour("brass").darker(0.25), 2);
}

/// Lies over what can't be chosen.
void veil(Canvas& c, const Args&) { c.rect(0, 0, c.width, c.height).fill(colour("soot").faded(0.66)); }

/// Survivors who say thanks, for the question whether the game is liked.
void thanks(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(colour("#7a3a24"), colour("#2a1a14"));
    c.rect(0, 0, w, h).fillGlow(w / 2, h * 0.9, w * 0.5, colour("#ffc060").faded(0.85), colour("#ff8a30").faded(0));
    for (int i = 0; i < 18; ++i) {
        // The half circle is split into 18 parts of 10 degrees, counted from the left. In each the
        // ray runs from 2 to 6.5 degrees, which leaves gaps of 5.5. Rays are as long as the canvas
        // is wide, so they run out at its sides.
        const double a = M_PI * (i + 0.2) / 18, b = M_PI * (i + 0.65) / 18;
        c.shape({{w / 2, h * 0.95},
                 {w / 2 - std::cos(a) * w, h * 0.95 - std::sin(a) * w},
                 {w / 2 - std::cos(b) * w, h * 0.95 - std::sin(b) * w}})
            .fill(colour("gold").faded(0.09));
    }
    // The stars form an arch: the middle one is 62 large, its neighbours 54 and 9 lower, the outer
    // ones 46 and 18 lower.
    for (int i = 0; i < 5; ++i)
        putSign(c, "⭐", w / 2 + (i - 2) * 74.0, h * 0.34 + 9 * std::abs(i - 2), 62 - 8 * std::abs(i - 2));
    const char* const crowd[] = {"🙌", "🎖️", "❤️", "🏆", "👍"};
    // The loop's 5 must match the list. Spacing is in pixels, and the row needs a width of about
    // 456.
    for (int i = 0; i < 5; ++i)
        putSign(c, crowd[i], w / 2 + (i - 2) * 100.0, h * 0.76, 56);
    // Last here, so that the grain covers signs and rays alike.
    c.grain(0.14, 2, 5);
}

/// An edge between a tab bar and its content: lit above or below.
void edgeStrip(Canvas& c, const Args&)
{
    c.rect(0, 0, c.width, c.height).fillDown(colour("brass"), colour("leather").darker(0.4));
    c.rect(0, c.height - 1.5, c.width, 1.5).fill(colour("soot"));
    c.rect(0, 0, c.width, 1).fill(colour("gold").faded(0.7));
}

} // namespace

void addHud(Recipes& recipes)
{
    // A painter can be found by name once it is listed here. The insert below keeps an entry that
    // already has the same name, so names must be unique among the groups of recipes.
    const Recipes all = {
        {"strip", strip},
        {"plinth", plinth},
        {"notice", notice},
        {"hudTop", hudTop},
        {"hudBottom", hudBottom},
        {"hudButton", hudButton},
        {"sceneButton", sceneButton},
        {"queueBar", queueBar},
        {"rechargeBack", rechargeBack},
        {"vipPlate", vipPlate},
        {"vipBadge", vipBadge},
        {"mapTool", mapTool},
        {"medal", medal},
        {"menuTile", menuTile},
        {"pictureFrame", pictureFrame},
        {"toolLine", toolLine},
        {"toggle", toggle},
        {"edgeStrip", edgeStrip},
        {"flag", flag},
        {"heroRow", heroRow},
        {"veil", veil},
        {"thanks", thanks},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
