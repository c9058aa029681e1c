/*
 * Declares one function for each subsystem, through which it enters its callbacks in a
 * HandlerTable. Besides requests these can be steps at login, at logout or at a new day, so
 * whoever adds a subsystem must also choose its place in the order.
 */
#pragma once

namespace server {

// References need no more than this declaration, so the table's header is included only where
// entries are made.
class HandlerTable;

// Each enters the requests of its subsystem. The order is that of the messages during a login.
void playerHandlers(HandlerTable& table);
void cityHandlers(HandlerTable& table);
void rubbleHandlers(HandlerTable& table);
void researchHandlers(HandlerTable& table);
void troopHandlers(HandlerTable& table);
void trapHandlers(HandlerTable& table);
// Has no step at login: the wounded and the running cure travel in the city data.
void hospitalHandlers(HandlerTable& table);
void workbenchHandlers(HandlerTable& table);
void synthesisHandlers(HandlerTable& table);
void wardrobeHandlers(HandlerTable& table);
void scoutHandlers(HandlerTable& table);
void buffHandlers(HandlerTable& table);
// Also enters a preparation of new players and a check that runs after requests.
void heroHandlers(HandlerTable& table);
void trainingHandlers(HandlerTable& table);
void captiveHandlers(HandlerTable& table);
void itemHandlers(HandlerTable& table);
void questHandlers(HandlerTable& table);
void rewardHandlers(HandlerTable& table);
void drawHandlers(HandlerTable& table);
void milestoneHandlers(HandlerTable& table);
void eventHandlers(HandlerTable& table);
void vipHandlers(HandlerTable& table);
void storeHandlers(HandlerTable& table);
void chatHandlers(HandlerTable& table);
void friendHandlers(HandlerTable& table);
void mailHandlers(HandlerTable& table);
void mapHandlers(HandlerTable& table);
void marchHandlers(HandlerTable& table);
void rallyHandlers(HandlerTable& table);
void warHandlers(HandlerTable& table);
void profileHandlers(HandlerTable& table);
void allianceHandlers(HandlerTable& table);
void memberHandlers(HandlerTable& table);
void aidHandlers(HandlerTable& table);
void allianceStoreHandlers(HandlerTable& table);

} // namespace server
