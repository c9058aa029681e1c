/*
 * Keeps item counts in the player's state under the item id and answers a batch of changes with
 * one message of new totals, not differences.
 */
#include "localserver/rules/Items.h"

#include <algorithm>
#include <string>

#include "localserver/rules/Player.h"
#include "protocol/Items.h"

namespace server {

int Items::count(int id) const { return player_.part("items")[std::to_string(id)].toInt(); }

void Items::add(int id, int change) { add(std::vector<std::pair<int, int>>{{id, change}}); }

void Items::add(const std::vector<std::pair<int, int>>& changes)
{
    constexpr std::int64_t most = 1'000'000'000;
    Value held = player_.part("items");
    Value updates = Value::list();
    for (const auto& [id, change] : changes) {
        // Summed in 64 bits so that no int overflows before the clamp: 5 held and a change of -8
        // give 0, which drops the key but is still told to the client.
        const auto sum = std::clamp<std::int64_t>(std::int64_t{count(id)} + change, 0, most);
        if (sum == 0)
            held.remove(std::to_string(id));
        else
            held.set(std::to_string(id), sum);
        updates.push(Value::list({id, sum}));
    }
    if (!updates.empty())
        player_.send(Protocol::S_PLAYER_ITEMS, Value::object({{"updateItem", updates}}));
}

} // namespace server
