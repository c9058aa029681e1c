#pragma once

#include <cstdint>

namespace server {

/// Server time in milliseconds since 1970. Runs with the loop's clock.
std::int64_t now();
std::int64_t today();    ///< days since 1970
std::int64_t tomorrow(); ///< when the next day begins

/// Server time never goes back: a saved game may come from a run whose clock stood later.
void startClock();
void notBefore(std::int64_t time);

} // namespace server
