#include "client/net/handler/TrapHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

TrapHandler::TrapHandler()
{
    ProcessMessage::register_(Protocol::S_UPDATE_TRAP_CD, [](const Value&) {});
}

} // namespace game
