/*
 * Follows the player's main and timed quests and opens their screens. `reset` copies the main
 * quests from the table into the uncompleted ones; states from the server then move a quest on to
 * those with a reward to collect, or drop it, and the recommendation is picked from what remains
 * uncompleted. Timed quests are kept as lists under the name that `QuestKind` gives, and a
 * countdown shared by them asks the server for new ones when it runs out. `reset` has to come
 * before the states of a login, as they only act on quests it has filled in.
 */
#include "client/Manager/QuestManager.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/datas/UIType.h"
#include "client/game/quest/QuestKind.h"
#include "client/game/tech/TechIcon.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueSubData.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/core/Loop.h"

namespace game {

class MainQuestListScreen;
class QuestDetailScreen;
class QuestScreen;
class TimeQuestListScreen;

namespace {

constexpr const char* kIcons = "assets/images/questIcon/";
constexpr int kItemsOfPlayer = 1; ///< category of the items that bring new quests

// Marks a timed quest as done, which `hasCompleteByType` recognises by the started state with no
// time left. Returns false if the list has no such id.
bool finish(const Value& quests, const Value& id)
{
    for (Value quest : quests.items())
        if (quest["id"].equals(id)) {
            quest.set("remainTime", 0);
            quest.set("state", QuestManager::TIME_QUEST_START);
            return true;
        }
    return false;
}

} // namespace

void QuestManager::reset()
{
    clickQuestType = mainQuestId = 0;
    timeQuestData = Value::object();
    freshRemainTime = 0;
    recommendQuest_ = lastQuest = {};
    // A countdown left from the last login would otherwise go on and request quests.
    TimeCounter::getInstance().detach(this);

    unReceivedQuestData.clear();
    unCompleteQuestsData = {};
    for (int i = 0, quests = RQuest::recordsLength(); i < quests; ++i) {
        const RQuest& quest = RQuest::getAt(i);
        // The type is the index into `unCompleteQuestsData`, so rows outside the range are left
        // out.
        if (quest.type() >= 1 && quest.type() <= MAIN_QUEST_TYPES)
            unCompleteQuestsData[quest.type()][quest.id()] = quest.getData().clone(); // their state changes
    }
}

// Main quests.

void QuestManager::updateQuestByID(std::int32_t id, std::int32_t state)
{
    const int type = RQuest::get(id).type();
    // Other states than these two leave the quest where it is.
    if (type < 1 || type > MAIN_QUEST_TYPES || (state != UIType::QUEST_UNRECEIVED && state != UIType::QUEST_COMPLETE))
        return;
    // Takes the quest out of the uncompleted ones. It comes back empty if the quest has left them
    // before, so a repeated state doesn't list a reward twice. A quest that is already complete is
    // simply dropped.
    auto quest = unCompleteQuestsData[type].extract(id);
    if (quest.empty() || state == UIType::QUEST_COMPLETE)
        return;
    quest.mapped().set("state", state);
    unReceivedQuestData.push_back(quest.mapped());
}

void QuestManager::deleteUnReceiveQuestById(std::int32_t id)
{
    const auto found = std::find_if(unReceivedQuestData.begin(), unReceivedQuestData.end(),
                                    [id](const Value& quest) { return quest["id"].toInt() == id; });
    if (found == unReceivedQuestData.end())
        return;
    found->set("state", UIType::QUEST_COMPLETE); // the last recommendation stays, with nothing left to collect
    unReceivedQuestData.erase(found);
}

// True only while the reward waits to be collected; once `deleteUnReceiveQuestById` has run it is
// false again.
bool QuestManager::isComplete(std::int32_t id) const
{
    return std::any_of(unReceivedQuestData.begin(), unReceivedQuestData.end(),
                       [id](const Value& quest) { return quest["id"].toInt() == id; });
}

Value QuestManager::getRewardData(std::int32_t id)
{
    const auto quest = RQuest::get(id);
    Value rewards = Value::object();
    if (!quest.reward_item1().empty())
        rewards.set("item1", quest.reward_item1());
    if (!quest.reward_item2().empty())
        rewards.set("item2", quest.reward_item2());
    const std::pair<const char*, int> amounts[] = {
        {"food", quest.reward_food()}, {"money", quest.reward_glod()},      {"add_exp", quest.reward_XP()},
        {"iron", quest.reward_iron()}, {"add_power", quest.reward_power()}, {"water", quest.reward_water()},
        {"wood", quest.reward_wood()},
    };
    // Amounts of 0 or less get no key, just like the empty items above, so the result names only
    // what the quest gives.
    for (const auto& [name, amount] : amounts)
        if (amount > 0)
            rewards.set(name, amount);
    return rewards;
}

void QuestManager::updateQuests(const Value& states)
{
    // The keys are quest ids in text form and the values their states. The recommendation is
    // worked out once, after all of them.
    for (std::size_t i = 0; states.isObject() && i < states.size(); ++i)
        updateQuestByID(Value(states.keyAt(i)).toInt(), states.valueAt(i).toInt());
    updateRecommendQuest();
}

void QuestManager::updateRecommendQuest()
{
    // With none left the last recommendation stays.
    const Value* first = nullptr;
    // The lowest `popindex` wins, and on a tie the quest met first: of 30, 10 and 10 it is the
    // first 10.
    for (const auto& quests : unCompleteQuestsData)
        for (const auto& [id, quest] : quests)
            if (!first || quest["popindex"].toNumber() < (*first)["popindex"].toNumber())
                first = &quest;
    if (first)
        recommendQuest_ = *first;
    dispatchWith(RECOMMEND_CHANGE);
}

std::string QuestManager::getText(const std::string& key, int number)
{
    // 0 stands for "no number", and the text is then fetched without one.
    return number != 0 ? $(key, Utils::numFormat(number)) : $(key);
}

// Timed quests.

void QuestManager::updateTimeQuestData(const Value& obj)
{
    // The server numbers the kinds in its own way, hence `ofServer` here and `of` elsewhere. A
    // kind that isn't known is ignored.
    if (const QuestKind* kind = QuestKind::ofServer(obj["type"].toInt()))
        timeQuestData.set(kind->list, obj["list"]);
}

const Value& QuestManager::getQuestsByType(int kind) const
{
    // Static, because the method returns a reference, which must outlive the call even for an
    // unknown kind.
    static const Value none;
    const QuestKind* known = QuestKind::of(kind);
    return known ? timeQuestData[known->list] : none;
}

bool QuestManager::hasCompleteByType(int kind) const
{
    if (kind == UIType::MAIN_QUEST)
        return !unReceivedQuestData.empty();
    const auto& quests = getQuestsByType(kind).items();
    return std::any_of(quests.begin(), quests.end(), [](const Value& quest) {
        return quest["state"].toInt() == TIME_QUEST_START && quest["remainTime"].toNumber() <= 0;
    });
}

void QuestManager::updateQuest(const QueueQuestSubData& quest)
{
    const Value& quests = getQuestsByType(quest.questType);
    // Without a list of this kind there is nothing to finish, and the server isn't told either.
    if (quests.isNull())
        return;
    // Done before the screen is updated, so that the new state is there when it draws.
    finish(quests, quest.id);
    SendMessage::sendTimeQuestComplete();
    _sceneManager.navManager->updateActiveScreen(screen<TimeQuestListScreen>());
}

void QuestManager::updateQuestList(const Value& updateList, int questType)
{
    for (const Value& quest : updateList.items())
        finish(getQuestsByType(questType), quest["id"]);
}

void QuestManager::setTimerQuest(int seconds)
{
    questRemainTime = seconds;
    // Multiplied in 64 bits: from 2147484 seconds on, the milliseconds no longer fit in 32.
    freshRemainTime = seconds * std::int64_t{1000};
    startTime_ = static_cast<double>(Loop::get().now());
    TimeCounter::getInstance().attach(this);
    dispatchWith(RECEIVE_OTHER_QUEST_DATA);
}

void QuestManager::updateTime()
{
    // Worked out from the start rather than by subtracting ticks: 60 s with 15000 ms gone leave
    // 45000.
    freshRemainTime = static_cast<std::int64_t>(questRemainTime * 1000.0 - (static_cast<double>(Loop::get().now()) - startTime_));
    if (freshRemainTime <= 0) {
        // Detached first, so that one countdown sends one request; `setTimerQuest` starts the
        // next.
        TimeCounter::getInstance().detach(this);
        SendMessage::sendGetQuest();
    }
    dispatchWith(QUEST_TIME_UPDATE);
}

// Screens.

void QuestManager::openQuestWindow()
{
    const auto close = NavManager::closeNav;
    // The names on the left are the events a screen sends, those on the right where they lead.
    // "complete" goes one level up, from the details to the main list, from either list to the
    // quest screen and from there out, while "closeNav" leaves the window from deeper down.
    _sceneManager.navManager->initNavigator({
        {screen<QuestScreen>(),
         true,
         {{"complete", close},
          {"showMainQuestList", screen<MainQuestListScreen>()},
          {"showTimeQuestList", screen<TimeQuestListScreen>()}}},
        {screen<MainQuestListScreen>(),
         false,
         {{"complete", screen<QuestScreen>()}, {"showQueueDetail", screen<QuestDetailScreen>()}, {"closeNav", close}}},
        {screen<TimeQuestListScreen>(), false, {{"complete", screen<QuestScreen>()}}},
        {screen<QuestDetailScreen>(),
         false,
         {{"complete", screen<MainQuestListScreen>()},
          {"closeNav", close},
          {"showMainQuestListtt", screen<MainQuestListScreen>()}}},
    });
}

void QuestManager::refreshQuest()
{
    const QuestKind* kind = QuestKind::of(clickQuestType);
    // The player returns to the timed quests afterwards. An unknown kind asks for effect 0.
    _sceneManager.itemManager->openUseItemScreen(kItemsOfPlayer, kind ? kind->refreshEffect : 0, screen<TimeQuestListScreen>());
}

// Pictures.

std::string QuestManager::getQuestIconPath(int quality) { return kIcons + ("quality_" + std::to_string(quality)) + ".png"; }

std::string QuestManager::getMainQuestSubIconPath(int subType)
{
    // The brackets build a std::string first, since two character pointers can't be added.
    return kIcons + ("subType_" + std::to_string(subType)) + ".png";
}

std::string QuestManager::getIconStr(int resource)
{
    static constexpr const char* names[] = {"food", "water", "wood", "iron", "money"};
    // Resources count from 1: 1 is "food" and 5 is "money"; anything else gives an empty name.
    return resource >= 1 && resource <= 5 ? names[resource - 1] : "";
}

namespace {

/// Names come from a table that is downloaded: they must not lead to another folder.
std::string pictureNamed(const std::string& name)
{
    // Dots and slashes fail the test, so "../a" gives no path. The letter is taken as unsigned
    // because `isalnum` isn't defined for negative values.
    const bool plain = !name.empty() && std::all_of(name.begin(), name.end(), [](unsigned char letter) {
        return std::isalnum(letter) || letter == '_' || letter == '-';
    });
    return plain ? kIcons + name + ".png" : "";
}

std::string craftIcon(int slot)
{
    static constexpr const char* names[] = {"weaponIcon", "clothesIcon", "gearIcon", "helmetIcon"};
    // A slot outside 1 to 4 falls back to the first picture.
    return names[slot >= 1 && slot <= 4 ? slot - 1 : 0];
}

std::string buildingIcon(const RQuest& quest)
{
    constexpr int kLevel = 1, kNew = 2; // `tar_type`
    if (quest.tar_type() != kLevel && quest.tar_type() != kNew)
        return {};
    // A new building is shown at level 1, otherwise at the level in `tar_param2`.
    return BuildingManager::getBuildingIconPath(quest.tar_param1(), quest.tar_type() == kNew ? 1 : quest.tar_param2());
}

std::string productIcon(const RQuest& quest)
{
    // The target type decides which table `tar_param1` is looked up in; other types have no
    // picture.
    switch (quest.tar_type()) {
    case 6: return BulletManager::getBulletTrapIcon(UIType::CAR, RBulletData::get(quest.tar_param1()).icon());
    case 7: return BulletManager::getBulletTrapIcon(UIType::TRAP, RTrap::get(quest.tar_param1()).icon());
    default: return {};
    }
}

} // namespace

void QuestManager::setQuestIcon(ImageLoader& loader, std::int32_t questId)
{
    const auto quest = RQuest::get(questId);
    // Building pictures keep the size and place the loader has; the rest share one frame.
    if (quest.type() != UIType::MAIN_QUEST_BUILD) {
        loader.resize(88, 88);
        loader.moveTo(6, 6);
    }
    switch (quest.type()) {
    case UIType::MAIN_QUEST_BUILD: return loader.setSource(buildingIcon(quest));
    case UIType::MAIN_QUEST_RATE: return loader.setSource(LoadTexture::getTexture(getIconStr(quest.tar_param1())));
    case UIType::MAIN_QUEST_TRAIN: return loader.setSource(productIcon(quest));
    case UIType::MAIN_QUEST_CRAFT: return loader.setSource(LoadTexture::getTexture(craftIcon(quest.tar_param1())));
    case UIType::MAIN_QUEST_MISC:
    case UIType::MAIN_QUEST_MARCH: return loader.setSource(pictureNamed(quest.icon()));
    case UIType::MAIN_QUEST_RESEARCH:
        return loader.setSource(TechIcon::getTechIconPath(RTechUpdate::get(quest.tar_param1()).icon()));
    // For other types the loader keeps the source it has.
    default: break;
    }
}

} // namespace game
