#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "localserver/Using.h"
#include "localserver/world/Place.h"
#include "rules/Figures.h"
#include "runtime/core/Loop.h"

namespace server {

using rules::Troops;

std::int64_t countOf(const Troops& troops);
/// Records {id, count}, as all messages list them.
Value listOf(const Troops& troops);
void add(Troops& troops, const Troops& more);

/// What a march does, as messages number it.
enum class Errand {
    Return = 1,
    AttackPlayer = 2,
    Camp = 3,
    Gather = 4,
    Transport = 5,
    GatherRally = 6, ///< waits at home for allies
    JoinRally = 7,
    Reinforce = 8,
    Rally = 9,
    FightHorde = 10,
    RallyBoss = 11,
};

/// A place in a rally: for whoever comes first, or for one member.
struct Slot {
    std::string owner; ///< user name; empty for anyone
    std::string taker; ///< id of the march that was sent for it; it is free again once that turns back
};

/// Troops away from home: on their way, or staying somewhere.
struct March {
    std::string id;
    std::string owner; ///< user name of a player, or of one that the server made
    Errand errand = Errand::Return;
    Place from, to;
    /// Milliseconds. A stay without an end lasts until the march is called back.
    std::int64_t start = 0, end = 0;
    bool staying = false;
    Troops troops, wounded;
    std::string hero;   ///< uid; empty without one
    std::string target; ///< user name of whom it goes to: to fight, to help or to join a rally
    bool ofRally = false;
    bool isCaravan = false; ///< brings resources to an ally, without troops
    std::vector<Slot> slots;
    /// A gathering: units in all, and in a second.
    double total = 0, speed = 0;
    /// What it carries: lists `res`, `items` and `stuff` of numbers in pairs.
    Value cargo = Value::object();

    rt::TimerId timer = 0;

    bool isMoving() const { return !staying; }
    Value saved() const;
    static March restored(const std::string& id, const Value& saved);
    /// Adds to a pair of the cargo.
    void load(const char* list, int code, std::int64_t amount);
};

} // namespace server
