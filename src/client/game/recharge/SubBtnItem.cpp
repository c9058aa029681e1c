/*
 * Puts a "More" button on itself that opens a pop-up with the offer's details. Limited-time offers
 * get one kind of pop-up, promotion and special offers another, and the remaining types open
 * nothing.
 */
#include "client/game/recharge/SubBtnItem.h"

#include "client/game/recharge/BaseGoodsListItem.h"
#include "client/game/recharge/GoodsDetailed.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void SubBtnItem::made()
{
    Container::made();
    DisplayUtil::createBtn1($("More"), this, {this, &SubBtnItem::showDetails}, {.width = 110, .height = 54, .size = 20});
}

void SubBtnItem::showDetails()
{
    // The type is looked up at each tap, not when the button is made.
    switch (BaseGoodsListItem::getGoodsType(*product_)) {
    case GoodsItemType::LIMITED_TIME_GOODS: return PopUpManager::addPopUp(make<GoodsDetailed_1>(product_));
    case GoodsItemType::PROMOTION_GOODS:
    case GoodsItemType::SPECIAL_GOODS: return PopUpManager::addPopUp(make<GoodsDetailed_2>(product_));
    default: return;
    }
}

} // namespace game
