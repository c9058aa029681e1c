#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/HeroVO.h"

namespace game {

/// The player's heroes and the main hero's skills.
class HeroManager : public BaseManager {
public:
    static constexpr const char* HERO_DATA_UPDATE = "heroDataUpdate";
    static constexpr const char* HERO_SKILL_UPDATE = "heroSkillUpdate";

    std::vector<Ref<HeroVO>> heros; ///< the main hero first
    int heroSkillPoint = 0;

    void reset() override;
};

} // namespace game
