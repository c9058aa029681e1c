/*
 * Turns Unix seconds into short texts: split() checks the range and breaks the time up with the
 * clock it is given, and the public methods join the parts or return an empty text when there are
 * none.
 */
#include "client/utils/Dates.h"

#include <cmath>
#include <cstdio>
#include <ctime>
#include <optional>

namespace game {
namespace {

constexpr double kLatest = 253402300799; // the end of the year 9999

using Clock = std::tm* (*)(const std::time_t*, std::tm*);

std::optional<std::tm> split(double seconds, Clock clock)
{
    std::tm parts{};
    // The negated comparison also turns NaN away, since NaN <= kLatest is false.
    if (!(std::abs(seconds) <= kLatest))
        return {};
    // Rounds down before 1970 as well: -0.5 becomes -1, where a plain cast would give 0.
    const auto whole = static_cast<std::time_t>(std::floor(seconds));
    return clock(&whole, &parts) ? std::optional(parts) : std::nullopt;
}

std::string dayOf(const std::tm& date)
{
    // A tm counts months from 0 and years from 1900, so 2 and 116 give "3" and "2016".
    return std::to_string(date.tm_mday) + "/" + std::to_string(date.tm_mon + 1) + "/" + std::to_string(date.tm_year + 1900);
}

} // namespace

std::string Dates::dateTime(double seconds)
{
    const auto date = split(seconds, &localtime_r);
    return date ? dayOf(*date) + "/" + std::to_string(date->tm_hour) + ":" + std::to_string(date->tm_min) : "";
}

std::string Dates::day(double seconds)
{
    const auto date = split(seconds, &localtime_r);
    return date ? dayOf(*date) : "";
}

std::string Dates::time(double seconds)
{
    const auto date = split(seconds, &localtime_r);
    if (!date)
        return "";
    char text[8];
    // The remainders hold each number to two digits, which keeps the text within the buffer.
    std::snprintf(text, sizeof text, "%02d:%02d", date->tm_hour % 24, date->tm_min % 60);
    return text;
}

std::string Dates::utcDay(double seconds)
{
    const auto date = split(seconds, &gmtime_r);
    return date ? std::to_string(date->tm_year + 1900) + "/" + std::to_string(date->tm_mon + 1) + "/" +
                      std::to_string(date->tm_mday)
                : "";
}

} // namespace game
