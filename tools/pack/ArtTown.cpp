#include <cmath>

#include "ArtList.h"

namespace art {

namespace {

std::vector<Point> points(const Outline& outline)
{
    std::vector<Point> result;
    for (const Spot& spot : outline)
        result.push_back({spot.x, spot.y});
    return result;
}

/// A plot's light: shown faintly while a finger chooses the plot.
void plot(Canvas& c, const City& city)
{
    const std::vector<Point> ground = points(city.outline("ground"));
    c.shape(ground).fill(colour("gold"));
    c.shape(ground).stroke(colour("white"), 6);
}

/// A notice board on two posts, turned like the streets of the town.
void helpBoard(Canvas& c, const City& city)
{
    const double w = c.width, h = c.height;
    const std::vector<Point> solid = points(city.outline("helpSolid"));
    double left = w, right = 0, top = h, bottom = 0;
    for (const Point& p : solid) {
        left = std::min(left, p.x), right = std::max(right, p.x);
        top = std::min(top, p.y), bottom = std::max(bottom, p.y);
    }
    const double lean = (right - left) * 63 / 165, high = bottom - top - lean - 24;
    const auto at = [&](double along, double down) { return Point{left + (right - left) * along, top + lean * (1 - along) + down}; };
    for (double along : {0.16, 0.84}) {
        const Point foot = at(along, high + 24);
        c.oval(foot.x + 6, foot.y, 13, 5).fill(Colour{0, 0, 0, 0.35});
        c.line({at(along, 4), foot}).stroke(colour("soot"), 10);
        c.line({at(along, 4), foot}).stroke(colour("wood").darker(0.25), 6.5);
    }
    const auto board = [&](double in) { return std::vector<Point>{at(in / 120, in), at(1 - in / 120, in), at(1 - in / 120, high - in), at(in / 120, high - in)}; };
    c.shape(board(0)).fill(colour("soot"));
    c.shape(board(2)).fillDown(colour("wood").lighter(0.2), colour("wood").darker(0.4));
    c.shape(board(7)).fillDown(colour("#55694a"), colour("#34422e"));
    for (double along : {0.12, 0.88})
        c.oval(at(along, 5).x, at(along, 5).y, 2, 2).fill(colour("gold"));
}

} // namespace

void addTown(Recipes& recipes, const City& city)
{
    recipes["plot"] = [&city](Canvas& c, const Args&) { plot(c, city); };
    recipes["helpBoard"] = [&city](Canvas& c, const Args&) { helpBoard(c, city); };
}

} // namespace art
