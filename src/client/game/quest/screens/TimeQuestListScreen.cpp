/*
 * Shows the timed quests of the kind last clicked, with a progress bar and a speed-up button above
 * the list while a queue job of that kind runs. `assetsLoaded` builds the widgets, subscribes to
 * quest, queue and server events, and then has `updateView` fill everything in. Quests go from the
 * quest manager through `sorted` into the list's data provider, and a row is drawn by a
 * SingleQuest. The running job comes from the queue manager instead, so the bar and the rows are
 * updated along separate paths.
 */
#include "client/game/quest/screens/TimeQuestListScreen.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/baseUI/Bar.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/moreInfo/QuestMoreInfoPanel.h"
#include "client/game/quest/QuestKind.h"
#include "client/game/quest/SingleQuest.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Quests.h"
#include "runtime/controls/List.h"
#include "runtime/display/Touch.h"

namespace game {

SCREEN(TimeQuestListScreen, "timeQuestList")

namespace {

constexpr double kMargin = 20, kBottom = 90, kRunning = 70;
constexpr int kBarWidth = 440;

/// Running quests first, then those whose reward waits.
int priorityOf(const Value& quest)
{
    // A quest in any other state ranks last. A started quest with time left gives 1, a started one
    // at zero gives 2.
    if (quest["state"].toInt() != QuestManager::TIME_QUEST_START)
        return 3;
    return quest["remainTime"].toNumber() != 0 ? 1 : 2;
}

Value sorted(const Value& quests)
{
    Value rows = Value::list();
    for (const Value& quest : quests.items()) {
        // The priority is written to a clone, as the quests handed in belong to the manager and
        // are only read here.
        Value row = quest.clone();
        row.set("priority", priorityOf(quest));
        rows.push(row);
    }
    auto& items = rows.mutableItems();
    std::stable_sort(items.begin(), items.end(), [](const Value& a, const Value& b) {
        // Priority decides first, then the id compared as text, so "10" comes before "9". Rows
        // equal in both keep the order they came in.
        return std::pair(a["priority"].toInt(), a["id"].toText()) < std::pair(b["priority"].toInt(), b["id"].toText());
    });
    return rows;
}

} // namespace

// The kind is looked up once, so `clickQuestType` must be set before the screen is made. The
// result may be null, which is why the uses of `kind_` test it first.
TimeQuestListScreen::TimeQuestListScreen()
    : BaseScreen(AssetsTagInXml::NUL), kind_(QuestKind::of(_sceneManager.questManager->clickQuestType))
{
}

void TimeQuestListScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createTop();
    list_ = addNew<List>();
    list_->setSelectable(false);
    // The row's index is looked up when the row is made, in the collection the list shows at that
    // moment.
    list_->setRowContent(
        [this](const Value& quest) { return make<SingleQuest>(quest, list_, list_->dataProvider()->indexOf(quest)); });
    // `placeList` gives up while a finger holds the list, so touches on the list call it again to
    // make up for a skipped layout.
    list_->on(TouchEvent::kType, this, &TimeQuestListScreen::placeList);
    createBottom();
    // The handlers write to `time_`, `empty_` and `list_`, so they are subscribed only after those
    // exist.
    _sceneManager.questManager->on(QuestManager::QUEST_TIME_UPDATE, this, &TimeQuestListScreen::showTime);
    _sceneManager.queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &TimeQuestListScreen::refreshRows);
    Conn::onReply(Protocol::S_AUTO_QUEST_ERROR, this, &TimeQuestListScreen::takeRefusal);
    updateView();
}

void TimeQuestListScreen::createTop()
{
    time_ = add(DisplayUtil::createLabel("", {.x = kMargin, .y = 14, .size = 22, .color = ink::HEADING, .width = 600}));
    tip_ = add(DisplayUtil::createLabel(
        $("Tip:Hit start to begin a Quest!When the timer ends,you may collect the reward!"),
        {.x = kMargin, .y = 48, .size = 20, .color = ink::QUIET, .wordWrap = true, .width = 640 - 2 * kMargin}));
    speedUpBtn_ = DisplayUtil::createBtn1($("Speed Up"), this, {this, &TimeQuestListScreen::speedUp},
                                          {.type = DisplayUtil::BUTTON_GREEN, .width = 150, .height = 54});
    // This visibility is also the layout's flag: `placeList` leaves room for the bar only while
    // the button is visible.
    speedUpBtn_->setVisible(false);
}

void TimeQuestListScreen::createBottom()
{
    const double top = h() - kBottom;
    add(DisplayUtil::createRoundRect(0, top, 640, kBottom, 0.8));
    const auto button = [this, top](const char* key, double x, const ButtonListener& listener) {
        // A button 60 high is centred in the strip: (90 - 60) / 2 puts it 15 below the strip's
        // top.
        DisplayUtil::createBtn1($(key), this, listener, {.x = x, .y = top + (kBottom - 60) / 2, .width = 210});
    };
    button("Information", 80, {this, &TimeQuestListScreen::openInformation});
    button("Chance", 350, {this, [this](Event&) { _sceneManager.questManager->refreshQuest(); }});
    empty_ = add(DisplayUtil::createEmptyNote("", h() / 2));
}

void TimeQuestListScreen::updateView()
{
    setTitle(kind_ ? $(kind_->name) : "");
    showRunning();
    placeList();
    showQuests();
}

/// Without a running quest, a bar that is still there goes on to its end.
void TimeQuestListScreen::showRunning()
{
    const Ref<QueueData> job = kind_ ? _sceneManager.queueManager->getFirst(kind_->queueType) : nullptr;
    // The speed-up button isn't hidden on this path; that is left to the callback of the bar,
    // which may still be running.
    if (!job || job->remainTime() <= 0)
        return;
    // The reference is weak, so it can be null once the earlier bar is gone. A bar that is still
    // there must go first, or each update would lay another one over it.
    if (bar_)
        bar_->dispose();
    // Milliseconds become whole seconds with the rest cut off: 61,900 gives 61.
    const auto seconds = [](double ms) { return static_cast<int>(ms / 1000); };
    const auto bar =
        addNew<Bar>(kBarWidth, seconds(job->remainTime()), seconds(job->totalTime), Component::BLUE_PROGRESS_BAR, "", [this] {
            // The button is hidden before the layout runs, so `placeList` sees it gone and moves
            // the list up by the 70 that was kept free.
            speedUpBtn_->setVisible(false);
            placeList();
        });
    bar_ = bar;
    const double top = tip_->y() + tip_->height() + 10;
    bar->moveTo(kMargin, top + 14);
    // The button's left edge is at 640 - 20 - 150 = 470. The bar runs from 20 to 460, which leaves
    // a gap of 10 between them.
    speedUpBtn_->moveTo(640 - kMargin - 150, top);
    speedUpBtn_->setVisible(true);
}

/// Not from below a finger: it comes again as the finger leaves.
void TimeQuestListScreen::placeList()
{
    if (list_->held())
        return;
    // With the button visible the list starts 70 lower and becomes 70 shorter, so its lower edge
    // stays at the top of the bottom strip.
    const double top = tip_->y() + tip_->height() + 10 + (speedUpBtn_->visible() ? kRunning : 0);
    list_->setY(top);
    list_->resize(640, h() - kBottom - top);
}

void TimeQuestListScreen::showQuests()
{
    const Value& quests = _sceneManager.questManager->getQuestsByType(_sceneManager.questManager->clickQuestType);
    // A null answer leaves the rows and the note as they are, while an empty list replaces the
    // rows and brings up the note.
    if (quests.isNull())
        return;
    const Value rows = sorted(quests);
    empty_->setVisible(rows.empty());
    empty_->setText($("No new Quests. Come back in:") + timeLeft());
    list_->setDataProvider(rows);
}

std::string TimeQuestListScreen::timeLeft() const
{
    // The conversion to double comes before the division, so fractions of a second aren't lost
    // here.
    return Utils::Int2Time(static_cast<double>(_sceneManager.questManager->freshRemainTime) / 1000);
}

void TimeQuestListScreen::showTime()
{
    time_->setText($("Refresh Time:") + timeLeft());
    // The note is kept current even while hidden; whether it is seen is decided in `showQuests`
    // alone.
    empty_->setText($("No new Quests. Come back in:") + timeLeft());
}

void TimeQuestListScreen::speedUp()
{
    // The job is looked up again at the tap, since the one the bar was made from may have ended.
    // Without a job the tap does nothing.
    if (const Ref<QueueData> job = kind_ ? _sceneManager.queueManager->getFirst(kind_->queueType) : nullptr)
        _sceneManager.queueManager->openSpeedUpScreen(Value::object({{"queueData", Value(job)}}), screen<TimeQuestListScreen>());
}

void TimeQuestListScreen::openInformation() { QuestMoreInfoPanel::open(kind_ ? kind_->helpTopic : QuestMoreInfoType::VIP); }

void TimeQuestListScreen::takeRefusal(const Value& data)
{
    if (data["isActive"].toInt() == 1)
        return;
    QuestManager& quests = *_sceneManager.questManager;
    // These are reset before `refreshRows` below, so the rows are redrawn against the new state.
    quests.isAutoDaily = quests.isAutoLegion = false;
    quests.lastQuest = {}; // nothing was collected
    // The callback captures nothing and reaches the item manager through the SceneManager
    // singleton, so it doesn't depend on this object when the player answers.
    Alerts::ask($("请激活VIP后再使用立刻完成功能"), [] {
        SceneManager::getInstance().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::ADD_VIP_TIME,
                                                                   screen<TimeQuestListScreen>());
    });
    refreshRows();
}

void TimeQuestListScreen::refreshRows()
{
    // Refreshes the views in place and keeps the data provider, so the priorities and the order
    // from `sorted` aren't worked out again. A quest without a SingleQuest view makes the cast
    // null and is skipped.
    if (const ListCollection* rows = list_->dataProvider())
        for (const Value& quest : rows->rows().items())
            if (auto* view = dynamic_cast<SingleQuest*>(list_->contentOf(quest)))
                view->refresh();
}

} // namespace game
