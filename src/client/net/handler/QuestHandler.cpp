#include "client/net/handler/QuestHandler.h"

#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

QuestHandler::QuestHandler()
{
    ProcessMessage::register_(Protocol::S_FINISH_QUEST, [](const Value&) {});
}

} // namespace game
