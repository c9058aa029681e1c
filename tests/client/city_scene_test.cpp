/*
 * Drives the inner city with simulated touches and server messages, and checks what the plots
 * show, which window opens and what is sent back. The hit test is tried alone on a tiny mask; the
 * other tests share a fixture that loads the real masks, builds the town and enters the city. From
 * there messages come in through receive(), taps go through tapPlot(), and opened(), look() and
 * sent tell the outcome. A tap acts only after a flash, so a test has to let time run before it
 * reads the result.
 */
#include <fstream>
#include <sstream>

#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/Loading.h"
#include "client/game/city/AccurateHitTester.h"
#include "client/game/city/BaseBuilding.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/BuildingLevel.h"
#include "client/game/city/BuildingView.h"
#include "client/game/city/CityMovies.h"
#include "client/game/city/InnerCity.h"
#include "client/game/city/WallImage.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/moveBuilding/MoveBuildingContainer.h"
#include "client/textures/LoadTexture.h"
#include "protocol/City.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"

namespace game {
namespace {

TEST(Mask, TellsSolidPixels)
{
    // The length is given because the text holds zero bytes, at which a plain C string would end.
    // Two big-endian sizes come first, then one bit for a pixel, highest bit first: 0xA0 is 1010
    // 0000, so the first row is 101 and the second 000.
    const std::string mask{"\0\0\0\3\0\0\0\2\xA0", 9}; // 3 x 2: one row "x x", one row empty
    const struct {
        // The w and h passed in bound the point too: pixel (2, 0) is solid at width 3 but outside
        // at width 2. In the last case y * w is 40000 * 2000000000 = 8e13, more than a 32-bit
        // index can hold, and the answer must still be false.
        int x, y, w, h;
        bool solid;
    } cases[] = {
        {0, 0, 3, 2, true},  {1, 0, 3, 2, false},  {2, 0, 3, 2, true},
        {0, 1, 3, 2, false}, {2, 1, 3, 2, false},  {3, 0, 3, 2, false},
        {0, 2, 3, 2, false}, {-1, 0, 3, 2, false}, {0, -1, 3, 2, false},
        {0, 3, 3, 9, false}, // beyond the file
        {2, 0, 2, 2, false}, {0, 0, -3, 2, false}, {40000, 40000, 2000000000, 2000000000, false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(AccurateHitTester::hitTest(c.x, c.y, mask, c.w, c.h), c.solid) << c.x << " " << c.y << " of " << c.w;
    // An empty mask lacks even the sizes, and has to read as not solid.
    EXPECT_FALSE(AccurateHitTester::hitTest(0, 0, "", 3, 2));
}

/// The town in sight, with the masks that tell taps.
class CityScene : public TownFixture {
protected:
    void SetUp() override
    {
        // The roots come first, because the masks are read from the application root right below.
        Files::setRoots(contentDir(), folder.at("cache"));
        // Unpacks one mask file. Both results are dereferenced at once, so the file has to exist
        // and to inflate.
        const auto mask = [](const char* name) {
            return *zlib::inflate(*Files::read(Files::Root::Application, std::string("assets/maskBytes/") + name + ".bytes"));
        };
        AccurateHitTester::buildingMask = mask("buildingMask");
        AccurateHitTester::wallMask = mask("wallMask");
        AccurateHitTester::helpMask = mask("helpInfoMask");
        TownFixture::SetUp(); // where the scene reads the masks' sizes
        cities = managers.cityManager;
        city = cities->innerCity;
        cities->enterInnerCity();
        run(1000);
        // Tests compare sent as a whole, so whatever entering the city has requested must not be
        // left in it.
        sent.clear();
    }
    void TearDown() override
    {
        // Let go before the fixture tears down; left to the destructor, these references would
        // last beyond it.
        cities = nullptr;
        city = nullptr;
        TownFixture::TearDown();
    }

    // Hides the fixture's receive() to let time run after the message, so that a test can look at
    // the plots right away.
    void receive(int head, const std::string& data)
    {
        TownFixture::receive(head, data);
        run(200);
    }
    // Takes the records without their brackets. A record with level 0 takes the building off its
    // plot.
    void build(const std::string& records) { receive(Protocol::S_BUILD_UPDATE, R"({"builds":[)" + records + "]}"); }
    // In these records state 1 shows an obstacle being cleared, 2 a reward that waits, and 3 a
    // plot that is free again.
    void obstacles(const std::string& records) { receive(Protocol::S_GARBAGE_DATA, R"({"garbage":[)" + records + "]}"); }

    // Lets time run after the event, so that one phase is handled before the next comes. Where two
    // fingers must act in the same step, a test calls Window itself for the first of them.
    static void finger(TouchPhase phase, Point at, int id = 0)
    {
        Window::get().finger(id, phase, at);
        run(40);
    }
    /// Brings the plot to the middle of the screen and taps it, with a finger that slips by so much.
    void tapPlot(int pos, double slip = 0)
    {
        // While buildings are being moved the city is off the stage, so taps have to be aimed at
        // the copy.
        BaseCity& shown = cities->moveBuildingContainer ? static_cast<BaseCity&>(*cities->moveBuildingContainer) : *city;
        // {138, 77} is the point of a plot taken as its middle. The shift is added to the present
        // position: a middle seen at {500, 300} moves the city by -180 and +180 to bring it to
        // {320, 480}.
        const Point middle = shown.getBuildingGrid(pos)->localToGlobal({138, 77});
        shown.moveTo(shown.x() + 320 - middle.x, shown.y() + 480 - middle.y);
        finger(TouchPhase::Began, {320, 480});
        if (slip)
            finger(TouchPhase::Moved, {320 + slip, 480});
        finger(TouchPhase::Ended, {320 + slip, 480});
    }
    // Names the window that the last tap opened, or gives an empty text if none did. It waits for
    // the flash first, and closes the window afterwards so that the next tap meets the city again.
    std::string opened()
    {
        run(600);
        const std::string id = navigator->activeScreenID();
        managers.navManager->destoryNav();
        run(600);
        return id;
    }
    /// What is seen of a plot: its picture, what moves there, and its sign.
    std::string look(int pos)
    {
        // pos must be a real plot, as getBuilding() gives null for others. A plot without a view
        // reads "nothing"; one that has a view but no picture in it reads as an empty text.
        const BuildingView* view = city->getBuilding(pos)->buildingView;
        if (!view)
            return "nothing";
        std::string all;
        const auto* loader = first<ImageLoader>(*view);
        // Keeps the bare file name. Without a slash rfind() gives npos, and npos + 1 is 0, so the
        // whole source would be kept.
        if (loader && !loader->source().empty())
            all += loader->source().substr(loader->source().rfind('/') + 1);
        if (const auto* wall = first<WallImage>(*view))
            all += "wall of " + std::to_string(wall->children().size());
        if (first<BuildingMovie>(*view))
            all += " works";
        if (first<GarbageMovie>(*view))
            all += " clears";
        // The sign is looked for only as the last child, so it has to lie on top of the rest. An
        // Image there with a texture other than buildingRemind_00 reads as idle.
        if (const auto* sign = dynamic_cast<Image*>(view->children().back().get()))
            all += sign->texture() == LoadTexture::getTexture("buildingRemind_00") ? " gift" : " idle";
        return all;
    }

    Ref<CityManager> cities;
    Ref<InnerCity> city;
};

TEST_F(CityScene, PlotsStandWhereTheGroundIsDrawn)
{
    std::ifstream file(sourceDir() + "/content/city.txt");
    std::string line, word;
    int plots = 0;
    while (std::getline(file, line)) {
        std::istringstream words(line);
        int pos = 0;
        Point place;
        // Only lines like "at 3 120 340" count; other kinds, and lines short of a number, are
        // skipped.
        if (!(words >> word) || word != "at" || !(words >> pos >> place.x >> place.y))
            continue;
        ++plots;
        // Ends the test on a missing plot, since the next line goes through the pointer.
        ASSERT_TRUE(city->getBuildingGrid(pos)) << pos;
        EXPECT_EQ((Point{city->getBuildingGrid(pos)->x(), city->getBuildingGrid(pos)->y()}), place) << pos;
    }
    // Guards the loop above: with an unreadable file it would compare nothing and pass.
    EXPECT_EQ(plots, 51);
    for (const int none : {-1, 0, 28, 100, 125})
        EXPECT_FALSE(city->getBuilding(none) || city->getBuildingGrid(none)) << none;
    // 28 has no plot, as just checked. Nothing is expected afterwards; the point is that a
    // building recorded there does no harm to a scene that cannot show it.
    buildings->addOrUpdateBuilding(BuildingManager::formatBuildingData(*json::read(R"({"id":6,"pos":28,"lv":1})")));
}

TEST_F(CityScene, APlotShowsWhatStandsThere)
{
    build(
        R"({"id":6,"pos":3,"lv":4},{"id":8,"pos":27,"lv":1},{"id":5,"pos":26,"lv":9},{"id":4,"pos":5,"lv":1},{"id":2,"pos":6,"lv":1})");
    EXPECT_EQ(look(3), "0602.png");
    EXPECT_EQ(look(26), "wall of 15");
    EXPECT_EQ(look(5), "0401.png idle");
    EXPECT_EQ(look(6), "0201.png");
    EXPECT_EQ(look(12), "nothing");

    // Starts an upgrade from level 1 to 2 on a plot. What follows depends on the kind: the
    // building of id 6 changes to a building site, while the tower and the wall stay as they are.
    const auto job = [&](int id, int pos) {
        receive(Protocol::S_BUILD_DATA, R"({"buildscd":[{"type":2,"clv":1,"newlv":2,"eTime":60,"totalTime":60,"id":)" +
                                            std::to_string(id) + R"(,"pos":)" + std::to_string(pos) + "}]}");
    };
    job(6, 3);
    EXPECT_EQ(look(3), "building.png works");
    job(8, 27);
    EXPECT_EQ(look(27), "0801.png"); // towers keep their look
    job(5, 26);
    EXPECT_EQ(look(26), "wall of 15");

    obstacles(R"({"id":2,"pos":12,"state":1})");
    EXPECT_EQ(look(12), "garbage_02.png clears");
    obstacles(R"({"id":2,"pos":12,"state":2})");
    EXPECT_EQ(look(12), "garbage_02.png gift");
    obstacles(R"({"id":2,"pos":12,"state":3})");
    // Empty and not "nothing": the view remains after clearing, only without picture, movie or
    // sign. Level 0 below removes the view as well.
    EXPECT_EQ(look(12), "");
    build(R"({"id":6,"pos":3,"lv":0})");
    EXPECT_EQ(look(3), "nothing");
    EXPECT_FALSE(city->getBuildingGrid(3)->hasBuilding);
}

TEST_F(CityScene, ATapSelectsAPlotAndOpensItsWindow)
{
    build(R"({"id":6,"pos":3,"lv":4})");
    obstacles(R"({"id":2,"pos":12,"state":0},{"id":1,"pos":101,"state":2})");
    // type is what clickBuildingId must hold after the tap: the building's id, the obstacle's id
    // on plot 12, or -1 on a free plot. part is 2 for plot 111 and 1 for the others here.
    const struct {
        int pos;
        const char* window;
        int part, type;
    } cases[] = {
        {3, "buildingInfo", 1, 6},
        {10, "buildingList", 1, -1},
        {111, "buildingList", 2, -1},
        {12, "garbageScreen", 1, 2},
    };
    for (const auto& c : cases) {
        tapPlot(c.pos);
        EXPECT_EQ(opened(), c.window) << c.pos;
        EXPECT_EQ(buildings->clickPos, c.pos);
        EXPECT_EQ(buildings->clickCityId, c.part);
        EXPECT_EQ(buildings->clickBuildingId, c.type);
    }

    // A waiting reward is taken once; the plot is free then.
    sent.clear();
    tapPlot(101);
    EXPECT_EQ(opened(), "");
    EXPECT_EQ(look(101), "");
    tapPlot(101);
    EXPECT_EQ(opened(), "buildingList");
    EXPECT_EQ(buildings->clickBuildingId, -1);
    // Gives a second request time to show up, so that the comparison below proves the reward was
    // asked for just once.
    run(5000);
    EXPECT_EQ(sent, std::vector<std::string>{std::to_string(Protocol::C_GET_GARBAGE_REWARD) + R"( {"pos":101})"});
}

TEST_F(CityScene, DragsAndPinchesAreNoTaps)
{
    const double x = city->x();
    // The limit lies between these two: a slip of 15 is still a tap, one of 16 is a drag and opens
    // nothing.
    tapPlot(10, 15);
    EXPECT_EQ(opened(), "buildingList");
    tapPlot(10, 16);
    EXPECT_EQ(opened(), "");
    EXPECT_NE(city->x(), x);

    const double scale = city->scaleX();
    // The fingers go from 100 apart to 112 apart, which must enlarge the city. They move by 2 and
    // 10, both within the slip that a tap allows, so it is the second finger that keeps this from
    // being a tap.
    finger(TouchPhase::Began, {320, 480}, 1);
    Window::get().finger(2, TouchPhase::Began, {420, 480});
    run(40);
    Window::get().finger(1, TouchPhase::Moved, {318, 480});
    finger(TouchPhase::Moved, {430, 480}, 2);
    finger(TouchPhase::Ended, {430, 480}, 2);
    finger(TouchPhase::Ended, {318, 480}, 1);
    EXPECT_GT(city->scaleX(), scale);
    EXPECT_EQ(opened(), "");
    Window::get().wheel({320, 480}, -1);
    EXPECT_EQ(opened(), "");
    EXPECT_LT(city->scaleX(), scale * 1.2);
}

TEST_F(CityScene, WherePlotsOverlapTheLowerNumberIsMeant)
{
    // Makes the pictures solid throughout, so that the plots' order alone decides. The bytes
    // before offset stay, because the sizes are read from there. The mask is static, but SetUp()
    // loads it afresh for the next test.
    for (char& byte : AccurateHitTester::buildingMask)
        if (&byte - AccurateHitTester::buildingMask.data() >= AccurateHitTester::offset)
            byte = '\xFF';
    city->moveTo(-500, -400);
    const Point both = city->localToGlobal({800, 795}); // on the pictures of 3 and 6
    finger(TouchPhase::Began, both);
    finger(TouchPhase::Ended, both);
    // Called for its waiting and closing; the name of the window does not matter here.
    opened();
    EXPECT_EQ(buildings->clickPos, 3);
}

TEST_F(CityScene, TheHelpBoardOpensItsPageAfterAFlash)
{
    App::xml = *Xml::parse(*Files::read(Files::Root::Application, "config/loader_Ashvale.xml"));
    const Point board = city->localToGlobal({591 + 65, 481 + 60});
    finger(TouchPhase::Began, board);
    finger(TouchPhase::Ended, board);
    // Right after the tap the flash is still on, so no page may have been opened yet.
    EXPECT_TRUE(Device::get().openedPages().empty());
    run(500);
    ASSERT_EQ(Device::get().openedPages().size(), 1u);
    EXPECT_EQ(Device::get().openedPages()[0], "https://www.halvrek.example/game/faq/qvx/?language=" + App::lang);
}

TEST_F(CityScene, TheCameraStopsAtTheEdges)
{
    int calls = 0;
    // A duration of 0 moves at once. The wanted {100, 500} is cut to {0, 87}, the furthest right
    // and down that the city goes.
    cities->move2XY(100, 500, 0, [&] { ++calls; });
    EXPECT_EQ((Point{city->x(), city->y()}), (Point{0, 87}));
    cities->move2XY(-9999, -9999, 0.5, [&] { ++calls; });
    run(100);
    // After 100 of a glide of 0.5 the city must still be on its way; the end is checked after 600
    // more.
    EXPECT_GT(city->x(), 640 - city->width());
    run(600);
    EXPECT_EQ((Point{city->x(), city->y()}), (Point{640 - city->width(), 960 - 182 - city->height()}));
    // Two callbacks were handed over and one has run by now; the count does not tell which.
    EXPECT_EQ(calls, 1);

    cities->move2Building(9, 0);
    const Point middle = city->getBuildingGrid(9)->localToGlobal({138, 77});
    EXPECT_NEAR(middle.x, 320, 0.01);
    EXPECT_NEAR(middle.y, 480, 0.01);
}

TEST_F(CityScene, SharedClipsOutliveTheirPlots)
{
    build(R"({"id":6,"pos":3,"lv":4},{"id":6,"pos":9,"lv":4})");
    // Both clips are single instances lent to whichever plot needs them. reset() has to detach
    // them without disposing them, or the same clips could not be shown on plot 9 further down.
    city->addMoive(3);
    city->addInstandMovie(3);
    city->reset();
    EXPECT_FALSE(BuildingMovie::getInstance().parent());
    EXPECT_FALSE(BuildingMovie::getInstance().disposed());

    build(R"({"id":6,"pos":9,"lv":4})");
    city->addMoive(9);
    city->addInstandMovie(9);
    auto* clip = first<MovieClip>(BuildingMovie::getInstance());
    EXPECT_TRUE(clip->isPlaying());
    run(150);
    EXPECT_GT(clip->currentFrame(), 0);
    EXPECT_TRUE(InstandMovie::getInstance().stage());
    run(1500); // it plays once
    EXPECT_FALSE(InstandMovie::getInstance().stage());
    // The building clip goes on until it is taken away, unlike the other one, which has left the
    // stage by itself. Removal also rewinds it to frame 0.
    city->removeMovie(true);
    EXPECT_FALSE(BuildingMovie::getInstance().parent());
    EXPECT_EQ(clip->currentFrame(), 0);
}

TEST_F(CityScene, AFlashWhosePlotIsGoneKeepsNobodyWaiting)
{
    // The city is emptied while the flash of this tap still runs. Nothing is compared for this
    // half: letting time pass without trouble is the check.
    tapPlot(10);
    city->reset();
    run(600);
    managers.navManager->destoryNav();
    run(600);
    cities->enterInnerCity();
    game->mainUI->startMoveBuilding();
    tapPlot(10); // acts when its flash is over
    // Leaves the moving before the flash ends, so the tap must not bring up its alert. The same
    // tap without leaving, below, does bring it up, which shows that the silence came from
    // leaving.
    game->mainUI->onMoveBuildingReturnClick();
    run(600);
    EXPECT_EQ(alert(), "");
    game->mainUI->startMoveBuilding();
    tapPlot(10);
    run(600);
    EXPECT_EQ(alert(), "请先选择一个建筑");
}

TEST_F(CityScene, TheSignOfTheWallStandsLowerWhileBuildingsMove)
{
    build(R"({"id":5,"pos":26,"lv":9})");
    const auto sign = [](const BaseCity& where) {
        const auto* level = first<BuildingLevel>(*where.getBuildingGrid(BuildingPosition::WALL));
        return Point{level->x(), level->y()};
    };
    game->mainUI->startMoveBuilding();
    // The y of 533 against 365 is what puts the sign lower in the copy; it also stands 37 further
    // left.
    EXPECT_EQ(sign(*city), Point(284, 365));
    EXPECT_EQ(sign(*cities->moveBuildingContainer), Point(247, 533));
}

TEST_F(CityScene, BuildingsMoveWhereTheyMay)
{
    build(
        R"({"id":1,"pos":1,"lv":1},{"id":6,"pos":3,"lv":1},{"id":6,"pos":5,"lv":1},{"id":8,"pos":27,"lv":1},{"id":14,"pos":101,"lv":1})");
    // The obstacle on 12 still stands in the way, while state 3 leaves plot 9 free to move to.
    obstacles(R"({"id":1,"pos":12,"state":0},{"id":1,"pos":9,"state":3})");
    game->mainUI->startMoveBuilding();
    ASSERT_TRUE(cities->moveBuildingContainer);
    EXPECT_FALSE(city->stage());

    // The taps form one story, so their order matters. Plot 3 stays chosen through three refusals
    // until 5 completes the exchange. The next taps on 5 choose it, let it go and choose it again,
    // and 10 is its target. As no answer from the server moves anything in between, 5 can be
    // chosen once more.
    const struct {
        int pos;
        const char* answer; ///< an alert's text, a request's plots, or nothing
    } taps[] = {
        {1, "此建筑不能移动"},
        {27, "此建筑不能移动"},
        {10, "请先选择一个建筑"},
        {9, "请先选择一个建筑"},
        {12, "废虚不能移动"},
        {3, ""}, // chosen
        {12, "不能移动到废虚上"},
        {1, "不能移动到此处"},
        {111, "城内与城外的建筑不能交换位置"},
        {5, "3 to 5"},
        {5, ""},
        {5, ""}, // let go
        {5, ""},
        {10, "5 to 10"},
        {5, ""},
        {9, "5 to 9"},
        {101, ""},
        {113, "101 to 113"},
    };
    for (const auto& tap : taps) {
        SCOPED_TRACE(tap.pos);
        sent.clear();
        tapPlot(tap.pos);
        run(600);
        // The alert has to be read before the popups are cleared, and cleared before the next tap.
        std::string answer = alert();
        PopUpManager::removeAllPopUps();
        Loading::hide(); // as the server's answer does
        // A message is its head, a space and the JSON. Only those with "spos" are requests to
        // move; others sent meanwhile are passed over.
        for (const std::string& message : sent)
            if (const auto plots = json::read(message.substr(message.find(' ') + 1)); plots && plots->has("spos"))
                answer += (*plots)["spos"].toText() + " to " + (*plots)["epos"].toText();
        EXPECT_EQ(answer, tap.answer);
    }

    // The server's answer reaches the copy and the city below.
    build(R"({"id":6,"pos":10,"lv":1},{"id":6,"pos":5,"lv":0})");
    // Both have to follow, as the city is shown again once the moving ends and must not bring back
    // the old places.
    for (BaseCity* each : {static_cast<BaseCity*>(city), static_cast<BaseCity*>(cities->moveBuildingContainer)}) {
        EXPECT_TRUE(each->getBuildingGrid(10)->hasBuilding);
        EXPECT_FALSE(each->getBuildingGrid(5)->hasBuilding);
    }
}

TEST_F(CityScene, ANewLoginEndsTheMoving)
{
    build(R"({"id":6,"pos":3,"lv":1})");
    game->mainUI->startMoveBuilding();
    // No time is given for the flash to end, so the new login comes in the middle of a tap.
    tapPlot(3);
    cities->toMainCity();
    managers.reset();
    EXPECT_FALSE(game->mainUI->inMovingBuilding);
    EXPECT_FALSE(cities->moveBuildingContainer);
    EXPECT_FALSE(buildings->movingCity);
    // The old town must be gone, and a building told of after the reset must appear in a city that
    // is on the stage again.
    EXPECT_FALSE(city->getBuildingGrid(3)->hasBuilding);
    build(R"({"id":6,"pos":5,"lv":1})");
    EXPECT_TRUE(city->getBuildingGrid(5)->hasBuilding);
    EXPECT_TRUE(city->stage());
}

TEST_F(CityScene, CityAndMapTakeTurns)
{
    // With 0, neither the map's 3 nor the city's 1, switchCity() leads to the city and sends no
    // request for it, as the list at the end shows.
    App::sceneID = 0;
    cities->switchCity();
    EXPECT_TRUE(city->stage());
    cities->enterInnerCity();
    cities->switchCity();
    EXPECT_FALSE(city->stage());
    EXPECT_EQ(App::sceneID, 3);
    cities->switchCity();
    EXPECT_TRUE(city->stage());
    EXPECT_EQ(App::sceneID, 1);
    const std::string head = std::to_string(Protocol::C_SWITCH_CITY);
    std::erase_if(sent, [&](const std::string& request) { return !request.starts_with(head); }); // the map asks for its tiles
    EXPECT_EQ(sent, (Texts{head + R"( {"id":3})", head + R"( {"id":1})"}));
}

} // namespace
} // namespace game
