/*
 * Fills the inherited fields of each edition's configuration as it is constructed. Every
 * constructor passes its choice of constants to set(), which adds the attribution key and the
 * support address common to all. Several constants serve more than one edition, so check the
 * constructors at the end before changing one.
 */
#include "client/globals/EditionConfigs.h"

// What each edition is registered as. These are placeholders in the right form: put the ids that the
// services gave you in their place when you publish an edition.

namespace game {
namespace {

constexpr const char* kAttribution = "DevelopmentKey00000000";
constexpr const char* kSupportEmail = "support@halvrek.example";

constexpr const char* kFacebookMarrowgate = "100000000000001";
constexpr const char* kFacebookAshvale = "100000000000002";
constexpr const char* kFacebookKestrelle = "100000000000003";
constexpr const char* kFacebookGrimhollow = "100000000000004";

constexpr const char* kPushAshvale = "100000000002";
// Four of the five editions pass this one; only Config_Ashvale has its own.
constexpr const char* kPushOthers = "100000000001";

// Keeps an id and its signature together, so that a constructor can't mix those of two entries.
struct AdNetwork {
    const char* id;
    const char* signature;
};
constexpr AdNetwork kAdsMarrowgate{"000000000000000000000001", "0000000000000000000000000000000000000001"};
// Config_Kestrelle uses this entry too.
constexpr AdNetwork kAdsAshvale{"000000000000000000000002", "0000000000000000000000000000000000000002"};
constexpr AdNetwork kAdsGrimhollow{"000000000000000000000003", "0000000000000000000000000000000000000003"};

// 391 letters and the edition's own make the 392 characters that the field is described to hold.
std::string storeKey(char edition) { return std::string(391, 'A') + edition; }

// facebook and push are both plain text pointers, so arguments in the wrong order would still
// compile.
void set(BaseConfig& config, const char* facebook, const AdNetwork& ads, const char* push, char edition)
{
    config.facebook_id = facebook;
    config.appsFlyer_devKey = kAttribution;
    config.chartboost_appID = ads.id;
    config.chartboost_appSignature = ads.signature;
    config.gcm_projectNumber = push;
    config.googlePlay_publicKey = storeKey(edition);
    config.support_email = kSupportEmail;
}

} // namespace

Config_Marrowgate::Config_Marrowgate() { set(*this, kFacebookMarrowgate, kAdsMarrowgate, kPushOthers, 'M'); }
Config_Ashvale::Config_Ashvale() { set(*this, kFacebookAshvale, kAdsAshvale, kPushAshvale, 'A'); }
Config_Grimhollow::Config_Grimhollow() { set(*this, kFacebookGrimhollow, kAdsGrimhollow, kPushOthers, 'G'); }
// Shares everything with Config_Marrowgate except the last letter of the store key, T in place of
// M.
Config_test::Config_test() { set(*this, kFacebookMarrowgate, kAdsMarrowgate, kPushOthers, 'T'); }
Config_Kestrelle::Config_Kestrelle() { set(*this, kFacebookKestrelle, kAdsAshvale, kPushOthers, 'K'); }

} // namespace game
