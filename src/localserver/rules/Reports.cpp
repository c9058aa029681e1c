/*
 * Makes a letter from the body of a report and tells the player the outcome of a fight. `about`
 * picks the subject and the line for lists by the letter's kind, and `add` completes the letter
 * with the whole body and delivers it. The body thus feeds both the short line and the full
 * report. The last two functions turn flat lists of number pairs into records or named amounts.
 */
#include "localserver/rules/Reports.h"

#include <cmath>

#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Land.h"
#include "protocol/Login.h"
#include "protocol/Map.h"

namespace server::reports {

namespace {

Value line(const char* key, const Value& name, const Value& place)
{
    // The line holds a text key and its parameters, not a finished sentence; `place` need only
    // have x and y.
    return Value::object({{"key", key}, {"name", name}, {"x", place["x"]}, {"y", place["y"]}});
}

Letter aboutBattle(const Value& body)
{
    const Value& enemy = enemyOf(body);
    return {.subject = body["win"].toFlag() ? "report_won" : "report_lost",
            .line = line("report_name_place", enemy["roleName"], enemy)};
}

/// The game writes the boss's name behind the subject.
Letter aboutBoss(const Value& body)
{
    const Value& fight = body["client"];
    const bool isHorde = fight["type"].toInt() == Horde; // others lose a part of their health each time
    Value text = line(!isHorde ? "report_boss_hit" : body["win"].toFlag() ? "report_boss_won" : "report_boss_lost", "", fight);
    // `lostHp` is a fraction, shown as a percentage rounded up, so that a small hit of 0.001 still
    // reads 1. The tiny subtraction absorbs floating-point error: 0.07 * 100 comes out slightly
    // above 7 and would otherwise become 8.
    text.set("lost", std::ceil(fight["lostHp"].toNumber() * 100 - 1e-9));
    return {.subject = "report_boss", .line = text, .more = Value::object({{"id", fight["bossId"]}})};
}

Letter aboutTraining(const Player& player, const Value& body)
{
    const Value hero = heroes::find(player, body["heroId"].toText());
    return {.subject = "report_training",
            .line = Value::object({{"key", "report_trained"}, {"name", hero["name"]}, {"exp", body["exp"]}})};
}

Letter about(const Player& player, LetterKind kind, const Value& body)
{
    // The default takes any kind without a case as a training, so a new kind needs its own case
    // here.
    switch (kind) {
    case LetterKind::Scouting:
        // A body with `tile` gets the text that has a place but no name.
        return {.subject = "report_scouting",
                .line = line(body.has("tile") ? "report_place" : "report_name_place", body["name"], body["tex_body"])};
    case LetterKind::Battle: return aboutBattle(body);
    case LetterKind::Gathering: return {.subject = "report_gathering", .line = line("report_place", "", body["tex_body"])};
    case LetterKind::Scouted: return {.subject = "report_scouted", .line = line("report_name_place", body["roleName"], body)};
    case LetterKind::Boss: return aboutBoss(body);
    default: return aboutTraining(player, body);
    }
}

/// The game says who has won, and lets him hear it. An elite boss takes several fights.
void tellOutcome(const Player& player, LetterKind kind, const Value& body)
{
    Value battle = Value::object({{"win", body["win"]}});
    if (kind == LetterKind::Battle)
        battle.set("role", enemyOf(body)["roleName"]);
    else if (kind == LetterKind::Boss && body["client"]["type"].toInt() == Horde)
        battle.set("boss", body["client"]["bossId"]);
    else
        return;
    player.send(Protocol::S_MESSANGE_BALL, Value::object({{"battle", battle}}));
    player.send(Protocol::S_BATTLE_SOUND, Value::object({{"win", body["win"]}}));
}

} // namespace

// The index says which side the reader is on: 1 is the defender, any other value the attacker.
// `enemyOf` must stay its exact mirror.
const Value& fighterOf(const Value& body) { return body["client"][body["index"].toInt() == 1 ? "def" : "atk"]; }
const Value& enemyOf(const Value& body) { return body["client"][body["index"].toInt() == 1 ? "atk" : "def"]; }

void add(Player& player, LetterKind kind, const Value& body)
{
    // The letter is moved away on delivery, so the outcome is read from `body` and not from the
    // letter.
    Letter letter = about(player, kind, body);
    letter.kind = kind;
    letter.body = body;
    mailbox::deliver(player, std::move(letter));
    tellOutcome(player, kind, body);
}

Value pairs(const Value& list)
{
    Value records = Value::list();
    // A last number without a partner is dropped: 7, 2, 9 gives one record with id 7 and count 2.
    for (std::size_t i = 0; i + 1 < list.size(); i += 2)
        records.push(Value::object({{"id", list[i]}, {"count", list[i + 1]}}));
    return records;
}

Value resources(const Value& list)
{
    Value amounts = Value::object();
    for (std::size_t i = 0; i + 1 < list.size(); i += 2) {
        // Codes count from 1 while `kResources` counts from 0. A negative code becomes a huge
        // unsigned number and fails the range check like any other unknown code.
        const auto code = static_cast<std::size_t>(list[i].toInt());
        if (code >= 1 && code <= 6)
            amounts.set(code == 6 ? "pluse" : kResources[code - 1], list[i + 1]);
    }
    return amounts;
}

} // namespace server::reports
