#include "localserver/rules/Rewards.h"

#include <algorithm>

#include "client/net/heads/Events.h"
#include "client/net/heads/Login.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

constexpr int kWaits[] = {60, 300, 600, 1800, 3600}; // seconds until the next online reward
constexpr int kSignGold = 10;
constexpr int kSignPoints = 5;
constexpr int kSignResources = 1000;

/// Small items, to choose rewards from.
std::vector<int> gifts(const Player& player)
{
    std::vector<int> ids;
    for (const Value& row : player.tables.rows("item"))
        if (row["available"].toInt() == 1 && (row["itemType"].toInt() == 2 || row["itemType"].toInt() == 3) &&
            row["costNum"].toInt() > 0 && row["costNum"].toInt() <= 20)
            ids.push_back(row["id"].toInt());
    return ids;
}

void nextOnlineReward(Player& player)
{
    const int number = player.state["online"]["number"].toInt() + 1;
    const auto ids = gifts(player);
    const int wait = kWaits[std::min(number, 5) - 1];
    player.state.set("online", Value::object({{"number", number},
                                              {"itemId", ids.empty() ? 0 : ids[static_cast<std::size_t>(number) % ids.size()]},
                                              {"num", 1},
                                              {"end", now() + wait * 1000}}));
}

void sendOnlineReward(Player& player)
{
    const Value online = player.part("online");
    const auto left = static_cast<std::int64_t>(online["end"].toNumber()) - now();
    player.send(Protocol::S_ONLINE_REWARD, Value::object({{"itemId", online["itemId"]},
                                                          {"num", online["num"]},
                                                          {"time", std::max<std::int64_t>(0, (left + 999) / 1000)}}));
}

Value attendanceItems(const Player& player)
{
    Value items = Value::list();
    const auto ids = gifts(player);
    for (std::size_t i = 0; i < std::min<std::size_t>(ids.size(), 8); ++i)
        items.push(Value::object({{"id", i + 1}, {"itemid", ids[i]}, {"needpoint", (i + 1) * 10}}));
    return items;
}

/// Whoever has collected all begins anew on the next day.
void renewAttendance(Player& player)
{
    const Value& attendance = player.state["attendance"];
    const bool isOver = attendance["alGet"].size() >= attendanceItems(player).size() && !isToday(attendance["day"].toNumber());
    if (!attendance.isObject() || isOver)
        player.state.set("attendance", Value::object({{"alGet", Value::list()}, {"curPoint", 0}, {"day", 0}}));
}

void prepare(Player& player)
{
    if (!player.state["online"].isObject())
        nextOnlineReward(player);
    renewAttendance(player);
}

void sendAttendance(Player& player)
{
    const Value attendance = player.part("attendance");
    player.send(Protocol::S_ATTENDANCE_INFO,
                Value::object({{"item", attendanceItems(player)},
                               {"alGet", attendance["alGet"]},
                               {"curPoint", attendance["curPoint"]},
                               {"isSign", isToday(attendance["day"].toNumber()) ? 1 : 0},
                               {"diamond", kSignGold},
                               {"res", Value::object({{"food", kSignResources}, {"wood", kSignResources}})},
                               {"over", false}}));
}

void login(Player& player)
{
    sendOnlineReward(player);
    sendAttendance(player);
}

void newDay(Player& player)
{
    renewAttendance(player);
    sendAttendance(player);
}

void collectOnlineReward(Player& player, const Value&)
{
    const Value online = player.part("online");
    require(online["end"].toNumber() <= static_cast<double>(now()), "not_possible");
    if (const int item = online["itemId"].toInt())
        player.items.add(item, online["num"].toInt());
    nextOnlineReward(player);
    sendOnlineReward(player);
}

void sign(Player& player, const Value&)
{
    Value attendance = player.part("attendance");
    require(!isToday(attendance["day"].toNumber()), "already_collected");
    attendance.set("day", today());
    attendance.set("curPoint", attendance["curPoint"].toInt() + kSignPoints);
    player.stock.addGold(kSignGold);
    reward::resources(player, Value::list({1, kSignResources, 3, kSignResources}));
    player.send(Protocol::S_ATTENDANCE_INFO, Value::object({{"curPoint", attendance["curPoint"]}, {"isSign", 1}}));
}

void collectAttendance(Player& player, const Value& request)
{
    const int id = request["id"].toInt();
    const Value wanted = attendanceItems(player)[rt::num::sum(id, -1)];
    Value attendance = player.part("attendance");
    Value collected = attendance["alGet"];
    const bool again =
        std::any_of(collected.items().begin(), collected.items().end(), [id](const Value& v) { return v.equals(id); });
    require(!wanted.isNull(), "not_possible");
    require(!again, "already_collected");
    require(attendance["curPoint"].toInt() >= wanted["needpoint"].toInt(), "condition_not_met");
    collected.push(id);
    player.items.add(wanted["itemid"].toInt(), 1);
    player.send(Protocol::S_ATTENDANCE_INFO, Value::object({{"id", id}, {"state", 2}}));
}

} // namespace

void rewardHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.atNewDay(&newDay);
    table.on(Protocol::C_ONLINE_REWARD, &collectOnlineReward);
    table.on(Protocol::C_REG, &sign);
    table.on(Protocol::C_GET_ATT_REWARD, &collectAttendance);
}

} // namespace server
