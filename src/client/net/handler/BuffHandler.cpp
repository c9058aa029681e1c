#include "client/net/handler/BuffHandler.h"

#include "client/Manager/BuffManager.h"
#include "client/net/Protocol.h"

namespace game {

BuffHandler::BuffHandler()
{
    ProcessMessage::register_(Protocol::S_BUFF_ADD,
                              [this](const Value& message) { _sceneManager.buffManager->addOrUpdateBuff(message["data"]); });
}

} // namespace game
