/*
 * Offers a choice of three boxes, sends it to the server and shows what they held. A tapped box
 * marks itself as opened before openOne() runs, while openAll() marks all of them; both go on to
 * ask(), which opens the boxes still blank. Once the server answers, setResult() fills them in and
 * opens them again to show the prizes.
 */
#include "client/game/daily/BoxReward.h"

#include <algorithm>

#include "client/Manager/RoleManager.h"
#include "client/game/daily/BoxRewardItem.h"
#include "client/game/daily/RouletteButtons.h"
#include "client/net/Conn.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Events.h"

namespace game {
namespace {

constexpr double kBoxes[] = {9, 209, 409}, kBoxY = 130, kButtonWidth = 220;

} // namespace

BoxReward::BoxReward(const TargetData& target) : WidePop(503, $("在线奖励"), false), target(target) {}

void BoxReward::initUI()
{
    addText($("Daily Congratulation!"), topHeight + 10);
    for (const double x : kBoxes) {
        const auto item = addNew<BoxRewardItem>();
        item->moveTo(x, kBoxY);
        item->on(BoxRewardItem::BOX_REWARD_ITEM_CLICKED_EVENT, this, &BoxReward::openOne);
        items.push_back(item);
    }
    closeBtn_ = addButton($("Close"), {this, [this](Event&) { closePop(); }}, DisplayUtil::BUTTON_GREEN, kButtonWidth);
    closeBtn_->setVisible(false);
    getAllBtn = addNew<RouletteBoxGetAllBtn>($("Get All"));
    getAllBtn->resize(kButtonWidth, 66);
    getAllBtn->moveTo((WIDTH - kButtonWidth) / 2, height_ - 93);
    getAllBtn->setNum(target.costDiamond);
    getAllBtn->onTriggered(this, &BoxReward::openAll);
    Conn::onReply(Protocol::S_DAILY_OPEN_BOX, this, &BoxReward::setResult);
}

void BoxReward::openOne() { ask(false); }

void BoxReward::openAll()
{
    // Fuel equal to the price is enough. The check comes before any box is marked, so after a
    // refusal the player can still pick one for free.
    if (target.costDiamond > RoleManager::instance->oil())
        return Alerts::tell($("对不起，您的燃料不足，不能开启全部宝箱！"));
    for (const auto& item : items)
        item->data.opened = true;
    ask(true);
}

void BoxReward::ask(bool useDiamond)
{
    Conn::send(Protocol::C_DAILY_OPEN_BOX,
               {{"level", target.type}, {"boxid", target.itemId}, {"useDiamond", useDiamond ? 1 : 0}});
    // open() also makes a box deaf to touch, and the button for all boxes goes, so the choice is
    // made once.
    for (const auto& item : items)
        item->open();
    getAllBtn->setVisible(false);
    closeBtn_->setVisible(true);
}

/// The prize that the player receives goes into the box that he has opened.
void BoxReward::setResult(const Value& prizes)
{
    // Prizes beyond the number of boxes are dropped, so the index below stays within items.
    std::vector<Value> entries(prizes.items().begin(), prizes.items().begin() + std::min(prizes.size(), items.size()));
    if (entries.empty())
        return;
    const auto opened = std::find_if(items.begin(), items.end(), [](const auto& item) { return item->data.opened; });
    auto won = std::find_if(entries.begin(), entries.end(), [](const Value& entry) { return entry["state"].toInt() == 1; });
    // If no entry has state 1, the last one counts as won; the list is not empty here, so stepping
    // back from the end is valid.
    if (won == entries.end())
        --won;
    // Copied first, because erase() destroys the entry and makes the iterator useless.
    const Value prize = *won;
    entries.erase(won);
    // With prizes A, B, C, where C is won and the second box was opened, the erase leaves A, B and
    // the place is min(1, 2) = 1, which gives A, C, B. If all were opened the place is 0. The
    // limit also keeps the place inside the list when fewer prizes than boxes came.
    const auto place = std::min<std::ptrdiff_t>(opened - items.begin(), static_cast<std::ptrdiff_t>(entries.size()));
    entries.insert(entries.begin() + place, prize);
    for (std::size_t i = 0; i < entries.size(); ++i) {
        BoxRewardItemData& data = items[i]->data;
        data.itemId = entries[i]["itemid"].toInt();
        data.num = entries[i]["itemnum"].toInt();
        if (const auto item = RItem::get(data.itemId)) {
            data.name = item.name();
            data.icon = item.icon();
        }
        items[i]->open();
    }
}

} // namespace game
