#pragma once

#include <cstdint>

namespace game {

/// Slots of a hero: `EquipVO::pos`.
class EquipmentPosition {
public:
    static constexpr std::int32_t NULL_ = 0; ///< in the storage
    static constexpr std::int32_t WEAPON_L = 1;
    static constexpr std::int32_t WEAPON_R = 2;
    static constexpr std::int32_t HEAD = 3;
    static constexpr std::int32_t CLOTHES = 4;
    static constexpr std::int32_t GEAR_L = 5;
    static constexpr std::int32_t GEAR_R = 6;
};

/// What a slot takes: column `posType` of `equipment`.
class EquipmentPosType {
public:
    static constexpr std::int32_t WEAPON = 1;
    static constexpr std::int32_t CLOTHES = 2;
    static constexpr std::int32_t GEAR = 3;
    static constexpr std::int32_t HEAD = 4;
};

/// Of equipment and materials.
class EquipmentQuality {
public:
    static constexpr std::int32_t Q_1 = 1;
    static constexpr std::int32_t Q_2 = 2;
    static constexpr std::int32_t Q_3 = 3;
    static constexpr std::int32_t Q_4 = 4;
    static constexpr std::int32_t Q_5 = 5;
    static constexpr std::int32_t Q_6 = 6;
};

/// Random properties of equipment: ids in `equipment_pro`. Values above 1 are added, others are fractions.
class EquipmentProperty {
public:
    static constexpr std::int32_t TYPE_1 = 1;   ///< hero attack
    static constexpr std::int32_t TYPE_3 = 3;   ///< hero defence
    static constexpr std::int32_t TYPE_5 = 5;   ///< march speed
    static constexpr std::int32_t TYPE_6 = 6;   ///< gathering speed
    static constexpr std::int32_t TYPE_7 = 7;   ///< fuel-gathering speed
    static constexpr std::int32_t TYPE_8 = 8;   ///< troop load
    static constexpr std::int32_t TYPE_9 = 9;   ///< food income
    static constexpr std::int32_t TYPE_10 = 10; ///< wood income
    static constexpr std::int32_t TYPE_11 = 11; ///< iron income
    static constexpr std::int32_t TYPE_12 = 12; ///< water income
    static constexpr std::int32_t TYPE_13 = 13; ///< money income
    static constexpr std::int32_t TYPE_14 = 14; ///< light unit attack
    static constexpr std::int32_t TYPE_15 = 15; ///< heavy unit attack
    static constexpr std::int32_t TYPE_16 = 16; ///< motor unit attack
    static constexpr std::int32_t TYPE_17 = 17; ///< siege unit attack
    static constexpr std::int32_t TYPE_18 = 18; ///< light unit defence
    static constexpr std::int32_t TYPE_19 = 19; ///< heavy unit defence
    static constexpr std::int32_t TYPE_20 = 20; ///< motor unit defence
    static constexpr std::int32_t TYPE_21 = 21; ///< siege unit defence
    static constexpr std::int32_t TYPE_22 = 22; ///< troop health
    static constexpr std::int32_t TYPE_23 = 23; ///< research speed
    static constexpr std::int32_t TYPE_24 = 24; ///< construction speed
    static constexpr std::int32_t TYPE_25 = 25; ///< troop size
    static constexpr std::int32_t TYPE_26 = 26; ///< trap attack
    static constexpr std::int32_t TYPE_27 = 27; ///< trap defence
    static constexpr std::int32_t TYPE_28 = 28; ///< trap health
    static constexpr std::int32_t TYPE_29 = 29; ///< crafting speed
    static constexpr std::int32_t TYPE_30 = 30; ///< troop healing speed
    static constexpr std::int32_t TYPE_31 = 31; ///< hero range
    static constexpr std::int32_t TYPE_32 = 32; ///< hero speed
    static constexpr std::int32_t TYPE_33 = 33; ///< hero minimum damage
    static constexpr std::int32_t TYPE_34 = 34; ///< hero maximum damage
    static constexpr std::int32_t TYPE_35 = 35; ///< troop minimum damage
    static constexpr std::int32_t TYPE_36 = 36; ///< troop maximum damage
    static constexpr std::int32_t TYPE_37 = 37; ///< trap minimum damage
    static constexpr std::int32_t TYPE_38 = 38; ///< trap maximum damage
    static constexpr std::int32_t TYPE_39 = 39; ///< hero hit points
    static constexpr std::int32_t TYPE_40 = 40; ///< hero load
};

} // namespace game
