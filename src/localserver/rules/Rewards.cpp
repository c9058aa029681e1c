/*
 * Reads reward cells as flat lists of number pairs and books them to the player's stock and items.
 * A last number without a partner is ignored.
 */
#include "localserver/rules/Rewards.h"

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "runtime/data/Numbers.h"

namespace server::reward {

void resources(Player& player, const Value& cell)
{
    const auto pairs = numbers(cell);
    // Amounts are summed first, so a code that occurs twice counts twice and the stock is reported
    // once. Premium currency goes through `addGold`, which sends its own message.
    Cost gain;
    std::int64_t gold = 0;
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2) {
        const auto code = static_cast<std::size_t>(pairs[i]);
        const auto amount = static_cast<std::int64_t>(pairs[i + 1]);
        if (code >= 1 && code <= 5)
            gain.amounts[code - 1] += amount;
        else if (code == 6)
            gold += amount;
    }
    player.stock.add(gain);
    player.stock.report();
    if (gold > 0)
        player.stock.addGold(gold);
}

void items(Player& player, const Value& cell, int times)
{
    const auto pairs = numbers(cell);
    std::vector<std::pair<int, int>> gains;
    // Pairs with an id or count of 0 or less are skipped. "1002,2" with `times` 3 gives six of
    // item 1002.
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
        if (pairs[i] > 0 && pairs[i + 1] > 0)
            gains.emplace_back(static_cast<int>(pairs[i]), rt::num::saturate(pairs[i + 1] * times));
    player.items.add(gains);
}

std::vector<int> smallItems(const Player& player)
{
    std::vector<int> ids;
    // The list is empty when no row fits.
    for (const Value& row : player.tables.rows("item"))
        if (row["available"].toInt() == 1 && (row["itemType"].toInt() == 2 || row["itemType"].toInt() == 3) &&
            row["costNum"].toInt() > 0 && row["costNum"].toInt() <= 20)
            ids.push_back(row["id"].toInt());
    return ids;
}

} // namespace server::reward
