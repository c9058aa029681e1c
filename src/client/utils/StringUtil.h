#pragma once

#include <string>

namespace game {

class StringUtil {
public:
    /// For `TextInput::setRestrict`: letters, digits and "_" in any script.
    static constexpr const char* NO_PUNCTUATION = R"(^ `~!@#$%\^&*()+=\-|{}[]<>'":;\\,./?)";

    /// Hours, minutes and seconds of a whole number of seconds, as "01:01:01".
    static std::string secondFormat(int seconds);
};

} // namespace game
