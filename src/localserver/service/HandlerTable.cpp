/*
 * Hands the table to one function per subsystem, so that each can enter itself. Steps and parts
 * are kept in the order they are entered, so the order of these calls is the order in which login
 * steps run. Of two handlers for one head, the later replaces the earlier.
 */
#include "localserver/service/HandlerTable.h"

#include "localserver/handlers/Handlers.h"

namespace server {

HandlerTable::HandlerTable()
{
    playerHandlers(*this);
    cityHandlers(*this);
    rubbleHandlers(*this);
    researchHandlers(*this);
    troopHandlers(*this);
    trapHandlers(*this);
    hospitalHandlers(*this);
    workbenchHandlers(*this);
    synthesisHandlers(*this);
    wardrobeHandlers(*this);
    scoutHandlers(*this);
    buffHandlers(*this);
    heroHandlers(*this);
    trainingHandlers(*this);
    captiveHandlers(*this);
    itemHandlers(*this);
    questHandlers(*this);
    rewardHandlers(*this);
    drawHandlers(*this);
    milestoneHandlers(*this);
    eventHandlers(*this);
    vipHandlers(*this);
    storeHandlers(*this);
    chatHandlers(*this);
    friendHandlers(*this);
    mailHandlers(*this);
    mapHandlers(*this);
    marchHandlers(*this);
    rallyHandlers(*this);
    warHandlers(*this);
    profileHandlers(*this);
    allianceHandlers(*this);
    memberHandlers(*this);
    aidHandlers(*this);
    allianceStoreHandlers(*this);
}

// Null for an unknown head: `Connection::answer` then skips the handler and the steps after it.
HandlerTable::Handler HandlerTable::find(int head) const
{
    const auto found = handlers_.find(head);
    return found == handlers_.end() ? nullptr : found->second;
}

} // namespace server
