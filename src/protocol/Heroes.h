/*
 * Names the numbers for heroes, expeditions and captives. Expeditions and captives interleave
 * requests and messages in the 600s, while the older-looking low numbers keep them about a hundred
 * apart, as 125 and 226 for the contact list.
 */
#pragma once

/// Heroes, their expeditions, and captives.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_HERO_CONTACT_LIST = 125;
inline constexpr int C_BUY_HERO = 127;
inline constexpr int C_FIRE_HERO = 129;
inline constexpr int C_GET_ALL_HERO = 473;
// The only hero request in ShowLoadingMsg, so it alone of this group brings up the busy indicator.
inline constexpr int C_UP_HERO_SKILL = 475;
inline constexpr int C_Activate = 481;
inline constexpr int C_UNLOCK_EXPLORE = 603;
inline constexpr int C_GET_EXPLORE = 605;
inline constexpr int C_START_EXPLORE = 607;
inline constexpr int C_END_EXPLORE = 609;
inline constexpr int C_GET_PRISON_HERO_LIST = 651;
inline constexpr int C_FREE_HERO = 653;
inline constexpr int C_GET_PRISONER_POSITION = 655;
inline constexpr int C_SEND_HERO_REWARD = 657;
inline constexpr int C_KILL_HERO = 659;
inline constexpr int C_KILLED_HERO_LIST = 661;
inline constexpr int C_MAP_PRISON_HERO_LIST = 663;
inline constexpr int C_FREE_RECEIVE_HERO = 665;
inline constexpr int C_HERO_STAMINA = 1290;

// Messages from the server.
inline constexpr int S_HERO_CONTACT_LIST = 226;
inline constexpr int S_ONE_HERO_DATA = 228;
inline constexpr int S_HERO_SKILL_DATA = 229;
// The prefix is a small letter here, so a search for S_ that minds case misses it. Its value
// follows C_GET_ALL_HERO, 473.
inline constexpr int s_SEND_ALL_HERO = 474;
inline constexpr int S_EXPLORE_FLOATNOTICE = 604;
inline constexpr int S_EXPLOREINFO = 606;
inline constexpr int S_PRISON_HERO_LIST = 652;
inline constexpr int S_PRISONER_POSITION = 656;
inline constexpr int S_OFFER_REWARD = 658;
// Falls between C_KILL_HERO, 659, and C_KILLED_HERO_LIST, 661.
inline constexpr int S_CEMETERY_HERO_LIST = 660;
inline constexpr int S_PLAYER_STAMINA_CD = 2280;

} // namespace game::Protocol
