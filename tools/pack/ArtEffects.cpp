/*
 * Draws single frames of small animations and enters their drawing functions by name into a table
 * of recipes. Frame number and count become a time t from 0 to just below 1, and positions, sizes
 * and opacities are formulas of t, so a frame does not depend on those drawn before it. In the
 * loops, a moving part either comes round to its first position or has faded out when it jumps
 * back to its start. The burst runs once. The reminder is a still picture that reads no frame
 * number and takes its emoji as argument 0.
 */
#include <algorithm>
#include <cmath>

#include "ArtList.h"
#include "ArtSigns.h"

// Frames of animations. The arguments of each begin with the frame's number and their count.

namespace art {

namespace {

/// How far through the loop a frame stands, from 0 to 1.
double phase(const Args& args) { return (args.number(0, 1) - 1) / std::max(1.0, args.number(1, 1)); }

void gear(Canvas& c, double x, double y, double r, double turn, const Colour& face)
{
    // Four points make one tooth, two at full reach and two at 0.8 of it. With 10 teeth that is 40
    // points, 9 degrees apart, and the shape repeats every 36 degrees.
    constexpr int teeth = 10;
    std::vector<Point> points;
    for (int i = 0; i < teeth * 4; ++i) {
        const double a = (i + 0.5) * M_PI / (teeth * 2) + turn, reach = i % 4 < 2 ? r : r * 0.8;
        points.push_back({x + reach * std::cos(a), y + reach * std::sin(a)});
    }
    // The outline goes first, so the fill covers its inner half and about 2 units of soot stay
    // visible outside.
    c.shape(points).stroke(colour("soot"), 4);
    c.shape(points).fillDown(face.lighter(0.3), face.darker(0.4));
    c.oval(x, y, r * 0.55, r * 0.55).fill(face.darker(0.45));
    c.oval(x, y, r * 0.3, r * 0.3).fill(colour("soot"));
}

/// The busy indicator: a turning gear in a ring of lamps.
void busy(Canvas& c, const Args& args)
{
    const double t = phase(args), x = c.width / 2.0, y = c.height / 2.0, r = std::min(x, y);
    c.oval(x, y, r - 1, r - 1).fill(colour("soot").faded(0.72));
    // One loop turns the gear by exactly two teeth, 72 degrees, so the last frame leads into the
    // first without a jerk. Another number of teeth in gear() needs the 10 changed here too.
    gear(c, x, y, r * 0.56, t * 2 * M_PI / 10 * 2, colour("brass"));
    for (int i = 0; i < 12; ++i) {
        // Lamps start at the top and run clockwise. The value behind is how far the bright head
        // has moved past lamp i; adding 12 keeps fmod from going negative. At t = 0.25 the head is
        // at lamp 3 with opacity 1, lamp 2 has about 0.86, and lamp 4, just ahead, about 0.16.
        const double a = i * M_PI / 6 - M_PI / 2, behind = std::fmod(t * 12 - i + 12, 12) / 12;
        c.oval(x + r * 0.8 * std::cos(a), y + r * 0.8 * std::sin(a), r * 0.07, r * 0.07)
            .fill(colour("ember").lighter(0.2).faded(0.15 + 0.85 * std::pow(1 - behind, 2)));
    }
}

void puff(Canvas& c, double x, double y, double r, const Colour& smoke)
{
    // The outer colour is the same smoke at opacity 0, so the puff has no visible edge.
    c.oval(x, y, r, r).fillGlow(x, y, r, smoke, smoke.faded(0));
}

/// Men at work: a swinging hammer, sparks and dust, over the building site.
void worksite(Canvas& c, const Args& args)
{
    const double t = phase(args), w = c.width, h = c.height;
    // Goes 0, 1, 0 over one loop: the hammer is down at t = 0 and highest at t = 0.5.
    const double swing = std::pow(std::abs(std::sin(t * M_PI)), 0.7);
    for (int i = 0; i < 5; ++i) {
        // The five puffs are a fifth of a loop apart. Opacity reaches 0 as age nears 1, which
        // hides the jump back to the ground.
        const double age = std::fmod(t + i / 5.0, 1.0);
        puff(c, w * (0.3 + 0.12 * i) + 10 * std::sin(i * 2.4), h * (0.86 - 0.25 * age), 10 + 18 * age,
             colour("tan").faded(0.42 * (1 - age)));
    }
    const Point hit{w * 0.5, h * 0.72};
    {
        // The block ends the turned coordinates before the sparks, which are placed in plain
        // canvas coordinates.
        const Canvas::State state(c);
        cairo_translate(c.cr, w * 0.68, h * 0.7);
        // The sign lies to the left of the pivot, so a clockwise turn lifts it: from -6 degrees at
        // the blow to 56 at the top.
        cairo_rotate(c.cr, (-6 + 62 * swing) * M_PI / 180);
        putSign(c, "🔨", -w * 0.19, -h * 0.14, w * 0.6);
    }
    if (swing < 0.45)
        for (int i = 0; i < 9; ++i) {
            // The angles stay between 1.05 and 1.93 pi, which is the upper half because y grows
            // downwards. Reach shrinks as the hammer rises, from 25 at the blow to about 13 for
            // the shortest sparks.
            const double a = M_PI * (1.05 + i * 0.11), reach = 12 + 26 * (0.5 - swing) + 7 * (i % 3);
            const Point from{hit.x - 18 + reach * 0.55 * std::cos(a), hit.y + reach * 0.55 * std::sin(a)};
            c.line({from, {hit.x - 18 + reach * std::cos(a), hit.y + reach * std::sin(a)}}).stroke(colour("gold"), 2.4);
        }
}

/// A burst of light that grows and fades: finished at once. Shown at three times its size.
void burst(Canvas& c, const Args& args)
{
    const double t = phase(args), w = c.width, h = c.height, x = w / 2, y = h * 0.74;
    // Growth is quick at first and then slows, while the light fades almost evenly: at t = 0.5
    // grow is 0.75 and fade about 0.57.
    const double grow = 1 - std::pow(1 - t, 2), fade = std::pow(1 - t, 0.8);
    const Colour glow = colour("#ffd27a");
    {
        const Canvas::State state(c);
        cairo_translate(c.cr, x, y);
        // Halving the height turns the circles into a ring lying flat on the ground.
        cairo_scale(c.cr, 1, 0.5);
        const double r = w * (0.1 + 0.38 * grow);
        c.oval(0, 0, r, r).stroke(glow.faded(0.8 * fade), 1.5 + 4 * (1 - t));
        c.oval(0, 0, r, r).fillGlow(0, 0, r, glow.faded(0.6 * fade), glow.faded(0.05));
    }
    for (int i = 0; i < 5; ++i) {
        const double px = x + (i - 2) * w * 0.15, top = y - h * (0.25 + 0.42 * grow) - 5 * (i % 2);
        c.shape({{px - 3, y}, {px + 3, y}, {px + 1, top}, {px - 1, top}}).fillDown(glow.faded(0), glow.faded(0.75 * fade));
    }
    for (int i = 0; i < 16; ++i) {
        // The chances depend only on the spark's index, so each spark keeps its direction and
        // speed from frame to frame.
        const double a = chance(i, 1, 5) * 2 * M_PI, reach = grow * w * (0.18 + 0.26 * chance(i, 2, 5));
        const double px = x + reach * std::cos(a),
                     py = y - h * 0.12 - grow * h * 0.5 * chance(i, 3, 5) + reach * 0.4 * std::sin(a);
        c.oval(px, py, 1.6, 1.6).fill(colour("bone").faded(fade));
    }
}

void smoke(Canvas& c, const Args& args)
{
    const double t = phase(args), w = c.width, h = c.height;
    for (int i = 0; i < 4; ++i) {
        const double age = std::fmod(t + i / 4.0, 1.0);
        // Opacity peaks at an age of about 0.35 and is 0 from about 0.78 on; min() keeps the sine
        // from turning negative after that.
        puff(c, w * 0.5 + w * 0.22 * age + 4 * std::sin(age * 7 + i), h * (0.94 - 0.74 * age), w * (0.06 + 0.16 * age),
             colour("#b9aea0").faded(0.55 * std::sin(M_PI * std::min(1.0, age * 1.15 + 0.1))));
    }
}

/// Bubbles that rise and shine: COLOUR.
void bubbles(Canvas& c, const Args& args)
{
    const double t = phase(args), w = c.width, h = c.height;
    const Colour glow = args.colour(2, "#9fd84a");
    for (int i = 0; i < 6; ++i) {
        const double age = std::fmod(t + i / 6.0, 1.0), x = w * (0.5 + 0.14 * std::sin(i * 2.1 + age * 3)),
                     y = h * (0.92 - 0.66 * age);
        // The remainder gives three sizes, 2.5, 6 and 4.25 for the first three bubbles. The sine
        // is 0 at both ends of the rise, so bubbles appear and vanish softly.
        const double r = 2.5 + 3.5 * ((i * 5) % 3) / 2.0, show = std::sin(M_PI * age);
        puff(c, x, y, r * 2.4, glow.faded(0.35 * show));
        c.oval(x, y, r, r).fill(glow.faded(0.55 * show));
        c.oval(x - r * 0.3, y - r * 0.3, r * 0.3, r * 0.3).fill(Colour{1, 1, 0.9, 0.8 * show});
    }
}

void waves(Canvas& c, const Args& args)
{
    const double t = phase(args), x = c.width / 2.0, y = c.height / 2.0;
    for (int i = 0; i < 3; ++i) {
        const double age = std::fmod(t + i / 3.0, 1.0), r = x * (0.12 + 0.8 * age);
        for (double side : {0.0, M_PI}) {
            // Without a new sub-path, cairo would join the arc to the current point with a
            // straight line.
            cairo_new_sub_path(c.cr);
            cairo_arc(c.cr, x, y, r, side - 0.65, side + 0.65);
            c.stroke(colour("#f2b45a").faded(0.9 * (1 - age)), 3);
        }
    }
    c.oval(x, y, 4, 4).fill(colour("red").lighter(0.3 * std::sin(t * 2 * M_PI) + 0.3));
}

/// A balloon that points at a building: EMOJI.
void reminder(Canvas& c, const Args& args)
{
    const double w = c.width, r = w / 2 - 3, x = w / 2, y = r + 2;
    const auto balloon = [&](double in, const Colour& top, const Colour& bottom) {
        // The pointer comes before the disc, which hides its base. A larger inset narrows it and
        // lifts its tip, so the three layers called below leave even-looking borders.
        c.shape({{x - 9 + in, y + r * 0.8}, {x + 9 - in, y + r * 0.8}, {x, c.height - 2.0 - 1.8 * in}}).fill(bottom);
        c.oval(x, y, r - in, r - in).fillDown(top, bottom);
    };
    balloon(0, colour("soot"), colour("soot"));
    balloon(2, colour("gold"), colour("brass"));
    balloon(4.5, colour("bone"), colour("sand"));
    putSign(c, args.text(0), x, y, r * 1.4);
}

} // namespace

void addEffects(Recipes& recipes)
{
    // The functions are local to this source, so an effect can be reached from elsewhere only
    // through its entry here.
    const Recipes all = {
        {"busy", busy},       {"worksite", worksite}, {"burst", burst},       {"smoke", smoke},
        {"bubbles", bubbles}, {"waves", waves},       {"reminder", reminder},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
