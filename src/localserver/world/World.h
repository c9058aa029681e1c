#pragma once

#include <optional>
#include <set>
#include <string>
#include <unordered_map>
#include <unordered_set>

#include "localserver/world/Land.h"
#include "localserver/world/Marches.h"
#include "localserver/world/Raids.h"
#include "localserver/world/Resident.h"
#include "localserver/world/Views.h"

namespace server {

class LocalServer;

/// The map that all players share: the land as it was made, and what has changed since.
class World {
public:
    explicit World(LocalServer& server);
    /// From now on time passes on the map.
    void begin();
    /// All as it is stored, with the bases of all accounts.
    void load();
    /// Stores what the step has changed.
    void store();

    /// What stands there now.
    Thing at(const Place& place) const;
    bool isFree(const Place& place) const { return place.inside() && at(place).kind == EmptyLand; }
    /// Who lives on a tile or holds it.
    std::optional<Resident> owner(const Place& place) const;
    std::optional<Resident> resident(const std::string& username) const;
    /// The player or resident whom others see under that name.
    std::optional<Resident> named(const std::string& role) const;
    /// Also true for one and the same.
    bool areAllies(const std::string& one, const std::string& other) const;
    /// The tile as map messages carry it.
    Value tile(const Place& place) const;

    /// Gives a player without a place on the map one: where the profile says, or close to it.
    void settle(Player& player);
    void moveBase(Player& player, const Place& place);
    const std::unordered_map<int, std::string>& bases() const { return bases_; }

    /// The march that camps or gathers there; null when there is none.
    March* holder(const Place& place);
    void hold(const Place& place, const std::string& march);
    void release(const Place& place);

    /// Units of a resource point, or the health of a boss as a fraction.
    double left(const Place& place) const;
    /// Takes some of it. What is used up is gone for a while.
    void use(const Place& place, double amount);
    /// A base that the server made, and that was looted lately.
    bool isLooted(const Place& place) const;
    /// What stands in such a base. What fell stays fallen until the base has had some hours of peace.
    Troops garrison(const Resident& owner) const;
    void weaken(const Resident& owner, const Troops& left, bool isLooted);

    /// What was to be as it had been by now, is.
    void restoreDue();

    /// Tells everybody who looks at the tile.
    void changed(const Place& place);
    /// Tiles that may have to be cleared from a client's map.
    bool wasTouched(const Place& place) const { return touched_.contains(place.id()); }

    LocalServer& server;
    Views views;
    Marches marches;
    Raids raids;

private:
    struct Change {
        double left = 0;       ///< of what lies there, of a boss's health or of a base's troops
        std::int64_t back = 0; ///< when everything is as it was, in milliseconds; 0 for never
        bool isLooted = false;
        rt::TimerId timer = 0;

        Value stored() const { return Value::list({left, back, isLooted}); }
    };
    Resident local(const Place& place) const;
    void bringBack(const Place& place, std::int64_t at);
    void restore(const Place& place);
    void touch(const Place& place);

    std::unordered_map<int, Change> changes_;
    std::set<int> changedNow_;                     ///< tiles whose change the step has to store
    std::unordered_map<int, std::string> bases_;   ///< uids
    std::unordered_map<int, std::string> holders_; ///< march ids
    std::unordered_set<int> touched_;
};

} // namespace server
