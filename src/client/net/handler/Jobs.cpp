/*
 * Turns the job lists of server messages into queue entries for QueueManager. The take functions
 * for bullets, traps and scouts differ in the queue type and in the fields they fill in.
 */
#include "client/net/handler/Jobs.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

// Sets the times and the id of each job before fill adds what the type needs. The list stands for
// the whole queue of its type, so an empty one still reaches setQueues, whereas a value that isn't
// a list changes nothing.
void Jobs::take(const Value& list, int type, const Fill& fill)
{
    if (!list.isList())
        return;
    QueueManager::Queues jobs;
    for (const Value& record : list.items()) {
        const auto job = QueueData::of(type, record["eTime"], record["totalTime"]);
        job->data->id = record["id"];
        fill(*job, record);
        jobs.push_back(job);
    }
    SceneManager::getInstance().queueManager->setQueues(jobs, type);
}

void Jobs::takeBullets(const Value& list)
{
    take(list, QueueType::BULLET, [](QueueData& job, const Value& record) {
        job.bullet()->name = RBulletData::get(record["id"].toInt()).name();
        job.bullet()->num = record["num"].toInt();
    });
}

void Jobs::takeTraps(const Value& list)
{
    take(list, QueueType::TRAP, [](QueueData& job, const Value& record) {
        job.trap()->name = RTrap::get(record["id"].toInt()).name();
        job.trap()->num = record["num"].toInt();
    });
}

void Jobs::takeScouts(const Value& list)
{
    take(list, QueueType::SCOUT, [](QueueData&, const Value&) {});
}

void Jobs::notify(const Value& record, const char* text, const Value& id, const char* tag)
{
    // A job without a positive end time gets no notification.
    if (record["eTime"].toNumber() > 0)
        Notifier::sendLocalNotification($(text), record["eTime"].toInt(), id.toText(), tag);
}

} // namespace game
