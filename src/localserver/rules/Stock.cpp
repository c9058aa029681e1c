/*
 * Keeps the player's resources and premium currency. Resources are stored as fractional numbers
 * with the time up to which they have been counted; `accrue` brings them up to date, and the other
 * methods work on the stored amounts, so it has to run before they are read or spent. Changes to
 * resources pass through `set`, which keeps them in range. Premium currency lies in the profile as
 * two balances, `bonus` and `diamond`, which are spent in that order.
 */
#include "localserver/rules/Stock.h"

#include <algorithm>
#include <cmath>

#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/world/Army.h"
#include "protocol/City.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace server {

namespace {

constexpr double kHour = 3'600'000;
constexpr double kMost = 2'000'000'000; // the client holds 32-bit amounts

} // namespace

// Food alone has upkeep deducted, and troops that are away eat as well. The result may be
// negative.
double Stock::incomePerHour(Resource resource, std::int64_t since) const
{
    const Figures figures(player_, {}, since);
    const double income = rules::incomeOf(figures, resource);
    if (resource != Food)
        return income;
    Troops troops = Counts::all(player_, Counts::Troops);
    server::add(troops, army::away(player_));
    return income - rules::upkeepOf(figures, rules::foodFor(figures, troops));
}

void Stock::begin()
{
    // An existing stock is left alone, so calling this again does no harm.
    if (player_.part("stock").empty())
        player_.state.set(
            "stock",
            Value::object(
                {{"food", 5000}, {"water", 5000}, {"wood", 5000}, {"iron", 5000}, {"money", 5000}, {"gambleBonus", 100}}));
}

void Stock::accrue()
{
    Value stock = player_.part("stock");
    // Without a stored time the first call adds nothing and just starts the clock.
    const std::int64_t since = stock.has("at") ? static_cast<std::int64_t>(stock["at"].toNumber()) : now();
    // If the clock has gone back, no time counts as passed, and the later time stays stored, so
    // that the same hours aren't paid twice.
    const double hours = std::max(0.0, static_cast<double>(now() - since)) / kHour;
    stock.set("at", std::max(since, now())); // what was due earlier may come later
    for (const Resource resource : {Food, Water, Wood, Iron, Money}) {
        // The fractional amount is used, so frequent calls don't lose small yields. With a
        // capacity of 1000, 900 and a gain of 300 stop at 1000, while 1200 from rewards stays
        // 1200; a loss of 50 is taken from it all the same.
        const double held = stock[kResources[resource]].toNumber();
        const double change = incomePerHour(resource, since) * hours;
        const double capacity = rules::capacityOf(Figures(player_), resource);
        if (change < 0)
            set(resource, held + change);
        else if (held < capacity)
            set(resource, std::min(held + change, capacity));
    }
}

std::int64_t Stock::amount(Resource resource) const
{
    // Cuts off the fraction: 99.9 counts as 99 when a cost is checked.
    return static_cast<std::int64_t>(player_.part("stock")[kResources[resource]].toNumber());
}

void Stock::set(Resource resource, double amount)
{
    player_.part("stock").set(kResources[resource], std::clamp(amount, 0.0, kMost));
}

Value Stock::record() const
{
    Value record = Value::object();
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        record.set(kResources[resource], amount(resource));
    record.set("gambleBonus", drawPoints());
    return record;
}

void Stock::report() const { player_.send(Protocol::S_BUILD_DATA, record()); }

bool Stock::covers(const Cost& cost) const
{
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        if (amount(resource) < cost.amounts[resource])
            return false;
    return true;
}

void Stock::take(const Cost& cost)
{
    // Starts from the stored number rather than from `amount`, which would lose the fraction with
    // each payment.
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        set(resource, player_.part("stock")[kResources[resource]].toNumber() - static_cast<double>(cost.amounts[resource]));
}

void Stock::add(const Cost& cost)
{
    for (const Resource resource : {Food, Water, Wood, Iron, Money})
        set(resource, player_.part("stock")[kResources[resource]].toNumber() + static_cast<double>(cost.amounts[resource]));
}

int Stock::drawPoints() const { return player_.part("stock")["gambleBonus"].toInt(); }

void Stock::addDrawPoints(int points)
{
    Value stock = player_.part("stock");
    // Negative points spend; the balance stops at 0.
    stock.set("gambleBonus", std::max(0, rt::num::sum(stock["gambleBonus"].toInt(), points)));
}

std::int64_t Stock::gold() const
{
    const Value profile = player_.profile();
    // Widened before adding, as two large balances could overflow an int.
    return std::int64_t{profile["diamond"].toInt()} + profile["bonus"].toInt();
}

void Stock::payGold(std::int64_t price)
{
    // Throws before anything is changed, for a negative price too, which would otherwise add
    // currency.
    require(price >= 0 && price <= gold(), "not_enough_diamond");
    if (price == 0)
        return;
    Value profile = player_.profile();
    // A price of 70 with 50 in `bonus` and 100 in `diamond` leaves 0 and 80.
    const std::int64_t fromBonus = std::min<std::int64_t>(price, profile["bonus"].toInt());
    profile.set("bonus", profile["bonus"].toInt() - fromBonus);
    profile.set("diamond", profile["diamond"].toInt() - (price - fromBonus));
    player_.sendProfile({"diamond", "bonus"});
}

void Stock::addGold(std::int64_t amount)
{
    Value profile = player_.profile();
    // Gains go to `bonus` and stop at the cap; what exceeds it is lost.
    profile.set("bonus", std::min<std::int64_t>(profile["bonus"].toInt() + amount, 1'000'000'000));
    player_.sendProfile({"diamond", "bonus"});
}

} // namespace server
