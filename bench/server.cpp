// What the local server takes for one player among few and among many.
#include <string>
#include <vector>

#include <benchmark/benchmark.h>

#include "Paths.h"
#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Player.h"
#include "protocol/Chat.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/net/TcpSocket.h"

using namespace rt;
namespace Protocol = game::Protocol;

namespace {

/// Those who play at one server, in alliances of fifty.
class Crowd {
public:
    explicit Crowd(std::int64_t size)
    {
        Loop::reset(true);
        server_ = server::LocalServer::start(
            {.application = contentDir(), .connections = static_cast<std::size_t>(size), .raids = false, .fellows = false});
        // Players join in the order of their numbers, so each founder (0, 50, 100 and so on) has
        // an alliance standing before those who follow come to enter it.
        for (std::int64_t i = 0; i < size; ++i) {
            const std::string name = std::to_string(1000 + i);
            const Ref<TcpSocket>& player = players_.emplace_back(make<TcpSocket>());
            player->connect("127.0.0.1", server_->gamePort());
            while (!player->connected())
                Loop::get().settle();
            say(player, Protocol::C_LOGIN, Value::object({{"username", name}}));
            // The login must be answered first, because `unite` dereferences what the server
            // returns for a founder's name.
            hear(player, Protocol::S_LOGIN_COMPLETE);
            server_->step([&] { unite(name, i); });
        }
    }
    ~Crowd()
    {
        for (const auto& player : players_)
            player->dispose();
        server_->dispose();
        Loop::reset();
    }

    /// Somebody asks, and so many get the answer.
    void ask(int head, const Value& body, int answer, std::size_t readers)
    {
        // The first player asks. The answers are awaited one player after another, so this returns
        // only when the last reader has its own.
        say(players_[0], head, body);
        for (std::size_t i = 0; i < readers; ++i)
            hear(players_[i], answer);
    }

private:
    void unite(const std::string& name, std::int64_t number)
    {
        // Number 73 looks for the alliance of 1000 + 73 / 50 * 50, which whole division makes
        // 1050, the name under which number 50 founded it. Its tag drops the first digit: 050.
        if (number % 50 == 0)
            server::membership::found(*server_->player(name), {.name = "Alliance " + name, .tag = name.substr(1), .flag = 1});
        else
            server::membership::enter(*server_, *server_->alliances().of(std::to_string(1000 + number / 50 * 50)), name);
    }
    static void say(const Ref<TcpSocket>& player, int head, const Value& body)
    {
        const std::string text = json::write(body);
        std::string frame;
        // The length counts the text alone, not the two numbers in front of it.
        appendInt(frame, static_cast<std::int32_t>(text.size()));
        appendInt(frame, head);
        player->write(frame + text);
    }
    static void hear(const Ref<TcpSocket>& player, int head)
    {
        // Messages with other heads are read and dropped until the wanted one has gone by. What
        // comes in has three numbers before its text, not the two that `say` writes; the third
        // isn't used.
        for (int heard = 0; heard != head;) {
            while (player->bytesAvailable() < 12)
                Loop::get().settle();
            const auto size = static_cast<std::size_t>(player->readInt());
            heard = player->readInt();
            player->readInt();
            while (player->bytesAvailable() < size)
                Loop::get().settle();
            player->readBytes(size);
        }
    }

    Ref<server::LocalServer> server_;
    std::vector<Ref<TcpSocket>> players_;
};

void serverAnswersOne(benchmark::State& state)
{
    // Built before the timed loop, so connecting, logging in and founding alliances stay out of
    // the figure.
    Crowd crowd(state.range(0));
    for (auto _ : state)
        crowd.ask(Protocol::C_REFRESH_RESOURCE, Value::object(), Protocol::S_BUILD_DATA, 1);
}
BENCHMARK(serverAnswersOne)->Arg(5)->Arg(500)->Unit(benchmark::kMicrosecond);

/// To everybody.
void lineOfChat(benchmark::State& state)
{
    Crowd crowd(state.range(0));
    const Value line = Value::object({{"chinnal", 0}, {"msg", "Has anybody seen the horde by the old station tonight?"}});
    // An iteration lasts until the whole crowd has read the line, so the larger run waits for 500
    // readers.
    for (auto _ : state)
        crowd.ask(Protocol::C_CHAT_SPEAK, line, Protocol::S_CHAT_MSG, static_cast<std::size_t>(state.range(0)));
}
BENCHMARK(lineOfChat)->Arg(5)->Arg(500)->Unit(benchmark::kMicrosecond);

} // namespace
