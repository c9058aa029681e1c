/*
 * Starts the client again and again on devices with different profiles and checks what it makes of
 * them: stored settings, edition, addresses, scales, language and push token. A temporary folder
 * stands in for the device's store and outlasts each restart within a test, so a value can be
 * followed from one start to the next. Settings live in LocalData::data and reach the store
 * through saveData; loadData replaces them with what the store holds.
 */
#include "ClientTest.h"
#include "TempFolder.h"
#include "client/game/login/ServerCode.h"
#include "client/game/media/SoundManager.h"
#include "client/globals/AppID.h"
#include "client/globals/BaseConfig.h"
#include "client/globals/LocalData.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Stage.h"

using namespace game;

namespace {

// Only the store folder is set; the rest of the profile keeps its defaults.
Profile profileIn(const TempFolder& folder)
{
    Profile profile;
    profile.storeFolder = folder.at("store");
    return profile;
}

struct Shell : ClientTest {
    Shell()
    {
        startOver(profileIn(folder));
        LocalData::loadData();
    }
    // Keeps the store but takes everything else from the given profile. The device comes first
    // because loadData reads from its store, and the data comes before App::init, which takes the
    // language and the push token from it.
    void restart(Profile profile)
    {
        profile.storeFolder = folder.at("store");
        Device::reset(profile);
        LocalData::loadData();
        App::init(nullptr);
    }

    // Made anew with the fixture, so no test sees the settings of another.
    TempFolder folder;
};

TEST_F(Shell, SettingsSurviveARestartTogether)
{
    LocalData::data.set("bgMute", true);
    LocalData::data.set("udid", "phone 1");
    LocalData::saveData();
    LocalData::data.set("transLanguage", false);
    LocalData::saveData();

    // Wipes the memory, so the values below can only come from the store. Both saves must be in
    // it, the second adding to the first.
    LocalData::data = {};
    LocalData::loadData();
    EXPECT_TRUE(LocalData::data["bgMute"].toFlag());
    EXPECT_EQ(LocalData::data["udid"].text(), "phone 1");
    // Tells a stored false from a key that was never written.
    EXPECT_TRUE(LocalData::data.has("transLanguage"));
    EXPECT_FALSE(LocalData::data["transLanguage"].toFlag());
}

TEST_F(Shell, AnUnreadableSettingsRecordStartsEmpty)
{
    // Whatever cannot be read must end as an empty object, not as null or as the settings of the
    // round before.
    for (const char* stored : {"", "\x0a\x0b\x01", "no record", "\x04\x07"}) {
        SecureStore::set(LocalData::NAME, stored);
        LocalData::loadData();
        EXPECT_TRUE(LocalData::data.isObject());
        EXPECT_TRUE(LocalData::data.empty());
    }
}

TEST_F(Shell, WithoutAStoreSettingsLastForTheRun)
{
    // This profile names no store folder: saving leaves the memory as it is, and the next load
    // finds nothing.
    Device::reset({});
    LocalData::loadData();
    LocalData::data.set("language", "de");
    LocalData::saveData();
    EXPECT_EQ(LocalData::data["language"].text(), "de");
    LocalData::loadData();
    EXPECT_TRUE(LocalData::data.empty());
}

TEST_F(Shell, TheApplicationIdChoosesTheEdition)
{
    const struct {
        const char* id;
        const char* name;
        const char* code;
    } editions[] = {
        {"com.halvrek.Marrowgate", "Marrowgate", "6"},
        {"com.halvrek.bleakHarborZ", "Ashvale", "14"},
        {"com.halvrek.bleakHarbor", "Kestrelle", "18"}, // begins like the one above
        {"ember.play.ghoulfront.grim.crownduel", "Grimhollow", "16"},
        {"com.halvrek.expansion", "test", "17"},
    };
    // Each key is compared with all earlier ones, so two editions with the same key would be
    // noticed.
    std::vector<std::string> storeKeys;
    for (const auto& edition : editions) {
        restart({.applicationId = edition.id});
        EXPECT_EQ(BaseConfig::getNameByPackageName(App::appID), edition.name);
        EXPECT_EQ(ServerCode::getCode(), edition.code);
        ASSERT_TRUE(App::gameConfig);
        EXPECT_EQ(App::gameConfig->googlePlay_publicKey.size(), 392u);
        for (const std::string& other : storeKeys)
            EXPECT_NE(App::gameConfig->googlePlay_publicKey, other);
        storeKeys.push_back(App::gameConfig->googlePlay_publicKey);
    }
    // Ids must match as a whole and in upper and lower case: the first differs from a known one in
    // a single letter's case, the second is merely its beginning.
    for (const char* id : {"com.halvrek.marrowgate", "com.halvrek", ""}) {
        restart({.applicationId = id});
        EXPECT_FALSE(App::gameConfig);
        EXPECT_EQ(BaseConfig::getNameByPackageName(id), "");
        EXPECT_EQ(ServerCode::getCode(), "");
    }
}

TEST_F(Shell, TheLoaderFileTellsWhereToPay)
{
    const auto loader = Xml::parse(R"(<root>
        <ios><root domain="https://i" ip="https://1"/><purchase url="/ios"/></ios>
        <google><root domain="https://g" ip="https://2"/><purchase url="/google"/></google></root>)");
    // The flag picks the ip instead of the domain, and the url of the named entry is put behind
    // it. The ios branch has other values, so a mix-up would show.
    EXPECT_EQ(Utils::getUrl(false, loader->child("google"), "purchase"), "https://g/google");
    EXPECT_EQ(Utils::getUrl(true, loader->child("google"), "purchase"), "https://2/google");
}

TEST_F(Shell, ScalesFollowTheUprightScreen)
{
    const struct {
        int width, height;
        double scaleX, minScale, maxScale;
    } screens[] = {
        {640, 960, 1, 1, 1},
        {1080, 1920, 1.688, 1.688, 2},
        {1920, 1080, 1.688, 1.688, 2}, // lying
        {750, 1334, 1.172, 1.172, 1.39},
        {1536, 2048, 2.4, 2.134, 2.4},
    };
    // The scales are the sides divided by 640 and 960, rounded up to three decimals: 2048 / 960 =
    // 2.1333 becomes 2.134. For 1536 x 2048 the width gives 2.4, so here the height supplies the
    // smaller scale. A lying screen is measured as if upright.
    for (const auto& screen : screens) {
        restart({.width = screen.width, .height = screen.height});
        EXPECT_LT(App::STAGE_WIDTH, App::STAGE_HEIGHT);
        EXPECT_DOUBLE_EQ(App::getScaleX(), screen.scaleX);
        EXPECT_DOUBLE_EQ(App::getMinScale(), screen.minScale);
        EXPECT_DOUBLE_EQ(App::getMaxScale(), screen.maxScale);
    }
}

TEST_F(Shell, LanguageComesFromThePlayerThenTheDevice)
{
    const struct {
        const char* stored;
        const char* device;
        const char* expected;
    } cases[] = {
        {"", "pt-BR", "pt"}, {"", "zh-Hans", "zh-CN"}, {"", "zh-Hant", "zh-TW"}, {"", "zh-CN", "zh-CN"},
        {"", "ja", "en"},    {"", "zh-Hant-HK", "en"}, {"de", "fr", "de"},       {"zh-TW", "en", "zh-TW"},
    };
    // A stored language wins over the device's. Otherwise the device's tag is matched: pt-BR falls
    // back to pt and zh-Hans becomes zh-CN, but zh-Hant-HK is not recognised and ends as en, as ja
    // does.
    for (const auto& c : cases) {
        LocalData::data.set("language", c.stored);
        // The restart loads the data again, so the choice has to be in the store.
        LocalData::saveData();
        restart({.languages = {c.device}});
        EXPECT_EQ(App::lang, c.expected) << c.stored << " " << c.device;
    }
}

TEST_F(Shell, APushTokenIsKeptForTheNextStart)
{
    restart({});
    const Notifier unsupported;
    Loop::get().advance(100);
    EXPECT_EQ(App::notificationTokenId, "");

    restart({.pushToken = "token 1"});
    const Notifier supported;
    // The token arrives through the loop, not from the constructor.
    Loop::get().advance(100);
    EXPECT_EQ(App::notificationTokenId, "token 1");

    // With the memory cleared and a device without a token, only the store can bring it back.
    App::notificationTokenId.clear();
    restart({});
    EXPECT_EQ(App::notificationTokenId, "token 1");
}

TEST_F(Shell, MuteSwitchesAreStored)
{
    SoundManager& sound = SoundManager::getInstance();
    sound.setBgMute(true);
    sound.setEffectMute(true);
    // Nothing here calls saveData, so the setters must have stored the switches themselves.
    LocalData::loadData();
    EXPECT_TRUE(LocalData::data["bgMute"].toFlag());
    EXPECT_TRUE(LocalData::data["effectMute"].toFlag());
    // The sound manager is shared by the whole process, so the switches are put back for later
    // tests.
    sound.setBgMute(false);
    sound.setEffectMute(false);
}

TEST_F(Shell, ResettingBeforeTheManagersExistIsHarmless)
{
    // There is nothing to compare: the test passes if both calls return.
    SceneManager::getInstance().reset(); // a failed start leaves some or all of them out
    PopUpManager::removeAllPopUps();     // after other tests they exist, and miss their pictures
}

} // namespace
