/*
 * Takes quest progress from the server into the quest manager, turns running timed quests into
 * queue jobs and tells the player of quests completed or collected. One message can carry main
 * quest states, a list of timed quests and the running ones; receiveQuest takes each part that is
 * there and hands it to its own method. The HUD's mark is worked out last, from what the quest
 * manager then holds. Login data takes a shorter way and only updates the main quests.
 */
#include "client/net/handler/QuestHandler.h"

#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/quest/QuestKind.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Login.h"
#include "protocol/Quests.h"
#include "runtime/data/Numbers.h"

namespace game {

class MainQuestListScreen;
class TimeQuestListScreen;

namespace {

// Rows of `floatNotice`.
constexpr int kCompleted = 6, kCollected = 7;

/// The title names the kind of quest.
void announce(int notice, const std::string& kind, const std::string& quest = {})
{
    // The quest's name fills the row's text; the kind is put into the title afterwards, as ofRow
    // is given only the quest.
    FloatNoticeData data = FloatNoticeData::ofRow(notice, "assets/images/questIcon/1000.png", {quest});
    data.title = Utils::formatString(data.title, kind);
    FloatNotice::show(data);
}

std::string nameOf(int questId)
{
    const auto quest = RQuest::get(questId);
    return QuestManager::getText(quest.name(), quest.param_C());
}

} // namespace

QuestHandler::QuestHandler()
{
    listen(Protocol::S_FINISH_QUEST, &QuestHandler::receiveQuest);
    share(Protocol::S_PLAYER_DATA, &QuestHandler::takeLogin);
}

void QuestHandler::takeLogin(const Value& data)
{
    // Without main quests in the data the stored ones stay.
    if (!data["mianquest"].isNull())
        _sceneManager.questManager->updateQuests(data["mianquest"]);
}

void QuestHandler::receiveQuest(const Value& message)
{
    const Value& data = message["data"];
    QuestManager& quests = *_sceneManager.questManager;
    if (data["quest"].isObject())
        takeMainQuests(data["quest"]);
    quests.isAutoDaily = data["isAutoDaily"].toFlag();
    quests.isAutoLegion = data["isAutoLegion"].toFlag();
    if (!data["hasFinish"].isNull())
        quests.hasFinish = data["hasFinish"];
    // A zero leaves the timer as it is.
    if (const int seconds = data["dailyQuestRemainTime"].toInt(); seconds != 0)
        quests.setTimerQuest(seconds);
    if (data["list"].isList())
        takeList(data);
    if (const Value& running = data["dailyDuestCD"]; !running.empty()) {
        // Each kind goes through the same list and picks out its own quests. A kind with none
        // there still passes on empty lists.
        for (const int type :
             {QuestKind::DAILY_TASK_TYPE_1_PERSONAL, QuestKind::DAILY_TASK_TYPE_2__ALLIANCE, QuestKind::DAILY_TASK_TYPE_3_VIP})
            takeRunning(running, *QuestKind::ofServer(type));
        _sceneManager.navManager->updateActiveScreen(screen<TimeQuestListScreen>());
    }
    showMark();
}

void QuestHandler::takeMainQuests(const Value& states)
{
    // The object maps a quest's id to its state, so the id is parsed from the key.
    QuestManager& quests = *_sceneManager.questManager;
    for (std::size_t i = 0; i < states.size(); ++i) {
        const int id = num::toInt(num::parse(states.keyAt(i))), state = states.valueAt(i).toInt();
        quests.updateQuestByID(id, state);
        // A collected quest also leaves the unreceived ones; one whose reward still waits is
        // announced by name. Other states are stored without a notice.
        if (state == UIType::QUEST_COMPLETE) {
            quests.deleteUnReceiveQuestById(id);
            announce(kCollected, $("Main Quests"));
        } else if (state == UIType::QUEST_UNRECEIVED) {
            announce(kCompleted, $("Main Quests"), nameOf(id));
        }
    }
    // Waits until all the states are in, so that the recommendation does not rest on half of them.
    quests.updateRecommendQuest();
    _sceneManager.navManager->updateActiveScreen(screen<MainQuestListScreen>());
}

void QuestHandler::takeList(const Value& data)
{
    QuestManager& quests = *_sceneManager.questManager;
    quests.updateTimeQuestData(data);
    _sceneManager.navManager->updateActiveScreen(screen<TimeQuestListScreen>());
    // The remembered quest is emptied as it is read, so one request gives one notice and later
    // lists stay silent.
    if (const Value asked = std::exchange(quests.lastQuest, {}); !asked.isNull())
        announce(kCollected, asked["type"].toText());
}

void QuestHandler::takeRunning(const Value& quests, const QuestKind& kind)
{
    QueueManager::Queues jobs;
    Value done = Value::list();
    for (const Value& quest : quests.items()) {
        if (quest["type"].toInt() != kind.serverType())
            continue;
        // No time left means done: 0 goes to the finished list, while 0.5 still makes a job.
        if (quest["remainTime"].toNumber() <= 0) {
            done.push(quest);
            continue;
        }
        const auto job = QueueData::of(kind.queueType, quest["remainTime"], quest["ntime"]);
        job->quest()->id = quest["id"];
        job->quest()->questType = kind.kind;
        Notifier::sendLocalNotification($("您的任务已经完成"), quest["remainTime"].toInt(), quest["id"].toText(),
                                        Notifier::TYPE_TASK);
        jobs.push_back(job);
    }
    // The two lists part here: finished quests go to the quest manager, running ones to the job
    // queue of this kind.
    _sceneManager.questManager->updateQuestList(done, kind.kind);
    _sceneManager.queueManager->setQueues(jobs, kind.queueType);
}

/// The HUD's button has a tick while a reward waits.
void QuestHandler::showMark()
{
    bool waits = false;
    for (const int kind : {UIType::MAIN_QUEST, UIType::DAILY_QUEST, UIType::ALLIANCE_QUEST, UIType::VIP_QUEST})
        waits |= _sceneManager.questManager->hasCompleteByType(kind);
    // The 0 is sent too, as it is what takes the tick away once no reward waits.
    _sceneManager.roleManager->setMessageBall(Value::object({{"hasCompleteQuest", waits ? 1 : 0}}));
}

} // namespace game
