/*
 * Stores letters in two halves: a small record in the player's state, from which lists, counts and
 * folders are made, and the text in storage under the same uid, which opening and claiming load.
 * deliver() writes both and then lets makeRoom() drop an older one if the folder is too full;
 * remove() drops both. New records go to the end of the list, so the oldest comes first. The
 * folder isn't stored but follows from the saved mark and the kind.
 */
#include "localserver/rules/Mailbox.h"

#include <algorithm>
#include <map>
#include <set>
#include <string_view>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/Storage.h"
#include "runtime/data/Json.h"

namespace server {

namespace {

constexpr std::size_t kMostLetters = 500, kMostReports = 200, kMostSaved = 200;
constexpr int kFirstItem = 99; ///< smaller ids are resources

// The order matters: markRead() takes the larger of two states.
enum State { Unread, Read, Collected };

Value held(Player& player) { return player.list("mail"); }

int folderOf(const Value& letter)
{
    if (letter["saved"].toFlag())
        return mailbox::Saved;
    const auto kind = static_cast<LetterKind>(letter["aidType"].toInt());
    return kind == LetterKind::System || kind == LetterKind::Player ? mailbox::Inbox : mailbox::Reports;
}

// Claiming doesn't clear the `gifts` mark; the state Collected is what says that they are gone.
bool holdsGifts(const Value& letter) { return letter["isRead"].toInt() != Collected && letter["gifts"].toFlag(); }

/// The collection of texts by uid. The rest of a letter stands in the account.
std::string bodiesOf(const Player& player) { return "letters/" + player.uid; }

void forgetBody(const Player& player, const Value& letter)
{
    player.server.storage().remove(bodiesOf(player), letter["uid"].text());
}

/// Whoever has written the most of these letters; empty for the game itself.
std::string busiestWriter(const std::vector<const Value*>& letters)
{
    // The keys are views into the letters' own texts, so the map is good only while the letters
    // stay unchanged.
    std::map<std::string_view, int> counts;
    for (const Value* letter : letters)
        ++counts[(*letter)["writer"].text()];
    // Needs at least one letter, which makeRoom() makes sure of. On a tie the first in the map's
    // order wins, so the game with its empty name goes before players.
    const auto most = std::ranges::max_element(counts, {}, [](const auto& writer) { return writer.second; });
    return std::string(most->first);
}

/// The oldest goes of whoever has written the most: nobody pushes out what others have written. Nothing goes that was
/// saved or still holds something.
void makeRoom(Player& player, int folder)
{
    Value letters = held(player);
    std::size_t there = 0;
    // These point into the list itself: nothing may be added or removed until the chosen one is
    // taken out.
    std::vector<const Value*> free;
    for (const Value& letter : letters.items())
        if (folderOf(letter) == folder) {
            ++there;
            if (!holdsGifts(letter))
                free.push_back(&letter);
        }
    // Letters with gifts count towards the limit but can't go, so a folder that holds nothing else
    // grows beyond it.
    if (there <= (folder == mailbox::Inbox ? kMostLetters : kMostReports) || free.empty())
        return;
    const std::string writer = busiestWriter(free);
    const Value* const oldest =
        *std::ranges::find_if(free, [&](const Value* letter) { return (*letter)["writer"].text() == writer; });
    // The text goes first, as `oldest` points to an element that removeAt() takes away.
    forgetBody(player, *oldest);
    letters.removeAt(static_cast<std::size_t>(oldest - letters.items().data()));
}

/// An event has a name in each language: the reader's now, not the one that he had when it ended.
void nameEvent(const Player& player, Value values)
{
    if (values.has("event"))
        values.set("event", player.tables.word(values["event"].text(), player.language()));
}

/// As messages carry it.
Value record(const Player& player, const Value& letter)
{
    // A copy, since the stored letter must keep the keys removed below and the name it was sent
    // with.
    Value record = letter.clone();
    if (const Ref<Player> writer = player.server.player(letter["writer"].toText()))
        record.set("fromRole", writer->profile()["role"]);
    nameEvent(player, record);
    record.remove("writer");
    record.remove("saved");
    record.remove("gifts");
    return record;
}

std::set<std::string> textsOf(const Value& list)
{
    std::set<std::string> texts;
    for (const Value& item : list.items())
        texts.insert(item.toText());
    return texts;
}

} // namespace

Letter systemLetter(std::string subject, std::string_view key, Value values, const Value& gifts)
{
    Letter letter;
    letter.subject = std::move(subject);
    // Cloned before `key` and the gifts are added, so that the list record carries the plain
    // values only.
    letter.more = values.clone();
    values.set("key", key);
    if (!gifts.empty())
        values.set("rewardItem", gifts);
    letter.body = Value::object({{"tex_body", values}});
    return letter;
}

namespace mailbox {

void deliver(Player& player, Letter letter)
{
    // The counter only goes up, so a uid isn't given again after its letter is removed: a player
    // with uid "u1" and a lastMail of 7 gets "u1m8".
    const int number = player.state["lastMail"].toInt() + 1;
    player.state.set("lastMail", number);
    // The caller's extra keys go in first; the fixed ones set below overrule those of the same
    // name.
    Value kept = letter.more.isObject() ? letter.more.clone() : Value::object();
    kept.set("uid", player.uid + "m" + std::to_string(number));
    kept.set("date", now() / 1000);
    kept.set("aidType", static_cast<int>(letter.kind));
    kept.set("fromRole", letter.from);
    if (!letter.writer.empty())
        kept.set("writer", letter.writer);
    kept.set("subject", letter.subject);
    kept.set("isRead", static_cast<int>(Unread));
    if (!letter.line.isNull())
        kept.set("con", rt::json::write(letter.line));
    // Noted here so that holdsGifts() needn't load the text.
    kept.set("gifts", !letter.body["tex_body"]["rewardItem"].empty());
    player.server.storage().save(bodiesOf(player), kept["uid"].text(), letter.body);
    held(player).push(kept);
    makeRoom(player, folderOf(kept));
}

Value find(const Player& player, const Value& uid)
{
    for (const Value& letter : player.state["mail"].items())
        if (letter["uid"].equals(uid))
            return letter;
    return {};
}

Value body(const Player& player, const Value& uid) { return player.server.storage().load(bodiesOf(player), uid.toText()); }

Value list(const Player& player, int folder)
{
    Value records = Value::list();
    const auto& letters = player.state.read()["mail"].items();
    for (auto letter = letters.rbegin(); letter != letters.rend(); ++letter)
        if (folderOf(*letter) == folder)
            records.push(record(player, *letter));
    return records;
}

Value open(Player& player, const Value& uid)
{
    Value letter = find(player, uid);
    require(!letter.isNull(), "not_found");
    // Collected must stay as it is, or the gifts could be claimed again.
    if (letter["isRead"].toInt() == Unread)
        letter.set("isRead", static_cast<int>(Read));
    Value whole = record(player, letter);
    const Value text = body(player, uid);
    nameEvent(player, text["tex_body"]);
    whole.set("body", rt::json::write(text));
    return whole;
}

int unread(const Player& player, Folder folder)
{
    const auto& letters = player.state.read()["mail"].items();
    return static_cast<int>(std::count_if(letters.begin(), letters.end(), [folder](const Value& letter) {
        return letter["isRead"].toInt() == Unread && folderOf(letter) == folder;
    }));
}

int unread(const Player& player) { return unread(player, Inbox) + unread(player, Reports) + unread(player, Saved); }

void save(Player& player, const Value& uid)
{
    Value letter = find(player, uid);
    require(!letter.isNull(), "not_found");
    // Checked before the mark is set, so a refusal leaves the letter where it was.
    require(list(player, Saved).size() < kMostSaved, "mail_saved_full");
    letter.set("saved", true);
}

Value remove(Player& player, const Value& uids)
{
    Value removed = Value::list(), kept = Value::list();
    const auto named = textsOf(uids);
    for (const Value& letter : held(player).items())
        if (named.contains(letter["uid"].toText())) {
            // This has to come before forgetBody(), because claim() reads the gifts from the text,
            // and while the state still holds the letter, because claim() looks it up by uid. The
            // shortened list is therefore set after the loop.
            if (holdsGifts(letter))
                claim(player, letter["uid"]); // nobody means to throw them away
            forgetBody(player, letter);
            removed.push(letter["uid"]);
        } else
            kept.push(letter);
    player.state.set("mail", kept);
    return removed;
}

Value markRead(Player& player, const Value& uids)
{
    Value marked = Value::list();
    const auto named = textsOf(uids);
    for (Value letter : held(player).items())
        if (named.contains(letter["uid"].toText())) {
            // Unread (0) becomes Read (1), while Collected (2) stays.
            letter.set("isRead", std::max<int>(Read, letter["isRead"].toInt()));
            marked.push(letter["uid"]);
        }
    return marked;
}

void claim(Player& player, const Value& uid)
{
    Value letter = find(player, uid);
    require(holdsGifts(letter), "already_collected");
    // Set before anything is paid, so a second claim is refused.
    letter.set("isRead", static_cast<int>(Collected));
    // Flat lists of id, count, id, count: gifts {3, 500} and {120, 2} give resources [3, 500] and
    // items [120, 2].
    Value resources = Value::list(), items = Value::list();
    for (const Value& gift : body(player, uid)["tex_body"]["rewardItem"].items()) {
        Value& list = gift["id"].toInt() < kFirstItem ? resources : items;
        list.push(gift["id"]);
        list.push(gift["count"]);
    }
    if (!resources.empty())
        reward::resources(player, resources);
    if (!items.empty())
        reward::items(player, items);
}

} // namespace mailbox
} // namespace server
