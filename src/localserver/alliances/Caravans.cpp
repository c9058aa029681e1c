/*
 * Sends resources between allies as marches without troops and settles them when they get there.
 * Both send() functions build the march with made(), which splits a load into what arrives ("res")
 * and what is held back ("tax"). A player's caravan is checked and paid from his stock, while a
 * resident's costs nothing and bears no tax. arrive() later decides by the target's present base
 * whether the cargo is handed over or goes home, and then starts the way back.
 */
#include "localserver/alliances/Caravans.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Merits.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/World.h"
#include "rules/Limits.h"
#include "runtime/data/Numbers.h"

namespace server::caravans {

namespace {

constexpr std::ptrdiff_t kMostCaravans = 5;          // of a player at a time
constexpr std::int64_t kSoonest = 20, kLatest = 180; // seconds in which a resident's caravan is there

Place baseOf(const LocalServer& server, const std::string& username)
{
    return server.world().resident(username).value_or(Resident{}).base;
}

/// `tax` is the part of the load that stays behind. The march remembers it, for it is only due if the rest arrives.
March made(const Load& load, double tax)
{
    March march;
    march.errand = Errand::Transport;
    march.isCaravan = true;
    for (std::size_t i = 0; i < load.size(); ++i) {
        const int code = static_cast<int>(i) + 1;
        // A load of 1000 at a tax of 0.2 gives 800 under "res" and 200 under "tax". The tax is the
        // difference, not a second product, so rounding can't lose or create a unit.
        const std::int64_t arrives = rt::num::toInt64(rt::num::whole(static_cast<double>(load[i]) * (1 - tax)));
        march.load("res", code, arrives);
        march.load("tax", code, load[i] - arrives);
    }
    return march;
}

/// The load counts, not how much of it the network centre could send: a larger centre never earns less.
void count(LocalServer& server, const March& march)
{
    if (!server.player(march.owner))
        return merits::earn(server, march.owner, 0, merits::kResidentsCaravan);
    double sum = 0;
    // The cargo is a flat list of code and amount in turn, so the amounts stand at the odd
    // indices.
    const auto pairs = numbers(march.cargo["res"]);
    for (std::size_t i = 1; i < pairs.size(); i += 2)
        sum += pairs[i];
    merits::earnToday(server, march.owner, "caravan", rt::num::saturate(sum / merits::kCaravanUnits));
}

void requireAlly(const Player& player, const std::string& ally)
{
    // Being in the same alliance isn't enough, since the player himself has a rank there too.
    require(ally != player.uid, "not_possible");
    require(player.server.alliances().own(player).rankOf(ally) > 0, "changed_meanwhile"); // he has left
}

} // namespace

std::int64_t seconds(const Player& player, const std::string& ally)
{
    requireAlly(player, ally);
    return army::marchSeconds(player, {}, Value(), baseOf(player.server, ally));
}

void send(Player& player, const std::string& ally, const Load& load)
{
    // This comes first because seconds() also refuses anybody who isn't an ally.
    const std::int64_t way = seconds(player, ally);
    const rules::CaravanTerms terms = rules::caravanTerms(Figures(player));
    Cost cost;
    cost.amounts = load;
    double sum = 0;
    for (const std::int64_t amount : load) {
        // Each amount is tested by itself, for a negative one could hide in a sum that is still
        // positive.
        require(amount >= 0, "not_possible");
        sum += static_cast<double>(amount);
    }
    const auto most = rules::caravanLimit(terms);
    require(most > 0, "condition_not_met"); // without a network centre
    require(sum > 0, "not_possible");
    require(sum <= most, "no_room");
    const auto marches = player.server.world().marches.of(player.uid);
    const auto out = std::count_if(marches.begin(), marches.end(), [](const March* march) { return march->isCaravan; });
    // With four caravans out a fifth may leave; with five the next is refused. All refusals come
    // before the stock is touched, so a refused caravan costs nothing.
    require(out < kMostCaravans, "too_many_marches");
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    player.stock.report();
    March march = made(load, terms.tax);
    march.target = ally;
    march.from = Resident::of(player).base;
    march.to = baseOf(player.server, ally);
    player.server.world().marches.send(player, std::move(march), way);
}

void send(LocalServer& server, const std::string& resident, Player& ally, const Load& load)
{
    March march = made(load, 0);
    march.owner = resident;
    march.target = ally.uid;
    march.from = baseOf(server, resident);
    march.to = Resident::of(ally).base;
    const auto way = static_cast<std::int64_t>(distance(march.from, march.to));
    Marches& marches = server.world().marches;
    // The distance is taken as seconds and then bounded: 7 becomes 20, 90 stays, 500 becomes 180.
    marches.begin(marches.named(ally, std::move(march)), std::clamp(way, kSoonest, kLatest));
}

void arrive(World& world, March& march)
{
    // The base is compared with the one noted at departure, because the ally may have moved since.
    if (const Ref<Player> ally = world.server.player(march.target); ally && Resident::of(*ally).base == march.to) {
        ally->stock.accrue();
        reward::resources(*ally, march.cargo["res"]);
        // Merit is only earned if both still belong to the same alliance. It has to be counted
        // before the cargo is emptied, since count() reads "res" from it.
        if (world.server.alliances().of(march.owner) == world.server.alliances().of(march.target))
            count(world.server, march);
        march.cargo = Value::object();
    } else if (ally) { // he has moved: all of it comes home
        // The held back part is loaded under "res" again by its codes, and "tax" is dropped, as
        // nothing is due on a load that wasn't delivered.
        const auto tax = numbers(march.cargo["tax"]);
        for (std::size_t i = 0; i + 1 < tax.size(); i += 2)
            march.load("res", static_cast<int>(tax[i]), static_cast<std::int64_t>(tax[i + 1]));
        march.cargo.remove("tax");
    } else
        march.cargo = Value::object();
    world.marches.returnHome(march);
}

} // namespace server::caravans
