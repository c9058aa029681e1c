/*
 * Turns an item record into a row and keeps the row in step with the count. made() creates the
 * icon, text and button once, and rowChanged() then fills them from the record. The offer function
 * turns the count into an action and a price flag; the action is stored, so a tap reports what the
 * button last showed.
 */
#include "client/game/item/ListContent.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/SceneManager.h"
#include "client/game/item/OwnedIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Label.h"

namespace game {
namespace {

constexpr double kTextWidth = 310;

} // namespace

ListContent::ListContent(Value item, std::function<void(Action)> tapped, std::function<Offer(int)> offer)
    : RowView(640, {15, 10, 15, 6}, 12), item_(std::move(item)), tapped_(std::move(tapped)), offer_(std::move(offer))
{
}

void ListContent::made()
{
    RowView::made();
    icon_ = make<OwnedIcon>(item_["icon"].toInt());
    setIcon(icon_);

    text_ = DisplayUtil::createLabel("", {.wordWrap = true, .width = kTextWidth});
    setBody(text_);

    button_ = make<PriceButton>("", DisplayUtil::BUTTON_GREEN, 18);
    button_->resize(150, 60);
    button_->onTriggered(this, [this](Event&) { tapped_(action_); });
    setSide(button_);
    // The parts start out blank, so this call has to follow the creation of all three.
    rowChanged();
}

void ListContent::rowChanged()
{
    // Indexed by the value of Action, so the order must match the enum: GetAndUse is 1 and gives
    // "Get&Use".
    static constexpr const char* labels[] = {"Use", "Get&Use", "Get"};
    const int num = item_["num"].toInt();
    const auto [action, priced] = offer_(num);
    action_ = action;
    const auto row = RItem::get(item_["id"].toInt());
    // Get doesn't use the item, so a reason against using it must not disable the button.
    const std::string obstacle =
        action == Action::Get ? "" : SceneManager::getInstance().itemManager->whyUseless(row.effectType());
    text_->setMarkup(heading(row.name()) + TextField::escape(row.des()) +
                     (obstacle.empty() ? "" : "<br/>" + TextField::colored(obstacle, ink::BAD)));
    button_->setEnabled(obstacle.empty());
    icon_->setNum(num);
    button_->setLabel($(labels[static_cast<int>(action)]));
    button_->setPrice(priced ? Utils::numFormat(item_["costNum"].toNumber()) : "");
}

} // namespace game
