/*
 * Answers requests about players: a profile with its battle history, heroes, two power rankings,
 * the signature text and the choice of notifications. A request that names a player is first
 * resolved to a resident of the world. What only an account holds, such as battle counts, is added
 * when that resident has one, so residents without an account still get an answer with default
 * values. Rankings are worked out anew for each request. The signature and the notification choice
 * are kept in the player's state, where later requests read them.
 */
#include <algorithm>
#include <map>

#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Power.h"
#include "localserver/rules/Ranking.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

// Limits the rows sent in either ranking; the totals and the player's own place still cover the
// whole ranking.
constexpr std::size_t kMostRows = 100;

// Wins per loss, not the share of battles won, rounded to two decimals: 7 wins and 3 losses give
// 2.333, then 233 after the rounding, then 2.33. The divisor is at least 1, so 5 wins without a
// loss give 5 and nothing is divided by zero.
double winRate(const Player& player)
{
    return rt::num::round(battleCounts::of(player, "win") / std::max(1.0, battleCounts::of(player, "lost")) * 100) / 100;
}

/// Places among those who play.
void addRanks(Value& body, Player& shown)
{
    // Pairs the name of each rank in the answer with the battle count it compares. A null key
    // stands for the win rate, which is calculated and has no count of its own.
    constexpr std::pair<const char*, const char*> ranks[] = {{"rank_buildDestory", "damgbuild"}, {"rank_battleWin", "win"},
                                                             {"rank_trapDestory", "damgtrap"},   {"rank_resCollect", "gathered"},
                                                             {"rank_killMonster", "monsters"},   {"rank_winlostrate", nullptr}};
    const auto accounts = shown.server.accounts();
    for (const auto& [rank, key] : ranks) {
        // The key is copied into the lambda by an explicit capture, since C++17 doesn't let a
        // lambda capture a structured binding by its plain name.
        const auto value = [key = key](const Player& player) { return key ? battleCounts::of(player, key) : winRate(player); };
        const double own = value(shown);
        // A place is one more than the number of accounts with a strictly greater value. Equal
        // values share a place: for 10, 10 and 5 the places are 1, 1 and 3. The shown player needs
        // no exclusion, as his value isn't greater than itself.
        body.set(rank,
                 1 + std::count_if(accounts.begin(), accounts.end(), [&](const auto& other) { return value(*other) > own; }));
    }
}

// Needs an account, because the counts and the power by source are read from a Player. The count
// keys serve both as lookup names and as field names of the answer, so renaming one changes both.
void addHistory(Value& body, Player& shown)
{
    for (const char* key :
         {"win", "lost", "attwin", "attlost", "defwin", "deflost", "scount", "damgtrap", "losttrap", "damgbuild", "lostbuild"})
        body.set(key, battleCounts::of(shown, key));
    body.set("winrate", winRate(shown));
    const Power power = Power::of(shown);
    body.set("power_trap", power.traps);
    body.set("power_build", power.build);
    body.set("power_task", power.quests);
    body.set("power_tech", power.tech);
    body.set("power_hero", 0);
    addRanks(body, shown);
}

// Finds the resident that the request names by username, or refuses. The result is a copy, so
// callers don't depend on the lookup's result staying alive.
Resident named(Player& player, const Value& request)
{
    const auto shown = player.server.world().resident(request["username"].toText());
    require(shown.has_value(), "not_possible");
    return *shown;
}

void getPlayer(Player& player, const Value& request)
{
    const Resident shown = named(player, request);
    Value body = Value::object({{"icon", shown.icon},
                                {"role", shown.role},
                                {"sign", ""},
                                {"legion", shown.legion},
                                {"power", shown.power},
                                {"kills", shown.kills},
                                {"vipLv", 1},
                                {"selfLoyalty", 0},
                                {"rank_power", Ranking(player.server).of(shown.username)}});
    // Without an account the signature stays empty, the VIP level 1 and the loyalty 0, and the
    // history fields are left out.
    if (const Ref<Player> account = player.server.player(shown.username)) {
        body.set("sign", account->state["sign"].toText());
        body.set("vipLv", account->profile()["vipLv"]);
        body.set("selfLoyalty", account->profile()["selfLoyalty"]);
        addHistory(body, *account);
    }
    player.send(Protocol::S_SEND_PLAYER, body);
}

// A resident without an account gets an empty list, but an unknown username is refused by named().
void getHeroes(Player& player, const Value& request)
{
    const Ref<Player> account = player.server.player(named(player, request).username);
    player.send(Protocol::s_SEND_ALL_HERO, Value::object({{"herolist", account ? heroes::all(*account) : Value::list()}}));
}

// Stores the text cut by sub(0, 30) and sends no answer; getPlayer reads it back under the same
// key.
void changeSign(Player& player, const Value& request)
{
    player.state.set("sign", rt::text::sub(request["sign"].toText(), 0, 30));
}

void rankPlayers(Player& player, const Value&)
{
    const Ranking ranking(player.server);
    Value rows = Value::list();
    for (std::size_t i = 0; i < std::min(kMostRows, ranking.players().size()); ++i) {
        const Resident& who = ranking.players()[i];
        // The index sent starts at 1, while the ranking is walked from 0.
        rows.push(Value::object({{"index", i + 1},
                                 {"role", who.role},
                                 {"lname", who.legionName.empty() ? "null" : who.legionName},
                                 {"power", who.power}}));
    }
    player.send(Protocol::S_SEND_RANK_PLAYER,
                Value::object({{"totle", ranking.players().size()}, {"rank", ranking.of(player.uid)}, {"list", rows}}));
}

// Sums the power of residents by alliance, then sorts the sums. Residents without an alliance
// count for none.
void rankAlliances(Player& player, const Value&)
{
    struct Alliance {
        std::string id, name;
        double power = 0;
    };
    std::map<std::string, Alliance> sums;
    const Ranking ranking(player.server);
    for (const Resident& who : ranking.players())
        if (!who.legion.empty()) {
            Alliance& alliance = sums[who.legion];
            // The right side is built before the assignment, so it still reads the old sum. A new
            // map entry starts at 0: members with 40 and 25 lead to 40, then 65.
            alliance = {who.legion, who.legionName, alliance.power + who.power};
        }
    std::vector<Alliance> order;
    for (const auto& [id, alliance] : sums)
        order.push_back(alliance);
    // The map delivers alliances ordered by id and the sort is stable, so equal power keeps the
    // order of ids: a with 50, b with 30 and c with 50 become a, c, b.
    std::stable_sort(order.begin(), order.end(), [](const Alliance& a, const Alliance& b) { return a.power > b.power; });
    Value rows = Value::list();
    std::size_t own = 0;
    // Runs through all alliances, not just the first hundred, so that the player's own place is
    // found even when its row isn't sent. It stays 0 if his alliance isn't in the ranking.
    for (std::size_t i = 0; i < order.size(); ++i) {
        if (player.profile()["legion"].equals(order[i].id))
            own = i + 1;
        if (i < kMostRows)
            rows.push(Value::object({{"index", i + 1}, {"name", order[i].name}, {"power", order[i].power}}));
    }
    player.send(Protocol::S_SEND_RANK_LEGION, Value::object({{"totle", order.size()}, {"rank", own}, {"list", rows}}));
}

/// The kinds of news that the player wants: ids joined by ";", or "0". All of them at first.
std::string kinds(const Player& player, const Value& wanted)
{
    std::vector<std::string> ids;
    const auto asked = rt::text::split(wanted.toText(), ";");
    // Walking the table instead of the request drops unknown ids and repeats, and gives the ids in
    // table order. With rows 1, 2 and 3, a wish of "3;9;1" becomes "1;3".
    for (const Value& row : player.tables.rows("notification"))
        if (const std::string id = row["id"].toText();
            wanted.isNull() || std::find(asked.begin(), asked.end(), id) != asked.end())
            ids.push_back(id);
    return ids.empty() ? "0" : rt::text::join(ids, ";");
}

// Until a choice is stored the state is null, which kinds() takes as a wish for every row.
void getNotifications(Player& player, const Value&)
{
    player.send(Protocol::S_RECEIVE_NOTIFICATION, Value::object({{"key", kinds(player, player.state["notifications"])}}));
}

// Stores the filtered list, not the raw text. If nothing matches, "0" is stored, which isn't null
// and so doesn't turn back into all kinds.
void setNotifications(Player& player, const Value& request)
{
    player.state.set("notifications", kinds(player, request["key"].toText()));
}

} // namespace

void profileHandlers(HandlerTable& table)
{
    table.on(Protocol::C_GET_PLAYER, &getPlayer);
    table.on(Protocol::C_GET_ALL_HERO, &getHeroes);
    table.on(Protocol::C_CHANGE_SIGN, &changeSign);
    table.on(Protocol::C_SEND_RANK_PLAYER, &rankPlayers);
    table.on(Protocol::C_SEND_RANK_LEGION, &rankAlliances);
    table.on(Protocol::C_GET_NOTIFICATION, &getNotifications);
    table.on(Protocol::C_NOTIFICATION, &setNotifications);
}

} // namespace server
