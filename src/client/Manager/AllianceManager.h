#pragma once

#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ScreenClass.h"

namespace game {

/// The player's alliance, and what is chosen in the form that founds one.
class AllianceManager : public BaseManager {
public:
    static constexpr const char* NAME_CHANGE = "nameChange"; ///< of the player's alliance; he may have none
    static constexpr const char* JOINED = "joined";
    static constexpr const char* MEMBERS_UPDATE = "membersUpdate";    ///< data: `memberList`
    static constexpr const char* GIFT_TIME_UPDATE = "giftTimeUpdate"; ///< the gift screen's tick for its rows

    /// A row of the management menu.
    struct Option {
        std::string power; ///< the column of `alliancePower` that grants it
        std::string name;
        const ScreenClass* cls = nullptr; ///< null for the letter to all members
        std::string icon;
        int Priority = 0;
    };

    Value allianceInfo;    ///< as the server sends it; null without an alliance
    Value memberList;      ///< null until a whole list has come
    Value helpList;        ///< requests for help, the player's own included
    Value applicationList; ///< null until a whole list has come
    int giftLevel = 0;
    std::string activeMemeberRole; ///< the member last chosen in a list

    int symbolId = -1; ///< emblem
    int languageId = 1;
    int allianceJoinSet = 1;               ///< 0 anyone may join, 1 by application
    std::string allianceName, allianceTag; ///< as last typed
    int activeBarType = -1;                ///< tab of the window for players without an alliance

    bool needOpenAlliancePop = false; ///< that window also tells what an alliance is good for
    bool hasOpenAlliancePop = false;  ///< which has been told since the start
    std::vector<Option> allianceOptions;

    AllianceManager();
    void init();
    void reset() override { init(); }
    /// Says which alliance this is. Nothing of another one's people is kept.
    void belongTo(const std::string& allianceId);
    /// Forgets an alliance that the player has left.
    void clear();

    /// Applies a message about members.
    void update(const Value& data);
    void updateOrAddMember(const Value& members);
    void deleteMember(const Value& member);
    Value getMemberInfoByRole(const std::string& role) const; ///< or null
    /// The member last chosen in a list; null once he has left.
    Value activeMember() const { return getMemberInfoByRole(activeMemeberRole); }
    /// Applies a message about requests for help.
    void updateHelp(const Value& data);
    /// Somebody has helped all others.
    void helpedAll();
    /// Applies a message about applications.
    void updateApplications(const Value& data);

    /// Open requests for help by other members.
    int getHelpNum() const;
    /// The rows of the management menu that the player's rank allows.
    std::vector<Option> getOptionsByRight() const;
    /// Whether a rank grants a right, a column of `alliancePower`.
    static bool mayRank(int rank, const std::string& power);
    bool haveApproveRight() const;
    int maxGiftLv() const;
    /// Id of the `language` row for the running language, 1 when there is none.
    int getsymbolId() const;
    static std::string getAllianceIconPath(int icon);
    static std::string getGiftIcon(int icon);

    /// What members ask help for.
    void openHelpScreen();
    /// For players without an alliance.
    void openNoAllianceWindow();
    /// The home of the player's alliance.
    void openHasAllianceWindow();
    /// The alliance is no more.
    void closeAllianceWindow();

private:
    void forgetPlayer();
    void initOptionsData();
    void left();
    void closeScreens();

    std::string lastAlliance_;
};

} // namespace game
