#pragma once

#include "client/game/window/screens/UseBuildingItemScreen.h"

namespace game {

/// Uses or sells the items of one effect.
class UseItemScreen : public UseBuildingItemScreen {
protected:
    Value items() const override;
    bool usableHere(const Value&) const override { return true; }
};

} // namespace game
