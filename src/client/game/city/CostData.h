#pragma once

#include <cstdint>

#include "client/Using.h"
#include "rules/Cost.h"
#include "runtime/data/Value.h"

namespace game {

/// What something costs, and the keys and numbers by which the game names its resources.
class CostData {
public:
    // Keys
    static constexpr const char* COSTFOOD = "food";
    static constexpr const char* COSTWATER = "water";
    static constexpr const char* COSTWOOD = "wood";
    static constexpr const char* COSTIRON = "iron";
    static constexpr const char* COSTMONEY = "money";
    static constexpr const char* COSTTIME = "time";
    static constexpr const char* COSTOIL = "oil"; ///< premium currency
    static constexpr const char* COST_GAMBLE_BONUS = "gamebleBonus";
    static constexpr const char* LOY = "loy";  ///< alliance loyalty
    static constexpr const char* CON = "acon"; ///< alliance contribution

    // Numbers, in rewards
    static constexpr int res_food = 1;
    static constexpr int res_water = 2;
    static constexpr int res_wood = 3;
    static constexpr int res_iron = 4;
    static constexpr int res_money = 5;
    static constexpr int res_oil = 6;
    static constexpr int res_gift = 7;

    /// Larger amounts than the game can hold stop at the end of the range.
    static CostData of(const rules::Cost& cost);
    /// The amounts of a cell, in their order there; 0 for what is missing.
    static rules::Amounts amounts(const Value& cell);

    std::int32_t food = 0;
    std::int32_t water = 0;
    std::int32_t wood = 0;
    std::int32_t iron = 0;
    std::int32_t money = 0;
    std::int32_t time = 0; ///< seconds

    /// The key of a resource number; null for a gift and for all that is no resource.
    static constexpr const char* getStr(int type)
    {
        constexpr const char* keys[] = {nullptr, COSTFOOD, COSTWATER, COSTWOOD, COSTIRON, COSTMONEY, COSTOIL};
        return type >= res_food && type <= res_oil ? keys[type] : nullptr;
    }
};

} // namespace game
