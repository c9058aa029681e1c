#pragma once

#include <optional>
#include <string>

#include "client/billing/BillingComponent.h"
#include "runtime/core/Event.h"

namespace game {

/// What the store answers. The event's data is a text, or null where there is none.
struct InAppPurchaseEvent {
    static constexpr const char* INIT_SUCCESS = "INIT_SUCCESS";
    static constexpr const char* INIT_ERROR = "INIT_ERROR";
    static constexpr const char* RESTORE_SUCCESS = "RESTORE_SUCCESS";
    static constexpr const char* RESTORE_ERROR = "RESTORE_ERROR";
    static constexpr const char* PURCHASE_SUCCESS = "PURCHASE_SUCCESS";
    static constexpr const char* PURCHASE_ERROR = "PURCHASE_ERROR";
    static constexpr const char* CONSUME_SUCCESS = "CONSUME_SUCCESS"; ///< data: the product
    static constexpr const char* CONSUME_ERROR = "CONSUME_ERROR";
    static constexpr const char* PURCHASE_ALREADY_OWNED = "PURCHASE_ALREADY_OWNED";
};

/// The one way to the platform's store. Answers come as events, see `InAppPurchaseEvent`.
class InAppPurchase : public EventDispatcher {
public:
    using Skus = BillingComponent::Skus;

    static InAppPurchase& getInstance();
    /// The next `getInstance` opens the store anew.
    static void release();
    ~InAppPurchase() override;

    void init(const std::string& googlePlayKey, bool debug = false);
    void purchase(const std::string& sku, const std::string& type, const std::string& payload = {});
    /// Learns what the player owns, and the details of the products in the lists.
    void restore(const Skus& items = {}, const Skus& subs = {});
    std::optional<InAppPurchaseDetails> getPurchaseDetails(const std::string& sku) const;
    std::optional<InAppSkuDetails> getSkuDetails(const std::string& sku) const;
    void consume(const std::string& sku);

private:
    template <class T, class... Args> friend Ref<T> rt::make(Args&&... args);
    InAppPurchase();
    void onStatus(const std::string& code, const std::string& level);
    void fail(const char* code);

    Ref<BillingComponent> extCtx_;
};

} // namespace game
