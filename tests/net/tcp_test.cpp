/*
 * Checks the runtime's sockets and HTTP calls against a real server on the local machine, with
 * both ends driven by the same loop. The fixture opens a server and a client socket, keeps each
 * accepted peer and writes down the type of every socket event in order. A test starts something,
 * settles the loop so that the events arrive, and then compares the list. What the server does
 * with a new connection is set through greet, which has to be in place before the client connects.
 */
#include <gtest/gtest.h>

#include <asio.hpp>

#include "runtime/core/Loop.h"
#include "runtime/net/Http.h"
#include "runtime/net/TcpServer.h"
#include "runtime/net/TcpSocket.h"

using namespace rt;

namespace {

struct NetTest : testing::Test {
    NetTest()
    {
        Loop::reset(true);
        // Port 0 lets the system pick a free port, which the tests read back with port().
        server = TcpServer::listen(0, [this](Ref<TcpPeer> peer) {
            // Stored before greet runs, so greet can tell from peers.size() which connection it is
            // handling: 1 for the first.
            peers.push_back(peer);
            if (greet)
                greet(peer);
        });
        socket = make<TcpSocket>();
        for (const char* type : {"connect", "close", "ioError", "socketData"})
            socket->on(type, socket.get(), [this](Event& e) { heard.push_back(e.type); });
    }
    ~NetTest() override
    {
        for (const auto& peer : peers)
            peer->close();
        server->dispose();
        socket->dispose();
        // Lets the closing work finish while the members that the handlers refer to still exist.
        Loop::get().settle();
    }
    void connect()
    {
        socket->connect("127.0.0.1", server->port());
        Loop::get().settle();
    }

    using All = std::vector<std::string>;
    All heard;
    std::vector<Ref<TcpPeer>> peers;
    std::function<void(Ref<TcpPeer>)> greet;
    Ref<TcpServer> server;
    Ref<TcpSocket> socket;
};

/// Answers every request with the same text.
std::function<void(Ref<TcpPeer>)> answering(std::string text)
{
    return [text](Ref<TcpPeer> peer) {
        // The handler belongs to the peer, so it holds a plain pointer; a Ref would make the peer
        // keep itself alive. The fixture's list owns it.
        peer->onData = [peer = peer.get(), text] {
            // A request may come in pieces, so the answer waits for the blank line that ends the
            // headers.
            if (peer->received.find("\r\n\r\n") == std::string::npos)
                return;
            peer->send(text);
            peer->close();
        };
    };
}

} // namespace

TEST_F(NetTest, TalksBothWaysWithoutTheClock)
{
    greet = [](Ref<TcpPeer> peer) {
        peer->onData = [peer = peer.get()] {
            peer->send("re:" + peer->received);
            peer->received.clear();
        };
    };
    EXPECT_FALSE(socket->write("too soon"));
    connect();
    EXPECT_EQ(heard, All{"connect"});
    std::string frame;
    appendInt(frame, -2);
    EXPECT_TRUE(socket->write(frame));
    Loop::get().settle();
    // The echo is "re:" followed by the bytes of the number: three are read as text, then the -2,
    // and a further readInt() on the emptied buffer gives 0.
    EXPECT_EQ(socket->readBytes(3), "re:");
    EXPECT_EQ(socket->readInt(), -2);
    EXPECT_EQ(socket->readInt(), 0);
    // Settling delivers network events without moving the loop's clock.
    EXPECT_EQ(Loop::get().now(), 0);
}

TEST_F(NetTest, OurCloseIsSilentTheirsIsNot)
{
    connect();
    socket->close();
    Loop::get().settle();
    EXPECT_EQ(heard, All{"connect"});
    EXPECT_FALSE(socket->connected());

    // The same socket connects a second time, so peers.back() is now the second peer. Its data has
    // to be heard before its close.
    connect();
    peers.back()->send("bye");
    peers.back()->close();
    Loop::get().settle();
    EXPECT_EQ(heard, (All{"connect", "connect", "socketData", "close"}));
    EXPECT_FALSE(socket->connected());
    EXPECT_FALSE(socket->write("x"));
}

TEST_F(NetTest, OnlyAnOrderlyEndIsAClose)
{
    // A plain acceptor gives the test a socket whose options it can set, which it needs to end the
    // connection by a reset.
    asio::ip::tcp::acceptor acceptor(Loop::get().io(), {asio::ip::address_v4::loopback(), 0});
    socket->connect("127.0.0.1", acceptor.local_endpoint().port());
    asio::ip::tcp::socket other = acceptor.accept();
    Loop::get().settle();
    other.set_option(asio::socket_base::linger(true, 0)); // closing it resets the connection
    other.close();
    Loop::get().settle();
    EXPECT_EQ(heard, (All{"connect", "ioError"}));
}

TEST_F(NetTest, AnOldConnectionNeverSpeaksInTheNewOne)
{
    greet = [this](Ref<TcpPeer> peer) { peer->send(peers.size() == 1 ? "old" : "new"); };
    connect();
    peers[0]->send(std::string(300'000, 'o'));
    socket->on("socketData", socket.get(), [this](Event&) {
        // Holds while the first peer is the only one, so the handler stops reconnecting once the
        // second has been accepted.
        if (peers.size() == 1)
            socket->connect("127.0.0.1", server->port()); // in the middle of the old data
    });
    // Asking for more than has arrived gives what there is, so this empties the buffer of the
    // first greeting.
    socket->readBytes(1'000'000);
    connect();
    // The end of the replaced connection must not be reported as a close of the new one.
    peers[0]->close();
    Loop::get().settle();
    EXPECT_EQ(socket->readBytes(1'000'000), "new");
    EXPECT_TRUE(socket->connected());
    EXPECT_EQ(std::count(heard.begin(), heard.end(), "close"), 0);
}

TEST_F(NetTest, AClosedPortIsAnError)
{
    // Read before the server is disposed of; afterwards nobody listens there.
    const int port = server->port();
    server->dispose();
    socket->connect("127.0.0.1", port);
    EXPECT_TRUE(heard.empty()) << "never inside the call";
    Loop::get().settle();
    EXPECT_EQ(heard, All{"ioError"});
    // A name may stand for several addresses, yet the failed attempt must give a single ioError.
    socket->connect("localhost", port);
    Loop::get().settle();
    EXPECT_EQ(heard, (All{"ioError", "ioError"}));
}

TEST_F(NetTest, APortOutOfRangeIsNoOtherPort)
{
    // Cut to 16 bits this would be the server's own port, for example 40000 + 65536 = 105536
    // becomes 40000, and the connection would succeed.
    socket->connect("127.0.0.1", server->port() + 65536);
    Loop::get().settle();
    EXPECT_EQ(heard, All{"ioError"});
}

TEST_F(NetTest, HttpHasOneRoadForErrors)
{
    const std::string here = "http://127.0.0.1:" + std::to_string(server->port()) + "/";
    struct Case {
        const char* name;
        std::string url, reply;
        bool ok;
    };
    // The limit passed below is 10 bytes, so the 11 of "too long" fail although the reply is
    // complete; "cut short" promises 9 and delivers 4.
    const Case cases[] = {
        {"found", here, "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nbody", true},
        {"missing", here, "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nbody", false},
        {"too long", here, "HTTP/1.1 200 OK\r\nContent-Length: 11\r\n\r\n12345678901", false},
        {"cut short", here, "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nbody", false},
        {"redirect to a file", here, "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\n\r\n", false},
        {"other protocol", "file:///etc/hostname", "", false},
        {"nonsense", "::", "", false},
    };
    for (const Case& c : cases) {
        greet = answering(c.reply);
        int answers = 0;
        http::get(
            c.url,
            [&](const http::Answer& answer) {
                ++answers;
                EXPECT_EQ(answer.ok, c.ok) << c.name;
                if (c.ok) {
                    EXPECT_EQ(answer.body, "body");
                }
            },
            10);
        // The answer may not come from inside get(), and after settling there must be exactly one,
        // whether the request worked or not.
        EXPECT_EQ(answers, 0) << c.name;
        Loop::get().settle();
        EXPECT_EQ(answers, 1) << c.name;
    }
}

TEST_F(NetTest, FormsAreEncoded)
{
    greet = answering("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
    http::post("http://127.0.0.1:" + std::to_string(server->port()), {{"a&b", "1=2 ü"}, {"c", ""}}, {});
    Loop::get().settle();
    const std::string& request = peers.back()->received;
    EXPECT_EQ(request.substr(0, 5), "POST ");
    // The space becomes %20 and not a plus sign, ü becomes its two UTF-8 bytes, and an empty value
    // keeps its "c=".
    EXPECT_TRUE(request.ends_with("\r\n\r\na%26b=1%3D2%20%C3%BC&c=")) << request;
}
