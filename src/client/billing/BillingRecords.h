#pragma once

#include <cstdint>
#include <string>

namespace game {

/// What the platform's store tells of one product.
struct InAppSkuDetails {
    static constexpr const char* TYPE_INAPP = "inapp";
    static constexpr const char* TYPE_SUBS = "subs";

    std::string _sku;
    std::string _type;
    std::string _price; ///< with its currency, as players read it
    std::string _title;
    std::string _descr;
};

/// A purchase that the player owns until it is consumed.
struct InAppPurchaseDetails {
    static constexpr const char* TYPE_INAPP = "inapp";
    static constexpr const char* TYPE_SUBS = "subs";

    std::string _type;
    std::string _orderId;
    std::string _packageName;
    std::string _sku;
    std::int32_t _time = 0;
    std::string _purchaseState;
    std::string _payload;
    std::string _token;
    std::string _json;      ///< the record as the store signed it
    std::string _signature; ///< of `_json`
};

} // namespace game
