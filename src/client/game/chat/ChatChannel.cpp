/*
 * Gives the localized names of the city and alliance channels, and an empty string for any other
 * number.
 */
#include "client/game/chat/ChatChannel.h"

#include "client/utils/Localization.h"

namespace game {

std::string ChatChannel::getChannelName(int channel)
{
    switch (channel) {
    case CITY: return $("ChatChannel_City");
    case ALLIANCE: return $("ChatChannel_Alliance");
    default: return {};
    }
}

} // namespace game
