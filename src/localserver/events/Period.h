#pragma once

#include <cstdint>

#include "localserver/Using.h"

namespace server {

/// A run of an event with the pause after it. Which one it is follows from the clock and the event's row alone.
struct Period {
    std::int64_t number = 0;                   ///< counted since 1970
    std::int64_t start = 0, end = 0, next = 0; ///< milliseconds; the pause lasts from `end` to `next`

    static Period at(const Value& event, std::int64_t time);
    static Period of(const Value& event, std::int64_t number);

    bool isOpen(std::int64_t time) const { return time >= start && time < end; }
    /// How much of the run is over, from 0 to 1.
    double passed(std::int64_t time) const;
};

} // namespace server
