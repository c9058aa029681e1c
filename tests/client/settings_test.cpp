/*
 * Plays the player and the server at once: each test opens a screen, taps its buttons or types,
 * feeds it replies with receive, and then compares what was sent, shown or stored. The taken calls
 * hand over the messages sent since the call before, so a test calls it first to drop what the
 * start has sent. Screens are built and closed over several frames, which is why settle stands
 * between an action and the look at its result. The tests share the fixture's managers and the
 * device's LocalData.
 */
#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/OptionManager.h"
#include "client/core/Log.h"
#include "client/game/comment/CommentPop.h"
#include "client/game/media/SoundManager.h"
#include "client/game/more/MoreListItem.h"
#include "client/game/more/MoreScreen.h"
#include "client/game/more/NotificationSettingScreen.h"
#include "client/game/more/OptionScreen.h"
#include "client/game/more/ToggleBtn.h"
#include "client/game/window/screens/ProfileScreen.h"
#include "client/gameData/RoleData.h"
#include "client/vo/HeroVO.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Xml.h"

namespace game {

class RankScreen;

namespace {

/// What lies behind "More", and the question for a rating.
class Settings : public TownFixture {
protected:
    void open(const ScreenClass& cls)
    {
        managers.navManager->showScreen(cls);
        settle();
    }
    // Clears the navigation first, so the profile starts from nothing. The reply is fed only once
    // the screen is active, and the requests sent on opening stay in the queue for the caller's
    // taken. The cast holds only while a ProfileScreen is the active screen.
    void openProfile(const char* user, const char* reply)
    {
        managers.navManager->destoryNav();
        settle();
        ProfileScreen::open(user, "Anna");
        settle();
        profile = static_cast<ProfileScreen*>(navigator->activeScreen());
        receive(Protocol::S_SEND_PLAYER, reply);
        settle();
    }
    // Counts the switches in the order in which they are found on the stage; at() throws if the
    // screen has fewer.
    static void press(int toggle) { tap(all<ToggleBtn>().at(static_cast<std::size_t>(toggle))); }

    // Set by openProfile alone. Calling ProfileScreen::open directly leaves it at the earlier
    // screen.
    ProfileScreen* profile = nullptr;
};

TEST_F(Settings, SwitchesAreKeptOnTheDevice)
{
    open(screen<OptionScreen>());
    for (const char* key : {"bgMute", "effectMute", "transLanguage"}) {
        const int toggle = key == std::string("bgMute") ? 0 : key == std::string("effectMute") ? 1 : 2;
        ASSERT_TRUE(all<ToggleBtn>().at(static_cast<std::size_t>(toggle))->selected()) << key;
        press(toggle);
        // The mute records hold the opposite of their switch, the translation record holds the
        // switch itself. All start selected, so the first press stores true, true and false, and
        // the second press turns each around.
        EXPECT_EQ(LocalData::data[key].toFlag(), toggle != 2) << key;
        press(toggle);
        EXPECT_EQ(LocalData::data[key].toFlag(), toggle == 2) << key;
    }
}

TEST_F(Settings, ALanguageWaitsForTheNextStart)
{
    // Gives the OK of the alert a German text. It can then be tapped as "Gut", which shows that
    // the button already follows the new choice while App::lang stays "en".
    App::database.set("word", table(Value::list({Value::object({{"word", "OK"}, {"en", "OK"}, {"de", "Gut"}})})));
    open(screen<OptionScreen>());
    tap("Deutsch");
    EXPECT_EQ(LocalData::data["language"].toText(), "de");
    EXPECT_EQ(App::lang, "en");
    EXPECT_EQ(alert(), "语言设置成功，重新进入游戏后生效。");
    tap("Gut");
    EXPECT_EQ(alert(), "");
}

TEST_F(Settings, TheLogIsSavedForAProblemReport)
{
    open(screen<OptionScreen>());
    Log::add("It went wrong here");
    button("Export Log", *App::stage)->dispatchWith("triggered"); // below the edge
    const auto files = Files::list(Files::Root::Cache, "assets");
    const auto log = std::find_if(files.begin(), files.end(), [](const auto& file) { return file.name.starts_with("log "); });
    // Stops here when no log was written, as the lines below dereference the iterator.
    ASSERT_NE(log, files.end());
    EXPECT_NE(Files::read(Files::Root::Cache, "assets/" + log->name)->find("It went wrong here \n"), std::string::npos);
    EXPECT_NE(alert().find(log->name), std::string::npos);
}

TEST_F(Settings, EachSwitchSendsAllKindsOfNewsThatAreOn)
{
    taken();
    open(screen<NotificationSettingScreen>());
    EXPECT_EQ(taken(), Texts{"613 null"});
    // The switches are built from the reply, so none exist before it.
    EXPECT_TRUE(all<ToggleBtn>().empty());

    receive(Protocol::S_RECEIVE_NOTIFICATION, R"({"key":"0"})");
    settle();
    // Switch 0 stands for kind 1 and switch 2 for kind 3. From nothing on, the presses give 1,
    // then 1 and 3, then 3 alone, and "0" once the last is off.
    const std::pair<int, const char*> presses[] = {{0, "1"}, {2, "1;3"}, {0, "3"}, {2, "0"}};
    for (const auto& [toggle, key] : presses) {
        press(toggle);
        run(150);
        EXPECT_EQ(taken(), Texts{"611 {\"key\":\"" + std::string(key) + "\"}"});
    }

    // Kind 99 has no switch here. It is dropped from the next message, while kind 2 stays on
    // beside the newly pressed 1.
    receive(Protocol::S_RECEIVE_NOTIFICATION, R"({"key":"99;2"})");
    settle();
    EXPECT_FALSE(all<ToggleBtn>().at(0)->selected());
    EXPECT_TRUE(all<ToggleBtn>().at(1)->selected());
    press(0);
    EXPECT_EQ(taken(), Texts{R"(611 {"key":"1;2"})"});
}

TEST_F(Settings, EachRankingIsAskedForOnce)
{
    taken();
    open(screen<RankScreen>());
    EXPECT_EQ(taken(), Texts{R"(5500 {"removeloading":1})"});
    // Ben's lname is the word null as text, not a missing value, and must not turn up in brackets
    // before his name.
    receive(Protocol::S_SEND_RANK_PLAYER, R"({"totle":5,"rank":4,"list":[
        {"index":1,"role":"Anna","lname":"Crows","power":1234567},{"index":4,"role":"Ben","lname":"null","power":20}]})");
    receive(Protocol::SYS_REMOVE_LOADING, "{}");
    settle();
    for (const char* text : {"[Crows]Anna", "1,234,567", "Ben"})
        EXPECT_TRUE(reads(text)) << text;
    EXPECT_FALSE(reads("[null]"));

    tap("联盟排行");
    EXPECT_EQ(taken(), Texts{R"(5501 {"removeloading":1})"});
    receive(Protocol::S_SEND_RANK_LEGION, R"({"totle":1,"rank":0,"list":[{"index":1,"name":"Crows","power":9}]})");
    receive(Protocol::SYS_REMOVE_LOADING, "{}");
    settle();
    // A rank of 0 is shown as belonging to no alliance.
    EXPECT_TRUE(reads("未加入联盟"));
    tap("个人排行");
    EXPECT_TRUE(reads("[Crows]Anna"));
    // Both lists have been answered by now, so changing between them sends nothing.
    tap("联盟排行");
    EXPECT_EQ(taken(), Texts{});
}

TEST_F(Settings, TheOwnProfileCanBeSigned)
{
    RoleData::userName = "me";
    taken();
    openProfile("me", R"({"role":"Me","sign":"a b!","legion":"7","power":1234567,"winrate":0.75})");
    EXPECT_EQ(taken(), Texts{R"(471 {"username":"me"})"});
    for (const char* text : {"1,234,567", "0.75", "a b!"})
        EXPECT_TRUE(reads(text)) << text;
    EXPECT_TRUE(button("Survivor", *profile)->enabled());
    EXPECT_EQ(profile->find("join"), nullptr);

    auto* sign = first<TextInput>(*profile);
    // Empties the field, so that what follows holds typed characters only.
    sign->setText("");
    tap(sign);
    // None of these characters is accepted; the field still holds nothing when the next text is
    // typed.
    sign->typed(" ,-^]\\'");
    sign->typed("Ёж_7");
    EXPECT_EQ(sign->text(), "Ёж_7");
    sign->typed(std::string(40, 'x'));
    // The field already holds 6 bytes, so 26 of the 40 letters fit: 30 characters in 32 bytes.
    EXPECT_EQ(sign->text().size(), 32U); // two letters take two bytes each
    sign->setText("new");
    sign->key(TextInput::Key::Return, false);
    EXPECT_FALSE(sign->hasFocus());
    EXPECT_EQ(taken(), Texts{R"(104 {"sign":"new"})"});
}

TEST_F(Settings, AnotherProfileShowsHeroesAndOffersItsAlliance)
{
    RoleData::userName = "me";
    taken();
    openProfile("ann", R"({"role":"Anna","sign":"","legion":"7"})");
    // Only a foreign profile asks for heroes as well, and its button stays disabled until they
    // arrive.
    EXPECT_EQ(taken(), (Texts{R"(471 {"username":"ann"})", R"(473 {"username":"ann"})"}));
    EXPECT_FALSE(button("Survivor", *profile)->enabled());
    tap(profile->find("join"));
    EXPECT_EQ(taken(), Texts{R"(235 {"uid":"7"})"});

    receive(Protocol::s_SEND_ALL_HERO, R"({"herolist":[{"uid":"c","type":2,"name":"C"},{"uid":"a","type":0},{"uid":"b","type":1},
        {"type":3},{"uid":"a","name":"A"}]})");
    std::string order;
    for (const auto& hero : *profile->heros)
        order += hero->uid + hero->name + " ";
    // Heroes are sorted by type. The second "a" adds its name to the first and keeps type 0, and
    // the entry without a uid is left out.
    EXPECT_EQ(order, "aA b cC ");
    tap("Survivor");
    settle();
    EXPECT_TRUE(reads("C"));

    // Opened over another one
    ProfileScreen::open("ann");
    settle();
    taken();
    ProfileScreen::open("ben");
    EXPECT_EQ(taken(), (Texts{R"(471 {"username":"ben"})", R"(473 {"username":"ben"})"}));
    receive(Protocol::S_SEND_PLAYER, R"({"role":"Ben"})");
    settle();
    // One input field means that the profile below has gone.
    EXPECT_EQ(all<TextInput>().size(), 1U);
    EXPECT_TRUE(reads("Ben"));

    // Joining is offered only if the other player has an alliance and the own player has none;
    // each half is tried alone.
    openProfile("ben", R"({"role":"Ben","legion":""})");
    EXPECT_EQ(profile->find("join"), nullptr);
    RoleData::allianceId = "8";
    openProfile("ann", R"({"role":"Anna","legion":"7"})");
    EXPECT_EQ(profile->find("join"), nullptr);
}

TEST_F(Settings, TheMenuLeadsToTheHighestBuildingThereIs)
{
    // Builds the menu anew, as tiles are judged when it opens, and lists those that cannot be
    // touched.
    const auto grey = [this] {
        managers.navManager->destoryNav();
        settle();
        open(screen<MoreScreen>());
        std::string names;
        for (const MoreListItem* tile : all<MoreListItem>())
            if (!tile->touchable())
                names += tile->label() + " ";
        return names;
    };
    EXPECT_EQ(grey(), "Research train Crafting ");
    receive(Protocol::S_BUILD_DATA,
            R"({"builds":[{"id":4,"pos":5,"lv":0},{"id":13,"pos":6,"lv":3},{"id":13,"pos":8,"lv":5},{"id":13,"pos":9,"lv":5}]})");
    EXPECT_EQ(grey(), "Crafting ");
    tap("train");
    // Positions 8 and 9 both hold level 5; the first of them in the message wins.
    EXPECT_EQ(buildings->clickPos, 8);
    EXPECT_EQ(buildings->clickBuildingId, 13);
}

TEST_F(Settings, ARatingIsRewardedOnceTheServerSaysSo)
{
    App::xml = *Xml::parse(R"(<root><google><storePage url="https://store"/></google></root>)");
    taken();
    PopUpManager::addPopUp(make<CommentPop>());
    settle();
    tap("否");
    settle();
    EXPECT_TRUE(taken().empty());
    // Starts the second round without anything left from the first.
    PopUpManager::removeAllPopUps();

    PopUpManager::addPopUp(make<CommentPop>());
    settle();
    tap("是");
    settle();
    EXPECT_EQ(taken(), Texts{"600 null"});
    // The button that leads to the store is there only after this message.
    receive(Protocol::S_COMMENT_REWARD, "1");
    settle();
    tap("去评分");
    EXPECT_EQ(Device::get().openedPages().size(), 1U);
    EXPECT_EQ(PopUpManager::topPopUp(), nullptr);
}

} // namespace
} // namespace game
