/*
 * Writes letters to a player in the name of residents. answer() notes a reply with the moment it
 * is due and sets a timer; expect() sets the timers for replies still waiting and for the
 * neighbour's daily word. Each timer leads to writeWhatIsDue, which sends whatever is due by then.
 * The waiting list and the `nextWord` moment belong to the player, and the timers merely prompt a
 * look at them.
 */
#include "localserver/world/PenPals.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/social/Friends.h"
#include "localserver/world/World.h"
#include "runtime/data/Text.h"

namespace server::penPals {

namespace {

constexpr std::int64_t kSecond = 1000, kFirstWord = 600 * kSecond, kDay = 86'400 * kSecond;
constexpr int kTexts = 3; ///< of each kind

Value answers(Player& player) { return player.list("answers"); }

/// Another one each time, without a draw.
int turn(const Player& player, int among) { return player.state["lastMail"].toInt() % among; }

/// In the language that the player reads now, as if somebody had typed it.
void write(Player& player, const Resident& from, const char* subject, const char* texts, const std::string& about)
{
    if (friends::blocks(player, from.username))
        return;
    // The name is filled in first, so a "%(name)s" that occurs within `about` stays as it is.
    const auto typed = [&](const std::string& key) {
        const std::string text = player.tables.note(key, player.language());
        const std::string named = rt::text::replaceAll(text, "%(name)s", player.profile()["role"].toText());
        return rt::text::replaceAll(named, "%(about)s", about);
    };
    Letter letter{.kind = LetterKind::Player, .subject = typed(subject), .from = from.role};
    letter.more = Value::object({{"title", letter.subject}});
    // Texts are numbered from 1: with lastMail at 7, turn gives 1 and the key ends in 2.
    letter.body = Value::object(
        {{"tex_body", Value::object({{"key", typed(texts + std::to_string(1 + turn(player, kTexts)))}})}, {"icon", from.icon}});
    mailbox::deliver(player, std::move(letter));
}

Resident neighbour(const Player& player)
{
    constexpr int kNear = 10;
    const Place base = Resident::of(player).base;
    auto all = locals::all();
    // Only the ten nearest are put in order, which needs at least ten residents. `all` is a copy,
    // so their own order is kept.
    std::partial_sort(all.begin(), all.begin() + kNear, all.end(),
                      [&base](const Resident& a, const Resident& b) { return distance(a.base, base) < distance(b.base, base); });
    return all[static_cast<std::size_t>(turn(player, kNear))];
}

void writeWhatIsDue(Player& player)
{
    Value waiting = answers(player);
    // Runs backwards, so that removing an entry doesn't shift those still to be looked at.
    for (std::size_t i = waiting.size(); i-- > 0;) {
        const Value answer = waiting[i];
        if (answer["at"].toNumber() > static_cast<double>(now()))
            continue;
        // Goes even if the resident is no longer found or is blocked; then no letter comes.
        waiting.removeAt(i);
        if (const auto from = player.server.world().resident(answer["from"].toText()))
            write(player, *from, "mail_answer_title", "mail_answer_", answer["about"].toText());
    }
    const bool isDue = player.state.has("nextWord") && player.state["nextWord"].toNumber() <= static_cast<double>(now());
    // Leaves `nextWord` alone, so the word stays due until the player is online.
    if (!isDue || !player.online() || !player.server.options().fellows)
        return;
    // Counted from now and not from when it was due, so missed days aren't made up for.
    player.state.set("nextWord", now() + kDay);
    write(player, neighbour(player), "mail_neighbour_title", "mail_neighbour_", "");
}

// Captures the uid and looks the player up again when the time comes. Several timers may run for
// one letter; the later ones find it gone from the list.
void waitUntil(Player& player, double moment)
{
    player.server.after(moment - static_cast<double>(now()), [&server = player.server, uid = player.uid] {
        if (const Ref<Player> player = server.player(uid)) {
            writeWhatIsDue(*player);
            server.settle(*player);
        }
    });
}

} // namespace

void answer(Player& player, const Resident& resident, const std::string& about)
{
    Value waiting = answers(player);
    for (const Value& answer : waiting.items())
        if (answer["from"].equals(resident.username)) // he answers several letters with one
            return;
    // Between 20 and 59 seconds from now: with lastMail at 45, turn gives 5 and the answer comes
    // after 25.
    const std::int64_t at = now() + (20 + turn(player, 40)) * kSecond;
    waiting.push(Value::object({{"from", resident.username}, {"about", about}, {"at", at}}));
    waitUntil(player, static_cast<double>(at));
}

void expect(Player& player)
{
    // Set just once, so coming back doesn't put off a word that is already waiting.
    if (!player.state.has("nextWord"))
        player.state.set("nextWord", now() + kFirstWord);
    waitUntil(player, player.state["nextWord"].toNumber());
    for (const Value& answer : answers(player).items())
        waitUntil(player, answer["at"].toNumber());
}

} // namespace server::penPals
