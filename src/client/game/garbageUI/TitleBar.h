#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Heads a section of the obstacle's screen.
class TitleBar : public Container {
public:
    explicit TitleBar(const std::string& title);
};

} // namespace game
