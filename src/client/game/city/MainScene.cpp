#include "client/game/city/MainScene.h"

#include "client/game/Game.h"
#include "client/game/city/AccurateHitTester.h"
#include "client/game/city/InnerCity.h"

namespace game {

MainScene::MainScene()
{
    AccurateHitTester::initGridRes();
}

void MainScene::enterCity(Ref<InnerCity> city)
{
    Game::instance->gameLayer->add(city);
}

} // namespace game
