/*
 * Lets residents raid players who are online. begin() starts a regular look around, consider()
 * decides whether a player is due, and send() picks a raider, sizes his troops by the victim's
 * strength and hands the march to Marches. From there it travels like any other march.
 */
#include "localserver/world/Raids.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "localserver/LocalServer.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/World.h"

namespace server {

namespace {

constexpr double kQuarter = 900'000;           // milliseconds between two looks around
constexpr std::int64_t kRest = 12 * 3'600'000; // between two raids on one player
constexpr int kHallLevel = 5;                  // smaller bases are left alone
constexpr std::int64_t kNotice = 120;          // seconds that a raid is on its way at least
constexpr std::int64_t kLoad = 5000;           // what it carries off

} // namespace

Place nearestStranger(const World& world, const std::string& somebody, const Place& around)
{
    // Goes outwards in square rings. In the outer columns dy takes every row, in the others it
    // jumps from the top edge to the bottom one, so each ring visits its 8 * ring border tiles
    // once. Nearest thus means by rings, not by straight distance.
    for (int ring = 1; ring < Place::kSize; ++ring)
        for (int dx = -ring; dx <= ring; ++dx)
            for (int dy = -ring; dy <= ring; dy += std::abs(dx) == ring ? 1 : 2 * ring)
                if (const Place place{around.x + dx, around.y + dy};
                    place.inside() && locals::placeOf(locals::nameAt(place)) && !world.areAllies(somebody, locals::nameAt(place)))
                    return place;
    // No stranger anywhere: the caller gets his own place back.
    return around;
}

void Raids::begin()
{
    world_.server.every(kQuarter, [this] {
        for (const Ref<Player>& player : world_.server.online())
            consider(*player);
    });
}

void Raids::consider(Player& player)
{
    // The profile has seconds, now() milliseconds.
    const bool shielded = player.profile()["defendtime"].toNumber() * 1000 > static_cast<double>(now());
    const bool rested = player.state["raided"].toNumber() + kRest < static_cast<double>(now());
    // The draw comes last, so it is made only for players who are due. One in eight looks
    // succeeds, on average after two hours online.
    if (!shielded && rested && player.city.highestLevel(MeetingHall) >= kHallLevel && world_.server.random()() % 8 == 0)
        send(player);
}

/// The nearest stranger who can muster that strength, or just the nearest.
Resident Raids::raider(const Player& victim, double strength) const
{
    const Place home = Resident::of(victim).base;
    const Resident* nearest = nullptr;
    for (const Resident& one : locals::all())
        if (locals::strength(one) >= strength && !world_.areAllies(victim.uid, one.username) &&
            (!nearest || distance(one.base, home) < distance(nearest->base, home)))
            nearest = &one;
    return nearest ? *nearest : locals::at(nearestStranger(world_, victim.uid, home));
}

March& Raids::send(Player& victim, double might)
{
    // Set here, so a raid sent by any caller starts the rest.
    victim.state.set("raided", now());
    const Troops home = Counts::all(victim, Counts::Troops);
    const double wanted = std::max(20.0, army::strength(victim, home, {}, true) * might);
    const Resident raider = this->raider(victim, wanted);
    // The fallback raider may be weaker than wanted, so he brings no more than he has.
    const double strength = std::min(wanted, locals::strength(raider));

    March march;
    march.errand = Errand::AttackPlayer;
    march.to = Resident::of(victim).base;
    march.from = raider.base;
    march.owner = raider.username;
    march.target = victim.uid;
    march.total = kLoad;
    const Value& unit = world_.server.tables().rows("bulletData").front();
    // Rounded up: a strength of 300 at a power of 7 makes 43 units. The lower bound of 1 prevents
    // a division by zero.
    march.troops[unit["id"].toInt()] = static_cast<int>(std::ceil(strength / std::max(1.0, unit["power"].toNumber())));
    const std::int64_t way = army::plainSeconds(march.from, march.to);
    // The victim's counter numbers the march, while its id begins with the raider's name. A way of
    // 45 s is stretched to 120.
    return world_.marches.begin(world_.marches.named(victim, std::move(march)), std::max(way, kNotice));
}

} // namespace server
