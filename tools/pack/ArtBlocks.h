#pragma once

#include <vector>

#include "ArtCanvas.h"

namespace art {

/// A wall seen from the outside, to put windows and doors on: `s` runs along it from 0 to 1,
/// `h` is the height above its foot in pixels.
struct Face {
    Point foot, along;
    double height = 0;
    double light = 0; ///< share of light (above 0) or shade (below) that its colours take

    Point at(double s, double h) const { return {foot.x + along.x * s, foot.y + along.y * s - h}; }
    std::vector<Point> quad(double s0, double h0, double s1, double h1) const
    {
        return {at(s0, h0), at(s1, h0), at(s1, h1), at(s0, h1)};
    }
    Colour lit(const Colour& colour) const { return light >= 0 ? colour.lighter(light) : colour.darker(-light); }
};

/// Where a block stands: `a` runs to the upper right, `b` to the lower right; the plot goes from 0 to 1.
struct Spread {
    double a0, b0, a1, b1;
    Spread in(double by) const { return {a0 + by, b0 + by, a1 - by, b1 - by}; }
    double a() const { return (a0 + a1) / 2; }
    double b() const { return (b0 + b1) / 2; }
};

struct Walls {
    Face left, right; ///< the two that are seen
};

/// Solid things on a plot of the town. Far things are drawn first: those with high a and low b.
class Blocks {
public:
    static constexpr Point townA{165, -63}, townB{111, 91}; ///< the sides of a plot of the town

    /// `origin` is the plot's top-left corner on the canvas.
    Blocks(Canvas& canvas, Point origin, Point stepA = townA, Point stepB = townB)
        : c(canvas), origin_(origin), a_(stepA), b_(stepB)
    {
    }

    Canvas& c;
    bool bare = false; ///< without shadows, glow and ground, for icons

    Point at(double a, double b, double h = 0) const;
    std::vector<Point> flat(const Spread& s, double h) const;

    void shadow(const Spread& s, double height);        ///< falls to the right
    void ground(const Spread& s, const Colour& colour); ///< worn ground or a pad
    Walls box(const Spread& s, double from, double to, const Colour& wall, const Colour& top);
    Walls walls(const Spread& s, double from, double to, const Colour& wall); ///< without a top
    void flatRoof(const Spread& s, double h, const Colour& roof, const Colour& edge);
    void gableA(const Spread& s, double h, double rise, const Colour& roof, const Colour& gable); ///< ridge along a
    void gableB(const Spread& s, double h, double rise, const Colour& roof, const Colour& gable); ///< ridge along b
    void hip(const Spread& s, double h, double rise, const Colour& roof);
    void shed(const Spread& s, double low, double high, const Colour& roof, const Colour& wall); ///< low at the front right
    void drum(double a, double b, double from, double to, double radius, const Colour& side, const Colour& top);
    void cone(double a, double b, double from, double to, double radius, const Colour& colour);
    void dome(double a, double b, double h, double radius, const Colour& colour);
    void pole(double a, double b, double from, double to, double width, const Colour& colour);
    void mast(double a, double b, double from, double to, double width, const Colour& colour); ///< lattice
    void dish(double a, double b, double h, double radius);
    void flag(double a, double b, double from, double to, const Colour& colour);
    void crate(double a, double b, double h, double size, const Colour& colour);
    void sandbags(const Spread& s, int rows);
    void fence(Point from, Point to, double height, const Colour& colour); ///< points in a and b
    void lamp(double a, double b, double h, double glow, const Colour& colour);

    // On walls
    void planks(const Face& face, int count, double strength = 0.18);  ///< upright boards or corrugations
    void courses(const Face& face, int count, double strength = 0.16); ///< bricks or horizontal boards
    void windows(const Face& face, int count, double from, double to, double share, const Colour& glass, const Colour& frame);
    void door(const Face& face, double s0, double s1, double height, const Colour& colour);
    void band(const Face& face, double from, double to, const Colour& colour);

private:
    Point origin_, a_, b_;
};

void tent(Blocks& b, const Spread& at, double height, const Colour& cloth);
void truck(Blocks& b, const Spread& at, const Colour& paint, bool gun); ///< its cab to the lower left

} // namespace art
