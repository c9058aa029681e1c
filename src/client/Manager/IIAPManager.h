#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// What the game asks of the platform's store, whichever it is.
class IIAPManager : public BaseManager {
public:
    /// Starts asking the store for its products; called after every login.
    virtual void preloadProducts() = 0;
};

} // namespace game
