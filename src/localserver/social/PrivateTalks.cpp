/*
 * Keeps each player's talks with single partners: a list in his state with the last message, a
 * read mark and a time, and the lines themselves in storage. Both partners have their own copy, so
 * one can forget a talk while the other still has it. `say` writes the sender's copy and then
 * either delivers the line to the other player or asks `Neighbours` for a resident's answer, which
 * comes back through `deliver`. Both ways end in `keep`, which updates list and storage together.
 */
#include "localserver/social/PrivateTalks.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/social/Chats.h"
#include "localserver/social/Friends.h"
#include "localserver/social/Neighbours.h"
#include "protocol/Chat.h"

namespace server::privateTalks {

namespace {

constexpr std::size_t kMost = 100;
constexpr const char* kTalks = "talks";

// Gives the size of the list when there is no such talk; `knows` is built on that.
std::size_t placeOf(const Player& player, const std::string& partner)
{
    const auto& talks = player.state.read()[kTalks].items();
    return static_cast<std::size_t>(
        std::find_if(talks.begin(), talks.end(), [&](const Value& talk) { return talk["username"].equals(partner); }) -
        talks.begin());
}

Value shown(const Player& player, const Value& talk)
{
    Value entry = friends::shown(player.server, talk["username"].toText());
    entry.set("msg", talk["msg"]);
    entry.set("read", talk["read"]);
    return entry;
}

/// With whom nobody has spoken for the longest time.
std::string quietest(const Value& talks)
{
    const auto earlier = [](const Value& a, const Value& b) { return a["time"].toNumber() < b["time"].toNumber(); };
    // The list mustn't be empty. `keep` asks only when it is full.
    const Value& talk = *std::min_element(talks.items().begin(), talks.items().end(), earlier);
    return talk["username"].toText();
}

/// Keeps a line, and the talk in the list.
void keep(Player& player, const std::string& partner, const Value& line, bool read)
{
    chats::keep(player.server, chats::privateTalk(player.uid, partner), line);
    // Must be known before the entry is pushed, as the steps below depend on it.
    const bool isNew = !knows(player, partner);
    Value talks = player.list(kTalks);
    if (isNew && talks.size() >= kMost)
        forget(player, quietest(talks));
    if (isNew)
        talks.push(Value::object({{"username", partner}}));
    // Shares its content with the entry in the list, so the changes below reach the player's
    // state.
    Value talk = talks[placeOf(player, partner)];
    // Own lines come with `read` set and don't replace the message, so the list goes on showing
    // what the partner said last. Only a new talk takes the player's own words, having no others.
    if (isNew || !read)
        talk.set("msg", line["msg"]);
    talk.set("read", read ? 1 : 0);
    talk.set("time", now() / 1000);
    // For a talk the client has already, the line alone is sent, by `deliver`.
    if (isNew)
        player.send(Protocol::S_CHATPLAYER_LIST, Value::object({{"add", shown(player, talk)}}));
}

} // namespace

bool knows(const Player& player, const std::string& partner)
{
    return placeOf(player, partner) < player.state.read()[kTalks].size();
}

Value partners(const Player& player)
{
    Value all = Value::list();
    for (const Value& talk : player.state.read()[kTalks].items())
        all.push(shown(player, talk));
    return all;
}

void open(Player& player, const std::string& partner)
{
    Value lines = Value::list();
    // Fills `lines`, although it is passed by value, because copies share their content.
    chats::addLatest(player, chats::privateTalk(player.uid, partner), lines);
    player.send(Protocol::S_PRIVATE_CHAT, Value::object({{"Chatlist", lines}}));
    // Seeing the talk counts as reading it. For a partner without a talk this does nothing, and
    // the player gets an empty list.
    markRead(player, Value::list({partner}));
}

void say(Player& player, const std::string& to, const std::string& text)
{
    // Since blocking ends a friendship on both sides, this also stops lines between two of whom
    // one has blocked the other.
    require(friends::are(player, to), "not_friends");
    const Value line = chats::line(player.server, player.uid, chats::Private, text, to);
    // His own line is read from the start.
    keep(player, to, line, true);
    if (const Ref<Player> partner = player.server.player(to))
        deliver(*partner, line);
    else
        player.server.neighbours().expect(player, Neighbours::Answer, to);
}

void deliver(Player& player, const Value& line)
{
    // What is kept is the line as the player reads it. A resident's words are thus stored in the
    // language he had at that moment and stay in it later.
    const Value seen = chats::readBy(player, line);
    if (seen.isNull())
        return;
    keep(player, line["senderusername"].toText(), seen, false);
    player.send(Protocol::S_PRIVATE_CHAT, Value::object({{"Chatnew", seen}}));
}

void markRead(Player& player, const Value& usernames)
{
    Value marked = Value::list();
    // Names without a talk are skipped, and the client hears only of those that were marked.
    for (const Value& name : usernames.items())
        if (knows(player, name.toText())) {
            player.list(kTalks)[placeOf(player, name.toText())].set("read", 1);
            marked.push(name);
        }
    if (!marked.empty())
        player.send(Protocol::S_CHATPLAYER_LIST, Value::object({{"update", marked}}));
}

// Removes the entry and this player's lines, not the partner's. Does nothing without a talk, so
// `friends::block` can call it for anybody.
void forget(Player& player, const std::string& partner)
{
    if (!knows(player, partner))
        return;
    player.list(kTalks).removeAt(placeOf(player, partner));
    chats::forget(player.server, chats::privateTalk(player.uid, partner));
    player.send(Protocol::S_CHATPLAYER_LIST, Value::object({{"del", Value::list({partner})}}));
}

void pin(Player& player, const std::string& partner)
{
    // Makes sure that `found` is a real entry, as the rotation needs one.
    require(knows(player, partner), "changed_meanwhile");
    auto& talks = player.list(kTalks).mutableItems();
    const auto found = talks.begin() + static_cast<std::ptrdiff_t>(placeOf(player, partner));
    // The talk goes to the front and those before it move back by one, so their order stays. The
    // time isn't touched, so a pinned talk can still be the quietest one that `keep` drops.
    std::rotate(talks.begin(), found, found + 1);
    player.send(Protocol::S_TOP_CHAT, Value::object({{"username", partner}}));
}

} // namespace server::privateTalks
