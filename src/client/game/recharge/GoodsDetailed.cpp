/*
 * Builds the sheet that shows all of a product's contents, with a button to buy it and one to
 * close it. `initialize` fixes the order: the subclass's card, its content if there is an offer,
 * then the close button. The helpers that read `offer_` don't test it, so they belong in
 * `addContent`, which runs only when it is set. The close button and a begun purchase both end in
 * `close`.
 */
#include "client/game/recharge/GoodsDetailed.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/PayManager.h"
#include "client/core/SceneManager.h"
#include "client/game/recharge/GoodsParts.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeGetBtn.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/game/recharge/SubItem.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {
constexpr double kLine = 74;
}

GoodsDetailed::GoodsDetailed(Ref<ProductData> product, double width, double margin)
    : product_(std::move(product)), offer_(RechargeUtils::getRPS(product_->identifier)), width_(width),
      height_(App::STAGE_HEIGHT / App::getScaleX() - margin)
{
    setScale(App::getScaleX());
    resize(width_, height_);
}

void GoodsDetailed::addCard(const char* picture, double head)
{
    Utils::createScale9Image(picture, this, "recharge", {20, head, width_ - 40, 40})->resize(width_, height_);
}

void GoodsDetailed::initialize()
{
    Control::initialize();
    addCard();
    if (offer_)
        addContent();
    // Added last, so it lies over the card and the content, and outside the test above, so a sheet
    // without an offer can be closed too.
    const auto button = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", {.x = width_ - 64, .y = 2}));
    button->setName("close");
    button->onTriggered(this, &GoodsDetailed::close);
}

void GoodsDetailed::close() { PopUpManager::removePopUp(this, true); }

void GoodsDetailed::addPercent(double y)
{
    add(DisplayUtil::createLabel(
        goods::percent(*offer_),
        {.y = y, .size = type::LARGE, .color = ink::GOOD, .bold = true, .align = Align::Center, .width = width_}));
}

void GoodsDetailed::addAmount(double y)
{
    const auto amount = add(goods::amount(*offer_));
    // The width depends on the digits and on whether there is a bonus, so it is measured once the
    // line is built.
    amount->moveTo((width_ - amount->width()) / 2, y);
}

double GoodsDetailed::addContents(double y, double most, const char* separator)
{
    const auto list = addNew<ScrollContainer>();
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    const auto lines = goods::lines(*offer_, false);
    double below = 0;
    for (const auto& line : lines) {
        MapUIUtils::createImage(separator, list, "recharge")->setY(below);
        list->add(line)->setY(below + 2);
        below += kLine;
    }
    // Three lines need 3 * 74 + 5 = 227. If `most` is smaller, the list stops there and the rest
    // is reached by scrolling; no lines at all still give 5.
    const double height = std::min(most, below + 5);
    list->resize(SubItemLine::WIDTH, height);
    list->moveTo((width_ - SubItemLine::WIDTH) / 2, y);
    return height;
}

void GoodsDetailed::addGet(double y)
{
    // `close` is handed over as the callback that `getButton` runs after it has called `buy`.
    add(goods::getButton(*product_, [this] { close(); }))->moveTo((width_ - 195) / 2, y);
}

void GoodsDetailed_1::addContent()
{
    add(DisplayUtil::createLabel(
        $("SALE!"), {.y = 14, .size = type::LARGE, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .width = width_}));
    addPercent(66);
    addAmount(108);
    time_ = add(DisplayUtil::createLabel(
        "", {.y = 154, .size = type::MEDIUM, .color = 0xC79F00, .bold = true, .align = Align::Center, .width = width_}));
    // The button follows the list: three lines put it at 187 + 227 + 20 = 434. A list at its limit
    // puts it at `height_` - 97, so it stays on the sheet.
    addGet(187 + addContents(187, height_ - 304, "hrBlack") + 20);
    SceneManager::getInstance().payManager->on(PayManager::PAY_ITEM_TIME_UPDATE, this, &GoodsDetailed_1::showTime);
}

// Looks the offer up anew at each update instead of using `offer_`, which is fixed at
// construction. If the lookup gives null, the label is hidden.
void GoodsDetailed_1::showTime() { goods::showTime(*time_, RechargeUtils::getRPS(product_->identifier)); }

void GoodsDetailed_2::addContent()
{
    add(DisplayUtil::createLabel(offer_->product_Describe, {.x = 66,
                                                            .y = 20,
                                                            .size = type::LARGE,
                                                            .color = ink::BRIGHT,
                                                            .bold = true,
                                                            .align = Align::Center,
                                                            .wordWrap = true,
                                                            .width = width_ - 132}));
    addPercent(290);
    addAmount(332);
    // The button below has a fixed place, so the list's limit keeps clear of it: the list ends at
    // `height_` - 132 at the lowest, 52 above the button.
    addContents(391, height_ - 523, "hrRed");
    addGet(height_ - 80);
}

} // namespace game
