/*
 * Changes the experience, level, skill points and stamina of a player's heroes. The main hero, of
 * type 0, has its experience and level copied to the profile, so both must be written together.
 * Stamina is saved as the moment when it will be full, and the points are worked out from the time
 * left; "health" in the profile is only a copy from the last change.
 */
#include "localserver/rules/Heroes.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "protocol/Heroes.h"

namespace server::heroes {

namespace {

constexpr std::int64_t kStaminaPoint = 300'000; // milliseconds

/// Milliseconds until stamina is full.
std::int64_t recovery(const Player& player)
{
    return std::max<std::int64_t>(0, static_cast<std::int64_t>(player.state.read()["staminaFull"].toNumber()) - now());
}

} // namespace

const Value& all(const Player& player) { return player.state["heroes"]; }

Value find(const Player& player, std::string_view uid)
{
    for (const Value& hero : all(player).items())
        if (uid.empty() ? hero["type"].toInt() == 0 : hero["uid"].text() == uid)
            return hero;
    return {};
}

void report(Player& player, const Value& hero) { player.send(Protocol::S_ONE_HERO_DATA, hero); }

void addExperience(Player& player, int amount, std::string_view uid)
{
    Value hero = find(player, uid);
    if (hero.isNull() || amount <= 0)
        return;
    // The sum is made in 64 bits and capped below the largest int, since experience is read back
    // with toInt().
    const auto exp = std::min<std::int64_t>(std::int64_t{hero["exp"].toInt()} + amount, 2'000'000'000);
    int level = hero["lv"].toInt();
    int points = 0;
    const int taught = player.state["taughtLevel"].toInt(); // a new survivor learns levels again, not their points
    // Every level passed pays its points, which needs rows in rising order: from level 3 with
    // enough for 5, rows 4 and 5 both count. If the main hero was taught up to 4 before, only row
    // 5 pays.
    for (const Value& row : player.tables.rows("herolevel"))
        if (row["id"].toInt() > level && row["total_exp"].toNumber() <= static_cast<double>(exp)) {
            level = row["id"].toInt();
            if (level > taught)
                points += row["skillpoint"].toInt();
        }
    const bool rose = level > hero["lv"].toInt();
    hero.set("exp", exp);
    hero.set("lv", level);
    report(player, hero);
    // For other heroes the points counted above are dropped, as skill points belong to the player.
    if (hero["type"].toInt() != 0)
        return;
    player.profile().set("exp", exp);
    player.profile().set("lv", level);
    player.sendProfile({"exp", "lv"});
    if (!rose)
        return;
    player.state.set("taughtLevel", std::max(taught, level));
    setSkillPoints(player, skillPoints(player) + points);
    player.send(Protocol::S_HERO_SKILL_DATA, Value::object({{"point", skillPoints(player)}, {"heroLv", level}}));
}

void setExperience(Player& player, Value hero, std::int64_t amount)
{
    // Counted afresh from level 1, so the level can also fall. Unlike addExperience(), this
    // doesn't report the hero, which is left to the caller.
    int level = 1;
    for (const Value& row : player.tables.rows("herolevel"))
        if (row["total_exp"].toNumber() <= static_cast<double>(amount))
            level = std::max(level, row["id"].toInt());
    hero.set("exp", amount);
    hero.set("lv", level);
    if (hero["type"].toInt() != 0)
        return;
    player.profile().set("exp", amount);
    player.profile().set("lv", level);
    player.sendProfile({"exp", "lv"});
}

std::string nameFor(Player& player, int pic)
{
    constexpr const char* names[][8] = {{"Ada", "Carmen", "Elsa", "Greta", "Ines", "Katya", "Mira", "Olga"},
                                        {"Boris", "Dmitri", "Farid", "Hugo", "Jonas", "Leon", "Nils", "Pavel"}};
    // An even picture takes the first row and an odd one the second; a negative odd one would fall
    // outside the table.
    const auto& fitting = names[pic % 2]; // portraits show women and men in turn
    return fitting[player.server.random()() % std::size(fitting)];
}

int skillPoints(const Player& player) { return player.state.read()["skillPoints"].toInt(); }
void setSkillPoints(Player& player, int points) { player.state.set("skillPoints", points); }

int stamina(const Player& player)
{
    // Rounded up, as a point counts only once its whole time has passed: 300,001 milliseconds to
    // go are two points missing.
    const std::int64_t missing = (recovery(player) + kStaminaPoint - 1) / kStaminaPoint;
    return std::max(0, player.profile()["max_health"].toInt() - static_cast<int>(missing));
}

void changeStamina(Player& player, int change)
{
    const std::int64_t whole = player.profile()["max_health"].toInt() * kStaminaPoint;
    // A gain brings the full moment nearer and a loss puts it off: 10 points are 50 minutes. The
    // limits are full at 0 and empty at `whole`.
    const std::int64_t left = std::clamp<std::int64_t>(recovery(player) - change * kStaminaPoint, 0, whole);
    player.state.set("staminaFull", now() + left); // what has grown of the next point stays
    player.profile().set("health", stamina(player));
    player.sendProfile({"max_health", "health"});
    if (left == 0)
        return;
    // Ranges from 1 to a whole point: with 600,000 left it is 300,000, where a plain remainder
    // would give 0.
    const std::int64_t nextPoint = (left - 1) % kStaminaPoint + 1; // then the client asks again, and shows it
    player.send(Protocol::S_PLAYER_STAMINA_CD,
                Value::object({{"remain_time", (nextPoint + 999) / 1000}, {"total_time", kStaminaPoint / 1000}}));
}

} // namespace server::heroes
