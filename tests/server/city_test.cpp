/*
 * Plays one city's life against a real local server: building, clearing rubble, research, troops,
 * equipment, items and quests. Each test gets its own folder of tables and state, a server started
 * on it and a client logged in as player "1", with a clock that moves only when the test advances
 * it. Requests go out as JSON, and the replies are searched by message head or for the key of a
 * refusal. Stock, items and buildings are also read and changed directly on the server's player
 * object. A timed job needs two steps: enough time must pass, and then the client must report it
 * done.
 */
#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;

namespace {

Value json(const char* text) { return rt::json::read(text).value(); }

class City : public testing::Test {
protected:
    void SetUp() override
    {
        // The clock is reset before the server starts, so each test begins at the same time and
        // moves only through pass(). The tables must be in the folder by then too, since the
        // server is started on it.
        rt::Loop::reset(true);
        writeTables(folder.path);
        server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state"});
        client = std::make_unique<Client>(server->gamePort());
        // The login has to come before the lines below, because player() dereferences what the
        // server returns for "1".
        client->login("1");
        for (const std::string_view resource : server::kResources)
            player().part("stock").set(resource, 20000);
        // The gold of the tests is the sum of both fields: 500 + 1500 = 2000, the starting figure
        // behind the balances expected further down.
        player().profile().set("diamond", 500);
        player().profile().set("bonus", 1500);
    }
    void TearDown() override
    {
        client.reset();
        stopAndCheck(server);
    }

    std::vector<Message> ask(int head, const char* body) { return client->ask(head, json(body)); }
    // Picks the one message with the given head out of everything the request brought back. A test
    // that cares about the order of messages or their number uses ask() instead.
    Value answer(int request, const char* body, int head) { return find(ask(request, body), head); }
    // The loop counts in milliseconds, so halves of a second can be passed to probe rounding and
    // limits.
    void pass(double seconds) { rt::Loop::get().advance(seconds * 1000); }
    // Looked up anew at each call, so it also finds the player of a server that was started again
    // within a test.
    server::Player& player() { return *server->player("1"); }
    std::int64_t held(server::Resource resource) { return player().stock.amount(resource); }

    // Declared first and therefore destroyed last: the server keeps its state below this folder,
    // so the folder must outlive it.
    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
};

TEST_F(City, PricesFollowTheOrderOfTheSums)
{
    // Whole blocks of the last step, then the step of the rest.
    const std::pair<int, int> times[] = {{-5, 0},    {0, 0},     {5, 1},     {10, 1},    {11, 20},
                                         {500, 300}, {501, 301}, {600, 320}, {1000, 600}};
    // 600 s is one block of 500 s for 300 plus a rest of 100 s for 20, hence 320. 1000 s is two
    // blocks, 600. A rest of 1 s still costs 1, and nothing or a negative time costs 0.
    for (const auto& [seconds, gold] : times)
        EXPECT_EQ(server::price::ofTime(server->tables(), seconds), gold) << seconds;

    player().state["stock"]; // water 300 held
    Value stock = player().part("stock");
    stock.set("water", 300);
    const std::pair<int, int> needs[] = {{250, 0}, {300, 0}, {500, 4}, {501, 9}, {1500, 9 * 2 + 4}};
    // Only the part that is not held is priced: 500 needed less 300 held leaves 200 for 4, while
    // 201 missing already falls into the step of 9. 1500 needed leaves 1200, which is two blocks
    // at 9 and a rest at 4, together 22.
    for (const auto& [water, gold] : needs) {
        server::Cost cost;
        cost.amounts[server::Water] = water;
        EXPECT_EQ(server::price::ofMissing(player(), cost), gold) << water;
    }
    // 100 x 1.15 is a little less than 115, and 100 x 1.1 a little more than 110.
    EXPECT_EQ(player().city.cost(4, 1).amounts[server::Food], 114);
    // Both sums are cut to whole numbers, not rounded to the nearest, which would make the first
    // one 115. Rounding up would make this one 111.
    EXPECT_EQ(player().city.cost(1, 2).amounts[server::Food], 110);
    EXPECT_EQ(player().city.cost(4, 1).seconds, 100);
}

TEST_F(City, UpgradeRunsIsShortenedAndFinishedFree)
{
    // The job carries the present level as clv and the target as newlv, and the 100 wood are taken
    // at once. The 1000 s and the single free place in the queue are what the following steps
    // build on.
    const Value started = answer(Protocol::C_UPBUILD, R"({"id":14,"pos":102})", Protocol::S_BUILD_DATA);
    const Value job = started["buildscd"][0];
    EXPECT_EQ(job["type"].toInt(), 2);
    EXPECT_EQ(job["clv"].toInt(), 1);
    EXPECT_FALSE(job.has("lv"));
    EXPECT_EQ(job["newlv"].toInt(), 2);
    EXPECT_EQ(job["eTime"].toInt(), 1000);
    EXPECT_EQ(started["wood"].toInt(), 19900);
    EXPECT_EQ(refusal(ask(Protocol::C_UPBUILD, R"({"id":15,"pos":111})")), "queue_full");

    // Reported too early: the job comes back, its seconds rounded up.
    pass(0.5);
    EXPECT_EQ(answer(Protocol::C_UPBUILD_DONE, R"({"id":14,"pos":102,"type":2})", Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"]
                  .toInt(),
              1000);

    // Each item takes off 60 s, so five take 300 s: 999.5 s become 699.5 s, shown as 700. The
    // count sent along is what remains, 5 of 10.
    const auto shortened = ask(Protocol::C_USE_ITEM, R"({"id":1101,"num":5,"param":"build_102","removeloading":1})");
    EXPECT_EQ(find(shortened, Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"].toInt(), 700);
    EXPECT_EQ(find(shortened, Protocol::S_PLAYER_ITEMS)["updateItem"][0][1].toInt(), 5);
    EXPECT_EQ(shortened.back().head, Protocol::SYS_REMOVE_LOADING);
    EXPECT_EQ(refusal(ask(Protocol::C_USE_ITEM, R"({"id":1121,"num":1,"param":"build_102"})")), "not_possible");
    // A refused use must leave the items where they were.
    EXPECT_EQ(player().items.count(1121), 2);

    // Finishing free is possible once 300 s or less remain. 699.5 - 399 leaves 300.5 s, just too
    // much, and the next half second brings it to exactly 300.
    pass(399);
    EXPECT_EQ(refusal(ask(Protocol::C_BUILDING_FREE, R"({"pos":102})")), "not_possible");
    pass(0.5);
    const Value free = answer(Protocol::C_BUILDING_FREE, R"({"pos":102})", Protocol::S_BUILD_DATA);
    ASSERT_EQ(free["buildscd"].size(), 1u);
    // The freed job stays in the list with no time left. The level rises only when the client
    // reports the job done, as it does next.
    EXPECT_EQ(free["buildscd"][0]["eTime"].toInt(), 0);
    const Value done = answer(Protocol::C_UPBUILD_DONE, R"({"id":14,"pos":102,"type":2})", Protocol::S_BUILD_UPDATE);
    EXPECT_EQ(rt::json::write(done), R"({"builds":[{"id":14,"pos":102,"lv":2}]})");
    // The job is gone after the first report, so a repeated one is met with silence, neither a
    // refusal nor a second level.
    EXPECT_TRUE(ask(Protocol::C_UPBUILD_DONE, R"({"id":14,"pos":102,"type":2})").empty());
}

TEST_F(City, RefusedBuildings)
{
    const std::pair<const char*, const char*> cases[] = {
        {R"({"id":99,"pos":6})", "not_possible"},  // no such building
        {R"({"id":6,"pos":100})", "not_possible"}, // no such plot
        {R"({"id":6,"pos":1})", "not_possible"},   // another stands there
        {R"({"id":6,"pos":101})", "not_possible"}, // belongs inside
        {R"({"id":6,"pos":7})", "not_possible"},   // rubble
        {R"({"id":2,"pos":6})", "not_possible"},   // one is enough
        {R"({"id":4,"pos":6})", "not_enough_item"},
    };
    // The last case names the same plot 6 as the one before it and gets as far as the items, which
    // shows that the plot itself is free and usable.
    for (const auto& [request, key] : cases)
        EXPECT_EQ(refusal(client->ask(Protocol::C_UPBUILD, json(request))), key) << request;
    player().part("stock").set("food", 50);
    EXPECT_EQ(refusal(ask(Protocol::C_UPBUILD, R"({"id":1,"pos":3})")), "not_enough_resource");
    // put() takes plot, building and level, here building 1 at level 2 on plot 3. Food is still at
    // 50, yet the answer changes from the missing resource to the unmet condition.
    player().city.put({3, 1, 2});
    EXPECT_EQ(refusal(ask(Protocol::C_UPBUILD, R"({"id":1,"pos":3})")), "condition_not_met");
}

TEST_F(City, InstantBuildTakesItsOwnPrice)
{
    player().part("stock").set("food", 100); // 14 are missing: 3; 100 s: 20; two items: 22
    // The gold named in the request does not count: it says 1, and 3 + 20 + 22 = 45 are taken. The
    // 100 food that are held go as well, so gold covers only what is missing.
    const auto messages = ask(Protocol::C_INSTANT_BUILD, R"({"id":4,"pos":6,"gold":1})");
    const Value built = find(messages, Protocol::S_BUILD_UPDATE);
    EXPECT_EQ(built["builds"][0]["lv"].toInt(), 1);
    EXPECT_EQ(built["instantBuilds"].toInt(), 1);
    EXPECT_EQ(player().stock.gold(), 2000 - 45);
    EXPECT_EQ(held(server::Food), 0);
    player().profile().set("bonus", 0);
    // 44 gold cannot pay for the 1000 s of this upgrade, which alone cost 600. The refusal must
    // leave the level untouched, whatever the request says about gold.
    player().profile().set("diamond", 44);
    EXPECT_EQ(refusal(ask(Protocol::C_INSTANT_BUILD, R"({"id":14,"pos":102,"gold":0})")), "not_enough_diamond");
    EXPECT_EQ(player().city.at(102)->lv, 1);
}

TEST_F(City, CancelAndRemoval)
{
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":101})");
    // A building that is first being built already holds its plot, at level 0. Cancelling has to
    // free the plot again, which is checked below.
    EXPECT_EQ(player().city.at(101)->lv, 0);
    const auto cancelled = ask(Protocol::C_CACEL_BUILDING_QUEUE, R"({"pos":101})");
    // Order matters here: the refund comes first and the end of the job second. All of the wood
    // comes back.
    ASSERT_EQ(cancelled.size(), 2u);
    EXPECT_EQ(cancelled[0].body["wood"].toInt(), 20000); // so that whoever hears of the end finds it
    EXPECT_EQ(cancelled[1].head, Protocol::S_QUEUE_CANEL);
    EXPECT_FALSE(player().city.at(101));

    player().items.add(900, 2); // what the laboratory takes beside resources
    ask(Protocol::C_UPBUILD, R"({"id":4,"pos":6})");
    EXPECT_EQ(player().items.count(900), 0);
    ask(Protocol::C_CACEL_BUILDING_QUEUE, R"({"pos":6})");
    EXPECT_EQ(player().items.count(900), 2);

    EXPECT_EQ(refusal(ask(Protocol::C_DECONSTRUCT_BUILDING, R"({"id":1,"pos":3})")), "not_possible");
    EXPECT_EQ(
        answer(Protocol::C_DECONSTRUCT_BUILDING, R"({"id":2,"pos":1})", Protocol::S_BUILD_DATA)["buildscd"][0]["type"].toInt(),
        3);
    // Taking a building down is a timed job of type 3 and needs the client's report like an
    // upgrade. Level 0 in the answer tells the client that the plot is empty.
    pass(60);
    EXPECT_EQ(
        answer(Protocol::C_UPBUILD_DONE, R"({"id":2,"pos":1,"type":3})", Protocol::S_BUILD_UPDATE)["builds"][0]["lv"].toInt(), 0);
    EXPECT_FALSE(player().city.at(1));
}

TEST_F(City, BuildingsMoveWithTheirJobs)
{
    const char* refused[] = {R"({"spos":3,"epos":6})", R"({"spos":5,"epos":3})", R"({"spos":5,"epos":101})",
                             R"({"spos":5,"epos":7})", R"({"spos":5,"epos":5})", R"({"spos":6,"epos":5})"};
    // Among these are a move onto rubble (5 to 7), one onto itself (5 to 5) and one from an empty
    // plot (6 to 5). 5 to 101 would cross between the two areas of plots.
    for (const char* request : refused)
        EXPECT_EQ(refusal(ask(Protocol::C_SWITCH_BUILDING, request)), "not_possible") << request;

    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":102})");
    // Plot 111 is taken, so the two buildings change places and both are reported. The running job
    // must follow its building to 111, or the later report of its end would name a plot without a
    // job.
    const auto swapped = ask(Protocol::C_SWITCH_BUILDING, R"({"spos":102,"epos":111})");
    EXPECT_EQ(rt::json::write(find(swapped, Protocol::S_BUILD_UPDATE)),
              R"({"builds":[{"id":15,"pos":102,"lv":1},{"id":14,"pos":111,"lv":1}]})");
    EXPECT_EQ(find(swapped, Protocol::S_BUILD_DATA)["buildscd"][0]["pos"].toInt(), 111);

    // One that is first being built must not be reported at level 0, which would take it away.
    pass(1000);
    // The first job has to be out of the way before the next order, because the queue has room for
    // one.
    ask(Protocol::C_UPBUILD_DONE, R"({"id":14,"pos":111,"type":2})");
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":101})");
    const auto moved = ask(Protocol::C_SWITCH_BUILDING, R"({"spos":101,"epos":103})");
    // Only the plot left behind is reported. The new place is known to the client from the job,
    // which now names 103.
    EXPECT_EQ(rt::json::write(find(moved, Protocol::S_BUILD_UPDATE)), R"({"builds":[{"id":0,"pos":101,"lv":0}]})");
    EXPECT_EQ(find(moved, Protocol::S_BUILD_DATA)["buildscd"][0]["pos"].toInt(), 103);
}

TEST_F(City, RubbleIsClearedAndPays)
{
    EXPECT_EQ(refusal(ask(Protocol::C_DISMANTLE_GARBAGE, R"({"pos":8})")), "condition_not_met");
    const auto started = ask(Protocol::C_DISMANTLE_GARBAGE, R"({"pos":7})");
    EXPECT_EQ(find(started, Protocol::S_DISMANTLE_GARBAGE)["garbagecd"][0]["eTime"].toInt(), 400);
    EXPECT_EQ(find(started, Protocol::S_GARBAGE_DATA)["garbage"][0]["state"].toInt(), 1);
    EXPECT_EQ(refusal(ask(Protocol::C_DISMANTLE_GARBAGE, R"({"pos":9})")), "queue_full");

    // 400 s remain, too many for the free finish, so the job is sent back unchanged. Note that
    // this request names the plot as text, unlike the one that starts the work.
    EXPECT_EQ(answer(Protocol::C_DISMANTLE_GARBAGE_COMPLETE, R"({"pos":"7"})", Protocol::S_DISMANTLE_GARBAGE)["garbagecd"].size(),
              1u);
    // 100 s are enough for a job of 400 s because clearing, too, may be ended with 300 s left. The
    // states go from 1 (at work) over 2 (cleared, reward waiting) to 3 (collected).
    pass(100);
    const auto done = ask(Protocol::C_DISMANTLE_GARBAGE_COMPLETE, R"({"pos":"7"})");
    EXPECT_EQ(find(done, Protocol::S_DISMANTLE_GARBAGE)["garbagecd"].size(), 0u);
    EXPECT_EQ(find(done, Protocol::S_GARBAGE_DATA)["garbage"][0]["state"].toInt(), 2);
    EXPECT_TRUE(ask(Protocol::C_DISMANTLE_GARBAGE_COMPLETE, R"({"pos":"7"})").empty());

    // Read after the clock has moved, so the difference below is the reward alone: 50 wood, beside
    // 7 gold and two of item 900.
    const auto wood = held(server::Wood);
    EXPECT_EQ(answer(Protocol::C_GET_GARBAGE_REWARD, R"({"pos":7})", Protocol::S_GARBAGE_DATA)["garbage"][0]["state"].toInt(), 3);
    EXPECT_EQ(held(server::Wood), wood + 50);
    EXPECT_EQ(player().stock.gold(), 2007);
    EXPECT_EQ(player().items.count(900), 2);
    EXPECT_EQ(refusal(ask(Protocol::C_GET_GARBAGE_REWARD, R"({"pos":7})")), "changed_meanwhile");

    EXPECT_EQ(answer(Protocol::C_INSTANT_DISMANTLE_GARBAGE, R"({"pos":9,"diamond":0})", Protocol::S_GARBAGE_DATA)["instantRemove"]
                  .toInt(),
              1);
    // The price is the server's own 300, although the request offers 0.
    EXPECT_EQ(player().stock.gold(), 2007 - 300);
}

TEST_F(City, IncomeGrowsUpToTheCapacityAndIsSaved)
{
    pass(50);
    EXPECT_EQ(answer(Protocol::C_REFRESH_RESOURCE, "null", Protocol::S_BUILD_DATA)["food"].toInt(), 20050);
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":102})");
    // The client goes before its server is disposed of. The clock is not reset, so the 5000 s pass
    // while no server runs, and the next one must reckon with them from the saved state.
    client.reset();
    server->dispose();
    pass(5000);

    server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state"});
    client = std::make_unique<Client>(server->gamePort());
    const Value city = find(client->login("1"), Protocol::S_BUILD_DATA);
    // Food grows by 1 each second, as the first 50 s showed, but the long absence adds only 50
    // more: growth stops at 20100. The upgrade took wood and does not disturb this sum.
    EXPECT_EQ(city["food"].toInt(), 20100);
    // The job ran out meanwhile; the client reports it during the login.
    EXPECT_EQ(city["buildscd"][0]["eTime"].toInt(), 0);
    EXPECT_EQ(
        answer(Protocol::C_UPBUILD_DONE, R"({"id":14,"pos":102,"type":2})", Protocol::S_BUILD_UPDATE)["builds"][0]["lv"].toInt(),
        2);

    // A turned clock starts anew in each run; the game goes on where it was.
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":101})");
    client.reset();
    server->dispose();
    rt::Loop::reset(true);
    server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state"});
    client = std::make_unique<Client>(server->gamePort());
    // No game time went by between the order and the new start, so the full 1000 s must remain
    // although the clock was set back.
    EXPECT_EQ(find(client->login("1"), Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"].toInt(), 1000);
}

TEST_F(City, Research)
{
    EXPECT_EQ(refusal(ask(Protocol::C_UPGRADE_TECH, R"({"id":1})")), "condition_not_met");
    // Research needs this building, and while a job runs it may not be taken down, as the refusal
    // below shows.
    player().city.put({6, 4, 1});
    const auto started = ask(Protocol::C_UPGRADE_TECH, R"({"id":1})");
    EXPECT_EQ(find(started, Protocol::S_BUILD_UPDATE)["techscd"][0]["eTime"].toInt(), 800); // 1000 / 1.25
    EXPECT_EQ(held(server::Food), 20000 - 1150);
    EXPECT_EQ(refusal(ask(Protocol::C_UPGRADE_TECH, R"({"id":2})")), "queue_full");
    EXPECT_EQ(refusal(ask(Protocol::C_DECONSTRUCT_BUILDING, R"({"id":4,"pos":6})")), "research_running");
    const auto cancelled = ask(Protocol::C_TECH_UPGRADE_CANCEL, R"({"id":1})");
    EXPECT_EQ(cancelled[0].body["food"].toInt(), 20000); // what comes back is there when the job ends
    // With nothing running, the field must still be a list, not null or missing.
    EXPECT_TRUE(cancelled[1].body["techscd"].isList());
    EXPECT_EQ(held(server::Food), 20000);

    ask(Protocol::C_UPGRADE_TECH, R"({"id":1})");
    pass(800);
    const Value done = answer(Protocol::C_UPGRADE_TECH_COMPLETE, R"({"id":1})", Protocol::S_BUILD_UPDATE);
    EXPECT_EQ(rt::json::write(done), R"({"techs":[{"id":1,"lv":1}],"techscd":[]})");
    // Income has changed the stock during the 800 s, so the next price is measured from here. The
    // second level costs 1150 x 1.15 = 1322.5.
    const auto food = held(server::Food);
    ask(Protocol::C_UPGRADE_TECH, R"({"id":1})");
    EXPECT_EQ(held(server::Food), food - 1322); // 1322.5, cut once
}

TEST_F(City, TroopsTrapsAndTheWounded)
{
    EXPECT_EQ(refusal(ask(Protocol::C_PRODUCE_BULLET, R"({"id":1,"num":10})")), "no_room");
    player().city.put({6, 13, 1});
    player().city.put({10, 7, 1});
    const auto ordered = ask(Protocol::C_PRODUCE_BULLET, R"({"id":1,"num":10})");
    EXPECT_EQ(find(ordered, Protocol::S_UPDATE_BULLET_CD)["bulletcd"][0]["eTime"].toInt(), 500); // 600 / 1.2
    EXPECT_EQ(held(server::Food), 20000 - 300);
    EXPECT_EQ(refusal(ask(Protocol::C_PRODUCE_BULLET, R"({"id":2,"num":1})")), "queue_full");
    pass(500);
    const auto done = ask(Protocol::C_GET_UPBULLET_DONE, R"({"id":1})");
    EXPECT_EQ(find(done, Protocol::S_SEND_BULLET)["bullet"][0]["count"].toInt(), 10);
    EXPECT_EQ(find(done, Protocol::S_UPDATE_BULLET_CD)["bulletcd"].size(), 0u);
    // The same order was refused for the full queue a moment ago. Now that the queue is free, the
    // unmet condition shows, so the queue is looked at first.
    EXPECT_EQ(refusal(ask(Protocol::C_PRODUCE_BULLET, R"({"id":2,"num":1})")), "condition_not_met");
    EXPECT_EQ(refusal(ask(Protocol::C_PRODUCE_BULLET, R"({"id":1,"num":51})")), "no_room");
    ask(Protocol::C_DISMISS_ARMY, R"({"id":1,"num":4})");
    EXPECT_EQ(server::Counts(player(), "bullets").of(1), 6);
    ask(Protocol::C_DISMISS_ARMY, R"({"id":1,"num":11})"); // more than there are
    // Asking to dismiss 11 of the remaining 6 is not refused but takes them all, which leaves none
    // for this request.
    EXPECT_EQ(refusal(ask(Protocol::C_DISMISS_ARMY, R"({"id":1,"num":1})")), "not_enough_troops");

    // 75 s fall into the step that ends the price at 20 for anything from 11 s to 100 s. The 15
    // traps then count against the room for the next 21.
    ask(Protocol::C_INSTAND_TIME_TRAP, R"({"id":1,"diamond":"0","num":15})"); // 75 s: 20
    EXPECT_EQ(player().stock.gold(), 1980);
    EXPECT_EQ(refusal(ask(Protocol::C_PRODUCE_TRAP, R"({"id":1,"num":21})")), "no_room");

    server::Counts(player(), "wounded").add(2, 3);
    const auto food = held(server::Food);
    const auto healing = ask(Protocol::C_HEAL, R"({"pos":10,"bullet":[{"id":2,"count":3}]})");
    EXPECT_EQ(find(healing, Protocol::S_CLINIC_CD_DATA)["curecd"][0]["eTime"].toInt(), 4); // 3 x 70 / 35 / 1.5
    EXPECT_EQ(held(server::Food), food - 7);                                               // 3 x 2.5, cut once
    ask(Protocol::C_HEAL_CANCEL, R"({"id":1})");
    // Cancelling puts the wounded back, so the same three can be sent to heal again. The first
    // healing is named 1 and the second 2, though both concern troop 2.
    EXPECT_EQ(server::Counts(player(), "wounded").of(2), 3);
    ask(Protocol::C_HEAL, R"({"pos":10,"bullet":[{"id":2,"count":3}]})");
    pass(4);
    EXPECT_EQ(find(ask(Protocol::C_HEAL_COMPLETE, R"({"id":2})"), Protocol::S_SEND_BULLET)["bullet"][1]["count"].toInt(), 3);
}

TEST_F(City, EquipmentAndBuffsSpeedTheBuilders)
{
    const char* order = R"({"id":5,"stuff":[{"id":1,"quality":2},{"id":1,"quality":2}]})";
    EXPECT_EQ(refusal(ask(Protocol::C_MAKE_EQUIPMENT, order)), "condition_not_met");
    player().city.put({6, server::Workbench, 1});
    server::materials::add(player(), {1, 2}, 1);
    // The order lists the same material twice, so both entries must be counted together. One piece
    // in stock would satisfy each entry alone, but not the two.
    EXPECT_EQ(refusal(ask(Protocol::C_MAKE_EQUIPMENT, order)), "not_enough_item");
    server::materials::add(player(), {1, 2}, 1);
    EXPECT_EQ(answer(Protocol::C_MAKE_EQUIPMENT, order, Protocol::S_DECOMPOSE_CD)["stuffcd"][0]["eTime"].toInt(),
              100); // 130 / 1.3
    EXPECT_EQ(server::materials::count(player(), {1, 2}), 0);
    ask(Protocol::C_CANCEL_EQUIPMENT, R"({"id":5})");
    EXPECT_EQ(server::materials::count(player(), {1, 2}), 2);
    // Materials come back whole after a cancelled order, but of the price of 100 only 50 do,
    // unlike buildings and research, which return everything.
    EXPECT_EQ(held(server::Money), 20000 - 50); // half of the price
    ask(Protocol::C_MAKE_EQUIPMENT, order);
    pass(100);
    const Value piece = answer(Protocol::C_DECOMPOSE_COMPLETE, R"({"id":5})", Protocol::S_EQUIPMENT_LIST)["add"][0];
    EXPECT_EQ(piece["qlv"].toInt(), 2);

    const Value hero = player().state["heroes"][0]["uid"];
    const auto wear = [&](int pos) {
        return client->ask(Protocol::C_PUT_ON_EQUIPMENT, Value::object({{"hid", hero}, {"uid", piece["uid"]}, {"pos", pos}}));
    };
    EXPECT_EQ(refusal(wear(3)), "not_possible"); // a weapon is no hat
    EXPECT_EQ(find(wear(2), Protocol::S_ONE_HERO_DATA)["equips"][1]["pos"].toInt(), 2);

    EXPECT_EQ(refusal(ask(Protocol::C_START_BUFF, R"({"id":13})")), "condition_not_met");
    // Brings the count to exactly 1, whatever was there before, since the amount added may be
    // negative. That is too few for the buff, and the instant start then pays for the lack with 6
    // gold.
    server::materials::add(player(), {1, 1}, 1 - server::materials::count(player(), {1, 1}));
    EXPECT_EQ(refusal(ask(Protocol::C_START_BUFF, R"({"id":12})")), "not_enough_item");
    EXPECT_EQ(answer(Protocol::C_INSTANT_BUFF, R"({"id":12,"diamond":0})", Protocol::S_BUFF_ADD)["etime"].toInt(), 500);
    EXPECT_EQ(player().stock.gold(), 2000 - 6);

    // 1000 / (1 + 0.25 + 0.25), and the full time once the buff is over and the weapon is off.
    EXPECT_EQ(answer(Protocol::C_UPBUILD, R"({"id":14,"pos":102})", Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"].toInt(), 666);
    ask(Protocol::C_CACEL_BUILDING_QUEUE, R"({"pos":102})");
    client->ask(Protocol::C_TAKE_OFF_EQUIPMENT, Value::object({{"hid", hero}, {"pos", 2}}));
    // The buff lasts 500 s. With the weapon off as well no bonus is left; either one alone would
    // still shorten the job to 800 s.
    pass(500);
    EXPECT_EQ(answer(Protocol::C_UPBUILD, R"({"id":14,"pos":102})", Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"].toInt(),
              1000);
}

TEST_F(City, AlliesHelp)
{
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":102})");
    EXPECT_EQ(refusal(ask(Protocol::C_QUEUE_ADD_HELP, R"({"id":102,"type":1})")), "not_in_alliance");
    server::membership::found(player(), {});
    // The id sent is the plot 102, not the building 14, and the help is marked on the job itself.
    EXPECT_EQ(
        answer(Protocol::C_QUEUE_ADD_HELP, R"({"id":102,"type":1})", Protocol::S_BUILD_DATA)["buildscd"][0]["isHelp"].toInt(), 1);
}

TEST_F(City, OnlyAsManyItemsAreUsedAsHaveAnEffect)
{
    ask(Protocol::C_UPBUILD, R"({"id":14,"pos":102})");
    // Rounded up from milliseconds. The full 1000 s need (1000 + 59) / 60 = 17 items of 60 s,
    // since 16 would leave 40 s.
    const auto seconds = (player().jobs.remaining(server::Job::Build) + 999) / 1000;
    server::heroes::changeStamina(player(), -80);
    // The table below keeps a pointer into this text, so the copy must live and stay unchanged
    // until the loop ends, even while the player is renamed.
    const std::string given = player().profile()["role"].toText(); // may be kept by who is asked for his first name
    const struct {
        int item;
        std::int64_t used;
        const char* parameter;
        const char* then; // refusal of the next use
    } cases[] = {{1022, 12, "", "storage_largest"},
                 {1042, 2, "", "stamina_full"},
                 {1101, (seconds + 59) / 60, "build_102", "job_over"},
                 {1012, 4, "", "max_level"}, // to the highest level
                 {1017, 1, given.c_str(), "name_same"},
                 {1018, 1, " Haven", "name_same"},
                 {1019, 1, "3", "portrait_same"},
                 {1201, 5000, "", ""}};
    for (const auto& each : cases) {
        // Tops the stock up to exactly 5001. After asking for 5000 at least one is left, so the
        // refusal of the next use comes from the lack of effect and not from a lack of items. For
        // 1201 all 5000 are used and the last one still works.
        player().items.add(each.item, 5001 - player().items.count(each.item));
        const auto use = [&](int number) {
            return refusal(client->ask(Protocol::C_USE_ITEM,
                                       Value::object({{"id", each.item}, {"num", number}, {"param", each.parameter}})));
        };
        // An empty text means no refusal: asking for too many is accepted, and only the useful
        // number is taken.
        EXPECT_EQ(use(5000), "") << each.item;
        EXPECT_EQ(player().items.count(each.item), 5001 - each.used) << each.item;
        EXPECT_EQ(use(1), each.then) << each.item;
    }
}

TEST_F(City, ItemsAndQuests)
{
    // Bought and used in one step: three at 10 gold each bring 1000 food each, and none passes
    // through the items.
    ask(Protocol::C_BUY_ITEM, R"({"id":1201,"num":3,"useNow":1,"param":null})");
    EXPECT_EQ(held(server::Food), 23000);
    EXPECT_EQ(player().stock.gold(), 1970);
    EXPECT_EQ(refusal(ask(Protocol::C_BUY_ITEM, R"({"id":900,"num":1,"useNow":0})")), "not_possible");
    ask(Protocol::C_USE_ITEM, R"({"id":1501,"num":1,"param":null})");
    EXPECT_EQ(player().items.count(1101), 12);
    EXPECT_EQ(player().items.count(1501), 0);
    const auto renamed = ask(Protocol::C_USE_ITEM, R"({"id":1017,"num":1,"param":"ab"})");
    EXPECT_NE(find(renamed, Protocol::S_CHANGE_PLAYER_NAME_SUCCESS)["flag"].toInt(), 1);
    // A name that is turned down must not cost the item, so it is still there for the next
    // attempt.
    EXPECT_EQ(player().items.count(1017), 1);
    ask(Protocol::C_USE_ITEM, R"({"id":1017,"num":1,"param":"Nobody"})");
    EXPECT_EQ(player().profile()["role"].toText(), "Nobody");
    EXPECT_EQ(server::heroes::find(player())["name"].toText(), "Nobody");
    EXPECT_EQ(player().profile()["landmapname"].toText(), "Nobody"); // it had no name of its own
    player().profile().set("landmapname", "Fort");
    ask(Protocol::C_USE_ITEM, R"({"id":1017,"num":1,"param":"Somebody"})"); // none left: paid for as it is used
    EXPECT_EQ(player().profile()["role"].toText(), "Somebody");
    EXPECT_EQ(player().profile()["landmapname"].toText(), "Fort");
    // Accounts that were renamed when nothing followed catch up as their players come back.
    player().profile().set("landmapname", "Player1");
    server::heroes::find(player()).set("name", "Player1");
    client->login("1");
    EXPECT_EQ(server::heroes::find(player())["name"].toText(), "Somebody");
    EXPECT_EQ(player().profile()["landmapname"].toText(), "Somebody");
    // Only the rename without an item cost gold, 30 of the 1970. The catching up at login is free.
    EXPECT_EQ(player().stock.gold(), 1940);
    // Item 1501 is not paid for in gold when none is left, unlike 1017 above.
    EXPECT_EQ(refusal(ask(Protocol::C_USE_ITEM, R"({"id":1501,"num":1,"param":null})")), "not_enough_item");

    EXPECT_EQ(refusal(ask(Protocol::C_GET_QUEST_REWARD, R"({"id":1})")), "not_possible");
    const Value completed = answer(Protocol::C_INSTANT_BUILD, R"({"id":1,"pos":3,"gold":0})", Protocol::S_FINISH_QUEST);
    // In the quest list 0 stands for completed but not collected, and 1 for collected.
    EXPECT_EQ(rt::json::write(completed["quest"]), R"({"1":0})");
    const auto collected = ask(Protocol::C_GET_QUEST_REWARD, R"({"id":1})");
    EXPECT_EQ(find(collected, Protocol::S_FINISH_QUEST)["quest"]["1"].toInt(), 1);
    EXPECT_EQ(find(collected, Protocol::S_HERO_SKILL_DATA)["heroLv"].toInt(), 2);

    const Value list = answer(Protocol::C_GET_QUEST_TYPE, R"({"type":1})", Protocol::S_FINISH_QUEST)["list"];
    const Value start = Value::object({{"id", list[0]["id"]}, {"type", 1}});
    ASSERT_EQ(find(client->ask(Protocol::C_QUEST_START, start), Protocol::S_FINISH_QUEST)["list"][0]["state"].toInt(), 1);
    EXPECT_EQ(refusal(client->ask(Protocol::C_QUEST_GET_REWARD, start)), "not_possible");
    // The time to wait comes from the quest itself and is in seconds, so the test does not depend
    // on which quest is listed first.
    pass(list[0]["ntime"].toNumber());
    // Whatever is asked next ends the countdown.
    EXPECT_EQ(answer(Protocol::C_REFRESH_RESOURCE, "{}", Protocol::S_FINISH_QUEST)["list"][0]["remainTime"].toInt(), 0);
    EXPECT_EQ(find(client->ask(Protocol::C_QUEST_GET_REWARD, start), Protocol::S_FINISH_QUEST)["list"].size(), 4u);

    EXPECT_EQ(refusal(ask(Protocol::C_GET_ATT_REWARD, R"({"id":1})")), "condition_not_met");
    EXPECT_EQ(answer(Protocol::C_REG, "{}", Protocol::S_ATTENDANCE_INFO)["isSign"].toInt(), 1);
    // Signing in counts once: the second attempt in the same moment is refused and not ignored.
    EXPECT_EQ(refusal(ask(Protocol::C_REG, "{}")), "already_collected");
    EXPECT_GT(answer(Protocol::C_ONLINE_REWARD, "{}", Protocol::S_ONLINE_REWARD)["time"].toInt(), 0);
}

} // namespace
