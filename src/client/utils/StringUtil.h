#pragma once

#include <string>

namespace game {

class StringUtil {
public:
    /// Hours, minutes and seconds of a whole number of seconds, as "01:01:01".
    static std::string secondFormat(int seconds);
};

} // namespace game
