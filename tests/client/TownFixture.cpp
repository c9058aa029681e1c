/*
 * Builds the game up to its HUD on top of the base fixture, with the tables read from the
 * application's own data, and lets tests add buildings straight from records.
 */
#include "TownFixture.h"

#include "client/Manager/BuildingManager.h"
#include "client/hotUpdate/Database.h"

namespace game {

void TownFixture::SetUp()
{
    GameFixture::SetUp();
    App::database = *database::decode(*Files::read(Files::Root::Application, "assets/data.bytes"));
    App::database.set("word", Value());
    managers.reset();
    game->initMainUI();
    // Taken after the reset, so that it is the manager the HUD was built with.
    buildings = managers.buildingManager;
    watchRequests();
}

void TownFixture::TearDown()
{
    // Let go before the base fixture takes the game down.
    buildings = nullptr;
    GameFixture::TearDown();
}

void TownFixture::addBuilding(const Value& record)
{
    const auto building = BuildingManager::formatBuildingData(record);
    building->isBuilding = true;
    SceneManager::getInstance().buildingManager->addOrUpdateBuilding(building);
}

} // namespace game
