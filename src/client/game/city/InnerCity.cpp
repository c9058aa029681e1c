/*
 * Carries out what the managers ask of the city, mostly by passing it to the building on a plot; a
 * number without a building is ignored. The construction and clearing clips are shared, so taking
 * one away needs no plot number. The destructor ends them together with the city.
 */
#include "client/game/city/InnerCity.h"

#include "client/App.h"
#include "client/Manager/CityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BaseBuilding.h"
#include "client/game/city/BuildingView.h"
#include "client/game/city/CityMovies.h"
#include "client/game/city/HelpInfo.h"
#include "client/utils/ColorUtil.h"
#include "runtime/core/Tween.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

void openHelpPage()
{
    const std::string site = App::xml.child("google").child("root").attribute("domain");
    Device::get().openBrowser(site + "/game/faq/qvx/?language=" + App::lang);
}

} // namespace

InnerCity::InnerCity() = default;
InnerCity::~InnerCity() { CityMovie::endAll(); }

void InnerCity::reset()
{
    Tween::stopAll(this); // a camera move of the last login
    clearPlots();
    buildPlots();
}

void InnerCity::addMoive(int pos)
{
    if (BaseBuilding* building = getBuilding(pos))
        building->addMoive();
}

void InnerCity::removeMovie(bool isBuilding)
{
    if (isBuilding)
        BuildingMovie::getInstance().removeSelf();
    else
        GarbageMovie::getInstance().removeSelf();
}

void InnerCity::addInstandMovie(int pos)
{
    if (BaseBuilding* building = getBuilding(pos))
        building->addInstandMovie();
}

void InnerCity::setIdle(int buildingId, bool idle)
{
    // A type may stand on several plots, so each match gets the flag; its view decides whether a
    // sign is drawn.
    for (const Ref<BaseBuilding>& building : getBuildingsById(buildingId))
        building->buildingView->setIsIdle(idle);
}

void InnerCity::showTown(double seconds, std::function<void()> done)
{
    const Point place = startPlace();
    SceneManager::getInstance().cityManager->move2XY(place.x, place.y, seconds, std::move(done));
}

void InnerCity::addSights()
{
    // tapGround() uses the board without a check, so this must have run before the first tap.
    helpImg = addNew<HelpInfo>();
    helpImg->moveTo(591, 481);
}

void InnerCity::tapGround(Point global)
{
    // The mask is in the board's own coordinates, and the casts cut the fraction: 12.9 is tested
    // as 12.
    const Point local = helpImg->globalToLocal(global);
    if (helpImg->hitTester(static_cast<int>(local.x), static_cast<int>(local.y)))
        ColorUtil::addFilter(helpImg, openHelpPage);
}

} // namespace game
