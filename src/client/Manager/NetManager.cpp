/*
 * Hands incoming server messages to the message processor and tells listeners when the login
 * changes hands.
 */
#include "client/Manager/NetManager.h"

#include "client/App.h"
#include "client/game/login/AccountData.h"
#include "client/net/Conn.h"
#include "client/net/ProcessMessage.h"

namespace game {

NetManager::NetManager() : processMessage(std::make_unique<ProcessMessage>())
{
    // Held weakly, so the handler does nothing once the manager is gone.
    Conn::processHandler = [self = Weak<NetManager>(this)](const Value& message) {
        if (self)
            self->processMessage->execute(message);
    };
}

void NetManager::reset()
{
    const std::pair player(App::accountData->uid, App::accountData->serverName);
    if (std::exchange(player_, player) != player)
        dispatchWith(ANOTHER_PLAYER);
}

} // namespace game
