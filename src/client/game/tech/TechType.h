#pragma once

namespace game {

/// Categories of research, and the researches whose bonuses are read by id.
class TechType {
public:
    static constexpr int TYPE_1 = 1; ///< fight
    static constexpr int TYPE_2 = 2; ///< produce
    static constexpr int TYPE_3 = 3; ///< defend

    static constexpr int ID_1 = 1;   ///< scouting
    static constexpr int ID_2 = 2;   ///< troop production speed
    static constexpr int ID_19 = 19; ///< construction speed
    static constexpr int ID_20 = 20; ///< food income
    static constexpr int ID_21 = 21; ///< iron income
    static constexpr int ID_22 = 22; ///< wood income
    static constexpr int ID_23 = 23; ///< water income
    static constexpr int ID_24 = 24; ///< troop load
    static constexpr int ID_25 = 25; ///< march speed
    static constexpr int ID_28 = 28; ///< trap production speed
};

} // namespace game
