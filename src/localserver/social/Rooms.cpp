/*
 * Keeps chat rooms as two linked records in storage: the room by its id, with the names of owner
 * and members, and for a user the list of room ids he is in. Whoever joins or goes has to be
 * changed in both, and `enter` and `part` write just the ids, so their callers save or remove the
 * room. A member's request loads the room and checks his membership, changes it, saves it and
 * sends the new state to the members for whom the server has a player. A line said in a room can
 * also bring a resident's answer, which comes in later by `answer`.
 */
#include "localserver/social/Rooms.h"

#include <algorithm>
#include <vector>

#include "localserver/LocalServer.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/social/Chats.h"
#include "localserver/social/Friends.h"
#include "localserver/social/Neighbours.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "runtime/data/Text.h"

namespace server::rooms {

namespace {

constexpr std::size_t kMostRooms = 5, kMostMembers = 100, kLongestName = 100;
constexpr const char *kRooms = "chatRooms", *kHomes = "chatRoomsOf"; ///< rooms by id; ids by user name

bool holds(const Value& names, const std::string& name)
{
    const auto& all = names.items();
    return std::any_of(all.begin(), all.end(), [&](const Value& known) { return known.equals(name); });
}

// The list comes by value while callers go on using their own, so this counts on copies of a Value
// sharing their items.
void strike(Value names, const std::string& name)
{
    std::erase_if(names.mutableItems(), [&](const Value& known) { return known.equals(name); });
}

Value member(const LocalServer& server, const std::string& username)
{
    // A name without a resident still gives an entry, with the role and icon of an empty Resident,
    // so the list keeps its length.
    const auto who = server.world().resident(username).value_or(Resident{});
    return Value::object({{"username", username}, {"role", who.role}, {"sicon", who.icon}});
}

Value shown(const LocalServer& server, const std::string& id, const Value& room)
{
    Value members = Value::list();
    for (const Value& name : room["members"].items())
        members.push(member(server, name.toText()));
    // A room stores user names alone; roles and icons are looked up each time it is shown.
    // `master` and `icon` are therefore the owner's present ones and change with him, or with the
    // owner.
    const Value owner = member(server, room["owner"].toText());
    return Value::object({{"uid", id},
                          {"crname", room["name"]},
                          {"ctime", room["time"]},
                          {"master", owner["role"]},
                          {"icon", owner["sicon"]},
                          {"members", members}});
}

/// The room of a member.
Value own(const Player& player, const std::string& id)
{
    const Value room = player.server.storage().load(kRooms, id);
    // `invite`, `say`, `leave`, `expel` and `dismiss` load the room through here, so knowing an id
    // isn't enough to act in a room: the player must be in its list.
    require(holds(room["members"], player.uid), "room_gone");
    return room;
}

void save(const LocalServer& server, const std::string& id, const Value& room) { server.storage().save(kRooms, id, room); }

// Goes by the list as it stands at the call. Somebody who has to hear of his own removal must
// still be in it, so call this before `strike`.
void tell(const LocalServer& server, const Value& room, int head, const Value& body)
{
    for (const Value& name : room["members"].items())
        if (const Ref<Player> player = server.player(name.toText()))
            player->send(head, body);
}

void announce(const LocalServer& server, const std::string& id, const Value& room)
{
    tell(server, room, Protocol::S_CHATROOM_DATA, Value::object({{"chatRoomList", Value::list({shown(server, id, room)})}}));
}

void enter(const LocalServer& server, const std::string& id, Value room, const std::string& username)
{
    // The name goes into the room's own list, but the room isn't saved here: `welcome` does that
    // once, after the last guest. The ids are saved at once.
    Value members = room["members"];
    members.push(username);
    Value ids = of(server, username);
    ids.push(id);
    server.storage().save(kHomes, username, ids);
    friends::announce(server, username);
}

void part(const LocalServer& server, const std::string& id, const std::string& username)
{
    // Takes the id from the user but leaves the room's member list alone, so `close` can walk that
    // list meanwhile. `leave` and `expel` strike the name themselves. With the last id the record
    // goes too, and `of` then gives an empty list.
    Value ids = of(server, username);
    strike(ids, id);
    if (ids.empty())
        server.storage().remove(kHomes, username);
    else
        server.storage().save(kHomes, username, ids);
    friends::announce(server, username);
}

void close(const LocalServer& server, const std::string& id, const Value& room)
{
    // Members first, while the list is at hand, or their ids would go on naming a room that is no
    // longer stored. Somebody struck before, as in `leave`, isn't parted a second time.
    for (const Value& name : room["members"].items())
        part(server, id, name.toText());
    server.storage().remove(kRooms, id);
    chats::forget(server, chats::roomTalk(id));
}

/// Those of the player's friends who can come.
std::vector<std::string> guests(const Player& player, const Value& room, const Value& usernames)
{
    std::vector<std::string> coming;
    for (const Value& asked : usernames.items()) {
        const std::string name = asked.toText();
        // Drops without a word whoever isn't a friend, is a member already, is in five rooms or
        // was named before. Asked for Ann, Ann and Bob, with Bob in five rooms, it gives Ann
        // alone.
        if (friends::are(player, name) && !holds(room["members"], name) && of(player.server, name).size() < kMostRooms &&
            std::find(coming.begin(), coming.end(), name) == coming.end())
            coming.push_back(name);
    }
    // A refusal comes only when nobody is left; otherwise those who can come do, and the asking
    // player isn't told who was dropped.
    require(!coming.empty(), "room_nobody");
    // Refuses the whole invitation rather than cutting it: with 98 members two guests pass, and
    // three are all turned away.
    require(room["members"].size() + coming.size() <= kMostMembers, "room_full");
    return coming;
}

void welcome(const LocalServer& server, const std::string& id, const Value& room, const std::vector<std::string>& names)
{
    Value members = Value::list();
    for (const std::string& name : names) {
        enter(server, id, room, name);
        members.push(member(server, name));
    }
    // One save for all who have entered, also for the owner whom `create` let in just before. The
    // room's data goes out ahead of the invitation, so newcomers have the room when the message
    // names it.
    save(server, id, room);
    announce(server, id, room);
    tell(server, room, Protocol::S_CHATROOM_INVITE, Value::object({{"uid", id}, {"members", members}}));
}

void tellLine(const LocalServer& server, const std::string& id, const Value& room, const Value& line)
{
    // Kept once for the room, whoever is online. What a reader gets is made for him by `readBy`,
    // and a null from there means that he isn't sent this line.
    chats::keep(server, chats::roomTalk(id), line);
    for (const Value& name : room["members"].items())
        if (const Ref<Player> reader = server.player(name.toText()); reader && reader->online())
            if (const Value seen = chats::readBy(*reader, line); !seen.isNull())
                reader->send(Protocol::S_RECEIVE_CHATROOM_MSG, Value::object({{"uid", id}, {"info", Value::list({seen})}}));
}

} // namespace

Value of(const LocalServer& server, const std::string& username)
{
    const Value ids = server.storage().load(kHomes, username);
    return ids.isList() ? ids : Value::list();
}

Value list(const Player& player)
{
    Value all = Value::list();
    for (const Value& id : of(player.server, player.uid).items())
        all.push(shown(player.server, id.toText(), player.server.storage().load(kRooms, id.toText())));
    return all;
}

void create(Player& player, const std::string& wanted, const Value& usernames)
{
    const std::string name = names::oneLine(wanted);
    // Checked after the name was brought to one line, since that is the form which is stored and
    // shown.
    require(!names::seen(name).empty() && rt::text::length(name) <= kLongestName, "room_name");
    require(of(player.server, player.uid).size() < kMostRooms, "room_most");
    // The list starts empty and the owner enters by `enter` like a guest, so that his own ids are
    // written too. The time is in seconds.
    const Value room = Value::object({{"name", name}, {"owner", player.uid}, {"time", now() / 1000}, {"members", Value::list()}});
    const auto coming = guests(player, room, usernames);
    // Checks and guests come before this, so a refusal leaves no room behind.
    const std::string id = player.server.storage().add(kRooms, room);
    // The owner enters ahead of his guests and so stands first in the list, whose order decides
    // later who inherits the room.
    enter(player.server, id, room, player.uid);
    welcome(player.server, id, room, coming);
}

void invite(Player& player, const std::string& id, const Value& usernames)
{
    const Value room = own(player, id);
    welcome(player.server, id, room, guests(player, room, usernames));
}

void say(Player& player, const std::string& id, const std::string& text)
{
    const Value room = own(player, id);
    tellLine(player.server, id, room, chats::line(player.server, player.uid, chats::Room, text));
    // The first local in the list is expected to answer and the loop ends there: a room with three
    // of them gets one answer to a line, not three.
    for (const Value& name : room["members"].items())
        if (locals::placeOf(name.toText()))
            return player.server.neighbours().expect(player, Neighbours::RoomAnswer, name.toText(), id);
}

void answer(const LocalServer& server, const std::string& id, const std::string& resident, const std::string& key)
{
    const Value room = server.storage().load(kRooms, id);
    // Time passes between the line and the answer. If the resident isn't among the members by
    // then, his answer is dropped; there is no request that could be refused.
    if (holds(room["members"], resident))
        tellLine(server, id, room, chats::residentsLine(server, resident, chats::Room, key));
}

void sendLines(const Player& player)
{
    for (const Value& id : of(player.server, player.uid).items()) {
        Value lines = Value::list();
        chats::addLatest(player, chats::roomTalk(id.toText()), lines);
        player.send(Protocol::S_RECEIVE_CHATROOM_MSG, Value::object({{"uid", id}, {"info", lines}}));
    }
}

// Nothing has to be saved: rooms hold user names, and `announce` looks up the role anew.
void renamed(const Player& player)
{
    const LocalServer& server = player.server;
    for (const Value& id : of(server, player.uid).items())
        announce(server, id.toText(), server.storage().load(kRooms, id.toText()));
}

void leave(Player& player, const std::string& id)
{
    const LocalServer& server = player.server;
    Value room = own(player, id);
    // Sent before the name is struck, so the one who leaves gets it as well.
    tell(server, room, Protocol::S_CHATROOM_QUIT,
         Value::object({{"uid", id}, {"role", player.profile()["role"]}, {"member", player.uid}}));
    strike(room["members"], player.uid);
    part(server, id, player.uid);
    const auto& members = room["members"].items();
    // Looked for whoever leaves, because it also tells whether a player remains at all. With owner
    // A, resident R and player B, A's leaving skips R and makes B the owner; without B the room is
    // closed.
    const auto heir =
        std::find_if(members.begin(), members.end(), [&](const Value& name) { return server.player(name.toText()) != nullptr; });
    if (heir == members.end()) // residents don't talk among themselves
        return close(server, id, room);
    if (room["owner"].equals(player.uid))
        room.set("owner", *heir);
    save(server, id, room);
    announce(server, id, room);
}

void expel(Player& player, const std::string& id, const std::string& username)
{
    Value room = own(player, id);
    require(room["owner"].equals(player.uid), "not_allowed");
    // An owner goes by `leave`, which finds an heir, or by `dismiss`; here the room would keep an
    // owner who isn't a member.
    require(username != player.uid, "not_possible");
    require(holds(room["members"], username), "changed_meanwhile");
    // The expelled member is still in the list and learns of it; the announcement below reaches
    // just those who stay.
    tell(player.server, room, Protocol::S_CHATROOM_KICKOUT,
         Value::object({{"uid", id}, {"members", Value::list({member(player.server, username)})}}));
    strike(room["members"], username);
    part(player.server, id, username);
    save(player.server, id, room);
    announce(player.server, id, room);
}

void dismiss(Player& player, const std::string& id)
{
    const Value room = own(player, id);
    require(room["owner"].equals(player.uid), "not_allowed");
    // No announcement follows, as there is no room left to show.
    tell(player.server, room, Protocol::S_CHATROOM_DISMISS, Value::object({{"uid", id}}));
    close(player.server, id, room);
}

} // namespace server::rooms
