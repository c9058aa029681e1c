/*
 * Names the numbers for mail in both directions; the values are not unique, neither within this
 * group nor against the chat requests.
 */
#pragma once

/// Mail.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_SEND_MAIL = 131;
inline constexpr int C_SVAE_MAIL = 132;
inline constexpr int C_MAIL_INFO = 133;
inline constexpr int C_DELETE_MAIL = 135;
inline constexpr int C_MAIL_LIST = 137;
inline constexpr int C_MAIL_MARK = 138;
inline constexpr int C_MAIL_NUM = 139;
inline constexpr int C_GET_MAIL_ITEM_REWARDS = 140;
inline constexpr int C_SEND_ALL_MAIL = 1310;

// Messages from the server.
inline constexpr int S_NEW_MAIL = 231;
inline constexpr int S_MAIL_INFO = 232;
// A second name for 232, the value of S_MAIL_INFO. One switch can't have a case for both, and a
// handler registered by number serves both names.
inline constexpr int S_MAIL_MSG = 232;
inline constexpr int S_MAIL_DELETE = 234;
inline constexpr int S_MAIL_LIST = 236;
inline constexpr int S_SAVE_MAIL = 237;
inline constexpr int S_MARK_MAIL = 238;
inline constexpr int S_MAIL_REWARD_SUCESS = 244;
inline constexpr int S_MAIL_NUM = 246;

} // namespace game::Protocol
