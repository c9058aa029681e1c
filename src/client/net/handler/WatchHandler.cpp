#include "client/net/handler/WatchHandler.h"

#include "client/Manager/QueueManager.h"
#include "client/net/Protocol.h"

namespace game {
namespace {

Ref<QueueData> incomingMarch(const Value& record)
{
    const auto job = QueueData::of(QueueType::WATCH, record["eTime"], record["totalTime"]);
    QueueWatchSubData& march = *job->watch();
    march.id = record["mid"];
    march.x = record["x"].toUint();
    march.y = record["y"].toUint();
    march.raidType = record["raidType"].toUint();
    return job;
}

} // namespace

WatchHandler::WatchHandler()
{
    ProcessMessage::register_(Protocol::S_WATCH, [this](const Value& message) {
        for (const Value& record : message["data"].items())
            _sceneManager.queueManager->setMultiQueues(incomingMarch(record), QueueType::WATCH);
    });
}

} // namespace game
