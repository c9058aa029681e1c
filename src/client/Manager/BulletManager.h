#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/BulletVO.h"

namespace game {

/// Troop units at home.
class BulletManager : public BaseManager {
public:
    static constexpr const char* BULLETS_UPDATE_EVENT = "bulletsUpdateEvent";

    std::vector<Ref<BulletVO>> bullets; ///< kinds of which the player has any
    std::map<std::int32_t, std::uint32_t> buttleDataDic; ///< count of every kind

    void reset() override;
};

} // namespace game
