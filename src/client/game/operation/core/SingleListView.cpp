/*
 * Shows one milestone as a card with its icon, texts and a button. A touch on the card opens the
 * list of its rewards, and the button asks the server for them. The look of the button and the
 * check mark follows from the entry's status alone.
 */
#include "client/game/operation/core/SingleListView.h"

#include "client/Manager/RoleManager.h"
#include "client/baseUI/Card.h"
#include "client/baseUI/Icon.h"
#include "client/game/datas/UIType.h"
#include "client/game/operation/RewardPop.h"
#include "client/game/operation/core/OperationPanel.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

// This leaves 592 - 114 - 130 - 28 = 320 for the texts. They end at x 434 and the button starts at
// 444.
constexpr double kTextX = 114, kButtonWidth = 130, kTextWidth = OperationPanel::WIDTH - kTextX - kButtonWidth - 28;

} // namespace

void SingleListView::made()
{
    Control::made();
    resize(OperationPanel::WIDTH, HEIGHT);
    const auto bar = addNew<Container>();
    bar->addNew<Card>(OperationPanel::WIDTH, HEIGHT);
    const auto icon = make<Icon>();
    icon->setSource(RoleManager::getOperationIcon(kind_));
    icon->setParent(bar, 16, 8);
    icon->setScale(0.84);
    check_ = MapUIUtils::createImage("yes", bar);
    check_->moveTo(62, 52);
    // A text either wraps or shrinks to the width: the name stays on one line, the description may
    // take several.
    const auto text = [&](const char* key, double y, std::uint32_t color, double size, bool wraps) {
        bar->add(DisplayUtil::createLabel(
            entry_[key].toText(),
            {.x = kTextX, .y = y, .size = size, .color = color, .wordWrap = wraps, .shrinks = !wraps, .width = kTextWidth}));
    };
    text("name", 9, ink::GOOD, type::MEDIUM, false);
    text("dec", 39, ink::TEXT, 16, true);
    DisplayUtil::onTouched(bar, [this] { PopUpManager::addPopUp(make<RewardPop>(kind_, entry_)); });

    // The button is a child of the row and not of the bar, so a press on it doesn't open the
    // pop-up as well.
    button_ = DisplayUtil::createBtn1(
        "", this, {this, [this](Event&) { SendMessage::sendGetOperationReward(entry_["id"].toInt(), kind_); }},
        {.type = DisplayUtil::BUTTON_GREEN,
         .x = OperationPanel::WIDTH - kButtonWidth - 18,
         .y = (HEIGHT - 56) / 2,
         .width = kButtonWidth,
         .height = 56});
    updateView();
}

// Needs the button and the check mark, so it runs last in made(). A press changes nothing here:
// the row looks different only once the panel has stored a new status and calls this. Any status
// other than the two named ones shows a disabled button to collect.
void SingleListView::updateView()
{
    const int status = entry_["status"].toInt();
    button_->setLabel($(status == UIType::HAS_RECEIVE ? "已领取" : "领取"));
    button_->setEnabled(status == UIType::CAN_RECEIVE);
    check_->setVisible(status == UIType::HAS_RECEIVE);
}

} // namespace game
