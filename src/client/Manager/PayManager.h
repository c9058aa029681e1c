#pragma once

#include <map>
#include <string>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"
#include "client/game/recharge/ProductData.h"

namespace game {

class PayItemInfo;

/// The server's catalogue of offers. It outlives a login.
class PayManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* PAY_ITEM_TIME_UPDATE = "payItemTimeUpdate";

    std::map<std::string, Ref<PayItemInfo>> payList; ///< by product, in lower case
    Products testProducts;

    void initPayList(const Value& list);
    void deleteItemList(const Value& delList);
    void addItemList(const Value& addList);
    void updateTime() override;

    // Without the platform's store; the server may refuse.
    void testBuy(const std::string& pid);
    /// Lists what is on sale as `testProducts`.
    void refreshProductData();

private:
    void refreshRechargePanelData();
};

} // namespace game
