#pragma once

#include <functional>

#include "client/core/BaseManager.h"

namespace game {

class InnerCity;

/// Owns the city scene and switches between it and the world map.
class CityManager : public BaseManager {
public:
    CityManager();
    ~CityManager() override;

    Ref<InnerCity> innerCity;

    void reset() override;
    void enterInnerCity();
    void toMainCity();
    /// Moves the city's top-left corner there, as far as the screen's edges allow.
    void move2XY(double x, double y, double seconds = 0, std::function<void()> done = {});
};

} // namespace game
