#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace game {

/// Heads a section of a screen.
class TitleBar : public Container {
public:
    explicit TitleBar(const std::string& title = {}, double size = 22);

    void setTitle(std::string title);

private:
    Ref<TextField> title_;
};

} // namespace game
