/*
 * Checks letters, battle reports and the names they are sent under, from the request of one client
 * to what another finds in his folders. Player 1 stays connected throughout, while player 2 has an
 * account but is away until a test logs him in. Some letters are sent as requests, others are
 * delivered straight to the mailbox where hundreds are needed or the writer matters. Names belong
 * here because a letter is addressed by name, so the same rules decide who is found and which
 * names are taken.
 */
#include <algorithm>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Reports.h"
#include "localserver/world/World.h"
#include "protocol/Chat.h"
#include "protocol/Login.h"
#include "protocol/Mail.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Text.h"

using namespace test;
namespace mailbox = server::mailbox;

namespace {

class Mail : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        server = server::LocalServer::start({.application = folder.path, .raids = false, .fellows = false});
        one = std::make_unique<Client>(server->gamePort());
        one->login("1");
        // The temporary client ends with this statement, which leaves an account that exists and
        // is offline.
        Client(server->gamePort()).login("2"); // and leaves
    }
    void TearDown() override
    {
        one.reset();
        stopAndCheck(server);
    }

    server::Player& player(const char* uid = "1") { return *server->player(uid); }
    std::vector<Message> write(const Value& to, const char* subject, const char* body)
    {
        // Time has to pass between two letters, or the second is refused with "mail_pause".
        rt::Loop::get().advance(5000);
        return one->ask(Protocol::C_SEND_MAIL, Value::object({{"toRole", to}, {"subject", subject}, {"body", body}}));
    }
    // Lists a folder as the client sees it, with the newest entry at index 0.
    Value folderOf(Client& client, int folder)
    {
        return find(client.ask(Protocol::C_MAIL_LIST, Value::object({{"type", folder}})), Protocol::S_MAIL_LIST);
    }

    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> one;
};

TEST_F(Mail, ALetterWaitsForWhoeverIsAway)
{
    const Value name = player("2").profile()["role"];
    // The markup and the placeholder have to arrive as they were typed, which the check of the
    // body below confirms.
    EXPECT_EQ(refusal(write(name, "Hello", "A <b>text</b> with %(uid)s")), "mail_sent");
    EXPECT_EQ(refusal(write("Nobody at all", "Hello", "you")), "mail_no_player");
    // Refused because subject and text are both empty. A subject alone is enough, as the letter
    // "Again" further down shows.
    EXPECT_EQ(refusal(write(name, "", "")), "mail_empty");

    Client two(server->gamePort());
    EXPECT_EQ(find(two.login("2"), Protocol::S_MESSANGE_BALL)["mail"].toInt(), 2); // and the welcome
    const Value record = folderOf(two, mailbox::Inbox)[0];
    EXPECT_EQ(record["fromRole"].toText(), player().profile()["role"].toText());
    const auto opened = two.ask(Protocol::C_MAIL_INFO, Value::object({{"uid", record["uid"]}}));
    // The body is JSON packed as text within the message, so it is parsed a second time.
    const Value body = rt::json::read(find(opened, Protocol::S_MAIL_INFO)["body"].toText()).value();
    EXPECT_EQ(body["tex_body"]["key"].toText(), "A <b>text</b> with %(uid)s");
    // Opening the letter has marked it as read, which leaves the welcome as the only unread one.
    EXPECT_EQ(find(opened, Protocol::S_MESSANGE_BALL)["mail"].toInt(), 1);

    write(rt::text::lower(name.toText()), "Again", ""); // no other name looks like this one
    EXPECT_EQ(find(two.receive(), Protocol::S_NEW_MAIL)["role"].toText(), player().profile()["role"].toText());
}

TEST_F(Mail, WhatLiesInALetterIsPaidOutOnce)
{
    // The newest letter of an account that has had no other is the welcome, which holds two of
    // item 1101.
    const Value letter = folderOf(*one, mailbox::Inbox)[0];
    const Value named = Value::object({{"uid", letter["uid"]}});
    const int owned = player().items.count(1101);
    EXPECT_FALSE(find(one->ask(Protocol::C_GET_MAIL_ITEM_REWARDS, named), Protocol::S_MAIL_REWARD_SUCESS).isNull());
    // Marking the letter comes after collecting and must not undo it: the second attempt is still
    // refused, and isRead stays at 2.
    one->ask(Protocol::C_MAIL_MARK, Value::object({{"uids", Value::list({letter["uid"]})}}));
    EXPECT_EQ(refusal(one->ask(Protocol::C_GET_MAIL_ITEM_REWARDS, named)), "already_collected");
    EXPECT_EQ(player().items.count(1101), owned + 2);
    EXPECT_EQ(folderOf(*one, mailbox::Inbox)[0]["isRead"].toInt(), 2);
    // Deleting pays out what a letter still holds. This one is empty by now, so the count stays
    // the same.
    one->ask(Protocol::C_DELETE_MAIL, Value::object({{"uids", Value::list({letter["uid"]})}}));
    EXPECT_EQ(player().items.count(1101), owned + 2);

    // Also to those who throw it away unopened.
    Client two(server->gamePort());
    two.login("2");
    const int before = player("2").items.count(1101);
    two.ask(Protocol::C_DELETE_MAIL, Value::object({{"uids", Value::list({folderOf(two, mailbox::Inbox)[0]["uid"]})}}));
    EXPECT_EQ(player("2").items.count(1101), before + 2);
}

TEST_F(Mail, TheOldestGoButNotWhatWasSavedOrStillHoldsSomething)
{
    const auto fill = [this] {
        for (int i = 0; i < 600; ++i)
            mailbox::deliver(player(), server::systemLetter(std::to_string(i), "text"));
    };
    mailbox::deliver(player(), server::systemLetter("keep", "text"));
    const Value kept = Value::object({{"uid", folderOf(*one, mailbox::Inbox)[0]["uid"]}});
    // Saving moves the letter out of the inbox, so the flood that follows can't push it out.
    EXPECT_TRUE(find(one->ask(Protocol::C_SVAE_MAIL, kept), Protocol::S_SAVE_MAIL)["uid"].equals(kept["uid"]));
    fill();
    const Value inbox = folderOf(*one, mailbox::Inbox);
    // The inbox holds 500, though 601 letters were due to it: the 600 and the welcome.
    EXPECT_EQ(inbox.size(), 500u);
    EXPECT_EQ(inbox[0]["subject"].toText(), "599");
    // The welcome is the oldest but still holds its items, so it keeps the last place. Before it
    // come the newest 499 letters, from "599" down to "101".
    EXPECT_EQ(inbox[499]["subject"].toText(), "mail_welcome_title");
    EXPECT_EQ(folderOf(*one, mailbox::Saved)[0]["subject"].toText(), "keep");

    const Value uids = Value::list({inbox[3]["uid"], "nothing", kept["uid"]});
    const auto deleted = one->ask(Protocol::C_DELETE_MAIL, Value::object({{"uids", uids}}));
    // One uid from the inbox and one from the saved letters are deleted. The unknown one is passed
    // over without spoiling the request, so two come back and the inbox falls by one to 499.
    EXPECT_EQ(find(deleted, Protocol::S_MAIL_DELETE).size(), 2u);
    EXPECT_EQ(folderOf(*one, mailbox::Inbox).size(), 499u);
    EXPECT_EQ(find(one->ask(Protocol::C_MAIL_NUM, Value::object()), Protocol::S_MAIL_NUM)[0].toInt(), 499);
}

TEST_F(Mail, NobodyPushesOutWhatOthersHaveWritten)
{
    const auto letter = [](const char* writer, int number) {
        return server::Letter{
            .kind = server::LetterKind::Player, .subject = std::to_string(number), .body = Value::object(), .writer = writer};
    };
    // Counts in the player's stored mail, where the writer is kept, rather than in the list sent
    // to the client.
    const auto from = [this](const char* writer) {
        const Value inbox = player().state["mail"];
        return std::ranges::count_if(inbox.items(), [writer](const Value& one) { return one["writer"].text() == writer; });
    };
    for (const char* friendly : {"2", "4", "5"})
        mailbox::deliver(player(), letter(friendly, 0));
    // More than the inbox holds, all from one writer.
    for (int i = 0; i < 510; ++i)
        mailbox::deliver(player(), letter("3", i));
    mailbox::deliver(player(), letter("2", 1)); // there is room for others, too
    EXPECT_EQ(folderOf(*one, mailbox::Inbox).size(), 500u);
    // Both letters of player 2 are there, the one before the flood and the one after. With those
    // of 4 and 5 that leaves 496 places at most for writer 3, so at least 14 of his 510 had to go.
    EXPECT_EQ(from("2"), 2);
    EXPECT_EQ(from("4") + from("5"), 2);

    const Value text = Value::object({{"toRole", player("2").profile()["role"]}, {"subject", "Hello"}});
    // Asked directly and not through write(), which would let five seconds pass and so hide the
    // pause.
    EXPECT_EQ(refusal(one->ask(Protocol::C_SEND_MAIL, text)), "mail_sent");
    EXPECT_EQ(refusal(one->ask(Protocol::C_SEND_MAIL, text)), "mail_pause");
}

TEST_F(Mail, AlliesReadLettersToAllAndSharedReports)
{
    const Value text = Value::object({{"subject", "Tonight"}, {"body", "We meet at ten."}});
    EXPECT_EQ(refusal(one->ask(Protocol::C_SEND_ALL_MAIL, text)), "not_in_alliance");
    server->step([this] {
        server::membership::found(player("1"), {.name = "Us", .tag = "US"});
        server::membership::enter(*server, *server->alliances().of("1"), "2");
        // The report names the attacker "Me" and the defender "Them", neither of them a player's
        // name, so the checks can tell the fighters from whoever owns the report.
        server::reports::add(
            player("1"), server::LetterKind::Battle,
            rt::json::read(R"({"win":true,"client":{"atk":{"roleName":"Me"},"def":{"roleName":"Them","x":3,"y":4}}})").value());
    });
    Client two(server->gamePort());
    two.login("2");
    EXPECT_EQ(refusal(two.ask(Protocol::C_SEND_ALL_MAIL, text)), "not_allowed"); // of the lowest rank
    // The founder may write to all, while the member who has just entered was refused the same
    // letter.
    one->ask(Protocol::C_SEND_ALL_MAIL, text);
    EXPECT_FALSE(find(two.receive(), Protocol::S_NEW_MAIL).isNull());
    EXPECT_EQ(folderOf(two, mailbox::Inbox)[0]["title"].toText(), "Tonight");
    EXPECT_EQ(folderOf(two, mailbox::Inbox)[1]["alliance"].toText(), "Us"); // he has joined

    const Value record = folderOf(*one, mailbox::Reports)[0];
    EXPECT_EQ(record["subject"].toText(), "report_won");
    // The opponent's name comes from the defender's side of the report, again as JSON packed in
    // text.
    EXPECT_EQ(rt::json::read(record["con"].toText()).value()["name"].toText(), "Them");
    const Value uid = Value::object({{"uid", record["uid"]}});
    EXPECT_EQ(refusal(two.ask(Protocol::C_SHARE_BATTLE_LOG_GET_INFO, uid)), "not_found"); // not shared yet
    one->ask(Protocol::C_SHARE_BATTLE_LOG, uid);
    const Value line = find(two.receive(), Protocol::S_SHARE_BATTLE_LOG);
    EXPECT_EQ(line["VsRole"].toText(), "Them");
    EXPECT_EQ(line["role"].toText(), "Me"); // who fought, and whom the reader has only helped
    // The original goes, yet the allies can still read the report. It is found by the sid of the
    // shared line, not by the uid in the owner's folder.
    one->ask(Protocol::C_DELETE_MAIL, Value::object({{"uids", Value::list({record["uid"]})}}));
    const Value named = Value::object({{"uid", line["sid"]}});
    const Value shared = find(two.ask(Protocol::C_SHARE_BATTLE_LOG_GET_INFO, named), Protocol::S_SHARE_BATTLE_LOG_GET_INFO);
    EXPECT_TRUE(shared["uid"].equals(line["sid"]));
    EXPECT_EQ(shared["client"]["def"]["x"].toInt(), 3);
    Client stranger(server->gamePort());
    stranger.login("3");
    // The sid alone is not enough: whoever asks has to be in an alliance.
    EXPECT_EQ(refusal(stranger.ask(Protocol::C_SHARE_BATTLE_LOG_GET_INFO, named)), "not_in_alliance");
}

/// Letters and lines name their sender, so nobody may look like another.
TEST_F(Mail, NobodyTakesANameThatLooksLikeAnothers)
{
    const std::string own = player().profile()["role"].toText(), other = player("2").profile()["role"].toText();
    // Gives 1 for a name that was accepted, 0 for one that is taken or looks like a taken one, and
    // -1 for one with nothing visible in it. An accepted name becomes the player's at once, so the
    // order of the calls matters.
    const auto verdict = [this](const std::string& name) {
        const auto answer = one->ask(Protocol::C_CHANGE_PLAYER_NAME, Value::object({{"role", name}}));
        return find(answer, Protocol::S_CHANGE_PLAYER_NAME)["flag"].toInt();
    };
    // The same name with a space, a zero-width character, a change of writing direction or other
    // capitals. The last three try names reserved for the server, hidden by capitals, a soft
    // hyphen and a no-break space.
    for (const std::string& name : {other, other + " ", other + "\u200B", "\u202E" + other, "pLAYER" + other.substr(6),
                                    std::string("system"), std::string("Sys\u00ADtem"), std::string("Local\u00A0Force")})
        EXPECT_EQ(verdict(name), 0) << name;
    player("2").profile().set("role", "Bobo Mira");
    // Here single letters are swapped for Cyrillic, Greek, full-width or mathematical ones that
    // look the same.
    for (const char* name : {"Bоbо Mira", "ВОВО MIRA", "Ｂｏｂｏ Ｍｉｒａ", "bobo mіra", "𝐁obo Mira", "Bobo Μira", "Ѕystem"})
        EXPECT_EQ(verdict(name), 0) << name;
    // These must pass: accents make a different name, as do other scripts, a mere part of the
    // name, or "rn" in place of "m". A rule that is too strict would keep honest names out.
    for (const char* name : {"Bobo Mlra", "Bobo Rnira", "Bobó Mira", "Mira", "Боря", "Мира Бобо", "Łukasz", "Jörg Weiß", "Léa",
                             "Íñigo", "Niccolò", "João", "Işıl Çağrı", "张小明", "張小明"})
        EXPECT_EQ(verdict(name), 1) << name;
    EXPECT_EQ(verdict("\u200B\u200B\u200B"), -1);
    EXPECT_EQ(verdict(own), 1); // the first choice may be to keep it
    // It looks like his own name and nobody else's, so changing just the capitals is allowed.
    EXPECT_EQ(verdict("pLAYER" + own.substr(6)), 1);
    EXPECT_EQ(verdict("Somebody"), 1);
}

TEST_F(Mail, EverybodyIsFoundByName)
{
    // One of the server's own players, who can be written to by name like anybody else.
    const server::Resident resident = server::locals::all().front();
    EXPECT_EQ(server->world().named(resident.role)->role, resident.role);
    EXPECT_TRUE(server->isNameTaken(resident.role));
    // Taken although no player has to bear it, since letters from the server itself must not be
    // imitated.
    EXPECT_TRUE(server->isNameTaken("System"));
    EXPECT_FALSE(server->world().named(""));
    player("2").profile().set("role", "Боря"); // and whoever plays, in small letters of any script
    // Neither the space in front nor the small Cyrillic letters keep the name from being found.
    // The search below needs only a part of it.
    EXPECT_EQ(server->world().named(" боря")->username, "2");
    const Value found = find(one->ask(Protocol::C_SEARCH_FRIEND, Value::object({{"toRole", "бо"}})), Protocol::S_SEARCH_LIST);
    EXPECT_EQ(found[0]["username"].toText(), "2");

    // They answer within a minute, several letters with one.
    write(resident.role, "First", "How are you?");
    write(resident.role, "Second", "Still there?");
    // Clears what has come so far, so that the next receive() holds the news of the minute that
    // follows.
    one->receive();
    rt::Loop::get().advance(60'000);
    // The welcome and one answer. An answer to each of the two letters would make it 3.
    EXPECT_EQ(find(one->receive(), Protocol::S_MESSANGE_BALL)["mail"].toInt(), 2);
    const Value answer = folderOf(*one, mailbox::Inbox)[0];
    EXPECT_EQ(answer["fromRole"].toText(), resident.role);
    EXPECT_EQ(answer["aidType"].toInt(), 6); // like anybody's
}

} // namespace
