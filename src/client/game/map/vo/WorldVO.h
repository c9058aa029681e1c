#pragma once

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The world's terrain.
class WorldVO {
public:
    static inline Value bottomMapData;               ///< template number by block: [x][y]
    static inline Value screenDic = Value::object(); ///< cells of each template, "screen0", "screen1", ...
};

} // namespace game
