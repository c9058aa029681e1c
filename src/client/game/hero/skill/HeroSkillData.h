#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// A skill of the main hero. Its texts are keys.
class HeroSkillData : public Object {
public:
    std::int32_t id = 0; ///< a `skillEffectType`
    std::string name;
    std::int32_t icon = 0;
    std::array<std::int32_t, 2> position{}; ///< column and row in the tree
    std::string descs;
    std::int32_t lv_limit = 0;
    std::vector<std::int32_t> condition; ///< level of the main hero, then pairs of skill and its level
    std::int32_t lv = 0;                 ///< 0 while it isn't learnt
    bool isOpen = false;
};

} // namespace game
