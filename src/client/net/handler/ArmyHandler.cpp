#include "client/net/handler/ArmyHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

ArmyHandler::ArmyHandler()
{
    ProcessMessage::register_(Protocol::S_TROOP_MOVE, [this](const Value& message) {
        const Value& march = message["data"];
        if (march["username"].toText() != RoleData::userName)
            return;
        const auto job = make<QueueData>();
        job->setType(QueueType::ARMY);
        job->setETime(march["remain_time"].toNumber() * 1000);
        job->totalTime = march["total_time"].toNumber() * 1000;
        job->army()->id = march["uid"];
        job->army()->path = march;
        _sceneManager.queueManager->setMultiQueues(job, QueueType::ARMY);
    });
    ProcessMessage::register_(Protocol::S_OTHER_PLAYER_ARMY, [](const Value&) {});
}

} // namespace game
