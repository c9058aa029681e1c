#include "rules/Costs.h"

#include "runtime/data/Numbers.h"

namespace rules {

std::int64_t shorten(double seconds, double bonus) { return rt::num::toInt64(rt::num::whole(seconds / (1 + bonus))); }

} // namespace rules
