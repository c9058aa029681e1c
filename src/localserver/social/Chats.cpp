/*
 * Builds chat lines, keeps the latest ones of each talk in storage and sends them to the players
 * online. A line is one `Value`; its words are either in `msg` or, when a resident speaks, named
 * by a `key` that is looked up for the reader's language. So a line passes through `readBy` for
 * each reader, both when it is said and when it is loaded again, and a block hides old lines too.
 * `say` keeps a line before it sends it, while `share` only sends.
 */
#include "localserver/social/Chats.h"

#include <map>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/Frame.h"
#include "localserver/social/Friends.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "runtime/data/Text.h"

namespace server::chats {

namespace {

constexpr std::size_t kLongest = 256;
// With 45 lines shown at first, a channel has room for 5 new ones before the client reaches its
// 50.
constexpr int kKept = 100, kShown = 45; ///< a client drops the oldest lines of a channel that has 50

/// To those who haven't blocked the sender.
void tell(const std::vector<Ref<Player>>& readers, int head, const Value& line)
{
    std::map<std::string, Frame> frames; // by language, where the words depend on it
    for (const Ref<Player>& reader : readers) {
        // Asked for each reader, even when the frame is there already, because blocking differs
        // from reader to reader.
        const Value seen = readBy(*reader, line);
        if (seen.isNull())
            continue;
        // A typed text is the same for all, so its readers share the one frame under the empty
        // language.
        const std::string language = line.has("key") ? reader->language() : "";
        // S_CHAT_MSG carries a list of lines, here of one; other heads carry the line itself.
        const Value body = head == Protocol::S_CHAT_MSG ? Value::list({seen}) : seen;
        // `try_emplace` builds a frame only for a language that is new in the map, so a hundred
        // readers with two languages cost two frames.
        reader->send(frames.try_emplace(language, head, body).first->second);
    }
}

} // namespace

std::string checked(const Value& text)
{
    std::string said = names::oneLine(text.toText());
    // Emptiness is judged by what `names::seen` leaves of the text, but the text itself is what
    // gets returned.
    require(!names::seen(said).empty(), "chat_empty");
    require(rt::text::length(said) <= kLongest, "chat_too_long");
    return said;
}

// A name without a resident gives empty fields instead of a failure. Only players have a profile,
// so others count as `svip` 1. The time is in seconds, while `now()` counts milliseconds.
Value line(const LocalServer& server, const std::string& sender, int channel, const std::string& text, const std::string& to)
{
    const auto who = server.world().resident(sender).value_or(Resident{});
    const Ref<Player> player = server.player(sender);
    return Value::object({{"chinnal", channel},
                          {"sender", who.role},
                          {"senderusername", sender},
                          {"to", to},
                          {"msg", text},
                          {"svip", player ? player->profile()["vipLv"] : Value(1)},
                          {"sicon", who.icon},
                          {"slegionTap", who.tag},
                          {"legionID", who.legion},
                          {"time", now() / 1000}});
}

Value residentsLine(const LocalServer& server, const std::string& sender, int channel, const std::string& key)
{
    // `msg` stays empty until `readBy` fills it in from the key.
    Value said = line(server, sender, channel, "");
    said.set("key", key);
    return said;
}

Value readBy(const Player& reader, const Value& line)
{
    if (friends::blocks(reader, line["senderusername"].toText()))
        return {};
    if (!line.has("key"))
        return line;
    // A `Value` shares its content with its copies. Without the clone, the first reader would take
    // the key away from all the others and leave them his language.
    Value seen = line.clone();
    seen.remove("key");
    seen.set("msg", reader.tables.note(line["key"].toText(), reader.language()));
    return seen;
}

std::string worldTalk() { return "chat/world"; }
std::string allianceTalk(const std::string& id) { return "chat/alliance/" + id; }
std::string roomTalk(const std::string& id) { return "chat/room/" + id; }
std::string privateTalk(const std::string& owner, const std::string& partner) { return "chat/private/" + owner + "/" + partner; }

void keep(const LocalServer& server, const std::string& talk, const Value& line) { server.storage().add(talk, line, kKept); }

void forget(const LocalServer& server, const std::string& talk)
{
    // `all` returns a list of its own, so removing documents doesn't disturb the loop.
    for (const auto& [name, line] : server.storage().all(talk))
        server.storage().remove(talk, name);
}

// `lines` comes by value but shares its content with the caller's list, which is how the caller
// gets the lines.
void addLatest(const Player& reader, const std::string& talk, Value lines)
{
    // The newest come first, hence the walk backwards. Blocked lines are left out only after the
    // 45 were fetched, so a reader may get fewer.
    const auto latest = reader.server.storage().latest(talk, kShown);
    for (auto document = latest.rbegin(); document != latest.rend(); ++document)
        if (Value seen = readBy(reader, document->value); !seen.isNull()) {
            if (const Ref<Player> sender = reader.server.player(seen["senderusername"].toText()))
                seen.set("sender", sender->profile()["role"]); // who may have another name by now
            lines.push(seen);
        }
}

void say(const LocalServer& server, const Value& line)
{
    const std::string legion = line["legionID"].toText();
    const bool toAll = line["chinnal"].toInt() == World;
    keep(server, toAll ? worldTalk() : allianceTalk(legion), line);
    auto readers = server.online();
    // The alliance is the one written in the line, compared with the one each reader belongs to
    // now.
    if (!toAll)
        std::erase_if(readers,
                      [&legion](const auto& reader) { return !std::as_const(*reader).profile()["legion"].equals(legion); });
    tell(readers, Protocol::S_CHAT_MSG, line);
}

void share(Player& player, int head, const Value& more)
{
    const Alliance& alliance = player.server.alliances().own(player);
    Value shared = line(player.server, player.uid, Legion, "");
    // Set after the line's own fields, so `more` wins where both have the same key.
    for (const std::string& key : more.keys())
        shared.set(key, more[key]);
    tell(player.server.alliances().online(alliance), head, shared);
}

} // namespace server::chats
