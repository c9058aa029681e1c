/*
 * Tests the world map from the arithmetic of tiles and blocks to gestures, popups and the tools
 * around it. Server messages fill the tiles of the blocks held around the middle of the screen,
 * their views draw them, and fingers or moveToPosition() shift the map, which asks the server for
 * tiles when the middle enters another block. The map opens near the player's home at 100, 100,
 * and the expected positions assume a stage of 640 by 960 unless a test sets another. Measures,
 * selection, scout and player data are static, so what one test sets can reach the next unless it
 * is set again or cleared.
 */
#include "TownFixture.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/QuestManager.h"
#include "client/core/TimeSync.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/UI/BookMarkCellUI.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/UI/TopBarUI.h"
#include "client/game/map/view/DefenceCDBar.h"
#include "client/game/map/view/GameScreenView.h"
#include "client/game/map/view/MapCoordinateBar.h"
#include "client/game/map/view/ReturnArrow.h"
#include "client/game/map/view/TileViewContainer.h"
#include "client/game/map/view/TileViewUI.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/map/vo/TroopPathScreenVO.h"
#include "client/gameData/RoleData.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TabBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"

namespace game {

// googletest finds this by argument-dependent lookup, for which it has to stand outside the
// unnamed namespace. Failed comparisons then print "100,100" instead of raw bytes.
void PrintTo(GridPoint p, std::ostream* out) { *out << p.x << "," << p.y; }

namespace {

using W = WorldStaticData;

class WorldMap : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // Textures and terrain have to be there before the switch to the map below, which draws
        // them.
        App::sAssets->enqueue({"atlas/map"});
        App::sAssets->loadQueue({});
        settle();
        // A failed assertion leaves SetUp, and googletest then skips the test body, so no test
        // runs with a null map.
        ASSERT_TRUE(
            WorldVO::takeTerrain(*amf3::read(*zlib::inflate(*Files::read(Files::Root::Application, "assets/terrain.bytes")))));
        // Both names are needed: tiles are matched against the role name "Ann", the bases in the
        // small map are listed by user name.
        RoleData::userName = "me";
        RoleData::roleName = "Ann";
        RoleData::x = RoleData::y = 100;
        managers.cityManager->enterInnerCity();
        managers.cityManager->switchCity();
        map = game->worldView();
        settle();
    }
    // The scout flag, the arrow and the top bar belong to no single test, so they are cleared
    // before the base class takes down the scene.
    void TearDown() override
    {
        WorldView::isHaveScoutCD = false;
        ReturnArrow::getInstance().dispose();
        MapUIManager::getInstance().topBar()->dispose();
        TownFixture::TearDown();
    }

    /// Tells the map what stands on a tile: its kind and more keys.
    void put(int x, int y, int kind, const std::string& more = {})
    {
        // The argument more is raw JSON placed after the kind, so it must begin with a comma.
        receive(Protocol::S_MAP_BUILDING_DATA, R"({"map":[{"x":)" + std::to_string(x) + R"(,"y":)" + std::to_string(y) +
                                                   R"(,"t":)" + std::to_string(kind) + more + "}]}");
        run(0); // tiles are drawn when all messages are in
    }
    // Null if the tile's block isn't among those held. The remainder gives the place within the
    // block: with blocks of 3 by 12, tile 100, 101 is column 1, row 5 of block 33, 8.
    TileViewContainer* view(int x, int y)
    {
        const GameScreenView* block = map->worldVO().blockOf(x, y);
        return block ? block->tileView(x % W::screenPerCellHCount, y % W::screenPerCellVCount) : nullptr;
    }
    Point onStage(int x, int y) { return map->localToGlobal(WorldVO::getTileXYByIndexXY(x, y)); }
    // Equal points make a tap, different ones a drag with a single move. The last run() leaves
    // time for what follows the release.
    static void touch(Point from, Point to)
    {
        Window::get().finger(0, TouchPhase::Began, from);
        run(40);
        if (from != to) {
            Window::get().finger(0, TouchPhase::Moved, to);
            run(40);
            run(40); // and holds still
        }
        Window::get().finger(0, TouchPhase::Ended, to);
        run(200);
    }
    void tapTile(int x, int y)
    {
        const Point place = onStage(x, y);
        touch(place, place);
    }
    GridPoint center() { return map->worldVO().screenCenterIndex(); }

    WorldView* map = nullptr;
};

TEST_F(WorldMap, FollowsTheScreenInItsMeasures)
{
    const struct {
        int width, height, cellWidth, cellHeight, across, down, blocksAcross, blocksDown;
        Point middle; ///< of tile 1, 13
    } cases[] = {
        {640, 960, 300, 86, 3, 12, 171, 43, {600, 1204}},
        {480, 800, 225, 64, 3, 13, 171, 40, {450, 896}},
        {540, 960, 253, 72, 3, 14, 171, 37, {506, 1008}},
    };
    for (const auto& c : cases) {
        useScreen(c.width, c.height);
        SCOPED_TRACE(c.height);
        EXPECT_EQ(W::cellWidth, c.cellWidth);
        EXPECT_EQ(W::cellHeight, c.cellHeight);
        EXPECT_EQ(W::screenPerCellHCount, c.across);
        EXPECT_EQ(W::screenPerCellVCount, c.down);
        EXPECT_EQ(W::screenHCount, c.blocksAcross);
        EXPECT_EQ(W::screenVCount, c.blocksDown);
        EXPECT_EQ(WorldVO::getTileXYByIndexXY(1, 13), c.middle);
    }
}

// In the corners of the world three neighbours remain, elsewhere eight. With 171 by 43 blocks the
// last is 170, 42. The order is checked as well, with the block itself at the end.
TEST_F(WorldMap, KnowsTheBlocksAroundABlock)
{
    using Points = std::vector<GridPoint>;
    EXPECT_EQ(GameScreenVO(0, 0).allRoundPoints(), (Points{{1, 0}, {0, 1}, {1, 1}, {0, 0}}));
    EXPECT_EQ(GameScreenVO(170, 42).allRoundPoints(), (Points{{169, 41}, {170, 41}, {169, 42}, {170, 42}}));
    EXPECT_EQ(GameScreenVO(5, 5).allRoundPoints().size(), 9u);
}

TEST_F(WorldMap, GroundGoesOnBeyondTheEndOfTheTerrain)
{
    const Value before = WorldVO::bottomMapData;
    // Lists run by column first, then by row. One column of two screens, each two tiles wide and
    // one high, makes a pattern of 2 by 2 tiles that repeats: 511, 0 falls on 1, 0 and 510, 511 on
    // 0, 1.
    const char* terrain = R"({"map":[[0,1]],"screen":[[[{"terrainID":"1","imgID":"0,2"}],[{"terrainID":2,"imgID":"a"}]],
                                                      [[{"terrainID":"3","imgID":"b"}],[{"terrainID":"4","imgID":"c"}]]]})";
    ASSERT_TRUE(WorldVO::takeTerrain(*json::read(terrain)));
    const auto key = [](std::uint32_t x, std::uint32_t y) {
        WorldTileVO tile;
        tile.x = x;
        tile.y = y;
        return tile.textureKey();
    };
    EXPECT_EQ(key(0, 0), "1,0,2");
    EXPECT_EQ(key(511, 0), "2,a");
    EXPECT_EQ(key(510, 511), "3,b");
    // In turn: no keys at all, an index without any screen, an index past the only screen, map
    // columns of different length, and a screen whose columns differ in length.
    for (const char* broken : {"{}", R"({"map":[[0]],"screen":[]})", R"({"map":[[1]],"screen":[[[{}]]]})",
                               R"({"map":[[0],[0,0]],"screen":[[[{}]]]})", R"({"map":[[0,0]],"screen":[[[{}],[{},{}]]]})"})
        EXPECT_FALSE(WorldVO::takeTerrain(*json::read(broken))) << broken;
}

// A new message about a tile clears r, ln, m and def if it doesn't mention them, while i and hp
// keep their earlier values.
TEST_F(WorldMap, TakesWhatTheServerTellsOfATile)
{
    const auto field = [&](const char* key) { return map->getValueByXYAndKey(100, 101, key).toText(); };
    put(100, 101, 9, R"(,"i":7,"hp":0.5,"n":"Fort","r":"Bob","ln":"AB","m":"m1","def":9,"hasCaptive":1)");
    EXPECT_EQ(field("n") + field("r") + field("ln") + field("m") + field("hasCaptive"), "FortBobABm1true");
    put(100, 101, 1, R"(,"l":2,"n":"Shop","unknown":1)");
    EXPECT_EQ(field("n") + field("r") + field("ln") + field("m") + field("def"), "Shop0");
    EXPECT_EQ(field("i") + " " + field("hp"), "7 0.5");

    // What makes no sense is left out, the rest is taken.
    receive(Protocol::S_MAP_BUILDING_DATA, R"({"map":[{"x":512,"y":3,"t":9},{"t":9},{"x":-1,"y":0},{"x":400,"y":400,"t":9},null,7,
                                               {"x":"a","y":"b"},{"x":100,"y":101,"t":2}]})");
    EXPECT_EQ(field("t"), "2");
    // A list in place of the expected object must be survived, too.
    receive(Protocol::S_MAP_BUILDING_DATA, "[]");
    // No value is kept for 400, 400, which is far from the blocks now held, nor for x 512, which
    // is past the last tile.
    EXPECT_TRUE(map->getValueByXYAndKey(400, 400, "t").isNull());
    EXPECT_TRUE(map->getValueByXYAndKey(512, 0, "t").isNull());
    // Both numbers are beyond a signed 32-bit integer and must end at the last tile, 511, instead
    // of turning negative.
    receive(Protocol::S_PLAYER_DATA, R"({"x":4294967295,"y":2147483648})");
    EXPECT_EQ(RoleData::x, 511U);
    EXPECT_EQ(RoleData::y, 511U);
}

TEST_F(WorldMap, TellsFriendFromEnemy)
{
    RoleData::allianceName_ab = "AB";
    const struct {
        const char *holder, *alliance;
        int relation;
    } cases[] = {{"Ann", "XY", PlayerType::SELF}, {"Bob", "AB", PlayerType::ALLIANCE}, {"Bob", "XY", PlayerType::EMEMY},
                 {"Bob", "", PlayerType::EMEMY},  {"", "XY", PlayerType::EMEMY},       {"", "", PlayerType::NULL_}};
    for (const auto& c : cases) {
        WorldTileVO tile;
        tile.r = c.holder;
        tile.ln = c.alliance;
        EXPECT_EQ(PlayerType::of(tile), c.relation) << c.holder << c.alliance;
    }
    EXPECT_EQ(BaseTileType::getSoundEffectID(BaseTileType::TENT), 16);
    // Kinds without a sound of their own give 0.
    for (const int none : {0, 10, 16})
        EXPECT_EQ(BaseTileType::getSoundEffectID(none), 0);
}

TEST_F(WorldMap, CentresOnTilesAndAsksForTheirBlocks)
{
    taken();
    const struct {
        int x, y;
        Point place;
        const char* request;
    } cases[] = {
        {3, 8, {-730, -294}, R"(113 {"k":1,"x":3,"y":8,"xs":3,"ys":12})"},
        {-3, -9, {-150, -86}, R"(113 {"k":1,"x":1,"y":6,"xs":3,"ys":12})"},
        {511, 600, {-153280, -43552}, R"(113 {"k":1,"x":511,"y":511,"xs":3,"ys":12})"},
        {511, 511, {-153280, -43552}, nullptr},
    };
    for (const auto& c : cases) {
        map->moveToPosition(c.x, c.y);
        EXPECT_EQ(Point(map->x(), map->y()), c.place) << c.x;
        EXPECT_EQ(taken(), c.request ? Texts{c.request} : Texts{}) << c.x;
    }
    EXPECT_TRUE(view(511, 511)->stage());
    // Views not in use have a negative index. In the corner of the world the block and its three
    // neighbours are placed.
    int placed = 0;
    for (const GameScreenView* block : map->worldVO().gameScreenViewArr)
        placed += block->indexX >= 0;
    EXPECT_EQ(placed, 4);
}

// Row 104 lies in the block of rows 96 to 107. The first drag moves about one row and stays in it,
// the second almost six rows and leaves it, but the request waits until the finger is lifted.
TEST_F(WorldMap, ADragAsksForTilesOnceAtItsEnd)
{
    map->moveToPosition(100, 104);
    put(100, 101, 9, R"(,"n":"Fort")");
    taken();
    touch({320, 480}, {320, 400}); // within the block
    EXPECT_TRUE(taken().empty());
    Window::get().finger(0, TouchPhase::Began, {320, 650});
    run(40);
    EXPECT_TRUE(first<MapCoordinateBar>());
    for (int y = 600; y >= 150; y -= 50) {
        Window::get().finger(0, TouchPhase::Moved, {320, static_cast<double>(y)});
        run(40);
    }
    EXPECT_TRUE(taken().empty());
    EXPECT_EQ(map->getValueByXYAndKey(100, 101, "n").toText(), "Fort") << "still beside the block in the middle";
    run(100);
    Window::get().finger(0, TouchPhase::Ended, {320, 150});
    run(500);
    EXPECT_EQ(taken().size(), 1u);
    EXPECT_FALSE(first<MapCoordinateBar>());

    // So far away that the block is given up. Coming back must not bring its old data.
    map->moveToPosition(200, 200);
    map->moveToPosition(100, 100);
    EXPECT_EQ(map->getValueByXYAndKey(100, 101, "n").toText(), "") << "forgotten with its block";
}

TEST_F(WorldMap, APinchAsksForTilesWhenBothFingersHaveLeft)
{
    map->moveToPosition(100, 107); // the last row of a block
    taken();
    // Both fingers lie on one vertical line, each this far from y 250, so the gap between them is
    // twice the argument.
    const auto fingers = [](TouchPhase phase, double apart) {
        Window::get().finger(0, phase, {320, 250 - apart});
        Window::get().finger(1, phase, {320, 250 + apart});
        run(40);
    };
    // The fingers' midpoint at y 250 is above the middle of the screen at 480. Zooming out pulls
    // the rows below upwards to it, and from row 107 the next one already belongs to another
    // block.
    fingers(TouchPhase::Began, 100);
    fingers(TouchPhase::Moved, 60); // what lies below the fingers comes nearer to the middle
    EXPECT_LT(map->scaleX(), 1);
    EXPECT_TRUE(taken().empty());
    fingers(TouchPhase::Ended, 60);
    EXPECT_EQ(taken().size(), 1u);
}

TEST_F(WorldMap, ATapSelectsATile)
{
    map->moveToPosition(5, 100);
    // Selects a tile and tells whether a popup came up. Old popups are removed first, as they
    // would count as the answer.
    const auto tapped = [&](int x, int y) {
        PopUpManager::removeAllPopUps();
        settle();
        tapTile(x, y);
        EXPECT_EQ(GridPoint(static_cast<int>(WorldView::selectX), static_cast<int>(WorldView::selectY)), (GridPoint{x, y}));
        return PopUpManager::topPopUp() != nullptr;
    };
    EXPECT_FALSE(tapped(4, 100)) << "empty land at the edge of the world";
    EXPECT_TRUE(tapped(5, 100));
    put(4, 100, BaseTileType::PLAYER, R"(,"n":"Fort")");
    EXPECT_TRUE(tapped(4, 100));

    PopUpManager::removeAllPopUps();
    const Point middle = onStage(5, 101);
    // 16 pixels are already too far for a tap, so neither a popup nor a new selection may follow.
    // The row stays at 100.
    touch(middle, {middle.x + 16, middle.y}); // a drag
    EXPECT_FALSE(PopUpManager::topPopUp());
    EXPECT_EQ(WorldView::selectY, 100u);
}

TEST_F(WorldMap, TilesShowWhoseTheyAre)
{
    RoleData::allianceName_ab = "AB";
    const double now = TimeSync::now() / 1000;
    // The clock runs in milliseconds, the shield's end is given in seconds. This one is 1000
    // seconds ahead.
    const std::string later = std::to_string(static_cast<int>(now) + 1000);
    // Joins the visible texts of a tile, each closed by a bar, so a hidden field or a surplus one
    // shows in the comparison.
    const auto texts = [&](int x, int y) {
        std::string shown;
        for (const TextField* text : all<TextField>(*view(x, y)->ui()))
            if (text->visible())
                shown += text->text() + "|";
        return shown;
    };
    put(100, 102, 9, R"(,"n":"Zed","ln":"AB","r":"Bob","l":3,"def":)" + later);
    EXPECT_EQ(texts(100, 102), "[AB]Zed|");
    EXPECT_EQ(all<MovieClip>(*view(100, 102)).size(), 2u) << "base and shield";
    // The same tile changes its kind, so alliance and shield of the former holder have to vanish.
    // The share is rounded: 0.555 is 56%, while 0.07, just above 7 after the multiplication, must
    // not become 8%.
    put(100, 102, 15, R"(,"n":"Brute","hp":0.555)");
    EXPECT_EQ(texts(100, 102), "Brute|56%|");
    put(100, 102, 15, R"(,"n":"Brute","hp":0.07,"l":4000000000)"); // no level is without a badge
    EXPECT_EQ(texts(100, 102), "Brute|7%|");
    EXPECT_FALSE(PopUpManager::topPopUp());
    EXPECT_EQ(all<MovieClip>(*view(100, 102)).size(), 1u);
    // Kind 0 empties the tile, and the views used before have to be gone, the progress bar
    // included.
    put(100, 102, 0);
    EXPECT_EQ(texts(100, 102), "");
    EXPECT_FALSE(first<ProgressBar>(*view(100, 102)->ui()));

    // The player's own shield holds as long as its job runs.
    put(100, 100, 9, R"(,"n":"Home","r":"Ann","def":)" + later);
    EXPECT_FALSE(first<DefenceCDBar>());
    // Only with the player's own defendtime does the shield on the home tile count down. The def
    // of the tile alone isn't enough.
    receive(Protocol::S_PLAYER_DATA, R"({"defendtime":)" + later + "}");
    put(100, 100, 9, R"(,"n":"Home","r":"Ann","def":)" + later);
    EXPECT_TRUE(first<DefenceCDBar>());
    run(1100);
    // About 16 minutes are left. Just the start of the text is compared, because the seconds
    // depend on the run.
    EXPECT_EQ(texts(100, 100).substr(0, 9), "Home|00:1");
}

TEST_F(WorldMap, WhatLiesFurtherDownIsDrawnOverTheRest)
{
    // Drags across a block border first, so that blocks have been moved and reused before the
    // order is checked.
    touch({320, 700}, {320, 100});
    put(100, 101, 9);
    const auto tiles = all<TileViewContainer>();
    // Nine blocks of 3 by 12 tiles.
    EXPECT_EQ(tiles.size(), 324u);
    EXPECT_TRUE(std::is_sorted(tiles.begin(), tiles.end(),
                               [](auto* a, auto* b) { return std::pair(a->y(), a->x()) < std::pair(b->y(), b->x()); }));
}

// The scout's clip appears when gameScreenTranstion() reads the static fields, goes when its tile
// leaves the held blocks, and comes back with them without another call.
TEST_F(WorldMap, ScoutsAreSeenWhereTheyAre)
{
    const auto clips = [&] { return all<MovieClip>(*view(101, 100)).size(); };
    WorldView::scoutX = 101;
    WorldView::scoutY = 100;
    WorldView::isHaveScoutCD = true;
    map->gameScreenTranstion();
    EXPECT_EQ(clips(), 1u);
    map->moveToPosition(300, 300);
    EXPECT_TRUE(all<MovieClip>(*map).empty());
    map->moveToPosition(101, 100);
    EXPECT_EQ(clips(), 1u);
    WorldView::isHaveScoutCD = false;
    map->gameScreenTranstion();
    EXPECT_EQ(clips(), 0u);
}

TEST_F(WorldMap, TheArrowPointsHome)
{
    ReturnArrow& arrow = ReturnArrow::getInstance();
    EXPECT_FALSE(arrow.stage());
    map->moveToPosition(98, 100); // 600 pixels to the left
    ASSERT_TRUE(arrow.stage());
    // Home lies straight to the right, so the arrow sits on the right edge at half the height.
    EXPECT_EQ(Point(arrow.x(), arrow.y()), Point(640, 480));
    EXPECT_TRUE(reads("2 km") || reads("{0} km"));
    map->moveToPosition(98, 106); // the corner has buttons
    // Home is 600 to the right and 516 up. The straight line would meet the edge at 480 - 320 *
    // 516 / 600, about 205, but the arrow is kept down at 270.
    EXPECT_EQ(Point(arrow.x(), arrow.y()), Point(640, 270));
    map->moveToPosition(100, 110); // the HUD's bands are left free
    EXPECT_EQ(Point(arrow.x(), arrow.y()), Point(320, 133));
    // Full screen hides the bands of the HUD, so the arrow may go up to the very edge. The second
    // tap on zoom brings them back.
    tap(game->mainUI->parent()->find("zoom"));
    EXPECT_EQ(arrow.y(), 0);
    tap(game->mainUI->parent()->find("zoom"));
    tap(&arrow);
    EXPECT_EQ(center(), (GridPoint{100, 100}));
    EXPECT_FALSE(arrow.stage());

    map->moveToPosition(98, 100);
    // Leaving the map has to take the arrow along, although home is out of sight again.
    managers.cityManager->switchCity();
    EXPECT_FALSE(arrow.stage());
}

/// Whatever ends the full-screen map brings its tools back, too.
TEST_F(WorldMap, TheFullScreenEndsWithItsTools)
{
    DisplayObject* home = game->mainUI->parent()->find("home");
    // Three ways out of the full screen: opening a window, going to the town and back, and setting
    // the state directly. Each must restore both the state and the place of the home button.
    const std::function<void()> ends[] = {[] { SceneManager::getInstance().questManager->openQuestWindow(); },
                                          [this] {
                                              managers.cityManager->switchCity();
                                              managers.cityManager->switchCity();
                                          },
                                          [this] { game->mainUI->setUI(MainUI::UI_3); }};
    for (const auto& end : ends) {
        tap(game->mainUI->parent()->find("zoom"));
        EXPECT_EQ(MainUI::uiState, MainUI::UI_4);
        EXPECT_EQ(home->x(), 22);
        end();
        settle();
        EXPECT_EQ(MainUI::uiState, MainUI::UI_3);
        EXPECT_EQ(home->x(), 14);
        // The quest window opened by the first way would otherwise still be there in the next
        // round.
        game->navigator->removeAllScreens();
    }
}

// Zoomed out to 0.7, a stage 640 wide shows about 914 units of the map. Trails must reach that
// far, and the corner itself counts as inside.
TEST_F(WorldMap, TrailsReachTheEdgeOfWhatIsSeen)
{
    for (const double zoom : {0.7, 1.0, 1.5}) {
        const Rect seen = TroopPathScreenVO::visibleArea({}, zoom);
        EXPECT_GE(seen.right(), W::stageWidth / zoom);
        EXPECT_GE(seen.bottom(), W::stageHeight / zoom);
        EXPECT_TRUE(TroopPathScreenVO::isContained({W::stageWidth / zoom, W::stageHeight / zoom}, zoom));
    }
}

TEST_F(WorldMap, SearchNeedsBothCoordinates)
{
    tap(game->UILayer->find("search"));
    auto* x = dynamic_cast<TextInput*>(App::stage->find("x"));
    auto* y = dynamic_cast<TextInput*>(App::stage->find("y"));
    ASSERT_TRUE(x && y);
    x->setFocus();
    // The letter is dropped while typing. The 9999 that remains is accepted and only held at 511
    // when the map moves.
    x->typed("9a999");
    EXPECT_EQ(x->text(), "9999");
    // The second field is still empty, so the popup has to stay open. Return in the first field
    // just passes the focus on, and in the second it starts the search.
    tap("goto");
    EXPECT_TRUE(PopUpManager::topPopUp());
    x->key(TextTarget::Key::Return, false);
    EXPECT_TRUE(y->hasFocus());
    y->typed("300");
    y->key(TextTarget::Key::Return, false);
    EXPECT_FALSE(PopUpManager::topPopUp());
    EXPECT_EQ(center(), (GridPoint{511, 300}));
}

TEST_F(WorldMap, BookmarksAreListedByLabel)
{
    taken();
    tap(game->UILayer->find("bookmarks"));
    settle();
    EXPECT_EQ(taken(), Texts{"195 {}"});
    const char* list =
        R"({"bookmarks":[{"k":1,"x":7,"y":8,"icon":1,"name":"Gold"},{"k":1,"x":300,"y":200,"icon":0,"name":"Bob"}]})";
    // Sends the list anew and gives the names of the rows shown, so it has to be called after each
    // change of tab. The server always sends both bookmarks, and the tab picks from them.
    const auto names = [&] {
        receive(Protocol::S_SEND_BOOK_MARK, list);
        settle();
        std::string found;
        for (const BookMarkCellUI* row : all<BookMarkCellUI>())
            found += row->bookMarkVo.name + " ";
        return found;
    };
    EXPECT_EQ(names(), "Gold Bob ");
    // Tab 1 lists icon 1, which is Gold, and tab 3 lists icon 0, which is Bob. A change of tab
    // asks the server again.
    first<TabBar>()->setSelectedIndex(1);
    EXPECT_EQ(taken(), Texts{"195 {}"});
    EXPECT_EQ(names(), "Gold ");
    tap("edit");
    tap("confirm"); // the label begins anew
    // Gold had icon 1, but editing starts from 0, and confirming without a choice sends that.
    EXPECT_EQ(taken(), Texts{R"(191 {"c":1,"x":7,"y":8,"name":"Gold","icon":0})"});
    tap("delete");
    EXPECT_EQ(taken(), Texts{R"(193 {"k":1,"x":7,"y":8})"});
    first<TabBar>()->setSelectedIndex(3);
    EXPECT_EQ(names(), "Bob ");
    tap("goto");
    settle();
    EXPECT_EQ(center(), (GridPoint{300, 200}));
    EXPECT_EQ(navigator->activeScreenID(), "");
}

TEST_F(WorldMap, TheOverviewLeadsToBasesAndPlaces)
{
    const auto go = [&](Point tile, const char* bases) {
        tap(game->UILayer->find("thumbMap"));
        settle();
        receive(Protocol::S_THUMB_MAP_DATA, bases);
        // The small map draws 512 tiles on 620 pixels, starting at 10, 170, so a tile is about 1.2
        // pixels wide. That is too fine to hit a base exactly, hence the jump to a near one.
        const Point place{10 + tile.x * 620 / 512, 160 + 10 + tile.y * 620 / 512};
        touch(place, place);
        EXPECT_FALSE(PopUpManager::topPopUp());
        return center();
    };
    const char* bases = R"({"position":[{"X":203,"Y":200,"username":"bob"},{"X":200,"Y":203,"username":"me"}]})";
    // Both bases are equally far from the tap, and the earlier in the list wins, though the other
    // is the player's own.
    EXPECT_EQ(go({200.2, 200.2}, bases), (GridPoint{203, 200})) << "the first of two as near";
    // The nearest base is about 40 tiles away, too far to attract the tap, so the map goes to the
    // tile itself.
    EXPECT_EQ(go({200, 240}, bases), (GridPoint{200, 240}));
    EXPECT_EQ(go({100.5, 60.5}, "{}"), (GridPoint{100, 60}));
}

TEST_F(WorldMap, IsEmptyAfterARestart)
{
    put(100, 101, 9, R"(,"n":"Fort")");
    map->reset();
    EXPECT_EQ(map->getValueByXYAndKey(100, 101, "n").toText(), "");
    // After the reset the map must still answer a tap, not merely have lost its data.
    tapTile(100, 101);
    EXPECT_EQ(WorldView::selectY, 101u);
}

} // namespace
} // namespace game
