/*
 * Connects to a server, queues what is written and raises events as bytes arrive. Each connect
 * makes a new Link with the asio socket and its buffers; pending handlers keep that link alive,
 * while it points back to its owner without owning it. Dropping a link clears that pointer, and
 * the handlers test it before they report anything. A host name is first looked up on a worker,
 * and a failure in the lookup or the connection ends as an ioError event.
 */
#include "runtime/net/TcpSocket.h"

#include <array>
#include <asio.hpp>

#include "runtime/core/Loop.h"

namespace rt {

using asio::ip::tcp;

/// One connection. A socket that closes or connects again lets go of its link, whose remaining
/// answers then find no owner.
struct TcpSocket::Link : std::enable_shared_from_this<Link> {
    explicit Link(TcpSocket* owner) : owner(owner), socket(Loop::get().io()) {}

    TcpSocket* owner;
    tcp::socket socket;
    bool connected = false;
    std::string received;
    std::size_t taken = 0; // bytes of `received` already read
    std::string sending, waiting;
    std::array<char, 65536> chunk;

    void tell(const char* event)
    {
        // Holds a reference during the dispatch, so a handler may let go of the socket object.
        if (const Ref<TcpSocket> hold = owner)
            Loop::guard([&] { hold->dispatchWith(event); });
    }

    void connectTo(const std::vector<tcp::endpoint>& places)
    {
        asio::async_connect(socket, places, [self = shared_from_this()](std::error_code error, const tcp::endpoint&) {
            if (!self->owner)
                return;
            if (error)
                return self->end("ioError");
            std::error_code ignored;
            self->socket.set_option(tcp::no_delay(true), ignored);
            // Set before the event is raised, so that a connect handler can write at once.
            self->connected = true;
            self->tell("connect");
            self->read();
        });
    }

    void read()
    {
        // A handler that was just told may have closed or replaced this connection, which leaves
        // connected false.
        if (!connected)
            return;
        socket.async_read_some(asio::buffer(chunk), [self = shared_from_this()](std::error_code error, std::size_t count) {
            if (!self->owner)
                return;
            if (error)
                return self->end(error == asio::error::eof ? "close" : "ioError");
            // Bytes already read are cut off only here, which lets readBytes merely advance taken.
            // With 10 bytes of which 6 are read, 5 new ones give 9, and taken starts again at 0.
            self->received.erase(0, self->taken);
            self->taken = 0;
            self->received.append(self->chunk.data(), count);
            self->tell("socketData");
            self->read();
        });
    }

    void write()
    {
        // One write at a time: its buffer must not change before it completes, so later pieces
        // gather in waiting and go out together, in order.
        if (!sending.empty() || waiting.empty())
            return;
        sending.swap(waiting);
        asio::async_write(socket, asio::buffer(sending), [self = shared_from_this()](std::error_code error, std::size_t) {
            self->sending.clear();
            if (!error)
                self->write(); // a lost connection is reported by the reading side
        });
    }

    void drop()
    {
        owner = nullptr;
        connected = false;
        std::error_code ignored;
        socket.close(ignored);
    }

    void end(const char* event)
    {
        // Unlike drop, this keeps the owner, so the event can be told. The link stays in place
        // too, and unread bytes can still be taken until the next close or connect.
        connected = false;
        std::error_code ignored;
        socket.close(ignored);
        tell(event);
    }
};

TcpSocket::TcpSocket() = default;
TcpSocket::~TcpSocket()
{
    if (link_)
        link_->drop();
}

void TcpSocket::connect(const std::string& host, int port)
{
    close();
    if (disposed())
        return;
    link_ = std::make_shared<Link>(this);
    // Weak, so that a lookup finishing after close finds no link and starts nothing.
    const std::weak_ptr<Link> link = link_;
    const auto places = std::make_shared<std::vector<tcp::endpoint>>();
    if (port <= 0 || port > 65535)
        return link_->connectTo({}); // fails as a connection does
    const auto number = static_cast<unsigned short>(port);

    std::error_code error;
    if (const auto address = asio::ip::make_address(host, error); !error)
        return link_->connectTo({{address, number}});
    const auto resolve = [host, number, places] {
        // Resolving blocks, so it runs on the worker with a context of its own. A failure leaves
        // places empty, and connectTo then reports ioError.
        asio::io_context own;
        std::error_code failed;
        for (const auto& place : tcp::resolver(own).resolve(host, std::to_string(number), failed))
            places->push_back(place.endpoint());
    };
    Loop::get().background(resolve, [link, places] {
        if (const auto current = link.lock(); current && current->owner)
            current->connectTo(*places);
    });
}

bool TcpSocket::connected() const { return link_ && link_->connected; }

void TcpSocket::close()
{
    ++connection_;
    if (link_)
        link_->drop();
    link_.reset();
}

std::uint64_t TcpSocket::connection() const { return connection_; }

std::size_t TcpSocket::bytesAvailable() const { return link_ ? link_->received.size() - link_->taken : 0; }

std::int32_t TcpSocket::readInt()
{
    const std::string bytes = bytesAvailable() < 4 ? std::string() : readBytes(4);
    return intAt(bytes, 0);
}

std::string TcpSocket::readBytes(std::size_t count)
{
    count = std::min(count, bytesAvailable());
    // Covers a missing link too, since bytesAvailable is 0 then.
    if (count == 0)
        return {};
    std::string bytes = link_->received.substr(link_->taken, count);
    link_->taken += count;
    return bytes;
}

bool TcpSocket::write(std::string_view bytes)
{
    if (!connected())
        return false;
    link_->waiting += bytes;
    link_->write();
    return true;
}

void TcpSocket::onDispose()
{
    close();
    EventDispatcher::onDispose();
}

void appendInt(std::string& bytes, std::int32_t value)
{
    // The highest byte goes first: 258 becomes 0, 0, 1, 2, and -2 becomes 255, 255, 255, 254.
    const auto bits = static_cast<std::uint32_t>(value);
    for (int shift = 24; shift >= 0; shift -= 8)
        bytes += static_cast<char>(bits >> shift & 0xff);
}

std::int32_t intAt(std::string_view bytes, std::size_t place)
{
    // The first test keeps the subtraction from wrapping. In six bytes, place 3 leaves only 3, so
    // the result is 0.
    if (place > bytes.size() || bytes.size() - place < 4)
        return 0;
    std::uint32_t bits = 0;
    // Without the cast, a byte of 128 or more could be sign-extended and overwrite the bits of
    // those before it.
    for (int i = 0; i < 4; ++i)
        bits = bits << 8 | static_cast<unsigned char>(bytes[place + static_cast<std::size_t>(i)]);
    return static_cast<std::int32_t>(bits);
}

} // namespace rt
