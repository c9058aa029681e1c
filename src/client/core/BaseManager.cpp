/*
 * Binds a manager to the shared `SceneManager` when it is constructed.
 */
#include "client/core/BaseManager.h"

#include "client/core/SceneManager.h"

namespace game {

BaseManager::BaseManager() : _sceneManager(SceneManager::getInstance()) {}

} // namespace game
