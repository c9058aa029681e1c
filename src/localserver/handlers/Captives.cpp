#include "localserver/handlers/Captives.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"

// Who holds whom stands in the prisoner's own record, as "captor". A cage lists whom its owner holds, with
// what the game shows of them.

namespace server {
namespace {

constexpr std::int64_t kHour = 3'600'000; // milliseconds
constexpr std::int64_t kUntilExecution = 6 * kHour, kUntilFreed = 8 * kHour, kLabTime = 24 * kHour;
constexpr int kExecutionHall = 15; ///< heroes of higher halls may be executed
constexpr std::size_t kCageSize = 30, kGraves = 100;

constexpr int AtHome = 0, Captured = 3, Killed = 4; // states of a hero

Value findCaptive(Player& player, const Value& uid)
{
    for (const Value& captive : player.state["captives"].items())
        if (captive["uid"].equals(uid))
            return captive;
    return {};
}

/// As messages carry one.
Value record(const Value& captive)
{
    Value told = captive.clone();
    const double ready = captive["ready"].toNumber();
    told.set("remainTime", ready < 0 ? -1 : std::max(0.0, std::ceil((ready - static_cast<double>(now())) / 1000)));
    return told;
}

Value page(const Value& list, const Value& request, Value (*toRecord)(const Value&))
{
    const auto size = static_cast<std::size_t>(std::clamp(request["pageSize"].toInt(), 1, 50));
    const auto from = static_cast<std::size_t>(std::max(request["page"].toInt(), 1) - 1) * size;
    Value found = Value::list();
    for (std::size_t i = from; i < std::min(from + size, list.size()); ++i)
        found.push(toRecord(list[i]));
    return found;
}

void listCage(Player& player, const Value& request)
{
    const Value held = player.state["captives"];
    player.send(Protocol::S_PRISON_HERO_LIST, Value::object({{"captive", page(held, request, &record)}, {"total", held.size()}}));
}

void listGraves(Player& player, const Value& request)
{
    const Value graves = player.state["graves"];
    player.send(
        Protocol::S_CEMETERY_HERO_LIST,
        Value::object({{"grave", page(graves, request, [](const Value& grave) { return grave; })}, {"total", graves.size()}}));
}

void listOfBase(Player& player, const Value& request)
{
    const Value held = captives::heldAt(player, Place{request["x"].toInt(), request["y"].toInt()});
    player.send(Protocol::S_PRISON_HERO_LIST, Value::object({{"captive", held}, {"total", held.size()}}));
}

/// The map marks bases with prisoners.
void showCage(const Player& player, const std::string& captor)
{
    World& world = player.server.world();
    if (const auto keeper = world.resident(captor))
        world.changed(keeper->base);
}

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
    if (amount <= 0)
        return;
    Cost gain;
    gain.amounts[Money] = amount;
    player.stock.accrue();
    player.stock.add(gain);
    player.stock.report();
}

/// Back in his own base. The bounty goes to `rescuer`, or back to who set it.
void letGo(Player& owner, Value hero, Player* rescuer)
{
    payMoney(rescuer ? *rescuer : owner, static_cast<std::int64_t>(hero["money"].toNumber()));
    hero.set("money", 0);
    hero.set("state", AtHome);
    const std::string captor = hero["captor"].toText();
    hero.remove("captor");
    heroes::report(owner, hero);
    showCage(owner, captor);
}

void kill(Player& owner, Value hero, const std::string& killer)
{
    payMoney(owner, static_cast<std::int64_t>(hero["money"].toNumber()));
    hero.set("money", 0);
    hero.set("state", Killed);
    hero.set("killer", killer);
    const std::string captor = hero["captor"].toText();
    hero.remove("captor");
    heroes::report(owner, hero);
    showCage(owner, captor);
}

/// The hero behind a captive of the cage; null for those of the server's own players.
Value heroBehind(Player& captor, const Value& captive, Ref<Player>& owner)
{
    owner = captor.server.player(captive["owner"].toText());
    const Value hero = owner ? heroes::find(*owner, captive["uid"].text()) : Value();
    return hero["captor"].text() == captor.uid ? hero : Value();
}

void free(Player& player, const Value& request)
{
    const Value captive = findCaptive(player, request["uid"]);
    require(!captive.isNull(), "not_possible");
    Ref<Player> owner;
    if (const Value hero = heroBehind(player, captive, owner); !hero.isNull())
        letGo(*owner, hero, nullptr);
    removeCaptive(player, captive["uid"].toText());
    listCage(player, request);
}

void execute(Player& player, const Value& request)
{
    const Value captive = findCaptive(player, request["uid"]);
    require(!captive.isNull(), "not_possible");
    const double ready = captive["ready"].toNumber();
    require(ready >= 0 && ready <= static_cast<double>(now()), "condition_not_met");
    Ref<Player> owner;
    if (const Value hero = heroBehind(player, captive, owner); !hero.isNull())
        kill(*owner, hero, player.profile()["role"].toText());
    removeCaptive(player, captive["uid"].toText());
    Value graves = Value::list({Value::object(
        {{"name", captive["name"]}, {"lv", captive["lv"]}, {"username", captive["username"]}, {"icon", captive["icon"]}})});
    for (const Value& grave : player.state["graves"].items())
        if (graves.size() < kGraves)
            graves.push(grave);
    player.state.set("graves", graves);
    if (player.city.highestLevel(BodyLab) > 0) {
        bonus::startBodyLab(player, kLabTime);
        player.send(Protocol::S_BUILD_DATA, Value::object({{"remainTime", kLabTime / 1000}}));
    }
    listCage(player, request);
}

void addToCity(Player& player, Value& body)
{
    const double left = bonus::bodyLabLeft(player);
    if (left > 0)
        body.set("remainTime", std::ceil(left / 1000));
}

Value ownHero(Player& player, const Value& request, int state)
{
    const std::string uid = request["uid"].toText();
    const Value hero = uid.empty() ? Value() : heroes::find(player, uid);
    require(!hero.isNull() && hero["state"].toInt() == state, "not_possible");
    return hero;
}

void findPrison(Player& player, const Value& request)
{
    const auto captor = player.server.world().resident(ownHero(player, request, Captured)["captor"].toText());
    require(captor.has_value(), "not_possible");
    player.send(Protocol::S_PRISONER_POSITION, Value::object({{"x", captor->base.x}, {"y", captor->base.y}}));
}

void addBounty(Player& player, const Value& request)
{
    Value hero = ownHero(player, request, Captured);
    const int amount = request["money"].toInt();
    require(amount > 0, "not_possible");
    Cost cost;
    cost.amounts[Money] = amount;
    require(player.stock.covers(cost), "not_enough_resource");
    player.stock.take(cost);
    player.stock.report();
    hero.set("money", hero["money"].toNumber() + amount);
    if (const Ref<Player> captor = player.server.player(hero["captor"].toText()))
        if (Value captive = findCaptive(*captor, hero["uid"]); !captive.isNull())
            captive.set("money", hero["money"]);
    heroes::report(player, hero);
    player.send(Protocol::S_OFFER_REWARD, Value::object());
}

/// Somebody new takes the place of the dead, with a part of what he knew.
void hire(Player& player, const Value& request)
{
    Value hero = ownHero(player, request, Killed);
    const double kept = std::clamp(player.city.effect(Bookshelf, 2), 0.3, 1.0);
    hero.set("state", AtHome);
    hero.set("killer", "");
    hero.set("name", heroes::nameFor(player));
    heroes::setExperience(player, hero, static_cast<std::int64_t>(hero["exp"].toNumber() * kept));
    heroes::report(player, hero);
    if (hero["type"].toInt() == 0)
        player.send(Protocol::S_HERO_SKILL_DATA, Value::object({{"point", heroes::skillPoints(player)}, {"heroLv", hero["lv"]}}));
}

/// The server's own players let their prisoners go after a while, or don't.
void passTime(Player& player)
{
    for (Value hero : heroes::all(player).items()) {
        if (hero["state"].toInt() != Captured || !hero.has("captor") || player.server.player(hero["captor"].toText()) ||
            hero["captiveUntil"].toNumber() > static_cast<double>(now()))
            continue;
        const auto captor = player.server.world().resident(hero["captor"].toText());
        if (captor && captor->level > kExecutionHall && player.city.highestLevel(MeetingHall) > kExecutionHall)
            kill(player, hero, captor->role);
        else
            letGo(player, hero, nullptr);
    }
}

void lockUp(Player& captor, const Value& owner, const Value& username, int hall, const Value& hero)
{
    if (!captor.state["captives"].isList())
        captor.state.set("captives", Value::list());
    Value held = captor.state["captives"];
    held.push(Value::object({{"uid", hero["uid"]},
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

bool hasRoom(const Player& player) { return player.city.highestLevel(Prison) > 0 && player.state["captives"].size() < kCageSize; }

/// A hero of one of the server's own players.
Value localHero(const Resident& resident)
{
    return Value::object({{"uid", resident.username},
                          {"name", resident.role},
                          {"lv", std::max(1, resident.level * 2)},
                          {"pic", resident.icon % 4 + 1},
                          {"equips", Value::list()},
                          {"money", 0}});
}

} // namespace

std::string captives::afterVictory(World& world, const March& attacker, bool surprise)
{
    const auto beaten = world.owner(attacker.to);
    const Ref<Player> winner = world.server.player(attacker.owner);
    if (!beaten || !winner)
        return {};
    const Ref<Player> victim = world.server.player(beaten->username);
    if (!victim) {
        for (const Value& hero : heroes::all(*winner).items())
            if (hero["state"].toInt() == Captured && hero["captor"].text() == beaten->username)
                letGo(*winner, hero, nullptr);
        const bool held = !findCaptive(*winner, beaten->username).isNull();
        if (hasRoom(*winner) && !held && surprise)
            lockUp(*winner, beaten->username, beaten->role, beaten->level, localHero(*beaten));
        return {};
    }
    for (const Value& captive : victim->state["captives"].items()) {
        Ref<Player> owner;
        if (const Value hero = heroBehind(*victim, captive, owner); !hero.isNull())
            letGo(*owner, hero, winner.get());
    }
    victim->state.set("captives", Value::list());
    showCage(*victim, victim->uid);
    Value hero = heroes::find(*victim);
    if (!hasRoom(*winner) || hero["state"].toInt() != AtHome || hero["isTraining"].toInt() != 0)
        return {};
    hero.set("state", Captured);
    hero.set("captor", winner->uid);
    lockUp(*winner, victim->uid, beaten->role, beaten->level, hero);
    heroes::report(*victim, hero);
    return hero["uid"].toText();
}

std::string captives::afterDefeat(World& world, March& attacker)
{
    const auto captor = world.owner(attacker.to);
    const Ref<Player> loser = world.server.player(attacker.owner);
    Value hero = loser && !attacker.hero.empty() ? heroes::find(*loser, attacker.hero) : Value();
    if (!captor || hero.isNull())
        return {};
    const Ref<Player> keeper = world.server.player(captor->username);
    if (keeper && !hasRoom(*keeper))
        return {};
    hero.set("state", Captured);
    hero.set("mid", "");
    hero.set("captor", captor->username);
    hero.set("captiveUntil", now() + kUntilFreed);
    attacker.hero.clear();
    if (keeper)
        lockUp(*keeper, loser->uid, loser->profile()["role"], loser->city.highestLevel(MeetingHall), hero);
    else
        showCage(*loser, captor->username);
    heroes::report(*loser, hero);
    return hero["uid"].toText();
}

Value captives::heldAt(Player& viewer, const Place& place)
{
    Value held = Value::list();
    World& world = viewer.server.world();
    const auto keeper = place.inside() && world.at(place).kind == PlayerBase ? world.owner(place) : std::nullopt;
    if (!keeper)
        return held;
    if (!locals::placeOf(keeper->username)) {
        if (const Ref<Player> captor = viewer.server.player(keeper->username))
            for (const Value& captive : captor->state["captives"].items())
                held.push(record(captive));
        return held;
    }
    for (const Value& hero : heroes::all(viewer).items())
        if (hero["captor"].text() == keeper->username && hero["state"].toInt() == Captured)
            held.push(Value::object({{"uid", hero["uid"]},
                                     {"name", hero["name"]},
                                     {"lv", hero["lv"]},
                                     {"username", viewer.profile()["role"]},
                                     {"icon", hero["pic"]},
                                     {"remainTime", -1},
                                     {"equips", hero["equips"]},
                                     {"money", hero["money"]}}));
    return held;
}

void captives::revive(Player& player, const std::string& uid)
{
    Value hero = ownHero(player, Value::object({{"uid", uid}}), Killed);
    hero.set("state", AtHome);
    hero.set("killer", "");
    heroes::report(player, hero);
}

void captiveHandlers(HandlerTable& table)
{
    table.inCityData(&addToCity);
    table.afterRequest(&passTime);
    table.on(Protocol::C_GET_PRISON_HERO_LIST, &listCage);
    table.on(Protocol::C_FREE_HERO, &free);
    table.on(Protocol::C_KILL_HERO, &execute);
    table.on(Protocol::C_KILLED_HERO_LIST, &listGraves);
    table.on(Protocol::C_MAP_PRISON_HERO_LIST, &listOfBase);
    table.on(Protocol::C_GET_PRISONER_POSITION, &findPrison);
    table.on(Protocol::C_SEND_HERO_REWARD, &addBounty);
    table.on(Protocol::C_FREE_RECEIVE_HERO, &hire);
}

} // namespace server
