/*
 * Reads one recipe and works out for each place whether the stock still has a unit for it. The
 * places must be filled in order, since each one looks back at those before it.
 */
#include "client/game/equip/MaterialFormula.h"

#include <algorithm>
#include <string>

#include "client/Manager/EquipManager.h"
#include "client/core/SceneManager.h"
#include "client/vo/record/Records.h"

namespace game {

MaterialFormula::MaterialFormula(int id)
{
    const EquipManager& stock = *SceneManager::getInstance().equipManager;
    const auto recipe = RComponentCombine::get(id);
    for (std::size_t i = 0; i < PLACES; ++i) {
        const Value needed = recipe.column("pos" + std::to_string(i + 1));
        const auto place = places_[i] = make<MaterialVO>();
        place->id = needed[0].toInt();
        // An empty place keeps id 0, which isMet() accepts as met.
        if (place->id == 0)
            continue;
        place->quality = needed[1].toInt();
        place->needCount = 1;
        place->initData();
        // Equal places share one stock. With two units and three such places `before` is 0, 1 and
        // 2, so the counts become 1, 1 and 0.
        const auto before =
            std::count_if(places_.begin(), places_.begin() + static_cast<std::ptrdiff_t>(i),
                          [&](const auto& other) { return other->id == place->id && other->quality == place->quality; });
        place->count = before < stock.getStuffNum(place->id, place->quality) ? 1 : 0;
    }
}

bool MaterialFormula::isMet() const
{
    return std::all_of(places_.begin(), places_.end(), [](const auto& place) { return place->id == 0 || place->count > 0; });
}

} // namespace game
