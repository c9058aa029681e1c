#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class SceneManager;

/// A container that knows the managers.
class BaseSprite : public Container {
public:
    BaseSprite();

protected:
    SceneManager& _sceneManager;
};

} // namespace game
