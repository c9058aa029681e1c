#pragma once

namespace game {

/// What a rank may do: columns of `alliancePower`.
class AlliancePower {
public:
    static constexpr const char* APPROVE = "alliance_Approve"; ///< let applicants in
    static constexpr const char* EXPEL = "alliance_Expel";
    static constexpr const char* POWER = "alliance_Power";     ///< change ranks below the own one
    static constexpr const char* DISMISS = "alliance_Dismiss"; ///< disband the alliance
    static constexpr const char* EXIT = "alliance_Exit";
    static constexpr const char* CHAT = "alliance_Chat";
    static constexpr const char* INFO = "alliance_info";         ///< change the notice
    static constexpr const char* TRANSFER = "alliance_transfer"; ///< hand over the leadership
    static constexpr const char* JOIN = "alliance_joinmode";
    static constexpr const char* MAIL = "alliance_mail"; ///< write to everybody
    static constexpr const char* SHOP = "alliance_Shop"; ///< stock the alliance's store
};

/// Ranks of an alliance: ids of `alliancePower`.
class AllianceRight {
public:
    static constexpr int RIGHT_MIN = 1;
    static constexpr int RIGHT_1 = 1;
    static constexpr int RIGHT_2 = 2;
    static constexpr int RIGHT_3 = 3;
    static constexpr int RIGHT_4 = 4;
    static constexpr int RIGHT_5 = 5; ///< the leader
    static constexpr int RIGHT_MAX = 5;
};

} // namespace game
