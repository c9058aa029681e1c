/*
 * Lays out the three kinds of store row from the parts in BaseGoodsListItem. Each `made` calls the
 * base first, then adds the card, whose height comes from `countLines`, and then puts the rest on
 * it. `countLines` and `addLines` must get the same limit within a row, or the card won't fit its
 * lines.
 */
#include "client/game/recharge/GoodsListItems.h"

#include "client/Manager/PayManager.h"
#include "client/core/SceneManager.h"
#include "client/game/recharge/GoodsParts.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

constexpr int kMostLines = 3;
constexpr double kButtons = 84; ///< room for the buttons below the lines

} // namespace

void GoodsListItem_0::made()
{
    BaseGoodsListItem::made();
    constexpr double head = 92;
    // With a line the card is 92 + 94 = 186 high: 8 above the line, 74 for it and 12 below.
    // Without one it is 104.
    addCard("bg3", head, head + (countLines(1) > 0 ? 94 : 12));
    addAmount(30);
    addGet(18);
    addLines(head + 8, 1);
}

void GoodsListItem_1::made()
{
    BaseGoodsListItem::made();
    constexpr double head = 60, top = 158;
    // Two lines give 158 + 2 * 74 + 84 = 390, and the buttons then start at 312, 6 below the space
    // for the lines.
    addCard("bg2", head, top + countLines(kMostLines) * kLine + kButtons);
    add(DisplayUtil::createLabel($("SALE!"), {.x = kEdge, .y = 14, .size = type::LARGE, .color = ink::BRIGHT, .bold = true}));
    addPercent(414, 14, 200);
    addAmount(74);
    if (rPS->subtype == 1)
        add(DisplayUtil::createLabel($("限购一次"), {.x = kEdge, .y = 122, .size = type::MEDIUM, .color = ink::HEADING}));
    time_ = add(DisplayUtil::createLabel(
        "", {.x = 414, .y = 122, .size = type::MEDIUM, .color = ink::BRIGHT, .align = Align::Right, .width = 200}));
    addMoreAndGet(top + addLines(top, kMostLines) * kLine + 6);
    // Subscribed after `time_` is made, since `showTime` dereferences it. The label stays empty
    // until the first update.
    SceneManager::getInstance().payManager->on(PayManager::PAY_ITEM_TIME_UPDATE, this, &GoodsListItem_1::showTime);
}

void GoodsListItem_1::showTime() { goods::showTime(*time_, rPS); }

void GoodsListItem_2::made()
{
    BaseGoodsListItem::made();
    constexpr double head = 100, top = 160;
    addCard("bg1", head, top + countLines(kMostLines) * kLine + kButtons);
    add(DisplayUtil::createLabel(
        rPS->product_Name,
        {.x = kEdge, .y = 34, .size = type::LARGE, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 300}));
    const auto about = add(DisplayUtil::createLabel(
        rPS->product_Describe, {.x = 342, .y = 12, .size = type::SMALL, .color = ink::BRIGHT, .wordWrap = true, .width = 272}));
    about->setMaxSize(272, 80);
    // Centres the text in a box 80 high that starts at 12, so a text 40 high goes to 32. The size
    // limit above must be set before the height is read.
    about->setY(12 + (80 - about->height()) / 2);
    addAmount(114);
    addPercent(464, 116, 150);
    addMoreAndGet(top + addLines(top, kMostLines) * kLine + 6);
}

} // namespace game
