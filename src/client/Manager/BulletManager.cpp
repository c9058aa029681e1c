#include "client/Manager/BulletManager.h"

#include "client/vo/record/Records.h"

namespace game {

void BulletManager::reset()
{
    bullets.clear();
    buttleDataDic.clear();
    for (int i = 0, kinds = RBulletData::recordsLength(); i < kinds; ++i)
        buttleDataDic[RBulletData::getAt(i).id()] = 0;
}

} // namespace game
