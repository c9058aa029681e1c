#pragma once

#include <cstdint>
#include <string_view>

namespace game {

class CostData;

/// What it costs in premium currency to finish something at once: its time, and the resources
/// that the player lacks for it.
class ItemUtils {
public:
    static std::int32_t getInstantCost(const CostData& costdata);

    static std::int32_t calculateTime(std::int32_t time); ///< seconds
    // Of an amount that is needed, the part that the player doesn't have.
    static std::int32_t calculateFood(std::int32_t food);
    static std::int32_t calculateMoney(std::int32_t money);
    static std::int32_t calculateWater(std::int32_t water);
    static std::int32_t calculateWood(std::int32_t wood);
    static std::int32_t calculateIron(std::int32_t iron);

    /// The price of the first tier that covers the amount; `type` is "time" or a resource of `CostData`.
    static std::int32_t resToOil(std::int32_t resNum, std::string_view type);
};

} // namespace game
