/*
 * Keeps two views of a held hero in step: his own record with state, captor and bounty, and the
 * entry in the cage of a captor who has an account. afterVictory and afterDefeat write both when a
 * hero is caught. letGo and kill end a captivity in the hero's record but leave the cage alone, so
 * callers that work from a cage take the entry out themselves. The server's own players have no
 * cage: their prisoners are found by searching the heroes' records, and passTime decides what
 * becomes of them. Where record and cage disagree, the record's "captor" counts.
 */
#include "localserver/world/Captives.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <utility>
#include <vector>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Heroes.h"
#include "runtime/data/Numbers.h"

namespace server {
namespace {

constexpr std::int64_t kHour = 3'600'000; // milliseconds
// In milliseconds, like now(). The six hours start when a hero enters a cage. The eight are
// written to a hero whose attack failed, and passTime looks at them when his captor has no
// account.
constexpr std::int64_t kUntilExecution = 6 * kHour, kUntilFreed = 8 * kHour, kLabTime = 24 * kHour;
constexpr int kExecutionHall = 15; ///< heroes of higher halls may be executed
// hasRoom tests the first before a hero is locked up; execute cuts the list of the dead to the
// second.
constexpr std::size_t kCageSize = 30, kGraves = 100;

using heroes::AtHome, heroes::Captured, heroes::Killed;

// Gives the first entry with this uid, or null, which free and execute refuse as
// "changed_meanwhile". For a hero of the server's own players the uid is the username of his
// base's owner.
Value findCaptive(Player& player, const Value& uid)
{
    for (const Value& captive : player.state["captives"].items())
        if (captive["uid"].equals(uid))
            return captive;
    return {};
}

/// What the captor's cage keeps of a hero; an empty record when no player holds him.
Value inCage(const Player& owner, const Value& hero)
{
    const Ref<Player> captor = owner.server.player(hero["captor"].toText());
    const Value captive = captor ? findCaptive(*captor, hero["uid"]) : Value();
    // addBounty and renamed set fields on the result without asking whether somebody was found.
    // With the empty object such writes reach no cage.
    return captive.isNull() ? Value::object() : captive;
}

/// The map marks bases with prisoners.
void showCage(const Player& player, const std::string& captor)
{
    World& world = player.server.world();
    if (const auto keeper = world.resident(captor))
        world.changed(keeper->base);
}

// Builds the list anew without the uid, so a second entry with the same uid would go, too. The
// hero's own record stays as it is: letGo or kill must have dealt with it.
void removeCaptive(Player& player, const std::string& uid)
{
    Value kept = Value::list();
    for (const Value& captive : player.state["captives"].items())
        if (captive["uid"].text() != uid)
            kept.push(captive);
    player.state.set("captives", kept);
    showCage(player, player.uid);
}

void payMoney(Player& player, std::int64_t amount)
{
    // A hero without a bounty ends up here with 0, and then no report of the stock goes out.
    if (amount <= 0)
        return;
    Cost gain;
    gain.amounts[Money] = amount;
    player.stock.accrue();
    player.stock.add(gain);
    player.stock.report();
}

void tellByLetter(Player& player, std::string_view key, const Value& hero, const Player& other)
{
    mailbox::deliver(player, systemLetter("mail_freed_title", key,
                                          Value::object({{"hero", hero["name"]},
                                                         {"name", other.profile()["role"]},
                                                         {"money", rt::num::withCommas(hero["money"].toNumber())}})));
}

/// Back in his own base. The bounty goes to `rescuer`, or back to who set it.
void letGo(Player& owner, Value hero, Player* rescuer)
{
    // An owner who wins back his own hero doesn't count as a rescuer: he gets his money back and
    // one letter, "mail_released", instead of a letter as owner and another as rescuer.
    if (rescuer == &owner)
        rescuer = nullptr;
    const auto bounty = static_cast<std::int64_t>(hero["money"].toNumber());
    payMoney(rescuer ? *rescuer : owner, bounty);
    tellByLetter(owner, rescuer ? "mail_freed" : "mail_released", hero, rescuer ? *rescuer : owner);
    if (rescuer && bounty > 0)
        tellByLetter(*rescuer, "mail_bounty", hero, owner);
    // Comes after the payment and the letters, since tellByLetter reads the sum from this same
    // record. At 0 it can't be paid a second time.
    hero.set("money", 0);
    hero.set("state", static_cast<int>(AtHome));
    // The name is kept because showCage needs it once "captor" is gone from the record.
    const std::string captor = hero["captor"].toText();
    hero.remove("captor");
    heroes::report(owner, hero);
    showCage(owner, captor);
}

// Ends a captivity like letGo, but the bounty goes back to the owner in any case and no letter is
// sent. `killer` is the name that players see, not a uid; hire and revive empty it again.
void kill(Player& owner, Value hero, const std::string& killer)
{
    payMoney(owner, static_cast<std::int64_t>(hero["money"].toNumber()));
    hero.set("money", 0);
    hero.set("state", static_cast<int>(Killed));
    hero.set("killer", killer);
    const std::string captor = hero["captor"].toText();
    hero.remove("captor");
    heroes::report(owner, hero);
    showCage(owner, captor);
}

/// The hero behind a captive of the cage; null for those of the server's own players.
Value heroBehind(Player& captor, const Value& captive, Ref<Player>& owner)
{
    // `owner` is filled in even when the result is null, so callers must test the hero before they
    // use it. A captive whose record names another captor by now, or none, gives null as well: he
    // is not to be freed or killed from this cage.
    owner = captor.server.player(captive["owner"].toText());
    const Value hero = owner ? heroes::find(*owner, captive["uid"].text()) : Value();
    return hero["captor"].text() == captor.uid ? hero : Value();
}

/// The heroes of an account whom somebody holds. Nothing is noted as changed.
std::vector<Value> heldBy(const Player& owner, const std::string& captor)
{
    // Gathers the heroes first and returns them, so that callers can change the records without
    // disturbing the loop over them.
    std::vector<Value> held;
    for (const Value& hero : owner.state.read()["heroes"].items())
        if (hero["state"].toInt() == Captured && hero["captor"].text() == captor)
            held.push_back(hero);
    return held;
}

// Writes the cage's side only; the caller sets state and captor in the hero's record. `hall`
// decides about execution: 16 gives a "ready" six hours from now, 15 gives -1, which execute
// refuses for good. The entry holds the bounty of this moment, and addBounty brings it up to date
// later.
void lockUp(Player& captor, const Value& owner, const Value& username, int hall, const Value& hero)
{
    captor.list("captives")
        .push(Value::object({{"uid", hero["uid"]},
                             {"owner", owner},
                             {"name", hero["name"]},
                             {"lv", hero["lv"]},
                             {"username", username},
                             {"icon", hero["pic"]},
                             {"ready", hall > kExecutionHall ? now() + kUntilExecution : -1},
                             {"equips", hero["equips"]},
                             {"money", hero["money"]}}));
    showCage(captor, captor.uid);
}

// A cage with 29 entries takes one more, one with 30 takes none. Without a prison there is no room
// at all.
bool hasRoom(const Player& player) { return player.city.highestLevel(Prison) > 0 && player.state["captives"].size() < kCageSize; }

// Tells two refusals apart: a hero who isn't there, or an empty uid, is "not_possible"; one who is
// there in another state, perhaps because he was freed before the request came, is
// "changed_meanwhile".
Value ownHero(Player& player, const std::string& uid, int state)
{
    const Value hero = uid.empty() ? Value() : heroes::find(player, uid);
    require(!hero.isNull(), "not_possible");
    require(hero["state"].toInt() == state, "changed_meanwhile");
    return hero;
}

/// A hero of one of the server's own players.
Value localHero(const Resident& resident)
{
    // He is made up from the base: level 10 and icon 6 give a hero of level 20 with pic 3, and
    // level 0 still gives level 1. Since his uid is the username, afterVictory can tell whether he
    // already sits in the cage.
    return Value::object({{"uid", resident.username},
                          {"name", resident.role},
                          {"lv", std::max(1, resident.level * 2)},
                          {"pic", resident.icon % 4 + 1},
                          {"equips", Value::list()},
                          {"money", 0}});
}

} // namespace

// Freeing comes first and doesn't depend on whether the winner can catch somebody. So null means
// that no hero was caught, not that nobody was freed.
Value captives::afterVictory(World& world, const March& attacker, bool surprise)
{
    const auto beaten = world.owner(attacker.to);
    const Ref<Player> winner = world.server.player(attacker.owner);
    if (!beaten || !winner)
        return {};
    const Ref<Player> victim = world.server.player(beaten->username);
    if (!victim) {
        // Without a cage to read, the accounts are searched for heroes who name this captor.
        // heldBy only reads, so each hero is fetched again through heroes::find before letGo
        // changes him.
        for (const Ref<Player>& owner : world.server.accounts())
            for (const Value& hero : heldBy(*owner, beaten->username))
                letGo(*owner, heroes::find(*owner, hero["uid"].toText()), winner.get());
        // The same base can be beaten again while its hero is still in the winner's cage; he must
        // not be listed twice.
        const bool held = !findCaptive(*winner, beaten->username).isNull();
        if (!hasRoom(*winner) || held || !surprise)
            return {};
        const Value hero = localHero(*beaten);
        lockUp(*winner, beaten->username, beaten->role, beaten->level, hero);
        return hero;
    }
    for (const Value& captive : victim->state["captives"].items()) {
        Ref<Player> owner;
        if (const Value hero = heroBehind(*victim, captive, owner); !hero.isNull())
            letGo(*owner, hero, winner.get());
    }
    // letGo doesn't touch the cage. It is emptied in one go after the loop, which also drops
    // captives without a hero behind them.
    victim->state.set("captives", Value::list());
    showCage(*victim, victim->uid);
    Value hero = heroes::find(*victim);
    if (!hasRoom(*winner) || hero["state"].toInt() != AtHome || hero["isTraining"].toInt() != 0)
        return {};
    // No "captiveUntil" is set on this path: the winner has an account, and passTime passes over
    // heroes whose captor has one.
    hero.set("state", static_cast<int>(Captured));
    hero.set("captor", winner->uid);
    lockUp(*winner, victim->uid, beaten->role, beaten->level, hero);
    heroes::report(*victim, hero);
    return hero;
}

std::string captives::afterDefeat(World& world, March& attacker)
{
    const auto captor = world.owner(attacker.to);
    const Ref<Player> loser = world.server.player(attacker.owner);
    Value hero = loser && !attacker.hero.empty() ? heroes::find(*loser, attacker.hero) : Value();
    if (!captor || hero.isNull())
        return {};
    // `keeper` is null for the server's own players, for whom no limit applies. If a player's cage
    // is full or missing, the hero stays with his march.
    const Ref<Player> keeper = world.server.player(captor->username);
    if (keeper && !hasRoom(*keeper))
        return {};
    hero.set("state", static_cast<int>(Captured));
    hero.set("mid", "");
    hero.set("captor", captor->username);
    hero.set("captiveUntil", now() + kUntilFreed);
    // From here on the march has no hero. The caller learns from the returned uid who was left
    // behind.
    attacker.hero.clear();
    if (keeper)
        lockUp(*keeper, loser->uid, loser->profile()["role"], loser->city.highestLevel(MeetingHall), hero);
    else
        showCage(*loser, captor->username);
    heroes::report(*loser, hero);
    return hero["uid"].toText();
}

Value captives::record(const Value& captive)
{
    // Works on a clone, so that "remainTime" isn't stored in the cage, where it would soon be out
    // of date.
    Value told = captive.clone();
    const double ready = captive["ready"].toNumber();
    // Milliseconds become whole seconds, rounded up: 1500 left give 2, a time that has passed
    // gives 0. So the countdown doesn't end before execute agrees. -1 stays -1.
    told.set("remainTime", ready < 0 ? -1 : std::max(0.0, std::ceil((ready - static_cast<double>(now())) / 1000)));
    return told;
}

Value captives::heldAt(Player& viewer, const Place& place)
{
    Value held = Value::list();
    World& world = viewer.server.world();
    const auto keeper = place.inside() && world.at(place).kind == PlayerBase ? world.owner(place) : std::nullopt;
    if (!keeper)
        return held;
    // A keeper who isn't one of the server's own has a cage, and its entries are shown to whoever
    // looks.
    if (!locals::placeOf(keeper->username)) {
        if (const Ref<Player> captor = viewer.server.player(keeper->username))
            for (const Value& captive : captor->state["captives"].items())
                held.push(record(captive));
        return held;
    }
    // Builds the entries from the heroes' own records, for lack of a cage. There is no countdown
    // to show, hence -1.
    const auto add = [&](const Player& owner) {
        for (const Value& hero : heldBy(owner, keeper->username))
            held.push(Value::object({{"uid", hero["uid"]},
                                     {"name", hero["name"]},
                                     {"lv", hero["lv"]},
                                     {"username", owner.profile()["role"]},
                                     {"icon", hero["pic"]},
                                     {"remainTime", -1},
                                     {"equips", hero["equips"]},
                                     {"money", hero["money"]}}));
    };
    add(viewer);
    // The viewer is a member of his alliance, too, and was added above; he is left out here so
    // that his heroes don't appear twice.
    if (const Alliance* alliance = std::as_const(world.server.alliances()).of(viewer.uid))
        for (const auto& [username, member] : alliance->members)
            if (const Ref<Player> ally = username == viewer.uid ? nullptr : world.server.player(username))
                add(*ally);
    return held;
}

void captives::free(Player& captor, const Value& uid)
{
    const Value captive = findCaptive(captor, uid);
    require(!captive.isNull(), "changed_meanwhile");
    Ref<Player> owner;
    // Without a rescuer the bounty returns to the owner. For a hero of the server's own players
    // nothing is found here, and just the entry goes.
    if (const Value hero = heroBehind(captor, captive, owner); !hero.isNull())
        letGo(*owner, hero, nullptr);
    removeCaptive(captor, captive["uid"].toText());
}

void captives::execute(Player& captor, const Value& uid)
{
    const Value captive = findCaptive(captor, uid);
    require(!captive.isNull(), "changed_meanwhile");
    const double ready = captive["ready"].toNumber();
    // The first half refuses the -1 of captives from low halls, which would otherwise pass as a
    // time long gone.
    require(ready >= 0 && ready <= static_cast<double>(now()), "condition_not_met");
    Ref<Player> owner;
    if (const Value hero = heroBehind(captor, captive, owner); !hero.isNull())
        kill(*owner, hero, captor.profile()["role"].toText());
    removeCaptive(captor, captive["uid"].toText());
    Value graves = Value::list({Value::object(
        {{"name", captive["name"]}, {"lv", captive["lv"]}, {"username", captive["username"]}, {"icon", captive["icon"]}})});
    // The new grave stands first and the older ones follow until there are 100, so the oldest
    // drops out.
    for (const Value& grave : captor.state["graves"].items())
        if (graves.size() < kGraves)
            graves.push(grave);
    captor.state.set("graves", graves);
    // The client is told the time in seconds: 24 hours are 86400.
    if (captor.city.highestLevel(BodyLab) > 0) {
        bonus::startBodyLab(captor, kLabTime);
        captor.send(Protocol::S_BUILD_DATA, Value::object({{"remainTime", kLabTime / 1000}}));
    }
}

Value captives::prisoner(Player& owner, const std::string& uid) { return ownHero(owner, uid, Captured); }
Value captives::fallen(Player& owner, const std::string& uid) { return ownHero(owner, uid, Killed); }

// Expects a hero who is held, as prisoner returns him; his state isn't tested here. The money
// leaves the stock now, so that it is there when letGo or kill pays it out.
void captives::addBounty(Player& owner, Value hero, int amount)
{
    require(amount > 0, "not_possible");
    Cost cost;
    cost.amounts[Money] = amount;
    require(owner.stock.covers(cost), "not_enough_resource");
    owner.stock.take(cost);
    owner.stock.report();
    // Bounties add up: 500 and later 300 make 800. Payment goes by this record, while the sum in
    // the cage is there to be shown.
    hero.set("money", hero["money"].toNumber() + amount);
    inCage(owner, hero).set("money", hero["money"]);
    heroes::report(owner, hero);
}

void captives::hire(Player& owner, Value hero)
{
    // Between 30 and 100 percent of the experience is kept: an effect of 0 leaves 3000 of 10000,
    // one of 0.45 leaves 4500.
    const double kept = std::clamp(owner.city.effect(Bookshelf, 2), 0.3, 1.0);
    hero.set("state", static_cast<int>(AtHome));
    hero.set("killer", "");
    if (hero["type"].toInt() != 0) // the main survivor bears the player's name
        hero.set("name", heroes::nameFor(owner, hero["pic"].toInt()));
    heroes::setExperience(owner, hero, static_cast<std::int64_t>(hero["exp"].toNumber() * kept));
    heroes::report(owner, hero);
    // Points and level are read only now, after the experience was cut.
    if (hero["type"].toInt() == 0)
        owner.send(Protocol::S_HERO_SKILL_DATA, Value::object({{"point", heroes::skillPoints(owner)}, {"heroLv", hero["lv"]}}));
}

// Goes through the heroes whether they are held or not; for those at home the names are set on an
// empty record.
void captives::renamed(const Player& owner)
{
    for (const Value& hero : heroes::all(owner).items()) {
        Value captive = inCage(owner, hero);
        captive.set("name", hero["name"]);
        captive.set("username", owner.profile()["role"]);
    }
}

// Unlike hire, this leaves name and experience as they were. fallen refuses a hero who isn't dead.
void captives::revive(Player& owner, const std::string& uid)
{
    Value hero = fallen(owner, uid);
    hero.set("state", static_cast<int>(AtHome));
    hero.set("killer", "");
    heroes::report(owner, hero);
}

void captives::passTime(Player& owner)
{
    for (Value hero : heroes::all(owner).items()) {
        // Heroes in a player's cage are left out: there the captor decides through free or
        // execute.
        if (hero["state"].toInt() != Captured || !hero.has("captor") || owner.server.player(hero["captor"].toText()) ||
            hero["captiveUntil"].toNumber() > static_cast<double>(now()))
            continue;
        const auto captor = owner.server.world().resident(hero["captor"].toText());
        // Both levels must be above 15: a captor of 18 kills the hero of a player with hall 16,
        // but lets him go at hall 15. If the captor is no longer on the map, the hero goes free as
        // well.
        if (captor && captor->level > kExecutionHall && owner.city.highestLevel(MeetingHall) > kExecutionHall)
            kill(owner, hero, captor->role);
        else
            letGo(owner, hero, nullptr);
    }
}

} // namespace server
