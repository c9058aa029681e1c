/*
 * Names the numbers for the world map, its marches, scouts and bookmarks. Scouting keeps a message
 * next to its request, as 317 and 318, while marches and watching put them far apart, as 295 and
 * 492 for the march time.
 */
#pragma once

/// The world map: tiles, marches, scouts and bookmarks.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_MAP_BUILDING_DATA = 113;
inline constexpr int C_MAP_BUILDING_INFO_DATA = 117;
inline constexpr int C_GET_ADD_BOOK_MARK = 191;
inline constexpr int C_GET_DEL_BOOK_MARK = 193;
// A request like its neighbours, though it has no C_ before its name; the message about bookmarks
// is S_SEND_BOOK_MARK, 290.
inline constexpr int GET_BOOK_MARK = 195;
inline constexpr int C_THUMB_MAP_DATA = 265;
inline constexpr int C_HERO_MISSION = 281;
inline constexpr int C_WATCH_DETIAL = 282;
inline constexpr int C_REQ_MARCH_TIME = 295;
inline constexpr int C_SEE_TENT_ARMY = 299;
inline constexpr int C_CALL_BACK_TROOP = 313;
inline constexpr int C_SCOUT_ZHANBAO = 315;
inline constexpr int C_MAP_SCOUT = 317;
inline constexpr int C_SURE_SCOUT = 319;
inline constexpr int C_SCOUT__TIME_UP = 321;
inline constexpr int C_ATTACK_BOSS = 561;
// Far above the other heads and too large for 16 bits, which end at 65535, so whatever stores or
// sends a head needs a 32-bit integer.
inline constexpr int C_ZENGYUAN = 10020223;

// Messages from the server.
inline constexpr int S_MAP_BUILDING_DATA = 213;
inline constexpr int S_MAP_BUILDING_INFO_DATA = 214;
inline constexpr int S_THUMB_MAP_DATA = 266;
inline constexpr int S_SEND_BOOK_MARK = 290;
inline constexpr int S_RESOURCE_PERCENT = 314;
inline constexpr int S_SCOUT_ZHANBAO = 316;
inline constexpr int S_MAP_SCOUT = 318;
inline constexpr int S_MAP_SCOUT_UPDATE = 322;
inline constexpr int S_TROOP_MOVE = 371;
inline constexpr int S_WATCH = 372;
inline constexpr int S_WATCH_DETIAL = 373;
inline constexpr int S_SEE_TENT_ARMY = 381;
inline constexpr int S_BATTLE_SOUND = 392;
inline constexpr int S_OTHER_PLAYER_ARMY = 491;
inline constexpr int S_REQ_MARCH_TIME = 492;

} // namespace game::Protocol
