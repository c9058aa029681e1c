/*
 * Listens on the city for taps on plots and on what stands there, records the selection in the
 * building manager, and then opens the window that fits. The selection has to come first, because
 * the windows read it. Obstacles arrive through the same event as buildings and branch off by
 * their state.
 */
#include "client/game/city/MainScene.h"

#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/AccurateHitTester.h"
#include "client/game/city/BaseBuilding.h"
#include "client/game/city/BaseCity.h"
#include "client/game/city/BuildingEvent.h"
#include "client/game/city/BuildingView.h"
#include "client/game/city/GarbageState.h"
#include "client/game/city/GridEvent.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/vo/record/Records.h"

namespace game {

class GarbageScreen;

namespace {

SceneManager& managers() { return SceneManager::getInstance(); }

/// The windows read what is selected.
BuildingManager& select(int cityId, int pos, int buildingId)
{
    // Taps on plots, buildings and obstacles all pass through here, so one call covers hiding the
    // arrow.
    managers().questManager->hideQuestGuideArrow();
    BuildingManager& manager = *managers().buildingManager;
    manager.clickCityId = cityId;
    manager.clickPos = pos;
    manager.clickBuildingId = buildingId;
    return manager;
}

} // namespace

MainScene::MainScene() { AccurateHitTester::initGridRes(); }
void MainScene::enterCity(const Ref<BaseCity>& city)
{
    city->on(GridEvent::CLICK_GRID, this, &MainScene::clickGrid);
    city->on(BuildingEvent::CLICK_BUILDING, this, &MainScene::clickBuilding);
    Game::instance->gameLayer->add(city);
    baseCity_ = city;
}

void MainScene::removeCity()
{
    // The member is emptied first, so a second call does nothing.
    if (const auto city = std::exchange(baseCity_, nullptr))
        city->removeFromParent();
}

void MainScene::clickGrid(Event& event)
{
    const int cityType = event.data["cityType"].toInt(), index = event.data["index"].toInt();
    // The -1 says that no building is selected; the plot is empty.
    select(cityType, index, -1).openGroundWindow(cityType, index);
}

void MainScene::clickBuilding(Event& event)
{
    const Ref<BuildingData> data = event.data.native<BuildingData>();
    // Done before the branch, so obstacles are recorded too; their id is a row of the obstacle
    // table, not a building type.
    BuildingManager& manager = select(data->cityID, data->pos, data->id);
    if (!data->isBuilding)
        return clickGarbage(data);
    manager.openBuildingWindow();
    SoundManager::getInstance().playEffect(RBuildings::get(data->id).soundeffect());
}

// A waiting reward is collected, a plot whose obstacle is gone acts like an empty one, and an
// obstacle that stands or is being cleared opens its screen.
void MainScene::clickGarbage(const Ref<BuildingData>& data)
{
    BuildingManager& manager = *managers().buildingManager;
    switch (data->state) {
    case GarbageState::STATE_2:
        data->state = GarbageState::STATE_3; // a second tap finds a free plot, whatever the server does
        SoundManager::getInstance().playEffect(SoundEffectID::id_01_buy);
        // The view reads the state from the building's data, so the new state must be set before
        // this redraw.
        baseCity_->getBuilding(data->pos)->buildingView->setImgSource();
        Game::instance->mainUI->showGarbageReward(data);
        break;
    case GarbageState::STATE_3:
        // Overwrites the obstacle's id that clickBuilding() has just stored, so the ground window
        // finds the same selection as after a tap on an empty plot.
        manager.clickBuildingId = -1;
        manager.openGroundWindow(data->cityID, data->pos);
        break;
    default: openGarbageScreen(data); SoundManager::getInstance().playEffect(SoundEffectID::id_26_clickWarehouse);
    }
}

void MainScene::openGarbageScreen(const Ref<BuildingData>& data)
{
    // The screen gets the obstacle under the key "buildingData", and its "complete" event closes
    // the navigation.
    managers().navManager->initNavigator(
        {{screen<GarbageScreen>(), true, {{"complete", NavManager::closeNav}}, Value::object({{"buildingData", data}})}});
}

} // namespace game
