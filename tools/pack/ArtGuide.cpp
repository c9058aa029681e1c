/*
 * Paints three pictures onto a cairo canvas and enters them by name in the table of recipes. The
 * girl is built from outlines kept as text: Pen turns such a text into a cairo path, and the
 * canvas then fills, shades or strokes it. Girl holds the colours and paints from back to front,
 * so the order of its calls decides what covers what. The function girl() maps the figure's own
 * measure onto the canvas, lets Girl draw and adds the rim last. Board and frame need no outlines:
 * they are stacked from insets of the canvas's size.
 */
#include <sstream>

#include "ArtList.h"

// The guide of new players: the girl who speaks to them, her board, and the frame around what they should tap.

namespace art {

namespace {

constexpr double kWide = 160, kHigh = 232; ///< what the girl's figures are measured in

/// Draws smooth shapes written as "M x y C x y x y x y L x y Z".
class Pen {
public:
    explicit Pen(Canvas& canvas) : c(canvas) {}

    Canvas& c;

    // The text is split at blanks, so letters and numbers need blanks between them, and C has to
    // be written again for the next curve. A word other than M, L or C closes the path: "M82"
    // would not move the pen.
    Canvas& path(const std::string& commands) const
    {
        std::istringstream in(commands);
        // A curve takes the most numbers: two control points and its end.
        double v[6];
        const auto read = [&](int count) {
            for (int i = 0; i < count; ++i)
                in >> v[i];
        };
        // This keeps an earlier path in place. What was traced before must be filled, stroked or
        // clipped by now, or it would be painted together with the new outline.
        cairo_new_sub_path(c.cr);
        for (std::string command; in >> command;)
            if (command == "M") {
                read(2);
                cairo_move_to(c.cr, v[0], v[1]);
            } else if (command == "L") {
                read(2);
                cairo_line_to(c.cr, v[0], v[1]);
            } else if (command == "C") {
                read(6);
                cairo_curve_to(c.cr, v[0], v[1], v[2], v[3], v[4], v[5]);
            } else {
                cairo_close_path(c.cr);
            }
        return c;
    }

    void fill(const std::string& commands, const Colour& colour) const { path(commands).fill(colour); }
    void shade(const std::string& commands, const Colour& top, const Colour& bottom) const
    {
        path(commands).fillDown(top, bottom);
    }
    void line(const std::string& commands, const Colour& colour, double width) const { path(commands).stroke(colour, width); }
};

class Girl {
public:
    explicit Girl(Canvas& canvas) : pen_(canvas), c_(canvas) {}

    void draw() const
    {
        // The head comes after neck and scarf, so the chin lies over them. This back hair stays
        // outside the tilted block and hangs straight.
        hairBehind();
        body();
        scarf();
        {
            const Canvas::State state(c_); // she tilts her head a little
            // Read from the last call to the first: the point 82 112 at the chin becomes the
            // origin, the head turns about it, and it is set down at 82 118, 6 lower. A negative
            // angle leans the top to the picture's left: the crown's 84 17 lands near 78 23.
            cairo_translate(c_.cr, 82, 118);
            cairo_rotate(c_.cr, -0.06);
            cairo_translate(c_.cr, -82, -112);
            face();
            eyes();
            mouth();
            hairBefore();
            goggles();
        }
    }

private:
    const Pen pen_;
    Canvas& c_;
    const Colour skin_ = colour("#f0c3a0"), hair_ = colour("#9c4a22"), coat_ = colour("#66703f"), cloth_ = colour("#b8402e");
    const Colour ink_ = colour("#3a1a12");

    void hairBehind() const
    {
        const std::string mane = "M 82 36 C 48 34 42 66 46 96 C 48 112 34 124 36 146 C 38 160 52 160 62 150 L 106 150 "
                                 "C 116 162 132 158 131 142 C 130 124 117 112 119 92 C 124 60 116 30 82 30 Z";
        pen_.shade(mane, hair_.darker(0.25), hair_.darker(0.6));
        for (const char* strand : {"M 50 96 C 50 116 40 126 42 148", "M 56 104 C 56 122 48 134 52 152",
                                   "M 115 96 C 114 116 126 126 124 146", "M 109 104 C 110 122 117 134 114 152"})
            pen_.line(strand, hair_.faded(0.75), 2.2);
    }

    void body() const
    {
        const std::string neck = "M 70 96 L 69 124 C 66 132 58 134 52 137 L 112 137 C 106 134 97 132 95 124 L 94 96 Z";
        pen_.shade(neck, skin_.darker(0.28), skin_.darker(0.06));
        pen_.fill("M 70 100 C 74 112 90 112 95 101 L 95 112 C 90 120 76 120 70 112 Z", colour("#a85c40").faded(0.5));

        // The jacket runs down to 240, past the figure's height of 232, so the canvas cuts it off
        // and no gap shows at the lower edge.
        const std::string jacket = "M 62 130 C 44 136 24 140 16 156 C 8 174 6 206 4 240 L 158 240 C 156 206 154 172 146 156 "
                                   "C 138 141 118 136 102 130 C 96 146 70 146 62 130 Z";
        pen_.shade(jacket, coat_.lighter(0.16), coat_.darker(0.45));
        pen_.fill("M 70 144 L 96 144 L 100 240 L 66 240 Z", colour("#d9cdb4"));
        // The same outline once more, as a shadow that is strong below the scarf and almost gone
        // at the bottom. Change both outlines together.
        pen_.shade("M 70 144 L 96 144 L 100 240 L 66 240 Z", colour("#8a7760").faded(0.75), colour("#8a7760").faded(0.1));
        // Its two halves stand open.
        pen_.shade("M 60 132 C 52 140 48 150 50 162 L 70 240 L 30 240 C 28 200 34 160 60 132 Z", coat_.lighter(0.2),
                   coat_.darker(0.3));
        pen_.shade("M 104 132 C 113 140 117 150 115 162 L 96 240 L 136 240 C 138 200 131 160 104 132 Z", coat_.lighter(0.06),
                   coat_.darker(0.42));
        // These two lines retrace the straight inner edges of the open halves, such as 50 162 to
        // 70 240, and have to move with them.
        pen_.line("M 50 162 L 70 240", coat_.darker(0.65), 1.6);
        pen_.line("M 115 162 L 96 240", coat_.darker(0.65), 1.6);
        pen_.line("M 30 186 C 28 204 28 222 29 240", coat_.darker(0.6), 1.5);
        pen_.line("M 135 186 C 137 204 137 222 136 240", coat_.darker(0.6), 1.5);
        // Pockets are 20 wide, so these two span 36 to 56 and 108 to 128, mirrored about x = 82.
        pocket(36, 196);
        pocket(108, 196);
        // Light from the left falls on the shoulder.
        pen_.line("M 20 156 C 27 145 42 140 54 136", coat_.lighter(0.5).faded(0.75), 2);
        pen_.line("M 108 135 C 122 140 138 145 144 156", coat_.lighter(0.3).faded(0.5), 1.4);
        strap();
    }

    // x and y are the upper left corner of the pouch. The flap is painted over it, 1 wider at
    // either side and 2 higher, and the button sits on the flap's middle.
    void pocket(double x, double y) const
    {
        c_.round(x, y, 20, 24, 2.5).fillDown(coat_.darker(0.05), coat_.darker(0.4));
        c_.round(x - 1, y - 2, 22, 9, 2.5).fillDown(coat_.lighter(0.12), coat_.darker(0.2));
        c_.oval(x + 10, y + 3.5, 1.7, 1.7).fill(colour("brass"));
    }

    void strap() const
    {
        const char* way = "M 36 141 C 58 170 88 204 112 240";
        // The same curve is stroked twice, and the wider dark stroke leaves an edge of 1 at either
        // side of the leather.
        pen_.line(way, colour("#2c1a10"), 9.5);
        pen_.line(way, colour("#8a5a32"), 7.5);
        pen_.line("M 34.5 142.5 C 56 171.5 86 205 110 240", colour("#c08a54").faded(0.7), 1);
        // The curve's middle lies near 73 188, inside this buckle. If the curve moves, the buckle
        // must follow.
        c_.round(70, 184, 13, 12, 2).stroke(colour("brass"), 2.4);
    }

    void scarf() const
    {
        pen_.shade("M 54 128 C 46 134 46 148 56 153 C 72 161 94 161 108 153 C 118 147 117 134 110 128 C 100 139 66 139 54 128 Z",
                   cloth_.lighter(0.12), cloth_.darker(0.4));
        // The hanging end is painted after the band, so it seems to come out over it; the folds
        // follow because they cross both.
        pen_.shade("M 88 150 C 98 154 103 164 106 190 L 92 194 C 90 176 84 164 78 156 Z", cloth_, cloth_.darker(0.45));
        for (const char* fold :
             {"M 53 136 C 66 147 96 149 112 136", "M 55 145 C 70 153 94 154 110 145", "M 90 158 C 96 168 98 178 99 190"})
            pen_.line(fold, cloth_.darker(0.5).faded(0.8), 1.3);
        pen_.line("M 53 132 C 64 141 86 144 100 139", cloth_.lighter(0.45).faded(0.7), 1.2);
    }

    void face() const
    {
        const std::string shape =
            "M 56 66 C 55 80 58 91 64 98 C 70 105 76 111 82 111 C 88 111 94 105 100 98 C 106 91 109 80 108 66 "
            "C 108 44 98 34 82 34 C 66 34 56 44 56 66 Z";
        pen_.path(shape).fillAcross(skin_.lighter(0.3), skin_.darker(0.07));
        {
            // The shadows below reach beyond the face, for example from x = 50 to 114 where it
            // spans about 56 to 108. The clip trims them to its outline and ends with the block,
            // before nose and freckles.
            const Canvas::State state(c_);
            pen_.path(shape).clip();
            c_.oval(65, 91, 9, 6).fillGlow(65, 91, 10, colour("#e8765a").faded(0.42), colour("#e8765a").faded(0));
            c_.oval(99, 91, 9, 6).fillGlow(99, 91, 10, colour("#e8765a").faded(0.42), colour("#e8765a").faded(0));
            pen_.fill("M 50 40 L 114 40 L 112 68 C 98 56 70 54 54 70 Z", colour("#a85c40").faded(0.3)); // below the hair
            pen_.fill("M 104 60 C 107 82 102 98 86 112 L 112 112 L 112 60 Z", colour("#b06a4a").faded(0.28));
        }
        pen_.line("M 83.5 80 C 84.2 85 85.6 87.6 86 89.8 C 85 91.8 82 92 80.4 91", colour("#a85c40").faded(0.75), 1.1);
        c_.oval(81.6, 87.4, 1.3, 1.9).fill(Colour{1, 1, 1, 0.5});
        // The remainder staggers the heights: 63 and 66.5 give 0 and lie at 88.5, 70 and 94.5 give
        // 1 and lie at 89.4, 98 and 101 give 2 and lie at 90.3.
        for (double x : {63.0, 66.5, 70.0, 94.5, 98.0, 101.0}) // freckles
            c_.oval(x, 88.5 + (static_cast<int>(x) % 3) * 0.9, 0.55, 0.5).fill(colour("#a85c40").faded(0.65));
    }

    void eyes() const
    {
        for (const double side : {-1.0, 1.0}) {
            const Canvas::State state(c_);
            cairo_translate(c_.cr, 82 + side * 12.6, 78);
            // One set of outlines serves both eyes, since a side of -1 mirrors it.
            cairo_scale(c_.cr, side, 1); // the outer corner lies at the right
            const std::string white = "M -6.4 1.6 C -4.6 -4.4 3 -6.2 7.2 -0.4 C 5.4 4.6 -2.6 5.8 -6.4 1.6 Z";
            pen_.shade(white, colour("#d8cdc4"), colour("#fffaf2"));
            {
                const Canvas::State inside(c_);
                // The iris is taller than the opening of the eye, so the lids have to cut it.
                pen_.path(white).clip();
                // Multiplying by side undoes the mirroring. Both irises shift 0.2 to the picture's
                // left, and both large glints lie 1.7 to the left, as if from one light.
                const double look = -0.2 * side;
                c_.oval(look, -0.2, 4.5, 5).fill(colour("#183a34"));
                c_.oval(look, 0.2, 3.8, 4.3).fillDown(colour("#1f5a4c"), colour("#7fd0a8"));
                c_.oval(look, -0.2, 1.9, 2.2).fill(colour("#0c1a18"));
                c_.oval(look - 1.5 * side, -2, 1.45, 1.45).fill(colour("white"));
                c_.oval(look + 1.5 * side, 2, 0.8, 0.8).fill(Colour{1, 1, 1, 0.75});
                pen_.line("M -6.4 0.4 C -4.6 -5 3 -6.8 7.2 -1", Colour{0.2, 0.08, 0.05, 0.45}, 2.6);
            }
            // Painted after the clip has ended, because the lashes reach past the outer corner, to
            // 10 where the white ends at 7.2.
            pen_.fill("M -6.8 2 C -5 -5.6 3.4 -7.6 7.6 -1 L 10 -3 C 9.6 -0.6 8.8 0.6 7 0.6 C 3 -5 -3.6 -4.2 -6.8 2 Z", ink_);
            pen_.line("M -3.6 4.4 C -0.6 5.7 4 4.6 6.6 1.4", ink_.faded(0.55), 0.7);
            pen_.line("M -4.6 -5.6 C -1 -8.8 4 -8.6 7.4 -5", colour("#a85c40").faded(0.7), 0.8);
            pen_.fill("M -7 -10.6 C -2 -14.4 4 -14.6 9.6 -9.8 C 4 -12.4 -1.6 -12 -6.6 -8.6 Z", hair_.darker(0.4));
        }
    }

    void mouth() const
    {
        pen_.fill("M 74.4 98.2 C 78 97 80.4 95.8 82 96.9 C 83.8 95.8 86.4 96.8 90 97.8 C 87.6 103.6 77.6 104 74.4 98.2 Z",
                  colour("#c04a40"));
        // The teeth stay inside the red shape, which remains visible around them as lips.
        pen_.fill("M 76.4 98.5 C 80 98.9 85 98.8 88.2 98.2 C 86 100.6 79 100.8 76.4 98.5 Z", colour("#fff4ea"));
        pen_.line("M 73.6 97.6 C 77.4 99 86.6 98.8 90.8 97.2", ink_.faded(0.85), 0.75);
        pen_.line("M 80 102.2 C 82 102.9 84 102.7 85.4 102", Colour{1, 0.85, 0.8, 0.7}, 0.9);
    }

    void hairBefore() const
    {
        // Parted at her left, it falls over the brow to the other side.
        const std::string fringe = "M 95 36 C 74 24 46 36 48 70 C 48 86 51 98 54 106 C 56 92 56 82 58 74 C 66 68 82 60 94 42 "
                                   "C 98 54 106 64 108 74 C 110 84 110 94 110 106 C 116 94 118 80 117 66 C 116 42 106 32 95 36 Z";
        const std::string crown =
            "M 47 70 C 42 34 62 16 84 17 C 108 18 122 38 118 70 C 114 52 104 42 95 38 C 78 46 56 52 47 70 Z";
        // The fringe goes over the crown and the strands over both, so these must keep their
        // order.
        pen_.shade(crown, hair_.lighter(0.1), hair_.darker(0.15));
        pen_.shade(fringe, hair_.lighter(0.16), hair_.darker(0.32));
        for (const char* strand : {"M 92 38 C 80 50 62 56 54 74", "M 88 34 C 72 42 54 52 51 78", "M 97 40 C 104 50 112 60 113 80",
                                   "M 84 30 C 68 34 52 46 49 68"})
            pen_.line(strand, hair_.darker(0.5).faded(0.55), 1);
        for (const char* shine :
             {"M 80 41 C 70 47 62 51 57 59", "M 76 37 C 66 42 58 47 54 56", "M 104 46 C 109 52 112 58 113 66"})
            pen_.line(shine, colour("#ffc88a").faded(0.6), 1.5);
        pen_.line("M 55 100 C 54 110 50 116 52 124", hair_, 1.8); // a loose strand
    }

    void goggles() const
    {
        // The leather is 2.4 narrower than the dark stroke and lies 1 higher, so about 0.2 of dark
        // shows above it and 2.2 below.
        pen_.line("M 47 52 C 56 36 106 32 118 49", colour("#1c1410"), 7);
        pen_.line("M 47 51 C 56 35 106 31 118 48", colour("#6a4a30"), 4.6);
        for (const double side : {-1.0, 1.0}) {
            const double x = 82 + side * 13.5, y = 35.5;
            // Four shrinking ovals make a dark edge, a metal ring, a dark groove and the glass.
            c_.oval(x, y, 12.6, 9.4).fill(colour("#1c1410"));
            c_.oval(x, y, 11.4, 8.3).fillDown(colour("#e0b25a"), colour("#7a4f22"));
            c_.oval(x, y, 8.8, 6.1).fill(colour("#1c1410"));
            c_.oval(x, y, 8, 5.4).fillDown(colour("#bfeee4"), colour("#2a6a78"));
            // std::to_string writes 63.5 as "63.500000", which path() reads back; the blanks
            // between the parts are needed.
            pen_.line("M " + std::to_string(x - 5) + " " + std::to_string(y + 1) + " L " + std::to_string(x - 1) + " " +
                          std::to_string(y - 4),
                      Colour{1, 1, 1, 0.8}, 1.8);
        }
        // The two rims end at 81.1 and 82.9. This bridge from 79 to 85 closes the gap, so it comes
        // last.
        c_.round(79, 33.5, 6, 4.4, 1.5).fill(colour("#8a6a34"));
    }
};

void girl(Canvas& c, const Args&)
{
    {
        const Canvas::State state(c);
        // Width and height are scaled apart, so a canvas that isn't 160 to 232 in shape distorts
        // her. At 320 by 464 both factors are 2.
        cairo_scale(c.cr, c.width / kWide, c.height / kHigh);
        cairo_translate(c.cr, 80, kHigh); // as large as fits
        cairo_scale(c.cr, 1.07, 1.07);
        // Enlarging about the middle of the lower edge keeps y = 232 on that edge. What remains in
        // view is about x 5.7 to 155.3 and y from 15.2 down.
        cairo_translate(c.cr, -80.5, -kHigh);
        cairo_set_line_cap(c.cr, CAIRO_LINE_CAP_ROUND);
        cairo_set_line_join(c.cr, CAIRO_LINE_JOIN_ROUND);
        Girl(c).draw();
    }
    // Outside the block, so that the figure's scale no longer applies to the rim's width.
    c.rim(2.4, colour("#1c100a"));
}

/// A plate of dark metal with a bright edge, the same all along between its corners.
void board(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    // Each plate covers the middle of the one before. What stays visible are borders of 1.5, 2 and
    // 1, and the corners shrink along with the insets.
    c.cut(0.5, 0.5, w - 1, h - 1, 8).fill(colour("#140d09"));
    c.cut(2, 2, w - 4, h - 4, 7).fill(colour("#c9974a"));
    c.cut(4, 4, w - 8, h - 8, 6).fill(colour("#3a2616"));
    c.cut(5, 5, w - 10, h - 10, 5).fillDown(colour("#4a392b"), colour("#2c211a"));
    c.rect(12, 5, w - 24, 1.2).fill(colour("#8a6c4e"));
}

/// Rounded, and open in its middle: the tap goes there.
void frame(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    // The widest stroke, 7 on a path 3.5 from the edge, just reaches the canvas's border. The
    // narrower ones pile up towards the path, so the glow fades outwards.
    for (int i = 0; i < 5; ++i)
        c.round(3.5, 3.5, w - 7, h - 7, 9).stroke(colour("#ffb52e").faded(0.13), 7 - i);
    c.round(3.5, 3.5, w - 7, h - 7, 8).stroke(colour("#5a2c08"), 4.6);
    c.round(3.5, 3.5, w - 7, h - 7, 8).stroke(colour("#ffd45e"), 2.8);
}

} // namespace

void addGuide(Recipes& recipes)
{
    // Assigning by name replaces an entry that is already there, unlike the insert in addHud.
    recipes["guideGirl"] = girl;
    recipes["guideBoard"] = board;
    recipes["guideFrame"] = frame;
}

} // namespace art
