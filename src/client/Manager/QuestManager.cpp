#include "client/Manager/QuestManager.h"

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/GarbageState.h"
#include "client/game/datas/UIType.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/QuestMainButton.h"
#include "client/game/quest/RecommendSprite.h"
#include "client/game/window/screens/ClosedScreen.h"
#include "client/globals/GameType.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueSubData.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/Localization.h"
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

constexpr int kBuild = 2; ///< `tar_type` of quests for a new building

/// The building type in which a quest is done; 0 where it isn't done in one.
int buildingOf(const Value& quest)
{
    static constexpr int byResource[] = {
        0, BuildingID::caiYuan, BuildingID::yuShuiShouJiQi, BuildingID::muCaiQieGeQi, BuildingID::rongLu, BuildingID::chuangPu};
    const int what = quest["tar_param1"].toInt();
    switch (quest["tar_type"].toInt()) {
    case 1:
    case kBuild: return what;
    case 3: return what > 0 && what < static_cast<int>(std::size(byResource)) ? byResource[what] : 0;
    case 6: return BuildingID::gongchengtai;
    case 7: return BuildingID::weiQiang;
    case 10:
    case 12: return BuildingID::gongZuoTai;
    case 11: return BuildingID::keYanShiYanShi;
    default: return 0;
    }
}

/// The button of the HUD where a quest is done, or null.
DisplayObject* buttonOf(const Value& quest, const MainUI& hud)
{
    switch (quest["tar_type"].toInt()) {
    case 4: return hud.heroBtn;
    case 8: return hud.taskBtn;
    case 9:
    case 13:
    case 14: return hud.mapBtn;
    default: return nullptr;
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

void QuestManager::updateQuests(const Value& states)
{
    for (std::size_t i = 0; states.isObject() && i < states.size(); ++i)
        updateQuestByID(Value(states.keyAt(i)).toInt(), states.valueAt(i).toInt());
    updateRecommendQuest();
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
    if (const MainUI* hud = Game::hud())
        hud->questSprite->update(recommendQuest_["title"].toText(), recommendQuest_["param_C"].toInt());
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

void QuestManager::openQuestWindow() { ClosedScreen::open(UIType::QUEST, $("Quests")); }

void QuestManager::clickRecommendQuestHandler()
{
    const MainUI* hud = Game::hud();
    if (recommendQuest_.isNull() || !hud)
        return;
    const int building = buildingOf(recommendQuest_);
    if (building == 0)
        ColorUtil::addFilter(buttonOf(recommendQuest_, *hud));
    else if (App::sceneID == GameType::WORLD_MAP)
        ColorUtil::addFilter(hud->mapBtn);
    else
        gotoPlot(recommendQuest_["tar_type"].toInt() == kBuild ? freePlot(building) : bestPlot(building));
}

/// The plot of the best building of a type; 0 without one.
int QuestManager::bestPlot(int buildingId) const
{
    int pos = 0, level = 0;
    for (const Ref<BuildingData>& building : _sceneManager.buildingManager->getBuildingsById(buildingId))
        if (building->lv > level || (building->lv == level && building->pos < pos)) {
            level = building->lv;
            pos = building->pos;
        }
    return pos;
}

/// The first plot where a type can be built; 0 without one.
int QuestManager::freePlot(int buildingId) const
{
    const int part =
        buildingId >= BuildingID::caiYuan && buildingId <= BuildingID::rongLu ? UIType::OUTER_CITY : UIType::INNER_CITY;
    for (int plot = 1; plot <= BuildingPosition::LAST; ++plot) {
        if (!BuildingPosition::exists(plot) || BuildingPosition::cityOf(plot) != part)
            continue;
        const Ref<BuildingData> here = _sceneManager.buildingManager->getBuildingData(plot);
        if (!here || (!here->isBuilding && here->state == GarbageState::STATE_3))
            return plot;
    }
    return 0;
}

void QuestManager::gotoPlot(int pos)
{
    if (pos != 0)
        _sceneManager.cityManager->move2Building(pos, 0.5);
}

void QuestManager::gotoBuilding(int buildingId)
{
    const int best = bestPlot(buildingId);
    gotoPlot(best != 0 ? best : freePlot(buildingId));
}

} // namespace game
