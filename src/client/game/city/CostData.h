#pragma once

namespace game {

/// What something costs, and the keys of the resources.
class CostData {
public:
    static constexpr const char* COSTFOOD = "food";
    static constexpr const char* COSTWATER = "water";
    static constexpr const char* COSTWOOD = "wood";
    static constexpr const char* COSTIRON = "iron";
    static constexpr const char* COSTMONEY = "money";
    static constexpr const char* COSTOIL = "oil";
    static constexpr const char* COST_GAMBLE_BONUS = "gamebleBonus";

    int food = 0;
    int water = 0;
    int wood = 0;
    int iron = 0;
    int money = 0;
    int time = 0; ///< seconds
};

} // namespace game
