#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "client/Manager/IIAPManager.h"
#include "client/billing/BillingRecords.h"

namespace game {

class InAppPurchase;
class PurchaseReceipts;

/// Purchases through the billing extension.
///
/// The store charges the player and lets him own the purchase. It is consumed at once, so that it can be bought again,
/// and its receipt brings the goods. The receipt is kept on the device from before the purchase is consumed until the
/// server has answered, wherever the game may end in between.
class OpenIABManager : public IIAPManager {
public:
    std::vector<std::string> productIds; ///< in lower case
    std::map<std::string, InAppSkuDetails> allProductDetails;
    bool isBillingInitOk = false;   ///< the store has answered, well or not
    bool initSucceed = false;       ///< and well
    bool isIngetskuDetails = false; ///< the details are under way

    ~OpenIABManager() override;

    void preloadProducts() override;
    void refreshProducts(bool showLoading) override;
    void buy(const ProductData& product) override;
    Products getAdProducts() const override;
    std::string getPriceLocale(const ProductData&) const override { return {}; }
    void refreshData() override;

protected:
    void made() override;

private:
    void onInitSuccess();
    void onInitError();
    void onPurchaseSuccess();
    void onPurchaseError();
    void onRestoreSuccess();
    void onRestoreError();
    void onConsumeSuccess(const Value& sku);
    void onConsumeError(const Value& sku);
    void consume(const InAppPurchaseDetails& owned);
    void sendToAppsFlyer(const std::string& sku) const;
    void onWebEcho(const std::string& uid, std::optional<int> status);

    Ref<InAppPurchase> _iap;
    Ref<PurchaseReceipts> receipts_;
    std::set<std::string> consuming_; ///< so that two restores don't consume one purchase twice
};

} // namespace game
