/*
 * Plays alliances with two clients on one server in the same process. Tests send requests as a
 * client would, then compare the answers, what the other client hears meanwhile, and the server's
 * own objects, which they also change directly to set a scene. Messages wait until they are read,
 * so a test empties a client before the step that it wants to observe. Time is moved by advancing
 * the shared loop, in milliseconds. Derived fixtures add a running building job or a store to the
 * united alliance, and stopping always goes through the check that everything was stored.
 */
#include <algorithm>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Fellows.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/alliances/Membership.h"
#include "localserver/alliances/Merits.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Map.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;

namespace {

// For texts written in the tests: value() throws on an unreadable one, which fails the test at
// once.
Value json(const char* text) { return rt::json::read(text).value(); }

/// Where a message stands among others; -1 when it isn't there.
int place(const std::vector<Message>& messages, int head, const char* key = nullptr)
{
    // The first match counts. The key tells apart messages that share a head, such as player data
    // with "legion" on joining and with "leftlegion" on leaving.
    for (std::size_t i = 0; i < messages.size(); ++i)
        if (messages[i].head == head && (!key || messages[i].body.has(key)))
            return static_cast<int>(i);
    return -1;
}

class Allies : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        start();
    }
    void TearDown() override { stop(); }

    // Also serves as a restart after stop(): the state folder is the same, while both clients are
    // new and logged in again.
    void start()
    {
        server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state", .fellows = fellows});
        one = std::make_unique<Client>(server->gamePort());
        two = std::make_unique<Client>(server->gamePort());
        one->login("1");
        two->login("2");
    }
    // The clients go first, then the server is ended and checked. TearDown calls this too, so a
    // test that stops must start again before it ends.
    void stop()
    {
        one.reset();
        two.reset();
        stopAndCheck(server);
    }

    // The result is dereferenced at once, so the uid must be one that the server knows; tests log
    // "3" in before they use him.
    server::Player& player(const char* uid) { return *server->player(uid); }
    server::Alliances& alliances() { return server->alliances(); }
    // Founding needs the hall that is put up here. With join mode 0 whoever asks is let in, with 1
    // he has to apply. The second client is emptied, while the founder's answers are returned for
    // the test to look at.
    std::vector<Message> found(int joinMode = 0)
    {
        player("1").city.put({1, server::MeetingHall, 5});
        const Value form =
            Value::object({{"name", "Crows Nest"}, {"sname", "CWN"}, {"symbolId", 2}, {"languageId", 1}, {"lSet", joinMode}});
        const auto answers = one->ask(Protocol::C_CREATE_ALLIANCE, form);
        two->receive();
        return answers;
    }
    // Read from the founder's profile, so it follows whatever alliance player 1 is in at the
    // moment of the call.
    std::string id() { return player("1").profile()["legion"].toText(); }
    Value uid() { return Value::object({{"uid", id()}}); }
    /// Both in one alliance, with nothing left to read.
    void unite(int rank = 1)
    {
        found();
        two->ask(Protocol::C_JOIN_ALLIANCE, uid());
        // A newcomer has rank 1; a higher one is set directly, without a request from the leader.
        if (rank > 1)
            server::membership::setRanks(*server, *alliances().of("2"), {{"2", rank}});
        one->receive();
        two->receive();
    }

    TempFolder folder;
    // Read by start() only: a test that wants residents to act sets it and restarts.
    bool fellows = false;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> one, two;
};

TEST_F(Allies, Founding)
{
    // The server answers with n, 1 for a text that may be used and 0 for one that may not.
    const auto check = [&](int request, const char* key, const char* text, int answer) {
        return find(one->ask(request, Value::object({{key, text}})), answer)["n"].toInt();
    };
    const auto name = [&](const char* text) {
        return check(Protocol::C_CHECK_ALLIANCE_NAME, "name", text, Protocol::S_ALLIANCE_NAME);
    };
    const auto tag = [&](const char* text) {
        return check(Protocol::C_CHECK_ALLIANCE_TAG, "sname", text, Protocol::S_ALLIANCE_TAG);
    };
    // Twenty letters are the most that pass here, and the one with 21 below is refused. Letters
    // outside ASCII are welcome.
    for (const char* good : {"Crows", "Crows Nest", "Вороны", "abcdefghijklmnopqrst"})
        EXPECT_EQ(name(good), 1) << good;
    // Too short, a blank at the edge, a forbidden sign, doubled or unusual blanks, characters that
    // can't be seen, one letter too many, and a name in use written in small letters.
    for (const char* bad : {"", "ab", " Crows", "Cr;ws", "Crows  Nest", "Crows\u3000Nest", "Crows\u00A0\u00A0Nest",
                            "\u200B\u200B\u200B", "abcdefghijklmnopqrstu", "iron harbor"})
        EXPECT_EQ(name(bad), 0) << bad;
    EXPECT_EQ(tag("CWN"), 1);
    // A tag has exactly three characters without blanks; "irh" is that of the existing alliance
    // IRH in small letters.
    for (const char* bad : {"CW", "CWNS", "C N", "C\u3000N", "C\u00A0N", "irh"})
        EXPECT_EQ(tag(bad), 0) << bad;

    const Value form = json(R"({"name":"Crows Nest","sname":"CWN","symbolId":2,"languageId":1,"lSet":1})");
    // Player 1 has no hall yet; found() puts it up below and the same request succeeds.
    EXPECT_EQ(refusal(one->ask(Protocol::C_CREATE_ALLIANCE, form)), "condition_not_met");
    const auto gold = player("1").stock.gold();
    const auto answers = found(1);
    // The client must hear of its own new alliance before it hears that founding succeeded.
    EXPECT_LT(place(answers, Protocol::S_PLAYER_DATA, "legion"), place(answers, Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS));
    EXPECT_EQ(find(answers, Protocol::S_PLAYER_DATA)["legionright"].toInt(), 5);
    const Value legion = find(answers, Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS)["legion"];
    EXPECT_EQ(legion["icon"].toInt(), 2);
    EXPECT_EQ(legion["member"].toInt(), 1);
    EXPECT_EQ(legion["notice"].toText(), "...");
    EXPECT_EQ(legion["lSet"].toInt(), 1);
    EXPECT_EQ(player("1").stock.gold(), gold + 100);
    EXPECT_EQ(refusal(found()), "already_in_alliance");
    // With a hall of his own, player 2 can only fail because of the name.
    player("2").city.put({1, server::MeetingHall, 5});
    EXPECT_EQ(refusal(two->ask(Protocol::C_CREATE_ALLIANCE, form)), "name_taken");

    stop();
    start();
    EXPECT_EQ(find(one->ask(Protocol::C_ALLIANCE_INFO, uid()), Protocol::S_ALLIANCE_INFO)["legion"]["sname"].toText(), "CWN");
}

TEST_F(Allies, ListsAndSearch)
{
    // In a request num is the page, counted from 1; in the answer it is the number of all hits.
    const auto list = [&](int head, const char* body) { return find(one->ask(head, json(body)), Protocol::S_ALLIANCE_LIST); };
    const Value first = list(Protocol::C_ALLIANCE_LIST, R"({"symbolId":2,"num":1,"size":10})");
    EXPECT_EQ(first["num"].toInt(), 64);
    EXPECT_EQ(first["legions"].size(), 10u);
    EXPECT_EQ(first["legions"][0]["symbolId"].toInt(), 2);
    // 64 alliances at ten a page leave 64 - 60 = 4 for the seventh; a page beyond the end is empty
    // and not refused.
    EXPECT_EQ(list(Protocol::C_ALLIANCE_LIST, R"({"symbolId":2,"num":7,"size":10})")["legions"].size(), 4u);
    EXPECT_EQ(list(Protocol::C_ALLIANCE_LIST, R"({"symbolId":2,"num":9,"size":10})")["legions"].size(), 0u);
    // Part of the name is enough, and upper or lower case makes no difference.
    const Value searched = list(Protocol::C_ALLIANCE_LIST, R"({"symbolId":1,"num":1,"size":10,"name":"iron h"})");
    EXPECT_EQ(searched["num"].toInt(), 1);
    EXPECT_EQ(searched["legions"][0]["sname"].toText(), "IRH");
    EXPECT_FALSE(searched["legions"][0]["leader"].toText().empty());
    const Value recommended = list(Protocol::C_GET_RECOMMEND_ALLIANCES, R"({"symbolId":1})");
    EXPECT_EQ(recommended["legions"].size(), 10u);
    // Here num counts the ten recommended ones, not all 64.
    EXPECT_EQ(recommended["num"].toInt(), 10);
}

TEST_F(Allies, JoiningIsSeenByBoth)
{
    found();
    const auto joined = two->ask(Protocol::C_JOIN_ALLIANCE, uid());
    EXPECT_LT(place(joined, Protocol::S_PLAYER_DATA, "legion"), place(joined, Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS));
    // The member list comes in three forms: "member" for those who are new or changed,
    // "del_member" for one who left, and "list_member" for the whole list.
    EXPECT_EQ(find(one->receive(), Protocol::S_ALLIANCE_MEMBER_LIST)["member"][0]["username"].toText(), "2");
    EXPECT_EQ(find(two->ask(Protocol::C_ALLIANCE_MEMEBER_LIST, uid()), Protocol::S_ALLIANCE_MEMBER_LIST)["list_member"].size(),
              2u);
    EXPECT_TRUE(server->world().areAllies("1", "2"));
    EXPECT_EQ(refusal(two->ask(Protocol::C_JOIN_ALLIANCE, uid())), "already_in_alliance");

    const auto left = two->ask(Protocol::C_QUIT_ALLIANCE, uid());
    // He who leaves is first told that the list has lost a member, then that he has no alliance.
    EXPECT_LT(place(left, Protocol::S_ALLIANCE_MEMBER_LIST, "del_member"), place(left, Protocol::S_PLAYER_DATA, "leftlegion"));
    EXPECT_EQ(find(left, Protocol::S_PLAYER_DATA)["legion"].toText(), "");
    EXPECT_EQ(find(one->receive(), Protocol::S_ALLIANCE_MEMBER_LIST)["del_member"]["username"].toText(), "2");
    EXPECT_FALSE(server->world().areAllies("1", "2"));
    // The id is still that of a living alliance; the request is refused because he is no longer in
    // it.
    EXPECT_EQ(refusal(two->ask(Protocol::C_ALLIANCE_INFO, uid())), "not_in_alliance");
}

TEST_F(Allies, Applications)
{
    found(1);
    EXPECT_EQ(refusal(two->ask(Protocol::C_JOIN_ALLIANCE, uid())), "not_allowed");
    // Applying twice is answered kindly both times, but counts once: the checks below find one
    // applicant.
    for (int again = 0; again < 2; ++again)
        EXPECT_GE(place(two->ask(Protocol::C_ADD_APPLICATION, uid()), Protocol::S_ADD_APPLICATION_OK), 0);
    const auto heard = one->receive();
    EXPECT_EQ(find(heard, Protocol::S_APPLICATION_LIST)["add"]["username"].toText(), "2");
    EXPECT_EQ(find(heard, Protocol::S_MESSANGE_BALL)["apply"].toInt(), 1);
    EXPECT_EQ(find(heard, Protocol::S_ALLIANCE_INFO)["legion"]["applyCount"].toInt(), 1);
    EXPECT_EQ(find(one->ask(Protocol::C_APPLICATION_LIST, json("{}")), Protocol::S_APPLICATION_LIST)["list"].size(), 1u);

    // Type 0 turns applicants down and type 1 lets them in. A name that has not applied is passed
    // over without spoiling the rest.
    one->ask(Protocol::C_PROCESS_APPLICATION, json(R"({"usernames":["2","nobody"],"type":0})"));
    EXPECT_EQ(alliances().of("2"), nullptr);
    // Having been turned down doesn't keep him from applying again.
    two->ask(Protocol::C_ADD_APPLICATION, uid());
    one->receive();
    // The name is given twice, yet he enters once.
    const auto answers = one->ask(Protocol::C_PROCESS_APPLICATION, json(R"({"usernames":["2","2"],"type":1})"));
    EXPECT_EQ(find(answers, Protocol::S_APPLICATION_LIST)["del"][0].toText(), "2");
    EXPECT_EQ(find(answers, Protocol::S_ALLIANCE_MEMBER_LIST)["member"].size(), 1u);
    EXPECT_GE(place(two->receive(), Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS), 0);
}

TEST_F(Allies, WhoeverJoinsHasNoOtherWishes)
{
    found(1);
    two->ask(Protocol::C_ADD_APPLICATION, uid());
    one->receive();
    // He enters another alliance without a request; his application to the first must vanish, and
    // its leader must be told.
    server::membership::enter(*server, *alliances().find("made-IRH"), "2");
    EXPECT_EQ(find(one->receive(), Protocol::S_APPLICATION_LIST)["del"][0].toText(), "2");
}

/// A client keeps its lists over a login and while its player may not approve anybody.
TEST_F(Allies, WhoeverMissedChangesGetsWholeLists)
{
    found(1);
    server::membership::enter(*server, *alliances().of("1"), "2");
    two->receive();
    two.reset();
    // A temporary client, closed at the end of the statement: player 3 exists from here on, but is
    // away.
    Client(server->gamePort()).login("3");
    // Happens while player 2 is offline, so he can't have heard of the applicant as a single
    // "add".
    server::membership::apply(*server, *alliances().of("1"), "3");
    two = std::make_unique<Client>(server->gamePort());
    const auto login = two->login("2");
    EXPECT_EQ(find(login, Protocol::S_ALLIANCE_MEMBER_LIST)["list_member"].size(), 2u);
    // With rank 1 he may not approve anybody and is sent no applications.
    EXPECT_EQ(place(login, Protocol::S_APPLICATION_LIST), -1);
    const auto promoted = one->ask(Protocol::C_CHANGE_RIGHT, json(R"({"userName":"2","right":4})"));
    EXPECT_EQ(refusal(promoted), "");
    // The promotion brings the whole "list", since single changes would build on one that he never
    // had.
    EXPECT_EQ(find(two->receive(), Protocol::S_APPLICATION_LIST)["list"].size(), 1u);
}

TEST_F(Allies, OpeningTheAllianceEndsApplications)
{
    found(1);
    two->ask(Protocol::C_ADD_APPLICATION, uid());
    auto answers = one->ask(Protocol::C_SEND_CHANGEALLIANCE_JOIN, json(R"({"lSet":1})"));
    // Relies on the application list being the last message of the answer. Setting the mode that
    // already holds keeps the applicant.
    EXPECT_EQ(answers.back().body["list"].size(), 1u); // nothing changed for them
    answers = one->ask(Protocol::C_SEND_CHANGEALLIANCE_JOIN, json(R"({"lSet":0})"));
    EXPECT_EQ(answers.back().body["list"].size(), 0u);
    // In an open alliance an application is as good as joining.
    EXPECT_GE(place(two->ask(Protocol::C_ADD_APPLICATION, uid()), Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS), 0);
}

TEST_F(Allies, Disbanding)
{
    unite();
    const auto answers = one->ask(Protocol::C_DISBAND_ALLIANCE, uid());
    // Leader and member hear the same order: first the end of the alliance, then their own
    // leaving.
    for (const auto& heard : {answers, two->receive()})
        EXPECT_LT(place(heard, Protocol::S_ALLIACE_DISBAND), place(heard, Protocol::S_PLAYER_DATA, "leftlegion"));
    stop();
    start();
    EXPECT_EQ(alliances().of("1"), nullptr);
    // The 64 that were there from the start remain.
    EXPECT_EQ(alliances().all().size(), 64u);
}

/// What each rank may do, from the table that the client reads as well.
TEST_F(Allies, RanksAndRights)
{
    // right is a column of the alliancePower table, head and body are the request that it governs.
    struct Action {
        const char* right;
        int head;
        const char* body;
    };
    // The bodies are chosen so that an allowed request finds nothing else to object to: an empty
    // list of applicants, or player 3, who is a plain member in each round.
    const Action actions[] = {
        {"alliance_Approve", Protocol::C_APPLICATION_LIST, "{}"},
        {"alliance_Approve", Protocol::C_PROCESS_APPLICATION, R"({"usernames":[],"type":1})"},
        {"alliance_info", Protocol::C_CHANGE_NOTICE, R"({"notice":"hi"})"},
        {"alliance_joinmode", Protocol::C_SEND_CHANGEALLIANCE_JOIN, R"({"lSet":0})"},
        {"alliance_Power", Protocol::C_CHANGE_RIGHT, R"({"userName":"3","right":1})"},
        {"alliance_Expel", Protocol::C_KICK_MEMEBER, R"({"userName":"3"})"},
        {"alliance_transfer", Protocol::C_TRANSFER, R"({"userName":"3"})"},
        {"alliance_Exit", Protocol::C_QUIT_ALLIANCE, "{}"},
        {"alliance_Dismiss", Protocol::C_DISBAND_ALLIANCE, "{}"},
    };
    Client(server->gamePort()).login("3");
    player("3").city.put({3, server::MeetingHall, 5}); // or he can't lead
    for (int rank = 1; rank <= 5; ++rank)
        for (const Action& action : actions) {
            // Each of the 5 * 9 = 45 rounds has an alliance of its own, because an allowed action
            // may remove a member, change the leader or end the alliance.
            server::Alliance alliance;
            alliance.name = "Test";
            server::membership::found(player("1"), alliance);
            server::Alliance& made = *alliances().of("1");
            for (const char* uid : {"2", "3"})
                server::membership::enter(*server, made, uid);
            server::membership::setRanks(*server, made, {{"2", rank}});
            two->receive();
            // The expectation comes from the table as well, so the test stays right when a right
            // is given to another rank.
            const bool may = server->tables().row("alliancePower", rank)[action.right].toInt() == 1;
            EXPECT_EQ(refusal(two->ask(action.head, json(action.body))), may ? "" : "not_allowed")
                << rank << action.right << action.head;
            // Disbanding may have been the action itself; then there is nothing left to clear
            // away.
            if (server::Alliance* left = alliances().of("1"))
                server::membership::disband(*server, *left);
        }
}

TEST_F(Allies, NobodyActsOnHisEquals)
{
    // Player 2 has rank 4, between the leader with 5 and player 3, who comes in with 1.
    unite(4);
    Client(server->gamePort()).login("3");
    server::membership::enter(*server, *alliances().of("1"), "3");
    const auto ask = [&](int head, const char* body) { return refusal(two->ask(head, json(body))); };
    EXPECT_EQ(ask(Protocol::C_KICK_MEMEBER, R"({"userName":"1"})"), "not_allowed");
    // Looking for himself gives the same answer as a name that isn't there.
    EXPECT_EQ(ask(Protocol::C_KICK_MEMEBER, R"({"userName":"2"})"), "not_found");
    EXPECT_EQ(ask(Protocol::C_KICK_MEMEBER, R"({"userName":"nobody"})"), "not_found");
    // He can't raise anybody to his own rank, nor set one below 1; 3 is the highest he can give.
    EXPECT_EQ(ask(Protocol::C_CHANGE_RIGHT, R"({"userName":"3","right":4})"), "not_allowed");
    EXPECT_EQ(ask(Protocol::C_CHANGE_RIGHT, R"({"userName":"3","right":0})"), "not_allowed");
    EXPECT_EQ(ask(Protocol::C_CHANGE_RIGHT, R"({"userName":"3","right":3})"), "");
    EXPECT_EQ(ask(Protocol::C_KICK_MEMEBER, R"({"userName":"3"})"), ""); // although he is away
    EXPECT_EQ(player("3").profile()["legion"].toText(), "");

    one->receive();
    // The new leader needs a hall too. Once it stands, the same request goes through.
    EXPECT_EQ(refusal(one->ask(Protocol::C_TRANSFER, json(R"({"userName":"2"})"))), "leader_hall");
    player("2").city.put({3, server::MeetingHall, 5});
    const auto answers = one->ask(Protocol::C_TRANSFER, json(R"({"userName":"2"})"));
    // Both ranks change, so two members are reported: the old leader falls to 4 and the new one
    // rises to 5.
    EXPECT_EQ(find(answers, Protocol::S_ALLIANCE_MEMBER_LIST)["member"].size(), 2u);
    EXPECT_EQ(find(answers, Protocol::S_PLAYER_DATA)["legionright"].toInt(), 4);
    EXPECT_EQ(find(two->receive(), Protocol::S_ALLIANCE_MEMBER_LIST)["member"][0]["legionright"].toInt(), 5);
    EXPECT_EQ(alliances().of("1")->leader(), "2");
    one->receive();
    // The item gives player 2 a new name, and the alliance has to show it as its leader's to the
    // others.
    two->ask(Protocol::C_USE_ITEM, json(R"({"id":1017,"num":1,"param":"Bertha"})"));
    EXPECT_EQ(find(one->receive(), Protocol::S_ALLIANCE_INFO)["legion"]["leader"].toText(), "Bertha");
}

/// Two allies; the first builds for 1000 seconds.
class Work : public Allies {
protected:
    void SetUp() override
    {
        Allies::SetUp();
        unite();
        one->ask(Protocol::C_UPBUILD, json(R"({"id":14,"pos":102})"));
        // The remaining time is in milliseconds; the tests reckon in whole seconds.
        total = player("1").jobs.remaining(server::Job::Build) / 1000;
    }
    int left() { return static_cast<int>(player("1").jobs.remaining(server::Job::Build) / 1000); }

    std::int64_t total = 0;
};

TEST_F(Work, IsShortenedByAllies)
{
    // The job is named by the place 102 where it is built, not by the building 14, which comes
    // back as bid.
    const Value request = json(R"({"id":102,"type":1})");
    const auto asked = one->ask(Protocol::C_QUEUE_ADD_HELP, request);
    EXPECT_EQ(find(asked, Protocol::S_BUILD_DATA)["buildscd"][0]["isHelp"].toInt(), 1);
    EXPECT_EQ(find(asked, Protocol::S_ALLIANCE_HELP_LIST)["list_add"].size(), 1u);
    // One request for each job; asking again is refused.
    EXPECT_EQ(refusal(one->ask(Protocol::C_QUEUE_ADD_HELP, request)), "changed_meanwhile");
    EXPECT_GE(place(asked, Protocol::S_ALLIANCE_HELP_REQ), 0);
    const Value entry = find(two->receive(), Protocol::S_ALLIANCE_HELP_LIST)["list_add"][0];
    EXPECT_EQ(entry["bid"].toInt(), 14);
    EXPECT_EQ(entry["max"].toInt(), 10);

    const Value help = json(R"({"id":102,"type":1,"username":"1"})");
    EXPECT_GE(place(two->ask(Protocol::C_QUEUE_HELP, help), Protocol::S_ALLIANCE_ONE_HELP), 0);
    // One help takes 60 seconds off, so 1000 become 940. The end time that the builder is sent
    // below must agree.
    EXPECT_EQ(left(), total - 60);
    EXPECT_EQ(player("2").profile()["selfLoyalty"].toInt(), server::merits::kHelp);
    const auto thanks = one->receive();
    EXPECT_EQ(find(thanks, Protocol::S_ALLIANCE_BE_HELP)["id"].toInt(), 14);
    EXPECT_EQ(find(thanks, Protocol::S_BUILD_DATA)["buildscd"][0]["eTime"].toInt(), total - 60);
    EXPECT_EQ(find(thanks, Protocol::S_ALLIANCE_HELP_LIST)["list_update"][0]["count"].toInt(), 1);
    EXPECT_EQ(refusal(two->ask(Protocol::C_QUEUE_HELP, help)), "changed_meanwhile");
    // He has already helped with this job, so helping with everything finds nothing for him and
    // the time stays.
    two->ask(Protocol::C_QUEUE_HELP_ALL, json("{}"));
    EXPECT_EQ(left(), total - 60);

    // It is over, and nobody is asked any more.
    rt::Loop::get().advance(1e6);
    one->receive();
    two->receive();
    // Both were emptied after the time ran out, so the removal that player 2 hears comes from this
    // request to finish.
    one->ask(Protocol::C_UPBUILD_DONE, json(R"({"pos":102})"));
    EXPECT_EQ(find(two->receive(), Protocol::S_ALLIANCE_HELP_LIST)["list_del"][0]["username"].toText(), "1");
}

TEST_F(Work, IsHelpedWithEverythingAtOnce)
{
    one->ask(Protocol::C_QUEUE_ADD_HELP, json(R"({"id":102,"type":1})"));
    stop(); // requests outlive the server
    start();
    EXPECT_GE(place(two->ask(Protocol::C_QUEUE_HELP_ALL, json("{}")), Protocol::S_ALLIANCE_HELP_ALL), 0);
    // Not an exact number, since the job has been carried over a restart.
    EXPECT_LE(left(), total - 60);
    // What he has helped with is no longer listed for him, while the owner still sees his own
    // request.
    EXPECT_EQ(find(two->login("2"), Protocol::S_ALLIANCE_HELP_LIST)["list"].size(), 0u);
    one->receive();
    EXPECT_EQ(find(one->login("1"), Protocol::S_ALLIANCE_HELP_LIST)["list"].size(), 1u);
    one->receive();
    // Whoever leaves takes his requests with him, and the others are told.
    server::membership::leave(*server, "1");
    EXPECT_EQ(find(two->receive(), Protocol::S_ALLIANCE_HELP_LIST)["list_del"].size(), 1u);
}

/// Whoever begins, is helped and cancels could go on like that for ever.
TEST_F(Work, IsWorthSoMuchADay)
{
    // One full round. Cancelling and building again gives the next round a fresh job, which can be
    // helped with anew. Returns all the loyalty that the helper has so far.
    const auto help = [this] {
        one->ask(Protocol::C_QUEUE_ADD_HELP, json(R"({"id":102,"type":1})"));
        two->ask(Protocol::C_QUEUE_HELP, json(R"({"id":102,"type":1,"username":"1"})"));
        one->ask(Protocol::C_CACEL_BUILDING_QUEUE, json(R"({"pos":102})"));
        one->ask(Protocol::C_UPBUILD, json(R"({"id":14,"pos":102})"));
        return player("2").profile()["selfLoyalty"].toInt();
    };
    EXPECT_EQ(help(), server::merits::kHelp);
    EXPECT_EQ(help(), 2 * server::merits::kHelp);
    // Together with the two rounds this brings the day to its limit or close below it. The rounds
    // that follow may fill it up, but not pass it.
    server->step([this] { server::merits::earnToday(*server, "2", "help", server::merits::kMostADay - 12); });
    for (int again = 0; again < 2; ++again)
        EXPECT_EQ(help(), server::merits::kMostADay);
    EXPECT_EQ(alliances().of("1")->contribution, server::merits::kMostADay);

    // What residents do for a player counts in his day.
    const std::string resident = server::locals::all().front().username;
    server::membership::enter(*server, *alliances().of("1"), resident);
    // The last argument books the resident's work on the day of player 1, and leaves 2 of it.
    server->step([&] { server::merits::earnToday(*server, resident, "help", server::merits::kMostADay - 2, "1"); });
    one->ask(Protocol::C_QUEUE_ADD_HELP, json(R"({"id":102,"type":1})"));
    server->step([this] { EXPECT_TRUE(server->fellows().help(player("1"))); });
    // Player 2's full day, then kMostADay - 2, then the last 2 from the resident's help: twice the
    // limit, however much a help is worth otherwise.
    EXPECT_EQ(alliances().of("1")->contribution, 2 * server::merits::kMostADay);

    // A day in milliseconds, so the limit begins anew.
    rt::Loop::get().advance(86'400'000);
    // With nothing left to help with, this round earns nothing and just sets up a new job for the
    // next one.
    help(); // the job was over
    EXPECT_EQ(help(), server::merits::kMostADay + server::merits::kHelp);
}

TEST_F(Allies, CaravansBringResources)
{
    unite();
    const Value who = json(R"({"username":"2"})");
    // Seconds for one way, hence the factor 1000 wherever the loop is advanced.
    const int way = find(one->ask(Protocol::C_REQ_MARCH_TIME, who), Protocol::S_REQ_MARCH_TIME)["time"].toInt();
    EXPECT_GT(way, 0);
    const auto send = [&](const char* amounts) {
        return one->ask(Protocol::C_ALLIANCE_RESOURCE_HELP, Value::object({{"username", "2"}, {"res", json(amounts)}}));
    };
    EXPECT_EQ(refusal(send("[1,0,0,0,0]")), "condition_not_met"); // without a network centre
    player("1").city.put({8, 12, 1});
    // This building lets 500 units go at a time. The load of 100 and 400 below fills it exactly.
    EXPECT_EQ(refusal(send("[501,0,0,0,0]")), "no_room");
    // Each amount is checked and not just the sum, which is 90 in the second case.
    for (const char* bad : {"[0,0,0,0,0]", "[-10,100,0,0,0]"})
        EXPECT_EQ(refusal(send(bad)), "not_possible") << bad;
    const auto wood = player("1").stock.amount(server::Wood), iron = player("1").stock.amount(server::Iron);
    const auto sent = send("[0,100,0,400,0]"); // food, iron, water, wood, money
    EXPECT_EQ(player("1").stock.amount(server::Wood), wood - 400);
    EXPECT_EQ(player("1").stock.amount(server::Iron), iron - 100);
    const Value march = find(sent, Protocol::S_TROOP_MOVE);
    EXPECT_EQ(march["state"].toInt(), 5);
    EXPECT_FALSE(march.has("ammo"));
    EXPECT_EQ(find(two->receive(), Protocol::S_WATCH)[0]["raidType"].toInt(), 5);
    const Value seen =
        find(one->ask(Protocol::C_SEE_TENT_ARMY, Value::object({{"mid", march["uid"]}})), Protocol::S_SEE_TENT_ARMY);
    // A fifth is lost on the way: 320 of 400 wood, and likewise 80 of 100 iron further down.
    EXPECT_EQ(seen["res"]["wood"].toInt(), 320);

    // With the first caravan still under way these make five, and the sixth is refused.
    for (int i = 2; i <= 5; ++i)
        EXPECT_EQ(refusal(send("[1,0,0,0,0]")), "") << i;
    EXPECT_EQ(refusal(send("[1,0,0,0,0]")), "too_many_marches");

    // Brings the stock up to the present before it is noted. Production may go on during the
    // journey, so the check below asks for at least 80 more.
    player("2").stock.accrue();
    const auto before = player("2").stock.amount(server::Iron);
    rt::Loop::get().advance(way * 1000.0);
    EXPECT_GE(player("2").stock.amount(server::Iron), before + 80);
    // 400 is what arrives, 320 wood and 80 iron, not the 500 that were sent. The four loads of a
    // single unit add nothing to it.
    const int merit = 400 / server::merits::kCaravanUnits;
    EXPECT_EQ(player("1").profile()["selfLoyalty"].toInt(), merit);
    EXPECT_EQ(player("2").profile()["legionContribution"].toInt(), merit);
    EXPECT_EQ(one->receive().back().body["state"].toInt(), 1);
    // The way back takes as long, and then no march of his is left.
    rt::Loop::get().advance(way * 1000.0);
    EXPECT_TRUE(server->world().marches.of("1").empty());

    // The friend has moved meanwhile: nothing was brought, and nothing is due.
    const auto stock = player("1").stock.amount(server::Wood);
    EXPECT_EQ(refusal(send("[0,0,0,500,0]")), "");
    server->step([&] {
        server::World& world = server->world();
        // Starts from his present base, which is taken, and goes along x to the first free place,
        // so he really moves while the caravan is under way.
        server::Place place = server::Resident::of(player("2")).base;
        while (!world.isFree(place))
            ++place.x;
        world.moveBase(player("2"), place);
    });
    // Ten times the way, ample for going there and coming back.
    rt::Loop::get().advance(way * 10'000.0);
    EXPECT_GE(player("1").stock.amount(server::Wood), stock);
    EXPECT_EQ(player("1").profile()["selfLoyalty"].toInt(), merit);
}

TEST_F(Allies, WhatWasWonOutlastsWhatAlliesBuy)
{
    unite();
    const auto give = [this](int gift, int count) {
        server->step([&] {
            for (int i = 0; i < count; ++i)
                server::gifts::give(*server, *alliances().of("1"), gift);
        });
    };
    // The list of player 2 begins with a gift that he won himself; the three of kind 2 that follow
    // take the places 1 to 3.
    server->step([&] { server::gifts::award(player("2"), 1, json(R"([{"id":1101,"num":7}])")); });
    give(2, 3);
    const Value won = player("2").state["gifts"][0], opened = player("2").state["gifts"][3];
    two->ask(Protocol::C_OEPN_GIFT_BOX, Value::object({{"uid", opened["uid"]}}));
    // Compares by uid, because places in the list shift as gifts are dropped.
    const auto holds = [this](const Value& gift) {
        return std::ranges::any_of(player("2").state["gifts"].items(),
                                   [&gift](const Value& one) { return one["uid"].equals(gift["uid"]); });
    };
    const Value better = player("2").state["gifts"][1];
    // 4 + 97 = 101 is one more than the list holds, and the gift that was already opened has to go
    // first.
    give(1, 97);
    EXPECT_FALSE(holds(opened));
    // The size stays at 100, and gifts of kind 1 give way before the better one of kind 2.
    give(1, 200);
    EXPECT_EQ(player("2").state["gifts"].size(), 100u);
    EXPECT_TRUE(holds(better));
    // Now there are enough of its own kind to push out the older one, but not the one that was
    // won.
    give(2, 200);
    EXPECT_FALSE(holds(better));
    EXPECT_TRUE(holds(won));
}

TEST_F(Allies, GiftsForEverybody)
{
    unite();
    const auto list = [](Client& client) {
        return find(client.ask(Protocol::C_GET_ALLIANCE_GIFT_List, json("{}")), Protocol::S_ALLIANCE_GIFT_LIST);
    };
    const auto buy = [&] { one->ask(Protocol::C_BUY_ITEM, json(R"({"id":1201,"num":1,"useNow":0})")); };
    buy(); // 10 fuel are too little, 20 are enough
    EXPECT_TRUE(find(two->receive(), Protocol::S_ALLIANCE_GIFT_NOTICE).isNull());
    buy();
    const auto heard = two->receive();
    EXPECT_EQ(find(heard, Protocol::S_ALLIANCE_GIFT_NOTICE)["gid"].toInt(), 1);
    EXPECT_EQ(find(heard, Protocol::S_ALLIANCE_INFO)["legion"]["gift"].toInt(), 1);
    const Value gift = list(*two)["list"][0];
    EXPECT_EQ(gift["time"].toInt(), 86400);
    EXPECT_EQ(gift["gift"]["item"][1]["num"].toInt(), 2);

    const int had = player("2").items.count(1101);
    const Value uid = Value::object({{"uid", gift["uid"]}});
    // A gift that is neither opened nor expired can't be cleared away.
    EXPECT_EQ(find(two->ask(Protocol::C_CLAER_GIFT, uid), Protocol::S_ALLIANCE_GIFT_LIST)["clear"].size(), 0u);
    EXPECT_EQ(find(two->ask(Protocol::C_OEPN_GIFT_BOX, uid), Protocol::S_ALLIANCE_GIFT_LIST)["gexp"].toInt(), 60);
    EXPECT_EQ(player("2").items.count(1101), had + 2);
    EXPECT_EQ(refusal(two->ask(Protocol::C_OEPN_GIFT_BOX, uid)), "not_found");
    EXPECT_EQ(find(one->receive(), Protocol::S_ALLIANCE_GIFT_LIST)["glv"].toInt(), 1);
    // Each member has his own copy with its own uid. Two openings of 60 make 120; the first level
    // takes 100, so level 2 begins with 20.
    const auto opened = one->ask(Protocol::C_OEPN_GIFT_BOX, Value::object({{"uid", list(*one)["list"][0]["uid"]}}));
    EXPECT_EQ(find(opened, Protocol::S_ALLIANCE_GIFT_LIST)["glv"].toInt(), 2);
    EXPECT_EQ(find(opened, Protocol::S_ALLIANCE_GIFT_LIST)["gexp"].toInt(), 20);

    // Another 20 fuel bring a second gift, now under level 2.
    buy();
    buy();
    two->receive();
    EXPECT_EQ(list(*two)["list"][1]["gift"]["item"][0]["num"].toInt(), 5); // of the new level
    rt::Loop::get().advance(86'400'000.0);
    EXPECT_EQ(list(*two)["list"][1]["status"].toInt(), 3);
    // Without a uid everything finished goes: the opened gift and the one that expired after its
    // day.
    EXPECT_EQ(find(two->ask(Protocol::C_CLAER_GIFT, json("{}")), Protocol::S_ALLIANCE_GIFT_LIST)["clear"].size(), 2u);
}

// Members buy for themselves with loyalty, while stocking the store is paid from the contribution
// of the whole alliance. Both helpers return the key of the refusal, "" when it went through.
class Store : public Allies {
protected:
    void SetUp() override
    {
        Allies::SetUp();
        unite();
    }
    std::string buy(Client& client, int goods, int number)
    {
        return refusal(client.ask(Protocol::C_AllianceStoreBuy, Value::object({{"shop_id", goods}, {"num", number}})));
    }
    std::string stock(Client& client, int goods, int number)
    {
        return refusal(client.ask(Protocol::C_AllianceStoreAdded, Value::object({{"shop_id", goods}, {"num", number}})));
    }
    int loyalty(const char* uid) { return player(uid).profile()["selfLoyalty"].toInt(); }
    int contribution() { return alliances().of("1")->contribution; }
    Value records(const char* type)
    {
        // The goods are named for each type of record, but the purchase of goods 1 is listed all
        // the same.
        return find(one->ask(Protocol::C_AlliancerRecordList, Value::object({{"type", type}, {"shop_id", 2}})),
                    Protocol::S_AlliancerRecordList)["list"];
    }
};

TEST_F(Store, TheServerKnowsPricesAndRights)
{
    // First the loyalty of the player, then the contribution to the alliance.
    server->step([&] { server::merits::earn(player("1"), 100, 100); });
    EXPECT_EQ(find(two->receive(), Protocol::S_PLAYER_DATA)["legionContribution"].toInt(), 100); // it is everybody's

    EXPECT_EQ(stock(*two, 2, 1), "not_allowed");
    // What stocking and buying answer for the same goods and number. A null skips the purchase:
    // one piece of goods 1 would really be sold and spoil the sums. Four of goods 2 would cost 120
    // of 100 contribution, eleven of goods 1 would cost 110 of 100 loyalty, and two thousand
    // million pieces at 10 are beyond 32 bits.
    const struct {
        int goods, number;
        const char* stocked;
        const char* bought;
    } refused[] = {{1, 1, "not_possible", nullptr},
                   {9, 1, "not_found", "not_found"},
                   {2, 0, "not_possible", "not_possible"},
                   {2, -1, "not_possible", "not_possible"},
                   {2, 4, "not_enough_contribution", "store_sold_out"},
                   {2, 301, "not_possible", "store_sold_out"},
                   {1, 11, "not_possible", "not_enough_loyalty"},
                   {1, 2'000'000'000, "not_possible", "store_sold_out"}};
    for (const auto& each : refused) {
        EXPECT_EQ(stock(*one, each.goods, each.number), each.stocked) << each.goods << " x " << each.number;
        if (each.bought) {
            EXPECT_EQ(buy(*one, each.goods, each.number), each.bought) << each.goods << " x " << each.number;
        }
    }
    // The refused orders have cost nothing.
    EXPECT_EQ(contribution(), 100);
    EXPECT_EQ(loyalty("1"), 100);

    const int had = player("1").items.count(1101);
    EXPECT_EQ(stock(*one, 2, 3), "");
    EXPECT_EQ(buy(*one, 1, 4), "");
    // Three of goods 2 at 30 leave 10 of 100 contribution, and four of goods 1 at 10 leave 60
    // loyalty. Goods 1 can be bought although nobody can stock them.
    EXPECT_EQ(contribution(), 10);
    EXPECT_EQ(loyalty("1"), 60);
    EXPECT_EQ(player("1").items.count(1101), had + 4);

    stop();
    start();
    const Value store = find(two->ask(Protocol::C_AllianceStore, Value()), Protocol::S_AllianceStore);
    EXPECT_EQ(store["cur_loyalty"].toInt(), 0);
    EXPECT_EQ(store["list"][1]["count"].toInt(), 3);
    EXPECT_EQ(records("buy_item")[0]["item_id"].toInt(), 1101);
    EXPECT_EQ(records("contribution")[0]["contribution"].toInt(), 100);
}

TEST_F(Store, OneOfTwoGetsTheLastPiece)
{
    server->step([&] {
        // The 30 contribution pay for exactly one piece of goods 2, and each player has enough
        // loyalty to buy it.
        server::merits::earn(player("1"), 50, 30);
        server::merits::earn(player("2"), 50, 0);
    });
    stock(*one, 2, 1);
    two->receive();
    const Value order = json(R"({"shop_id":2,"num":1})");
    // Both orders are sent before either answer is read. Who wins is left open.
    one->send(Protocol::C_AllianceStoreBuy, order);
    two->send(Protocol::C_AllianceStoreBuy, order);
    const auto first = one->receive(), second = two->receive();
    const auto& winner = refusal(first).empty() ? first : second;
    // Joining both keys shows that exactly one was refused, whichever it was.
    EXPECT_EQ(refusal(first) + refusal(second), "store_sold_out");
    // Of 50 + 50 the price of 40 was paid once.
    EXPECT_EQ(loyalty("1") + loyalty("2"), 60);
    for (const auto& heard : {first, second}) {
        const int told = place(heard, Protocol::S_MESSANGE_BALL, "shop_id");
        ASSERT_GE(told, 0);
        EXPECT_EQ(heard[static_cast<std::size_t>(told)].body["count"].toInt(), 0);
    }
    // The buyer learns that the store is empty before his purchase is confirmed.
    EXPECT_LT(place(winner, Protocol::S_MESSANGE_BALL, "shop_id"), place(winner, Protocol::S_AllianceStoreBuy));
}

TEST_F(Store, MembersMarkWhatTheyWant)
{
    // Works as a switch: a second call by the same member takes the mark back, which is answered
    // with op 0.
    const auto mark = [](Client& client) {
        return find(client.ask(Protocol::C_AllianceStoreGoodsCollect, json(R"({"shop_id":2})")),
                    Protocol::S_AllianceStoreGoodsCollect);
    };
    mark(*one);
    // Puts two seconds between the marks, so that the order of the records is certain.
    rt::Loop::get().advance(2000);
    EXPECT_EQ(mark(*two)["count"].toInt(), 2);
    ASSERT_EQ(records("favorite").size(), 2u);
    // Rank 1 is player 2, who marked last; the leader comes after him.
    EXPECT_EQ(records("favorite")[0]["legionright"].toInt(), 1); // the latest first
    EXPECT_EQ(mark(*one)["op"].toInt(), 0);
    const Value goods = find(two->ask(Protocol::C_AllianceStoreGoodsList, Value()), Protocol::S_AllianceStoreGoodsList);
    EXPECT_EQ(goods["list"].size(), 1u);
    EXPECT_EQ(goods["list"][0]["favorite"].toInt(), 1);
    EXPECT_EQ(goods["list"][0]["is_favorite"].toInt(), 1);
    // The mark of a member who leaves goes with him.
    two->ask(Protocol::C_QUIT_ALLIANCE, Value::object());
    EXPECT_EQ(records("favorite").size(), 0u);
}

TEST_F(Allies, ResidentsLiveInTheAlliance)
{
    // Has to be set before the restart, and the alliance is founded after it, so that residents
    // can find it.
    fellows = true;
    stop();
    start();
    found(1);
    rt::Loop::get().advance(30'000);
    // Within half a minute a resident has applied of his own accord.
    const Value applicant = find(one->receive(), Protocol::S_APPLICATION_LIST)["add"];
    ASSERT_TRUE(applicant["username"].toText().starts_with("local:"));
    one->ask(Protocol::C_PROCESS_APPLICATION, Value::object({{"usernames", Value::list({applicant["username"]})}, {"type", 1}}));
    EXPECT_TRUE(server->world().areAllies("1", applicant["username"].toText()));

    one->ask(Protocol::C_UPBUILD, json(R"({"id":14,"pos":102})"));
    one->ask(Protocol::C_QUEUE_ADD_HELP, json(R"({"id":102,"type":1})"));
    rt::Loop::get().advance(60'000);
    const auto soon = one->receive();
    EXPECT_EQ(find(soon, Protocol::S_ALLIANCE_BE_HELP)["role"].toText(), applicant["role"].toText());
    // Residents also ask for help themselves: some message must add a request by the one who was
    // let in.
    EXPECT_TRUE(std::any_of(soon.begin(), soon.end(), [&applicant](const auto& message) {
        return message.body["list_add"][0]["username"].equals(applicant["username"]);
    }));

    const int had = player("1").stock.amount(server::Food);
    // Twenty minutes, in which a gift and a march towards the player have to turn up.
    rt::Loop::get().advance(1'200'000);
    const auto heard = one->receive();
    EXPECT_GE(place(heard, Protocol::S_ALLIANCE_GIFT_NOTICE), 0);
    EXPECT_GE(place(heard, Protocol::S_WATCH), 0);
    EXPECT_GT(player("1").stock.amount(server::Food), had);

    // He who applies to residents is let in.
    const auto& all = alliances().all();
    // Any alliance but a1 that takes applications will do; the player's own request is then
    // answered by its residents within two minutes.
    const auto closed =
        std::find_if(all.begin(), all.end(), [](const auto& one) { return one.first != "a1" && one.second.byApplication; });
    two->ask(Protocol::C_ADD_APPLICATION, Value::object({{"uid", closed->first}}));
    rt::Loop::get().advance(120'000);
    EXPECT_EQ(player("2").profile()["legion"].toText(), closed->first);
}

} // namespace
