#pragma once

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace game {

/// One timed job.
class QueueData : public Object {
public:
    int type() const { return type_; }
    void setType(int type) { type_ = type; }
    double eTime() const { return eTime_; }
    /// Milliseconds left from now.
    void setETime(double left);
    double startTime() const { return startTime_; } ///< local clock when `eTime` was set

    double totalTime = 0; ///< milliseconds
    int state = 1;        ///< 1 running, 2 finished

private:
    int type_ = 0;
    double eTime_ = 0;
    double startTime_ = 0;
};

} // namespace game
