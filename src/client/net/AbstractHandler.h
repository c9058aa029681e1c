#pragma once

#include "client/core/SceneManager.h"

namespace game {

/// Writes the server's messages into the managers of one feature. A subclass registers its heads with
/// `ProcessMessage` when it is made, which is before any manager exists.
class AbstractHandler {
public:
    AbstractHandler() : _sceneManager(SceneManager::getInstance()) {}
    virtual ~AbstractHandler() = default;
    AbstractHandler(const AbstractHandler&) = delete;

protected:
    SceneManager& _sceneManager;
};

} // namespace game
