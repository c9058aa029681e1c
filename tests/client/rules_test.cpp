/*
 * Compares what the client's managers reckon with what the server's rules reckon for the same
 * random player, and sends orders to see that the server takes the price the client shows. The
 * main test draws a state, gets a server player for it from know, and runs the compare methods for
 * several leaders, marches and orders. Orders change the server's stock, so the client is told the
 * new amounts before the next comparison. The random draws come from one generator, which makes a
 * state depend on the draws before it.
 */
#include <cmath>
#include <random>

#include "ServerFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/ExploreManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/TreatManager.h"
#include "client/game/city/CostData.h"
#include "client/game/city/buildingContent/AidLoad.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "client/game/item/ItemUtils.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "protocol/City.h"
#include "protocol/Troops.h"
#include "rules/Costs.h"
#include "rules/Limits.h"
#include "rules/Marches.h"
#include "rules/Stores.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

TEST(Rules, TimesAreNotASecondOffForBinaryFractions)
{
    // 2700 / 1.35 is exactly 2000, but the sum 0.05 + 0.1 + 0.2 is not exact in binary, so plain
    // truncation of the quotient could give 1999.
    EXPECT_EQ(rules::shorten(2700, 0.05 + 0.1 + 0.2), 2000);
    EXPECT_EQ(rules::plainSeconds(10.0 / 3 * 3), 150);
}

/// Whatever a player has, client and server reckon with the same figures.
class SharedRules : public ServerFixture {
protected:
    void SetUp() override
    {
        ServerFixture::SetUp();
        buildings->city = nullptr; // drawing it would take most of the time
    }
    // Both ends are included, so callers that pick an index pass size - 1. The argument must not
    // be negative, which means that a table picked from must have rows.
    int upTo(int most) { return std::uniform_int_distribution<>(0, most)(random); }
    bool perhaps() { return upTo(1) == 1; }
    /// Of the rows of a table, a level for some.
    Value levels(const char* table, int most)
    {
        // Both an absent id and a level of 0 can occur, so the two sides must treat these cases
        // alike.
        Value levels = Value::object();
        for (const Value& row : server->tables().rows(table))
            if (perhaps())
                levels.set(row["id"].toText(), upTo(most));
        return levels;
    }
    Value piece(int place)
    {
        const auto& rows = server->tables().rows("equipment");
        // Up to four pairs of a number from 1 to 40 and a share from 0 to 0.2. The same number may
        // be drawn twice, so repeated properties are compared as well.
        Value properties = Value::list();
        for (int i = upTo(4); i > 0; --i)
            properties.push(Value::list({1 + upTo(39), upTo(20) / 100.0}));
        return Value::object({{"eid", rows[upTo(static_cast<int>(rows.size()) - 1)]["id"]},
                              {"pos", place},
                              {"qlv", 1 + upTo(5)},
                              {"pop", properties}});
    }
    Value hero(int type)
    {
        Value pieces = Value::list();
        for (int place = 1; place <= 6; ++place)
            if (perhaps())
                pieces.push(piece(place));
        // The uid is derived from the type, which anyState counts up from 0, so the heroes of one
        // state have distinct uids by which the client can find them.
        return Value::object({{"uid", "h" + std::to_string(type)}, {"type", type}, {"lv", 1 + upTo(49)}, {"equips", pieces}});
    }
    Value anyState()
    {
        Value builds = Value::object();
        int plot = 0;
        // Places run from 1 to 27 and then from 101 to 124, 51 in all. Once they are used up, the
        // plot stays above 124 and the remaining rows add no building.
        const auto next = [&plot] { return plot = plot == 27 ? 101 : plot + 1; };
        for (const Value& row : server->tables().rows("buildings"))
            for (int i = upTo(row["maxNum"].toInt()); i > 0 && next() <= 124; --i)
                builds.set(std::to_string(plot),
                           Value::object({{"id", row["id"]}, {"pos", plot}, {"lv", upTo(row["maxLv"].toInt())}}));
        Value buffs = Value::list();
        for (const Value& row : server->tables().rows("buff"))
            if (perhaps())
                buffs.push(row["id"]);
        Value heroes = Value::list();
        // The count is drawn once in the initializer; drawn in the condition, it would change with
        // each pass.
        for (int type = 0, count = upTo(3); type < count; ++type)
            heroes.push(hero(type));
        Value stock = Value::object();
        for (const auto resource : rules::kResources)
            stock.set(resource, upTo(500'000));
        return Value::object(
            {{"builds", builds},
             {"techs", levels("techUpdate", 10)},
             {"skills", levels("skillCondition", 10)},
             {"bullets", levels("bulletData", 5000)},
             {"wounded", levels("bulletData", 300)},
             {"buffs", buffs},
             {"heroes", heroes},
             {"stock", stock},
             {"vip", perhaps() ? 9000 : 0},
             {"lab", perhaps() ? 9000 : 0},
             {"player", Value::object({{"x", upTo(511)}, {"y", upTo(1023)}, {"vipLv", 1 + upTo(9)}, {"diamond", 1e9}})}});
    }

    void compareBonuses(const server::Player& player, const HeroVO* leader, const Value& hero)
    {
        // The loop runs over the enumerators by number and relies on TrapHealth being the last: a
        // bonus added behind it would go uncompared. The tolerance admits tiny differences, such
        // as those from adding fractions in another order.
        for (int i = 0; i <= static_cast<int>(rules::Bonus::TrapHealth); ++i)
            EXPECT_NEAR(bonusOf(static_cast<rules::Bonus>(i), leader),
                        server::bonus::of(player, static_cast<rules::Bonus>(i), hero), 1e-12)
                << "bonus " << i;
    }
    /// Round figures are those that binary fractions miss.
    void compareRounding(const server::Player& player, HeroVO* leader, Value hero)
    {
        const double faster = server::bonus::of(player, rules::Bonus::ConstructionSpeed);
        for (int i = 0; i < 8; ++i) {
            const int seconds = 60 * upTo(1000);
            EXPECT_EQ(buildings->calculateRealTime(static_cast<std::uint32_t>(seconds)), rules::shorten(seconds, faster));
            if (leader) {
                // Both sides need the new level. Value copies share their content, so the hero in
                // the state changes too, and compareMarches later finds the same level on client
                // and server.
                leader->lv = 1 + upTo(49);
                hero.set("lv", leader->lv);
            }
            EXPECT_EQ(buildings->getNormalTroopSize(leader), server::army::limit(player, hero));
        }
    }
    void compareMarches(const server::Player& player, const HeroVO* leader, const Value& hero)
    {
        const BulletManager& army = *managers.bulletManager;
        // Starts from everything the player has, then keeps a random part of a kind or none of it,
        // so the troops sent never exceed those owned.
        Troops troops = server::Counts::all(player, server::Counts::Troops);
        for (auto& [id, count] : troops)
            count = perhaps() ? upTo(count) : 0;
        EXPECT_EQ(buildings->getNormalTroopSize(leader), server::army::limit(player, hero));
        EXPECT_EQ(army.getMarchLoad(troops, leader), static_cast<double>(server::army::load(player, troops, hero)));
        if (leader) {
            EXPECT_EQ(ExploreManager::getHeroPower(*leader), server::army::heroPower(player, hero));
        }
        const server::Place to{upTo(511), upTo(1023)};
        // The client's figure is raised to one second before it is compared, so a march that it
        // reckons as 0 must take 1 on the server.
        EXPECT_EQ(std::max(1, army.getMarchTime(BulletManager::getSpeedShare(troops), leader, to.x, to.y)),
                  server::army::marchSeconds(player, troops, hero, to));
    }
    void compareStores(const server::Player& player)
    {
        // Client and server figures go into the same functions of rules, so a difference in
        // capacity here comes from the inputs and not from the formula.
        const PlayerFigures figures;
        EXPECT_EQ(managers.vipManager->getBuildingFreeTime(), server::bonus::freeSeconds(player));
        EXPECT_EQ(AidLoad::own().cap(), rules::caravanLimit(rules::caravanTerms(server::Figures(player))));
        EXPECT_EQ(managers.treatManager->getBuildingTreatMax(), rules::roomOf(server::Figures(player), rules::Hospital));
        for (const auto resource : {rules::Food, rules::Water, rules::Wood, rules::Iron, rules::Money}) {
            // Troops eat food alone; for the other resources the upkeep is reckoned with nothing
            // eaten.
            const double eaten = resource == rules::Food ? managers.bulletManager->getFoodDeplete() : 0;
            const double income = rules::incomeOf(figures, resource) - rules::upkeepOf(figures, eaten);
            EXPECT_NEAR(income, player.stock.incomePerHour(resource, server::now()), 1e-6);
            EXPECT_EQ(rules::capacityOf(figures, resource), rules::capacityOf(server::Figures(player), resource));
        }
    }

    void compareCosts(const server::Player& player)
    {
        const auto& types = server->tables().rows("buildings");
        // The level runs from 1 to 21 whatever the building's own maximum, so levels beyond the
        // table must also cost the same on both sides.
        const int type = types[upTo(static_cast<int>(types.size()) - 1)]["id"].toInt(), level = 1 + upTo(20);
        const CostData cost = BuildingManager::getNeedResByLevel(type, level);
        server::Cost same = player.city.cost(type, level);
        const auto& [food, water, wood, iron, money] = same.amounts;
        EXPECT_EQ((std::array<std::int64_t, 6>{cost.food, cost.water, cost.wood, cost.iron, cost.money, cost.time}),
                  (std::array{food, water, wood, iron, money, same.seconds}));
        // The raw seconds are compared first. The server's are then shortened by the construction
        // bonus, while the client's cost is passed on unshortened, so getNeedOilNum has to apply
        // that bonus itself.
        same.seconds =
            rules::shorten(static_cast<double>(same.seconds), server::bonus::of(player, rules::Bonus::ConstructionSpeed));
        EXPECT_EQ(buildings->getNeedOilNum(cost),
                  server::price::ofTime(player.tables, same.seconds) + server::price::ofMissing(player, same));
    }

    /// The server takes what the client has shown, if it allows the request.
    void expectPaid(server::Player& player, int head, const Value& request, std::int64_t gold, const std::string& refusal = {})
    {
        // The gold is read before the request, since a granted order changes it. An empty answer
        // means that the order was granted; any other must equal the expected refusal, and with
        // the default empty refusal every refusal fails the test.
        const std::int64_t before = player.stock.gold();
        const std::string answer = ask(player, head, request);
        if (!answer.empty()) {
            EXPECT_EQ(answer, refusal) << head;
            return;
        }
        EXPECT_EQ(before - player.stock.gold(), gold) << head;
        ++paid_;
        tellStock(player);
    }
    void compareOrders(server::Player& player)
    {
        // Earlier orders have used up stock, so it is drawn anew, and the client is told before
        // any price is read from it.
        for (const auto resource : rules::kResources)
            player.part("stock").set(resource, upTo(500'000));
        tellStock(player);
        const auto& techs = managers.techManager->techsData;
        if (!techs.empty()) {
            const TechVO& tech = *techs[upTo(static_cast<int>(techs.size()) - 1)];
            if (tech.lv < player.tables.row("techUpdate", tech.id)["lv_limit"].toInt())
                expectPaid(player, Protocol::C_INSTANT_RESEARCH, Value::object({{"id", tech.id}}),
                           managers.techManager->instantPrice(tech), "condition_not_met");
            // Takes the level from the server whether the order was granted or refused, so the
            // next round starts with the same research on both sides.
            managers.techManager->setTechData(Value::object({{"id", tech.id}, {"lv", player.research.of(tech.id)}}));
        }
        TreatManager& wounded = *managers.treatManager;
        // The list is refilled from the server, because an earlier round may have healed the
        // wounded that the client still holds.
        wounded.initWoundedSoliders(server::Counts(player, server::Counts::Wounded).list());
        wounded.allGotoQueue();
        if (const CostData cost = wounded.getCostData(); wounded.hasSelectSolider()) {
            // Healing takes its food from the stock, while gold pays for the time alone. The food
            // is therefore measured separately, around the request.
            const std::int64_t food = player.stock.amount(rules::Food);
            expectPaid(player, Protocol::C_INSTANT_TREAT, Value::object({{"bullet", wounded.getSendToServerData()}}),
                       ItemUtils::calculateTime(cost.time));
            EXPECT_EQ(food - player.stock.amount(rules::Food), cost.food);
        }
        const auto& units = player.tables.rows("bulletData");
        const auto item = make<ArmyItem>(ArmyItem::UNIT, units[upTo(static_cast<int>(units.size()) - 1)]["id"].toInt());
        // A unit of which none can be made gives no order; asking for 0 would test nothing.
        if (const int most = item->getMaxCount(); most > 0)
            expectPaid(player, Protocol::C_INSTAND_TIME_BULLET, Value::object({{"id", item->id}, {"num", most}}),
                       ItemUtils::calculateTime(item->getTime(most, item->getSpeedShare())), "condition_not_met");
    }
    void tellStock(const server::Player& player)
    {
        // The client keeps int amounts and the server wider ones. At most 500,000 of a resource is
        // drawn, which fits.
        RoleManager& stock = *managers.roleManager;
        stock.setFood(static_cast<int>(player.stock.amount(rules::Food)));
        stock.setWater(static_cast<int>(player.stock.amount(rules::Water)));
        stock.setWood(static_cast<int>(player.stock.amount(rules::Wood)));
        stock.setIron(static_cast<int>(player.stock.amount(rules::Iron)));
        stock.setMoney(static_cast<int>(player.stock.amount(rules::Money)));
    }

    // Default construction uses a fixed seed, so a run repeats the same states. An added or
    // removed draw shifts all states after it.
    std::mt19937 random;
    // Counts granted orders, so that the test can tell agreement from mere refusals.
    int paid_ = 0;
};

TEST_F(SharedRules, ClientAndServerAgreeOnEveryFigure)
{
    // A player costs more than what is reckoned for him, so each tries several things.
    for (int i = 0; i < 200 && !HasFailure(); ++i) {
        const Value state = anyState();
        const auto player = know(state);
        std::vector<Value> leaders = state["heroes"].items();
        leaders.emplace_back(); // troops may go alone
        for (const Value& hero : leaders) {
            // The null entry stands for troops without a hero: the client then gets a null leader
            // and the server a null Value.
            const Ref<HeroVO> leader = hero.isNull() ? nullptr : managers.heroManager->getHeroByUid(hero["uid"].toText());
            compareBonuses(*player, leader, hero);
            compareRounding(*player, leader, hero);
            for (int march = 0; march < 4; ++march)
                compareMarches(*player, leader, hero);
        }
        compareStores(*player);
        for (int order = 0; order < 4; ++order) {
            compareCosts(*player);
            compareOrders(*player);
        }
        // The state is written out so that a failing player can be rebuilt. Its hero levels are
        // the last ones set by compareRounding.
        if (HasFailure())
            ADD_FAILURE() << json::write(state);
    }
    // 200 players with 4 rounds of up to 3 orders make at most 2400 attempts, of which more than
    // 400 must be granted.
    EXPECT_GT(paid_, 400) << "hardly any order was possible";
}

} // namespace
} // namespace game
