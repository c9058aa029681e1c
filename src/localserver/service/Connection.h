#pragma once

#include <string>

#include "localserver/Using.h"

namespace rt {
class TcpPeer;
}

namespace server {

class LocalServer;
class Player;

/// One client's connection: frames in, frames out, and who plays on it.
class Connection : public rt::Object {
public:
    Connection(LocalServer& server, Ref<rt::TcpPeer> peer);

    void send(int head, const Value& body);
    void close();
    Player* player() const { return player_.get(); }
    /// Another connection took the player over.
    void leave() { player_ = nullptr; }

protected:
    void made() override;
    void onDispose() override;

private:
    void read();
    void answer(int head, const Value& request);
    void login(const Value& request);

    LocalServer& server_;
    Ref<rt::TcpPeer> peer_;
    Ref<Player> player_;
};

} // namespace server
