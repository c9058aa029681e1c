/*
 * Plays through the town's events from the player's side: timed activities, the prize wheel with
 * its boxes, and the online, sign-in and milestone rewards. The tests feed in server messages with
 * receive(), move the clock with run(), and tap what is on the stage by its text or object. They
 * then check the texts shown and the messages sent. taken() empties the list of sent messages, so
 * an expectation covers only what happened since its last call. A message counts as proof twice
 * over: that it was sent, and that nothing else was.
 */
#include "ServerFixture.h"
#include "client/Manager/ActivityManager.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/OnlineRewardManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/activity/core/ActivityAccessory.h"
#include "client/game/activity/core/ActivityBar.h"
#include "client/game/activity/core/NormalPrize.h"
#include "client/game/activity/core/alliance/JoinAccssory.h"
#include "client/game/attendance/AttendanceBtn.h"
#include "client/game/attendance/AttendancePop.h"
#include "client/game/attendance/SingleAttendance.h"
#include "client/game/daily/BoxReward.h"
#include "client/game/daily/BoxRewardItem.h"
#include "client/game/daily/RouletteItem.h"
#include "client/game/daily/RouletteScreen.h"
#include "client/game/mainUI/ActivityBtn.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/online/OnlineRewardPop.h"
#include "client/game/operation/OperationPop.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Login.h"

namespace game {

// These names serve only as keys for screen<>(), so a declaration is enough.
class AllianceActivityScreen;
class AllianceJoinScreen;
class PersonalActivityScreen;
class UseItemScreen;
namespace {

// Sets up a player with the username "me" and VIP level 1. The rankings and the milestones below
// rely on both values.
class EventTest : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        receive(Protocol::S_PLAYER_DATA, R"({"username":"me","role":"Me","vipLv":1})");
    }
    void list(const std::string& events) { receive(Protocol::S_ACTIVITY_LIST, "{\"list\":[" + events + "]}"); }
    // The texts have a format of their own. In "reward", entries are split by "!", and
    // 300/1017,2,0 means at 300 points, id 1017, two of it, with a last number that tells an item
    // (0) from a resource (1). In "leaderreward" the number before the slash is the rank, and ";"
    // separates several rewards for it.
    static std::string event(int id, int state = 2, const char* reward = "100/1,1000,1!300/1017,2,0!600/6,50,1",
                             const char* leaders = "1/6,1000;1043,3!2/6,300!3/6,100")
    {
        return R"({"id":)" + std::to_string(id) + R"(,"aid":"1,99,2","eTime":7200,"state":)" + std::to_string(state) +
               R"(,"reward":")" + reward + R"(","leaderreward":")" + leaders + "\"}";
    }
    ActivityManager& manager() { return *managers.activityManager; }
};

TEST_F(EventTest, RewardsAreReadFromTheirTexts)
{
    // Entries that cannot be read, such as "broken" and the cut-off 600/7, are dropped without
    // losing the ones around them.
    list(event(1, 2, "100/98,5,1!300/99,2,0!300/6,50,1!broken!600/7", "1/9,1000;10,3!odd!3/6,100") + "," + event(777));
    EXPECT_EQ(manager().activitys.size(), 1u) << "nobody knows what 777 is";
    const auto points = manager().getPersonalRewardsById(1);
    ASSERT_EQ(points.size(), 3u);
    EXPECT_FALSE(points[0].reward.isItem);
    EXPECT_EQ(points[0].reward.resNum, 5);
    EXPECT_TRUE(points[1].reward.isItem);
    EXPECT_EQ(points[1].reward.num, 2);
    EXPECT_FALSE(points[1].isshow);
    // The unreadable "odd" still keeps its place in the list, so there are three ranks.
    EXPECT_EQ(manager().gerRankRewardsById(1).size(), 3u);
    EXPECT_FALSE(manager().getObjByRank(1, 1)->rewards[0].isItem);
    // Rewards for ranks carry no number for their kind. The id decides: 9 is still a resource and
    // 10 already an item.
    EXPECT_TRUE(manager().getObjByRank(1, 1)->rewards[1].isItem);
    // Ranks count from 1, so 0 lies outside just as 4 does.
    EXPECT_EQ(manager().getObjByRank(1, 0), nullptr);
    EXPECT_EQ(manager().getObjByRank(1, 4), nullptr);
    // The thresholds are 100, 300 and 300 again, which makes two segments.
    EXPECT_EQ(manager().getBarData(1).size(), 2u) << "each threshold once";
    EXPECT_TRUE(manager().getPersonalRewardsById(2).empty());
}

TEST_F(EventTest, TheBarFollowsThePoints)
{
    list(event(1));
    const auto segments = manager().getBarData(1);
    // The thresholds 100, 300 and 600 get a third of the bar each, whatever their distance. 200
    // points are the first third plus half of the second, 1/3 + 1/6 = 0.5, and anything past the
    // last threshold stays at 1.
    for (const auto& [point, share] : std::vector<std::pair<double, double>>{
             {0, 0}, {50, 1.0 / 6}, {100, 1.0 / 3}, {200, 0.5}, {300, 2.0 / 3}, {600, 1}, {9000, 1}})
        EXPECT_NEAR(ActivityBar::shareOf(segments, point), share, 1e-9) << point;
    EXPECT_EQ(ActivityBar::shareOf({}, 5), 0);
}

TEST_F(EventTest, TimeRunsByTheClock)
{
    list(event(1));
    run(1000);
    // The server sends 7200 seconds, and the client counts in milliseconds: after one second
    // 7,199,000 are left.
    EXPECT_NEAR(manager().activitys[0]->remainTime, 7'199'000, 100);
    receive(Protocol::S_ACTIVITY_LIST, R"({"overList":[1]})");
    // An event that is over stays in the list, so that its result can still be looked at. Only a
    // new list takes it away.
    EXPECT_EQ(manager().activitys.size(), 1u);
    run(7'200'000);
    EXPECT_LE(manager().activitys[0]->remainTime, 0);
    list("");
    EXPECT_FALSE(Game::hud()->activityBtn->visible());
}

TEST_F(EventTest, TheListLeadsToAnEvent)
{
    list(event(5) + "," + event(1, 1) + "," + event(4));
    manager().openActivityWindow();
    settle();
    ASSERT_EQ(all<ActivityAccessory>().size(), 3u);
    // Sent as 5, 1, 4 and held as 4, 1, 5, so the order is the manager's own and not the one of
    // the message.
    EXPECT_EQ(manager().activitys[0]->id, 4);
    EXPECT_EQ(manager().activitys[2]->id, 5);
    EXPECT_TRUE(reads("Reset Time:"));
    EXPECT_TRUE(reads(REvent::get(5).name()) && reads(REvent::get(1).name()));
    // The last entry is event 5, which is for alliances. Without one the player gets a notice and
    // stays where they are.
    tap(all<ActivityAccessory>()[2]);
    run(500);
    EXPECT_EQ(alert(), "你还没有加入联盟!");
    tap("OK");
    settle();
    taken();
    tap(all<ActivityAccessory>()[0]);
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<PersonalActivityScreen>().NAME);
    EXPECT_EQ(taken(), Texts{R"(512 {"id":4,"removeloading":1})"});

    // Details of another event must not fill the screen of event 4.
    receive(Protocol::S_ACTIVITY_DETAIL, R"({"id":3,"point":5})");
    EXPECT_FALSE(reads("奖品"));
    const char* detail = R"({"id":4,"point":300,"currRank":[{"stime":"a","etime":"b","rankList":[
        {"name":"<b>Zed","sTap":"ABC","cname":"Town","username":"zed"},{"name":"Me","username":"me"}]}]})";
    receive(Protocol::S_ACTIVITY_DETAIL, detail);
    // The same details come twice, as they would after a refresh, and must not double the prizes.
    receive(Protocol::S_ACTIVITY_DETAIL, detail);
    run(1100);
    EXPECT_EQ(all<NormalPrize>().size(), 3u) << "built once";
    // The player's place is found by username, second in the ranking, and not by a field of its
    // own.
    EXPECT_TRUE(reads("第2名"));
    EXPECT_TRUE(reads("Remain time:"));

    // The end of another event leaves this screen alone. The end of its own clears the prizes and
    // puts the notice and the leaders in their place, and hearing of it twice does no harm.
    receive(Protocol::S_ACTIVITY_LIST, R"({"overList":[1]})");
    EXPECT_EQ(all<NormalPrize>().size(), 3u);
    receive(Protocol::S_ACTIVITY_LIST, R"({"overList":[4]})");
    receive(Protocol::S_ACTIVITY_LIST, R"({"overList":[4]})");
    run(100);
    EXPECT_TRUE(all<NormalPrize>().empty());
    EXPECT_TRUE(reads("活动已结束！"));
    EXPECT_TRUE(reads("活动引领者"));

    taken();
    tap("历史记录");
    run(100);
    EXPECT_EQ(taken(), Texts{R"(511 {"id":4,"removeloading":1})"});
    receive(Protocol::S_ACTIVITY_HISTORY,
            R"([{"stime":1,"etime":2,"rankList":[{"name":"A"},{"name":"B"},{"name":"C"},{"name":"D"}]},
        {"stime":3,"etime":4,"rankList":[]}])");
    run(100);
    EXPECT_TRUE(reads("1--2"));
    // A past round without a ranking gets no entry.
    EXPECT_FALSE(reads("3--4"));
    tap("活动");
    tap("历史记录");
    run(100);
    // Once the history has arrived, switching between the tabs shows it again without another
    // request.
    EXPECT_TRUE(taken().empty()) << "asked once";
}

TEST_F(EventTest, AnAllianceShowsWhoTakesPart)
{
    // The alliance's id is what the ranking gives as username for alliances, so "a7" is how its
    // place is found.
    receive(Protocol::S_PLAYER_DATA, R"({"legion":"a7","legionTap":"Crows","slegionTap":"CWN"})");
    list(event(5));
    manager().openScreen(screenClasses().find("AllianceActivityScreen")->second(), {},
                         Value::object({{"data", manager().activitys[0]}}));
    settle();
    receive(Protocol::S_ACTIVITY_DETAIL, R"({"id":5,"point":9,"currRank":[{"rankList":[{"name":"Crows","username":"a7"}]}],
        "list":[{"role":"Ann","right":2,"point":99},{"role":"Me","right":5,"point":100},{"role":"Bo","right":1,"point":3},
        {"role":"Cy","right":1,"point":4}]})");
    run(100);
    // Four members took part, but this screen has room for three. The full list has a screen of
    // its own, opened below.
    EXPECT_EQ(all<JoinAccssory>().size(), 3u);
    EXPECT_TRUE(reads("第1名"));
    // Only Ann is still a member, while the list of participants below names Bo. The button in
    // Bo's row must notice that when it is tapped.
    managers.allianceManager->memberList = Value::list({Value::object({{"role", "Ann"}, {"legionright", 2}})});
    manager().openScreen(screenClasses().find("AllianceJoinScreen")->second(), {},
                         Value::object({{"data", Value::list({Value::object({{"role", "Me"}, {"right", 5}, {"point", 100}}),
                                                              Value::object({{"role", "Bo"}, {"right", 1}, {"point", 3}})})}}));
    settle();
    ASSERT_EQ(all<JoinAccssory>().size(), 2u);
    tap("Manage"); // there is none in the player's own row
    run(400);
    EXPECT_EQ(alert(), "This is no longer there.") << "Bo has left";
}

// The wheel.

class Wheel : public EventTest {
protected:
    void open()
    {
        managers.navManager->showKeptScreen(screenClasses().find("RouletteScreen")->second());
        settle();
        receive(Protocol::S_LOGIN_DAILY, R"({"gambleBonus1":50,"gambleBonus2":150,"isGet":false})");
        run(100);
    }
    // The last child of a cell is its light. A cell counts only when the light is at full
    // strength, so one that is still fading is passed over; nullptr means that none is lit.
    RouletteItem* lit()
    {
        for (RouletteItem* cell : all<RouletteItem>())
            if (cell->children().back()->visible() && cell->children().back()->alpha() == 1)
                return cell;
        return nullptr;
    }
};

TEST_F(Wheel, StopsAtWhatWasWon)
{
    receive(Protocol::S_BUILD_DATA, R"({"gambleBonus":100000})");
    managers.itemManager->haveItems[998] = 1;
    open();
    tap("Free Draw");
    int level = 1;
    // Goes through the prize table row by row and has the server award each one. The rows have to
    // be grouped by rising level, because a single tap on "Advance Get" moves the wheel up when
    // the level changes.
    for (int row = 0; row < RGamble::recordsLength(); ++row) {
        const auto prize = RGamble::getAt(row);
        const int id = prize.giftId(), kind = prize.giftType();
        if (prize.giftLevel() != level) {
            level = prize.giftLevel();
            tap("Advance Get");
        }
        if (row > 0)
            tap("No Free Draw");
        // Lets the wheel turn for a while before the answer, and the 12 seconds after it give it
        // time to stop.
        run(2000);
        receive(Protocol::S_TOUCH_CHOOSE, R"({"itemid":)" + std::to_string(id) + R"(,"itemnum":1,"type":)" +
                                              std::to_string(kind) + R"(,"costDiamond":7,"isGet":true})");
        run(12'000);
        ASSERT_TRUE(lit()) << id;
        EXPECT_EQ(lit()->itemId, id);
        EXPECT_EQ(lit()->itemType, kind);
        // Only a box opens a pop-up. It is removed before the next round, where it would cover the
        // wheel and be found by mistake.
        EXPECT_EQ(first<BoxReward>() != nullptr, kind == RouletteItem::TYPE_BOX);
        PopUpManager::removeAllPopUps();
    }
}

TEST_F(Wheel, SpinsWithoutAResultAndEndsWithItsScreen)
{
    open();
    tap("Free Draw");
    taken();
    run(30'000);
    // No answer has come in 30 seconds, so the wheel is still turning and both buttons must stay
    // without effect.
    tap("Free Draw");
    tap("Advance Get");
    EXPECT_TRUE(taken().empty());
    managers.navManager->destoryNav();
    run(1000);
    // The answer comes after the screen has gone. It must neither bring a box up nor touch what no
    // longer exists.
    receive(Protocol::S_TOUCH_CHOOSE, R"({"itemid":2,"itemnum":1,"type":2})");
    run(12'000);
    EXPECT_FALSE(first<BoxReward>());
}

TEST_F(Wheel, TheStoreEndsASpin)
{
    open();
    tap("Free Draw");
    receive(Protocol::S_TOUCH_CHOOSE, R"({"itemid":2,"itemnum":1,"type":2,"isGet":true})");
    // The result is known, but the wheel is still on its way to it when the store opens.
    run(2500);
    EXPECT_FALSE(button("No Free Draw", *App::stage)->visible());
    RechargePanel::open();
    run(12'000);
    EXPECT_FALSE(first<BoxReward>());
    taken();
    managers.navManager->showKeptScreen(screenClasses().find("RouletteScreen")->second());
    settle();
    EXPECT_EQ(taken(), Texts{R"(501 {"removeloading":1})"}) << "the box gives its prize";
    // The kept screen comes back ready for a new draw: it asks for its state again, and the button
    // hidden during the spin is back.
    EXPECT_TRUE(button("No Free Draw", *App::stage)->visible());
}

TEST_F(Wheel, TheTappedBoxHoldsThePrize)
{
    // The pop-up is made directly, without the wheel's screen, so the atlas is loaded by hand
    // first.
    App::sAssets->enqueue({"atlas/dailyTrophy"});
    App::sAssets->loadQueue({});
    settle();
    // Starts each part with a fresh pop-up and drops the messages sent until then.
    const auto show = [this] {
        PopUpManager::removeAllPopUps();
        PopUpManager::addPopUp(make<BoxReward>(TargetData{2, 1, 2, 1, 0, 30}));
        run(100);
        taken();
    };
    const char* prizes = R"([{"itemid":1101,"itemnum":3,"state":1},{"itemid":1102,"itemnum":1},{"itemid":1103,"itemnum":1}])";
    const auto shown = [this] {
        std::vector<int> ids;
        for (const BoxRewardItem* box : all<BoxRewardItem>())
            ids.push_back(box->data.itemId);
        return ids;
    };
    show();
    tap(all<BoxRewardItem>()[2]);
    // The choice is made with the first tap. This second one must not send another message.
    tap(all<BoxRewardItem>()[0]);
    EXPECT_EQ(taken(), Texts{R"(507 {"level":1,"boxid":2,"useDiamond":0,"removeloading":1})"});
    receive(Protocol::S_DAILY_OPEN_BOX, prizes);
    // The entry with state 1 is the prize won, and it goes into the box that was tapped, the
    // third. The others fill the remaining boxes in order.
    EXPECT_EQ(shown(), (std::vector{1102, 1103, 1101}));
    EXPECT_TRUE(reads(" x 3"));

    show();
    tap("Get All");
    run(400);
    EXPECT_EQ(alert(), "对不起，您的燃料不足，不能开启全部宝箱！");
    EXPECT_TRUE(taken().empty());
    // 30 is also the last number of the TargetData above, so this is exactly enough and the limit
    // itself is tested.
    receive(Protocol::S_PLAYER_DATA, R"({"diamond":30,"bonus":0})");
    show();
    tap("Get All");
    EXPECT_EQ(taken(), Texts{R"(507 {"level":1,"boxid":2,"useDiamond":1,"removeloading":1})"});
    receive(Protocol::S_DAILY_OPEN_BOX, prizes);
    // With every box opened there is no tapped one, and the prizes stay in the order they were
    // sent.
    EXPECT_EQ(shown(), (std::vector{1101, 1102, 1103}));
    // An answer without prizes only has to be survived, so no expectation follows.
    receive(Protocol::S_DAILY_OPEN_BOX, "[]");
}

// Daily rewards.

TEST_F(EventTest, OnlineRewardCountsDownToItsGift)
{
    receive(Protocol::S_ONLINE_REWARD, R"({"itemId":1101,"num":2,"time":65})");
    PopUpManager::addPopUp(make<OnlineRewardPop>());
    run(50);
    EXPECT_TRUE(reads("00:01:05"));
    // At zero the pop-up first shows that the time is up. The gift itself appears a second later,
    // which is why the clock moves on once more below.
    run(65'000);
    EXPECT_TRUE(reads("00:00:00"));
    EXPECT_TRUE(reads("倒计时结束，你可以领取这份礼品"));
    run(1000);
    EXPECT_TRUE(reads(" x 2"));
    taken();
    tap("获取");
    EXPECT_EQ(taken(), Texts{"531 {}"});
    EXPECT_FALSE(first<OnlineRewardPop>());
}

TEST_F(EventTest, SigningInOpensItems)
{
    tap(Game::hud()->attendanceBtn.get());
    EXPECT_FALSE(first<AttendancePop>()) << "its state isn't there yet";
    receive(Protocol::S_ATTENDANCE_INFO, R"({"item":[{"id":1,"itemid":1101,"needpoint":10},{"id":2,"itemid":1102,"needpoint":30}],
        "alGet":[],"curPoint":5,"isSign":0,"diamond":0,"res":{"food":5,"pluse":1,"time":2}})");
    tap(Game::hud()->attendanceBtn.get());
    run(100);
    // The resources shown are a fixed set: one that the server leaves out reads as 0, and other
    // keys in "res", such as "time", are not shown.
    EXPECT_TRUE(reads("oil+0"));
    EXPECT_TRUE(reads("food+5"));
    EXPECT_FALSE(reads("time+2"));
    taken();
    tap("签到");
    EXPECT_EQ(taken(), Texts{"534 {}"});
    // Carries only what has changed. The items from the first message must survive it, as the next
    // steps tap them.
    receive(Protocol::S_ATTENDANCE_INFO, R"({"curPoint":10,"isSign":1})");
    EXPECT_FALSE(button("签到", *App::stage)->enabled());
    EXPECT_TRUE(reads("10/30"));
    tap(all<SingleAttendance>()[1]);
    // 30 points are needed and 10 are there, so the text names the difference.
    EXPECT_TRUE(reads("你还差20点签到点数领取此奖励"));
    tap("Close");
    tap(all<SingleAttendance>()[0]);
    tap("获取");
    EXPECT_EQ(taken(), Texts{R"(533 {"id":1})"});
    receive(Protocol::S_ATTENDANCE_INFO, R"({"id":1,"state":2})");
    tap(all<SingleAttendance>()[0]);
    // State 2 means collected, and the item can now only be looked at.
    EXPECT_TRUE(button("Close", *App::stage));
    PopUpManager::removeAllPopUps();
    tap(Game::hud()->attendanceBtn.get());
    receive(Protocol::S_ATTENDANCE_INFO, R"({"over":true})");
    // The end of the sign-in closes the pop-up even while it is open.
    EXPECT_FALSE(first<AttendancePop>());
}

TEST_F(EventTest, MilestonesAreCollected)
{
    taken();
    PopUpManager::addPopUp(make<OperationPop>());
    run(100);
    // The pop-up opens on the VIP tab, type 3, and asks for that list alone. The other tabs ask
    // when they are first shown.
    EXPECT_EQ(taken(), Texts{R"(580 {"type":3})"});
    receive(Protocol::S_OPERATION_LIST,
            R"({"type":3,"status":0,"list":[{"id":2,"lv":2,"item":[]},{"id":1,"lv":1,"item":[{"id":1101,"num":2}]}]})");
    run(100);
    EXPECT_TRUE(button("Active VIP", *App::stage)->enabled());
    tap("Building");
    run(100);
    EXPECT_EQ(taken(), Texts{R"(580 {"type":1})"});
    // This update comes before the list it belongs to, so there is no entry to change yet.
    receive(Protocol::S_OPERATION_LIST, R"({"type":1,"update":7,"status":2})");
    receive(Protocol::S_OPERATION_LIST, R"({"type":1,"list":[{"id":7,"lv":10,"name":"Ten","status":1,"item":[]},
        {"id":8,"lv":5,"name":"Five","status":0,"item":[]}]})");
    run(100);
    tap(button("领取", *App::stage));
    EXPECT_EQ(taken(), Texts{R"(5800 {"type":1,"id":7})"});
    receive(Protocol::S_OPERATION_LIST, R"({"type":2,"update":7,"status":2})");
    // Ids are unique only within a type: number 7 of type 2 must not mark number 7 of type 1 as
    // collected.
    EXPECT_FALSE(button("已领取", *App::stage));
    receive(Protocol::S_OPERATION_LIST, R"({"type":1,"update":7,"status":2})");
    EXPECT_TRUE(button("已领取", *App::stage));
    tap("VIP");
    run(100);
    managers.vipManager->setVipRemainTime(60);
    tap("领取"); // it reads what it does
    // The milestone for VIP level 1 has id 1, though it came second in the list. The tab was
    // loaded before, so no new request for it stands beside this message.
    EXPECT_EQ(taken(), Texts{R"(5800 {"type":3,"id":1})"});
    // Without time left the same button offers to activate VIP instead, closes the pop-up and
    // leads to the screen for using items.
    managers.vipManager->setVipRemainTime(0);
    tap("Active VIP");
    settle();
    EXPECT_FALSE(first<OperationPop>());
    EXPECT_EQ(navigator->activeScreenID(), screen<UseItemScreen>().NAME);
}

} // namespace
} // namespace game
