#include "client/game/newbie/FirstGuideManager.h"

#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"

namespace game {

FirstGuideManager& FirstGuideManager::getInstance()
{
    static auto* const instance = new Ref<FirstGuideManager>(make<FirstGuideManager>());
    return **instance;
}

bool FirstGuideManager::isFirst(std::string_view tag) { return !RoleData::firstGuide[tag].toFlag(); }

void FirstGuideManager::setComplete(const std::string& doneTag)
{
    if (!isFirst(doneTag))
        return;
    RoleData::firstGuide.set(doneTag, true);
    Conn::send(Protocol::C_PLAYER_STEP, {{"first", RoleData::firstGuide}});
}

} // namespace game
