/*
 * Turns the server's word on a gathering march into a plunder job, puts it into the queue and
 * refreshes the march screen.
 */
#include "client/net/handler/ResourcePercentHandler.h"

#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/TimeSync.h"
#include "protocol/Map.h"

namespace game {

class March;

namespace {

/// The record's times are those of the server's clock.
Ref<QueueData> gathering(const Value& record)
{
    const auto job = make<QueueData>();
    job->setType(QueueType::PLUNDER);
    // Server times are in seconds, job times in milliseconds: from 1000 to 1600 makes 600000.
    job->totalTime = (record["eTime"].toNumber() - record["sTime"].toNumber()) * 1000;
    QueuePlunderSubData& plunder = *job->plunder();
    plunder.id = record["id"];
    plunder.x = record["x"].toUint();
    plunder.y = record["y"].toUint();
    plunder.ammo = record["ammo"];
    plunder.totalCount = record["resTotal"].toNumber();
    // The synchronised clock runs in milliseconds, hence the division. If the end has passed, the
    // job gets no end time, start or speed, only its total and the march's details.
    const double left = record["eTime"].toNumber() - TimeSync::now() / 1000;
    if (left > 0) {
        job->setETime(left * 1000);
        plunder.sTime = record["sTime"].toNumber();
        plunder.speed = record["resSpeed"].toNumber();
    }
    return job;
}

} // namespace

ResourcePercentHandler::ResourcePercentHandler()
{
    ProcessMessage::register_(Protocol::S_RESOURCE_PERCENT, [this](const Value& message) {
        // The queue is updated before the screen, which can then show the new job.
        _sceneManager.queueManager->setMultiQueues(gathering(message["data"]), QueueType::PLUNDER);
        _sceneManager.navManager->updateActiveScreen(screen<March>());
    });
}

} // namespace game
