#pragma once

#include "client/game/comment/BaseCommentPop.h"

namespace game {

/// Asks whether the player likes the game.
class CommentPop : public BaseCommentPop {
public:
    CommentPop();

protected:
    void build() override;
    void rewarded() override { closePop(); }

private:
    void answer(bool likesIt);
};

} // namespace game
