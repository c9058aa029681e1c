#pragma once

#include <map>

#include "client/Using.h"
#include "client/game/mainUI/FlyItem.h"
#include "runtime/display/Container.h"

namespace game {

class BuildingData;

/// What a cleared obstacle gives flies from its plot to where the HUD shows it. Then it is claimed.
class FlyIconLayer : public Container {
public:
    void start(const BuildingData& data);

protected:
    void made() override;

private:
    void fly(int kind, int pos, Point from);
    void arrived(int pos);

    std::map<int, int> flying_; ///< icons by plot
};

} // namespace game
