#include "client/game/newbie/FirstGuideManager.h"

#include "client/gameData/RoleData.h"

namespace game {

FirstGuideManager& FirstGuideManager::getInstance()
{
    static auto* const instance = new Ref<FirstGuideManager>(make<FirstGuideManager>());
    return **instance;
}

bool FirstGuideManager::isFirst(std::string_view tag) { return !RoleData::firstGuide[tag].toFlag(); }

} // namespace game
