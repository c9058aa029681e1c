#pragma once

#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The footprints of all marches.
class TroopPathSprite : public Container {
public:
    std::vector<Value> positionArr;

    /// Draws those in sight anew.
    void renderPath() {}
    void reset() {}
};

} // namespace game
