#include "client/Manager/EquipManager.h"

#include <algorithm>

namespace game {

void EquipManager::reset()
{
    equips.clear();
    equipStoreMaxSize = 0;
}

bool EquipManager::hasEquipByPos(std::int32_t posType) const
{
    return std::any_of(equips.begin(), equips.end(), [posType](const Ref<EquipVO>& piece) { return piece->posType == posType; });
}

} // namespace game
