/*
 * Sends the server's player messages and checks what they leave in RoleData, RoleManager and the
 * queues. The fixture loads two small tables, creates the managers and records four kinds of event
 * as text, so a test can check the state as well as who was told of it. RoleData and TimeSync hold
 * static state, so tests set the values they depend on.
 */
#include "ClientTest.h"
#include "client/Manager/OnlineRewardManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/Log.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/gameData/RoleData.h"
#include "client/net/ProcessMessage.h"
#include "client/queue/QueueData.h"
#include "protocol/Events.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

struct Player : ClientTest {
    Player()
    {
        // Rank 2 may approve applications and rank 4 may not. The boss row is found by tile type
        // times 100 plus level: 12 and 3 give 1203.
        useTables(R"({"alliancePower":[{"id":2,"alliance_Approve":1},{"id":4,"alliance_Approve":0}],
                      "boss":[{"id":1203,"staminacost":10}]})");
        managers.preInit();
        role = managers.roleManager;
        // Each event is kept as its type, a space and its data as JSON, so one without data ends
        // in "null".
        for (const char* event : {"messangeBallChange", "oilChange", "resourceChange", "gambleBonusChange"})
            role->on(event, role, [this](Event& e) { events.push_back(e.type + " " + json::write(e.data)); });
        events.clear();
    }
    Ref<RoleManager> role;
    std::vector<std::string> events;
};

TEST_F(Player, DataKeysTakeEffectInTheirOrder)
{
    // A stale value, so the check below can tell a reset to 0 from an x that was never touched.
    RoleData::x = 9;
    receive(Protocol::S_PLAYER_DATA, R"({"y":5,"diamond":7,"lv":3.9,"gm":1,"first":"{\"chat\":1}","legion":"a1","c":-1})");
    EXPECT_EQ(RoleData::x, 0u); // half a position is a whole one
    EXPECT_EQ(RoleData::y, 5u);
    EXPECT_EQ(RoleData::level, 3);
    // The field is unsigned with 32 bits, so -1 wraps round to its largest value.
    EXPECT_EQ(RoleData::c, 4294967295u);
    EXPECT_TRUE(RoleData::isGM);
    EXPECT_EQ(RoleData::firstGuide["chat"].toInt(), 1);
    EXPECT_EQ(events, Texts{}); // premium currency comes in two parts or not at all

    receive(Protocol::S_PLAYER_DATA, R"({"diamond":7,"bonus":2,"first":"{broken","health":1})");
    EXPECT_EQ(role->oil(), 9);
    // The two parts, 7 and 2, are added up before a single event goes out.
    EXPECT_EQ(events, (Texts{"oilChange {\"oil\":9}"}));
    EXPECT_EQ(RoleData::firstGuide["chat"].toInt(), 0); // all features are new
    EXPECT_EQ(RoleData::health, 1);                     // what follows a broken key still counts
    EXPECT_EQ(RoleData::allianceId, "a1");
}

TEST_F(Player, FullStaminaEndsItsRefill)
{
    const auto refill = make<QueueData>();
    refill->setType(17);
    refill->setETime(60000);
    QueueManager& queues = *managers.queueManager;
    queues.setQueues({refill}, 17);
    // One point below the maximum the refill queue must stay; it goes only when health reaches
    // max_health.
    receive(Protocol::S_PLAYER_DATA, R"({"health":99,"max_health":100})");
    EXPECT_FALSE(queues.getQueues(17).empty());
    receive(Protocol::S_PLAYER_DATA, R"({"health":120,"max_health":120})");
    EXPECT_TRUE(queues.getQueues(17).empty());
}

TEST_F(Player, TheShieldCountsFromTheServersClock)
{
    TimeSync::sync(1'000'000'000);
    QueueManager& queues = *managers.queueManager;
    // The end is given in seconds of the server's clock: 1,003,600,000 ms less the present
    // 1,000,000,000 leaves 3,600,000, one hour.
    receive(Protocol::S_PLAYER_DATA, R"({"defendtime":1003600})");
    EXPECT_EQ(RoleData::defTime, 3'600'000);
    ASSERT_EQ(queues.getQueues(13).size(), 1u);
    EXPECT_EQ(queues.getQueues(13)[0]->eTime(), 3'600'000);
    receive(Protocol::S_PLAYER_DATA, R"({"defendtime":0})");
    EXPECT_EQ(RoleData::defTime, 0);
    EXPECT_TRUE(queues.getQueues(13).empty());
    // The clock is static and would otherwise carry over into later tests.
    TimeSync::serverTime = TimeSync::startTime = 0;
}

TEST_F(Player, BadgesOfTheAlliance)
{
    RoleData::allianceRight = 0;
    // The steps build on each other. legion 1 and rally_RD 2 make 3; legionHelp 1 then replaces
    // the rallies and makes 2. In the last step rally_RD 4 is dropped for the same reason, which
    // leaves 0 + 3. Every message, even an empty one, sends one event.
    const struct {
        const char* data;
        int legionNum;
    } steps[] = {
        {R"({"legion":1})", 1},
        {R"({"rally_RD":2})", 3},
        {R"({"legionHelp":1})", 2}, // rallies leave the count again
        {R"({"apply":5})", 2},      // nobody who may approve
        {"{}", 2},
        {R"({"legion":0,"rally_RD":4,"legionHelp":3})", 3},
    };
    for (const auto& step : steps) {
        events.clear();
        receive(Protocol::S_MESSANGE_BALL, step.data);
        EXPECT_EQ(role->legionNum, step.legionNum) << step.data;
        EXPECT_EQ(events, Texts{"messangeBallChange null"}) << step.data;
    }
    // The sum has to stop at the largest int instead of overflowing. The message after it brings
    // the count back to 3 for the checks on rank.
    receive(Protocol::S_MESSANGE_BALL, R"({"legion":2147483647,"legionHelp":2147483647,"rally_RD":2147483647})");
    EXPECT_EQ(role->legionNum, 2147483647);
    receive(Protocol::S_MESSANGE_BALL, R"({"legion":0,"rally_RD":4,"legionHelp":3})");
    RoleData::allianceRight = 4;
    receive(Protocol::S_MESSANGE_BALL, R"({"apply":5})");
    EXPECT_EQ(role->legionNum, 3);
    RoleData::allianceRight = 2;
    // The same 5 applications that rank 4 did not see now count: 3 + 5 = 8.
    receive(Protocol::S_MESSANGE_BALL, R"({"apply":5})");
    EXPECT_EQ(role->legionNum, 8);

    role->setFood(3);
    events.clear();
    role->reset();
    EXPECT_EQ(role->legionNum + role->food(), 0);
    EXPECT_EQ(events, Texts{}); // a reset tells nobody
    role->setFood(0);
    EXPECT_EQ(events, Texts{"resourceChange {\"food\":0}"}); // a setter always does
}

TEST_F(Player, AttendanceUpdatesWaitForTheirRecord)
{
    // An update that comes before the full record, the one with item and alGet, is dropped rather
    // than kept as a partial record.
    receive(Protocol::S_ATTENDANCE_INFO, R"({"id":3,"state":2,"curPoint":4,"isSign":1})");
    EXPECT_TRUE(role->attndanceInfo.isNull());
    receive(Protocol::S_ATTENDANCE_INFO, R"({"item":[],"alGet":[1],"curPoint":20,"isSign":0,"id":3,"state":2})");
    // Day 1 is listed in alGet; day 3 is not, and counts through its own id and state.
    EXPECT_TRUE(role->isReceive(1) && role->isReceive(3));
    // Day 2 is open and 20 points are just enough. Day 3 is refused at any price, as it has been
    // received.
    EXPECT_TRUE(role->canReceive(2, 20));
    EXPECT_FALSE(role->canReceive(2, 21));
    EXPECT_FALSE(role->canReceive(3, 1));
    // Without an id and state the update leaves the record as it was, so isSign stays 0.
    receive(Protocol::S_ATTENDANCE_INFO, R"({"curPoint":0,"isSign":1})");
    EXPECT_EQ(role->attndanceInfo["isSign"].toInt(), 0);
    EXPECT_FALSE(role->attndanceOver);
    receive(Protocol::S_ATTENDANCE_INFO, R"({"over":1})");
    EXPECT_TRUE(role->attndanceOver);
}

TEST_F(Player, StaminaForBossTiles)
{
    RoleData::health = 10;
    EXPECT_TRUE(RoleManager::isStaminaOK(12, 3));
    // Levels 0 and 4 have no row in the table; a missing row means no, not a boss that costs
    // nothing.
    EXPECT_FALSE(RoleManager::isStaminaOK(12, 0));
    EXPECT_FALSE(RoleManager::isStaminaOK(12, 4)); // no such boss
    RoleData::health = 9;
    EXPECT_FALSE(RoleManager::isStaminaOK(12, 3));
}

} // namespace
