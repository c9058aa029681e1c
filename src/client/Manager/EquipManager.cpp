#include "client/Manager/EquipManager.h"

namespace game {

void EquipManager::reset()
{
    equips.clear();
    equipStoreMaxSize = 0;
}

} // namespace game
