#pragma once

#include <functional>

#include "client/core/BaseManager.h"

namespace game {

class BaseCity;
class InnerCity;
class MoveBuildingContainer;

/// Owns the city scene, moves its camera, and switches between it and the world map.
class CityManager : public BaseManager {
public:
    CityManager();

    Ref<InnerCity> innerCity;
    Ref<MoveBuildingContainer> moveBuildingContainer; ///< only while buildings are moved

    BaseCity* getCity() const;

    void reset() override;
    void enterInnerCity();
    /// From the city to the map or back; nothing before the first login has completed.
    void switchCity();
    /// To the city, whatever is shown.
    void toMainCity();

    /// Moves the city's top-left corner there, as far as the screen's edges allow. Without a time it is
    /// there at once, and `done` isn't called.
    void move2XY(double x, double y, double seconds = 0, std::function<void()> done = {});
    /// Brings the middle of a plot to the middle of the screen.
    void move2Building(int pos, double seconds, std::function<void()> done = {});

    /// The copy in which buildings are moved takes the city's place, and gives it back.
    void startMoveBuilding();
    void stopMoveBuilding();
};

} // namespace game
