#include "client/net/handler/AllianceHandler.h"

#include "client/net/Protocol.h"

namespace game {

AllianceHandler::AllianceHandler()
{
    ignore({Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, Protocol::S_ALLIANCE_MEMBER_LIST, Protocol::S_ALLIACE_DISBAND,
            Protocol::S_ALLIANCE_HELP_LIST, Protocol::S_ALLIANCE_HELP_ALL, Protocol::S_ALLIANCE_ONE_HELP,
            Protocol::S_ALLIANCE_HELP_REQ, Protocol::S_ALLIANCE_BE_HELP, Protocol::S_APPLICATION_LIST,
            Protocol::S_ALLIANCE_GIFT_NOTICE, Protocol::S_CHANGEJOIN});
}

} // namespace game
