#include "localserver/world/Resident.h"

#include <cmath>
#include <iterator>
#include <unordered_map>
#include <unordered_set>

#include "localserver/rules/BattleCounts.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/Land.h"
#include "runtime/data/Numbers.h"

namespace server {

Resident Resident::of(const Player& player)
{
    const Value& profile = player.profile();
    Resident resident;
    resident.username = player.uid;
    resident.role = profile["role"].toText();
    resident.baseName = profile["landmapname"].toText();
    resident.legion = profile["legion"].toText();
    resident.legionName = profile["legionTap"].toText();
    resident.tag = profile["slegionTap"].toText();
    resident.icon = profile["icon"].toInt();
    resident.level = player.city.highestLevel(MeetingHall);
    resident.power = profile["power"].toNumber();
    resident.kills = battleCounts::of(player, "kills");
    resident.base = {profile["x"].toInt(), profile["y"].toInt()};
    resident.shield = static_cast<std::int64_t>(profile["defendtime"].toNumber());
    resident.login = static_cast<std::int64_t>(player.state.read()["login"].toNumber());
    return resident;
}

namespace locals {

namespace {

constexpr std::string_view kPrefix = "local:";
constexpr const char* kFirst[] = {"Ash", "Bram", "Cole", "Dara", "Eli", "Fern", "Gale", "Hex",  "Ivo",   "Juno",
                                  "Kit", "Lark", "Moss", "Nell", "Odo", "Pike", "Quin", "Rook", "Sage",  "Tam",
                                  "Una", "Vex",  "Wren", "Yara", "Zed", "Bex",  "Colt", "Dusk", "Flint", "Hale"};
constexpr const char* kLast[] = {"ford", "well", "mark", "ridge", "burn", "wick", "stone", "hand", "fall", "more",
                                 "gate", "lock", "wood", "field", "side", "ton",  "worth", "bane", "leaf", "row"};

} // namespace

std::string nameAt(const Place& place) { return std::string(kPrefix) + std::to_string(place.id()); }

std::optional<Place> placeOf(std::string_view username)
{
    if (!username.starts_with(kPrefix))
        return std::nullopt;
    const Place place = Place::of(rt::num::parseDigits(username.substr(kPrefix.size())));
    if (!place.inside() || land::at(place).kind != PlayerBase)
        return std::nullopt;
    return place;
}

Resident at(const Place& place)
{
    Resident resident;
    resident.username = nameAt(place);
    resident.role = std::string(kFirst[land::chance(place, 3) % std::size(kFirst)]) +
                    kLast[land::chance(place, 4) % std::size(kLast)] + std::to_string(land::chance(place, 5) % 100);
    resident.baseName = resident.role;
    resident.icon = 1 + static_cast<int>(land::chance(place, 8) % 10);
    resident.level = land::at(place).level;
    resident.power = std::floor(900 * std::pow(1.4, resident.level) * (0.8 + land::chance(place, 9) % 40 / 100.0));
    resident.kills = std::floor(resident.power / 15);
    resident.base = place;
    resident.login = now() / 1000 - land::chance(place, 10) % 7200;
    return resident;
}

const std::vector<Resident>& all()
{
    static const std::vector<Resident> found = [] {
        std::vector<Resident> all;
        for (int id = 1; id <= Place::kSize * Place::kSize; ++id)
            if (land::at(Place::of(id)).kind == PlayerBase)
                all.push_back(at(Place::of(id)));
        return all;
    }();
    return found;
}

std::optional<Place> placeOfName(const std::string& role)
{
    static const auto places = [] {
        std::unordered_map<std::string, Place> places;
        for (const Resident& resident : all())
            places.emplace(names::seen(resident.role), resident.base);
        return places;
    }();
    const auto found = places.find(names::seen(role));
    return found == places.end() ? std::nullopt : std::optional(found->second);
}

bool hasNameLike(const std::string& role)
{
    if (placeOfName(role))
        return true;
    if (names::isPlain(role))
        return false;
    static const auto skeletons = [] {
        std::unordered_set<std::string> skeletons;
        for (const Resident& resident : all())
            skeletons.insert(names::skeleton(resident.role));
        return skeletons;
    }();
    return skeletons.contains(names::skeleton(role));
}

double strength(const Resident& resident) { return 0.6 * resident.power; }

/// As many of each kind that his level can build.
Troops troops(const Tables& tables, const Resident& resident)
{
    const int tier = std::min(4, 1 + resident.level / 6);
    double oneOfEach = 0;
    for (const Value& row : tables.rows("bulletData"))
        oneOfEach += row["tier"].toInt() == tier ? row["power"].toNumber() : 0;
    Troops troops;
    for (const Value& row : tables.rows("bulletData"))
        if (row["tier"].toInt() == tier)
            troops[row["id"].toInt()] = static_cast<int>(std::ceil(strength(resident) / std::max(1.0, oneOfEach)));
    return troops;
}

std::int64_t stock(int level) { return static_cast<std::int64_t>(3000 * std::pow(1.3, level)); }

} // namespace locals
} // namespace server
