/*
 * Runs the client's connection against a TCP server in the same process and checks framing,
 * dispatch, requests and what the player is told when the line breaks. Bytes go from arrive()
 * through the peer to the client, where a message reaches Conn::processHandler first and is then
 * echoed as CONN_ECHO; the fixture logs both in heard and the echoed data in bodies. The other
 * way, Conn::send() writes requests that sent() cuts out of what the peer received. The two
 * directions differ: messages to the client have a header of 12 bytes and a packed body, requests
 * one of 8 bytes and plain text. The loop must settle before a result can be read.
 */
#include "ClientTest.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/AppEvent.h"
#include "client/core/TimeSync.h"
#include "client/game/login/AccountData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/HAssetsManager.h"
#include "protocol/Chat.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "protocol/Quests.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/net/TcpServer.h"
#include "runtime/net/TcpSocket.h"

using namespace game;

namespace {

// Builds a message as the server sends it: body size, head and error as three integers, then the
// packed text. The size counts the packed body alone, without the 12 bytes of the header.
std::string frame(int head, std::string_view text, int error = 0)
{
    const std::string body = rt::zlib::deflate(text);
    std::string bytes;
    appendInt(bytes, static_cast<std::int32_t>(body.size()));
    appendInt(bytes, head);
    appendInt(bytes, error);
    return bytes + body;
}

/// The client's connection against a server of the test's own.
struct Wire : ClientTest {
    Wire()
    {
        // Port 0 lets the system pick a free port, which is read back below. Each accepted
        // connection replaces peer, so after a reconnect arrive() and sent() work on the newest
        // one.
        server = TcpServer::listen(0, [this](Ref<TcpPeer> accepted) { peer = accepted; });
        App::accountData->serverIP = "127.0.0.1";
        App::accountData->serverPort = server->port();
        App::sAssets = make<HAssetsManager>();
        PopUpManager::setRoot(alerts);

        // The handler and the echo listener are set before connect(), so no message can arrive
        // unheard.
        Conn::init();
        Conn::processHandler = [this](const Value& message) { heard.push_back("handler " + message["head"].toText()); };
        App::socket->on(AppEvent::CONN_ECHO, owner.get(), [this](Event& e) {
            heard.push_back("echo " + e.data["head"].toText());
            bodies.push_back(json::write(e.data["data"]));
        });
        Conn::connect();
        Loop::get().settle();
    }
    ~Wire() override
    {
        // The listener on the global socket captures this fixture and is tied to owner, so it has
        // to go before the fixture does.
        owner->dispose();
        server->dispose();
    }

    // Settles after each call, so that bytes given in several calls reach the client as separate
    // pieces.
    void arrive(std::string_view bytes)
    {
        peer->send(bytes);
        Loop::get().settle();
    }
    /// The requests that the server got since the last call, as "head JSON".
    Texts sent()
    {
        Loop::get().settle();
        Texts requests;
        std::string_view rest = peer->received;
        // Size at offset 0, head at offset 4, text from offset 8. The view points into
        // peer->received, which may therefore be cleared only after the loop.
        while (rest.size() >= 8) {
            const auto length = static_cast<std::size_t>(intAt(rest, 0));
            requests.push_back(std::to_string(intAt(rest, 4)) + " " + std::string(rest.substr(8, length)));
            rest.remove_prefix(8 + length);
        }
        // Bytes left over would be a request cut short or a header with a wrong size.
        EXPECT_TRUE(rest.empty());
        peer->received.clear();
        return requests;
    }
    // Gives the messages of the alerts now open, in the order of the container's children. Closed
    // ones are no longer counted.
    Texts alertTexts()
    {
        Texts texts;
        for (const auto& child : alerts->children())
            if (const auto* alert = dynamic_cast<Alert*>(child.get()))
                texts.push_back(alert->message());
        return texts;
    }

    Texts heard, bodies;
    Ref<Container> alerts = make<Container>();
    Ref<EventDispatcher> owner = make<EventDispatcher>();
    Ref<TcpPeer> peer;
    Ref<TcpServer> server;
};

} // namespace

TEST_F(Wire, FramesAreReadHoweverTheyAreCut)
{
    const std::string bytes = frame(601, R"({"a":1})") + frame(602, "[1,2]", 7) + frame(603, "5");
    // The whole stream at once, single bytes, pieces as long as a header, and pieces of 17 that
    // end 5 bytes into the first body. The message with error 7 must come through like the others.
    for (const std::size_t piece : {bytes.size(), std::size_t{1}, std::size_t{12}, std::size_t{17}}) {
        bodies.clear();
        for (std::size_t at = 0; at < bytes.size(); at += piece)
            arrive(std::string_view(bytes).substr(at, piece));
        EXPECT_EQ(bodies, (Texts{R"({"a":1})", "[1,2]", "5"})) << piece;
    }
}

TEST_F(Wire, BrokenFramesAreDroppedAndTheStreamStaysInStep)
{
    // A header with a fitting size of 5 and a body that was never packed.
    std::string notPacked;
    for (const int number : {5, 600, 0})
        appendInt(notPacked, number);
    notPacked += "xxxxx";
    std::string cut = frame(600, std::string(100, 'a'));
    // Byte 3 is the lowest of the size. Lowering it by 4 and dropping 4 bytes keeps header and
    // body in agreement, so just the packed data is incomplete. The body is short enough that no
    // borrow from byte 2 is needed.
    cut[3] = static_cast<char>(cut[3] - 4);
    cut.resize(cut.size() - 4);

    // The rest unpack well but hold no text, unfinished JSON, 5000 nested lists, or 20 MB of
    // spaces. The last packs to a small body, so its size field looks ordinary and only the
    // unpacking can notice it.
    for (const std::string& bad : {notPacked, cut, frame(600, ""), frame(600, "{\"a\":"), frame(600, std::string(5000, '[')),
                                   frame(600, std::string(20 << 20, ' ') + "{}")}) {
        bodies.clear();
        // The good message is heard only if exactly the bytes of the bad one were skipped.
        arrive(bad + frame(601, "{}"));
        EXPECT_EQ(bodies, Texts{"{}"});
    }
}

TEST_F(Wire, AnImpossibleSizeEndsTheConnection)
{
    // Negative sizes and sizes too large; the smallest of these, 3 << 20, is 3,145,728 bytes. With
    // such a size the start of the next message is unknown, so the connection ends instead of
    // skipping the frame.
    for (const std::int32_t size : {-1, std::numeric_limits<std::int32_t>::min(), 1 << 30, 3 << 20}) {
        std::string bytes;
        appendInt(bytes, size);
        arrive(bytes + std::string(20, '\0') + frame(601, "{}"));
        EXPECT_FALSE(App::socket->connected());
        EXPECT_EQ(alertTexts().size(), 1u);
        // Takes the alert away, so that the next round counts its own one.
        Conn::reset();
        EXPECT_TRUE(alertTexts().empty());

        Conn::connect();
        Loop::get().settle();
        bodies.clear();
        arrive(frame(602, "{}"));
        EXPECT_EQ(bodies, Texts{"{}"}) << "the new stream starts with a header";
    }
}

TEST_F(Wire, AHalfFrameEndsWithItsConnection)
{
    // The header and 8 bytes of the body. If they outlived the reconnect, the start of message 602
    // would be taken for the rest of 601.
    arrive(frame(601, R"({"long":"enough"})").substr(0, 20));
    Conn::connect();
    Loop::get().settle();
    arrive(frame(602, "{}"));
    EXPECT_EQ(heard, (Texts{"handler 602", "echo 602"}));
}

// The handler still sees the clock at 0, so the time is set after it. Its exception stops neither
// that nor the echo.
TEST_F(Wire, HandlerThenSystemThenEcho)
{
    Conn::processHandler = [&](const Value& message) {
        heard.push_back("clock " + std::to_string(static_cast<long>(TimeSync::now())));
        // Shares the object with the message, so the key set here shows up in the echoed data.
        Value data = message["data"];
        data.set("seen", true);
        throw std::runtime_error("a handler that fails");
    };
    TimeSync::serverTime = TimeSync::startTime = 0;
    arrive(frame(Protocol::SYS_SYNC_TIME, R"({"sys_time":5000})"));
    EXPECT_EQ(heard, (Texts{"clock 0", "echo 9994"}));
    EXPECT_EQ(bodies, Texts{R"({"sys_time":5000,"seen":true})"});
    // 5000 from the server and 2000 passed since make 7000.
    Loop::get().advance(2000);
    EXPECT_EQ(TimeSync::now(), 7000);
}

TEST_F(Wire, AHandlerMayEndOrReplaceTheConnection)
{
    // Replaces the handler that logs, so heard holds nothing but echoes in this test.
    Conn::processHandler = [&](const Value& message) {
        if (message["head"].toInt() == 601)
            App::socket->close();
        if (message["head"].toInt() == 602)
            Conn::connect();
    };
    arrive(frame(601, "{}") + frame(603, "{}"));
    EXPECT_EQ(heard, Texts{"echo 601"}) << "the message is still echoed, the rest of the stream is gone";
    Conn::connect();
    Loop::get().settle();
    heard.clear();
    arrive(frame(602, "{}") + frame(603, "{}"));
    // Goes to the new peer, since the connection was replaced while 602 was handled. Message 603
    // came on the old one and must not appear.
    arrive(frame(604, "{}"));
    EXPECT_EQ(heard, (Texts{"echo 602", "echo 604"}));
    EXPECT_TRUE(alertTexts().empty());
}

TEST_F(Wire, EqualRequestsWithinATenthOfASecondAreOne)
{
    struct Case {
        const char* name;
        std::vector<std::pair<int, const char*>> requests; // wait before, text
        std::size_t written;
    };
    // A request is compared with the last one written, so "b" between makes the second "a" count.
    // In the last case the "a" at 60 ms is dropped and the one at 120 ms is written, because the
    // time runs from the first and not from the dropped one.
    const Case cases[] = {
        {"50 ms apart", {{0, "a"}, {50, "a"}}, 1},
        {"150 ms apart", {{0, "a"}, {150, "a"}}, 2},
        {"another between", {{0, "a"}, {10, "b"}, {10, "a"}}, 3},
        {"a dropped one does not prolong", {{0, "a"}, {60, "a"}, {60, "a"}}, 2},
    };
    for (const Case& c : cases) {
        for (const auto& [wait, text] : c.requests) {
            Loop::get().advance(wait);
            Conn::send(Protocol::C_CHAT_SPEAK, Value::object({{"text", text}}));
        }
        EXPECT_EQ(sent().size(), c.written) << c.name;
        // The cases begin with the same text, so the pause keeps the first request of the next
        // from being dropped.
        Loop::get().advance(200);
    }
}

TEST_F(Wire, RequestsAsTheServerReadsThem)
{
    SceneManager& scene = SceneManager::getInstance();
    scene.netManager = make<NetManager>();
    scene.allianceManager = make<AllianceManager>();
    scene.buffManager = make<BuffManager>();
    SendMessage out;
    out.sendBuild(5, 12);
    out.sendUseItem(1017, 1);
    out.sendQuestStart(31, 2);
    out.sendGetOperationReward(7, 3);
    out.sendSearchAllianceList(1, 10, "Wölfe \"1\"");
    out.sendDeleteMail(Value::list({"a", "b"}));
    out.sendClearGiftBox();
    out.startExplore(1, "h9", 2);
    Conn::send(Protocol::C_REFRESH_RESOURCE, nullptr);
    // The texts are compared as a whole, so the order of keys counts, too. The quest id goes out
    // as a string, a parameter not given as null, and an umlaut unescaped.
    EXPECT_EQ(sent(), (Texts{
                          R"(105 {"id":5,"pos":12})",
                          R"(211 {"id":1017,"num":1,"param":null,"removeloading":1})",
                          R"(201 {"id":"31","type":2})",
                          R"(5800 {"type":3,"id":7})",
                          R"(254 {"symbolId":1,"num":1,"size":10,"name":"Wölfe \"1\""})",
                          R"(135 {"uids":["a","b"]})",
                          R"(5701 {"removeloading":1})",
                          R"(607 {"id":1,"heroId":"h9","sid":2})",
                          "102 null",
                      }));
    // The scene is a singleton that outlives this test, so the managers made above are taken out
    // again.
    scene.netManager = nullptr;
    scene.allianceManager = nullptr;
    scene.buffManager = nullptr;
}

// One key is passed over in silence, others are shown. The key user_relogine also closes the
// connection, which must add no second alert, and the message is still echoed.
TEST_F(Wire, WhatTheServerRefusesIsShown)
{
    arrive(frame(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"equip_bage_full"})"));
    EXPECT_TRUE(alertTexts().empty());
    arrive(frame(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"too_poor"})"));
    EXPECT_EQ(alertTexts(), Texts{"too_poor"});
    EXPECT_TRUE(App::socket->connected());
    arrive(frame(Protocol::SYS_SEND_ERROR_MSG_TIP, R"({"key":"user_relogine"})"));
    EXPECT_EQ(alertTexts(), (Texts{"too_poor", "user_relogine"})) << "and no word of the closed connection";
    EXPECT_FALSE(App::socket->connected());
    EXPECT_EQ(heard.back(), "echo 9995");
}

TEST_F(Wire, ALostConnectionIsToldUnlessTheGameAlreadyLogsInAgain)
{
    struct Case {
        bool active, relogin;
        std::size_t alerts;
    };
    // Silence is right in one case alone: the game is active and already logging in again.
    for (const Case& c : {Case{true, true, 0}, Case{true, false, 1}, Case{false, true, 1}, Case{false, false, 1}}) {
        App::appIsActivate = c.active;
        App::inReLogin = c.relogin;
        peer->close();
        Loop::get().settle();
        EXPECT_EQ(alertTexts().size(), c.alerts) << c.active << c.relogin;
        Conn::reset();
        Conn::connect();
        Loop::get().settle();
    }
    Conn::send(Protocol::C_GET_QUEST, Value::object());
    EXPECT_EQ(sent().size(), 1u);

    // The connection that the login itself has opened is another matter: nothing else leads on.
    App::inReLogin = App::appIsActivate = true;
    // Here the flag is set before connecting, while the loop set it on a connection that already
    // stood. This time the loss must be told.
    Conn::connect();
    Loop::get().settle();
    peer->close();
    Loop::get().settle();
    EXPECT_EQ(alertTexts().size(), 1u);
}

// Who left the game during its first login finds a way on when coming back.
TEST_F(Wire, AFirstLoginThatFailsInTheBackgroundIsTold)
{
    App::loginSucceedNum = 0;
    App::appIsActivate = false;
    // No server is expected to listen on port 1, so the attempt to connect fails.
    App::accountData->serverPort = 1;
    Conn::connect();
    Loop::get().settle();
    EXPECT_EQ(alertTexts().size(), 1u);
}
