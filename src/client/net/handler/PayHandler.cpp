#include "client/net/handler/PayHandler.h"

#include "client/net/Protocol.h"

namespace game {

PayHandler::PayHandler() { ignore({Protocol::S_PAY_INFO}); }

} // namespace game
