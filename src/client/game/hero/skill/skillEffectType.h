#pragma once

namespace game {

/// The main hero's skills, by what they improve.
class skillEffectType {
public:
    static constexpr int id_1 = 1;
    static constexpr int id_2 = 2;   ///< food income
    static constexpr int id_3 = 3;   ///< construction speed
    static constexpr int id_4 = 4;   ///< research speed
    static constexpr int id_5 = 5;   ///< troop production speed
    static constexpr int id_6 = 6;   ///< trap production speed
    static constexpr int id_7 = 7;   ///< troop load
    static constexpr int id_8 = 8;   ///< light unit attack
    static constexpr int id_9 = 9;   ///< wood income
    static constexpr int id_10 = 10; ///< iron income
    static constexpr int id_11 = 11; ///< siege unit attack
    static constexpr int id_12 = 12;
    static constexpr int id_13 = 13;
    static constexpr int id_14 = 14; ///< heavy unit attack
    static constexpr int id_15 = 15; ///< money income
    static constexpr int id_16 = 16; ///< water income
    static constexpr int id_17 = 17; ///< motor unit attack
    static constexpr int id_18 = 18; ///< trap attack
    static constexpr int id_19 = 19; ///< march speed
    static constexpr int id_20 = 20; ///< defence of all units
    static constexpr int id_21 = 21; ///< troop health
    static constexpr int id_22 = 22; ///< gathering speed
    static constexpr int id_23 = 23;
    static constexpr int id_24 = 24;
    static constexpr int id_25 = 25;
};

} // namespace game
