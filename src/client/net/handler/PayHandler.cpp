/*
 * Copies the recharge ranks into RoleData and passes the store's offers on to the pay manager.
 */
#include "client/net/handler/PayHandler.h"

#include "client/Manager/PayManager.h"
#include "client/core/SceneManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "protocol/Login.h"

namespace game {

PayHandler::PayHandler()
{
    // A method bound with share gets the message's data itself, one bound with listen the whole
    // message.
    share(Protocol::S_PLAYER_DATA, &PayHandler::takeRanks);
    listen(Protocol::S_PAY_INFO, &PayHandler::receivePayInfo);
}

void PayHandler::takeRanks(const Value& data)
{
    take(data, "rechargeRank", RoleData::rechargeRank);
    take(data, "holidayRank", RoleData::holidayRank);
    take(data, "rcgRank1", RoleData::rcgRank1);
    take(data, "rcgRank2", RoleData::rcgRank2);
    take(data, "rcgRank3", RoleData::rcgRank3);
    take(data, "rcgRank4", RoleData::rcgRank4);
}

void PayHandler::receivePayInfo(const Value& message)
{
    const Value& data = message["data"];
    PayManager& offers = *_sceneManager.payManager;
    // A part that is no list is skipped, so a message may carry changes alone. The full list goes
    // first and the additions last: an offer in both later lists is deleted, then added.
    if (data["list"].isList())
        offers.initPayList(data["list"]);
    if (data["overList"].isList())
        offers.deleteItemList(data["overList"]);
    if (data["addList"].isList())
        offers.addItemList(data["addList"]);
}

} // namespace game
