#include "client/net/handler/WatchHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

WatchHandler::WatchHandler()
{
    ProcessMessage::register_(Protocol::S_WATCH, [](const Value&) {});
}

} // namespace game
