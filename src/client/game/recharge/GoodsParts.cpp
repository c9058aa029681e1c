/*
 * Makes the pieces that store rows and detail sheets share, and keeps no state between calls. The
 * parts are returned unplaced, so the caller adds and moves them. Most functions only read an
 * offer, while `getButton` works from the product and starts the purchase.
 */
#include "client/game/recharge/GoodsParts.h"

#include "client/Manager/IIAPManager.h"
#include "client/baseUI/Loading.h"
#include "client/core/SceneManager.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeGetBtn.h"
#include "client/game/recharge/RechargeNumber.h"
#include "client/game/recharge/SubItem.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/Label.h"

namespace game::goods {

std::string percent(const PayItemInfo& offer) { return "+" + Utils::numFormat(offer.product_Multiple) + "%"; }

Ref<Container> amount(const PayItemInfo& offer)
{
    const auto line = make<Container>();
    const auto fuel = MapUIUtils::createImage("oil", line);
    fuel->setScale(0.6);
    fuel->setY(-6);
    const auto number = line->addNew<RechargeNumber>(offer.oil);
    number->setX(56);
    // A bonus of zero or less ends the line after the fuel, without a plus sign.
    if (offer.bonus <= 0)
        return line;
    const auto plus = MapUIUtils::createImage("add", line, "recharge");
    // Each part is placed by the measured width of the one before it: a number 80 wide at 56 puts
    // the plus at 56 + 80 + 6 = 142.
    plus->setX(number->x() + number->width() + 6);
    line->addNew<RechargeNumber>(offer.bonus)->setX(plus->x() + plus->width() + 10);
    return line;
}

std::vector<Ref<DisplayObject>> lines(const PayItemInfo& offer, bool fullWidth)
{
    std::vector<Ref<DisplayObject>> all;
    if (offer.allianceGift > 0)
        all.emplace_back(make<SubItemAlliance>(offer.allianceGift, 1, fullWidth));
    for (const Value& item : offer.items.items())
        all.emplace_back(make<SubItem>(item["itemid"].toInt(), item["itemnum"].toInt(), fullWidth));
    return all;
}

void showTime(Label& label, const Ref<PayItemInfo>& offer)
{
    // A null offer is allowed and counts as over. The old text then stays in the hidden label.
    const bool isRunning = offer && offer->remainTime > 0;
    label.setVisible(isRunning);
    if (isRunning)
        label.setText(Utils::Int2Time(offer->remainTime / 1000));
}

Ref<RechargeGetBtn> getButton(const ProductData& product, std::function<void()> bought)
{
    const auto button = make<RechargeGetBtn>($("Get"), product.price);
    button->setName(product.identifier);
    // The listener holds its own reference to the product, as it runs long after the `product`
    // argument has gone out of scope.
    button->on("triggered", button, [product = Ref<const ProductData>(&product), bought = std::move(bought)](Event&) {
        SceneManager::getInstance().iapManager->buy(*product);
        // Calling an empty std::function throws, and store rows pass no callback, so it is tested
        // first.
        if (bought)
            bought();
        Loading::show();
    });
    return button;
}

} // namespace game::goods
