/*
 * Reckons periods from the clock alone by cutting time into equal cycles of a run and a pause.
 */
#include "localserver/events/Period.h"

#include <algorithm>

namespace server {

Period Period::of(const Value& event, std::int64_t number)
{
    const std::int64_t run = std::max(1, event["lengthtime"].toInt()) * 1000LL;
    const std::int64_t whole = run + std::max(0, event["coldtime"].toInt()) * 1000LL;
    return {number, number * whole, number * whole + run, (number + 1) * whole};
}

// Period 0 starts at 0, so its `next` is the length of a cycle; the run of at least a second keeps
// the divisor above zero. With 60 s of run and 30 s of pause, 200,000 ms lies in period 2, from
// 180,000 to 270,000.
Period Period::at(const Value& event, std::int64_t time) { return of(event, time / of(event, 0).next); }

double Period::passed(std::int64_t time) const
{
    return std::clamp(static_cast<double>(time - start) / static_cast<double>(end - start), 0.0, 1.0);
}

} // namespace server
