/*
 * Reads the prizes of an event from its row and pays players for periods that are over. `pay`
 * walks through the entries that the accounts hold, once to pay and once more to remove old ones.
 * For an entry `payPeriod` finds the place in the ranking, `earned` makes the list of prizes from
 * place and points, and `give` sends them. The `paid` mark in the entry lets `pay` run again at
 * every change of events without giving anything twice.
 */
#include "localserver/events/Prizes.h"

#include <algorithm>
#include <map>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/events/Scores.h"
#include "localserver/rules/Mailbox.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace server::prizes {

namespace {

constexpr int kAllianceBox = 4; // the gift in which an alliance's prizes lie

std::string field(const Value& event, const char* name, std::size_t place)
{
    // Places count from 0 and columns from 1, so place 0 of `reward` reads `reward1`.
    return event[name + std::to_string(place + 1)].toText();
}

void add(std::vector<Prize>& prizes, const std::string& pair)
{
    // A cell with fewer than two numbers gives no prize.
    if (const auto cells = numbers(pair); cells.size() >= 2)
        prizes.push_back({static_cast<int>(cells[0]), static_cast<int>(cells[1])});
}

/// All rankings that are asked for while prizes are paid, each reckoned once.
class Rankings {
public:
    explicit Rankings(LocalServer& server) : server_(server) {}

    const std::vector<Scorer>& of(const Value& event, const Period& period)
    {
        // An empty list goes in first and is filled only if the key is new. References into a
        // `std::map` hold when more is added, so a caller may keep his as long as this object
        // lives.
        const auto [found, isNew] = known_.try_emplace({event["id"].toInt(), period.number});
        if (isNew)
            found->second = scores::ranking(server_, event, period);
        return found->second;
    }

private:
    LocalServer& server_;
    std::map<std::pair<int, std::int64_t>, std::vector<Scorer>> known_;
};

/// By letter. An alliance's prizes lie in a gift of their own, and the letter tells of them.
void give(Player& player, const Value& event, const std::vector<Prize>& prizes)
{
    const bool asGift = scores::isForAlliances(event);
    Value things = Value::list();
    for (const Prize& prize : prizes)
        things.push(Value::object({{"id", prize.what}, {asGift ? "num" : "count", prize.amount}}));
    // For an alliance event the letter itself carries nothing; the things lie only in the gift.
    mailbox::deliver(player, systemLetter("mail_event_title", asGift ? "mail_event_gift" : "mail_event_reward",
                                          Value::object({{"event", event["name"]}}), asGift ? Value() : things));
    if (asGift)
        gifts::award(player, kAllianceBox, things);
}

void payPeriod(Player& player, const Value& event, const Period& period, Rankings& rankings)
{
    Value entry = scores::entries(player, event)[std::to_string(period.number)];
    // Points are rounded down, so a player with less than one whole point gets nothing, not even
    // from his alliance's success.
    if (entry["paid"].toFlag() || scores::of(player, event, period) < 1)
        return;
    // Set before the prizes are looked up, so an entry that turns out to earn none is settled too.
    entry.set("paid", 1);
    const auto& ranking = rankings.of(event, period);
    // In an alliance event place and points are those of the alliance noted in the entry, so a
    // member with a single point gets the prizes for the whole sum. If that alliance isn't in the
    // ranking, the place is 0 and so are the points.
    const int place = scores::place(ranking, scores::isForAlliances(event) ? entry["alliance"].toText() : player.uid);
    const double points = place > 0 ? ranking[static_cast<std::size_t>(place) - 1].points : 0;
    if (const auto prizes = earned(event, points, place); !prizes.empty())
        give(player, event, prizes);
}

} // namespace

std::string forPoints(const Value& event)
{
    std::string text;
    const auto thresholds = numbers(event["rewardpoint"]);
    for (std::size_t i = 0; i < thresholds.size(); ++i)
        text += (i ? "!" : "") + rt::num::shortest(thresholds[i]) + "/" + field(event, "reward", i) + "," +
                std::to_string(event["showvalue" + std::to_string(i + 1)].toInt());
    return text;
}

std::string forRanks(const Value& event) { return event["leaderreward"].toText(); }

std::vector<Prize> earned(const Value& event, double points, int place)
{
    std::vector<Prize> prizes;
    const auto thresholds = numbers(event["rewardpoint"]);
    // Stops at the first threshold that isn't reached, so they must be in ascending order. Prizes
    // add up: with thresholds 100 and 300, 250 points bring the first and 300 bring both.
    for (std::size_t i = 0; i < thresholds.size() && points >= thresholds[i]; ++i)
        add(prizes, field(event, "reward", i));
    const auto tiers = rt::text::split(forRanks(event), "!");
    // The tier is chosen by its position; the number before the slash isn't read. In
    // "1/6,1000;1043,3!2/6,300" place 2 takes "2/6,300", cuts it to "6,300" and gives 300 of 6.
    // Without a slash, `npos + 1` is 0 and the whole tier is taken.
    if (place >= 1 && place <= static_cast<int>(tiers.size())) {
        const std::string& tier = tiers[static_cast<std::size_t>(place) - 1];
        for (const std::string& pair : rt::text::split(tier.substr(tier.find('/') + 1), ";"))
            add(prizes, pair);
    }
    return prizes;
}

void pay(LocalServer& server)
{
    Rankings rankings(server);
    const auto eachEntry = [&server](auto act) {
        for (const Ref<Player>& player : server.accounts())
            for (const Value& event : server.tables().rows("event"))
                for (const std::string& key : player->state.read()["events"][event["id"].toText()].keys())
                    act(*player, event, Period::of(event, rt::num::parseDigits(key)));
    };
    eachEntry([&](Player& player, const Value& event, const Period& period) {
        if (period.end <= now())
            payPeriod(player, event, period, rankings);
    });
    // Only now: the rankings count everybody's points.
    eachEntry([](Player& player, const Value& event, const Period& period) {
        // If period 20 is the current one and 5 are kept, 14 goes and 15 stays. What is removed
        // has been over for long and went through the walk above first.
        if (period.number < Period::at(event, now()).number - scores::kKept)
            scores::entries(player, event).remove(std::to_string(period.number));
    });
}

} // namespace server::prizes
