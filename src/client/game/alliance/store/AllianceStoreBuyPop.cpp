/*
 * One pop-up serves two trades: buying from the store with loyalty, and stocking it with
 * contribution. The mode given at construction fixes `buys_`, which then decides the price field,
 * the slider's limit, the button's label, the message sent and the reply obeyed. Each move of the
 * slider runs refresh, which works out the total and enables the button if mayAct agrees. After a
 * matching reply the balance is stored, the screen behind is updated if it is active, and the
 * pop-up closes.
 */
#include "client/game/alliance/store/AllianceStoreBuyPop.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/PriceButton.h"
#include "client/game/alliance/store/AllianceStoreInfoScreen.h"
#include "client/game/alliance/store/AllianceStoreListScreen.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"

namespace game {
namespace {

constexpr double kHeight = 550, kButtonWidth = 240, kButtonHeight = 74;
constexpr int kBoughtNotice = 16;

} // namespace

AllianceStoreBuyPop::AllianceStoreBuyPop(Value goods, int mode)
    : GoodsPop(kHeight, std::move(goods), mode == ITEM_BUY ? "itemLoyalty" : "itemContribution"), buys_(mode == ITEM_BUY)
{
}

void AllianceStoreBuyPop::initUI()
{
    GoodsPop::initUI();
    if (!buys_) {
        MapUIUtils::createImage("star", this)->moveTo(WIDTH - 140, HEAD - 62);
        add(DisplayUtil::createLabel(
            Utils::numFormat(goods_["itemFavorite"].toInt()),
            {.x = WIDTH - 76, .y = HEAD - 46, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true}));
    }
    number_ = addNew<GameSlider>(370);
    number_->setTextInputStype(Component::CUSTOM_MAIL_INPUT);
    // Buying is limited by the stock, and a negative count is taken as 0. Stocking sets no maximum
    // here.
    if (buys_)
        number_->setMaxnum(std::max(0, goods_["itemCount"].toInt()));
    number_->setValue(1);
    number_->moveTo(17, HEAD + 40);
    // Connected after setValue, as refresh also uses button_, which doesn't exist yet at this
    // point. The call at the end of initUI sets the first cost instead.
    number_->on("change", this, &AllianceStoreBuyPop::refresh);

    button_ = addNew<PriceButton>($(buys_ ? "Buy" : "上架"), DisplayUtil::BUTTON_BLUE, 22, currencyIcon());
    button_->setName("act");
    button_->resize(kButtonWidth, kButtonHeight);
    button_->moveTo((WIDTH - kButtonWidth) / 2, kHeight - 120);
    button_->onTriggered(this, &AllianceStoreBuyPop::send);
    Conn::onReply(Protocol::S_AllianceStoreBuy, this, &AllianceStoreBuyPop::takeBought);
    Conn::onReply(Protocol::S_AllianceStoreAdded, this, &AllianceStoreBuyPop::takeStocked);
    refresh();
}

void AllianceStoreBuyPop::refresh()
{
    // Widened before the multiplication: a price of 300000 times 10000 is 3000000000, more than a
    // 32-bit int can hold.
    const std::int64_t total = std::int64_t{goods_[price_].toInt()} * number_->value();
    button_->setCost(static_cast<double>(total));
    button_->setEnabled(mayAct(total));
}

// Checks the number first, so that 0 never enables the button, even though its total of 0 would be
// affordable. A buyer needs enough stock and loyalty: 3 pieces at 200 need a stock of 3 and a
// loyalty of 600. Stocking needs the right to do so and enough contribution.
bool AllianceStoreBuyPop::mayAct(std::int64_t total) const
{
    if (number_->value() <= 0)
        return false;
    if (buys_)
        return goods_["itemCount"].toInt() >= number_->value() && RoleData::selfLoyalty >= total;
    return StoreGoods::mayStock() && RoleData::legionContribution >= total;
}

void AllianceStoreBuyPop::send()
{
    Conn::send(buys_ ? Protocol::C_AllianceStoreBuy : Protocol::C_AllianceStoreAdded,
               Value::object({{"shop_id", goods_["shopId"]}, {"num", number_->value()}}));
}

void AllianceStoreBuyPop::takeBought(const Value& data)
{
    if (!buys_)
        return;
    RoleData::selfLoyalty = data["loyalty"].toInt();
    // The balance is stored before this call, because updateLoyalty reads it from RoleData. The
    // pointer is null if that screen isn't the active one.
    if (auto* store = GoodsScreen::active<AllianceStoreInfoScreen>())
        store->updateLoyalty();
    const auto item = RItem::get(goods_["itemId"].toInt());
    FloatNotice::show(FloatNoticeData::ofRow(kBoughtNotice, ItemManager::getItemIconPath(item.icon()), {item.name()}));
    closePop();
}

void AllianceStoreBuyPop::takeStocked(const Value& data)
{
    // Goes on only when the pop-up is stocking and the reply is about its own goods.
    if (buys_ || !isAbout(data))
        return;
    RoleData::legionContribution = data["contribution"].toInt();
    if (auto* list = GoodsScreen::active<AllianceStoreListScreen>())
        list->updateContribution();
    closePop();
}

} // namespace game
