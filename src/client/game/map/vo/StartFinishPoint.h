#pragma once

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// The way of one march over the map.
class StartFinishPoint : public Object {
public:
    /// Measures that follow from the world's.
    static void initStaticData() {}
};

} // namespace game
