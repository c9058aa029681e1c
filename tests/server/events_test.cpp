/*
 * Runs an in-process game server on a simulated clock and checks timed events, the daily draw,
 * milestones, attendance and limited offers against the packed content tables. The fixture starts
 * the server over a temporary state folder and logs in two clients, uids "1" and "2"; tests then
 * mix client requests with direct changes to the server's player state. Time passes when a test
 * advances the loop, so a period has to be entered before deeds are counted in it and left before
 * its prizes are looked for. Stopping and starting again within a test keeps the state folder,
 * which is how persistence is checked. The tests on days use no server, only the clock functions.
 */
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <set>

#include <gtest/gtest.h>

#include "Fixture.h"
#include "Paths.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/events/Prizes.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Milestones.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/Clock.h"
#include "localserver/world/Battles.h"
#include "localserver/world/Resident.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "protocol/City.h"
#include "protocol/Events.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Text.h"

using namespace test;
using server::Deed;
using server::Period;

namespace {

using namespace std::chrono_literals;

/// Where the player lives.
struct TimeZone {
    // TZ belongs to the whole process, and tzset makes the C library read it again, so two of
    // these must not overlap with different zones. In the POSIX notation used here the sign is
    // reversed: "LINT-14" is 14 hours ahead of Greenwich, "EST5EDT" is 5 hours behind.
    explicit TimeZone(const char* name)
    {
        setenv("TZ", name, 1);
        tzset();
    }
    ~TimeZone()
    {
        unsetenv("TZ");
        tzset();
    }
};

/// With the game's own tables.
class Events : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        start();
    }
    void TearDown() override { stop(); }
    // GTEST_SKIP leaves only this function. Without a server the clients stay null, which is why
    // stop() checks the server before using it. The state path lies in a folder owned by the
    // fixture, so a second start() finds what the first server stored.
    void start()
    {
        server = server::LocalServer::start(
            {.application = contentDir(), .state = folder.path + "/state", .raids = false, .fellows = false});
        if (!server)
            GTEST_SKIP() << "the content is not packed";
        one = std::make_unique<Client>(server->gamePort());
        two = std::make_unique<Client>(server->gamePort());
        one->login("1");
        two->login("2");
    }
    // The clients go first, while the server they are connected to still exists. The message with
    // unnoted()[0] is evaluated only if the expectation fails, that is, when the list has an
    // element to show.
    void stop()
    {
        one.reset();
        two.reset();
        if (server) {
            server->step([] {});
            EXPECT_TRUE(server->unnoted().empty()) << server->unnoted()[0];
            server->dispose();
        }
        server = nullptr;
    }

    server::Player& player(const char* uid) { return *server->player(uid); }
    const std::vector<Value>& rows(const char* table) { return server->tables().rows(table); }
    const Value& event(int id) { return server->tables().row("event", id); }
    /// Waits until an event has just begun.
    void reachStart(int id)
    {
        // This goes to the start of the following period even if the event is running now, so a
        // test gets a period in which nothing has been counted yet. The extra 1000 ms put the
        // clock clearly inside it. Receiving on both clients takes away the messages that piled up
        // on the way.
        const Period now = Period::at(event(id), server::now());
        rt::Loop::get().advance(static_cast<double>(now.next - server::now()) + 1000);
        one->receive();
        two->receive();
    }
    void reachEnd(int id)
    {
        // Call this while the period is running: the end is taken from the period that holds the
        // present moment, and after that end the distance would be negative. Unlike reachStart it
        // receives nothing, so a test can still read what was sent as the event closed.
        rt::Loop::get().advance(static_cast<double>(Period::at(event(id), server::now()).end - server::now()) + 1000);
    }
    Value detail(Client& client, int id)
    {
        return find(client.ask(Protocol::C_ACTIVITY_DETAIL, Value::object({{"id", id}})), Protocol::S_ACTIVITY_DETAIL);
    }
    /// Of an event's prizes.
    int letters(const char* uid, int id)
    {
        const Value list = server::mailbox::list(player(uid), server::mailbox::Inbox);
        return static_cast<int>(std::count_if(list.items().begin(), list.items().end(),
                                              [&](const Value& letter) { return letter["event"].equals(event(id)["name"]); }));
    }
    // The alliance must exist before the second request, since its id is read from the founder's
    // profile. Tests call this either before a period or in the middle of one, and the difference
    // matters for who shares in the points.
    void unite()
    {
        player("1").city.put({1, server::MeetingHall, 5});
        one->ask(Protocol::C_CREATE_ALLIANCE,
                 Value::object({{"name", "Crows Nest"}, {"sname", "CWN"}, {"symbolId", 2}, {"languageId", 1}, {"lSet", 0}}));
        two->ask(Protocol::C_JOIN_ALLIANCE, Value::object({{"uid", player("1").profile()["legion"]}}));
        one->receive();
    }

    // Declared first, so it is set before the other members are built and reset only after they
    // are gone. The server thus never sees the zone change while it runs.
    const TimeZone zone{"LINT-14"}; // another day than in Greenwich, mostly
    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> one, two;
};

TEST_F(Events, TheTablesFitTogether)
{
    std::set<int> counted;
    for (const Value& row : rows("event")) {
        const std::string name = row["name"].toText();
        const bool forAlliances = server::scores::isForAlliances(row);
        const Period period = Period::at(row, server::now());
        EXPECT_LE(period.start, server::now()) << name;
        EXPECT_GT(period.next, server::now()) << name;
        // The next period has to start exactly where this one says it does; a gap or an overlap
        // would leave moments with no period or with two.
        EXPECT_EQ(Period::of(row, period.number + 1).start, period.next) << name;

        const auto deeds = server::numbers(row["actionid"]);
        EXPECT_FALSE(deeds.empty()) << name;
        for (const double deed : deeds) {
            counted.insert(static_cast<int>(deed));
            EXPECT_GT(server->tables().row("eventaction", static_cast<int>(deed))["point"].toInt(), 0) << name;
        }

        const auto thresholds = server::numbers(row["rewardpoint"]);
        // The checks below take front() as the lowest and back() as the highest threshold, which
        // holds only for a sorted list.
        EXPECT_TRUE(std::is_sorted(thresholds.begin(), thresholds.end())) << name;
        const auto tiers = rt::text::split(server::prizes::forRanks(row), "!");
        // With the highest threshold reached and place 0, just the prizes for points are expected,
        // one for each threshold. The prizes for ranks join in from place 1 on.
        EXPECT_EQ(server::prizes::earned(row, thresholds.back(), 0).size(), thresholds.size()) << name;
        for (int place = 1; place <= static_cast<int>(tiers.size()); ++place)
            for (const auto& prize : server::prizes::earned(row, thresholds.back(), place)) {
                EXPECT_GT(prize.amount, 0) << name;
                if (prize.what > 6)
                    EXPECT_FALSE(server->tables().row("item", prize.what).isNull()) << name << ' ' << prize.what;
                else
                    EXPECT_FALSE(forAlliances) << name << ": a gift holds items only";
            }
        // One point below the first threshold and one place behind the last tier: neither way of
        // winning may yield anything.
        EXPECT_TRUE(server::prizes::earned(row, thresholds.front() - 1, static_cast<int>(tiers.size()) + 1).empty()) << name;
    }
    // The other direction: a deed that no event lists would be counted for nothing, so each row
    // must have turned up in the loop above.
    for (const Value& row : rows("eventaction"))
        EXPECT_TRUE(counted.contains(row["id"].toInt())) << row["name"].toText();
}

TEST_F(Events, EachDeedCountsWhileItsEventsRun)
{
    for (const Value& row : rows("event")) {
        const int id = row["id"].toInt();
        reachStart(id);
        const auto deeds = server::numbers(row["actionid"]);
        const Period period = Period::at(row, server::now());
        for (const Value& action : rows("eventaction")) {
            // Scores add up over the inner loop, as all deeds fall into the same period, so only
            // the difference made by this one deed is compared. A deed with 2 points must add 20
            // for a count of 10, and 0 if the event doesn't list it or is for alliances, as this
            // player has founded none.
            const double before = server::scores::of(player("1"), row, period);
            const int deed = action["id"].toInt();
            server::scores::count(player("1"), static_cast<Deed>(deed), 10);
            const bool counts =
                !server::scores::isForAlliances(row) && std::find(deeds.begin(), deeds.end(), deed) != deeds.end();
            EXPECT_EQ(server::scores::of(player("1"), row, period) - before, counts ? 10 * action["point"].toInt() : 0)
                << row["name"].toText() << ": " << action["name"].toText();
        }
        reachEnd(id);
        const double at = server::scores::of(player("1"), row, period);
        // The period was taken while the event ran, so this asks for the old score again. A deed
        // that does count for the event, done a second after its end, must leave it as it was.
        server::scores::count(player("1"), static_cast<Deed>(static_cast<int>(deeds[0])), 10);
        EXPECT_EQ(server::scores::of(player("1"), row, period), at) << "it is over";
    }
}

TEST_F(Events, TheSamePowerEarnsPointsOnce)
{
    player("1").city.put({3, server::MeetingHall, 5});
    one->login("1");
    reachStart(1);
    const auto points = [this] { return server::scores::of(player("1"), event(1), Period::at(event(1), server::now())); };
    const Value bed = Value::object({{"id", 6}, {"pos", 6}});
    // Starts the work, lets a minute pass and reports it done. Tearing down goes through the same
    // steps as building, so the three kinds of work below differ only in the request they begin
    // with.
    const auto work = [&](int head) {
        EXPECT_EQ(refusal(one->ask(head, bed)), "");
        rt::Loop::get().advance(60'000);
        one->ask(Protocol::C_UPBUILD_DONE, bed);
    };
    EXPECT_EQ(points(), 0) << "for what he came with";
    work(Protocol::C_UPBUILD);
    const double once = points();
    EXPECT_GT(once, 0);
    work(Protocol::C_DECONSTRUCT_BUILDING);
    // The login between tearing down and rebuilding must not make the server forget which power
    // was already rewarded. Rebuilding only regains it and earns nothing; the second level goes
    // beyond it and earns again.
    one->login("1");
    work(Protocol::C_UPBUILD);
    EXPECT_EQ(points(), once);
    work(Protocol::C_UPBUILD); // to the second level
    EXPECT_GT(points(), once);
}

TEST_F(Events, PlayersAndResidentsRankTogetherAndPrizesComeOnce)
{
    reachStart(1);
    // Each unit of building power gives 2 points here, so 400 become the 800 that the second
    // player is shown, enough for the prize at 500. The first player's 50,000 are meant to put him
    // ahead of all residents.
    server::scores::count(player("1"), Deed::BuildingPower, 50'000);
    server::scores::count(player("2"), Deed::BuildingPower, 400);
    rt::Loop::get().advance(3'600'000);
    const Value shown = detail(*two, 1);
    EXPECT_EQ(shown["point"].toInt(), 800);
    const auto ranked = shown["currRank"][0]["rankList"].items();
    EXPECT_EQ(ranked[0]["username"].toText(), "1");
    EXPECT_EQ(ranked.size(), 50u) << "with the residents";

    // Empties the queue, so that what is received after the end was sent because of the end.
    one->receive();
    reachEnd(1);
    const auto told = one->receive();
    EXPECT_TRUE(std::any_of(told.begin(), told.end(), [](const Message& message) {
        return message.head == Protocol::S_ACTIVITY_LIST && message.body["overList"][0].toInt() == 1;
    }));
    EXPECT_EQ(letters("1", 1), 1);
    EXPECT_EQ(letters("2", 1), 1) << "for 500 points";
    // The restart comes after the prizes were sent. The new server reads the same state and must
    // see that this period is settled, or a second letter would arrive.
    stop();
    start();
    EXPECT_EQ(letters("1", 1), 1);

    const Value letter = server::mailbox::list(player("1"), server::mailbox::Inbox)[0];
    // The letter was sent before the language changed. Finding German text in it shows that the
    // body is put into words when the letter is opened, not when it is sent.
    player("1").state.set("language", "de");
    EXPECT_NE(server::mailbox::open(player("1"), letter["uid"])["body"].toText().find("Tag der Bauleute"), std::string::npos);
    const auto gold = player("1").stock.gold();
    server::mailbox::claim(player("1"), letter["uid"]);
    EXPECT_EQ(player("1").stock.gold(), gold + 100) << "the first place";
    EXPECT_EQ(player("1").items.count(1112), 3);

    const auto past = one->ask(Protocol::C_ACTIVITY_HISTORY, Value::object({{"id", 1}}));
    EXPECT_EQ(find(past, Protocol::S_ACTIVITY_HISTORY)[0]["rankList"][0]["username"].toText(), "1");
}

/// Also when the server rested, or the machine slept, through the fight and the end of the event.
TEST_F(Events, ADeedCountsWhenItIsDone)
{
    // Picks an event from the tables instead of a fixed id: one for single players that counts
    // defeated hordes. Without one the iterator must not be dereferenced, hence the ASSERT below.
    const auto& events = rows("event");
    const auto counted = std::find_if(events.begin(), events.end(), [](const Value& event) {
        const auto deeds = server::numbers(event["actionid"]);
        return !server::scores::isForAlliances(event) &&
               std::find(deeds.begin(), deeds.end(), static_cast<double>(Deed::DefeatHorde)) != deeds.end();
    });
    ASSERT_NE(counted, events.end());
    const int id = (*counted)["id"].toInt();
    const double perHorde = server->tables().row("eventaction", static_cast<int>(Deed::DefeatHorde))["point"].toNumber();
    const double prized = server::numbers(event(id)["rewardpoint"])[0];
    server::March march;
    march.errand = server::Errand::FightHorde;
    march.from = march.to = server::Resident::of(player("1")).base;
    // Walks from the player's base in one direction until a horde stands on the tile, so the march
    // has a real target wherever the base lies.
    while (server->world().at(march.to).kind != server::Horde)
        ++march.to.y;
    march.troops = {{101, 10'000}};
    for (const bool rests : {true, false}) {
        SCOPED_TRACE(rests);
        reachStart(id);
        const Period period = Period::at(event(id), server::now());
        const int before = letters("1", id);
        server->step([&] {
            // Leaves the score one point short of the first prize. If a horde gave 10 points and
            // the prize needed 500, this would count 49.9 hordes for 499 points, and the horde at
            // the end of the march would bring 509.
            server::scores::count(player("1"), Deed::DefeatHorde, (prized - 1) / perHorde); // one more, and he wins a prize
            // The duration is the event's length in seconds less 60. As reachStart stops one
            // second after the start, the fight falls about 59 seconds before the end, still
            // inside the event.
            server->world().marches.send(player("1"), march, (period.end - period.start) / 1000 - 60);
        });
        if (rests) {
            stop();
            // No server exists while the clock passes the fight, the end of the event and the
            // start of the next period, so the new one has to catch up on all of it from the
            // stored state.
            rt::Loop::get().advance(static_cast<double>(period.next - server::now()) + 60'000);
            start();
        } else {
            // Here the server lives on, but its clock jumps past the next start before the loop
            // has run anything. The advance afterwards lets the waiting timers come due, late by
            // the server's clock.
            server::notBefore(period.next + 60'000);
            rt::Loop::get().advance(static_cast<double>(period.end - period.start));
        }
        // The points must go to the period in which the fight took place, although it is worked
        // out during the next one, whose score stays 0. The prize must also wait for those points,
        // or no letter would come.
        EXPECT_GE(server::scores::of(player("1"), event(id), period), prized);
        EXPECT_EQ(server::scores::of(player("1"), event(id), Period::at(event(id), server::now())), 0);
        EXPECT_EQ(letters("1", id), before + 1);
    }
}

TEST_F(Events, NobodyEarnsByBeatingAnEmptyBase)
{
    server::membership::found(player("1"), {});
    reachStart(6);
    const auto points = [this] { return server::scores::of(player("1"), event(6), Period::at(event(6), server::now())); };
    server->step([&] {
        server::heroes::find(player("2")).set("lv", 50);
        server::Counts home(player("2"), server::Counts::Troops);
        // The empty base has to come first: scores only add up, so points from beating 100 troops
        // would hide whether the empty base gave any.
        for (const int troops : {0, 100}) {
            // Adds the difference, so the base holds exactly the wanted number, whatever was there
            // before or was left by the previous fight.
            home.add(101, troops - home.of(101));
            server::March rally;
            rally.owner = "1";
            rally.errand = server::Errand::Rally;
            rally.to = server::Resident::of(player("2")).base;
            rally.troops = {{101, 10'000}};
            server::battles::againstBase(server->world(), rally);
            EXPECT_EQ(points() > 0, troops > 0) << troops;
        }
    });
}

TEST_F(Events, AnAllianceHasTheSumOfItsMembers)
{
    unite();
    reachStart(5);
    // Worth 3 points each, which makes 900,000; the 50 traps at 2 points add 100. The sum of
    // 900,100 shows both members' shares, and the drop to 900,000 below is exactly what the second
    // one takes away.
    server::scores::count(player("1"), Deed::ProduceVehicle, 300'000);
    server::scores::count(player("2"), Deed::ProduceTrap, 50);
    Value shown = detail(*two, 5);
    EXPECT_EQ(shown["point"].toInt(), 900'100);
    EXPECT_EQ(shown["list"].size(), 2u);
    // In an alliance event the ranking carries the alliance's id in the field that holds the uid
    // for single players.
    EXPECT_EQ(shown["currRank"][0]["rankList"][0]["username"].toText(), player("1").profile()["legion"].toText());

    server::membership::leave(*server, "2");
    EXPECT_EQ(detail(*one, 5)["point"].toInt(), 900'000) << "whoever leaves takes his points away";
    reachEnd(5);
    EXPECT_EQ(letters("1", 5), 1);
    EXPECT_EQ(letters("2", 5), 0);
    const auto gifts = player("1").state["gifts"].items();
    EXPECT_EQ(std::count_if(gifts.begin(), gifts.end(), [](const Value& gift) { return gift["item"][0]["id"].equals(1131); }), 1);
}

/// Nobody joins for prizes that others have earned. Those who gather as an alliance is founded begin at once.
TEST_F(Events, NewcomersShareFromTheNextPeriodOn)
{
    constexpr double kHour = 3'600'000;
    // Not a mere query: each call counts 50 more traps, worth 100 points, before it reads the
    // score. A result of 0 therefore means that the deed itself was not credited.
    const auto points = [this](const char* uid) {
        server::scores::count(player(uid), Deed::ProduceTrap, 50);
        return server::scores::of(player(uid), event(5), Period::at(event(5), server::now()));
    };
    reachStart(5);
    // The alliance is founded after the period began, and yet both count at once. Quitting and
    // joining the same alliance again two hours later makes the second player a newcomer, whose
    // deeds give 0 until the next period.
    unite();
    EXPECT_EQ(points("2"), 100) << "he was there from the beginning";
    two->ask(Protocol::C_QUIT_ALLIANCE, Value::object());
    server::scores::count(player("1"), Deed::ProduceVehicle, 300'000);
    rt::Loop::get().advance(2 * kHour);
    two->ask(Protocol::C_JOIN_ALLIANCE, Value::object({{"uid", player("1").profile()["legion"]}}));
    EXPECT_EQ(points("2"), 0);
    const Value letter = server::mailbox::list(player("2"), server::mailbox::Inbox)[0];
    EXPECT_NE(server::mailbox::open(player("2"), letter["uid"])["body"].toText().find("mail_alliance_newcomer"),
              std::string::npos);
    EXPECT_EQ(detail(*one, 5)["list"].size(), 1u);

    // Residents have points for the whole period, which they don't bring along.
    const double before = detail(*one, 5)["point"].toNumber();
    // Fills the alliance up to 30 members with residents who have none yet. The sum must not move,
    // though each of them may have points of his own for this period.
    for (const server::Resident& resident : server::locals::all())
        if (!server->alliances().of(resident.username) && server->alliances().of("1")->members.size() < 30)
            server::membership::enter(*server, *server->alliances().of("1"), resident.username);
    EXPECT_EQ(detail(*one, 5)["point"].toNumber(), before);

    reachEnd(5);
    EXPECT_EQ(letters("1", 5), 1);
    EXPECT_EQ(letters("2", 5), 0);
    reachStart(5);
    EXPECT_EQ(points("2"), 100);
    rt::Loop::get().advance(2 * kHour);
    // Only two players are members, so a list longer than 2 must include residents.
    EXPECT_GT(detail(*one, 5)["list"].size(), 2u) << "and residents take part, too";
}

TEST_F(Events, EachCellOfTheDrawCanBeWon)
{
    one->ask(Protocol::C_LOGIN_DAILY, Value::object());
    player("1").stock.addGold(1000);
    const auto buyPass = [this] { return refusal(one->ask(Protocol::C_BUY_ITEM, Value::object({{"id", 998}, {"num", 1}}))); };
    EXPECT_EQ(buyPass(), "");
    // Read after the first purchase, so the comparison shows that the refused second one takes no
    // gold.
    const auto gold = player("1").stock.gold();
    EXPECT_EQ(buyPass(), "pass_owned");
    EXPECT_EQ(player("1").stock.gold(), gold);
    std::set<int> won;
    for (int i = 0; i < 400; ++i) {
        const int level = 1 + i % 2;
        // The bonus is set back to 1000 before each draw, so the reply shows the price of that
        // draw alone. The first draw is free and leaves 1000; after it level 1 costs 50 and leaves
        // 950, level 2 costs 350 and leaves 650.
        player("1").part("stock").set("gambleBonus", 1000);
        const auto answers = one->ask(Protocol::C_TOUCH_CHOOSE, Value::object({{"level", level}}));
        const Value prize = find(answers, Protocol::S_TOUCH_CHOOSE);
        // The reply names a prize but no cell, so the cell is looked up by level, item and type. A
        // prize without a matching row would leave the client with nowhere to stop.
        const auto cell = std::find_if(rows("gamble").begin(), rows("gamble").end(), [&](const Value& row) {
            return row["giftLevel"].toInt() == level && row["giftId"].equals(prize["itemid"]) &&
                   row["giftType"].equals(prize["type"]);
        });
        ASSERT_NE(cell, rows("gamble").end()) << "the light would never stop";
        won.insert((*cell)["id"].toInt());
        EXPECT_EQ(find(answers, Protocol::S_BUILD_DATA)["gambleBonus"].toInt(), i == 0 ? 1000 : level == 1 ? 950 : 650);
    }
    // Levels 1 and 2 take turns, 200 draws each. This holds only if each row of the table belongs
    // to one of them and comes up at least once in its share.
    EXPECT_EQ(won.size(), rows("gamble").size());
}

TEST_F(Events, ABoxIsOpenedOnceAndNeverLost)
{
    const Value things =
        rt::json::read(R"([{"itemid":1101,"itemnum":1},{"itemid":1102,"itemnum":1},{"itemid":1103,"itemnum":1}])").value();
    // Puts a won box straight into the player's state, so the test doesn't depend on the luck of
    // the draw. Each box needs its own call, because opening one uses it up.
    const auto win = [&] {
        player("1").part("draw").set("box", Value::object({{"level", 1}, {"id", 2}, {"things", things}, {"price", 30}}));
    };
    const auto open = [this](int diamond) {
        return one->ask(Protocol::C_DAILY_OPEN_BOX, Value::object({{"level", 1}, {"boxid", 2}, {"useDiamond", diamond}}));
    };
    const auto owned = [this](int item) { return player("1").items.count(item); };
    const int before = owned(1101), second = owned(1102), third = owned(1103);
    EXPECT_EQ(refusal(open(0)), "not_possible") << "none was won";
    win();
    EXPECT_EQ(find(open(0), Protocol::S_DAILY_OPEN_BOX)[0]["state"].toInt(), 1);
    EXPECT_EQ(refusal(open(0)), "not_possible");
    EXPECT_EQ(owned(1101), before + 1);
    // Opening for free gives only the first of the three things; paying the price of 30 brings the
    // third as well.
    EXPECT_EQ(owned(1102), second);

    win();
    player("1").stock.addGold(30);
    const auto gold = player("1").stock.gold();
    open(1);
    EXPECT_EQ(player("1").stock.gold(), gold - 30);
    EXPECT_EQ(owned(1103), third + 1);

    win();
    one->ask(Protocol::C_LOGIN_DAILY, Value::object());
    // Item 1101 has come three times: from the free opening, from the paid one, and from the box
    // that was still closed at the daily login.
    EXPECT_EQ(owned(1101), before + 3) << "left unopened";
}

TEST_F(Events, EachMilestoneIsCollectedOnce)
{
    player("1").city.put({3, server::MeetingHall, 21});
    for (Value hero : player("1").state["heroes"].items())
        hero.set("lv", 60);
    player("1").state.set("vipEnd", server::now() + 3'600'000);
    for (const int kind : {1, 2, 3}) {
        const Value list =
            find(one->ask(Protocol::C_OPERATION_TYPE, Value::object({{"type", kind}})), Protocol::S_OPERATION_LIST)["list"];
        // An empty list would pass the loop below without checking anything.
        EXPECT_GT(list.size(), 4u) << kind;
        for (const Value& entry : list.items()) {
            for (const Value& item : entry["item"].items())
                EXPECT_FALSE(server->tables().row("item", item["id"].toInt()).isNull()) << item["id"].toText();
            const Value request = Value::object({{"type", kind}, {"id", entry["id"]}});
            // Kinds 1 and 2 are wholly due, given the hall and hero levels set above. Of kind 3
            // only the entry for the player's present level is; the others are refused at the
            // first try, with the same answer as something collected before.
            const bool due = kind < 3 || entry["lv"].equals(player("1").profile()["vipLv"]);
            EXPECT_EQ(refusal(one->ask(Protocol::C_OPERATION_RECEIVE, request)), due ? "" : "already_collected")
                << kind << ' ' << entry["id"].toText();
            EXPECT_EQ(refusal(one->ask(Protocol::C_OPERATION_RECEIVE, request)), "already_collected");
        }
    }
}

/// Also where the clocks change, and do so at midnight.
TEST(Days, BeginWherePlayersAre)
{
    const struct {
        const char* zone;
        std::chrono::sys_days day;
        double hours; ///< after midnight in Greenwich
    } cases[] = {
        {"UTC0", 2026y / 3 / 8, 0},
        {"LINT-14", 2026y / 3 / 8, -14},
        {"AOE12", 2026y / 3 / 8, 12},
        {"NPT-5:45", 2026y / 3 / 8, -5.75},
        {"EST5EDT,M3.2.0,M11.1.0", 2026y / 3 / 8, 5}, // the day of 23 hours
        {"EST5EDT,M3.2.0,M11.1.0", 2026y / 3 / 9, 4},
        {"EET-2EEST,M3.5.0/0,M10.5.0/0", 2026y / 3 / 29, -2},  // begins at 1:00
        {"EET-2EEST,M3.5.0/0,M10.5.0/0", 2026y / 10 / 25, -2}, // after two hours from 23:00 on
    };
    for (const auto& one : cases) {
        // Lives for one pass of the loop, so each case starts from a zone set afresh.
        const TimeZone zone(one.zone);
        const auto day = one.day.time_since_epoch().count();
        // Both sides are hours since the epoch. In New York's zone 8 March begins at 5:00 in
        // Greenwich and 9 March, after the change to summer time, at 4:00, which leaves 23 hours
        // between them. In the last case midnight comes twice, and the second one, at 22:00 in
        // Greenwich, begins the day.
        EXPECT_EQ(static_cast<double>(server::startOf(day)) / 3'600'000, static_cast<double>(day) * 24 + one.hours)
            << one.zone << ' ' << day;
    }
}

TEST(Days, DontComeBackWithAClockThatIsSetBack)
{
    constexpr std::int64_t kHour = 3'600'000, kNoon = 20'000 * 24 * kHour + 12 * kHour;
    rt::Loop::reset(true, kNoon);
    server::startClock();
    EXPECT_EQ(server::now(), kNoon);
    // Thirty hours are more than a day, so a clock that simply followed would name an earlier
    // date. The server's time must hold at the latest moment it has reached and then go on from
    // there at once, not wait until the loop has caught up.
    rt::Loop::reset(true, kNoon - 30 * kHour);
    EXPECT_EQ(server::now(), kNoon);
    rt::Loop::get().advance(1000);
    EXPECT_EQ(server::now(), kNoon + 1000) << "it stands still";
}

/// Whoever plays through the night finds what a login would bring.
TEST_F(Events, ANewDayComesToThoseWhoPlay)
{
    const auto sign = [this] { return refusal(one->ask(Protocol::C_REG, Value::object())); };
    // Goes to one second past the player's next midnight, found through startOf, and returns what
    // the server sent on its own. No login takes place, so the news must come from the change of
    // day.
    const auto sleep = [this] {
        rt::Loop::get().advance(static_cast<double>(server::startOf(server::today() + 1) - server::now()) + 1000);
        return one->receive();
    };
    EXPECT_EQ(sign(), "");
    EXPECT_EQ(sign(), "already_collected");
    player("1").part("draw").set("day", server::today());
    const auto news = sleep();
    const Value draw = find(news, Protocol::S_LOGIN_DAILY);
    EXPECT_TRUE(draw.isObject() && !draw["isGet"].toFlag());
    EXPECT_EQ(find(news, Protocol::S_OPERATION_LIST)["type"].toInt(), server::milestones::Vip);
    const Value attendance = find(news, Protocol::S_ATTENDANCE_INFO);
    EXPECT_EQ(attendance["isSign"].toInt(), 0);
    // One signature so far is enough for the first reward; the points needed are read from the
    // list itself.
    EXPECT_EQ(attendance["curPoint"].toInt(), attendance["item"][0]["needpoint"].toInt()); // a thing each day
    EXPECT_EQ(player("1").profile()["loginday"].toInt(), 2);
    EXPECT_EQ(sign(), "");

    // The last reward ends a round.
    Value held = player("1").part("attendance");
    // Changes the stored attendance through this handle: the requests below are accepted only
    // because the server sees enough points for the last reward.
    held.set("curPoint", attendance["item"][attendance["item"].size() - 1]["needpoint"]);
    for (const Value& item : attendance["item"].items())
        EXPECT_EQ(refusal(one->ask(Protocol::C_GET_ATT_REWARD, Value::object({{"id", item["id"]}}))), "");
    // With all rewards collected, a login on the same day must still show them as such. The round
    // starts over only with the next day, when both the collected list and the points are empty.
    EXPECT_EQ(find(one->login("1"), Protocol::S_ATTENDANCE_INFO)["alGet"].size(), attendance["item"].size());
    const Value next = find(sleep(), Protocol::S_ATTENDANCE_INFO);
    EXPECT_EQ(next["alGet"].size(), 0u);
    EXPECT_EQ(next["curPoint"].toInt(), 0);
}

/// The game keeps its offers from one login to the next.
TEST_F(Events, LimitedOffersEndForThoseWhoWereAway)
{
    int open = 0, closed = 0;
    for (int day = 0; day < 4; ++day) {
        const Value offers = find(one->login("1"), Protocol::S_PAY_INFO);
        std::set<std::string> sold;
        for (const Value& offer : offers["list"].items())
            sold.insert(offer["pid"].toText());
        const bool isOpen = sold.contains("ashvale.sale.crate");
        isOpen ? ++open : ++closed;
        // The list of ended offers is filled only on the day the crate is gone, and then names
        // two. None of them may also be on sale, or the client would drop an offer that is still
        // valid.
        EXPECT_EQ(offers["overList"].size(), isOpen ? 0u : 2u);
        for (const Value& pid : offers["overList"].items())
            EXPECT_FALSE(sold.contains(pid.toText()));
        rt::Loop::get().advance(86'400'000);
    }
    // Four logins a day apart find the crate three times and miss it once; it doesn't matter on
    // which of the days it is missing.
    EXPECT_EQ(open, 3);
    EXPECT_EQ(closed, 1);
}

} // namespace
