#pragma once

#include <cstdint>
#include <vector>

namespace game {

class TechUtils {
public:
    /// What the level after `lv` needs: a building and its level, then pairs of a research and its level.
    static std::vector<std::int32_t> getCondition(std::int32_t id, std::int32_t lv);
};

} // namespace game
