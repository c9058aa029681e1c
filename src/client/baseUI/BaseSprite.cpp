/*
 * Binds the shared SceneManager to every BaseSprite at construction.
 */
#include "client/baseUI/BaseSprite.h"

#include "client/core/SceneManager.h"

namespace game {

BaseSprite::BaseSprite() : _sceneManager(SceneManager::getInstance()) {}

} // namespace game
