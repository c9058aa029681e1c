#pragma once

#include "client/Using.h"
#include "client/vo/ChatItemVO.h"
#include "runtime/controls/Control.h"

namespace rt {
class Button;
class NineSlice;
class TextField;
struct Touch;
} // namespace rt

namespace game {

class RoleIcon;

/// A line that somebody spoke: his portrait and a bubble, the player's own at the right.
class ChatItem : public Control {
public:
    /// Bubbles, with the item itself: the line of another player was tapped.
    static constexpr const char* CHAT_ITEM_TOUCH = "CHAT_ITEM_TOUCH";

    explicit ChatItem(Ref<ChatItemVO> line) : chatvo(std::move(line)) {}

    const Ref<ChatItemVO> chatvo;

protected:
    void made() override;
    void layout() override;

private:
    void createTitle();
    void createText();
    void createAge();
    void switchText();
    void onTouch(Event& event);
    void touched(const Touch& touch);
    void openShared() const;

    bool own_ = false, showsOriginal_ = false;
    Ref<RoleIcon> icon_;
    Ref<NineSlice> bubble_;
    Ref<TextField> title_, text_, age_, state_;
    Ref<Button> translate_; ///< null where there is one text only
};

/// What happened in a room: somebody came or went.
class ChatNoticeItem : public Container {
public:
    explicit ChatNoticeItem(const ChatItemVO& line);
};

} // namespace game
