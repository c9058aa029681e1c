#include "client/net/handler/TrottingHorseLampHandler.h"

#include "client/net/Protocol.h"

namespace game {

TrottingHorseLampHandler::TrottingHorseLampHandler() { ignore({Protocol::S_TROTTING_HORSE_LAMP}); }

} // namespace game
