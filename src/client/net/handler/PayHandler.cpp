#include "client/net/handler/PayHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

PayHandler::PayHandler()
{
    ProcessMessage::register_(Protocol::S_PAY_INFO, [](const Value&) {});
}

} // namespace game
