#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// What the player sets on this device: sound and language. Below it, what game this is.
class OptionScreen : public BaseScreen {
public:
    OptionScreen();

protected:
    void initLayout() override { setLayout(Layout::vertical()); }
    void assetsLoaded() override;

private:
    void addSound();
    void addGameInfo();
    void exportLog();
};

} // namespace game
