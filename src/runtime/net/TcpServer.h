#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "runtime/core/Object.h"

namespace rt {

/// One accepted connection.
class TcpPeer : public Object {
public:
    std::function<void()> onData;  ///< more stands in `received`; called again while it takes some and leaves some
    std::function<void()> onClose; ///< by the peer or an error; not after `close()`
    std::function<void()> onSent;  ///< the other side has taken everything
    std::string received;
    Ref<Object> session; ///< whatever the server keeps for it

    void send(std::string_view bytes);
    /// Bytes that the other side has not taken yet.
    std::size_t unsent() const;
    void close(); ///< once everything is sent
    void drop();  ///< at once: who never reads would keep it for ever

private:
    friend class TcpServer;
    struct Link;
    std::shared_ptr<Link> link_;
};

/// Accepts connections on the loopback interface, served by the loop.
class TcpServer : public Object {
public:
    /// Port 0 picks a free one. Null when the port is taken.
    static Ref<TcpServer> listen(int port, std::function<void(Ref<TcpPeer>)> accepted);
    ~TcpServer() override;
    int port() const { return port_; }

protected:
    void onDispose() override;

private:
    template <class T, class... Args> friend Ref<T> make(Args&&... args);
    TcpServer() = default;
    void stop();
    struct Acceptor;
    std::shared_ptr<Acceptor> acceptor_;
    int port_ = 0;
};

} // namespace rt
