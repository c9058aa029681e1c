#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The player, as far as the server told. Each login overwrites what it sends, and clears only `firstGuide`.
class RoleData {
public:
    static inline std::string userName; ///< the key by which others address the player
    static inline std::string roleName; ///< the name on display
    static inline bool isRenamed = false;
    static inline std::int32_t icon = 0; ///< portrait
    static inline std::int32_t exp = 0;
    static inline std::int32_t level = 0;
    static inline double power = std::numeric_limits<double>::quiet_NaN();
    static inline bool isGM = false;

    static inline std::string guideId;                ///< newbie guide: "step-index"
    static inline Value firstGuide = Value::object(); ///< tags of the feature guides done

    static inline std::string allianceId; ///< empty without an alliance
    static inline std::uint32_t leftlegion = 0;
    static inline std::string allianceName;
    static inline std::string allianceName_ab; ///< the short tag
    static inline std::int32_t allianceRight = 0;
    static inline std::int32_t allianceIcon = 0;
    static inline std::int32_t gradeState = 0; ///< 0 until the player has rated the game

    static inline std::uint32_t c = 0; ///< third part of the base's position
    static inline std::uint32_t x = 0;
    static inline std::uint32_t y = 0;
    static inline std::string landmapname; ///< the base's name

    static inline std::int32_t vipLevel = 0;
    static inline std::uint32_t vipCd = 0; ///< seconds, as received
    static inline std::int32_t vipPoint = 0;
    static inline std::int32_t loginDay = 0;
    static inline std::int32_t loginPoint = 0;

    static inline std::int32_t health = 0; ///< stamina
    static inline std::int32_t maxHealth = 0;
    static inline double defTime = std::numeric_limits<double>::quiet_NaN(); ///< shield time left at receipt, ms

    static inline std::int32_t selfLoyalty = 0;
    static inline std::int32_t selfContribution = 0;
    static inline std::int32_t legionContribution = 0;

    // Purchase ranks: they decide which limited offers are shown.
    static inline std::int32_t rechargeRank = 0;
    static inline std::int32_t holidayRank = 0;
    static inline std::int32_t rcgRank1 = 0;
    static inline std::int32_t rcgRank2 = 0;
    static inline std::int32_t rcgRank3 = 0;
    static inline std::int32_t rcgRank4 = 0;
};

} // namespace game
