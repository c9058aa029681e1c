/*
 * Gives names to the numbers that tell what an item does, so that code can ask for an effect
 * without knowing which item has it. These are compile-time constants without state. Two entries
 * are ids of items instead, RENAME_ITEM_ID and HIGH_ROLLER_MODE_ITEM_ID, and must not be compared
 * with an effect.
 */
#pragma once

namespace game {

/// Effects of items: column `effectType` of `item`.
class ItemEffectType {
public:
    // The values have to agree with the table's column. They have gaps, for instance between 3 and
    // 6, so they can't serve as indices or be renumbered here alone.
    static constexpr int ADD_VIP_TIME = 1;
    static constexpr int ADD_HERO_EXP = 2;
    static constexpr int ADD_VIP_POINTS = 3;
    static constexpr int DAILY_QUEST_REFRESH = 6;
    static constexpr int ALLIANCE_QUEST_REFRESH = 7;
    static constexpr int TELEPORT = 9;
    static constexpr int CHANGE_PLAYER_NAME = 10;
    static constexpr int RENAME_CITY = 12;
    static constexpr int RENAME_ITEM_ID = 1017; ///< an item, not an effect
    static constexpr int CHANGE_IAMGE = 13;
    static constexpr int ADD_EQUIP_BAG_GRIDS = 18;
    static constexpr int REVEIVE_HERO = 19;
    static constexpr int ADD_FOOD = 22;
    static constexpr int ADD_WATER = 23;
    static constexpr int ADD_WOOD = 24;
    static constexpr int ADD_IRON = 25;
    static constexpr int ADD_MONEY = 26;
    static constexpr int DAILY_DIAN_QUAN = 27;
    static constexpr int NORMAL_SPEED_UP = 28; ///< any job but marches and scouting
    static constexpr int MARCH_SPEED_UP = 29;
    static constexpr int SURVIVORS_REFRESH = 47;
    static constexpr int AMMO = 48;
    static constexpr int VIP_QUEST_REFRESH = 49;
    static constexpr int DAILY_BONUS = 50;
    static constexpr int RALLY_OPEN = 51;
    static constexpr int UP_BUILDING_TW = 52;
    // ResetSkillPop passes this to the item manager's screen for using items.
    static constexpr int RESET_SKILL_POINTS = 53;
    static constexpr int EQUIPMENT_MATERIAL = 54;
    static constexpr int ADD_HERO_STAMINA = 55;
    static constexpr int SPEED_UP_EXPLORE = 56;
    static constexpr int SPEED_BULLET = 58;
    static constexpr int SPEED_TECH = 59;
    static constexpr int SPEED_TREAT = 60;
    static constexpr int SPEED_BUILDING = 61;
    static constexpr int SPEED_CRAFT = 62;

    static constexpr int HIGH_ROLLER_MODE_ITEM_ID = 998; ///< an item: whoever has it may draw at the higher level
};

} // namespace game
