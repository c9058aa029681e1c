#include "client/net/handler/ItemHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ItemHandler::ItemHandler()
{
    ProcessMessage::register_(Protocol::S_PLAYER_ITEMS, [](const Value&) {});
}

} // namespace game
