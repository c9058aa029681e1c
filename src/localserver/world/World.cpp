/*
 * Keeps the shared map as differences from the land that land::at makes: changed tiles, players'
 * bases, and tiles held by marches. Questions about a tile look at these maps first and fall back
 * to the made land. Whatever alters a stored change also marks its tile, and store() later writes
 * or removes just the marked ones. Bases and holders are not stored here but rebuilt in load()
 * from the accounts and marches. A used or weakened tile returns to its made state through a
 * timer, or through restoreDue().
 */
#include "localserver/world/World.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/Storage.h"
#include "localserver/world/Deposits.h"
#include "localserver/world/Wars.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

constexpr std::int64_t kHour = 3'600'000;
constexpr const char* kCollection = "tiles";

std::int64_t awayTime(int kind)
{
    switch (kind) {
    case Horde: return kHour / 2;
    case EliteBoss: return 6 * kHour;
    default: return 2 * kHour;
    }
}

} // namespace

// The maps are declared after views, marches and raids, and so don't exist yet while those are
// constructed. load() fills them and therefore runs in the body.
World::World(LocalServer& server) : server(server), views(*this), marches(*this), raids(*this) { load(); }

void World::begin()
{
    marches.catchUp();
    if (server.options().raids)
        raids.begin();
}

void World::load()
{
    // The timers must go before their ids are lost with the map, or they would later restore tiles
    // of the newly loaded state.
    for (const auto& [id, change] : changes_)
        rt::Loop::get().cancel(change.timer);
    changes_.clear();
    changedNow_.clear();
    bases_.clear();
    holders_.clear();
    // A stored change is the list that Change::stored() makes. One with only two entries counts as
    // looted.
    for (const auto& [id, change] : server.storage().all(kCollection))
        changes_[rt::num::parseDigits(id)] = {change[0].toNumber(), static_cast<std::int64_t>(change[1].toNumber()),
                                              change.size() < 3 || change[2].toFlag()};
    for (const Ref<Player>& player : server.accounts())
        if (const Place base = Resident::of(*player).base; !std::as_const(*player).profile().empty() && base.inside())
            bases_.emplace(base.id(), player->uid);
    marches.load();
    // Needs the marches loaded above. Only those that camp or gather hold a tile; others that stay
    // somewhere don't.
    for (const auto& [id, march] : marches.all())
        if (march.staying && (march.errand == Errand::Camp || march.errand == Errand::Gather))
            holders_[march.to.id()] = id;
    // Starts the timers anew from the stored times. bringBack() finds each entry already there, so
    // it adds none to the map during this loop.
    for (const auto& [id, change] : changes_)
        if (change.back > 0)
            bringBack(Place::of(id), change.back);
}

void World::store()
{
    // The exchange leaves the set empty for the next step. A marked tile without a change has been
    // restored, so its record is removed.
    for (const int id : std::exchange(changedNow_, {}))
        if (const auto change = changes_.find(id); change != changes_.end())
            server.storage().save(kCollection, std::to_string(id), change->second.stored());
        else
            server.storage().remove(kCollection, std::to_string(id));
    marches.store();
}

void World::touch(const Place& place)
{
    changedNow_.insert(place.id());
    server.touched();
}

Thing World::at(const Place& place) const
{
    if (const auto base = bases_.find(place.id()); base != bases_.end()) {
        const Ref<Player> player = server.player(base->second);
        return {PlayerBase, player ? player->city.highestLevel(MeetingHall) : 1};
    }
    const Thing made = land::at(place);
    const auto change = changes_.find(place.id());
    // A base that the land was made with stays even when its troops are all gone; other things
    // vanish once nothing is left.
    const bool gone = made.kind != PlayerBase && change != changes_.end() && change->second.left <= 0;
    if (made.kind != EmptyLand && !gone)
        return made;
    // Only reached on empty or used-up land: a march gathering at a resource point leaves that
    // point visible, while a camp shows as a tent.
    return holders_.contains(place.id()) ? Thing{Tent, 0} : Thing{};
}

Resident World::local(const Place& place) const
{
    Resident resident = locals::at(place);
    server.alliances().mark(resident);
    return resident;
}

std::optional<Resident> World::resident(const std::string& username) const
{
    if (const auto place = locals::placeOf(username))
        return local(*place);
    const Ref<Player> player = server.player(username);
    return player ? std::optional(Resident::of(*player)) : std::nullopt;
}

std::optional<Resident> World::named(const std::string& role) const
{
    // Without this, an empty name would match an account whose own name is empty.
    if (role.empty())
        return std::nullopt;
    const std::string seen = names::seen(role);
    std::optional<Resident> alike;
    for (const Ref<Player>& player : server.accounts()) {
        const std::string name = std::as_const(*player).profile()["role"].toText();
        if (name == role)
            return Resident::of(*player);
        // The first account that merely looks alike is remembered, as an exact match may still
        // follow and wins.
        if (!alike && names::seen(name) == seen)
            alike = Resident::of(*player);
    }
    if (alike)
        return alike;
    const auto place = locals::placeOfName(role);
    return place ? std::optional(local(*place)) : std::nullopt;
}

std::optional<Resident> World::owner(const Place& place) const
{
    if (const auto base = bases_.find(place.id()); base != bases_.end())
        return resident(base->second);
    if (const auto held = holders_.find(place.id()); held != holders_.end())
        if (const March* march = marches.find(held->second))
            return resident(march->owner);
    if (land::at(place).kind == PlayerBase)
        return local(place);
    return std::nullopt;
}

bool World::areAllies(const std::string& one, const std::string& other) const
{
    if (one == other)
        return true;
    const auto a = resident(one), b = resident(other);
    // Two players without an alliance both have an empty legion, which must not make them allies.
    return a && b && !a->legion.empty() && a->legion == b->legion;
}

Value World::tile(const Place& place) const
{
    const Thing thing = at(place);
    Value tile = Value::object({{"x", place.x}, {"y", place.y}, {"t", thing.kind}, {"i", thing.kind ? place.id() : 0}});
    if (thing.kind == EmptyLand)
        return tile;
    tile.set("c", 1);
    tile.set("l", thing.level);
    // For a boss, left() is a fraction from 0 to 1.
    tile.set("hp", thing.kind == EliteBoss ? left(place) : 0);
    const auto owner = this->owner(place);
    if (thing.kind != PlayerBase && thing.kind != Tent)
        tile.set("n", server.tables().row("wildResource", thing.kind)["name"]);
    else if (owner)
        tile.set("n", thing.kind == Tent ? owner->role : owner->baseName);
    if (!owner)
        return tile;
    tile.set("r", owner->role);
    tile.set("ln", owner->tag);
    tile.set("leg", owner->legion);
    if (thing.kind == PlayerBase)
        tile.set("def", owner->shield);
    if (const auto held = holders_.find(place.id()); held != holders_.end())
        tile.set("m", held->second);
    return tile;
}

void World::settle(Player& player)
{
    const Place wish = Resident::of(player).base;
    if (const auto base = bases_.find(wish.id()); wish.inside() && base != bases_.end() && base->second == player.uid)
        return;
    // A new base may replace what the land was made with, but neither a neighbour nor a camp.
    const auto fits = [this](const Place& place) {
        return place.inside() && !bases_.contains(place.id()) && !holders_.contains(place.id());
    };
    // Searches square rings of growing distance around the wish. The left and right columns are
    // walked tile by tile; between them dy jumps by 2 * ring, touching only the two edges. Ring 1
    // thus visits 3 + 2 + 3 = 8 tiles. If none fits, the player stays without a base.
    for (int ring = 0; ring < Place::kSize; ++ring)
        for (int dx = -ring; dx <= ring; ++dx)
            for (int dy = -ring; dy <= ring; dy += std::abs(dx) == ring ? 1 : std::max(1, 2 * ring)) {
                const Place place{wish.x + dx, wish.y + dy};
                if (fits(place))
                    return moveBase(player, place);
            }
}

void World::moveBase(Player& player, const Place& place)
{
    const auto base =
        std::find_if(bases_.begin(), bases_.end(), [&player](const auto& held) { return held.second == player.uid; });
    // Stands for no base before; changed() ignores it because it lies outside the map.
    const Place before = base == bases_.end() ? Place{-1, -1} : Place::of(base->first);
    if (base != bases_.end())
        bases_.erase(base);
    bases_[place.id()] = player.uid;
    player.profile().set("x", place.x);
    player.profile().set("y", place.y);
    player.sendProfile({"x", "y"});
    changed(before);
    changed(place);
    // Allies' troops in the old base don't move along with it.
    for (March* march : marches.guestsOf(player.uid))
        marches.returnHome(*march);
    if (const Alliance* alliance = std::as_const(server.alliances()).of(player.uid))
        wars::show(*this, *alliance); // who was on the way here finds nobody
}

March* World::holder(const Place& place)
{
    const auto held = holders_.find(place.id());
    return held == holders_.end() ? nullptr : marches.find(held->second);
}

void World::hold(const Place& place, const std::string& march)
{
    // The holder is entered before anybody is told, so that whoever looks the tile up finds the
    // new one.
    holders_[place.id()] = march;
    changed(place);
    marches.meet(place);
}

void World::release(const Place& place)
{
    if (holders_.erase(place.id()))
        changed(place);
}

double World::left(const Place& place) const
{
    if (const auto change = changes_.find(place.id()); change != changes_.end())
        return std::max(0.0, change->second.left);
    const Thing made = land::at(place);
    // An untouched resource point has its full deposit, so 500 per level at level 4 give 2000.
    // Everything else counts as one whole.
    return made.canBeGathered() ? depositOf(made.kind).perLevel * made.level : 1;
}

void World::use(const Place& place, double amount)
{
    if (amount <= 0)
        return;
    // The first use starts from the full amount, later ones from what was left. A tile used only
    // in part has no time to come back and stays that way.
    Change& change = changes_.try_emplace(place.id(), Change{left(place), 0}).first->second;
    change.left -= amount;
    // Fractions don't add up exactly: ten times 0.1 taken from 1 leaves about 1.4e-16, which has
    // to count as nothing.
    if (change.left <= 1e-9) {
        change.left = 0;
        bringBack(place, now() + awayTime(land::at(place).kind));
    }
    changed(place);
    touch(place);
}

bool World::isLooted(const Place& place) const
{
    const auto change = changes_.find(place.id());
    return change != changes_.end() && change->second.isLooted;
}

Troops World::garrison(const Resident& owner) const
{
    Troops troops = locals::troops(server.tables(), owner);
    const double part = left(owner.base);
    // Each kind is rounded by itself: at 0.25, 10 units give 3, while a single one gives 0 and is
    // dropped below.
    for (auto& [id, count] : troops)
        count = static_cast<int>(std::lround(count * part));
    std::erase_if(troops, [](const auto& unit) { return unit.second == 0; });
    return troops;
}

void World::weaken(const Resident& owner, const Troops& left, bool isLooted)
{
    const auto all = static_cast<double>(countOf(locals::troops(server.tables(), owner)));
    Change& change = changes_[owner.base.id()];
    // Only one share of the full garrison is kept, not which kinds fell: 300 left of 400 give 0.75
    // for every kind.
    change.left = all > 0 ? static_cast<double>(countOf(left)) / all : 0;
    change.isLooted |= isLooted;
    // Each fight starts the four hours again. The looted mark stays until the whole change is
    // erased.
    bringBack(owner.base, now() + 4 * kHour);
    touch(owner.base);
}

void World::bringBack(const Place& place, std::int64_t at)
{
    // Meant for tiles that already have a change: a new entry would start with nothing left, and
    // the tile would seem used up.
    Change& change = changes_[place.id()];
    change.back = at;
    rt::Loop::get().cancel(change.timer);
    change.timer = server.once(static_cast<double>(at - now()), [this, place] { restore(place); });
}

void World::restoreDue()
{
    // Collected first, because restore() erases from the map that this loop walks.
    std::vector<int> due;
    for (const auto& [id, change] : changes_)
        if (change.back > 0 && change.back <= now())
            due.push_back(id);
    for (const int id : due) {
        rt::Loop::get().cancel(changes_[id].timer);
        restore(Place::of(id));
    }
}

void World::restore(const Place& place)
{
    if (holder(place)) // somebody camps there
        bringBack(place, now() + kHour);
    else {
        // Without a change the tile is again as the land was made, and touch() below lets store()
        // remove its record.
        changes_.erase(place.id());
        changed(place);
    }
    touch(place);
}

void World::changed(const Place& place)
{
    if (!place.inside())
        return;
    touched_.insert(place.id());
    views.tileChanged(place);
}

} // namespace server
