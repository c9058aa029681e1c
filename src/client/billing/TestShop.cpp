/*
 * Acts as a store whose purchases are kept as JSON in the device's secure storage, by account and
 * then by product. `purchase()` asks the player, `buy()` posts to the shop server, and `bought()`
 * saves the returned record before it reports success. Two sets of records are held: `owned_` is
 * what gets saved, and `known_` is a copy that `restore()` takes. `getPurchaseDetails()` reads
 * only the copy, so a new purchase shows up there after the next restore.
 */
#include "client/billing/TestShop.h"

#include "client/App.h"
#include "client/billing/InAppPurchase.h"
#include "client/game/login/AccountData.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Text.h"
#include "runtime/device/Device.h"
#include "runtime/net/Http.h"

namespace game {
namespace {

using E = InAppPurchaseEvent;

constexpr const char* kItem = "testShop";

const std::string& present() { return App::accountData->uid; }

/// The product's row of the static table; null when it isn't sold.
Value product(std::string_view sku)
{
    // Case doesn't matter here: "ABC" finds the row of "abc".
    for (const Value& row : App::database["productSells"]["records"].items())
        if (text::lower(row["pid"].text()) == text::lower(sku))
            return row;
    return {};
}

} // namespace

void TestShop::made()
{
    BillingComponent::made();
    const auto kept = json::read(SecureStore::get(kItem).value_or(""));
    // Nothing stored, text that can't be read and JSON that isn't an object all start the shop
    // without purchases.
    owned_ = kept && kept->isObject() ? *kept : Value::object();
}

bool TestShop::save() const { return SecureStore::set(kItem, json::write(owned_)); }

void TestShop::answer(const char* code, const std::string& level)
{
    Loop::get().after(1, this, [this, code, level] {
        // Looked up when the turn comes, not when the answer is queued, since `InAppPurchase`
        // clears the callback when it is destroyed.
        if (onStatus)
            onStatus(code, level);
    });
}

void TestShop::init(const std::string&, bool) { answer(E::INIT_SUCCESS); }

Value TestShop::ownedBy(const std::string& account)
{
    // An account seen for the first time gets an empty object. Callers change what is returned and
    // then save `owned_`, so it has to be the object held there, not a copy.
    if (!owned_[account].isObject())
        owned_.set(account, Value::object());
    return owned_[account];
}

void TestShop::purchase(const std::string& sku, const std::string&, const std::string&)
{
    const Value row = product(sku);
    if (row.isNull())
        return answer(E::PURCHASE_ERROR, sku);
    // A product can be bought again only after it has been consumed.
    if (ownedBy(present()).has(sku))
        return answer(E::PURCHASE_ALREADY_OWNED, sku);
    const auto name = $(row["product_Name"].toText());
    // The account is taken when the window opens, so the purchase goes to the one that was asked
    // even if another has logged in before the answer. The references keep the shop alive while
    // the window is open.
    Device::get().nativeAlert($("Test Purchase"), $("{0}: this is a test. Nothing is paid.", name),
                              {{$("Cancel"), [self = Ref<TestShop>(this), sku] { self->answer(E::PURCHASE_ERROR, sku); }},
                               {$("Buy"), [self = Ref<TestShop>(this), account = present(), sku] { self->buy(account, sku); }}});
}

void TestShop::buy(const std::string& account, const std::string& sku)
{
    http::post(address_ + "/shop/purchase", {{"account", account}, {"sku", sku}},
               [self = Ref<TestShop>(this), account, sku](const http::Answer& answer) {
                   // A failed request is read as an empty text and ends as a null record, which
                   // `bought()` reports as an error.
                   const auto record = json::read(answer.ok ? answer.body : std::string());
                   self->bought(account, sku, record ? *record : Value());
               });
}

void TestShop::bought(const std::string& account, const std::string& sku, const Value& record)
{
    if (record["json"].text().empty())
        return answer(E::PURCHASE_ERROR, sku);
    Value owned = ownedBy(account);
    owned.set(sku, record);
    if (save())
        return answer(E::PURCHASE_SUCCESS, sku);
    owned.remove(sku); // nothing was paid, and nothing can be kept
    answer(E::PURCHASE_ERROR, sku);
}

void TestShop::restore(const Skus&, const Skus&)
{
    Loop::get().after(1, this, [this] {
        // Cloned so that later purchases and consumption leave the known records as they are.
        known_ = ownedBy(present()).clone();
        if (onStatus)
            onStatus(E::RESTORE_SUCCESS, {});
    });
}

std::optional<InAppPurchaseDetails> TestShop::getPurchaseDetails(const std::string& sku)
{
    const Value& record = known_[sku];
    if (record.isNull())
        return std::nullopt;
    const Value facts = json::read(record["json"].text()).value_or(Value());
    InAppPurchaseDetails details;
    details._type = InAppPurchaseDetails::TYPE_INAPP;
    details._orderId = facts["orderId"].toText();
    details._packageName = App::appID;
    details._sku = sku;
    // Division by 1000 makes the time fit 32 bits: 1700000000000 becomes 1700000000, below the
    // limit of 2147483647.
    details._time = static_cast<std::int32_t>(facts["time"].toNumber() / 1000);
    details._json = record["json"].toText();
    details._signature = record["signature"].toText();
    return details;
}

std::optional<InAppSkuDetails> TestShop::getSkuDetails(const std::string& sku)
{
    const Value row = product(sku);
    if (row.isNull())
        return std::nullopt;
    return InAppSkuDetails{sku, InAppSkuDetails::TYPE_INAPP, "$" + row["price"].toText(), $(row["product_Name"].toText()),
                           $(row["product_Describe"].toText())};
}

/// Its record stays known until the next restore.
void TestShop::consume(const std::string& sku)
{
    // The record is held so that it can be put back when saving fails; otherwise memory and
    // storage would disagree. A product that isn't owned is neither removed nor saved, and is
    // answered with an error.
    const Value record = ownedBy(present())[sku];
    const bool isConsumed = !record.isNull() && ownedBy(present()).remove(sku) && save();
    if (!isConsumed && !record.isNull())
        ownedBy(present()).set(sku, record);
    answer(isConsumed ? E::CONSUME_SUCCESS : E::CONSUME_ERROR, sku);
}

} // namespace game
