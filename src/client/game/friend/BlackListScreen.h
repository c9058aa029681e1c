#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// Those whom the player doesn't want to hear.
class BlackListScreen : public BaseScreen {
public:
    BlackListScreen();

protected:
    void assetsLoaded() override;

private:
    void showPlayers();

    Ref<List> list_;
    Ref<Label> empty_;
};

} // namespace game
