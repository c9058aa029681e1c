#pragma once

namespace rt {}

/// The game's own code. It speaks of the runtime's things without a prefix.
namespace game {
using namespace rt;
}
