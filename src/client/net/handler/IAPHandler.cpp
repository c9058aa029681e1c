/*
 * Copies the purchase ranks of a message into RoleData and then refreshes the purchase manager.
 * The refresh comes last so that it runs with the whole new set; each rank is overwritten on every
 * message.
 */
#include "client/net/handler/IAPHandler.h"

#include "client/Manager/IIAPManager.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "protocol/Login.h"

namespace game {

IAPHandler::IAPHandler() { listen(Protocol::S_RECHARGE_RANK, &IAPHandler::onReachargeRankChange); }

void IAPHandler::onReachargeRankChange(const Value& message)
{
    const Value& data = message["data"];
    RoleData::rechargeRank = data["rechargeRank"].toInt();
    RoleData::holidayRank = data["holidayRank"].toInt();
    RoleData::rcgRank1 = data["rcgRank1"].toInt();
    RoleData::rcgRank2 = data["rcgRank2"].toInt();
    RoleData::rcgRank3 = data["rcgRank3"].toInt();
    RoleData::rcgRank4 = data["rcgRank4"].toInt();
    _sceneManager.iapManager->refreshData();
}

} // namespace game
