/*
 * Checks the balance of the packed content by playing it and by calculating with its tables. The
 * fixture logs in one player; its helpers send his requests, move the clock past the waiting
 * times, and turn table rows into prices and strengths. Some tests go through the client, others
 * call the rules for battles, scouts, gathering and quests directly, often inside server->step.
 * Where chance decides, many tries are averaged and compared within a tolerance. Each test starts
 * with a new server, and is skipped when the content is not packed.
 */
#include <algorithm>
#include <cctype>
#include <cmath>
#include <functional>
#include <map>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "Paths.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Milestones.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/Scouts.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"
#include "runtime/core/Loop.h"

using namespace test;
using server::Job;
using server::numbers;

namespace {

constexpr int kBuggy = 101;

/// The sample game as a new player finds it.
class Economy : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        server = server::LocalServer::start({.application = contentDir(), .guide = "1-1", .raids = false, .fellows = false});
        if (!server)
            GTEST_SKIP() << "the content is not packed";
        client = std::make_unique<Client>(server->gamePort());
        client->login("1");
        player = server->player("1");
    }
    void TearDown() override
    {
        client.reset();
        player = nullptr;
        // A skipped SetUp() still leads here, and then there is no server to check.
        if (server)
            stopAndCheck(server);
    }

    /// Refusals fail the test: the player does only what he is told to.
    void ask(int head, const Value& request) { ASSERT_EQ(refusal(client->ask(head, request)), "") << head; }

    /// Builds or raises it, and finishes the job when that is free.
    void build(int type, int level)
    {
        // Raising needs the plot where the building stands, while level 1 takes the first free
        // plot, counted from 1 in the city and from 101 outside. Position 0 means that none was
        // found yet.
        int pos = 0;
        for (const server::Building& building : player->city.buildings())
            if (building.id == type && level > 1)
                pos = building.pos;
        const bool inner = row("buildings", type)["cityId"].toInt() == 1;
        for (int plot = inner ? 1 : 101; pos == 0 && plot <= 124; ++plot)
            pos = player->city.isFree(plot) ? plot : 0;
        const Value request = Value::object({{"id", type}, {"pos", pos}});
        ask(Protocol::C_UPBUILD, request);
        // Only the part beyond the free seconds has to pass: with 500 seconds left and 300 free,
        // the clock moves by 200. A shorter job gives a negative number, which becomes 0.
        const auto wait = static_cast<double>(player->jobs.remaining(Job::Build)) - server::bonus::freeSeconds(*player) * 1000.0;
        rt::Loop::get().advance(std::max(0.0, wait));
        ask(Protocol::C_BUILDING_FREE, request);
        ask(Protocol::C_UPBUILD_DONE, request);
    }

    // Troops have no free finish here, so the whole time passes before they are collected. The job
    // itself still knows what was ordered, and its subject is sent as the request.
    void produce(int id, int count)
    {
        ask(Protocol::C_PRODUCE_BULLET, Value::object({{"id", id}, {"num", count}}));
        rt::Loop::get().advance(static_cast<double>(player->jobs.remaining(Job::Troops)));
        ask(Protocol::C_GET_UPBULLET_DONE, player->jobs.subject(Job::Troops));
    }

    const Value& row(const char* table, int id) { return server->tables().row(table, id); }
    double price(int item) { return row("item", item)["costNum"].toNumber(); }
    /// Of pairs of items and counts.
    double price(const Value& items)
    {
        const auto pairs = numbers(items);
        double sum = 0;
        // The list is flat: item, count, item, count. Two things at 5 and three at 10 make 40; a
        // last number without a partner is left out.
        for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
            sum += price(static_cast<int>(pairs[i])) * pairs[i + 1];
        return sum;
    }
    double strength(int unit, int count)
    {
        return server::army::strength(*player, {{unit, count}}, server::heroes::find(*player), false);
    }

    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
    Ref<server::Player> player;
};

TEST_F(Economy, WhoFollowsTheQuestsWinsHisFirstFight)
{
    auto quests = server->tables().rows("quest");
    // The table's own order needn't be that of the game, so the quests are sorted by popindex.
    std::sort(quests.begin(), quests.end(),
              [](const Value& a, const Value& b) { return a["popindex"].toInt() < b["popindex"].toInt(); });
    int ordered = 0;
    for (const Value& quest : quests) {
        const int what = quest["tar_param1"].toInt();
        // Type 1 asks for a building at a given level, type 2 for a new one, type 6 for troops.
        // Any other type before the first troops ends the test, as it can't be played here.
        switch (quest["tar_type"].toInt()) {
        case 1: build(what, quest["tar_param2"].toInt()); break;
        case 2: build(what, 1); break;
        case 6: produce(what, ordered = quest["param_C"].toInt()); break;
        default: FAIL() << "no fight yet";
        }
        ASSERT_FALSE(HasFatalFailure()) << quest["title"].toText();
        ask(Protocol::C_GET_QUEST_REWARD, Value::object({{"id", quest["id"]}}));
        // The first order of troops ends the preparation, after its reward is collected. The same
        // number of troops is sent to fight below.
        if (ordered > 0)
            break;
    }

    // All that he owns grows from now on, without a step of his.
    const auto stock = player->stock.record().clone();
    rt::Loop::get().advance(3'600'000);
    player->stock.accrue();
    // The copy was made before the clock moved, as accrue() changes the record itself. An hour
    // must bring more than 100 of each resource.
    for (const std::string_view resource : server::kResources)
        EXPECT_GT(player->stock.record()[resource].toInt(), stock[resource].toInt() + 100) << resource;

    const server::Place home = server::Resident::of(*player).base;
    // Searches the 4 by 4 places that start at the base and go up in x and y. A level 1 horde has
    // to be this near for a new player.
    server::Place horde = home;
    for (int x = 0; x <= 3; ++x)
        for (int y = 0; y <= 3; ++y)
            if (const server::Thing there = server->world().at({home.x + x, home.y + y});
                there.kind == server::Horde && there.level == 1)
                horde = {home.x + x, home.y + y};
    ask(Protocol::C_ATTACK_BOSS, Value::object({{"c", 1},
                                                {"x", horde.x},
                                                {"y", horde.y},
                                                {"heroId", server::heroes::find(*player)["uid"]},
                                                {"bullet", Value::list({Value::object({{"id", kBuggy}, {"count", ordered}})})}}));
    // Ten minutes must be enough for the way and the fight.
    rt::Loop::get().advance(600'000);
    EXPECT_EQ(server::battles::beatenHordes(*player), 1);
}

TEST_F(Economy, TheHelpNamesEnoughVehiclesForEachHorde)
{
    // "Scrap Buggies ...: 1: 20, ... 10: 1,700. From level 11 on, Desert Wolves: 11: 480, ..."
    std::string text = row("moreInfoHero", 10)["desc_2"].toText();
    // Drops the commas inside numbers, so that "1,700" can be read as 1700, and keeps those
    // followed by a space. Looking at the next character works because remove_if writes only to
    // places it has already passed, and a string ends with a zero.
    text.erase(std::remove_if(text.begin(), text.end(),
                              [&](char& c) { return c == ',' && std::isdigit(static_cast<unsigned char>(*(&c + 1))); }),
               text.end());
    for (int level = 1; level <= 20; ++level) {
        // The space in front keeps level 1 from being found within " 11:". The help has a space
        // that doesn't break after the colon, so the mark needs the same one.
        const std::string mark = " " + std::to_string(level) + ":\u00a0";
        const auto at = text.find(mark);
        ASSERT_NE(at, std::string::npos) << level << " in " << text;
        // stoi stops at the first character that is no digit, so the rest of the sentence does no
        // harm. Up to level 10 the number is of vehicle 101, from 11 on of 104.
        const double force = strength(level <= 10 ? 101 : 104, std::stoi(text.substr(at + mark.size())));
        const auto outcome = server::battles::fight(force, row("boss", 1200 + level)["needpower"].toNumber());
        EXPECT_TRUE(outcome.won) << level;
        // Winning isn't enough: whoever follows the advice must lose less than 35 percent of his
        // force.
        EXPECT_LT(outcome.attackerLoss, 0.35) << level;
    }

    text = row("moreInfoHero", 9)["desc_2"].toText();
    // This text keeps its commas, so the number is searched as it is written. The same 2,200 are
    // then put into the fight below.
    EXPECT_NE(text.find("2,200 Desert Wolves"), std::string::npos);
    EXPECT_LT(server::battles::fight(strength(104, 2200), row("boss", 1501)["needpower"].toNumber()).attackerLoss, 0.35);
}

/// Each level of the research brings what its help says, and not earlier.
TEST_F(Economy, ScoutsReportWhatTheHelpPromises)
{
    Client second(server->gamePort());
    second.login("2");
    server::Player& target = *server->player("2");
    // Two kinds with 120 and 30 make the 150 that the reports must show. The five guests added
    // below belong to player 3 and are counted apart, as helpNum.
    server::Counts(target, server::Counts::Troops).add(kBuggy, 120);
    server::Counts(target, server::Counts::Troops).add(201, 30);
    server::Counts(target, server::Counts::Traps).add(1, 7);
    server::March guests;
    guests.id = "3m1";
    guests.owner = "3";
    guests.target = "2";
    guests.errand = server::Errand::Reinforce;
    guests.troops[kBuggy] = 5;
    server->step([&] { server->world().marches.prepare(guests, 600); });

    using Fact = std::function<bool(const Value&)>;
    // Ties each promise in the help to something that can be seen in a report. The keys are the
    // exact texts of the help, so a reworded line there needs the same change here.
    const std::map<std::string, Fact, std::less<>> facts = {
        {"Approximate number of troops", [](const Value& report) { return report["totalNum"].toInt() >= 150; }},
        {"Resources in the base", [](const Value& report) { return report["res"].has("iron"); }},
        {"Wall level", [](const Value& report) { return report["build"][0]["id"].equals(static_cast<int>(server::Wall)); }},
        {"Kinds of troops", [](const Value& report) { return report["bullet"].size() == 2; }},
        {"Number of traps", [](const Value& report) { return report["trapTotalNum"].equals(7); }},
        {"Exact number of troops",
         [](const Value& report) {
             // An earlier report mustn't give the count of the first kind either, so 120 there
             // already counts as the exact number.
             return report["totalNum"].equals(150) || report["bullet"][0]["num"].equals(120); // nor by adding them up
         }},
        {"Number of each vehicle", [](const Value& report) { return report["bullet"][0]["tier"][0]["num"].equals(120); }},
        {"Reinforcements", [](const Value& report) { return report["helpNum"].equals(5); }},
        {"The defending survivor", [](const Value& report) { return report.has("heroname"); }},
        {"Kinds of traps", [](const Value& report) { return report["traps"].has("1"); }},
    };
    const Value& help = row("moreinfo_watchTower", 1);
    for (int research = 1; research <= 10; ++research) {
        // Research is set directly, without its cost or time, and the scout looks at once instead
        // of travelling.
        server->step([&] {
            player->part("techs").set("1", research);
            server::scouts::look(*player, server::Resident::of(target).base);
        });
        const Value latest = server::mailbox::list(*player, server::mailbox::Reports)[0];
        const Value report = server::mailbox::body(*player, latest["uid"]);
        for (int level = 1; level <= 10; ++level) {
            const std::string promise = help["desc" + std::to_string(level)].toText();
            ASSERT_TRUE(facts.contains(promise)) << promise;
            // Checked in both directions: with research 3, the promises of levels 1 to 3 must be
            // kept, and those of 4 to 10 must not be visible yet.
            EXPECT_EQ(facts.at(promise)(report), research >= level) << promise << " with research " << research;
        }
    }
}

/// Beside a leader and a friend who bring their parts, somebody sends as much in one march, or in many tiny ones.
TEST_F(Economy, ARallyPaysForStrengthAndNotForMarches)
{
    constexpr int kFights = 20, kFull = 1667; // buggies for a sixth of 40,000
    std::vector<server::Place> bosses;
    // Collects a boss for each fight, 20 for each of the two rounds, because a fight uses up the
    // last place in the list.
    for (int id = 1; id <= server::Place::kSize * server::Place::kSize && bosses.size() < 2 * kFights; ++id)
        if (const auto place = server::Place::of(id);
            server->world().at(place).kind == server::EliteBoss && server->world().at(place).level == 1)
            bosses.push_back(place);
    ASSERT_EQ(bosses.size(), 2 * kFights);

    Client friendly(server->gamePort()), third(server->gamePort());
    friendly.login("2");
    third.login("3");
    // Sums the points of one event over all its entries; "3" is the event of the boss fights and
    // "6" that of the bases.
    const auto points = [this](const char* uid, const char* event = "3") {
        double sum = 0;
        const Value hunt = server->player(uid)->state.read()["events"][event];
        for (std::size_t i = 0; i < hunt.size(); ++i)
            sum += hunt.valueAt(i)["points"].toNumber();
        return sum;
    };
    std::map<std::string, int> finds;
    const auto fight = [&](int marches) {
        // The size is fixed before addresses are taken, as a growing vector would move the marches
        // and leave the party with dead pointers.
        std::vector<server::March> all(2 + static_cast<std::size_t>(marches));
        std::vector<server::March*> party;
        for (server::March& march : all) {
            march.owner = party.empty() ? "1" : party.size() == 1 ? "2" : "3";
            // One march brings 1,667 buggies, 40 marches bring 41 each. The division rounds down,
            // so that is 1,640 in all, close enough for the same share.
            march.troops[kBuggy] = party.size() < 2 ? kFull : kFull / marches;
            march.to = bosses.back();
            party.push_back(&march);
        }
        all.front().slots.resize(5);
        // The first march leads and the others join. The battle is called directly, so nobody has
        // to travel or wait.
        server->step([&] { server::battles::againstBoss(server->world(), all.front(), {party.begin() + 1, party.end()}); });
        bosses.pop_back();
        // Cargo lists items and counts in turn, so the counts stand at the odd positions. They are
        // added up by owner, however many marches he sent.
        for (const server::March& march : all)
            for (std::size_t i = 1; i < march.cargo["items"].size(); i += 2)
                finds[march.owner] += march.cargo["items"][i].toInt();
    };
    for (const int marches : {1, 40}) {
        SCOPED_TRACE(marches);
        finds.clear();
        // Points stay from the first round to the second, unlike the finds, so only the growth is
        // compared.
        const double before = points("3");
        for (int i = 0; i < kFights; ++i)
            fight(marches);
        // The leader and the friend get one find for each fight, whatever the third player does.
        EXPECT_EQ(finds["1"], kFights);
        EXPECT_EQ(finds["2"], kFights);
        // One march of the same size must also bring about one find a fight. With 40 small ones
        // chance decides more often, so the sum may be off by 10 of 20, but it must not grow with
        // the number of marches.
        EXPECT_NEAR(finds["3"], kFights, marches == 1 ? 1 : 10);
        // 200 points a fight make 4,000 in a round. The tolerance of 200 allows for troops lost to
        // rounding when they are split.
        EXPECT_NEAR(points("3") - before, 200 * kFights, 200);
    }
    // The leader fought in both rounds: 2 * 20 * 200 = 8,000 points.
    EXPECT_EQ(points("1"), 2 * kFights * 200);

    // Bases, too.
    server::membership::found(*player, {});
    server::membership::enter(*server, *server->alliances().of("1"), "3");
    const auto& residents = server::locals::all();
    // The first resident of level 1 is attacked, by 1,667 buggies of the leader and a single one
    // of player 3.
    const auto weak = std::ranges::find(residents, 1, &server::Resident::level);
    ASSERT_NE(weak, residents.end());
    server::March leader, token;
    leader.owner = "1";
    token.owner = "3";
    leader.errand = server::Errand::Rally;
    leader.slots.resize(5);
    leader.troops[kBuggy] = kFull;
    token.troops[kBuggy] = 1;
    leader.to = token.to = weak->base;
    server->step([&] { server::battles::againstBase(server->world(), leader, {&token}); });
    EXPECT_GE(points("1", "6"), 1000);
    // A token march must get something, but no more than a trifle beside the leader's 1,000 points
    // or more.
    EXPECT_GT(points("3", "6"), 0);
    EXPECT_LT(points("3", "6"), 50);
}

/// Nobody gets more by calling his troops back after each find.
TEST_F(Economy, ChanceDecidesWhatABoxHolds)
{
    for (const int kind : {server::SupplyBox, server::SuperSupplyBox}) {
        SCOPED_TRACE(kind);
        // One march is used for all finds, so its cargo adds them up and the averages can be taken
        // at the end.
        server::March march;
        march.owner = "1";
        march.speed = march.total = 1;
        march.start = server::now() - 1000;
        double finds = 0, fuel = 0, speedUps = 0;
        // Goes over the whole map and ends the gathering at a box again and again until that box
        // is gone, then looks for the next. This is what a player does who calls his troops back
        // after each find.
        server->step([&] {
            for (int id = 1; id <= server::Place::kSize * server::Place::kSize; ++id)
                for (march.to = server::Place::of(id); finds < 3000 && server->world().at(march.to).kind == kind; ++finds)
                    server::gathering::end(server->world(), march);
        });
        const auto gains = numbers(march.cargo["res"]), items = numbers(march.cargo["items"]);
        // Gains come as pairs of resource and amount, and those of resource 6 are the fuel.
        for (std::size_t i = 0; i + 1 < gains.size(); i += 2)
            fuel += gains[i] == 6 ? gains[i + 1] : 0;
        for (std::size_t i = 1; i < items.size(); i += 2)
            speedUps += items[i];
        // Fewer would mean that the map has too few boxes of this kind, and the averages below
        // would say little.
        ASSERT_EQ(finds, 3000);
        // The average fuel of a find, times the finds in an hour: about 18 for the super box and
        // none for the ordinary one. Ending early must not raise it.
        EXPECT_NEAR(3600 * server::depositOf(kind).perSecond * fuel / finds, kind == server::SuperSupplyBox ? 18 : 0, 3);
        EXPECT_NEAR(speedUps / finds, 0.5, 0.1);
    }
}

/// Whoever buys what leads to a reward gets no more than he has paid for, by the prices of the store.
TEST_F(Economy, NoRewardIsWorthMoreThanItCosts)
{
    constexpr int kEnergyDrink = 1042, kTokens = 1241;
    // The price of one point of stamina. A drink that costs 50 and gives 25 would make it 2.
    const double stamina = price(kEnergyDrink) / row("item", kEnergyDrink)["effectNum"].toNumber();
    double before = 0; // stronger ones pay better
    for (const Value& boss : server->tables().rows("boss")) {
        const auto drops = numbers(boss["drop_show"]);
        double sum = 0;
        for (const double drop : drops)
            sum += price(static_cast<int>(drop));
        // A boss with an id below 1500 leaves two things, one from 1500 on leaves one. Each is
        // taken to be worth the average of all that it may drop.
        const int found = boss["id"].toInt() < 1500 ? 2 : 1;
        const double worth = found * sum / static_cast<double>(drops.size());
        EXPECT_LE(worth, stamina * boss["staminacost"].toNumber()) << boss["id"].toInt();
        // Bosses are compared with the one before them in the table, so each series must come in
        // order of level. Level 1 begins a new series and may be worth less.
        EXPECT_TRUE(worth >= before || boss["level"].toInt() == 1) << boss["id"].toInt();
        // An elite boss takes four rallies, and leaves a gift.
        const double gift = price(row("allianceGift", boss["alliance_gift"].toInt())["level_8"]);
        // What four rallies cost beyond their own finds has to cover the gift, priced at level 8,
        // the highest checked here.
        EXPECT_LE(gift, 4 * (stamina * boss["staminacost"].toNumber() - worth)) << boss["id"].toInt();
        before = worth;
    }

    for (const Value& item : server->tables().rows("item"))
        if (item["containId"].toFlag()) {
            // A pack that contains other items must not cost less than buying it and selling its
            // parts at store prices would suggest, or everybody would buy the pack for its
            // contents.
            EXPECT_LE(price(item["containId"]), item["costNum"].toNumber()) << item["name"].toText();
        }

    // An hour of VIP is enough to collect the day's reward.
    constexpr int kVipHour = 1001;
    double lower = 0;
    for (const Value& day : server::milestones::list(*player, server::milestones::Vip).items()) {
        double worth = 0;
        for (const Value& thing : day["item"].items())
            worth += price(thing["id"].toInt()) * thing["num"].toNumber();
        EXPECT_LE(worth, price(kVipHour)) << day["lv"].toInt();
        // Each level of VIP must bring more than the one before, while even the highest stays
        // within the price of an hour.
        EXPECT_GT(worth, lower) << day["lv"].toInt();
        lower = worth;
    }

    // By what a member has spent; everybody gets one.
    for (const auto& [gift, spent] : {std::pair(1, 20), {2, 50}, {3, 200}, {4, 1000}, {5, 1000}}) {
        // The store price of what a gift holds at a given alliance level. It may stay the same
        // from one level to the next, but level 8 must beat level 1.
        const auto worth = [&](int level) { return price(row("allianceGift", gift)["level_" + std::to_string(level)]); };
        for (int level = 2; level <= 8; ++level)
            EXPECT_GE(worth(level), worth(level - 1)) << gift << " at " << level;
        EXPECT_GT(worth(8), worth(1)) << gift;
        // At most a quarter of what was spent comes back to each member: for gift 4, after 1,000
        // spent, that is 250.
        EXPECT_LE(worth(8), 0.25 * spent) << gift;
    }

    // A box gives one of its things, or three for half of what they cost.
    const Value costs = find(client->ask(Protocol::C_LOGIN_DAILY, Value::object()), Protocol::S_LOGIN_DAILY);
    for (const int level : {1, 2}) {
        double sum = 0, things = 0, boxes = 0;
        for (const Value& cell : server->tables().rows("gamble"))
            if (cell["giftLevel"].toInt() == level) {
                const bool isThing = cell["giftType"].toInt() == 1;
                sum += isThing ? price(cell["giftId"].toInt()) * cell["num"].toNumber() : 0;
                (isThing ? things : boxes) += 1;
            }
        // Three things at half their price are worth 3 * 0.5 = 1.5 times the average thing.
        const double box = 1.5 * sum / things;
        const double token = price(kTokens) / row("item", kTokens)["effectNum"].toNumber();
        // The average of all cells, each as likely as the others. Things worth 10 and 30 and one
        // box give a box of 30 and an average of 70 / 3, about 23, which the tokens for one try
        // must cost at least.
        EXPECT_LE((sum + boxes * box) / (things + boxes), token * costs["gambleBonus" + std::to_string(level)].toNumber())
            << level;
    }
}

/// A short boost from the store costs less than all materials of the long one that it stands for.
TEST_F(Economy, BoostsOfTheStoreAreNoWorseThanTheirMaterials)
{
    constexpr int kBoost = 102;
    for (const Value& item : server->tables().rows("item")) {
        if (item["effectType"].toInt() != kBoost)
            continue;
        const auto needs = numbers(row("buff", item["effectNum"].toInt())["cost"]); // material, quality, count
        double materials = 0;
        // Materials are kept under 10 * material + quality, so material 3 of quality 2 is row 32.
        // The list is read in threes.
        for (std::size_t i = 0; i + 2 < needs.size(); i += 3)
            materials +=
                needs[i + 2] * row("instantMaterial", static_cast<int>(10 * needs[i] + needs[i + 1]))["diamond"].toNumber();
        EXPECT_LT(item["costNum"].toNumber(), materials) << item["name"].toText();
    }
}

/// Nor is a new list of quests, even for those who complete them at once.
TEST_F(Economy, NewQuestsAreWorthTheirPrice)
{
    constexpr int kRefresh = 1050, kKinds = 3, kLarge = 1211; // the items of all kinds, and of resources, follow each other
    // A high hall and an active VIP open the quests of all three kinds. The clock doesn't move in
    // this test, so the hour of VIP can't run out.
    player->city.put({3, server::MeetingHall, 21});
    player->profile().set("vipLv", 10);
    player->state.set("vipEnd", static_cast<double>(server::now()) + 3'600'000);
    for (int kind = 1; kind <= kKinds; ++kind) {
        // Quests are drawn at random, so the average of many is compared and not a single list.
        constexpr int draws = 5000;
        double worth = 0, seconds = 0;
        for (int i = 0; i < draws; ++i) {
            const Value quest = server::offers::draw(*player, kind);
            for (int resource = 0; resource < 5; ++resource) {
                const Value& pack = row("item", kLarge + resource);
                // Resources are valued by the large packs of the store: if a pack of 1,000 costs
                // 10, a reward of 5,000 is worth 50.
                worth += quest[server::kResources[static_cast<std::size_t>(resource)]].toNumber() * pack["costNum"].toNumber() /
                         pack["effectNum"].toNumber();
            }
            worth += price(quest["item_id"].toInt()) * quest["item_num"].toNumber();
            seconds += quest["ntime"].toNumber();
        }
        // Only VIP quests have to be waited for, or shortened.
        const double waits = kind == kKinds ? price(1104) * seconds / 3600 : 0;
        // Compares a whole list, kOffered quests of average worth, with the item that renews it,
        // 1051 to 1053 for the kinds 1 to 3. For the last kind the time is taken off first, at the
        // price of item 1104 for each hour.
        EXPECT_LE(server::offers::kOffered * (worth - waits) / draws, price(kRefresh + kind)) << kind;
    }
}

} // namespace
