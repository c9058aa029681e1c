#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace game {

class NotifierNum;
/// Friends and private chats, with the number of news.
class FriendBtn : public IMainUIActivityButton {
public:
    /// The badge; hidden at 0.
    void updateNotiNum(int num);

protected:
    void made() override;

private:
    Ref<NotifierNum> badge_;
};

} // namespace game
