#include "localserver/service/Clock.h"

#include <algorithm>

#include "runtime/core/Loop.h"

namespace server {

namespace {
std::int64_t ahead = 0; // of the loop's clock
}

std::int64_t now() { return rt::Loop::get().wallNow() + ahead; }
std::int64_t today() { return now() / 86'400'000; }

void startClock() { ahead = 0; }

void notBefore(std::int64_t time) { ahead += std::max<std::int64_t>(0, time - now()); }

} // namespace server
