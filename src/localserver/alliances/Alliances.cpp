/*
 * Holds the alliances by id, and beside them an index from username to alliance id, which has to
 * change together with the member lists. Access that may change an alliance marks its id as
 * touched, and store later writes the marked ones. Reading goes through the const overload of
 * `of`, which marks nothing. load rebuilds all of this from the storage and the made alliances.
 */
#include "localserver/alliances/Alliances.h"

#include <algorithm>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Made.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/Frame.h"
#include "localserver/service/Storage.h"
#include "localserver/world/Resident.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {
constexpr std::string_view kFounded = "a"; // and a number
constexpr const char* kCollection = "alliances";
} // namespace

Alliances::Alliances(LocalServer& server) : server_(server) { load(); }

void Alliances::load()
{
    // Everything is emptied first, so load can run again and drop what was changed in memory but
    // not stored.
    alliances_.clear();
    homes_.clear();
    touched_.clear();
    last_ = 0;
    std::set<std::string> stored;
    for (const auto& [id, value] : server_.storage().all(kCollection)) {
        // Disbanded ones count too, so their numbers are not given out again: with "a7" stored,
        // the next founded is "a8".
        if (id.starts_with(kFounded))
            last_ = std::max(last_, rt::num::parseDigits(id.substr(kFounded.size())));
        // Noted before keep, which drops an alliance without members. That way a made alliance
        // that was disbanded is not made anew below.
        stored.insert(id);
        keep(Alliance::restored(id, value));
    }
    // Those that nobody has touched yet are not stored.
    for (Alliance& alliance : madeAlliances(server_.tables()))
        if (!stored.contains(alliance.id))
            keep(std::move(alliance));
}

void Alliances::store()
{
    // The set is emptied before the writing, so the next touch counts as a first one and tells the
    // server again.
    for (const std::string& id : std::exchange(touched_, {})) {
        const auto alliance = alliances_.find(id);
        // A removed alliance is written as one without members instead of being skipped; that
        // record is what tells load that it is gone.
        server_.storage().save(kCollection, id, alliance == alliances_.end() ? Alliance().saved() : alliance->second.saved());
    }
}

void Alliances::touch(const std::string& id)
{
    // Only the first touch of an id since the last store reaches the server.
    if (touched_.insert(id).second)
        server_.touched();
}

/// One without members was disbanded.
void Alliances::keep(Alliance alliance)
{
    if (alliance.members.empty())
        return;
    // Has to come before the move below, which takes the members away.
    for (const auto& [username, member] : alliance.members)
        homes_[username] = alliance.id;
    alliances_[alliance.id] = std::move(alliance);
}

Alliance* Alliances::find(const std::string& id)
{
    const auto found = alliances_.find(id);
    if (found == alliances_.end())
        return nullptr;
    // The caller gets a pointer he may write through, so the alliance is marked beforehand, even
    // if he only reads.
    touch(id);
    return &found->second;
}

const Alliance* Alliances::of(const std::string& username) const
{
    const auto home = homes_.find(username);
    const auto found = home == homes_.end() ? alliances_.end() : alliances_.find(home->second);
    return found == alliances_.end() ? nullptr : &found->second;
}

Alliance* Alliances::of(const std::string& username)
{
    const auto home = homes_.find(username);
    return home == homes_.end() ? nullptr : find(home->second);
}

// Relies on require not returning for a null pointer; otherwise the dereference below would fail.
Alliance& Alliances::own(const Player& player)
{
    Alliance* alliance = of(player.uid);
    require(alliance, "not_in_alliance");
    return *alliance;
}

Alliance& Alliances::own(const Player& player, const char* right)
{
    Alliance& alliance = own(player);
    require(may(alliance.rankOf(player.uid), right), "not_allowed");
    return alliance;
}

// `right` names a column of the table, and the rank picks the row; only a 1 there grants it.
bool Alliances::may(int rank, const char* right) const { return server_.tables().row("alliancePower", rank)[right].toInt() == 1; }

Alliance& Alliances::add(Alliance alliance)
{
    alliance.id = std::string(kFounded) + std::to_string(++last_);
    touch(alliance.id);
    // The id is still intact when it serves as key, as the move happens only in the assignment.
    // Members already in `alliance` get no entry in homes_; join makes one.
    return alliances_[alliance.id] = std::move(alliance);
}

void Alliances::remove(Alliance& alliance)
{
    for (const auto& [username, member] : alliance.members)
        homes_.erase(username);
    touch(alliance.id);
    // The key is copied because the id lies inside the element that is erased. The caller's
    // reference is dead afterwards.
    alliances_.erase(std::string(alliance.id));
}

void Alliances::join(Alliance& alliance, const std::string& username, int rank)
{
    // Replaces the whole record, so one who is already a member loses his contribution and gets a
    // new time of joining.
    alliance.members[username] = {.rank = rank, .joined = now()};
    homes_[username] = alliance.id;
    touch(alliance.id);
}

void Alliances::part(Alliance& alliance, const std::string& username)
{
    alliance.members.erase(username);
    // His wishes in the store go with him, for all goods. `username` must not refer to the key in
    // `members`, which is already erased here.
    for (auto& [goods, members] : alliance.store.wishers)
        members.erase(username);
    homes_.erase(username);
    touch(alliance.id);
}

void Alliances::mark(Resident& resident) const
{
    // In a const method this picks the overload that marks nothing. A resident without an alliance
    // keeps the fields he came with.
    if (const Alliance* alliance = of(resident.username)) {
        resident.legion = alliance->id;
        resident.legionName = alliance->name;
        resident.tag = alliance->tag;
    }
}

std::vector<Ref<Player>> Alliances::online(const Alliance& alliance) const
{
    auto players = server_.online();
    std::erase_if(players, [&alliance](const auto& player) { return alliance.rankOf(player->uid) == 0; });
    return players;
}

void Alliances::tell(const Alliance& alliance, int head, const Value& body, const std::string& except) const
{
    // Built once and sent to all receivers.
    const Frame frame(head, body);
    for (const Ref<Player>& player : online(alliance))
        if (player->uid != except)
            player->send(frame);
}

void Alliances::tellThose(const Alliance& alliance, const char* right, int head, const Value& body) const
{
    const Frame frame(head, body);
    for (const Ref<Player>& player : online(alliance))
        if (may(alliance.rankOf(player->uid), right))
            player->send(frame);
}

} // namespace server
