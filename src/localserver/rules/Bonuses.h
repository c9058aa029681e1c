#pragma once

#include "localserver/Using.h"
#include "localserver/rules/Cost.h"
#include "localserver/service/Clock.h"
#include "rules/Bonuses.h"

namespace server {

using rules::Bonus;

class Player;

/// What the server knows of a player, for the rules that it shares with the client.
class Figures : public rules::Figures {
public:
    /// The hero leads troops; he may be null. What has run out since a moment counts for its part of that time.
    explicit Figures(const Player& player, const Value& hero = {}, std::int64_t since = now())
        : player_(player), hero_(hero), since_(since)
    {
    }

    double research(int id) const override;
    double skill(int id) const override;
    std::vector<double> building(int type, int field) const override;
    double equipment(int property) const override;
    double worn(int property) const override;
    double buff(int id) const override;
    double vip(const char* column) const override;
    bool isBodyLabOn() const override;
    rules::Unit unit(int id) const override;

private:
    const Player& player_;
    const Value hero_;
    const std::int64_t since_;
};

/// Fractions that research, heroes, equipment, buffs and VIP add.
namespace bonus {

inline double of(const Player& player, Bonus bonus, const Value& hero = {})
{
    return rules::bonusOf(Figures(player, hero), bonus);
}

/// Milliseconds for which the bonus of an execution lasts.
double bodyLabLeft(const Player& player);
void startBodyLab(Player& player, std::int64_t milliseconds);

double vip(const Player& player, const char* column);
bool vipActive(const Player& player);
/// Seconds in which a job may be finished free of charge.
int freeSeconds(const Player& player);

} // namespace bonus
} // namespace server
