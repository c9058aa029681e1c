/*
 * Decides by number whether a request shows the busy indicator. The list is built at compile time
 * from the constants of the protocol headers, and the lookup walks it from the start, so its order
 * doesn't matter.
 */
#pragma once

#include <algorithm>
#include <array>

#include "protocol/Alliance.h"
#include "protocol/Chat.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Mail.h"
#include "protocol/Map.h"
#include "protocol/Quests.h"

namespace game {

/// Requests that cover the screen with the busy indicator until the server has answered.
class ShowLoadingMsg {
public:
    // The element type and the length come from the entries, so they must stay plain int
    // constants.
    static constexpr std::array list = {
        Protocol::C_BUILDING_FREE,
        Protocol::C_BUY_ITEM,
        Protocol::C_USE_ITEM,
        Protocol::C_GET_QUEST_REWARD,
        Protocol::C_QUEST_GET_REWARD,
        Protocol::C_UPGRADE_TECH,
        Protocol::C_MAIL_LIST,
        Protocol::C_MAIL_INFO,
        Protocol::C_ACTIVITY_HISTORY,
        Protocol::C_QUEUE_ADD_HELP,
        Protocol::C_MAP_BUILDING_INFO_DATA,
        Protocol::C_ACTIVITY_DETAIL,
        Protocol::C_LOGIN_DAILY,
        Protocol::C_GET_QUEST_TYPE,
        Protocol::C_DAILY_OPEN_BOX,
        Protocol::C_QUIT_ALLIANCE,
        Protocol::C_MATERIAL_CRAFT,
        Protocol::C_SWITCH_BUILDING,
        Protocol::C_UP_HERO_SKILL,
        Protocol::C_GET_ALLIANCE_GIFT_List,
        Protocol::C_OEPN_GIFT_BOX,
        Protocol::C_CLAER_GIFT,
        Protocol::C_SEND_MAIL,
        Protocol::C_SEND_RANK_PLAYER,
        Protocol::C_SEND_RANK_LEGION,
        Protocol::C_PRIVATECHAT_LIST,
        Protocol::C_SEARCH_FRIEND,
    };
    // Adding or removing an entry stops the build until the count is changed too. It counts
    // entries only, so a number listed twice goes unnoticed.
    static_assert(list.size() == 27);

    // Expects the head of a request. Some values also name something else: 131 is both C_SEND_MAIL
    // and C_CHAT_PLAYER, and has gives true for either.
    static bool has(int head) { return std::find(list.begin(), list.end(), head) != list.end(); }
};

} // namespace game
