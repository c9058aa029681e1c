/*
 * Shows one gift as a row with an icon, a text and a button that opens it or clears it away.
 * rowChanged() works out text and button from the gift's status, once in made() and again at each
 * GIFT_TIME_UPDATE. act() reads the status anew when the button is tapped.
 */
#include "client/game/alliance/gift/GiftItem.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kWidth = 640, kIcon = 100, kButtonWidth = 140, kButtonHeight = 56;
constexpr int kLevels = 8; ///< with an experience of their own

AllianceManager& alliance() { return *SceneManager::getInstance().allianceManager; }

} // namespace

// The gift level is taken once, here; a later change doesn't reach this row.
GiftItem::GiftItem(Value data) : RowView(kWidth, {20, 12, 20, 12}, 15), gift_(std::move(data)), level_(alliance().giftLevel) {}

void GiftItem::made()
{
    RowView::made();
    const auto icon = make<ImageLoader>();
    icon->resize(kIcon, kIcon);
    icon->setSource(AllianceManager::getGiftIcon(RAllianceGift::get(gift_["gift"]["gid"].toInt()).icon()));
    setIcon(icon);
    text_ = DisplayUtil::createLabel("", {.wordWrap = true});
    setBody(text_);
    // Starts without a label, so the first rowChanged() always finds a difference and sets label
    // and colour.
    button_ = DisplayUtil::createBtn1("", nullptr, {this, &GiftItem::act},
                                      {.type = DisplayUtil::BUTTON_GREEN, .width = kButtonWidth, .height = kButtonHeight});
    setSide(button_);
    rowChanged();
    alliance().on(AllianceManager::GIFT_TIME_UPDATE, this, &GiftItem::rowChanged);
}

void GiftItem::rowChanged()
{
    const bool closed = gift_["status"].toInt() == BOX_NOT_RECEIVED;
    // Only the heading is markup. The rest is escaped, so that characters in item names aren't
    // read as tags.
    text_->setMarkup(heading(RAllianceGift::get(gift_["gift"]["gid"].toInt()).name()) + TextField::escape(about()));
    const std::string label = $(closed ? "打开" : "清除");
    // Most updates change only the time, and the button is left alone then.
    if (label == button_->label())
        return;
    DisplayUtil::colorBtn(*button_, closed ? DisplayUtil::BUTTON_GREEN : DisplayUtil::BUTTON_BLUE);
    button_->setLabel(label);
}

std::string GiftItem::about() const
{
    const Value& remaining = gift_["remainTime"];
    switch (gift_["status"].toInt()) {
    // A remainTime of 3600000 reaches Int2Time() as 3600.
    case BOX_NOT_RECEIVED: return remaining.isNull() ? "" : Utils::Int2Time(remaining.toNumber() / 1000);
    case BOX_RECEIVED: return contents();
    default: return remaining.isNull() ? "" : contents(); // it has expired before the player's eyes, or long ago
    }
}

std::string GiftItem::contents() const
{
    std::string text;
    for (const Value& item : gift_["gift"]["item"].items())
        text += RItem::get(item["id"].toInt()).name() + " x" + Utils::numFormat(item["num"].toNumber()) + "\n";
    // Level 3 reads the column exp_3; a level of 0 or 9 has no column, and the line is left out.
    if (level_ >= 1 && level_ <= kLevels)
        text += $("{0}: {1}", $("联盟礼物经验"),
                  RAllianceGift::get(gift_["gift"]["gid"].toInt()).column("exp_" + std::to_string(level_)));
    return text;
}

void GiftItem::act()
{
    // Must split the states as rowChanged() does, or the button would do something other than its
    // label says.
    if (gift_["status"].toInt() == BOX_NOT_RECEIVED)
        SendMessage::sendOpenGiftBox(gift_["uid"]);
    else
        SendMessage::sendClearSingleBox(gift_["uid"]);
}

} // namespace game
