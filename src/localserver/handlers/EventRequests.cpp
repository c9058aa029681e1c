/*
 * Answers questions about events: the list at login, the detail of one event and the boards of its
 * past periods. Both requests look the event up by id, find the period for the current time and
 * read a ranking from scores, which board() turns into the client's form. Nothing is stored here,
 * so each answer is worked out afresh from the server's state.
 */
#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/events/Events.h"
#include "localserver/events/Scores.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/service/Realm.h"
#include "protocol/Events.h"

namespace server {

namespace {

constexpr std::size_t kShown = 50;      // places of the running period
constexpr std::size_t kRemembered = 10; // and of those that are over
constexpr int kPeriods = 3;

void login(Player& player) { player.server.events().sendList(player); }

// The null check comes before the row is handed out, so detail() and history() can read its fields
// without checking again. An unknown id is refused as not_found.
const Value& named(const Player& player, const Value& request)
{
    const Value& event = player.tables.row("event", request["id"].toInt());
    require(!event.isNull(), "not_found");
    return event;
}

// Takes the first rows of the ranking as they stand, so the caller must pass it in order of place.
// A ranking of 7 with 50 places gives 7 rows, an empty one an empty list.
Value board(const std::vector<Scorer>& ranking, const Period& period, std::size_t places)
{
    Value rows = Value::list();
    for (std::size_t i = 0; i < std::min(places, ranking.size()); ++i)
        rows.push(Value::object(
            {{"name", ranking[i].name}, {"cname", realm::kName}, {"sTap", ranking[i].tag}, {"username", ranking[i].id}}));
    return Value::object({{"stime", localTime(period.start)}, {"etime", localTime(period.end)}, {"rankList", rows}});
}

// Stays empty for a player without an alliance and for events that alliances don't compete in. A
// scorer whose rank in the alliance is 0 is left out.
Value contributions(const Player& player, const Value& event, const Period& period)
{
    Value list = Value::list();
    const Alliance* alliance = player.server.alliances().of(player.uid);
    if (!alliance || !scores::isForAlliances(event))
        return list;
    for (const Scorer& member : scores::members(player.server, event, period, alliance->id))
        if (const int rank = alliance->rankOf(member.id))
            list.push(Value::object({{"role", member.name}, {"right", rank}, {"point", member.points}}));
    return list;
}

/// The points are those of the last run while the event pauses.
void detail(Player& player, const Value& request)
{
    const Value& event = named(player, request);
    const Period period = Period::at(event, now());
    const auto ranking = scores::ranking(player.server, event, period);
    // In an alliance event the ranking is searched for the alliance in the player's profile,
    // otherwise for the player. Places count from 1, hence the minus 1 below; without a place the
    // points are 0.
    const int place = scores::place(ranking, scores::isForAlliances(event) ? player.profile()["legion"].toText() : player.uid);
    player.send(Protocol::S_ACTIVITY_DETAIL,
                Value::object({{"id", event["id"]},
                               {"point", place > 0 ? ranking[static_cast<std::size_t>(place) - 1].points : 0},
                               {"currRank", Value::list({board(ranking, period, kShown)})},
                               {"list", contributions(player, event, period)}}));
}

void history(Player& player, const Value& request)
{
    const Value& event = named(player, request);
    const Period running = Period::at(event, now());
    // A period that is still open isn't history yet. With number 7 open the boards are those of 6,
    // 5 and 4; once 7 is over they are 7, 6 and 5.
    const std::int64_t last = running.isOpen(now()) ? running.number - 1 : running.number;
    Value periods = Value::list();
    for (std::int64_t number = last; number > last - kPeriods; --number) {
        const Period period = Period::of(event, number);
        periods.push(board(scores::ranking(player.server, event, period), period, kRemembered));
    }
    player.send(Protocol::S_ACTIVITY_HISTORY, periods);
}

} // namespace

void eventHandlers(HandlerTable& table)
{
    table.atLogin(&login);
    table.on(Protocol::C_ACTIVITY_DETAIL, &detail);
    table.on(Protocol::C_ACTIVITY_HISTORY, &history);
}

} // namespace server
