#include "client/Manager/NetManager.h"

#include "client/net/Conn.h"
#include "client/net/ProcessMessage.h"

namespace game {

NetManager::NetManager() : processMessage(std::make_unique<ProcessMessage>())
{
    Conn::processHandler = [self = Weak<NetManager>(this)](const Value& message) {
        if (self)
            self->processMessage->execute(message);
    };
}

} // namespace game
