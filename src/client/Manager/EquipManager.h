#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/EquipVO.h"

namespace game {

/// Equipment that the player owns, and the material stock.
class EquipManager : public BaseManager {
public:
    std::vector<Ref<EquipVO>> equips; ///< worn or not, in order of arrival
    int equipStoreMaxSize = 0;
    Value stuff; ///< materials as the server lists them: `id`, `quality`, `count`; null before

    void reset() override;
    /// Whether the player owns a piece for a kind of slot.
    bool hasEquipByPos(std::int32_t posType) const;
};

} // namespace game
