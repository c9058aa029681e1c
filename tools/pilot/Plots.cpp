/*
 * Finds where on the stage a tap would reach a numbered plot of the city. The topmost visible city
 * is looked up in the display tree, then the plot's hit area is sampled on a grid, and the sample
 * closest to its middle that lands on that plot is kept. Nothing is cached, so an answer holds
 * only for the stage as it is at the call.
 */
#include "Plots.h"

#include <cmath>
#include <limits>

#include "client/game/city/BaseCity.h"
#include "client/game/city/BuildingGrid.h"

namespace pilot {
namespace {

/// The city on top, which a player sees.
const game::BaseCity* cityIn(const rt::Container& container)
{
    for (auto child = container.children().rbegin(); child != container.children().rend(); ++child) {
        if (!(*child)->visible())
            continue;
        if (auto* city = dynamic_cast<const game::BaseCity*>(child->get()))
            return city;
        if (const rt::Container* inner = (*child)->asContainer())
            if (const game::BaseCity* city = cityIn(*inner))
                return city;
    }
    return nullptr;
}

/// The plot that a tap there belongs to. Masks of neighbours overlap.
int plotAt(const game::BaseCity& city, rt::Point point)
{
    // Where masks overlap the lowest position wins; 0 means no plot.
    for (int pos = 1; pos < game::BaseCity::kPlots; ++pos)
        if (const game::BuildingGrid* grid = city.getBuildingGrid(pos); grid && grid->accurateHittest(point))
            return pos;
    return 0;
}

} // namespace

Plot plotOn(rt::Stage& stage, int pos)
{
    const game::BaseCity* city = cityIn(stage);
    const game::BuildingGrid* grid = city ? city->getBuildingGrid(pos) : nullptr;
    if (!grid)
        return {};
    const double width = grid->hitHelp.w, height = grid->hitHelp.h;
    Plot plot{true, grid->localToGlobal({width / 2, height / 2}), {}};
    constexpr double kStep = 12;
    double nearest = std::numeric_limits<double>::max();
    // Samples sit at 6, 18, 30 and so on, so a side of 6 or less gives none and `touch` stays
    // empty.
    for (double y = kStep / 2; y < height; y += kStep)
        for (double x = kStep / 2; x < width; x += kStep) {
            const double away = std::hypot(x - width / 2, y - height / 2);
            const rt::Point point = grid->localToGlobal({x, y});
            if (away >= nearest || !stage.localBounds().contains(point) || plotAt(*city, point) != pos)
                continue;
            // Whatever covers the city takes the hit itself, which rules the point out.
            const rt::DisplayObject* hit = stage.hitTest(point);
            if (!hit || !hit->isInside(city))
                continue;
            nearest = away;
            plot.touch = point;
        }
    return plot;
}

} // namespace pilot
