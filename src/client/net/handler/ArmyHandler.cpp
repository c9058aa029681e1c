#include "client/net/handler/ArmyHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/Protocol.h"

namespace game {

ArmyHandler::ArmyHandler()
{
    ProcessMessage::register_(Protocol::S_TROOP_MOVE, [this](const Value& message) {
        const Value& march = message["data"];
        if (march["username"].toText() != RoleData::userName)
            return;
        const auto job = QueueData::of(QueueType::ARMY, march["remain_time"], march["total_time"]);
        job->army()->id = march["uid"];
        job->army()->path = march;
        _sceneManager.queueManager->setMultiQueues(job, QueueType::ARMY);
    });
    ignore({Protocol::S_OTHER_PLAYER_ARMY});
}

} // namespace game
