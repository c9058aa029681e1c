#pragma once

#include <optional>

#include "runtime/display/Stage.h"

namespace pilot {

/// A plot of the city, or of its copy while buildings are moved.
struct Plot {
    bool exists = false;
    rt::Point middle;               ///< on the stage
    std::optional<rt::Point> touch; ///< where a tap reaches it; nothing while it is out of sight or covered
};

Plot plotOn(rt::Stage& stage, int pos);

} // namespace pilot
