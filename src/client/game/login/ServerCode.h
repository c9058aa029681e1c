#pragma once

#include <string>

namespace game {

/// The editions as the account service knows them.
class ServerCode {
public:
    static constexpr const char* Marrowgate = "6";
    static constexpr const char* Ashvale = "14";
    static constexpr const char* Grimhollow = "16";
    static constexpr const char* test = "17";
    static constexpr const char* Kestrelle = "18";

    /// The running edition's; empty for an unknown application id.
    static std::string getCode();
};

} // namespace game
