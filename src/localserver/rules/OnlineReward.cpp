/*
 * Keeps one timed gift running for each player in the state's "online" object. begin starts the
 * first, report tells the client what comes and when, and collect hands it out and starts the
 * next.
 */
#include "localserver/rules/OnlineReward.h"

#include <algorithm>

#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "protocol/Events.h"

namespace server {
namespace {

// In seconds, while the stored end is in milliseconds.
constexpr int kWaits[] = {60, 300, 600, 1800, 3600}; // seconds until the next one

void next(Player& player)
{
    const int number = player.state["online"]["number"].toInt() + 1;
    const auto ids = reward::smallItems(player);
    // The first gift waits 60 seconds; from the fifth on the wait stays at 3600.
    const int wait = kWaits[std::min(number, 5) - 1];
    player.state.set("online", Value::object({{"number", number},
                                              {"itemId", ids.empty() ? 0 : ids[static_cast<std::size_t>(number) % ids.size()]},
                                              {"num", 1},
                                              {"end", now() + wait * 1000}}));
}

} // namespace

void onlineReward::begin(Player& player)
{
    // A gift that is already under way is kept, so beginning again doesn't restart its wait.
    if (!player.state["online"].isObject())
        next(player);
}

void onlineReward::report(Player& player)
{
    const Value online = player.part("online");
    const auto left = static_cast<std::int64_t>(online["end"].toNumber()) - now();
    // Rounds up to whole seconds: 1500 ms left are sent as 2, so the client doesn't ask before the
    // end. An end that has passed is sent as 0.
    player.send(Protocol::S_ONLINE_REWARD, Value::object({{"itemId", online["itemId"]},
                                                          {"num", online["num"]},
                                                          {"time", std::max<std::int64_t>(0, (left + 999) / 1000)}}));
}

void onlineReward::collect(Player& player)
{
    const Value online = player.part("online");
    require(online["end"].toNumber() <= static_cast<double>(now()), "not_possible");
    // Item 0 stands for a gift drawn from an empty list; it is skipped, and the next wait starts
    // all the same.
    if (const int item = online["itemId"].toInt())
        player.items.add(item, online["num"].toInt());
    next(player);
    report(player);
}

} // namespace server
