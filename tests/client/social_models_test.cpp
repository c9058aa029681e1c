/*
 * Feeds server messages to the managers of a logged-in player and checks the lists they keep, the
 * events they raise and the screens and badges that follow. Most cases run a chain of messages on
 * the same lists, so the order of the steps matters and each result builds on the one before.
 * Lists are squeezed into short strings to compare order and content at once. The last test takes
 * its messages from the local server instead, so that both sides are checked against each other.
 */
#include "ServerFixture.h"
#include "client/Manager/AllianceTimeManager.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/MailManager.h"
#include "client/Manager/OptionManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/ShareManager.h"
#include "client/Manager/WarManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/core/ScreenClass.h"
#include "client/core/TimeCounter.h"
#include "client/game/datas/UIType.h"
#include "client/game/login/AccountData.h"
#include "client/game/mail/MailType.h"
#include "client/game/mainUI/FriendBtn.h"
#include "client/game/mainUI/MainUI.h"
#include "client/gameData/RoleData.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Reports.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "protocol/Mail.h"
#include "protocol/War.h"
#include "runtime/data/Json.h"

namespace game {
class MailListScreen;
class MailWriteScreen;
class ManageScreen;
class WarDetailScreen;
} // namespace game

using namespace game;

namespace {

/// Letters, chat, friends and wars of a player who is logged in.
struct Social : TownFixture {
    // Logs in as user "me" with the role "Me" in alliance "a1"; the tests below lean on these
    // three values. What the login itself sends is dropped.
    void SetUp() override
    {
        TownFixture::SetUp();
        receive(Protocol::S_PLAYER_DATA, R"({"username":"me","role":"Me","legion":"a1"})");
        taken();
    }
    /// A key of each entry, one after the other.
    static std::string column(const Value& list, const char* key)
    {
        // Keeps a list that never arrived apart from an empty one, which gives an empty string.
        if (list.isNull())
            return "none";
        std::string all;
        for (const Value& entry : list.items())
            all += entry[key].toText();
        return all;
    }
    // Puts a space behind each line, so "a" and "b" read "a b " and an empty line would still
    // show.
    static std::string texts(const ChatItemVO::Lines& lines)
    {
        std::string all;
        for (const auto& line : lines)
            all += line->content + " ";
        return all;
    }
    /// As the server writes lines: `{"chinnal":0,"sender":"Ann","msg":"a","time":1}`.
    static std::string line(int channel, const char* sender, const std::string& msg, int time)
    {
        const std::string user = sender == std::string("Me") ? "me" : sender;
        return R"({"chinnal":)" + std::to_string(channel) + R"(,"sender":")" + sender + R"(","senderusername":")" + user +
               R"(","msg":")" + msg + R"(","time":)" + std::to_string(time) + "}";
    }
    /// Notes each event of a manager with how many lines it carries.
    template <class M> void watch(M& manager, std::initializer_list<const char*> events)
    {
        for (const char* event : events)
            manager->on(event, manager.get(),
                        [this](Event& e) { heard += e.type + " " + std::to_string(e.data["msg"].size()) + ";"; });
    }
    // Hands over the notes and empties them, so each check sees only what came since the last one.
    std::string told() { return std::exchange(heard, {}); }

    std::string heard;
};

TEST_F(Social, WarListsFollowTheirMessages)
{
    WarManager& wars = *managers.warManager;
    // All steps work on the same two lists. Ids match whether written as number or text. Adding
    // does not look for duplicates, so a second entry with id 1 makes "abd". An update then
    // changes both of them to "ebe", but a deletion takes only the first, leaving "be". Null, 0
    // and empty text change nothing, while an empty array clears the list.
    const struct {
        const char* data;
        const char *rallies, *defences;
    } kSteps[] = {
        {R"({"attList":[{"pointId":1,"n":"a"}],"attList_add":{"pointId":"2","n":"b"},"defList":[{"pointId":3,"n":"c"}]})", "ab",
         "c"},
        {R"({"attList_update":{"pointId":9,"n":"x"},"defList_del":1})", "ab", "c"}, // unknown there
        {R"({"attList_add":{"pointId":1,"n":"d"}})", "abd", "c"},
        {R"({"attList_update":{"pointId":"1","n":"e"}})", "ebe", "c"},
        {R"({"attList_del":1,"defList_add":{"pointId":4,"n":"f"}})", "be", "cf"},
        {R"({"attList":null,"defList":0,"attList_del":""})", "be", "cf"},
        {R"({"attList":[],"defList_del":3})", "", "f"},
    };
    for (const auto& step : kSteps) {
        receive(Protocol::S_WAR_LIST, step.data);
        // The bar keeps the two lists apart, so an entry that lands in the wrong one cannot go
        // unnoticed.
        EXPECT_EQ(column(wars.rallyList, "n") + "|" + column(wars.defenseList, "n"),
                  std::string(step.rallies) + "|" + step.defences)
            << step.data;
    }
}

TEST_F(Social, TheOwnRallyIsAJobAndWarsAreAnnounced)
{
    // Returns the number of rally jobs after the message.
    const auto rally = [&](const char* data) {
        receive(Protocol::S_WAR_RALLY_INFO, data);
        return managers.queueManager->getQueues(QueueType::WAR_RALLY).size();
    };
    EXPECT_EQ(rally(R"({"uid":"r1","remain_time":60,"time":90,"state":1,"num":7})"), 1u);
    // The end is taken from remain_time, in milliseconds: 60 gives 60'000, whereas time would have
    // given 90'000.
    EXPECT_EQ(managers.queueManager->getFirst(QueueType::WAR_RALLY)->eTime(), 60'000);
    // A null message leaves the running job alone; state 2 in the next one ends it.
    EXPECT_EQ(rally("null"), 1u);
    EXPECT_EQ(rally(R"({"uid":"r1","remain_time":60,"time":90,"state":2})"), 0u);

    receive(Protocol::S_WAR_NOTICE, R"({"legion":"a1","frole":"Ann","trole":"Bob","legionTap":"Foes"})");
    // Both roles are named in the notice, but the legionTap value is not.
    EXPECT_TRUE(reads("Ann") && reads("Bob") && !reads("Foes"));
}

TEST_F(Social, WarScreensLeadBack)
{
    managers.warManager->openDetailScreen("r1");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<WarDetailScreen>().NAME);
    EXPECT_EQ(navigator->getScreen(screen<WarDetailScreen>().NAME)->properties["pointId"].toText(), "r1");
    // The screen passed here is the one to return to. The first "complete" leads back to the
    // details, the second closes those as well and leaves no screen active.
    managers.warManager->openWarSpeedUpScreen(Value::object(), screen<WarDetailScreen>());
    settle();
    navigator->activeScreen()->dispatchWith("complete");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<WarDetailScreen>().NAME);
    navigator->activeScreen()->dispatchWith("complete");
    settle();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
}

// Counts how often it is called.
struct Clock : Object {
    void beat() { ++beats; }
    int beats = 0;
};

TEST_F(Social, MethodsAreCalledOnceASecondWhileRegistered)
{
    auto& time = AllianceTimeManager::getInstance();
    const auto clock = make<Clock>(), other = make<Clock>();
    time.addTimeMethod(clock.get(), &Clock::beat);
    // The same object and method again must not count twice. After one second clock stands at 1,
    // not 2.
    time.addTimeMethod(clock.get(), &Clock::beat);
    time.addTimeMethod(other.get(), &Clock::beat);
    run(1000);
    time.removeTimeMethod(clock.get(), &Clock::beat);
    run(1000);
    EXPECT_EQ(clock->beats, 1);
    EXPECT_EQ(other->beats, 2);
    time.removeTimeMethod(other.get(), &Clock::beat);
    run(1000);
    // The list was empty for a second; registering again must start the calls anew, which brings
    // clock from 1 to 2.
    time.addTimeMethod(clock.get(), &Clock::beat);
    run(1000);
    EXPECT_EQ(clock->beats, 2);
    EXPECT_EQ(other->beats, 2);
    // clock is still registered, and the manager outlives it, so the calls have to stop before the
    // test returns.
    time.end();
}

TEST_F(Social, TheMailListFollowsItsMessages)
{
    MailManager& mail = *managers.mailManager;
    // Without a list there is nothing to delete from, and the message must not create one.
    receive(Protocol::S_MAIL_DELETE, R"(["a"])");
    EXPECT_TRUE(mail.mailList.isNull());
    // The uid "a" is there twice. Each uid in a message touches only its first entry: marking
    // gives 1000, and deleting leaves the second "a". Unknown uids are passed over.
    const char* list = R"([{"uid":"a","isRead":0},{"uid":"b","isRead":0},{"uid":"a","isRead":0},{"uid":"c","isRead":0}])";
    receive(Protocol::S_MAIL_LIST, list);
    receive(Protocol::S_MARK_MAIL, R"(["a","x"])");
    EXPECT_EQ(column(mail.mailList, "isRead"), "1000");
    // A saved letter leaves this list; a message without a uid removes nothing.
    receive(Protocol::S_SAVE_MAIL, R"({"uid":"b"})");
    receive(Protocol::S_SAVE_MAIL, "{}");
    EXPECT_EQ(column(mail.mailList, "uid"), "aac");
    receive(Protocol::S_MAIL_DELETE, R"(["a","c","x"])");
    EXPECT_EQ(column(mail.mailList, "uid"), "a");

    mail.mailType = UIType::MAIL_SAVE;
    // The chosen kind of mail must outlast the reset of the managers.
    managers.reset();
    EXPECT_EQ(mail.mailType, UIType::MAIL_SAVE);
}

TEST_F(Social, RowsOfTheMailList)
{
    // Placeholders in the subject are filled from the record itself. For type 3, con is JSON
    // within a string: its key is the pattern and its other members are the values, with 7.5 cut
    // to 7 by the d format. Types 1 and 6 show the sender instead. A con that cannot be parsed
    // gives an empty second line and leaves the subject untouched.
    const struct {
        const char *record, *subject, *second;
    } kRecords[] = {
        {R"({"aidType":1,"fromRole":"System","subject":"Hi %(n)s","n":"Ann","title":""})", "Hi Ann", "System"},
        {R"({"aidType":6,"fromRole":"Bob","subject":"Hello"})", "Hello", "Bob"},
        {R"({"aidType":3,"subject":"Fight","con":"{\"key\":\"%(a)s lost %(b)d\",\"a\":\"Bob\",\"b\":7.5}"})", "Fight",
         "Bob lost 7"},
        {R"({"aidType":4,"subject":"Wood","con":"{broken"})", "Wood", ""},
        {R"({"aidType":9,"subject":"?","con":"{}"})", "?", ""},
    };
    for (const auto& expected : kRecords) {
        const Value record = *json::read(expected.record), row = MailManager::listRow(record);
        EXPECT_EQ(row["subject"].toText(), expected.subject);
        EXPECT_EQ(MailManager::getMailContent(record["aidType"].toInt(), row), expected.second);
    }
    // A title that is present stays, even an empty one; only a missing title is replaced by the
    // subject.
    EXPECT_EQ(MailManager::listRow(*json::read(kRecords[0].record))["title"].toText(), "");
    EXPECT_EQ(MailManager::listRow(*json::read(kRecords[1].record))["title"].toText(), "Hello");
    EXPECT_EQ(MailManager::timeFormat(0) + MailManager::timeFormat(7) + MailManager::timeFormat(12), "000712");
}

TEST_F(Social, ALetterToOneNeverGoesToAll)
{
    MailManager& mail = *managers.mailManager;
    // Reads the flag from the properties of the writing screen. They last between openings, so a
    // value left over from a letter to all could reach a letter to one.
    const auto toAll = [&] { return navigator->getScreen(screen<MailWriteScreen>().NAME)->properties["toAllMember"].toFlag(); };
    mail.openAllianceWriteMailWindow("", screen<ManageScreen>(), true);
    settle();
    EXPECT_TRUE(toAll());
    mail.openWriteMailWindow("Ann");
    // There is no settle before this check, so the flag must be cleared by the call itself and not
    // by a later frame.
    EXPECT_FALSE(toAll());
    EXPECT_EQ(mail.globalToRoleName, "Ann");
    mail.openAllianceWriteMailWindow("", screen<ManageScreen>(), true);
    settle();
    receive(Protocol::S_NEW_MAIL, R"({"role":"Cid"})");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<MailWriteScreen>().NAME) << "a letter is being written";
    // Leaving for the list must clear the flag too, not just opening another letter.
    mail.openMailWindow();
    settle();
    EXPECT_FALSE(toAll());
    EXPECT_EQ(navigator->activeScreenID(), screen<MailListScreen>().NAME);

    receive(Protocol::S_NEW_MAIL, R"({"role":"Bob"})");
    settle();
    // New mail closes the open list and is announced with the sender's role, while the letter
    // being written above was left open.
    EXPECT_EQ(navigator->activeScreen(), nullptr);
    EXPECT_TRUE(reads("Bob"));
}

TEST_F(Social, ChannelsKeepTheNewestLines)
{
    ChatManager& chat = *managers.chatManager;
    watch(managers.chatManager, {ChatManager::RECEIVE_NEW_CHAT, ChatManager::RECEIVE_PRIVATE_NEW_CHAT});
    // The history keeps the player's own lines; what is said later was kept as it was sent.
    receive(Protocol::S_CHAT_MSG,
            "[" + line(0, "Ann", "b", 2) + "," + line(0, "Me", "a", 1) + "," + line(7, "Ann", "x", 1) + "]");
    // The message has the later line first, but the channel keeps them by age. Channel 7 does not
    // count, so the event tells of 2 lines.
    EXPECT_EQ(texts(chat.contents[0]), "a b ");
    EXPECT_EQ(told(), "receiveNewChatData 2;");
    // The own line is added at once. When the server sends it back it must not appear a second
    // time, and a message that is no array is ignored. All three steps together raise one event
    // with one line.
    chat.addMyMsg(ChatItemVO::mine(0, "c"));
    receive(Protocol::S_CHAT_MSG, "[" + line(0, "Me", "c", 3) + "]");
    receive(Protocol::S_CHAT_MSG, line(0, "Ann", "no list", 3));
    EXPECT_EQ(texts(chat.contents[0]), "a b c ");
    EXPECT_EQ(told(), "receiveNewChatData 1;");
    EXPECT_EQ(chat.getLastContent(0)->content, "c");
    EXPECT_EQ(chat.getLastContent(1), nullptr);

    // Adds 46 lines to the 3 there are, which makes 49 and is still uncut. The next one reaches
    // 50, and only the newest 30 stay.
    for (int i = 3; i < 49; ++i)
        receive(Protocol::S_CHAT_MSG, "[" + line(0, "Ann", "d", i) + "]");
    EXPECT_EQ(chat.contents[0].size(), 49u);
    receive(Protocol::S_CHAT_MSG, "[" + line(0, "Ann", "e", 60) + "]");
    EXPECT_EQ(chat.contents[0].size(), 30u);
    told();

    receive(Protocol::S_PRIVATE_CHAT, R"({"Chatlist":[]})"); // its screen waits for an answer
    EXPECT_EQ(told(), "receivePrivateNewChatData 0;");
}

TEST_F(Social, BlockedPlayersAreNotHeard)
{
    // The block goes by user name and has to be in place before the messages. It is tried on each
    // way a line can arrive: a channel, a shared position and a chat room.
    receive(Protocol::S_BLACK_LIST, R"({"add":{"username":"Eve"}})");
    receive(Protocol::S_CHAT_MSG, "[" + line(0, "Eve", "x", 1) + "," + line(0, "Ann", "a", 2) + "]");
    receive(Protocol::S_SHARE_POSITION, line(1, "Eve", "", 3));
    receive(Protocol::S_RECEIVE_CHATROOM_MSG, R"({"uid":"r","info":[)" + line(5, "Eve", "x", 4) + "]}");
    EXPECT_EQ(texts(managers.chatManager->contents[0]), "a ");
    EXPECT_TRUE(managers.chatManager->contents[1].empty());
    EXPECT_TRUE(managers.chatRoomManager->getContents("r").empty());
}

TEST_F(Social, WhatALineShows)
{
    receive(Protocol::S_SHARE_POSITION, R"({"chinnal":1,"sender":"Me","senderusername":"me","x":7,"y":8})");
    const auto shared = managers.chatManager->getLastContent(1);
    ASSERT_TRUE(shared); // though it is the player's own
    EXPECT_EQ(shared->sharePostionX + shared->sharePostionY, 15);
    // A position has no text of its own and is shown as an underlined link.
    EXPECT_EQ(shared->ShowContent(), "<u>sharePosition</u>");

    const auto said = ChatItemVO::of(*json::read(R"({"senderusername":"ann","msg":"<b>1</b>","trans":"eins & <u>"})"));
    // Text from players is escaped, so a "<u>" in it is shown as written and does not act as
    // markup.
    EXPECT_EQ(said->ShowContent(), TextField::escape("eins & <u>"));
    EXPECT_TRUE(said->TransBtnIsvis());
    managers.optionManager->setIsTrans(false);
    // With translation off the original is shown, and the button goes as well.
    EXPECT_EQ(said->ShowContent(), TextField::escape("<b>1</b>"));
    EXPECT_FALSE(said->TransBtnIsvis());
    // Translation is on again, so the missing button below can only come from the line being the
    // player's own.
    managers.optionManager->setIsTrans(true);
    said->senderusername = "me";
    EXPECT_FALSE(said->TransBtnIsvis());
}

TEST_F(Social, RoomsAreJoinedAndLeft)
{
    ChatRoomManager& rooms = *managers.chatRoomManager;
    watch(managers.chatRoomManager, {ChatRoomManager::RECEIVE_NEW_CHAT, ChatRoomManager::CHATROOM_DATA_CHANGED_EVENT});
    // One room with one member, Bob, who is its master too.
    constexpr const char* kRoom =
        R"({"chatRoomList":[{"uid":"r","crname":"Den","ctime":2,"master":"Bob","members":[{"username":"bob","role":"Bob"}]}]})";
    const auto enter = [&] { receive(Protocol::S_CHATROOM_DATA, kRoom); };
    enter();
    // ctime counts seconds, createTime milliseconds.
    EXPECT_EQ(rooms.getRoomData("r")->createTime, 2000);
    // Each member is given the uid of its room, which the message does not carry there.
    EXPECT_EQ(rooms.getRoomData("r")->members[0]["uid"].toText(), "r");
    EXPECT_EQ(told(), "chatroomDataChangedEvent 0;");

    // Up to rooms, a step tells what to send and which notices must follow; rooms is the number
    // left afterwards. Two who join get a line each, while six share one line with the first name
    // and the count. Being among those kicked out removes the room without a notice, even if
    // others are named too. Bob's leaving and messages for another room add no line.
    const struct {
        int head;
        const char* data;
        const char* lines;
        int rooms = 1;
    } kSteps[] = {
        {Protocol::S_CHATROOM_INVITE, R"({"uid":"r","members":[{"role":"A"},{"role":"B"}]})", "A加入聊天室 B加入聊天室 "},
        {Protocol::S_CHATROOM_INVITE, R"({"uid":"r","members":[{"role":"A"},{},{},{},{},{}]})", "A...等6人加入聊天室 "},
        {Protocol::S_CHATROOM_QUIT, R"({"uid":"r","role":"A"})", "A退出聊天室 "},
        {Protocol::S_CHATROOM_QUIT, R"({"uid":"r","role":"Bob"})", ""},
        {Protocol::S_CHATROOM_QUIT, R"({"uid":"other","role":"A"})", ""},
        {Protocol::S_CHATROOM_KICKOUT, R"({"uid":"r"})", ""},
        {Protocol::S_CHATROOM_KICKOUT, R"({"uid":"r","members":[{"username":"a","role":"A"}]})", "A被踢出聊天室 "},
        {Protocol::S_CHATROOM_KICKOUT, R"({"uid":"r","members":[{"username":"a"},{"username":"me"}]})", "", 0},
        {Protocol::S_CHATROOM_QUIT, R"({"uid":"r","role":"Me"})", "", 0},
        {Protocol::S_CHATROOM_DISMISS, R"({"uid":"r"})", "", 0},
    };
    for (const auto& step : kSteps) {
        // Brings the room back after a step that removed it, and the clearing below leaves only
        // the lines of this step.
        enter();
        rooms.clearChatRoomMsg("r");
        receive(step.head, step.data);
        EXPECT_EQ(texts(rooms.getContents("r")), step.lines) << step.data;
        EXPECT_EQ(rooms.chatRoomNum(), step.rooms) << step.data;
    }
    EXPECT_EQ(alert(), "你所在的聊天室已解散!");
}

TEST_F(Social, RoomsKeepTheNewestLines)
{
    ChatRoomManager& rooms = *managers.chatRoomManager;
    // Sends one line into room "r", which needs no room data to keep lines.
    const auto say = [](const char* sender, int time) {
        receive(Protocol::S_RECEIVE_CHATROOM_MSG, R"({"uid":"r","info":[)" + line(5, sender, "x", time) + "]}");
    };
    say("Me", 1); // the history
    say("Me", 2); // sent a moment ago and kept then
    EXPECT_EQ(rooms.getContents("r").size(), 1u);
    for (int i = 0; i < 49; ++i)
        say("Ann", 3 + i);
    // A room is cut one line later than a channel: 50 lines still stand, and the next one leaves
    // 31.
    EXPECT_EQ(rooms.getContents("r").size(), 50u);
    say("Ann", 90);
    EXPECT_EQ(rooms.getContents("r").size(), 31u);
    rooms.addChatroomNotice("r", "somebody left");
    // A notice is kept among the lines but does not count as the last thing said.
    EXPECT_EQ(rooms.getLastContent("r")->sender, "Ann");
    receive(Protocol::S_RECEIVE_CHATROOM_MSG, R"({"uid":"r","info":{}})");
    // These are the 31 lines and the notice; info that is no array adds nothing.
    EXPECT_EQ(rooms.getContents("r").size(), 32u);
}

TEST_F(Social, FriendListsFollowTheirMessages)
{
    FriendManager& friends = *managers.friendManager;
    receive(Protocol::S_REQUEST_LIST, R"({"add":{"name":"x"}})"); // its list is still to come
    receive(Protocol::S_TOP_FRIEND, R"({"username":"x"})");
    EXPECT_TRUE(friends.requestList.isNull() && friends.friendList.isNull());
    EXPECT_FALSE(friends.isFriend("a"));

    // One message can carry all three parts, applied as list, add, del: a and b, then c, then
    // without b. The unknown "x" does no harm.
    receive(Protocol::S_REQUEST_LIST, R"({"list":[{"name":"a"},{"name":"b"}],"add":{"name":"c"},"del":["b","x"]})");
    EXPECT_EQ(column(friends.requestList, "name"), "ac");
    // Unlike the requests above, friends may start with an add and no list before it. Here add is
    // an array, elsewhere a single object.
    receive(Protocol::S_FRIEND_LIST, R"({"add":[{"username":"a"},{"username":"b"},{"username":"c"}],"del":["b"]})");
    receive(Protocol::S_TOP_FRIEND, R"({"username":"c"})");
    // The friend put on top moves to the front, so c comes before a.
    EXPECT_EQ(column(friends.friendList, "username"), "ca");
    EXPECT_TRUE(friends.isFriend("a"));
    receive(Protocol::S_BLACK_LIST, R"({"add":{"username":"d"}})");
    EXPECT_EQ(column(friends.blackList, "username"), "d");

    // The question mark would remain if the event never came. The handler reads the list at the
    // moment of the event.
    std::string online = "?";
    friends.on(FriendManager::FRIENDS_CHANGED_EVENT, managers.friendManager,
               [&](Event&) { online = column(friends.friendList, "isonline"); });
    receive(Protocol::S_FRIEND_LIST, R"({"update":{"username":"a","isonline":1,"chatroom":["r"]}})");
    EXPECT_EQ(online, ""); // told before it changes
    EXPECT_EQ(column(friends.friendList, "isonline"), "1");
}

TEST_F(Social, TheBadgeCountsUnreadTalksAndRequests)
{
    FriendManager& friends = *managers.friendManager;
    // A hidden number counts as 0, whatever value it still holds.
    const auto badge = [] {
        const auto* number = first<NotifierNum>(*first<FriendBtn>());
        return number->visible() ? number->num() : 0;
    };
    receive(Protocol::S_REQUEST_LIST, R"({"list":[{"name":"a"},{"name":"b"},{"name":"c"}]})");
    receive(Protocol::S_CHATPLAYER_LIST, R"({"list":[{"username":"d","read":0},{"username":"e","read":0},{"username":"f"}]})");
    // Three requests and the two talks with read 0; the entry without read is not counted.
    EXPECT_EQ(badge(), 5);
    receive(Protocol::S_CHATPLAYER_LIST, R"({"update":["d","e"]})");
    EXPECT_EQ(badge(), 3);
    receive(Protocol::S_REQUEST_LIST, R"({"list":[]})");
    EXPECT_EQ(badge(), 0);

    // The same message is sent twice, first with no talk open and then with the one to "d" open.
    // The first counts as unread and its line is not kept, the second is kept and clears the
    // badge.
    const std::string news = R"({"Chatnew":)" + line(2, "d", "hi", 5) + "}";
    receive(Protocol::S_PRIVATE_CHAT, news);
    EXPECT_EQ(badge(), 1);
    EXPECT_TRUE(managers.chatManager->contents[2].empty()); // nobody looks at it
    friends.openChatScreen(Value::object({{"toRole", "d"}, {"role", "Dan"}}));
    settle();
    receive(Protocol::S_PRIVATE_CHAT, news);
    EXPECT_EQ(badge(), 0);
    EXPECT_EQ(texts(managers.chatManager->contents[2]), "hi ");
    EXPECT_EQ(friends.chatPlayerList[0]["msg"].toText(), "hi");
}

TEST_F(Social, WhoHasRoomForAChatRoom)
{
    // Five rooms are the limit, and a player who is already in the room cannot be added again. An
    // entry without a room list has space.
    const struct {
        const char *room, *entry;
        bool can;
    } kCases[] = {
        {"", R"({"chatroom":["a","b","c","d"]})", true},
        {"r", R"({"chatroom":["a","r"]})", false},
        {"r", R"({"chatroom":["a"]})", true},
        {"", R"({"chatroom":["a","b","c","d","e"]})", false},
        {"r", "{}", true},
    };
    for (const auto& expected : kCases)
        EXPECT_EQ(FriendManager::canJoinChatRoom(expected.room, *json::read(expected.entry)), expected.can) << expected.entry;
}

TEST_F(Social, AnotherPlayerFindsNeitherRoomsNorSharedReports)
{
    // Changes the account before the reset, as the managers decide by its uid whether to keep
    // their data. Returns the number of rooms and of shared reports.
    const auto login = [&](const char* uid) {
        App::accountData->uid = uid;
        managers.reset();
        return std::pair(managers.chatRoomManager->chatRoomNum(), managers.chatManager->shareBattleLogMailInfoManager.size());
    };
    // Makes "me" the account to which the following data belongs.
    login("me");
    receive(Protocol::S_CHATROOM_DATA, R"({"chatRoomList":[{"uid":"r"},{"uid":"s"}]})");
    receive(Protocol::S_PLAYER_DATA, R"({"chatroom":["r"]})"); // the other was dismissed while he was away
    managers.chatManager->shareBattleLogMailInfoManager.set("m", 1);
    // Only "r" is left, since the player data no longer names "s". The same account keeps it and
    // the shared report, another one finds neither.
    EXPECT_EQ(login("me"), std::pair(1, std::size_t{1}));
    EXPECT_EQ(login("you"), std::pair(0, std::size_t{0}));
}

TEST_F(Social, AReportIsSharedOnceThePlayerAgrees)
{
    ShareManager::getInstance().shareBattleLog("m1");
    // The call only brings up a question; the request goes out when it is answered with OK.
    EXPECT_EQ(taken(), Texts{});
    settle();
    tap("OK");
    EXPECT_EQ(taken(), Texts{R"(667 {"uid":"m1"})"});
}

using Letters = ServerFixture;

TEST_F(Letters, ReportsOfTheServerAreReadable)
{
    const auto player = know(Value::object());
    const Value place = *json::read(R"({"name":"Depot","roleName":"Bob","x":7,"y":8})");
    // Both sides are the same place, so Bob is found whichever of them the row names.
    const Value fight = Value::object({{"index", 1}, {"win", true}, {"client", Value::object({{"atk", place}, {"def", place}})}});
    const Value boss = *json::read(R"({"client":{"bossId":1,"x":7,"y":8}})");
    const Value scouted = Value::object({{"name", "Depot"}, {"tex_body", place}});
    const struct {
        server::LetterKind kind;
        Value body;
        const char* tells;
    } kReports[] = {
        {server::LetterKind::Scouting, scouted, "Depot"}, {server::LetterKind::Battle, fight, "Bob"},
        {server::LetterKind::Gathering, scouted, "X:7"},  {server::LetterKind::Scouted, place, "Bob"},
        {server::LetterKind::Boss, boss, "X:7"},
    };
    for (const auto& report : kReports) {
        server::reports::add(*player, report.kind, report.body);
        // Takes the server's list as it would be sent and hands it to the client. The report just
        // added is read at index 0, so the server has to list the newest first.
        receive(Protocol::S_MAIL_LIST, json::write(server::mailbox::list(*player, server::mailbox::Reports)));
        const Value row = MailManager::listRow(managers.mailManager->mailList[0]);
        const std::string subject = row["subject"].toText();
        // The number of the server's kind serves as the client's aidType, so the two must stay in
        // step.
        const std::string line = MailManager::getMailContent(static_cast<int>(report.kind), row);
        EXPECT_EQ(row["aidType"].toInt(), static_cast<int>(report.kind));
        EXPECT_TRUE(!subject.empty() && subject.find("report_") == std::string::npos) << subject;
        EXPECT_NE(line.find(report.tells), std::string::npos) << subject << ": " << line;
    }
}

} // namespace
