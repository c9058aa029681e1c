#include "localserver/LocalServer.h"

#include <algorithm>

#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Fellows.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/AccountService.h"
#include "localserver/service/Connection.h"
#include "localserver/service/HttpServer.h"
#include "localserver/world/World.h"
#include "runtime/net/TcpServer.h"

namespace server {

namespace {

constexpr std::size_t kMostConnections = 64;
constexpr std::size_t kMostNoted = 2000;

} // namespace

Ref<LocalServer> LocalServer::start(Options options)
{
    startClock();
    auto tables = Tables::load(options.application);
    if (!tables)
        return nullptr;
    auto server = make<LocalServer>(std::move(options), std::move(tables));
    return server->listen() ? server : nullptr;
}

LocalServer::LocalServer(Options options, std::unique_ptr<Tables> tables)
    : options_(std::move(options)), tables_(std::move(tables)),
      players_(options_.state.empty() ? "" : options_.state + "/players")
{
    if (options_.updates.empty())
        options_.updates = options_.application + "/assets";
}

bool LocalServer::listen()
{
    alliances_ = std::make_unique<Alliances>(*this);
    world_ = std::make_unique<World>(*this);
    world_->wake();
    fellows_ = std::make_unique<Fellows>(*this);
    if (options_.fellows)
        fellows_->begin();
    game_ = rt::TcpServer::listen(options_.gamePort, [weak = Weak<LocalServer>(this)](Ref<rt::TcpPeer> peer) {
        if (LocalServer* self = weak.get())
            self->accept(std::move(peer));
    });
    if (!game_)
        return false;
    accounts_ = std::make_unique<AccountService>(options_.state);
    service_ = std::make_unique<HttpServer>(options_.servicePort, [this](const HttpRequest& request) -> HttpAnswer {
        if (request.path.starts_with("/account/") && request.method == "POST") {
            const AccountService::Place place{gamePort(), serviceUrl() + "update/", options_.maintenance, options_.newVersion};
            return {200, "application/json", accounts_->answer(request.path.substr(9), request.form(), place)};
        }
        // Two names and no others: the path of a request never becomes the path of a file.
        for (const char* name : {"hash.xml", "data.bytes"})
            if (request.method == "GET" && request.path == std::string("/update/") + name)
                if (const auto bytes = readFile(options_.updates + "/" + name))
                    return {200, "application/octet-stream", *bytes};
        return {404, "text/plain", "not found"};
    });
    return service_->port() != 0;
}

int LocalServer::gamePort() const { return game_->port(); }
int LocalServer::servicePort() const { return service_->port(); }
std::string LocalServer::serviceUrl() const { return "http://127.0.0.1:" + std::to_string(servicePort()) + "/"; }

void LocalServer::accept(Ref<rt::TcpPeer> peer)
{
    if (connections_.size() >= kMostConnections)
        return peer->close();
    connections_.push_back(make<Connection>(*this, std::move(peer)));
}

void LocalServer::closed(Connection* connection)
{
    std::erase_if(connections_, [connection](const auto& held) { return held.get() == connection; });
}

void LocalServer::push(int head, const Value& body)
{
    for (const auto& player : online())
        player->send(head, body);
}

std::vector<Ref<Player>> LocalServer::online() const
{
    std::vector<Ref<Player>> players;
    for (const auto& connection : connections_)
        if (connection->player())
            players.emplace_back(connection->player());
    return players;
}

Ref<Player> LocalServer::player(const std::string& uid)
{
    if (const auto held = loaded_.find(uid); held != loaded_.end())
        return held->second;
    const Value state = players_.load(uid);
    if (!state.isObject())
        return nullptr;
    notBefore(static_cast<std::int64_t>(state["stock"]["at"].toNumber()));
    return loaded_[uid] = make<Player>(*this, uid, state);
}

std::vector<Ref<Player>> LocalServer::accounts()
{
    std::vector<Ref<Player>> players;
    for (const std::string& uid : players_.names())
        if (const Ref<Player> held = player(uid))
            players.push_back(held);
    return players;
}

bool LocalServer::isNameTaken(const std::string& name)
{
    // Letters and reports of the game itself carry these.
    return name == "System" || name == "Local Force" || world_->named(name).has_value();
}

Ref<Player> LocalServer::enter(const std::string& uid)
{
    Ref<Player> player = this->player(uid);
    if (!player)
        player = loaded_[uid] = make<Player>(*this, uid, Value::object());
    for (const auto step : handlers_.preparations())
        step(*player);
    player->stock.accrue();
    return player;
}

void LocalServer::note(int head, const Value& body)
{
    if (received_.size() >= kMostNoted)
        received_.erase(received_.begin(), received_.begin() + kMostNoted / 2);
    received_.push_back({head, body});
}

void LocalServer::save(const Player& player) { players_.save(player.uid, player.state); }

void LocalServer::settle(Player& player)
{
    for (const auto step : handlers_.afterRequests())
        step(player);
    reportBadges();
    save(player);
}

void LocalServer::reportBadges()
{
    for (const Ref<Player>& player : online())
        player->reportBadges();
}

void LocalServer::onDispose()
{
    const auto connections = connections_;
    for (const auto& connection : connections)
        connection->close();
    service_.reset();
    if (world_)
        world_->save();
    if (game_)
        game_->dispose();
    Object::onDispose();
}

} // namespace server
