/*
 * Names the numbers that requests and messages about the base travel under. Callers pick a
 * constant by name and direction, because the distance between a request and its message isn't
 * fixed: 141 goes with 142, but 150 with 250.
 */
#pragma once

/// Buildings, obstacles, research and resources.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_REFRESH_RESOURCE = 102;
inline constexpr int C_UPBUILD = 105;
inline constexpr int C_UPBUILD_DONE = 107;
inline constexpr int C_DECONSTRUCT_BUILDING = 115;
inline constexpr int C_UPGRADE_TECH = 119;
inline constexpr int C_UPGRADE_TECH_COMPLETE = 121;
inline constexpr int C_TECH_UPGRADE_CANCEL = 123;
inline constexpr int C_CHECK_JUDIAN_NAME_VIL = 141;
inline constexpr int C_CACEL_BUILDING_QUEUE = 150;
inline constexpr int C_SWITCH_CITY = 263;
inline constexpr int C_INSTANT_BUILD = 325;
// ShowLoadingMsg lists this one, C_UPGRADE_TECH and C_SWITCH_BUILDING; the other city requests go
// out without the busy indicator.
inline constexpr int C_BUILDING_FREE = 327;
inline constexpr int C_INSTANT_RESEARCH = 329;
inline constexpr int C_DISMANTLE_GARBAGE = 537;
inline constexpr int C_INSTANT_DISMANTLE_GARBAGE = 539;
inline constexpr int C_CANCEL_DISMANTLE_GARBAGE = 541;
inline constexpr int C_DISMANTLE_GARBAGE_COMPLETE = 543;
inline constexpr int C_GET_GARBAGE_REWARD = 545;
inline constexpr int C_SWITCH_BUILDING = 551;

// Messages from the server.
inline constexpr int S_CHECK_JUDIAN_NAME_VIL = 142;
inline constexpr int S_BUILD_DATA = 204;
inline constexpr int S_BUILD_UPDATE = 206;
inline constexpr int S_QUEUE_CANEL = 250;
inline constexpr int S_CHANGE_JuDian_NAME_SUCCESS = 478;
inline constexpr int S_DISMANTLE_GARBAGE = 538;
// Lies between two requests, 539 and 541, so odd and even tell the direction only within this run
// of numbers.
inline constexpr int S_GARBAGE_DATA = 540;

} // namespace game::Protocol
