/*
 * Answers questions about offers from the pay manager's list and the player's ranks. isActivied()
 * and sortProducts() both start from getRPS(), so a product without an offer is inactive and sorts
 * behind those that have one. Nothing is stored here: each call works from the present data.
 */
#include "client/game/recharge/RechargeUtils.h"

#include <ctime>

#include "client/App.h"
#include "client/Manager/PayManager.h"
#include "client/core/SceneManager.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/ProductData.h"
#include "client/gameData/RoleData.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {

Ref<PayItemInfo> RechargeUtils::getRPS(std::string_view id)
{
    const PayManager* offers = SceneManager::getInstance().payManager;
    if (!offers)
        return nullptr;
    // The list is searched by lower-case id, so the caller's spelling doesn't matter.
    const auto found = offers->payList.find(text::lower(id));
    return found == offers->payList.end() ? nullptr : found->second;
}

bool RechargeUtils::isActivied(std::string_view pid)
{
    const Ref<PayItemInfo> offer = getRPS(pid);
    if (!offer)
        return false;
    // An offer is on when the player stands exactly one rank below it: one of rank 3 needs a
    // player's rank of 2, and neither 1 nor 3 will do.
    const int next = num::sum(offer->rank, -1);
    switch (offer->type) {
    case GoodsItemType::NORMAL_GOODS: return true;
    case GoodsItemType::LIMITED_TIME_GOODS: return next == RoleData::holidayRank;
    case GoodsItemType::PROMOTION_GOODS: return next == RoleData::rechargeRank;
    case GoodsItemType::SPECIAL_GOODS: break;
    default: return false;
    }
    switch (offer->subtype) {
    case 1: return next == RoleData::rcgRank1;
    case 2: return next == RoleData::rcgRank2;
    case 3: return next == RoleData::rcgRank3;
    case 4: return next == RoleData::rcgRank4;
    default: return false;
    }
}

int RechargeUtils::sortProducts(const ProductData& a, const ProductData& b)
{
    const Ref<PayItemInfo> first = getRPS(a.identifier), second = getRPS(b.identifier);
    // With only `a` lacking an offer this gives 1 - 0 = 1, so `b` stands first; with both lacking
    // one they tie.
    if (!first || !second)
        return static_cast<int>(!first) - static_cast<int>(!second);
    // The higher priority stands first, and among equals the lower price.
    if (first->priority != second->priority)
        return second->priority - first->priority;
    return static_cast<int>(first->price > second->price) - static_cast<int>(first->price < second->price);
}

double RechargeUtils::getCountdown()
{
    const std::int64_t now = Loop::get().wallNow();
    const std::time_t seconds = static_cast<std::time_t>(now / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    // Clears the lowest bit, then adds 2: 13 becomes 14, 14 becomes 16, and 23 becomes 24, which
    // mktime() turns into midnight of the next day.
    local.tm_hour = (local.tm_hour & ~1) + 2;
    local.tm_min = local.tm_sec = 0;
    local.tm_isdst = -1; // the clocks may change until then
    return static_cast<double>(std::mktime(&local)) * 1000 - static_cast<double>(now);
}

int RechargeUtils::getAId(std::string_view pid)
{
    // Unlike getRPS() this compares the id as it is spelt. The first match counts, and 0 means
    // none.
    for (const Value& row : App::database["productSells"]["records"].items())
        if (row["pid"].text() == pid)
            return row["aid"].toInt();
    return 0;
}

} // namespace game
