#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The HUD's stamina bar.
class HealthBtn : public Container {
public:
    void updateProgressBar() {}
};

} // namespace game
