/*
 * Names the numbers by which a survivor help topic is looked up; they are row ids, so they must
 * match the table, and 7 has no name here.
 */
#pragma once

namespace game {

/// Topics of `SurvivorMoreInfoPanel`: rows of `moreInfoHero`.
class HeroMoreInfoType {
public:
    static constexpr unsigned SURVIVOR_STATES = 1;
    static constexpr unsigned SURVIVOR_CONTACT = 2;
    static constexpr unsigned RECYCLE = 3;
    static constexpr unsigned MATERIALS = 4;
    static constexpr unsigned ALLIANCE_HELP = 5;
    static constexpr unsigned VIP = 6;
    static constexpr unsigned HERO_PROPERTY = 8;
    static constexpr unsigned BOSS_PROPERTY = 9;
    static constexpr unsigned NORMAO_BOSS_HELP = 10;
};

} // namespace game
