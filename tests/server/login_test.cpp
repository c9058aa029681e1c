/*
 * Checks what a connection to the local server goes through: the messages after a login, accounts
 * that change hands, broken frames, clients that never read and floods of connections. Most tests
 * share a fixture that starts a server on fresh tables and moves the loop's clock by hand. Where
 * one client misbehaves, another is often asked for its resources at the same time, since an
 * answer shows that the server still serves the others. The last test has no fixture, because it
 * needs a loop that runs by itself.
 */
#include <algorithm>
#include <memory>
#include <vector>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/rules/Player.h"
#include "protocol/Chat.h"
#include "protocol/City.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"

using namespace test;

namespace {

class Login : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        server = server::LocalServer::start({.application = folder.path});
        // Ends the setup at once if the server did not start, as the tests go on to ask it for its
        // port.
        ASSERT_TRUE(server);
    }
    void TearDown() override { server->dispose(); }

    TempFolder folder;
    Ref<server::LocalServer> server;
};

TEST_F(Login, StateArrivesInOrder)
{
    Client client(server->gamePort());
    const auto messages = client.login();
    // The checks below read fixed places in the list, so a short answer has to end the test first.
    ASSERT_GT(messages.size(), 5u);
    EXPECT_EQ(messages[0].head, Protocol::SYS_SYNC_TIME);
    // The clock stands still between calls of advance(), so the time sent can be compared exactly.
    EXPECT_EQ(messages[0].body["sys_time"].toNumber(), static_cast<double>(rt::Loop::get().wallNow()));
    EXPECT_EQ(messages[1].head, Protocol::S_PLAYER_DATA);
    EXPECT_EQ(messages[2].head, Protocol::S_BUILD_DATA);
    EXPECT_EQ(messages.back().head, Protocol::S_LOGIN_COMPLETE);
    EXPECT_EQ(messages[1].body["guide"].toText(), "1000-1");

    const Value city = messages[2].body;
    EXPECT_TRUE(city["buildscd"].isList());
    EXPECT_EQ(city["techs"].size(), 2u);
    // Rubble is told for free plots only, and as cleared where a building stood.
    EXPECT_EQ(city["garbage"].size(), 3u);
    EXPECT_EQ(find(messages, Protocol::S_ONE_HERO_DATA)["type"].toInt(), 0);

    EXPECT_EQ(find(client.ask(Protocol::C_FRIEND_LIST, Value::object()), Protocol::S_FRIEND_LIST)["list"].size(), 0u);
    EXPECT_TRUE(find(client.ask(Protocol::C_REFRESH_RESOURCE, nullptr), Protocol::S_BUILD_DATA).has("food"));
    // With removeloading set, the last message has to lift the client's waiting screen, whatever
    // the search has found.
    const auto busy = client.ask(Protocol::C_SEARCH_FRIEND, Value::object({{"toRole", "x"}, {"removeloading", 1}}));
    EXPECT_EQ(busy.back().head, Protocol::SYS_REMOVE_LOADING);
    server->push(Protocol::S_GAME_ANN, Value::object({{"con", "hello"}}));
    EXPECT_EQ(find(client.receive(), Protocol::S_GAME_ANN)["con"].toText(), "hello");
}

TEST_F(Login, SecondDeviceTakesTheAccountOver)
{
    Client first(server->gamePort());
    first.login();
    // More than a minute passes, after which silent connections are closed. A player's connection
    // outlasts it, as the notice that still reaches the first device shows.
    rt::Loop::get().advance(61'000);
    Client second(server->gamePort());
    second.login();
    EXPECT_EQ(refusal(first.receive()), "user_relogine");
    // Once replaced, the first connection has no account, so its requests stay without an answer.
    EXPECT_TRUE(first.ask(Protocol::C_REFRESH_RESOURCE, nullptr).empty());
    EXPECT_FALSE(second.ask(Protocol::C_REFRESH_RESOURCE, nullptr).empty());
    rt::Loop::get().advance(61'000);
    EXPECT_FALSE(first.open()) << "it takes the place of somebody who plays";
    EXPECT_TRUE(second.open());
}

TEST_F(Login, AConnectionThatChangesTheAccountLeavesTheFirst)
{
    Client moving(server->gamePort()), other(server->gamePort());
    // One connection logs in twice. The second login has to loosen it from the first account;
    // otherwise the login of the other client would throw it out and it would go on getting that
    // player's messages.
    moving.login("first");
    moving.login("second");
    other.login("first");
    EXPECT_TRUE(moving.receive().empty()) << "nobody took the second account over";
    server->player("first")->send(Protocol::S_GAME_ANN, Value::object({{"con", "for the first"}}));
    EXPECT_TRUE(moving.receive().empty());
    EXPECT_EQ(find(other.receive(), Protocol::S_GAME_ANN)["con"].toText(), "for the first");
    // It still belongs to the second account and is served as that.
    EXPECT_FALSE(moving.ask(Protocol::C_REFRESH_RESOURCE, nullptr).empty());
}

// Writes the length as given, even if it doesn't fit the body, so that a test can send frames that
// lie. The length counts the body alone, without the two numbers ahead of it.
std::string frame(std::int32_t length, std::int32_t head, std::string_view body)
{
    std::string bytes;
    rt::appendInt(bytes, length);
    rt::appendInt(bytes, head);
    return bytes + std::string(body);
}

std::string frame(std::int32_t head, std::string_view body) { return frame(static_cast<std::int32_t>(body.size()), head, body); }

TEST_F(Login, BadClientsHurtNobody)
{
    Client good(server->gamePort());
    good.login("good");
    // A parser that calls itself for each level could run out of stack on 100,000 open lists.
    const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
    struct Case {
        const char* name;
        std::string bytes;
        bool staysOpen;
        bool isLong = false; ///< which only players may be
    };
    // Only an impossible length closes the connection, since nobody can tell where the next frame
    // would begin. A body that makes no sense is passed over. The cut frame promises 50 bytes and
    // brings 6, so the server just waits for the rest.
    const Case cases[] = {
        {"negative length", frame(-1, 101, ""), false},
        {"huge length", frame(0x7fffffff, 101, ""), false},
        {"cut frame", frame(50, 105, "{\"id\":"), true},
        {"empty body", frame(105, ""), true},
        {"no JSON", frame(105, "\x00\xff{{{"), true},
        {"nested lists", frame(105, deep), true, true},
        {"a number for an object", frame(105, "7"), true},
        {"a list for an object", frame(105, "[1,2,3]"), true},
        {"wrong types", frame(105, R"({"id":{"a":1},"pos":[2]})"), true},
        {"numbers out of range", frame(105, R"({"id":1e300,"pos":-1e300})"), true},
        {"endless count", frame(209, R"({"id":1101,"num":2147483647,"useNow":0})"), true},
        {"negative count", frame(209, R"({"id":1101,"num":-5,"useNow":0})"), true},
        {"wounded of wrong form", frame(335, R"({"bullet":[[],{"id":"x"},null]})"), true},
        {"unknown head", frame(-77, "{}"), true},
        {"login as nobody", frame(101, "{}"), true},
        {"login as a path", frame(101, R"({"username":"../../etc/passwd"})"), true},
        {"login with a list", frame(101, R"({"username":[1]})"), true},
    };
    for (const bool loggedIn : {false, true})
        for (const Case& bad : cases) {
            // A new connection for each case, as the one before may be closed or stuck in half a
            // frame.
            Client client(server->gamePort());
            if (loggedIn)
                client.login("bad");
            client.sendBytes(bad.bytes);
            // The long frame, 200,000 bytes, closes the connection of a stranger but not that of a
            // player. For the others it makes no difference who sends them.
            EXPECT_EQ(client.open(), bad.staysOpen && (loggedIn || !bad.isLong)) << bad.name;
            EXPECT_FALSE(good.ask(Protocol::C_REFRESH_RESOURCE, nullptr).empty()) << bad.name;
        }
    // Still the 10 of the start: neither the endless nor the negative count has bought or taken
    // anything.
    EXPECT_EQ(server->player("bad")->items.count(1101), 10);
}

TEST_F(Login, WhoNeverReadsTheAnswersIsLeft)
{
    Client greedy(server->gamePort());
    greedy.login("greedy");
    // The client's own side takes a part; what is left over must not pile up here.
    server::Player& player = *server->player("greedy");
    // A million characters from a simple generator that wraps at 32 bits. Dividing by 60,000,000
    // gives 0 to 71, so the characters run from '0' to 'w', with hardly a pattern that could be
    // packed smaller.
    const std::string noise = [] {
        std::string text;
        for (std::uint32_t i = 0, x = 1; i < 1'000'000; ++i)
            text += static_cast<char>('0' + (x = x * 1664525 + 1013904223) / 60'000'000);
        return text;
    }();
    // About 40 MB in all, and the client never calls receive().
    for (int i = 0; i < 40; ++i)
        player.send(Protocol::S_GAME_ANN, Value::object({{"con", noise}}));
    // Gives the loop a turn before the player is asked whether he is still there.
    rt::Loop::get().advance(1);
    EXPECT_FALSE(player.online());
}

TEST_F(Login, FloodOfConnectionsIsBounded)
{
    Client good(server->gamePort());
    good.login("good");
    std::vector<std::unique_ptr<Client>> flood;
    for (int i = 0; i < 100; ++i)
        flood.push_back(std::make_unique<Client>(server->gamePort()));
    // The member function is called through each unique_ptr, as std::invoke follows smart
    // pointers.
    EXPECT_LT(std::ranges::count_if(flood, &Client::open), 64);
    EXPECT_FALSE(good.ask(Protocol::C_REFRESH_RESOURCE, nullptr).empty());
    // Those who say nothing keep no player out, and have to leave in time.
    Client late(server->gamePort());
    EXPECT_FALSE(late.login("late").empty());
    rt::Loop::get().advance(61'000);
    // After 61 seconds all who never logged in are gone, while both players stay.
    EXPECT_EQ(std::ranges::count_if(flood, &Client::open), 0);
    EXPECT_TRUE(good.open() && late.open());
}

TEST(Busy, ClientsWithoutPauseDontHoldUpTheClock)
{
    // Here the loop runs on real time, because the test is about timers that come due while
    // requests are waiting.
    rt::Loop::reset(false);
    const TempFolder folder;
    writeTables(folder.path);
    const auto server = server::LocalServer::start({.application = folder.path});
    ASSERT_TRUE(server);
    std::string requests;
    for (int i = 0; i < 1000; ++i) {
        rt::appendInt(requests, 2);
        rt::appendInt(requests, Protocol::C_REFRESH_RESOURCE);
        requests += "{}";
    }
    // Comes last, so a player who is still online has requests left to be worked through.
    rt::appendInt(requests, -1); // which the server answers by closing
    rt::appendInt(requests, 0);
    {
        Client first(server->gamePort()), second(server->gamePort());
        first.login("1");
        second.login("2");
        first.sendBytes(requests);
        second.sendBytes(requests);
        int rings = 0;
        rt::Loop& loop = rt::Loop::get();
        // The fifth ring is due after some 25 ms. If the server worked off each pile in one go,
        // both connections would have reached the closing frame by then and the players would be
        // offline.
        loop.every(5, nullptr, [&] {
            if (++rings != 5)
                return;
            loop.quit();
            EXPECT_TRUE(server->player("1")->online() && server->player("2")->online()) << "it rang after all requests";
        });
        loop.run();
    }
    // The clients have gone with the block above, before the server is shut down.
    server->dispose();
}

} // namespace
