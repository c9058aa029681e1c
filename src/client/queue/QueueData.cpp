#include "client/queue/QueueData.h"

#include "runtime/core/Loop.h"

namespace game {

void QueueData::setETime(double left)
{
    eTime_ = left;
    startTime_ = static_cast<double>(Loop::get().now());
}

} // namespace game
