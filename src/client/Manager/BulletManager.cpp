#include "client/Manager/BulletManager.h"

#include "client/App.h"

namespace game {

void BulletManager::reset()
{
    bullets.clear();
    buttleDataDic.clear();
    for (const Value& row : App::database["bulletData"]["records"].items())
        buttleDataDic[row["id"].toInt()] = 0;
}

} // namespace game
