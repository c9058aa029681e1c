/*
 * Takes a store purchase from payment to delivery and builds the list of goods on sale.
 * `preloadProducts` starts the store, whose success leads to a first restore; that restore
 * consumes what the player still owns, posts kept receipts and fills the product details. A new
 * purchase takes the same road: its success starts another restore, `consume` keeps the receipt
 * and asks the store to consume, and `onConsumeSuccess` posts the receipt to the server. The store
 * handle is set in `made`, so the other methods rely on that having run.
 */
#include "client/Manager/OpenIABManager.h"

#include <algorithm>
#include <cstdio>

#include "client/App.h"
#include "client/Manager/PayManager.h"
#include "client/baseUI/Loading.h"
#include "client/billing/InAppPurchase.h"
#include "client/core/SceneManager.h"
#include "client/game/login/AccountData.h"
#include "client/game/login/AccountManager.h"
#include "client/game/login/HalvrekSDK.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/PurchaseReceipts.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/globals/BaseConfig.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "runtime/data/Text.h"

namespace game {

OpenIABManager::~OpenIABManager() = default;

void OpenIABManager::made()
{
    IIAPManager::made();
    receipts_ = make<PurchaseReceipts>();
    receipts_->onReply = [this](const std::string& uid, std::optional<int> status) { onWebEcho(uid, status); };

    using E = InAppPurchaseEvent;
    _iap = &InAppPurchase::getInstance();
    _iap->on(E::INIT_SUCCESS, this, &OpenIABManager::onInitSuccess);
    _iap->on(E::INIT_ERROR, this, &OpenIABManager::onInitError);
    _iap->on(E::PURCHASE_SUCCESS, this, &OpenIABManager::onPurchaseSuccess);
    _iap->on(E::PURCHASE_ERROR, this, &OpenIABManager::onPurchaseError);
    _iap->on(E::RESTORE_SUCCESS, this, &OpenIABManager::onRestoreSuccess);
    _iap->on(E::RESTORE_ERROR, this, &OpenIABManager::onRestoreError);
    _iap->on(E::CONSUME_SUCCESS, this, &OpenIABManager::onConsumeSuccess);
    _iap->on(E::CONSUME_ERROR, this, &OpenIABManager::onConsumeError);
}

// The products.

void OpenIABManager::preloadProducts()
{
    startRequestProductDetails = true;
    _iap->init(App::gameConfig ? App::gameConfig->googlePlay_publicKey : "");
}

void OpenIABManager::onInitSuccess()
{
    isBillingInitOk = initSucceed = true;
    productIds.clear();
    // Lower case, because the details stored under these ids are looked up with the keys of
    // `payList`, which are lower case too.
    for (const Value& row : App::database["productSells"]["records"].items())
        productIds.push_back(text::lower(row["pid"].text()));
    // While this is set, `refreshProducts` shows the loading sign instead of starting a second
    // restore.
    isIngetskuDetails = true;
    _iap->restore(productIds);
}

void OpenIABManager::onInitError()
{
    // Together the two flags mean "answered, but badly", which is what `refreshProducts` tests
    // before it tells the player.
    isBillingInitOk = true;
    initSucceed = false;
    // Receipts on the device don't need the store, so they are posted even without it.
    receipts_->post();
}

void OpenIABManager::onRestoreSuccess()
{
    // Covers a purchase made a moment ago as well as one that was paid for earlier and never
    // consumed.
    for (const std::string& id : productIds)
        if (const auto owned = _iap->getPurchaseDetails(id))
            consume(*owned);
    receipts_->post(); // what an earlier run has left
    // The details are read once. Later restores only serve to consume purchases and stop here.
    if (productDatas)
        return;
    for (const std::string& id : productIds)
        if (const auto details = _iap->getSkuDetails(id))
            allProductDetails[id] = *details;
    // The empty list has to exist first, since `refreshData` returns at once without one.
    productDatas.emplace();
    refreshData();
    isIngetskuDetails = false;
    Loading::hide();
}

void OpenIABManager::onRestoreError()
{
    Loading::hide();
    receipts_->post();
}

/// Before the store's first answer there is nothing to make a list of.
void OpenIABManager::refreshData()
{
    if (!productDatas)
        return;
    Products products;
    for (const auto& [pid, offer] : _sceneManager.payManager->payList) {
        const auto details = allProductDetails.find(pid);
        // An offer is listed only if the store knows its product and it is active at present.
        if (details == allProductDetails.end() || !RechargeUtils::isActivied(pid))
            continue;
        const auto product = make<ProductData>();
        product->identifier = details->second._sku;
        product->title = details->second._title;
        product->description = details->second._descr;
        product->price = details->second._price;
        products.push_back(product);
    }
    // Stable, so offers that compare equal stay in the order of their ids.
    std::stable_sort(products.begin(), products.end(),
                     [](const auto& a, const auto& b) { return RechargeUtils::sortProducts(*a, *b) < 0; });
    productDatas = std::move(products);
    dispatchWith(GOODS_UPDATE_EVENT);
}

void OpenIABManager::refreshProducts(bool showLoading)
{
    // Before the store has answered both flags are false, and this isn't taken for a failure.
    if (isBillingInitOk && !initSucceed) {
        Loading::hide();
        Alerts::tell($("Google Play初始化失败,当前无法进行支付，请确定您所在地区支持Google Play支付或重启游戏再试！"),
                     "initError");
        return;
    }
    if (isIngetskuDetails)
        return Loading::show();
    _iap->restore(productIds);
    if (showLoading)
        Loading::show();
}

Products OpenIABManager::getAdProducts() const
{
    Products products = productDatas.value_or(Products());
    std::erase_if(products, [](const Ref<ProductData>& product) {
        const Ref<PayItemInfo> offer = RechargeUtils::getRPS(product->identifier);
        return !offer || offer->ad != 1;
    });
    return products;
}

// A purchase.

void OpenIABManager::buy(const ProductData& product)
{
    _iap->purchase(product.identifier, InAppPurchaseDetails::TYPE_INAPP);
    Loading::show();
}

// Nothing is delivered here: `onRestoreSuccess` finds the purchase among the owned ones and
// consumes it. The loading sign stays up until then.
void OpenIABManager::onPurchaseSuccess() { _iap->restore(); }

void OpenIABManager::onPurchaseError()
{
    Loading::hide();
    Alerts::tell($("支付失败，请重试!"), "onPurchaseError");
}

void OpenIABManager::consume(const InAppPurchaseDetails& owned)
{
    if (consuming_.contains(owned._sku))
        return;
    // Without a kept receipt the purchase isn't consumed, so it stays owned and a later restore
    // can try again.
    if (!receipts_->keep(owned))
        return onConsumeError(owned._sku);
    // Noted before the call, so that `onConsumeSuccess` finds the entry however soon it comes.
    consuming_.insert(owned._sku);
    _iap->consume(owned._sku);
}

void OpenIABManager::onConsumeSuccess(const Value& data)
{
    const std::string sku = data.toText();
    Loading::hide();
    consuming_.erase(sku);
    receipts_->consumed(sku);
    receipts_->post();
    sendToAppsFlyer(sku);
}

void OpenIABManager::onConsumeError(const Value&)
{
    consuming_.clear(); // the store doesn't say which
    Loading::hide();
    Alerts::tell($("购买失败，请重新登陆游戏!"), "onConsumeError");
}

void OpenIABManager::sendToAppsFlyer(const std::string& sku) const
{
    const Ref<PayItemInfo> offer = RechargeUtils::getRPS(sku);
    const Ref<HalvrekSDK>& halvrek = AccountManager::getInstance().halvrek;
    if (!offer || !halvrek)
        return;
    char price[32];
    // Two decimals with rounding: 4.9 becomes "4.90".
    std::snprintf(price, sizeof price, "%.2f", offer->price);
    halvrek->ADPurchase(price);
}

void OpenIABManager::onWebEcho(const std::string& uid, std::optional<int> status)
{
    Loading::hide();
    // The receipt may belong to an account other than the one logged in now, which then hears
    // nothing of it. Without a status there is no result to tell.
    if (status && uid == App::accountData->uid)
        Alerts::tell($(*status == 0 ? "Buy success!" : "购买失败，请联系客服!"));
}

} // namespace game
