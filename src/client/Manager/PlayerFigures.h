#pragma once

#include "rules/Bonuses.h"

namespace game {

class HeroVO;

/// What the managers know of the player, for the rules that the game shares with its server.
class PlayerFigures : public rules::Figures {
public:
    /// The hero leads troops; he may be null.
    explicit PlayerFigures(const HeroVO* hero = nullptr) : hero_(hero) {}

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
    const HeroVO* hero_;
};

/// What research, heroes, equipment, boosts, VIP and buildings add, as a share.
inline double bonusOf(rules::Bonus bonus, const HeroVO* hero = nullptr) { return rules::bonusOf(PlayerFigures(hero), bonus); }

} // namespace game
