#pragma once

namespace game {

/// Buffs, by what they improve.
class BuffID {
public:
    static constexpr int id_1 = 1; ///< food income
    static constexpr int id_2 = 2; ///< water income
    static constexpr int id_3 = 3; ///< wood income
    static constexpr int id_4 = 4; ///< iron income
    static constexpr int id_5 = 5; ///< money income
    static constexpr int id_6 = 6; ///< less food upkeep
    static constexpr int id_7 = 7;
    static constexpr int id_8 = 8;
    static constexpr int id_11 = 11;
    static constexpr int id_12 = 12; ///< construction speed
    static constexpr int id_13 = 13; ///< research speed
    static constexpr int id_14 = 14; ///< troop production speed
    static constexpr int id_15 = 15;
    static constexpr int id_16 = 16;
    static constexpr int id_17 = 17; ///< excludes 18
    static constexpr int id_18 = 18;
    static constexpr int id_19 = 19; ///< march speed
    static constexpr int id_20 = 20; ///< troops per march
    static constexpr int id_21 = 21; ///< gathering speed
};

} // namespace game
