/*
 * Names the numbers for items, buffs, equipment and materials, which the sending and the receiving
 * side must use in their own direction.
 */
#pragma once

/// Items, buffs, equipment and materials.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_MAKE_EQUIPMENT = 171;
inline constexpr int C_DECOMPOSE_EQUIP = 172;
inline constexpr int C_PUT_ON_EQUIPMENT = 174;
inline constexpr int C_TAKE_OFF_EQUIPMENT = 175;
inline constexpr int C_DECOMPOSE_COMPLETE = 176;
inline constexpr int C_INSTAND_DECOMPOSE_EQUIP = 177;
inline constexpr int C_CANCEL_EQUIPMENT = 178;
// Requests reach into the 200s here and at 211, next to messages such as S_PAY_INFO, 210, so the
// hundreds don't show the direction.
inline constexpr int C_BUY_ITEM = 209;
inline constexpr int C_USE_ITEM = 211;
inline constexpr int C_START_BUFF = 547;
inline constexpr int C_INSTANT_BUFF = 549;
inline constexpr int C_MATERIAL_CRAFT = 1760;

// Messages from the server.
inline constexpr int S_DECOMPOSE_CD = 272;
inline constexpr int S_UPDATE_STUFF = 274;
inline constexpr int S_EQUIPMENT_LIST = 278;
inline constexpr int S_PLAYER_ITEMS = 300;
inline constexpr int S_BUFF_ADD = 548;

} // namespace game::Protocol
