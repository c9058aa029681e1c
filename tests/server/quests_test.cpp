/*
 * Plays the game's quests against a local server with the packed content, and checks both what the
 * client is told and what the player's state holds afterwards. Requests go out through the client,
 * while the tests also read and change the player object inside the server directly. The main
 * quests are walked through by table: recommended() picks one, follow() turns its target into a
 * deed, and asking for the quest list lets the server mark it. The remaining tests cover timed,
 * VIP and alliance quests, and waiting is done by advancing the loop.
 */
#include <algorithm>
#include <functional>
#include <set>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "Paths.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"
#include "protocol/Troops.h"
#include "rules/Stores.h"
#include "runtime/core/Loop.h"

using namespace test;
using server::Place;

namespace {

/// A rich player of the real game, who does what its quests ask for.
class Quests : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        server = server::LocalServer::start({.application = contentDir(), .raids = false, .fellows = false});
        // A skip returns from here with no client made. TearDown still runs after it, which is why
        // the server is tested there before it is disposed of.
        if (!server)
            GTEST_SKIP() << "the content is not packed";
        client = std::make_unique<Client>(server->gamePort());
        client->login("1");
        enrich();
    }
    void TearDown() override
    {
        // The client goes first, while the server it is connected to still stands.
        client.reset();
        if (server)
            server->dispose();
    }

    server::Player& player() { return *server->player("1"); }
    /// What the server says against a request; nothing when it is done.
    std::string ask(int head, const Value& body)
    {
        // Filled up before the request, so that what earlier deeds have cost can't be the reason
        // for a refusal.
        enrich();
        return refusal(client->ask(head, body));
    }
    void enrich()
    {
        // Sets levels instead of adding, so that it can run before any request. Gold is added only
        // below a million, and an item is set to 1000 only below 100. Tests that count items need
        // this gap: after one of 1000 is used, 999 stay 999.
        Value stock = player().part("stock");
        for (const auto resource : server::kResources)
            stock.set(resource, 1e9);
        if (player().stock.gold() < 1'000'000)
            player().stock.addGold(100'000'000);
        for (const Value& item : server->tables().rows("item"))
            if (player().items.count(item["id"].toInt()) < 100)
                player().part("items").set(item["id"].toText(), 1000);
    }

    /// The open quest that is recommended.
    Value recommended()
    {
        // A quest with an entry in mainQuests counts as done, whatever the entry holds. Of the
        // rest the lowest popindex wins, and on a tie the earlier row, as the comparison is
        // strict. Null comes back when none is left, which ends the loop of the main test.
        const Value states = player().part("mainQuests");
        Value best;
        for (const Value& quest : server->tables().rows("quest"))
            if (!states.has(quest["id"].toText()) && (best.isNull() || quest["popindex"].toInt() < best["popindex"].toInt()))
                best = quest;
        return best;
    }

    // Deeds. What a quest asks for directly must be possible at once; only levels may need other levels.

    void build(int type)
    {
        const int part = server->tables().row("buildings", type)["cityId"].toInt();
        // Takes the first free plot in the right part of the city, where cityId 1 goes with inner
        // plots and 2 with the others. The return ends the method after one request, so the
        // failure below means that no plot fitted.
        for (int pos = 1; pos <= 124; ++pos)
            if (server::City::isPlot(pos) && player().city.isFree(pos) && part == (server::City::isInner(pos) ? 1 : 2))
                return expectDone(Protocol::C_INSTANT_BUILD, Value::object({{"id", type}, {"pos", pos}, {"gold", 0}}));
        ADD_FAILURE() << "no plot for " << type;
    }
    void raise(int type, int level)
    {
        // Goes up one level at a time and calls itself for what the next level needs. A failed
        // ASSERT leaves only the innermost call; the callers go on and may report failures of
        // their own.
        while (player().city.highestLevel(type) < level) {
            const int next = player().city.highestLevel(type) + 1;
            ASSERT_GT(next, 1) << "building " << type << " doesn't stand yet";
            // A flat list of pairs, building type and level: 3, 5, 7, 2 would ask for type 3 at
            // level 5 and type 7 at level 2. Pairs with a type of 0 or less ask for nothing.
            const auto needs =
                server::numbers(server::Tables::column(server->tables().row("buildingcondition", type), "condition", next));
            for (std::size_t i = 0; i + 1 < needs.size(); i += 2)
                if (needs[i] > 0)
                    raise(static_cast<int>(needs[i]), static_cast<int>(needs[i + 1]));
            // Any building of the type that stands one level below will do. The break keeps it at
            // one request a level, where several buildings of equal level would all be raised.
            for (const server::Building& building : player().city.buildings())
                if (building.id == type && building.lv == next - 1) {
                    expectDone(Protocol::C_INSTANT_BUILD, Value::object({{"id", type}, {"pos", building.pos}, {"gold", 0}}));
                    break;
                }
            // Also keeps the loop finite: a refused request leaves the level as it was, and the
            // same step would be tried for ever.
            ASSERT_EQ(player().city.highestLevel(type), next) << type;
        }
    }
    void earn(int resource, int perHour)
    {
        // Resources count from 1 in the quest and from 0 in server::Resource: resource 2 is made
        // by building type 15 and read as number 1.
        constexpr int sources[] = {14, 15, 16, 17, 6};
        const int type = sources[resource - 1];
        // Begins at level 2, as raise() can't put up a first building, and stops at the first
        // level whose income suffices.
        for (int level = 2; rules::incomeOf(server::Figures(player()), static_cast<server::Resource>(resource - 1)) < perHour;
             ++level) {
            ASSERT_LE(level, 21);
            raise(type, level);
        }
    }
    /// A young plant makes few at a time.
    void produce(int head, int what, int number)
    {
        // Rounds up to whole tens: 25 wanted means three requests and 30 made.
        for (int made = 0; made < number; made += 10)
            expectDone(head, Value::object({{"id", what}, {"num", 10}}));
    }
    void craft(int slot)
    {
        // The first blueprint of the slot that is marked for making is used. If there is none, no
        // request goes out, and the quest is then missed by the check in the main test.
        for (const Value& blueprint : server->tables().rows("equipment"))
            if (blueprint["posType"].toInt() == slot && blueprint["showMake"].toInt() == 1) {
                Value materials = Value::list();
                const auto recipe = server::numbers(blueprint["stuff"]);
                for (std::size_t i = 0; i + 1 < recipe.size(); i += 2) {
                    materials.push(Value::object({{"id", recipe[i]}, {"quality", recipe[i + 1]}}));
                    if (slot != 1) // a first weapon comes of what everybody has; the rest was found meanwhile
                        server::materials::add(player(), {static_cast<int>(recipe[i]), static_cast<int>(recipe[i + 1])}, 1);
                }
                return expectDone(Protocol::C_INSTAND_DECOMPOSE_EQUIP,
                                  Value::object({{"id", blueprint["id"]}, {"stuff", materials}}));
            }
    }
    void march(int head, std::function<bool(const server::Thing&)> suits)
    {
        const Place home = server::Resident::of(player()).base;
        Place to{-1, -1};
        // Looks through 80 by 80 tiles around the base for the nearest match. The place {-1, -1}
        // is off the map and means that nothing was found yet.
        for (int y = home.y - 40; y < home.y + 40; ++y)
            for (int x = home.x - 40; x < home.x + 40; ++x)
                if (const Place at{x, y};
                    suits(server->world().at(at)) && (!to.inside() || distance(at, home) < distance(to, home)))
                    to = at;
        ASSERT_TRUE(to.inside());
        // Set, not added: whatever fell on earlier marches, 150 can go.
        player().part("bullets").set("101", 200);
        const Value hero = player().state["heroes"][0]["uid"];
        const Value troops = Value::list({Value::object({{"id", 101}, {"count", 150}})});
        expectDone(head, Value::object({{"c", 1}, {"x", to.x}, {"y", to.y}, {"heroId", hero}, {"bullet", troops}}));
        // A whole day, to have the hero home again before another quest needs him.
        rt::Loop::get().advance(24 * 3'600'000.0);
        client->receive();
    }
    void expectDone(int head, const Value& body) { EXPECT_EQ(ask(head, body), "") << head << " " << body["id"].toText(); }

    void follow(const Value& quest)
    {
        // tar_type chooses the deed, tar_param1 says what it is about, param_C how many and
        // tar_param2 which level. A type without a case fails the test, so new kinds of quests in
        // the table are noticed.
        const int what = quest["tar_param1"].toInt(), number = quest["param_C"].toInt();
        switch (quest["tar_type"].toInt()) {
        case 0: return server::membership::found(player(), {.name = "Friends"});
        case 1: return raise(what, quest["tar_param2"].toInt());
        case 2: return build(what);
        case 3: return earn(what, number);
        case 6: return produce(Protocol::C_INSTAND_TIME_BULLET, what, number);
        case 7: return produce(Protocol::C_INSTAND_TIME_TRAP, what, number);
        // A parameter of 1 means a horde of level 1, anything else a point to gather at. The range
        // check needs the kinds from SuperMarket to HardwareStore to stay next to each other.
        case 9:
            if (what == 1)
                return march(Protocol::C_ATTACK_BOSS,
                             [](const server::Thing& thing) { return thing.kind == server::Horde && thing.level == 1; });
            return march(Protocol::C_HERO_MISSION, [](const server::Thing& thing) {
                return thing.kind >= server::SuperMarket && thing.kind <= server::HardwareStore;
            });
        case 10: return craft(what);
        case 11: return expectDone(Protocol::C_INSTANT_RESEARCH, Value::object({{"id", what}}));
        default: ADD_FAILURE() << "nothing completes quest " << quest["id"].toText();
        }
    }

    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
};

// Each quest starts from what the earlier ones left behind, so the order by popindex is tested as
// well. The ASSERT on the mark is needed to get out: an unmarked quest would be recommended again
// without end.
TEST_F(Quests, EveryMainQuestCanBeDoneWhenItIsRecommended)
{
    for (Value quest = recommended(); !quest.isNull(); quest = recommended()) {
        SCOPED_TRACE(quest["title"].toText());
        follow(quest);
        ask(Protocol::C_GET_QUEST, Value::object());
        ASSERT_TRUE(player().part("mainQuests").has(quest["id"].toText()));
    }
    // Collected only after the last deed, for the whole table. The second request with the same id
    // shows that a reward is remembered as paid.
    for (const Value& quest : server->tables().rows("quest")) {
        const Value reward = Value::object({{"id", quest["id"]}});
        EXPECT_EQ(ask(Protocol::C_GET_QUEST_REWARD, reward), "") << quest["title"].toText();
        EXPECT_EQ(ask(Protocol::C_GET_QUEST_REWARD, reward), "already_collected") << "paid twice";
    }
}

TEST_F(Quests, TimedQuestsVaryAndPayWhatTheyPromise)
{
    std::set<std::string> kinds;
    std::set<int> qualities;
    for (int i = 0; i < 100; ++i) {
        // The type goes round 1, 2, 3, which makes 34 draws of type 1 and 33 of each other. Kinds
        // and qualities are judged over the hundred together, as one quest need not pay
        // everything.
        const Value quest = server::offers::draw(player(), 1 + i % 3);
        for (const char* reward : {"food", "water", "wood", "iron", "money", "item_id", "legion_loy"})
            if (quest[reward].toInt() > 0)
                kinds.insert(reward);
        if (quest["type"].toInt() == 3) {
            EXPECT_GE(quest["quliy"].toInt(), 3);
        }
        qualities.insert(quest["quliy"].toInt());
    }
    EXPECT_EQ(kinds.size(), 7u);
    EXPECT_GE(qualities.size(), 5u);
}

TEST_F(Quests, NewOnesAreOnlyForThoseWhoCanDoThem)
{
    const auto use = [this](int item) { return ask(Protocol::C_USE_ITEM, Value::object({{"id", item}, {"num", 1}})); };
    constexpr int kForAlliance = 1052, kForVip = 1053;
    EXPECT_EQ(use(kForAlliance), "not_in_alliance");
    EXPECT_EQ(use(kForVip), "vip_needed");
    // Compares the two items with each other instead of with a fixed number: still level after two
    // refusals, and one apart after the first success.
    EXPECT_EQ(player().items.count(kForAlliance), player().items.count(kForVip));
    server::membership::found(player(), {.name = "Friends"});
    EXPECT_EQ(use(kForAlliance), "");
    EXPECT_EQ(player().items.count(kForAlliance), player().items.count(kForVip) - 1);
    player().state.set("vipEnd", server::now() + 3'600'000);
    EXPECT_EQ(use(kForVip), "");
}

/// Whatever the order in which VIP comes and goes.
TEST_F(Quests, AnItemBringsFiveAndVipItsOwnOnce)
{
    constexpr int kNewOnes = 1051;
    // Counts the draws by how far lastQuest moves. An end of VIP 0 hours from now is the present
    // moment, which the expectations below treat as no VIP.
    const auto drawn = [&](int vipHours, bool item) {
        const int before = player().state["lastQuest"].toInt();
        player().state.set("vipEnd", server::now() + vipHours * 3'600'000);
        if (item)
            ask(Protocol::C_USE_ITEM, Value::object({{"id", kNewOnes}, {"num", 1}}));
        ask(Protocol::C_GET_QUEST_TYPE, Value::object({{"type", 1}}));
        return player().state["lastQuest"].toInt() - before;
    };
    player().profile().set("vipLv", 10);
    player().items.add(kNewOnes, 3);
    const int more = server->tables().row("vip", 10)["daily_quest"].toInt();
    EXPECT_EQ(drawn(1, false), more);
    EXPECT_EQ(drawn(0, true), server::offers::kOffered);
    EXPECT_EQ(drawn(1, false), 0);
    EXPECT_EQ(drawn(1, true), server::offers::kOffered);
    // lastQuest went up by more and twice kOffered, but the list holds kOffered only once: the
    // rounds of two items don't pile up.
    EXPECT_EQ(player().part("timedQuests")["1"].size(), static_cast<std::size_t>(server::offers::kOffered + more)); // all stay
}

TEST_F(Quests, TheIncomeThatIsShownCounts)
{
    constexpr const char* kFullPots = "14";
    const auto isDone = [this] {
        ask(Protocol::C_GET_QUEST, Value::object());
        return player().part("mainQuests").has(kFullPots);
    };
    // Fields that stand already go to level 0, so that the one put below is the only one that
    // yields. The two amounts noted there differ by a quarter, 2,432 x 1.25 = 3,040, and the goal
    // of the quest lies between them.
    for (const server::Building& building : player().city.buildings())
        if (building.id == server::VegetableField)
            player().city.put({building.pos, building.id, 0});
    player().city.put({101, server::VegetableField, 5}); // 2,432
    EXPECT_FALSE(isDone());
    player().profile().set("vipLv", 5);
    player().state.set("vipEnd", server::now() + 3'600'000);
    EXPECT_TRUE(isDone()); // 3,040
}

TEST_F(Quests, AnAllianceQuestServesTheAlliance)
{
    const auto list = [this](int type) {
        return find(client->ask(Protocol::C_GET_QUEST_TYPE, Value::object({{"type", type}})), Protocol::S_FINISH_QUEST)["list"];
    };
    const Value offered = list(2)[0];
    const Value quest = Value::object({{"id", offered["id"]}, {"type", 2}});
    EXPECT_EQ(ask(Protocol::C_QUEST_START, quest), "not_in_alliance");
    server::membership::found(player(), {.name = "Friends"});
    ASSERT_EQ(ask(Protocol::C_QUEST_START, quest), "");
    rt::Loop::get().advance(offered["ntime"].toNumber() * 1000);

    // The reward waits for a member.
    const Value alliance = player().profile()["legion"];
    // The second round puts the real alliance back, which the reward further down depends on.
    for (const Value& legion : {Value(""), alliance}) {
        player().profile().set("legion", legion);
        const Value marks = find(client->ask(Protocol::C_GET_QUEST, Value::object()), Protocol::S_FINISH_QUEST)["hasFinish"];
        EXPECT_EQ(marks["legion"].toFlag(), legion.toFlag());
    }

    // New offers leave alone what was started.
    player().state.set("questsDrawn", 0);
    ask(Protocol::C_GET_QUEST, Value::object());
    const auto paid = client->ask(Protocol::C_QUEST_GET_REWARD, quest);
    ASSERT_EQ(refusal(paid), "");
    EXPECT_EQ(player().profile()["selfLoyalty"].toInt(), offered["legion_loy"].toInt());
    EXPECT_EQ(server->alliances().own(player()).contribution, offered["legion_con"].toInt());
    EXPECT_EQ(refusal(client->ask(Protocol::C_QUEST_GET_REWARD, quest)), "changed_meanwhile");
}

TEST_F(Quests, VipBringsMoreQuestsAndCompletesThemAtOnce)
{
    const Value list =
        find(client->ask(Protocol::C_GET_QUEST_TYPE, Value::object({{"type", 1}})), Protocol::S_FINISH_QUEST)["list"];
    const Value quest = Value::object({{"id", list[0]["id"]}, {"type", 1}});
    player().state.set("vipEnd", 0);
    EXPECT_TRUE(find(client->ask(Protocol::C_QUEST_GET_REWARD, quest), Protocol::S_AUTO_QUEST_ERROR).has("isActive"));

    player().state.set("vipEnd", static_cast<double>(server::now()) + 1e9);
    // Finds the lowest VIP level that completes daily quests. The step to the next level sits
    // inside the ASSERT, which thereby ends the search after level 12.
    int level = 1;
    while (server->tables().row("vip", level)["Autocomplete_daily"].toInt() == 0)
        ASSERT_LE(++level, 12);
    player().profile().set("vipLv", level);
    const Value now = find(client->ask(Protocol::C_QUEST_GET_REWARD, quest), Protocol::S_FINISH_QUEST);
    EXPECT_TRUE(now["isAutoDaily"].toFlag());
    EXPECT_EQ(now["list"].size(), list.size() - 1);

    // More quests are offered from now on.
    const auto more = static_cast<std::size_t>(server->tables().row("vip", level)["daily_quest"].toInt());
    const Value all =
        find(client->ask(Protocol::C_GET_QUEST_TYPE, Value::object({{"type", 1}})), Protocol::S_FINISH_QUEST)["list"];
    EXPECT_GT(more, 0u);
    // The completed quest is not replaced: 5 offers and 3 for VIP would give 5 - 1 + 3 = 7.
    EXPECT_EQ(all.size(), list.size() - 1 + more);
}

} // namespace
