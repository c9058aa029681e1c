/*
 * Tests requests for marches and puts the accepted ones on their way. target, chosen and the
 * require functions refuse by way of require and change nothing, so they belong before the steps
 * that cost something: payStamina, dropShield and finally send. Paying stamina and giving it back
 * go through the same lookup, so the sums match for the same boss.
 */
#include "localserver/world/Dispatch.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Army.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/World.h"

namespace server::dispatch {

Place target(const Value& request)
{
    const Place place{request["x"].toInt(), request["y"].toInt()};
    require(place.inside() && request["c"].toInt() == 1, "not_possible");
    return place;
}

March chosen(Player& player, const Value& request, std::int64_t most)
{
    const auto out = player.server.world().marches.of(player.uid);
    // Caravans take no slot, so they don't keep an army at home.
    const auto armies = std::count_if(out.begin(), out.end(), [](const March* march) { return !march->isCaravan; });
    require(armies < army::slots(player), "too_many_marches");
    March march;
    march.hero = request["heroId"].toText();
    const Value hero = march.hero.empty() ? Value() : heroes::find(player, march.hero);
    require(march.hero.empty() || !hero.isNull(), "not_possible");
    require(hero["state"].toInt() == heroes::AtHome, "hero_busy");
    // The lower of the caller's limit and the army's own counts; the latter depends on the hero
    // who leads.
    march.troops = army::chosen(player, request["bullet"], std::min(most, army::limit(player, hero)));
    // A hero may go alone, and troops may go without one, but not neither.
    require(!march.hero.empty() || !march.troops.empty(), "march_empty");
    return march;
}

void requireHero(const Player& player, const March& march, int kind)
{
    require(!march.hero.empty() || player.tables.row("wildResource", kind)["needHero"].toInt() == 0, "hero_needed");
}

void requireEnemy(const Player& player, const Resident& other, int kind)
{
    // Two players without an alliance have equal, empty names there; the test for empty keeps them
    // from passing as allies.
    const Value& legion = player.profile()["legion"];
    require(other.username != player.uid && (other.legion.empty() || !legion.equals(other.legion)), "not_allowed");
    // The shield is in seconds, now() in milliseconds. A shield that ends in the current second no
    // longer protects.
    require(kind != PlayerBase || other.shield <= now() / 1000, "target_shielded");
}

namespace {

int staminaFor(const Player& player, const Thing& boss)
{
    // Rows are numbered by kind and level: kind 3 at level 7 is row 307.
    return player.tables.row("boss", boss.kind * 100 + boss.level)["staminacost"].toInt();
}

} // namespace

void payStamina(Player& player, const Thing& boss)
{
    const int cost = staminaFor(player, boss);
    require(heroes::stamina(player) >= cost, "not_enough_stamina");
    heroes::changeStamina(player, -cost);
}

void giveStaminaBack(Player& player, const Thing& boss) { heroes::changeStamina(player, staminaFor(player, boss)); }

void dropShield(Player& player)
{
    if (player.profile()["defendtime"].toNumber() * 1000 <= static_cast<double>(now()))
        return;
    // Set to the current second rather than 0. A further call then finds the shield over and
    // returns above, without another message.
    player.profile().set("defendtime", now() / 1000);
    player.sendProfile({"defendtime"});
    player.server.world().changed(Resident::of(player).base);
}

bool isAttacking(const Player& player)
{
    const World& world = player.server.world();
    const auto marches = world.marches.of(player.uid);
    return std::any_of(marches.begin(), marches.end(), [&world](const March* march) {
        // Who joins a rally is judged by the march that leads it. If that isn't found, he isn't
        // attacking.
        const March* fight = march->errand == Errand::JoinRally ? rallies::ledBy(world, march->target) : march;
        // Gathering or camping counts only with somebody as target; on free land it is peaceful.
        if (!fight || fight->target.empty())
            return false;
        switch (fight->errand) {
        case Errand::AttackPlayer:
        case Errand::Camp:
        case Errand::Gather:
        case Errand::GatherRally:
        case Errand::Rally: return true;
        default: return false;
        }
    });
}

std::int64_t secondsTo(const Player& player, const March& march, const Place& place)
{
    const Value hero = march.hero.empty() ? Value() : heroes::find(player, march.hero);
    return army::marchSeconds(player, march.troops, hero, place);
}

March& send(Player& player, March march, const Place& place)
{
    // Must be worked out before the march is moved away below.
    const std::int64_t seconds = secondsTo(player, march, place);
    march.from = Resident::of(player).base;
    march.to = place;
    return player.server.world().marches.send(player, std::move(march), seconds);
}

} // namespace server::dispatch
