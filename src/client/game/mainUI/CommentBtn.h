#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

/// Asks the player to rate the game.
class CommentBtn : public IMainUIActivityButton {
protected:
    void made() override;
    void trigger() override;
};

} // namespace game
