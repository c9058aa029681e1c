#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <unordered_map>

#include "localserver/alliances/Alliance.h"

namespace server {

class LocalServer;
class Player;
struct Resident;

/// All alliances, and who belongs to which. `membership` changes that and tells everybody.
class Alliances {
public:
    explicit Alliances(LocalServer& server);
    /// As they are stored, and as the world was made.
    void load();
    /// Stores what the step has changed.
    void store();

    /// Ids of those that the step may have changed.
    const std::set<std::string>& touched() const { return touched_; }

    const std::map<std::string, Alliance>& all() const { return alliances_; }
    /// May be changed until the step ends.
    Alliance* find(const std::string& id);
    /// The one that a player or resident belongs to; null without one.
    Alliance* of(const std::string& username);
    const Alliance* of(const std::string& username) const;
    /// The player's own. Refuses without one.
    Alliance& own(const Player& player);
    /// The same, and refuses unless his rank has that right: a column of `alliancePower`.
    Alliance& own(const Player& player, const char* right);
    bool may(int rank, const char* right) const;

    /// With an id of its own.
    Alliance& add(Alliance alliance);
    void remove(Alliance& alliance);
    void join(Alliance& alliance, const std::string& username, int rank);
    void part(Alliance& alliance, const std::string& username);
    /// Writes the alliance into what is shown of a resident.
    void mark(Resident& resident) const;

    /// Sends a message to those members who are there.
    void tell(const Alliance& alliance, int head, const Value& body, const std::string& except = "") const;
    /// Only to those whose rank has the right.
    void tellThose(const Alliance& alliance, const char* right, int head, const Value& body) const;
    std::vector<Ref<Player>> online(const Alliance& alliance) const;

private:
    void keep(Alliance alliance);
    void touch(const std::string& id);

    LocalServer& server_;
    std::map<std::string, Alliance> alliances_;
    std::set<std::string> touched_;                      ///< ids
    std::unordered_map<std::string, std::string> homes_; ///< ids by user name
    int last_ = 0;                                       ///< number of the latest one that was founded
};

} // namespace server
