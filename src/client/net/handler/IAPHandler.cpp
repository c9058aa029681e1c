#include "client/net/handler/IAPHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

IAPHandler::IAPHandler()
{
    ProcessMessage::register_(Protocol::S_RECHARGE_RANK, [](const Value&) {});
}

} // namespace game
