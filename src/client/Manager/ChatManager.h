#pragma once

#include <array>
#include <string>

#include "client/core/BaseManager.h"
#include "client/vo/ChatItemVO.h"

namespace game {

/// The recent chat lines of the world, of the alliance, and of the private talk that is open.
class ChatManager : public BaseManager {
public:
    // With `{msg: [ChatItemVO, ...]}`, the lines that came.
    static constexpr const char* RECEIVE_NEW_CHAT = "receiveNewChatData";                ///< world, alliance, and what is shared
    static constexpr const char* RECEIVE_PRIVATE_NEW_CHAT = "receivePrivateNewChatData"; ///< also when there are none

    static constexpr std::size_t MAX_CHAT_ITEM = 50; ///< a channel that reaches it
    static constexpr std::size_t DEL_CHAT_NUM = 20;  ///< loses so many, the oldest

    std::array<ChatItemVO::Lines, 3> contents; ///< by channel
    /// Shared battle reports that were looked at, by uid.
    Value shareBattleLogMailInfoManager = Value::object();

    ChatManager();
    /// The shared reports stay.
    void reset() override { contents = {}; }

    // Lines as the server sends them
    /// Of what is shared a message holds one.
    void addContents(const Value& lines, int shareType = ChatItemVO::SHARE_NONE);
    void addPrivateContent(const Value& lines);
    // What the player says, see `ChatItemVO::mine`, before it is sent
    void addMyMsg(const Value& line) { announce(RECEIVE_NEW_CHAT, {ChatItemVO::of(line)}); }
    void addPrivateMsg(const Value& line) { announce(RECEIVE_PRIVATE_NEW_CHAT, {ChatItemVO::of(line)}); }

    /// Somebody was blocked.
    void dropBlocked();
    void clearPrivateContent();
    /// The player has left the alliance, or come to another.
    void forgetAllianceTalk();
    /// The newest line of a channel that somebody spoke, or null.
    Ref<ChatItemVO> getLastContent(int channel) const;

    /// Shows a battle report that somebody shared.
    void showBattleLogScene(const std::string& mailId);

private:
    bool store(const Ref<ChatItemVO>& line);
    void announce(const char* event, const ChatItemVO::Lines& lines);
};

} // namespace game
