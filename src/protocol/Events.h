/*
 * Names the numbers for events, rankings and daily rewards in both directions. Some values serve
 * both ways, so code that handles them must know whether it is sending or receiving.
 */
#pragma once

/// Events, rankings and daily rewards.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_LOGIN_DAILY = 501;
inline constexpr int C_TOUCH_CHOOSE = 505;
inline constexpr int C_DAILY_OPEN_BOX = 507;
inline constexpr int C_ACTIVITY_HISTORY = 511;
// The activity messages come in the opposite order to their requests: detail is 512 and 522,
// history 511 and 523. Adding a constant to the request doesn't find them.
inline constexpr int C_ACTIVITY_DETAIL = 512;
inline constexpr int C_ONLINE_REWARD = 531;
inline constexpr int C_GET_ATT_REWARD = 533;
inline constexpr int C_OPERATION_TYPE = 580;
inline constexpr int C_SEND_RANK_PLAYER = 5500;
inline constexpr int C_SEND_RANK_LEGION = 5501;
inline constexpr int C_OPERATION_RECEIVE = 5800;

// Messages from the server.
inline constexpr int S_LOGIN_DAILY = 502;
inline constexpr int S_TOUCH_CHOOSE = 506;
inline constexpr int S_DAILY_OPEN_BOX = 508;
inline constexpr int S_ACTIVITY_LIST = 521;
inline constexpr int S_ACTIVITY_DETAIL = 522;
inline constexpr int S_ACTIVITY_HISTORY = 523;
inline constexpr int S_ONLINE_REWARD = 532;
inline constexpr int S_ATTENDANCE_INFO = 535;
inline constexpr int S_OPERATION_LIST = 553;
// The rankings use one number both ways, here 5500 as in C_SEND_RANK_PLAYER, and 5501 for legions.
inline constexpr int S_SEND_RANK_PLAYER = 5500;
inline constexpr int S_SEND_RANK_LEGION = 5501;

} // namespace game::Protocol
