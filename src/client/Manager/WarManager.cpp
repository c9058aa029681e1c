#include "client/Manager/WarManager.h"

namespace game {

void WarManager::reset()
{
    rallyList = Value::list();
    defenseList = Value::list();
}

} // namespace game
