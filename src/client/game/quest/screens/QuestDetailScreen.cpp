/*
 * Shows one main quest: picture and description, then the rewards, with a collect button below
 * them. The constructor takes the quest's id from the manager, assetsLoaded() sets up the
 * scrolling column, and updateView() fills it. Collecting sends the request and leaves the screen
 * at once.
 */
#include "client/game/quest/screens/QuestDetailScreen.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/QuestManager.h"
#include "client/baseUI/NeedRow.h"
#include "client/core/SceneManager.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/quest/QuestPicture.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

SCREEN(QuestDetailScreen, "questDetail")

namespace {

constexpr double kGap = 20, kTextWidth = 390, kBottom = 100;

std::string lineOf(const std::string& name, double amount) { return $("{0}: {1}", name, Utils::numFormat(amount)); }

Ref<DisplayObject> createRow(const Value& reward)
{
    const std::string key = reward["key"].toText();
    // An item's value is a text that lists contents, of which the first entry is shown. Its name
    // and picture come from the item's record.
    if (key.starts_with("item")) {
        const Value item = ItemManager::contentsOf(reward["value"].toText())[0];
        const auto row = RItem::get(item["id"].toInt());
        const auto icon = make<ImageLoader>();
        icon->resize(50, 50);
        icon->setSource(ItemManager::getItemIconPath(row.icon()));
        return NeedRow::reward(icon, lineOf(row.name(), item["num"].toNumber()), 24);
    }
    // Other keys are of two sorts: "add_exp" takes the picture "reward/add_exp" at full size,
    // while "food" is itself the picture's name and is drawn at half size.
    const bool isResource = !key.starts_with("add_");
    const auto icon = MapUIUtils::createImage(isResource ? key : "reward/" + key);
    icon->setScale(isResource ? 0.5 : 1);
    const std::string name = key == "add_power" ? "Power" : key == "add_exp" ? "exp" : key;
    return NeedRow::reward(icon, lineOf($(name), reward["value"].toNumber()), 24);
}

} // namespace

// The id is fixed here, so whoever opens the screen must set `mainQuestId` first, and later
// changes of it don't touch an open screen.
QuestDetailScreen::QuestDetailScreen() : BaseScreen(AssetsTagInXml::NUL), id_(_sceneManager.questManager->mainQuestId) {}

void QuestDetailScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    // The last 100 are kept free for the button.
    column_->resize(640, h() - kBottom);
    Layout layout = Layout::vertical(kGap, Align::Center);
    layout.padding.bottom = kGap;
    column_->setLayout(layout);
    updateView();
}

void QuestDetailScreen::updateView()
{
    setTitle($("Quest Detail"));
    addDescription(*column_);
    addRewards(*column_);
    // Belongs to the screen and not to the column, so it stays in place while the text scrolls. It
    // starts 20 below the column's end, and x = (640 - 195) / 2 = 222.5 centres a width of 195.
    const auto collectBtn =
        DisplayUtil::createBtn1($("Collect"), this, {this, &QuestDetailScreen::collect},
                                {.type = DisplayUtil::BUTTON_GREEN, .x = (640 - 195) / 2.0, .y = h() - kBottom + kGap});
    // An unfinished quest still shows the button, but disabled.
    collectBtn->setEnabled(_sceneManager.questManager->isComplete(id_));
}

void QuestDetailScreen::addDescription(Container& column)
{
    const auto quest = RQuest::get(id_);
    const auto box = column.addNew<LayoutGroup>();
    Layout layout = Layout::horizontal(kGap, VAlign::Middle);
    layout.padding = {kGap, kGap, kGap, kGap};
    box->setLayout(layout);
    box->setLayoutWidth(640);
    box->addNew<QuestPicture>(id_);
    // With 20 at both ends and between the two, a text of 390 leaves 640 - 60 - 390 = 190 for the
    // picture.
    box->add(DisplayUtil::createLabel(QuestManager::getText(quest.descs(), quest.param_C()),
                                      {.size = 22, .wordWrap = true, .width = kTextWidth}));
}

void QuestDetailScreen::addRewards(Container& column)
{
    const Value rewards = QuestManager::getRewardData(id_);
    Value rows = Value::list();
    // The order of these keys is the order of the rows. A reward that the quest lacks gets none,
    // and a key missing here would not be shown.
    for (const char* key : {"item1", "item2", "add_power", "add_exp", "food", "water", "wood", "iron", "money"})
        if (rewards.has(key))
            rows.push(Value::object({{"key", key}, {"value", rewards[key]}}));
    const auto list = column.addNew<GroupedList>();
    // The column around it does the scrolling, so the list must not scroll by itself.
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list->setSelectable(false);
    list->setLayoutWidth(640);
    list->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    list->setRowContent(&createRow);
    list->setHeaderContent([](const Value&) { return MapUIUtils::createImage("reward"); });
    // All rewards form a single group, whose header is a picture and needs no data of its own.
    list->setGroups(Value::list({Value::object({{"children", rows}})}));
}

void QuestDetailScreen::collect()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_38_addMoney);
    SendMessage::sendCollectQuest(id_);
    // Doesn't wait for the server's reply.
    dispatchWith("complete", {}, true);
}

} // namespace game
