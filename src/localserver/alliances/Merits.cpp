/*
 * Books loyalty and contribution for deeds, and takes contribution out again when an alliance
 * spends it. Earning adds to the player's own figures if he is a player, to his entry as a member
 * and to the alliance's total. Deeds with a daily limit go through earnToday, which cuts the merit
 * down before earning it.
 */
#include "localserver/alliances/Merits.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"
#include "runtime/data/Numbers.h"

namespace server::merits {

namespace {

// A negative contribution lowers the total. Only members who are online get it here.
void change(LocalServer& server, Alliance& alliance, int contribution)
{
    alliance.contribution = rt::num::sum(alliance.contribution, contribution);
    for (const Ref<Player>& member : server.alliances().online(alliance)) {
        member->profile().set("legionContribution", alliance.contribution);
        member->sendProfile({"legionContribution"});
    }
}

} // namespace

void earn(Player& player, int loyalty, int contribution) { earn(player.server, player.uid, loyalty, contribution); }

void earn(LocalServer& server, const std::string& username, int loyalty, int contribution)
{
    Alliance* alliance = server.alliances().of(username);
    // Without an alliance nothing is booked, not even for the player himself.
    if (!alliance || (loyalty <= 0 && contribution <= 0))
        return;
    if (const Ref<Player> player = server.player(username)) {
        Value record = player->profile();
        record.set("selfLoyalty", rt::num::sum(record["selfLoyalty"].toInt(), loyalty));
        record.set("selfContribution", rt::num::sum(record["selfContribution"].toInt(), contribution));
        player->sendProfile({"selfLoyalty", "selfContribution"});
    }
    int& own = alliance->members[username].contribution;
    own = rt::num::sum(own, contribution);
    change(server, *alliance, contribution);
}

void earnToday(LocalServer& server, const std::string& username, const char* deed, int merit, const std::string& forWhom)
{
    const bool isPlayer = bool(server.player(username));
    if (const Ref<Player> player = server.player(isPlayer ? username : forWhom)) {
        // A new day replaces the whole record, so the counts of all deeds start again together.
        if (!isToday(player->state.read()["meritsToday"]["day"].toNumber()))
            player->state.set("meritsToday", Value::object({{"day", today()}}));
        Value earned = player->part("meritsToday");
        // What residents do for a player counts against his limit, under a key of its own such as
        // helpOfResidents, so it does not use up what he can earn himself.
        const std::string key = isPlayer ? deed : std::string(deed) + "OfResidents";
        // With 3 left for the day, a merit of 5 becomes 3. With nothing left it becomes 0, and
        // earn returns without booking.
        merit = std::min(merit, kMostADay - earned[key].toInt());
        earned.set(key, earned[key].toInt() + merit);
    }
    earn(server, username, merit, merit);
}

// Members keep their own contributions; only the alliance's total goes down.
void spend(LocalServer& server, Alliance& alliance, int contribution) { change(server, alliance, -contribution); }

} // namespace server::merits
