/*
 * Starts a buff with the player's materials, or for premium currency when some are missing.
 * updateView stores the state that the next tap acts on, so the amount sent is the one shown.
 */
#include "client/game/buff/BuffBtn.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {

BuffBtn::BuffBtn(bool isOK, int detailId, int goldNum)
    : PriceButton($("Start")), isOK_(isOK), detailId_(detailId), goldNum_(goldNum)
{
}

void BuffBtn::made()
{
    PriceButton::made();
    resize(170, 70);
    onTriggered(this, &BuffBtn::start);
    updateView(isOK_, goldNum_);
}

void BuffBtn::updateView(bool isOK, int goldNum)
{
    isOK_ = isOK;
    goldNum_ = goldNum;
    // An empty price marks the start that costs only materials.
    setPrice(isOK ? "" : Utils::numFormat(goldNum));
}

void BuffBtn::start()
{
    const SceneManager& managers = SceneManager::getInstance();
    if (isOK_)
        SendMessage::sendStartBuff(detailId_);
    else if (managers.roleManager->oil() < goldNum_)
        managers.itemManager->alertBuyDiamond();
    else
        SendMessage::sendInstantBuff(detailId_, goldNum_);
}

} // namespace game
