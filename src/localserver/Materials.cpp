/*
 * Keeps a player's stock as a list under `stuff` in his state, one entry for each pair of id and
 * quality, found by a linear scan. A change stays on the server until report sends the whole list.
 */
#include "localserver/Materials.h"

#include <algorithm>

#include "localserver/Player.h"
#include "runtime/data/Numbers.h"

namespace server::materials {

namespace {

Value entry(const Player& player, const Material& material)
{
    for (const Value& held : player.state["stuff"].items())
        if (held["id"].toInt() == material.id && held["quality"].toInt() == material.quality)
            return held;
    return {};
}

} // namespace

int count(const Player& player, const Material& material) { return entry(player, material)["count"].toInt(); }

void add(Player& player, const Material& material, int change)
{
    Value held = entry(player, material);
    if (held.isNull()) {
        held = Value::object({{"id", material.id}, {"quality", material.quality}, {"count", 0}});
        Value stock = player.state["stuff"];
        stock.push(held);
    }
    // Writes through the handle, which has to share its object with the one in the list. With 3
    // held, a change of -5 stores 0, and the entry stays.
    held.set("count", std::max(0, rt::num::sum(held["count"].toInt(), change)));
}

void report(Player& player) { player.send(Protocol::S_UPDATE_STUFF, Value::object({{"stuff", player.state["stuff"]}})); }

} // namespace server::materials
