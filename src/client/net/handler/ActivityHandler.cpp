#include "client/net/handler/ActivityHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ActivityHandler::ActivityHandler()
{
    ProcessMessage::register_(Protocol::S_ACTIVITY_LIST, [](const Value&) {});
}

} // namespace game
