/*
 * Tests the chat from the message that arrives to the row on the stage, and from the typed text to
 * the request. Each test starts as a player without an alliance, friends or pending requests, then
 * feeds in lines and reads the rows, the strip on the main screen or the room. Lines belong to a
 * channel or a room, and a sender is told apart by username, not by the role name on show. Several
 * checks concern what must stay put: rows that are reused, the place of a reader, and an own line
 * that the server sends back.
 */
#include <algorithm>

#include "TownFixture.h"
#include "client/Manager/ChatManager.h"
#include "client/Manager/ChatRoomManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/NotifierNum.h"
#include "client/game/chat/ChatColumn.h"
#include "client/game/chat/ChatItem.h"
#include "client/game/chat/ChatPanel.h"
#include "client/game/chat/ChatPopup.h"
#include "client/game/chat/ChatRoomScreen.h"
#include "client/game/chat/ChatScreen.h"
#include "client/game/chat/SimpleChat.h"
#include "client/game/mainUI/MainUI.h"
#include "client/gameData/RoleData.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/Scroller.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Json.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

struct Chat : TownFixture {
    void SetUp() override
    {
        // The player's username is uMe and the role Me, which is how the tests recognise own
        // lines. What the start sent is dropped, so that later checks see only their own requests.
        TownFixture::SetUp();
        receive(Protocol::S_PLAYER_DATA, R"({"username":"uMe","role":"Me","legion":"","slegionTap":""})");
        receive(Protocol::S_FRIEND_LIST, R"({"list":[]})");
        taken();
    }
    // Shows a new chat screen on the channel and drops the requests that opening it caused.
    void open(int channel)
    {
        managers.navManager->showScreen(screen<ChatScreen>(), {}, Value::object({{"channel", channel}}));
        settle();
        taken();
    }
    // A line on channel 0. The username is a "u" before the name, so a line from "Me" matches the
    // player of SetUp.
    static Value line(const std::string& sender, const std::string& text, int time)
    {
        return Value::object(
            {{"chinnal", 0}, {"sender", sender}, {"senderusername", "u" + sender}, {"msg", text}, {"time", time}});
    }
    void hear(const Value& lines) { receive(Protocol::S_CHAT_MSG, json::write(lines)); }
    /// What was sent since the last call.
    std::string requests() { return text::join(taken(), " "); }
    // Types the text and sends it with Return, as a player would, then gives the screen time to
    // show it.
    static void say(const std::string& text)
    {
        TextInput* input = first<TextInput>();
        input->setFocus();
        input->setText(text);
        input->key(TextTarget::Key::Return, false);
        run(100);
    }
};

TEST_F(Chat, ALongTalkOfStrangeLinesStaysReadable)
{
    open(0);
    // Texts that strain a row: markup and entities that must stay plain, a right-to-left override,
    // joined emoji, 500 letters without a place to break, and Arabic.
    const std::string texts[] = {"<b>bold</b> &amp; <font size=\"90\">huge", "\u202Edesrever \u05E9\u05DC\u05D5\u05DD",
                                 "🧟‍♂️🔥🧟‍♀️",           std::string(500, 'W'),
                                 "\u0645\u0631\u062D\u0628\u0627",           "one"};
    Value lines = Value::list();
    // Every seventh sender has a name of 500 letters. There are six texts, and 6 and 7 share no
    // factor, so each text meets both a long and a short name.
    for (int i = 0; i < 1000; ++i)
        lines.push(line(i % 7 == 0 ? std::string(500, 'N') : "<i>Ann</i>", texts[i % std::size(texts)], i));
    hear(lines);
    run(100);
    const auto items = all<ChatItem>();
    ASSERT_FALSE(items.empty());
    // Every row must stay within 640 and every text within its own field, with a little slack for
    // fractions.
    for (ChatItem* item : items) {
        const Rect space = item->localBounds();
        EXPECT_LE(space.width, 640.5);
        for (TextField* text : all<TextField>(*item))
            EXPECT_LE(text->textSize().x, text->width() + 1) << text->text().substr(0, 40);
    }
    // The newest line is number 999, which leaves 5 when divided by 7, so its sender is the one
    // with tags in the name. The tags must show as they were written.
    const auto shown = all<TextField>(*items.back());
    EXPECT_TRUE(std::any_of(shown.begin(), shown.end(), [](TextField* text) { return text->text() == "<i>Ann</i>"; }));

    // The newest is in sight, and one more costs one row.
    EXPECT_TRUE(first<ChatColumn>()->atEnd());
    // The rows are held by reference. A row that was freed could leave its address to a new one,
    // which would then pass for an old row.
    std::vector<Ref<ChatItem>> before;
    for (ChatItem* item : items)
        before.emplace_back(item);
    hear(Value::list({line("Bob", "last", 2000)}));
    run(100);
    EXPECT_TRUE(first<ChatColumn>()->atEnd());
    const auto after = all<ChatItem>();
    const auto isNew = [&](ChatItem* item) { return std::find(before.begin(), before.end(), item) == before.end(); };
    EXPECT_EQ(std::count_if(after.begin(), after.end(), isNew), 1);
}

TEST_F(Chat, WhoIsBlockedGoesAndTheReaderStays)
{
    open(0);
    Value lines = Value::list();
    // Every fourth line is Bob's, 10 of the 40, so 30 remain once he is blocked.
    for (int i = 0; i < 40; ++i)
        lines.push(line(i % 4 == 0 ? "Bob" : "Ann", std::to_string(i), i));
    hear(lines);
    run(100);
    auto* column = first<ChatColumn>();
    // Halfway down there are lines on both sides, so rows that vanish above the reader would shift
    // the view if nothing made up for it.
    column->setScrollPosition({0, column->maxScrollPosition().y / 2});
    run(100);
    // Gives the top of the field with this text, or -1 if no field shows it. The search below
    // passes over -1 just as it does over a line above the column.
    const auto placeOf = [](const std::string& text) {
        for (TextField* field : all<TextField>(*first<ChatColumn>()))
            if (field->text() == text)
                return field->localToGlobal({0, 0}).y;
        return -1.0;
    };
    int read = 1; // the topmost line in sight that stays
    while (read < 40 && (read % 4 == 0 || placeOf(std::to_string(read)) < column->localToGlobal({0, 0}).y))
        ++read;
    const std::string text = std::to_string(read);
    const double before = placeOf(text);
    // Bob's lines go, yet the line being read may move by no more than 1. Lifting the block must
    // keep it in place too.
    receive(Protocol::S_BLACK_LIST, R"({"add":{"username":"uBob","role":"Bob"}})");
    run(100);
    EXPECT_EQ(column->length(), 30);
    EXPECT_NEAR(placeOf(text), before, 1);
    receive(Protocol::S_BLACK_LIST, R"({"del":["uBob"]})");
    run(100);
    EXPECT_NEAR(placeOf(text), before, 1);
}

TEST_F(Chat, WhatOneSaysShowsAtOnceAndOnce)
{
    open(0);
    // Blanks alone are no message, and the wide space U+3000 counts as a blank.
    say("  \u3000 ");
    EXPECT_EQ(requests(), "");
    say(" hi ");
    // The line is there before the server has said anything, and the input is empty again.
    EXPECT_EQ(all<ChatItem>().size(), 1u);
    EXPECT_EQ(first<TextInput>()->text(), "");
    // The line comes back under the old role while the player already has a new one. It can be
    // known as one's own by its username; matched by role it would show twice.
    receive(Protocol::S_PLAYER_DATA, R"({"role":"Renamed"})");
    hear(Value::list({line("Me", " hi ", 5)}));
    open(0);
    EXPECT_EQ(all<ChatItem>().size(), 1u);

    tap(all<ChatItem>()[0]); // nothing can be done with oneself, whatever one was called
    EXPECT_EQ(PopUpManager::topPopUp(), nullptr);
    hear(Value::list({line("Ann", "hello", 6)}));
    run(100);
    tap(all<ChatItem>()[1]);
    ASSERT_NE(first<ChatPopup>(), nullptr);
    EXPECT_FALSE(button("Join Alliance", *App::stage)->enabled());
    taken();
    tap("加为好友");
    EXPECT_NE(requests().find("uAnn"), std::string::npos);
    EXPECT_EQ(first<ChatPopup>(), nullptr);

    // Once Ann is a friend, her pop-up offers a private chat in place of the friend request.
    receive(Protocol::S_FRIEND_LIST, R"({"add":[{"username":"uAnn","role":"Ann"}]})");
    tap(all<ChatItem>()[1]);
    EXPECT_EQ(button("加为好友", *App::stage), nullptr);
    EXPECT_NE(button("私聊", *App::stage), nullptr);
}

TEST_F(Chat, TheStripShowsTheNewestLinesAndOpensTheHub)
{
    // Joins the texts of the four rows, each closed by a bar: two for channel 0, then two for the
    // alliance. An empty row leaves two bars side by side.
    const auto rows = [this] {
        std::string texts;
        for (SimpleChatItem* item : all<SimpleChatItem>(*game->mainUI->chat))
            texts += first<TextField>(*item)->text() + "|";
        return texts;
    };
    EXPECT_EQ(rows(), "No Chats Yet...||Join an Alliance!||");
    // Of three lines the two newest stay. The alliance tag goes before the name, and the "<u>"
    // stays as typed.
    hear(json::read(
             R"([{"chinnal":0,"sender":"A","msg":"1","time":1},{"chinnal":0,"sender":"B","slegionTap":"US","msg":"<u>2","time":2},
                        {"chinnal":0,"sender":"C","msg":"3","time":3}])")
             .value());
    EXPECT_EQ(rows(), " [US] B: <u>2| C: 3|Join an Alliance!||");
    receive(Protocol::S_PLAYER_DATA, R"({"legion":"7","slegionTap":"US"})");
    hear(json::read(R"([{"chinnal":1,"sender":"D","msg":"ours","time":4}])").value());
    EXPECT_EQ(rows(), " [US] B: <u>2| C: 3| D: ours||");
    receive(Protocol::S_PLAYER_DATA, R"({"legion":"","slegionTap":""})"); // others talk there from now on
    EXPECT_EQ(rows(), " [US] B: <u>2| C: 3|Join an Alliance!||");

    // Its dots mark the page that shows, from the first moment on.
    receive(Protocol::S_PLAYER_DATA, R"({"legion":"7","slegionTap":"US"})");
    // A strip made while the player is in an alliance starts on page 1, and its dots must agree
    // before anything has scrolled.
    const auto strip = game->mainUI->addNew<SimpleChat>();
    EXPECT_EQ(first<ScrollContainer>(*strip)->page(), 1);
    EXPECT_EQ(first<PageIndicator>(*strip)->selectedIndex(), 1);
    strip->removeFromParent();
    receive(Protocol::S_PLAYER_DATA, R"({"legion":"","slegionTap":""})");

    tap(game->mainUI->chat);
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "chatPanel");
    EXPECT_EQ(ChatPanel::index, ChatPanel::CHATS);

    // The badge counts those who ask.
    receive(Protocol::S_REQUEST_LIST, R"({"list":[{"name":"a"},{"name":"b"}]})");
    // Two requests are waiting, so one of the badges must show 2.
    const auto badges = all<NotifierNum>(*navigator->activeScreen());
    EXPECT_TRUE(std::any_of(badges.begin(), badges.end(), [](NotifierNum* badge) { return badge->num() == 2; }));
}

TEST_F(Chat, ARoomShowsItsOwnLinesAndWhatHappensThere)
{
    receive(
        Protocol::S_CHATROOM_DATA,
        R"({"chatRoomList":[{"uid":"r1","crname":"Ours","master":"Me","members":[{"username":"me","role":"Me"},{"username":"a","role":"Ann"}]}]})");
    // The room is looked up in what the message above has just filled.
    ChatRoomScreen::open(managers.chatRoomManager->getRoomData("r1"));
    settle();
    receive(Protocol::S_RECEIVE_CHATROOM_MSG, R"({"uid":"r2","info":[{"chinnal":5,"sender":"Bob","msg":"elsewhere"}]})");
    receive(Protocol::S_RECEIVE_CHATROOM_MSG,
            R"({"uid":"r1","info":[{"chinnal":5,"sender":"Ann","senderusername":"a","msg":"here"}]})");
    // An invitation to this room shows as a notice and not as a line. With the line of room r2
    // left out, one of each remains.
    receive(Protocol::S_CHATROOM_INVITE, R"({"uid":"r1","members":[{"username":"b","role":"Bob"}]})");
    run(100);
    EXPECT_EQ(all<ChatItem>().size(), 1u);
    EXPECT_EQ(all<ChatNoticeItem>().size(), 1u);
    tap(all<ChatItem>()[0]);
    taken();
    tap("踢出"); // only the owner can
    // The request names Ann by her username "a", not by the role shown in the row.
    EXPECT_NE(requests().find(R"("members":["a"])"), std::string::npos);
}

} // namespace
} // namespace game
