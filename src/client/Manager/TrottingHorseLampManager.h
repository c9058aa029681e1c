#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The scrolling marquee.
class TrottingHorseLampManager : public BaseManager {};

} // namespace game
