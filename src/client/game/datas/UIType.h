#pragma once

namespace game {

/// The small codes that screens and managers share, and the ids of the first screens. A new screen has its id
/// in its own `SCREEN(...)`.
class UIType {
public:
    // City and timed queues
    static constexpr const char* BUILDING_LIST = "buildingList";
    static constexpr const char* BUILDING_BUILD = "buildingBuild";
    static constexpr const char* BUILDING_INFO = "buildingInfo";
    static constexpr const char* BUILDING_UPGRADE = "buildingGrade";
    static constexpr const char* BUY_RESOURCE = "buyResource";
    static constexpr const char* SPEDD_UP_ITEM_SCREEN = "speedupitemscreen";

    // Quests
    static constexpr const char* QUEST = "quest";
    static constexpr const char* MAIN_QUEST_LIST = "mainQuestList";
    static constexpr const char* TIME_QUEST_LIST = "timeQuestList";
    static constexpr const char* QUEST_DETAIL = "questDetail";

    // Items and buffs
    static constexpr const char* ITEM = "item";
    static constexpr const char* USE_ITEM_SCREEN = "useItemScreen";
    static constexpr const char* USE_BUILDING_ITEM_SCREEN = "useBuildingItemScreen";
    static constexpr const char* RENAME_SCREEN = "renameScreen";
    static constexpr const char* CHANGE_PROFILE_IMAGE = "changeProfileScreen";
    static constexpr const char* BUFF_LIST_SCREEN = "buffListScreen";
    static constexpr const char* BUFF_DETAIL_SCREEN = "buffDetailScreen";
    static constexpr const char* DECOMPOSE_SCREEN = "decomposeScreen";

    // Mail
    static constexpr const char* MAIL_LIST = "mailList";
    static constexpr const char* MAIL_INFO = "mailInfo";
    static constexpr const char* MAIL_WRITE = "mailWrite";
    static constexpr const char* MAIL_BATTLE = "mailBattle";
    static constexpr const char* MAIL_SCOUT = "mailScout";

    // Alliance
    static constexpr const char* NO_ALLIANCE = "noAlliance";
    static constexpr const char* ALLIANCE_SYMBOL = "symbol";
    static constexpr const char* ALLIANCE_LANGUAGE = "language";
    static constexpr const char* ALLIANCE_JOIN_SET = "joinset";
    static constexpr const char* ALLIANCE_INFO = "allianceInfo";
    static constexpr const char* ALLIANCE_MEMBER = "allianceMember";
    static constexpr const char* ALLIANCE_SUPPORT = "allianceSupport";
    static constexpr const char* ALLIANCE_GIFT = "allianceGift";
    static constexpr const char* ALLIANCE_MANAGE = "allianceManage";
    static constexpr const char* ALLIANCE_LIST = "allianceList";
    static constexpr const char* ALLIANCE_APPLICATION = "allianceApplication";
    static constexpr const char* ALLIANCE_HELP = "allianceHelp";
    static constexpr const char* ALLIANCE_MANAGE_LEAVE = "leaveAlliance";
    static constexpr const char* ALLIANCE_MANAGE_DISBAND = "disbandAlliance";
    static constexpr const char* ALLIANCE_MANAGE_CHANGENOTICE = "changeAllianceNotice";
    static constexpr const char* ALLIANCE_MANAGE_CHANGEJOIN = "changeAllianceJoin";
    static constexpr const char* ALLIANCE_MANAGE_APPLICATION = "alliaceInvite";
    static constexpr const char* ALLIANCE_MANAGE_MAIL = "alliaceMail";

    // Alliance war
    static constexpr const char* ALLIANCE_WAR = "allianceWar";
    static constexpr const char* RALLY_DETAIL = "rallyDetail";
    static constexpr const char* WAR_HELP_DETAIL = "helpDetail";
    static constexpr const char* WAR_SPEDD_UP_ITEM_SCREEN = "warspeedupitemscreen";

    // Heroes, captives and training
    static constexpr const char* HERO_SKILL_SCREEN = "heroSkillScreen";
    static constexpr const char* EXPLORE_SCREEN = "exploreScreen";
    static constexpr const char* EXPLORE_CHOOSE_SCREEN = "exploreChooseScreen";
    static constexpr const char* PRISONER_INFO_SCREEN = "prionerInfoScreen";
    static constexpr const char* CEMETERY_SCREEN = "cemeteryScreen";

    // Events
    static constexpr const char* ACTIVITY_SCREEN = "activityScreen";
    static constexpr const char* PERSONAL_SCREEN = "personalActivityScreen";
    static constexpr const char* ALLIANCE_SCREEN = "allianceActivityScreen";
    static constexpr const char* ALLIANCE_JOIN_SCREEN = "allianceJoinScreen";
    static constexpr const char* ACTIVITY_RANK_SCREEN = "activityRankScreen";

    // Store and VIP
    static constexpr const char* VIP_SCREEN = "vipScreen";
    static constexpr const char* VIP_DETAIL_SCREEN = "vipDetailScreen";

    // More menu
    static constexpr const char* RANK_SCREEN = "rankScreen";

    // Friends
    static constexpr const char* FREND_SCREEN = "frendScreen";
    static constexpr const char* ADD_FREND_SCREEN = "addFriendScreen";
    static constexpr const char* PRIVATE_CHAT_SCREEN = "privateChatScreen";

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
