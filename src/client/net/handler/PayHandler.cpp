#include "client/net/handler/PayHandler.h"

#include "client/gameData/RoleData.h"
#include "client/net/Protocol.h"
#include "client/net/handler/Fields.h"

namespace game {

PayHandler::PayHandler()
{
    share(Protocol::S_PLAYER_DATA, &PayHandler::takeRanks);
    ignore({Protocol::S_PAY_INFO});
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

} // namespace game
