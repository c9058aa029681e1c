/*
 * Supplies the parts of a store row, each placed at a height the subclass passes in, and picks the
 * row class for a type of offer. The helpers that read `rPS` expect it to be set. `getGoodsType`
 * and `factory` fit together for that: a product without an offer gives -1, and -1 gives no row.
 */
#include "client/game/recharge/BaseGoodsListItem.h"

#include <algorithm>

#include "client/game/recharge/GoodsListItems.h"
#include "client/game/recharge/GoodsParts.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeGetBtn.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/game/recharge/SubBtnItem.h"
#include "client/game/recharge/SubItem.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {

// The offer is looked up in the initializer because the body moves `product` away.
BaseGoodsListItem::BaseGoodsListItem(Ref<ProductData> product) : rPS(RechargeUtils::getRPS(product->identifier))
{
    setGvo(std::move(product));
}

void BaseGoodsListItem::setGvo(Ref<ProductData> product)
{
    gvo_ = std::move(product);
    id = RechargeUtils::getAId(gvo_->identifier);
}

int BaseGoodsListItem::getGoodsType(const ProductData& product)
{
    const Ref<PayItemInfo> offer = RechargeUtils::getRPS(product.identifier);
    return offer ? offer->type : -1;
}

Ref<BaseGoodsListItem> BaseGoodsListItem::factory(int type, const Ref<ProductData>& product)
{
    switch (type) {
    case GoodsItemType::NORMAL_GOODS: return make<GoodsListItem_0>(product);
    case GoodsItemType::LIMITED_TIME_GOODS: return make<GoodsListItem_1>(product);
    case GoodsItemType::PROMOTION_GOODS:
    case GoodsItemType::SPECIAL_GOODS: return make<GoodsListItem_2>(product);
    default: return nullptr;
    }
}

void BaseGoodsListItem::addCard(const char* picture, double head, double height)
{
    Utils::createScale9Image(picture, this, "recharge", {20, head, 600, 40})->resize(kWidth, height);
}

void BaseGoodsListItem::addAmount(double y) { add(goods::amount(*rPS))->moveTo(kEdge, y); }

void BaseGoodsListItem::addPercent(double x, double y, double width)
{
    add(DisplayUtil::createLabel(
        goods::percent(*rPS),
        {.x = x, .y = y, .size = type::LARGE, .color = ink::GOOD, .bold = true, .align = Align::Right, .width = width}));
}

int BaseGoodsListItem::countLines(int most) const
{
    // Counts without building anything, so a card can be sized before its lines are added. Four
    // items and a gift make 5, which a limit of 3 cuts to 3.
    return std::min(most, static_cast<int>(rPS->items.size()) + (rPS->allianceGift > 0 ? 1 : 0));
}

int BaseGoodsListItem::addLines(double y, int most)
{
    const auto lines = goods::lines(*rPS);
    const int shown = countLines(most);
    // `lines` puts the gift first and has at least `shown` entries, so the index stays in range.
    // What exceeds the limit is dropped from the end, items before the gift.
    for (int i = 0; i < shown; ++i) {
        const auto frame = Utils::createScale9Image("blackRect", this, "recharge", {14, 14, 10, 14});
        frame->resize(SubItemLine::WIDTH, SubItemLine::HEIGHT);
        frame->moveTo(kEdge, y + i * kLine);
        add(lines[i])->moveTo(kEdge, y + i * kLine);
    }
    return shown;
}

// 195 is kept for the button, so its left edge is at 640 - 26 - 195 = 419.
void BaseGoodsListItem::addGet(double y) { add(goods::getButton(*gvo_))->moveTo(kWidth - kEdge - 195, y); }

void BaseGoodsListItem::addMoreAndGet(double y)
{
    addNew<SubBtnItem>(gvo_)->moveTo(kEdge, y + 3);
    addGet(y);
}

} // namespace game
