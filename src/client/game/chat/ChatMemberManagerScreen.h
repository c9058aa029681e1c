#pragma once

#include "client/Manager/ChatRoomManager.h"
#include "client/game/chat/TalkScreen.h"

namespace rt {
class List;
}

namespace game {

/// The members of a chat room, and the ways into it and out of it.
class ChatMemberManagerScreen : public ChatBaseScreen {
public:
    static void open(const Ref<ChatRoomData>& room);

    void applyProperties(const Value& properties) override { chatRoomData = properties["chatRoomData"].native<ChatRoomData>(); }

    Ref<ChatRoomData> chatRoomData;

protected:
    void assetsLoaded() override;

private:
    void createBar(double y);
    void ask(const char* question, int head) const;
    void showMembers();
    void takeQuit(const Value& data);

    Ref<List> list_;
};

} // namespace game
