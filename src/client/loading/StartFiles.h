#pragma once

#include <functional>
#include <string>

namespace game {

/// The data that the game needs before its managers: terrain, tap masks and the list of atlas groups.
class StartFiles {
public:
    /// `progress` goes from 0 to 1. `done` gets the path of a file that can't be read, or an empty text.
    static void load(std::function<void(double)> progress, std::function<void(const std::string& broken)> done);
    /// Tells the player. The start goes no further than the loading screen then.
    static void cannotRead(const std::string& path);
};

} // namespace game
