#pragma once

#include <string>
#include <vector>

#include "client/game/map/vo/StartFinishPoint.h"
#include "runtime/display/Container.h"

namespace game {

/// The marches that walk over the map.
class TroopMoveSprite : public Container {
public:
    void setPositionArr(const std::vector<Ref<StartFinishPoint>>&) {}
    void removeByuid(const std::string& /*uid*/) {}
    void reset() {}
};

} // namespace game
