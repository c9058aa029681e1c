/*
 * Keeps the list of what stands on each plot of the base and answers questions about it: levels,
 * effects, costs, conditions and what may be built. News about plots come in through
 * addOrUpdateBuilding and removeBuilding, which change the list first and then the city view, if
 * there is one. The answers join this list with the record tables, so an upgrade shows in them as
 * soon as its plot is updated. Requests and windows work on the current selection, clickPos,
 * clickCityId and clickBuildingId, which must be set before they are used.
 */
#include "client/Manager/BuildingManager.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/CostData.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/ICity.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/net/SendMessage.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"
#include "client/vo/record/Records.h"
#include "rules/Limits.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"

namespace game {

class BuildingBuildScreen;
class BuildingInfoScreen;
class BuildingListScreen;
class BuyResourceScreen;

namespace {

constexpr int kFirstItemField = 6; // after five resources and the time
constexpr int kRemovable = 2;
constexpr int kHighestLevel = 10'000; // of whatever the server sends: levels are reckoned with

auto at(int pos)
{
    return [pos](const Ref<BuildingData>& data) { return data->pos == pos; };
}

/// Whether a plot's news are the end of a job.
bool isCompletion(const BuildingData& before, const BuildingData& now)
{
    // A building is done when its level has risen, as from 3 to 4; the same level again is no
    // completion.
    if (now.isBuilding)
        return now.lv > before.lv;
    // Garbage is done on the step into STATE_2 from a lower state, so hearing of STATE_2 twice
    // counts once.
    return now.state == GarbageState::STATE_2 && before.state < GarbageState::STATE_2;
}

} // namespace

// The selection goes back to -1, which stands for nothing chosen.
void BuildingManager::reset()
{
    datas_.clear();
    mentioned_.clear();
    clickPos = clickCityId = clickBuildingId = -1;
}

// Plots.

void BuildingManager::addOrUpdateBuilding(const Ref<BuildingData>& buildData)
{
    // Missing data and positions that aren't on the map are dropped here, before they can reach
    // the list or the city view.
    if (!buildData || !BuildingPosition::exists(buildData->pos))
        return;
    mentioned_.insert(buildData->pos);
    const auto held = std::find_if(datas_.begin(), datas_.end(), at(buildData->pos));
    if (held == datas_.end()) {
        datas_.push_back(buildData);
    } else {
        // Old and new state are compared before the old one is overwritten. A plot heard of for
        // the first time has nothing to compare with and plays no sound, so loading a base stays
        // quiet.
        if (isCompletion(**held, *buildData))
            playCompletion(buildData->id);
        *held = buildData;
    }
    // The view may be absent; the list is kept up to date without it.
    if (city)
        city->addOrUpdateBuild(buildData);
}

void BuildingManager::removeBuilding(int pos)
{
    // Noted even when the plot is empty here, for a removal is news about the plot just as an
    // update is.
    mentioned_.insert(pos);
    deleteBuildingdata(pos);
    if (city)
        city->removeBuild(pos);
}

// Changes the list alone; removeBuilding is the one that also tells the city view.
void BuildingManager::deleteBuildingdata(int pos)
{
    const auto held = std::find_if(datas_.begin(), datas_.end(), at(pos));
    if (held != datas_.end())
        datas_.erase(held);
}

// Builds the data without storing it; the caller has to hand it to addOrUpdateBuilding.
Ref<BuildingData> BuildingManager::formatBuildingData(const Value& obj, int state)
{
    const auto data = make<BuildingData>();
    data->id = obj["id"].toInt();
    data->pos = obj["pos"].toInt();
    data->state = state;
    data->cityID = BuildingPosition::cityOf(data->pos);
    // "clv" stands in when "lv" is missing or zero. The result is limited to ±10,000, so 25,000
    // becomes 10,000.
    data->lv = std::clamp(obj["lv"].toInt() ? obj["lv"].toInt() : obj["clv"].toInt(), -kHighestLevel, kHighestLevel);
    data->toLeveL = obj["newlv"].toInt();
    return data;
}

// Gives null for a plot with nothing on it, so callers have to check.
Ref<BuildingData> BuildingManager::getBuildingData(int pos) const
{
    const auto held = std::find_if(datas_.begin(), datas_.end(), at(pos));
    return held != datas_.end() ? *held : Ref<BuildingData>();
}

// Buildings by type.

BuildingManager::Buildings BuildingManager::getBuildingById(int id, bool onlyBuildComplete) const
{
    // Results follow the order of the list, and an update keeps a building's place in it, so the
    // first entry stays the same through upgrades. With onlyBuildComplete, buildings at level 0 or
    // below are left out.
    Buildings found;
    for (const Ref<BuildingData>& data : datas_)
        if (data->isBuilding && data->id == id && (!onlyBuildComplete || data->lv > 0))
            found.push_back(data);
    return found;
}

int BuildingManager::getBuildingNumById(int buildingId) const { return static_cast<int>(getBuildingById(buildingId).size()); }

// Gives 0 without a hall, a case that BuffManager::isLocked treats separately.
int BuildingManager::getMeetingRoomLevel() const
{
    const Buildings halls = getBuildingById(BuildingID::huiYiShi);
    return halls.empty() ? 0 : halls[0]->lv;
}

std::map<int, BuildingManager::Buildings> BuildingManager::getOuterAndInnerBuilding() const
{
    std::map<int, Buildings> parts;
    for (const Ref<BuildingData>& data : datas_)
        if (data->isBuilding)
            parts[RBuildings::get(data->id).cityId()].push_back(data);
    // Sorted by type within each part; the stable sort keeps buildings of one type in the order of
    // the list.
    for (auto& [part, buildings] : parts)
        std::stable_sort(buildings.begin(), buildings.end(), [](const auto& a, const auto& b) { return a->id < b->id; });
    return parts;
}

bool BuildingManager::isCanDeconstruct(int id) { return RBuildings::get(id).remove() == kRemovable; }

// What the buildings' levels give.

double BuildingManager::getEffect(int buildingId, int level, int field)
{
    // Each level has its own column, and the field picks a number inside it: level 3 with field 1
    // reads field 1 of effect_3.
    return Utils::numberAt(RBuildingsReward::get(buildingId).column("effect_" + std::to_string(level)), field);
}

// The first building of the type speaks for all of them, so this suits types that stand once.
// Without one the effect is 0.
double BuildingManager::getEffectOf(int buildingId, int field) const
{
    const Buildings buildings = getBuildingById(buildingId);
    return buildings.empty() ? 0 : getEffect(buildingId, buildings[0]->lv, field);
}

int BuildingManager::getTrapsCapacity() const
{
    int capacity = 0;
    // Walls don't add up, the best one counts: 500 and 800 give 800. Without a wall the capacity
    // is 0.
    for (const Ref<BuildingData>& wall : getBuildingsById(BuildingID::weiQiang))
        capacity = std::max(capacity, num::toInt(getEffect(wall->id, wall->lv, 1)));
    return capacity;
}

std::uint32_t BuildingManager::getAllBulletBuildingProduceMaxCountByID(std::uint32_t id) const
{
    return num::toUint(rules::roomOf(PlayerFigures(), static_cast<int>(id)));
}

int BuildingManager::getBuildingTroopSize(int buildingID, int index) const { return num::toInt(getEffectOf(buildingID, index)); }

int BuildingManager::getNormalTroopSize(const HeroVO* hvo) const
{
    // A hero adds the leadership of his level; with a null hero that part is 0 and the limit rests
    // on the player's other figures.
    return num::saturate(rules::troopLimit(PlayerFigures(hvo), hvo ? RHerolevel::get(hvo->lv).leadship() : 0));
}

double BuildingManager::getBedAddition4Bullet() const
{
    return rules::sharesOf(PlayerFigures(), rules::Bonus::TroopSpeed).building;
}

int BuildingManager::getDecomposeSize() const { return getBuildingTroopSize(BuildingID::gongZuoTai, 1); }

double BuildingManager::getDecomposeTime() const { return getEffectOf(BuildingID::gongZuoTai, 2); }

// What a level needs.

bool BuildingManager::isCostOK(int id, int toLevel) const
{
    const CostData cost = getNeedResByLevel(id, toLevel);
    const RoleManager& stock = *_sceneManager.roleManager;
    // All five resources must suffice, and having exactly the cost is enough. Items are looked up
    // after that, and the time plays no part here.
    const bool enough = stock.food() >= cost.food && stock.iron() >= cost.iron && stock.money() >= cost.money &&
                        stock.water() >= cost.water && stock.wood() >= cost.wood;
    return enough && getItemData(id, toLevel);
}

// Tells whether the player holds the needed items; a level that needs none passes.
bool BuildingManager::getItemData(int id, int toLevel) const
{
    for (const auto& [item, count] : getNeedItems(id, toLevel))
        if (_sceneManager.itemManager->getItemNumber(item) < count)
            return false;
    return true;
}

std::vector<std::pair<int, int>> BuildingManager::getNeedItems(int id, int toLevel)
{
    const auto row = RBuildings::get(id);
    const auto items = Utils::fields(row.costBase());
    const auto counts = Utils::fields(row.column("cost_" + std::to_string(toLevel)));
    std::vector<std::pair<int, int>> needed;
    // Item ids in the base cost and counts in the level's column belong together by position. If
    // field 6 is 201 in the base and 2 in cost_3, level 3 needs two of item 201. The shorter text
    // ends the loop, and counts of zero or less mean that the item isn't needed.
    for (std::size_t i = kFirstItemField; i < std::min(items.size(), counts.size()); ++i)
        if (const int count = num::toInt(num::parse(counts[i])); count > 0)
            needed.emplace_back(num::toInt(num::parse(items[i])), count);
    return needed;
}

bool BuildingManager::isBuildingsOK(int id, int toLevel) const
{
    const auto condition = getBuildingsCondition(id, toLevel);
    // Every condition has to hold, and a level without conditions is allowed.
    return std::all_of(condition.begin(), condition.end(),
                       [this](const auto& need) { return isBuildingLvOK(need.first, need.second); });
}

std::map<int, int> BuildingManager::getBuildingsCondition(int id, int toLevel)
{
    const auto pairs = Utils::fields(RBuildingcondition::get(id).column("condition_" + std::to_string(toLevel)));
    std::map<int, int> levels;
    // The text is a flat row of pairs, type and then level: 5, 3, 7, 2 asks for type 5 at level 3
    // and type 7 at level 2. A last field without a partner is ignored, and a type named twice
    // keeps its later level. Writing i + 1 on the left avoids subtracting from an unsigned size of
    // 0.
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
        levels[num::toInt(num::parse(pairs[i]))] = num::toInt(num::parse(pairs[i + 1]));
    return levels;
}

bool BuildingManager::isBuildingLvOK(int needId, int needLv) const
{
    const Buildings buildings = getBuildingById(needId);
    // One building of the type at the level or above is enough; with none of that type the answer
    // is no.
    return std::any_of(buildings.begin(), buildings.end(), [needLv](const auto& building) { return building->lv >= needLv; });
}

Value BuildingManager::getBuildingListData() const
{
    Value entries = Value::list();
    for (int i = 0, types = RBuildings::recordsLength(); i < types; ++i) {
        const RBuildings type = RBuildings::getAt(i);
        // Leaves out types of another part of the base and those that have reached their maximum
        // number. Types whose conditions aren't met stay in the list, marked by "condition" and by
        // the lower priority 2.
        if (type.cityId() != clickCityId || getBuildingNumById(type.id()) >= type.maxNum())
            continue;
        const bool condition = isConditionOK(type.id(), 1);
        entries.push(Value::object({{"buildingId", type.id()},
                                    {"label", type.name()},
                                    {"desText", type.des()},
                                    {"event", "showBuildingInfo"},
                                    {"thumbnail", "bdiconbg"},
                                    {"condition", condition},
                                    {"priority", condition ? 1 : 2}}));
    }
    // What can be built now comes first.
    const auto place = [](const Value& entry) { return std::pair(entry["priority"].toInt(), entry["buildingId"].toInt()); };
    // Compares priority first and then the type's id. If 4 and 9 can be built and 2 can't, the
    // order is 4, 9, 2.
    std::sort(entries.mutableItems().begin(), entries.mutableItems().end(),
              [place](const Value& a, const Value& b) { return place(a) < place(b); });
    return entries;
}

// Requests.

void BuildingManager::buildOrUpgrade() { SendMessage::sendBuild(clickBuildingId, clickPos); }

// Sends the price along with the selected type and plot.
void BuildingManager::instantBuild(int gold) { SendMessage::sendInstantBuild(clickBuildingId, clickPos, gold); }

void BuildingManager::deconstruct()
{
    const QueueManager& queues = *_sceneManager.queueManager;
    // The laboratory can't go while research is running. This is checked before the build queue,
    // so the player hears the more specific reason first.
    if (clickBuildingId == BuildingID::keYanShiYanShi && queues.getFirst(QueueType::TECH)) {
        Alerts::tell($("当前科技研究中,无法拆除."));
        return;
    }
    // Taking down a building needs the build queue as well, so a job in it stops the request
    // before the question is asked.
    if (queues.getFirst(QueueType::BUILD)) {
        Alerts::tell($("Building Queue full"));
        return;
    }
    // Holds this and not the values, so the selection is read when the player agrees and has to
    // stay unchanged while the question is open.
    const auto remove = [this] { SendMessage::sendDeconStruct(clickBuildingId, clickPos); };
    Alerts::ask($("确定要拆除此建筑?"), remove);
}

void BuildingManager::canelBuildingQueue(bool isBuild)
{
    const auto cancel = [this] {
        // The job is looked up after the answer, not before the question. If it has finished
        // meanwhile, there is nothing in the queue and nothing is sent.
        if (const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::BUILD))
            SendMessage::sendCanelQueue(job->building()->pos);
    };
    Alerts::ask(isBuild ? $("确定要取消建造?") : $("确定要取消拆除建筑吗？"), cancel);
}

// Windows.

void BuildingManager::openGroundWindow(int, int)
{
    // "showBuildingInfo" is the event that the entries of getBuildingListData carry; it leads to
    // the build screen, whose "complete" returns to the list while "closeNav" closes the window.
    _sceneManager.navManager->initNavigator({
        {screen<BuildingListScreen>(),
         true,
         {{"complete", NavManager::closeNav}, {"showBuildingInfo", screen<BuildingBuildScreen>()}}},
        {screen<BuildingBuildScreen>(), false, {{"complete", screen<BuildingListScreen>()}, {"closeNav", NavManager::closeNav}}},
    });
}

void BuildingManager::openBuildingWindow()
{
    // Uses the same build screen as the window for empty ground, but here its "complete" leads
    // back to the building's info.
    _sceneManager.navManager->initNavigator({
        {screen<BuildingInfoScreen>(),
         true,
         {{"complete", NavManager::closeNav}, {"showBuildingUpgrade", screen<BuildingBuildScreen>()}}},
        {screen<BuildingBuildScreen>(), false, {{"complete", screen<BuildingInfoScreen>()}, {"closeNav", NavManager::closeNav}}},
    });
}

// The caller names the screen to go back to, so buying resources can be entered from different
// places.
void BuildingManager::openByResScreen(const std::string& needType, const std::string& returnScreenId)
{
    _sceneManager.navManager->showScreen(screen<BuyResourceScreen>(), {{"complete", NavManager::backTo(returnScreenId)}},
                                         Value::object({{"needType", needType}}));
}

} // namespace game
