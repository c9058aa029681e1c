#include "localserver/rules/Reports.h"

#include "localserver/rules/Player.h"

namespace server::reports {

namespace {
constexpr std::size_t kMost = 200; // the oldest go first
}

void add(Player& player, Kind kind, const Value& body)
{
    if (!player.state["reports"].isList())
        player.state.set("reports", Value::list());
    Value reports = player.state["reports"];
    const int number = player.state["lastReport"].toInt() + 1;
    player.state.set("lastReport", number);
    reports.push(Value::object({{"uid", player.uid + "r" + std::to_string(number)},
                                {"date", now() / 1000},
                                {"aidType", static_cast<int>(kind)},
                                {"isRead", 0},
                                {"body", body}}));
    if (reports.size() > kMost)
        reports.removeAt(0);
}

Value pairs(const Value& list)
{
    Value records = Value::list();
    for (std::size_t i = 0; i + 1 < list.size(); i += 2)
        records.push(Value::object({{"id", list[i]}, {"count", list[i + 1]}}));
    return records;
}

Value resources(const Value& list)
{
    Value amounts = Value::object();
    for (std::size_t i = 0; i + 1 < list.size(); i += 2) {
        const auto code = static_cast<std::size_t>(list[i].toInt());
        if (code >= 1 && code <= 6)
            amounts.set(code == 6 ? "pluse" : kResources[code - 1], list[i + 1]);
    }
    return amounts;
}

} // namespace server::reports
