/*
 * Shows one item record as a row for the store or the bag, and sends the player's taps on to
 * buying or using it. made() builds the row, lets rowChanged() fill in text, count and button
 * states, and adds the contents strip last, below the row. uiType_ decides which buttons exist and
 * what the main one does. rowChanged() reads the record again each time, so it can be repeated,
 * while buttons and contents are built just once.
 */
#include "client/game/item/SingleItem.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/PriceButton.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/CustomListItem.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/OwnedIcon.h"
#include "client/game/item/UseMoreItemPops.h"
#include "client/game/newbie/GuideManager.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Text.h"
#include "runtime/display/Image.h"

namespace game {

class ItemScreen;
namespace {

constexpr double kButtonWidth = 150, kButtonHeight = 60, kTextWidth = 310;

const SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

SingleItem::SingleItem(int uiType, Value data) : uiType_(uiType), data_(std::move(data)) {}

void SingleItem::made()
{
    LayoutGroup::made();
    setLayout(Layout::vertical());
    row_ = addNew<RowView>(640, Padding{15, 10, 15, 6}, 12);
    icon_ = make<OwnedIcon>(data_["icon"].toInt());
    row_->setIcon(icon_);

    text_ = DisplayUtil::createLabel("", {.wordWrap = true, .width = kTextWidth});
    row_->setBody(text_);
    // The buttons have to exist before rowChanged(), which enables and labels them.
    row_->setSide(createButtons());
    rowChanged();
    addContents();
}

// The first reason found wins: the building level, then in the bag the item's effect, and
// elsewhere a pass that is already owned. An empty text means that nothing stands in the way.
std::string SingleItem::obstacle() const
{
    const int level = data_["uselevel"].toInt();
    if (managers().buildingManager->getMeetingRoomLevel() < level)
        return $("会议室等级达到{0}级别才能使用", level);
    if (uiType_ == UIType::BAG)
        return managers().itemManager->whyUseless(data_["effectType"].toInt());
    const bool isPass = data_["id"].toInt() == ItemEffectType::HIGH_ROLLER_MODE_ITEM_ID;
    return isPass && data_["num"].toInt() > 0 ? $("You have this pass already.") : "";
}

// A usable item gets "Use" in the bag, and in the store "Get" with a second button below it. One
// that isn't usable gets only "Get" in the store, and in the bag nothing, which leaves itemBtn
// null.
Ref<DisplayObject> SingleItem::createButtons()
{
    const bool usable = data_["useInBag"].toInt() != 0, inStore = uiType_ == UIType::STORE;
    if (!usable && !inStore)
        return nullptr;
    const auto column = DisplayUtil::createVerticalLayoutGroup(6);
    itemBtn = column->addNew<PriceButton>($(inStore ? "Get" : "Use"), DisplayUtil::BUTTON_GREEN, 18);
    itemBtn->resize(kButtonWidth, kButtonHeight);
    itemBtn->setPrice(inStore ? Utils::numFormat(data_["costNum"].toNumber()) : "");
    itemBtn->onTriggered(this, [this](Event&) { uiType_ == UIType::STORE ? get() : use(); });
    if (usable && inStore) {
        // The label stays empty until rowChanged() writes the count into it.
        countBtn_ = DisplayUtil::createBtn1("", column, {this, [this](Event&) { use(); }},
                                            {.width = kButtonWidth, .height = kButtonHeight, .size = 18});
    }
    return column;
}

void SingleItem::rowChanged()
{
    const std::string reason = obstacle();
    const std::string text = RowView::heading(data_["name"].toText()) + TextField::escape(data_["des"].toText());
    text_->setMarkup(reason.empty() ? text : text + "<br/>" + TextField::colored(reason, ink::BAD));
    if (itemBtn)
        itemBtn->setEnabled(reason.empty());
    const int num = data_["num"].toInt();
    // The count is shown in one place: on the second button if there is one, else below the icon.
    if (!countBtn_)
        return icon_->setNum(num);
    const std::string owned = $("own:") + Utils::numFormat(num);
    // With 3 owned the button has two lines, the count and "Use"; with 0 it shows the count alone
    // and is disabled.
    countBtn_->setLabel(num > 0 ? owned + "\n" + $("Use") : owned);
    countBtn_->setEnabled(num > 0);
}

void SingleItem::addContents()
{
    const std::string contents = data_["containId"].toText();
    if (contents.empty())
        return;
    const auto strip = addNew<LayoutGroup>();
    Layout layout = Layout::vertical(2);
    layout.padding = {40, 4, 40, 8};
    strip->setLayout(layout);
    strip->setLayoutWidth(640);
    strip->setBackground(DisplayUtil::createRoundRect(0, 0, 640, 60, 0.6));
    for (const Value& entry : ItemManager::contentsOf(contents).items())
        if (RItem::get(entry["id"].toInt()))
            strip->addNew<CustomListItem>(entry);
}

void SingleItem::get()
{
    // A price equal to what the player has can still be paid: at a cost of 100, 100 is enough and
    // 99 leads to the alert.
    if (managers().roleManager->oil() < data_["costNum"].toInt())
        return managers().itemManager->alertBuyDiamond();
    SendMessage::sendBuyItem(data_["id"].toInt(), 1, 0);
}

void SingleItem::use()
{
    GuideManager& guide = GuideManager::getInstance();
    const bool guided = uiType_ == UIType::BAG && guide.isAt(GuideStep::CHEST); // he opens one, whatever he has
    if (guided)
        guide.showFullScreenMask();
    // The player is asked for a number only when the item allows use in bulk and there is more
    // than one. With a single one there is nothing to choose, and a guided player skips the
    // question, so the guide isn't held up by a pop-up.
    if (!guided && data_["massuse"].toInt() == 1 && data_["num"].toInt() > 1)
        PopUpManager::addPopUp(make<UseMoreItemPops>(data_));
    else
        managers().itemManager->UseItem(data_, {}, screen<ItemScreen>());
}

} // namespace game
