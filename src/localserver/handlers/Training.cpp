/*
 * Connects the requests for hero training to the training rules, and registers a preparation step
 * and a login step as well. Starting and ending hand the request's fields straight on, so their
 * rules are kept there.
 */
#include "localserver/rules/Training.h"

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Heroes.h"

namespace server {
namespace {

void get(Player& player, const Value& request)
{
    const int slot = request["id"].toInt();
    // Comes before both reports, so a request for slot 3, say, is refused without half an answer.
    require(slot == 1 || slot == 2, "not_possible");
    training::reportScenes(player);
    training::report(player, slot);
}

void start(Player& player, const Value& request)
{
    training::start(player, request["id"].toInt(), request["heroId"].toText(), request["sid"].toInt());
}

void end(Player& player, const Value& request) { training::finish(player, request["id"].toInt()); }

} // namespace

void trainingHandlers(HandlerTable& table)
{
    table.prepare(&training::begin);
    table.atLogin(&training::resume);
    table.on(Protocol::C_GET_EXPLORE, &get);
    table.on(Protocol::C_START_EXPLORE, &start);
    table.on(Protocol::C_END_EXPLORE, &end);
}

} // namespace server
