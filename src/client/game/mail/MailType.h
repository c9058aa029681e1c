#pragma once

#include <cstdint>

namespace game {

/// The kinds of mail, `aidType`.
class MailType {
public:
    static constexpr std::uint32_t GENERAL = 1; ///< a letter of the game's
    static constexpr std::uint32_t SCOUT = 2;
    static constexpr std::uint32_t BATTLE = 3;
    static constexpr std::uint32_t RESOURCE = 4; ///< gathered
    static constexpr std::uint32_t HASSCOUT = 5; ///< the base was scouted
    static constexpr std::uint32_t PLAYERMAIL = 6;
    static constexpr std::uint32_t BOSSMAIL = 7;
    static constexpr std::uint32_t EXPLOREMAIL = 8; ///< a hero's training

    static bool isLetter(std::uint32_t type) { return type == GENERAL || type == PLAYERMAIL; }
    static bool isReport(std::uint32_t type) { return type > GENERAL && type <= EXPLOREMAIL && type != PLAYERMAIL; }
};

} // namespace game
