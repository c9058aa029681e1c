#pragma once

#include <string>

#include "localserver/Using.h"
#include "localserver/world/Resident.h"

namespace server {

class Player;
class World;
struct March;

/// The nearest resident who is no friend of somebody; `around` itself when there is none.
Place nearestStranger(const World& world, const std::string& somebody, const Place& around);

/// Attacks by those whom the server made, so that one player alone knows what a watch tower is for.
class Raids {
public:
    explicit Raids(World& world) : world_(world) {}

    /// From now on they come by themselves, now and then, and only to players who are there and can bear it.
    void begin();
    /// A raid by the nearest neighbour who has the troops for it. `might` is its strength beside that of the base.
    March& send(Player& victim, double might = 0.3);

private:
    Resident raider(const Player& victim, double strength) const;
    void consider(Player& player);

    World& world_;
};

} // namespace server
