#pragma once

#include <string>

namespace game {

/// Dates of Unix times in seconds, as the game writes them. A time outside the calendar gives no text.
class Dates {
public:
    // On the player's clock
    static std::string dateTime(double seconds); ///< "7/3/2016/9:5", the day first
    static std::string day(double seconds);      ///< "7/3/2016"
    static std::string time(double seconds);     ///< "09:05"
    // The same day for everybody
    static std::string utcDay(double seconds); ///< "2016/3/7"
};

} // namespace game
