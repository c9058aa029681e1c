#pragma once

#include <cstdint>
#include <map>

#include "client/core/BaseManager.h"
#include "client/game/city/CostData.h"
#include "client/vo/BulletVO.h"

namespace game {

/// Wounded units and what it costs to heal the chosen ones.
class TreatManager : public BaseManager {
public:
    std::map<std::int32_t, Ref<BulletVO>> woundedSoliders; ///< by unit id
    CostData cost;

    void reset() override;
};

} // namespace game
