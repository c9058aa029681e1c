#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "client/billing/BillingRecords.h"
#include "runtime/core/Object.h"

namespace game {

/// The device's billing library. `init`, `purchase`, `restore` and `consume` are answered once each, in a later turn.
class BillingComponent : public Object {
public:
    using Skus = std::vector<std::string>;

    /// `code` is a type of `InAppPurchaseEvent`, `level` its text.
    std::function<void(const std::string& code, const std::string& level)> onStatus;

    virtual void init(const std::string& googlePlayKey, bool debug) = 0;
    virtual void purchase(const std::string& sku, const std::string& type, const std::string& payload) = 0;
    virtual void restore(const Skus& items, const Skus& subs) = 0;
    virtual std::optional<InAppPurchaseDetails> getPurchaseDetails(const std::string& sku) = 0;
    virtual std::optional<InAppSkuDetails> getSkuDetails(const std::string& sku) = 0;
    virtual void consume(const std::string& sku) = 0;

    /// Makes the one for this device; null when it can't be had. Replaced by tests.
    static inline std::function<Ref<BillingComponent>()> create;
    /// The web server that takes this shop's receipts; empty for the one in the edition's loader file.
    static inline std::string receiptDomain;
};

} // namespace game
