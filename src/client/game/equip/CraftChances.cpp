#include "client/game/equip/CraftChances.h"

#include <algorithm>
#include <string>

#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {

std::array<double, 6> craftChances(const std::vector<int>& qualities)
{
    std::array<double, 6> chances{};
    if (qualities.empty())
        return chances;
    const auto [low, high] = std::minmax_element(qualities.begin(), qualities.end());
    const int lowest = std::clamp(*low, 1, 6), highest = std::clamp(*high, 1, 6);
    int total = 0;
    for (const int quality : qualities)
        for (int result = lowest; result <= highest; ++result) {
            const double weight = REquipQuality::get(quality).column("quality" + std::to_string(result)).toNumber();
            chances[static_cast<std::size_t>(result - 1)] += weight;
            total = num::saturate(total + weight);
        }
    if (total <= 0)
        return {};
    double shown = 0;
    for (double& chance : chances) {
        chance /= total;
        shown += num::whole(chance * 100);
    }
    if (const auto first = std::find_if(chances.begin(), chances.end(), [](double chance) { return chance > 0; });
        first != chances.end())
        *first += (100 - shown) / 100;
    return chances;
}

} // namespace game
