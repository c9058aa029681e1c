/*
 * Ties a plot's data to its view. The view is made by the first init() and reused for new data
 * until clear() disposes of it; without a view, the calls for movies do nothing.
 */
#include "client/game/city/BaseBuilding.h"

#include <utility>

#include "client/game/city/BaseCity.h"
#include "client/game/city/BuildingView.h"

namespace game {

void BaseBuilding::init(const Ref<BuildingData>& data)
{
    buildingData = data;
    if (!buildingView)
        buildingView = createView();
    if (data)
        buildingView->setImgSource();
}

void BaseBuilding::clear()
{
    buildingData = nullptr;
    // The member is already null while dispose() runs.
    if (const auto view = std::exchange(buildingView, nullptr))
        view->dispose();
}

void BaseBuilding::addMoive()
{
    if (buildingView)
        buildingView->addMoview();
}

void BaseBuilding::addInstandMovie()
{
    if (buildingView)
        buildingView->addInstandMovie();
}

int BaseBuilding::cityId() const { return baseCity->cityId(); }

Ref<BuildingView> BaseBuilding::createView() { return make<BuildingView>(this); }

} // namespace game
