/*
 * Shows the alliance's gift level and its list of gifts, and keeps the remaining time of unopened
 * gifts current. assetsLoaded builds the widgets, registers takeChange and asks the server for the
 * list; replies then change the level band, the rows and the tip. gifts_ is the state they share:
 * replies replace, mark or remove its rows, and updateTime writes the countdown into them.
 * arrived_ links the two, since a gift's time is counted from the moment its list came.
 */
#include "client/game/alliance/gift/GiftScreen.h"

#include <algorithm>

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/alliance/ActionBar.h"
#include "client/game/alliance/gift/GiftInfoPop.h"
#include "client/game/alliance/gift/GiftItem.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(GiftScreen, "allianceGift")

namespace {

constexpr double kWidth = 640, kSide = 20, kBandHeight = 100, kLevelWidth = 120;

double now() { return static_cast<double>(Loop::get().now()); }

} // namespace

GiftScreen::GiftScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void GiftScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createLevelBand();
    createList();
    const auto bar =
        addNew<ActionBar>($("Explain"), ButtonListener{this, [](Event&) { PopUpManager::addPopUp(make<GiftInfoPop>()); }},
                          $("清除所有过期和已领取"), ButtonListener{this, [](Event&) { SendMessage::sendClearGiftBox(); }},
                          DisplayUtil::BUTTON_YELLOW);
    bar->setY(h() - ActionBar::HEIGHT);
    // takeChange writes to level_, gifts_ and tip_, so it is registered once the widgets exist,
    // and before the request whose reply it handles.
    Conn::onReply(Protocol::S_ALLIANCE_GIFT_LIST, this, &GiftScreen::takeChange);
    SendMessage::sendAllianceGiftList();
}

void GiftScreen::createLevelBand()
{
    add(DisplayUtil::createRoundRect(0, 0, kWidth, kBandHeight, 0.5));
    const auto label = [this](double x, Align align) {
        return add(DisplayUtil::createLabel(
            "", {.x = x, .y = 18, .color = ink::BRIGHT, .bold = true, .align = align, .shrinks = true, .width = kLevelWidth}));
    };
    level_ = label(kSide, Align::Left);
    nextLevel_ = label(kWidth - kSide - kLevelWidth, Align::Right);
    // The bar fills what the two level labels leave: 640 - 2 * (20 + 120 + 10) = 340 wide, from x
    // 150 to 490, which is 10 short of the label on either side.
    experience_ = addNew<LabelBar>(kWidth - 2 * (kSide + kLevelWidth + 10));
    experience_->moveTo(kSide + kLevelWidth + 10, 18);
    add(DisplayUtil::createLabel(
        $("联盟等级越高,获得礼物奖励越好."),
        {.x = kSide, .y = 60, .size = type::SMALL, .align = Align::Center, .shrinks = true, .width = kWidth - 2 * kSide}));
}

void GiftScreen::createList()
{
    gifts_ = make<ListCollection>();
    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setY(kBandHeight);
    list_->resize(kWidth, h() - kBandHeight - ActionBar::HEIGHT);
    list_->setRowContent([](const Value& gift) { return make<GiftItem>(gift); });
    list_->setDataProvider(gifts_);
    tip_ = add(DisplayUtil::createEmptyNote(
        $("在商店中购买道具，你和你的联盟成员将会获得一件联盟礼物。联盟礼物24小时不打开，将会过期。"), kBandHeight + 60));
}

void GiftScreen::takeChange(const Value& data)
{
    // One reply may carry several parts, and each is handled on its own. The level is taken only
    // along with a list or an opened gift, so a reply with nothing but "clear" leaves the band as
    // it was.
    const bool opened = !data["del"].isNull();
    if (data["list"].isList() || opened) {
        _sceneManager.allianceManager->giftLevel = data["glv"].toInt();
        showLevel(data["glv"].toInt(), data["gexp"].toNumber());
    }
    if (data["list"].isList())
        showGifts(data["list"]);
    if (opened)
        markOpened(data["del"].toText());
    if (data["clear"].isList())
        remove(data["clear"]);
    // An ally's gift tells of the level only, maybe before the list is there.
    if (!opened)
        tip_->setVisible(gifts_->length() == 0);
}

void GiftScreen::showLevel(int level, double experience)
{
    // At the highest level there is no next one, so both labels show the same number: with a
    // highest of 10, level 9 gives 9 and 10, level 10 gives 10 and 10. A needed experience of 0
    // would divide by zero, so the bar is shown full instead.
    const int highest = _sceneManager.allianceManager->maxGiftLv();
    const int next = std::min(highest, num::sum(level, 1));
    const int needed = RAllianceGiftLevel::get(next).LevelExp();
    level_->setText($("Level") + " " + std::to_string(std::min(highest, level)));
    nextLevel_->setText($("Level") + " " + std::to_string(next));
    experience_->setProgress(needed > 0 ? experience / needed : 1);
    experience_->setText(Utils::numFormat(experience) + "/" + Utils::numFormat(needed));
}

void GiftScreen::showGifts(const Value& gifts)
{
    // Each list restarts the clock, because the "time" in its gifts counts from its arrival. An
    // empty list has nothing to count and doesn't attach the timer.
    arrived_ = now();
    gifts_->setRows(gifts);
    if (gifts_->length() > 0)
        TimeCounter::getInstance().attach(this);
}

int GiftScreen::indexOf(const std::string& uid) const
{
    for (int i = 0; i < gifts_->length(); ++i)
        if (gifts_->itemAt(i)["uid"].toText() == uid)
            return i;
    return -1;
}

// The gift stays in the list as received until a "clear" reply names it. A uid that is no longer
// listed is ignored.
void GiftScreen::markOpened(const std::string& uid)
{
    const int row = indexOf(uid);
    if (row < 0)
        return;
    Value gift = gifts_->itemAt(row);
    gift.set("status", GiftItem::BOX_RECEIVED);
    gifts_->updateItem(gift);
}

void GiftScreen::remove(const Value& uids)
{
    // The index is looked up anew for each uid, since every removal shifts the rows behind it.
    for (const Value& uid : uids.items())
        if (const int row = indexOf(uid.toText()); row >= 0)
            gifts_->removeItemAt(row);
}

void GiftScreen::updateTime()
{
    const double passed = now() - arrived_;
    bool counts = false;
    for (int i = 0; i < gifts_->length(); ++i) {
        Value gift = gifts_->itemAt(i);
        if (gift["status"].toInt() != GiftItem::BOX_NOT_RECEIVED)
            continue;
        // "time" is in seconds and the clock in milliseconds: a gift that came with 60 has 60 *
        // 1000 - 15000 = 45000 left after 15 seconds. It is worked out from the arrival and not
        // lowered per tick, so late or skipped ticks add no error.
        const double remaining = gift["time"].toNumber() * 1000 - passed;
        gift.set("remainTime", remaining);
        if (remaining > 0)
            counts = true;
        else
            gift.set("status", GiftItem::BOX_EXPRIED);
    }
    // An expired gift has lost its BOX_NOT_RECEIVED status and is skipped from the next tick on.
    // Once none counts, the timer is released, but the event below still goes out so that the last
    // change is announced too.
    if (!counts)
        TimeCounter::getInstance().detach(this);
    _sceneManager.allianceManager->dispatchWith(AllianceManager::GIFT_TIME_UPDATE);
}

} // namespace game
