#include "localserver/rules/Bonuses.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "localserver/rules/Buffs.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/rules/Vip.h"
#include "localserver/world/Army.h"
#include "runtime/data/Numbers.h"

namespace server::bonus {

namespace {

/// For how much of the time since then something ran that ends, or ended, at `end`. Of no time: whether it runs.
double runningPart(double end, std::int64_t since)
{
    const auto time = static_cast<double>(now()), start = static_cast<double>(since);
    if (end > time)
        return 1;
    return start < time ? std::clamp((end - start) / (time - start), 0.0, 1.0) : 0;
}

} // namespace

double research(const Player& player, int id)
{
    const int level = player.research.of(id);
    return level > 0 ? numberAt(Tables::column(player.tables.row("techReward", id), "effect", level), 1) : 0;
}

double skill(const Player& player, int id)
{
    const int level = player.skills.of(id);
    const double value = level > 0 ? Tables::column(player.tables.row("skillReward", id), "effect", level).toNumber() : 0;
    return std::isnan(value) ? 0 : value;
}

double equipment(const Player& player, int property)
{
    if (player.tables.row("equipment_pro", property)["isCitybuff"].toInt() != 1)
        return 0;
    double sum = 0;
    for (const Value& hero : heroes::all(player).items())
        for (const Value& piece : hero["equips"].items())
            for (const Value& pair : piece["pop"].items())
                if (pair[0].toInt() == property) {
                    sum += pair[1].toNumber();
                    break;
                }
    return sum;
}

double buff(const Player& player, int id) { return buff(player, id, now()); }

double buff(const Player& player, int id, std::int64_t since)
{
    const double part = runningPart(buffs::end(player, id), since);
    return part > 0 ? part * player.tables.row("buff", id)["effect_num"].toNumber() : 0;
}

double bodyLabLeft(const Player& player) { return player.state.read()["labEnd"].toNumber() - static_cast<double>(now()); }
void startBodyLab(Player& player, std::int64_t milliseconds) { player.state.set("labEnd", now() + milliseconds); }

double bodyLab(const Player& player, int field) { return bodyLabLeft(player) > 0 ? player.city.effect(BodyLab, field) : 0; }

bool vipActive(const Player& player) { return vip::end(player) > static_cast<double>(now()); }

double vip(const Player& player, const char* column) { return vip(player, column, now()); }

double vip(const Player& player, const char* column, std::int64_t since)
{
    const double part = runningPart(vip::end(player), since);
    return part > 0 ? part * player.tables.row("vip", player.profile()["vipLv"].toInt())[column].toNumber() : 0;
}

int freeSeconds(const Player& player) { return vipActive(player) ? static_cast<int>(vip(player, "build_time")) : 300; }

// The order of the sums is that of the client, so that both cut to the same second.
double buildSpeed(const Player& player)
{
    return research(player, 19) + equipment(player, 24) + skill(player, 3) + buff(player, 12);
}

double researchSpeed(const Player& player)
{
    return player.city.effect(Laboratory, 1) + equipment(player, 23) + skill(player, 4) + buff(player, 13);
}

double troopSpeed(const Player& player)
{
    return research(player, 2) + skill(player, 5) + player.city.effect(Bed, 3) + buff(player, 14);
}

double trapSpeed(const Player& player) { return research(player, 28) + skill(player, 6); }

double healSpeed(const Player& player) { return player.city.effect(Hospital, 2) + equipment(player, 30); }

double income(const Player& player, Resource resource) { return income(player, resource, now()); }

double income(const Player& player, Resource resource, std::int64_t since)
{
    struct Sources {
        int equipment, research, skill, buff;
    };
    constexpr std::array<Sources, 5> sources{{{9, 20, 2, 1}, {12, 23, 16, 2}, {10, 22, 9, 3}, {11, 21, 10, 4}, {13, 0, 15, 5}}};
    const Sources& from = sources[resource];
    return vip(player, kResources[resource].data(), since) + equipment(player, from.equipment) + research(player, from.research) +
           skill(player, from.skill) + buff(player, from.buff, since);
}

double trapStrength(const Player& player)
{
    return research(player, 14) + research(player, 26) + research(player, 27) + skill(player, 18) + equipment(player, 26) +
           equipment(player, 27) + equipment(player, 28) + buff(player, 16);
}

double plunder(const Player& player) { return 0.5 * (1 + research(player, 12)); }
double repairable(const Player& player) { return 0.5 * (1 + research(player, 17)); }
double battleExperience(const Player& player) { return research(player, 10); }
double finds(const Player& player) { return research(player, 13); }

double upkeep(const Player& player, std::int64_t since)
{
    double sum = 0;
    const auto eat = [&](int id, int count) { sum += count * player.tables.row("bulletData", id)["upkeep"].toNumber(); };
    for (const auto& [id, count] : Counts::all(player, Counts::Troops))
        eat(id, count);
    for (const auto& [id, count] : army::away(player))
        eat(id, count);
    return sum * (1 - buff(player, 6, since));
}

std::int64_t shorten(double seconds, double bonus) { return rt::num::toInt64(rt::num::whole(seconds / (1 + bonus))); }

} // namespace server::bonus
