#pragma once

#include "client/game/comment/BaseCommentPop.h"

namespace game {

/// Thanks, and tells where to complain.
class CommentPop2 : public BaseCommentPop {
public:
    CommentPop2();

protected:
    void build() override;

private:
    void openFeedback();
};

} // namespace game
