#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class NotifierNum;

/// The hub's friends.
class ChatPanelFriend : public Container {
public:
    explicit ChatPanelFriend(double height) : height_(height) {}

protected:
    void made() override;

private:
    void showFriends();
    void showRequests();

    const double height_;
    Ref<List> list_;
    Ref<Label> empty_;
    Ref<NotifierNum> requests_; ///< leads on from the number on the tab
};

} // namespace game
