#pragma once

#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "localserver/Using.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/service/Saves.h"

namespace rt {
class TcpServer;
class TcpPeer;
} // namespace rt

namespace server {

class AccountService;
class Alliances;
class Connection;
class Fellows;
class HttpServer;
class Player;
class Tables;
class World;

/// Where the program listens unless told otherwise, and where the game looks for it.
inline constexpr int kGamePort = 9881;
inline constexpr int kServicePort = 9880;

struct Options {
    std::string application; ///< holds `assets/data.bytes`
    std::string state;       ///< folder of the accounts; empty keeps them in memory
    std::string updates;     ///< folder of `hash.xml` and `data.bytes`; the application's own by default
    int gamePort = 0;        ///< 0 takes a free one
    int servicePort = 0;
    std::string guide = "1000-1"; ///< where a new player's guide begins; "1-1" runs it
    std::string announcement;
    std::string marquee;      ///< runs across the screen from time to time
    bool raids = true;        ///< players of the server's own making attack now and then
    bool fellows = true;      ///< and live in the alliances of those who are there
    bool maintenance = false; ///< what the account service says at a login
    bool newVersion = false;  ///< and when it is asked for a newer client
};

/// A request as it came from a client.
struct Message {
    int head = 0;
    Value body;
};

/// A small game server with the account service and the update server beside it, for tests and a
/// first try. It listens on the loopback interface and lives on the loop and its clock.
class LocalServer : public rt::Object {
public:
    /// Null when the tables cannot be read or a port is taken.
    static Ref<LocalServer> start(Options options);

    int gamePort() const;
    int servicePort() const;
    /// Where the account service answers, with a slash at its end.
    std::string serviceUrl() const;
    const Options& options() const { return options_; }
    const Tables& tables() const { return *tables_; }
    const HandlerTable& handlers() const { return handlers_; }

    /// Sends a message to everyone who is logged in.
    void push(int head, const Value& body);

    /// The latest requests, oldest first.
    const std::vector<Message>& received() const { return received_; }
    void forgetReceived() { received_.clear(); }

    /// The player with that uid, online or not; null for one that never logged in.
    Ref<Player> player(const std::string& uid);
    /// Those who are logged in.
    std::vector<Ref<Player>> online() const;
    /// Everybody who ever played.
    std::vector<Ref<Player>> accounts();
    bool isNameTaken(const std::string& name);
    /// The map that all share.
    World& world() const { return *world_; }
    Alliances& alliances() const { return *alliances_; }
    Fellows& fellows() const { return *fellows_; }

    /// Starts the same in every run, so that tests see the same draws.
    std::mt19937& random() { return random_; }

    // For connections.
    Ref<Player> enter(const std::string& uid);
    void note(int head, const Value& body);
    void save(const Player& player);
    /// After a change that no request brought.
    void settle(Player& player);
    /// To all who are there, after a step that may have changed what somebody's badges count.
    void reportBadges();
    void closed(Connection* connection);

protected:
    void onDispose() override;

private:
    template <class T, class... Args> friend Ref<T> rt::make(Args&&... args);
    LocalServer(Options options, std::unique_ptr<Tables> tables);
    bool listen();
    void accept(Ref<rt::TcpPeer> peer);

    Options options_;
    std::unique_ptr<Tables> tables_;
    HandlerTable handlers_;
    Saves players_;
    std::map<std::string, Ref<Player>> loaded_;
    std::vector<Ref<Connection>> connections_;
    std::vector<Message> received_;
    std::mt19937 random_{1};
    Ref<rt::TcpServer> game_;
    std::unique_ptr<AccountService> accounts_;
    std::unique_ptr<HttpServer> service_;
    std::unique_ptr<Alliances> alliances_;
    std::unique_ptr<World> world_;
    std::unique_ptr<Fellows> fellows_;
};

} // namespace server
