#pragma once

/// Quests.
namespace game::Protocol {

// Requests to the server.
inline constexpr int C_GET_QUEST_REWARD = 181;
inline constexpr int C_TIMEQUEST_COMPLETE = 197;
inline constexpr int C_GET_QUEST_TYPE = 198;
inline constexpr int C_GET_QUEST = 199;
inline constexpr int C_QUEST_START = 201;
inline constexpr int C_QUEST_GET_REWARD = 203;

// Messages from the server.
inline constexpr int S_FINISH_QUEST = 280;
inline constexpr int S_AUTO_QUEST_ERROR = 504;

} // namespace game::Protocol
