/*
 * Drives the town's building windows, job bars and speed-up screen with server messages and taps,
 * then checks what they show and which requests go out. A test usually feeds state through
 * receive(), opens a screen or adds a view to the stage, lets time pass with run() or settle(),
 * and reads the result by reads(), named(), the navigator or taken(). The building manager's click
 * fields and the build queue are shared state: select() must point at a plot before a window
 * opens, and a job must be running before speedUp(). openBuilding() and speedUp() end by emptying
 * the list of requests, so a later taken() holds just what followed.
 */
#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/Loading.h"
#include "client/game/datas/UIType.h"
#include "client/game/garbageUI/GarbageCDSBar.h"
#include "client/game/item/ListContent.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/moreInfo/LevelTable.h"
#include "client/game/window/buildsprite/CommonContent.h"
#include "client/game/window/buildsprite/Resource.h"
#include "client/game/window/buildsprite/SubBuildSprite.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/game/window/screens/SpeedUpScreen.h"
#include "client/gameData/RoleData.h"
#include "client/queue/QueueBar.h"
#include "client/queue/QueueSprite.h"
#include "client/queue/SpeedUpBar.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Troops.h"
#include "runtime/data/Json.h"

namespace game {

// A declaration is enough, because the class serves here as nothing more than the type argument of
// screen<>().
class BuildingBuildScreen;
namespace {

// SetUp places building 6 on this plot at level 1, so id and pos are both 6 in the messages and
// expected requests.
constexpr int kBedPlot = 6;

class Windows : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // No job runs at the start. The garbage on plot 7 is the one that clearing() works on.
        receive(Protocol::S_BUILD_DATA, R"({"food":20000,"water":20000,"wood":20000,"iron":20000,"money":20000,
            "builds":[{"id":1,"pos":3,"lv":4},{"id":6,"pos":6,"lv":1}],"buildscd":[],"garbage":[{"id":1,"pos":7,"state":0}]})");
        managers.roleManager->setOil(500);
        select(kBedPlot);
    }
    // Sets the fields a click on a plot would leave, without a tap. A plot without a building gets
    // the id -1, as in the test that opens plot 9 while its building has yet to reach level 1.
    void select(int pos)
    {
        const Ref<BuildingData> data = buildings->getBuildingData(pos);
        buildings->clickPos = pos;
        buildings->clickCityId = 1;
        buildings->clickBuildingId = data ? data->id : -1;
    }
    void openBuilding(int pos = kBedPlot)
    {
        select(pos);
        buildings->openBuildingWindow();
        settle();
        taken();
    }
    /// A job of the bed with so many seconds left. 1 builds, 2 upgrades, 3 removes.
    void job(double seconds, int type = 2)
    {
        // eTime keeps its fraction, which the tests of 300.001 and 10.4 seconds rely on. A further
        // call for the same plot replaces the time left, so job(2) after job(400) brings the end
        // near.
        receive(Protocol::S_BUILD_DATA, R"({"buildscd":[{"id":6,"pos":6,"clv":1,"newlv":2,"totalTime":1000,"isHelp":0,"type":)" +
                                            std::to_string(type) + R"(,"eTime":)" + Value(seconds).toText() + "}]}");
    }
    void clearing(double seconds)
    {
        receive(Protocol::S_DISMANTLE_GARBAGE,
                R"({"garbagecd":[{"pos":7,"totalTime":1000,"eTime":)" + Value(seconds).toText() + "}]}");
    }
    // Takes the first entry of the build queue, so job() has to come before. The back argument is
    // the id of the screen to show afterwards, and an empty one means none.
    void speedUp(bool closeAll = false, const std::string& back = screen<BuildingInfoScreen>())
    {
        Value properties = Value::object({{"queueData", managers.queueManager->getFirst(QueueType::BUILD)}});
        if (closeAll)
            properties.set("closeAllScreenWhenComplete", true);
        managers.queueManager->openSpeedUpScreen(properties, back);
        settle();
        taken();
    }
    // Gives null if the view found is no Button. The name is looked up on the whole stage, so two
    // panels with a btn2 must not be there at once.
    static Button* named(const char* name) { return dynamic_cast<Button*>(App::stage->find(name)); }
};

// The limit of 300 seconds is inclusive: 300.001 still has to be sped up, 300 is free. The queue
// bar and the panel must switch at the same value.
TEST_F(Windows, FreeTimeBeginsAtTheExactMillisecond)
{
    const auto bar = [this] { return game->mainUI->queues->queueBarList.at(0)->_btn->label(); };
    const struct {
        double seconds;
        const char* label;
    } cases[] = {{300.001, "Speed Up"}, {300, "free speedup"}, {1, "free speedup"}};
    for (const auto& c : cases) {
        job(c.seconds);
        EXPECT_EQ(bar(), c.label) << c.seconds;
        const auto panel = App::stage->addNew<SubBuildSprite>();
        panel->update(UIType::BUILDING_INFO);
        EXPECT_EQ(named("btn2")->label(), c.label) << c.seconds;
        // Without this the next round could find the btn2 of the old panel, with the label of the
        // previous case.
        panel->removeFromParent(true);
    }
    RoleData::allianceId = "a7"; // allies help while it's worth it
    job(300.001);
    EXPECT_EQ(bar(), "Help");
    tap(game->mainUI->queues->queueBarList.at(0)->_btn);
    EXPECT_EQ(taken().back(), R"(252 {"id":6,"type":1,"removeloading":1})");
    // Being in an alliance changes the label just above the limit. At 300 seconds the free
    // speed-up wins over the help.
    job(300);
    EXPECT_EQ(bar(), "free speedup");
}

TEST_F(Windows, TimesAreCutInThePanelAndRoundedUpElsewhere)
{
    job(10.4);
    clearing(10.4);
    const auto bar = game->mainUI->queues->queueBarList.at(0);
    bar->takeTurns(true);
    EXPECT_TRUE(reads("00:00:11"));

    // Plot 7 has the clearing with 10.4 seconds left, so these are shown, rounded up to 11, and
    // not the 15 passed here.
    const auto clearingBar = App::stage->addNew<GarbageCDSBar>(15, 7);
    // The strip's bar reads 00:00:11 as well. Hidden, it can't satisfy the checks, which the
    // EXPECT_FALSE after the removal confirms.
    game->mainUI->queues->setVisible(false);
    EXPECT_TRUE(reads("00:00:11"));
    clearingBar->removeFromParent(true);
    EXPECT_FALSE(reads("00:00:11"));
    App::stage->addNew<GarbageCDSBar>(15, 8); // not this plot: what it would take
    EXPECT_TRUE(reads("00:00:15"));

    const auto panel = App::stage->addNew<SubBuildSprite>();
    panel->update(UIType::BUILDING_INFO); // 10.4 seconds are 10, and the first of them has begun
    run(40);
    EXPECT_TRUE(reads("LV1 00:00:09"));
}

/// In some language two labels may be the same text.
TEST_F(Windows, ButtonsActByWhatTheyStandForNotByTheirText)
{
    // Seven keys get the same English text, so a button that chose its action by comparing labels
    // would take the wrong branch.
    Value words = Value::list();
    for (const char* key : {"Upgrade", "Deconstruct", "Cancel", "Build", "Instant Build", "Speed Up", "free speedup"})
        words.push(Value::object({{"id", key}, {"word", key}, {"en", "Do it"}}));
    App::database.set("word", Value::object({{"records", words}}));
    App::setArrayKey(words, "word");

    openBuilding();
    ASSERT_EQ(named("btn1")->label(), "Do it");
    ASSERT_EQ(named("btn2")->label(), "Do it");
    // The first tap goes from the info screen to the build screen. The btn2 found there is another
    // button, and it sends the upgrade and closes the screen.
    tap(named("btn2"));
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<BuildingBuildScreen>().NAME);
    tap(named("btn2"));
    settle();
    EXPECT_EQ(taken(), Texts{R"(105 {"id":6,"pos":6})"});
    EXPECT_FALSE(navigator->activeScreen());

    openBuilding();
    tap(named("btn1"));
    settle();
    EXPECT_EQ(alert(), "确定要拆除此建筑?");
    EXPECT_FALSE(navigator->activeScreen());
    PopUpManager::removeAllPopUps();

    // The same btn1 that asked about removing the building now asks about cancelling, because a
    // job is running on the plot.
    job(400);
    openBuilding();
    tap(named("btn1"));
    settle();
    EXPECT_EQ(alert(), "确定要取消建造?");
}

// Follows one building from its construction to level 3. The content is exchanged on reaching
// level 1 and made anew by the next update, even one about plot 3, but from level 2 on the same
// object stays and just refreshes its texts.
TEST_F(Windows, TheTypesPanelComesWithTheFirstLevelAndStaysFromTheSecond)
{
    receive(Protocol::S_BUILD_DATA, R"({"buildscd":[{"id":6,"pos":9,"clv":0,"newlv":1,"type":1,"eTime":400,"totalTime":400}]})");
    openBuilding(9);
    // Weak references let the test see when a content is destroyed. The cast is unchecked, so call
    // this only while the info screen is the active one.
    const auto content = [this]() -> Weak<BuildingContent> {
        return static_cast<BuildingInfoScreen*>(navigator->activeScreen())->content;
    };
    const Weak<BuildingContent> common = content();
    ASSERT_TRUE(dynamic_cast<CommonContent*>(common.get()));

    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":6,"pos":9,"lv":1}]})");
    EXPECT_FALSE(common);
    const Weak<BuildingContent> first = content();
    ASSERT_TRUE(dynamic_cast<Resource*>(first.get()));

    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":1,"pos":3,"lv":5}]})"); // another building
    EXPECT_FALSE(first);
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":6,"pos":9,"lv":2}]})");
    const Weak<BuildingContent> kept = content();
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":6,"pos":9,"lv":3}]})");
    EXPECT_TRUE(kept && kept.get() == content().get());
    EXPECT_TRUE(reads("3/21"));

    // Level 0 means the building is gone, so its window has nothing left to show and must close.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":6,"pos":9,"lv":0}]})"); // removed
    settle();
    EXPECT_FALSE(navigator->activeScreen());
}

TEST_F(Windows, TheSpeedUpScreenClosesItselfInsideTheEventOfTheJobsEnd)
{
    // The three outcomes: back to the named screen, nothing when no screen is named, and nothing
    // when closeAll is set, which overrides the name.
    const struct {
        bool closeAll;
        std::string back, then;
    } cases[] = {{false, screen<BuildingInfoScreen>(), screen<BuildingInfoScreen>()},
                 {false, "", ""},
                 {true, screen<BuildingInfoScreen>(), ""}};
    for (const auto& c : cases) {
        job(400);
        openBuilding();
        speedUp(c.closeAll, c.back);
        const Weak<SpeedUpScreen> screen = first<SpeedUpScreen>();
        ASSERT_TRUE(screen);
        // Cuts the 400 seconds to 2. After 1000 ms the screen must still be there, after 3000 ms
        // in total the job has ended and taken the screen with it.
        job(2);
        run(1000);
        EXPECT_TRUE(screen);
        run(2000); // the job runs out in a tick of the queues
        EXPECT_FALSE(screen);
        EXPECT_EQ(navigator->activeScreenID(), c.then);
        EXPECT_EQ(taken(), Texts{R"(107 {"id":6,"pos":6,"type":2})"});
        // Clears the navigator, so that the next case doesn't start with the info screen of this
        // one.
        managers.navManager->destoryNav();
        settle();
    }
}

TEST_F(Windows, AJobThatEndsWhileTheSpeedUpScreenSlidesInClosesItToo)
{
    job(400);
    openBuilding();
    // speedUp() can't be used here: its settle() would let the transition finish, and the job has
    // to end in the middle of it.
    managers.queueManager->openSpeedUpScreen(
        Value::object({{"queueData", managers.queueManager->getFirst(QueueType::BUILD)}, {"closeAllScreenWhenComplete", true}}));
    run(100);
    ASSERT_TRUE(navigator->isTransitionActive());
    managers.queueManager->deleteAllQueueByType(QueueType::BUILD);
    settle();
    EXPECT_FALSE(navigator->activeScreen());
}

// A row must survive the change from owned to bought: its button turns from "Use" to "Get&Use"
// while the view stays the same object. The views go when the navigator is torn down.
TEST_F(Windows, OwnedItemsAreCountedAndRowsKeepTheirViews)
{
    constexpr int kSold = 1111;
    // Each pair is an item id and the amount owned, here two of item 1111.
    managers.itemManager->updateItem(*json::read("[[1111,2]]"));
    job(400);
    speedUp(false, "");
    auto rows = all<ListContent>();
    ASSERT_GE(rows.size(), 2u);
    const Weak<ListContent> view = rows[0], other = rows[1];
    tap(button("Use", *view.get()));
    EXPECT_EQ(taken(), Texts{R"(211 {"id":1111,"num":1,"param":"build_6","removeloading":1})"});

    receive(Protocol::S_PLAYER_ITEMS, R"({"updateItem":[[1111,0]]})");
    Loading::hide();
    run(100);
    ASSERT_TRUE(view);
    // A precondition from the game's data: "Get&Use" can be expected only for an item that the
    // shop sells.
    ASSERT_EQ(RItem::get(kSold).inShop(), 1);
    EXPECT_TRUE(button("Get&Use", *view.get()));
    // With no oil the tap must end in the question about buying more, and no request may reach the
    // server.
    managers.roleManager->setOil(0);
    tap(button("Get&Use", *view.get()));
    EXPECT_TRUE(taken().empty());
    EXPECT_EQ(alert(), "你没有足够的金币，是否购买金币?");
    PopUpManager::removeAllPopUps();

    managers.navManager->destoryNav();
    settle();
    EXPECT_FALSE(view);
    EXPECT_FALSE(other);
}

// The job keeps the id 6 while building 11 at level 7 now stands on its plot. The bar must take
// name and level from the job, not from the plot.
TEST_F(Windows, ABuildingMovedAwayFromItsJobIsNamedAllTheSame)
{
    job(400);
    buildings->removeBuilding(kBedPlot);
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":11,"pos":6,"lv":7}]})");
    const auto bar = game->mainUI->queues->queueBarList.at(0);
    bar->refresh();
    EXPECT_TRUE(reads("LV1 " + RBuildings::get(6).name()));
}

// Two bars fit. With a third job the list holds three but the stage shows two, until "1 More"
// unfolds the strip and "Close" folds it again.
TEST_F(Windows, TheStripFoldsWhatIsMoreThanTwo)
{
    QueueSprite& strip = *game->mainUI->queues;
    job(400);
    clearing(400);
    EXPECT_FALSE(button("1 More", strip));
    receive(Protocol::S_UPDATE_TRAP_CD, R"({"trapcd":[{"id":1,"num":5,"eTime":400,"totalTime":400}]})");
    ASSERT_EQ(strip.queueBarList.size(), 3u);
    EXPECT_EQ(all<QueueBar>().size(), 2u);
    run(100);
    tap(button("1 More", strip));
    EXPECT_EQ(all<QueueBar>().size(), 3u);
    tap(button("Close", strip));
    EXPECT_EQ(all<QueueBar>().size(), 2u);
}

// Values below 1 are percentages cut to whole numbers, so 0.999 is 99%. From 1 on they are plain
// numbers with grouped digits. In binary floating point 0.29 * 100 falls just short of 29, so bare
// truncation would give 28%.
TEST_F(Windows, HelpTablesCutPercentagesAndGroupNumbers)
{
    const struct {
        double value;
        const char* text;
    } cases[] = {{0, "0%"}, {0.05, "5%"}, {0.29, "29%"}, {0.999, "99%"}, {1, "1"}, {1000, "1,000"}, {1234567, "1,234,567"}};
    for (const auto& c : cases)
        EXPECT_EQ(LevelTable::shown(c.value), c.text);
}

} // namespace
} // namespace game
