/*
 * Serves loopback connections from the loop, through asio handlers that start one another. An
 * accepted socket becomes a Link, and Link and TcpPeer hold each other until end cuts the tie, so
 * an open connection needs no other owner. Incoming bytes go from chunk to the peer's received and
 * on to onData; outgoing ones gather in waiting and move to sending for one write at a time. A
 * null peer marks an ended link and closing one that takes no more data, so both are checked again
 * after a caller's function has run.
 */
#include "runtime/net/TcpServer.h"

#include <array>
#include <asio.hpp>

#include "runtime/core/Loop.h"

namespace rt {

using asio::ip::tcp;

/// The open connection; it keeps its peer until it ends.
struct TcpPeer::Link : std::enable_shared_from_this<Link> {
    Link(tcp::socket socket, Ref<TcpPeer> peer) : socket(std::move(socket)), peer(std::move(peer)) {}

    tcp::socket socket;
    Ref<TcpPeer> peer;
    bool closing = false; // once everything is sent
    std::string sending, waiting;
    std::array<char, 16384> chunk;

    void read()
    {
        socket.async_read_some(asio::buffer(chunk), [self = shared_from_this()](std::error_code error, std::size_t count) {
            // Keeps the peer alive while its functions run, even when one of them ends the link;
            // self does the same for the link.
            const Ref<TcpPeer> hold = self->peer;
            if (!hold || self->closing)
                return;
            if (error) {
                self->end();
                if (hold->onClose)
                    Loop::guard(hold->onClose);
                return;
            }
            hold->received.append(self->chunk.data(), count);
            self->tell();
        });
    }

    /// More than was taken at once waits until others had their turn, and nothing is read meanwhile.
    void tell()
    {
        const Ref<TcpPeer> hold = peer;
        if (!hold || closing)
            return;
        const std::size_t before = hold->received.size();
        if (hold->onData)
            Loop::guard(hold->onData);
        if (!peer || closing)
            return;
        // Of 10 bytes a handler takes 4, so tell runs again for the other 6. If it then takes
        // none, only more input can help and reading resumes; an emptied buffer leads there too.
        if (!hold->received.empty() && hold->received.size() < before)
            asio::post(socket.get_executor(), [self = shared_from_this()] { self->tell(); });
        else
            read();
    }

    void write()
    {
        // A non-empty sending means that a write is running, and its buffer must stay untouched
        // until it completes. The handler then calls write again, which picks up what has gathered
        // in waiting.
        if (!sending.empty() || !peer)
            return;
        if (waiting.empty()) {
            if (closing)
                end();
            return;
        }
        sending.swap(waiting);
        asio::async_write(socket, asio::buffer(sending), [self = shared_from_this()](std::error_code error, std::size_t) {
            self->sending.clear();
            // With waiting emptied, the call below starts no further write, and a closing link
            // ends there.
            if (error)
                self->waiting.clear();
            self->write();
            const Ref<TcpPeer> hold = self->peer;
            if (hold && hold->onSent && !error && self->sending.empty() && !self->closing)
                Loop::guard(hold->onSent);
        });
    }

    void end()
    {
        std::error_code ignored;
        socket.close(ignored);
        // The peer's functions often hold the peer itself, and one of them may be running.
        Loop::get().post([last = std::move(peer)] { last->onData = last->onClose = last->onSent = nullptr; });
        peer = nullptr;
    }
};

void TcpPeer::send(std::string_view bytes)
{
    if (!link_ || !link_->peer || link_->closing)
        return;
    link_->waiting += bytes;
    link_->write();
}

std::size_t TcpPeer::unsent() const { return link_ ? link_->sending.size() + link_->waiting.size() : 0; }

void TcpPeer::close()
{
    if (!link_ || !link_->peer || link_->closing)
        return;
    // Set before write, which ends the link at once when nothing is queued; otherwise the handler
    // of the last write does it.
    link_->closing = true;
    link_->write();
}

void TcpPeer::drop()
{
    if (!link_ || !link_->peer)
        return;
    link_->closing = true;
    link_->waiting.clear();
    link_->end();
}

struct TcpServer::Acceptor : std::enable_shared_from_this<Acceptor> {
    tcp::acceptor acceptor{Loop::get().io()};
    std::function<void(Ref<TcpPeer>)> accepted;

    void accept()
    {
        acceptor.async_accept([self = shared_from_this()](std::error_code error, tcp::socket socket) {
            // Closing the acceptor in stop completes the pending accept, which must not start
            // another.
            if (!self->acceptor.is_open())
                return;
            if (error) // out of descriptors, say: try again a little later
                return void(Loop::get().after(100, nullptr, [self] { self->accept(); }));
            std::error_code ignored;
            socket.set_option(tcp::no_delay(true), ignored);
            auto peer = make<TcpPeer>();
            peer->link_ = std::make_shared<TcpPeer::Link>(std::move(socket), peer);
            Loop::guard([&] { self->accepted(peer); });
            // Reading begins once accepted has had the chance to set the peer's functions, and not
            // at all if it already closed or dropped the connection.
            if (peer->link_->peer && !peer->link_->closing)
                peer->link_->read();
            self->accept();
        });
    }
};

Ref<TcpServer> TcpServer::listen(int port, std::function<void(Ref<TcpPeer>)> accepted)
{
    const auto acceptor = std::make_shared<Acceptor>();
    const tcp::endpoint place(asio::ip::address_v4::loopback(), static_cast<unsigned short>(port));
    std::error_code error;
    acceptor->acceptor.open(place.protocol(), error);
    acceptor->acceptor.set_option(tcp::acceptor::reuse_address(true), error);
    if (acceptor->acceptor.bind(place, error) || acceptor->acceptor.listen(tcp::socket::max_listen_connections, error))
        return {};

    acceptor->accepted = std::move(accepted);
    acceptor->accept();
    auto server = make<TcpServer>();
    server->acceptor_ = acceptor;
    // Asked from the socket, since with port 0 the system chooses the number.
    server->port_ = acceptor->acceptor.local_endpoint(error).port();
    return server;
}

TcpServer::~TcpServer() { stop(); }

// Ends accepting only; connections already open go on. A second call finds no acceptor and does
// nothing.
void TcpServer::stop()
{
    std::error_code ignored;
    if (acceptor_)
        acceptor_->acceptor.close(ignored);
    acceptor_.reset();
}

void TcpServer::onDispose()
{
    stop();
    Object::onDispose();
}

} // namespace rt
