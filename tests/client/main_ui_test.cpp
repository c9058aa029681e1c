/*
 * Checks the main screen over the town and the map: its buttons, bands, food warning, hero
 * portrait, buff icons and passing notices. The fixture enters the scene first and then takes the
 * HUD that belongs to it. Tests send server messages, let time pass with run(), which counts in
 * milliseconds, and look at what is visible. Several of them test what remains of an earlier
 * state, such as another account, a renewed buff or a notice that was replaced.
 */
#include "TownFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/ScreenClass.h"
#include "client/core/TimeSync.h"
#include "client/game/alliance/HelpSprite.h"
#include "client/game/alliance/RecommendBtn.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/buff/DetailContent.h"
#include "client/game/bulletin/TrottingHorseLamp.h"
#include "client/game/login/AccountData.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainBuffBtn.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/game/mainUI/QuestMainButton.h"
#include "client/game/mainUI/ResourceBar.h"
#include "client/game/mainUI/ResourceItem.h"
#include "client/game/map/ArmyState.h"
#include "client/game/quest/RecommendSprite.h"
#include "client/gameData/RoleData.h"
#include "client/globals/GameType.h"
#include "client/queue/QueueSprite.h"
#include "client/utils/Alerts.h"
#include "client/vo/record/Records.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Json.h"

namespace game {

class ItemScreen;
class MailListScreen;
class NoAllianceScreen;
class QuestScreen;
namespace {

class Hud : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        game->enterScene();
        hud = game->mainUI;
    }
    void TearDown() override
    {
        hud = nullptr;
        TownFixture::TearDown();
    }
    // Finds a button by its name on the whole stage and waits until the screen it opens or closes
    // has settled.
    void press(const char* name)
    {
        tap(App::stage->find(name));
        settle();
    }
    Ref<MainUI> hud;
};

TEST_F(Hud, PlacesOfTheGridDependOnItsHeight)
{
    const auto made = make<ActivityButtonSprite>();
    ActivityButtonSprite& grid = *made;
    // The places form columns 104 apart and rows 100 apart. The right column starts 70 from the
    // edge, and the lowest row lies 50 above the bottom: 640 gives x 570, and 600 gives y 550. The
    // order matters, since it is the order of the indexes.
    grid.init(640, 600);
    const std::vector<Point> all = {{570, 60}, {570, 160}, {570, 550}, {570, 450}, {466, 550}, {50, 550},
                                    {50, 450}, {50, 350},  {50, 250},  {154, 550}, {258, 550}, {362, 550}};
    ASSERT_EQ(grid.posArr.size(), all.size());
    for (std::size_t i = 0; i < all.size(); ++i) {
        EXPECT_EQ(grid.posArr[i].x, all[i].x) << i;
        EXPECT_EQ(grid.posArr[i].y, all[i].y) << i;
    }
    // A low grid has room for 8 places instead of 12. The one at x 154, index 9 before, moves up
    // to index 5.
    grid.init(640, 262);
    ASSERT_EQ(grid.posArr.size(), 8u);
    EXPECT_EQ(grid.posArr[5].x, 154);
}

TEST_F(Hud, AButtonThatLeavesMovesNoOther)
{
    const auto* draw = hud->buttonSprite->addButton(MainUIButtonID::meiRiChouJiang);
    const Point place{draw->x(), draw->y()};
    hud->buttonSprite->removeButton(MainUIButtonID::huoDong);
    // The second removal finds nothing and must do no harm. The place of the other button is
    // compared after both.
    hud->buttonSprite->removeButton(MainUIButtonID::huoDong);
    EXPECT_EQ(draw->x(), place.x);
    EXPECT_EQ(draw->y(), place.y);
    receive(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, "{}");
    EXPECT_FALSE(hud->recommednBtn);
}

TEST_F(Hud, AnotherAccountFindsItsOwnButtons)
{
    // Gives the old account an alliance, a request for help and a finished attendance, which are
    // the three things that must not show up for the next account.
    receive(Protocol::S_PLAYER_DATA, R"({"username": "old", "legion": "a1"})");
    receive(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, "{}");
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list": [{"username": "friend", "type": 1}]})");
    receive(Protocol::S_ATTENDANCE_INFO, R"({"over": true})");
    ASSERT_TRUE(hud->helpSprite->visible());

    SceneManager::getInstance().reset();
    // The same account comes back first, and its finished attendance must stay finished.
    hud->reset();
    EXPECT_FALSE(hud->attendanceBtn) << "over for whoever comes back";
    // The new uid is set before the reset, and the new player's data arrives before the HUD is
    // reset. The HUD then builds its buttons from the new account.
    App::accountData->uid = "new";
    SceneManager::getInstance().reset();
    receive(Protocol::S_PLAYER_DATA, R"({"username": "new", "legion": "", "leftlegion": 0})");
    hud->reset();
    EXPECT_FALSE(hud->helpSprite->visible());
    EXPECT_TRUE(hud->recommednBtn);
    EXPECT_TRUE(hud->attendanceBtn);
}

TEST_F(Hud, FoodWarnsWhileTroopsEatMoreThanGrows)
{
    // Looks once in each of two seconds and accepts red in either, so a colour that is not
    // constantly red still counts as a warning.
    const auto warns = [this] {
        bool isRed = false;
        for (int second = 0; second < 2; ++second) {
            run(1000);
            isRed |= first<TextField>(*hud->resource->food)->format().color == 0xFF0000;
        }
        return isRed;
    };
    RoleData::userName = "me";
    EXPECT_FALSE(warns());
    // The same uid is used in each call, so a new message replaces the march instead of adding
    // one. Zero seconds left means that it has arrived, and zero troops that none are left to
    // feed.
    const auto march = [](int seconds, int count) {
        receive(Protocol::S_TROOP_MOVE,
                json::write(Value::object({{"uid", "m1"},
                                           {"username", "me"},
                                           {"state", ArmyState::ATTACK_RESOURCE},
                                           {"remain_time", seconds},
                                           {"total_time", 90},
                                           {"ammo", Value::list({Value::object({{"id", 101}, {"count", count}})})}})));
    };
    march(60, 400);
    EXPECT_TRUE(warns()) << "on their way";
    march(0, 400);
    EXPECT_TRUE(warns()) << "at a deposit";
    march(0, 0);
    EXPECT_FALSE(warns()) << "lost";
}

TEST_F(Hud, EachStateHasItsBands)
{
    const struct {
        int state;
        // "top" stands for the upper part and the activity buttons, "bands" for resources, queues,
        // quest and bottom. The states are ordered so that parts are hidden and shown again, and
        // UI_1 comes last because uiState is static and keeps its value.
        bool top, bands;
    } states[] = {{MainUI::UI_5, false, false},
                  {MainUI::UI_2, true, true},
                  {MainUI::UI_3, false, true},
                  {MainUI::UI_4, false, false},
                  {MainUI::UI_1, true, true}};
    for (const auto& [state, top, bands] : states) {
        hud->setUI(state);
        EXPECT_EQ(MainUI::uiState, state);
        EXPECT_EQ(hud->top->visible(), top) << state;
        EXPECT_EQ(hud->buttonSprite->visible(), top) << state;
        EXPECT_EQ(hud->resource->visible(), bands) << state;
        EXPECT_EQ(hud->queues->visible(), bands) << state;
        EXPECT_EQ(hud->questSprite->visible(), bands) << state;
        EXPECT_EQ(hud->bottom->visible(), bands) << state;
    }
}

TEST_F(Hud, NoticesOutliveTheWayToTheStore)
{
    Alerts::tell("unread");
    const auto window = make<Quad>(9, 9);
    PopUpManager::addPopUp(window);
    hud->openRechargePanel();
    settle();
    // Opening the recharge panel closes an ordinary window but must leave an alert that nobody has
    // read.
    EXPECT_TRUE(reads("unread"));
    EXPECT_TRUE(window->disposed());
}

TEST_F(Hud, ASecondPressClosesWhatTheFirstOpened)
{
    managers.allianceManager->hasOpenAlliancePop = true; // its window covers the HUD the first time
    const std::pair<const char*, std::string> buttons[] = {{"task", screen<QuestScreen>()},
                                                           {"item", screen<ItemScreen>()},
                                                           {"alliance", screen<NoAllianceScreen>()},
                                                           {"mail", screen<MailListScreen>()}};
    for (const auto& [name, id] : buttons) {
        press(name);
        EXPECT_EQ(navigator->activeScreenID(), id);
        press(name);
        EXPECT_FALSE(navigator->activeScreen()) << name;
    }
}

TEST_F(Hud, TheMapButtonFirstClosesScreens)
{
    press("task");
    // With a screen open, the press only closes it and the scene stays. The second press changes
    // the scene.
    press("switchScene");
    EXPECT_FALSE(navigator->activeScreen());
    EXPECT_EQ(App::sceneID, GameType::INNER_CITY);
    press("switchScene");
    EXPECT_EQ(App::sceneID, GameType::WORLD_MAP);
    EXPECT_EQ(MainUI::uiState, MainUI::UI_3);

    press("mail");
    // Called directly, without the button, it has to follow the same rule on the map: the screen
    // closes first.
    hud->switchScene();
    EXPECT_FALSE(navigator->activeScreen());
    EXPECT_EQ(App::sceneID, GameType::WORLD_MAP);
    press("switchScene");
    EXPECT_EQ(App::sceneID, GameType::INNER_CITY);
}

TEST_F(Hud, ACageShowsWhileAHeroIsLost)
{
    // The cage is the second picture in the hero button, after the portrait.
    const auto caged = [this] { return all<ImageLoader>(*hud->heroBtn)[1]->visible(); };
    const auto state = [](const char* uid, int state) {
        receive(Protocol::S_ONE_HERO_DATA,
                std::string(R"({"uid":")") + uid + R"(","type":0,"state":)" + std::to_string(state) + "}");
    };
    state("a", 0);
    EXPECT_FALSE(caged());
    EXPECT_NE(first<ImageLoader>(*hud->heroBtn)->source(), "") << "the survivor of a new login";
    // States 3 and 4 count as lost, 0 and 2 do not, and one lost hero is enough. When "b" returns,
    // "a" is still lost and the cage stays, until "a" gets state 2.
    state("b", 4);
    EXPECT_TRUE(caged());
    state("a", 3);
    state("b", 0);
    EXPECT_TRUE(caged());
    state("a", 2);
    EXPECT_FALSE(caged());
}

TEST_F(Hud, BuffsTakeTurns)
{
    receive(Protocol::S_BUILD_DATA, R"({"buffcd":[{"id":1,"etime":100},{"id":6,"etime":10}]})");
    const auto shows = [this](const char* picture) {
        return first<ImageLoader>(*hud->buffBtn)->source().find(picture) != std::string::npos;
    };
    // Each picture has its turn for about 7 seconds: 0001 at 6.9 s and 0006 at 7.1 s. At 15 s,
    // past the second turn, buff 6 has been over since 10 s, so 0001 is back.
    run(6900);
    EXPECT_TRUE(shows("0001")) << first<ImageLoader>(*hud->buffBtn)->source();
    run(200);
    EXPECT_TRUE(shows("0006"));
    run(7900);
    EXPECT_TRUE(shows("0001")) << "the other has ended";
    run(100000);
    // When no buff is left the picture is emptied, but the button itself stays.
    EXPECT_EQ(first<ImageLoader>(*hud->buffBtn)->source(), "");
    EXPECT_TRUE(hud->buffBtn->visible());
}

TEST_F(Hud, ARenewedBuffIsCountedDownWithoutAPause)
{
    setCell("buff", 1, "cost", "3;"); // parts are missing
    hud->addNew<DetailContent>(RBuff::get(1).getData());
    receive(Protocol::S_BUFF_ADD, R"({"id":1,"etime":100})");
    EXPECT_TRUE(reads("00:01:40"));
    run(5000);
    // Renewed with 95 seconds still to go. The new 200 seconds must be read at once as 3:20,
    // without waiting for the next tick.
    receive(Protocol::S_BUFF_ADD, R"({"id":1,"etime":200})");
    EXPECT_TRUE(reads("00:03:20"));
}

class Marquee : public Hud {
protected:
    static void announce(const char* text, int seconds)
    {
        // The end is a point in time in seconds, while the clock gives milliseconds, hence the
        // division. The colour is deliberately no colour, so each notice also shows that this is
        // tolerated.
        receive(Protocol::S_TROTTING_HORSE_LAMP,
                json::write(
                    Value::object({{"con", text}, {"etime", TimeSync::now() / 1000 + seconds}, {"color", "<b>"}, {"freq", 60}})));
    }
    static bool runs() { return first<TrottingHorseLamp>() != nullptr; }
};

TEST_F(Marquee, PassesUntilItsEnd)
{
    // Its end is already a second past, so the notice must not appear at all.
    announce("late", -1);
    EXPECT_FALSE(runs());

    announce("Hello", 90);
    EXPECT_TRUE(reads("Hello"));
    // A pass is still running at 19.9 s and gone at 34.9 s. At 60.9 s the next one runs, 60
    // seconds after the first began, as "freq" says. By 160.9 s the end at 90 s has passed, and no
    // third one comes.
    run(19900);
    EXPECT_TRUE(runs());
    run(15000); // the last copy leaves
    EXPECT_FALSE(runs());
    run(26000);
    EXPECT_TRUE(runs());
    run(40000);
    EXPECT_FALSE(runs());
    run(60000);
    EXPECT_FALSE(runs()) << "its time is over";
}

TEST_F(Marquee, AnEmptyTextLetsThePassEnd)
{
    announce("Hello", 1000);
    run(1000);
    // A new text replaces the passing one at once. An empty text doesn't: "World" finishes its
    // pass, but it is not repeated, although its end is still far away.
    announce("World", 1000);
    EXPECT_FALSE(reads("Hello"));
    announce("", 1000);
    EXPECT_TRUE(reads("World"));
    run(40000);
    EXPECT_FALSE(runs());
    run(60000);
    EXPECT_FALSE(runs());
}

} // namespace
} // namespace game
