#pragma once

#include <string>

namespace game {

/// The channels of chat lines, as numbered under `chinnal`.
class ChatChannel {
public:
    static constexpr int CITY = 0; ///< all the world
    static constexpr int ALLIANCE = 1;
    static constexpr int PRIVATE = 2;
    static constexpr int CHAT_ROOM = 5;

    /// Empty for a channel without a name of its own.
    static std::string getChannelName(int channel);
};

} // namespace game
