/*
 * Looks up prices in stepped lists, with priceOf leaving amounts within the last step, and
 * remainders, to stepPrice.
 */
#include "rules/Prices.h"

#include <algorithm>

namespace rules {

std::int64_t stepPrice(const PriceList& list, std::int64_t amount)
{
    if (amount <= 0)
        return 0;
    for (const auto& [most, price] : list)
        if (amount <= most)
            return price;
    return 0;
}

std::int64_t priceOf(const PriceList& list, std::int64_t amount)
{
    const PriceStep last = list.empty() ? PriceStep{} : list.back();
    if (last.most <= 0 || amount <= last.most)
        return stepPrice(list, amount);
    // With steps of 10 for 5 and 100 for 40, 250 costs two blocks and a step: 80 + 40 = 120.
    return amount / last.most * last.price + stepPrice(list, amount % last.most);
}

std::int64_t priceOfMissing(std::int64_t needed, std::int64_t owned, std::int64_t each)
{
    return std::max<std::int64_t>(0, needed - owned) * each;
}

} // namespace rules
