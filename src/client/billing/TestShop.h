#pragma once

#include "client/billing/BillingComponent.h"
#include "runtime/data/Value.h"

namespace game {

/// The desktop's store: it asks the player in the device's own window and charges nothing. The local server signs the
/// purchase. Each account owns what it bought here until that is consumed, however the game ends.
class TestShop : public BillingComponent {
public:
    /// `address` is that of the account service, without a slash at its end.
    explicit TestShop(std::string address) : address_(std::move(address)) {}

    void init(const std::string& googlePlayKey, bool debug) override;
    void purchase(const std::string& sku, const std::string& type, const std::string& payload) override;
    void restore(const Skus& items, const Skus& subs) override;
    std::optional<InAppPurchaseDetails> getPurchaseDetails(const std::string& sku) override;
    std::optional<InAppSkuDetails> getSkuDetails(const std::string& sku) override;
    void consume(const std::string& sku) override;

protected:
    void made() override;

private:
    void answer(const char* code, const std::string& level = {});
    void buy(const std::string& account, const std::string& sku);
    void bought(const std::string& account, const std::string& sku, const Value& record);
    Value ownedBy(const std::string& account); ///< purchases by product
    bool save() const;

    std::string address_;
    Value owned_;                   ///< by account
    Value known_ = Value::object(); ///< the present account's purchases, as the last restore found them
};

} // namespace game
