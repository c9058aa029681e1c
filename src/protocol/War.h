/*
 * Names the numbers for rallies, reinforcements and battle news. Requests and messages overlap in
 * value here, so a head has meaning only together with its direction.
 */
#pragma once

/// Rallies, reinforcements and news of battles.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_ALLIANCE_BATTLE_LOG_STATE = 267;
inline constexpr int C_WAR_RALLY_CHECK = 513;
inline constexpr int C_WAR_RALLY = 515;
inline constexpr int C_WAR_HELP = 517;
inline constexpr int C_WAR_LIST = 519;
inline constexpr int C_WAR_HELP_LIST = 523;
inline constexpr int C_MEMBER_HELP_INFO = 524;
inline constexpr int C_NORMAL_HELP_LIST = 526;
inline constexpr int C_SEND_BACK_ARMY = 528;

// Messages from the server.
inline constexpr int S_ALLIANCE_BATTLE_LOG_STATE = 268;
inline constexpr int S_WAR_CHECK = 514;
inline constexpr int S_WAR_RALLY_INFO = 516;
// The same value as the request C_WAR_HELP. The war lists also lie below their requests: 517
// against 519, and 518 against 523.
inline constexpr int S_WAR_LIST = 517;
inline constexpr int S_WAR_HELP_LIST = 518;
inline constexpr int S_MEMBER_HELP_INFO = 525;
inline constexpr int S_NORMAL_HELP_LIST = 527;
inline constexpr int S_WAR_NOTICE = 529;

} // namespace game::Protocol
