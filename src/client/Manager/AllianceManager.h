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

    void reset() override;
    /// Id of the `language` row for the running language, 1 when there is none.
    int getsymbolId() const;
};

} // namespace game
