#include "client/Manager/TreatManager.h"

namespace game {

void TreatManager::reset()
{
    woundedSoliders.clear();
    cost = {};
}

} // namespace game
