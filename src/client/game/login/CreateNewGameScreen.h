#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// Starts a new game on a server of the player's choice.
class CreateNewGameScreen : public BaseScreen {
public:
    CreateNewGameScreen();

protected:
    void assetsLoaded() override;

private:
    void addBottomBar();
    void showServers();
    void serverSelected(Event& event);
    void createNewGame();

    Value rows_ = Value::list();
    Ref<List> list_;
    Ref<Button> okBtn_;
};

} // namespace game
