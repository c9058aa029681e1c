#pragma once

#include <map>
#include <set>
#include <string>

#include "localserver/Using.h"
#include "localserver/world/Place.h"

namespace server {

class Player;
class World;
struct March;

/// Tiles from one corner to the other, both included.
struct Area {
    Place first, last;

    bool contains(const Place& place) const;
    /// Whether a straight way leads through.
    bool isCrossed(const Place& from, const Place& to) const;
};

/// Which part of the map each player looks at. They are told what changes there.
class Views {
public:
    explicit Views(World& world) : world_(world) {}

    /// Sends all that stands and moves there.
    void look(Player& player, const Area& area);
    void forget(const std::string& uid) { views_.erase(uid); }

    /// After the marches were loaded again.
    void recall();

    void tileChanged(const Place& place);
    /// Only the others: the owner has a message of his own.
    void marchChanged(const March& march);

private:
    struct View {
        Area area;
        std::set<std::string> marches; ///< shown to this player
    };
    Value tileFor(Player& player, const Place& place) const;
    void show(Player& player, View& view, const March& march);

    World& world_;
    std::map<std::string, View> views_; ///< by uid
};

} // namespace server
