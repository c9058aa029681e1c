/*
 * Divides the limit of a march among the kinds of units at hand. `setUnits` makes a row for each
 * with its ceiling, so `limit` has to be set before it. `fill` and `change` then move the counts,
 * and the other methods read them.
 */
#include "client/game/map/vo/TroopChoice.h"

#include <algorithm>
#include <cmath>

namespace game {

void TroopChoice::setUnits(std::vector<Ref<BulletVO>> units)
{
    std::sort(units.begin(), units.end(), [](const auto& a, const auto& b) { return a->id > b->id; });
    rows_.clear();
    for (const Ref<BulletVO>& unit : units)
        rows_.push_back({unit, std::max(0, std::min(unit->num, limit))});
}

std::int64_t TroopChoice::total() const
{
    std::int64_t sum = 0;
    for (const Row& row : rows_)
        sum += row.count;
    return sum;
}

Troops TroopChoice::troops() const
{
    Troops troops;
    for (const Row& row : rows_)
        if (row.count > 0)
            troops[row.unit->id] = row.count;
    return troops;
}

Value TroopChoice::list() const
{
    Value list = Value::list();
    for (const Row& row : rows_)
        if (row.count > 0)
            list.push(Value::object({{"id", row.unit->id}, {"count", row.count}}));
    return list;
}

// The clamp needs `most` to be 0 or more, which `setUnits` ensures.
void TroopChoice::set(Row& row, double count) { row.count = static_cast<int>(std::clamp<double>(count, 0, row.most)); }

void TroopChoice::fill()
{
    // With a limit of 100, rows of 70 and 50 units get 70 and 30.
    int remaining = limit;
    for (Row& row : rows_) {
        const int going = std::min(row.unit->num, remaining);
        set(row, going);
        remaining -= going;
    }
}

void TroopChoice::change(std::size_t index, int count)
{
    if (index >= rows_.size())
        return;
    set(rows_[index], count);
    const double chosen = rows_[index].count, others = static_cast<double>(total()) - chosen;
    if (chosen + others <= limit)
        return;
    // With a limit of 100 and counts 50, 30, 20, raising the first to 80 leaves room for 20, split
    // 12 and 8. `others` is summed before the loop so that all shares have one base, and rounding
    // down keeps the sum within the limit.
    const double room = std::max(0.0, limit - chosen);
    for (std::size_t i = 0; i < rows_.size(); ++i)
        if (i != index && others > 0)
            set(rows_[i], std::floor(room * rows_[i].count / others));
}

} // namespace game
