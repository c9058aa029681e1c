#include "client/net/handler/ResourcePercentHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ResourcePercentHandler::ResourcePercentHandler()
{
    ProcessMessage::register_(Protocol::S_RESOURCE_PERCENT, [](const Value&) {});
}

} // namespace game
