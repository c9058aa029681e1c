#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The items that the player owns.
class ItemHandler : public AbstractHandler {
public:
    ItemHandler();
};

} // namespace game
