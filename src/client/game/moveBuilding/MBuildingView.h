#pragma once

#include "client/game/city/BuildingView.h"

namespace rt {
class Tween;
}

namespace game {

/// A building or obstacle while buildings are moved. It hops when it is tapped.
class MBuildingView : public BuildingView {
public:
    explicit MBuildingView(BaseBuilding* building);

    void accurateTouchEvent() override;

private:
    Ref<Tween> tween_;
};

} // namespace game
