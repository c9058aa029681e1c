#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The player's power on the HUD.
class PropertyBtn : public Container {
public:
    double num() const { return num_; }
    void setNum(double num) { num_ = num; }

private:
    double num_ = 0;
};

} // namespace game
