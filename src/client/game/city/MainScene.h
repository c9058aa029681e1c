#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

class BaseCity;
class BuildingData;

/// Puts the city on the game layer and turns taps in it into windows.
class MainScene : public EventDispatcher {
public:
    MainScene();

    void enterCity(const Ref<BaseCity>& city);
    /// Takes the city off the screen. It goes on living.
    void removeCity();
    void openGarbageScreen(const Ref<BuildingData>& data);

private:
    void clickGrid(Event& event);
    void clickBuilding(Event& event);
    void clickGarbage(const Ref<BuildingData>& data);

    Ref<BaseCity> baseCity_; ///< null while the world map is shown
};

} // namespace game
