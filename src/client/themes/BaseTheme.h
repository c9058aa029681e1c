#pragma once

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// The looks of the toolkit's controls.
class BaseTheme : public Object {};

} // namespace game
