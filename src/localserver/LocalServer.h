#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "localserver/Using.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/service/Storage.h"
#include "runtime/core/Loop.h"

namespace rt {
class TcpServer;
class TcpPeer;
} // namespace rt

namespace server {

class AccountService;
class Alliances;
class Connection;
class Events;
class Fellows;
class HttpServer;
struct HttpAnswer;
struct HttpRequest;
class Neighbours;
class Player;
class SigningKey;
class Tables;
class World;

/// Where the program listens unless told otherwise, and where the game looks for it.
inline constexpr int kGamePort = 9881;
inline constexpr int kServicePort = 9880;

inline constexpr const char* kNoGuide = "1000-1";

struct Options {
    std::string application; ///< holds `assets/data.bytes`
    std::string state;       ///< folder of the accounts; empty keeps them in memory
    std::string updates;     ///< folder of `hash.xml` and `data.bytes`; the application's own by default
    int gamePort = 0;        ///< 0 takes a free one
    int servicePort = 0;
    std::size_t connections = 64; ///< at a time
    std::string guide = kNoGuide; ///< where a new player's guide begins; "1-1" runs it, and later those of the features
    std::uint32_t seed = 1;       ///< of all that is left to chance: the same in each test, another in each real run
    std::string announcement;
    std::string marquee;      ///< runs across the screen from time to time
    bool raids = true;        ///< players of the server's own making attack now and then
    bool fellows = true;      ///< live in the alliances of those who are there, and talk
    bool maintenance = false; ///< what the account service says at a login
    bool newVersion = false;  ///< and when it is asked for a newer client
};

/// A small game server with the account service and the update server beside it, for tests and a
/// first try. It listens on the loopback interface and lives on the loop and its clock.
///
/// All that happens is a step: a request, an arrival, a look around. What a step changes, in however many
/// accounts, is stored as a whole when it ends, and only then do messages go out. When it throws or the disk
/// refuses, everything is as it was before.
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

    /// The player with that uid, online or not; null for one that never logged in.
    Ref<Player> player(const std::string& uid) const;
    /// Those who are logged in.
    std::vector<Ref<Player>> online() const;
    /// Everybody who ever played.
    std::vector<Ref<Player>> accounts() const;
    /// Also by one that looks the same. `forWhom` may write his own in another way.
    bool isNameTaken(const std::string& name, const std::string& forWhom = {});
    /// The map that all share.
    World& world() const { return *world_; }
    Alliances& alliances() const { return *alliances_; }
    Fellows& fellows() const { return *fellows_; }
    Neighbours& neighbours() const { return *neighbours_; }
    Events& events() const { return *events_; }
    const SigningKey& signingKey() const { return *signingKey_; }

    std::mt19937& random() { return random_; }

    /// Runs `work` as a step, or as a part of the one that runs. False when everything was taken back.
    bool step(const std::function<void()>& work);
    /// The step that runs serves a request. What it changes from here on is taken back if `refuse` follows.
    void beginRequest(Player& player);
    void refuse() { refuses_ = true; }
    /// Timers of the game, each run a step. One that was taken back comes again a little later.
    rt::TimerId after(double ms, std::function<void()> work);
    /// For what is armed anew whenever the shared state is taken back, as marches are: it doesn't come again by itself.
    rt::TimerId once(double ms, std::function<void()> work);
    void every(double ms, std::function<void()> work);
    /// What the game stores; features with many documents write theirs here, within a step.
    Storage& storage() const { return *storage_; }

    /// What differs from its stored state after a step: somebody changed it without taking it from its owner.
    /// Always empty; tests look.
    std::vector<std::string> unnoted() const;

    /// For those who keep shared state: it was changed, or may be, and has to be stored.
    void touched();
    void touched(Player& player);

    // For connections.
    Ref<Player> enter(const std::string& uid);
    /// After a change that no request brought.
    void settle(Player& player);
    bool inStep() const { return inStep_; }
    void closed(Connection* connection);
    void left(Player& player);

protected:
    void onDispose() override;

private:
    template <class T, class... Args> friend Ref<T> rt::make(Args&&... args);
    LocalServer(Options options, std::unique_ptr<Tables> tables);
    bool listen();
    void build();
    void loadPlayers();
    void write();
    bool keep();
    void reportBadges();
    void takeBack();
    void waitForDay();
    double delay(double ms) const;
    HttpAnswer answer(const HttpRequest& request);
    void accept(Ref<rt::TcpPeer> peer);

    Options options_;
    std::unique_ptr<Tables> tables_;
    HandlerTable handlers_;
    std::unique_ptr<Storage> storage_;
    std::map<std::string, Ref<Player>> players_;
    std::vector<Ref<Player>> touched_; ///< since the last step ended
    bool inStep_ = false;
    bool flushes_ = false; ///< a step follows that stores what is touched between steps
    bool failed_ = false;  ///< the last step threw, or could not be stored
    bool refuses_ = false; ///< the request that is served was refused
    int changes_ = 0;      ///< of the storage, as that request began
    std::vector<Ref<Connection>> connections_;
    std::mt19937 random_;
    Ref<rt::TcpServer> game_;
    std::unique_ptr<AccountService> accounts_;
    std::unique_ptr<HttpServer> service_;
    std::unique_ptr<Alliances> alliances_;
    std::unique_ptr<World> world_;
    std::unique_ptr<Fellows> fellows_;
    std::unique_ptr<Neighbours> neighbours_;
    std::unique_ptr<Events> events_;
    std::unique_ptr<SigningKey> signingKey_;
    rt::TimerId dayTimer_ = 0;
};

} // namespace server
