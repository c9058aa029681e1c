#pragma once

#include <string>

namespace game {

class UUID {
public:
    /// A new id of 36 characters, made on this device.
    static std::string create();
};

} // namespace game
