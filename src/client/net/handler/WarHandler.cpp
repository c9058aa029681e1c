#include "client/net/handler/WarHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/net/Protocol.h"

namespace game {

WarHandler::WarHandler()
{
    ProcessMessage::register_(Protocol::S_WAR_RALLY_INFO, [this](const Value& message) {
        const Value& rally = message["data"];
        if (!rally.isObject())
            return;
        const auto job = QueueData::of(QueueType::WAR_RALLY, rally["remain_time"], rally["time"]);
        job->state = rally["state"].toInt();
        job->rally()->id = rally["uid"];
        job->rally()->path = rally;
        _sceneManager.queueManager->setMultiQueues(job, QueueType::WAR_RALLY);
    });
    ignore({Protocol::S_WAR_LIST, Protocol::S_WAR_NOTICE});
}

} // namespace game
