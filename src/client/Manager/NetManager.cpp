#include "client/Manager/NetManager.h"

#include "client/net/Conn.h"
#include "client/net/ProcessMessage.h"
#include "client/net/SendMessage.h"

namespace game {

NetManager::NetManager()
    : sendMessage(std::make_unique<SendMessage>()), processMessage(std::make_unique<ProcessMessage>())
{
    Conn::processHandler = [this](const Value& message) { processMessage->execute(message); };
}

NetManager::~NetManager()
{
    Conn::processHandler = nullptr;
}

} // namespace game
