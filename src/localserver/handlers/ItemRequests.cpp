/*
 * Gives new players their first items and handles using and buying. Both requests check the row,
 * ask itemEffects how many pieces are useful, compare the price with the gold, apply the effect
 * and only then take items or gold. Renaming goes through renaming instead, and its two checks
 * tell the client in advance what it would say about a name. Gold spent here is reported to gifts.
 */
#include "localserver/rules/Items.h"

#include <string>
#include <utility>

#include "localserver/alliances/Gifts.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/DailyDraw.h"
#include "localserver/rules/ItemEffects.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Renaming.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "protocol/Login.h"

namespace server {

namespace {

/// Speed-ups, resources, a chest and a card to choose a name with.
constexpr std::pair<int, int> kFirstItems[] = {{1101, 10}, {1102, 5}, {1103, 2}, {1111, 3}, {1121, 2}, {1131, 2}, {1201, 5},
                                               {1202, 5},  {1203, 5}, {1204, 5}, {1205, 5}, {1501, 1}, {1017, 1}};

void prepare(Player& player)
{
    // Asks whether there is a bag, not whether it is filled, so a player who has used up
    // everything doesn't get the first items again.
    if (player.state["items"].isObject())
        return;
    Value items = player.part("items");
    // Ids without a row in the item table are left out, so the bag holds nothing that rowOf()
    // would refuse.
    for (const auto& [id, count] : kFirstItems)
        if (!player.tables.row("item", id).isNull())
            items.set(std::to_string(id), count);
}

void login(Player& player) { player.send(Protocol::S_PLAYER_ITEMS, Value::object({{"items", player.part("items")}})); }

// Shared by use() and buy(). After it the row exists and "num" is at least 1, so neither a
// negative number nor zero can turn a payment round.
const Value& rowOf(Player& player, const Value& request)
{
    const Value& row = player.tables.row("item", request["id"].toInt());
    require(!row.isNull(), "not_possible");
    require(request["num"].toInt() >= 1, "not_possible");
    return row;
}

/// Cards for names and portraits are chosen with first, so the client can't buy and use them in one request.
bool isPaidWhenUsed(const Value& row)
{
    // All conditions must hold. Without the last one, a card with a price of 0 could be used for
    // nothing by a player who has none.
    const int effect = row["effectType"].toInt();
    return (effect == Rename || effect == RenameBase || effect == Portrait) && row["inShop"].toInt() == 1 &&
           row["costNum"].toInt() > 0;
}

void use(Player& player, const Value& request)
{
    const Value& row = rowOf(player, request);
    const std::string parameter = request["param"].toText();
    // Measured by the number asked for, not by the useful one: with 3 in the bag and 5 asked for,
    // the player doesn't count as an owner, even if 2 would be enough.
    const bool owned = player.items.count(row["id"].toInt()) >= request["num"].toInt();
    require(owned || isPaidWhenUsed(row), "not_enough_item");
    // From here on this number counts, not the one asked for. If 10 are asked for and 4 are
    // useful, 4 are applied and 4 taken or paid.
    const int count = itemEffects::useful(player, row, request["num"].toInt(), parameter);
    require(count > 0, itemEffects::whyUseless(row));
    // Widened before the multiplication, since the product of two ints may not fit into an int.
    const std::int64_t price = owned ? 0 : std::int64_t{row["costNum"].toInt()} * count;
    // The gold is checked before the effect, because the payment follows only after it. For items
    // from the bag the price is 0 and this passes.
    require(price <= player.stock.gold(), "not_enough_diamond");

    const int effect = row["effectType"].toInt();
    // A rename can still fail here. The return then comes before anything is taken, so the player
    // keeps card and gold.
    if (effect != Rename && effect != RenameBase)
        itemEffects::apply(player, row, count, parameter);
    else if (!renaming::rename(player, parameter, effect == RenameBase))
        return;
    if (owned)
        player.items.add(row["id"].toInt(), -count);
    else {
        player.stock.payGold(price);
        gifts::bought(player, price);
    }
}

void buy(Player& player, const Value& request)
{
    const Value& row = rowOf(player, request);
    const bool usesNow = request["useNow"].toFlag();
    const std::string parameter = request["param"].toText();
    // Only a purchase for immediate use is cut down to what is useful; items for the bag are
    // bought in the number asked for.
    const int asked = request["num"].toInt(), count = usesNow ? itemEffects::useful(player, row, asked, parameter) : asked;
    require(count > 0, itemEffects::whyUseless(row));
    const std::int64_t price = std::int64_t{row["costNum"].toInt()} * count;
    // The price must be above 0, so that a row without one can't be had for free.
    require(row["inShop"].toInt() == 1 && price > 0, "not_possible");
    // A pass is sold singly and only to a player with none in the bag: asking for 2 is refused,
    // and so is asking for 1 while holding one.
    require(!dailyDraw::isPass(row) || (count == 1 && player.items.count(row["id"].toInt()) == 0), "pass_owned");
    require(price <= player.stock.gold(), "not_enough_diamond");
    if (usesNow)
        itemEffects::apply(player, row, count, parameter);
    else
        player.items.add(row["id"].toInt(), count);
    player.stock.payGold(price);
    gifts::bought(player, price);
}

// Only gives the verdict as a number, with the name it belongs to. The name itself is changed in
// use().
void checkName(Player& player, const Value& request)
{
    const std::string name = request["role"].toText();
    player.send(Protocol::S_CHANGE_PLAYER_NAME,
                Value::object({{"flag", static_cast<int>(renaming::judge(player, name, false))}, {"name", name}}));
}

// The same for the base: true selects its rules, as the last argument of rename() does in use().
void checkBaseName(Player& player, const Value& request)
{
    const std::string name = request["name"].toText();
    player.send(Protocol::S_CHECK_JUDIAN_NAME_VIL,
                Value::object({{"flag", static_cast<int>(renaming::judge(player, name, true))}, {"name", name}}));
}

} // namespace

void itemHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.on(Protocol::C_USE_ITEM, &use);
    table.on(Protocol::C_BUY_ITEM, &buy);
    table.on(Protocol::C_CHANGE_PLAYER_NAME, &checkName);
    table.on(Protocol::C_CHECK_JUDIAN_NAME_VIL, &checkBaseName);
}

} // namespace server
