#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "client/Using.h"
#include "runtime/core/Event.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Value.h"

namespace game {

/// All traffic with the game server over `App::socket`.
///
/// A request is `length, head, JSON`; a server frame is `size, head, error, zlib(JSON)`, with big-endian
/// integers. Each message goes to `processHandler`, then to the system heads here, then to
/// whoever waits for its head by `onReply`, and as "connEcho" to listeners of the socket; all see the same data.
class Conn {
public:
    static inline std::function<void(const Value& message)> processHandler; ///< takes `{head, data}`

    /// Told of every request as it is written, for whoever watches the traffic.
    static inline std::function<void(int head, const std::string& text)> onSent;

    /// Listens to the socket. Before anything connects.
    static void init();
    /// Connects to the server that the account service named.
    static void connect();
    /// The one road for requests. A repetition within 100 ms of the last request is dropped.
    static void send(int head, Value obj);
    /// `Conn::send(Protocol::C_TAX, {{"id", id}})`
    static void send(int head, std::initializer_list<Value::Entry> obj) { send(head, Value::object(obj)); }
    /// Writes one frame at once.
    static void sendSecure(int head, const Value& obj);
    /// Calls `method(const Value& data)` with each message of this head, after its handler, until the owner ends:
    ///
    ///     Conn::onReply(Protocol::S_TAX, this, &TaxScreen::showTax);
    template <class O, class M> static void onReply(int head, O* owner, M method)
    {
        replies().on(replyName(head), owner, method);
    }
    template <class O, class M> static void offReply(int head, O* owner, M method)
    {
        replies().off(replyName(head), owner, method);
    }
    /// Tells those who wait for a message, `{head, data}`.
    static void echo(const Value& message);
    /// Takes the body of one frame, still packed. One that can't be read is dropped.
    static void receive(int head, std::string_view body);
    /// Forgets a half-read frame and closes the alerts of the connection that ended.
    static void reset();
    static void closeAlerts();

private:
    class SocketListener;
    friend class SocketListener;

    static EventDispatcher& replies();
    static std::string replyName(int head) { return "reply." + std::to_string(head); }
    static void write(int head, const std::string& text);
    static void read();
    static void decode(const Value& message);
    static void systemMessage(int head, const Value& data);
    static void showServerMessage(const std::string& key);
    static void showAlert(const std::string& text, std::function<void()> confirmed);
    static void clearFrame();

    static void onClose();
    static void onIoError();

    struct Request {
        int head; ///< 0: none
        std::string text;
    };
    static inline Request lastSendMsg_{};
    static inline TimerId sendInterval_ = 0;
    static inline bool forRelogin_ = false; ///< the connection was opened by a relogin

    // The frame being read.
    static inline std::int32_t size_ = 0;
    static inline std::int32_t head_ = 0;
    static inline std::int32_t err_ = 0;  ///< refusals come as messages; this field says nothing
    static inline bool isNewData_ = true; ///< a header comes next
};

} // namespace game
