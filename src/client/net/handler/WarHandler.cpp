#include "client/net/handler/WarHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"

namespace game {

WarHandler::WarHandler()
{
    ProcessMessage::register_(Protocol::S_WAR_RALLY_INFO, [this](const Value& message) {
        const Value& rally = message["data"];
        if (!rally.isObject())
            return;
        const auto job = make<QueueData>();
        job->setType(QueueType::WAR_RALLY);
        job->setETime(rally["remain_time"].toNumber() * 1000);
        job->totalTime = rally["time"].toNumber() * 1000;
        job->state = rally["state"].toInt();
        job->rally()->id = rally["uid"];
        job->rally()->path = rally;
        _sceneManager.queueManager->setMultiQueues(job, QueueType::WAR_RALLY);
    });
    for (const int head : {Protocol::S_WAR_LIST, Protocol::S_WAR_NOTICE})
        ProcessMessage::register_(head, [](const Value&) {});
}

} // namespace game
