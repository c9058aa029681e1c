/*
 * Plays training, stamina and the capture of heroes through a local server and a client connected
 * to its port. Requests go out through ask() and answer(), while buildings, items and marches are
 * put straight into the server's objects. Time is the loop's own and is moved by pass(), so hours
 * of training or prison take no waiting. Captures need no battle: before() makes up a march, and
 * the functions of captives are called with it as if the fight had just ended.
 */
#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Captives.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;

namespace {

class Heroes : public testing::Test {
protected:
    void SetUp() override
    {
        // Comes before the server starts, so that the server runs on the clock that the tests move
        // by hand.
        rt::Loop::reset(true);
        writeTables(folder.path);
        server = server::LocalServer::start({.application = folder.path, .raids = false});
        client = std::make_unique<Client>(server->gamePort());
        client->login("1");
        // player() dereferences what the server finds without a check, so the login has to come
        // first.
        player().city.put({6, server::Prison, 1});
        player().city.put({7, server::BodyLab, 1});
        // Takes in what the login and the new buildings have sent, so that a later receive() shows
        // what the test itself caused.
        client->receive();
    }
    void TearDown() override
    {
        // The connection goes before the server it belongs to is stopped and checked.
        client.reset();
        stopAndCheck(server);
    }

    // The body has to be valid JSON, since value() is taken without looking at the result.
    std::vector<Message> ask(int head, const char* body) { return client->ask(head, rt::json::read(body).value()); }
    Value answer(int request, const char* body, int head) { return find(ask(request, body), head); }
    // The loop counts in milliseconds: pass(21600) moves it by 21,600,000, which is six hours.
    void pass(double seconds) { rt::Loop::get().advance(seconds * 1000); }
    server::Player& player(const char* uid = "1") { return *server->player(uid); }
    Value hero(const char* uid = "1") { return server::heroes::find(player(uid)); }
    int money() { return static_cast<int>(player().stock.amount(server::Money)); }

    /// A march of `attacker` that stands before the base of `target`.
    server::March before(const char* attacker, const server::Place& target)
    {
        // The hero's uid is the owner's followed by "h0", as in "2h0", the form the requests below
        // use too.
        server::March march;
        march.owner = attacker;
        march.hero = std::string(attacker) + "h0";
        march.to = target;
        return march;
    }
    // Gives the first base of exactly this level, row by row from the top, so asking twice for a
    // level finds the same place as long as the world stays as it is. Without such a base the
    // result is {-1, -1}.
    server::Place neighbour(int level)
    {
        for (int y = 1; y < 400; ++y)
            for (int x = 1; x < 400; ++x)
                if (const auto thing = server->world().at({x, y}); thing.kind == server::PlayerBase && thing.level == level)
                    return {x, y};
        return {-1, -1};
    }

    // Members are destroyed in reverse order, so the folder with the tables outlasts the server
    // and the client.
    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
};

} // namespace

TEST_F(Heroes, TrainAndComeBackStronger)
{
    // Refused for want of a meeting hall. With the hall put in below, slot 1 and scene 1 open,
    // while slot 2 and scene 2 stay closed.
    EXPECT_EQ(refusal(ask(Protocol::C_START_EXPLORE, R"({"id":1,"heroId":"1h0","sid":1})")), "condition_not_met");
    player().city.put({1, server::MeetingHall, 5});
    EXPECT_EQ(refusal(ask(Protocol::C_START_EXPLORE, R"({"id":2,"heroId":"1h0","sid":1})")), "condition_not_met");
    EXPECT_EQ(refusal(ask(Protocol::C_START_EXPLORE, R"({"id":1,"heroId":"1h0","sid":2})")), "condition_not_met");
    const Value training = answer(Protocol::C_START_EXPLORE, R"({"id":1,"heroId":"1h0","sid":1})", Protocol::S_EXPLOREINFO);
    // Six hours in seconds, the time that pass() has to cover further down.
    EXPECT_EQ(training["disInfo"]["remainTime"].toInt(), 21600);
    EXPECT_FALSE(training.has("id")); // it would tell that the slot is free
    EXPECT_EQ(hero()["isTraining"].toInt(), 1);
    // The slot is taken now, so the same request that was just accepted fails for another reason.
    EXPECT_EQ(refusal(ask(Protocol::C_START_EXPLORE, R"({"id":1,"heroId":"1h0","sid":1})")), "queue_full");

    // Ammunition: one, then two.
    player().items.add(1043, 5);
    EXPECT_EQ(answer(Protocol::C_USE_ITEM, R"({"id":1043,"num":1,"param":"1"})", Protocol::S_EXPLORE_FLOATNOTICE)["exp"].toInt(),
              200);
    // The second use of a day costs two, so an offer of one is refused and takes nothing: 5 - 1
    // leaves 4.
    EXPECT_EQ(refusal(ask(Protocol::C_USE_ITEM, R"({"id":1043,"num":1,"param":"1"})")), "not_enough_item");
    EXPECT_EQ(player().items.count(1043), 4);

    // The next day the first one is cheap again, also for a client that still shows the old price.
    player().state.set("trainingAmmo", Value::object({{"day", 1}, {"count", 1}}));
    // The stored day is long past, so its count no longer matters. The client offers two, but one
    // is taken: 4 - 1 leaves 3.
    answer(Protocol::C_USE_ITEM, R"({"id":1043,"num":2,"param":"1"})", Protocol::S_EXPLORE_FLOATNOTICE);
    EXPECT_EQ(player().items.count(1043), 3);

    pass(21600);
    const auto over = client->receive();
    EXPECT_TRUE(find(over, Protocol::S_EXPLOREINFO)["over"].toFlag());
    EXPECT_EQ(hero()["isTraining"].toInt(), 0);
    // Two uses of ammunition gave 200 each and the six hours 240 each: 400 + 1440 = 1840.
    EXPECT_EQ(hero()["exp"].toInt(), 2 * 200 + 6 * 240); // at its best: 20% more
    EXPECT_EQ(player().items.count(1101), 1 + 10);       // the reward of the best rating, and those of the start
    EXPECT_TRUE(player().state["ratings"].has("2"));
    // The clock has closed the training already, so asking for its end has no answer and pays no
    // second reward.
    EXPECT_TRUE(ask(Protocol::C_END_EXPLORE, R"({"id":1})").empty());
}

TEST_F(Heroes, TrainingEndsInItsTimeThoughNobodyWasThere)
{
    // One hour ago in milliseconds. The training below starts six hours before that, so it is
    // overdue by an hour when the player logs in.
    const auto end = server::now() - 3'600'000;
    hero().set("isTraining", 1);
    player().part("training").set("1", Value::object({{"hero", "1h0"}, {"scene", 1}, {"start", end - 6 * 3'600'000}}));
    client->login("1");
    EXPECT_EQ(hero()["isTraining"].toInt(), 0);
    // The report carries the second in which the training was over, not that of the login which
    // settled it.
    EXPECT_EQ(server::mailbox::list(player(), server::mailbox::Reports)[0]["date"].toNumber(), end / 1000);
}

/// However often he looks.
TEST_F(Heroes, StaminaGrowsAPointEachFiveMinutes)
{
    server::heroes::changeStamina(player(), -50);
    EXPECT_EQ(find(client->receive(), Protocol::S_PLAYER_STAMINA_CD)["remain_time"].toInt(), 300);
    // Each login comes after one minute, a fifth of what a point takes. If looking restarted the
    // count, no point would ever come; as it is, 60 / 5 = 12 points join the 50 that were left,
    // which makes 62.
    for (int minute = 0; minute < 60; ++minute) {
        pass(60);
        client->login("1");
    }
    EXPECT_EQ(answer(Protocol::C_HERO_STAMINA, "{}", Protocol::S_PLAYER_DATA)["health"].toInt(), 62);
}

TEST_F(Heroes, CaptivesAreFreedOrExecuted)
{
    auto& world = server->world();
    const auto low = neighbour(10), high = neighbour(16);
    server::captives::afterVictory(world, before("1", low), true);
    server::captives::afterVictory(world, before("1", high), true);
    server::captives::afterVictory(world, before("1", high), true); // he is here already
    const Value cage = answer(Protocol::C_GET_PRISON_HERO_LIST, R"({"page":1,"pageSize":3})", Protocol::S_PRISON_HERO_LIST);
    // Stops the test here if the count is wrong, because both entries are read by index below.
    // Three victories give two captives, since the hero of the second base can't be caught twice.
    ASSERT_EQ(cage["total"].toInt(), 2);
    // The captive from the base of level 10 has -1 here and is set free later. The one from level
    // 16 has to be held for six hours before he may be executed.
    EXPECT_EQ(cage["captive"][0]["remainTime"].toInt(), -1);
    EXPECT_EQ(cage["captive"][1]["remainTime"].toInt(), 6 * 3600);

    const std::string request = R"({"page":1,"pageSize":3,"uid":")" + cage["captive"][1]["uid"].toText() + "\"}";
    EXPECT_EQ(refusal(ask(Protocol::C_KILL_HERO, request.c_str())), "condition_not_met");
    pass(6 * 3600);
    const auto done = ask(Protocol::C_KILL_HERO, request.c_str());
    // The execution also starts a day's time on a building, 86400 seconds.
    EXPECT_EQ(find(done, Protocol::S_BUILD_DATA)["remainTime"].toInt(), 86400);
    EXPECT_EQ(find(done, Protocol::S_PRISON_HERO_LIST)["total"].toInt(), 1);
    EXPECT_EQ(answer(Protocol::C_KILLED_HERO_LIST, R"({"page":1,"pageSize":7})", Protocol::S_CEMETERY_HERO_LIST)["total"].toInt(),
              1);
    const std::string other = R"({"page":1,"pageSize":3,"uid":")" + cage["captive"][0]["uid"].toText() + "\"}";
    EXPECT_EQ(answer(Protocol::C_FREE_HERO, other.c_str(), Protocol::S_PRISON_HERO_LIST)["total"].toInt(), 0);
}

TEST_F(Heroes, AreCapturedRansomedKilledAndReplaced)
{
    Client second(server->gamePort());
    second.login("2");
    auto& world = server->world();
    const auto home = server::Resident::of(player()).base;
    auto march = before("2", home);
    server::captives::afterDefeat(world, march);
    EXPECT_TRUE(march.hero.empty()); // the troops go home without him
    // The state is 3 while he is held, 0 once he is back and 4 after an execution, as the checks
    // below show.
    EXPECT_EQ(hero("2")["state"].toInt(), 3);
    const auto where = second.ask(Protocol::C_GET_PRISONER_POSITION, rt::json::read(R"({"uid":"2h0"})").value());
    EXPECT_EQ(find(where, Protocol::S_PRISONER_POSITION)["x"].toInt(), home.x);

    // Renamed while in prison: the captor's list has to show the present name, not the one he was
    // caught with.
    second.ask(Protocol::C_USE_ITEM, rt::json::read(R"({"id":1017,"num":1,"param":"Bertha"})").value());
    const Value cage = answer(Protocol::C_GET_PRISON_HERO_LIST, R"({"page":1,"pageSize":3})", Protocol::S_PRISON_HERO_LIST);
    EXPECT_EQ(cage["captive"][0]["name"].toText(), "Bertha");

    // A bounty is paid to whoever beats the captor.
    const auto before2 = player("2").stock.amount(server::Money);
    second.ask(Protocol::C_SEND_HERO_REWARD, rt::json::read(R"({"uid":"2h0","money":500})").value());
    // The bounty leaves the purse when it is offered, not when somebody earns it.
    EXPECT_EQ(player("2").stock.amount(server::Money), before2 - 500);
    Client third(server->gamePort());
    third.login("3");
    const auto purse = player("3").stock.amount(server::Money);
    server::captives::afterVictory(world, before("3", home), true);
    EXPECT_EQ(hero("2")["state"].toInt(), 0);
    EXPECT_EQ(player("3").stock.amount(server::Money), purse + 500);

    // The same where one of the server's own players holds him: allies see where, and whoever wins there is paid.
    march = before("2", neighbour(10));
    // A new march was needed, because the defeat above emptied the hero of the old one.
    server::captives::afterDefeat(world, march);
    second.ask(Protocol::C_SEND_HERO_REWARD, rt::json::read(R"({"uid":"2h0","money":300})").value());
    // Player 3 is no ally of the owner yet, so the place tells him nothing. After both are in one
    // alliance the same question finds the hero and his bounty.
    EXPECT_TRUE(server::captives::heldAt(player("3"), march.to).empty());
    server::membership::found(player("2"), {});
    server::membership::enter(*server, *server->alliances().of("2"), "3");
    EXPECT_EQ(server::captives::heldAt(player("3"), march.to)[0]["money"].toInt(), 300);
    const std::size_t letters = server::mailbox::list(player("3"), server::mailbox::Inbox).size();
    server::captives::afterVictory(world, before("3", march.to), true);
    EXPECT_EQ(hero("2")["state"].toInt(), 0);
    // Counted from the purse before the first rescue: 500 + 300 = 800.
    EXPECT_EQ(player("3").stock.amount(server::Money), purse + 800);
    EXPECT_EQ(server::mailbox::list(player("3"), server::mailbox::Inbox).size(), letters + 1);

    // Whoever frees his own hero reads it once.
    for (const server::Place& where : {home, neighbour(10)}) {
        march = before("2", where);
        server::captives::afterDefeat(world, march);
        const std::size_t mine = server::mailbox::list(player("2"), server::mailbox::Inbox).size();
        second.ask(Protocol::C_SEND_HERO_REWARD, rt::json::read(R"({"uid":"2h0","money":100})").value());
        // Read after the bounty was paid, so the 100 more below are the owner's own bounty coming
        // back to him.
        const auto money = player("2").stock.amount(server::Money);
        server::captives::afterVictory(world, before("2", where), true);
        EXPECT_EQ(hero("2")["state"].toInt(), 0);
        EXPECT_EQ(player("2").stock.amount(server::Money), money + 100);
        EXPECT_EQ(server::mailbox::list(player("2"), server::mailbox::Inbox).size(), mine + 1);
    }

    // Executed, then replaced by somebody who keeps a part of the experience.
    player("2").city.put({1, server::MeetingHall, 16});
    march = before("2", home);
    server::heroes::addExperience(player("2"), 1000, "2h0");
    server::captives::afterDefeat(world, march);
    // An execution is possible only after these six hours, here as in the test before.
    pass(6 * 3600);
    ask(Protocol::C_KILL_HERO, R"({"uid":"2h0","page":1,"pageSize":3})");
    EXPECT_EQ(hero("2")["state"].toInt(), 4);
    second.receive();
    second.ask(Protocol::C_FREE_RECEIVE_HERO, rt::json::read(R"({"uid":"2h0"})").value());
    EXPECT_EQ(hero("2")["state"].toInt(), 0);
    // The successor starts with 300 of the 1000 points, that is 30%.
    EXPECT_EQ(hero("2")["exp"].toInt(), 300);
}
