/*
 * Plays the life of an alliance member on the client's own screens: server messages go in through
 * receive(), touches through tap(), and what comes out is checked as text on the stage, as the
 * active screen and as the requests that taken() hands over. A request is compared as its number
 * and exact JSON, so the order of its keys counts, too. The tests share the alliance manager and
 * the static fields of RoleData, where the fixture makes the player "me" of rank 5. Since opening
 * a screen may itself send requests, many tests call taken() just before the step they are about,
 * to drop the earlier ones.
 */
#include <algorithm>

#include "TownFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/WarManager.h"
#include "client/game/activity/core/alliance/ChangeRightPop.h"
#include "client/game/alliance/help/HelpScreen.h"
#include "client/game/alliance/manage/ChoiceScreens.h"
#include "client/game/alliance/manage/SymbolScreen.h"
#include "client/game/alliance/member/ManagePop.h"
#include "client/gameData/RoleData.h"
#include "protocol/Alliance.h"
#include "protocol/War.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"

namespace game {

// Here these are only arguments of screen<>() and open<>(), for which a declaration is enough.
// HelpScreen or ManagePop are looked up or built as objects and so come with their headers.
class AllianceInfoScreen;
class AppliacationScreen;
class ChangeJoinScreen;
class ChangeNoticeScreen;
class JoinSetScreen;
class LanguageScreen;
class LeaveScreen;
class ManageScreen;
class MemberScreen;
class WarScreen;

namespace {

Value json(const std::string& text) { return json::read(text).value(); }

// The player's identity is written straight into RoleData, with no login message. The user name
// "me" is what member lists are matched with, the role "Me" is what the screens show, and alliance
// 7 is the uid expected in the requests.
class AllianceHome : public TownFixture {
protected:
    void SetUp() override
    {
        // The base comes first, as it provides the managers that the last line of this method
        // reads from.
        TownFixture::SetUp();
        RoleData::allianceId = "7";
        RoleData::roleName = "Me";
        RoleData::userName = "me";
        RoleData::allianceRight = 5;
        alliance = managers.allianceManager;
    }
    void TearDown() override
    {
        // The reference is let go before the base takes down what it has set up, so the fixture
        // doesn't keep the manager alive any longer.
        alliance = nullptr;
        TownFixture::TearDown();
    }

    // Goes to a screen directly, without the taps that would lead there. The properties are JSON,
    // by default an empty object, and settle() runs before the caller looks for anything on the
    // screen.
    template <class Screen> void open(const char* properties = "{}")
    {
        managers.navManager->showScreen(screen<Screen>(), {}, json(properties));
        settle();
    }
    void openHome()
    {
        alliance->openHasAllianceWindow();
        settle();
    }
    /// `username rank power` for each; the first letter in upper case names him.
    void know(const std::vector<std::tuple<std::string, int, int>>& members)
    {
        // The role is made from the user name: 32 lies between the cases in ASCII, so 'b' (98)
        // becomes 'B' (66) and "bob" is shown as "Bob". A name must therefore begin with a small
        // letter from a to z and can't be empty.
        Value list = Value::list();
        for (const auto& [name, rank, power] : members)
            list.push(Value::object({{"username", name},
                                     {"role", std::string(1, static_cast<char>(name[0] - 32)) + name.substr(1)},
                                     {"legionright", rank},
                                     {"power", power},
                                     {"logintime", 0}}));
        // This is a whole list, not a change to one, so a member who isn't named again is gone.
        // Tests use that to let somebody leave.
        alliance->update(Value::object({{"list_member", list}}));
    }
    // Gives those of the wanted texts that are on the stage, from top to bottom. A text that isn't
    // shown is left out rather than reported, so a caller can name more than he expects and check
    // by the same comparison that the rest is absent.
    Texts order(const std::vector<std::string>& texts) const
    {
        std::vector<std::pair<double, std::string>> found;
        // The position is taken on the stage, because fields in different rows have different
        // parents and their own y values couldn't be compared. Fields of equal height are ordered
        // by their text.
        for (const TextField* field : all<TextField>())
            if (std::find(texts.begin(), texts.end(), field->text()) != texts.end())
                found.emplace_back(field->bounds(App::stage).y, field->text());
        std::sort(found.begin(), found.end());
        Texts result;
        for (const auto& each : found)
            result.push_back(each.second);
        return result;
    }

    Ref<AllianceManager> alliance;
};

TEST_F(AllianceHome, TellsWhatTheAllianceIsAndLeadsToItsPlaces)
{
    // One entry in each list gives the menu two rows for wars, ahead of its usual ones.
    managers.warManager->rallyList.push(Value::object());
    managers.warManager->defenseList.push(Value::object());
    // Starts on the other tab, so that the 1 found later can only come from the tap.
    managers.warManager->selectTabType = 0;
    openHome();
    EXPECT_EQ(taken(), Texts{"255 {\"uid\":\"7\"}"});
    receive(Protocol::S_ALLIANCE_INFO,
            R"({"legion":{"name":"Wolves","sname":"WLF","leader":"Ann","member":3,"maxMember":50,"power":1234567,
                "notice":"...","icon":3,"langSet":4,"gift":17,"applyCount":2,"lSet":1}})");
    run(100);
    // Shows how the record is put into words: tag and name are joined, 3 of 50 members become
    // "3/50", the power is grouped by thousands and langSet 4 reads "Russian". The notice "..."
    // counts as none, so a player of rank 5 sees the prompt to write one.
    for (const char* text : {"[WLF]Wolves", "Leader:Ann", "3/50", "1,234,567", "在这里填写公告", "Russian", "17"})
        EXPECT_TRUE(reads(text)) << text;
    RoleData::allianceRight = 1; // who can't write one isn't asked to
    // The rank is changed behind the screen's back, so the screen has to be told to update before
    // it is looked at again.
    managers.navManager->updateActiveScreen(screen<AllianceInfoScreen>());
    EXPECT_FALSE(reads("在这里填写公告"));
    EXPECT_TRUE(reads("No notice yet"));

    // Wars come first: the rally, then the defence.
    auto* menu = all<List>().back();
    // Row 0 is the rally and row 1 the defence, which must open the war screen on tab 1 and ask
    // for type 2.
    tap(menu->rowAt(1));
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<WarScreen>().NAME);
    EXPECT_EQ(managers.warManager->selectTabType, 1);
    EXPECT_EQ(taken(), Texts{"519 {\"type\":2}"});
    first<BaseScreen>()->onBackButton(); // everything is asked for anew
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<AllianceInfoScreen>().NAME);
    EXPECT_EQ(taken(), Texts{"255 {\"uid\":\"7\"}"});
}

// The only rally ends and a defence begins before the next frame is run, so the menu loses a row
// and gets another one in its place.
TEST_F(AllianceHome, TheMenuKeepsItsPlaceWhileWarsComeAndGo)
{
    managers.warManager->rallyList.push(json(R"({"pointId":1})"));
    openHome();
    auto* menu = first<List>();
    // Any place but the top will do: a menu filled anew from the start would be back at 0.
    menu->setScrollPosition({0, 100});
    receive(Protocol::S_WAR_LIST, R"({"attList_del":1})");
    receive(Protocol::S_WAR_LIST, R"({"defList_add":{"pointId":2}})");
    run(100);
    EXPECT_EQ(menu->scrollPosition().y, 100);
    // Back to the top, to have the first row in sight for the tap.
    menu->setScrollPosition({});
    // The row that stood for the rally now stands for the defence, so it must lead to tab 1 and
    // not to the tab of the war that is over.
    tap(menu->rowAt(0));
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<WarScreen>().NAME);
    EXPECT_EQ(managers.warManager->selectTabType, 1) << "the defence that has begun";
}

// The finger goes down, the same list arrives again, and the finger goes up at the same point.
// Should the refresh replace the button under the finger, the touch would end on another object
// and no help would be sent.
TEST_F(AllianceHome, ARequestForHelpIsAnsweredWhileOthersComeIn)
{
    const char* request = R"({"list":[{"username":"ann","role":"Ann","type":1,"id":6,"newlv":2,"count":0,"maxCount":5}]})";
    receive(Protocol::S_ALLIANCE_HELP_LIST, request);
    open<HelpScreen>();
    taken();
    const Button* help = button("Help", *first<HelpScreen>());
    ASSERT_TRUE(help);
    // The point is worked out once, before the touch, so that both ends of it lie at the same
    // place whatever the list does in between.
    const Point at = help->localToGlobal({20, 20});
    Window::get().finger(0, TouchPhase::Began, at);
    run(40);
    receive(Protocol::S_ALLIANCE_HELP_LIST, request);
    run(40);
    Window::get().finger(0, TouchPhase::Ended, at);
    run(40);
    // Exactly one: none would mean a lost tap, two a tap counted again after the refresh.
    EXPECT_EQ(taken().size(), 1u);
}

// Ranks go from high to low, and within a rank the stronger stands first. Eve's 10 before Bob's 9
// shows that powers are compared as numbers, as by text "9" would be the greater.
TEST_F(AllianceHome, MembersStandByRankAndPower)
{
    openHome();
    taken();
    open<MemberScreen>(R"({"eType":"allianceMember"})");
    EXPECT_EQ(taken(), Texts{"256 {\"uid\":\"7\"}"});
    // Before the list has come, the heading isn't there either.
    EXPECT_FALSE(reads("Member"));
    receive(Protocol::S_ALLIANCE_MEMBER_LIST,
            R"({"list_member":[{"username":"bob","role":"Bob","legionright":1,"power":9},
                               {"username":"eve","role":"Eve","legionright":1,"power":10},
                               {"username":"me","role":"Me","legionright":5,"power":1},
                               {"username":"dan","role":"Dan","legionright":3,"power":5}]})");
    run(100);
    EXPECT_TRUE(reads("Member"));
    // Ranks 4 and 2 have no members. They are named here all the same, so that a heading over an
    // empty group would turn up in the result.
    const Texts whole{"Rank 5", "Me", "Rank 3", "Dan", "Rank 1", "Eve", "Bob", "Rank 4", "Rank 2"};
    EXPECT_EQ(order(whole), (Texts{"Rank 5", "Me", "Rank 3", "Dan", "Rank 1", "Eve", "Bob"}));

    // The last one takes the group away with him.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"del_member":{"username":"dan"}})");
    // Dan was alone in rank 3, so its heading goes with him, while rank 1 keeps its heading for
    // Bob.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"del_member":{"username":"eve"}})");
    run(100);
    EXPECT_EQ(order(whole), (Texts{"Rank 5", "Me", "Rank 1", "Bob"}));

    // New figures of a member who was seen already.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"member":[{"username":"bob","role":"Bob","legionright":2,"power":4321}]})");
    // Bob moves from rank 1 to rank 2: the old group disappears, the new one appears, and his
    // power is shown afresh.
    run(100);
    EXPECT_EQ(order(whole), (Texts{"Rank 5", "Me", "Rank 2", "Bob"}));
    EXPECT_TRUE(reads("4,321"));

    // The player's own row has no button; the other's leads to what can be done.
    tap("Manage");
    run(100);
    ASSERT_TRUE(first<ManagePop>());
    // The pop-up knows its member by the role "Bob", but the request below needs the user name
    // "bob", which has to be looked up in the member list.
    EXPECT_EQ(alliance->activeMemeberRole, "Bob");
    tap("Kick");
    EXPECT_EQ(alert(), "确定要踢出该成员吗?");
    // The question takes the place of the pop-up. Nothing is sent before it is answered.
    EXPECT_FALSE(first<ManagePop>());
    taken();
    tap("OK");
    EXPECT_EQ(taken(), Texts{"240 {\"userName\":\"bob\"}"});
}

TEST_F(AllianceHome, NothingCanBeDoneToMembersOfAFormerAlliance)
{
    // An alliance ends for the player in two ways, by his own name among the members removed or by
    // its disbanding. Both must close a pop-up that is open, each with its own message.
    for (const bool disbanded : {false, true}) {
        // Each round needs the home and the members again, because the round before has ended the
        // membership.
        openHome();
        know({{"me", 5, 1}, {"bob", 2, 1}});
        open<MemberScreen>(R"({"eType":"allianceMember"})");
        tap("Manage");
        run(100);
        ASSERT_TRUE(first<ManagePop>());
        if (disbanded)
            receive(Protocol::S_ALLIACE_DISBAND, "{}");
        else
            receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"del_member":{"username":"me"}})");
        settle();
        EXPECT_FALSE(first<ManagePop>());
        EXPECT_EQ(alert(), disbanded ? "联盟已解散." : "你已经离开联盟.");
        // The message is answered here, so that the next round begins without it.
        tap("OK");
    }
}

// Bob is still a member when the question is put and gone when it is answered. The member must be
// looked up again on OK, or a request would go out for somebody who has left.
TEST_F(AllianceHome, NothingIsAskedAboutAMemberWhoLeftMeanwhile)
{
    know({{"me", 5, 1}, {"bob", 2, 1}});
    alliance->activeMemeberRole = "Bob";
    for (const char* label : {"Kick", "转让盟主"}) {
        PopUpManager::addPopUp(make<ManagePop>("allianceMember"));
        run(100);
        tap(label);
        know({{"me", 5, 1}});
        taken();
        tap("OK");
        EXPECT_EQ(taken(), Texts{}) << label;
        // Bob returns for the second label. His role stays chosen throughout, as it was set before
        // the loop.
        know({{"me", 5, 1}, {"bob", 2, 1}});
    }
}

TEST_F(AllianceHome, ARankIsChosenBelowTheOwnOne)
{
    // Offered are the ranks below the player's own, less the one the member has: 5 over 2 leaves
    // 3, 4 and 1, while 2 over 1 leaves nothing. The lists are compared in order, and that order
    // isn't sorted by rank.
    const struct {
        int own, present;
        std::vector<int> offered;
    } cases[] = {{5, 2, {3, 4, 1}}, {4, 1, {3, 2}}, {3, 2, {1}}, {2, 1, {}}};
    for (const auto& c : cases) {
        RoleData::allianceRight = c.own;
        know({{"me", c.own, 1}, {"bob", c.present, 1}});
        alliance->activeMemeberRole = "Bob";
        const auto pop = make<ChangeRightPop>();
        PopUpManager::addPopUp(pop);
        run(100);
        List& tiles = *first<List>(*pop);
        std::vector<int> offered;
        for (const Value& rank : tiles.dataProvider()->rows().items())
            offered.push_back(rank.toInt());
        EXPECT_EQ(offered, c.offered) << c.own;
        // Nothing is chosen at first, so there is nothing to accept.
        EXPECT_FALSE(button("Accept", *pop)->enabled());
        taken();
        if (!offered.empty()) {
            // The first tile must give the first rank offered: in the first case that is 3, and
            // the request says "right":3.
            tap(tiles.rowAt(0));
            tap("Accept");
            EXPECT_EQ(taken(), Texts{"247 {\"userName\":\"bob\",\"right\":" + std::to_string(offered[0]) + "}"});
        } else {
            // Without a choice Accept can't close the pop-up, so the test does, and the next round
            // finds only its own.
            pop->closePop();
        }
        EXPECT_FALSE(first<ChangeRightPop>());
    }
}

TEST_F(AllianceHome, ApplicationsAreAnsweredTogether)
{
    // FAIL() leaves only this function. The test itself goes on after a text that wasn't found.
    const auto tapText = [](const std::string& text) { // anywhere on a row ticks it
        for (TextField* field : all<TextField>())
            if (field->text() == text)
                return tap(field);
        FAIL() << text;
    };
    openHome();
    open<AppliacationScreen>();
    // Only the last request is looked at, since the home has sent its own before.
    EXPECT_EQ(taken().back(), "2541 {}");
    receive(Protocol::S_APPLICATION_LIST, R"({"list":[]})");
    run(100);
    EXPECT_TRUE(reads("暂无申请"));
    EXPECT_FALSE(reads("Refuse"));

    receive(Protocol::S_APPLICATION_LIST, R"({"list":[{"username":"ann","role":"Ann","power":1234},
        {"username":"bob","role":"Bob","power":2},{"username":"eve","role":"Eve","power":3}]})");
    run(100);
    EXPECT_FALSE(reads("暂无申请"));
    EXPECT_TRUE(reads("1234"));
    // Eve is ticked before Dan is added and Ann removed. The tick must stay with Eve although the
    // rows around her change, and the refusal must name her alone.
    tapText("Eve");
    receive(Protocol::S_APPLICATION_LIST, R"({"add":{"username":"dan","role":"Dan","power":4}})");
    receive(Protocol::S_APPLICATION_LIST, R"({"del":["ann"]})");
    run(100);
    tap("Refuse");
    EXPECT_EQ(taken(), Texts{R"(2542 {"usernames":["eve"],"type":0})"});
    EXPECT_FALSE(reads("Refuse"));

    // With the last tick the bar goes, too.
    tapText("Bob");
    EXPECT_TRUE(reads("Refuse"));
    tapText("Bob");
    EXPECT_FALSE(reads("Refuse"));

    // The box for all never stays ticked alone.
    Check& everybody = *all<Check>().back();
    tapText("Bob");
    tap(&everybody);
    EXPECT_TRUE(everybody.selected());
    const auto buttons = all<Button>(*navigator->activeScreen());
    // The button is found by its name, and only among those of the active screen.
    tap(*std::find_if(buttons.begin(), buttons.end(), [](const Button* each) { return each->name() == "close"; }));
    EXPECT_FALSE(everybody.selected());

    // What was ticked on an earlier visit is forgotten.
    tapText("Bob");
    // Bob is still ticked when the screen is left. Had the tick survived, the request below would
    // name him beside Dan.
    open<ManageScreen>();
    open<AppliacationScreen>();
    taken();
    tapText("Dan");
    tap("Accept");
    EXPECT_EQ(taken(), Texts{R"(2542 {"usernames":["dan"],"type":1})"});
}

TEST_F(AllianceHome, TheMenuLeadsBackToTheHome)
{
    openHome();
    // The record is set by hand: three applications, which the menu shows as a number, and the way
    // to join that Accept will send back.
    alliance->allianceInfo = json(R"({"applyCount":3,"lSet":1})");
    open<ManageScreen>();
    EXPECT_TRUE(reads("3"));
    tap(all<List>().back()->rowAt(3));
    settle();
    ASSERT_EQ(navigator->activeScreenID(), screen<ChangeJoinScreen>().NAME);
    taken();
    tap("Accept"); // unchanged
    settle();
    // Only the first request matters, as the home asks for its record when it is shown again. The
    // setting is sent even though it hasn't changed.
    EXPECT_EQ(taken()[0], R"(2544 {"lSet":1})");
    EXPECT_EQ(navigator->activeScreenID(), screen<AllianceInfoScreen>().NAME);
}

TEST_F(AllianceHome, ANoticeIsWrittenAndTheAllianceLeft)
{
    openHome();
    open<ChangeNoticeScreen>();
    TextInput& input = *first<TextInput>();
    input.setFocus();
    // The tab is dropped and doesn't count, so 49 times x and the y make fifty characters, and the
    // "!" after them is left out.
    input.typed(std::string(49, 'x') + "\ty!");
    taken();
    tap("Accept");
    EXPECT_EQ(taken(), Texts{"251 {\"notice\":\"" + std::string(49, 'x') + "y\"}"});
    // Accept only sends the notice. The screen stays until the server has confirmed it.
    EXPECT_EQ(navigator->activeScreenID(), screen<ChangeNoticeScreen>().NAME);
    receive(Protocol::S_ALLIANCE_NOTICE, "{}");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<AllianceInfoScreen>().NAME);

    open<LeaveScreen>();
    tap("Leave Alliance");
    EXPECT_EQ(alert(), "确定要离开联盟?");
    taken();
    tap("OK");
    EXPECT_EQ(taken(), Texts{R"(239 {"uid":"7","removeloading":1})"});
}

TEST_F(AllianceHome, ChoicesOfTheFoundingForm)
{
    // The parameter hides the fixture's open() in here, so the call runs the function handed in.
    // The home is opened first and is where Accept leads back to. Without a row, the value the
    // screen was opened with is accepted as it is.
    const auto choose = [this](auto open, const char* row) {
        openHome();
        open();
        if (row)
            tap(button(row, *navigator));
        tap("Accept");
        settle();
    };
    // Opened with 0 and changed by a tap to 1, whereas the two choices below must hand on the 5
    // and the 3 from their properties untouched.
    choose([this] { open<JoinSetScreen>(R"({"joinSet":0})"); }, "申请加入");
    EXPECT_EQ(alliance->allianceJoinSet, 1);
    choose([this] { open<LanguageScreen>(R"({"languageId":5})"); }, nullptr);
    EXPECT_EQ(alliance->languageId, 5);
    choose([this] { open<SymbolScreen>(R"({"symbolId":3})"); }, nullptr);
    EXPECT_EQ(alliance->symbolId, 3);
    EXPECT_EQ(navigator->activeScreenID(), screen<AllianceInfoScreen>().NAME);
}

} // namespace
} // namespace game
