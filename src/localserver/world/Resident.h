#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/world/March.h"

namespace server {

class Player;
class Tables;

/// Someone with a base on the map, as others see them.
struct Resident {
    std::string username, role, baseName;
    std::string legion, legionName, tag; ///< id, name and short name of the alliance; empty without one
    int icon = 0, level = 0;
    double power = 0, kills = 0;
    Place base;
    std::int64_t shield = 0; ///< end of the protection, in seconds
    std::int64_t login = 0;  ///< the last one, in seconds

    static Resident of(const Player& player);
};

/// Players that the server made, one for each base of the land. They never log in.
namespace locals {

/// No account can have such a name.
std::string nameAt(const Place& place);
std::optional<Place> placeOf(std::string_view username);
/// Where the one lives whom others see under that name.
std::optional<Place> placeOfName(const std::string& role);
/// Whether somebody of them is called that, or nearly.
bool hasNameLike(const std::string& role);
/// Without an alliance: `Alliances` knows who has one.
Resident at(const Place& place);
/// Everybody whom the server made. They never change.
const std::vector<Resident>& all();
/// The strength of his troops, a part of the power that everybody sees.
double strength(const Resident& resident);
Troops troops(const Tables& tables, const Resident& resident);
/// How much lies there of each resource.
std::int64_t stock(int level);

} // namespace locals
} // namespace server
