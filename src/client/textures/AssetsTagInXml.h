/*
 * Holds the names of the asset groups in one place, so that windows and texture lookups spell them
 * alike. `AtlasNames` is the same class under a second name, so a change here reaches both uses.
 */
#pragma once

namespace game {

/// The groups of `config/assets.xml`: which atlases a window needs.
class AssetsTagInXml {
public:
    // A real text and not a null pointer. Like the others it is a `const char*`, so `==` between
    // two of them compares addresses; compare as strings.
    static constexpr const char* NUL = "nul"; ///< none but the resident ones
    static constexpr const char* TECH = "tech";
    static constexpr const char* EQUIP = "equip";
    static constexpr const char* CLINIC = "clinic";
    static constexpr const char* HERO = "hero";
    static constexpr const char* MAIL = "mail";
    static constexpr const char* CHAT = "chat";
    // Upper and lower case belong to the name, and the compiler can't notice a tag that differs
    // from its group in the XML.
    static constexpr const char* DAILY_TROPHY = "dailyTrophy";
    static constexpr const char* VIP = "vip";
    static constexpr const char* ACTIVITY = "activity";
    static constexpr const char* RECHARGE = "recharge";
    static constexpr const char* MORE = "more";
    static constexpr const char* DISPATCH = "dispatch";
    static constexpr const char* WAR = "war";
    static constexpr const char* SEE_OTHER = "seeOther";
    static constexpr const char* HERO_SKILL = "heroSkill";
    static constexpr const char* STORY = "story";
    static constexpr const char* COMMENT = "comment";
    static constexpr const char* MORE_BINDING = "moreBinding";
    static constexpr const char* THUMB_MAP = "thumbMap";
    static constexpr const char* PRISON = "prison";
};

/// The groups' own atlases, for `LoadTexture::getTexture`.
using AtlasNames = AssetsTagInXml;

} // namespace game
