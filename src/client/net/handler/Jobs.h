#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

class QueueData;

/// Server lists of timed jobs, as several messages carry them.
class Jobs {
public:
    /// Puts what is peculiar to the kind into a job's sub-data.
    using Fill = std::function<void(QueueData& job, const Value& record)>;

    /// The kind's jobs become those of the list; without a list they stay.
    static void take(const Value& list, int type, const Fill& fill);

    // The kinds that come with more than one message.
    static void takeBullets(const Value& list);
    static void takeTraps(const Value& list);
    static void takeScouts(const Value& list);

    /// Asks the device to tell of the job's end.
    static void notify(const Value& record, const char* text, const Value& id, const char* tag);
};

} // namespace game
