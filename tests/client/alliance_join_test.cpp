/*
 * Follows a player without an alliance through the list of alliances, the form that founds one and
 * the pop-ups that lead there. Server messages are injected and the requests sent are compared
 * word for word, except where a real LocalServer is asked to judge the same founding as the form.
 * The manager's activeBarType decides whether the list or the form is opened, so it has to be set
 * before open(). The manager also holds the name and the symbol, through which the form outlives a
 * visit to another screen.
 */
#include "TownFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/alliance/NoAlliancePop.h"
#include "client/game/alliance/RecommendBtn.h"
#include "client/game/alliance/join/AllianceRow.h"
#include "client/game/alliance/join/CreateSprite.h"
#include "client/game/alliance/join/JoinAlliancePop.h"
#include "client/game/datas/UIType.h"
#include "client/game/mainUI/MainUI.h"
#include "client/gameData/RoleData.h"
#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "runtime/controls/TextInput.h"

namespace game {

class NoAllianceScreen;
class SymbolScreen;
namespace {

// A piece of JSON without its outer braces, which showPage() puts behind the total. The two differ
// in lSet: with 1 the player has to apply to the Wolves, with 0 he joins the Bears at once.
constexpr const char* kTwoAlliances =
    R"("legions":[{"uid":"a1","name":"Wolves","sname":"WLF","leader":"Leo","power":1234567,"lSet":1},
    {"uid":"a2","name":"Bears","sname":"BRS","leader":"Ann","power":5,"lSet":0}])";

class JoinAlliance : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // Level 5 is the lowest at which the form is open, so tests about other things don't meet
        // its cover.
        hall(5);
        alliances = managers.allianceManager;
    }
    void TearDown() override
    {
        alliances = nullptr;
        TownFixture::TearDown();
    }
    static void hall(int level)
    {
        receive(Protocol::S_BUILD_DATA, R"({"builds":[{"id":1,"pos":3,"lv":)" + std::to_string(level) + "}]}");
    }
    void open()
    {
        alliances->openNoAllianceWindow();
        settle();
    }
    // The total is a text that goes into the message as it is. The same two rows come whatever it
    // says, as only the number of pages depends on it.
    static void showPage(const std::string& total)
    {
        receive(Protocol::S_ALLIANCE_LIST, R"({"num":)" + total + "," + kTwoAlliances + "}");
        run(40);
    }
    static DisplayObject* named(const char* name) { return App::stage->find(name); }
    static void tapNamed(const char* name) { tap(named(name)); }
    static bool enabled(const char* label) { return button(label, *App::stage)->enabled(); }
    static void write(const char* field, const char* text)
    {
        auto* input = dynamic_cast<TextInput*>(named(field));
        ASSERT_TRUE(input);
        // The tap moves the focus, and leaving a field is what makes the form ask the server about
        // its text. The order in which a test writes its fields thus decides which requests
        // appear.
        tap(input);
        input->setText(text);
    }

    Ref<AllianceManager> alliances;
};

TEST_F(JoinAlliance, PagesFollowTheTotalAndASearchBeginsAnew)
{
    open();
    EXPECT_EQ(taken(), Texts{R"(254 {"symbolId":1,"num":1,"size":10})"});
    EXPECT_TRUE(reads("Page 99"));
    // Without an answer the number of pages isn't known, so there is nowhere to go yet.
    tapNamed("nextPage");
    EXPECT_TRUE(taken().empty());

    // With ten to a page, 23 alliances make three pages: two full ones and one with three.
    showPage("23");
    EXPECT_TRUE(reads("Page 1"));
    EXPECT_TRUE(reads("[WLF]Wolves"));
    EXPECT_TRUE(reads("1234567"));
    // Two taps with no answer in between must ask for pages 2 and 3, so the page is counted on the
    // tap and not on the reply.
    tapNamed("nextPage");
    tapNamed("nextPage");
    EXPECT_EQ(taken(), (Texts{R"(254 {"symbolId":1,"num":2,"size":10})", R"(254 {"symbolId":1,"num":3,"size":10})"}));
    EXPECT_TRUE(reads("Page 3"));
    tapNamed("nextPage"); // there is none
    EXPECT_TRUE(taken().empty());

    write("allianceSearch", "Wol");
    tapNamed("search");
    EXPECT_EQ(taken(), Texts{R"(254 {"symbolId":1,"num":1,"size":10,"name":"Wol"})"});
    // Fifteen make two pages, so there is a next one to go to.
    showPage("15");
    EXPECT_TRUE(reads("Page 1"));
    // The next page is asked for without the name, and clearing the search then asks for that same
    // page 2 again, not for page 1.
    tapNamed("nextPage"); // leaves the search
    run(200);
    tapNamed("clearSearch");
    EXPECT_EQ(taken(), (Texts{R"(254 {"symbolId":1,"num":2,"size":10})", R"(254 {"symbolId":1,"num":2,"size":10})"}));

    // The greatest signed 32-bit number. Rounding up to whole pages by adding 9 first would
    // overflow and could leave no next page, yet one must be asked for.
    showPage("2147483647");
    tapNamed("nextPage");
    EXPECT_EQ(taken().size(), 1u);
}

TEST_F(JoinAlliance, AnAllianceIsJoinedOrAppliedToAsItWants)
{
    useScreen(1080, 2400); // both rows are in sight
    open();
    showPage("2");
    taken();
    tap("申请加入");
    tap("Join"); // the topmost: the row's, not the tab's
    // The label follows lSet and so does the request: 2543 applies to a1, 235 joins a2.
    EXPECT_EQ(taken(), (Texts{R"(2543 {"uid":"a1"})", R"(235 {"uid":"a2"})"}));
    receive(Protocol::S_ADD_APPLICATION_OK, "{}");
    EXPECT_EQ(alert(), "申请成功");
    PopUpManager::removeAllPopUps();

    // Recommended ones, from the HUD: the window closes first, and when somebody has let the player in.
    navigator->removeAllScreens();
    tap(first<RecommendBtn>());
    EXPECT_EQ(taken(), Texts{R"(2540 {"symbolId":1})"});
    // An empty answer must say so in words, and the list that comes next must still be shown.
    receive(Protocol::S_ALLIANCE_LIST, R"({"legions":[]})");
    EXPECT_TRUE(reads("当前没有可加入的联盟"));
    showPage("2");
    tap("申请加入");
    EXPECT_EQ(taken(), Texts{R"(2543 {"uid":"a1"})"});
    EXPECT_FALSE(first<JoinAlliancePop>());
    // Opened again, this time to be closed by the server's news and not by a choice.
    tap(first<RecommendBtn>());
    receive(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, R"({"legion":{}})");
    EXPECT_FALSE(first<JoinAlliancePop>());
}

TEST_F(JoinAlliance, TheFormFoundsWhatTheServerAccepts)
{
    // Chosen before opening, so the form comes up and no page of the list is asked for.
    alliances->activeBarType = UIType::ALLIANCE_CREATE;
    alliances->symbolId = 3;
    open();
    EXPECT_TRUE(taken().empty());
    write("alliance_name", "Two  words");
    write("alliance_tag", "W F"); // which leaves the name
    // A name with two blanks in a row isn't put to the server, but the manager keeps it as typed.
    EXPECT_EQ(alliances->allianceName, "Two  words");
    write("alliance_name", "Grey Wolves");
    EXPECT_TRUE(taken().empty()) << "only single blanks, and none in a tag";
    write("alliance_tag", "WLF");
    // Return goes from the name to the tag. The name was asked about when it lost the focus, and
    // the comparison below allows no second request for it.
    dynamic_cast<TextInput*>(named("alliance_name"))->key(TextInput::Key::Return, false);
    EXPECT_TRUE(dynamic_cast<TextInput*>(named("alliance_tag"))->hasFocus());
    dynamic_cast<TextInput*>(named("alliance_tag"))->key(TextInput::Key::Return, false);
    EXPECT_EQ(taken(), (Texts{R"(233 {"name":"Grey Wolves"})", R"(234 {"sname":"WLF"})"}));

    // An n of 1 accepts and 0 refuses. The button needs both answers to be 1, so the tag's refusal
    // alone keeps it off.
    receive(Protocol::S_ALLIANCE_NAME, R"({"n":1})");
    receive(Protocol::S_ALLIANCE_TAG, R"({"n":0})");
    EXPECT_FALSE(enabled("Create Alliance"));
    receive(Protocol::S_ALLIANCE_TAG, R"({"n":1})");
    EXPECT_TRUE(enabled("Create Alliance"));

    // A choice on another screen builds the form anew, and what was typed is asked about again.
    tapNamed("browseSymbol");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<SymbolScreen>().NAME);
    // Stands in for a choice on the symbol screen: the manager gets the new symbol and "complete"
    // leads back to the form.
    alliances->symbolId = 4;
    navigator->activeScreen()->dispatchWith("complete");
    settle();
    EXPECT_EQ(taken(), (Texts{R"(233 {"name":"Grey Wolves"})", R"(234 {"sname":"WLF"})"}));
    EXPECT_FALSE(enabled("Create Alliance"));
    receive(Protocol::S_ALLIANCE_NAME, R"({"n":1})");
    receive(Protocol::S_ALLIANCE_TAG, R"({"n":1})");
    tap("Create Alliance");
    // The second tap must not found the alliance twice, and only one request is expected.
    tap("Create Alliance");
    EXPECT_EQ(taken(), Texts{R"(231 {"name":"Grey Wolves","sname":"WLF","symbolId":4,"languageId":1,"lSet":0})"});
}

TEST_F(JoinAlliance, TheFormIsCoveredWhileTheServerRefuses)
{
    const auto server = server::LocalServer::start({.application = contentDir(), .raids = false});
    ASSERT_TRUE(server);
    const Ref<server::Player> player = server->enter("me");
    // Puts the founding to the server's own handler, past the client. Only a Refusal counts as a
    // no. Any other exception leaves the function and fails the test.
    const auto founds = [&] {
        try {
            server->handlers().find(Protocol::C_CREATE_ALLIANCE)(
                *player, Value::object({{"name", "Wolves"}, {"sname", "WLF"}, {"symbolId", 1}, {"languageId", 1}, {"lSet", 0}}));
            return true;
        } catch (const server::Refusal&) {
            return false;
        }
    };
    const auto covered = [] { return reads("创建联盟需要会议室级别达到5级以上"); };
    for (const int level : {4, 5}) {
        hall(level);
        // Client and server each keep their own city, so the level has to be set on both for the
        // comparison to mean anything.
        player->city.put({3, server::MeetingHall, level});
        alliances->activeBarType = UIType::ALLIANCE_CREATE;
        open();
        EXPECT_EQ(covered(), level < 5);
        // The rule exists on both sides, and this ties them together: the form may be covered
        // exactly when the server refuses.
        EXPECT_EQ(founds(), !covered());
        tap("Join");
        EXPECT_FALSE(covered());
        EXPECT_EQ(alliances->activeBarType, UIType::ALLIANCE_JOIN);
        navigator->removeAllScreens();
    }
    server->dispose();
}

TEST_F(JoinAlliance, TheFormOpensAsTheHallGrows)
{
    hall(4);
    alliances->activeBarType = UIType::ALLIANCE_CREATE;
    open();
    const auto covered = [] { return reads("创建联盟需要会议室级别达到5级以上"); };
    EXPECT_TRUE(covered());
    // The form is already open when the hall reaches level 5, and it must lose its cover without
    // being opened again.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":1,"pos":3,"lv":5}]})");
    EXPECT_FALSE(covered());
}

TEST_F(JoinAlliance, BenefitsAreToldOnceAndNeverOnTheWayFromThem)
{
    App::stage->addNew<NoAlliancePop>();
    // The benefits are due, yet the way from their own pop-up to the list must not bring them up
    // once more.
    alliances->needOpenAlliancePop = true;
    tap("加入联盟");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<NoAllianceScreen>().NAME);
    EXPECT_FALSE(PopUpManager::topPopUp());
    // It was put on the stage directly, so it is removed by hand before the second part looks for
    // a new one.
    first<NoAlliancePop>()->removeFromParent(true);
    navigator->removeAllScreens();

    // The first visit shows the benefits, the second doesn't. The flag isn't set again in between,
    // so showing them must have used it up.
    for (const bool told : {true, false}) {
        game->mainUI->showAlliance();
        settle();
        EXPECT_EQ(first<NoAlliancePop>() != nullptr, told);
        if (told)
            tap("Close");
        EXPECT_FALSE(first<NoAlliancePop>());
        game->mainUI->showAlliance();
    }
}

} // namespace
} // namespace game
