/*
 * Stores the end of each timed buff in milliseconds under the buff's id, and tells the client the
 * seconds that are left.
 */
#include "localserver/rules/Buffs.h"

#include <algorithm>
#include <string>

#include "localserver/rules/Player.h"
#include "protocol/Items.h"

namespace server::buffs {

double end(const Player& player, int id) { return player.state.read()["buffs"][std::to_string(id)].toNumber(); }

void run(Player& player, int id, int seconds)
{
    Value running = player.part("buffs");
    if (id == 17 || id == 18)
        running.remove(id == 17 ? "18" : "17"); // the two exclude each other
    const std::string key = std::to_string(id);
    // Counts on from the old end or from now, whichever is later: 100 seconds added to 60 left
    // make 160, while a buff that is over starts afresh.
    const auto end = std::max(static_cast<std::int64_t>(running[key].toNumber()), now()) + seconds * 1000LL;
    running.set(key, end);
    player.send(Protocol::S_BUFF_ADD, Value::object({{"id", id}, {"etime", (end - now()) / 1000}}));
}

} // namespace server::buffs
