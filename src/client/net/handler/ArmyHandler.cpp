#include "client/net/handler/ArmyHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ArmyHandler::ArmyHandler()
{
    for (const int head : {Protocol::S_TROOP_MOVE, Protocol::S_OTHER_PLAYER_ARMY})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
