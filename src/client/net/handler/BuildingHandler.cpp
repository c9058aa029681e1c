/*
 * Keeps the city's plots in step with the server: buildings, the jobs on them and the obstacles.
 * Each record becomes a BuildingData that goes to the building manager and, in most paths, through
 * store() also to the copy used for moving buildings. Jobs go to the queue manager and set a
 * device notification. Buildings and build jobs have to be taken before obstacles, because
 * takeGarbage looks at the running build job and seedObstacles at the plots already mentioned.
 */
#include "client/net/handler/BuildingHandler.h"

#include <algorithm>

#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/TreatManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/BuildingQueueState.h"
#include "client/game/city/BuildingState.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/ICity.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/handler/Jobs.h"
#include "client/pushNotifier/Notifier.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"

namespace game {

class BuildingBuildScreen;
class BuildingInfoScreen;

namespace {

constexpr int kBuiltNotice = 1;

/// What the device says at the end of a building job.
const char* endOf(int kind)
{
    switch (kind) {
    case BuildingQueueState::BUILD: return "您的建筑建造完毕";
    case BuildingQueueState::UPGRADE: return "您的建筑升级完毕";
    // Covers demolition and whatever other kind may arrive.
    default: return "您的建筑已拆除";
    }
}

// Finds a building's state from the job list, as the job and not the building record tells of work
// in progress. With no matching job, or one of another type such as BUILD, the result is NORMAL.
int stateOf(const Value& building, const Value& jobs)
{
    for (const Value& job : jobs.items()) {
        // Both have to match: the id alone could fit a second building of the same kind on another
        // plot.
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
    listen(Protocol::S_DISMANTLE_GARBAGE, &BuildingHandler::dismantleGarbage);
    listen(Protocol::S_GARBAGE_DATA, &BuildingHandler::updateGarbageData);
}

// The first two steps are skipped when their field is missing, which leaves buildings and build
// queue as they were. Garbage and its jobs are passed on regardless.
void BuildingHandler::receiveBuildingList(const Value& message)
{
    const Value& data = message["data"];
    if (data["builds"].isList())
        takeBuildings(data["builds"], data["buildscd"]);
    if (!data["buildscd"].empty())
        takeBuildJobs(data["buildscd"]);
    takeGarbage(data["garbage"]);
    takeGarbageJobs(data["garbagecd"]);
}

// Buildings.

void BuildingHandler::takeBuildings(Value builds, const Value& jobs)
{
    // Sorts the method's own parameter, taken by value for that. Records with the same pos keep
    // their order, so the later one is stored last.
    std::stable_sort(builds.mutableItems().begin(), builds.mutableItems().end(),
                     [](const Value& a, const Value& b) { return a["pos"].toInt() < b["pos"].toInt(); });
    for (const Value& record : builds.items()) {
        const Ref<BuildingData> building = BuildingManager::formatBuildingData(record, stateOf(record, jobs));
        building->isBuilding = true;
        _sceneManager.buildingManager->addOrUpdateBuilding(building);
    }
    _sceneManager.buildingManager->refreshBuildingAniQueue();
}

// The list must not be empty, since the first job is read below without a test; the caller checks
// this.
void BuildingHandler::takeBuildJobs(const Value& jobs)
{
    for (const Value& record : jobs.items()) {
        const Ref<BuildingData> building = BuildingManager::formatBuildingData(record, BuildingState::UPGRADE);
        building->isBuilding = true;
        store(building);
    }
    // Only the first job gets the animation, although all of them are stored and queued.
    _sceneManager.buildingManager->addUpgradeMovie(jobs[0]["id"].toInt(), jobs[0]["pos"].toInt());
    Jobs::take(jobs, QueueType::BUILD, [](QueueData& job, const Value& record) {
        QueueBuildSubData& building = *job.building();
        building.pos = record["pos"].toInt();
        building.state = record["type"].toInt();
        building.isHelp = record["isHelp"].toInt();
        building.freeTime = record["freeTime"].toInt();
        // The notification is filed under the building's id and TYPE_BUILD. receiveCanelQueue
        // withdraws it by the same pair, so change both together.
        Jobs::notify(record, endOf(building.state), record["id"], Notifier::TYPE_BUILD);
    });
}

/// Also shows it in the copy in which buildings are moved.
void BuildingHandler::store(const Ref<BuildingData>& data)
{
    _sceneManager.buildingManager->addOrUpdateBuilding(data);
    // Null unless buildings are being moved.
    if (IPlots* copy = _sceneManager.buildingManager->movingCity)
        copy->addOrUpdateBuild(data);
}

void BuildingHandler::receiveUpdateBuilding(const Value& message)
{
    const Value& data = message["data"];
    const Value& builds = data["builds"];
    if (builds.empty())
        return;
    // The last argument is true only for a single record. An update with three buildings stores
    // all three but shows no built notice and opens no reward window.
    for (const Value& record : builds.items())
        updateBuilding(record, data["instantBuilds"].toFlag(), builds.size() == 1);
    // These checks come after the loop, so that they see the city with all records applied.
    _sceneManager.bulletManager->checkAmmoIdle();
    _sceneManager.techManager->checkTechIdle();
    _sceneManager.treatManager->checkDoTreat();
    _sceneManager.buildingManager->refreshBuildingAniQueue();
}

void BuildingHandler::updateBuilding(const Value& record, bool instant, bool alone)
{
    BuildingManager& manager = *_sceneManager.buildingManager;
    const Ref<BuildingData> building = BuildingManager::formatBuildingData(record);
    // Level 0 means that the plot is now empty. It is cleared in the city and in the moving copy,
    // and no movie or notice follows.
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
    FloatNotice::show(FloatNoticeData::ofRow(kBuiltNotice, BuildingManager::getBuildingIconPath(building->id, building->lv),
                                             {RBuildings::get(building->id).name(), building->lv}));
    if (building->id != BuildingID::huiYiShi)
        return;
    // Levels without a reward give null, and no window opens.
    const Value reward = BuffManager::getLevelUpDataByLv(building->lv);
    if (!reward.isNull())
        _sceneManager.buffManager->openWarRoomPop(building->lv, reward);
}

void BuildingHandler::receiveCanelQueue(const Value& message)
{
    // Fetched before the queue is emptied, as its plot, state and id are needed to the end. A job
    // without building data, or no job at all, ends the method here.
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(message["data"]["cdtype"].toInt());
    const Ref<QueueBuildSubData> cancelled = job ? job->building() : nullptr;
    if (!cancelled)
        return;
    BuildingManager& manager = *_sceneManager.buildingManager;
    _sceneManager.queueManager->deleteAllQueueByType(QueueType::BUILD);
    // A cancelled first construction leaves no building behind, so its plot is cleared. An upgrade
    // or demolition leaves the old building, which goes back to NORMAL with no target level.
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
    // The plot of the running build job belongs to the building. With a job on plot 12, a garbage
    // record for 12 is skipped and one for 13 is stored.
    for (const Value& record : garbage.items())
        if (!job || record["pos"].toInt() != job->building()->pos)
            storeObstacle(record);
    // Comes after the records: seeding first would put rubble on plots the server is about to
    // describe.
    seedObstacles();
    showClearing();
}

void BuildingHandler::storeObstacle(const Value& record)
{
    // Leaves isBuilding alone, unlike the paths for buildings, which set it to true; showClearing
    // tells the two apart by it.
    store(BuildingManager::formatBuildingData(record, record["state"].toInt()));
}

/// Rubble stands from the start where the server has never told of anything. A plot that was emptied
/// stays empty.
void BuildingHandler::seedObstacles()
{
    for (int pos = 1; pos <= BuildingPosition::LAST; ++pos) {
        // Plot numbers have gaps, so existence is checked before the table is asked for the plot.
        if (!BuildingPosition::exists(pos) || _sceneManager.buildingManager->isMentioned(pos))
            continue;
        // Only a positive id names an obstacle; other plots stay empty.
        if (const int garbage = RGarbagePosition::get(pos).garbageid(); garbage > 0)
            storeObstacle(Value::object({{"id", garbage}, {"pos", pos}, {"state", GarbageState::STATE_0}}));
    }
}

void BuildingHandler::showClearing()
{
    BuildingManager& manager = *_sceneManager.buildingManager;
    bool any = false;
    // The state field holds a BuildingState for buildings and a GarbageState for obstacles, so
    // isBuilding has to be tested too, or a building whose number happens to match would get the
    // clearing movie.
    for (const Ref<BuildingData>& data : manager.getBuildingDatas())
        if (!data->isBuilding && data->state == GarbageState::STATE_1) {
            manager.addUpgradeMovie(0, data->pos);
            any = true;
        }
    // Runs only when no obstacle is being cleared; otherwise it would take away the movie just
    // added.
    if (!any)
        manager.removeMovie(false);
}

void BuildingHandler::takeGarbageJobs(const Value& jobs)
{
    Jobs::take(jobs, QueueType::GARBAGE, [](QueueData& job, const Value& record) {
        // Clearing jobs are known by their plot, not by the obstacle's id, and the notification
        // uses the same key.
        job.data->id = record["pos"];
        Jobs::notify(record, "障碍物清除完毕！", record["pos"], Notifier::TYPE_GARBAGE);
    });
}

void BuildingHandler::dismantleGarbage(const Value& message) { takeGarbageJobs(message["data"]["garbagecd"]); }

void BuildingHandler::updateGarbageData(const Value& message)
{
    const Value& data = message["data"];
    takeGarbage(data["garbage"]);
    // The plots are updated first, then the movie plays on the first record's plot only. The
    // emptiness test protects the access to element 0.
    if (!data["garbage"].empty() && data["instantRemove"].toInt() == 1)
        _sceneManager.buildingManager->addInstandMovie(0, data["garbage"][0]["pos"].toInt());
}

} // namespace game
