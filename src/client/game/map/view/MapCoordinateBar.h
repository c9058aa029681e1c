#pragma once

#include "client/game/map/vo/WorldStaticData.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace game {

/// Tells where the camera is while the map moves.
class MapCoordinateBar : public Container {
public:
    MapCoordinateBar();

    void setCoord(GridPoint tile);
    void show();
    void hide();

private:
    Ref<TextField> text_;
};

} // namespace game
