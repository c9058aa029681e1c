/*
 * Draws one kind of goods as a cell: a large button with icon, name and stock, and below it a
 * strip with the price. In the stocking list the strip also holds a star button with the number of
 * marks. `place_` decides the currency, the star button and what a press opens; the goods go on to
 * the pop-up. showCounts can be called again to renew the numbers without rebuilding the cell.
 */
#include "client/game/alliance/store/GoodsItem.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Card.h"
#include "client/baseUI/Icon.h"
#include "client/game/alliance/store/AllianceStoreBuyPop.h"
#include "client/game/alliance/store/AllianceStoreCollectPop.h"
#include "client/game/alliance/store/StoreGoods.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kWidth = 204, kButtonHeight = 218, kFrame = 100, kEdge = 10, kBottom = 56;

} // namespace

void GoodsItem::made()
{
    Container::made();
    // Invisible, but it fixes the cell at 204 by 274: 218 for the button and 56 for the strip
    // below.
    addNew<Quad>(kWidth, kButtonHeight + kBottom)->setAlpha(0);
    const auto face = make<Container>();
    face->addNew<Quad>(kWidth, kButtonHeight)->setAlpha(0);
    const auto icon = face->addNew<Icon>();
    // Centred as a frame 100 wide: (204 - 100) / 2 = 52.
    icon->moveTo((kWidth - kFrame) / 2, 16);
    const auto item = RItem::get(goods_["itemId"].toInt());
    icon->setSource(ItemManager::getItemIconPath(item.icon()));
    const double width = kWidth - 2 * kEdge;
    face->add(DisplayUtil::createLabel(item.name(), {.x = kEdge,
                                                     .y = 124,
                                                     .color = ink::BRIGHT,
                                                     .bold = true,
                                                     .align = Align::Center,
                                                     .wordWrap = true,
                                                     .shrinks = true,
                                                     .width = width}));
    // Left empty here; showCounts writes the text at the end of made().
    stock_ = face->add(DisplayUtil::createLabel(
        "", {.x = kEdge, .y = 182, .size = type::SMALL, .align = Align::Center, .shrinks = true, .width = width}));

    const auto button = addNew<Button>();
    button->setSkin(make<Card>(kWidth, kButtonHeight));
    // The whole face is set as the button's icon, so picture, name and stock belong to the button.
    button->setIcon(face);
    button->resize(kWidth, kButtonHeight);
    button->setScaleWhenDown(DisplayUtil::BUTTON_SCALE_WHEN_DOWN);
    button->setName("goods" + goods_["shopId"].toText());
    button->onTriggered(this, &GoodsItem::open);
    addPrice();
    // Done before showCounts, which labels the star button if there is one.
    if (place_ == Place::StockingList)
        addFavorite();
    showCounts();
}

void GoodsItem::addPrice()
{
    const bool isStore = place_ == Place::Store;
    const auto icon =
        MapUIUtils::createImage(isStore ? "alliance/allianceLoyaltyIcon" : "alliance/allianceContributionIcon", this);
    icon->setScale(0.5);
    // In the store the price has the strip to itself and starts further in. In the stocking list
    // it must leave room for the star button: icon at 10, text from 44 to 108, button from 114.
    icon->moveTo(isStore ? 50 : kEdge, kButtonHeight + 4);
    add(DisplayUtil::createLabel(Utils::numFormat(goods_[isStore ? "itemLoyalty" : "itemContribution"].toNumber()),
                                 {.x = icon->x() + 34,
                                  .y = kButtonHeight + 7,
                                  .color = ink::BRIGHT,
                                  .bold = true,
                                  .shrinks = true,
                                  .width = isStore ? 100.0 : 64.0}));
}

void GoodsItem::addFavorite()
{
    favorite_ = DisplayUtil::createBtn1("", this, {this, &GoodsItem::openFavorites},
                                        {.x = kWidth - 90, .y = kButtonHeight, .width = 86, .height = 44});
    favorite_->setName("favorite" + goods_["shopId"].toText());
    const auto star = MapUIUtils::createImage("star");
    star->setScale(0.45);
    favorite_->setIcon(star);
    favorite_->setGap(4);
}

void GoodsItem::showCounts()
{
    stock_->setText($("拥有：{0}", Utils::numFormat(goods_["itemCount"].toInt())));
    // Without a star button, as in the store, favorite_ is null and the marks are not shown.
    if (favorite_)
        favorite_->setLabel(Utils::numFormat(goods_["itemFavorite"].toInt()));
}

// A press in the store opens the purchase. In the stocking list it opens stocking for those who
// may do it; for the others it does the same as the star button.
void GoodsItem::open()
{
    if (place_ == Place::Store)
        PopUpManager::addPopUp(make<AllianceStoreBuyPop>(goods_, AllianceStoreBuyPop::ITEM_BUY));
    else if (StoreGoods::mayStock())
        PopUpManager::addPopUp(make<AllianceStoreBuyPop>(goods_, AllianceStoreBuyPop::ITEM_ADDED));
    else
        openFavorites();
}

void GoodsItem::openFavorites() { PopUpManager::addPopUp(make<AllianceStoreCollectPop>(goods_)); }

} // namespace game
