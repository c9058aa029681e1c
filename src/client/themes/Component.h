#pragma once

#include "client/Using.h"
#include "runtime/display/Geometry.h"

namespace game {

/// Style names and nine-slice grids of the theme.
class Component {
public:
    static constexpr Rect WARNING{39, 39, 3, 3};
    static constexpr const char* CUSTOM_MAIL_INPUT = "custom_mail_input";
};

} // namespace game
