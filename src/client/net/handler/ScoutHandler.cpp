#include "client/net/handler/ScoutHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ScoutHandler::ScoutHandler()
{
    ProcessMessage::register_(Protocol::S_MAP_SCOUT_UPDATE, [](const Value&) {});
}

} // namespace game
