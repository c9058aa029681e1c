#include "client/net/handler/IAPHandler.h"

#include "client/net/Protocol.h"

namespace game {

IAPHandler::IAPHandler() { ignore({Protocol::S_RECHARGE_RANK}); }

} // namespace game
