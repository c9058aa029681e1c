/*
 * Paints solid blocks, roofs, masts and small props in a slanted view from above, for buildings to
 * be put together from. Positions are given as a and b on the ground and h in pixels upwards, and
 * at() turns them into canvas points. Nothing is sorted by depth: later strokes cover earlier
 * ones, so each method paints its far parts first and callers must do the same with whole blocks.
 * walls() and box() return the two visible sides as Faces, on which planks, courses, windows,
 * doors and bands are then painted. With bare set, shadows, ground and the glow of lamps are left
 * out.
 */
#include "ArtBlocks.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {

const Colour outline{0.06, 0.04, 0.03, 0.75};
// Light for the two visible sides, stored in the Faces that walls() makes. Paint put on a side
// later goes through lit() to match its wall.
constexpr double sunLeft = 0.12, shadeRight = -0.3;

} // namespace

Point Blocks::at(double a, double b, double h) const
{
    // y grows downwards on the canvas, hence the minus before h. At a = 1, b = 0, h = 0 the two
    // a_.y terms cancel, which puts that corner at the height of origin_.
    return {origin_.x + a_.x * a + b_.x * b, origin_.y - a_.y + a_.y * a + b_.y * b - h};
}

std::vector<Point> Blocks::flat(const Spread& s, double h) const
{
    // The order of the corners matters to callers that pick single ones: a0 b0, a1 b0, a1 b1, a0
    // b1.
    return {at(s.a0, s.b0, h), at(s.a1, s.b0, h), at(s.a1, s.b1, h), at(s.a0, s.b1, h)};
}

void Blocks::shadow(const Spread& s, double height)
{
    if (bare)
        return;
    // Taller blocks throw longer shadows, up to 0.22, reached at a height of about 92; a height of
    // 42 gives 0.1.
    const double reach = std::min(0.22, height / 420);
    // Four thin layers make a soft edge. Each one starts a little wider at the foot and reaches
    // less far, and where all four overlap their 0.13 adds up to about 0.43.
    for (int i = 0; i < 4; ++i) {
        const double d = 0.012 * i, r = reach * (1 - i * 0.12);
        c.shape({at(s.a0 - d, s.b0), at(s.a0 - d, s.b1 + d + r * 0.2), at(s.a1 + r, s.b1 + d + r), at(s.a1 + r, s.b0 + r),
                 at(s.a1, s.b0)})
            .fill(Colour{0.03, 0.02, 0.02, 0.13});
    }
}

void Blocks::ground(const Spread& s, const Colour& face)
{
    if (bare)
        return;
    // The same area twice, the dark one 2 pixels lower, shows as the thickness of the slab. The
    // light line follows its two front edges.
    c.shape(flat(s, 0)).fill(face.darker(0.5));
    c.shape(flat(s, 2)).fill(face);
    c.line({at(s.a0, s.b0, 2), at(s.a0, s.b1, 2), at(s.a1, s.b1, 2)}).stroke(face.lighter(0.3), 1);
}

Walls Blocks::walls(const Spread& s, double from, double to, const Colour& wall)
{
    Walls sides;
    // The left side runs along a0 from b0 to b1, the right one along b1 from a0 to a1. They meet
    // at the front corner, which is therefore 1 on the left face and 0 on the right. Heights on a
    // face count from its foot, not from the ground: with from = 6, height 9 on the face is 15
    // above the ground.
    sides.left = {at(s.a0, s.b0, from), at(s.a0, s.b1, from) - at(s.a0, s.b0, from), to - from, sunLeft};
    sides.right = {at(s.a0, s.b1, from), at(s.a1, s.b1, from) - at(s.a0, s.b1, from), to - from, shadeRight};
    for (const Face* face : {&sides.left, &sides.right}) {
        const Colour colour = face->lit(wall);
        c.shape(face->quad(0, 0, 1, face->height)).fillDown(colour.lighter(0.06), colour.darker(0.24));
        c.shape(face->quad(0, 0, 1, face->height)).stroke(outline, 1);
    }
    // A light edge on the front corner keeps the two sides apart.
    c.line({sides.right.at(0, 1), sides.right.at(0, to - from)}).stroke(wall.lighter(0.45).faded(0.6), 1);
    return sides;
}

Walls Blocks::box(const Spread& s, double from, double to, const Colour& wall, const Colour& top)
{
    const Walls sides = walls(s, from, to, wall);
    c.shape(flat(s, to)).fillAcross(top.lighter(0.2), top.lighter(0.02));
    c.shape(flat(s, to)).stroke(outline, 1);
    return sides;
}

void Blocks::flatRoof(const Spread& s, double h, const Colour& roof, const Colour& edge)
{
    // The rim stands 0.015 beyond the walls and ends at h + 5, while the roof inside lies at h +
    // 4. For walls of 60 that is a rim from 59 to 65 around a surface at 64.
    box({s.a0 - 0.015, s.b0 - 0.015, s.a1 + 0.015, s.b1 + 0.015}, h - 1, h + 5, edge, edge.lighter(0.15));
    const std::vector<Point> inner = flat(s.in(0.02), h + 4);
    c.shape(inner).fillAcross(roof.darker(0.2), roof.darker(0.02));
    // The dark line runs along a0 and b0, where the rim shades the roof, as shadows here fall
    // towards a1 and b1.
    c.line({inner[3], inner[0], inner[1]}).stroke(Colour{0, 0, 0, 0.4}, 2);
}

void Blocks::gableB(const Spread& s, double h, double rise, const Colour& roof, const Colour& gable)
{
    // The ridge runs along b, so the slope to the left and the front gable (at b1) are seen.
    const double o = 0.035, m = s.a(), top = h + rise, drop = rise * 0.1;
    const Point g0 = at(s.a0, s.b1, h), g1 = at(s.a1, s.b1, h), g2 = at(m, s.b1, top);
    // The slope turned away comes first, so that the gable and the near slope cover what must not
    // be seen of it.
    c.shape({at(m, s.b0 - o, top), at(s.a1 + o, s.b0 - o, h - drop), at(s.a1 + o, s.b1 + o, h - drop), at(m, s.b1 + o, top)})
        .fill(roof.darker(0.45));
    c.shape({g0, g1, g2}).fillDown(gable.darker(0.18), gable.darker(0.34));
    c.shape({g0, g1, g2}).stroke(outline, 1);
    const std::vector<Point> slope = {at(m, s.b0 - o, top), at(m, s.b1 + o, top), at(s.a0 - o, s.b1 + o, h - drop),
                                      at(s.a0 - o, s.b0 - o, h - drop)};
    c.shape(slope).fillDown(roof.lighter(0.22), roof.darker(0.08));
    // Points at the same share of ridge and eaves are joined, so the eight lines follow the slant
    // of the roof and part it into nine strips.
    for (int i = 1; i < 9; ++i) {
        const double t = i / 9.0;
        c.line({slope[0] + (slope[1] - slope[0]) * t, slope[3] + (slope[2] - slope[3]) * t})
            .stroke(roof.darker(0.5).faded(0.45), 1);
    }
    c.shape(slope).stroke(outline, 1.2);
    // The boards along the gable's edge go on last, over the ends of the strips and the outline.
    c.line({at(m, s.b1 + o, top), at(s.a1 + o, s.b1 + o, h - drop)}).stroke(roof.darker(0.35), 4);
    c.line({at(m, s.b1 + o, top), at(s.a0 - o, s.b1 + o, h - drop)}).stroke(roof.lighter(0.1), 3);
}

void Blocks::gableA(const Spread& s, double h, double rise, const Colour& roof, const Colour& gable)
{
    // The ridge runs along a: the slope to the front right and the gable at a0 are seen.
    const double o = 0.035, m = s.b(), top = h + rise, drop = rise * 0.1;
    const Point g0 = at(s.a0, s.b0, h), g1 = at(s.a0, s.b1, h), g2 = at(s.a0, m, top);
    c.shape({g0, g1, g2}).fillDown(gable.lighter(0.1), gable.lighter(0.02));
    c.shape({g0, g1, g2}).stroke(outline, 1);
    const std::vector<Point> slope = {at(s.a0 - o, m, top), at(s.a1 + o, m, top), at(s.a1 + o, s.b1 + o, h - drop),
                                      at(s.a0 - o, s.b1 + o, h - drop)};
    c.shape(slope).fillDown(roof.lighter(0.05), roof.darker(0.28));
    for (int i = 1; i < 11; ++i) {
        const double t = i / 11.0;
        c.line({slope[0] + (slope[1] - slope[0]) * t, slope[3] + (slope[2] - slope[3]) * t})
            .stroke(roof.darker(0.55).faded(0.45), 1);
    }
    c.shape(slope).stroke(outline, 1.2);
    // The slope towards b0 is not filled; this line along the gable, from the ridge down to the
    // wall top, is all that marks it.
    c.line({at(s.a0 - o * 0.4, m, top), at(s.a0 - o * 0.4, s.b0, h)}).stroke(roof.lighter(0.25), 2.6);
    c.line({at(s.a0 - o, m, top), at(s.a0 - o, s.b1 + o, h - drop)}).stroke(roof.lighter(0.18), 3.5);
}

void Blocks::hip(const Spread& s, double h, double rise, const Colour& roof)
{
    const Spread e = s.in(-0.04);
    // The ridge ends half the shorter side in from each end. Eaves of 0.8 by 0.5 give k = 0.25 and
    // a ridge of 0.3; on a square p and q coincide and the roof becomes a pyramid.
    const double k = std::min(e.a1 - e.a0, e.b1 - e.b0) / 2;
    const bool alongA = e.a1 - e.a0 > e.b1 - e.b0;
    // p is the ridge end nearest the front corner f in both cases, so the line from p to f is the
    // hip seen in front.
    const Point p = alongA ? at(e.a0 + k, e.b(), h + rise) : at(e.a(), e.b1 - k, h + rise);
    const Point q = alongA ? at(e.a1 - k, e.b(), h + rise) : at(e.a(), e.b0 + k, h + rise);
    const Point w = at(e.a0, e.b0, h), n = at(e.a1, e.b0, h), o = at(e.a1, e.b1, h), f = at(e.a0, e.b1, h);
    // The far faces first. When the ridge runs along b this shape is larger than the end it stands
    // for, and the left slope painted below covers the rest.
    c.shape({w, n, q, p}).fill(roof.lighter(0.28));
    c.shape({n, o, q}).fill(roof.darker(0.4));
    // Which side is a triangle depends on the ridge: along a it is the left end, along b the right
    // one. The other side is then the long slope with four corners.
    const std::vector<Point> left = alongA ? std::vector<Point>{w, p, f} : std::vector<Point>{w, q, p, f};
    const std::vector<Point> right = alongA ? std::vector<Point>{f, p, q, o} : std::vector<Point>{f, p, o};
    c.shape(left).fillDown(roof.lighter(0.24), roof.lighter(0.02));
    c.shape(left).stroke(outline, 1);
    c.shape(right).fillDown(roof.darker(0.08), roof.darker(0.34));
    c.shape(right).stroke(outline, 1);
    c.line({p, f}).stroke(roof.lighter(0.4), 1.6);
}

void Blocks::shed(const Spread& s, double low, double high, const Colour& roof, const Colour& wall)
{
    // Just the triangle of wall between low and high, at the a0 side. The walls up to low are for
    // the caller to paint beforehand.
    const Point w0 = at(s.a0, s.b0, low), w1 = at(s.a0, s.b1, low), w2 = at(s.a0, s.b0, high);
    c.shape({w0, w1, w2}).fill(wall.lighter(0.08));
    const Spread e = s.in(-0.03);
    // High at b0 and falling towards b1. The roof lies 1 pixel above the wall at the top and
    // reaches 2 below it at the eaves, so that no wall shows over it.
    const std::vector<Point> slope = {at(e.a0, e.b0, high + 1), at(e.a1, e.b0, high + 1), at(e.a1, e.b1, low - 2),
                                      at(e.a0, e.b1, low - 2)};
    c.shape(slope).fillDown(roof.lighter(0.2), roof.darker(0.15));
    for (int i = 1; i < 10; ++i) {
        const double t = i / 10.0;
        c.line({slope[0] + (slope[1] - slope[0]) * t, slope[3] + (slope[2] - slope[3]) * t})
            .stroke(roof.darker(0.5).faded(0.5), 1);
    }
    c.shape(slope).stroke(outline, 1.2);
    c.line({slope[3], slope[2]}).stroke(roof.darker(0.45), 3);
}

void Blocks::drum(double a, double b, double from, double to, double r, const Colour& side, const Colour& top)
{
    const Point foot = at(a, b, from), head = at(a, b, to);
    const double flatness = 0.5;
    // r is in pixels, unlike a and b. The foot goes first: the body then hides its upper half, and
    // the lower half remains as the round bottom edge.
    c.oval(foot.x, foot.y, r, r * flatness).fillAcross(side.lighter(0.2), side.darker(0.55));
    c.rect(foot.x - r, head.y, 2 * r, foot.y - head.y).fillAcross(side.lighter(0.28), side.darker(0.55));
    c.line({{foot.x - r, head.y}, {foot.x - r, foot.y}}).stroke(outline, 1);
    c.line({{foot.x + r, head.y}, {foot.x + r, foot.y}}).stroke(outline, 1);
    c.oval(head.x, head.y, r, r * flatness).fillAcross(top.lighter(0.3), top.darker(0.08));
    c.oval(head.x, head.y, r, r * flatness).stroke(outline, 1);
}

void Blocks::cone(double a, double b, double from, double to, double r, const Colour& face)
{
    const Point foot = at(a, b, from), tip = at(a, b, to);
    c.oval(foot.x, foot.y, r, r * 0.5).fillAcross(face.lighter(0.2), face.darker(0.5));
    // The flanks rise from the widest points of the foot, whose lower half stays visible beneath
    // them. The outline leaves the foot line open.
    c.shape({{foot.x - r, foot.y}, tip, {foot.x + r, foot.y}}).fillAcross(face.lighter(0.28), face.darker(0.5));
    c.line({{foot.x - r, foot.y}, tip, {foot.x + r, foot.y}}).stroke(outline, 1);
}

void Blocks::dome(double a, double b, double h, double r, const Colour& face)
{
    const Point p = at(a, b, h);
    // Keeps the clip from outliving this method.
    const Canvas::State state(c);
    // A curve of this kind reaches three quarters of the way to its control points. With r = 20
    // the dome rises 18.75 above p and sags 9 below it, inside the clip's 24 and 10.
    c.rect(p.x - r - 2, p.y - r * 1.2, 2 * r + 4, r * 1.2 + r * 0.5).clip();
    cairo_new_sub_path(c.cr);
    cairo_move_to(c.cr, p.x - r, p.y);
    cairo_curve_to(c.cr, p.x - r, p.y - r * 1.25, p.x + r, p.y - r * 1.25, p.x + r, p.y);
    cairo_curve_to(c.cr, p.x + r, p.y + r * 0.6, p.x - r, p.y + r * 0.6, p.x - r, p.y);
    // The shape is needed twice, for the glow and for the outline, so a copy is put back before
    // the stroke. The copy belongs to this method and must be destroyed.
    cairo_path_t* shape = cairo_copy_path(c.cr);
    c.fillGlow(p.x - r * 0.4, p.y - r * 0.55, r * 1.7, face.lighter(0.55), face.darker(0.55));
    cairo_append_path(c.cr, shape);
    cairo_path_destroy(shape);
    c.stroke(outline, 1.2);
}

void Blocks::pole(double a, double b, double from, double to, double width, const Colour& face)
{
    // The wider dark line beneath leaves 0.8 pixels of outline on either side; the shine sits a
    // quarter of the width to the left.
    c.line({at(a, b, from), at(a, b, to)}).stroke(outline, width + 1.6);
    c.line({at(a, b, from), at(a, b, to)}).stroke(face, width);
    const Point shine{-width * 0.25, 0};
    c.line({at(a, b, from) + shine, at(a, b, to) + shine}).stroke(face.lighter(0.35), width * 0.3);
}

void Blocks::mast(double a, double b, double from, double to, double width, const Colour& face)
{
    const Point foot = at(a, b, from), tip = at(a, b, to);
    // A point on the left (k = -1) or right (k = 1) leg at share t of the height. The legs draw
    // together to a fifth: with width 10 they stand 5 pixels from the middle at the foot and 1 at
    // the tip.
    const auto side = [&](double k, double t) {
        return Point{foot.x + k * width / 2 * (1 - t * 0.8), foot.y + (tip.y - foot.y) * t};
    };
    // Fields are about as high as the mast is wide, at least three of them: 90 pixels at width 10
    // give ten crosses.
    const int steps = std::max(3, static_cast<int>((to - from) / (width * 0.9)));
    // All the dark lines first, then all the coloured ones; done bar by bar, the outline of one
    // would cut across its neighbours.
    for (double ink : {3.0, 1.4}) {
        const Colour paint = ink > 2 ? outline : face;
        for (int i = 0; i < steps; ++i) {
            const double t = i / double(steps), n = (i + 1) / double(steps);
            c.line({side(-1, t), side(1, n)}).stroke(paint, ink * 0.8);
            c.line({side(1, t), side(-1, n)}).stroke(paint, ink * 0.8);
        }
        c.line({side(-1, 0), side(-1, 1)}).stroke(paint, ink + 0.4);
        c.line({side(1, 0), side(1, 1)}).stroke(paint, ink + 0.4);
    }
}

void Blocks::dish(double a, double b, double h, double r)
{
    const Point p = at(a, b, h);
    const Canvas::State state(c);
    cairo_translate(c.cr, p.x, p.y);
    // The stand is drawn before the turn and so stays upright. What follows, bowl, arm and red
    // tip, leans to the left together by 0.6 radians; the saved state undoes both moves at the
    // end.
    c.line({{0, r * 0.9}, {0, 0}}).stroke(colour("iron").darker(0.3), 3);
    cairo_rotate(c.cr, -0.6);
    c.oval(0, 0, r + 1, r * 0.62 + 1).fill(colour("soot"));
    c.oval(0, 0, r, r * 0.62).fillDown(colour("concrete").darker(0.1), colour("bone"));
    c.oval(0, -r * 0.06, r * 0.72, r * 0.42).fillDown(colour("concrete").darker(0.3), colour("concrete").lighter(0.3));
    c.line({{0, 0}, {0, -r * 0.85}}).stroke(colour("soot"), 2.4);
    c.oval(0, -r * 0.85, 2.6, 2.6).fill(colour("red").lighter(0.2));
}

void Blocks::flag(double a, double b, double from, double to, const Colour& face)
{
    pole(a, b, from, to, 2, colour("zinc"));
    // The cloth hangs from one pixel below the pole's tip and measures about 26 by 15 pixels
    // however long the pole is.
    const Point p = at(a, b, to - 1);
    const double w = 26, h = 15;
    cairo_new_path(c.cr);
    cairo_move_to(c.cr, p.x + 1, p.y);
    cairo_curve_to(c.cr, p.x + w * 0.35, p.y - 5, p.x + w * 0.6, p.y + 6, p.x + w, p.y + 1);
    cairo_line_to(c.cr, p.x + w - 3, p.y + h + 1);
    cairo_curve_to(c.cr, p.x + w * 0.6, p.y + h + 6, p.x + w * 0.35, p.y + h - 5, p.x + 1, p.y + h);
    cairo_close_path(c.cr);
    cairo_path_t* cloth = cairo_copy_path(c.cr);
    c.fillAcross(face.lighter(0.25), face.darker(0.2));
    cairo_append_path(c.cr, cloth);
    cairo_path_destroy(cloth);
    c.stroke(outline, 1);
}

void Blocks::crate(double a, double b, double h, double size, const Colour& face)
{
    // The size is in pixels, while a box wants shares of a and b: a size of 33 becomes 0.2 along
    // a, about 0.24 along b and nearly 24 pixels of height.
    const double d = size / 165, e = size / 140;
    const Walls sides = box({a, b, a + d, b + e}, h, h + size * 0.72, face, face.lighter(0.1));
    for (const Face* side : {&sides.left, &sides.right}) {
        c.line({side->at(0.12, 1.5), side->at(0.88, side->height - 1.5)}).stroke(face.darker(0.5).faded(0.8), 1.4);
        c.shape(side->quad(0.1, 1.5, 0.9, side->height - 1.5)).stroke(face.darker(0.5).faded(0.6), 1);
    }
}

void Blocks::sandbags(const Spread& s, int rows)
{
    const Colour sack = colour("#a38b62");
    for (int row = 0; row < rows; ++row)
        for (int side = 0; side < 2; ++side) {
            const Point from = side == 0 ? at(s.a0, s.b0) : at(s.a0, s.b1), to = side == 0 ? at(s.a0, s.b1) : at(s.a1, s.b1);
            const int bags = std::max(2, static_cast<int>(std::hypot(to.x - from.x, to.y - from.y) / 13));
            for (int i = 0; i < bags; ++i) {
                // Odd rows are shifted by half a sack, as in masonry. With four sacks the even
                // rows start at 0.25 / 4.5 and the odd ones at 0.75 / 4.5, and the last stays
                // below 1 in both.
                const double t = (i + (row % 2 ? 0.75 : 0.25)) / (bags + 0.5);
                const Point p{from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t - row * 6 - 3};
                // Neighbours lie less than 15.6 pixels apart and a sack is 16 wide, so the row has
                // no holes.
                c.oval(p.x, p.y, 8, 4.6).fill(outline);
                c.oval(p.x, p.y, 7.2, 3.9).fillDown(sack.lighter(0.18), sack.darker(side ? 0.5 : 0.3));
            }
        }
}

void Blocks::fence(Point from, Point to, double height, const Colour& face)
{
    // from and to are ground positions, a in x and b in y, turned into rough pixel lengths here. A
    // length of 1 along a gives 165 / 20, so 8 fields, and the loop below sets 9 posts.
    const int posts = std::max(2, static_cast<int>(std::hypot((to.x - from.x) * 165, (to.y - from.y) * 125) / 20));
    const auto place = [&](double t, double h) { return at(from.x + (to.x - from.x) * t, from.y + (to.y - from.y) * t, h); };
    for (double h : {0.45, 0.85})
        c.line({place(0, height * h), place(1, height * h)}).stroke(face.darker(0.15), 1.6);
    for (int i = 0; i <= posts; ++i) {
        const double t = i / double(posts);
        c.line({place(t, 0), place(t, height)}).stroke(outline, 3.4);
        c.line({place(t, 0), place(t, height)}).stroke(face, 2);
    }
}

void Blocks::lamp(double a, double b, double h, double glow, const Colour& face)
{
    const Point p = at(a, b, h);
    // Without the glow, a bare picture still shows the small bright point.
    if (!bare)
        c.oval(p.x, p.y, glow, glow).fillGlow(p.x, p.y, glow, face.lighter(0.3).faded(0.55), face.faded(0));
    c.oval(p.x, p.y, 2.4, 2.4).fill(face.lighter(0.7));
}

void Blocks::planks(const Face& face, int count, double strength)
{
    for (int i = 0; i < count; ++i) {
        const double shade = chance(i, count, 17);
        // Boards above 0.5 are tinted warm, the others darkened twice as strongly. At strength 0.2
        // a shade of 0.8 gives an alpha of 0.06, one of 0.2 gives 0.12.
        c.shape(face.quad(i / double(count), 0, (i + 1) / double(count), face.height))
            .fill(shade > 0.5 ? Colour{1, 0.9, 0.7, (shade - 0.5) * strength} : Colour{0, 0, 0, (0.5 - shade) * strength * 2});
        c.line({face.at(i / double(count), 0), face.at(i / double(count), face.height)})
            .stroke(Colour{0, 0, 0, strength * 1.4}, 0.9);
    }
}

void Blocks::courses(const Face& face, int count, double strength)
{
    // Starts at 1, so the lowest course stays plain; the top of the last one falls exactly on the
    // face's height.
    for (int i = 1; i < count; ++i) {
        const double h = face.height * i / count;
        c.line({face.at(0, h), face.at(1, h)}).stroke(Colour{0, 0, 0, strength * 1.5}, 0.9);
        for (int j = 0; j < 8; ++j)
            if (chance(i, j, 23) > 0.45) {
                // Eight stones and a half share the width, which leaves room for the half stone by
                // which odd courses are shifted: the last of them starts at 7.5 / 8.5, about 0.88.
                const double s = (j + (i % 2) * 0.5) / 8.5;
                c.shape(face.quad(s, h, std::min(1.0, s + 0.11), h + face.height / count))
                    .fill(Colour{0, 0, 0, strength * 0.7 * chance(j, i, 5)});
            }
    }
}

void Blocks::windows(const Face& face, int count, double from, double to, double share, const Colour& glass, const Colour& frame)
{
    // Each window stands in the middle of its own field: four with share 0.5 have centres at
    // 0.125, 0.375 and so on, each 0.125 wide. The frame adds 0.28 of the half width per side, so
    // above a share of about 0.78 the frames overlap.
    const double step = 1.0 / count, half = step * share / 2;
    for (int i = 0; i < count; ++i) {
        const double s = (i + 0.5) * step, rim = half * 0.28;
        c.shape(face.quad(s - half - rim, from - 1.6, s + half + rim, to + 1.6)).fill(face.lit(frame));
        c.shape(face.quad(s - half, from, s + half, to)).fillDown(glass.darker(0.25), glass.lighter(0.15));
        c.line({face.at(s, from), face.at(s, to)}).stroke(face.lit(frame).darker(0.3), 1);
        c.line({face.at(s - half - rim, from - 1.6), face.at(s + half + rim, from - 1.6)}).stroke(outline, 1.2);
    }
}

void Blocks::door(const Face& face, double s0, double s1, double height, const Colour& leaf)
{
    // The frame reaches 0.02 of the wall beyond each side, so s0 should be at least 0.02 and s1 at
    // most 0.98 to keep it on the face.
    c.shape(face.quad(s0 - 0.02, 0, s1 + 0.02, height + 2)).fill(face.lit(leaf).darker(0.55));
    c.shape(face.quad(s0, 0, s1, height)).fillDown(face.lit(leaf), face.lit(leaf).darker(0.35));
    c.line({face.at((s0 + s1) / 2, 0), face.at((s0 + s1) / 2, height)}).stroke(Colour{0, 0, 0, 0.4}, 1);
}

void Blocks::band(const Face& face, double from, double to, const Colour& paint)
{
    // Covers the full width of the side, so it has to come before windows and doors at the same
    // height.
    c.shape(face.quad(0, from, 1, to)).fill(face.lit(paint));
}

void tent(Blocks& b, const Spread& at, double height, const Colour& cloth)
{
    b.shadow(at, height * 0.7);
    // A roof without walls: the eaves start from 1 and hang a tenth of the height lower, about at
    // the ground. The dark entrance is painted on the gable at b1 afterwards.
    b.gableB(at, 1, height, cloth, cloth.darker(0.2));
    const Point top = b.at(at.a(), at.b1, height * 0.72), left = b.at(at.a() - 0.045, at.b1, 0),
                right = b.at(at.a() + 0.045, at.b1, 0);
    b.c.shape({top, left, right}).fill(colour("soot").faded(0.85));
}

void truck(Blocks& b, const Spread& at, const Colour& paint, bool gun)
{
    const Colour glass = colour("#3c5a63");
    b.shadow(at, 14);
    // The front 0.3 of the length, at the a0 end, is the cab; the truck faces left.
    const double cab = at.a0 + (at.a1 - at.a0) * 0.3;
    const auto wheels = [&] {
        for (double t : {0.16, 0.55, 0.84}) {
            const Point p = b.at(at.a0 + (at.a1 - at.a0) * t, at.b1, 5);
            b.c.oval(p.x, p.y, 5.6, 6).fill(colour("soot"));
            b.c.oval(p.x, p.y, 2.4, 2.7).fill(colour("zinc"));
        }
    };
    // The bed goes before the cab, which stands nearer to the viewer. Both start 6 above the
    // ground to leave room for the wheels.
    const Walls bed = b.box({cab, at.b0, at.a1, at.b1}, 6, 20, paint, paint.darker(0.1));
    b.planks(bed.right, 6);
    const Walls head = b.box({at.a0, at.b0, cab, at.b1}, 6, 24, paint.lighter(0.08), paint.lighter(0.1));
    b.c.shape(head.left.quad(0.14, 9, 0.86, 15)).fill(glass.lighter(0.2));
    b.c.shape(head.right.quad(0.3, 9, 0.85, 15)).fill(glass);
    b.band(head.left, 0, 3, colour("iron"));
    // After both boxes, since the wheels reach up to 11 and cover the lower edge of the side.
    wheels();
    if (gun) {
        b.drum((cab + at.a1) / 2, at.b(), 20, 27, 7, colour("iron"), colour("steel"));
        // The barrel rises from 25 over the bed to 32 at the front and so clears the cab, which
        // ends at 24.
        b.c.line({b.at((cab + at.a1) / 2, at.b(), 25), b.at(at.a0 + 0.02, at.b(), 32)}).stroke(colour("soot"), 5);
        b.c.line({b.at((cab + at.a1) / 2, at.b(), 25), b.at(at.a0 + 0.02, at.b(), 32)}).stroke(colour("steel"), 3);
    }
}

} // namespace art
