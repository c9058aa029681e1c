#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

class SceneManager;

/// Keeps the state of one feature for the current login and announces its changes as events.
class BaseManager : public EventDispatcher {
public:
    BaseManager();

    /// Drops what the previous login left. Runs before every login, with the static database loaded.
    virtual void reset() {}

protected:
    SceneManager& _sceneManager;
};

} // namespace game
