#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class MovieClip;
}

namespace game {

/// A clip of which the city has one. It moves from plot to plot, plays while it is on the stage, and
/// outlives the plots.
class CityMovie : public Container {
public:
    /// Back to no plot.
    void removeSelf() { removeFromParent(); }
    /// With the game that they belong to.
    static void endAll();

protected:
    CityMovie(std::string frames, double fps) : frames_(std::move(frames)), fps_(fps) {}
    void made() override;
    void enteredStage() override;
    void leftStage() override;

    Ref<MovieClip> clip_;

private:
    std::string frames_;
    double fps_;
};

/// On the building that a job runs on.
class BuildingMovie : public CityMovie {
public:
    BuildingMovie() : CityMovie("buildingupdate/upgrade_", 9) {}
    static BuildingMovie& getInstance();
};

/// On the obstacle that is being cleared.
class GarbageMovie : public CityMovie {
public:
    GarbageMovie() : CityMovie("buildingupdate/upgrade_", 9) {}
    static GarbageMovie& getInstance();
};

/// The burst of a job that is finished at once. Plays once, then leaves its plot.
class InstandMovie : public CityMovie {
public:
    InstandMovie() : CityMovie("buildingupdate/instand_", 12) {}
    static InstandMovie& getInstance();

protected:
    void made() override;
};

} // namespace game
