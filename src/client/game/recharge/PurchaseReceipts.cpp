/*
 * Holds paid purchases in memory and in the device's secure store until the server has answered
 * for them. A purchase passes through keep(), then consumed() for its product, then post(), which
 * holds back a receipt while its sku is set. Each request ends in answered(), which drops the
 * receipt or arranges another round through postLater(). keep() and answered() recognise a receipt
 * by its purchase_data text.
 */
#include "client/game/recharge/PurchaseReceipts.h"

#include <algorithm>

#include "client/App.h"
#include "client/billing/BillingComponent.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/ServerCode.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Utils.h"
#include "runtime/data/Json.h"
#include "runtime/device/Device.h"
#include "runtime/net/Http.h"

namespace game {
namespace {

constexpr const char* kItem = "purchaseReceipts";
constexpr double kFirstPause = 5'000, kLongestPause = 600'000;

std::string address()
{
    const Xml& store = App::xml.child("google"); // whatever the store
    const std::string& domain = BillingComponent::receiptDomain;
    return domain.empty() ? Utils::getUrl(false, store, "purchase") : domain + store.child("purchase").attribute("url");
}

} // namespace

void PurchaseReceipts::made()
{
    // The sku isn't stored, so receipts from an earlier run start with an empty one and go out
    // with the next post(), unless keep() meets the same purchase first.
    const auto kept = json::read(SecureStore::get(kItem).value_or(""));
    for (const Value& fields : kept ? kept->items() : std::vector<Value>())
        receipts_.push_back({fields, {}});
}

bool PurchaseReceipts::save() const
{
    Value all = Value::list();
    for (const Receipt& receipt : receipts_)
        all.push(receipt.fields);
    return SecureStore::set(kItem, json::write(all));
}

bool PurchaseReceipts::keep(const InAppPurchaseDetails& purchase)
{
    for (Receipt& receipt : receipts_)
        if (receipt.fields["purchase_data"].text() == purchase._json) { // the game ended before it was consumed
            // Counts as owned by the store again, so post() holds it back until consumed() clears
            // the sku.
            receipt.sku = purchase._sku;
            return true;
        }
    receipts_.push_back({Value::object({{"code", ServerCode::getCode()},
                                        {"hv_sid", App::accountData->sid},
                                        {"hv_gid", App::xml.child("web").attribute("gid")},
                                        {"hv_uid", App::accountData->uid},
                                        {"role_name", RoleData::roleName},
                                        {"purchase_data", purchase._json},
                                        {"receipt", purchase._signature}}),
                         purchase._sku});
    if (save())
        return true;
    // Memory must match the device: a purchase that the caller was told isn't kept mustn't be
    // posted either.
    receipts_.pop_back();
    return false;
}

void PurchaseReceipts::consumed(const std::string& sku)
{
    for (Receipt& receipt : receipts_)
        if (receipt.sku == sku)
            receipt.sku.clear();
}

void PurchaseReceipts::post()
{
    Loop::get().cancel(timer_);
    for (Receipt& receipt : receipts_)
        if (receipt.sku.empty() && !receipt.isOnItsWay)
            send(receipt);
}

void PurchaseReceipts::send(Receipt& receipt)
{
    http::Form form;
    for (std::size_t i = 0; i < receipt.fields.size(); ++i)
        form.emplace_back(receipt.fields.keyAt(i), receipt.fields.valueAt(i).toText());
    // Stops another post() from sending it twice while the request runs.
    receipt.isOnItsWay = true;
    // The callback carries the record's text, not the receipt, because receipts_ may move or drop
    // its elements before the answer comes.
    http::post(address(), form,
               [weak = Weak<PurchaseReceipts>(this), record = receipt.fields["purchase_data"].toText()](const auto& answer) {
                   if (const Ref<PurchaseReceipts> self = weak.get())
                       self->answered(record, answer.ok ? answer.body : std::string());
               });
}

void PurchaseReceipts::answered(const std::string& record, const std::string& body)
{
    const auto receipt = std::find_if(receipts_.begin(), receipts_.end(),
                                      [&record](const Receipt& one) { return one.fields["purchase_data"].text() == record; });
    if (receipt == receipts_.end())
        return;
    receipt->isOnItsWay = false;
    // Copied first, because erase() below destroys the receipt that holds it.
    const std::string uid = receipt->fields["hv_uid"].toText();
    const auto reply = json::read(body);
    const auto status = reply && !(*reply)["status"].isNull() ? std::optional((*reply)["status"].toInt()) : std::nullopt;
    // Any status settles the receipt, a refusal as well as 0. A failed request arrives as an empty
    // body and is tried again.
    if (status) {
        receipts_.erase(receipt);
        save();
        pause_ = 0;
    } else {
        postLater();
    }
    if (onReply)
        onReply(uid, status);
}

void PurchaseReceipts::postLater()
{
    // Doubles from 0: 5 s, 10 s, 20 s and so on to 320 s, then 600 s, since 640 is over the limit.
    // Any status sets it back to 0.
    pause_ = std::clamp(pause_ * 2, kFirstPause, kLongestPause);
    Loop::get().cancel(timer_);
    timer_ = Loop::get().after(pause_, this, [this] { post(); });
}

} // namespace game
