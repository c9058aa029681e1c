#pragma once

#include <string>

#include "client/core/BaseScreen.h"
#include "runtime/controls/Screen.h"

namespace game {

/// Stands where a part of the game will open, under its title and its id.
class ClosedScreen : public BaseScreen {
public:
    ClosedScreen();

    /// Without a way back the back button closes the window.
    static void open(const std::string& id, const std::string& title, ScreenItem::Action back = {});
    /// The same in place of a pop-up.
    static void tell();

    void applyProperties(const Value& properties) override { setTitle(properties["title"].toText()); }

protected:
    void assetsLoaded() override;
};

} // namespace game
