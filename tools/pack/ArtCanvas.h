#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <vector>

#include <cairo.h>

namespace art {

struct Colour {
    double r = 0, g = 0, b = 0, a = 1;

    Colour mix(const Colour& other, double share) const;
    Colour lighter(double share) const; ///< towards warm white
    Colour darker(double share) const;  ///< towards soot
    Colour faded(double alpha) const { return {r, g, b, a * alpha}; }
};

/// A colour of the game's palette ("rust", "brass" ...) or "#rrggbb".
Colour colour(const std::string& name);

struct Point {
    double x = 0, y = 0;
    Point operator+(Point o) const { return {x + o.x, y + o.y}; }
    Point operator-(Point o) const { return {x - o.x, y - o.y}; }
    Point operator*(double k) const { return {x * k, y * k}; }
};

/// Smooth noise from 0 to 1. With a period, it repeats after so many units.
double noise(double x, double y, std::uint32_t seed, int period = 0);
/// Several layers of noise, each half as large and half as strong as the one before.
double clouds(double x, double y, std::uint32_t seed, int layers = 4, int period = 0);
/// A number from 0 to 1 that belongs to a place.
double chance(int x, int y, std::uint32_t seed);

/// A picture being drawn. Shapes are added to the current path, then filled or stroked.
class Canvas {
    cairo_surface_t* const surface_;

public:
    Canvas(int width, int height);
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;
    ~Canvas();

    const int width, height;
    cairo_t* const cr;
    std::uint32_t* pixels(); ///< premultiplied ARGB, rows without gaps
    void changed();          ///< after writing to pixels

    /// Keeps transform, clip and line settings for the length of a block.
    class State {
    public:
        explicit State(Canvas& canvas) : cr_(canvas.cr) { cairo_save(cr_); }
        ~State() { cairo_restore(cr_); }
        State(const State&) = delete;
        State& operator=(const State&) = delete;

    private:
        cairo_t* cr_;
    };

    Canvas& rect(double x, double y, double w, double h);
    Canvas& round(double x, double y, double w, double h, double radius);
    Canvas& cut(double x, double y, double w, double h, double corner); ///< corners cut off
    Canvas& oval(double cx, double cy, double rx, double ry);
    Canvas& shape(const std::vector<Point>& points);
    Canvas& line(const std::vector<Point>& points);

    void fill(const Colour& colour);
    void fillDown(const Colour& top, const Colour& bottom); ///< from the path's top to its bottom
    void fillAcross(const Colour& left, const Colour& right);
    void fillGlow(double cx, double cy, double radius, const Colour& inside, const Colour& outside);
    void stroke(const Colour& colour, double width);
    void clip();

    /// A symbol of the emoji font in the game's muted colours, fitted into a square.
    void symbol(const std::string& emoji, double cx, double cy, double size, double turn = 0);
    /// The same with a dark rim and a shadow, for use as an icon.
    void icon(const std::string& emoji, double cx, double cy, double size, double turn = 0);
    void text(const std::string& text, double cx, double cy, double size, const Colour& colour, bool bold = true);
    void picture(Canvas& other, double x, double y, double scale = 1, double alpha = 1);

    /// Dirt and wear on everything drawn so far. With a period, its pattern repeats after so many pixels.
    void grain(double strength, double size = 3, std::uint32_t seed = 1, int period = 0);
    /// Moves all that is drawn towards one colour.
    void tint(const Colour& colour, double share);
    /// A dark rim of that width around all that is drawn, and a soft shadow below it.
    void rim(double width, const Colour& colour, double shadow = 0);

private:
    void paint(const Colour& a, const Colour& b, bool down);
};

} // namespace art
