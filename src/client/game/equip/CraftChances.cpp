/*
 * Turns the weights that the materials' qualities give each result into shares of their total.
 */
#include "client/game/equip/CraftChances.h"

#include <algorithm>
#include <numeric>
#include <string>

#include "client/vo/record/Records.h"
#include "rules/Crafting.h"
#include "runtime/data/Numbers.h"

namespace game {

std::array<double, 6> craftChances(const std::vector<int>& qualities)
{
    auto chances = rules::craftWeights(qualities, [](int material, int result) {
        return REquipQuality::get(material).column("quality" + std::to_string(result)).toNumber();
    });
    const double total = std::accumulate(chances.begin(), chances.end(), 0.0);
    // Without any weight there is no total to divide by.
    if (total <= 0)
        return {};
    double shown = 0;
    for (double& chance : chances) {
        chance /= total;
        shown += num::whole(chance * 100);
    }
    // Weights 1 and 2 show as 33 and 66, so the first gets the missing 0.01 and shows 34.
    if (const auto first = std::find_if(chances.begin(), chances.end(), [](double chance) { return chance > 0; });
        first != chances.end())
        *first += (100 - shown) / 100;
    return chances;
}

} // namespace game
