#include "localserver/service/Connection.h"

#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/Frame.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/net/TcpServer.h"
#include "runtime/net/TcpSocket.h"

namespace server {

namespace {

constexpr std::size_t kHeader = 8;
constexpr std::int32_t kMostRequest = 256 << 10; // the longest that a client sends is a mail
constexpr std::int32_t kMostLogin = 4 << 10;     // strangers get no more
constexpr std::size_t kMostUnsent = 8 << 20;     // of answers that a client asks for and never reads
constexpr std::size_t kMostLastWords = 4 << 10;  // that a closed connection may still have to send
constexpr double kLoginTime = 60'000;

/// They come from clients, and stand in names of documents.
bool isUserName(std::string_view name)
{
    constexpr std::string_view allowed = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-_";
    return !name.empty() && name.size() <= 64 && name.find_first_not_of(allowed) == name.npos;
}

} // namespace

Connection::Connection(LocalServer& server, Ref<rt::TcpPeer> peer) : server_(server), peer_(std::move(peer)) {}

void Connection::made()
{
    peer_->onData = [weak = Weak<Connection>(this)] {
        if (const Ref<Connection> self = weak.get())
            self->read();
    };
    peer_->onClose = [weak = Weak<Connection>(this)] {
        if (const Ref<Connection> self = weak.get())
            self->close();
    };
    expectLogin();
}

void Connection::expectLogin()
{
    rt::Loop::get().after(kLoginTime, this, [this] {
        if (!player_)
            close();
    });
}

void Connection::send(const Frame& frame)
{
    waiting_ += frame.bytes();
    if (!server_.inStep())
        endStep(true);
}

void Connection::send(int head, const Value& body) { send(Frame(head, body)); }

void Connection::endStep(bool stored)
{
    const std::string messages = std::exchange(waiting_, {});
    if (disposed() || !stored || messages.empty())
        return;
    peer_->send(messages);
    if (peer_->unsent() > (player_ ? kMostUnsent : kMostLastWords))
        rt::Loop::get().after(0, this, [this] { close(); });
}

void Connection::close()
{
    const Ref<Connection> hold(this);
    const Ref<Player> player = player_;
    if (peer_->unsent() > kMostLastWords)
        peer_->drop();
    else
        peer_->close();
    server_.closed(this);
    dispose();
    if (player && !player->online())
        server_.left(*player);
}

void Connection::onDispose()
{
    player_ = nullptr;
    Object::onDispose();
}

/// One request at a time: a client that sends without pause holds up neither timers nor others.
void Connection::read()
{
    std::string& bytes = peer_->received;
    if (bytes.size() < kHeader)
        return;
    const std::int32_t length = rt::intAt(bytes, 0);
    if (length < 0 || length > (player_ ? kMostRequest : kMostLogin))
        return close(); // where the next frame begins can't be known any more
    const std::size_t size = kHeader + static_cast<std::size_t>(length);
    if (bytes.size() < size)
        return;
    const int head = rt::intAt(bytes, 4);
    const auto request = rt::json::read(std::string_view(bytes).substr(kHeader, size - kHeader));
    bytes.erase(0, size);
    if (request)
        serve(head, *request);
    else
        send(Protocol::SYS_ERROR, Value::object());
}

void Connection::serve(int head, const Value& request)
{
    if (head == Protocol::C_LOGIN)
        return login(request);
    const Ref<Player> player = player_;
    std::string refusal = "server_error";
    if (!player || server_.step([&] { answer(*player, head, request, refusal); }))
        return;
    tip(refusal);
    if (request["removeloading"].toFlag())
        send(Protocol::SYS_REMOVE_LOADING, Value::object());
}

/// `refusal` says why, in case that all of the step is taken back, its messages too.
void Connection::answer(Player& player, int head, const Value& request, std::string& refusal)
{
    server_.beginRequest(player);
    if (const auto handler = server_.handlers().find(head)) {
        try {
            handler(player, request);
            for (const auto step : server_.handlers().afterRequests())
                step(player);
        } catch (const Refusal& refused) {
            refusal = refused.key;
            tip(refusal);
            server_.refuse();
        }
    }
    if (request["removeloading"].toFlag())
        send(Protocol::SYS_REMOVE_LOADING, Value::object());
}

void Connection::login(const Value& request)
{
    const std::string uid = request["username"].toText();
    if (!isUserName(uid))
        return tip("user_relogine");

    const Ref<Player> before = player_;
    Ref<Player> player;
    Ref<Connection> other;
    const bool entered = server_.step([&] {
        player = server_.enter(uid);
        other = player->connection.get();
        player_ = player;
        player->connection = this;
        player->state.set("language", request["lang"].toText());
        greet(*player);
    });
    if (!entered) {
        if (player)
            player->connection = other.get();
        player_ = before;
        return close(); // the client offers to log in again
    }
    if (before && before != player) {
        before->connection = nullptr; // this client plays another account now
        server_.left(*before);
    }
    if (other && other.get() != this) {
        other->tip("user_relogine");
        other->player_ = nullptr;
        other->expectLogin();
    }
}

void Connection::greet(Player& player)
{
    // The clock comes first: the client measures absolute times of the next messages against it.
    send(Protocol::SYS_SYNC_TIME, Value::object({{"sys_time", now()}}));
    for (const auto step : server_.handlers().logins())
        step(player);
    player.forgetBadges();
    player.reportBadges();
    send(Protocol::S_LOGIN_COMPLETE, Value::object());
}

void Connection::tip(const std::string& key) { send(Protocol::SYS_SEND_ERROR_MSG_TIP, Value::object({{"key", key}})); }

} // namespace server
