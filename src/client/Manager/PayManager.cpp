/*
 * Keeps the catalogue of offers and counts down those on sale for a limited time. Additions and
 * removals after the first list also make the store's manager rebuild its products.
 * `refreshProductData` builds a similar list from the offers alone, for use without the store.
 */
#include "client/Manager/PayManager.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/IIAPManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/net/SendMessage.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Text.h"

namespace game {

void PayManager::initPayList(const Value& list)
{
    // An offer whose id is known already replaces the old one.
    for (const Value& offer : list.items())
        payList[text::lower(offer["pid"].toText())] = PayItemInfo::convertData(offer);
    // Attached even if no offer is limited; the first `updateTime` then finds nothing running and
    // detaches.
    TimeCounter::getInstance().attach(this);
}

void PayManager::deleteItemList(const Value& delList)
{
    for (const Value& pid : delList.items())
        payList.erase(text::lower(pid.toText()));
    refreshRechargePanelData();
}

void PayManager::addItemList(const Value& addList)
{
    initPayList(addList);
    refreshRechargePanelData();
}

void PayManager::refreshRechargePanelData() { _sceneManager.iapManager->refreshData(); }

void PayManager::updateTime()
{
    const auto now = static_cast<double>(Loop::get().now());
    bool isRunning = false;
    for (const auto& [pid, offer] : payList) {
        // An offer that has dropped below 0 is over and isn't computed again; one without a valid
        // end time has no countdown.
        if (offer->type != GoodsItemType::LIMITED_TIME_GOODS || offer->remainTime < 0 || std::isnan(offer->eTime))
            continue;
        // `eTime` is in seconds, the clock in milliseconds: 60 s with 15000 ms gone leave 45000.
        offer->remainTime = offer->eTime * 1000 - (now - offer->startTime);
        isRunning |= offer->remainTime > 0;
    }
    if (!isRunning)
        TimeCounter::getInstance().detach(this);
    dispatchWith(PAY_ITEM_TIME_UPDATE);
}

void PayManager::testBuy(const std::string& pid) { SendMessage::sendTestPay(pid); }

void PayManager::refreshProductData()
{
    testProducts.clear();
    for (const auto& [pid, offer] : payList) {
        if (!RechargeUtils::isActivied(pid))
            continue;
        const auto product = make<ProductData>();
        product->title = offer->product_Name;
        product->description = offer->product_Describe;
        product->identifier = offer->pid;
        product->price = Value(offer->price).toText();
        product->priceLocale = "a";
        testProducts.push_back(product);
    }
    std::stable_sort(testProducts.begin(), testProducts.end(),
                     [](const auto& a, const auto& b) { return RechargeUtils::sortProducts(*a, *b) < 0; });
    dispatchWith(IIAPManager::GOODS_UPDATE_EVENT);
}

} // namespace game
