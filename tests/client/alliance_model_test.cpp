/*
 * Checks what the managers keep, mostly without looking at screens: messages about members, help,
 * applications and login go in, and the lists of the alliance manager are read back. The fixture
 * logs in "me" of alliance a1, and that name decides which entries count as the player's own.
 * Lists are compared through names(), which tells a list that never came from an empty one.
 */
#include "TownFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/WarManager.h"
#include "client/game/login/AccountData.h"
#include "client/gameData/RoleData.h"
#include "protocol/Alliance.h"
#include "protocol/Login.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

struct AllianceModel : TownFixture {
    void SetUp() override
    {
        TownFixture::SetUp();
        alliance = managers.allianceManager;
        // A real login message, unlike setting RoleData by hand, also lets the managers take note
        // of the player and his alliance.
        receive(Protocol::S_PLAYER_DATA, R"({"username":"me","role":"Me","legion":"a1","legionright":4})");
    }
    void TearDown() override
    {
        alliance = nullptr;
        TownFixture::TearDown();
    }
    // Writes user name, rank and count of each entry without gaps, so "a3 " is a with rank 3 and
    // "me4 " is me with count 4. What an entry lacks adds nothing. A null list gives "none", an
    // empty one "".
    static std::string names(const Value& list)
    {
        if (list.isNull())
            return "none";
        std::string all;
        for (const Value& entry : list.items())
            all += entry["username"].toText() + entry["legionright"].toText() + entry["count"].toText() + " ";
        return all;
    }
    Ref<AllianceManager> alliance;
};

TEST_F(AllianceModel, MembersComeChangeAndGo)
{
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"member":[{"username":"early","legionright":1}]})");
    EXPECT_EQ(names(alliance->memberList), "none"); // a change without a list says too little
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"list_member":[]})");
    receive(Protocol::S_ALLIANCE_MEMBER_LIST,
            R"({"member":[{"username":"a","legionright":1,"icon":7,"role":"Ann"},{"username":"b","legionright":2}]})");
    // One message changes a and removes b. Rank and role are taken over, but the icon stays 7
    // although 9 is sent.
    receive(Protocol::S_ALLIANCE_MEMBER_LIST,
            R"({"member":[{"username":"a","legionright":3,"power":5,"role":"Anna","icon":9}],"del_member":{"username":"b"}})");
    EXPECT_EQ(names(alliance->memberList), "a3 ");
    EXPECT_EQ(alliance->getMemberInfoByRole("Anna")["icon"].toInt(), 7);
    // The search goes by the present role, so the old one finds nobody.
    EXPECT_TRUE(alliance->getMemberInfoByRole("Ann").isNull());
}

TEST_F(AllianceModel, LeavingForgetsTheAllianceAndClosesItsScreens)
{
    alliance->openHasAllianceWindow();
    settle();
    managers.warManager->rallyList.push(1);
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"list_member":[{"username":"me"},{"username":"b"}]})");
    // Any value but null will do: only if the event comes with null data does the check below
    // hold.
    Value announced = 1;
    alliance->on(AllianceManager::MEMBERS_UPDATE, alliance, [&](Event& e) { announced = e.data; });
    receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"del_member":{"username":"me"}})");
    settle();
    EXPECT_TRUE(announced.isNull());
    EXPECT_TRUE(alliance->memberList.isNull());
    // The wars belonged to the alliance, so they go with it, though another manager holds them.
    EXPECT_TRUE(managers.warManager->rallyList.empty());
    EXPECT_EQ(navigator->activeScreen(), nullptr);
    EXPECT_TRUE(reads("你已经离开联盟."));
}

TEST_F(AllianceModel, RequestsForHelpAreKnownByKindAndPlayer)
{
    // Kind and user name together identify a request. The doubled one of kind 1 isn't merged:
    // list_del takes the first, with count 1, and leaves the one with 2. The update turns 3 into
    // 6, and the one for "nobody" adds no entry.
    receive(
        Protocol::S_ALLIANCE_HELP_LIST,
        R"({"list":[{"type":1,"username":"a","count":1},{"type":1,"username":"a","count":2},{"type":2,"username":"a","count":3}],
                "list_add":[{"type":1,"username":"me","count":4}],
                "list_del":[{"type":1,"username":"a"}],
                "list_update":[{"type":2,"username":"a","count":6},{"type":2,"username":"nobody","count":7}]})");
    EXPECT_EQ(names(alliance->helpList), "a2 a6 me4 ");
    // Two of the three, as the player can't help himself and his own request isn't counted.
    EXPECT_EQ(alliance->getHelpNum(), 2);
    receive(Protocol::S_ALLIANCE_HELP_ALL, "{}");
    // Helping all clears the requests of the others and leaves his own.
    EXPECT_EQ(names(alliance->helpList), "me4 ");
    EXPECT_EQ(alliance->getHelpNum(), 0);
}

TEST_F(AllianceModel, ApplicationsEndWithANewWayToJoin)
{
    receive(Protocol::S_APPLICATION_LIST, R"({"add":{"username":"early"}})");
    EXPECT_TRUE(alliance->applicationList.isNull());
    // The parts of one message work together: a and b from the list, then c added, then a removed.
    // The unknown "x" changes nothing.
    receive(Protocol::S_APPLICATION_LIST,
            R"({"list":[{"username":"a"},{"username":"b"}],"add":{"username":"c"},"del":["a","x"]})");
    EXPECT_EQ(names(alliance->applicationList), "b c ");
    receive(Protocol::S_CHANGEJOIN, "{}");
    // Empty, not "none": the list is cleared but still there, so later additions have something to
    // join.
    EXPECT_EQ(names(alliance->applicationList), "");
}

TEST_F(AllianceModel, NothingOfAnotherPlayerOrAllianceIsKept)
{
    const auto fill = [this] {
        receive(Protocol::S_ALLIANCE_MEMBER_LIST, R"({"list_member":[{"username":"a"}]})");
        receive(Protocol::S_APPLICATION_LIST, R"({"list":[{"username":"b"}]})");
        alliance->allianceInfo = Value::object();
        alliance->allianceName = "Typed";
        managers.equipManager->stuff = Value::list();
    };
    const auto kept = [this] {
        return std::string(alliance->memberList.isNull() ? "" : "members ") +
               (alliance->applicationList.isNull() ? "" : "applications ") + (alliance->allianceInfo.isNull() ? "" : "record ") +
               alliance->allianceName + (managers.equipManager->stuff.isNull() ? "" : " materials");
    };
    struct Case {
        const char* login;
        const char* kept;
    };
    // Each login follows the one in the row above. The same alliance or none at all keeps
    // everything, another alliance drops members and applications, and another player drops the
    // rest as well.
    constexpr Case kCases[] = {
        {R"({"username":"me","legion":"a1"})", "members applications record Typed materials"},
        {R"({"username":"me","legion":""})", "members applications record Typed materials"},
        {R"({"username":"me","legion":"a2"})", "record Typed materials"},
        {R"({"username":"you","legion":"a2"})", ""},
    };
    App::accountData->uid = "me";
    managers.reset();
    // The login to compare the first row with. It is the same as that row's own, so nothing may be
    // lost there.
    receive(Protocol::S_PLAYER_DATA, kCases[0].login);
    for (const Case& relogin : kCases) {
        // Filled anew in each round, since the round before may have dropped something.
        fill();
        // The account changes before the reset, and the player's data come last, so both steps see
        // the new player.
        App::accountData->uid = (*json::read(relogin.login))["username"].toText();
        managers.reset();
        receive(Protocol::S_PLAYER_DATA, relogin.login);
        EXPECT_EQ(kept(), relogin.kept) << relogin.login;
    }
}

TEST_F(AllianceModel, TheMenuShowsWhatTheRankAllows)
{
    // The index is the rank. Ranks 1 and 2 can only leave, 3 also sees applications, 4 may change
    // the settings and write mail, and 5 disbands where the others leave. The order of the entries
    // is checked, too.
    constexpr const char* kMenus[] = {"",
                                      "leaveAlliance ",
                                      "leaveAlliance ",
                                      "leaveAlliance allianceApplication ",
                                      "leaveAlliance allianceApplication changeAllianceNotice changeAllianceJoin alliaceMail ",
                                      "disbandAlliance allianceApplication changeAllianceNotice changeAllianceJoin alliaceMail "};
    for (int rank = 0; rank <= 5; ++rank) {
        RoleData::allianceRight = rank;
        std::string menu;
        // The entry for mail has no screen class to take a name from, so its name is put in here.
        for (const auto& option : alliance->getOptionsByRight())
            menu += (option.cls ? option.cls->NAME : "alliaceMail") + std::string(" ");
        EXPECT_EQ(menu, kMenus[rank]) << rank;
    }
}

} // namespace
