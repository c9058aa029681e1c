/*
 * Answers the client's requests about its letters and gives a new player his first one. Reading,
 * keeping, deleting and claiming are passed on to mailbox, and the handler here only picks the
 * fields of the request and wraps the answer. Letters between players go through written(), which
 * checks and builds them, then deliver() for each addressee, then confirm(). Shared battle reports
 * are kept as copies in the state of the one who shares them, where readShared() finds them again
 * by the uid. mailHandlers() ties all of this to the message numbers.
 */
#include "protocol/Mail.h"
#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Reports.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/social/Chats.h"
#include "localserver/social/Friends.h"
#include "localserver/world/PenPals.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

// Both are inclusive and in the units of rt::text::length: a subject of 40 passes, one of 41 is
// refused.
constexpr std::size_t kLongestSubject = 40, kLongestText = 5000;
constexpr std::int64_t kPause = 5000;   ///< between two letters, in milliseconds
constexpr std::size_t kMostShared = 50; ///< the oldest go first

/// What everybody finds in his box when he comes for the first time.
void welcome(Player& player)
{
    // The list itself is the mark that he has been here, so somebody who has emptied his box isn't
    // welcomed again.
    if (player.state["mail"].isList())
        return;
    const auto gift = [](int id, int count) { return Value::object({{"id", id}, {"count", count}}); };
    mailbox::deliver(player,
                     systemLetter("mail_welcome_title", "mail_welcome", Value::object({{"name", player.profile()["role"]}}),
                                  Value::list({gift(1, 1000), gift(3, 1000), gift(1101, 2)})));
}

// Only fills in its own key, because other handlers may write to the same badges.
void countUnread(Player& player, Value& badges) { badges.set("mail", mailbox::unread(player)); }

void getCounts(Player& player, const Value&)
{
    // The numbers go out without names, so the order of the folders is part of the message: inbox,
    // reports, saved.
    Value counts = Value::list();
    for (const auto folder : {mailbox::Inbox, mailbox::Reports, mailbox::Saved})
        counts.push(mailbox::unread(player, folder));
    player.send(Protocol::S_MAIL_NUM, counts);
}

void getList(Player& player, const Value& request)
{
    player.send(Protocol::S_MAIL_LIST, mailbox::list(player, request["type"].toInt()));
}

void getLetter(Player& player, const Value& request)
{
    player.send(Protocol::S_MAIL_INFO, mailbox::open(player, request["uid"]));
}

void save(Player& player, const Value& request)
{
    // The confirmation comes after the work, so a refusal in mailbox::save leaves the client
    // without one.
    mailbox::save(player, request["uid"]);
    player.send(Protocol::S_SAVE_MAIL, Value::object({{"uid", request["uid"]}}));
}

void remove(Player& player, const Value& request)
{
    player.send(Protocol::S_MAIL_DELETE, mailbox::remove(player, request["uids"]));
}

void mark(Player& player, const Value& request)
{
    player.send(Protocol::S_MARK_MAIL, mailbox::markRead(player, request["uids"]));
}

void claim(Player& player, const Value& request)
{
    // As with saving, success is reported only once mailbox::claim has returned.
    mailbox::claim(player, request["uid"]);
    player.send(Protocol::S_MAIL_REWARD_SUCESS, Value::object({{"uid", request["uid"]}}));
}

// Builds a letter from the request or refuses it. It also starts the pause, so it has to be called
// once for each request and not once for each addressee.
Letter written(Player& player, const Value& request)
{
    // With the last letter at 10000, another is refused at 14999 and accepted at 15000.
    require(now() - player.state["lastWritten"].toNumber() >= kPause, "mail_pause");
    player.state.set("lastWritten", now());
    Letter letter;
    letter.kind = LetterKind::Player;
    letter.from = player.profile()["role"].toText();
    letter.writer = player.uid;
    letter.subject = names::oneLine(request["subject"].toText());
    const std::string text = request["body"].toText();
    // One of the two is enough: a subject without text is a letter, and so is a text without
    // subject. The subject is judged after oneLine(), in the form in which it will be sent.
    require(!letter.subject.empty() || !text.empty(), "mail_empty");
    require(rt::text::length(letter.subject) <= kLongestSubject && rt::text::length(text) <= kLongestText, "mail_too_long");
    letter.more = Value::object({{"title", letter.subject}}); // shown as it is, even when it is a key
    letter.body = Value::object({{"tex_body", Value::object({{"key", text}})}, {"icon", player.profile()["icon"]}});
    return letter;
}

/// Whoever is there is told at once. The sender doesn't learn that somebody has blocked him.
void deliver(Player& sender, Player& to, const Letter& letter)
{
    // Returns without a word, and the callers confirm all the same, which is what keeps the block
    // hidden from the sender.
    if (friends::blocks(to, sender.uid))
        return;
    mailbox::deliver(to, letter);
    to.send(Protocol::S_NEW_MAIL, Value::object({{"role", sender.profile()["role"]}}));
}

/// The sender's screen stays as it is, so he is told in words.
void confirm(Player& sender) { sender.send(Protocol::SYS_SEND_ERROR_MSG_TIP, Value::object({{"key", "mail_sent"}})); }

void write(Player& player, const Value& request)
{
    // The client sends the name that is shown, while everything after this works with the
    // username, which is the same identifier as a player's uid.
    const auto to = player.server.world().named(rt::text::trim(request["toRole"].toText()));
    require(to.has_value(), "mail_no_player");
    require(to->username != player.uid, "mail_self");
    // Comes after the checks of the addressee, so that a mistyped name doesn't cost the sender his
    // pause.
    const Letter letter = written(player, request);
    // A resident of the world needn't have a player behind him. Then there is no box to deliver
    // to, and penPals takes over with the subject alone.
    if (const Ref<Player> other = player.server.player(to->username))
        deliver(player, *other, letter);
    else
        penPals::answer(player, *to, letter.subject);
    confirm(player);
}

void writeToAll(Player& player, const Value& request)
{
    const Alliance& alliance = player.server.alliances().own(player, "alliance_mail");
    // Written once and delivered many times, so the pause counts a letter to the whole alliance as
    // one.
    const Letter letter = written(player, request);
    // Members without a player are passed over, and so is the sender himself.
    for (const auto& [username, member] : alliance.members)
        if (const Ref<Player> other = player.server.player(username); other && username != player.uid)
            deliver(player, *other, letter);
    confirm(player);
}

/// The alliance reads a copy: the letter itself may be deleted, and its owner may leave.
void share(Player& player, const Value& request)
{
    const Alliance& alliance = player.server.alliances().own(player);
    const Value letter = mailbox::find(player, request["uid"]);
    // Only battle reports can be shared. Other letters get the same answer as a letter that
    // doesn't exist.
    require(letter["aidType"].toInt() == static_cast<int>(LetterKind::Battle), "not_found");
    Value report = mailbox::body(player, letter["uid"]);
    report.set("uid", letter["uid"]);
    report.set("time", letter["date"]);
    Value shared = player.part("sharedReports");
    // Taken out before it is set again, so that a report shared twice moves to the end and counts
    // as new. It also keeps the next check from dropping another report for one that is already in
    // the list.
    shared.remove(letter["uid"].text());
    // With 50 reports held, the first key goes and the new one brings the number back to 50.
    if (shared.size() >= kMostShared)
        shared.remove(std::string(shared.keyAt(0)));
    // The alliance is stored with the copy, since readShared() has to know for whom it was meant
    // even after the owner has joined another.
    shared.set(letter["uid"].text(), Value::object({{"legion", alliance.id}, {"report", report}}));

    const Value &fighter = reports::fighterOf(report), &enemy = reports::enemyOf(report);
    Value facts = Value::object({{"VsRole", enemy["roleName"]}, {"x", enemy["x"]}, {"y", enemy["y"]}, {"sid", letter["uid"]}});
    // Set only when the sharer wasn't the fighter himself, for example when he was the one
    // attacked.
    if (!fighter["username"].equals(player.uid))
        facts.set("role", fighter["roleName"]);
    chats::share(player, Protocol::S_SHARE_BATTLE_LOG, facts);
}

/// The uid of a letter begins with the name of its owner.
void readShared(Player& player, const Value& request)
{
    const std::string uid = request["uid"].toText();
    // The last 'm' is the one that separates, since a name may contain the letter too: "tom5m12"
    // gives the owner "tom5".
    const std::size_t end = uid.rfind('m');
    const Ref<Player> owner = end == uid.npos ? nullptr : player.server.player(uid.substr(0, end));
    const Value copy = owner ? owner->state["sharedReports"][uid] : Value();
    // Compares with the alliance the reader is in now. A missing owner, a report that has been
    // dropped and a foreign alliance all get the same answer.
    require(copy.isObject() && copy["legion"].equals(player.server.alliances().own(player).id), "not_found");
    player.send(Protocol::S_SHARE_BATTLE_LOG_GET_INFO, copy["report"]);
}

} // namespace

void mailHandlers(HandlerTable& table)
{
    table.prepare(&welcome);
    table.atLogin(&penPals::expect);
    table.inBadges(&countUnread);
    table.on(Protocol::C_MAIL_NUM, &getCounts);
    table.on(Protocol::C_MAIL_LIST, &getList);
    table.on(Protocol::C_MAIL_INFO, &getLetter);
    table.on(Protocol::C_SVAE_MAIL, &save);
    table.on(Protocol::C_DELETE_MAIL, &remove);
    table.on(Protocol::C_MAIL_MARK, &mark);
    table.on(Protocol::C_GET_MAIL_ITEM_REWARDS, &claim);
    table.on(Protocol::C_SEND_MAIL, &write);
    table.on(Protocol::C_SEND_ALL_MAIL, &writeToAll);
    table.on(Protocol::C_SHARE_BATTLE_LOG, &share);
    table.on(Protocol::C_SHARE_BATTLE_LOG_GET_INFO, &readShared);
}

} // namespace server
