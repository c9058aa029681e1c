#include "client/net/handler/EquipmentHandler.h"

#include "client/net/Protocol.h"

namespace game {

EquipmentHandler::EquipmentHandler() { ignore({Protocol::S_EQUIPMENT_LIST}); }

} // namespace game
