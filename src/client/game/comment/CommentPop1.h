#pragma once

#include "client/game/comment/BaseCommentPop.h"
#include "runtime/controls/Button.h"

namespace game {

/// Thanks with a gift, claimed as it opens, and leads to the store's page.
class CommentPop1 : public BaseCommentPop {
public:
    CommentPop1();

protected:
    void build() override;

private:
    void rate();

    Ref<Button> rate_;
};

} // namespace game
