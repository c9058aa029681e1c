/*
 * Lists main quests in groups and leads from them to the detail or straight to the reward. Each
 * updateView() has groups() build fresh data from the quest manager, which the list turns into
 * headers and rows through the functions set in assetsLoaded(). A tap on a row or on its arrow
 * ends in showDetail(). Every update closes with leadGuideOn(), which moves the newbie guide along
 * and may need the button that createButton() remembered.
 */
#include "client/game/quest/screens/MainQuestListScreen.h"

#include <algorithm>

#include "client/Manager/QuestManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/newbie/GuideTarget.h"
#include "client/game/quest/QuestPicture.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

SCREEN(MainQuestListScreen, "mainQuestList")

namespace {

// "mainquest_" and one of these, or a type of main quests, names a group.
constexpr int kToCollect = 0, kRecommended = 8;

// Keeps the first MAX_QUEST_NUM quests in the order given, so a caller that cares which ones are
// shown must sort them before.
template <class Quests> Value groupOf(int number, const Quests& quests)
{
    Value rows = Value::list();
    for (const Value& quest : quests) {
        if (rows.size() == MainQuestListScreen::MAX_QUEST_NUM)
            break;
        rows.push(quest.clone()); // a quest's row changes with its state, and is made anew
    }
    return Value::object({{"number", number}, {"children", rows}});
}

Ref<DisplayObject> createHeader(const Value& group)
{
    const int number = group["number"].toInt();
    const auto icon = make<ImageLoader>();
    icon->resize(40, 40);
    icon->setSource(QuestManager::getMainQuestSubIconPath(number));
    const auto header = make<Header>();
    header->addStyleName(Component::CUSTOM_HAADER);
    header->setLeftItems({icon, DisplayUtil::createLabel($("mainquest_" + std::to_string(number)),
                                                         {.size = 24, .color = ink::BRIGHT, .bold = true})});
    return header;
}

} // namespace

MainQuestListScreen::MainQuestListScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void MainQuestListScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<GroupedList>();
    list_->resize(640, h());
    list_->setHeaderStyleName(Component::RED_BG_HEADER_RENDER);
    list_->setHeaderContent(&createHeader);
    list_->setRowContent([this](const Value& quest) { return createRow(quest); });
    list_->on("change", this, &MainQuestListScreen::choose);
    nothing_ = add(DisplayUtil::createEmptyNote($(QuestManager::ALL_DONE), 60));
    updateView();
}

void MainQuestListScreen::updateView()
{
    setTitle($("Quest List"));
    // If another kind was clicked, the list is emptied and the note shows in its place.
    const Value all = _sceneManager.questManager->clickQuestType == UIType::MAIN_QUEST ? groups() : Value::list();
    list_->setGroups(all);
    nothing_->setVisible(all.empty());
    leadGuideOn();
}

Value MainQuestListScreen::groups() const
{
    const QuestManager& quests = *_sceneManager.questManager;
    Value groups = Value::list();
    const auto add = [&groups](const Value& group) {
        // A group without quests would leave a bare header.
        if (!group["children"].empty())
            groups.push(group);
    };
    if (!quests.recommendQuest().isNull()) {
        Value recommended = groupOf(kRecommended, std::vector{quests.recommendQuest()});
        // The row is the clone made by groupOf(), so the mark stays off the manager's quest, which
        // can turn up again in its own group without the picture.
        Value(recommended["children"][0]).set("isRecommend", true);
        groups.push(recommended);
    }
    add(groupOf(kToCollect, quests.unReceivedQuestData));
    // Types count from 1, since 0 names the group to collect. A type numbered 8 would share its
    // name with the recommended group.
    for (int type = 1; type <= QuestManager::MAIN_QUEST_TYPES; ++type) {
        std::vector<Value> open;
        for (const auto& [id, quest] : quests.unCompleteQuestsData[type])
            open.push_back(quest);
        // Must come before groupOf(), which cuts the list off: of the indexes 5, 2, 9 and 1 it
        // then keeps 1, 2 and 5.
        std::sort(open.begin(), open.end(),
                  [](const Value& a, const Value& b) { return a["popindex"].toInt() < b["popindex"].toInt(); });
        add(groupOf(type, open));
    }
    return groups;
}

Ref<DisplayObject> MainQuestListScreen::createRow(const Value& quest)
{
    const int number = quest["param_C"].toInt();
    const auto text = DisplayUtil::createLabel("", {.size = 20, .color = ink::QUIET, .wordWrap = true});
    // The label reads markup. The heading is markup already and has to stay so, while the title is
    // plain text and must be escaped.
    text->setMarkup(RowView::heading(QuestManager::getText(quest["name"].toText(), number), 24) +
                    TextField::escape(QuestManager::getText(quest["title"].toText(), number)));
    const auto row = make<RowView>(640, Padding{24, 12, 20, 12}, 15);
    if (quest["isRecommend"].toFlag())
        row->setIcon(make<QuestPicture>(quest["id"].toInt()));
    row->setBody(text);
    row->setSide(createButton(quest));
    return row;
}

Ref<DisplayObject> MainQuestListScreen::createButton(const Value& quest)
{
    const int id = quest["id"].toInt();
    // A quest whose reward doesn't wait gets an arrow to its detail instead of the button.
    if (quest["state"].toInt() != UIType::QUEST_UNRECEIVED)
        return DisplayUtil::createIconBtn("more", "", LoadTexture::COMMON, nullptr,
                                          {this, [this, id](Event&) { showDetail(id); }});
    const auto collect = [this, id](Event&) {
        // Set before the request goes out, so that the update after the reply finds it and can
        // lead the guide on.
        isCollecting_ = true;
        GuideManager& guide = GuideManager::getInstance();
        if (guide.isAt(GuideStep::COLLECT))
            guide.showFullScreenMask();
        SoundManager::getInstance().playEffect(SoundEffectID::id_38_addMoney);
        SendMessage::sendCollectQuest(id);
    };
    const auto button =
        DisplayUtil::createBtn1($("Collect"), nullptr, {this, collect}, {.type = DisplayUtil::BUTTON_GREEN, .width = 150});
    const auto& waiting = _sceneManager.questManager->unReceivedQuestData;
    // One button alone is remembered, so that the guide has a single target.
    if (!waiting.empty() && waiting.front()["id"].toInt() == id)
        collectBtn_ = button;
    return button;
}

void MainQuestListScreen::choose()
{
    const Value quest = list_->selectedItem();
    if (!quest.isObject())
        return;
    // Lets the same row be chosen again. If this raises another change, the check above ends it,
    // as nothing is selected then.
    list_->setSelectedIndex(-1);
    showDetail(quest["id"].toInt());
}

void MainQuestListScreen::showDetail(int questId)
{
    // Has to be stored before the event, because the detail screen takes the id from the manager
    // when it is constructed.
    _sceneManager.questManager->mainQuestId = questId;
    dispatchWith(SHOW_QUEUE_DETAIL);
}

/// To the first reward, then out of the screens.
void MainQuestListScreen::leadGuideOn()
{
    GuideManager& guide = GuideManager::getInstance();
    // With no reward waiting there would be no button to point at. The step is passed over, and
    // the flag set as if the player had collected, so that the last branch below can go on within
    // this same call.
    if (guide.isAt(GuideStep::MAIN_QUESTS) && _sceneManager.questManager->unReceivedQuestData.empty()) {
        guide.show(GuideStep::COLLECT); // it was collected before
        isCollecting_ = true;
    }
    if (guide.isAt(GuideStep::MAIN_QUESTS)) {
        list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
        // The button is asked for through a function, since its row may not be made yet and the
        // weak reference may still be empty.
        GuideTarget::await(*this, [this] { return collectBtn_.get(); });
    } else if (const MainUI* hud = Game::hud(); hud && isCollecting_ && guide.isAt(GuideStep::COLLECT)) {
        guide.goNext(hud->mapBtn);
    }
}

} // namespace game
