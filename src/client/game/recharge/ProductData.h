#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// A product as the store's screens show it. The rest comes from its `PayItemInfo`.
class ProductData : public Object {
public:
    std::string title;
    std::string description;
    std::string identifier; ///< the platform's product
    std::string price;      ///< with its currency
    std::string priceLocale;
};

using Products = std::vector<Ref<ProductData>>;

} // namespace game
