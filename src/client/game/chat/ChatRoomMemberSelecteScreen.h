#pragma once

#include "client/Manager/ChatRoomManager.h"
#include "client/game/chat/TalkScreen.h"

namespace rt {
class Check;
class Label;
class List;
class TextInput;
} // namespace rt

namespace game {

/// Chooses friends for a new chat room, or for one that there is.
class ChatRoomMemberSelecteScreen : public ChatBaseScreen {
public:
    /// Null creates a room.
    static void open(const Ref<ChatRoomData>& room);

    void applyProperties(const Value& properties) override;

    bool isCreate = false;
    Ref<ChatRoomData> chatRoomData;

protected:
    void assetsLoaded() override;

private:
    double createNameBlock(double y);
    void createList(double y, double height);
    void createBar(double y);
    void showFriends(bool first);
    void selectAll();
    void evaluate();
    void send();
    bool canCome(const Value& entry) const;
    Value chosen() const;

    Ref<TextInput> name_; ///< null where the room has one
    Ref<List> list_;
    Ref<Label> empty_;
    Ref<Check> all_;
    Ref<Button> button_;
};

} // namespace game
