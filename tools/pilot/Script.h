#pragma once

#include "Pilot.h"

namespace pilot {

/// Plays a script and compares the answers. Returns the number of failures, told on standard error.
///
/// A line is a command; one that starts with "=" is an object that the answer above must hold, key by key.
/// Without it the answer must be "ok". `restart` quits the game and starts it again as the same player.
int check(const std::string& path, const Options& options);

} // namespace pilot
