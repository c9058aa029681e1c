#include "client/net/handler/EquipmentHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

EquipmentHandler::EquipmentHandler()
{
    ProcessMessage::register_(Protocol::S_EQUIPMENT_LIST, [](const Value&) {});
}

} // namespace game
