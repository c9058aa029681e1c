#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Heads a section of a screen.
class TitleBar : public Container {
public:
    explicit TitleBar(const std::string& title);
};

} // namespace game
