#pragma once

#include <cstdint>
#include <vector>

namespace rules {

/// A price list in premium currency, in its order: up to `most` cost `price`.
struct PriceStep {
    std::int64_t most, price;
};
using PriceList = std::vector<PriceStep>;

/// The first step that holds the amount; beyond the last one nothing.
std::int64_t stepPrice(const PriceList& list, std::int64_t amount);
/// Whole blocks of the last step, and a step for the rest.
std::int64_t priceOf(const PriceList& list, std::int64_t amount);
/// Of pieces with a price of their own: only those that are missing cost something.
std::int64_t priceOfMissing(std::int64_t needed, std::int64_t owned, std::int64_t each);

} // namespace rules
