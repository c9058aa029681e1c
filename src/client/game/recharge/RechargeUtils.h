#pragma once

#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

class PayItemInfo;
class ProductData;

/// The rules of offers.
class RechargeUtils {
public:
    /// The offer of a product; null when there is none.
    static Ref<PayItemInfo> getRPS(std::string_view id);
    /// Whether the player's purchases have led to this offer. `pid` is in lower case.
    static bool isActivied(std::string_view pid);
    /// Below 0 when `a` stands first, above 0 when `b` does.
    static int sortProducts(const ProductData& a, const ProductData& b);
    /// Milliseconds until the next even hour of the local time.
    static double getCountdown();
    static int getAId(std::string_view pid);
};

} // namespace game
