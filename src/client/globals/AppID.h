/*
 * Pairs each application id with a loader name through constants that share a suffix.
 */
#pragma once

namespace game {

/// The editions by application id, and the names of their loader files.
class AppID {
public:
    static constexpr const char* APP_Marrowgate = "com.halvrek.Marrowgate";
    // Differs from APP_Kestrelle by its last letter only, so ids have to be compared whole and not
    // by prefix. The suffix of the constant, not the text of the id, leads to the name.
    static constexpr const char* APP_Ashvale = "com.halvrek.bleakHarborZ";
    static constexpr const char* APP_Grimhollow = "ember.play.ghoulfront.grim.crownduel";
    static constexpr const char* APP_Test = "com.halvrek.expansion";
    static constexpr const char* APP_Kestrelle = "com.halvrek.bleakHarbor";

    static constexpr const char* NAME_Marrowgate = "Marrowgate";
    static constexpr const char* NAME_Ashvale = "Ashvale";
    static constexpr const char* NAME_Grimhollow = "Grimhollow";
    static constexpr const char* NAME_Test = "test";
    static constexpr const char* NAME_Kestrelle = "Kestrelle";
};

} // namespace game
