#pragma once

#include "client/Using.h"
#include "runtime/controls/Control.h"

namespace game {

class TickList;

/// Those who ask to be the player's friends.
class FriendRequestContent : public Control {
public:
    explicit FriendRequestContent(double height) : height_(height) {}

protected:
    void initialize() override;

private:
    void showRequests();
    void answer(int type);

    const double height_;
    Ref<TickList> list_;
};

} // namespace game
