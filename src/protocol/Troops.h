/*
 * Names the numbers for making, collecting and cancelling traps and bullets, and for healing the
 * wounded. The requests begin in the 200s, where other groups have messages from the server.
 */
#pragma once

/// Vehicles and traps, and the wounded.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_PRODUCE_TRAP = 215;
inline constexpr int C_PRODUCE_TRAP_DONE = 216;
inline constexpr int C_CANCLE_TRAP = 217;
inline constexpr int C_GET_TRAP = 218;
inline constexpr int C_INSTAND_TIME_TRAP = 219;
// Bullets mirror the traps five numbers higher, but not throughout: cancelling is 217 and
// collecting 218 for traps, while for bullets collecting is 222 and cancelling 223.
inline constexpr int C_PRODUCE_BULLET = 220;
inline constexpr int C_GET_UPBULLET_DONE = 221;
inline constexpr int C_GET_BULLET = 222;
inline constexpr int C_CANCLE_BULLET = 223;
inline constexpr int C_INSTAND_TIME_BULLET = 224;
inline constexpr int C_DISMISS_ARMY = 225;
inline constexpr int C_DESTORY_TRAP = 227;
inline constexpr int C_CLINIC_CD_DATA = 333;
// Shares 333 with C_CLINIC_CD_DATA, so the number alone doesn't say which of the two was meant.
inline constexpr int C_INSTANT_TREAT = 333;
inline constexpr int C_HEAL = 335;
inline constexpr int C_HEAL_COMPLETE = 337;
inline constexpr int C_HEAL_CANCEL = 339;
inline constexpr int C_DEL_WOND_SOLIDER = 341;

// Messages from the server.
inline constexpr int S_UPDATE_WOUNDED_SOLIDER = 330;
inline constexpr int S_CLINIC_CD_DATA = 334;
inline constexpr int S_SEND_TRAP = 360;
inline constexpr int S_UPDATE_TRAP_CD = 361;
inline constexpr int S_SEND_BULLET = 365;
inline constexpr int S_UPDATE_BULLET_CD = 366;

} // namespace game::Protocol
