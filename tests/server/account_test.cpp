/*
 * Runs a local server inside the test process and talks to its account service over HTTP. The
 * fixture writes tables into a temporary folder and starts the server on it. Client and server
 * share one event loop, so a request is answered only while wait() turns that loop; post() and
 * ask() are built on it. The last two tests go below that level, with raw bytes on a socket and
 * with a web server of their own.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <asio.hpp>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

#include "Fixture.h"
#include "localserver/service/HttpServer.h"
#include "localserver/service/Storage.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/net/Http.h"

using namespace test;

namespace {

class Accounts : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path + "/app");
        start();
    }
    void TearDown() override { server->dispose(); }

    // Uses the same two folders each time, so a second call after dispose() shows what the first
    // server stored.
    void start() { server = server::LocalServer::start({.application = folder.path + "/app", .state = folder.path + "/state"}); }

    // Makes a blocking call out of one that reports through a callback. It turns the loop up to
    // 5000 times with a millisecond's sleep between, so a silent server costs some five seconds, a
    // failed check and an empty answer.
    rt::http::Answer wait(const std::function<void(rt::http::Done)>& request)
    {
        rt::http::Answer answer;
        bool done = false;
        request([&](const rt::http::Answer& given) {
            answer = given;
            done = true;
        });
        for (int i = 0; i < 5000 && !done; ++i) {
            rt::Loop::get().settle();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(done);
        return answer;
    }

    // Arguments are named by position: {"1.0", "14"} is sent as a0=1.0 and a1=14. Their order in a
    // call therefore matters, and unused ones are passed as "".
    std::string post(const std::string& call, const std::vector<std::string>& arguments)
    {
        rt::http::Form form;
        for (std::size_t i = 0; i < arguments.size(); ++i)
            form.emplace_back("a" + std::to_string(i), arguments[i]);
        return wait([&](auto done) { rt::http::post(server->serviceUrl() + "account/" + call, form, done); }).body;
    }
    // An unreadable answer becomes a null value.
    Value ask(const std::string& call, const std::vector<std::string>& arguments)
    {
        return rt::json::read(post(call, arguments)).value_or(Value());
    }

    // Declared before the server, so that it is destroyed after it.
    TempFolder folder;
    Ref<server::LocalServer> server;
};

TEST_F(Accounts, DeviceFindsItsGameAndAccountsAreSwitched)
{
    EXPECT_FALSE(ask("version_check", {"1.0", "14"})["update"].toFlag());
    const Value first = ask("login_cache", {"phone", "1.0", "", "14", "", ""});
    EXPECT_EQ(first["port"].toInt(), server->gamePort());
    EXPECT_EQ(first["client"].toText(), server->serviceUrl() + "update/");
    const std::string uid = first["uid"].toText();
    EXPECT_EQ(ask("login_cache", {"phone", "1.0", "", "14", "", ""})["uid"].toText(), uid);
    EXPECT_TRUE(ask("is_login_cache", {"phone", "14", uid})["email"].isText());

    // Full of characters that mean something in a form: a plus that could turn into a blank,
    // separators, and a percent sequence that would become "A" if decoded twice.
    const std::string mail = "me+you@there.org", secret = "p&ss=%41 \xC3\xA9";
    EXPECT_EQ(ask("bind_cache", {mail, secret, "1", "14", "", uid, ""})["status"].toText(), "100");
    EXPECT_EQ(ask("bind_cache", {mail, secret, "1", "14", "", uid, ""})["status"].toText(), "107 ");
    EXPECT_EQ(ask("is_login_cache", {"phone", "14", uid})["email"].toText(), mail);

    const std::string other = ask("login_cache", {"tablet", "1.0", "", "14", "", ""})["uid"].toText();
    EXPECT_NE(other, uid);
    EXPECT_EQ(ask("bind_cache", {mail, "x", "1", "14", "", other, ""})["status"].toText(), "104");
    // Neither a wrong password nor empty fields may move the tablet; the login after them still
    // gives its own account.
    EXPECT_EQ(ask("switch_login_cache", {mail, "wrong", "tablet", "14", "", "", ""})["status"].toText(), "106");
    EXPECT_EQ(ask("switch_login_cache", {"", "", "tablet", "14", "", "", ""})["status"].toText(), "106");
    EXPECT_EQ(ask("login_cache", {"tablet", "1.0", "", "14", "", ""})["uid"].toText(), other);
    EXPECT_EQ(ask("switch_login_cache", {mail, secret, "tablet", "14", "", "", ""})["status"].toText(), "100");

    // Kept over a restart, and the password is nowhere in the clear.
    server->dispose();
    start();
    EXPECT_EQ(ask("login_cache", {"tablet", "1.0", "", "14", "", ""})["uid"].toText(), uid);
    EXPECT_EQ(server::readFile(folder.path + "/state/game.db")->find("p&ss"), std::string::npos);

    EXPECT_EQ(ask("revoke_cache", {"stranger", "14", uid, "1"})["status"].toText(), "201");
    EXPECT_EQ(ask("revoke_cache", {"phone", "14", uid, "1"})["status"].toText(), "200");
    EXPECT_EQ(ask("revoke_cache", {"phone", "14", uid, "1"})["status"].toText(), "203");

    EXPECT_EQ(ask("create_user_cache", {"phone", "1.0", "1", "14", "", ""})["status"].toText(), "100");
    const Value created = ask("login_cache", {"phone", "1.0", "", "14", "", ""});
    EXPECT_NE(created["uid"].toText(), uid);
    const Value realms = ask("server", {created["uid"].toText(), "14"});
    ASSERT_EQ(realms.size(), 1u); // there is one world
    EXPECT_TRUE(realms[0]["name"].equals(created["servername"]) && realms[0]["sid"].equals(created["sid"]));
    // Differs from the accepted call above only in its third argument, and gets an empty body
    // instead of a status.
    EXPECT_EQ(post("create_user_cache", {"phone", "1.0", "77", "14", "", ""}), "");
    EXPECT_EQ(post("no_such_call", {}), "");
}

TEST_F(Accounts, UpdateServerGivesItsTwoFilesOnly)
{
    const auto get = [this](const std::string& path) {
        return wait([&](auto done) { rt::http::get(server->serviceUrl() + path, done); });
    };
    EXPECT_EQ(get("update/hash.xml").body, *server::readFile(folder.path + "/app/assets/hash.xml"));
    EXPECT_EQ(get("update/data.bytes").body, *server::readFile(folder.path + "/app/assets/data.bytes"));
    // The bare folder, a step upwards in plain and in percent-encoded form, and a path outside
    // update/.
    for (const char* path : {"update/", "update/../app/assets/hash.xml", "update/%2e%2e/accounts.json", "state/accounts.json"})
        EXPECT_FALSE(get(path).ok) << path;
}

TEST_F(Accounts, HttpGetsOverBrokenRequests)
{
    // In turn: no request line, no path, a length beyond 64 bits, a negative length, empty names
    // with broken escapes, a chunk that never comes, and 100000 bytes without a line end.
    const std::string cases[] = {
        "\r\n\r\n",
        "GET\r\n\r\n",
        "POST /account/login_cache HTTP/1.1\r\nContent-Length: 99999999999999999999\r\n\r\n",
        "POST /account/login_cache HTTP/1.1\r\nContent-Length: -5\r\n\r\n",
        "POST /account/login_cache HTTP/1.1\r\nContent-Length: 12\r\n\r\n&=&%zz=%&a0=",
        "POST /account/login_cache HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n5\r\n",
        std::string(100000, 'x'),
    };
    for (const std::string& bytes : cases) {
        Client client(server->servicePort());
        client.sendBytes(bytes);
        rt::Loop::get().settle();
    }
    // An ordinary call has to work after all that.
    EXPECT_TRUE(ask("version_check", {"1.0", "14"}).isObject());
}

TEST_F(Accounts, ALargeAnswerComesWholeAndWaitsForASlowReader)
{
    constexpr std::size_t kSize = 8 << 20, kAsked = 3;
    folder.write("data.bytes", std::string(kSize, 'x'));
    std::size_t answered = 0;
    server::HttpServer web(0, [&](const server::HttpRequest&) {
        ++answered;
        return server::HttpAnswer{200, "", "", folder.at("data.bytes")};
    });
    asio::io_context io;
    asio::ip::tcp::socket reader(io);
    reader.connect({asio::ip::address_v4::loopback(), static_cast<unsigned short>(web.port())});
    // Reader and server share this thread; a blocking read would stop the loop that has to feed
    // it.
    reader.non_blocking(true);
    for (std::size_t i = 0; i < kAsked; ++i)
        asio::write(reader, asio::buffer(std::string("GET /data.bytes HTTP/1.1\r\n\r\n")));
    rt::Loop::get().settle();
    EXPECT_EQ(answered, 1u) << "nothing piles up for who doesn't read";

    std::string bytes, part(100'000, 0);
    for (int i = 0; i < 5000 && bytes.size() < kAsked * kSize; ++i) {
        rt::Loop::get().settle();
        std::error_code none;
        // When nothing has arrived, the error goes into none and zero bytes are appended. The
        // string is passed by reference, so the read fills it before append copies from it.
        bytes.append(part, 0, reader.read_some(asio::buffer(part), none));
    }
    rt::Loop::get().settle();
    // Counts the x of the bodies, 3 * 8388608 = 25165824, which works as long as the headers
    // contain none.
    EXPECT_EQ(std::ranges::count(bytes, 'x'), static_cast<std::ptrdiff_t>(kAsked * kSize));
    EXPECT_EQ(answered, kAsked);
}

} // namespace
