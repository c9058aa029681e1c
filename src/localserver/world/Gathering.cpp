/*
 * Runs a gathering by the clock instead of in steps: start fixes total, speed and the time to
 * leave, and gathered works out the amount from the time passed whenever it is asked for.
 * afterFight lowers the total for the troops who are left and sets the time anew. end turns the
 * amount into cargo, counts it for scores and the report, and gives the point free. Times in a
 * march are milliseconds, speeds are units per second.
 */
#include "localserver/world/Gathering.h"

#include <algorithm>
#include <cmath>
#include <random>

#include "localserver/LocalServer.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Reports.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/World.h"
#include "protocol/Map.h"

namespace server::gathering {

namespace {

/// Points 1 to 6 give the resource of that code; the others are searched for things.
void loadFinds(Player& player, March& march, int kind, std::int64_t gathered)
{
    // For example, 12 gathered with a bonus of 0.2 make 14.4, which becomes 15 in four cases of
    // ten and 14 otherwise. So small bonuses aren't lost to rounding.
    auto& random = player.server.random();
    // What is left of a find decides by chance.
    const auto count = static_cast<std::int64_t>(static_cast<double>(gathered) * (1 + bonus::of(player, Bonus::Finds)) +
                                                 std::uniform_real_distribution<>(0, 1)(random));
    const auto& materials = player.tables.rows("component");
    constexpr int speedUps[] = {1101, 1102, 1161};
    constexpr int kFindsForFuel = 10; // which brings no more of it than a gas station
    // The order of the tests sets the odds. A super box gives fuel in one case of ten, and the
    // rest is split evenly between speed-ups and 500 of a resource from 1 to 5. A plain box has
    // just these two halves. Other points give materials, unless that table is empty.
    for (std::int64_t i = 0; i < count; ++i) {
        const bool box = kind == SupplyBox || kind == SuperSupplyBox;
        if (!box && !materials.empty())
            march.load("stuff", materials[random() % materials.size()]["id"].toInt(), 1);
        else if (kind == SuperSupplyBox && random() % kFindsForFuel == 0)
            march.load("res", 6, 1);
        else if (random() % 2 == 0)
            march.load("items", speedUps[random() % 3], 1);
        else
            march.load("res", 1 + static_cast<int>(random() % 5), 500);
    }
}

/// Units of what lies there that these troops can carry.
double roomOf(const Player& player, const March& march, const Deposit& deposit)
{
    // A load of 1050 at weight 100 has room for 10 units: what doesn't fit whole is left out.
    const Value hero = march.hero.empty() ? Value() : heroes::find(player, march.hero);
    return std::floor(static_cast<double>(army::load(player, march.troops, hero)) / deposit.weight);
}

void leaveWhenFull(World& world, March& march)
{
    // Rounded up to whole seconds, so that the total is reached by then: 100 units at 3 a second
    // take 34 seconds. Counted from the start and not from now, so time spent before a fight isn't
    // lost.
    world.marches.leaveAt(march, march.start + static_cast<std::int64_t>(std::ceil(march.total / march.speed)) * 1000);
    report(*world.server.player(march.owner), march);
}

} // namespace

// At 0.02 a second, 300 seconds give 6. The upper limit matters when a march stays longer than it
// needs, or when a fight has cut its total.
double gathered(const March& march)
{
    return std::clamp(static_cast<double>(now() - march.start) / 1000 * march.speed, 0.0, march.total);
}

void start(World& world, March& march)
{
    const Ref<Player> player = world.server.player(march.owner);
    const int kind = world.at(march.to).kind;
    const Deposit deposit = depositOf(kind);
    const Value hero = march.hero.empty() ? Value() : heroes::find(*player, march.hero);
    // What is left is rounded up, so a remainder of 0.4 still counts as one unit.
    march.total = std::min(roomOf(*player, march, deposit), std::ceil(world.left(march.to)));
    march.speed = deposit.perSecond * (1 + army::gatheringSpeed(*player, hero, kind == GasStation));
    // Leaves before the point is held, so that a march which can't carry a single unit doesn't
    // block it.
    if (march.total < 1)
        return world.marches.returnHome(march);
    world.hold(march.to, march.id);
    leaveWhenFull(world, march);
}

void afterFight(World& world, March& march)
{
    const Deposit deposit = depositOf(world.at(march.to).kind);
    // The total can shrink but not grow, and the speed stays. If 800 were gathered and the
    // survivors can carry 600, the total is 600 and the time to leave already lies in the past.
    march.total = std::min(march.total, roomOf(*world.server.player(march.owner), march, deposit));
    leaveWhenFull(world, march);
}

void end(World& world, March& march)
{
    const Ref<Player> player = world.server.player(march.owner);
    const int kind = world.at(march.to).kind;
    // Parts of a unit are dropped here.
    const auto amount = static_cast<std::int64_t>(gathered(march));
    // Relies on these kinds standing in a row and on their numbers being the codes of the
    // resources.
    if (kind >= SuperMarket && kind <= GasStation)
        march.load("res", kind, amount);
    else
        loadFinds(*player, march, kind, amount);
    battleCounts::add(*player, "gathered", amount);
    // Scores count in hundreds: 250 units give 2.5.
    if (kind == SuperMarket || kind == WaterTower)
        scores::count(*player, Deed::GatherFoodOrWater, static_cast<double>(amount) / 100);
    if (kind == FurnitureStore || kind == HardwareStore)
        scores::count(*player, Deed::GatherWoodOrIron, static_cast<double>(amount) / 100);
    // Set before report, which takes a march whose end has come as finished.
    march.end = now();
    report(*player, march);
    reports::add(*player, LetterKind::Gathering,
                 Value::object({{"resType", kind},
                                {"tex_body", Value::object({{"x", march.to.x}, {"y", march.to.y}})},
                                {"atkRewardItem", Value::list()},
                                {"rewardItem", reports::pairs(march.cargo["items"])},
                                {"res", reports::resources(march.cargo["res"])}}));
    world.release(march.to);
    // The point is charged with what was gathered; finds that the bonus added in loadFinds don't
    // count.
    world.use(march.to, static_cast<double>(amount));
}

void report(Player& player, const March& march)
{
    // The client gets whole seconds, in which an end just reached could equal the present. One
    // second less puts it clearly in the past: an end at 90000 milliseconds is sent as 89.
    const bool over = march.end <= now();
    player.send(Protocol::S_RESOURCE_PERCENT, Value::object({{"id", march.id},
                                                             {"x", march.to.x},
                                                             {"y", march.to.y},
                                                             {"ammo", listOf(march.troops)},
                                                             {"resTotal", march.total},
                                                             {"sTime", march.start / 1000},
                                                             {"eTime", march.end / 1000 - (over ? 1 : 0)},
                                                             {"resSpeed", march.speed}}));
}

} // namespace server::gathering
