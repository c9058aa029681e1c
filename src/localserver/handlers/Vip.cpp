/*
 * Registers the VIP greeting as a step of preparing a player.
 */
#include "localserver/rules/Vip.h"

#include "localserver/handlers/Handlers.h"
#include "localserver/service/HandlerTable.h"

namespace server {

void vipHandlers(HandlerTable& table) { table.prepare(&vip::greet); }

} // namespace server
