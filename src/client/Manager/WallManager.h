#pragma once

#include <cstdint>
#include <map>

#include "client/core/BaseManager.h"
#include "runtime/data/Numbers.h"

namespace game {

/// Traps that the player owns.
class WallManager : public BaseManager {
public:
    std::map<std::int32_t, std::uint32_t> trapDataDic; ///< count by trap id

    void reset() override { trapDataDic.clear(); }
    int getAllCount() const
    {
        double sum = 0;
        for (const auto& [id, count] : trapDataDic)
            sum += count;
        return num::saturate(sum);
    }
    /// Replaces the counts by a server list of `id` and `count`; without one nothing changes.
    void setTrapData(const Value& list)
    {
        if (!list.isList())
            return;
        trapDataDic.clear();
        for (const Value& trap : list.items())
            if (trap["count"].toInt() > 0)
                trapDataDic[trap["id"].toInt()] = trap["count"].toUint();
    }
};

} // namespace game
