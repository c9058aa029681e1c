#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// One notice. `icon` is a picture's path or a texture.
class FloatNoticeData {
public:
    std::string title;
    std::string content;
    Value icon;
    int type = 0; ///< id of a `floatNotice` row
    int priority = 0;
};

} // namespace game
