#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// The graveyard of executed captives, in the town.
class CemeteryBtn : public Container {
protected:
    void made() override;
};

} // namespace game
