/*
 * Makes residents act as members of the alliances of players who are online. begin() starts a look
 * every few seconds, which lets applicants into alliances led by residents, or passes a player's
 * alliance to live(). There some actions depend on chance and others on dates that are kept per
 * alliance, so players of one alliance share them. The public actions can also be called singly.
 * They find residents who are able to act, choose among them, and leave the effect to the helps,
 * membership, caravans, gifts, storehouse and march code.
 */
#include "localserver/alliances/Fellows.h"

#include <algorithm>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Caravans.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/alliances/Helps.h"
#include "localserver/alliances/Membership.h"
#include "localserver/alliances/Merits.h"
#include "localserver/alliances/Storehouse.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Raids.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"

namespace server {

namespace {

constexpr double kLook = 5000;          // milliseconds between two looks around
constexpr std::size_t kCompany = 8;     // so many come soon, the others take their time
constexpr std::size_t kEnough = 40;     // and more don't come by themselves
constexpr std::size_t kCandidates = 30; // neighbours of whom one applies
constexpr std::size_t kAsking = 3;      // at a time
// In seconds, as within() and the marches take them.
constexpr int kHour = 3600;
constexpr std::size_t kCompanions = 3;              // who join a rally or a defence by themselves
constexpr std::int64_t kSoonest = 20, kLatest = 60; // seconds in which they are there
constexpr std::int64_t kShortRally = 600, kLongRally = 8 * kHour;
constexpr std::size_t kFewPurchases = 5; // until then they come often
constexpr int kLeft = 2;                 // so many of scarce goods they leave to others
constexpr int kSpent = 4;                // a part of the alliance's contribution

/// Of each kind as many as fit.
Troops atMost(Troops troops, std::int64_t most)
{
    // The lower bound of 1 keeps the division valid when all counts are zero. For 300 and 100
    // units with room for 200, the whole is 400 and 150 and 50 remain. Division rounds down, so
    // the sum can't exceed the room, and kinds that shrink to nothing are removed.
    const std::int64_t whole = std::max<std::int64_t>(1, countOf(troops));
    for (auto& [id, count] : troops)
        count = static_cast<int>(std::min<std::int64_t>(count, count * most / whole));
    std::erase_if(troops, [](const auto& unit) { return unit.second <= 0; });
    return troops;
}

// Only residents have a fixed place in `locals`, which is what tells them from players throughout
// this class.
bool isResident(const std::string& username) { return locals::placeOf(username).has_value(); }

} // namespace

void Fellows::begin()
{
    server_.every(kLook, [this] { look(); });
}

std::int64_t Fellows::within(int least, int most)
{
    // Both bounds are included: within(10, 20) picks one of eleven whole seconds and returns that
    // moment in milliseconds.
    return now() + 1000LL * (least + static_cast<int>(random_() % static_cast<unsigned>(most - least + 1)));
}

void Fellows::look()
{
    for (const Ref<Player>& player : server_.online())
        if (Alliance* alliance = server_.alliances().of(player->uid)) {
            // The dates belong to the alliance's id and are only drawn when it is first seen. The
            // values follow the order of the fields in `Dates`: apply, ask, send, give, rally,
            // stock, buy. An applicant and a purchase are thus due within 20 seconds, a rally
            // after ten minutes at the earliest.
            const auto [dates, isNew] = dates_.try_emplace(alliance->id);
            if (isNew)
                dates->second = {within(10, 20),    within(30, 60),   within(300, 600), within(200, 400),
                                 within(600, 1200), within(120, 240), within(10, 20)};
            live(*player, *alliance, dates->second);
        } else
            for (const auto& [id, other] : server_.alliances().all())
                if (other.hasApplied(player->uid) && isResident(other.leader()) && random_() % 3 == 0) {
                    // One chance in three per look lets a single application wait about 15 seconds
                    // on average. all() gives only const access, hence the search by id. The loop
                    // ends here because the player has been dealt with and entering may change
                    // what is being walked through.
                    admit(*server_.alliances().find(id));
                    break;
                }
}

/// What happens in an alliance while this player is there.
void Fellows::live(Player& player, Alliance& alliance, Dates& dates)
{
    // Requests are pruned before helpOne() goes through them; help() keeps the same order.
    helps::prune(server_, alliance);
    // Chances count per look of five seconds and per player online: one in two means about every
    // 10 seconds, one in twelve about every minute, and one in four, for join(), about every 20
    // seconds.
    if (random_() % 2 == 0)
        helpOne(alliance, true);
    if (random_() % 12 == 0)
        helpOne(alliance, false);
    if (random_() % 4 == 0)
        join(player);
    // From here on each date is renewed whether or not the action found something to do, so a
    // failed one waits for its next turn instead of being tried at every look.
    if (dates.rally <= now()) {
        rally(player);
        dates.rally = within(3 * kHour, 6 * kHour);
    }
    if (dates.apply <= now()) {
        // Applicants count as company, so that unanswered applications don't pile up. With 7 the
        // next comes after 30 to 90 seconds, with 8 after one to two hours, and from 40 on nobody
        // applies, though the date still moves on. The number is taken before apply() adds to it.
        const std::size_t company = residentsOf(alliance).size() + alliance.applicants.size();
        if (company < kEnough)
            apply(player);
        dates.apply = company < kCompany ? within(30, 90) : within(kHour, 2 * kHour);
    }
    if (dates.ask <= now()) {
        ask(player);
        dates.ask = within(120, 300);
    }
    if (dates.send <= now()) {
        send(player);
        dates.send = within(1200, 2400);
    }
    if (dates.give <= now()) {
        give(player);
        dates.give = within(900, 1800);
    }
    if (dates.stock <= now()) {
        stock(player);
        dates.stock = within(900, 1800);
    }
    if (dates.buy <= now()) {
        buy(player);
        dates.buy = alliance.store.purchases.size() < kFewPurchases ? within(20, 60) : within(600, 1200);
    }
}

/// A resident leads there, and lets everybody in who asks.
void Fellows::admit(Alliance& alliance)
{
    // A copy, because entering may take names off the alliance's own list during the loop. Whether
    // there is room is asked again for each, since every entry uses some up.
    const auto applicants = alliance.applicants;
    for (const std::string& username : applicants)
        if (!alliance.isFull())
            membership::enter(server_, alliance, username);
}

std::vector<std::string> Fellows::residentsOf(const Alliance& alliance) const
{
    std::vector<std::string> residents;
    for (const auto& [username, member] : alliance.members)
        if (isResident(username))
            residents.push_back(username);
    return residents;
}

bool Fellows::apply(Player& player)
{
    Alliance* alliance = server_.alliances().of(player.uid);
    if (!alliance || alliance->isFull())
        return false;
    const Place base = Resident::of(player).base;
    std::vector<std::pair<double, const Resident*>> free;
    // Only residents who belong to no alliance and haven't applied to this one already.
    for (const Resident& resident : locals::all())
        if (!server_.alliances().of(resident.username) && !alliance->hasApplied(resident.username))
            free.emplace_back(distance(resident.base, base), &resident);
    if (free.empty())
        return false;
    // Sorted by distance from the player's base and cut to the nearest 30, of whom chance takes
    // one. New members are therefore neighbours, but not always in the same order.
    std::sort(free.begin(), free.end());
    free.resize(std::min(free.size(), kCandidates));
    const std::string username = one(free).second->username;
    if (alliance->byApplication)
        membership::apply(server_, *alliance, username);
    else
        membership::enter(server_, *alliance, username);
    return true;
}

bool Fellows::ask(Player& player)
{
    Alliance* alliance = server_.alliances().of(player.uid);
    auto residents = alliance ? residentsOf(*alliance) : std::vector<std::string>();
    const auto asking = [&](const std::string& who) {
        return std::any_of(alliance->requests.begin(), alliance->requests.end(),
                           [&who](const HelpRequest& request) { return request.username == who; });
    };
    // Those with an open request are removed and counted in one go. With three of them nobody else
    // asks. Without an alliance the list is empty, so the lambda never runs and its pointer isn't
    // followed.
    const auto busy = std::erase_if(residents, asking);
    if (residents.empty() || busy >= kAsking)
        return false;
    HelpRequest request;
    request.username = one(residents);
    request.end = within(kHour / 2, 2 * kHour);
    const int level = locals::at(*locals::placeOf(request.username)).level;
    // Anything from 1 to the resident's own level; the bound of 1 avoids a remainder by zero. How
    // much help he may get depends on his own level, not on this one.
    request.level = 1 + static_cast<int>(random_() % static_cast<unsigned>(std::max(1, level)));
    request.most = helps::most(level);
    // Type 1 stands here twice, so it comes up half of the time, and 2 and 9 a quarter each.
    constexpr int types[] = {1, 1, 2, 9};
    request.type = types[random_() % std::size(types)];
    if (request.type == 1) {
        // A request of type 1 names a row of the buildings besides its id. Type 2 takes its id
        // from a row of the techniques, and type 9 has the id 1.
        request.id = 1 + static_cast<int>(random_() % 27);
        request.building = one(server_.tables().rows("buildings"))["id"].toInt();
    } else
        request.id = request.type == 2 ? one(server_.tables().rows("techUpdate"))["id"].toInt() : 1;
    helps::ask(server_, *alliance, std::move(request));
    return true;
}

/// Somebody helps with one of the jobs of players, or of residents.
bool Fellows::helpOne(Alliance& alliance, bool players)
{
    const auto residents = residentsOf(alliance);
    for (const HelpRequest& request : alliance.requests) {
        // Nobody helps himself or helps the same request twice, so both are struck from a fresh
        // copy for each request.
        auto helpers = residents;
        std::erase_if(helpers,
                      [&request](const std::string& who) { return who == request.username || request.helpers.contains(who); });
        // Skips the other sort of request: with `players` set those of residents, without it those
        // of players.
        if (isResident(request.username) == players || helpers.empty())
            continue;
        // The name is passed as a copy and the loop is left at once, as giving help may change the
        // list of requests that `request` refers to.
        helps::give(server_, alliance, one(helpers), std::string(request.username), request.type);
        return true;
    }
    return false;
}

bool Fellows::help(Player& player)
{
    Alliance* alliance = server_.alliances().of(player.uid);
    if (!alliance)
        return false;
    helps::prune(server_, *alliance);
    return helpOne(*alliance, true);
}

bool Fellows::send(Player& player)
{
    const Alliance* alliance = server_.alliances().of(player.uid);
    const auto residents = alliance ? residentsOf(*alliance) : std::vector<std::string>();
    if (residents.empty())
        return false;
    const std::string& sender = one(residents);
    // The size follows the level of the player's meeting hall. If the stock for it is 8000, the
    // load is 1000, 1000, 500, 500 and 0.
    const std::int64_t amount = locals::stock(player.city.highestLevel(MeetingHall)) / 8; // of some use to him
    caravans::send(server_, sender, player, {amount, amount, amount / 2, amount / 2, 0});
    return true;
}

bool Fellows::give(Player& player)
{
    const Alliance* alliance = server_.alliances().of(player.uid);
    if (!alliance || residentsOf(*alliance).empty())
        return false;
    // Gifts 1 to 3 only; the dearer ones don't come this way.
    gifts::give(server_, *alliance, 1 + static_cast<int>(random_() % 3));
    return true;
}

bool Fellows::march(Player& player, const std::string& host, Errand errand, std::int64_t room)
{
    World& world = server_.world();
    // The player must have an alliance here, which join() has made sure of. Residents with a march
    // of any kind under way are left out, so each has one at a time.
    auto free = residentsOf(*server_.alliances().of(player.uid));
    std::erase_if(free, [&](const std::string& who) { return !world.marches.of(who).empty(); });
    std::size_t there = 0;
    // Only residents on the same errand to the same host count towards the three companions.
    // Players who come don't keep residents away.
    for (const March* march : std::as_const(world.marches).to(host))
        there += march->errand == errand && isResident(march->owner);
    if (free.empty() || there >= kCompanions)
        return false;

    const Resident helper = *world.resident(one(free));
    March march;
    march.owner = helper.username;
    march.errand = errand;
    march.target = host;
    march.from = helper.base;
    march.to = world.resident(host)->base;
    // A quarter of the room at most: with 1000 left, up to 250 set off.
    march.troops = atMost(locals::troops(server_.tables(), helper), room / 4); // others want to come, too
    march.total = static_cast<double>(10 * countOf(march.troops));
    if (march.troops.empty())
        return false;
    // This has to precede the slot, which notes the march's id as its taker. A rally without a
    // free slot ends the attempt before anything has set off.
    march = world.marches.named(player, std::move(march));
    if (errand == Errand::JoinRally) {
        Slot* slot = rallies::slotFor(world, *rallies::of(world, host), helper.username);
        if (!slot)
            return false;
        slot->taker = march.id;
    }
    // Measured before the march is moved away in the next statement. The distance counts as
    // seconds, kept between 20 and 60.
    const auto way = static_cast<std::int64_t>(distance(march.from, march.to));
    world.marches.begin(std::move(march), std::clamp(way, kSoonest, kLatest));
    return true;
}

bool Fellows::join(Player& player)
{
    if (!std::as_const(server_.alliances()).of(player.uid))
        return false;
    World& world = server_.world();
    const auto isAttack = [&](const March* march) { return wars::concerns(world, *march, player.uid, wars::Defences); };
    const auto coming = std::as_const(world.marches).to(player.uid);
    // Defence goes first. If nobody can reinforce, the function goes on to the rallies instead of
    // giving up.
    if (std::any_of(coming.begin(), coming.end(), isAttack) &&
        march(player, player.uid, Errand::Reinforce, wars::roomOfBase(world, Resident::of(player)).left()))
        return true;
    // The rallies are gathered before anybody marches, since march() adds to the very collection
    // that is walked through here. any_of() then stops at the first one that somebody joins, so
    // one call sends one resident at most.
    std::vector<const March*> rallies;
    for (const auto& [id, rally] : world.marches.all())
        if (rally.errand == Errand::GatherRally && wars::concerns(world, rally, player.uid, wars::Rallies))
            rallies.push_back(&rally);
    return std::any_of(rallies.begin(), rallies.end(), [&](const March* rally) {
        return march(player, rally->owner, Errand::JoinRally, wars::roomOfRally(world, *rally).left());
    });
}

bool Fellows::rally(Player& player)
{
    const Alliance* alliance = std::as_const(server_.alliances()).of(player.uid);
    auto leaders = alliance ? residentsOf(*alliance) : std::vector<std::string>();
    World& world = server_.world();
    // As in march(), whoever has a march under way can't lead.
    std::erase_if(leaders, [&](const std::string& who) { return !world.marches.of(who).empty(); });
    if (leaders.empty())
        return false;
    const Place home = Resident::of(player).base;
    const auto away = [&](const std::string& who) { return distance(*locals::placeOf(who), home); };
    // The free resident nearest to the player leads, which keeps the player's way to the rally
    // short.
    const std::string leader =
        *std::min_element(leaders.begin(), leaders.end(), [&](const auto& a, const auto& b) { return away(a) < away(b); });
    March rally;
    rally.owner = leader;
    rally.errand = Errand::GatherRally;
    rally.from = *locals::placeOf(leader);
    rally.to = nearestStranger(world, leader, rally.from);
    rally.target = locals::nameAt(rally.to);
    // Needs the owner and places set above, as the room is worked out from the rally itself. The
    // leader fills half of it at most and leaves the rest to those who join.
    rally.troops = atMost(locals::troops(server_.tables(), *world.resident(leader)), wars::roomOfRally(world, rally).most / 2);
    if (rally.troops.empty())
        return false;
    rally.total = static_cast<double>(10 * countOf(rally.troops));
    // Long enough for him to come.
    const std::int64_t wait = army::plainSeconds(home, rally.from) + kShortRally / 2;
    world.marches.prepare(world.marches.named(player, std::move(rally)), std::clamp(wait, kShortRally, kLongRally));
    return true;
}

bool Fellows::stock(Player& player)
{
    Alliance* alliance = server_.alliances().of(player.uid);
    if (!alliance)
        return false;
    const auto residents = residentsOf(*alliance);
    // One resident whose rank has the right to the shop is enough; without any, the store isn't
    // filled.
    const bool mayOne = std::any_of(residents.begin(), residents.end(), [&](const std::string& username) {
        return server_.alliances().may(alliance->rankOf(username), "alliance_Shop");
    });
    std::vector<Value> payable;
    // A piece may cost a quarter of the contribution at most, 250 out of 1000, so that one
    // purchase can't use it up. Goods of which three or more are in store aren't topped up.
    for (const Value& goods : server_.tables().rows("allianceShop"))
        if (!storehouse::isBasic(goods) && goods["contribution"].toInt() <= alliance->contribution / kSpent &&
            storehouse::count(*alliance, goods) <= kLeft)
            payable.push_back(goods);
    if (!mayOne || payable.empty())
        return false;
    const Value goods = one(payable);
    merits::spend(server_, *alliance, goods["contribution"].toInt());
    storehouse::put(server_, *alliance, goods, 1);
    return true;
}

bool Fellows::buy(Player& player)
{
    Alliance* alliance = server_.alliances().of(player.uid);
    const auto residents = alliance ? residentsOf(*alliance) : std::vector<std::string>();
    const auto& all = server_.tables().rows("allianceShop");
    if (residents.empty() || all.empty())
        return false;
    // one() takes a remainder by the list's size, so both lists had to be tested for being empty
    // first.
    const std::string& username = one(residents);
    const Value& goods = one(all);
    // Basic goods can be taken whatever the count. Of others a resident takes one only while more
    // than two are there: three become two, and those stay.
    if (storehouse::isBasic(goods) || storehouse::count(*alliance, goods) > kLeft)
        storehouse::take(server_, *alliance, username, goods, 1);
    else if (const auto& wishers = alliance->store.wishers[goods["id"].toInt()]; !wishers.contains(username))
        storehouse::toggleWish(*alliance, username, goods["id"].toInt());
    return true;
}

} // namespace server
