#pragma once

namespace game {

/// What a march does. The server sends 1 to 11; the others are rows of the march list.
class ArmyState {
public:
    static constexpr int RETURN = 1;
    static constexpr int ATTACK_PLAYER = 2;
    static constexpr int ATTACK_BLANK = 3; ///< camps there
    static constexpr int ATTACK_RESOURCE = 4;
    static constexpr int TRANSPORT_RESOURCE = 5; ///< a caravan without troops
    static constexpr int WAR_RALLY = 6;
    static constexpr int RALLY_HELP = 7;
    static constexpr int NORMAL_HELP = 8;
    static constexpr int WAR_RALLY_MARCH = 9;
    static constexpr int BOSS_WAR = 10;
    static constexpr int JOINT_BOSS_WAR = 11;

    static constexpr int IN_BLANK = 103; ///< a camp
    static constexpr int PLUNDER_RESOURCE = 104;
    static constexpr int TRANSPORT_RESOURCE_RETURN = 105;
    static constexpr int HELP_IN_OTHER = 106;
};

} // namespace game
