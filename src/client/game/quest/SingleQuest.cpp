/*
 * Shows a timed quest as a bar and folds its rewards out below it. made() builds the bar and then
 * the action at its right end, and refresh() works out from the quest's state, the automatic flags
 * and the kind's queue what the button offers. act() follows the choice that refresh() left in
 * `starts_`. Folding changes the height of the row, so the list has to measure it again.
 */
#include "client/game/quest/SingleQuest.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/quest/QuestKind.h"
#include "client/game/quest/QuestListitem.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 640, kButtonWidth = 140, kButtonHeight = 54, kIconSize = 60, kNameX = 90;

SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

// The kind comes from the number last clicked, not from the quest, and stays as it is from here
// on. It is null if that number is no timed kind.
SingleQuest::SingleQuest(Value quest, List* list, int index)
    : quest_(std::move(quest)), list_(list), index_(index), kind_(QuestKind::of(managers().questManager->clickQuestType))
{
}

void SingleQuest::made()
{
    Container::made();
    createBar();
    createAction();
    refresh();
}

void SingleQuest::createBar()
{
    const int quality = quest_["quliy"].toInt();
    const auto bar = addNew<Container>();
    bar->addNew<Quad>(kWidth, BAR_HEIGHT)->setAlpha(0);
    const auto icon = bar->addNew<ImageLoader>();
    icon->resize(kIconSize, kIconSize);
    icon->moveTo(16, (BAR_HEIGHT - kIconSize) / 2);
    icon->setSource(QuestManager::getQuestIconPath(quality));
    const auto name = bar->add(DisplayUtil::createLabel(
        $("quality_" + std::to_string(quality)),
        {.x = kNameX, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 360}));
    name->setY((BAR_HEIGHT - name->height()) / 2);
    // The bar alone listens for this; the action is added beside it, not into it.
    DisplayUtil::onTouched(bar, [this] { toggleRewards(); });
}

// What can be done.

void SingleQuest::createAction()
{
    // A started quest with time left runs and shows a tick. With 0 left it is done, and gets a
    // button to collect.
    const bool isRunning = isStarted() && quest_["remainTime"].toNumber() != 0;
    if (!isRunning)
        button_ = DisplayUtil::createBtn1("", nullptr, {this, [this](Event&) { act(); }},
                                          {.width = kButtonWidth, .height = kButtonHeight});
    const Ref<DisplayObject> action = isRunning ? Ref<DisplayObject>(MapUIUtils::createImage("yes")) : button_;
    if (isRunning)
        action->setTouchable(false);
    add(action);
    // Centres tick and button on the same spot: the button, 140 wide, starts at 640 - 16 - 140 =
    // 484, and a tick of 40 would start at 534, both with their middle at 554.
    action->moveTo(kWidth - 16 - (kButtonWidth + action->width()) / 2, (BAR_HEIGHT - action->height()) / 2);
}

/// The button stays, since a finger may lie on it.
void SingleQuest::refresh()
{
    // Tick or button was settled when the row was made, so a running quest has nothing to change
    // here.
    if (!button_)
        return;
    // An automatic quest isn't started by hand: even before its start the button takes the
    // collecting way and reads "Auto".
    starts_ = !isStarted() && !isAutomatic();
    // A busy queue blocks a start, but not collecting.
    button_->setEnabled(!starts_ || !isKindBusy());
    const std::string label = $(starts_ ? "Start" : isStarted() ? "Collect" : "Auto");
    // Label and colour follow from the same choice, so an unchanged label needs no new colour
    // either.
    if (label == button_->label())
        return;
    button_->setLabel(label);
    DisplayUtil::colorBtn(*button_, starts_ ? DisplayUtil::BUTTON_BLUE : DisplayUtil::BUTTON_GREEN);
}

bool SingleQuest::isStarted() const { return quest_["state"].toInt() == QuestManager::TIME_QUEST_START; }

bool SingleQuest::isAutomatic() const
{
    const QuestManager& quests = *managers().questManager;
    const int type = quest_["type"].toInt();
    // VIP quests have no such flag and so count as not automatic.
    return (type == QuestKind::DAILY_TASK_TYPE_1_PERSONAL && quests.isAutoDaily) ||
           (type == QuestKind::DAILY_TASK_TYPE_2__ALLIANCE && quests.isAutoLegion);
}

bool SingleQuest::isKindBusy() const { return kind_ && managers().queueManager->getFirst(kind_->queueType); }

void SingleQuest::act()
{
    // Goes by what the button was last set to, so the player gets what it read even if the queue
    // has changed since.
    if (starts_)
        return SendMessage::sendQuestStart(quest_["id"], quest_["type"].toInt());
    SoundManager::getInstance().playEffect(SoundEffectID::id_38_addMoney);
    SendMessage::sendGetQuestReward(quest_["id"], quest_["type"].toInt());
    // `type` is the kind's translated name here, not its number.
    managers().questManager->lastQuest = Value::object({{"id", quest_["id"]}, {"type", kind_ ? $(kind_->name) : ""}});
}

// What it pays.

Value SingleQuest::rewards() const
{
    Value lines = Value::list();
    const auto add = [&lines](const Value& number, const std::string& name, const std::string& icon, bool isItem = false) {
        lines.push(Value::object({{"num", number}, {"name", name}, {"icon", icon}, {"isItem", isItem}}));
    };
    // One key serves as the quest's field, the name and the picture. Resources that pay nothing
    // get no row.
    for (const char* resource :
         {CostData::COSTFOOD, CostData::COSTIRON, CostData::COSTMONEY, CostData::COSTWATER, CostData::COSTWOOD})
        if (quest_[resource].toNumber() > 0)
            add(quest_[resource], resource, resource);
    if (const int id = quest_["item_id"].toInt(); id > 0) {
        // The quest holds just the item's id and number; name and picture come from its record.
        const auto item = RItem::get(id);
        add(quest_["item_num"], item.getData()["name"].toText(), ItemManager::getItemIconPath(item.icon()), true);
    }
    if (quest_["xp"].toNumber() > 0)
        add(quest_["xp"], "exp", "reward/add_exp");
    if (quest_["legion_loy"].toNumber() != 0)
        add(quest_["legion_loy"], "loy", CostData::LOY);
    if (quest_["legion_con"].toNumber() != 0)
        add(quest_["legion_con"], "acon", CostData::CON);
    return lines;
}

void SingleQuest::toggleRewards()
{
    if (rewards_) {
        // `rewards_` is emptied before the removal, so it already reads as folded in while that
        // runs.
        std::exchange(rewards_, nullptr)->removeFromParent(true);
    } else {
        rewards_ = addNew<Container>();
        rewards_->setY(BAR_HEIGHT);
        double y = 0;
        for (const Value& reward : rewards().items()) {
            rewards_->addNew<QuestListitem>(reward)->setY(y);
            y += QuestListitem::HEIGHT;
        }
        // Goes in at 0 to lie behind the rows. Two rewards give y = 140 and a box 130 high; with
        // none the height would be -10, so there is no box.
        if (y > 0)
            rewards_->insert(DisplayUtil::createRoundRect(16, 0, kWidth - 32, y - 10, 0.5), 0);
    }
    if (list_)
        list_->remeasure(index_);
}

} // namespace game
