#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// Hero training.
class ExploreManager : public BaseManager {};

} // namespace game
