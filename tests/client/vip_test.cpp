/*
 * Holds the VIP table against everything that reads it: the client's managers, the local server's
 * rules, the benefit page, the progress bar and the points for logins. Most tests share a fixture
 * in which client and server run in one process, so a single player state can be put to both and
 * their answers compared. The expected values come from the table's own rows where possible, so a
 * changed table needs no change here.
 */
#include "ServerFixture.h"
#include "client/Manager/BulletManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/vip/VipProgressBar.h"
#include "client/game/vip/core/SingleVip.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Crafting.h"
#include "localserver/rules/Vip.h"
#include "localserver/world/Army.h"
#include "protocol/Login.h"
#include "rules/Costs.h"

using namespace game;

namespace {

using VipRules = ServerFixture;

// The level and the seconds left are separate: with 0 seconds a player has a level but no running
// VIP, which gives the baseline below.
Value playerAt(int level, int seconds)
{
    return Value::object({{"vip", seconds}, {"player", Value::object({{"vipLv", level}, {"x", 7}, {"y", 9}})}});
}

/// What a page promises is what the client reckons with, and the server too.
TEST_F(VipRules, EveryLevelKeepsItsPromises)
{
    const server::Troops troops{{101, 333}, {302, 41}};
    const auto idle = know(playerAt(1, 0));
    const double strength = server::army::strength(*idle, troops, {}, false);
    // Without this, an empty table would let the loop pass without checking anything.
    ASSERT_EQ(App::database["vip"]["records"].size(), 10U);
    for (const Value& row : App::database["vip"]["records"].items()) {
        SCOPED_TRACE(row["id"].toText());
        const auto player = know(playerAt(row["id"].toInt(), 9000));
        const VipManager& vip = *managers.vipManager;
        EXPECT_EQ(vip.getBuildingFreeTime(), row["build_time"].toInt());
        EXPECT_EQ(server::bonus::freeSeconds(*player), row["build_time"].toInt());
        for (std::size_t i = 0; i < server::kResources.size(); ++i) {
            // The resource's name is also the column's name, and its index is cast to the enum, so
            // kResources and Resource must keep the same order.
            const std::string key(server::kResources[i]);
            EXPECT_EQ(vip.getResourceAddition(key), row[key].toNumber());
            EXPECT_EQ(server::bonus::of(*player, rules::incomeBonus(static_cast<server::Resource>(i))), row[key].toNumber());
        }
        EXPECT_EQ(vip.getMarchSpeed(), row["marching_speed"].toNumber());
        EXPECT_EQ(managers.bulletManager->getMarchTime(BulletManager::getSpeedShare(troops), nullptr, 400, 300),
                  server::army::marchSeconds(*player, troops, {}, {400, 300}));
        EXPECT_EQ(vip.getRecycleSpeed(), row["recycle_speed"].toNumber());
        EXPECT_EQ(server::crafting::cost(*player, Value::object({{"returnTime", 3600}})).seconds,
                  rules::shorten(3600, vip.getRecycleSpeed()));
        // The three additions are summed before they multiply: three of 0.1 would make 1.3 times
        // the strength, not 1.331.
        const double stronger = vip.getAttackAddition() + vip.getDefenseAddition() + vip.getHitAddition();
        EXPECT_NEAR(server::army::strength(*player, troops, {}, false), strength * (1 + stronger), 0.01);
        EXPECT_TRUE(vip.getChatVip());
    }
}

TEST_F(VipRules, PagesNameWhatTheTableHolds)
{
    // 0.29 * 100 is a little below 29 in binary, so cutting instead of rounding would show 28%.
    // The 450 seconds are 7.5 minutes, of which the page counts 2.5 as gain. A bonus of 0 gets no
    // line.
    setCell("vip", 3, "food", 0.29);
    setCell("vip", 3, "water", 0);
    setCell("vip", 3, "build_time", 450);
    const auto lines = SingleVip::benefits(3);
    const auto has = [&lines](const char* text) { return std::count(lines.begin(), lines.end(), text); };
    EXPECT_EQ(has("立即建造加速：+2.5min"), 1);
    EXPECT_EQ(has("食物生产：+29%"), 1);
    EXPECT_EQ(has("资料和聊天VIP"), 1);
    for (const std::string& line : lines)
        EXPECT_EQ(line.find("水生产"), std::string::npos);
}

TEST_F(VipRules, ANewLevelIsToldOnceAndNeverOfAnotherPlayer)
{
    // The other player's message has to come first, as a notice for the player's own level would
    // hide a wrong one. A message without a username counts as the player's own.
    receive(Protocol::S_PLAYER_DATA, R"({"username":"other","vipLv":5})");
    run(50);
    EXPECT_FALSE(first<FloatNotice>());
    receive(Protocol::S_PLAYER_DATA, R"({"vipLv":7})");
    run(50);
    EXPECT_TRUE(first<FloatNotice>());
}

TEST(VipBar, FillsByTheMarksOfTheLevels)
{
    // The bar isn't proportional to the points: the first 100 fill 54, the next 100 only 29, and
    // at 50000 it is at 491 of 607. One point short of the end must still show less than full.
    const std::pair<int, int> lengths[] = {{0, 0},      {100, 54},   {200, 83},    {300, 112},   {800, 163},   {1600, 217},
                                           {4000, 275}, {8000, 331}, {20000, 404}, {50000, 491}, {99998, 606}, {99999, 607}};
    for (const auto& [points, length] : lengths)
        EXPECT_EQ(VipProgressBar::lengthOf(points), length) << points;
}

TEST_F(VipRules, LoginsInARowBringMorePoints)
{
    const auto player = server->enter("u2");
    const auto comeBack = [&](int days) {
        // Moves the last login back by the given days, then logs in again, so no real day has to
        // pass.
        player->state.set("loginDay", server::today() - days);
        server->enter("u2");
        return std::tuple(player->profile()["loginday"].toInt(), player->profile()["vippoint"].toInt(),
                          player->profile()["loginpoint"].toInt());
    };
    // The values are the days in a row, the points, and the points promised for the next day's
    // login. Each new day pays the earlier promise: 0 + 20 = 20, then 20 + 30 = 50, then 50 + 40 =
    // 90. A second login on the same day pays nothing.
    EXPECT_EQ(comeBack(0), std::tuple(1, 0, 20));
    EXPECT_EQ(comeBack(1), std::tuple(2, 20, 30));
    EXPECT_EQ(comeBack(0), std::tuple(2, 20, 30));
    EXPECT_EQ(comeBack(1), std::tuple(3, 50, 40));
    EXPECT_EQ(comeBack(3), std::tuple(1, 90, 20)); // the promise holds, the row is over
}

} // namespace
