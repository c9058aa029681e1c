#include "client/game/item/ListContent.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/PriceButton.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kFrame = 100, kOwnHeight = 24, kTextWidth = 310;

} // namespace

ListContent::ListContent(Value item, std::function<void(Action)> tapped)
    : RowView(640, {15, 10, 15, 6}, 12), item_(std::move(item)), tapped_(std::move(tapped))
{
}

void ListContent::made()
{
    RowView::made();
    const auto left = make<Container>();
    const auto icon = left->addNew<Icon>();
    icon->setSource(ItemManager::getItemIconPath(item_["icon"].toInt()));
    own_ = left->add(DisplayUtil::createLabel("", {.y = kFrame, .size = 18, .align = Align::Center, .width = kFrame}));
    own_->setLayoutHeight(kOwnHeight);
    setIcon(left);

    const auto row = RItem::get(item_["id"].toInt());
    const auto text = DisplayUtil::createLabel("", {.wordWrap = true, .width = kTextWidth});
    text->setMarkup(heading(row.name()) + TextField::escape(row.des()));
    setBody(text);

    button_ = make<PriceButton>("", DisplayUtil::BUTTON_GREEN, 18);
    button_->resize(150, 60);
    button_->onTriggered(this, [this](Event&) { tapped_(action_); });
    setSide(button_);
    setNum(item_["num"].toInt());
}

void ListContent::setNum(int num) { setNum(num, num > 0 ? Action::Use : Action::GetAndUse, num <= 0); }

void ListContent::setNum(int num, Action action, bool priced)
{
    static constexpr const char* labels[] = {"Use", "Get&Use", "Get"};
    action_ = action;
    own_->setText($("own:") + std::to_string(num));
    button_->setLabel($(labels[static_cast<int>(action)]));
    button_->setPrice(priced ? item_["costNum"].toText() : "");
}

} // namespace game
