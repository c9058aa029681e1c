/*
 * Kills the server at many moments and checks that an account ends up as if the last act had
 * either happened in full or not at all. The fixture runs one server with two clients and copies
 * its state folder around the writes; play() then restarts a server from each copy, lets it run to
 * one common moment and compares what the players own, written as text by belongings(). Further
 * tests make the storage throw instead of killing the server, let a handler refuse after it has
 * changed things, and kill the real program with SIGKILL.
 */
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <gtest/gtest.h>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "protocol/War.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;
using server::Place;
namespace fs = std::filesystem;

namespace {

constexpr double kAfterAll = 6000; // seconds in which every march of these tests comes home

Value json(const char* text) { return rt::json::read(text).value(); }

/// All that two players have, wherever it is. Nobody here produces anything, so that time alone changes nothing.
std::string belongings(const server::LocalServer& server)
{
    // The result is one JSON text, so that the states of two servers can be compared with == and
    // printed when they differ.
    Value all = Value::object();
    for (const char* uid : {"1", "2"}) {
        const Ref<server::Player> player = server.player(uid);
        Value own = Value::object({{"gold", player->stock.gold()}});
        for (std::size_t i = 0; i < server::kResources.size(); ++i)
            own.set(server::kResources[i], player->stock.amount(static_cast<server::Resource>(i)));
        for (const char* key : {"bullets", "wounded", "items", "stuff", "equips", "gifts", "battles", "captives", "jobs"}) {
            // A clone, because the loop below removes entries' times and must not touch the
            // account itself.
            Value part = player->state.read()[key].clone();
            // Times differ between a run that was killed and one that wasn't, even when the things
            // are the same. Gifts keep theirs under "end", the other parts under "ready".
            for (Value entry : part.items()) // whenever it came
                entry.remove(key == std::string("gifts") ? "end" : "ready");
            own.set(key, part);
        }
        // Only the number of letters counts here, not their text or time.
        own.set("letters", player->state.read()["mail"].size());
        for (const Value& hero : player->state.read()["heroes"].items())
            own.set("hero" + hero["uid"].toText(), Value::list({hero["state"], hero["mid"], hero["captor"], hero["exp"]}));
        all.set(uid, own);
    }
    // A march still under way would hide troops or goods from the lists above, so the number of
    // marches is part of the comparison.
    all.set("marches", server.world().marches.all().size());
    return rt::json::write(all);
}

/// What a killed server leaves behind.
struct Remains {
    std::string folder;
    std::int64_t time = 0;
    std::size_t acts = 0; ///< that were answered
    bool isQuiet = false; ///< killed between two steps
};

// Holds the running server, a client for each of the two players, and the copies of the state
// folder made so far. A scene goes through play() once, since that stops the server at its end.
class Crash : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        server = start(folder.at("state"));
        one = std::make_unique<Client>(server->gamePort());
        two = std::make_unique<Client>(server->gamePort());
        for (const char* uid : {"1", "2"}) {
            (uid[0] == '1' ? one : two)->login(uid);
            // Beds and whatever stands on plots above 100 are removed, so that nothing grows while
            // the clock runs. Otherwise two outcomes could differ by production alone.
            for (const server::Building& building : player(uid).city.buildings())
                if (building.id == server::Bed || building.pos > 100)
                    player(uid).city.clear(building.pos);
            player(uid).profile().set("defendtime", 0);
            // Player 1 gets 60 of troop 1 and player 2 gets 20, enough for the attacks with 50 and
            // for the 15 that join the rally.
            server::Counts(player(uid), "bullets").add(1, uid[0] == '1' ? 60 : 20);
        }
    }
    void TearDown() override { stop(); }

    Ref<server::LocalServer> start(const std::string& state) const
    {
        return server::LocalServer::start({.application = folder.path, .state = state, .raids = false, .fellows = false});
    }
    void stop()
    {
        // The clients go before the server they are connected to. A second call does nothing,
        // which matters because play() stops the server and TearDown() calls this again.
        one.reset();
        two.reset();
        if (server)
            server->dispose();
        server = nullptr;
    }
    server::Player& player(const char* uid) { return *server->player(uid); }
    Place home(const char* uid) { return server::Resident::of(player(uid)).base; }
    // The request for a march of unit 1 to a place. Player 1's first hero leads it unless another
    // is named.
    Value mission(const Place& to, int troops, const char* hero = "1h0")
    {
        return Value::object({{"c", 1},
                              {"x", to.x},
                              {"y", to.y},
                              {"heroId", hero},
                              {"bullet", Value::list({Value::object({{"id", 1}, {"count", troops}})})}});
    }
    void unite()
    {
        server::membership::found(player("1"), {});
        server::membership::enter(*server, *server->alliances().of("1"), "2");
    }

    /// Copies what the disk holds, unless it holds the same as before.
    void keepRemains(bool isQuiet)
    {
        // The database appends its changes to this log, so its size and time tell whether anything
        // was written since the last copy. Quiet copies are made regardless, because play() needs
        // one for each step.
        const auto size = fs::file_size(folder.at("state/game.db-wal"));
        const auto time = fs::last_write_time(folder.at("state/game.db-wal"));
        if (!isQuiet && size == lastSize && time == lastTime)
            return;
        const std::string to = folder.at("remains" + std::to_string(remains.size()));
        fs::copy(folder.at("state"), to);
        remains.push_back({to, server::now(), acts, isQuiet});
        // The torn copy keeps the old part of the log and half of what was added: with 1,000 bytes
        // before and 1,800 now, it is cut at 1,400. A log that didn't grow has no such half.
        if (!isQuiet && size > lastSize) { // and killed in the middle of the last write
            const std::string torn = folder.at("remains" + std::to_string(remains.size()));
            fs::copy(to, torn);
            fs::resize_file(torn + "/game.db-wal", lastSize + (size - lastSize) / 2);
            remains.push_back({torn, server::now(), acts, false});
        }
        lastSize = size;
        lastTime = time;
    }

    /// Plays the acts and all that follows. Then kills the server at each write: what the players have in the
    /// end must be what they have when it was killed before the act, or after it.
    void play(const std::vector<std::function<void()>>& scene)
    {
        one->receive();
        two->receive();
        keepRemains(true);
        // The hook runs before a write, so a copy made there shows the disk as the previous write
        // left it. It is set after the first quiet copy, which therefore holds the state before
        // any act.
        server->storage().beforeWrite = [this] { keepRemains(false); };
        for (const auto& act : scene) {
            act();
            ++acts;
            keepRemains(true);
        }
        // All outcomes are taken at this one moment, however early a server was killed. Comparing
        // them at different times would find marches at different points of their way.
        const auto end = server::now() + static_cast<std::int64_t>(kAfterAll * 1000);
        rt::Loop::get().advance(kAfterAll * 1000);
        const std::string played = belongings(*server);
        EXPECT_TRUE(server->unnoted().empty());
        stop();

        std::vector<std::string> outcomes;
        // The quiet copies give the allowed results: outcomes[n] is what the players have when the
        // server is killed after n acts. A scene of two acts gives three of them.
        for (const Remains& killed : remains)
            if (killed.isQuiet)
                outcomes.push_back(outcome(killed, end));
        ASSERT_EQ(outcomes.size(), scene.size() + 1);
        // A server restarted after the last act must end like the one that was never killed. The
        // next line makes sure that the scene changes something, as equal outcomes would prove
        // nothing.
        EXPECT_EQ(outcomes.back(), played);
        EXPECT_NE(outcomes.front(), played);
        // With two acts, a copy made during the second has acts == 1 and may match outcomes[1] or
        // outcomes[2]. After the last act the index stops at 2, so what was answered can no longer
        // be lost. Quiet copies are run a second time here, which also shows that an outcome can
        // be repeated.
        for (const Remains& killed : remains) {
            const std::string found = outcome(killed, end);
            EXPECT_TRUE(found == outcomes[killed.acts] || found == outcomes[std::min(killed.acts + 1, scene.size())])
                << killed.folder << " at " << killed.time << "\n"
                << found << "\n"
                << outcomes[killed.acts];
        }
        // The quiet copies alone are one more than the acts. For one act there must be at least
        // three copies, so at least one comes from a write.
        EXPECT_GT(remains.size(), 2 * scene.size());
    }
    // Restarts a server from a copy with the clock at the moment of the kill, runs it until end
    // and returns what the players have. A server that doesn't start gives "broken", which matches
    // no good outcome.
    std::string outcome(const Remains& killed, std::int64_t end)
    {
        rt::Loop::reset(true, killed.time);
        rt::Loop::get().setFrameRate(0.1);
        const std::string copy = folder.at("again");
        // The server writes into its folder, so it gets a fresh copy each time and the remains can
        // be used again.
        fs::remove_all(copy);
        fs::copy(killed.folder, copy);
        const auto again = start(copy);
        if (!again)
            return "broken";
        rt::Loop::get().advance(static_cast<double>(end - server::now()));
        const std::string found = belongings(*again);
        again->dispose();
        return found;
    }

    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> one, two;
    std::vector<Remains> remains;
    // Acts finished so far. It goes up after an act returns, so copies made during an act carry
    // the number of those before it.
    std::size_t acts = 0;
    std::uintmax_t lastSize = 0;
    fs::file_time_type lastTime;
};

} // namespace

TEST_F(Crash, InAnAttack)
{
    play({[&] { EXPECT_EQ(refusal(one->ask(Protocol::C_HERO_MISSION, mission(home("2"), 50))), ""); }});
}

TEST_F(Crash, InACapture)
{
    player("1").city.put({6, server::Prison, 1});
    play({[&] { EXPECT_EQ(refusal(one->ask(Protocol::C_HERO_MISSION, mission(home("2"), 50))), ""); },
          [&] {
              // 2,000 seconds are enough for the march to arrive and the hero 2h0 to be taken. The
              // wait belongs to the second act, so copies made during the fight carry acts == 1.
              rt::Loop::get().advance(2'000'000);
              EXPECT_EQ(server::heroes::find(player("2"))["captor"].toText(), "1");
              one->ask(Protocol::C_FREE_HERO, json(R"({"page":1,"pageSize":3,"uid":"2h0"})"));
          }});
}

TEST_F(Crash, InARally)
{
    unite();
    player("1").city.put({9, 19, 1});
    player("1").city.put({8, 10, 1});
    // Looks through 80 by 80 places around player 1's base and keeps the last level 1 elite boss
    // found, not the nearest.
    Place boss{-1, -1};
    for (int y = home("1").y - 40; y < home("1").y + 40; ++y)
        for (int x = home("1").x - 40; x < home("1").x + 40; ++x)
            if (const auto thing = server->world().at({x, y}); thing.kind == server::EliteBoss && thing.level == 1)
                boss = {x, y};
    Value rally = mission(boss, 50);
    rally.set("isBoss", 1);
    rally.set("time", 300);
    play({[&] { EXPECT_EQ(refusal(one->ask(Protocol::C_WAR_RALLY, rally)), ""); },
          [&] {
              EXPECT_EQ(refusal(two->ask(Protocol::C_WAR_HELP,
                                         json(R"({"username":"1","type":7,"heroId":"2h0","bullet":[{"id":1,"count":15}]})"))),
                        "");
          }});
}

TEST_F(Crash, InACaravan)
{
    unite();
    player("1").city.put({8, 12, 1});
    play({[&] {
        EXPECT_EQ(refusal(one->ask(Protocol::C_ALLIANCE_RESOURCE_HELP, json(R"({"username":"2","res":[0,100,0,400,0]})"))), "");
    }});
}

TEST_F(Crash, InACraft)
{
    player("1").city.put({6, server::Workbench, 1});
    // The request below names material 1 of quality 2 twice, so the two pieces added here are what
    // it uses up.
    server::materials::add(player("1"), {1, 2}, 2);
    play({[&] {
              EXPECT_EQ(refusal(one->ask(Protocol::C_MAKE_EQUIPMENT,
                                         json(R"({"id":5,"stuff":[{"id":1,"quality":2},{"id":1,"quality":2}]})"))),
                        "");
          },
          [&] {
              // The work takes time, and the finished piece can be collected only after these 200
              // seconds.
              rt::Loop::get().advance(200'000);
              EXPECT_EQ(refusal(one->ask(Protocol::C_DECOMPOSE_COMPLETE, json(R"({"id":5})"))), "");
          }});
}

TEST_F(Crash, InAPurchase)
{
    unite(); // the others get a gift
    play({[&] { EXPECT_EQ(refusal(one->ask(Protocol::C_BUY_ITEM, json(R"({"id":1201,"num":9,"useNow":0})"))), ""); }});
}

TEST_F(Crash, ADiskThatRefusesChangesNothing)
{
    const Value purchase = json(R"({"id":1201,"num":9,"useNow":0,"removeloading":1})");
    const Value attack = mission(home("2"), 50);
    one->receive();
    const std::string before = belongings(*server);
    int writes = 0, allowed = 0;
    // Lets the first writes through and throws at the next: with allowed == 1 the first passes and
    // the second fails. The counter is set back before each request.
    server->storage().beforeWrite = [&] {
        if (++writes > allowed)
            throw std::runtime_error("the disk is full");
    };
    std::vector<std::string> failures;
    rt::Loop::onFailure([&failures](const std::string& reason) { failures.push_back(reason); });
    // Each request is broken at its first, second and third write. In each case the player must
    // get an error, no march may be announced, and nothing he owns may have changed.
    for (allowed = 0; allowed < 3; ++allowed)
        for (const auto& [head, request] : {std::pair(Protocol::C_BUY_ITEM, purchase), {Protocol::C_HERO_MISSION, attack}}) {
            writes = 0;
            const auto answers = one->ask(head, request);
            EXPECT_EQ(refusal(answers), "server_error");
            EXPECT_TRUE(find(answers, Protocol::S_TROOP_MOVE).isNull());
            EXPECT_EQ(belongings(*server), before);
        }
    // Three limits times two requests, each reported once.
    EXPECT_EQ(failures.size(), 6u);

    // An arrival that can't be stored happens a little later, once.
    allowed = 1'000'000;
    // This attack is stored, and its answer tells how many seconds the march takes. The disk
    // refuses again from the next line on, so it is the arrival that fails.
    const Value sent = find(one->ask(Protocol::C_HERO_MISSION, attack), Protocol::S_TROOP_MOVE);
    allowed = 0;
    rt::Loop::get().advance(sent["total_time"].toNumber() * 1000 + 5000);
    EXPECT_EQ(player("2").state.read()["battles"]["deflost"].toInt(), 0);
    allowed = 1'000'000;
    // The arrival is tried again by itself once the disk accepts writes. The count stays at 1 to
    // the end, so the failed try left no second battle behind.
    rt::Loop::get().advance(15'000);
    EXPECT_EQ(player("2").state.read()["battles"]["deflost"].toInt(), 1);
    rt::Loop::get().advance(kAfterAll * 1000);
    EXPECT_EQ(player("2").state.read()["battles"]["deflost"].toInt(), 1);
    EXPECT_TRUE(server->world().marches.all().empty());
    // The handler refers to the local list of failures and must be gone before that list is.
    rt::Loop::onFailure({});
}

/// What fails again and again must not pile up.
TEST_F(Crash, ADiskThatStaysFullIsTriedNowAndThen)
{
    const Place robbed = server::locals::all()[0].base;
    server->step([&] { server->world().weaken(server::locals::at(robbed), {}, true); });
    // One second short of four hours, so the end of the looted state falls into the time when the
    // disk refuses. Together with the march sent next, two things are then waiting to be stored.
    rt::Loop::get().advance(4 * 3'600'000 - 1000); // soon it is as it was
    EXPECT_EQ(refusal(one->ask(Protocol::C_HERO_MISSION, mission(home("2"), 50))), "");
    rt::Loop::onFailure([](const std::string&) {});
    int tried = 0;
    server->storage().beforeWrite = [&tried] {
        ++tried;
        throw std::runtime_error("the disk is full");
    };
    rt::Loop::get().advance(300'000);
    // In 300 seconds there may be 21 to 99 tries, which is one every 3 to 15 seconds for all that
    // waits, and not one at each step of the loop.
    EXPECT_GT(tried, 20);
    EXPECT_LT(tried, 100);
    EXPECT_TRUE(server->world().isLooted(robbed));
    // A new account that can't be stored must not exist in memory either: the connection is closed
    // and the server knows no player 3.
    Client late(server->gamePort());
    late.login("3");
    EXPECT_FALSE(late.open()); // so that he is asked to log in again
    EXPECT_FALSE(server->player("3"));
    server->storage().beforeWrite = {};
    // With the disk back, both delayed events happen within 20 seconds, and the battle is counted
    // once.
    rt::Loop::get().advance(20'000);
    EXPECT_FALSE(server->world().isLooted(robbed));
    EXPECT_EQ(player("2").state.read()["battles"]["deflost"].toInt(), 1);
    rt::Loop::onFailure({});
}

/// Whatever a handler did before it refused, in whichever account, is taken back, and nobody hears of it.
TEST_F(Crash, ARefusalLeavesNothingChanged)
{
    unite();
    constexpr int kTried = 987'654;
    auto& handlers = const_cast<server::HandlerTable&>(server->handlers());
    // Static, so that the handler can read it without capturing anything.
    static bool changes = false;
    handlers.on(kTried, [](server::Player& player, const Value&) {
        if (changes) {
            player.stock.addGold(5);
            player.server.player("2")->part("bullets").set("1", 7);
            player.server.alliances().of(player.uid)->notice = "changed";
            server::mailbox::deliver(*player.server.player("2"), server::systemLetter("a", "b"));
            player.sendProfile({"role"});
        }
        server::require(false, "not_possible");
    });
    one->receive();
    two->receive();
    const std::string before = belongings(*server);
    const auto letters = [this] { return server::mailbox::list(player("2"), server::mailbox::Inbox).size(); };
    const auto lettersBefore = letters();
    // The first round refuses without any change, the second after changes to both accounts, the
    // alliance and the mailbox. Both must look the same from outside.
    for (changes = false;; changes = true) {
        const Value profile = player("1").state.read()["player"];
        const auto answers = one->ask(kTried, json(R"({"removeloading":1})"));
        EXPECT_EQ(refusal(answers), "not_possible");
        EXPECT_EQ(answers.size(), 2u); // and the end of waiting
        EXPECT_TRUE(two->receive().empty());
        EXPECT_EQ(belongings(*server), before);
        EXPECT_EQ(server->alliances().of("1")->notice, "");
        EXPECT_EQ(letters(), lettersBefore);
        // Taking changes back replaces the profile by another object, so a handle taken earlier no
        // longer points to it. Without changes it must still be the same object.
        EXPECT_EQ(player("1").state.read()["player"].is(profile), !changes) << "what didn't change is left alone";
        if (changes)
            break;
    }
}

TEST_F(Crash, AKilledProgramKeepsWhatItAnswered)
{
    // The real program takes the place of the fixture's server here, with a state folder of its
    // own.
    stop();
    rt::Loop::reset();
    const std::string program = fs::canonical("/proc/self/exe").parent_path() / "localserver";
    const std::string state = folder.at("killed");
    int output[2];
    ASSERT_EQ(pipe(output), 0);
    const pid_t process = fork();
    if (process == 0) {
        dup2(output[1], STDOUT_FILENO);
        // Port 0 lets the system choose a free port, so the test has to read the number from the
        // program's output.
        execl(program.c_str(), program.c_str(), "--app", folder.path.c_str(), "--state", state.c_str(), "--game-port", "0",
              "--service-port", "0", "--fellows", "off", nullptr);
        // Reached only when execl fails. _exit ends the child at once, so that it doesn't go on
        // running the tests of its parent.
        _exit(127);
    }
    // While the parent holds the writing end, reading would never meet the end of the output, and
    // a program that failed to start would hang the test.
    close(output[1]);
    FILE* words = fdopen(output[0], "r");
    int port = 0;
    ASSERT_EQ(std::fscanf(words, "game server on port %d", &port), 1) << program;

    int answered = 0;
    {
        Client client(port);
        const auto answers = [&client](int head) {
            for (int i = 0; i < 2000; ++i)
                if (const auto heard = client.receive(); !find(heard, head).isNull())
                    return true;
            return false;
        };
        client.send(Protocol::C_LOGIN, Value::object({{"username", "1"}}));
        EXPECT_TRUE(answers(Protocol::S_LOGIN_COMPLETE));
        const Value purchase = json(R"({"id":1101,"num":1,"useNow":0,"removeloading":1})");
        for (; answered < 20; ++answered) {
            client.send(Protocol::C_BUY_ITEM, purchase);
            EXPECT_TRUE(answers(Protocol::SYS_REMOVE_LOADING));
        }
        // These purchases are sent without waiting, so the kill may fall between any two of them.
        // How many get through is left open.
        for (int i = 0; i < 100; ++i) // and more that nobody waits for
            client.send(Protocol::C_BUY_ITEM, purchase);
        rt::Loop::get().settle();
        // SIGKILL can't be caught, so the program has no chance to save anything on its way out.
        // Waiting for its end makes sure that nobody else uses the state folder when the next
        // server opens it.
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        std::fclose(words);
    }
    rt::Loop::reset(true);
    server = start(state);
    ASSERT_TRUE(server);
    const int bought = player("1").items.count(1101) - 10; // a new account has some
    // What was answered must be there; some of the other purchases may be, too.
    EXPECT_GE(bought, answered);
    // Gold and goods are stored together. If 35 were bought, the 200 gold of a new account must
    // have become 130.
    EXPECT_EQ(player("1").stock.gold(), 200 - 2 * bought);
}
