#pragma once

#include <string>

#include "client/core/BaseManager.h"

namespace game {

/// The player's alliance, and what is chosen in the form that founds one.
class AllianceManager : public BaseManager {
public:
    static constexpr const char* MEMBERS_UPDATE = "membersUpdate";

    Value allianceInfo; ///< as the server sends it
    Value memberList;
    Value helpList;
    Value applicationList;
    int symbolId = -1; ///< emblem
    int languageId = 1;
    int allianceJoinSet = 1; ///< 0 anyone may join, 1 by application
    int activeBarType = -1;

    bool needOpenAlliancePop = false; ///< the window for players without an alliance also tells what one is good for

    void reset() override;
    /// For players without an alliance.
    void openNoAllianceWindow();
    /// The home of the player's alliance.
    void openHasAllianceWindow();
    /// What members ask help for.
    void openHelpScreen();
    /// Open requests for help by other members.
    int getHelpNum() const;
    static std::string getGiftIcon(int icon);
    /// Id of the `language` row for the running language, 1 when there is none.
    int getsymbolId() const;
};

} // namespace game
