#pragma once

#include <array>

#include "client/game/chat/TalkScreen.h"

namespace game {

class ChatPanelTabs;

/// The hub from which every talk is reached: chats, friends and rooms.
class ChatPanel : public ChatBaseScreen {
public:
    enum Tab { CHATS = 0, FRIENDS = 1, ROOMS = 2 };
    static inline int index = CHATS; ///< the tab that shows next

    /// Shows the friends, over whatever is open.
    static void openFriends();

protected:
    void made() override;
    void assetsLoaded() override;

private:
    void startRenameGuide() const;
    void changeTabs();

    Ref<ChatPanelTabs> tabs_;
    std::array<Ref<Container>, 3> panes_; ///< those that aren't shown go on listening
};

} // namespace game
