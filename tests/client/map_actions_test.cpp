/*
 * Plays a client against scripted server answers: a test feeds in tile and details JSON, taps
 * buttons by their label, then compares the alerts, screens and outgoing requests with literal
 * text. MapActions covers the tile pop-ups, and Dispatch builds on it to cover the choice of hero
 * and troops. Requests pile up until taken() fetches them, so a test calls it before the step
 * whose traffic it wants to see alone. Managers, RoleData and WorldView are shared state that the
 * tests set directly, and loop time passes only where a helper or test runs it. TroopChoice is
 * tested on its own, without any interface.
 */
#include "ServerFixture.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/VipManager.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/rally/AddHealthPop.h"
#include "client/game/map/rally/RallyOptionPop.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/map/vo/TroopChoice.h"
#include "client/game/map/vo/WorldTileVO.h"
#include "client/game/warRoom/WarRoomModel.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Utils.h"
#include "localserver/LocalServer.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Army.h"
#include "protocol/Map.h"
#include "protocol/War.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

// Meant for literals that parse: the result is unwrapped at once, with no fallback for malformed
// text.
Value json(const std::string& text) { return json::read(text).value(); }

// Which troops go.

struct Counts {
    // The march's limit is shared by all three rows, while owned caps each row by itself. The
    // vectors follow the order of the units, whose ids run 3, 2, 1; row is an index into the same
    // order.
    int limit;
    std::vector<int> owned, chosen;
    int row, wish;
    std::vector<int> result;
};

TEST(TroopChoice, RowsMakeRoomForTheChosenOne)
{
    // In the first case a wish of 30 leaves 70 of the 100, so the others shrink from 50 to 35
    // each. In the second, 95 are left for two rows, and halving rounds down to 47, which leaves
    // one place unused. In the third, 50 + 20 + 30 just fits, so nobody gives way. The last two
    // clamp the wish itself: 9999 to the limit of 1200, and -5 to 0.
    const Counts cases[] = {
        {100, {90, 90, 90}, {0, 50, 50}, 0, 30, {30, 35, 35}},  {100, {90, 90, 90}, {0, 50, 49}, 0, 5, {5, 47, 47}},
        {100, {90, 90, 90}, {10, 20, 30}, 0, 50, {50, 20, 30}}, {1200, {5000, 0, 0}, {0, 0, 0}, 0, 9999, {1200, 0, 0}},
        {100, {90, 90, 90}, {0, 0, 0}, 1, -5, {0, 0, 0}},
    };
    for (const Counts& c : cases) {
        TroopChoice choice;
        choice.limit = c.limit;
        std::vector<Ref<BulletVO>> units;
        for (int i = 0; i < 3; ++i) {
            units.push_back(make<BulletVO>());
            units.back()->id = 3 - i;
            units.back()->num = c.owned[i];
        }
        choice.setUnits(units);
        // These choices stay within the limit at every step, so the setup displaces nothing and
        // the wish that follows is the first change that may have to make room.
        for (std::size_t i = 0; i < 3; ++i)
            choice.change(i, c.chosen[i]);
        choice.change(c.row, c.wish);
        std::vector<int> result;
        for (const TroopChoice::Row& row : choice.rows())
            result.push_back(row.count);
        EXPECT_EQ(result, c.result) << "wish " << c.wish;

        // A hero of a lower rank: the rows keep their limits, and none of them goes below nothing.
        choice.limit = 10;
        // After the first case 100 troops are chosen against a new limit of 10, so the room to
        // share out can be negative. Only the lower bound is checked, not the new total.
        choice.change(c.row, 50);
        for (const TroopChoice::Row& row : choice.rows())
            EXPECT_GE(row.count, 0);
    }
}

// The pop-ups of tiles.

class MapActions : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // Details that give "Me" as the role describe a tile the player holds. The empty alliance
        // id stands for a player without an alliance; tests that need one set it themselves.
        RoleData::roleName = "Me";
        RoleData::allianceId = "";
        App::sAssets->enqueue({"atlas/map"});
        App::sAssets->loadQueue({});
        run(100);
    }
    void open(const std::string& tile)
    {
        WorldTileVO data;
        data.take(json(tile));
        // The pop-up is opened by a direct call, so the selection a touch on the map would leave
        // has to be set by hand, to the tile's own coordinates.
        WorldView::selectX = data.x;
        WorldView::selectY = data.y;
        MapUIManager::getInstance().popTouchCellPanel(data);
        run(40);
    }
    // Plays the server's answer for the tile on show, so open() has to come first. The actions of
    // a held tile depend on this answer.
    void details(const std::string& body)
    {
        receive(Protocol::S_MAP_BUILDING_INFO_DATA, body);
        run(40);
    }
    /// The labels of the actions in sight, from the top.
    static Texts actions()
    {
        Texts labels;
        // Buttons without a label are passed over, so the expected lists hold nothing but actions.
        for (const Button* button : all<Button>(*PopUpManager::root()))
            if (!button->label().empty())
                labels.push_back(button->label());
        return labels;
    }
    static bool popUpIsOpen() { return PopUpManager::topPopUp() != nullptr; }
};

TEST_F(MapActions, ActionsFitTheHolder)
{
    struct Case {
        const char* tile;
        // An empty string marks a tile that is shown without asking the server.
        const char* details;
        const char* alliance; // the player's
        Texts actions;
    };
    const char* point = R"({"t":1,"i":5,"x":3,"y":4,"l":2})";
    const char* base = R"({"t":9,"i":5,"x":3,"y":4,"l":2})";
    const char* tent = R"({"t":11,"i":5,"x":3,"y":4})";
    // Holding the tile is decided before alliances are compared: the point held by "Me" offers
    // "call back" although its alliance is "b" and the player's is "a". A holder from the player's
    // own alliance is never attacked or scouted. On a base, "rally" needs a holder who has an
    // alliance, and a player without one is also offered to join the holder's.
    const Case cases[] = {
        {R"({"t":0,"x":3,"y":4})", "", "", {"Teleport", "occupy"}},
        {point, R"({"type":1,"lv":2,"role":"","leg":"","leguid":""})", "", {"occupy"}},
        {point, R"({"type":7,"lv":2,"role":"","leg":"","leguid":""})", "", {"occupy", "Scout"}},
        {point, R"({"type":1,"lv":2,"role":"Zed","leg":"","leguid":""})", "", {"attack", "profile", "Scout"}},
        {point, R"({"type":1,"lv":2,"role":"Zed","leg":"A","leguid":"a"})", "a", {"profile"}},
        {point, R"({"type":1,"lv":2,"role":"Me","leg":"A","leguid":"b","resGet":1,"resTotal":9})", "a", {"call back"}},
        {point, R"({"type":9,"role":"Zed"})", "", {}},
        {base, R"({"type":9,"role":"Me"})", "", {"into"}},
        {base, R"({"type":9,"role":"Zed","leg":"A","leguid":"a"})", "a", {"profile", "增援"}},
        {base, R"({"type":9,"role":"Zed","leg":"","leguid":""})", "a", {"attack", "profile", "Scout"}},
        {base, R"({"type":9,"role":"Zed","leg":"B","leguid":"b"})", "a", {"attack", "profile", "rally", "Scout"}},
        {base, R"({"type":9,"role":"Zed","leg":"B","leguid":"b"})", "", {"attack", "加入该联盟", "profile", "rally", "Scout"}},
        {base, R"({"type":9,"role":"","leg":""})", "", {}},
        {tent, R"({"type":11,"role":"Me"})", "", {"call back", "viewtroop"}},
        {tent, R"({"type":11,"role":"Zed","leg":"A","leguid":"a"})", "a", {"profile"}},
        {tent, R"({"type":11,"role":"Zed","leg":"B","leguid":"b"})", "a", {"attack", "profile", "Scout"}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(std::string(c.tile) + c.details);
        RoleData::allianceId = c.alliance;
        open(c.tile);
        const bool asks = *c.details;
        // The request must go out on opening, before any details arrive, and its id is the tile's
        // "i". Fetching it here also empties the list for the next case.
        EXPECT_EQ(taken(), asks ? Texts{R"(117 {"id":5,"removeloading":1})"} : Texts{});
        if (asks)
            details(c.details);
        EXPECT_EQ(actions(), c.actions);
        PopUpManager::removeAllPopUps();
        run(200); // the same request may go out again
    }
}

TEST_F(MapActions, OwnGatheringGoesOnAndClosesWhenFull)
{
    open(R"({"t":1,"i":5,"x":3,"y":4,"l":3})");
    // The count goes on locally from this one answer: each run(1000) adds resSpeed, so 600 becomes
    // 700, then 900 after two more. The last step reaches 1,000, where the text must no longer be
    // on show.
    details(R"({"type":1,"lv":3,"c":1,"x":3,"y":4,"role":"Me","resGet":600,"resTotal":1000,"resSpeed":100})");
    EXPECT_TRUE(reads("600/1,000"));
    run(1000);
    EXPECT_TRUE(reads("700/1,000"));
    run(2000);
    EXPECT_TRUE(popUpIsOpen());
    run(1000);
    EXPECT_FALSE(reads("1,000/1,000"));
}

TEST_F(MapActions, ShieldedPlayersAreAskedFirst)
{
    // The player's own shield is a DEFENCE queue with time left. While it runs, a rally has to be
    // confirmed first.
    const auto shield = make<QueueData>();
    shield->setType(QueueType::DEFENCE);
    shield->totalTime = 60'000;
    shield->setETime(60'000);
    managers.queueManager->setQueues({shield}, QueueType::DEFENCE);
    open(R"({"t":9,"i":5,"x":3,"y":4})");
    details(R"({"type":9,"c":1,"x":3,"y":4,"role":"Zed","username":"z","leg":"B","leguid":"b"})");
    taken();
    tap("rally");
    EXPECT_NE(alert(), "");
    tap("Cancel");
    // Cancelling must send nothing and must leave the tile's pop-up usable, since the same button
    // is tapped again next.
    EXPECT_EQ(taken(), Texts{});
    tap("rally");
    tap("OK");
    EXPECT_EQ(taken(), Texts{R"(513 {"c":1,"x":3,"y":4,"isBoss":0})"});

    // Neither the 513 request nor an answer with flag 0 opens the rally options; it takes the
    // server's flag 1.
    receive(Protocol::S_WAR_CHECK, R"({"flag":0})");
    EXPECT_FALSE(first<RallyOptionPop>());
    receive(Protocol::S_WAR_CHECK, R"({"flag":1})");
    run(40);
    EXPECT_TRUE(first<RallyOptionPop>());
}

TEST_F(MapActions, HelpNeedsRoom)
{
    RoleData::allianceId = "a";
    open(R"({"t":9,"i":5,"x":3,"y":4})");
    details(R"({"type":9,"role":"Ally","username":"ally","leg":"A","leguid":"a"})");
    taken();
    tap("增援");
    EXPECT_EQ(taken(), Texts{R"(524 {"username":"ally"})"});
    // With 0 of 0 the place is also full, yet the alert speaks of the missing building, so a
    // maximum of zero has to be tested before the comparison with curNum.
    receive(Protocol::S_MEMBER_HELP_INFO, R"({"username":"ally","maxNum":0,"curNum":0})");
    EXPECT_EQ(alert(), "玩家必须建造幸存者电台，你才能支援部队给他！");
    tap("OK");
    receive(Protocol::S_MEMBER_HELP_INFO, R"({"username":"ally","maxNum":5,"curNum":5})");
    EXPECT_EQ(alert(), "城市支援数量已达到上限！");
    tap("OK");
    receive(Protocol::S_MEMBER_HELP_INFO, R"({"username":"ally","maxNum":500,"curNum":200})");
    run(40);
    EXPECT_TRUE(reads("200/500"));

    // 900 are owned but only 500 - 200 = 300 places are free, so the choice starts at 300 of 300
    // and the request carries 300.
    managers.bulletManager->setBullets(json(R"([{"id":101,"count":900}])"));
    addBuilding(json(R"({"id":1,"pos":3,"lv":20})"));
    tap("增援");
    settle();
    EXPECT_TRUE(reads("300/300"));
    tap("行军");
    EXPECT_EQ(taken(), Texts{R"(517 {"bullet":[{"id":101,"count":300}],"username":"ally","type":8})"});
}

TEST_F(MapActions, BossesNeedProofStaminaAndAllies)
{
    const char* horde = R"({"t":12,"i":5,"x":3,"y":4,"l":1})";
    // Stamina is empty from the start, to show the order of the checks: the first two refusals are
    // about proof, and stamina matters only once that is given.
    RoleData::health = 0;
    open(horde);
    tap("攻击");
    // The level named is one below the tile's: "l" is 1, so the alert says LV0.
    EXPECT_EQ(alert(), "你需要先击败LV0的尸潮,才能证明自己有资格攻击这个怪物!");
    tap("OK");
    details(R"({"id":6,"atk":true})"); // another one
    // The answer for id 6 allows an attack, but the open tile has id 5, so it must not unlock this
    // one.
    tap("攻击");
    EXPECT_NE(alert(), "");
    tap("OK");
    details(R"({"id":5,"atk":true})");
    tap("攻击");
    EXPECT_TRUE(first<AddHealthPop>());
    tap("Cancel");
    RoleData::health = 100;
    tap("攻击");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "dispatchHeroScreen");
    navigator->removeAllScreens();

    open(R"({"t":15,"i":7,"x":3,"y":4,"l":2})");
    // The health left is a fraction of one. A value that is no number counts as 0, and 0.345 is
    // rounded up to 35%.
    details(R"({"id":7,"lefthp":"much"})");
    EXPECT_TRUE(reads("0%"));
    details(R"({"id":7,"lefthp":0.345})");
    EXPECT_TRUE(reads("35%"));
    taken();
    tap("联合攻击");
    EXPECT_EQ(alert(), "请先加入一个联盟");
    tap("Cancel");
    RoleData::allianceId = "a";
    tap("联合攻击");
    // The same request as for a player's base, told apart by isBoss being 1 here and 0 there.
    EXPECT_EQ(taken(), Texts{R"(513 {"c":1,"x":3,"y":4,"isBoss":1})"});
}

TEST_F(MapActions, StaminaIsUsedOrBought)
{
    managers.itemManager->initHaveItems(json(R"({"1042":3})"));
    PopUpManager::addPopUp(make<AddHealthPop>());
    tap("Use");
    EXPECT_EQ(taken(), Texts{R"(211 {"id":1042,"num":1,"param":null,"removeloading":1})"});

    // With the stock emptied the same pop-up offers "Get&Use", which buys one and uses it in a
    // single request, marked by useNow.
    managers.itemManager->initHaveItems(Value::object());
    managers.roleManager->setOil(0);
    PopUpManager::addPopUp(make<AddHealthPop>());
    tap("Get&Use");
    EXPECT_EQ(alert(), "你没有足够的金币，是否购买金币?");
    // The pop-up underneath has a "Cancel" too, so the search is confined to the topmost one. The
    // lower one has to survive, as its button is tapped again below.
    tap(button("Cancel", *PopUpManager::topPopUp()->asContainer()));
    managers.roleManager->setOil(100'000);
    tap("Get&Use");
    EXPECT_EQ(taken(), Texts{R"(209 {"id":1042,"num":1,"useNow":1,"param":null,"removeloading":1})"});
    EXPECT_FALSE(first<AddHealthPop>());
}

TEST_F(MapActions, ScoutsNeedResearchTimeAndMoney)
{
    // Opens the scout window, answers its question and taps the last button found. 3725 seconds
    // read as 01:02:05. taken() comes just before the tap, so the caller sees only what the tap
    // sent.
    const auto scout = [this] {
        WorldTileVO tile;
        tile.take(json(R"({"t":9,"i":5,"x":3,"y":4,"r":"Zed"})"));
        WorldView::selectX = 3;
        WorldView::selectY = 4;
        MapUIManager::getInstance().showScoutUI(tile);
        run(200);
        receive(Protocol::S_MAP_SCOUT, R"({"time":3725,"cost":1500})");
        EXPECT_TRUE(reads("01:02:05"));
        EXPECT_TRUE(reads("1,500"));
        taken();
        tap(all<Button>(*PopUpManager::root()).back());
    };
    scout();
    EXPECT_EQ(alert(), "侦查科技未开启");
    tap("OK");
    managers.techManager->setTechData(json(R"({"id":1,"lv":1})"));
    // One short of the cost of 1500 is refused and leads to the screen for buying resources;
    // exactly 1500, further down, is enough.
    managers.roleManager->setMoney(1499);
    scout();
    EXPECT_EQ(alert(), "钱不足不能侦查");
    tap("OK");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "buyResource");
    navigator->removeAllScreens();
    managers.roleManager->setMoney(1500);
    scout();
    EXPECT_EQ(taken(), Texts{R"(319 {"c":1,"x":3,"y":4})"});
    EXPECT_EQ(WorldView::scoutX, 3u);

    // An entry in scoutcd means a scout is already under way. The research is still there, and yet
    // the next attempt is refused.
    receive(Protocol::S_MAP_SCOUT_UPDATE, R"({"scoutcd":[{"id":1,"eTime":60,"totalTime":60}]})");
    EXPECT_TRUE(WorldView::isHaveScoutCD);
    scout();
    EXPECT_EQ(alert(), "现已有侦查队列");
}

// Who goes.

class Dispatch : public MapActions {
protected:
    void SetUp() override
    {
        MapActions::SetUp();
        addBuilding(json(R"({"id":1,"pos":3,"lv":5})"));
        managers.bulletManager->setBullets(json(R"([{"id":101,"count":80},{"id":201,"count":80}])"));
        // Of the two heroes only h1, with state 0, is idle, so it is the one selected when a
        // screen opens and the one named in the requests.
        hero(R"({"uid":"h0","type":0,"lv":1,"name":"Rick","state":2})");
        hero(R"({"uid":"h1","type":1,"lv":1,"name":"Anna","state":0})");
    }
    // A record may be partial: the tests send just uid and equips for h1, which was set up in full
    // before.
    void hero(const std::string& record) { managers.heroManager->setHero(json(record)); }
    void choose(int tileType, const Value& data = {}, int level = 0)
    {
        // Screens left from an earlier call are removed so that each call starts afresh. The
        // coordinates 30 and 40 come back in the requests, and the final taken() drops what
        // opening the screen sent.
        navigator->removeAllScreens();
        WorldView::selectX = 30;
        WorldView::selectY = 40;
        MapUIManager::getInstance().showArmyUI(tileType, data, level);
        settle();
        taken();
    }
    void deselect()
    {
        // The filter skips "choose" buttons that are off the stage or whose parent lies above the
        // top. The second one left is tapped, which leaves the march without a hero; at() throws
        // if there are fewer than two.
        for (Button* button : all<Button>())
            if (button->name() == "choose" && button->parent()->y() >= 0 && button->stage())
                boxes.push_back(button);
        tap(boxes.at(1));
        boxes.clear();
    }
    std::string onScreen() const { return navigator->activeScreenID(); }
    std::vector<Button*> boxes;
};

TEST_F(Dispatch, HeroesGoArmed)
{
    struct Case {
        const char* equips;
        const char* refusal;
    };
    // Position 1 holds a weapon and position 4 armour. Each row leaves out at least one of them,
    // and the refusal names exactly what is missing.
    const Case cases[] = {{"[]", "如果你希望你的幸存者能活着回来，请给他们装上武器和防具！"},
                          {R"([{"eid":1,"pos":1,"qlv":1}])", "如果你希望你的幸存者能活着回来，请给他们装上防具！"},
                          {R"([{"eid":9,"pos":4,"qlv":1}])", "如果你希望你的幸存者能活着回来，请给他们装上武器！"}};
    choose(1);
    for (const Case& c : cases) {
        hero(R"({"uid":"h1","equips":)" + std::string(c.equips) + "}"); // selects the idle one anew
        run(40);
        tap("Select Troop");
        EXPECT_EQ(alert(), c.refusal);
        tap("OK");
    }
    hero(R"({"uid":"h1","equips":[{"eid":1,"pos":1,"qlv":1},{"eid":9,"pos":4,"qlv":1}]})");
    run(40);
    // Empty stamina does not stop a march to tile type 1. The same armed hero is refused for type
    // 12 below, where stamina is the only thing lacking.
    RoleData::health = 0;
    tap("Select Troop");
    settle();
    EXPECT_EQ(onScreen(), "DispatchScreen");
    tap("行军");
    // Only the beginning is compared, cut off inside the key of the troops, so their number is
    // left open.
    EXPECT_EQ(taken().at(0).substr(0, 45), R"(281 {"c":1,"x":30,"y":40,"heroId":"h1","bulle)");
    settle();
    EXPECT_EQ(onScreen(), "");

    choose(12, {}, 1);
    tap("Select Troop");
    EXPECT_EQ(alert(), "当前英雄体力不足，请使用道具或者等待体力自然恢复！");
}

TEST_F(Dispatch, WithoutAHeroOnlyWhereItIsSafe)
{
    // Tile type 7 refuses a march without a hero outright, while type 0 below only warns and lets
    // the second tap through.
    choose(7);
    deselect();
    tap("Select Troop");
    EXPECT_EQ(alert(), "这个任务十分的危险，请派出你的幸存者！");
    tap("OK");

    choose(0);
    deselect();
    tap("Select Troop");
    EXPECT_EQ(alert(), "选择幸存者出战能增强部队的战斗力，你确定不选择幸存者吗？");
    tap("Cancel");
    tap("Select Troop"); // it warns once
    settle();
    EXPECT_EQ(onScreen(), "DispatchScreen");
}

TEST_F(Dispatch, RalliesTellTheirTimeAndBosses)
{
    addBuilding(json(R"({"id":19,"pos":4,"lv":1})"));
    // An armed hero and enough stamina keep the other refusals out of the way for both rounds.
    hero(R"({"uid":"h1","equips":[{"eid":1,"pos":1,"qlv":1},{"eid":9,"pos":4,"qlv":1}]})");
    RoleData::health = 100;
    for (const bool boss : {false, true}) {
        choose(boss ? 15 : 9, Value::object({{"armyState", 6}, {"time", 5}, {"isBoss", boss}}), boss ? 1 : 0);
        tap("Select Troop");
        settle();
        const auto fields = all<TextInput>();
        // The fields are indexed below, so a wrong number of them has to end the test here.
        ASSERT_EQ(fields.size(), 2u);
        for (TextInput* field : fields)
            field->setText("");
        EXPECT_EQ(fields[0]->text(), "0");
        fields[1]->setText("007");
        EXPECT_EQ(fields[1]->text(), "7");
        tap("行军");
        // The five minutes of the rally are sent as 300 seconds. The row left at 0 does not appear
        // among the troops, and isBoss is added only when it is true.
        EXPECT_EQ(taken(), Texts{R"(515 {"c":1,"x":30,"y":40,"heroId":"h1","bullet":[{"id":101,"count":7}],"time":300)" +
                                 std::string(boss ? R"(,"isBoss":true})" : "}")});
        settle();
    }
}

} // namespace
} // namespace game
