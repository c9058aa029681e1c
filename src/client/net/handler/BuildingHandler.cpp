#include "client/net/handler/BuildingHandler.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/TreatManager.h"
#include "client/Manager/WallManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/BuildingQueueState.h"
#include "client/game/city/BuildingState.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/ICity.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/ResourceBar.h"
#include "client/game/tech/TechIcon.h"
#include "client/net/Protocol.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "client/textures/LoadTexture.h"
#include "client/vo/record/Records.h"

namespace game {

class BuildingBuildScreen;
class BuildingInfoScreen;

namespace {

enum Notice { kBuilt = 1, kResearched = 2, kHealed = 22, kCrafted = 27 };

/// What the device says at the end of a building job.
const char* endOf(int kind)
{
    switch (kind) {
    case BuildingQueueState::BUILD: return "您的建筑建造完毕";
    case BuildingQueueState::UPGRADE: return "您的建筑升级完毕";
    default: return "您的建筑已拆除";
    }
}

int stateOf(const Value& building, const Value& jobs)
{
    for (const Value& job : jobs.items()) {
        if (!job["id"].equals(building["id"]) || !job["pos"].equals(building["pos"]))
            continue;
        if (job["type"].toInt() == BuildingQueueState::UPGRADE)
            return BuildingState::UPGRADE;
        if (job["type"].toInt() == BuildingQueueState::DECONSTRUCT)
            return BuildingState::DECONSTRUCT;
    }
    return BuildingState::NORMAL;
}

} // namespace

BuildingHandler::BuildingHandler()
{
    listen(Protocol::S_BUILD_DATA, &BuildingHandler::receiveBuildingList);
    listen(Protocol::S_BUILD_UPDATE, &BuildingHandler::receiveUpdateBuilding);
    listen(Protocol::S_QUEUE_CANEL, &BuildingHandler::receiveCanelQueue);
    listen(Protocol::S_CLINIC_CD_DATA, &BuildingHandler::receiveTreatCD);
    listen(Protocol::S_UPDATE_STUFF, &BuildingHandler::receiveUpdateStuff);
    listen(Protocol::S_DECOMPOSE_CD, &BuildingHandler::receiveEquipCD);
    listen(Protocol::S_DISMANTLE_GARBAGE, &BuildingHandler::dismantleGarbage);
    listen(Protocol::S_GARBAGE_DATA, &BuildingHandler::updateGarbageData);
}

void BuildingHandler::receiveBuildingList(const Value& message)
{
    const Value& data = message["data"];
    const bool anyResource = takeResources(data);
    _sceneManager.treatManager->initWoundedSoliders(data["cure"]);
    if (data["builds"].isList())
        takeBuildings(data["builds"], data["buildscd"]);
    if (!data["buildscd"].empty())
        takeBuildJobs(data["buildscd"]);
    takeGarbage(data["garbage"]);
    takeGarbageJobs(data["garbagecd"]);
    takeTechs(data["techs"]);
    takeTechJobs(data["techscd"]);
    if (data["bulletcd"].isList()) {
        Jobs::takeBullets(data["bulletcd"]);
        _sceneManager.bulletManager->checkAmmoIdle();
    }
    _sceneManager.wallManager->setTrapData(data["traps"]);
    Jobs::takeTraps(data["trapcd"]);
    Jobs::takeScouts(data["scoutcd"]);
    takeCureJobs(data["curecd"]);
    takeStuffJobs(data["stuffcd"]);
    if (data["bullet"].isList())
        _sceneManager.bulletManager->setBullets(data["bullet"]);
    if (!data["stuff"].isNull())
        _sceneManager.equipManager->stuff = data["stuff"];
    if (data["buffcd"].isList())
        _sceneManager.buffManager->initBuffList(data["buffcd"]);
    if (const int left = data["remainTime"].toInt())
        _sceneManager.bodyLabManager->initBuff(left);
    if (anyResource && !App::inReLogin && Game::hud())
        Game::hud()->resource->refresh();
}

bool BuildingHandler::takeResources(const Value& data)
{
    static constexpr struct {
        const char* key;
        void (RoleManager::*set)(std::int32_t);
    } resources[] = {
        {"food", &RoleManager::setFood}, {"water", &RoleManager::setWater}, {"wood", &RoleManager::setWood},
        {"iron", &RoleManager::setIron}, {"money", &RoleManager::setMoney}, {"gambleBonus", &RoleManager::setGambleBonus},
    };
    bool any = false;
    for (const auto& resource : resources)
        if (data.has(resource.key)) {
            (RoleManager::instance->*resource.set)(data[resource.key].toInt());
            any = true;
        }
    return any;
}

// Buildings.

void BuildingHandler::takeBuildings(Value builds, const Value& jobs)
{
    std::stable_sort(builds.mutableItems().begin(), builds.mutableItems().end(),
                     [](const Value& a, const Value& b) { return a["pos"].toInt() < b["pos"].toInt(); });
    for (const Value& record : builds.items()) {
        const Ref<BuildingData> building = BuildingManager::formatBuildingData(record, stateOf(record, jobs));
        building->isBuilding = true;
        _sceneManager.buildingManager->addOrUpdateBuilding(building);
    }
    _sceneManager.buildingManager->refreshBuildingAniQueue();
}

void BuildingHandler::takeBuildJobs(const Value& jobs)
{
    for (const Value& record : jobs.items()) {
        const Ref<BuildingData> building = BuildingManager::formatBuildingData(record, BuildingState::UPGRADE);
        building->isBuilding = true;
        store(building);
    }
    _sceneManager.buildingManager->addUpgradeMovie(jobs[0]["id"].toInt(), jobs[0]["pos"].toInt());
    Jobs::take(jobs, QueueType::BUILD, [](QueueData& job, const Value& record) {
        QueueBuildSubData& building = *job.building();
        building.pos = record["pos"].toInt();
        building.state = record["type"].toInt();
        building.isHelp = record["isHelp"].toInt();
        building.freeTime = record["freeTime"].toInt();
        Jobs::notify(record, endOf(building.state), record["id"], Notifier::TYPE_BUILD);
    });
}

/// Also shows it in the copy in which buildings are moved.
void BuildingHandler::store(const Ref<BuildingData>& data)
{
    _sceneManager.buildingManager->addOrUpdateBuilding(data);
    if (IPlots* copy = _sceneManager.buildingManager->movingCity)
        copy->addOrUpdateBuild(data);
}

void BuildingHandler::receiveUpdateBuilding(const Value& message)
{
    const Value& data = message["data"];
    const Value& builds = data["builds"];
    if (!builds.empty()) {
        for (const Value& record : builds.items())
            updateBuilding(record, data["instantBuilds"].toFlag(), builds.size() == 1);
        _sceneManager.bulletManager->checkAmmoIdle();
        _sceneManager.techManager->checkTechIdle();
        _sceneManager.treatManager->checkDoTreat();
        _sceneManager.buildingManager->refreshBuildingAniQueue();
    }
    takeTechs(data["techs"]);
    takeTechJobs(data["techscd"]);
}

void BuildingHandler::updateBuilding(const Value& record, bool instant, bool alone)
{
    BuildingManager& manager = *_sceneManager.buildingManager;
    const Ref<BuildingData> building = BuildingManager::formatBuildingData(record);
    if (building->lv == 0) {
        manager.removeBuilding(building->pos);
        if (manager.movingCity)
            manager.movingCity->removeBuild(building->pos);
        // Their building may be the one.
        _sceneManager.navManager->updateActiveScreen(screen<BuildingInfoScreen>());
        _sceneManager.navManager->updateActiveScreen(screen<BuildingBuildScreen>());
        return;
    }
    building->isBuilding = true;
    store(building);
    _sceneManager.navManager->updateActiveScreen(screen<BuildingInfoScreen>());
    _sceneManager.navManager->updateActiveScreen(screen<BuildingBuildScreen>());
    if (instant)
        manager.addInstandMovie(building->id, building->pos);
    if (!alone)
        return;
    FloatNotice::show(FloatNoticeData::ofRow(kBuilt, BuildingManager::getBuildingIconPath(building->id, building->lv),
                                             {RBuildings::get(building->id).name(), building->lv}));
    if (building->id != BuildingID::huiYiShi)
        return;
    const Value reward = BuffManager::getLevelUpDataByLv(building->lv);
    if (!reward.isNull())
        _sceneManager.buffManager->openWarRoomPop(building->lv, reward);
}

void BuildingHandler::receiveCanelQueue(const Value& message)
{
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(message["data"]["cdtype"].toInt());
    const Ref<QueueBuildSubData> cancelled = job ? job->building() : nullptr;
    if (!cancelled)
        return;
    BuildingManager& manager = *_sceneManager.buildingManager;
    _sceneManager.queueManager->deleteAllQueueByType(QueueType::BUILD);
    if (cancelled->state == BuildingQueueState::BUILD) {
        manager.removeBuilding(cancelled->pos);
    } else if (const Ref<BuildingData> building = manager.getBuildingData(cancelled->pos)) {
        building->state = BuildingState::NORMAL;
        building->toLeveL = -1;
        manager.addOrUpdateBuilding(building);
    }
    manager.removeMovie();
    manager.refreshBuildingAniQueue(); // the building is drawn anew and waits for its animation
    _sceneManager.navManager->updateActiveScreen(screen<BuildingInfoScreen>()); // a quick player has opened it again
    Notifier::cancelLocalNotification(cancelled->id.toText(), Notifier::TYPE_BUILD);
}

// Obstacles.

void BuildingHandler::takeGarbage(const Value& garbage)
{
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::BUILD);
    for (const Value& record : garbage.items())
        if (!job || record["pos"].toInt() != job->building()->pos)
            storeObstacle(record);
    seedObstacles();
    showClearing();
}

void BuildingHandler::storeObstacle(const Value& record)
{
    store(BuildingManager::formatBuildingData(record, record["state"].toInt()));
}

/// Rubble stands from the start where the server has never told of anything. A plot that was emptied
/// stays empty.
void BuildingHandler::seedObstacles()
{
    for (int pos = 1; pos <= BuildingPosition::LAST; ++pos) {
        if (!BuildingPosition::exists(pos) || _sceneManager.buildingManager->isMentioned(pos))
            continue;
        if (const int garbage = RGarbagePosition::get(pos).garbageid(); garbage > 0)
            storeObstacle(Value::object({{"id", garbage}, {"pos", pos}, {"state", GarbageState::STATE_0}}));
    }
}

void BuildingHandler::showClearing()
{
    BuildingManager& manager = *_sceneManager.buildingManager;
    bool any = false;
    for (const Ref<BuildingData>& data : manager.getBuildingDatas())
        if (!data->isBuilding && data->state == GarbageState::STATE_1) {
            manager.addUpgradeMovie(0, data->pos);
            any = true;
        }
    if (!any)
        manager.removeMovie(false);
}

void BuildingHandler::takeGarbageJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::GARBAGE, [](QueueData& job, const Value& record) {
        job.data->id = record["pos"];
        Jobs::notify(record, "障碍物清除完毕！", record["pos"], Notifier::TYPE_GARBAGE);
    });
}

void BuildingHandler::dismantleGarbage(const Value& message) { takeGarbageJobs(message["data"]["garbagecd"]); }

void BuildingHandler::updateGarbageData(const Value& message)
{
    const Value& data = message["data"];
    takeGarbage(data["garbage"]);
    if (!data["garbage"].empty() && data["instantRemove"].toInt() == 1)
        _sceneManager.buildingManager->addInstandMovie(0, data["garbage"][0]["pos"].toInt());
}

// Research, healing and the workbench.

void BuildingHandler::takeTechs(const Value& techs)
{
    for (const Value& tech : techs.items())
        _sceneManager.techManager->setTechData(tech);
    if (techs.size() != 1)
        return;
    const auto row = RTechUpdate::get(techs[0]["id"].toInt());
    FloatNotice::show(
        FloatNoticeData::ofRow(kResearched, TechIcon::getTechIconPath(row.icon()), {row.name(), techs[0]["lv"].toInt()}));
}

void BuildingHandler::takeTechJobs(const Value& jobs)
{
    if (!jobs.isList())
        return;
    Jobs::take(jobs, QueueType::TECH, [](QueueData& job, const Value& record) {
        job.tech()->newlv = record["newlv"].toInt();
        job.tech()->isHelp = record["isHelp"].toInt();
        Jobs::notify(record, "科技升级完毕", record["id"], Notifier::TYPE_TECH);
    });
    _sceneManager.techManager->checkTechIdle();
}

void BuildingHandler::takeCureJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::TREAT, [](QueueData& job, const Value& record) {
        job.treat()->isHelp = record["isHelp"].toInt();
        Jobs::notify(record, "您的英雄已治疗完毕", record["id"], Notifier::TYPE_CURE);
    });
    _sceneManager.treatManager->checkDoTreat();
}

void BuildingHandler::receiveTreatCD(const Value& message)
{
    const Value& jobs = message["data"]["curecd"];
    takeCureJobs(jobs.isList() ? jobs : Value::list());
    if (jobs.empty())
        FloatNotice::show(FloatNoticeData::ofRow(kHealed, LoadTexture::getTexture("notice_clinic")));
}

void BuildingHandler::takeStuffJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::CRAFT, [](QueueData&, const Value&) {});
}

void BuildingHandler::receiveEquipCD(const Value& message) { takeStuffJobs(message["data"]["stuffcd"]); }

void BuildingHandler::receiveUpdateStuff(const Value& message)
{
    const Value& data = message["data"];
    if (!data["stuff"].isNull())
        _sceneManager.equipManager->stuff = data["stuff"];
    if (data["add"].isList()) {
        Value found = Value::list();
        for (const Value& material : data["add"].items())
            found.push(Value::object({{"id", material["id"]}, {"quality", material["quality"]}, {"num", material["count"]}}));
        _sceneManager.itemManager->showTreasuresPop(
            Value::object({{"itemId", data["boxId"]}, {"data", found}, {"isStuff", true}}));
    }
    if (!data["make"].empty()) {
        const int icon = RComponent::get(data["make"][0]["id"].toInt()).icon();
        FloatNotice::show(FloatNoticeData::ofRow(kCrafted, MaterialIcon::getMaterialIconPath(icon)));
    }
}

} // namespace game
