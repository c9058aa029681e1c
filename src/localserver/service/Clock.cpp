#include "localserver/service/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "runtime/core/Loop.h"

namespace server {

namespace {

std::int64_t ahead = 0;  // of the loop's clock
std::int64_t latest = 0; // that anybody was told
std::int64_t moment = 0; // that is made up for

std::tm local(std::int64_t time)
{
    const std::time_t seconds = time / 1000;
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return parts;
}

std::int64_t dayOf(std::int64_t time)
{
    using namespace std::chrono;
    const std::tm date = local(time);
    const year_month_day day{year(date.tm_year + 1900), month(static_cast<unsigned>(date.tm_mon + 1)),
                             std::chrono::day(static_cast<unsigned>(date.tm_mday))};
    return sys_days(day).time_since_epoch().count();
}

std::int64_t clockTime()
{
    const std::int64_t time = rt::Loop::get().wallNow() + ahead;
    if (time < latest) // the clock was set back, but players' countdowns go on
        ahead += latest - time;
    return latest = std::max(latest, time);
}

} // namespace

std::int64_t now() { return moment > 0 ? moment : clockTime(); }

Moment::Moment(std::int64_t time) { moment = time; }
Moment::~Moment() { moment = 0; }
std::int64_t Moment::passed() { return moment > 0 ? clockTime() - moment : 0; }

std::int64_t today() { return dayOf(now()); }
bool isToday(double noted) { return noted >= static_cast<double>(today()); }

std::int64_t startOf(std::int64_t day)
{
    // Sought rather than reckoned: where the clocks change at midnight, a day has none.
    constexpr std::int64_t kSecond = 1000, kDay = 86'400 * kSecond;
    std::int64_t before = (day - 1) * kDay, from = (day + 1) * kDay; // no place is a whole day off
    while (from - before > kSecond) {
        const std::int64_t middle = (before + from) / 2 / kSecond * kSecond;
        (dayOf(middle) < day ? before : from) = middle;
    }
    return from;
}

std::string localTime(std::int64_t time)
{
    const std::tm parts = local(time);
    char text[32];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M", &parts)};
}

void startClock() { ahead = latest = 0; }

void notBefore(std::int64_t time) { ahead += std::max<std::int64_t>(0, time - now()); }

} // namespace server
