#include "client/Manager/CityManager.h"

#include "client/App.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/InnerCity.h"
#include "client/game/city/MainScene.h"
#include "client/game/media/SoundManager.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"

namespace game {

CityManager::CityManager() : innerCity(make<InnerCity>()) {}
CityManager::~CityManager() = default;

void CityManager::reset()
{
    innerCity->reset();
}

void CityManager::enterInnerCity()
{
    _sceneManager.mainScene->enterCity(innerCity);
    App::sceneID = 1;
    SoundManager::getInstance().playBgSoundByType(SoundManager::MAIN_CITY);
}

void CityManager::toMainCity()
{
    Game::instance->removeMap();
    enterInnerCity();
    Conn::send(Protocol::C_SWITCH_CITY, Value::object({{"id", 1}}));
}

void CityManager::move2XY(double x, double y, double, std::function<void()> done)
{
    innerCity->moveTo(x, y);
    if (done)
        done();
}

} // namespace game
