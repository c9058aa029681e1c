/*
 * Checks that rows of the content tables for research, skills, buffs and equipment each change
 * something a player can measure. A figure is a function that does a deed and returns a number
 * where more is better; checkAll puts the players back to a snapshot, applies the weaker state,
 * measures, puts them back again, applies the stronger state and expects a larger number. Most
 * figures go through a real request of the client or a battle, march or gathering run on the
 * server. Buildings and VIP are checked in another way, by recording which of their fields the
 * shared rules read. The last test looks at income when a bonus ran out in the middle of the
 * counted time.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <map>
#include <set>

#include "Fixture.h"
#include "Paths.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Crafting.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/Scouts.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Map.h"
#include "protocol/Troops.h"
#include "rules/Bonuses.h"
#include "rules/Limits.h"
#include "rules/Stores.h"
#include "runtime/core/Loop.h"

using namespace test;

namespace {

/// Two great bases of the real game. Each figure is what comes of a deed of the first player; more is better.
class Bonuses : public testing::Test {
protected:
    using Figure = std::function<double()>;

    void SetUp() override
    {
        // The loop is reset before the server starts, so that nothing left by an earlier test runs
        // into this one.
        rt::Loop::reset(true);
        server = server::LocalServer::start({.application = contentDir(), .raids = false, .fellows = false});
        // GTEST_SKIP returns from here, so the client and the snapshot don't exist after it. The
        // test body is then left out, but TearDown still runs.
        if (!server)
            GTEST_SKIP() << "the content is not packed";
        client = std::make_unique<Client>(server->gamePort());
        client->login("1");
        server->step([this] { server->enter("2"); });
        for (const char* uid : {"1", "2"}) {
            server::Player& who = player(uid);
            who.state.set("builds", Value::object());
            constexpr int types[] = {1, 4, 5, 6, 7, 11, 13, 14, 15, 16, 17};
            // Types below 14 except 11 stand at i + 1, the others at 100 + i. So type 7 (i = 4)
            // goes to 5, type 11 (i = 5) to 105 and type 13 (i = 6) to 7. This leaves 6 as the
            // lowest number that none of them uses, and time() needs such a free plot for what it
            // builds.
            for (int i = 0; i < static_cast<int>(std::size(types)); ++i)
                who.city.put({types[i] < 14 && types[i] != 11 ? i + 1 : 100 + i, types[i], 15});
            who.profile().set("defendtime", 0);
            // Stocks must be well filled: requests are paid from them, and fight() reads robbery
            // as a drop in the victim's food.
            for (const auto resource : server::kResources)
                who.part("stock").set(resource, 3e5);
            // Taken last, so that startAnew returns to the great base and not to a new player's.
            // It must be a clone, or later changes to the state would change the snapshot too.
            start[uid] = who.state.read().clone();
        }
    }
    void TearDown() override
    {
        // The client goes before the server it is connected to. After a skipped SetUp both are
        // empty, hence the check below.
        client.reset();
        if (server)
            server->dispose();
    }

    server::Player& player(const std::string& uid = "1") { return *server->player(uid); }
    server::World& world() { return server->world(); }
    server::Place home(const std::string& uid) { return server::Resident::of(player(uid)).base; }

    void startAnew()
    {
        // Only what the players' states hold is put back. What a figure leaves in the world
        // itself, such as a march, it has to clear away on its own.
        for (const auto& [uid, state] : start) {
            // The keys come from a clone because the loop removes them from the state while it
            // runs. Removing first also drops keys that a deed has added and the snapshot doesn't
            // know.
            for (const std::string& key : player(uid).state.read().clone().keys())
                player(uid).state.remove(key);
            // A clone again, since the same snapshot serves for two measurements of each row.
            for (const std::string& key : state.keys())
                player(uid).state.set(key, state[key].clone());
        }
    }

    /// Less time is better.
    Figure time(server::Job job, int head, int id)
    {
        // The arguments are captured by value because the figure is called long after time() has
        // returned. The plot is looked for at each call, when the city has just been put back.
        return [=, this] {
            int plot = 1;
            while (!player().city.isFree(plot))
                ++plot;
            // One request serves for building, research, troops and traps: it carries the id, the
            // number and the place together, whichever of them a head reads.
            const Value request = Value::object({{"id", id}, {"num", 10}, {"pos", plot}});
            EXPECT_EQ(refusal(client->ask(head, request)), "");
            // The length is read from the job the server has opened, so it holds what the bonuses
            // really made of it. The job is ended at once and not waited for.
            const auto seconds = static_cast<double>(player().jobs.total(job));
            player().jobs.end(job);
            // Negated to keep more as better: 900 seconds give -900, and 600 seconds give -600,
            // which is greater.
            return -seconds;
        };
    }
    Figure income(server::Resource resource)
    {
        return [=, this] {
            // This is a handle on the player's own stock, not a copy, so what is set here is what
            // accrue() sees.
            Value stock = player().part("stock");
            stock.set(server::kResources[resource], 0);
            // An hour in milliseconds. With the stock at zero and its time moved back, accrue()
            // brings in just one hour, and the amount read afterwards is the income itself.
            stock.set("at", stock["at"].toNumber() - 3'600'000);
            player().stock.accrue();
            return static_cast<double>(player().stock.amount(resource));
        };
    }

    struct Fight {
        server::March march;
        // Units missing from the attacker's march, units of that kind left to the victim,
        // experience won by the attacker's hero, and food taken from the victim.
        double lost, defenders, learnt, stolen;
    };
    /// 10,000 units of a kind go against others in a base.
    Fight fight(const std::string& attacker, int unit, int others, int traps = 0)
    {
        // There are only two players, so the victim is whichever of them doesn't attack.
        server::Player& victim = player(attacker == "1" ? "2" : "1");
        server::March march;
        march.id = attacker + "m0";
        march.owner = attacker;
        march.errand = server::Errand::AttackPlayer;
        march.from = home(attacker);
        march.to = home(victim.uid);
        march.hero = server::heroes::find(player(attacker))["uid"].toText();
        march.troops = {{unit, 10'000}};
        // The defenders are of the same kind as the attackers, and they are added to what the
        // victim has already.
        server::Counts(victim, "bullets").add(unit, others);
        server::Counts(victim, "traps").add(1, traps);
        // Food and experience are read before the battle, since the results are differences. Both
        // belong to the state that the battle changes.
        const auto food = victim.stock.amount(server::Food);
        const double learnt = server::heroes::find(player(attacker))["exp"].toNumber();
        // The battle works on this very march: its troops shrink and its wounded are filled in,
        // and both are read after the step.
        server->step([&] { server::battles::againstBase(world(), march); });
        // If 7,000 of the 10,000 are still in the march, lost is 3,000 and attack() returns
        // -3,000. The wounded are kept apart in march.wounded.
        return {march, 10'000.0 - static_cast<double>(server::countOf(march.troops)),
                static_cast<double>(server::Counts(victim, "bullets").of(unit)),
                server::heroes::find(player(attacker))["exp"].toNumber() - learnt,
                static_cast<double>(food - victim.stock.amount(server::Food))};
    }
    /// What remains of troops that attack.
    Figure attack(int unit = 101)
    {
        // The other side has 8,000 to the attacker's 10,000, so that the fight costs both
        // something and a bonus has losses to change.
        return [=, this] { return -fight("1", unit, 8'000).lost; };
    }
    /// What remains of troops at home.
    Figure defence(int traps = 0)
    {
        // Here player 2 attacks and player 1, who has the bonus, defends. Rows that concern traps
        // pass a number of them, as without traps such a bonus would change nothing.
        return [=, this] { return fight("2", 101, 8'000, traps).defenders; };
    }

    /// With the hero at their head.
    double way()
    {
        const server::Place base = home("1");
        // The search for a free place starts 30 to the east and goes on along the same row, so the
        // distance isn't known beforehand.
        server::Place free{base.x + 30, base.y};
        while (!world().isFree(free))
            ++free.x;
        // Set and not added, so that there are surely enough units at home for the 10 that are
        // sent.
        player().part("bullets").set("101", 100);
        const Value troops = Value::list({Value::object({{"id", 101}, {"count", 10}})});
        const Value sent =
            find(client->ask(Protocol::C_HERO_MISSION, Value::object({{"c", 1},
                                                                      {"x", free.x},
                                                                      {"y", free.y},
                                                                      {"heroId", server::heroes::find(player())["uid"]},
                                                                      {"bullet", troops}})),
                 Protocol::S_TROOP_MOVE);
        EXPECT_FALSE(sent.isNull());
        // startAnew doesn't touch the world's marches, so this one is removed by hand. Otherwise
        // it would still be on its way at the second measurement.
        server->step([&] { world().marches.remove(*world().marches.find(sent["uid"].toText())); });
        // Time for one unit of distance, as the place found may differ between two calls. A total
        // of 60 over a distance of 30 gives -2, and a faster march gives a number nearer to zero.
        return -sent["total_time"].toNumber() / std::hypot(free.x - base.x, free.y - base.y);
    }

    /// A march at a point of that kind, after an hour.
    server::March gather(int kind)
    {
        server::March march;
        march.id = "1m0";
        march.owner = "1";
        march.errand = server::Errand::Gather;
        march.hero = server::heroes::find(player())["uid"].toText();
        march.troops = {{101, 50}};
        // inside() is asked first, so that the world isn't asked about a place outside it. Points
        // with less than three times perLevel left are passed over, so that the hour of gathering
        // finds enough to take.
        for (int id = 1; !march.to.inside() || world().at(march.to).kind != kind ||
                         world().left(march.to) < 3 * server::depositOf(kind).perLevel;
             ++id)
            march.to = server::Place::of(id);
        // The march begins where it is to gather, with no road to cover.
        march.from = march.to;
        march.start = server::now();
        server->step([&] {
            server::gathering::start(world(), march);
            // The hour passes by moving the start back between the two calls: start() has set the
            // gathering up by then, and end() counts the time since march.start.
            march.start -= 3'600'000;
            server::gathering::end(world(), march);
        });
        return march;
    }
    static double countOfCargo(const server::March& march)
    {
        double sum = 0;
        // In both lists the counts stand at the odd places, so a list of 101, 5, 102, 7 adds 5 + 7
        // = 12. The loop doesn't run for an empty list.
        for (const char* list : {"items", "stuff"})
            for (std::size_t i = 1; i < march.cargo[list].size(); i += 2)
                sum += march.cargo[list][i].toNumber();
        return sum;
    }
    Figure gathering()
    {
        return [this] { return gather(server::SuperMarket).speed; };
    }
    /// What 1,000 of them take from a rich base.
    Figure load()
    {
        // Against only 10 defenders few attackers should fall, so the food taken depends on what
        // they can carry and not on how the fight goes.
        return [this] { return fight("1", 101, 10).stolen; };
    }

    /// How much a scout's report tells.
    double insight()
    {
        const server::Place target = home("2");
        server->step([&] { server::scouts::look(player(), target); });
        // The report just written is taken to be the first of the list. Its size is the number of
        // entries in its body, so a report that tells more gives a larger figure.
        const Value letter = server::mailbox::list(player(), server::mailbox::Reports)[0];
        return static_cast<double>(server::mailbox::body(player(), letter["uid"]).size());
    }

    /// What a hero's power shows.
    Figure power()
    {
        return [this] { return server::army::heroPower(player(), server::heroes::find(player())); };
    }
    Figure troopLimit()
    {
        return [this] { return static_cast<double>(server::army::limit(player(), server::heroes::find(player()))); };
    }
    /// Food that an army leaves.
    Figure leftovers()
    {
        return [this] {
            // Units at home eat, so what an hour brings in food is smaller with 1,000 of them
            // there. A buff that lowers their upkeep shows as more food left.
            player().part("bullets").set("101", 1000);
            return income(server::Food)();
        };
    }
    /// What a base keeps from robbers.
    Figure safety()
    {
        // Player 2 robs player 1, and the loss is negated: the less is taken, the higher the
        // figure.
        return [this] { return -fight("2", 404, 10).stolen; };
    }
    double repair()
    {
        // Healing needs somebody wounded, and the same kind and number are then asked for. Like
        // time(), this ends the job once its length is read.
        server::Counts(player(), server::Counts::Wounded).add(104, 100);
        const Value units = Value::list({Value::object({{"id", 104}, {"count", 100}})});
        EXPECT_EQ(refusal(client->ask(Protocol::C_HEAL, Value::object({{"bullet", units}}))), "");
        const auto seconds = static_cast<double>(player().jobs.total(server::Job::Heal));
        player().jobs.end(server::Job::Heal);
        return -seconds;
    }
    double craft()
    {
        // A made-up blueprint with nothing but its time. The cost is only calculated and nothing
        // is ordered, so no materials are needed.
        const Value blueprint = Value::object({{"returnTime", 36'000}});
        return -static_cast<double>(server::crafting::cost(player(), blueprint).seconds);
    }

    using Give = std::function<void(const Value& row)>;
    /// Each row of a table must change its figure: `less` comes before, `more` after.
    void checkAll(const char* table, const Give& less, const Give& more, const std::map<int, Figure>& figures)
    {
        // The rows come from the table and not from the map, so a row added to the content fails
        // here until somebody gives it a figure. An entry of the map without a row is simply not
        // called.
        for (const Value& row : server->tables().rows(table)) {
            if (row.has("weight") && row["weight"].toInt() == 0)
                continue; // never drawn
            SCOPED_TRACE(std::string(table) + " " + row["id"].toText());
            const auto figure = figures.find(row["id"].toInt());
            // ASSERT leaves checkAll, so the rows after an unknown one aren't checked in that run.
            // The trace above names the table and the row in either case.
            ASSERT_NE(figure, figures.end()) << "nobody knows what it does";
            startAnew();
            less(row);
            const double before = figure->second();
            // Without this second return the first measurement would be felt in the other, through
            // troops lost, food taken or experience won.
            startAnew();
            more(row);
            // Strictly greater: a row that leaves its figure as it was fails as well as one that
            // makes it worse.
            EXPECT_GT(figure->second(), before);
        }
    }
    Give level(server::Levels server::Player::*levels, int level)
    {
        // The pointer to member chooses between research and skills, so both tests share this. The
        // id of the row is the id whose level is set.
        return [=, this](const Value& row) { (player().*levels).set(row["id"].toInt(), level); };
    }

    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
    // By uid, for both players, since a fight changes the victim as well as the attacker.
    std::map<std::string, Value> start;
};

TEST_F(Bonuses, EveryResearchHasItsEffect)
{
    using server::Job;
    // Compares level 1 with level 10. Several rows may share a figure, like the three that use
    // attack(): it shows that each of them helps, not in which way.
    checkAll("techUpdate", level(&server::Player::research, 1), level(&server::Player::research, 10),
             {{1, [this] { return insight(); }},
              {2, time(Job::Troops, Protocol::C_PRODUCE_BULLET, 101)},
              {3, attack(101)},
              {4, attack(201)},
              {5, attack(301)},
              {6, attack(401)},
              {7, attack()},
              {8, attack()},
              {9, attack()},
              {10, [this] { return fight("1", 101, 8'000).learnt; }},
              {11, gathering()},
              {12, [this] { return fight("1", 404, 10).stolen; }},
              {13, [this] { return countOfCargo(gather(server::GunStore)); }},
              {14, defence(5'000)},
              {15, defence()},
              {16, safety()},
              {17, [this] { return static_cast<double>(server::countOf(fight("1", 101, 8'000).march.wounded)); }},
              {18, defence()},
              {19, time(Job::Build, Protocol::C_UPBUILD, 10)},
              {20, income(server::Food)},
              {21, income(server::Iron)},
              {22, income(server::Wood)},
              {23, income(server::Water)},
              {24, load()},
              {25, [this] { return way(); }},
              {26, defence(5'000)},
              {27, defence(5'000)},
              {28, time(Job::Traps, Protocol::C_PRODUCE_TRAP, 1)}});
}

TEST_F(Bonuses, EverySkillHasItsEffect)
{
    using server::Job;
    checkAll("skillCondition", level(&server::Player::skills, 0), level(&server::Player::skills, 10),
             {{2, income(server::Food)},
              {3, time(Job::Build, Protocol::C_UPBUILD, 10)},
              {4, time(Job::Research, Protocol::C_UPGRADE_TECH, 2)},
              {5, time(Job::Troops, Protocol::C_PRODUCE_BULLET, 101)},
              {6, time(Job::Traps, Protocol::C_PRODUCE_TRAP, 1)},
              {7, load()},
              {8, attack(101)},
              {9, income(server::Wood)},
              {10, income(server::Iron)},
              {11, attack(401)},
              {14, attack(301)},
              {15, income(server::Money)},
              {16, income(server::Water)},
              {17, attack(201)},
              {18, defence(5'000)},
              {19, [this] { return way(); }},
              {20, attack()},
              {21, attack()},
              {22, gathering()}});
}

TEST_F(Bonuses, EveryBoostHasItsEffect)
{
    using server::Job;
    // A buff is kept as its id with the time it ends, here 1,000,000 ms (nearly 17 minutes) ahead.
    // No beginning is stored, so the past hour that income() counts is covered whole. The name
    // hides the fixture's snapshot within this test.
    const auto start = [this](const Value& row) {
        player().state.set("buffs", Value::object({{row["id"].toText(), server::now() + 1'000'000}}));
    };
    checkAll("buff", [](const Value&) {}, start,
             {{1, income(server::Food)},
              {2, income(server::Water)},
              {3, income(server::Wood)},
              {4, income(server::Iron)},
              {5, income(server::Money)},
              {6, leftovers()},
              {7, attack()},
              {8, attack()},
              {11, safety()},
              {12, time(Job::Build, Protocol::C_UPBUILD, 10)},
              {13, time(Job::Research, Protocol::C_UPGRADE_TECH, 2)},
              {14, time(Job::Troops, Protocol::C_PRODUCE_BULLET, 101)},
              {15, defence()},
              {16, defence(5'000)},
              {17, attack()},
              {18, attack()},
              {19, [this] { return way(); }},
              {20, troopLimit()},
              {21, gathering()}});
}

TEST_F(Bonuses, EveryPropertyOfEquipmentHasItsEffect)
{
    using server::Job;
    constexpr double kBest = 3; // rate of the highest quality
    const auto wear = [this](const Value& row) {
        // The property is a pair of the row's id and its value; a value_50 of 10 is worn as 30.
        const Value properties = Value::list({Value::list({row["id"], row["value_50"].toNumber() * kBest})});
        const Value piece = Value::object({{"eid", 1}, {"pos", 1}, {"qlv", 1}, {"pop", properties}});
        // The new list replaces whatever the hero wore, so the one piece with the one property is
        // all that counts.
        server::heroes::find(player()).set("equips", Value::list({piece}));
    };
    // The weaker state wears a piece too, with a property of id 0 and value 0. So the two
    // measurements differ by the property alone and not by the fact of wearing something.
    const auto wearPlain = [wear](const Value&) { wear(Value::object({{"id", 0}, {"value_50", 0}})); };
    checkAll("equipment_pro", wearPlain, wear,
             {{1, power()},
              {3, power()},
              {5, [this] { return way(); }},
              {6, gathering()},
              {7, [this] { return gather(server::GasStation).speed; }},
              {8, load()},
              {9, income(server::Food)},
              {10, income(server::Wood)},
              {11, income(server::Iron)},
              {12, income(server::Water)},
              {13, income(server::Money)},
              {14, attack(101)},
              {15, attack(301)},
              {16, attack(201)},
              {17, attack(401)},
              {18, attack(101)},
              {19, attack(301)},
              {20, attack(201)},
              {21, attack(401)},
              {22, attack()},
              {23, time(Job::Research, Protocol::C_UPGRADE_TECH, 2)},
              {24, time(Job::Build, Protocol::C_UPBUILD, 10)},
              {25, troopLimit()},
              {26, defence(5'000)},
              {27, defence(5'000)},
              {28, defence(5'000)},
              {29, [this] { return craft(); }},
              {30, [this] { return repair(); }},
              {33, power()},
              {34, power()},
              {39, power()},
              {40, power()}});
}

/// Remembers what the rules ask of a player.
class Asked : public rules::Figures {
public:
    // Mutable, because the overridden functions that fill them are const.
    mutable std::set<std::string> columns;           ///< of VIP
    mutable std::set<std::pair<int, int>> effects{}; ///< type of a building, and field

    double research(int) const override { return 0; }
    double skill(int) const override { return 0; }
    std::vector<double> building(int type, int field) const override
    {
        // The question is recorded even though the answer is an empty list, which the rules must
        // accept as nothing being there.
        effects.emplace(type, field);
        return {};
    }
    double equipment(int) const override { return 0; }
    double worn(int) const override { return 0; }
    double buff(int) const override { return 0; }
    double vip(const char* column) const override
    {
        columns.insert(column);
        return 0;
    }
    // On, so that what the rules ask only with it on is recorded too.
    bool isBodyLabOn() const override { return true; }
    rules::Unit unit(int) const override { return {}; }
};

/// A level of a building or of VIP raises several things at once, so here counts who reads them.
TEST_F(Bonuses, NoPromiseOfBuildingsOrVipIsForgotten)
{
    Asked asked;
    // This counts on the values of Bonus running from 0 without gaps and on TrapHealth being the
    // last. A bonus added after it would not be asked about.
    for (int i = 0; i <= static_cast<int>(rules::Bonus::TrapHealth); ++i)
        rules::bonusOf(asked, static_cast<rules::Bonus>(i));
    for (const auto resource : {rules::Food, rules::Water, rules::Wood, rules::Iron, rules::Money}) {
        rules::incomeOf(asked, resource);
        rules::capacityOf(asked, resource);
    }
    // The results of all these calls are dropped; they are made only for the questions they put to
    // asked. A new rule that reads buildings or VIP belongs in this row of calls.
    for (const int type : {rules::Wall, rules::Hospital, rules::RadioStation, rules::VehiclePlant, rules::RallyPoint})
        rules::roomOf(asked, type);
    rules::marchLimit(asked);
    rules::troopLimit(asked, 0);
    rules::caravanTerms(asked);
    rules::freeSeconds(asked);
    asked.effects.insert({{rules::Bookshelf, 2}, {rules::Warehouse, 1}}); // only the server needs them
    // Entered by hand, as the shared rules aren't what reads them. For these names the test
    // therefore proves nothing about their use.
    asked.columns.insert({"vip_quest", "daily_quest", "alliance_quest", "Autocomplete_daily", "Autocomplete_alliance"});

    for (const Value& row : server->tables().rows("buildingsReward")) {
        const std::string names = row["rewardInfo"].toText();
        // Names are separated by semicolons, so their number is that of the last field: "a;b;c"
        // has two, and fields 1 and 2 are checked.
        for (int field = 1; field <= std::count(names.begin(), names.end(), ';'); ++field) // the first is power
            EXPECT_TRUE(asked.effects.contains({row["id"].toInt(), field})) << names << " " << field;
    }
    // These columns describe the level itself and promise nothing, so nobody has to read them as a
    // bonus.
    const std::set<std::string> about{"id", "level", "need_point", "unlock_vipbar"};
    // The first row stands for the whole table, so the table mustn't be empty.
    for (const std::string& column : server->tables().rows("vip").front().keys())
        EXPECT_TRUE(about.contains(column) || asked.columns.contains(column)) << column;
}

/// VIP time and buffs that ended while nobody played count for as long as they ran.
TEST_F(Bonuses, IncomeCountsWhatRanOutMeanwhile)
{
    // Each call starts from the snapshot, sets one key and takes the wood of the past hour, so the
    // results can be compared with each other.
    const auto hour = [this](const char* key, const Value& end) {
        startAnew();
        player().state.set(key, end);
        return income(server::Wood)();
    };
    // Half an hour ago, so it falls in the middle of the hour that income() counts, and a time
    // still ahead, which covers that hour whole.
    const auto halfway = server::now() - 1'800'000, later = server::now() + 1'000'000;
    const double plain = hour("vipEnd", 0);
    // If the plain hour gives 100 and a full hour of VIP 120, VIP that ended halfway must give
    // 110. The tolerance of 1 is for amounts in whole units.
    EXPECT_NEAR(hour("vipEnd", halfway) - plain, (hour("vipEnd", later) - plain) / 2, 1);
    const auto buff = [](std::int64_t end) { return Value::object({{"3", end}}); };
    // Buff 3 is the one for wood. Without this check a buff with no effect would pass the next
    // line, as both sides would be 0.
    EXPECT_GT(hour("buffs", buff(later)), plain);
    EXPECT_NEAR(hour("buffs", buff(halfway)) - plain, (hour("buffs", buff(later)) - plain) / 2, 1);
}

} // namespace
