/*
 * Checks how players talk and make friends: open, alliance and private lines, chat rooms,
 * blocking, new names, and the residents whom the server itself plays. A test sends requests as
 * one client and then looks at what has come to the others. receive() hands over what has arrived
 * since the last time, so the tests clear it with hear() before a step whose messages they want to
 * see alone. Silence is checked as well as speech: many expectations are that somebody got
 * nothing.
 */
#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Player.h"
#include "localserver/social/Friends.h"
#include "localserver/social/Neighbours.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "protocol/Mail.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;
namespace friends = server::friends;

namespace {

/// Three players who are there.
class Talks : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        // The tables are written to a temporary folder before the server starts from it, so these
        // tests don't need the packed content.
        writeTables(folder.path);
        server = server::LocalServer::start({.application = folder.path, .raids = false, .fellows = false});
        for (const char* uid : {"1", "2", "3"}) {
            clients.push_back(std::make_unique<Client>(server->gamePort()));
            clients.back()->login(uid);
        }
        // Logging in brings messages, also about the players who come later. They are dropped
        // here, so that a test begins with nothing waiting.
        hear();
    }
    void TearDown() override
    {
        // The connections are closed first, while the server is still there.
        clients.clear();
        stopAndCheck(server);
    }

    // Players are counted from 1, as their uids are, so client(1) is the first in the list. After
    // a pop_back the last number can't be used any more.
    Client& client(int number) { return *clients[static_cast<std::size_t>(number - 1)]; }
    server::Player& player(int number) { return *server->player(std::to_string(number)); }
    // The body has to be valid JSON, since the result of reading it is taken without a check.
    std::vector<Message> ask(int who, int head, const char* body) { return client(who).ask(head, rt::json::read(body).value()); }
    void hear()
    {
        for (const auto& each : clients)
            each->receive();
    }
    void befriend(int one, int other)
    {
        client(one).ask(Protocol::C_ADD_FRIEND, names({other}));
        // The answer names the one who asked, and type 1 accepts.
        Value answer = names({one});
        answer.set("type", 1);
        client(other).ask(Protocol::C_PROCESS_REQUEST, answer);
        hear();
    }
    static Value names(std::initializer_list<int> players)
    {
        Value list = Value::list();
        for (const int player : players)
            list.push(std::to_string(player));
        // The numbers become uids in text: {2, 3} gives usernames of "2" and "3". Several requests
        // take this same form.
        return Value::object({{"usernames", list}});
    }

    // Declared before the server and the clients, so it is destroyed after them and the files
    // outlive the server that uses them.
    TempFolder folder;
    Ref<server::LocalServer> server;
    std::vector<std::unique_ptr<Client>> clients;
};

TEST_F(Talks, ALineReachesThoseWhomItIsForAndNamesItsRealSender)
{
    // The body claims another sender and an svip of 99. The checks below find the player's own
    // name and 1, so the server fills in these fields itself.
    ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"Hi <b>all</b> 🙂","to":"","sender":"The President","svip":99})");
    const Value line = find(client(2).receive(), Protocol::S_CHAT_MSG)[0];
    EXPECT_EQ(line["msg"].toText(), "Hi <b>all</b> 🙂");
    EXPECT_EQ(line["senderusername"].toText(), "1");
    EXPECT_EQ(line["sender"].toText(), player(1).profile()["role"].toText());
    EXPECT_EQ(line["svip"].toInt(), 1);

    // The doubled backslash leaves the escape for the JSON reader, which makes a wide space or one
    // of no width out of it. Such a line is as empty as one of plain spaces.
    for (const char* blank : {"", "   ", "\\u3000 ", "\\u200b"})
        EXPECT_EQ(refusal(ask(1, Protocol::C_CHAT_SPEAK, (std::string(R"({"chinnal":0,"msg":")") + blank + "\"}").c_str())),
                  "chat_empty");
    // The joined text is a temporary that lives until the whole call has ended, so the pointer
    // stays valid while ask() reads it.
    EXPECT_EQ(refusal(ask(1, Protocol::C_CHAT_SPEAK, (R"({"chinnal":0,"msg":")" + std::string(257, 'x') + "\"}").c_str())),
              "chat_too_long");
    // Channel 0 is for everybody, 1 for the alliance and 2 for one friend. Player 1 has neither an
    // alliance nor a friend yet, so both lines are refused.
    EXPECT_EQ(refusal(ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":1,"msg":"Hi"})")), "not_in_alliance");
    EXPECT_EQ(refusal(ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":2,"msg":"Hi","to":"2"})")), "not_friends");
    // Covers all the refused lines at once: player 2 took the greeting out before, and nothing has
    // come since.
    EXPECT_TRUE(find(client(2).receive(), Protocol::S_CHAT_MSG).isNull());

    server->step([this] {
        server::membership::found(player(1), {.name = "Us", .tag = "US"});
        server::membership::enter(*server, *server->alliances().of("1"), "2");
    });
    // Drops what entering an alliance sends, so that only the next line is heard.
    hear();
    ask(2, Protocol::C_CHAT_SPEAK, R"({"chinnal":1,"msg":"Tonight"})");
    EXPECT_EQ(find(client(1).receive(), Protocol::S_CHAT_MSG)[0]["slegionTap"].toText(), "US");
    EXPECT_TRUE(find(client(3).receive(), Protocol::S_CHAT_MSG).isNull());

    // Player 3 enters after the line was said and still gets it, so the alliance's earlier lines
    // are sent to whoever joins.
    server->step([this] { server::membership::enter(*server, *server->alliances().of("1"), "3"); });
    EXPECT_EQ(find(client(3).receive(), Protocol::S_CHAT_MSG)[0]["msg"].toText(), "Tonight"); // what he comes into

    // Both channels come in one message at the next login.
    const Value lines = find(client(1).login("1"), Protocol::S_CHAT_MSG);
    // ASSERT, because the second line is read next. The two are the greeting and the alliance's
    // line, in this order; the refused ones weren't kept.
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[1]["msg"].toText(), "Tonight");
}

/// Only a client of somebody's own making sends these: the game's fields don't take them.
TEST_F(Talks, ALineStaysOne)
{
    const auto said = ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"Up\n\n\n\tand down\u2028"})");
    // Three line breaks and a tab become four spaces, and the line separator at the end becomes
    // one more. Characters are replaced one by one: spaces aren't joined, nor is the end cut.
    EXPECT_EQ(find(said, Protocol::S_CHAT_MSG)[0]["msg"].toText(), "Up    and down ");
    // With a mark of no width and one that turns the direction of writing, there is still nothing
    // to see, so the line counts as empty.
    EXPECT_EQ(refusal(ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"\n\u200B\u202E\u3000"})")), "chat_empty");
}

TEST_F(Talks, FriendsAreAskedAcceptedPinnedAndLeft)
{
    // One request can go to several players. The answer to the asker is a success, and each of
    // those asked finds a request of his own.
    EXPECT_FALSE(find(client(1).ask(Protocol::C_ADD_FRIEND, names({2, 3})), Protocol::S_ADDFRIEND_SUCCESS).isNull());
    const auto asked = client(2).receive();
    EXPECT_EQ(find(asked, Protocol::S_REQUEST_LIST)["add"]["name"].toText(), "1");
    EXPECT_EQ(find(asked, Protocol::S_FRIENDREQUEST_NOTICE)["type"].toInt(), 1);
    client(1).ask(Protocol::C_ADD_FRIEND, names({2})); // again
    // A repeated request isn't shown a second time, though it isn't refused aloud here.
    EXPECT_TRUE(find(client(2).receive(), Protocol::S_REQUEST_LIST).isNull());

    // Who asks back is a friend at once.
    const auto accepted = client(2).ask(Protocol::C_ADD_FRIEND, names({1}));
    EXPECT_EQ(find(accepted, Protocol::S_FRIEND_LIST)["add"][0]["username"].toText(), "1");
    EXPECT_EQ(find(client(1).receive(), Protocol::S_FRIEND_LIST)["add"][0]["isonline"].toInt(), 1);
    // Accepting takes only names that really asked: of the two given, just player 1 becomes a
    // friend. Otherwise anybody could make himself a friend of anybody.
    ask(3, Protocol::C_PROCESS_REQUEST, R"({"usernames":["1","2"],"type":1})"); // the second never asked
    EXPECT_TRUE(friends::are(player(3), "1"));
    EXPECT_FALSE(friends::are(player(3), "2"));
    hear();

    // Player 2 was the first friend, so player 3 can only lead the list because he was pinned.
    ask(1, Protocol::C_TOP_PLAYER, R"({"username":"3"})");
    const Value list = find(ask(1, Protocol::C_FRIEND_LIST, "{}"), Protocol::S_FRIEND_LIST)["list"];
    EXPECT_EQ(list[0]["username"].toText(), "3");
    // Destroys player 3's connection; from here on there are only clients 1 and 2. Friends are
    // told that he is no longer online.
    clients.pop_back();
    EXPECT_EQ(find(client(1).receive(), Protocol::S_FRIEND_LIST)["update"]["isonline"].toInt(), 0);

    client(2).ask(Protocol::C_FRIEND_DELETE, names({1}));
    const auto left = client(1).receive();
    EXPECT_EQ(find(left, Protocol::S_FRIEND_LIST)["del"][0].toText(), "2");
    // The one who is left is told too: type 3 says so, where type 1 announced a request.
    EXPECT_EQ(find(left, Protocol::S_FRIENDREQUEST_NOTICE)["type"].toInt(), 3);

    // The space in front and the capitals don't keep the text from matching. Two players are
    // found, though one of the three is no longer online.
    const Value found = find(ask(1, Protocol::C_SEARCH_FRIEND, R"({"toRole":" PLAYER"})"), Protocol::S_SEARCH_LIST);
    ASSERT_EQ(found.size(), 2u);
    EXPECT_EQ(found[0]["username"].toText(), "2");
    // An empty text finds nobody, rather than everybody.
    EXPECT_EQ(find(ask(1, Protocol::C_SEARCH_FRIEND, R"({"toRole":""})"), Protocol::S_SEARCH_LIST).size(), 0u);
}

TEST_F(Talks, PrivateTalksBelongToBothAndStayUnreadUntilOpened)
{
    // Private lines are for friends only, so the test has to start with this.
    befriend(1, 2);
    ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":2,"msg":"Psst","to":"2"})");
    const auto heard = client(2).receive();
    EXPECT_EQ(find(heard, Protocol::S_PRIVATE_CHAT)["Chatnew"]["msg"].toText(), "Psst");
    // To be told of a line isn't to have read it. Only opening the talk, below, turns read from 0
    // to 1.
    EXPECT_EQ(find(heard, Protocol::S_CHATPLAYER_LIST)["add"]["read"].toInt(), 0);
    EXPECT_TRUE(find(client(3).receive(), Protocol::S_PRIVATE_CHAT).isNull());

    const auto opened = ask(2, Protocol::C_PRIVATECHAT_LIST, R"({"username":"1"})");
    EXPECT_EQ(find(opened, Protocol::S_PRIVATE_CHAT)["Chatlist"].size(), 1u);
    // Opening the talk also reports the change, so the list that the client shows can be corrected
    // without asking for it anew.
    EXPECT_EQ(find(opened, Protocol::S_CHATPLAYER_LIST)["update"][0].toText(), "1");
    EXPECT_EQ(find(ask(2, Protocol::C_PRIVATECHAT_PLAYERLIST, "{}"), Protocol::S_CHATPLAYER_LIST)["list"][0]["read"].toInt(), 1);

    // One forgets it, the other doesn't.
    client(2).ask(Protocol::C_DELETE_PRIVATECHAT_PLAYERLIST, names({1}));
    // The talk is kept for each side on its own: the one who deleted it finds 0 lines, and the
    // other still has 1.
    EXPECT_EQ(find(ask(2, Protocol::C_PRIVATECHAT_LIST, R"({"username":"1"})"), Protocol::S_PRIVATE_CHAT)["Chatlist"].size(), 0u);
    EXPECT_EQ(find(ask(1, Protocol::C_PRIVATECHAT_LIST, R"({"username":"2"})"), Protocol::S_PRIVATE_CHAT)["Chatlist"].size(), 1u);
}

TEST_F(Talks, ABlockedPlayerIsNotHeardAnywhere)
{
    befriend(1, 2);
    befriend(1, 3);
    befriend(2, 3);
    // Player 3 makes the room, so that players 1 and 2 are both in it without either owning it.
    // Only friends can be invited, hence the three friendships.
    ask(3, Protocol::C_CREATE_CHATROOM, R"({"name":"Ours","members":["1","2"]})");
    ask(2, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"Before"})");
    ask(2, Protocol::C_CHAT_SPEAK, R"({"chinnal":2,"msg":"Psst","to":"1"})");
    // What was said before the block is cleared away here, so that anything found later was sent
    // after it.
    hear();
    const auto blocked = ask(1, Protocol::C_ADD_BLACK, R"({"username":"2"})");
    EXPECT_EQ(find(blocked, Protocol::S_BLACK_LIST)["add"]["username"].toText(), "2");
    // Blocking ends the friendship and removes the private talk in the same step, and the one who
    // blocks is told of each.
    EXPECT_EQ(find(blocked, Protocol::S_FRIEND_LIST)["del"][0].toText(), "2");
    EXPECT_EQ(find(blocked, Protocol::S_CHATPLAYER_LIST)["del"][0].toText(), "2");

    ask(2, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"After"})");
    // The id is that of the only room made in this test. Player 2 may still speak there, but
    // player 1 must not hear it.
    ask(2, Protocol::C_SEND_CHATROOM_MSG, R"({"uid":"0000000001","info":"After"})");
    EXPECT_EQ(refusal(ask(2, Protocol::C_CHAT_SPEAK, R"({"chinnal":2,"msg":"After","to":"1"})")), "not_friends");
    client(2).ask(Protocol::C_ADD_FRIEND, names({1}));
    const Value letter = Value::object({{"toRole", player(1).profile()["role"]}, {"subject", "After"}, {"body", "all"}});
    // The sender gets the usual answer for a letter, so he can't tell from it that he is blocked.
    // The loop below checks that no letter came.
    EXPECT_EQ(refusal(client(2).ask(Protocol::C_SEND_MAIL, letter)), "mail_sent");
    const auto heard = client(1).receive();
    // The five ways in which player 2 has just tried to be heard: open chat, room, private line,
    // request and letter.
    for (const int head : {Protocol::S_CHAT_MSG, Protocol::S_RECEIVE_CHATROOM_MSG, Protocol::S_PRIVATE_CHAT,
                           Protocol::S_REQUEST_LIST, Protocol::S_NEW_MAIL})
        EXPECT_TRUE(find(heard, head).isNull()) << head;
    // The block holds for player 1 alone; for the others player 2 talks as before.
    EXPECT_FALSE(find(client(3).receive(), Protocol::S_CHAT_MSG).isNull());
    // Even the line from before the block is missing, so lines are left out when they are sent to
    // this player and not only when they are said.
    EXPECT_TRUE(find(client(1).login("1"), Protocol::S_CHAT_MSG).isNull()); // nor later
    EXPECT_EQ(refusal(client(1).ask(Protocol::C_ADD_FRIEND, names({2}))), "friend_blocked");

    client(1).ask(Protocol::C_DELETE_BLACK, names({2}));
    // Both "Before" and "After" are there again: a block hides lines and doesn't delete them, so
    // lifting it brings them back.
    EXPECT_EQ(find(client(1).login("1"), Protocol::S_CHAT_MSG).size(), 2u);

    // Whoever is blocked can't accept what he was asked before.
    client(1).ask(Protocol::C_ADD_FRIEND, names({2}));
    // The block comes after the request and has to cancel it. If the request still counted, the
    // acceptance that follows would make them friends.
    ask(1, Protocol::C_ADD_BLACK, R"({"username":"2"})");
    ask(2, Protocol::C_PROCESS_REQUEST, R"({"usernames":["1"],"type":1})");
    EXPECT_FALSE(friends::are(player(1), "2"));
}

TEST_F(Talks, RoomsHaveMembersAndAnOwner)
{
    // Player 2 is a friend of both, but 1 and 3 aren't friends. The first refusal and the later
    // invitation depend on this.
    befriend(1, 2);
    befriend(2, 3);
    EXPECT_EQ(refusal(ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":"Ours","members":["3"]})")), "room_nobody"); // no friend
    EXPECT_EQ(refusal(ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":" ","members":["2"]})")), "room_name");
    ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":"Ours","members":["2"]})");
    const auto invited = client(2).receive();
    const Value room = find(invited, Protocol::S_CHATROOM_DATA)["chatRoomList"][0];
    EXPECT_EQ(room["master"].toText(), player(1).profile()["role"].toText());
    // Only one member was named, and the room has two, as the owner counts among them.
    EXPECT_EQ(room["members"].size(), 2u);
    EXPECT_EQ(find(invited, Protocol::S_CHATROOM_INVITE)["members"][0]["username"].toText(), "2");
    // Builds a request about this room with one more field. Quitting and dismissing need no other
    // field, so they pass an empty key and an empty value.
    const auto request = [&room](const char* key, const Value& value) {
        return Value::object({{"uid", room["uid"]}, {key, value}});
    };

    // Player 2 doesn't own the room but can bring in his own friend, whom player 1 couldn't have
    // invited. That he has really joined is shown by his line reaching player 1.
    client(2).ask(Protocol::C_CHATROOM_INVITE, request("members", Value::list({"3"})));
    client(3).ask(Protocol::C_SEND_CHATROOM_MSG, request("info", "Hello"));
    EXPECT_EQ(find(client(1).receive(), Protocol::S_RECEIVE_CHATROOM_MSG)["info"][0]["msg"].toText(), "Hello");
    // The room is kept by the server and not by the connection: it comes with the player's data
    // after a new login, and its history still has the line.
    EXPECT_EQ(find(client(2).login("2"), Protocol::S_PLAYER_DATA)["chatroom"].size(), 1u);
    EXPECT_EQ(find(ask(2, Protocol::C_CHATROOM_HISTORY_MSG, R"({"page":0})"), Protocol::S_RECEIVE_CHATROOM_MSG)["info"].size(),
              1u);

    // Only the owner sends others away.
    EXPECT_EQ(refusal(client(2).ask(Protocol::C_CHATROOM_KICKOUT, request("members", Value::list({"3"})))), "not_allowed");
    client(1).ask(Protocol::C_CHATROOM_KICKOUT, request("members", Value::list({"3"})));
    EXPECT_EQ(find(client(3).receive(), Protocol::S_CHATROOM_KICKOUT)["members"][0]["username"].toText(), "3");
    // For somebody who was sent away the room is as good as gone, and he gets the same answer as
    // if it didn't exist.
    EXPECT_EQ(refusal(client(3).ask(Protocol::C_SEND_CHATROOM_MSG, request("info", "Still here"))), "room_gone");

    // The owner leaves and the room stays. Ownership passes to player 2, the only one left, or he
    // couldn't dismiss it next.
    client(1).ask(Protocol::C_CHATROOM_QUIT, request("", {}));
    const auto left = client(2).receive();
    EXPECT_EQ(find(left, Protocol::S_CHATROOM_QUIT)["member"].toText(), "1");
    client(2).ask(Protocol::C_CHATROOM_DISMISS, request("", {})); // now his own
    EXPECT_EQ(find(ask(2, Protocol::C_CHATROOM_DATA, "{}"), Protocol::S_CHATROOM_DATA)["chatRoomList"].size(), 0u);

    // Player 1 has left the first room, so he starts from none. With five of his own, the sixth is
    // refused.
    for (int i = 0; i < 5; ++i)
        ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":"More","members":["2"]})");
    EXPECT_EQ(refusal(ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":"More","members":["2"]})")), "room_most");
}

/// Letters are addressed by names, and a name tells who owns a room.
TEST_F(Talks, ANewNameIsSeenWhereTheOldOneStood)
{
    befriend(1, 2);
    // Leaves the old name in a chat line, a room and a letter before it changes, so that each can
    // be looked up afterwards.
    ask(1, Protocol::C_CHAT_SPEAK, R"({"chinnal":0,"msg":"Hello"})");
    ask(1, Protocol::C_CREATE_CHATROOM, R"({"name":"Ours","members":["2"]})");
    // The text ends inside the open quotes of toRole; the name and the closing quote are added on
    // the next line.
    const std::string letter = R"({"subject":"Hello","body":"","toRole":")";
    client(1).ask(Protocol::C_SEND_MAIL, rt::json::read(letter + player(2).profile()["role"].toText() + "\"}").value());
    hear();
    player(1).items.add(1017, 1);
    // Using the item with a name as its parameter gives the player that name. The spaces around it
    // are cut off, as the checks below compare it without them.
    const auto own = ask(1, Protocol::C_USE_ITEM, R"({"id":1017,"num":1,"param":" Somebody "})");
    EXPECT_EQ(find(own, Protocol::S_CHATROOM_DATA)["chatRoomList"][0]["master"].toText(), "Somebody");

    const auto told = client(2).receive();
    // The friend's client is told without asking, so the new name appears in his list and in the
    // room at once.
    EXPECT_EQ(find(told, Protocol::S_FRIEND_LIST)["list"][0]["role"].toText(), "Somebody");
    EXPECT_EQ(find(told, Protocol::S_CHATROOM_DATA)["chatRoomList"][0]["master"].toText(), "Somebody");
    // The letter was sent under the old name and now shows the new one, so an answer to it still
    // finds its addressee.
    EXPECT_EQ(find(ask(2, Protocol::C_MAIL_LIST, R"({"type":1})"), Protocol::S_MAIL_LIST)[0]["fromRole"].toText(), "Somebody");
    // Or his own lines would look like another's.
    EXPECT_EQ(find(client(1).login("1"), Protocol::S_CHAT_MSG)[0]["sender"].toText(), "Somebody");
}

TEST_F(Talks, ResidentsTalkAnswerAndMakeFriends)
{
    // A neighbour played by the server, though fellows is off in this fixture: he still answers
    // whoever turns to him.
    const std::string neighbour = server::locals::all().front().username;
    client(1).ask(Protocol::C_ADD_FRIEND, Value::object({{"usernames", Value::list({neighbour})}}));
    client(1).login("1"); // a lost connection doesn't matter
    // The clock is moved 30 seconds on by hand, as the neighbour takes a while to accept. Nothing
    // is really waited for.
    rt::Loop::get().advance(30'000);
    EXPECT_TRUE(friends::are(player(1), neighbour));
    client(1).receive();
    client(1).ask(Protocol::C_CHAT_SPEAK, Value::object({{"chinnal", 2}, {"msg", "Hello"}, {"to", neighbour}}));
    rt::Loop::get().advance(30'000);
    const Value answer = find(client(1).receive(), Protocol::S_PRIVATE_CHAT)["Chatnew"];
    EXPECT_EQ(answer["senderusername"].toText(), neighbour);
    // Which words he chooses isn't fixed, so the test asks only that there are some.
    EXPECT_FALSE(answer["msg"].toText().empty());

    // Both are called directly, without waiting for their time. Because of the &&, befriend() is
    // tried only if speak() has succeeded.
    server->step([this] { EXPECT_TRUE(server->neighbours().speak(player(1)) && server->neighbours().befriend(player(1))); });
    const auto heard = client(1).receive();
    EXPECT_FALSE(find(heard, Protocol::S_CHAT_MSG)[0]["sender"].toText().empty());
    EXPECT_FALSE(find(heard, Protocol::S_REQUEST_LIST)["add"].isNull());
}

TEST_F(Talks, ResidentsSpeakNowAndThenAndNotTooOften)
{
    // The server is started again with fellows left at its default, since SetUp switched it off.
    // It goes into the fixture's member, so TearDown stops it like the first.
    clients.clear();
    stopAndCheck(server);
    server = server::LocalServer::start({.application = folder.path, .raids = false});
    // Local to the test, so the connection is closed at the end of the body, before TearDown stops
    // the server.
    Client player(server->gamePort());
    player.login("1");
    std::vector<std::string> said;
    const auto heardWithin = [&](int minutes) {
        int lines = 0, friends = 0;
        for (int i = 0; i < minutes; ++i) {
            // The clock goes on minute by minute, and the messages are taken out after each. The
            // comparisons below add 1 for a message of that kind and 0 for another.
            rt::Loop::get().advance(60'000);
            for (const auto& message : player.receive()) {
                lines += message.head == Protocol::S_CHAT_MSG;
                if (message.head == Protocol::S_CHAT_MSG)
                    said.push_back(message.body[0]["msg"].toText());
                friends += message.head == Protocol::S_FRIENDREQUEST_NOTICE;
            }
        }
        return std::pair(lines, friends);
    };
    // Somebody should speak soon after the login, but nobody asks for friendship in the first
    // three minutes.
    const auto [first, nobody] = heardWithin(3);
    EXPECT_GE(first, 3);
    EXPECT_EQ(nobody, 0);
    // The times are left to chance, so a range is checked: 15 to 45 lines in an hour, or one in 4
    // minutes down to one in 80 seconds.
    const auto [lines, friends] = heardWithin(60);
    EXPECT_GE(lines, 15);
    EXPECT_LE(lines, 45);
    EXPECT_EQ(friends, 1);
    for (std::size_t i = 4; i < said.size(); ++i) // and nobody repeats what was said a moment ago
        EXPECT_EQ(
            std::count(said.begin() + static_cast<std::ptrdiff_t>(i) - 4, said.begin() + static_cast<std::ptrdiff_t>(i), said[i]),
            0)
            << said[i];
}

} // namespace
