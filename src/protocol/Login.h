#pragma once

/// Login, the player himself, and what the connection acts on itself.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_LOGIN = 101;
inline constexpr int C_CREATE_ROLE = 103;
inline constexpr int C_CHANGE_SIGN = 104;
inline constexpr int C_PLAYER_STEP = 109;
inline constexpr int C_CHANGE_PLAYER_NAME = 331;
inline constexpr int C_GET_PLAYER = 471;
inline constexpr int C_REG = 534;
inline constexpr int C_COMMENT_REWARD = 600;
inline constexpr int C_SEND_GET_ANN = 601;
inline constexpr int C_NOTIFICATION = 611;
inline constexpr int C_GET_NOTIFICATION = 613;
inline constexpr int C_TEST_PAY = 1000;

// Messages from the server.
inline constexpr int S_LOGIN = 200;
inline constexpr int S_PLAYER_DATA = 202;
inline constexpr int S_CREATE_ROLE_OK = 208;
inline constexpr int S_PAY_INFO = 210;
inline constexpr int S_CHANGE_PLAYER_NAME = 332;
inline constexpr int S_SEND_PLAYER = 472;
inline constexpr int S_CHANGE_PLAYER_NAME_SUCCESS = 476;
inline constexpr int S_RECHARGE_RANK = 500;
inline constexpr int S_MESSANGE_BALL = 520;
inline constexpr int S_TROTTING_HORSE_LAMP = 555;
inline constexpr int S_COMMENT_REWARD = 601;
inline constexpr int S_RECEIVE_NOTIFICATION = 612;
inline constexpr int S_LOGIN_COMPLETE = 2000;
inline constexpr int S_GAME_ANN = 5550;

// System messages from the server; the connection acts on them itself.
inline constexpr int SYS_REMOVE_LOADING = 9990;
inline constexpr int SYS_SYNC_TIME = 9994;
inline constexpr int SYS_SEND_ERROR_MSG_TIP = 9995;
inline constexpr int SYS_ERROR = 9997;
inline constexpr int SYS_PLAYER_OFFLINE = 9998;
inline constexpr int SYS_NO_RESPONSE = 9999;

} // namespace game::Protocol
