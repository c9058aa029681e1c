#include "localserver/service/Connection.h"

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/net/TcpServer.h"
#include "runtime/net/TcpSocket.h"

namespace server {

namespace {

constexpr std::int32_t kMostRequest = 256 << 10; // the longest that a client sends is a mail
constexpr std::size_t kMostUnsent = 8 << 20;     // of answers that a client asks for and never reads
constexpr double kLoginTime = 60'000;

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
    rt::Loop::get().after(kLoginTime, this, [this] {
        if (!player_)
            close();
    });
}

void Connection::send(int head, const Value& body)
{
    const std::string packed = rt::zlib::deflate(rt::json::write(body));
    std::string frame;
    rt::appendInt(frame, static_cast<std::int32_t>(packed.size()));
    rt::appendInt(frame, head);
    rt::appendInt(frame, 0);
    peer_->send(frame + packed);
    if (peer_->unsent() > kMostUnsent)
        rt::Loop::get().after(0, this, [this] { close(); });
}

void Connection::close()
{
    peer_->close();
    server_.closed(this);
    dispose();
}

void Connection::onDispose()
{
    player_ = nullptr;
    Object::onDispose();
}

void Connection::read()
{
    std::size_t read = 0;
    while (!disposed() && peer_->received.size() - read >= 8) {
        const std::string_view bytes = std::string_view(peer_->received).substr(read);
        const std::int32_t length = rt::intAt(bytes, 0);
        if (length < 0 || length > kMostRequest)
            return close(); // where the next frame begins can't be known any more
        const std::size_t size = 8 + static_cast<std::size_t>(length);
        if (bytes.size() < size)
            break;
        const int head = rt::intAt(bytes, 4);
        const auto request = rt::json::read(bytes.substr(8, size - 8));
        read += size;
        if (request)
            answer(head, *request);
        else
            send(Protocol::SYS_ERROR, Value::object());
    }
    if (!disposed())
        peer_->received.erase(0, read);
}

void Connection::answer(int head, const Value& request)
{
    server_.note(head, request);
    if (head == Protocol::C_LOGIN)
        return login(request);
    const Ref<Player> player = player_;
    if (!player)
        return;
    player->stock.accrue();
    if (const auto handler = server_.handlers().find(head)) {
        try {
            handler(*player, request);
            for (const auto step : server_.handlers().afterRequests())
                step(*player);
        } catch (const Refusal& refusal) {
            send(Protocol::SYS_SEND_ERROR_MSG_TIP, Value::object({{"key", refusal.key}}));
        }
    }
    server_.reportBadges();
    if (request["removeloading"].toFlag())
        send(Protocol::SYS_REMOVE_LOADING, Value::object());
    server_.save(*player);
}

void Connection::login(const Value& request)
{
    const std::string uid = request["username"].toText();
    if (!Saves::validName(uid))
        return send(Protocol::SYS_SEND_ERROR_MSG_TIP, Value::object({{"key", "user_relogine"}}));

    if (player_ && player_->connection.get() == this)
        player_->connection = nullptr; // it goes over to another account
    player_ = server_.enter(uid);
    if (Connection* other = player_->connection.get(); other && other != this) {
        other->send(Protocol::SYS_SEND_ERROR_MSG_TIP, Value::object({{"key", "user_relogine"}}));
        other->leave();
    }
    player_->connection = this;

    // The clock comes first: the client measures absolute times of the next messages against it.
    send(Protocol::SYS_SYNC_TIME, Value::object({{"sys_time", now()}}));
    for (const auto step : server_.handlers().logins())
        step(*player_);
    player_->forgetBadges();
    player_->reportBadges();
    send(Protocol::S_LOGIN_COMPLETE, Value::object());
    server_.save(*player_);
}

} // namespace server
