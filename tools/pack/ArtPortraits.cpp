/*
 * Draws numbered head-and-shoulders portraits as vector shapes and registers them as the recipe
 * "portrait". The recipe turns its number into a row of a table, lays the ground in picture units,
 * then scales the canvas so that the figure can be drawn in fixed units with y growing downwards.
 * A short-lived object paints the figure in layers from back to front. Later layers hide parts of
 * earlier ones, so the order of the calls matters as much as the shapes. Number 0 gets a plain
 * silhouette instead of a figure.
 */
#include <cmath>
#include <map>
#include <vector>

#include "ArtList.h"

// Survivors from the chest up, drawn in a square of 100 by 100 and scaled to the picture.

namespace art {

namespace {

// Rows are filled by position, so the order of these fields is part of the table below. Letters
// are read per field: 's' is a short cut, stubble or a scar depending on where it stands. In cut,
// everything but 'b' gets front hair.
struct Look {
    const char* skin;
    const char* hair;
    const char* coat;
    const char* back;
    char cut;   ///< short, long, bald, tail, wild
    char head;  ///< nothing, cap, helmet, goggles, bandana, hood
    char beard; ///< nothing, full, moustache, stubble
    // Both 'a' and 'p' draw the patch; paint on the cheeks is 't'.
    char mark;  ///< nothing, patch, scar, paint
    bool slim;
};

// A row's position is its portrait number less one, so inserting or moving a row changes which
// face an existing number shows. The table must not become empty, since its size is used as a
// divisor.
const std::vector<Look> looks = {
    {"#c99a72", "#3a2a1e", "#5d6636", "#8a5a34", 's', 'c', 's', 'n', false},
    {"#dcb08a", "#7a3a1e", "#6b3a2a", "#4f6a78", 't', 'g', 'n', 'n', true},
    {"#8a5c3e", "#1c1612", "#4f5a60", "#8a7a3a", 'b', 'n', 'f', 's', false},
    {"#d8a880", "#c8a05a", "#3c5a63", "#7a4436", 'l', 'n', 'n', 'p', true},
    {"#b98a64", "#6a6560", "#5a4a38", "#4d6040", 's', 'h', 'm', 'n', false},
    {"#7a5036", "#1a1512", "#8c3a2a", "#5a5f7a", 'w', 'b', 'n', 't', true},
    {"#d0a27a", "#9a9488", "#4a4a48", "#7d6038", 's', 'n', 'f', 'a', false},
    {"#c08c62", "#221a16", "#6b5a30", "#6a4a6a", 'l', 'o', 'n', 'n', true},
    {"#a87850", "#2a2018", "#3f4a30", "#93552f", 'w', 'g', 's', 's', false},
    {"#e0b894", "#8c3a1c", "#48586a", "#587048", 't', 'c', 'n', 't', true},
};

// Holds references to the canvas and the row, so both must outlive it.
class Portrait {
public:
    Portrait(Canvas& canvas, const Look& who)
        : canvas_(canvas), look_(who), skin_(colour(who.skin)), hair_(colour(who.hair)), coat_(colour(who.coat)),
          wide_(who.slim ? 0.9 : 1)
    {
    }

    // The order hides the joins: shoulders cover the ends of loose hair, the face covers the top
    // of the neck, and headwear goes over the front hair.
    void draw()
    {
        hairBehind();
        shoulders();
        face();
        features();
        beard();
        hairBefore();
        headwear();
    }

private:
    Canvas& canvas_;
    const Look& look_;
    const Colour skin_, hair_, coat_;
    const double wide_;
    const Colour ink_{0.08, 0.05, 0.04, 0.9};

    // Takes a distance from the middle line, not a position, and narrows it for slim figures:
    // x(-20) gives 30, or 32 when slim. Heights and the radii of ovals do not pass through here
    // and keep their size.
    double x(double from) const { return 50 + from * wide_; }

    /// A closed curve through a start point and triples of control points.
    void curve(Point start, const std::vector<Point>& points) const
    {
        // The finished path stays on the context for paint() to use.
        cairo_new_sub_path(canvas_.cr);
        cairo_move_to(canvas_.cr, x(start.x), start.y);
        // Each triple is two control points and the end of one Bezier piece, so twelve points make
        // four pieces. One or two leftover points are ignored, and comparing i + 2 keeps a short
        // list from wrapping the unsigned size.
        for (std::size_t i = 0; i + 2 < points.size(); i += 3)
            cairo_curve_to(canvas_.cr, x(points[i].x), points[i].y, x(points[i + 1].x), points[i + 1].y, x(points[i + 2].x),
                           points[i + 2].y);
        // The lists already end on their start point; closing gives the outline a proper join
        // there.
        cairo_close_path(canvas_.cr);
    }

    void paint(const Colour& light, const Colour& dark, double line = 1.4) const
    {
        // Filling uses up the current path, so a copy is put back for the outline, which goes on
        // last to keep its full width. The copy is owned here and has to be destroyed.
        cairo_path_t* path = cairo_copy_path(canvas_.cr);
        canvas_.fillAcross(light, dark);
        cairo_append_path(canvas_.cr, path);
        cairo_path_destroy(path);
        canvas_.stroke(ink_, line);
    }

    void hairBehind() const
    {
        // Cuts 's' and 'b' show nothing behind the head.
        if (look_.cut == 'l' || look_.cut == 'w') {
            curve({-23, 34}, {{-34, 52},
                              {-30, 72},
                              {-26, 78},
                              {-8, 84},
                              {8, 84},
                              {26, 78},
                              {30, 72},
                              {34, 52},
                              {23, 34},
                              {12, 8},
                              {-12, 8},
                              {-23, 34}});
            paint(hair_.lighter(0.06), hair_.darker(0.45));
        } else if (look_.cut == 't') {
            // The tail hangs on one side only, so its points are not mirrored.
            curve({18, 26}, {{34, 26}, {38, 44}, {32, 62}, {28, 54}, {26, 44}, {16, 40}, {18, 34}, {18, 30}, {18, 26}});
            paint(hair_, hair_.darker(0.4));
        }
    }

    void shoulders() const
    {
        // The outline runs on below 100, where the picture ends, so the bottom line of the coat
        // falls outside it.
        curve({-44, 102}, {{-44, 84},
                           {-26, 78},
                           {-12, 74},
                           {-4, 80},
                           {4, 80},
                           {12, 74},
                           {26, 78},
                           {44, 84},
                           {44, 102},
                           {20, 104},
                           {-20, 104},
                           {-44, 102}});
        paint(coat_.lighter(0.2), coat_.darker(0.5), 1.8);
        // The neck starts at 60, well above the lowest point of the chin at 72, so the face
        // painted later overlaps it without a gap.
        curve({-10, 60}, {{-10, 70},
                          {-11, 74},
                          {-13, 76},
                          {-6, 86},
                          {6, 86},
                          {13, 76},
                          {11, 74},
                          {10, 70},
                          {10, 60},
                          {4, 62},
                          {-4, 62},
                          {-10, 60}});
        paint(skin_.darker(0.15), skin_.darker(0.45));
        for (double side : {-1.0, 1.0}) { // the collar
            // Stroked before it is filled: the fill hides the inner half of the line and leaves a
            // thin rim.
            canvas_.shape({{x(side * 12), 73}, {x(side * 20), 78}, {x(side * 8), 94}, {x(side * 2), 86}}).stroke(ink_, 1.6);
            canvas_.shape({{x(side * 12), 73}, {x(side * 20), 78}, {x(side * 8), 94}, {x(side * 2), 86}})
                .fill(side < 0 ? coat_.lighter(0.28) : coat_.darker(0.12));
        }
        // A narrower line over a wider one leaves a dark edge of (4 - 2.4) / 2 = 0.8 on either
        // side.
        canvas_.line({{x(-38), 96}, {x(-16), 82}}).stroke(colour("#3a2a1c"), 4); // a strap
        canvas_.line({{x(-38), 96}, {x(-16), 82}}).stroke(colour("#8a6641"), 2.4);
    }

    void face() const
    {
        // Ears come first so that the face covers their inner parts.
        for (double side : {-1.0, 1.0})
            canvas_.oval(x(side * 21), 45, 4, 6).fill(side < 0 ? skin_ : skin_.darker(0.4));
        // The curve passes through the jaw points, so this sets the width of the chin. Slim
        // figures are narrowed twice: 11 * 0.9 puts the jaw 9.9 from the middle, against 15.
        const double jaw = look_.slim ? 11 : 15;
        curve({-20, 36}, {{-21, 52},
                          {-18, 60},
                          {-jaw, 66},
                          {-6, 74},
                          {6, 74},
                          {jaw, 66},
                          {18, 60},
                          {21, 52},
                          {20, 36},
                          {18, 14},
                          {-18, 14},
                          {-20, 36}});
        paint(skin_.lighter(0.12), skin_.darker(0.28));
        canvas_.shape({{x(8), 24}, {x(20), 34}, {x(18), 54}, {x(12), 66}, {x(4), 71}, {x(10), 56}})
            .fill(skin_.darker(0.5).faded(0.35));
    }

    void features() const
    {
        for (double side : {-1.0, 1.0}) {
            // Already a picture position, so the offsets added below are not narrowed and slim
            // faces keep eyes of full size. The centres are 41.5 and 58.5, or 42.35 and 57.65 when
            // slim.
            const double at = x(side * 8.5);
            canvas_.oval(at, 44, 5.4, 3.6).fill(skin_.darker(0.45).faded(0.7));
            canvas_.oval(at, 44.4, 3.9, 2.3).fill(colour("bone"));
            // The shift of 0.4 is not mirrored, so both eyes look the same way.
            canvas_.oval(at + 0.4, 44.4, 1.9, 2.1).fill(colour("#33464a"));
            canvas_.oval(at - 0.2, 43.7, 0.7, 0.7).fill(colour("white"));
            canvas_.line({{at - 4.4, 43.4}, {at, 41.8}, {at + 4.4, 43.4}}).stroke(ink_, 1.2);
            // The inner end sits lower than the outer one, 39.6 against 37.6, which gives a frown.
            // Slim brows end at 38.2 and are flatter.
            canvas_.line({{x(side * 3.6), 39.6}, {x(side * 13.5), 37.6 + (look_.slim ? 0.6 : 0)}})
                .stroke(hair_.darker(0.3), look_.slim ? 1.7 : 2.8);
        }
        canvas_.line({{x(0.5), 42}, {x(3.6), 53}, {x(-1.5), 54}}).stroke(skin_.darker(0.55).faded(0.8), 1.4);
        canvas_.line({{x(-6), 61.4}, {x(0), 62.4}, {x(6.4), 61}}).stroke(skin_.darker(0.65), look_.slim ? 2.6 : 1.8);
        if (look_.slim)
            canvas_.line({{x(-4), 62.8}, {x(4), 62.6}}).stroke(colour("#a84a3a").faded(0.7), 2);
        if (look_.mark == 's')
            canvas_.line({{x(-14), 37}, {x(-10), 46}, {x(-13), 57}}).stroke(colour("#8c4a3a"), 1.6);
        if (look_.mark == 'a' || look_.mark == 'p') {
            canvas_.line({{x(-21), 34}, {x(20), 30}}).stroke(colour("soot"), 2);
            // Same centre as the left eye and larger than its socket, 6.6 by 5.6 over 5.4 by 3.6,
            // so the eye must be finished before this covers it.
            canvas_.oval(x(-8.5), 44, 6.6, 5.6).fill(colour("soot"));
            canvas_.oval(x(-9.5), 42.5, 4, 2).fill(colour("iron").faded(0.6));
        }
        if (look_.mark == 't')
            for (double side : {-1.0, 1.0})
                canvas_.line({{x(side * 7), 50}, {x(side * 15), 49}}).stroke(colour("soot").faded(0.75), 3);
    }

    void beard() const
    {
        if (look_.beard == 'f') {
            // The upper edge comes back at 57, above the mouth from features(), so that mouth is
            // hidden and a new one is drawn at 63.
            curve({-19, 46}, {{-19, 64},
                              {-14, 80},
                              {0, 81},
                              {14, 80},
                              {19, 64},
                              {19, 46},
                              {15, 58},
                              {10, 57},
                              {0, 57},
                              {-10, 57},
                              {-15, 58},
                              {-19, 46}});
            paint(hair_.lighter(0.1), hair_.darker(0.35));
            canvas_.line({{x(-5), 63}, {x(5), 63}}).stroke(colour("#6a3a2a"), 1.8);
        } else if (look_.beard == 'm') {
            curve({0, 56}, {{6, 55},
                            {12, 60},
                            {13, 64},
                            {8, 62},
                            {4, 60},
                            {0, 60},
                            {-4, 60},
                            {-8, 62},
                            {-13, 64},
                            {-12, 60},
                            {-6, 55},
                            {0, 56}});
            paint(hair_.lighter(0.15), hair_, 1);
        } else if (look_.beard == 's') {
            for (int i = 0; i < 60; ++i) {
                const double a = chance(i, 1, 3) * 2 - 1, d = 56 + 14 * chance(i, 2, 3);
                // Narrows the stubble towards the chin. At d = 56 the limit is 17 and every dot
                // stays; at d = 70 it is 7.2, so a dot with a = 0.5, 8 units out, is dropped.
                if (std::abs(a) * 16 < 17 - (d - 56) * 0.7)
                    canvas_.oval(x(a * 16), d, 0.6, 0.6).fill(hair_.darker(0.2).faded(0.7));
            }
        }
    }

    void hairBefore() const
    {
        if (look_.cut == 'b')
            return;
        // The last two pieces form the hairline and meet at (8, 24), which puts the parting off
        // centre.
        curve({-21, 40}, {{-24, 24},
                          {-18, 8},
                          {0, 8},
                          {18, 8},
                          {24, 24},
                          {21, 40},
                          {19, 32},
                          {16, 26},
                          {8, 24},
                          {-2, 30},
                          {-14, 26},
                          {-21, 40}});
        paint(hair_.lighter(0.14), hair_.darker(0.3));
        // Roots are 6 apart and tips 7.4, so the strands fan out. The root heights 14, 13, 12, 13,
        // 14 follow the round of the head.
        for (int i = 0; i < 5; ++i)
            canvas_.line({{x(-13 + i * 6), 12.0 + std::abs(i - 2)}, {x(-16 + i * 7.4), 25}})
                .stroke(hair_.darker(0.5).faded(0.5), 1);
        // Nine spikes along the crown. The sine is 1 at i = 4 and about 0.17 at both ends, so the
        // middle tip reaches 1 and the outer ones 4.3.
        if (look_.cut == 'w')
            for (int i = 0; i < 9; ++i)
                canvas_
                    .shape({{x(-20 + i * 5), 18.0 - 8 * std::sin((i + 0.5) * M_PI / 9)},
                            {x(-19 + i * 5.2), 5.0 - 4 * std::sin((i + 0.5) * M_PI / 9)},
                            {x(-14 + i * 5), 17.0 - 8 * std::sin((i + 0.5) * M_PI / 9)}})
                    .fill(hair_);
    }

    void headwear() const
    {
        // Used by the cap alone.
        const Colour cloth = colour(look_.slim ? "#8a4a2c" : "#55603c");
        if (look_.head == 'c') {
            curve({-23, 27}, {{-23, 4}, {-12, 2}, {0, 2}, {12, 2}, {23, 4}, {23, 27}, {10, 21}, {-10, 21}, {-23, 27}});
            paint(cloth.lighter(0.15), cloth.darker(0.4));
            curve({-23, 26}, {{-14, 18}, {14, 18}, {23, 26}, {30, 31}, {16, 32}, {0, 29}, {-16, 32}, {-30, 31}, {-23, 26}});
            paint(cloth.darker(0.2), cloth.darker(0.6));
        } else if (look_.head == 'h') {
            curve({-26, 32}, {{-28, 2}, {-12, 0}, {0, 0}, {12, 0}, {28, 2}, {26, 32}, {14, 25}, {-14, 25}, {-26, 32}});
            paint(colour("#7a8462"), colour("#2f3626"), 1.8);
            canvas_.line({{x(-25), 31}, {x(0), 25.5}, {x(25), 31}}).stroke(colour("#8a7a4a"), 2.4);
            canvas_.oval(x(-9), 12, 5, 3).fill(Colour{1, 1, 0.9, 0.25});
        } else if (look_.head == 'g') {
            canvas_.line({{x(-22), 24}, {x(22), 24}}).stroke(colour("soot"), 5);
            for (double side : {-1.0, 1.0}) {
                // Ovals inside one another leave a rim and a ring. Their radii are not narrowed,
                // so slim lenses barely clear each other: centres 8.1 from the middle, radius 8.
                canvas_.oval(x(side * 9), 23, 8, 6.5).fill(colour("soot"));
                canvas_.oval(x(side * 9), 23, 6.8, 5.4).fill(colour("brass"));
                canvas_.oval(x(side * 9), 23, 5.2, 4).fillDown(colour("#a8d8d0"), colour("#2f5f60"));
            }
        } else if (look_.head == 'b') {
            curve({-22, 30}, {{-23, 18}, {-14, 13}, {0, 13}, {14, 13}, {23, 18}, {22, 30}, {12, 24}, {-12, 24}, {-22, 30}});
            paint(colour("#b3402e"), colour("#5a1c14"));
        } else if (look_.head == 'o') {
            // A band, not a filled cap: the path goes over the outside, then back along the
            // inside, so the face stays open.
            curve({-28, 76}, {{-36, 40},
                              {-30, 0},
                              {0, 0},
                              {30, 0},
                              {36, 40},
                              {28, 76},
                              {24, 60},
                              {26, 14},
                              {0, 14},
                              {-26, 14},
                              {-24, 60},
                              {-28, 76}});
            paint(coat_.lighter(0.15), coat_.darker(0.55), 1.8);
        }
    }
};

void background(Canvas& c, const Colour& tone)
{
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(tone.darker(0.1), tone.darker(0.7));
    // At 200 by 300 the glow is centred on (70, 90) with radius 210. It ends in the same tone at
    // no opacity, so it melts into the fill beneath.
    c.rect(0, 0, w, h).fillGlow(w * 0.35, h * 0.3, std::max(w, h) * 0.7, tone.lighter(0.4).faded(0.7), tone.faded(0));
    c.grain(0.2, 2, 6);
}

/// NUMBER, 0 being an empty place. The figure stands at the lower edge, as large as fits.
void portrait(Canvas& c, const Args& args)
{
    const int number = static_cast<int>(args.number(0));
    // Number 1 takes the first row, 10 the last, and 11 starts again. Adding the size before
    // taking one off keeps 0 in range; it lands on the last row, of which nothing is then used.
    const Look& look = looks[(number + looks.size() - 1) % looks.size()];
    background(c, colour(number ? look.back : "#57514a"));
    // At 184 by 196 the scale is 2 and the offsets are -8 and -4, so unit 50 lands in the middle
    // at 92 and unit 100 on the lower edge at 196.
    const double scale = std::min(c.width / 92.0, c.height / 98.0);
    // Lives to the end of the function, so the scaling is undone on both ways out.
    const Canvas::State state(c);
    cairo_translate(c.cr, c.width / 2.0 - 50 * scale, c.height - 100 * scale);
    cairo_scale(c.cr, scale, scale);
    if (number) {
        Portrait(c, look).draw();
        return;
    }
    const Colour shape = colour("#26211c");
    c.oval(50, 42, 20, 25).fill(shape);
    // Half of this oval lies below the edge, leaving a rounded shoulder line.
    c.oval(50, 100, 40, 26).fill(shape);
    c.text("?", 50, 46, 32, colour("#7a7064"));
}

} // namespace

void addPortraits(Recipes& recipes) { recipes["portrait"] = portrait; }

} // namespace art
