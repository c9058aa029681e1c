#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The body lab's bonus.
class BodyLabManager : public BaseManager {};

} // namespace game
