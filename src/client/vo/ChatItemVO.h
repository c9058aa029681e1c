#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

/// One chat line: spoken, a notice of a room (without `sender`), or something that was shared.
class ChatItemVO : public Object {
public:
    static constexpr int SHARE_NONE = 0;
    static constexpr int SHARE_BATTLE_LOG = 1;
    static constexpr int SHARE_POSITION = 2;

    using Lines = std::vector<Ref<ChatItemVO>>;

    std::int32_t channel = 0; ///< see `ChatChannel`
    std::string sender;       ///< name on display
    std::string senderusername;
    std::string to; ///< user name of whom a private line is for
    std::string content;
    std::string transContent; ///< the server's translation; empty without one
    std::int32_t vip = 0;
    std::int32_t icon = 0;
    std::string alliance; ///< the short tag
    std::string allianceID;
    std::int32_t time = 0; ///< server's clock, seconds
    std::string chatRoomUid;

    int shareType = SHARE_NONE;
    std::string fighter; ///< whose battle it was: not always that of who shares it
    std::string vsRole;  ///< the opponent
    std::int32_t battleLogX = 0, battleLogY = 0;
    std::string battleLogMailId;
    std::int32_t sharePostionX = 0, sharePostionY = 0;

    /// From a line of the server.
    static Ref<ChatItemVO> of(const Value& line, int shareType = SHARE_NONE);
    /// The oldest first, without those of blocked players. Without `own` the player's lines are left out: they were kept
    /// as they were sent.
    static Lines read(const Value& lines, bool own);
    /// A line of the player's, as the server would send it back.
    static Value mine(int channel, const std::string& text, const std::string& to = {});
    /// Whether the player has blocked who said it.
    bool isBlocked() const;
    /// Takes out what blocked players have said.
    static void dropBlocked(Lines& lines);
    /// The newest that somebody spoke, or null.
    static Ref<ChatItemVO> lastSpoken(const Lines& lines);
    /// For the event that announces them: `{msg: [line, ...]}`.
    static Value announced(const Lines& lines);

    /// What a view shows, as markup: translated if the player wants that, safe whatever was typed.
    std::string ShowContent() const;
    /// Whether a view offers to switch between the text and its translation.
    bool TransBtnIsvis() const;

private:
    bool isTranslated() const;
};

} // namespace game
