/*
 * Switches the view between the inner city and the world map, pans the city, and swaps it for a
 * copy while buildings are moved. A switch keeps the scene, the UI mode, App::sceneID and the
 * server in step, the last through C_SWITCH_CITY. Both camera calls end in move2XY, which keeps
 * the city within the screen's limits. The building manager shares the city for good, and the
 * moving copy only from startMoveBuilding to stopMoveBuilding.
 */
#include "client/Manager/CityManager.h"

#include <algorithm>
#include <utility>

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/InnerCity.h"
#include "client/game/city/MainScene.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/media/SoundManager.h"
#include "client/game/moveBuilding/MoveBuildingContainer.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/globals/GameType.h"
#include "client/net/Conn.h"
#include "protocol/City.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

void tellServer(int scene) { Conn::send(Protocol::C_SWITCH_CITY, {{"id", scene}}); }

// Carries scale and position over, so that the view doesn't jump when the city and its moving copy
// trade places.
void takeView(BaseCity& city, const BaseCity& from)
{
    city.setScale(from.scaleX(), from.scaleY());
    city.moveTo(from.x(), from.y());
}

} // namespace

// The building manager gets this same object, so putting another one into innerCity later would
// leave it with the old city.
CityManager::CityManager() : innerCity(make<InnerCity>()) { _sceneManager.buildingManager->city = innerCity; }
BaseCity* CityManager::getCity() const { return innerCity; }

void CityManager::reset()
{
    innerCity->reset();
    if (!moveBuildingContainer)
        return;
    stopMoveBuilding();
    Game::instance->mainUI->inMovingBuilding = false;
}

void CityManager::enterInnerCity()
{
    _sceneManager.mainScene->enterCity(innerCity);
    App::sceneID = GameType::INNER_CITY;
    SoundManager::getInstance().playBgSoundByType(SoundManager::MAIN_CITY);
    Loop::get().after(100, this, [] { SoundManager::getInstance().sceneShown(); });
}

void CityManager::toMainCity()
{
    // Doesn't look at App::sceneID, unlike switchCity, so the whole sequence also runs when the
    // city is already shown.
    Game::instance->removeMap();
    Game::instance->mainUI->setUI(MainUI::UI_1);
    enterInnerCity();
    Game::instance->mainUI->switchMapBtnSkin();
    tellServer(GameType::INNER_CITY);
}

void CityManager::switchCity()
{
    // With a scene ID that is neither of the two, nothing changes and nothing is sent.
    if (App::sceneID == GameType::WORLD_MAP) {
        Game::instance->removeMap();
        Game::instance->mainUI->setUI(MainUI::UI_1);
        enterInnerCity();
        tellServer(GameType::INNER_CITY);
    } else if (App::sceneID == GameType::INNER_CITY) {
        _sceneManager.mainScene->removeCity();
        Game::instance->mainUI->setUI(MainUI::UI_3);
        Game::instance->showMap();
        App::sceneID = GameType::WORLD_MAP;
        tellServer(GameType::WORLD_MAP);
        SoundManager::getInstance().playBgSoundByType(SoundManager::MAP);
        if (FirstGuideManager::isFirst(GuideStep::WORLD_MAP)) {
            FirstGuideManager::tag = GuideStep::WORLD_MAP;
            FirstGuideManager::getInstance().show(GuideStep::S24, 1);
        }
    }
}

// Camera.

void CityManager::move2XY(double x, double y, double seconds, std::function<void()> done)
{
    InnerCity* city = innerCity;
    const double top = MainUI::PADDING_TOP * App::getScaleX(), bottom = MainUI::PADDING_BOTTOM * App::getScaleX();
    // The left edge can't go right of 0, nor the right edge left of the screen's. With a city 2000
    // wide on a stage of 800, x stays within -1200 and 0: 50 becomes 0, -1500 becomes -1200.
    x = std::max(std::min(x, 0.0), App::STAGE_WIDTH - city->width());
    y = std::max(std::min(y, top), App::STAGE_HEIGHT - city->height() - bottom);
    // A running tween would go on writing x and y and drag the city away from the new place, so it
    // ends even before an immediate move.
    Tween::stopAll(city);
    if (!(seconds > 0))
        return city->moveTo(x, y);
    Tween::to(city, seconds)
        .value(city->x(), x, [city](double at) { city->setX(at); })
        .value(city->y(), y, [city](double at) { city->setY(at); })
        .ease(Ease::QuadOut)
        .onComplete(std::move(done));
}

void CityManager::move2Building(int pos, double seconds, std::function<void()> done)
{
    Point place = BaseCity::gridXY(pos);
    if (pos == BuildingPosition::WALL) // its front lies far from its corner
        place = {place.x + 154, place.y + 250};
    // The city moves against the plot. A plot at 400 with half a width of 50, at scale 1 on a
    // stage of 800, gives -450 + 400 = -50, which puts its middle at 400. Plots near the border
    // end up off centre, because move2XY limits the result.
    move2XY((-place.x - BuildingGrid::GRID_WIDTH / 2) * innerCity->scaleX() + App::STAGE_WIDTH / 2,
            (-place.y - BuildingGrid::GRID_HEIGHT / 2) * innerCity->scaleY() + App::STAGE_HEIGHT / 2, seconds, std::move(done));
}

// Moving buildings.

void CityManager::startMoveBuilding()
{
    _sceneManager.mainScene->removeCity();
    moveBuildingContainer = Game::instance->gameLayer->addNew<MoveBuildingContainer>();
    takeView(*moveBuildingContainer, *innerCity);
    _sceneManager.buildingManager->movingCity = moveBuildingContainer;
}

void CityManager::stopMoveBuilding()
{
    // The member is emptied first, so a repeated call finds null and returns.
    const auto copy = std::exchange(moveBuildingContainer, nullptr);
    if (!copy)
        return;
    _sceneManager.buildingManager->movingCity = nullptr;
    // The view must be read from the copy before it is disposed of.
    takeView(*innerCity, *copy);
    copy->dispose();
}

} // namespace game
