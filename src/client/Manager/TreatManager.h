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
    static constexpr const char* UPDATE_WOUNDED_SOLIDERS = "Treate_UPDATE_WOUNDED_SOLIDERS";

    std::map<std::int32_t, Ref<BulletVO>> woundedSoliders; ///< by unit id
    CostData cost;

    void reset() override;

    /// Replaces the wounded by a server list of `id` and `count`.
    void initWoundedSoliders(const Value& list);
    /// Marks the repair stations as idle while somebody waits to be healed.
    void checkDoTreat();
};

} // namespace game
