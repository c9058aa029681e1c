#pragma once

namespace game {

/// The small codes that screens and managers share. A screen has its id in its own `SCREEN(...)`.
class UIType {
public:
    // What a building's panel is shown for
    static constexpr const char* BUILDING_BUILD = "buildingBuild";
    static constexpr const char* BUILDING_INFO = "buildingInfo";
    static constexpr const char* BUILDING_UPGRADE = "buildingGrade";

    // What the list of members is shown for
    static constexpr const char* ALLIANCE_MEMBER = "allianceMember";
    static constexpr const char* ALLIANCE_SUPPORT = "allianceSupport";

    // City area
    static constexpr int INNER_CITY = 1;
    static constexpr int OUTER_CITY = 2;

    // Quest kind
    static constexpr int MAIN_QUEST = 1;
    static constexpr int DAILY_QUEST = 2;
    static constexpr int ALLIANCE_QUEST = 3;
    static constexpr int VIP_QUEST = 4;

    // Main quest type
    static constexpr int MAIN_QUEST_BUILD = 1;
    static constexpr int MAIN_QUEST_RATE = 2;
    static constexpr int MAIN_QUEST_TRAIN = 3;
    static constexpr int MAIN_QUEST_CRAFT = 4;
    static constexpr int MAIN_QUEST_MISC = 5;
    static constexpr int MAIN_QUEST_RESEARCH = 6;
    static constexpr int MAIN_QUEST_MARCH = 7;

    // Quest state
    static constexpr int QUEST_UNRECEIVED = 0;
    static constexpr int QUEST_COMPLETE = 1;
    static constexpr int QUEST_UNCOMPLETE = 2;

    // Item screen tab
    static constexpr int STORE = 1;
    static constexpr int BAG = 2;

    // Item category
    static constexpr int ITEM_SPCIAL = 1;
    static constexpr int ITEM_RESOUCES = 2;
    static constexpr int ITEM_SPEED_UPS = 3;
    static constexpr int ITEM_WAR = 4;
    static constexpr int ITEM_TREASURES = 5;

    // Mail folder
    static constexpr int MAIL_INBOX = 1;
    static constexpr int MAIL_REPORT = 2;
    static constexpr int MAIL_NOTICE = 3;
    static constexpr int MAIL_SAVE = 4;

    // Alliance entry tab
    static constexpr int ALLIANCE_CREATE = 1;
    static constexpr int ALLIANCE_JOIN = 2;
    static constexpr int ALLIANCE_INVITES = 3;

    // Alliance join mode
    static constexpr int ALLIANCE_JOIN_DIRECTLY = 0;
    static constexpr int ALLIANCE_JOIN_APPLY = 1;

    // Event kind
    static constexpr int ALLIANCE_ACTIVITY = 2;
    static constexpr int PERSONAL_ACTIVITY = 3;

    // War room tab
    static constexpr int WAR_ROOM_XIANGQING = 1;
    static constexpr int WAR_ROOM_GAIKUANG = 2;

    // Production kind
    static constexpr int CAR = 1;
    static constexpr int TRAP = 2;

    // Ranking kind
    static constexpr int PERSONAL_RANK = 1;
    static constexpr int ALLIANCE_RANK = 2;

    // Milestone kind
    static constexpr int OPERATION_BUILDING = 1;
    static constexpr int OPERATION_HERO = 2;
    static constexpr int OPERATION_VIP = 3;

    // Reward state
    static constexpr int CANNOT_RECEIVE = 0;
    static constexpr int CAN_RECEIVE = 1;
    static constexpr int HAS_RECEIVE = 2;

    // Friend screen tab
    static constexpr int FRIEND_CHAT = 1;
    static constexpr int FRIEND_LIST = 2;
    static constexpr int BLACK_LIST = 3;
};

} // namespace game
