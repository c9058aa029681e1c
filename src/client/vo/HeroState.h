#pragma once

#include <cstdint>

namespace game {

/// Where a hero is, as `HeroVO::state` tells.
class HeroState {
public:
    static constexpr std::uint32_t IN_CITY = 0;
    static constexpr std::uint32_t IN_HOSPITAL = 1;
    static constexpr std::uint32_t IN_MISSION = 2;
    static constexpr std::uint32_t IN_PRISON = 3;
    static constexpr std::uint32_t HAS_KILLED = 4;

    static constexpr std::int32_t IS_TRAINING = 1; ///< of `HeroVO::isTraining`
};

} // namespace game
