/*
 * Draws the shared part of a window about one goods object (icon, description, price and count)
 * and keeps the count current while it is open. `initUI` builds the parts, fills the stock label
 * and then listens for S_MESSANGE_BALL. When such a message concerns these goods, `takeStock`
 * stores the new count in `goods_`, redraws the label and calls `stockChanged`, where a subclass
 * can react.
 */
#include "client/game/alliance/store/GoodsPop.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/net/Conn.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Login.h"

namespace game {
namespace {

constexpr double kSide = 30, kFrame = 100, kTextX = kSide + 150, kPriceY = 186;

} // namespace

// The base is initialised first, so the title is looked up before `goods` is moved into the
// member. Only the pointer `price` is kept, so its text must outlive the window, as a literal
// does.
GoodsPop::GoodsPop(double height, Value goods, const char* price)
    : WidePop(height, RItem::get(goods["itemId"].toInt()).name()), goods_(std::move(goods)), price_(price)
{
}

const char* GoodsPop::currencyIcon() const
{
    // Compared as text, not as pointers; a key other than `itemLoyalty` gets the contribution
    // icon.
    return std::string_view(price_) == "itemLoyalty" ? "alliance/allianceLoyaltyIcon" : "alliance/allianceContributionIcon";
}

void GoodsPop::initUI()
{
    const auto item = RItem::get(goods_["itemId"].toInt());
    const auto icon = addNew<Icon>();
    icon->setSource(ItemManager::getItemIconPath(item.icon()));
    icon->moveTo(kSide + 12, topHeight + 14);
    stock_ = add(DisplayUtil::createLabel(
        "", {.x = kSide, .y = kPriceY + 6, .size = type::SMALL, .align = Align::Center, .shrinks = true, .width = kFrame + 24}));
    add(DisplayUtil::createLabel(item.des(),
                                 {.x = kTextX, .y = topHeight + 18, .wordWrap = true, .width = WIDTH - kTextX - kSide}));

    const auto row = add(DisplayUtil::createHorizontalLayoutGroup(8, Align::Left));
    row->moveTo(kTextX, kPriceY);
    row->add(DisplayUtil::createLabel($("价格："), {.size = type::MEDIUM}));
    MapUIUtils::createImage(currencyIcon(), row)->setScale(0.5);
    row->add(DisplayUtil::createLabel(Utils::numFormat(goods_[price_].toNumber()),
                                      {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true}));
    showStock();
    Conn::onReply(Protocol::S_MESSANGE_BALL, this, &GoodsPop::takeStock);
}

void GoodsPop::showStock() { stock_->setText($("拥有：{0}", Utils::numFormat(goods_["itemCount"].toInt()))); }

void GoodsPop::takeStock(const Value& data)
{
    if (!data.has("shop_id") || !data.has("count") || !isAbout(data))
        return;
    // Stored first, because `showStock` reads the count back from `goods_`.
    goods_.set("itemCount", data["count"].toInt());
    showStock();
    stockChanged();
}

void GoodsPop::closePop()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    WidePop::closePop();
}

} // namespace game
