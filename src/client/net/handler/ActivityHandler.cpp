#include "client/net/handler/ActivityHandler.h"

#include "client/net/Protocol.h"

namespace game {

ActivityHandler::ActivityHandler() { ignore({Protocol::S_ACTIVITY_LIST}); }

} // namespace game
