#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/TechVO.h"

namespace game {

/// Research that the player has reached.
class TechManager : public BaseManager {
public:
    std::vector<Ref<TechVO>> techsData; ///< in the order first reported

    void reset() override { techsData.clear(); }
};

} // namespace game
