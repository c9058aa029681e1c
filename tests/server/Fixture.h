#pragma once

#include <string>
#include <vector>

#include "TempFolder.h"
#include "localserver/LocalServer.h"
#include "runtime/data/Value.h"
#include "runtime/net/TcpSocket.h"

namespace test {

namespace Protocol = game::Protocol;
using rt::Ref;
using rt::Value;

/// A small database in the form that the game reads: round numbers, to reckon with by hand.
void writeTables(const std::string& application);

struct Message {
    int head = 0;
    Value body;
};

/// A client that only speaks the protocol.
class Client {
public:
    explicit Client(int port);
    ~Client();

    void send(int head, const Value& body);
    void sendBytes(std::string_view bytes) { socket_->write(bytes); }
    /// Everything that has arrived by the time the server has nothing left to say.
    std::vector<Message> receive();
    /// Sends a request and returns the answers.
    std::vector<Message> ask(int head, const Value& body);
    std::vector<Message> login(const std::string& uid = "1");
    bool open();

private:
    Ref<rt::TcpSocket> socket_;
};

/// The body of the first message with that head; null when there is none.
Value find(const std::vector<Message>& messages, int head);
/// The key of the refusal, "" when nothing was refused.
std::string refusal(const std::vector<Message>& messages);

/// Ends the server; nothing may have changed that it doesn't store.
void stopAndCheck(Ref<server::LocalServer>& server);

} // namespace test
