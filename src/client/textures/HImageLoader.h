#pragma once

#include "client/Using.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

/// The toolkit's loader already tells its texture.
using HImageLoader = ImageLoader;

} // namespace game
