/*
 * Names the numeric heads of chat traffic as integer constants, fit for case labels and constant
 * tables. The prefix gives the direction, C_ to the server and S_ from it; the number alone
 * doesn't, since the range from 631 to 672 mixes both. The protocol headers reopen one namespace,
 * so a name can be defined in just one of them, while a repeated value compiles without complaint.
 */
#pragma once

/// Talks, rooms and friends.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_CHAT_SPEAK = 111;
// Has the same value as C_SEND_MAIL in `Mail.h`, so a lookup by number alone, such as
// ShowLoadingMsg::has, can't tell the two apart.
inline constexpr int C_CHAT_PLAYER = 131;
inline constexpr int C_CREATE_CHATROOM = 631;
inline constexpr int C_CHATROOM_INVITE = 633;
inline constexpr int C_CHATROOM_KICKOUT = 635;
inline constexpr int C_CHATROOM_QUIT = 637;
inline constexpr int C_CHATROOM_DISMISS = 639;
inline constexpr int C_CHATROOM_DATA = 641;
inline constexpr int C_SEND_CHATROOM_MSG = 643;
inline constexpr int C_CHATROOM_HISTORY_MSG = 645;
inline constexpr int C_SHARE_BATTLE_LOG = 667;
inline constexpr int C_SHARE_BATTLE_LOG_GET_INFO = 669;
inline constexpr int C_SHARE_POSITION = 671;
inline constexpr int C_ADD_FRIEND = 6100;
inline constexpr int C_FRIEND_REQUESTLIST = 6101;
inline constexpr int C_FRIEND_LIST = 6102;
inline constexpr int C_SEARCH_FRIEND = 6103;
inline constexpr int C_PROCESS_REQUEST = 6104;
inline constexpr int C_FRIEND_DELETE = 6105;
inline constexpr int C_ADD_BLACK = 6106;
inline constexpr int C_DELETE_BLACK = 6107;
inline constexpr int C_BLACK_LIST = 6108;
inline constexpr int C_PRIVATECHAT_PLAYERLIST = 6109;
inline constexpr int C_PRIVATECHAT_LIST = 6110;
inline constexpr int C_DELETE_PRIVATECHAT_PLAYERLIST = 6111;
inline constexpr int C_MARK_CHATREAD = 6112;
inline constexpr int C_TOP_CHAT = 6113;
inline constexpr int C_TOP_PLAYER = 6114;

// Messages from the server.
inline constexpr int S_CHAT_MSG = 212;
// From here to S_SHARE_POSITION a message is one above its request, as 634 is to 633.
inline constexpr int S_CHATROOM_INVITE = 634;
inline constexpr int S_CHATROOM_KICKOUT = 636;
inline constexpr int S_CHATROOM_QUIT = 638;
inline constexpr int S_CHATROOM_DISMISS = 640;
inline constexpr int S_CHATROOM_DATA = 642;
inline constexpr int S_RECEIVE_CHATROOM_MSG = 644;
inline constexpr int S_SHARE_BATTLE_LOG = 668;
inline constexpr int S_SHARE_BATTLE_LOG_GET_INFO = 670;
inline constexpr int S_SHARE_POSITION = 672;
inline constexpr int S_PRIVATE_CHAT = 2120;
// Friend messages go on where the requests end, at 6114, so no fixed distance links them: the
// friend list is 6102 and 6117, the black list 6108 and 6119.
inline constexpr int S_ADDFRIEND_SUCCESS = 6115;
inline constexpr int S_REQUEST_LIST = 6116;
inline constexpr int S_FRIEND_LIST = 6117;
inline constexpr int S_SEARCH_LIST = 6118;
inline constexpr int S_BLACK_LIST = 6119;
inline constexpr int S_CHATPLAYER_LIST = 6120;
inline constexpr int S_TOP_CHAT = 6121;
inline constexpr int S_TOP_FRIEND = 6122;
inline constexpr int S_FRIENDREQUEST_NOTICE = 6123;

} // namespace game::Protocol
