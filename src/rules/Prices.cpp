#include "rules/Prices.h"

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
    return amount / last.most * last.price + stepPrice(list, amount % last.most);
}

} // namespace rules
