/*
 * Puts equipment on heroes, takes it off and breaks it down into a material. Who wears a piece is
 * stored in the piece itself, as the hero's id and a slot number; the hero's record only gets a
 * copy. Putting on and taking off gather the changed pieces in one list, which report sends ahead
 * of the hero. The refusals come before the first change, so a refused request leaves everything
 * as it was.
 */
#include <algorithm>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Equipment.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Items.h"

namespace server {

namespace {

// Slots of a hero, and what they take.
constexpr int kLeftHand = 1, kRightHand = 2;
// Indexed by slot minus one: slots 1 and 2 both take type 1, slot 3 takes type 4, and slots 5 and
// 6 both take type 3.
constexpr int kTypeOfSlot[] = {1, 1, 4, 2, 3, 3};

const Value& rowOf(const Player& player, const Value& piece) { return player.tables.row("equipment", piece["eid"].toInt()); }

/// A weapon for both hands is in either.
bool isAt(const Player& player, const Value& piece, int pos)
{
    const int at = piece["pos"].toInt();
    // True if both numbers lie in 1 to 2. A piece at 1 asked for at 2 gives a maximum of 2 and a
    // minimum of 1 and passes; a position of 0 fails on the minimum.
    const bool hands = std::max(at, pos) <= kRightHand && std::min(at, pos) >= kLeftHand;
    return at == pos || (hands && rowOf(player, piece)["both_hand"].toFlag());
}

Value findHero(const Player& player, const Value& request)
{
    const Value hero = heroes::find(player, request["hid"].toText());
    require(!hero.isNull(), "not_possible");
    // The states are ordered, so Captured and whatever lies above it count as away.
    require(hero["state"].toInt() < heroes::Captured, "hero_not_home");
    return hero;
}

Value wornBy(const Player& player, const Value& hero)
{
    Value worn = Value::list();
    for (const Value& piece : equipment::all(player).items())
        if (piece["hid"].equals(hero["uid"]))
            worn.push(piece);
    return worn;
}

void putAway(Value piece, Value& changed)
{
    // The parameter shares its record with the stored piece, so these changes need no writing
    // back.
    piece.set("hid", "");
    piece.set("pos", 0);
    changed.push(piece);
}

/// A hero's own record repeats what it wears.
void report(Player& player, Value hero, const Value& changed)
{
    // Gathered anew after the changes, and cloned so that the hero holds a snapshot and not the
    // live pieces.
    hero.set("equips", wornBy(player, hero).clone());
    player.send(Protocol::S_EQUIPMENT_LIST, Value::object({{"update", changed}}));
    heroes::report(player, hero);
}

void putOn(Player& player, const Value& request)
{
    const int pos = request["pos"].toInt();
    const Value hero = findHero(player, request);
    Value piece = equipment::find(player, request["uid"]);
    const Value& row = rowOf(player, piece);
    // Has to come before the next check, which uses pos - 1 as an index: only 1 to 6 lie inside
    // the array.
    require(!piece.isNull() && pos >= 1 && pos <= std::ssize(kTypeOfSlot), "not_possible");
    require(row["posType"].toInt() == kTypeOfSlot[pos - 1], "not_possible");
    require(row["level"].toInt() <= hero["lv"].toInt(), "condition_not_met");
    // Applies to the same hero too: a piece has to be taken off before it can change its slot.
    require(!piece["hid"].toFlag(), "equipment_worn");

    const bool takesBothHands = row["both_hand"].toFlag() && pos <= kRightHand;
    Value changed = Value::list();
    for (const Value& worn : wornBy(player, hero).items()) {
        // Works both ways: a weapon for both hands clears slots 1 and 2, and a weapon for one hand
        // pushes out a two-handed one held in the other, which isAt reports for either slot.
        const bool inTheWay = isAt(player, worn, pos) || (takesBothHands && worn["pos"].toInt() <= kRightHand);
        if (inTheWay && !worn.is(piece))
            putAway(worn, changed);
    }
    piece.set("hid", hero["uid"]);
    piece.set("pos", pos);
    changed.push(piece);
    report(player, hero, changed);
}

void takeOff(Player& player, const Value& request)
{
    const Value hero = findHero(player, request);
    Value changed = Value::list();
    for (const Value& worn : wornBy(player, hero).items())
        if (isAt(player, worn, request["pos"].toInt()))
            putAway(worn, changed);
    // An empty list means that nothing was in that slot, for instance when the same request comes
    // twice.
    require(!changed.empty(), "changed_meanwhile");
    report(player, hero, changed);
}

/// One material of the recipe comes back, in the quality that the recipe asked for.
void recycle(Player& player, const Value& request)
{
    const Value piece = equipment::find(player, request["uid"]);
    require(!piece.isNull(), "changed_meanwhile");
    require(!piece["hid"].toFlag(), "equipment_worn");
    const auto recipe = numbers(rowOf(player, piece)["stuff"]);
    equipment::remove(player, piece);
    player.send(Protocol::S_EQUIPMENT_LIST, Value::object({{"del", piece["uid"]}}));
    // The recipe is a flat list of id and quality pairs. Without one full pair nothing comes back,
    // though the piece is gone.
    if (recipe.size() < 2)
        return;
    // Six numbers make three pairs, so drawn is 0 to 2; a 1 takes the id at index 2 and the
    // quality at index 3.
    const std::size_t drawn = player.server.random()() % (recipe.size() / 2);
    const Material material{static_cast<int>(recipe[2 * drawn]), static_cast<int>(recipe[2 * drawn + 1])};
    materials::add(player, material, 1);
    const Value found = Value::object({{"id", material.id}, {"quality", material.quality}, {"count", 1}});
    player.send(Protocol::S_UPDATE_STUFF, Value::object({{"stuff", materials::all(player)}, {"add", Value::list({found})}}));
}

} // namespace

void wardrobeHandlers(HandlerTable& table)
{
    table.on(Protocol::C_PUT_ON_EQUIPMENT, &putOn);
    table.on(Protocol::C_TAKE_OFF_EQUIPMENT, &takeOff);
    table.on(Protocol::C_DECOMPOSE_EQUIP, &recycle);
}

} // namespace server
