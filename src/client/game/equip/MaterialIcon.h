#pragma once

#include <string>

namespace game {

/// The picture of a material.
class MaterialIcon {
public:
    static std::string getMaterialIconPath(int index);
};

} // namespace game
