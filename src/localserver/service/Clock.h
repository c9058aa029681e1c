#pragma once

#include <cstdint>
#include <string>

namespace server {

/// Server time in milliseconds since 1970. Runs with the loop's clock.
std::int64_t now();

/// As long as it lives, `now()` is that time. What was due while nobody could serve it happens as if it were then, and
/// all that follows from it is reckoned from there.
class Moment {
public:
    explicit Moment(std::int64_t time);
    ~Moment();
    Moment(const Moment&) = delete;
    /// Since `now()`: nothing but for such a moment.
    static std::int64_t passed();
};

/// Days are those of the calendar where the server runs, which is beside its player. They are numbered from 1970 on.
std::int64_t today();
/// Whether it is the day noted, or that day lies ahead, as after a journey to the west: what is given once a day was given.
bool isToday(double noted);
/// When a day begins: mostly, but not everywhere and always, 24 hours after the last.
std::int64_t startOf(std::int64_t day);
/// As players read it.
std::string localTime(std::int64_t time);

/// Server time never goes back: a saved game may come from a run whose clock stood later.
void startClock();
void notBefore(std::int64_t time);

} // namespace server
