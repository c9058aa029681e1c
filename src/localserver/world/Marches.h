#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "localserver/world/March.h"

namespace server {

class Player;
class World;

/// All marches: they set off, arrive, stay and come home, and everybody concerned is told.
class Marches {
public:
    explicit Marches(World& world) : world_(world) {}

    const std::map<std::string, March>& all() const { return marches_; }
    /// Like all marches that are given to be changed, it may be until the step ends.
    March* find(const std::string& id);
    const March* find(const std::string& id) const;
    std::vector<March*> of(const std::string& owner);
    std::vector<const March*> of(const std::string& owner) const;
    /// Those that stay with a player, or are on their way there.
    std::vector<March*> to(const std::string& target);
    std::vector<const March*> to(const std::string& target) const;
    /// Of them, the troops of allies that stand in his base.
    std::vector<March*> guestsOf(const std::string& host);
    std::vector<const March*> guestsOf(const std::string& host) const;

    /// Takes the troops and the hero out of the base and sets off. Everything was tested.
    March& send(Player& player, March march, std::int64_t seconds);
    /// The same, but they wait at home first.
    March& prepare(Player& player, March march, std::int64_t seconds);
    /// Without a base that they leave.
    March& prepare(March march, std::int64_t seconds);
    /// With an id of its own, counted by that player.
    March named(Player& player, March march);
    /// Sets off without a base that it leaves.
    March& begin(March march, std::int64_t seconds);
    /// Stays where it is, until `end` or until it is called back.
    void stay(March& march, std::int64_t end = 0);
    /// The same stay, but only until then. Nobody has to be told.
    void leaveAt(March& march, std::int64_t end);
    /// Back from where it stands, or turns on its way.
    void returnHome(March& march);
    void shorten(March& march, std::int64_t seconds);
    void remove(March& march);
    /// Who is on the way to a tile that somebody has just taken now goes against him.
    void meet(const Place& place);
    /// The map and the lists of wars show the owner's new name.
    void renamed(const std::string& owner);

    /// As the owner sees it; others don't learn what it consists of.
    Value record(const March& march, bool whole) const;
    /// After each change: tells the owner, those who look and those whom it threatens.
    void report(March& march);

    /// All marches, as they are stored.
    void load();
    /// Stores what the step has changed.
    void store();
    /// What was due while the server stood still happens now, in its order.
    void catchUp();

    /// Owners and targets of what the step may have changed, as they were and as they are.
    std::set<std::string> concerned() const;

private:
    void touch(const std::string& id);
    void tell(March& march);
    const March* earliest() const;
    March enlist(Player& player, March march);
    void arm(March& march);
    void due(const std::string& id);
    void reportWays();
    void arrive(March& arrived);
    void unpack(March& march);

    World& world_;
    std::map<std::string, March> marches_;
    std::set<std::string> touched_; ///< ids
    std::set<std::string> people_;  ///< whom they concerned before
};

} // namespace server
