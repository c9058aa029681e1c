#include "client/net/handler/QuestHandler.h"

#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/net/Protocol.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"

namespace game {

QuestHandler::QuestHandler()
{
    listen(Protocol::S_FINISH_QUEST, &QuestHandler::receiveQuest);
    share(Protocol::S_PLAYER_DATA, &QuestHandler::takeMainQuests);
}

void QuestHandler::takeMainQuests(const Value& data)
{
    if (!data["mianquest"].isNull())
        _sceneManager.questManager->updateQuests(data["mianquest"]);
}

void QuestHandler::receiveQuest(const Value& message)
{
    const Value& data = message["data"];
    if (!data["quest"].isNull())
        _sceneManager.questManager->updateQuests(data["quest"]);
    if (data["list"].isList())
        _sceneManager.questManager->updateTimeQuestData(data);
    const Value& running = data["dailyDuestCD"];
    if (running.empty())
        return;
    takeRunning(running, 1, QueueType::QUEST_DAILY);
    takeRunning(running, 2, QueueType::QUEST_ALLIANCE);
    takeRunning(running, 3, QueueType::QUEST_VIP);
}

void QuestHandler::takeRunning(const Value& quests, int serverType, int queueType)
{
    const int kind = serverType + 1; // screens count the main quests, too
    QueueManager::Queues jobs;
    Value done = Value::list();
    for (const Value& quest : quests.items()) {
        if (quest["type"].toInt() != serverType)
            continue;
        if (quest["remainTime"].toNumber() <= 0) {
            done.push(quest);
            continue;
        }
        const auto job = QueueData::of(queueType, quest["remainTime"], quest["ntime"]);
        job->quest()->id = quest["id"];
        job->quest()->questType = kind;
        Notifier::sendLocalNotification($("您的任务已经完成"), quest["remainTime"].toInt(), quest["id"].toText(),
                                        Notifier::TYPE_TASK);
        jobs.push_back(job);
    }
    _sceneManager.questManager->updateQuestList(done, kind);
    _sceneManager.queueManager->setQueues(jobs, queueType);
}

} // namespace game
