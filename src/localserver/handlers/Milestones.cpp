/*
 * Shows the lists of milestone rewards and hands out single ones, while the rules and the record
 * of what was collected stay in milestones.
 */
#include "localserver/rules/Milestones.h"

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Events.h"

namespace server {

namespace {

int kindOf(const Value& request)
{
    const int kind = request["type"].toInt();
    // Takes Halls and Vip as the ends of the enum, so a new kind has to be placed between them to
    // be accepted.
    require(kind >= milestones::Halls && kind <= milestones::Vip, "not_possible");
    return kind;
}

void send(Player& player, int kind)
{
    Value body = Value::object({{"type", kind}, {"list", milestones::list(player, kind)}});
    // This kind alone carries a status of its own beside the list, that of the player's present
    // VIP level.
    if (kind == milestones::Vip)
        body.set("status", milestones::statusOf(player, kind, player.profile()["vipLv"].toInt()));
    player.send(Protocol::S_OPERATION_LIST, body);
}

void get(Player& player, const Value& request) { send(player, kindOf(request)); }

void collect(Player& player, const Value& request)
{
    const int kind = kindOf(request), level = request["id"].toInt();
    milestones::collect(player, kind, level);
    // Sends only the one level that changed, not the list. It goes out after milestones::collect,
    // so a refused reward isn't shown as collected.
    player.send(Protocol::S_OPERATION_LIST,
                Value::object({{"type", kind}, {"update", level}, {"status", static_cast<int>(milestones::Collected)}}));
}

} // namespace

void milestoneHandlers(HandlerTable& table)
{
    // Sent unasked, and only for this kind; the other lists are sent on request.
    table.atNewDay([](Player& player) { send(player, milestones::Vip); }); // to who looks at the rewards
    table.on(Protocol::C_OPERATION_TYPE, &get);
    table.on(Protocol::C_OPERATION_RECEIVE, &collect);
}

} // namespace server
