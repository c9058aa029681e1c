#pragma once

#include "client/Using.h"
#include "client/game/city/BuildingData.h"

namespace game {

class BaseCity;
class BuildingView;

/// What stands on a plot, and its view. One for each plot, also for the empty ones.
class BaseBuilding : public Object {
public:
    explicit BaseBuilding(BaseCity* city) : baseCity(city) {}

    BaseCity* baseCity;
    Ref<BuildingData> buildingData; ///< null on an empty plot
    Ref<BuildingView> buildingView; ///< made for the first thing that stands here

    void init(const Ref<BuildingData>& data);
    void clear();
    void addMoive();
    void addInstandMovie();

    int cityId() const;
    BaseCity* city() const { return baseCity; }

protected:
    virtual Ref<BuildingView> createView();
};

} // namespace game
