#pragma once

#include <string>

#include "localserver/Using.h"

namespace rt {
class TcpPeer;
}

namespace server {

class Frame;
class LocalServer;
class Player;

/// One client's connection: frames in, frames out, and who plays on it.
class Connection : public rt::Object {
public:
    Connection(LocalServer& server, Ref<rt::TcpPeer> peer);

    /// Within a step, messages wait until it is stored.
    void send(const Frame& frame);
    void send(int head, const Value& body);
    /// Sends what has waited, or forgets it.
    void endStep(bool stored);
    void close();
    Player* player() const { return player_.get(); }

protected:
    void made() override;
    void onDispose() override;

private:
    /// Whoever plays nothing has to leave in time.
    void expectLogin();
    void read();
    void serve(int head, const Value& request);
    void answer(Player& player, int head, const Value& request, std::string& refusal);
    void greet(Player& player);
    void tip(const std::string& key);
    void login(const Value& request);

    LocalServer& server_;
    Ref<rt::TcpPeer> peer_;
    Ref<Player> player_;
    std::string waiting_;
};

} // namespace server
