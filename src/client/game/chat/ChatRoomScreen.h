/*
 * Declares a talk screen for a single room, which `applyProperties` must set before the assets
 * load, since the overrides work with its uid.
 */
#pragma once

#include "client/Manager/ChatRoomManager.h"
#include "client/game/chat/TalkScreen.h"

namespace game {

/// What is said in a chat room.
class ChatRoomScreen : public TalkScreen {
public:
    static void open(const Ref<ChatRoomData>& room);

    void applyProperties(const Value& properties) override { chatRoomData = properties["chatRoomData"].native<ChatRoomData>(); }

    Ref<ChatRoomData> chatRoomData;

protected:
    void assetsLoaded() override;
    void showStored() override;
    bool speak(const std::string& text) override;
    void touched(const Ref<ChatItemVO>& line) override;

private:
    void showTitle();
    void takeLines(const ChatItemVO::Lines& lines, bool first);

    // Null until `assetsLoaded` has run with a room.
    Ref<TitleBar> strip_;
};

} // namespace game
