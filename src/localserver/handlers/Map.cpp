/*
 * Shows the player the world map and keeps his bookmarks. look() sends no answer itself but hands
 * an area to the world's views, which remember for each player what he has been shown and are
 * reset at login. getTile() describes a single place, with fields that depend on what stands
 * there. The bookmarks live in the player's own list, and each change to them is answered with the
 * whole list.
 */
#include "protocol/Map.h"
#include "localserver/LocalServer.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/service/Realm.h"
#include "localserver/social/Chats.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Gathering.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "runtime/data/Text.h"

#include <algorithm>

namespace server {

namespace {

constexpr std::size_t kMostBookmarks = 100;

void prepare(Player& player) { player.server.world().settle(player); }

/// A client that logs in has forgotten the map.
void login(Player& player) { player.server.world().views.forget(player.uid); }

/// The screen-sized blocks around the one in the middle, three by three.
void look(Player& player, const Value& request)
{
    // The lower bound keeps the divisions below from dividing by zero, the upper one limits the
    // area to 96 by 96 places.
    const int width = std::clamp(request["xs"].toInt(), 1, 32), height = std::clamp(request["ys"].toInt(), 1, 32);
    // The division turns a place into the number of its block: with a width of 10, x = 25 lies in
    // block 2.
    const Place middle{std::clamp(request["x"].toInt(), 0, Place::kSize - 1) / width,
                       std::clamp(request["y"].toInt(), 0, Place::kSize - 1) / height};
    // Both corners belong to the area. Block 2 with a width of 10 gives 10 to 39, which is the
    // blocks 1, 2 and 3. The corners aren't clamped: block 0 gives -10 to 19, so views.look gets
    // coordinates outside the map near its edges.
    player.server.world().views.look(
        player, {{(middle.x - 1) * width, (middle.y - 1) * height}, {(middle.x + 2) * width - 1, (middle.y + 2) * height - 1}});
}

void addOwner(Value& details, const Resident& owner)
{
    details.set("role", owner.role);
    details.set("username", owner.username);
    details.set("leg", owner.legionName);
    details.set("leguid", owner.legion);
}

void addBase(Value& details, const Resident& owner, const Thing& thing)
{
    details.set("power", owner.power);
    details.set("kills", owner.kills);
    details.set("city", realm::kName);
    // A tent has no name of its own and goes by that of its owner.
    details.set("name", thing.kind == Tent ? owner.role : owner.baseName);
    details.set("icon", owner.icon);
}

// Adds what is left in a deposit. How much is being gathered, and how fast, is told only to the
// owner of the march; others get zeros.
void addDeposit(Value& details, Player& player, const Place& place)
{
    World& world = player.server.world();
    const March* march = world.holder(place);
    const double taken = march ? gathering::gathered(*march) : 0;
    // What the march there has gathered so far isn't yet taken off world.left(), so it is
    // subtracted here. With 500 left and 120.7 gathered the client sees 379, and the owner of the
    // march sees 120 as his share.
    details.set("res", static_cast<std::int64_t>(world.left(place) - taken));
    const bool mine = march && march->owner == player.uid;
    details.set("resGet", mine ? static_cast<std::int64_t>(taken) : 0);
    details.set("resTotal", mine ? march->total : 0);
    details.set("resSpeed", mine ? march->speed : 0);
}

void getTile(Player& player, const Value& request)
{
    World& world = player.server.world();
    const Place place = Place::of(request["id"].toInt());
    // A place outside the map gets no answer at all, not even a refusal.
    if (!place.inside())
        return;
    const Thing thing = world.at(place);
    Value details =
        Value::object({{"id", place.id()}, {"type", thing.kind}, {"lv", thing.level}, {"c", 1}, {"x", place.x}, {"y", place.y}});
    if (thing.kind == Horde)
        details.set("atk", thing.level <= battles::beatenHordes(player) + 1);
    else if (thing.kind == EliteBoss)
        details.set("lefthp", world.left(place));
    else {
        // Land without an owner gets an empty resident, so that the fields are sent in any case
        // and the client isn't left with those of another tile.
        const Resident owner = world.owner(place).value_or(Resident{});
        addOwner(details, owner);
        if (thing.canBeGathered())
            addDeposit(details, player, place);
        else
            addBase(details, owner, thing);
    }
    player.send(Protocol::S_MAP_BUILDING_INFO_DATA, details);
}

/// The own base and those of allies.
void getOverview(Player& player, const Value&)
{
    const std::string legion = player.profile()["legion"].toText();
    Value positions = Value::list();
    for (const auto& [id, uid] : player.server.world().bases()) {
        const Ref<Player> other = player.server.player(uid);
        // Without the check for an empty name, all players without an alliance would be taken for
        // each other's allies.
        if (uid == player.uid || (!legion.empty() && other && other->profile()["legion"].equals(legion)))
            positions.push(Value::object({{"X", Place::of(id).x}, {"Y", Place::of(id).y}, {"username", uid}}));
    }
    player.send(Protocol::S_THUMB_MAP_DATA, Value::object({{"position", positions}}));
}

// What is returned is a handle to the stored list and not a copy of it. The functions below change
// the bookmarks through it and write nothing back.
Value bookmarks(Player& player) { return player.list("bookmarks"); }

void getBookmarks(Player& player, const Value&)
{
    player.send(Protocol::S_SEND_BOOK_MARK, Value::object({{"bookmarks", bookmarks(player)}}));
}

void removeBookmark(Player& player, const Place& place)
{
    Value marks = bookmarks(player);
    // Runs backwards, because removing an entry moves those behind it forward, and a loop going up
    // would skip one.
    for (std::size_t i = marks.size(); i-- > 0;)
        if (marks[i]["x"].toInt() == place.x && marks[i]["y"].toInt() == place.y)
            marks.removeAt(i);
}

void addBookmark(Player& player, const Value& request)
{
    const Place place{request["x"].toInt(), request["y"].toInt()};
    require(place.inside(), "not_possible");
    // Comes before the count, so that a place marked already can get a new name or icon even when
    // the list is full.
    removeBookmark(player, place);
    require(bookmarks(player).size() < kMostBookmarks, "bookmarks_full");
    bookmarks(player).push(Value::object({{"k", 1},
                                          {"x", place.x},
                                          {"y", place.y},
                                          {"icon", std::clamp(request["icon"].toInt(), 0, 2)},
                                          {"name", rt::text::sub(request["name"].toText(), 0, 30)}}));
    getBookmarks(player, request);
}

void dropBookmark(Player& player, const Value& request)
{
    // A place that isn't marked changes nothing; the client gets its list all the same.
    removeBookmark(player, {request["x"].toInt(), request["y"].toInt()});
    getBookmarks(player, request);
}

/// A line for the alliance's channel.
void sharePosition(Player& player, const Value& request)
{
    const Place place{request["x"].toInt(), request["y"].toInt()};
    require(place.inside(), "not_possible");
    chats::share(player, Protocol::S_SHARE_POSITION, Value::object({{"x", place.x}, {"y", place.y}}));
}

} // namespace

void mapHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.on(Protocol::C_MAP_BUILDING_DATA, &look);
    table.on(Protocol::C_MAP_BUILDING_INFO_DATA, &getTile);
    table.on(Protocol::C_THUMB_MAP_DATA, &getOverview);
    table.on(Protocol::GET_BOOK_MARK, &getBookmarks);
    table.on(Protocol::C_GET_ADD_BOOK_MARK, &addBookmark);
    table.on(Protocol::C_GET_DEL_BOOK_MARK, &dropBookmark);
    table.on(Protocol::C_SHARE_POSITION, &sharePosition);
}

} // namespace server
