/*
 * Follows the periods of all events with a single timer and tells players when one opens or
 * closes. `begin` has to come first: it notes the periods that already run, has prizes paid for
 * those that are over, and sets the timer. After that each `change` compares the clock with
 * `open_`, pays, sends the list and waits for the next change. Periods follow from the clock, so
 * `open_` only serves to find out which of them have ended since the last look.
 */
#include "localserver/events/Events.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/events/Prizes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/Events.h"

namespace server {

namespace {

enum State { CoolingDown = 1, Open = 2 };

Value list(const Tables& tables)
{
    Value events = Value::list();
    for (const Value& event : tables.rows("event")) {
        const Period period = Period::at(event, now());
        const bool open = period.isOpen(now());
        // The seconds left are rounded up: 1500 ms are sent as 2, and 1 ms as 1 rather than 0.
        events.push(Value::object({{"id", event["id"]},
                                   {"aid", event["actionid"].toText()},
                                   {"eTime", ((open ? period.end : period.next) - now() + 999) / 1000},
                                   {"state", static_cast<int>(open ? Open : CoolingDown)},
                                   {"reward", prizes::forPoints(event)},
                                   {"leaderreward", prizes::forRanks(event)}}));
    }
    return events;
}

} // namespace

void Events::begin()
{
    for (const Value& event : server_.tables().rows("event"))
        if (const Period period = Period::at(event, now()); period.isOpen(now()))
            open_[event["id"].toInt()] = period.number;
    server_.step([this] { prizes::pay(server_); });
    waitForChange();
}

void Events::sendList(const Player& player) const
{
    player.send(Protocol::S_ACTIVITY_LIST, Value::object({{"list", list(player.tables)}}));
}

void Events::change()
{
    server_.world().marches.catchUp(); // after the machine has slept, fights of a period may not have happened yet
    Value over = Value::list();
    for (const Value& event : server_.tables().rows("event")) {
        const int id = event["id"].toInt();
        const Period period = Period::at(event, now());
        const auto known = open_.find(id);
        // An event is over when its pause has begun, but also when a later period is already open,
        // as happens without a pause or after a long sleep. If 7 was noted and 8 is open, the id
        // goes into `overList` and the event is entered again below with 8.
        if (known != open_.end() && (known->second != period.number || !period.isOpen(now()))) {
            over.push(id);
            open_.erase(known);
        }
        if (period.isOpen(now()))
            open_[id] = period.number;
    }
    prizes::pay(server_);
    server_.push(Protocol::S_ACTIVITY_LIST, Value::object({{"list", list(server_.tables())}, {"overList", over}}));
    waitForChange();
}

void Events::waitForChange()
{
    // 0 means that no event has been looked at yet. It stays 0 when the table has no rows, and
    // then no timer is set.
    std::int64_t next = 0;
    for (const Value& event : server_.tables().rows("event")) {
        const Period period = Period::at(event, now());
        const std::int64_t change = period.isOpen(now()) ? period.end : period.next;
        next = next == 0 ? change : std::min(next, change);
    }
    rt::Loop::get().cancel(timer_); // there is one already where a change was taken back and comes again
    if (next > 0)
        timer_ = server_.after(static_cast<double>(next - now()), [this] { change(); });
}

} // namespace server
