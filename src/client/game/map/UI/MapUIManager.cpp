#include "client/game/map/UI/MapUIManager.h"

namespace game {

MapUIManager& MapUIManager::getInstance()
{
    static MapUIManager instance;
    return instance;
}

} // namespace game
