#pragma once

#include "localserver/Using.h"
#include "localserver/rules/Jobs.h"
#include "rules/Bonuses.h"

namespace server {

class Player;

/// Troops and traps are made by the same rules from different tables.
struct Production {
    Job job;
    const char* part;      ///< saved counts
    const char* unitTable; ///< a row for each kind
    const char* costTable; ///< holds the condition and the cost of one
    const char* costColumn;
    int building; ///< its effect says how many are made at once
    bool instantWhileBusy;
    rules::Bonus speed;
    void (*send)(Player&); ///< tells the client the counts

    void start(Player& player, const Value& request) const;
    void startAtOnce(Player& player, const Value& request) const;
    void done(Player& player, const Value& request) const;
    void cancel(Player& player, const Value& request) const;
    void dismiss(Player& player, const Value& request) const;

private:
    Cost order(Player& player, const Value& request) const;
};

} // namespace server
