/*
 * Keeps VIP points, the level that follows from them, and the end of VIP time, and rewards logins
 * on successive days. Points and level lie in the profile, while the end and the day of the last
 * login lie in the state.
 */
#include "localserver/rules/Vip.h"

#include <algorithm>

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "protocol/Login.h"
#include "runtime/data/Numbers.h"

namespace server::vip {

namespace {

constexpr int kPointsPerDay = 10; // for each day in a row
constexpr int kMostPoints = 100;

} // namespace

void addPoints(Player& player, int points)
{
    Value profile = player.profile();
    profile.set("vippoint", rt::num::sum(profile["vippoint"].toInt(), points));
    // The rows may come in any order, and a level once reached is never lowered.
    for (const Value& row : player.tables.rows("vip"))
        if (row["need_point"].toInt() <= profile["vippoint"].toInt())
            profile.set("vipLv", std::max(profile["vipLv"].toInt(), row["id"].toInt()));
    player.sendProfile({"vippoint", "vipLv"});
}

double end(const Player& player) { return player.state.read()["vipEnd"].toNumber(); }

void addTime(Player& player, std::int64_t seconds)
{
    // Time is added to what is left, or to now if it has run out. Two hours left and 3600 seconds
    // more make three hours.
    const auto later = std::max(static_cast<std::int64_t>(end(player)), now()) + seconds * 1000;
    player.state.set("vipEnd", later);
    player.send(Protocol::S_PLAYER_DATA, Value::object({{"vipcd", (later - now()) / 1000}}));
}

void greet(Player& player)
{
    const Value last = player.state["loginDay"];
    if (isToday(last.toNumber()))
        return;
    player.state.set("loginDay", today());
    // The very first login only notes its day.
    if (last.isNull())
        return;
    Value profile = player.profile();
    const bool inARow = last.equals(today() - 1);
    const int days = inARow ? rt::num::sum(profile["loginday"].toInt(), 1) : 1;
    // Read before the new promise replaces it. A missed day sets the row back to 1, but these
    // points are still paid.
    const int promised = profile["loginpoint"].toInt();
    profile.set("loginday", days);
    // One day in a row promises 20 points for the next, nine or more promise 100. The inner min
    // keeps the product small for any number of days.
    profile.set("loginpoint", std::min(kMostPoints, kPointsPerDay * (std::min(days, kMostPoints) + 1)));
    addPoints(player, promised);
}

} // namespace server::vip
