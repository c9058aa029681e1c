#pragma once

#include "client/Using.h"
#include "runtime/core/Loop.h"

namespace game {

/// The server's clock, in milliseconds. Before the first `sync` it counts from the start of the application.
class TimeSync {
public:
    static inline double serverTime = 0;
    static inline double startTime = 0; ///< local clock at the last sync

    static void sync(double time)
    {
        serverTime = time;
        startTime = static_cast<double>(Loop::get().now());
    }
    static double now() { return serverTime + (static_cast<double>(Loop::get().now()) - startTime); }
};

} // namespace game
