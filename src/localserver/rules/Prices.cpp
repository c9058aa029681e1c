/*
 * Turns waits, missing resources and missing items into premium currency by the price tables.
 * Times and resources go through ofAmount, which hands a table's steps to the shared price rule;
 * items have a fixed price each.
 */
#include "localserver/rules/Prices.h"

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "rules/Prices.h"

namespace server::price {

namespace {

std::int64_t ofAmount(const Tables& tables, std::string_view table, std::int64_t amount)
{
    rules::PriceList list;
    for (const Value& row : tables.rows(table))
        list.push_back({static_cast<std::int64_t>(row["num"].toNumber()), row["diamond"].toInt()});
    return rules::priceOf(list, amount);
}

// Indexed by Resource, so the order must stay that of Food, Water, Wood, Iron and Money.
constexpr std::array<std::string_view, 5> kTables{"instantFood", "instantResource", "instantResource", "instantResource",
                                                  "instantMoney"};

} // namespace

std::int64_t ofTime(const Tables& tables, std::int64_t seconds) { return ofAmount(tables, "instantTime", seconds); }

std::int64_t ofMissing(const Player& player, const Cost& cost)
{
    std::int64_t sum = 0;
    // A cost of 500 with 200 in stock prices 300. Each resource is priced alone, and only the
    // prices are added.
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        sum += ofAmount(player.tables, kTables[resource], cost.amounts[resource] - player.stock.amount(resource));
    return sum;
}

std::int64_t ofItem(const Tables& tables, int item, int needed, int owned)
{
    // The first row for the item decides.
    for (const Value& row : tables.rows("instantItem"))
        if (row["itemID"].toInt() == item)
            return rules::priceOfMissing(needed, owned, row["diamond"].toInt());
    return 0;
}

} // namespace server::price
