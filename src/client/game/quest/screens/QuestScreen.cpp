/*
 * Offers the four kinds of quests as rows and opens the list of the one chosen. The rows first
 * appear with what is known locally; the request sent in assetsLoaded() brings the marks of the
 * timed kinds, and showMarks() writes them into the same rows. choose() checks what the kind
 * demands, stores the kind with the quest manager, and then tells which list to show.
 */
#include "client/game/quest/screens/QuestScreen.h"

#include "client/Manager/QuestManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/datas/UIType.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/newbie/GuideTarget.h"
#include "client/game/quest/QuestIcon.h"
#include "client/game/quest/QuestKind.h"
#include "client/game/quest/VipAlert.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(QuestScreen, "quest")

namespace {

constexpr double kRowHeight = 100;

Value rowOf(int kind, const char* label, const char* icon)
{
    return Value::object({{"label", $(label)}, {"questType", kind}, {"icon", icon}, {"isComplete", false}});
}

Ref<DisplayObject> createIcon(const Value& row)
{
    const auto side = make<LayoutGroup>();
    Layout layout = Layout::horizontal(0, VAlign::Middle);
    layout.padding.left = 20;
    side->setLayout(layout);
    MapUIUtils::createImage(row["icon"].toText(), side);
    return side;
}

} // namespace

QuestScreen::QuestScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void QuestScreen::assetsLoaded()
{
    AdContainer::addTo(*this);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Listens before asking, so that the reply can't slip by.
    _sceneManager.questManager->on(QuestManager::RECEIVE_OTHER_QUEST_DATA, this, &QuestScreen::showMarks);
    SendMessage::sendGetQuest();
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setRowHeight(kRowHeight);
    list_->setRowIcon(&createIcon);
    list_->setRowAccessory([](const Value& row) { return make<QuestIcon>(row["isComplete"].toFlag()); });
    list_->on("change", this, &QuestScreen::choose);
    initListData();
}

void QuestScreen::initListData()
{
    setTitle($("Quest"));
    Value main = rowOf(UIType::MAIN_QUEST, "Main Quests", "quest/main_icon");
    // The manager can already tell this for main quests. The timed kinds start without a tick
    // until their data arrives.
    main.set("isComplete", _sceneManager.questManager->hasCompleteByType(UIType::MAIN_QUEST));
    list_->setDataProvider(Value::list({main, rowOf(UIType::DAILY_QUEST, "Daily Quests", "quest/daily_icon"),
                                        rowOf(UIType::ALLIANCE_QUEST, "Alliance Quests", "quest/alliance_icon"),
                                        rowOf(UIType::VIP_QUEST, "VIP Quests", "quest/vip_icon")}));
    leadGuideOn();
}

void QuestScreen::showMarks()
{
    ListCollection& rows = *list_->dataProvider();
    for (int i = 0; i < rows.length(); ++i) {
        Value row = rows.itemAt(i);
        // The main quests are no timed kind, so their row is passed over and keeps its mark.
        if (const QuestKind* kind = QuestKind::of(row["questType"].toInt())) {
            row.set("isComplete", _sceneManager.questManager->hasFinish[kind->finished].toFlag());
            // Setting a field doesn't tell the list anything; this has it show the row anew.
            rows.updateItemAt(i);
        }
    }
}

void QuestScreen::choose()
{
    const Value row = list_->selectedItem();
    if (!row.isObject())
        return;
    // Without this, a second tap on the same row would change nothing and go unheard.
    list_->setSelectedIndex(-1);
    const int kind = row["questType"].toInt();
    if (!isOpen(kind))
        return;
    // Must come before the event: the main quest list and the rows of timed quests read this
    // number to learn what they show.
    _sceneManager.questManager->clickQuestType = kind;
    dispatchWith(kind == UIType::MAIN_QUEST ? SHOW_MAIN_QUEST_LIST : SHOW_TIME_QUEST_LIST);
    // Main quests have no entry here, so nothing is requested for them.
    if (const QuestKind* timed = QuestKind::of(kind))
        SendMessage::sendGetQuestByType(timed->serverType());
}

/// Tells the player what a kind still needs.
bool QuestScreen::isOpen(int kind) const
{
    // Each refusal explains itself, by a message or by the VIP panel, so the caller simply stops.
    if (kind == UIType::ALLIANCE_QUEST && RoleData::allianceId.empty()) {
        Alerts::tell($("你还没有加入联盟!"));
        return false;
    }
    if (kind == UIType::VIP_QUEST && !_sceneManager.vipManager->isActive) {
        PopUpManager::addPopUp(make<VipAlert>());
        return false;
    }
    return true;
}

/// To the main quests.
void QuestScreen::leadGuideOn()
{
    if (!GuideManager::getInstance().isAt(GuideStep::QUESTS))
        return;
    // The list is held still, so that the row can't move away from under the guide.
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Relies on initListData() putting the main quests first. The row is looked up through a
    // function, as the list may not have made it yet.
    GuideTarget::await(*this, [this] { return list_->rowAt(0); });
}

} // namespace game
