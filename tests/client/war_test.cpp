/*
 * Plays the server to the client's war screens: tests hand in protocol messages with receive(),
 * let time run, and check the texts shown, the screen reached and the requests sent. The fixture
 * first signs in a member of alliance 7, whose names "me" and "Me" later messages use to mark
 * things as the player's own. Requests pile up until taken() fetches them, so a test empties them
 * before the step it wants to judge. Where a test loops over cases, pop-ups or screens are cleared
 * at the end of a round, because the next one opens the same screens again.
 */
#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/WarManager.h"
#include "client/baseUI/FoldRow.h"
#include "client/core/BaseScreen.h"
#include "client/game/alliance/war/BattleLogRow.h"
#include "client/game/alliance/war/RallyAccessoryClose.h"
#include "client/game/alliance/war/WarAccessory.h"
#include "client/gameData/RoleData.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"
#include "protocol/War.h"
#include "runtime/controls/List.h"
#include "runtime/data/Json.h"

namespace game {

// Declarations are enough here, as these screens are just template arguments of screen<>().
class AllianceBattleLogScreen;
class WarDetailScreen;
class WarHelpDetailScreen;
class WarScreen;
class WarSpeedUpScreen;

namespace {

class Wars : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // Rallies name their leader or target by username ("me"), while places and helpers go by
        // role ("Me"), so the two are kept different.
        receive(Protocol::S_PLAYER_DATA, R"({"username":"me","role":"Me","legion":"7","legionright":3})");
        // The chosen tab lives in the manager and not in the screen. With 0 a newly opened
        // WarScreen asks for type 1, which the first test relies on.
        managers.warManager->selectTabType = 0;
    }
    template <class Screen> void open()
    {
        managers.navManager->showScreen(screen<Screen>());
        settle();
    }
    // Requests sent while the screen opens are dropped, so that the caller sees just those of its
    // own steps.
    void openWar(const char* id, int type)
    {
        managers.warManager->openDetailScreen(id, "", type);
        settle();
        taken();
    }
    /// The rows of a rally in their order: members by name, open places as "+" with their owner, locked ones as "#".
    static std::string rally()
    {
        // Members have a role too, so helpId has to be looked at first. A member Ann, a free
        // place, one kept for Me and a locked one read "Ann++Me#".
        std::string rows;
        for (const Value& row : all<List>().back()->dataProvider()->rows().items())
            rows += row.has("helpId") ? row["role"].toText() : row.has("role") ? "+" + row["role"].toText() : "#";
        return rows;
    }
    std::string activeId() const { return navigator->activeScreenID(); }
};

/// The server answers a change of tab a little later. Until then the old rows are there, and lead where they belong.
TEST_F(Wars, RowsOpenAsWhatTheyAre)
{
    open<WarScreen>();
    EXPECT_EQ(taken(), Texts{R"(519 {"type":1})"});
    // Nothing has been answered yet, and that must not look like an empty list.
    EXPECT_FALSE(reads("暂无相关信息"));
    // A maxNum and a total_time of 0 are let through on purpose: the row shows "5/0" and still
    // counts down from 3 seconds.
    receive(Protocol::S_WAR_LIST,
            R"({"attList":[{"pointId":"r","frole":"Ann","trole":"Bob","tname":"bob","x":12,"y":34,"n":"Home",
        "curNum":5,"maxNum":0,"state":6,"remain_time":3,"total_time":0}]})");
    run(100);
    for (const char* text : {"发起人: Ann", "目标名称: Bob(X12,Y34)", "城市名称: Home", "5/0", "行军倒计时", "00:00:03"})
        EXPECT_TRUE(reads(text)) << text;
    // Four seconds are more than the three that remained: the text changes to waiting and the
    // clock stops at zero instead of going below it.
    run(4000);
    EXPECT_TRUE(reads("正在等待") && reads("00:00:00"));

    tap("战争防御");
    EXPECT_EQ(taken(), Texts{R"(519 {"type":2})"});
    // No defence list has come yet, so this is still the attack on Bob. It has to open the
    // attack's screen although the defence tab is selected.
    tap(first<WarAccessory>());
    settle();
    EXPECT_EQ(activeId(), screen<WarDetailScreen>().NAME);
    first<BaseScreen>()->onBackButton();
    settle();
    EXPECT_EQ(activeId(), screen<WarScreen>().NAME);
    taken();
    receive(Protocol::S_WAR_LIST, R"({"defList":[]})");
    EXPECT_TRUE(reads("暂无相关信息"));
    // A single war added to an empty list must also take the notice away.
    receive(Protocol::S_WAR_LIST, R"({"defList_add":{"pointId":"d","state":9,"remain_time":9,"total_time":9}})");
    run(100);
    EXPECT_TRUE(reads("战争正在进行") && !reads("暂无相关信息"));
    tap(first<WarAccessory>());
    settle();
    EXPECT_EQ(activeId(), screen<WarHelpDetailScreen>().NAME);
}

TEST_F(Wars, TimesRunBeforeTheyAreSeen)
{
    open<WarScreen>();
    Value wars = Value::list();
    // The times left are 61 to 80 seconds, in the order of the rows.
    for (int i = 1; i <= 20; ++i)
        wars.push(Value::object({{"pointId", i}, {"state", 6}, {"remain_time", 60 + i}, {"total_time", 300}}));
    receive(Protocol::S_WAR_LIST, json::write(Value::object({{"attList", wars}})));
    // The last war has 80 - 30 = 50 seconds left now, but its row is still out of view. Scrolled
    // to, it must show 00:00:50, so the time counts from the message and not from the making of
    // the row.
    run(30'000);
    EXPECT_FALSE(reads("00:00:50"));
    first<List>()->setScrollPosition(first<List>()->maxScrollPosition());
    run(100);
    EXPECT_TRUE(reads("00:00:50"));
}

TEST_F(Wars, ARallyShowsMembersThenOpenPlacesThenLockedOnes)
{
    // A rally has 50 places in all; substr(n) leaves the locked ones after n places are taken or
    // open.
    const std::string locked(50, '#');
    // The steps build on each other in one open screen. News of another rally changes nothing, not
    // even the locked rows; an update finds its member although helpId comes as text, and adds
    // nobody if the member is unknown; an empty list removes the members but keeps the open
    // places.
    const struct {
        const char* data;
        std::string rows;
    } kSteps[] = {
        {R"({"pointId":"other","list":[{"helpId":1,"role":"Eve"}]})", ""},
        {R"({"pointId":"r","list":[{"helpId":1,"role":"Ann"}],"column":[{"status":1,"role":""}]})", "Ann" + locked.substr(1)},
        {R"({"pointId":"r","add":{"helpId":2,"role":"Bob"},"column":[{"status":0,"role":""},{"status":1,"role":""},{"status":0,"role":"Me"}]})",
         "AnnBob++Me" + locked.substr(4)},
        {R"({"pointId":"r","update":{"helpId":"2","role":"Rob"}})", "AnnRob++Me" + locked.substr(4)},
        {R"({"pointId":"r","update":{"helpId":9,"role":"Eve"}})", "AnnRob++Me" + locked.substr(4)},
        {R"({"pointId":"r","list":[]})", "++Me" + locked.substr(2)},
    };
    openWar("r", WarManager::ATK);
    for (const auto& step : kSteps) {
        receive(Protocol::S_WAR_HELP_LIST, step.data);
        EXPECT_EQ(rally(), step.rows) << step.data;
    }
    Value many = Value::list();
    // Two places are still open from the steps before, but 49 members leave room for one, so "+Me"
    // falls off the end.
    for (int i = 1; i <= 49; ++i)
        many.push(Value::object({{"helpId", i}, {"role", "a"}}));
    receive(Protocol::S_WAR_HELP_LIST, json::write(Value::object({{"pointId", "r"}, {"list", many}})));
    EXPECT_EQ(rally(), std::string(49, 'a') + "+");
}

TEST_F(Wars, OpenPlacesAskWhoComesAndWhetherThereIsRoom)
{
    // An alert of "" means the tap leads on to another screen, "off" that the button is disabled.
    // Without a top the rally counts as full. The extreme numbers are there for the subtraction:
    // -2147483648 - 2147483647 wraps to 1 in 32 bits, which would look like room for one more.
    const struct {
        const char *top, *owner;
        std::string alert; ///< or the dispatch
    } kCases[] = {
        {"null", "", "对方能容纳援军已达上限"},
        {R"({"fname":"ann","curNum":9,"maxNum":5,"state":6})", "", "对方能容纳援军已达上限"},
        {R"({"fname":"ann","curNum":2147483647,"maxNum":-2147483648,"state":6})", "", "对方能容纳援军已达上限"},
        {R"({"fname":"ann","curNum":1,"maxNum":5,"state":6})", "Bob", "该位置属于其他人"},
        {R"({"fname":"me","curNum":1,"maxNum":5,"state":6})", "", "off"}, // one's own rally
        {R"({"fname":"ann","curNum":1,"maxNum":5,"state":9})", "", "off"},
        {R"({"fname":"ann","curNum":1,"maxNum":5,"state":6})", "Me", ""},
        {R"({"fname":"ann","curNum":1,"maxNum":5,"state":6})", "", ""},
    };
    for (const auto& c : kCases) {
        SCOPED_TRACE(std::string(c.top) + c.owner);
        openWar("r", WarManager::ATK);
        receive(Protocol::S_WAR_HELP_LIST, std::string(R"({"pointId":"r","top":)") + c.top +
                                               R"(,"list":[],"column":[{"status":0,"role":")" + c.owner + R"("}]})");
        run(100);
        auto* slot = first<Button>(*first<RallyAccessoryClose>());
        EXPECT_EQ(slot->enabled(), c.alert != "off");
        tap(slot);
        settle();
        if (c.alert != "off") {
            EXPECT_EQ(alert(), c.alert);
            // The rally's screen stays exactly when there was something to complain about.
            EXPECT_EQ(activeId() == screen<WarDetailScreen>().NAME, !c.alert.empty());
        }
        PopUpManager::removeAllPopUps();
        managers.navManager->destoryNav();
        settle();
    }
}

/// A locked place is opened with an item, for oneself or for anyone.
TEST_F(Wars, FlagsNameTheRallyAndThePlayer)
{
    constexpr int kFlag = 1024;
    managers.itemManager->haveItems[kFlag] = 5;
    // The parameter is the rally's id, an underscore and the player, or nothing after the
    // underscore if anyone may come. An empty one means that the choice is disabled: a leader
    // can't open a place for himself.
    const struct {
        const char *leader, *choice, *param;
    } kCases[] = {
        {"ann", "为自己解锁", "r_me"}, {"ann", "为其他人解锁", "r_"}, {"me", "为自己解锁", ""}, {"me", "为其他人解锁", "r_"}};
    for (const auto& c : kCases) {
        SCOPED_TRACE(std::string(c.leader) + c.choice);
        openWar("r", WarManager::ATK);
        // With no members and no open places the first row is a locked one, which is the button
        // tapped below.
        receive(Protocol::S_WAR_HELP_LIST,
                std::string(R"({"pointId":"r","top":{"fname":")") + c.leader + R"(","state":6},"list":[],"column":[]})");
        run(100);
        tap(first<Button>(*first<RallyAccessoryClose>()));
        run(500);
        Button* choice = button(c.choice, *App::stage);
        ASSERT_TRUE(choice);
        EXPECT_EQ(choice->enabled(), *c.param != 0);
        if (*c.param) {
            tap(choice);
            settle();
            // Clears what came before, so that taken()[0] is the use of the item.
            taken();
            tap("Use");
            EXPECT_EQ(taken()[0], std::string(R"(211 {"id":1024,"num":1,"param":")") + c.param + R"(","removeloading":1})");
            settle();
            EXPECT_EQ(activeId(), screen<WarDetailScreen>().NAME);
        }
        PopUpManager::removeAllPopUps();
        managers.navManager->destoryNav();
        settle();
    }
}

TEST_F(Wars, HelpersCountDownAndCanBeHurried)
{
    openWar("d", WarManager::DEF);
    // No data has arrived yet, and a war without a top counts as full here too.
    tap("relief");
    EXPECT_EQ(alert(), "对方能容纳援军已达上限");
    PopUpManager::removeAllPopUps();
    // The row sums up its troops, 1200 + 34 = 1,234, and lists them one by one when unfolded.
    receive(Protocol::S_WAR_HELP_LIST, R"({"pointId":"d","top":{"tname":"bob","curNum":1,"maxNum":5},"list":[
        {"helpId":77,"role":"Ann","right":4,"remain_time":3,"total_time":9,"bullets":[{"id":101,"count":1200},{"id":102,"count":34}]}]})");
    run(100);
    EXPECT_TRUE(reads("捐献部队: 1,234") && !reads("部队信息") && !reads("到达"));
    first<FoldRow>()->setOpen(true);
    EXPECT_TRUE(reads("部队信息") && reads("1,200"));
    run(1000);
    // An update of the war must not rebuild the helpers' rows: that would fold the open one and
    // start its march again at 3 seconds.
    receive(Protocol::S_WAR_LIST, R"({"defList_update":{"pointId":"d","tname":"bob","curNum":1,"maxNum":5,"state":9}})");
    run(100);
    EXPECT_TRUE(reads("部队信息") && !reads("00:00:03")) << "the war has changed, the march hasn't";

    tap("Speed Up");
    settle();
    EXPECT_EQ(activeId(), screen<WarSpeedUpScreen>().NAME);
    taken();
    // Without oil the tap must end in a message and send nothing.
    managers.roleManager->setOil(0);
    tap("Get&Use");
    EXPECT_EQ(taken(), Texts{});
    EXPECT_NE(alert(), "");
    PopUpManager::removeAllPopUps();
    managers.roleManager->setOil(1000);
    tap("Get&Use");
    EXPECT_NE(taken()[0].find(R"("param":"77")"), std::string::npos);
    first<BaseScreen>()->onBackButton();
    settle();
    // The helper comes again with one second left; once that is over the row says arrived and has
    // nothing to hurry.
    receive(Protocol::S_WAR_HELP_LIST, R"({"pointId":"d","list":[{"helpId":77,"role":"Ann","remain_time":1,"total_time":9}]})");
    run(2000);
    EXPECT_TRUE(reads("到达") && !button("Speed Up", *App::stage));
    receive(Protocol::S_WAR_LIST, R"({"defList_update":{"pointId":"d","tname":"me","curNum":1,"maxNum":5}})");
    EXPECT_FALSE(button("relief", *App::stage)->enabled()) << "one's own troops are at home";
}

TEST_F(Wars, BattleNewsAreAskedForOnceAndRunOut)
{
    const auto rows = [] { return all<List>().back()->dataProvider()->length(); };
    open<AllianceBattleLogScreen>();
    EXPECT_EQ(taken(), Texts{R"(267 {"view_type":1})"});
    // An answer for the other tab is kept for later but must not show up in this one.
    receive(Protocol::S_ALLIANCE_BATTLE_LOG_STATE, R"({"view_type":2,"info":[{"username":"Eve","surplus_time":3}]})");
    EXPECT_EQ(rows(), 0);
    // The entry with no time left is dropped at once, which leaves three. 3725 seconds are 1 h, 2
    // min and 5 s; the last digit is left out of the check, as the clock is running.
    receive(Protocol::S_ALLIANCE_BATTLE_LOG_STATE, R"({"view_type":1,"info":[
        {"icon":1,"username":"Ann","toicon":"","tousername":"Horde","tx":5,"ty":6,"surplus_time":3725},
        {"username":"Gone","surplus_time":0},{"username":"Bob","surplus_time":3},{"username":"Cid","surplus_time":3}]})");
    run(100);
    EXPECT_EQ(rows(), 3);
    EXPECT_TRUE(reads("01:02:0") && reads("X:5") && reads("Y:6") && !reads("Gone"));
    // Bob and Cid run out at the same moment, so both have to go, and Ann stays.
    run(4000);
    EXPECT_EQ(rows(), 1);
    tap("防御方"); // ran out meanwhile
    EXPECT_EQ(rows(), 0);
    EXPECT_TRUE(reads("暂无相关信息"));
    tap("攻击方");
    EXPECT_EQ(rows(), 1);
    // The defence tab already had its answer, so neither change of tab asked the server.
    EXPECT_EQ(taken(), Texts{});
    // Eve's entry is gone by now, and coming back to the empty tab asks again.
    tap("防御方");
    EXPECT_EQ(taken(), Texts{R"(267 {"view_type":2})"});
}

/// News of helps, which come with each login, leave the wars on the alliance's button.
TEST_F(Wars, TheBadgeRemembersThem)
{
    receive(Protocol::S_WAR_LIST, R"({"attList":[{"pointId":"r"}],"defList":[{"pointId":"d"}]})");
    receive(Protocol::S_MESSANGE_BALL, R"({"rally_RD":2})");
    receive(Protocol::S_ALLIANCE_HELP_LIST, R"({"list":[]})");
    // One attack and one defence make 2, as rally_RD says too; the empty list of helps must not
    // turn that into 0.
    EXPECT_EQ(managers.roleManager->legionNum, 2);
}

/// Radio and rally platform are for members of an alliance.
TEST_F(Wars, BuildingsShowWhatTheAllianceDoes)
{
    const struct {
        int building;
        const char *request, *text;
    } kCases[] = {{10, "526 {}", "无支援部队"}, {19, R"(519 {"type":1})", "你可以通过战争机器来参与公会战争！"}};
    for (const auto& c : kCases)
        for (const char* alliance : {"7", ""}) {
            SCOPED_TRACE(std::to_string(c.building) + alliance);
            RoleData::allianceId = alliance;
            addBuilding(Value::object({{"pos", 6}, {"id", c.building}, {"lv", 3}}));
            // openBuildingWindow() takes no arguments, so the click has to be described in the
            // manager first.
            buildings->clickPos = 6;
            buildings->clickCityId = 1;
            buildings->clickBuildingId = c.building;
            buildings->openBuildingWindow();
            settle();
            const Texts requests = taken();
            // Counted instead of compared as a whole, so that other requests sent on opening don't
            // matter.
            EXPECT_EQ(std::count(requests.begin(), requests.end(), c.request), *alliance ? 1 : 0);
            EXPECT_EQ(reads(c.text), *alliance != 0);
            EXPECT_EQ(reads("加入联盟"), *alliance == 0);
            managers.navManager->destoryNav();
            settle();
        }
}

} // namespace
} // namespace game
