#include "client/net/handler/WarHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

WarHandler::WarHandler()
{
    for (const int head : {Protocol::S_WAR_RALLY_INFO, Protocol::S_WAR_LIST, Protocol::S_WAR_NOTICE})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
