#pragma once

#include <string>

namespace game {

/// The picture of a research.
class TechIcon {
public:
    static std::string getTechIconPath(int index);
};

} // namespace game
