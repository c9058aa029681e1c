#pragma once

#include "client/net/AbstractHandler.h"
#include "runtime/data/Value.h"

namespace game {

class BuildingData;

/// The city: buildings, obstacles and their jobs.
class BuildingHandler : public AbstractHandler {
public:
    BuildingHandler();

private:
    // One for each message, which comes as `{head, data}`.
    void receiveBuildingList(const Value& message);
    void receiveUpdateBuilding(const Value& message);
    void receiveCanelQueue(const Value& message);
    void dismantleGarbage(const Value& message);
    void updateGarbageData(const Value& message);

    // Keys that several messages or steps share. A missing one changes nothing.
    void takeBuildings(Value builds, const Value& jobs);
    void takeBuildJobs(const Value& jobs);
    void takeGarbage(const Value& garbage);
    void takeGarbageJobs(const Value& jobs);

    void updateBuilding(const Value& record, bool instant, bool alone);
    void store(const Ref<BuildingData>& data);
    void storeObstacle(const Value& record);
    void seedObstacles();
    void showClearing();
};

} // namespace game
