/*
 * Checks the list of running jobs that the client keeps: how jobs enter it, count down, end, are
 * cancelled and leave. They come in through setQueues, which replaces those of a type, through
 * setMultiQueues, which adds one or replaces the one with the same id, or through server messages.
 * The loop's clock is moved by hand and the list ticks once a second, so a job with 500 left is
 * over at the next tick. The tests compare the events heard and the requests in sent, which
 * taken() empties.
 */
#include "CityFixture.h"
#include "client/core/TimeSync.h"
#include "client/gameData/RoleData.h"
#include "protocol/Heroes.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"
#include "protocol/War.h"

using namespace game;

namespace {

struct Queues : CityFixture {
    Queues() : CityFixture(R"({"queue":[{"id":1,"show":1,"icon":1},{"id":10,"show":0,"icon":10}]})") {}

    // Makes a job whose time left is in milliseconds, counted from now. The type goes in first
    // because it decides whether there is data at all; an unknown type such as 99 has none to put
    // the id in.
    static Ref<QueueData> job(int type, double eTime, const Value& id = 7)
    {
        const auto job = make<QueueData>();
        job->setType(type);
        job->setETime(eTime);
        job->totalTime = 10000;
        if (job->data)
            job->data->id = id;
        return job;
    }
    /// Notes the events with the number of jobs held at that moment.
    void watch(std::initializer_list<const char*> events)
    {
        for (const char* event : events)
            queues->on(event, queues,
                       [this](Event& e) { heard.push_back(e.type + " " + std::to_string(queues->queues().size())); });
    }
    Texts heard;
};

TEST_F(Queues, EveryKindRunsOutAndIsCancelledInItsWay)
{
    // One row for each kind: its number, the stem of its events, the request at its end, the
    // request when it is cancelled, and the text from getStrByQueueType. An empty request means
    // that nothing is sent.
    const struct {
        int type;
        const char* event;
        const char* done;
        const char* cancelled;
        const char* item;
    } kinds[] = {
        {1, "buildQueue", R"(107 {"id":7,"pos":3,"type":2})", "", "build_3"},
        {2, "techQueue", R"(121 {"id":7})", R"(123 {"id":7})", "tech_7"},
        {3, "bulletQueue", R"(221 {"id":7})", R"(223 {"id":7})", "bullet_7"},
        {4, "armyQueue", "", "", "7"},
        {5, "scoutQueue", R"(321 {"id":7})", "", "scout_7"},
        {6, "trapQueue", R"(216 {"id":7})", R"(217 {"id":7})", "trap_7"},
        {7, "dailyQueue", R"(197 {})", "", "alliance_7"},
        {8, "dailyQueue", R"(197 {})", "", "daily_7"},
        {9, "treatQueue", R"(337 {"id":7})", R"(339 {"id":7})", "cure_7"},
        {10, "plunderQueue", "", "", "_"},
        {11, "watchQueue", "", "", "_"},
        {12, "decomposeQueue", R"(176 {"id":7})", R"(178 {"id":7})", "stuff_7"},
        {13, "defenceQueue", "", "", "_"},
        {14, "dailyQueue", R"(197 {})", "", "vip_7"},
        {15, "rallyQueue", "", "", "_"},
        {16, "garbageQueue", R"(543 {"pos":"7"})", R"(541 {"pos":"7"})", "garbage_7"},
        {17, "heroStaminaQueue", R"(1290 {})", "", "_"},
    };
    managers.questManager->timeQuestData = *json::read(R"({"playerDailyDuest":[],"legionDailyDuest":[],"vipDailyDuest":[]})");
    const auto sentNow = [](const char* text) { return *text ? Texts{text} : Texts{}; };
    for (const auto& kind : kinds) {
        SCOPED_TRACE(kind.type);
        const std::string update = std::string(kind.event) + "Update", complete = std::string(kind.event) + "Complete";
        Texts events;
        for (const std::string& event : {update, complete, std::string("allQueueChange"), std::string("AllQueueUpdate")})
            queues->on(event, role,
                       [&events, this](Event& e) { events.push_back(e.type + " " + std::to_string(queues->queues().size())); });
        const auto running = job(kind.type, 1500);
        if (running->building()) {
            running->building()->pos = 3;
            running->building()->state = 2;
        }
        if (running->quest())
            running->quest()->questType = kind.type == 8 ? 2 : kind.type == 7 ? 3 : 4;
        EXPECT_EQ(QueueManager::getStrByQueueType(*running), kind.item);

        queues->setQueues({running}, kind.type);
        EXPECT_EQ(taken(events), (Texts{"allQueueChange 1", update + " 1", "AllQueueUpdate 1"}));
        Loop::get().advance(1000);
        EXPECT_EQ(taken(events), (Texts{update + " 1", "AllQueueUpdate 1"}));
        EXPECT_EQ(running->remainTime(), 500);
        EXPECT_EQ(taken(sent), Texts{});
        Loop::get().advance(1000);
        // The end is announced while the job is still held; then it leaves and the change is told.
        // A listener can therefore still look the job up.
        EXPECT_EQ(taken(events), (Texts{complete + " 1", "allQueueChange 0", "AllQueueUpdate 0"}));
        EXPECT_EQ(taken(sent), sentNow(kind.done));

        running->data->cancel();
        EXPECT_EQ(taken(sent), sentNow(kind.cancelled));
        // The listeners refer to events, which ends with this round, so they have to go first.
        queues->off(role);
        Loop::get().advance(1000); // nothing is held: silence; and the same request may go out again
    }
}

TEST_F(Queues, WhatIsOverAtReceiptIsNeverHeld)
{
    watch({"allQueueChange", "techQueueComplete", "techQueueUpdate", "AllQueueUpdate"});
    queues->setQueues({job(2, 0)}, 2);
    EXPECT_EQ(taken(sent), (Texts{R"(121 {"id":7})"}));
    EXPECT_EQ(taken(heard), (Texts{"allQueueChange 0", "allQueueChange 0"}));

    // State 2 counts as finished though 5 seconds are left.
    const auto finished = job(2, 5000, 8);
    finished->state = 2;
    queues->setQueues({finished}, 2);
    EXPECT_EQ(taken(sent), (Texts{R"(121 {"id":8})"}));
    EXPECT_TRUE(queues->queues().empty());
}

TEST_F(Queues, OneJobAtATimeOrOneForEachId)
{
    queues->setQueues({job(2, 5000, 1), job(2, 5000, 2)}, 2);
    // The second job replaces the first, and the first isn't reported as done.
    ASSERT_EQ(queues->getQueues(2).size(), 1u);
    EXPECT_EQ(queues->getFirst(2)->data->id.toInt(), 2);
    EXPECT_EQ(sent, Texts{});

    // The id is text here and a number below, but both mean the same job, so 12 is held once, with
    // the later time of 9000.
    queues->setMultiQueues(job(4, 5000, "12"), 4);
    queues->setMultiQueues(job(4, 9000, 12), 4); // the same march
    queues->setMultiQueues(job(4, 5000, 13), 4);
    queues->setMultiQueues(job(17, 5000, {}), 17);
    queues->setMultiQueues(job(17, 6000, {}), 17);
    queues->setMultiQueues(nullptr, 4);
    EXPECT_EQ(queues->getQueues(4).size(), 2u);
    EXPECT_EQ(queues->getQueue(4, "12")->eTime(), 9000);
    EXPECT_EQ(queues->getQueues(17).size(), 1u);
    for (std::size_t i = 1; i < queues->queues().size(); ++i)
        EXPECT_LE(queues->queues()[i - 1]->type(), queues->queues()[i]->type());

    watch({"allQueueChange"});
    queues->deleteQueueById(4, 99);
    queues->deleteQueueById(4, 12);
    // Held are one job of type 2, two of 4 and one of 17. Id 99 matches none, yet the change is
    // told, with 4; deleting 12 leaves 3.
    EXPECT_EQ(taken(heard), (Texts{"allQueueChange 4", "allQueueChange 3"}));
    queues->setQueues({}, 2);
    queues->reset();
    EXPECT_EQ(taken(heard), (Texts{"allQueueChange 2", "allQueueChange 0"}));
    EXPECT_EQ(sent, Texts{}); // nothing was completed
}

TEST_F(Queues, ARallyWaitsAtItsEnd)
{
    receive(Protocol::S_WAR_RALLY_INFO, R"({"uid":"r1","remain_time":1,"time":60,"state":3})");
    watch({"rallyQueueComplete", "allQueueChange"});
    Loop::get().advance(2000);
    // Each of the two ticks announces the end again, because with state 3 the rally stays in the
    // list. The message with state 2 takes it out.
    EXPECT_EQ(heard, (Texts{"rallyQueueComplete 1", "allQueueChange 1", "rallyQueueComplete 1", "allQueueChange 1"}));
    EXPECT_EQ(queues->getFirst(15)->remainTime(), 0);
    receive(Protocol::S_WAR_RALLY_INFO, R"({"uid":"r1","remain_time":60,"time":60,"state":2})");
    EXPECT_FALSE(queues->getFirst(15));
}

// A window that closes, a login or a server message may come out of any event.
TEST_F(Queues, ListenersMayChangeTheListWhileItIsWalked)
{
    const auto fill = [this] {
        for (const int type : {2, 3, 6})
            queues->setQueues({job(type, 500)}, type);
    };
    fill();
    queues->once("trapQueueComplete", queues, [this](Event&) { queues->deleteAllQueueByType(3); });
    // The walk goes from the highest type down: 6, 3, 2. Type 3 is deleted during the event of
    // type 6, so its request 221 is missing.
    Loop::get().advance(1000);
    EXPECT_EQ(taken(sent), (Texts{R"(216 {"id":7})", R"(121 {"id":7})"}));

    Loop::get().advance(1000);
    fill();
    queues->once("trapQueueComplete", queues, [this](Event&) { queues->reset(); });
    Loop::get().advance(1000);
    // Not even 216 goes out: the request follows the event, and by then the reset has taken the
    // job away.
    EXPECT_EQ(taken(sent), Texts{});

    // Another tick from inside must not end a job twice.
    fill();
    queues->once("trapQueueComplete", queues, [this](Event&) { queues->setQueues({job(9, 5000)}, 9); });
    Loop::get().advance(1000);
    // Setting a job from inside ticks the list again, which ends 3 and 2 first. The outer walk
    // then goes on with 216 and must not ask for the others a second time.
    EXPECT_EQ(taken(sent), (Texts{R"(221 {"id":7})", R"(121 {"id":7})", R"(216 {"id":7})"}));
    EXPECT_EQ(queues->queues().size(), 1u);

    // The job that took the place of the finished one lives on.
    fill();
    queues->once("techQueueComplete", queues, [this](Event&) { queues->setQueues({job(2, 5000, 8)}, 2); });
    Loop::get().advance(1000);
    // The finished job must be removed as itself and not by its type, or the new job 8 would go
    // with it.
    EXPECT_EQ(queues->getFirst(2)->data->id.toInt(), 8);
}

TEST_F(Queues, TimesAndShares)
{
    Loop::get().advance(100);
    const auto running = job(1, 900);
    Loop::get().advance(500);
    running->refreshRemainTime();
    EXPECT_EQ(running->remainTime(), 400);
    // 400 of 10000 are left, so 9600 are done, which is 96 percent.
    EXPECT_DOUBLE_EQ(running->progress(), 96);
    running->totalTime = 0; // the server left it out
    EXPECT_EQ(running->progress(), 0);
    running->totalTime = 300; // and may lower it
    // 400 left of 300 would give a share below zero, so it stops at 0.
    EXPECT_EQ(running->progress(), 0);
    running->setETime(900);
    Loop::get().advance(1000);
    running->refreshRemainTime();
    EXPECT_EQ(running->remainTime(), 0);
    EXPECT_EQ(running->progress(), 100);

    EXPECT_TRUE(running->show());
    EXPECT_FALSE(job(10, 1)->show());
    EXPECT_FALSE(job(99, 1)->data); // no kind at all
    queues->setQueues({job(99, 0)}, 99);
    queues->setMultiQueues(job(99, 1), 99);
    Loop::get().advance(2000);
    EXPECT_TRUE(queues->queues().empty());
}

TEST_F(Queues, MessagesOfTheOtherFeatures)
{
    // The server's clock stands at 1000 seconds, given in milliseconds; the start and end times
    // below are reckoned from it.
    TimeSync::sync(1'000'000);
    RoleData::userName = "me";
    receive(Protocol::S_TROOP_MOVE,
            R"({"uid":"m1","username":"me","remain_time":60,"total_time":90,"ammo":[{"id":1,"count":5}]})");
    receive(Protocol::S_TROOP_MOVE, R"({"uid":"m2","username":"you","remain_time":60,"total_time":90})");
    EXPECT_EQ(queues->getQueues(4).size(), 1u);
    EXPECT_EQ(queues->getFirst(4)->army()->path["ammo"][0]["count"].toInt(), 5);

    receive(Protocol::S_RESOURCE_PERCENT, R"({"id":"g1","x":3,"y":4,"resTotal":800,"sTime":900,"eTime":1100,"resSpeed":4})");
    // 1100 - 1000 seconds are left and 1100 - 900 are the whole, both turned into milliseconds.
    // The end at 999 further down lies in the past and takes the job out.
    EXPECT_EQ(queues->getFirst(10)->eTime(), 100'000);
    EXPECT_EQ(queues->getFirst(10)->totalTime, 200'000);
    receive(Protocol::S_RESOURCE_PERCENT, R"({"id":"g1","sTime":800,"eTime":999})");
    EXPECT_FALSE(queues->getFirst(10));

    receive(Protocol::S_WATCH,
            R"([{"mid":"a","eTime":5,"totalTime":9,"x":1,"y":2,"raidType":3},{"mid":"b","eTime":5,"totalTime":9}])");
    EXPECT_EQ(queues->getQueues(11).size(), 2u);
    receive(Protocol::S_PLAYER_STAMINA_CD, R"({"remain_time":30,"total_time":60})");
    EXPECT_EQ(queues->getQueues(17).size(), 1u);
    receive(Protocol::S_UPDATE_BULLET_CD, R"({"bulletcd":[{"id":404,"num":5,"eTime":9,"totalTime":9}]})");
    EXPECT_EQ(queues->getFirst(3)->bullet()->name, ""); // no such unit
    EXPECT_EQ(queues->getFirst(3)->bullet()->num, 5);

    receive(Protocol::S_FINISH_QUEST,
            R"({"type":1,"list":[{"id":5,"state":1,"remainTime":9},{"id":6,"state":1,"remainTime":9}]})");
    receive(Protocol::S_FINISH_QUEST,
            R"({"dailyDuestCD":[{"type":1,"id":5,"remainTime":1,"ntime":60},{"type":1,"id":6,"remainTime":0},
                                          {"type":3,"id":9,"remainTime":60,"ntime":60}]})");
    // The type in the message is one below the client's: 1 becomes 2, and 3 becomes 4.
    EXPECT_EQ(queues->getFirst(8)->quest()->questType, 2);
    EXPECT_EQ(queues->getFirst(14)->quest()->questType, 4);
    const Value& daily = managers.questManager->getQuestsByType(2);
    EXPECT_EQ(daily[1]["remainTime"].toInt(), 0);
    // Quest 6 was over at receipt and may have sent its request already, so the list is emptied
    // before quest 5 ends.
    sent.clear();
    Loop::get().advance(1000);
    EXPECT_EQ(daily[0]["remainTime"].toInt(), 0);
    EXPECT_EQ(sent, (Texts{"197 {}"}));
    receive(Protocol::S_FINISH_QUEST, R"({"dailyDuestCD":[{"type":1,"id":5,"remainTime":60,"ntime":60}]})");
    EXPECT_FALSE(queues->getFirst(14));
    // These are static and would shift the clock for tests that follow.
    TimeSync::serverTime = TimeSync::startTime = 0;
}

} // namespace
