/*
 * Gates the attack on a horde behind the server's word that this tile may be attacked, then behind
 * the stamina check, before the army screen opens.
 */
#include "client/game/map/UI/NormalBossPointUI.h"

#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"

namespace game {

BossPanel::Look NormalBossPointUI::look() const
{
    return {"那些游荡的僵尸,因为闻到了幸存者的气味而集结起来.杀光他们以获得有用的补给品!", 10, "攻击", 195};
}

void NormalBossPointUI::showDetails(const Value& details)
{
    // Details about another tile are ignored, leaving the flag as it was.
    if (details["id"].toUint() == tilevo.i)
        canAttack_ = details["atk"].toFlag();
}

void NormalBossPointUI::attack()
{
    const int level = static_cast<int>(tilevo.l);
    // For a locked level 5 the message names level 4.
    if (!canAttack_)
        return Alerts::tell($("你需要先击败{0}的尸潮,才能证明自己有资格攻击这个怪物!", $("LV{0}", level - 1)), Alerts::NOTICE);
    if (!hasStamina())
        return;
    close();
    MapUIManager::getInstance().showArmyUI(BaseTileType::NORMAL_BOSS, {}, level);
}

} // namespace game
