/*
 * Draws the moving figures of the game, three walkers and a truck, from simple shapes with dark
 * outlines. The walkers use Puppet, which moves and scales the canvas to a figure 100 units high
 * and restores it when it goes out of scope, so ground shadows are drawn before it is made. The
 * truck uses Rig, which leaves the canvas alone and projects points in the vehicle's own measure
 * onto the picture. Nothing sorts out hidden parts except the order of drawing, so moving a call
 * changes what covers what. A phase that grows by 1 brings the same pose again, which lets frames
 * loop.
 */
#include "ArtFigures.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <vector>

namespace art {

namespace {

// Slightly transparent, so outlines take on a little of what lies under them.
const Colour ink{0.06, 0.045, 0.035, 0.92};

/// Draws in a figure's own measure: 100 from foot to crown, looking to the right.
class Puppet {
public:
    // The rim width is in figure units and so has to grow as the figure shrinks. Up to a height of
    // about 81 it comes to 1.3 canvas units: at 50 it is 2.6 times a scale of 0.5. Taller figures
    // use 1.6 units, which grow with them. The height must be above zero.
    Puppet(Canvas& canvas, Point foot, double high, double facing) : c(canvas), state_(canvas), line_(std::max(1.6, 130 / high))
    {
        cairo_translate(c.cr, foot.x, foot.y);
        // A facing of -1 mirrors the figure. Zero must not be passed, as cairo cannot invert such
        // a scale and the context goes into an error state.
        cairo_scale(c.cr, high / 100 * facing, high / 100);
    }

    Canvas& c;

    void limb(const std::vector<Point>& joints, double width, const Colour& face) const
    {
        // The same line is drawn three times: a wide one for the rim, the face over it, then a
        // thin light streak.
        c.line(joints).stroke(ink, width + 2 * line_);
        c.line(joints).stroke(face, width);
        std::vector<Point> lit = joints;
        // The streak moves up and towards the figure's back, in proportion to the width, so it
        // stays inside the limb.
        for (Point& p : lit)
            p.x -= width * 0.18, p.y -= width * 0.12;
        c.line(lit).stroke(face.lighter(0.22).faded(0.75), width * 0.32);
    }
    void body(const std::vector<Point>& outline, const Colour& face) const
    {
        // Half of the stroke lies inside the outline and is covered by the fill, so the visible
        // rim is one line_ wide, as on limbs and balls.
        c.shape(outline).stroke(ink, 2 * line_);
        c.shape(outline).fillAcross(face.lighter(0.16), face.darker(0.38));
    }
    void ball(double x, double y, double rx, double ry, const Colour& face) const
    {
        c.oval(x, y, rx + line_, ry + line_).fill(ink);
        c.oval(x, y, rx, ry).fillAcross(face.lighter(0.2), face.darker(0.3));
    }

private:
    // Saves the canvas before the constructor's body changes it, and restores it when the Puppet
    // is destroyed.
    Canvas::State state_;
    double line_;
};

// Takes canvas coordinates, not figure units, so it has to be called before a Puppet is made.
void shade(Canvas& c, Point foot, double width)
{
    c.oval(foot.x + width * 0.2, foot.y, width, width * 0.36).fill(Colour{0.03, 0.02, 0.01, 0.32});
}

/// Solid blocks of a vehicle that may point anywhere: f runs forwards, s to its right, h upwards.
class Rig {
public:
    Rig(Canvas& canvas, Point middle, double degrees) : c(canvas), middle_(middle)
    {
        // The angle is meant as seen in the picture. Dividing by flat makes up for the flattening
        // in at(): for 45 degrees the forward vector is about (0.50, 0.87), and 0.87 times 0.58 is
        // 0.50 again, which is 45 degrees on the canvas.
        const double a = degrees * M_PI / 180, x = std::cos(a), y = std::sin(a) / flat, length = std::hypot(x, y);
        forward_ = {x / length, y / length};
    }

    Canvas& c;

    Point at(double f, double s, double h) const
    {
        // Ground distances are flattened in y, while height is taken off y in full. At 0 degrees,
        // at(10, 5, 3) lies 10 to the right of the middle and 5 * 0.58 - 3 = -0.1 below it.
        return {middle_.x + forward_.x * f - forward_.y * s, middle_.y + (forward_.y * f + forward_.x * s) * flat - h};
    }
    /// How far in front a place lies: what is drawn later covers what is drawn before.
    double depth(double f, double s) const { return forward_.y * f + forward_.x * s; }

    // Draws only the sides turned to the viewer, then the top. The limits must be given in rising
    // order, since each side's outward direction assumes it. A box hides nothing by itself, so
    // callers draw the farther boxes first.
    void box(double f0, double f1, double s0, double s1, double h0, double h1, const Colour& paint) const
    {
        const auto side = [&](Point from, Point to, Point out) {
            const Point normal{forward_.x * out.x - forward_.y * out.y, forward_.y * out.x + forward_.x * out.y};
            // A side whose normal points up the picture or almost sideways cannot be seen.
            // Opposite sides have opposite normals, so at most two of the four remain.
            if (normal.y <= 0.02)
                return;
            // Light comes from the left. A side with normal (-0.8, 0.6) gets 0.144 and is
            // lightened, one with (0.8, 0.6) gets -0.304 and is darkened by 0.456.
            const double light = -normal.x * 0.28 - 0.08;
            const Colour face = light > 0 ? paint.lighter(light) : paint.darker(-light * 1.5);
            const std::vector<Point> quad = {at(from.x, from.y, h0), at(to.x, to.y, h0), at(to.x, to.y, h1),
                                             at(from.x, from.y, h1)};
            c.shape(quad).stroke(ink, 1.4);
            c.shape(quad).fillDown(face.lighter(0.05), face.darker(0.2));
        };
        side({f1, s0}, {f1, s1}, {1, 0});
        side({f0, s1}, {f0, s0}, {-1, 0});
        side({f0, s1}, {f1, s1}, {0, 1});
        side({f1, s0}, {f0, s0}, {0, -1});
        const std::vector<Point> top = {at(f0, s0, h1), at(f1, s0, h1), at(f1, s1, h1), at(f0, s1, h1)};
        c.shape(top).stroke(ink, 1.4);
        c.shape(top).fill(paint.lighter(0.24));
    }

private:
    // How much the ground's depth shrinks on the picture. The constructor and at() must use the
    // same value, or vehicles point the wrong way.
    static constexpr double flat = 0.58;
    Point middle_, forward_;
};

} // namespace

// Draws from back to front: legs, pack, coat, arm, weapon, head. Seen from behind, the pack moves
// in front of the coat and the weapon is left out.
void soldier(Canvas& c, Point foot, double high, const Colour& coat, double phase, double facing, bool fromBehind)
{
    shade(c, foot, high * 0.24);
    const Puppet p(c, foot, high, facing);
    // The feet swing by up to 13 units in opposite directions. As y grows downwards, bob lowers
    // everything above the legs, by 2.5 when the feet pass each other and by 0 at full stride.
    const double step = std::sin(phase * 2 * M_PI) * 13, bob = std::abs(std::cos(phase * 2 * M_PI)) * 2.5;
    const Colour trousers = coat.darker(0.35).mix(colour("hide"), 0.25), skin = colour("#c08c62");
    // The hip joint at -46 stays fixed and is hidden by the coat, whose hem reaches to -44 or
    // lower, so the bobbing opens no gap.
    p.limb({{-2, -46}, {-4 - step * 0.3, -24}, {-5 - step, -3}}, 10, trousers.darker(0.15));
    p.limb({{4, -46}, {6 + step * 0.4, -25}, {4 + step, -3}}, 10, trousers);
    if (!fromBehind)
        p.limb({{-13, -74 + bob}, {-19, -56 + bob}}, 16, colour("hide")); // the pack
    p.body({{-12, -80 + bob}, {12, -80 + bob}, {13, -44 + bob}, {-12, -42 + bob}}, coat);
    if (fromBehind)
        p.body({{-11, -78 + bob}, {11, -78 + bob}, {12, -52 + bob}, {-12, -52 + bob}}, colour("hide"));
    p.limb({{11, -74 + bob}, {17, -60 + bob}, {24, -62 + bob}}, 7.5, coat);
    if (!fromBehind) {
        c.line({{8, -52 + bob}, {38, -72 + bob}}).stroke(ink, 8);
        c.line({{8, -52 + bob}, {38, -72 + bob}}).stroke(colour("steel"), 4);
    }
    p.ball(1, -90 + bob, 8.5, 9.5, skin);
    c.shape({{-9, -91 + bob}, {-8, -101 + bob}, {6, -102 + bob}, {11, -93 + bob}, {15, -91 + bob}, {-9, -89 + bob}})
        .fill(coat.darker(0.25));
}

// The value of look picks the shirt, skin and hair and must not be negative, because the remainder
// is used as an array index. Shirt and skin repeat together only after 15 looks.
void zombie(Canvas& c, Point foot, double high, int look, double phase, double facing)
{
    static const char* const shirts[] = {"#6b5a4a", "#7d3a2e", "#4a5a68", "#8a7a54", "#5a4a5e"};
    static const char* const skins[] = {"#8fa070", "#a3a67c", "#7d9078"};
    const Colour shirt = colour(shirts[look % 5]), skin = colour(skins[look % 3]);
    // Shifting the phase by 0.37 for each look keeps a crowd from swaying in step.
    const double sway = std::sin((phase + look * 0.37) * 2 * M_PI), step = sway * 8;
    shade(c, foot, high * 0.26);
    const Puppet p(c, foot, high, facing);
    // The far arm goes before the body and the near arm after it; their hands move in opposite
    // directions.
    p.limb({{4, -74}, {22, -72 - sway * 3}, {36, -78 - sway * 6}}, 7, skin.darker(0.25));
    p.limb({{-3, -44}, {0 - step * 0.4, -23}, {-8 - step, -3}}, 10, shirt.darker(0.55));
    p.limb({{4, -44}, {9 + step * 0.4, -25}, {6 + step, -3}}, 10, shirt.darker(0.45));
    p.body({{-12, -76}, {-4, -83}, {9, -82}, {14, -70}, {11, -56}, {15, -41}, {8, -46}, {2, -38}, {-4, -46}, {-11, -40}}, shirt);
    c.shape({{2, -66}, {9, -62}, {4, -54}, {-1, -58}}).fill(colour("#7a2418").faded(0.85));
    p.limb({{-6, -75}, {-2, -60}, {18, -62 + sway * 5}, {30, -66 + sway * 8}}, 7.5, skin);
    // A short sleeve in the shirt's colour over the top of the near arm, covering the joint at the
    // shoulder.
    p.limb({{-7, -75}, {-4, -64}}, 10, shirt);
    p.ball(7, -91, 8.5, 9.5, skin);
    // Every third look is bald, and it is the one with the second skin colour, since both use the
    // same remainder.
    if (look % 3 != 1)
        c.shape({{-2, -92}, {-3, -100}, {5, -104}, {13, -100}, {14, -95}, {6, -97}}).fill(colour("#2f261e"));
    c.oval(10.5, -92, 2.6, 2.4).fill(ink);
    c.oval(10.8, -92, 1.5, 1.4).fill(colour("#ffd45a"));
    c.line({{8, -85}, {14, -86}}).stroke(colour("#4a1a14"), 2.6);
}

// The figure is always mirrored, so negative x is to the right in the picture. Club and far arm
// come first, then legs, trunk, head and near arm.
void brute(Canvas& c, Point foot, double high, double phase)
{
    const double sway = std::sin(phase * 2 * M_PI);
    const Colour skin = colour("#93a070"), cloth = colour("#5d4632"), rag = colour("#7d3428");
    c.oval(foot.x + high * 0.1, foot.y, high * 0.46, high * 0.13).fill(Colour{0.03, 0.02, 0.01, 0.38});
    const Puppet p(c, foot, high, -1);
    // Added only to the upper points of the trunk and to what hangs on them; the waist and hips
    // stay still, so the body seems to breathe.
    const double up = sway * 1.2;
    // A lamp post is its club.
    const Point hand{-40, -34 + sway * 2};
    c.line({hand + Point{10, 26}, hand + Point{-20, -52}}).stroke(ink, 9.5);
    c.line({hand + Point{10, 26}, hand + Point{-20, -52}}).stroke(colour("steel"), 6);
    c.line({hand + Point{9, 24}, hand + Point{-21, -52}}).stroke(colour("zinc").faded(0.7), 1.6);
    p.body({hand + Point{-30, -58}, hand + Point{-12, -64}, hand + Point{-8, -50}, hand + Point{-26, -44}}, colour("concrete"));
    p.limb({{-25, -74 + up}, {-41, -54 + up}, hand}, 15, skin.darker(0.22));
    p.ball(hand.x, hand.y, 8.5, 8, skin.darker(0.12));
    // The leg at negative x is drawn first and darker, as the farther one. Only the knees sway, so
    // the feet stay on the ground.
    for (double side : {-1.0, 1.0}) {
        p.limb({{side * 11, -36}, {side * 16 + sway, -20}, {side * 16, -5}}, 17, cloth.darker(side < 0 ? 0.3 : 0.1));
        p.body({{side * 16 - 8, -6}, {side * 16 + 9, -7}, {side * 16 + 14, 0}, {side * 16 - 9, 0}}, colour("#2f261e"));
    }
    // The back is higher than the head.
    p.body({{-31, -70 + up},
            {-27, -86 + up},
            {-10, -97 + up},
            {11, -94 + up},
            {27, -84 + up},
            {33, -68 + up},
            {27, -52},
            {22, -32},
            {-21, -32},
            {-27, -52}},
           skin);
    p.body({{-30, -72 + up},
            {-14, -78 + up},
            {-10, -62},
            {2, -50},
            {14, -62},
            {20, -80 + up},
            {31, -72 + up},
            {26, -50},
            {23, -28},
            {15, -34},
            {7, -26},
            {-2, -34},
            {-11, -26},
            {-22, -31},
            {-26, -50}},
           rag);
    for (int i = 0; i < 4; ++i) // scars and ribs
        c.line({{-4.0 + i * 3, -66.0 + i * 5}, {7.0 + i * 2, -69.0 + i * 5}}).stroke(colour("#5b2a20").faded(0.7), 1.6);
    c.line({{-30, -71 + up}, {22, -36}}).stroke(ink, 5.5);
    c.line({{-30, -71 + up}, {22, -36}}).stroke(colour("brass").darker(0.3), 3);
    // Drawn after the trunk: the head's top at -91 stays below the hump at -97, so the head sits
    // in front of the chest.
    p.ball(10, -79 + up, 11, 12, skin.lighter(0.06));
    p.body({{3, -74 + up}, {19, -75 + up}, {18, -66 + up}, {6, -64 + up}}, skin.darker(0.1));
    c.shape({{6, -73 + up}, {17, -74 + up}, {16, -70 + up}, {8, -69 + up}}).fill(colour("#3a120e"));
    // Four teeth over the dark mouth, 2.4 apart, which keeps them within its width of 6 to 17.
    for (int i = 0; i < 4; ++i)
        c.rect(7.5 + i * 2.4, -73.2 + up, 1.3, 2).fill(colour("bone"));
    for (double x : {7.0, 15.5}) {
        c.oval(x, -81 + up, 3.2, 2.6).fill(ink);
        // The glow changes with the sway; the share runs from 0 to 0.3 and so never becomes
        // negative.
        c.oval(x, -81 + up, 1.8, 1.5).fill(colour("#ff7a2c").lighter(0.15 + 0.15 * sway));
    }
    c.line({{3, -85 + up}, {10, -83 + up}}).stroke(ink, 2.4);
    c.line({{13, -83 + up}, {20, -86 + up}}).stroke(ink, 2.4);
    // Forearm, fist and finger lines share the same -sway * 3 so that they stay together, against
    // the movement of the club hand.
    p.limb({{28, -73 + up}, {41, -54 + up}, {37, -31 - sway * 3}}, 18, skin);
    p.ball(37, -26 - sway * 3, 10.5, 9.5, skin);
    for (int i = 0; i < 3; ++i)
        c.line({{32.0 + i * 4.5, -20 - sway * 3}, {32.0 + i * 4.5, -25 - sway * 3}}).stroke(ink, 1.6);
    c.line({{30, -62 + up}, {43, -60 + up}}).stroke(colour("zinc").darker(0.2), 4); // a chain round the arm
}

// Draws in layers: ground shade, far wheels, chassis, the three upper parts sorted by depth, near
// wheels, and the flag on top.
void convoyTruck(Canvas& c, Point middle, double degrees, double phase)
{
    // Added to the heights of chassis and upper parts but not to the wheels, which stay on the
    // ground while the body rises by up to 1.1.
    const double bob = std::abs(std::sin(phase * 2 * M_PI)) * 1.1;
    const Rig rig(c, middle, degrees);
    const Colour paint = colour("#6b7340"), iron = colour("#4a4a48");
    c.shape({rig.at(-29, -13, 0), rig.at(32, -13, 0), rig.at(32, 15, 0), rig.at(-29, 15, 0)}).stroke(Colour{0, 0, 0, 0.22}, 8);
    // Splits the wheels by the side of the truck that faces the viewer. At 0 degrees those at s =
    // 11 are near and are drawn last, over the body.
    const auto wheels = [&](bool near) {
        for (double f : {-18.0, 18.0})
            for (double s : {-11.0, 11.0})
                if ((rig.depth(0, s) > 0) == near)
                    rig.box(f - 6, f + 6, s - 2.5, s + 2.5, 0, 10, colour("#1d1a17"));
    };
    struct Part {
        double depth;
        std::function<void()> draw;
    };
    wheels(false);
    rig.box(-28, 30, -10, 10, 6 + bob, 11 + bob, iron);
    std::vector<Part> parts = {
        {rig.depth(-12, 0),
         [&] {
             rig.box(-28, 3, -11, 11, 11 + bob, 19 + bob, paint.darker(0.05));
             // A darker box, slightly narrower and half a unit higher than the sides, makes the
             // bed look hollow.
             rig.box(-25, 0, -8.5, 8.5, 18.5 + bob, 19.5 + bob, paint.darker(0.45)); // the open bed
             rig.box(-16, -8, -4, 4, 19 + bob, 27 + bob, iron);
             const Point from = rig.at(-14, 0, 30 + bob), to = rig.at(15, 0, 33 + bob);
             c.line({from, to}).stroke(ink, 6);
             c.line({from, to}).stroke(colour("steel").lighter(0.15), 3.4);
         }},
        {rig.depth(11, 0),
         [&] {
             rig.box(4, 18, -11, 11, 11 + bob, 27 + bob, paint.lighter(0.06));
             // Reaches 0.2 beyond the front of the cab at 18, so the pane lies on its face.
             rig.box(17.5, 18.2, -9, 9, 19 + bob, 25 + bob, colour("#9fc0c0"));
         }},
        {rig.depth(24, 0),
         [&] {
             rig.box(18, 31, -11, 11, 11 + bob, 18 + bob, paint);
             rig.box(31, 34, -12, 12, 6 + bob, 13 + bob, colour("rust"));
             for (double s : {-7.0, 7.0})
                 if (rig.depth(1, 0) > -0.1) {
                     const Point lamp = rig.at(31.5, s, 15.5 + bob);
                     c.oval(lamp.x, lamp.y, 1.9, 1.9).fill(colour("#ffe9a8"));
                 }
         }},
    };
    // Smaller depth means farther away. Pointing straight down gives -12, 11 and 24, so the bed
    // comes first and the bonnet last; pointing up reverses this. At 0 degrees all are equal, and
    // the stable sort keeps the listed order instead of an arbitrary one.
    std::stable_sort(parts.begin(), parts.end(), [](const Part& a, const Part& b) { return a.depth < b.depth; });
    for (const Part& part : parts)
        part.draw();
    wheels(true);
    const Point mast = rig.at(-26, -9, 19 + bob);
    // The foot of the mast follows the truck, but its height and the flag are offsets on the
    // picture, so the flag flies to the left whichever way the truck points.
    c.line({mast, mast + Point{0, -27}}).stroke(ink, 2.4);
    c.shape({mast + Point{0, -27}, mast + Point{-13, -24 + 2 * std::sin(phase * 2 * M_PI)}, mast + Point{0, -17}})
        .stroke(ink, 1.6);
    c.shape({mast + Point{0, -27}, mast + Point{-13, -24 + 2 * std::sin(phase * 2 * M_PI)}, mast + Point{0, -17}})
        .fill(colour("#b8862c"));
}

} // namespace art
