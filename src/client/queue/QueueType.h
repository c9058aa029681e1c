#pragma once

namespace game {

/// Kinds of timed jobs, numbered by the server.
class QueueType {
public:
    static constexpr int BUILD = 1;
    static constexpr int TECH = 2;
    static constexpr int BULLET = 3; ///< troop training
    static constexpr int ARMY = 4;   ///< own marches
    static constexpr int SCOUT = 5;  ///< cool-down of scouting
    static constexpr int TRAP = 6;
    static constexpr int QUEST_ALLIANCE = 7;
    static constexpr int QUEST_DAILY = 8;
    static constexpr int TREAT = 9;
    static constexpr int PLUNDER = 10; ///< gathering on a tile
    static constexpr int WATCH = 11;   ///< incoming marches
    static constexpr int CRAFT = 12;   ///< workbench
    static constexpr int DEFENCE = 13; ///< the base's shield
    static constexpr int QUEST_VIP = 14;
    static constexpr int WAR_RALLY = 15;
    static constexpr int GARBAGE = 16; ///< clearing of an obstacle
    static constexpr int HERO_STAMINA = 17;
};

} // namespace game
