#include "client/net/handler/TrottingHorseLampHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

TrottingHorseLampHandler::TrottingHorseLampHandler()
{
    ProcessMessage::register_(Protocol::S_TROTTING_HORSE_LAMP, [](const Value&) {});
}

} // namespace game
