/*
 * Fills the shared production page for troops and keeps its counts in step with the server. made()
 * registers receiveCounts() for the server's message and starts the newcomer's lesson if it is
 * due, and enteredStage() asks for the numbers. Each message is written to the bullet manager
 * first, and then the grid is refreshed.
 */
#include "client/game/city/buildingContent/Ammo.h"

#include "client/Manager/BulletManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"
#include "client/game/city/buildingContent/ProductionBars.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/net/Conn.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Troops.h"

namespace game {

void Ammo::made()
{
    BaseAmmoAndWall::made();
    Conn::onReply(Protocol::S_SEND_BULLET, this, &Ammo::receiveCounts);
    if (!FirstGuideManager::isFirst(GuideStep::BULLET))
        return;
    FirstGuideManager::tag = GuideStep::BULLET;
    FirstGuideManager::getInstance().show(GuideStep::S20, 1);
}

void Ammo::enteredStage()
{
    BaseAmmoAndWall::enteredStage();
    // Asked on each entry to the stage, so a page shown again doesn't rely on old numbers.
    Conn::send(Protocol::C_GET_BULLET, Value::object());
}

Ref<JobBar> Ammo::createBar(const Ref<QueueData>& job) { return make<BulletCDSBar>(job); }
Ref<BaseAmmoAndWallCell> Ammo::createCell(Ref<ArmyItem> item) { return make<AmmoCell>(std::move(item)); }

void Ammo::receiveCounts(const Value& data)
{
    // Without a list the total keeps its text, but the cells are refreshed all the same. The
    // guide's step name also serves as the key in the message.
    if (data[GuideStep::BULLET].isList()) {
        double sum = 0;
        for (const Value& unit : data[GuideStep::BULLET].items()) {
            // Writes by id, so a type the message leaves out keeps its earlier count.
            SceneManager::getInstance().bulletManager->buttleDataDic[unit["id"].toInt()] = unit["count"].toUint();
            sum += unit["count"].toUint();
        }
        totals->setTitle($("Total Bullets:") + Utils::numFormat(sum));
    }
    refreshCounts();
}

} // namespace game
