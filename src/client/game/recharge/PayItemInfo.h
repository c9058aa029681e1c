#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

/// What an offer is, and which purchases lead to it.
struct GoodsItemType {
    static constexpr int NORMAL_GOODS = 0;
    static constexpr int LIMITED_TIME_GOODS = 1;
    static constexpr int PROMOTION_GOODS = 2;
    static constexpr int SPECIAL_GOODS = 3;
};

/// One offer of the server's catalogue.
class PayItemInfo : public Object {
public:
    std::int32_t id = 0;
    std::string pid; ///< the platform's product
    std::string product_Name;
    std::string product_Describe;
    std::int32_t product_Multiple = 0; ///< bonus in percent
    std::int32_t product_Value = 0;    ///< what the items are worth in fuel
    double price = 0;
    std::int32_t aid = 0;
    std::int32_t rank = 0; ///< the step of its ladder
    std::int32_t type = 0; ///< of `GoodsItemType`
    std::int32_t ad = 0;
    std::int32_t backgroung = 0; ///< number of its banner
    std::int32_t oil = 0;
    std::int32_t bonus = 0;
    double btime = 0;
    Value items; ///< a list of {itemid, itemnum}
    std::int32_t allianceGift = 0;
    std::int32_t item_num = 0;
    double eTime = 0;         ///< seconds left when it came
    std::int32_t subtype = 0; ///< the ladder of a special offer; 1 for a limited one that is sold once
    double timespace = 0;
    double remainTime = 0; ///< milliseconds left of a limited offer, as of the last tick
    double startTime = 0;
    int priority = 0;

    /// From the server's record.
    static Ref<PayItemInfo> convertData(const Value& data);
    static int getPriorityByType(int type);
};

} // namespace game
