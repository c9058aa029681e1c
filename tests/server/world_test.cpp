/*
 * Sends marches across the world of a local server and checks gathering, fights, raids, rallies,
 * shields and reports. A test makes a request through a client, advances the loop by the time that
 * the answer names, and compares the messages with the state inside the server. World has one
 * player, Neighbours adds a second with a client of his own, and Wars puts both into one alliance.
 * Messages wait until they are received, so tests empty the queue before the step they want to
 * hear of. Tables and state share a temporary folder, which lets a test stop and start the server
 * halfway.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <utility>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Fellows.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/service/Clock.h"
#include "localserver/world/Army.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/World.h"
#include "protocol/Events.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "protocol/Troops.h"
#include "protocol/War.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;
using server::Place;

namespace {

Value json(const char* text) { return rt::json::read(text).value(); }

/// What the player's latest report tells.
Value report(const server::Player& player)
{
    // Relies on the list having the newest letter first.
    const Value latest = server::mailbox::list(player, server::mailbox::Reports)[0];
    return server::mailbox::body(player, latest["uid"]);
}

class World : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        start();
        client->login("1");
        // The 60 units of type 1 that the numbers in the tests start from.
        server::Counts(player(), "bullets").add(1, 60);
    }
    void TearDown() override { stop(); }

    void start()
    {
        // The state folder is the same at every start, so a second start within a test goes on
        // from what the first server stored. Fellows are off, and tests that want them call them
        // by hand.
        server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state", .fellows = false});
        client = std::make_unique<Client>(server->gamePort());
    }
    void stop()
    {
        // Tests call this in their middle too. Whatever was fetched from the old server, such as a
        // player or a march, must not be used afterwards; player() and world() look theirs up anew
        // at each call.
        client.reset();
        stopAndCheck(server);
    }
    // The loop counts in milliseconds, so 0.001 is the smallest useful step.
    void pass(double seconds) { rt::Loop::get().advance(seconds * 1000); }
    server::Player& player(const char* uid = "1") { return *server->player(uid); }
    server::World& world() { return server->world(); }
    Place home(const char* uid = "1") { return server::Resident::of(player(uid)).base; }

    int troops() { return server::Counts(player(), "bullets").of(1); }
    Value answer(int request, const Value& body, int head) { return find(client->ask(request, body), head); }

    /// The nearest tile with such a thing, but not nearer than `from`.
    Place nearest(int kind, int level = 0, double from = 1)
    {
        // Looks through 120 by 120 tiles around player 1. Level 0 takes any level, and `from` asks
        // for a way that is long enough to do something on it. Of equally near tiles the first one
        // stays. If nothing fits, the answer is {-1, -1}, which lies off the map.
        Place best{-1, -1};
        for (int y = home().y - 60; y < home().y + 60; ++y)
            for (int x = home().x - 60; x < home().x + 60; ++x) {
                const auto thing = world().at({x, y});
                if (thing.kind == kind && (level == 0 || thing.level == level) && distance({x, y}, home()) >= from &&
                    (!best.inside() || distance({x, y}, home()) < distance(best, home())))
                    best = {x, y};
            }
        return best;
    }
    std::vector<Message> march(int head, const Place& to, int troops, bool withHero = true)
    {
        const Value units = troops > 0 ? Value::list({Value::object({{"id", 1}, {"count", troops}})}) : Value::list();
        // Takes what is left from earlier steps, so that it isn't mistaken for an answer to this
        // march.
        client->receive();
        return client->ask(
            head, Value::object({{"c", 1}, {"x", to.x}, {"y", to.y}, {"heroId", withHero ? "1h0" : ""}, {"bullet", units}}));
    }

    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
};

TEST_F(World, GatheringBringsResourcesHome)
{
    // The buff lasts beyond the test and accounts for the factor 1.15 in the gathering time below;
    // the same march in MarchesGoOnWhileTheServerRests is reckoned without it.
    player().part("buffs").set("21", static_cast<double>(server::now()) + 1e9);
    const Place point = nearest(server::FurnitureStore);
    const Value sent = find(march(Protocol::C_HERO_MISSION, point, 50), Protocol::S_TROOP_MOVE);
    const int way = sent["remain_time"].toInt();
    EXPECT_EQ(sent["state"].toInt(), 4);
    // Fifteen seconds a tile, shortened by the troops and rounded up: 5 tiles take 75 / 1.5 = 50
    // seconds.
    EXPECT_EQ(way, std::ceil(15 * distance(home(), point) / 1.5)); // units of speed 10 add a half
    EXPECT_EQ(player().state["heroes"][0]["mid"].toText(), sent["uid"].toText());

    pass(way);
    const auto arrived = client->receive();
    const Value gathering = find(arrived, Protocol::S_RESOURCE_PERCENT);
    EXPECT_EQ(find(arrived, Protocol::S_TROOP_MOVE)["remain_time"].toInt(), 0);
    // 50 units carry 20 each and the hero 100, which makes 1100. The time to gather follows from
    // this total, not from what the point holds.
    EXPECT_EQ(gathering["resTotal"].toInt(), 50 * 20 + 100);
    EXPECT_EQ(gathering["eTime"].toNumber() - gathering["sTime"].toNumber(),
              std::ceil(1100 / (server::depositOf(server::FurnitureStore).perSecond * 1.15)));
    const Value details =
        answer(Protocol::C_MAP_BUILDING_INFO_DATA, Value::object({{"id", point.id()}}), Protocol::S_MAP_BUILDING_INFO_DATA);
    EXPECT_EQ(details["username"].toText(), "1");
    // Read at the moment of arrival, before anything was taken, so that exactly 1100 must be
    // missing later.
    const int held = details["res"].toInt();

    pass(gathering["eTime"].toNumber() - gathering["sTime"].toNumber() + 1);
    const auto full = client->receive();
    EXPECT_EQ(find(full, Protocol::S_TROOP_MOVE)["state"].toInt(), 1);
    // The end is told in seconds, while the clock runs in milliseconds. An end that has gone by
    // tells that nobody gathers any more.
    EXPECT_LT(find(full, Protocol::S_RESOURCE_PERCENT)["eTime"].toNumber() * 1000, static_cast<double>(server::now()));
    EXPECT_EQ(world().left(point), held - 1100);

    const auto wood = player().stock.amount(server::Wood);
    pass(way);
    const auto back = client->receive();
    EXPECT_EQ(find(back, Protocol::S_TROOP_MOVE)["remain_time"].toInt(), 0);
    // At least, since the base may add wood of its own while the troops walk.
    EXPECT_GE(player().stock.amount(server::Wood), wood + 1100);
    EXPECT_EQ(troops(), 60);
    EXPECT_EQ(player().state["heroes"][0]["state"].toInt(), 0);
    EXPECT_EQ(report(player())["res"]["wood"].toInt(), 1100);
    EXPECT_TRUE(world().marches.all().empty());
}

TEST_F(World, MarchesTakeTheTimeAndCarryTheLoadThatPlayersSee)
{
    // 6 across and 8 down are 10 tiles, so 150 seconds without any speed. Unit 1 brings this to
    // 150 / 1.5 = 100. Unit 2 alone needs 75, but in a mixed march it has to wait for unit 1.
    const Place target{home().x + 6, home().y + 8};
    const Value hero = player().state["heroes"][0];
    const auto seconds = [&](const server::Troops& troops) { return server::army::marchSeconds(player(), troops, hero, target); };
    EXPECT_EQ(seconds({}), 150);
    EXPECT_EQ(seconds({{1, 5}}), 100);         // speed 10 adds a half
    EXPECT_EQ(seconds({{1, 5}, {2, 5}}), 100); // the slowest sets the pace
    EXPECT_EQ(server::army::marchSeconds(player(), {{2, 1}}, {}, target), 75);
    EXPECT_EQ(server::army::limit(player(), {}), 100);
    // Three units of type 1 carry 20 each and one of type 2 carries 10, which makes 70.
    EXPECT_EQ(server::army::load(player(), {{1, 3}, {2, 1}}, {}), 70);

    // The hero that the lambda uses gets the new piece as well, because a Value taken out of
    // another still shares its content.
    Value equips = hero["equips"];
    equips.push(json(R"({"eid":5,"qlv":1,"pop":[[5,0.5],[8,0.1],[25,0.5],[40,7]]})"));
    // Bonuses to speed are added up, not multiplied: the unit's half and the equipment's half give
    // 150 / 2 = 75, where 1.5 x 1.5 would give 67.
    EXPECT_EQ(seconds({{1, 5}}), 75);
    EXPECT_EQ(server::army::limit(player(), hero), 157);                       // (100 + 5) x 1.5, cut
    // The share of 0.1 raises only what the units carry, 70 to 77. The hero's own 100 grows by the
    // 7 of his equipment.
    EXPECT_EQ(server::army::load(player(), {{1, 3}, {2, 1}}, hero), 77 + 107); // 70 x 1.1, and the hero's own
}

TEST_F(World, RequestsAreTested)
{
    const Place empty = nearest(server::EmptyLand), food = nearest(server::SuperMarket), horde = nearest(server::Horde, 1);
    const auto refused = [&](int head, const Place& to, int count, bool hero = true) {
        return refusal(march(head, to, count, hero));
    };
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, {512, 3}, 5), "not_possible");
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, {-1, 3}, 5), "not_possible");
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, empty, 61), "not_enough_troops"); // more than there are
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, empty, 0, false), "march_empty");
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, home(), 5), "not_allowed");
    // The two requests keep to their own targets: a horde can't be had by a mission, and a point
    // with food can't be attacked like a horde.
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, horde, 5), "changed_meanwhile");
    EXPECT_EQ(refused(Protocol::C_ATTACK_BOSS, food, 5), "not_found");
    EXPECT_EQ(refused(Protocol::C_ATTACK_BOSS, horde, 5, false), "hero_needed"); // needs a hero
    // Level 2 opens only after a victory over level 1, which this player hasn't had.
    EXPECT_EQ(refused(Protocol::C_ATTACK_BOSS, nearest(server::Horde, 2), 5), "condition_not_met");
    // Now 120 are at home. The 106 below can therefore fail only on the limit of a march, not on
    // the number of troops.
    server::Counts(player(), "bullets").add(1, 60);
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, empty, 106), "no_room"); // 100 and the hero's 5
    // Orders that no proper client sends: the same unit twice, a count below zero, a unit that the
    // player doesn't own, and something that isn't a list.
    for (const auto& [units, reason] : {std::pair(R"([{"id":1,"count":5},{"id":1,"count":5}])", "not_possible"),
                                        {R"([{"id":1,"count":-5}])", "not_possible"},
                                        {R"([{"id":7,"count":1}])", "not_enough_troops"},
                                        {"7", "march_empty"}})
        EXPECT_EQ(refusal(client->ask(
                      Protocol::C_HERO_MISSION,
                      Value::object({{"c", 1}, {"x", empty.x}, {"y", empty.y}, {"heroId", ""}, {"bullet", json(units)}}))),
                  reason)
            << units;
    // Not one of the refusals has taken a unit away: 60 and 60 are still there.
    EXPECT_EQ(troops(), 120);

    // 105 is the limit itself and passes. From here on one march is out, which is as many as this
    // player may have.
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, empty, 105), "");
    EXPECT_EQ(refused(Protocol::C_HERO_MISSION, food, 5, false), "too_many_marches");
    EXPECT_EQ(refusal(client->ask(Protocol::C_CALL_BACK_TROOP, json(R"({"mid":"1m9"})"))), "not_found");
    EXPECT_EQ(refusal(client->ask(Protocol::C_SEE_TENT_ARMY, json(R"({"mid":7})"))), "not_found");
}

TEST_F(World, ACampStaysUntilItIsCalledBackAndSurvivesARestart)
{
    // At least three tiles off, so that there is a way to be halfway on.
    const Place land = nearest(server::EmptyLand, 0, 3);
    const Value sent = find(march(Protocol::C_HERO_MISSION, land, 20, false), Protocol::S_TROOP_MOVE);
    const double way = sent["total_time"].toNumber();
    // The server is stopped in the middle of the march. Nothing passes between stop and start, so
    // the remaining half must come back after the login with at most a second of difference.
    pass(way / 2);
    stop();
    start();
    const auto login = client->login("1");
    const Value moving = find(login, Protocol::S_TROOP_MOVE);
    EXPECT_EQ(moving["uid"].toText(), sent["uid"].toText());
    EXPECT_NEAR(moving["remain_time"].toNumber(), way / 2, 1);
    EXPECT_EQ(find(login, Protocol::S_WATCH).size(), 0u);
    pass(way / 2 + 1);
    EXPECT_EQ(world().at(land).kind, server::Tent);
    // The tile names the march that camps on it. Both are needed after a restart, the tile to show
    // the tent and the march to call it back.
    EXPECT_EQ(world().tile(land)["m"].toText(), sent["uid"].toText());

    stop(); // a camp is found again as well
    start();
    client->login("1");
    EXPECT_EQ(world().at(land).kind, server::Tent);
    const Value back = answer(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", sent["uid"]}}), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(back["state"].toInt(), 1);
    EXPECT_EQ(back["path"]["fx"].toInt(), land.x);
    // The land is free from the moment of the order, although the troops still have the whole way
    // home before them.
    EXPECT_TRUE(world().isFree(land));
    pass(way);
    EXPECT_EQ(troops(), 60);
}

TEST_F(World, MarchesGoOnWhileTheServerRests)
{
    const auto wood = player().stock.amount(server::Wood);
    const Value sent = find(march(Protocol::C_HERO_MISSION, nearest(server::FurnitureStore), 50), Protocol::S_TROOP_MOVE);
    // Seconds until the march is full: the way there and 1100 at the plain rate of the point.
    const double full = sent["total_time"].toNumber() + 1100 / server::depositOf(server::FurnitureStore).perSecond;
    const double filled = static_cast<double>(server::now()) / 1000 + full;
    // The way, the gathering and the return all fall into the hour without a server. The second
    // that passes after the start lets it catch up.
    stop();
    pass(3600);
    start();
    pass(1);
    // The report bears the date at which the troops were full, not that of the restart an hour
    // later. Two seconds are allowed for rounding.
    EXPECT_NEAR(server::mailbox::list(player(), server::mailbox::Reports)[0]["date"].toNumber(), filled, 2);
    EXPECT_EQ(troops(), 60);
    EXPECT_GE(player().stock.amount(server::Wood), wood + 1100);
    EXPECT_TRUE(world().marches.all().empty());
}

/// The dead at a point are fought for it, and both outcomes are told.
TEST_F(World, GuardsOfAPointAreReported)
{
    const Place point = nearest(server::GunStore, 1);
    server::Counts(player(), "bullets").add(1, 100);
    // 20 lose against the guards of the point and 90 win.
    for (const int troops : {20, 90}) {
        SCOPED_TRACE(troops);
        const Value sent = find(march(Protocol::C_HERO_MISSION, point, troops), Protocol::S_TROOP_MOVE);
        pass(sent["total_time"].toNumber());
        const Value told = report(player()), mine = told["client"]["atk"], dead = told["client"]["def"];
        EXPECT_EQ(told["win"].toFlag(), troops == 90);
        EXPECT_EQ(dead["roleName"].toText(), "Gun Store");
        // The same number in both rounds: the guards are complete again for the second attack,
        // whatever the first has done to them.
        EXPECT_EQ(dead["troops"].toInt(), 50); // 150 / 3
        EXPECT_EQ(told["detail"]["def"]["defAmmo"][0]["name"].toText(), "Walker");
        EXPECT_GT(mine["die"].toInt(), 0);
        // The march is looked up anew and must have as many left as the report says.
        EXPECT_EQ(mine["survival"].toInt(), server::countOf(world().marches.find(sent["uid"].toText())->troops));
        EXPECT_EQ(player().state["battles"]["kills"].toInt(), 0) << "nobody earns by fighting the same dead again";
        // The way back, so that hero and troops are home before the next round sends them.
        pass(sent["total_time"].toNumber());
    }
}

TEST_F(World, AMarchTurnsOnItsWayAndHurries)
{
    // 20 tiles take 300 / 1.5 = 200 seconds with these troops, so after 30 they are well on their
    // way.
    const Place land = nearest(server::EmptyLand, 0, 20);
    const Value sent = find(march(Protocol::C_HERO_MISSION, land, 20), Protocol::S_TROOP_MOVE);
    pass(30);
    const Value mid = Value::object({{"mid", sent["uid"]}});
    const Value turned = answer(Protocol::C_CALL_BACK_TROOP, mid, Protocol::S_TROOP_MOVE);
    // Thirty seconds out are thirty seconds back. total_time remains that of the full way, so the
    // two together tell how far from home the march is.
    EXPECT_EQ(turned["remain_time"].toInt(), 30);
    EXPECT_EQ(turned["total_time"].toInt(), sent["total_time"].toInt());
    EXPECT_EQ(turned["path"]["tx"].toInt(), home().x);
    // It is on its way home already, and such a march can't be called back again.
    EXPECT_EQ(refusal(client->ask(Protocol::C_CALL_BACK_TROOP, mid)), "not_found");

    const auto hurry = [&](int number) {
        // Gold is read before and after, which gives the price of the items that were really
        // taken. Two of them save 10 seconds each and bring 30 down to 10.
        const auto gold = player().stock.gold();
        const auto heard = client->ask(Protocol::C_BUY_ITEM,
                                       Value::object({{"id", 1161}, {"num", number}, {"useNow", 1}, {"param", sent["uid"]}}));
        return std::pair(find(heard, Protocol::S_TROOP_MOVE)["remain_time"].toInt(), gold - player().stock.gold());
    };
    const auto [left, price] = hurry(2);
    EXPECT_EQ(left, 10);
    // 50 are asked for, but the first one already covers the last 10 seconds. The other 49 are not
    // paid for, so the price is half of that for two.
    EXPECT_EQ(hurry(50).second, price / 2); // one is enough
    pass(1);
    EXPECT_EQ(troops(), 60);
}

/// An item that could save more than is left of the way doesn't reach into what comes after it.
TEST_F(World, HurriedTroopsBeginToGatherAsTheyArrive)
{
    const Value sent = find(march(Protocol::C_HERO_MISSION, nearest(server::FurnitureStore), 20), Protocol::S_TROOP_MOVE);
    player().items.add(1161, 1);
    // Stops one second before the arrival. The item saves ten, and taken in full it would put the
    // arrival nine seconds into the past.
    pass(sent["total_time"].toNumber() - 1);
    client->ask(Protocol::C_USE_ITEM, Value::object({{"id", 1161}, {"num", 1}, {"param", sent["uid"]}}));
    const server::March* arrived = world().marches.find(sent["uid"].toText());
    ASSERT_TRUE(arrived->staying);
    // What comes after the way begins now at the earliest, so that nothing is gathered for time
    // that hasn't passed.
    EXPECT_GE(arrived->start, server::now());
}

TEST_F(World, HordesGiveSpoilsAndOpenTheNextLevel)
{
    const Place horde = nearest(server::Horde, 1);
    EXPECT_TRUE(
        answer(Protocol::C_MAP_BUILDING_INFO_DATA, Value::object({{"id", horde.id()}}), Protocol::S_MAP_BUILDING_INFO_DATA)["atk"]
            .toFlag());
    const auto attack = [&](int count) {
        const auto sent = march(Protocol::C_ATTACK_BOSS, horde, count);
        EXPECT_EQ(find(sent, Protocol::S_PLAYER_DATA)["max_health"].toInt(), 100);
        // Out, the fight and back again, with a second to spare.
        pass(2 * find(sent, Protocol::S_TROOP_MOVE)["total_time"].toNumber() + 1);
    };
    // 10 units go and 2 come back, hence 52 of 60. The 5 points of health are the price of one
    // attack.
    attack(10); // 10 x 2 and the hero's 10 against 60: the loser keeps a quarter
    EXPECT_EQ(player().profile()["health"].toInt(), 95);
    EXPECT_EQ(troops(), 52);
    EXPECT_EQ(world().at(horde).kind, server::Horde);
    EXPECT_FALSE(report(player())["win"].toFlag());

    const int owned = player().items.count(1101);
    // 60 / 114 is 0.526, and half its square 0.139. Of 52 units 7.2 fall, rounded to 7, and 45
    // remain.
    attack(52); // 114 against 60: r² / 2 is 0.139
    EXPECT_EQ(troops(), 45);
    EXPECT_EQ(player().items.count(1101), owned + 3); // one more for the first victory
    EXPECT_TRUE(world().isFree(horde));
    // The highest level that was beaten, which is what opens level 2.
    EXPECT_EQ(player().state["hordes"].toInt(), 1);
    pass(1800);
    EXPECT_EQ(world().at(horde).kind, server::Horde); // they come again
    attack(45);
    // The third attack adds 2 where the second added 3, as the extra one belongs to the first
    // victory alone.
    EXPECT_EQ(player().items.count(1101), owned + 5);
}

TEST_F(World, AReportShowsWhoWasCaught)
{
    // The prison is there to take in the hero of the loser.
    player().city.put({8, server::Prison, 1});
    // Built by hand and handed straight to the battle, without a way or a place among the marches.
    // The number is far beyond any garrison, so that the outcome is certain.
    server::March march;
    march.owner = "1";
    march.troops[1] = 100'000;
    march.to = nearest(server::PlayerBase);
    server->step([&] { server::battles::againstBase(world(), march); });
    const Value defender = report(player())["client"]["def"];
    ASSERT_EQ(player().state["captives"].size(), 1u);
    // Three places have to agree on the name: the list of captives, the side of the defender in
    // the report, and the hero shown there.
    EXPECT_EQ(defender["captive"].toText(), player().state["captives"][0]["name"].toText());
    EXPECT_EQ(defender["captive"].toText(), defender["hero"]["heroName"].toText());
}

/// Two people on one server.
class Neighbours : public World {
protected:
    void SetUp() override
    {
        // Comes first, since the second client needs the port of a running server.
        World::SetUp();
        other = std::make_unique<Client>(server->gamePort());
        other->login("2");
        server::Counts(player("2"), "bullets").add(1, 60);
        // Takes the messages of the login, so that tests hear only of what they do themselves.
        other->receive();
    }
    void TearDown() override
    {
        // The second client has to go before World::TearDown stops the server.
        other.reset();
        World::TearDown();
    }
    std::vector<Message> look(Client& client, const Place& at)
    {
        // To look somewhere also settles what a client hears about later: after a look at a base
        // it is told of marches there, after one at {400, 400} it isn't.
        return client.ask(Protocol::C_MAP_BUILDING_DATA,
                          Value::object({{"k", 1}, {"x", at.x}, {"y", at.y}, {"xs", 3}, {"ys", 12}}));
    }
    void lowerShields()
    {
        // defendtime is the second at which a shield ends, so 0 is long over. Without this a
        // player who has just come can't be attacked.
        for (const char* uid : {"1", "2"})
            player(uid).profile().set("defendtime", 0);
    }

    std::unique_ptr<Client> other;
};

/// The record of a tile in the last message that holds it.
Value tileOf(const std::vector<Message>& messages, const Place& place)
{
    // Later records replace earlier ones, as a tile may change while messages pile up. Null if
    // none of them has the tile.
    Value found;
    for (const auto& message : messages)
        if (message.head == Protocol::S_MAP_BUILDING_DATA)
            for (const Value& tile : message.body["map"].items())
                if (tile["x"].toInt() == place.x && tile["y"].toInt() == place.y)
                    found = tile;
    return found;
}

TEST_F(Neighbours, SeeEachOthersBasesAndMarches)
{
    const auto seen = look(*other, home());
    const Value tile = tileOf(seen, home());
    EXPECT_EQ(tile["t"].toInt(), server::PlayerBase);
    EXPECT_EQ(tile["r"].toText(), player().profile()["role"].toText());
    EXPECT_EQ(tile["def"].toNumber(), player().profile()["defendtime"].toNumber());
    const Value details = find(other->ask(Protocol::C_MAP_BUILDING_INFO_DATA, Value::object({{"id", tile["i"]}})),
                               Protocol::S_MAP_BUILDING_INFO_DATA);
    EXPECT_EQ(details["username"].toText(), "1");

    const Place land = nearest(server::EmptyLand, 0, 2);
    const Value sent = find(march(Protocol::C_HERO_MISSION, land, 20), Protocol::S_TROOP_MOVE);
    const Value shown = find(other->receive(), Protocol::S_OTHER_PLAYER_ARMY);
    EXPECT_EQ(shown["uid"].toText(), sent["uid"].toText());
    // A stranger sees that a march is on its way, but not which units are in it.
    EXPECT_FALSE(shown.has("ammo"));
    pass(sent["total_time"].toNumber());
    const auto camped = other->receive();
    EXPECT_EQ(find(camped, Protocol::S_OTHER_PLAYER_ARMY)["remain_time"].toInt(), 0);
    EXPECT_EQ(tileOf(camped, land)["t"].toInt(), server::Tent);

    client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", sent["uid"]}}));
    const auto left = other->receive();
    // A tile that has become empty is not left out: it comes as a record of kind 0 that still has
    // its id.
    EXPECT_EQ(tileOf(left, land)["t"].toInt(), 0);
    EXPECT_TRUE(tileOf(left, land).has("i"));
    EXPECT_EQ(find(left, Protocol::S_OTHER_PLAYER_ARMY)["state"].toInt(), 1);

    // Somebody who comes later sees what is on its way, and nobody hears of what is far off.
    const auto far = look(*other, {400, 400});
    EXPECT_TRUE(find(far, Protocol::S_OTHER_PLAYER_ARMY).isNull());
    for (const Value& other : far[0].body["map"].items())
        EXPECT_NEAR(other["x"].toInt(), 400, 5);
}

TEST_F(Neighbours, AnAttackIsSeenComingFoughtAndReported)
{
    // Player 2 still has the shield he came with.
    EXPECT_EQ(refusal(march(Protocol::C_HERO_MISSION, home("2"), 50)), "target_shielded");
    player("2").profile().set("defendtime", 0);
    // A unit counts 2 and a hero 10: 10 units and a hero make 30, the 50 units and the hero who
    // attack make 110.
    server::Counts(player("2"), "bullets").add(1, -50); // 10 are left, and a hero: 30 against 110

    const Value sent = find(march(Protocol::C_HERO_MISSION, home("2"), 50), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(sent["state"].toInt(), 2);
    EXPECT_LE(player().profile()["defendtime"].toNumber() * 1000,
              static_cast<double>(server::now())); // who attacks has no shield
    const Value warning = find(other->receive(), Protocol::S_WATCH)[0];
    EXPECT_EQ(warning["raidType"].toInt(), 2);
    // In a warning eTime holds the seconds that are left, not a date.
    EXPECT_EQ(warning["eTime"].toInt(), sent["remain_time"].toInt());
    const Value mid = Value::object({{"mid", warning["mid"]}});
    EXPECT_EQ(refusal(other->ask(Protocol::C_SEE_TENT_ARMY, mid)), "not_allowed"); // that's what the tower is for
    Value details = find(other->ask(Protocol::C_WATCH_DETIAL, mid), Protocol::S_WATCH_DETIAL);
    EXPECT_FALSE(details.has("role")); // a tower of level 1 knows little
    // The same request is repeated after the tower has grown. At level 8 it knows the name of the
    // attacker and the number of his units.
    player("2").city.put({27, server::WatchTower, 8});
    details = find(other->ask(Protocol::C_WATCH_DETIAL, mid), Protocol::S_WATCH_DETIAL);
    EXPECT_EQ(details["role"].toText(), player().profile()["role"].toText());
    EXPECT_EQ(details["bullet"][0]["tier"][0]["num"].toInt(), 50);

    const auto food = player("2").stock.amount(server::Food);
    pass(sent["total_time"].toNumber());
    const auto fought = other->receive();
    // A warning is withdrawn by sending it once more with no time left.
    EXPECT_EQ(find(fought, Protocol::S_WATCH)[0]["eTime"].toInt(), 0);
    EXPECT_EQ(find(fought, Protocol::S_BATTLE_SOUND)["win"].toText(), "false"); // he hears it, too
    const int left = 1;                                                         // 10 x 30 / 110 / 2
    EXPECT_EQ(server::Counts(player("2"), "bullets").of(1), left);
    EXPECT_LT(player("2").stock.amount(server::Food), food);
    const Value letter = server::mailbox::list(player("2"), server::mailbox::Reports)[0];
    // The local variable hides the function of the same name, hence the two colons.
    const Value report = ::report(player("2"));
    EXPECT_EQ(letter["aidType"].toInt(), 3);
    EXPECT_FALSE(report["win"].toFlag());
    EXPECT_EQ(report["client"]["def"]["survival"].toInt(), left);

    // Read after the fight and before the return, so that what comes home can be set against the
    // report. The tolerance leaves room for what the base makes on its own.
    const auto own = player().stock.amount(server::Food);
    pass(sent["total_time"].toNumber());
    EXPECT_NEAR(player().stock.amount(server::Food) - own, report["res"]["food"].toInt(), 100);
    // 30 / 110 is 0.273, and half its square 0.037. Of 50 units 1.9 fall, rounded to 2, so 58 of
    // 60 are left.
    EXPECT_EQ(troops(), 58); // r² / 2 of 50
    EXPECT_EQ(player().state["battles"]["attwin"].toInt(), 1);
}

/// Every figure of a report is found again in the accounts: once the attacker wins, once he loses.
TEST_F(Neighbours, ReportsTellWhatHappenedToTheAccounts)
{
    using server::Counts;
    constexpr int kMoment = 5; ///< the base makes no more than this much in a millisecond
    // Thirty wounded lie in the hospital at the start, which leaves room for 20. The two rounds
    // must fill it up without going beyond.
    player("1").city.put({26, server::Hospital, 1});
    Counts(player("1"), "wounded").add(1, 30);
    player("1").part("techs").set("1", 3);
    // Against 20 defenders the attacker wins, against 200 he loses.
    for (const int defenders : {20, 200}) {
        SCOPED_TRACE(defenders);
        lowerShields();
        // Adds the difference to what is there, which may be negative. Each round thus starts from
        // 90 units, the given number of defenders and 10 traps.
        Counts(player("1"), "bullets").add(1, 90 - troops());
        Counts(player("2"), "bullets").add(1, defenders - Counts(player("2"), "bullets").of(1));
        Counts(player("2"), "traps").add(1, 10 - Counts(player("2"), "traps").of(1));
        const auto wounded = Counts(player("1"), "wounded").sum();
        const int learnt = player("1").state["heroes"][0]["exp"].toInt();
        const Value sent = find(march(Protocol::C_HERO_MISSION, home("2"), 80), Protocol::S_TROOP_MOVE);
        const double way = sent["total_time"].toNumber();

        const auto stockOf = [this](const char* uid) {
            // The stock is brought up to the present first; the amount alone would leave out what
            // was made since the last time.
            player(uid).stock.accrue();
            return player(uid).stock.amount(server::Food);
        };
        // Stops a millisecond before the fight. Between the two readings of the stock almost
        // nothing is made, so the difference is what was robbed.
        pass(way - 0.001);
        const auto victims = stockOf("2");
        pass(0.001);
        const Value told = report(player("1")), heard = report(player("2"));
        const Value atk = told["client"]["atk"], def = told["client"]["def"];
        const bool won = defenders == 20;
        EXPECT_EQ(told["win"].toFlag(), won);
        EXPECT_EQ(heard["win"].toFlag(), !won);
        EXPECT_EQ(told["res"]["food"].toInt() > 0, won);
        // Also holds in the round that the attacker loses, where both sides of the comparison are
        // about zero.
        EXPECT_NEAR(victims - stockOf("2"), heard["res"]["food"].toInt(), kMoment);
        EXPECT_EQ(Counts(player("2"), "bullets").of(1), def["survival"].toInt());
        EXPECT_EQ(def["die"].toInt(), defenders - def["survival"].toInt()); // without a repair station
        EXPECT_EQ(10 - Counts(player("2"), "traps").of(1), told["detail"]["atk"]["trapNum"].toInt());
        EXPECT_EQ(player("1").state["heroes"][0]["exp"].toInt() - learnt, atk["hero"]["addexp"].toInt());
        EXPECT_EQ(atk["tech"]["1"].toInt(), 3);
        // Both ways at once: a captive in the report exactly when the hero's state is 3.
        EXPECT_EQ(atk.has("captive"), player("1").state["heroes"][0]["state"].toInt() == 3);

        // Each side is reckoned twice. What its heroes and units destroyed has to be the total of
        // the side and also the losses of the enemy, and its own dead by unit have to be its own
        // losses. Those who can be repaired count as lost here.
        for (const char* side : {"atk", "def"}) {
            // Compared as a std::string, since two plain pointers would be compared by address.
            const bool attacks = side == std::string("atk");
            const Value detail = told["detail"][side], own = attacks ? atk : def, enemy = attacks ? def : atk;
            int killed = 0, lost = 0;
            for (const Value& hero : detail[attacks ? "atkHeros" : "defHeros"].items())
                killed += hero["destroyNum"].toInt();
            for (const Value& unit : detail[attacks ? "atkAmmo" : "defAmmo"].items()) {
                killed += unit["destroyNum"].toInt();
                lost += unit["deadNum"].toInt();
            }
            EXPECT_EQ(killed, detail["totalNum"].toInt());
            EXPECT_EQ(killed, enemy["repair"].toInt() + enemy["die"].toInt());
            EXPECT_EQ(lost, own["repair"].toInt() + own["die"].toInt());
        }

        double back = way; // heroes who were caught don't speed anybody up
        // Goes on second by second, because the time of the return isn't known beforehand. The
        // stock is read before each step, so that the loot shows up in the second in which the
        // march disappears. The limit of four times the way ends the loop if nobody comes home.
        while (!world().marches.of("1").empty() && back++ < 4 * way) {
            const auto before = stockOf("1");
            pass(1);
            if (world().marches.of("1").empty()) {
                EXPECT_NEAR(stockOf("1") - before, told["res"]["food"].toInt(), kMoment);
            }
        }
        // 10 of the 90 had stayed at home.
        EXPECT_EQ(troops(), 10 + atk["survival"].toInt());
        EXPECT_EQ(Counts(player("1"), "wounded").sum() - wounded, atk["repair"].toInt());
        EXPECT_EQ(atk["survival"].toInt() + atk["repair"].toInt() + atk["die"].toInt(), 80);
    }
    EXPECT_EQ(Counts(player("1"), "wounded").sum(), 50); // there is room for no more
}

/// The report said how many can be repaired: they can, whoever else needs the place by then.
TEST_F(Neighbours, WhoFellWithAPlaceInTheRepairStationKeepsIt)
{
    using server::Counts;
    lowerShields();
    player().city.put({26, server::Hospital, 1});
    // The 50 fill the station. Healing all of them empties it for the time being, which is what
    // makes places for those who fall now.
    Counts(player(), "wounded").add(1, 50); // it is full
    const Value all = Value::object({{"bullet", json(R"([{"id":1,"count":50}])")}});
    const Value healing = answer(Protocol::C_HEAL, all, Protocol::S_CLINIC_CD_DATA)["curecd"][0];
    ASSERT_FALSE(healing.isNull());
    const double way = find(march(Protocol::C_HERO_MISSION, home("2"), 20), Protocol::S_TROOP_MOVE)["total_time"].toNumber();
    pass(way);
    const int repairable = report(player())["client"]["atk"]["repair"].toInt();
    ASSERT_GT(repairable, 0);
    // The cancelled 50 come back and fill the station before the march is home.
    ASSERT_EQ(refusal(client->ask(Protocol::C_HEAL_CANCEL, Value::object({{"id", healing["id"]}}))), "");
    pass(2 * way);
    // More than the 50 the station holds otherwise: places promised in the report are kept even if
    // others have filled it.
    EXPECT_EQ(Counts(player(), "wounded").sum(), 50 + repairable);
}

TEST_F(Neighbours, AnAttackThatTurnsBackIsNoLongerAWarning)
{
    lowerShields();
    const Value sent = find(march(Protocol::C_HERO_MISSION, home("2"), 50), Protocol::S_TROOP_MOVE);
    // Takes the warning of the attack itself, so that the one found below belongs to the turning
    // back.
    other->receive();
    client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", sent["uid"]}}));
    EXPECT_EQ(find(other->receive(), Protocol::S_WATCH)[0]["eTime"].toInt(), 0);
}

TEST_F(Neighbours, FightForAResourcePoint)
{
    lowerShields();
    const Place point = nearest(server::FurnitureStore);
    const Value sent = find(march(Protocol::C_HERO_MISSION, point, 20), Protocol::S_TROOP_MOVE);
    // A hundred seconds of gathering, so that there is something to lose when the other one comes.
    pass(sent["total_time"].toNumber() + 100);
    const Value request = Value::object(
        {{"c", 1}, {"x", point.x}, {"y", point.y}, {"heroId", "2h0"}, {"bullet", json(R"([{"id":1,"count":60}])")}});
    const Value attack = find(other->ask(Protocol::C_HERO_MISSION, request), Protocol::S_TROOP_MOVE);
    // An attack on troops at a point is announced as type 4, one on a base as type 2.
    EXPECT_EQ(find(client->receive(), Protocol::S_WATCH)[0]["raidType"].toInt(), 4);
    pass(attack["total_time"].toNumber());
    const Value beaten = find(client->receive(), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(beaten["state"].toInt(), 1);
    EXPECT_GT(world().marches.find(sent["uid"].toText())->cargo["res"][1].toInt(), 200); // it keeps what it found
    EXPECT_EQ(world().holder(point)->owner, "2");
}

TEST_F(Neighbours, WhoeverStaysAfterAFightSeesWhoIsLeft)
{
    lowerShields();
    // 100 units now, enough to send 50 without regard to what falls.
    server::Counts(player(), "bullets").add(1, 40);
    // Works for either client, which march() can't do. It takes old messages first, too.
    const auto send = [](Client& client, const Place& to, int count) {
        client.receive();
        const Value units = Value::list({Value::object({{"id", 1}, {"count", count}})});
        const Value body = Value::object({{"c", 1}, {"x", to.x}, {"y", to.y}, {"heroId", ""}, {"bullet", units}});
        return find(client.ask(Protocol::C_HERO_MISSION, body), Protocol::S_TROOP_MOVE);
    };
    // Both ways to stay somewhere are tried: a camp on empty land, and gathering at a point.
    for (const int kind : {server::EmptyLand, server::FurnitureStore}) {
        const Place place = nearest(kind, 0, 3);
        const Value sent = send(*client, place, 50);
        pass(sent["total_time"].toNumber());
        // Empty land has no such message; the number is used only for the point.
        const double planned = find(client->receive(), Protocol::S_RESOURCE_PERCENT)["resTotal"].toNumber();
        const Value attack = send(*other, place, 40);
        pass(attack["total_time"].toNumber());

        const auto told = client->receive();
        const server::March* stays = world().marches.find(sent["uid"].toText());
        ASSERT_NE(stays, nullptr);
        // 40 against 50 is 0.8, and half its square 0.32: 16 fall and 34 stay.
        EXPECT_EQ(stays->troops.at(1), 34); // r² / 2 of 50
        EXPECT_EQ(find(told, Protocol::S_TROOP_MOVE)["ammo"][0]["count"].toInt(), 34);
        if (kind == server::FurnitureStore) {
            const Value gathering = find(told, Protocol::S_RESOURCE_PERCENT);
            EXPECT_EQ(gathering["ammo"][0]["count"].toInt(), 34);
            // The load shrinks with the troops, and so does the goal: 50 x 20 = 1000 becomes 680.
            EXPECT_EQ(gathering["resTotal"].toNumber(), planned * 34 / 50); // the dead carry nothing
        }
        client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", sent["uid"]}}));
        // Time for both marches to get home. Then both are brought back to a fixed number, so that
        // the second round has the same figures.
        pass(5000);
        server::Counts(player(), "bullets").add(1, 50 - troops());
        server::Counts(player("2"), "bullets").add(1, 60 - server::Counts(player("2"), "bullets").of(1));
    }

    // One against one: half of a single unit falls, which counts as a whole one. Nobody is left on
    // either side, so the camp is given up and the attacker doesn't get the place.
    const Place place = nearest(server::EmptyLand, 0, 3);
    pass(send(*client, place, 1)["total_time"].toNumber());
    client->receive();
    pass(send(*other, place, 1)["total_time"].toNumber());
    EXPECT_EQ(find(client->receive(), Protocol::S_TROOP_MOVE)["state"].toInt(), 1) << "nobody is left";
    EXPECT_EQ(world().holder(place), nullptr);
}

TEST_F(Neighbours, AlliesReinforceAndRallyTogether)
{
    lowerShields();
    const Value who = Value::object({{"username", "2"}});
    EXPECT_EQ(refusal(client->ask(Protocol::C_MEMBER_HELP_INFO, who)), "not_in_alliance");
    // The alliance has to be founded before anyone can enter it. Player 2 then hosts the help of
    // player 1.
    server::membership::found(player("1"), {});
    server::membership::enter(*server, *server->alliances().of("1"), "2");
    client->receive();
    other->receive();
    EXPECT_EQ(answer(Protocol::C_MEMBER_HELP_INFO, who, Protocol::S_MEMBER_HELP_INFO)["maxNum"].toInt(), 0);
    // Building 10 makes the room for guests: none without it, 40 at level 1. The request for 41
    // below is one too many.
    player("2").city.put({8, 10, 1});
    EXPECT_EQ(answer(Protocol::C_MEMBER_HELP_INFO, who, Protocol::S_MEMBER_HELP_INFO)["maxNum"].toInt(), 40);
    // Type 8 sends troops to stand by a player, type 7 sends them to the rally he leads.
    const auto help = [&](int type, int count) {
        return Value::object(
            {{"username", "2"}, {"type", type}, {"bullet", Value::list({Value::object({{"id", 1}, {"count", count}})})}});
    };
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, help(8, 41))), "no_room");
    const Value sent = find(client->ask(Protocol::C_WAR_HELP, help(8, 30)), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(find(other->receive(), Protocol::S_WATCH)[0]["raidType"].toInt(), 8);
    pass(sent["total_time"].toNumber());
    EXPECT_EQ(answer(Protocol::C_MEMBER_HELP_INFO, who, Protocol::S_MEMBER_HELP_INFO)["curNum"].toInt(), 30);
    client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", sent["uid"]}}));
    pass(sent["total_time"].toNumber());
    EXPECT_EQ(troops(), 60);

    // 2 leads a rally against a boss, 1 joins it.
    const Place boss = nearest(server::EliteBoss, 1);
    const Value place = Value::object({{"c", 1}, {"x", boss.x}, {"y", boss.y}, {"isBoss", 1}});
    // The check answers twice over: a flag for whoever asks, and a refusal that names the missing
    // building, which is put up next.
    const auto refused = other->ask(Protocol::C_WAR_RALLY_CHECK, place);
    EXPECT_EQ(find(refused, Protocol::S_WAR_CHECK)["flag"].toInt(), 0);
    EXPECT_EQ(refusal(refused), "rally_platform");
    player("2").city.put({9, 19, 1});
    EXPECT_EQ(find(other->ask(Protocol::C_WAR_RALLY_CHECK, place), Protocol::S_WAR_CHECK)["flag"].toInt(), 1);
    // Cloned because set() on a plain copy would change place as well.
    Value rally = place.clone();
    rally.set("heroId", "2h0");
    rally.set("bullet", json(R"([{"id":1,"count":40}])"));
    rally.set("time", 300);
    EXPECT_EQ(find(other->ask(Protocol::C_WAR_RALLY, rally), Protocol::S_WAR_RALLY_INFO)["num"].toInt(), 40);
    // 40 are there and 90 is the most: 51 don't fit, 50 do. Player 1 has 60, so it isn't for want
    // of troops.
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, help(7, 51))), "no_room");
    const auto callBack = [&](const Value& march) {
        return refusal(client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", march["uid"]}})));
    };
    // 1 changes his mind once.
    for (int i = 0; i < 2; ++i) {
        const Value joins = find(client->ask(Protocol::C_WAR_HELP, help(7, 50)), Protocol::S_TROOP_MOVE);
        EXPECT_EQ(joins["state"].toInt(), 8); // which the list of marches describes
        // The rally waits for 300 seconds. 80 to come, 80 to go home and 139 to come again make
        // 299, so that the single second after the loop is the one in which it sets out.
        pass(i == 0 ? 80 : 139);
        EXPECT_EQ(find(other->receive(), Protocol::S_WAR_RALLY_INFO)["num"].toInt(), 90);
        const Value stays = find(client->receive(), Protocol::S_TROOP_MOVE);
        EXPECT_EQ(stays["state"].toInt(), 8);
        EXPECT_EQ(stays["remain_time"].toInt(), 0);
        if (i == 0) {
            EXPECT_EQ(callBack(stays), "");
            // Whoever leaves is taken off at once, not only when he is home.
            EXPECT_EQ(find(other->receive(), Protocol::S_WAR_RALLY_INFO)["num"].toInt(), 40);
            pass(80);
            client->receive();
        }
    }
    pass(1);
    const Value along = find(client->receive(), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(along["state"].toInt(), 11);
    EXPECT_EQ(along["path"]["tx"].toInt(), boss.x);
    // An ally can change his mind while the rally gathers, but not once it moves.
    EXPECT_EQ(callBack(along), "changed_meanwhile");
    // Received before the hurry, so that the times in it are those of the departure.
    const auto off = other->receive();
    player("1").stock.addGold(100);
    // The march of the ally is named here, although it travels as part of the rally.
    const Value hurry = Value::object({{"id", 1161}, {"num", 1}, {"useNow", 1}, {"param", along["uid"]}});
    EXPECT_EQ(answer(Protocol::C_BUY_ITEM, hurry, Protocol::S_TROOP_MOVE)["remain_time"].toInt(),
              along["remain_time"].toInt() - 10);
    EXPECT_EQ(find(off, Protocol::S_WAR_RALLY_INFO)["state"].toInt(), 2);
    const Value moving = find(off, Protocol::S_TROOP_MOVE);
    EXPECT_EQ(moving["state"].toInt(), 11);
    pass(moving["total_time"].toNumber());
    // What is left of a boss is a share of 1. 90 units and a hero make 190, so it falls to 1 - 1.9
    // / 4 = 0.525 and the boss stays where it is.
    EXPECT_DOUBLE_EQ(world().left(boss), 1 - 190 / 100.0 / 4); // 90 units and a hero against 100
    EXPECT_EQ(report(player("1"))["client"]["type"].toInt(), server::EliteBoss);
    pass(3 * moving["total_time"].toNumber());
    EXPECT_TRUE(world().marches.all().empty());
}

/// Whoever finds nothing to fight reads why, and pays no stamina for it.
TEST_F(Neighbours, TroopsThatTurnBackSayWhy)
{
    lowerShields();
    // The key of the text tells the reason, without regard to the language of the letter.
    const auto latest = [&] {
        const Value letter = server::mailbox::list(player(), server::mailbox::Inbox)[0];
        return server::mailbox::body(player(), letter["uid"])["tex_body"]["key"].toText();
    };
    const auto send = [&](int head, const Place& to) {
        const Value sent = find(march(head, to, 5), Protocol::S_TROOP_MOVE);
        EXPECT_GT(sent["total_time"].toInt(), 0);
        return sent["total_time"].toNumber();
    };
    // Four reasons follow one another, each brought about while the troops are on their way. The
    // second pass(way) of each round takes them home, since a player of this size has only one
    // march.
    double way = send(Protocol::C_HERO_MISSION, home("2"));
    player("2").profile().set("defendtime", server::now() / 1000 + 3600);
    pass(way);
    EXPECT_EQ(latest(), "march_shield");
    pass(way);

    lowerShields();
    // An enemy at the start and an ally on arrival: both enter the same alliance in between.
    way = send(Protocol::C_HERO_MISSION, home("2"));
    server::membership::found(player("1"), {});
    server::membership::enter(*server, *server->alliances().of("1"), "2");
    pass(way);
    EXPECT_EQ(latest(), "march_friend");
    pass(way);
    // Undone again, so that the last two rounds have nothing to do with friendship.
    server::membership::leave(*server, "2");

    // Now the shield is the sender's own. Going to a point is allowed with it, but whoever stands
    // there when he arrives can't be fought.
    player().profile().set("defendtime", server::now() / 1000 + 3600);
    const Place point = nearest(server::FurnitureStore);
    way = send(Protocol::C_HERO_MISSION, point);
    server->step([&] {
        // Begins and ends at the point and takes one second, so that player 2 is there long before
        // the others.
        world().marches.send(player("2"), {.errand = server::Errand::Gather, .from = point, .to = point, .troops = {{1, 50}}}, 1);
    });
    pass(way);
    EXPECT_EQ(latest(), "march_gone") << "nobody fights from under his shield";
    EXPECT_EQ(world().holder(point)->owner, "2");
    pass(way);

    const Place horde = nearest(server::Horde, 1);
    way = send(Protocol::C_ATTACK_BOSS, horde);
    // Read after the departure, when the price has been paid. The way back must return at least
    // these 5; some may have grown again meanwhile.
    const int stamina = server::heroes::stamina(player());
    // Uses the horde up as if somebody else had beaten it first.
    server->step([&] { world().use(horde, 1); });
    pass(way);
    EXPECT_EQ(latest(), "march_boss");
    EXPECT_GE(server::heroes::stamina(player()), stamina + 5);
}

/// Shields and hordes are those of the moment at which the troops came, not of the server's start.
TEST_F(Neighbours, MarchesFindWhatWasThereAsTheyCame)
{
    lowerShields();
    // Puts a march on its way directly, with a time of its own choosing. A request would be
    // refused because of the shield.
    const auto send = [this](server::Errand errand, const Place& to, const std::string& target, double hours) {
        server::March march;
        march.errand = errand;
        march.from = home();
        march.to = to;
        march.target = target;
        march.troops = {{1, 50}};
        world().marches.send(player(), march, static_cast<std::int64_t>(hours * 3600));
    };
    // The shield lasts two hours and the attack comes after one, so it is met. When the server
    // starts again after four hours the shield is over, and going by that moment would let them
    // fight.
    player("2").profile().set("defendtime", server::now() / 1000 + 7200);
    const Place horde = nearest(server::Horde, 1);
    server->step([&] {
        // The horde returns after half an hour and is there when the troops arrive after an hour.
        // Beaten then, it comes again half an hour later, well before the start.
        send(server::Errand::AttackPlayer, home("2"), "2", 1);
        world().use(horde, 1); // it comes back in half an hour
        send(server::Errand::FightHorde, horde, "", 1);
    });
    // The client of the base class is taken care of by stop(), this one isn't.
    other.reset();
    stop();
    pass(4 * 3600);
    start();
    EXPECT_EQ(server::mailbox::list(player("2"), server::mailbox::Reports).size(), 0u);
    EXPECT_TRUE(report(player())["win"].toFlag());
    EXPECT_EQ(world().at(horde).kind, server::Horde) << "they have come a second time";
}

/// The wars of an alliance, as its members are told of them.
class Wars : public Neighbours {
protected:
    void SetUp() override
    {
        Neighbours::SetUp();
        lowerShields();
        server::membership::found(player("1"), {});
        server::membership::enter(*server, *server->alliances().of("1"), "2");
        // Both get the building for guests and the one for rallies, so that either can be host or
        // leader.
        for (const char* uid : {"1", "2"}) {
            player(uid).city.put({8, 10, 1});
            player(uid).city.put({9, 19, 1});
            player(uid).stock.addGold(1000);
        }
        // An empty step lets the server send out the news of what was changed by hand. hear() then
        // takes it, and the tests begin with empty queues.
        server->step([] {});
        hear();
    }
    void hear()
    {
        client->receive();
        other->receive();
    }
    static Value units(const char* host, int type, int count)
    {
        // Tests that give orders of another kind take only the bullet list out of this; host and
        // type don't matter then.
        return Value::object(
            {{"username", host}, {"type", type}, {"bullet", Value::list({Value::object({{"id", 1}, {"count", count}})})}});
    }
    static Value item(int id, const std::string& target)
    {
        // Serves for buying and for using. The target is a march, a place or a name, depending on
        // the item.
        return Value::object({{"id", id}, {"num", 1}, {"useNow", 1}, {"param", target}});
    }
    static int openSlots(const Value& details)
    {
        int open = 0;
        // A place with status 0 is open; one that is taken has another status and isn't counted.
        for (const Value& slot : details["column"].items())
            open += slot["status"].toInt() == 0;
        return open;
    }
};

TEST_F(Wars, AlliesSeeAnAttackComeAndHurryToHelp)
{
    // The id is copied at once, as it is needed until the end of the test, when the raid is gone.
    const std::string raid = world().raids.send(player(), 0.5).id;
    server->step([] {});
    const auto told = other->receive();
    const Value war = find(told, Protocol::S_WAR_LIST)["defList_add"];
    EXPECT_EQ(war["pointId"].toText(), raid);
    EXPECT_EQ(war["tname"].toText(), "1");
    EXPECT_EQ(war["state"].toInt(), 9);
    // 40 is what building 10 of level 1 has room for, as for any guest.
    EXPECT_EQ(war["maxNum"].toInt(), 40);
    EXPECT_EQ(find(told, Protocol::S_MESSANGE_BALL)["rally_RD"].toInt(), 1);
    const Value rows = find(other->ask(Protocol::C_ALLIANCE_BATTLE_LOG_STATE, Value::object({{"view_type", 2}})),
                            Protocol::S_ALLIANCE_BATTLE_LOG_STATE);
    EXPECT_EQ(rows["info"].size(), 1u);

    // Makes room for the news of the help, which the host hears without asking.
    client->receive();
    other->ask(Protocol::C_WAR_HELP, units("1", 8, 30));
    auto news = client->receive();
    const Value helper = find(news, Protocol::S_WAR_HELP_LIST)["add"];
    EXPECT_EQ(find(news, Protocol::S_WAR_LIST)["defList_update"]["curNum"].toInt(), 30);
    EXPECT_EQ(helper["bullets"][0]["count"].toInt(), 30);
    // The one who waits for them may hurry them; a stranger may not.
    const Value faster =
        find(client->ask(Protocol::C_BUY_ITEM, item(1161, helper["helpId"].toText())), Protocol::S_WAR_HELP_LIST);
    EXPECT_EQ(faster["update"]["remain_time"].toInt(), helper["remain_time"].toInt() - 10);
    // Here player 2 tries the same item on the raid, which is neither his nor on its way to him.
    EXPECT_EQ(refusal(other->ask(Protocol::C_BUY_ITEM, item(1161, raid))), "not_allowed");

    pass(faster["update"]["remain_time"].toNumber());
    news = client->receive();
    EXPECT_EQ(find(news, Protocol::S_WAR_HELP_LIST)["update"]["remain_time"].toInt(), 0);
    EXPECT_EQ(find(news, Protocol::S_NORMAL_HELP_LIST).size(), 1u);
    // The host sends his guests away, and the answer itself already shows both lists without them.
    const auto left = client->ask(Protocol::C_SEND_BACK_ARMY, Value::object());
    EXPECT_EQ(find(left, Protocol::S_WAR_HELP_LIST)["list"].size(), 0u);
    EXPECT_EQ(find(left, Protocol::S_NORMAL_HELP_LIST).size(), 0u);
    other->receive();
    pass(200);
    // The end of a war is told by its id alone.
    EXPECT_EQ(find(other->receive(), Protocol::S_WAR_LIST)["defList_del"].toText(), raid);
    EXPECT_EQ(answer(Protocol::C_WAR_LIST, Value::object({{"type", 2}}), Protocol::S_WAR_LIST)["defList"].size(), 0u);
}

TEST_F(Wars, NobodyIsThereAfterATeleport)
{
    world().raids.send(player(), 0.5);
    EXPECT_EQ(find(other->receive(), Protocol::S_WAR_LIST)["defList_add"]["tname"].toText(), "1");
    // 30 tiles or more, so that the base really is somewhere else.
    const Place land = nearest(server::EmptyLand, 0, 30);
    const std::string where = "1_" + std::to_string(land.x) + "_" + std::to_string(land.y);
    player().items.add(1021, 1);
    ASSERT_EQ(refusal(client->ask(Protocol::C_USE_ITEM, item(1021, where))), "");
    const auto told = other->receive();
    const Value wars = find(told, Protocol::S_WAR_LIST)["defList"];
    // An empty list is not the same as none: without a list the old wars would remain on show.
    EXPECT_TRUE(wars.isList() && wars.empty());
    // More than one badge message may come, and it is enough that one of them brings the number to
    // zero.
    EXPECT_TRUE(std::ranges::any_of(told, [](const auto& message) {
        return message.head == Protocol::S_MESSANGE_BALL && message.body["rally_RD"].equals(0);
    })) << "the badge of the wars stays";
}

/// Whoever stands by an ally, a player or a resident, fights for him and learns what it has cost.
TEST_F(Wars, GuestsFightForTheirHost)
{
    const Place there = nearest(server::PlayerBase, 1, 6);
    // A player and a resident as hosts, each once against 10 and once against 50,000. The guests
    // stay in the first case and are wiped out in the second.
    for (const std::string& host : {std::string("1"), server::locals::nameAt(there)})
        for (const int attackers : {10, 50'000}) {
            SCOPED_TRACE(host + " " + std::to_string(attackers));
            server::Counts(player("2"), "bullets").add(1, 40 - server::Counts(player("2"), "bullets").of(1));
            server::March guest;
            guest.errand = server::Errand::Reinforce;
            guest.target = host;
            guest.from = home("2");
            guest.to = host == "1" ? home() : there;
            guest.troops = {{1, 40}};
            const std::string id = world().marches.send(player("2"), guest, 1).id;
            pass(1);
            server::March attacker;
            // The attacker is always the other one of the two: the resident attacks player 1, and
            // player 1 attacks the resident.
            attacker.owner = host == "1" ? server::locals::nameAt(there) : "1";
            attacker.errand = server::Errand::AttackPlayer;
            attacker.from = attacker.to = guest.to;
            attacker.target = host;
            attacker.troops = {{1, attackers}};
            // Starts and ends at the base under attack and takes one second, so the guests, who
            // needed one second as well, are there already.
            server->step([&] { world().marches.begin(world().marches.named(player(), attacker), 1); });
            hear();
            pass(1);
            const Value told = find(other->receive(), Protocol::S_TROOP_MOVE);
            EXPECT_EQ(told["uid"].toText(), id);
            const Value defence = report(player("2"))["client"]["def"];
            // State 8 stands by the host, state 1 is on its way home.
            EXPECT_EQ(told["state"].toInt(), attackers == 10 ? 8 : 1) << "nobody is left";
            // At least 40, as the troops of the host are counted in the same defence.
            EXPECT_GE(defence["troops"].toInt(), 40);
            // Clears away the guests who are left, or they would fight in the next round too.
            for (server::March* march : world().marches.of("2"))
                server->step([&] { world().marches.remove(*march); });
        }
}

TEST_F(Wars, ARallyHasPlacesThatAreTakenAndOpened)
{
    const Place target = nearest(server::PlayerBase, 1, 6); // the ally lives nearer
    Value order = Value::object({{"c", 1}, {"x", target.x}, {"y", target.y}, {"heroId", "2h0"}, {"time", 300}});
    // Only the list of units is taken; the host and the type are fillers.
    order.set("bullet", units("", 0, 10)["bullet"]);
    ASSERT_EQ(refusal(other->ask(Protocol::C_WAR_RALLY, order)), "");
    const auto told = client->receive();
    const Value war = find(told, Protocol::S_WAR_LIST)["attList_add"];
    EXPECT_EQ(war["state"].toInt(), 6);
    EXPECT_EQ(find(told, Protocol::S_WAR_NOTICE)["frole"].toText(), player("2").profile()["role"].toText());
    const std::string id = war["pointId"].toText();
    const auto details = [&] {
        return answer(Protocol::C_WAR_HELP_LIST, Value::object({{"mid", id}}), Protocol::S_WAR_HELP_LIST);
    };
    EXPECT_EQ(openSlots(details()), 5);
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP_LIST, Value::object({{"mid", "1m77"}}))), "not_found");

    // One of one's own is taken first, and is nobody else's.
    const struct {
        // Tried from the top down. The first two succeed and open a place each. A place that
        // doesn't exist, a rally without the mark for a place, and an unknown rally are not found,
        // and the leader can't open one in his own.
        Client* who;
        std::string target;
        const char* refusal;
    } kFlags[] = {{client.get(), id + "_1", ""},
                  {client.get(), id + "_", ""},
                  {client.get(), id + "_2", "not_found"},
                  {client.get(), id, "not_found"},
                  {other.get(), id + "_2", "not_possible"},
                  {other.get(), "1m77_", "not_found"}};
    for (const auto& flag : kFlags)
        EXPECT_EQ(refusal(flag.who->ask(Protocol::C_BUY_ITEM, item(1024, flag.target))), flag.refusal) << flag.target;
    EXPECT_EQ(details()["column"][5]["role"].toText(), player().profile()["role"].toText());

    client->receive();
    other->ask(Protocol::C_USE_ITEM, item(1017, "Bertha"));
    // A new name of the leader reaches the ally through the list of wars, without being asked for.
    EXPECT_EQ(find(client->receive(), Protocol::S_WAR_LIST)["attList_update"]["frole"].toText(), "Bertha");

    // Moves the departure to a second from now, too soon for anybody to arrive, and puts the old
    // time back afterwards.
    const auto leaves = std::exchange(world().marches.find(id)->end, server::now() + 1000);
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, units("2", 7, 20))), "rally_too_late");
    world().marches.find(id)->end = leaves;
    client->ask(Protocol::C_WAR_HELP, units("2", 7, 20));
    const Value joined = details();
    // Five at the beginning, two opened and one taken: 5 + 2 - 1 = 6.
    EXPECT_EQ(openSlots(joined), 6);
    EXPECT_EQ(joined["column"][5]["status"].toInt(), 1);
    EXPECT_EQ(joined["top"]["curNum"].toInt(), 30);
    // start() makes only the client of player 1 anew. From here on all requests go through it, and
    // the rally is reached through the world.
    stop(); // what was paid for outlasts the server
    start();
    client->login("1");
    EXPECT_EQ(openSlots(details()), 6);

    player().city.put({1, server::MeetingHall, 3}); // for a second march
    const Value second = find(client->ask(Protocol::C_WAR_HELP, units("2", 7, 5)), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(openSlots(details()), 5);
    client->ask(Protocol::C_CALL_BACK_TROOP, Value::object({{"mid", second["uid"]}}));
    EXPECT_EQ(openSlots(details()), 6) << "the other one holds only its own";

    // All places now belong to the leader, so that none is open to player 1 although the rally has
    // room for more troops.
    for (server::Slot& slot : world().marches.find(id)->slots)
        slot.owner = "2";
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, units("2", 7, 5))), "rally_no_slot");
    // One second short of the 300. The news up to here is taken, so that what is heard next comes
    // from the departure.
    pass(299);
    client->receive();
    pass(1);
    EXPECT_EQ(find(client->receive(), Protocol::S_WAR_LIST)["attList_update"]["state"].toInt(), 9);
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, units("2", 7, 5))), "rally_too_late");
    EXPECT_EQ(refusal(client->ask(Protocol::C_BUY_ITEM, item(1024, id + "_"))), "not_found");
    pass(3600);
    // 10 of the leader and 20 of the ally fought as one.
    EXPECT_EQ(report(player())["client"]["atk"]["troops"].toInt(), 30);
    EXPECT_TRUE(world().marches.all().empty());
}

/// Leader and allies alike, from the order to the fight. Only the dead may be fought under a shield.
TEST_F(Wars, NobodyAttacksUnderAShield)
{
    // Shields end at a second, while the clock gives milliseconds.
    const auto shielded = [this](const char* uid) { return server::Resident::of(player(uid)).shield > server::now() / 1000; };
    const auto raise = [this](Client& who) { return refusal(who.ask(Protocol::C_BUY_ITEM, item(1031, ""))); };
    for (const int kind : {server::EliteBoss, server::PlayerBase}) {
        SCOPED_TRACE(kind);
        const bool isBoss = kind == server::EliteBoss;
        const Place target = nearest(kind, 1, 6);
        Value order = Value::object(
            {{"c", 1}, {"x", target.x}, {"y", target.y}, {"heroId", "2h0"}, {"time", 300}, {"isBoss", isBoss ? 1 : 0}});
        order.set("bullet", units("", 0, 10)["bullet"]);
        // Both raise a shield before the order. Against a base the leader loses his with the order
        // and the ally his by joining; against a boss both keep them.
        for (Client* who : {client.get(), other.get()})
            EXPECT_EQ(raise(*who), "");
        ASSERT_EQ(refusal(other->ask(Protocol::C_WAR_RALLY, order)), "");
        EXPECT_EQ(shielded("2"), isBoss);
        EXPECT_TRUE(shielded("1"));
        ASSERT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, units("2", 7, 20))), "");
        EXPECT_EQ(shielded("1"), isBoss);
        // 0 and 250 lie within the 300 seconds of gathering, 310 is after the departure. The
        // refusal has to hold in all three cases.
        for (const double seconds : {0, 250, 60}) { // as it gathers, and on its way
            pass(seconds);
            for (Client* who : {client.get(), other.get()})
                EXPECT_EQ(raise(*who), isBoss ? "" : "shield_attack") << seconds;
        }
        // Everybody is home after two hours. The shields go down again for the round against the
        // base.
        pass(7200);
        ASSERT_TRUE(world().marches.all().empty());
        lowerShields();
    }
    EXPECT_EQ(raise(*client), "");
}

/// The machine slept as the rally set out, so that part of the way is done.
TEST_F(Wars, WhoWakesLateSeesHowLongHisTroopsStillNeed)
{
    const Place target = nearest(server::PlayerBase, 1, 6);
    Value order = Value::object({{"c", 1}, {"x", target.x}, {"y", target.y}, {"heroId", "2h0"}, {"time", 300}, {"isBoss", 0}});
    order.set("bullet", units("", 0, 10)["bullet"]);
    ASSERT_EQ(refusal(other->ask(Protocol::C_WAR_RALLY, order)), "");
    const std::string own = find(client->ask(Protocol::C_WAR_HELP, units("2", 7, 20)), Protocol::S_TROOP_MOVE)["uid"].toText();
    pass(290);
    hear();
    // The clock jumps 30 seconds ahead with 10 to go until the departure. When the rally sets out,
    // about 20 seconds of its way are behind it already.
    server::notBefore(server::now() + 30'000);
    pass(10);
    // An ally's march has no way of its own in a rally, so the one that carries it is looked up.
    const server::March& rally = server::rallies::wayOf(world(), *world().marches.find(own));
    ASSERT_TRUE(rally.isMoving());
    for (Client* who : {client.get(), other.get()}) {
        int left = 0;
        for (const Message& message : who->receive())
            if (message.head == Protocol::S_TROOP_MOVE)
                left = message.body["remain_time"].toInt();
        EXPECT_NEAR(left, static_cast<double>(rally.end - server::now()) / 1000, 1);
    }
}

TEST_F(Wars, ResidentsStandByTheirAllies)
{
    server::Fellows& fellows = server->fellows();
    // Neither can help while the alliance has no residents.
    EXPECT_FALSE(fellows.join(player()) || fellows.rally(player())) << "nobody is there";
    // Fellows are switched off in the fixture, so their applications are made by hand, six of
    // them.
    for (int i = 0; i < 6; ++i)
        fellows.apply(player());
    EXPECT_FALSE(fellows.join(player())) << "there is no war";
    // The raid is the war that join() was missing a moment ago.
    world().raids.send(player(), 0.5);
    EXPECT_TRUE(fellows.join(player()));
    EXPECT_TRUE(fellows.rally(player()));
    hear();
    pass(60);
    EXPECT_EQ(find(client->receive(), Protocol::S_NORMAL_HELP_LIST).size(), 1u);
    const Value rally = answer(Protocol::C_WAR_LIST, Value::object({{"type", 1}}), Protocol::S_WAR_LIST)["attList"][0];
    // There has to be time for the slowest way, 15 seconds for each tile between the two bases, or
    // player 1 could never join.
    EXPECT_GT(rally["remain_time"].toNumber(), 15 * distance(home(), server::locals::placeOf(rally["fname"].toText()).value()));
    EXPECT_EQ(refusal(client->ask(Protocol::C_WAR_HELP, units(rally["fname"].toText().c_str(), 7, 10))), "");
    pass(36'000);
    EXPECT_TRUE(world().marches.all().empty()) << "they don't stay for ever";
}

/// A resident calls his allies to a neighbour who joins them on the way: they turn back without a fight.
TEST_F(World, ResidentsLeadRalliesAndSpareNewFriends)
{
    player().city.put({9, 19, 1});
    server::membership::found(player(), {});
    auto& alliance = *server->alliances().of("1");
    // The target is at least a tile farther off than the leader, which makes sure that they are
    // two different bases.
    const Place place = nearest(server::PlayerBase, 1, 2), target = nearest(server::PlayerBase, 1, distance(place, home()) + 1);
    const std::string leader = server::locals::nameAt(place), victim = server::locals::nameAt(target);
    // In the first round only the leader is an ally, and there is a fight. In the second the
    // victim enters too, after the troops were sent.
    for (const bool befriended : {false, true}) {
        SCOPED_TRACE(befriended);
        if (!befriended)
            server::membership::enter(*server, alliance, leader);
        server::March rally;
        rally.owner = leader;
        rally.errand = server::Errand::GatherRally;
        rally.from = place;
        rally.to = target;
        rally.target = victim;
        rally.troops = {{1, 60}};
        rally.total = 20'000;
        // The rally is put into its waiting state for an hour, long enough for the units of player
        // 1 to join.
        server->step([&] { world().marches.prepare(world().marches.named(player(), rally), 3600); });
        const Value units = Value::list({Value::object({{"id", 1}, {"count", 30}})});
        const auto joined =
            client->ask(Protocol::C_WAR_HELP, Value::object({{"username", leader}, {"type", 7}, {"bullet", units}}));
        ASSERT_EQ(refusal(joined), "");
        const auto reports = server::mailbox::list(player(), server::mailbox::Reports).size();
        if (befriended)
            server::membership::enter(*server, alliance, victim);
        pass(3600);
        pass(3600);
        pass(3600);
        EXPECT_TRUE(world().marches.all().empty());
        // One more report after the fight, none after turning back. The next line therefore reads
        // the report of the first round both times: 60 of the leader and 30 of the player.
        EXPECT_EQ(server::mailbox::list(player(), server::mailbox::Reports).size(), reports + (befriended ? 0 : 1));
        EXPECT_EQ(report(player())["client"]["atk"]["troops"].toInt(), 90);
        server::Counts(player(), "bullets").add(1, 60 - troops());
    }
}

TEST_F(World, RaidsComeFromNeighboursAndOnlyToThoseWhoCanBearThem)
{
    // Without the shield the four quiet hours can be due only to the size of the base.
    player().profile().set("defendtime", 0);
    pass(14'400);
    EXPECT_TRUE(world().marches.all().empty()); // a small base is left alone
    // A reference into the world, good until stop(); the id is compared before that, and the way
    // is kept as a number.
    const auto& raid = world().raids.send(player(), 0.5);
    const Value warning = find(client->receive(), Protocol::S_WATCH)[0];
    EXPECT_EQ(warning["mid"].toText(), raid.id);
    const double way = warning["totalTime"].toNumber();
    stop(); // also such a march survives a restart
    start();
    EXPECT_EQ(find(client->login("1"), Protocol::S_WATCH).size(), 1u);
    pass(way + 1);
    EXPECT_TRUE(report(player())["win"].toFlag());
    EXPECT_LT(troops(), 60);
    pass(way + 1);
    EXPECT_TRUE(world().marches.all().empty());
    EXPECT_TRUE(world().marches.all().empty());
}

TEST_F(World, ManyMarchesFindNoMoreInABaseThanOne)
{
    for (const int marches : {1, 4}) {
        // The vector has its full size from the start, because pointers into it are kept for the
        // allies.
        std::vector<server::March> all(static_cast<std::size_t>(marches));
        std::vector<server::March*> allies;
        for (server::March& march : all) {
            march.owner = "1";
            march.troops[1] = 100'000;
            march.to = nearest(server::PlayerBase);
            allies.push_back(&march);
        }
        // The first march leads the attack and is passed on its own, so it must not be among the
        // allies as well.
        allies.erase(allies.begin());
        const int level = world().at(all[0].to).level;
        server->step([&] { server::battles::againstBase(world(), all[0], allies); });
        double food = 0;
        for (const server::March& march : all)
            food += march.cargo["res"][1].toNumber();
        // Half of the stock is all that can be taken, no matter how many share it. Each march may
        // be off by one through rounding.
        EXPECT_NEAR(food, static_cast<double>(server::locals::stock(level)) / 2, marches);
        pass(5 * 3600); // until there is something again
    }
}

TEST_F(World, BasesOfTheServersOwnCanBeRobbedOnce)
{
    const Place base = nearest(server::PlayerBase, 1);
    const auto attack = [&] {
        server::March army;
        army.errand = server::Errand::AttackPlayer;
        army.target = server::locals::nameAt(base);
        army.from = home();
        army.to = base;
        army.troops = {{1, 1000}};
        world().marches.send(player(), army, 10);
        // Ten seconds there, ten back and one to spare.
        pass(21);
        return report(player());
    };
    const auto fallen = [](const Value& report) {
        return report["client"]["def"]["troops"].toInt() - report["client"]["def"]["survival"].toInt();
    };
    // The full garrison, as the measure for all that may fall in a day.
    const int all = server::countOf(world().garrison(server::locals::at(base)));
    for (int day = 0; day < 2; ++day) {
        const Value first = attack();
        ASSERT_TRUE(first["win"].toFlag());
        EXPECT_GT(first["res"]["food"].toInt(), 0);
        int sum = fallen(first);
        // The stock is empty after the first attack, and the fallen of all 21 together can't be
        // more than there were.
        for (int i = 0; i < 20; ++i) {
            const Value again = attack();
            EXPECT_FALSE(again["res"].has("food"));
            sum += fallen(again);
        }
        EXPECT_LE(sum, all) << "nobody falls twice";
        // The losses are stored: a restart must not fill the garrison up. Four hours without an
        // attack do.
        stop();
        start();
        EXPECT_LT(server::countOf(world().garrison(server::locals::at(base))), all);
        pass(4 * 3600);
        EXPECT_EQ(server::countOf(world().garrison(server::locals::at(base))), all);
    }
}

TEST_F(World, ScoutsTellWhatTheResearchReads)
{
    const Place base = nearest(server::PlayerBase);
    const Value place = Value::object({{"c", 1}, {"x", base.x}, {"y", base.y}});
    // A scout needs research first, which the next lines supply. At {0, 0} there is nothing to
    // scout at all.
    EXPECT_EQ(refusal(client->ask(Protocol::C_SURE_SCOUT, place)), "condition_not_met");
    EXPECT_EQ(refusal(client->ask(Protocol::C_MAP_SCOUT, Value::object({{"c", 1}, {"x", 0}, {"y", 0}}))), "not_found");
    player().part("techs").set("1", 2);
    const auto money = player().stock.amount(server::Money);
    // Asks for the price without paying. The job that follows must take just this time and cost
    // just this much.
    const Value price = answer(Protocol::C_MAP_SCOUT, place, Protocol::S_MAP_SCOUT);
    const Value job = answer(Protocol::C_SURE_SCOUT, place, Protocol::S_MAP_SCOUT_UPDATE)["scoutcd"][0];
    EXPECT_EQ(job["eTime"].toInt(), price["time"].toInt());
    EXPECT_EQ(player().stock.amount(server::Money), money - price["cost"].toInt());
    pass(price["time"].toNumber());
    EXPECT_EQ(
        answer(Protocol::C_SCOUT__TIME_UP, Value::object({{"id", job["id"]}}), Protocol::S_MAP_SCOUT_UPDATE)["scoutcd"].size(),
        0u);
    const Value report = ::report(player());
    EXPECT_EQ(report["tex_body"]["x"].toInt(), base.x);
    EXPECT_GT(report["res"]["food"].toInt(), 0);
    EXPECT_GT(report["totalNum"].toInt(), 0);
}

TEST_F(World, WeakHordesWaitAroundEveryNewcomer)
{
    // Reckoned from the land alone, without logging anybody in, for the first 400 bases.
    for (int number = 0; number < 400; ++number) {
        const Place base = server::land::newcomersBase(number);
        std::set<int> levels;
        bool nextDoor = false; // in sight as the map opens
        for (int x = base.x - 3; x <= base.x + 3; ++x)
            for (int y = base.y - 3; y <= base.y + 3; ++y)
                if (const auto thing = server::land::at({x, y}); thing.kind == server::Horde && distance({x, y}, base) <= 3) {
                    levels.insert(thing.level);
                    nextDoor |= thing.level == 1 && std::abs(x - base.x) <= 1;
                }
        for (const int level : {1, 2, 3, 4, 5})
            EXPECT_TRUE(levels.contains(level)) << number;
        EXPECT_TRUE(nextDoor) << number;
    }
}

TEST_F(World, BasesMoveWithATeleport)
{
    const Place before = home(), land = nearest(server::EmptyLand, 0, 30);
    const auto teleport = [&](const Place& to) {
        const std::string param = "1_" + std::to_string(to.x) + "_" + std::to_string(to.y);
        return client->ask(Protocol::C_BUY_ITEM, Value::object({{"id", 1021}, {"num", 1}, {"useNow", 1}, {"param", param}}));
    };
    EXPECT_EQ(refusal(teleport(nearest(server::Horde))), "plot_taken");
    server::March camp;
    camp.owner = "1";
    camp.id = "1m99";
    // A march that is prepared but doesn't move counts as being out, too.
    server->step([&] { world().marches.prepare(camp, 600); });
    EXPECT_EQ(refusal(teleport(land)), "marches_out");
    server->step([&] { world().marches.remove(*world().marches.find("1m99")); });
    // Read after the two refusals, so that the 50 are the price of the teleport that succeeds.
    const auto gold = player().stock.gold();
    EXPECT_EQ(find(teleport(land), Protocol::S_PLAYER_DATA)["x"].toInt(), land.x);
    EXPECT_EQ(player().stock.gold(), gold - 50);
    EXPECT_EQ(home(), land);
    // The old place is given up, or the player would stand on the map twice. After a restart the
    // new one must be found again from what was stored.
    EXPECT_FALSE(world().bases().contains(before.id()));
    stop();
    start();
    EXPECT_EQ(world().bases().at(land.id()), "1");
}

TEST_F(World, BookmarksRankingsAndNotifications)
{
    const auto marks = [&](int head, const char* body) {
        return answer(head, json(body), Protocol::S_SEND_BOOK_MARK)["bookmarks"];
    };
    marks(Protocol::C_GET_ADD_BOOK_MARK, R"({"c":1,"x":5,"y":6,"name":"one","icon":1})");
    // The same place again replaces the bookmark instead of adding one. The icon 9 is brought down
    // to 2, and c comes back as k.
    const Value replaced = marks(Protocol::C_GET_ADD_BOOK_MARK, R"({"c":1,"x":5,"y":6,"name":"two","icon":9})");
    ASSERT_EQ(replaced.size(), 1u);
    EXPECT_EQ(rt::json::write(replaced[0]), R"({"k":1,"x":5,"y":6,"icon":2,"name":"two"})");
    EXPECT_EQ(marks(Protocol::C_GET_DEL_BOOK_MARK, R"({"k":1,"x":5,"y":6})").size(), 0u);

    const Value overview = answer(Protocol::C_THUMB_MAP_DATA, json("{}"), Protocol::S_THUMB_MAP_DATA)["position"];
    ASSERT_EQ(overview.size(), 1u);
    EXPECT_EQ(overview[0]["X"].toInt(), home().x);

    const Value players = answer(Protocol::C_SEND_RANK_PLAYER, json("{}"), Protocol::S_SEND_RANK_PLAYER);
    // The last of all, since the rank equals the number of players.
    EXPECT_EQ(players["rank"].toInt(), players["totle"].toInt()); // a beginner
    EXPECT_GE(players["list"][0]["power"].toNumber(), players["list"][1]["power"].toNumber());
    EXPECT_EQ(answer(Protocol::C_SEND_RANK_LEGION, json("{}"), Protocol::S_SEND_RANK_LEGION)["rank"].toInt(), 0);

    const auto wanted = [&] {
        return answer(Protocol::C_GET_NOTIFICATION, Value(), Protocol::S_RECEIVE_NOTIFICATION)["key"].toText();
    };
    EXPECT_EQ(wanted(), "1;2");
    // Only what is known is kept: of 2 and 7 the 2 remains. A single 0 is stored as it is and
    // doesn't bring back the first setting.
    client->ask(Protocol::C_NOTIFICATION, json(R"({"key":"2;7"})"));
    EXPECT_EQ(wanted(), "2");
    client->ask(Protocol::C_NOTIFICATION, json(R"({"key":"0"})"));
    EXPECT_EQ(wanted(), "0");
}

} // namespace
