#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The server's store catalogue and offers.
class PayManager : public BaseManager {};

} // namespace game
