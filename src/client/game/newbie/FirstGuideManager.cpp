#include "client/game/newbie/FirstGuideManager.h"

namespace game {

FirstGuideManager& FirstGuideManager::getInstance()
{
    static auto* const instance = new Ref<FirstGuideManager>(make<FirstGuideManager>());
    return **instance;
}

} // namespace game
