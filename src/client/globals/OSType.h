#pragma once

namespace game {

/// What `App::os` can be.
class OSType {
public:
    static constexpr const char* Windows = "Windows";
    static constexpr const char* IOS = "IOS";
    static constexpr const char* Android = "Android";
};

} // namespace game
