/*
 * Runs the game's server within the process: it loads the saved state, listens for game
 * connections and HTTP requests, and stores what they change. Work goes through `step`, which
 * treats it as one transaction: changes are noted in `touched_`, written and committed together,
 * or rolled back and loaded again. Connections hear of the outcome only afterwards. Timers run
 * their work as steps too, and changes made outside a step are gathered into an empty one that
 * follows. `start` is the way in, and `onDispose` stores what is left before it closes everything.
 */
#include "localserver/LocalServer.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <set>
#include <stdexcept>
#include <utility>

#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Fellows.h"
#include "localserver/events/Events.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Purchases.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/AccountService.h"
#include "localserver/service/Connection.h"
#include "localserver/service/Frame.h"
#include "localserver/service/HttpServer.h"
#include "localserver/service/SigningKey.h"
#include "localserver/social/Neighbours.h"
#include "localserver/world/World.h"
#include "runtime/data/Json.h"
#include "runtime/net/TcpServer.h"

namespace server {

namespace {

constexpr double kPause = 10'000; // until what the disk refused is tried again
// Entries are named by uid and key, such as "7/stock", so each key of a player's state is stored
// on its own.
constexpr const char* kPlayers = "players";

} // namespace

// Null if the tables can't be loaded, the storage can't be opened, the state can't be built or a
// port can't be had.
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
    : options_(std::move(options)), tables_(std::move(tables)), storage_(Storage::open(options_.state)), random_(options_.seed)
{
    if (options_.updates.empty())
        options_.updates = options_.application + "/assets";
}

bool LocalServer::listen()
{
    // Building is a step as well, so whatever it changes is stored whole, and an exception in it
    // makes the start fail.
    if (!storage_ || !step([this] { build(); }))
        return false;
    world_->begin();
    if (options_.fellows) {
        fellows_->begin();
        neighbours_->begin();
    }
    events_ = std::make_unique<Events>(*this);
    events_->begin();
    waitForDay();
    // The ports open only after world and events have begun, so no player meets a half-built
    // server. The callback holds a weak reference and does nothing once the server is gone.
    game_ = rt::TcpServer::listen(options_.gamePort, [weak = Weak<LocalServer>(this)](Ref<rt::TcpPeer> peer) {
        if (LocalServer* self = weak.get())
            self->accept(std::move(peer));
    });
    if (!game_)
        return false;
    service_ = std::make_unique<HttpServer>(options_.servicePort, [this](const HttpRequest& request) { return answer(request); });
    // Port 0 means that the service couldn't listen.
    return service_->port() != 0;
}

void LocalServer::build()
{
    loadPlayers();
    alliances_ = std::make_unique<Alliances>(*this);
    world_ = std::make_unique<World>(*this);
    fellows_ = std::make_unique<Fellows>(*this, options_.seed);
    neighbours_ = std::make_unique<Neighbours>(*this, options_.seed);
    accounts_ = std::make_unique<AccountService>(*storage_);
    signingKey_ = std::make_unique<SigningKey>(*storage_);
}

// Account requests come first, then purchases, then the two update files; what none of them takes
// gets 404. The answers to POST requests are sent only after their step has been stored, otherwise
// the client is told to try again.
HttpAnswer LocalServer::answer(const HttpRequest& request)
{
    if (request.path.starts_with("/account/") && request.method == "POST") {
        const AccountService::Place place{gamePort(), serviceUrl() + "update/", options_.maintenance, options_.newVersion};
        std::string body;
        // "/account/" has 9 characters, so "/account/login" passes on "login".
        if (!step([&] { body = accounts_->answer(request.path.substr(9), request.form(), place); }))
            return {500, "text/plain", "try again"};
        return {200, "application/json", body};
    }
    if (request.method == "POST") {
        Value body;
        if (!step([&] { body = purchases::answer(*this, request.path, request.form()); }))
            return {500, "text/plain", "try again"};
        // Null means that the path is no purchase, and the request goes on to the 404 below.
        if (!body.isNull())
            return {200, "application/json", rt::json::write(body)};
    }
    // Two names and no others: the path of a request never becomes the path of a file.
    for (const char* name : {"hash.xml", "data.bytes"}) {
        const std::string file = options_.updates + "/" + name;
        // With an error code to fill, the file check returns false instead of throwing.
        std::error_code missing;
        if (request.method == "GET" && request.path == std::string("/update/") + name &&
            std::filesystem::is_regular_file(file, missing))
            return {200, "application/octet-stream", "", file};
    }
    return {404, "text/plain", "not found"};
}

// Runs the work as one transaction and tells whether it was stored. An exception or a refusal that
// has changed something takes everything back.
bool LocalServer::step(const std::function<void()>& work)
{
    // A step within a step joins the outer one. True only means that the work ran: storing is up
    // to the outer step, and an exception passes through to it.
    if (inStep_) {
        work();
        return true;
    }
    inStep_ = true;
    refuses_ = false;
    std::exception_ptr failure;
    bool kept = false;
    try {
        work();
        // Badges come before `keep`, which empties the list of touched players that they are
        // worked out from.
        reportBadges();
        kept = keep();
    } catch (const Refusal& refusal) {
        // Turned into an ordinary error that carries the key, so that the report below can name
        // it.
        failure = std::make_exception_ptr(std::runtime_error("a step was refused: " + refusal.key));
    } catch (const std::exception&) {
        failure = std::current_exception();
    }
    // Set before `takeBack`, so that a timer started while the state is loaded again waits at
    // least `kPause`. A refusal noted in `refuses_` doesn't count as a failure here.
    failed_ = bool(failure);
    if (failure)
        rt::Loop::guard([&failure] { std::rethrow_exception(failure); }); // reports it
    if (!kept)
        takeBack();
    inStep_ = false;
    // A copy, because a connection that closes during the loop removes itself from the list.
    const auto connections = connections_;
    for (const auto& connection : connections)
        connection->endStep(kept);
    return kept;
}

void LocalServer::beginRequest(Player& player)
{
    if (flushes_) { // what was changed between the steps is not of this request
        reportBadges();
        keep();
    }
    // Accrued and saved before the changes are counted, so the passing of time doesn't look like a
    // change made by the request.
    player.stock.accrue(); // time goes on for those who are refused, too
    storage_->save(kPlayers, player.uid + "/stock", player.state.read()["stock"]);
    changes_ = storage_->changes();
}

/// Stores the step as a whole. Most refusals have changed nothing, which the storage knows best: then there is
/// nothing to take back.
bool LocalServer::keep()
{
    // Has to come before the comparison, since the storage counts only what has been saved to it.
    // On a refusal `touched_` is left full, because `takeBack` needs it.
    write();
    if (refuses_ && storage_->changes() != changes_)
        return false;
    storage_->commit();
    for (const Ref<Player>& player : std::exchange(touched_, {}))
        player->state.touched_.clear();
    return true;
}

void LocalServer::write()
{
    // World and alliances are still missing while `build` loads the first parts.
    if (world_)
        world_->store();
    if (alliances_)
        alliances_->store();
    // Only noted keys are written. A key that is noted but no longer in the state was deleted, so
    // its entry goes as well.
    for (const Ref<Player>& player : touched_)
        for (const std::string& key : player->state.touched_) {
            const std::string name = player->uid + "/" + key;
            if (player->state.has(key))
                storage_->save(kPlayers, name, player->state.values_[key]);
            else
                storage_->remove(kPlayers, name);
        }
}

// Lists what differs from the storage without having been noted, that is, changes that the next
// step would not store. Both sides are compared as JSON text; keys already noted are skipped,
// since they are due to be written.
std::vector<std::string> LocalServer::unnoted() const
{
    std::vector<std::string> found;
    for (const auto& [uid, player] : players_) {
        const Value& state = player->state.values_;
        for (const std::string& key : state.keys())
            if (!player->state.touched_.contains(key) &&
                rt::json::write(storage_->load(kPlayers, uid + "/" + key)) != rt::json::write(state[key]))
                found.push_back(uid + "/" + key);
    }
    for (const auto& [id, march] : std::as_const(world_->marches).all())
        if (rt::json::write(storage_->load("marches", id)) != rt::json::write(march.saved()))
            found.push_back("march " + id);
    return found;
}

void LocalServer::takeBack()
{
    // First of all, because everything below is loaded again from the storage.
    storage_->rollBack();
    for (const Ref<Player>& player : std::exchange(touched_, {})) {
        // The state is rebuilt from the stored entries, with the uid and the slash cut off:
        // "7/stock" becomes "stock".
        Value values = Value::object();
        for (const auto& [name, value] : storage_->all(kPlayers, player->uid + "/"))
            values.set(name.substr(player->uid.size() + 1), value);
        player->state.values_ = values;
        player->state.touched_.clear();
        // An account that was created in this step has no entries and disappears again. The
        // reference taken from `touched_` keeps the player alive until the turn ends.
        if (values.empty()) // there was none
            players_.erase(player->uid);
    }
    if (alliances_)
        alliances_->load();
    if (world_) {
        world_->load();
        world_->views.recall();
    }
    for (const Ref<Player>& player : online())
        player->forgetBadges(); // they may have heard nothing of them
}

// Takes off the time that has already passed in this step. After a failed step the wait is at
// least `kPause`: 200 ms become 10,000.
double LocalServer::delay(double ms) const
{
    ms -= static_cast<double>(Moment::passed());
    return failed_ ? std::max(ms, kPause) : ms;
}

// Repeats the work every `kPause` until a step with it is stored. The work must therefore bear
// being run again after its changes were taken back.
rt::TimerId LocalServer::after(double ms, std::function<void()> work)
{
    return rt::Loop::get().after(delay(ms), this, [this, work = std::move(work)] {
        if (!step(work))
            after(kPause, work);
    });
}

// Unlike `after`, work that fails is not tried again.
rt::TimerId LocalServer::once(double ms, std::function<void()> work)
{
    return rt::Loop::get().after(delay(ms), this, [this, work = std::move(work)] { step(work); });
}

void LocalServer::waitForDay()
{
    rt::Loop::get().cancel(dayTimer_); // there is one already where a new day was taken back and comes again
    dayTimer_ = after(static_cast<double>(startOf(today() + 1) - now()), [this] {
        for (const Ref<Player>& player : online())
            for (const auto step : handlers_.newDays())
                step(*player);
        // A timer fires for one day only, so each new day sets the next.
        waitForDay();
    });
}

// A failed turn is not made up for; the work simply runs again at the next one.
void LocalServer::every(double ms, std::function<void()> work)
{
    rt::Loop::get().every(ms, this, [this, work = std::move(work)] { step(work); });
}

void LocalServer::touched()
{
    // Within a step the changes are stored at its end, and one waiting flush serves any number of
    // changes.
    if (inStep_ || flushes_)
        return;
    // Somebody changes things between two steps, as tests and the pilot do.
    flushes_ = true;
    rt::Loop::get().after(0, this, [this] {
        flushes_ = false;
        // The empty step is enough: its end writes everything that was noted.
        step([] {});
    });
}

void LocalServer::touched(Player& player)
{
    // Keeps a reference, so the player lives at least until the step is stored or taken back.
    touched_.emplace_back(&player);
    touched();
}

int LocalServer::gamePort() const { return game_->port(); }
int LocalServer::servicePort() const { return service_->port(); }
std::string LocalServer::serviceUrl() const { return "http://127.0.0.1:" + std::to_string(servicePort()) + "/"; }

// At the limit, the longest-held connection without a player gives way. If all of them have
// players, the newcomer is turned away.
void LocalServer::accept(Ref<rt::TcpPeer> peer)
{
    if (connections_.size() >= options_.connections) {
        // Whoever says nothing keeps no player out.
        const auto stranger = std::ranges::find_if(connections_, [](const auto& held) { return !held->player(); });
        if (stranger == connections_.end())
            return peer->close();
        // Holds its own reference, because closing may remove the entry that the iterator points
        // to.
        Ref<Connection>(*stranger)->close();
    }
    connections_.push_back(make<Connection>(*this, std::move(peer)));
}

void LocalServer::closed(Connection* connection)
{
    std::erase_if(connections_, [connection](const auto& held) { return held.get() == connection; });
}

void LocalServer::left(Player& player)
{
    step([&] {
        for (const auto step : handlers_.logouts())
            step(player);
    });
}

void LocalServer::push(int head, const Value& body)
{
    // Built once and sent to everyone.
    const Frame frame(head, body);
    for (const auto& player : online())
        player->send(frame);
}

std::vector<Ref<Player>> LocalServer::online() const
{
    std::vector<Ref<Player>> players;
    // A player may still have an older connection in the list. Only the one that he himself points
    // to counts, so nobody appears twice.
    for (const auto& connection : connections_)
        if (Player* player = connection->player(); player && player->connection.get() == connection.get())
            players.emplace_back(connection->player());
    return players;
}

void LocalServer::loadPlayers()
{
    std::map<std::string, Value> accounts;
    for (const auto& [name, value] : storage_->all(kPlayers)) {
        // Entries are gathered by the part before the slash: "7/stock" and "7/profile" become one
        // state with two keys.
        const std::size_t line = name.find('/');
        accounts.try_emplace(name.substr(0, line), Value::object()).first->second.set(name.substr(line + 1), value);
    }
    for (const auto& [uid, state] : accounts) {
        players_[uid] = make<Player>(*this, uid, state);
        notBefore(static_cast<std::int64_t>(state["stock"]["at"].toNumber()));
    }
}

// Null for an unknown uid; only `enter` creates accounts.
Ref<Player> LocalServer::player(const std::string& uid) const
{
    const auto found = players_.find(uid);
    return found == players_.end() ? nullptr : found->second;
}

std::vector<Ref<Player>> LocalServer::accounts() const
{
    std::vector<Ref<Player>> accounts;
    for (const auto& [uid, player] : players_)
        accounts.push_back(player);
    return accounts;
}

bool LocalServer::isNameTaken(const std::string& name, const std::string& forWhom)
{
    // Letters and reports of the game itself carry these.
    if (names::alike(name, "System") || names::alike(name, "Local Force") || locals::hasNameLike(name))
        return true;
    // Names that are merely alike count as taken too. The account `forWhom` is left out, so a
    // player's own name doesn't stand in his way.
    return std::any_of(players_.begin(), players_.end(), [&](const auto& account) {
        return account.first != forWhom && names::alike(std::as_const(*account.second).profile()["role"].toText(), name);
    });
}

Ref<Player> LocalServer::enter(const std::string& uid)
{
    Ref<Player> player = this->player(uid);
    if (!player)
        player = players_[uid] = make<Player>(*this, uid, Value::object());
    // Run at every entry, for old accounts as well as new ones, so a preparation must cope with a
    // state that is already filled.
    for (const auto step : handlers_.preparations())
        step(*player);
    player->stock.accrue();
    return player;
}

void LocalServer::settle(Player& player)
{
    for (const auto step : handlers_.afterRequests())
        step(player);
}

/// To those whose badges may count something else than before the step: his own things, or what his alliance shares.
void LocalServer::reportBadges()
{
    if (!world_ || !alliances_)
        return;
    // A set, because a player can be concerned both by his own changes and through his alliance,
    // and should get one report.
    std::set<Player*> concerned;
    for (const Ref<Player>& player : touched_)
        concerned.insert(player.get());
    std::set<std::string> shared = alliances_->touched();
    // A march also concerns the alliance of the player it is listed for.
    for (const std::string& username : world_->marches.concerned())
        if (const Alliance* alliance = std::as_const(*alliances_).of(username))
            shared.insert(alliance->id);
    // An alliance can be noted and yet no longer exist, so each id is looked up first.
    for (const std::string& id : shared)
        if (const auto alliance = alliances_->all().find(id); alliance != alliances_->all().end())
            for (const Ref<Player>& member : alliances_->online(alliance->second))
                concerned.insert(member.get());
    for (Player* player : concerned)
        player->reportBadges();
}

void LocalServer::onDispose()
{
    // Stores what was changed since the last step. Without storage there is nothing to save to, as
    // when opening it failed.
    if (storage_)
        step([] {});
    const auto connections = connections_;
    for (const auto& connection : connections)
        connection->close();
    service_.reset();
    if (game_)
        game_->dispose();
    // Released after the connections and the service, because `step` uses the storage without
    // checking that it is there.
    storage_.reset();
    Object::onDispose();
}

} // namespace server
