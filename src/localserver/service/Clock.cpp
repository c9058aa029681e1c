#include "localserver/service/Clock.h"

#include <algorithm>

#include "runtime/core/Loop.h"

namespace server {

namespace {
constexpr std::int64_t kDay = 86'400'000;
std::int64_t ahead = 0; // of the loop's clock
} // namespace

std::int64_t now() { return rt::Loop::get().wallNow() + ahead; }
std::int64_t today() { return now() / kDay; }
std::int64_t tomorrow() { return (today() + 1) * kDay; }

void startClock() { ahead = 0; }

void notBefore(std::int64_t time) { ahead += std::max<std::int64_t>(0, time - now()); }

} // namespace server
