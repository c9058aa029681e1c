#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "runtime/core/Event.h"

namespace rt {

/// A TCP client that may connect again and again. Numbers are big-endian.
///
/// Events: "connect", "close" (by the peer, in order), "ioError" (a lost or reset one, too), "socketData". Closing it here raises
/// none, and those of an old connection never come after it.
class TcpSocket : public EventDispatcher {
public:
    TcpSocket();
    ~TcpSocket() override;

    void connect(const std::string& host, int port);
    bool connected() const;
    void close();

    std::size_t bytesAvailable() const;
    std::int32_t readInt(); ///< 0 when fewer than 4 bytes are there
    std::string readBytes(std::size_t count);
    /// False on a closed socket. One call is one piece on the wire.
    bool write(std::string_view bytes);
    /// Grows with every `connect` and `close`: tells whether a handler changed the connection.
    std::uint64_t connection() const;

protected:
    void onDispose() override;

private:
    struct Link;
    std::shared_ptr<Link> link_;
    std::uint64_t connection_ = 0;
};

/// Big-endian integers for whoever builds frames.
void appendInt(std::string& bytes, std::int32_t value);
std::int32_t intAt(std::string_view bytes, std::size_t place); ///< 0 past the end

} // namespace rt
