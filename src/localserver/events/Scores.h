#pragma once

#include <string>
#include <vector>

#include "localserver/events/Period.h"

namespace server {

class LocalServer;
class Player;
struct Alliance;

/// Deeds that earn points: the rows of `eventaction`.
enum class Deed {
    BuildingPower = 1,
    ResearchPower = 2,
    GatherFoodOrWater = 3, ///< for each 100
    GatherWoodOrIron = 4,  ///< for each 100
    DamageBoss = 5,
    DestroyVehicle = 6,
    ProduceVehicle = 7,
    ProduceTrap = 8,
    WinRally = 9,
    DefeatHorde = 10,
};

/// One place in the ranking of a period: a player, or in an alliance event an alliance.
struct Scorer {
    std::string id, name, tag;
    double points = 0;
};

/// The points of a period. Players' points are kept in their accounts, by event and period; those of residents follow
/// from their power and the time.
namespace scores {

inline constexpr std::int64_t kKept = 5; ///< periods that are remembered

bool isForAlliances(const Value& event);
/// Whether a member's deeds count for his alliance in that period. Whoever joins while it runs shares from the next one on,
/// or he could come for prizes that others have earned. Only those who gather as an alliance is founded begin at once.
bool takesPart(const Alliance& alliance, const std::string& username, const Period& period);
/// Whether an alliance event runs in which the player doesn't take part yet.
bool isNewcomer(const Player& player);
/// Enters a deed in every open event that counts it.
void count(Player& player, Deed deed, double amount = 1);
/// Enters what buildings and research have brought beyond the most that the player ever had. So nobody earns the same
/// points again by tearing down and building anew. What he comes with at a login earns nothing.
void countPower(Player& player, bool atLogin = false);
/// Whoever leaves an alliance takes his points out of the running events.
void leaveAlliance(Player& player);

/// What a player has earned, for himself or for the alliance that he was in.
double of(const Player& player, const Value& event, const Period& period);
/// Everybody with a point, the best first.
std::vector<Scorer> ranking(LocalServer& server, const Value& event, const Period& period);
/// Who has earned how much for an alliance.
std::vector<Scorer> members(LocalServer& server, const Value& event, const Period& period, const std::string& alliance);
/// From 1; 0 for who isn't there.
int place(const std::vector<Scorer>& ranking, const std::string& id);

/// The stored entries of an event by period, to change them.
Value entries(Player& player, const Value& event);
/// The one of a period, or null: `points`, `alliance`, and `paid` once its prizes are out.
Value entry(const Player& player, const Value& event, std::int64_t period);

} // namespace scores
} // namespace server
