#include "localserver/rules/Prices.h"

#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"

namespace server::price {

namespace {

/// The first step that holds the amount; beyond the last one nothing.
std::int64_t step(const std::vector<Value>& rows, std::int64_t amount)
{
    if (amount <= 0)
        return 0;
    for (const Value& row : rows)
        if (row["num"].toNumber() >= static_cast<double>(amount))
            return row["diamond"].toInt();
    return 0;
}

std::int64_t ofAmount(const Tables& tables, std::string_view table, std::int64_t amount)
{
    const auto& rows = tables.rows(table);
    const auto block = rows.empty() ? 0 : static_cast<std::int64_t>(rows.back()["num"].toNumber());
    if (block <= 0 || amount <= block)
        return step(rows, amount);
    return rows.back()["diamond"].toInt() * (amount / block) + step(rows, amount % block);
}

constexpr std::array<std::string_view, 5> kTables{"instantFood", "instantResource", "instantResource", "instantResource",
                                                  "instantMoney"};

} // namespace

std::int64_t ofTime(const Tables& tables, std::int64_t seconds) { return ofAmount(tables, "instantTime", seconds); }

std::int64_t ofMissing(const Player& player, const Cost& cost)
{
    std::int64_t sum = 0;
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        sum += ofAmount(player.tables, kTables[resource], cost.amounts[resource] - player.stock.amount(resource));
    return sum;
}

std::int64_t ofItems(const Tables& tables, int item, std::int64_t count)
{
    for (const Value& row : tables.rows("instantItem"))
        if (row["itemID"].toInt() == item)
            return count * row["diamond"].toInt();
    return 0;
}

} // namespace server::price
