/*
 * Keeps the marches in a map by id and moves them along with one timer each. send, prepare and
 * begin put a march in, arm sets its timer, and due passes it to arrive, which ends a stay,
 * unpacks a march that came home or lets it reach its goal. Whatever may change a march notes its
 * id in touched_ first; store later writes or deletes just those ids. After a standstill catchUp
 * runs the overdue marches one by one, earliest first.
 */
#include "localserver/world/Marches.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Rewards.h"
#include "localserver/service/Clock.h"
#include "localserver/service/Storage.h"
#include "localserver/world/Army.h"
#include "localserver/world/Arrivals.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/WatchTower.h"
#include "localserver/world/World.h"
#include "protocol/Map.h"
#include "runtime/core/Loop.h"

namespace server {

namespace {

// An id is the owner's name, this letter and a number, such as "annm4"; of() finds marches by that
// beginning.
constexpr char kNumbered = 'm'; // stands between the player who counts a march and its number
constexpr const char* kCollection = "marches";
constexpr std::int64_t kLate = 1000; // milliseconds that players don't notice

// Rounds up, so that 1 ms still counts as a second and 1001 ms as two; a moment that has passed
// gives 0.
std::int64_t seconds(std::int64_t milliseconds) { return std::max<std::int64_t>(0, (milliseconds + 999) / 1000); }

void setMission(Player& player, const std::string& uid, bool away, const std::string& march)
{
    if (uid.empty())
        return;
    Value hero = heroes::find(player, uid);
    if (hero.isNull())
        return;
    hero.set("state", static_cast<int>(away ? heroes::OnMission : heroes::AtHome));
    hero.set("mid", march);
    heroes::report(player, hero);
}

} // namespace

// Counts as a change, since the caller may write through the pointer. Use the const overload just
// to look.
March* Marches::find(const std::string& id)
{
    const auto found = marches_.find(id);
    if (found == marches_.end())
        return nullptr;
    touch(id);
    return &found->second;
}

const March* Marches::find(const std::string& id) const
{
    const auto found = marches_.find(id);
    return found == marches_.end() ? nullptr : &found->second;
}

// Has to run before the march is altered or erased: the first touch in a step notes the owner and
// target as they were. For a new id there is nobody to note yet, but it still gets stored.
void Marches::touch(const std::string& id)
{
    if (!touched_.insert(id).second)
        return;
    if (const March* march = std::as_const(*this).find(id))
        people_.insert({march->owner, march->target});
    world_.server.touched();
}

// A removed march is no longer found here, so its people come from people_ alone. Ask before
// store(), which empties both sets.
std::set<std::string> Marches::concerned() const
{
    std::set<std::string> people = people_;
    for (const std::string& id : touched_)
        if (const March* march = find(id))
            people.insert({march->owner, march->target});
    return people;
}

std::vector<March*> Marches::of(const std::string& owner)
{
    std::vector<March*> found;
    for (const March* march : std::as_const(*this).of(owner))
        found.push_back(find(march->id));
    return found;
}

std::vector<const March*> Marches::of(const std::string& owner) const
{
    std::vector<const March*> found;
    const std::string beginning = owner + kNumbered;
    // The map is sorted by id, so all ids with this beginning lie side by side. The owner is still
    // compared, because names can overlap: looking for "a" also meets "am2m1", which belongs to
    // "am2".
    for (auto it = marches_.lower_bound(beginning); it != marches_.end() && it->first.starts_with(beginning); ++it)
        if (it->second.owner == owner)
            found.push_back(&it->second);
    return found;
}

std::vector<March*> Marches::to(const std::string& target)
{
    std::vector<March*> found;
    for (const March* march : std::as_const(*this).to(target))
        found.push_back(find(march->id));
    return found;
}

std::vector<const March*> Marches::to(const std::string& target) const
{
    std::vector<const March*> found;
    // Ids say nothing about targets, so this goes through the whole map. Marches on their way back
    // are left out because they keep their old target.
    for (const auto& [id, march] : marches_)
        if (march.target == target && march.errand != Errand::Return)
            found.push_back(&march);
    return found;
}

std::vector<March*> Marches::guestsOf(const std::string& host)
{
    std::vector<March*> found;
    for (const March* march : std::as_const(*this).guestsOf(host))
        found.push_back(find(march->id));
    return found;
}

std::vector<const March*> Marches::guestsOf(const std::string& host) const
{
    std::vector<const March*> found = to(host);
    std::erase_if(found, [](const March* march) { return march->errand != Errand::Reinforce || !march->staying; });
    return found;
}

// The number comes from a counter in the player's state. If somebody else owns the march, his name
// goes in front: the fourth march counted by "ann" but owned by "bob" becomes "bobmannm4", so that
// of("bob") finds it.
March Marches::named(Player& player, March march)
{
    const int number = player.state["lastMarch"].toInt() + 1;
    player.state.set("lastMarch", number);
    march.id = player.uid + kNumbered + std::to_string(number);
    if (!march.owner.empty() && march.owner != player.uid) // ids begin with their owner
        march.id = march.owner + kNumbered + march.id;
    return march;
}

March Marches::enlist(Player& player, March march)
{
    army::change(player, march.troops, -1);
    if (march.id.empty())
        march = named(player, std::move(march));
    march.owner = player.uid;
    // The hero records the id of his march, so the march must have been named by now.
    setMission(player, march.hero, true, march.id);
    return march;
}

March& Marches::send(Player& player, March march, std::int64_t seconds)
{
    return begin(enlist(player, std::move(march)), seconds);
}

March& Marches::prepare(Player& player, March march, std::int64_t seconds)
{
    return prepare(enlist(player, std::move(march)), seconds);
}

March& Marches::prepare(March march, std::int64_t seconds)
{
    touch(march.id);
    // std::move alone moves nothing, so march.id is still whole when it is used as the key.
    March& waiting = marches_[march.id] = std::move(march);
    // stay() reports the march at once, so the slots must exist before it.
    waiting.slots.resize(rallies::kFirstSlots);
    stay(waiting, now() + seconds * 1000);
    wars::begun(world_, waiting);
    return waiting;
}

March& Marches::begin(March march, std::int64_t seconds)
{
    touch(march.id);
    March& begun = marches_[march.id] = std::move(march);
    begun.staying = false;
    begun.start = now();
    // The way takes a second at least, so the end lies after the start even if 0 is passed.
    begun.end = begun.start + std::max<std::int64_t>(1, seconds) * 1000;
    arm(begun);
    tell(begun);
    if (begun.ofRally)
        wars::changed(world_, begun); // it was known as it gathered
    else
        wars::begun(world_, begun);
    return begun;
}

void Marches::stay(March& march, std::int64_t end)
{
    march.staying = true;
    march.start = now();
    march.end = end;
    arm(march);
    report(march);
}

// Leaves the start as it is, so the stay still counts from when it began.
void Marches::leaveAt(March& march, std::int64_t end)
{
    march.end = end;
    arm(march);
}

void Marches::returnHome(March& march)
{
    const Ref<Player> player = world_.server.player(march.owner);
    const bool turns = march.isMoving();
    // Errand and direction change below, but wars::ended needs the march as it was.
    const March before = march;
    const std::int64_t walked = now() - march.start, whole = march.end - march.start;
    if (turns)
        watchTower::end(world_, march);
    std::swap(march.from, march.to);
    march.errand = Errand::Return;
    if (turns) {
        // Start and end are laid out as if it had come the whole way from its goal. Turning 20 s
        // into a way of 60 s, it gets a start 40 s ago and an end 20 s from now, which puts it on
        // the same spot of the reversed path.
        march.start = now() - (whole - walked);
        march.end = now() + std::max<std::int64_t>(1000, walked);
    } else {
        // The base may have moved during the stay, so the march heads for where it is now.
        if (player)
            march.to = Resident::of(*player).base;
        const Value hero = player && !march.hero.empty() ? heroes::find(*player, march.hero) : Value();
        // Owners made by the server have no Player, so their way is reckoned without hero or
        // troops.
        const std::int64_t way =
            player ? army::marchSeconds(*player, march.troops, hero, march.from) : army::plainSeconds(march.from, march.to);
        march.start = now();
        march.end = march.start + way * 1000;
    }
    march.staying = false;
    arm(march);
    tell(march);
    wars::ended(world_, before);
}

// The place must already have its new holder when this is called. Marches of his allies and those
// on their way back keep their target.
void Marches::meet(const Place& place)
{
    const March* holder = world_.holder(place);
    for (auto& [id, march] : marches_) {
        if (!march.isMoving() || march.errand == Errand::Return || !(march.to == place) ||
            world_.areAllies(march.owner, holder->owner))
            continue;
        // Comes before the new target is set, so that the old one is still among those concerned.
        touch(id);
        march.target = holder->owner;
        watchTower::changed(world_, march);
    }
}

void Marches::shorten(March& march, std::int64_t seconds)
{
    // What an item could do beyond the arrival is lost: nothing begins before now.
    const std::int64_t saved = std::clamp<std::int64_t>(march.end - now(), 0, seconds * 1000);
    // Both ends shift alike, so the total time stays the same. With 50 s left, an item of 60 s
    // takes off 50 s.
    march.start -= saved;
    march.end -= saved;
    arm(march);
    // It has arrived, and the timer just armed takes care of the rest.
    if (march.end <= now())
        return;
    report(march);
    if (march.ofRally)
        rallies::reportMembers(world_, march);
}

void Marches::remove(March& march)
{
    rt::Loop::get().cancel(march.timer);
    touch(march.id);
    // The key is copied because erasing destroys the march that holds it. The reference is dead
    // afterwards.
    marches_.erase(std::string(march.id));
}

// Replaces the timer that the march had, so call it after each change of `end` or `staying`. A
// stay with end 0 gets none.
void Marches::arm(March& march)
{
    rt::Loop::get().cancel(march.timer);
    march.timer = 0;
    if (march.staying && march.end == 0)
        return;
    // Captures the id and not the march, which may be gone by the time this runs.
    march.timer = world_.server.once(static_cast<double>(march.end - now()), [this, id = march.id] { due(id); });
}

void Marches::due(const std::string& id)
{
    March* march = find(id);
    if (!march || (march->staying && march->end == 0))
        return;
    // The end was put off or the timer came early, so it waits for the remainder.
    if (march->end > now())
        return arm(*march);
    const bool isLate = now() - march->end > kLate;
    {
        const Moment moment(march->end); // after a rest of the server, marches go on as if there had been none
        if (isLate)
            world_.restoreDue();
        arrive(*march);
    }
    // The Moment has ended with its block, so the remaining times count from the present again.
    if (isLate)
        reportWays();
}

/// How long those whom the step concerned are on their way from now on. They were told as of an earlier moment.
void Marches::reportWays()
{
    // Goes through a copy, because reporting may touch further marches and so add to the set.
    for (const std::string& id : std::set(touched_))
        if (March* march = find(id); march && rallies::wayOf(world_, *march).isMoving())
            report(*march);
}

void Marches::arrive(March& arrived)
{
    // Copied because the march may be erased below, as unpack does.
    const std::string owner = arrived.owner, target = arrived.target;
    if (arrived.staying)
        arrivals::finish(world_, arrived);
    else if (arrived.errand == Errand::Return)
        unpack(arrived);
    else
        arrivals::reach(world_, arrived);
    for (const std::string& account : {owner, target})
        if (const Ref<Player> player = world_.server.player(account))
            world_.server.settle(*player);
}

/// Everybody is home again.
void Marches::unpack(March& march)
{
    // Standing still with no way left makes the record show a remaining time of 0.
    march.staying = true;
    march.end = march.start = now();
    report(march);
    if (const Ref<Player> player = world_.server.player(march.owner)) {
        player->stock.accrue();
        army::change(*player, march.troops, 1);
        army::hospitalize(*player, march.wounded);
        setMission(*player, march.hero, false, "");
        if (!march.cargo["res"].empty())
            reward::resources(*player, march.cargo["res"]);
        if (!march.cargo["items"].empty())
            reward::items(*player, march.cargo["items"]);
        const Value stuff = march.cargo["stuff"];
        for (std::size_t i = 0; i + 1 < stuff.size(); i += 2)
            materials::add(*player, {stuff[i].toInt(), 1}, stuff[i + 1].toInt());
        if (!stuff.empty())
            materials::report(*player);
    }
    remove(march);
}

Value Marches::record(const March& march, bool whole) const
{
    const auto owner = world_.resident(march.owner).value_or(Resident{});
    // Who joins a rally sees his troops go there and stand by as any reinforcements, and then go along.
    const March& way = whole ? rallies::wayOf(world_, march) : march;
    const Errand errand = whole && way.errand == Errand::JoinRally ? Errand::Reinforce : way.errand;
    Value record = Value::object(
        {{"uid", march.id},
         {"username", march.owner},
         {"role", owner.role},
         {"legion", owner.legion},
         {"state", static_cast<int>(errand)},
         {"remain_time", way.staying ? 0 : std::max<std::int64_t>(1, seconds(way.end - now()))},
         {"total_time", std::max<std::int64_t>(1, seconds(way.end - way.start))},
         {"path", Value::object({{"fx", way.from.x}, {"fy", way.from.y}, {"tx", way.to.x}, {"ty", way.to.y}, {"tc", 1}})},
         {"isLegionBattle", march.ofRally ? 1 : 0}});
    if (whole && !march.isCaravan) {
        record.set("ammo", listOf(march.troops));
        record.set("heroId", march.hero);
    }
    return record;
}

void Marches::report(March& march)
{
    if (march.errand == Errand::GatherRally)
        return rallies::report(world_, march);
    tell(march);
    wars::changed(world_, march);
}

void Marches::renamed(const std::string& owner)
{
    for (March* march : of(owner)) {
        report(*march);
        // report() hands a gathering rally to rallies::report and returns before its own
        // wars::changed, so that call is made here.
        if (march->errand == Errand::GatherRally)
            wars::changed(world_, *march);
        if (march->staying)
            world_.changed(march->to);
    }
    // These marches themselves don't change, so the const overload keeps them from being touched
    // and stored.
    for (const March* march : std::as_const(*this).to(owner))
        wars::changed(world_, *march);
}

void Marches::tell(March& march)
{
    if (const Ref<Player> player = world_.server.player(march.owner))
        player->send(Protocol::S_TROOP_MOVE, record(march, true));
    world_.views.marchChanged(march);
    watchTower::changed(world_, march);
}

void Marches::load()
{
    // Timers know marches by id alone, so an old one would otherwise fire for the march loaded
    // under the same id.
    for (const auto& [id, march] : marches_)
        rt::Loop::get().cancel(march.timer);
    marches_.clear();
    touched_.clear();
    people_.clear();
    for (const auto& [id, value] : world_.server.storage().all(kCollection)) {
        March march = March::restored(id, value);
        if (!march.from.inside() || !march.to.inside())
            continue;
        // Armed once it is in the map, so that the timer number is kept in the stored march.
        arm(marches_[id] = std::move(march));
    }
}

void Marches::store()
{
    people_.clear();
    for (const std::string& id : std::exchange(touched_, {}))
        if (const March* march = std::as_const(*this).find(id))
            world_.server.storage().save(kCollection, id, march->saved());
        else
            world_.server.storage().remove(kCollection, id);
}

void Marches::catchUp()
{
    // Looks for the earliest anew each time, because a step can add, change or remove marches. It
    // gives up when a step fails.
    for (const March* next = earliest(); next && next->end <= now(); next = earliest())
        if (!world_.server.step([this, id = next->id] { due(id); }))
            return;
}

/// The one that is due next; null when none is.
const March* Marches::earliest() const
{
    const March* earliest = nullptr;
    // Of several with the same end the lowest id wins, since only an earlier end replaces the one
    // found.
    for (const auto& [id, march] : marches_)
        if (!(march.staying && march.end == 0) && (!earliest || march.end < earliest->end))
            earliest = &march;
    return earliest;
}

} // namespace server
