#pragma once

#include <map>
#include <string>

#include "localserver/rules/Player.h"
#include "runtime/data/Numbers.h"

namespace server {

/// Counted things of one saved part (troops, traps, wounded), by the id of their row.
class Counts {
public:
    static constexpr const char *Troops = "bullets", *Traps = "traps", *Wounded = "wounded"; ///< those at home

    Counts(Player& player, const char* part) : held_(player.part(part)) {}

    int of(int id) const { return held_[std::to_string(id)].toInt(); }
    void add(int id, std::int64_t change)
    {
        const std::int64_t sum = of(id) + change;
        if (sum <= 0)
            held_.remove(std::to_string(id));
        else
            held_.set(std::to_string(id), sum < 1'000'000'000 ? sum : 1'000'000'000);
    }
    std::int64_t sum() const
    {
        std::int64_t all = 0;
        for (std::size_t i = 0; i < held_.size(); ++i)
            all += held_.valueAt(i).toInt();
        return all;
    }
    /// Records {id, count}, as all messages list them.
    Value list() const
    {
        Value records = Value::list();
        for (std::size_t i = 0; i < held_.size(); ++i)
            records.push(Value::object({{"id", rt::num::parseDigits(held_.keyAt(i))}, {"count", held_.valueAt(i)}}));
        return records;
    }

    /// By id, for those who only read.
    static std::map<int, int> all(const Player& player, const char* part)
    {
        std::map<int, int> counts;
        const Value& held = player.state.read()[part];
        for (std::size_t i = 0; i < held.size(); ++i)
            counts[rt::num::parseDigits(held.keyAt(i))] = held.valueAt(i).toInt();
        return counts;
    }

private:
    Value held_;
};

} // namespace server
