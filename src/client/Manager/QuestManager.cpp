#include "client/Manager/QuestManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/GarbageState.h"
#include "client/game/datas/UIType.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueSubData.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

const char* listOf(int kind)
{
    switch (kind) {
    case UIType::DAILY_QUEST: return "playerDailyDuest";
    case UIType::ALLIANCE_QUEST: return "legionDailyDuest";
    case UIType::VIP_QUEST: return "vipDailyDuest";
    default: return nullptr;
    }
}

void finish(const Value& quests, const Value& id)
{
    for (Value quest : quests.items())
        if (quest["id"].equals(id)) {
            quest.set("remainTime", 0);
            quest.set("state", 1);
            return;
        }
}

} // namespace

void QuestManager::reset()
{
    open_.clear();
    rewardWaits_.clear();
    recommendQuest_ = {};
    timeQuestData = Value::object();
    for (int i = 0, quests = RQuest::recordsLength(); i < quests; ++i) {
        const RQuest& quest = RQuest::getAt(i);
        if (quest.type() >= 1 && quest.type() <= 7)
            open_[quest.id()] = quest.getData();
    }
}

void QuestManager::updateQuestByID(std::int32_t id, std::int32_t state)
{
    const auto found = open_.find(id);
    if (found == open_.end() || (state != 0 && state != 1))
        return;
    if (state == 0) {
        found->second.set("state", 0);
        rewardWaits_.push_back(found->second);
    }
    open_.erase(found);
}

void QuestManager::updateRecommendQuest()
{
    // With none left the last recommendation stays.
    double first = 0;
    bool any = false;
    for (const auto& [id, row] : open_) {
        const double place = row["popindex"].toNumber();
        if (any && place >= first)
            continue;
        any = true;
        first = place;
        recommendQuest_ = row;
    }
}

void QuestManager::updateTimeQuestData(const Value& obj)
{
    if (const char* list = listOf(num::sum(obj["type"].toInt(), 1))) // the server counts from the daily ones
        timeQuestData.set(list, obj["list"]);
}

const Value& QuestManager::getQuestsByType(int kind) const
{
    static const Value none;
    const char* list = listOf(kind);
    return list ? timeQuestData[list] : none;
}

void QuestManager::updateQuest(const QueueQuestSubData& quest)
{
    const Value& quests = getQuestsByType(quest.questType);
    if (quests.isNull())
        return;
    finish(quests, quest.id);
    SendMessage::sendTimeQuestComplete();
}

void QuestManager::updateQuestList(const Value& updateList, int questType)
{
    for (const Value& quest : updateList.items())
        finish(getQuestsByType(questType), quest["id"]);
}

void QuestManager::gotoBuilding(int buildingId)
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    int pos = 0, level = 0;
    for (const Ref<BuildingData>& building : manager.getBuildingsById(buildingId))
        if (building->lv > level || (building->lv == level && building->pos < pos)) {
            level = building->lv;
            pos = building->pos;
        }
    const int part =
        buildingId >= BuildingID::caiYuan && buildingId <= BuildingID::rongLu ? UIType::OUTER_CITY : UIType::INNER_CITY;
    for (int plot = 1; pos == 0 && plot <= BuildingPosition::LAST; ++plot) {
        if (!BuildingPosition::exists(plot) || BuildingPosition::cityOf(plot) != part)
            continue;
        const Ref<BuildingData> here = manager.getBuildingData(plot);
        if (!here || (!here->isBuilding && here->state == GarbageState::STATE_3))
            pos = plot;
    }
    if (pos != 0)
        _sceneManager.cityManager->move2Building(pos, 0.5);
}

} // namespace game
