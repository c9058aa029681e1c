#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// The switch of the settings. Its pictures are in the atlas "more".
class ToggleBtn : public ToggleButton {
public:
    explicit ToggleBtn(bool on);

    /// A line of settings: what it is about, and its switch.
    static Ref<Container> row(const std::string& text, bool on, std::function<void()> pressed);

protected:
    void made() override;
};

} // namespace game
