#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "client/billing/BillingRecords.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

/// Receipts of paid purchases, kept on the device until the purchase endpoint has answered them.
class PurchaseReceipts : public Object {
public:
    /// What the endpoint said about an account's purchase: 0 when it was accepted, nothing when it couldn't be reached.
    std::function<void(const std::string& uid, std::optional<int> status)> onReply;

    /// Takes the purchase down for the present player. False when the device can't keep it: then it must stay owned.
    bool keep(const InAppPurchaseDetails& purchase);
    /// From now on the purchases of this product may be sent.
    void consumed(const std::string& sku);
    /// Sends all that are consumed, and again after growing pauses while the endpoint can't be reached.
    void post();

protected:
    void made() override;

private:
    struct Receipt {
        Value fields;    ///< as they are posted
        std::string sku; ///< while the store still owns the purchase
        bool isOnItsWay = false;
    };

    bool save() const;
    void send(Receipt& receipt);
    void answered(const std::string& record, const std::string& body);
    void postLater();

    std::vector<Receipt> receipts_;
    TimerId timer_ = 0;
    double pause_ = 0; ///< milliseconds
};

} // namespace game
