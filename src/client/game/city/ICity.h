#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

class BuildingData;

/// Draws what stands on the plots: the city, and its copy while buildings are moved.
/// Numbers that are no plot are ignored.
class IPlots {
public:
    virtual void addOrUpdateBuild(const Ref<BuildingData>& data) = 0;
    virtual void removeBuild(int pos) = 0;

protected:
    ~IPlots() = default;
};

/// What the managers let the city scene show. The scene enters itself as `BuildingManager::city`.
class ICity : public virtual IPlots {
public:
    /// The construction clip on a building, the clearing clip on an obstacle. Each is at one plot at a time.
    virtual void addMoive(int pos) = 0;
    virtual void removeMovie(bool isBuilding) = 0;
    /// The burst of a job that is finished at once.
    virtual void addInstandMovie(int pos) = 0;
    /// Marks the finished buildings of a type as having nothing to do, or takes the mark away.
    virtual void setIdle(int buildingId, bool idle) = 0;
    /// Glides to the middle of the town, where the newbie guide goes on.
    virtual void showTown(double seconds, std::function<void()> done) = 0;

protected:
    ~ICity() = default;
};

} // namespace game
