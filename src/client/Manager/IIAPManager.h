#pragma once

#include <optional>
#include <string>

#include "client/core/BaseManager.h"
#include "client/game/recharge/ProductData.h"

namespace game {

/// What the game asks of the platform's store, whichever it is.
class IIAPManager : public BaseManager {
public:
    /// The list of products was made anew.
    static constexpr const char* GOODS_UPDATE_EVENT = "goodsUpdateEvent";

    bool startRequestProductDetails = false; ///< a login has asked for the products
    std::optional<Products> productDatas;    ///< what is on sale, in order; nothing before the store's first answer

    /// Starts asking the store for its products; called after every login.
    virtual void preloadProducts() = 0;
    /// Asks the store again, or says why that can't be done.
    virtual void refreshProducts(bool showLoading) = 0;
    virtual void buy(const ProductData& product) = 0;
    /// Those that the promotion strip shows.
    virtual Products getAdProducts() const = 0;
    /// Empty: screens show the product's `price`.
    virtual std::string getPriceLocale(const ProductData& product) const = 0;
    /// Works out again what is on sale.
    virtual void refreshData() = 0;
};

} // namespace game
