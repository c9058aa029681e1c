/*
 * Keeps the stock of materials as a list of records in the player's state, one for each pair of id
 * and quality, so the same id may stand there several times. add() leaves no record behind whose
 * count would fall to 0 or less, and sends nothing; report() sends the whole stock.
 */
#include "localserver/rules/Materials.h"

#include <algorithm>

#include "localserver/rules/Player.h"
#include "protocol/Items.h"
#include "runtime/data/Numbers.h"

namespace server::materials {

namespace {

/// Its place in the stock; past the end when there is none.
std::size_t placeOf(const Player& player, const Material& material)
{
    const auto& stock = player.state["stuff"].items();
    return static_cast<std::size_t>(std::find_if(stock.begin(), stock.end(),
                                                 [&](const Value& held) {
                                                     return held["id"].toInt() == material.id &&
                                                            held["quality"].toInt() == material.quality;
                                                 }) -
                                    stock.begin());
}

} // namespace

Value all(const Player& player)
{
    const Value& stock = player.state["stuff"];
    // This new list isn't put into the state, so looking changes nothing.
    return stock.isList() ? stock : Value::list();
}

int count(const Player& player, const Material& material)
{
    const Value stock = all(player);
    const std::size_t place = placeOf(player, material);
    return place < stock.size() ? stock[place]["count"].toInt() : 0;
}

void add(Player& player, const Material& material, int change)
{
    Value stock = player.list("stuff");
    const std::size_t place = placeOf(player, material);
    // Three held and a change of -3 leave 0, so the record goes. Without a record the count is 0,
    // and a change of -2 matches none of the branches below: nothing happens.
    const int left = rt::num::sum(count(player, material), change);
    if (place == stock.size() && left > 0)
        stock.push(Value::object({{"id", material.id}, {"quality", material.quality}, {"count", left}}));
    else if (place < stock.size() && left > 0)
        Value(stock[place]).set("count", left);
    else if (place < stock.size())
        stock.removeAt(place);
}

void report(Player& player) { player.send(Protocol::S_UPDATE_STUFF, Value::object({{"stuff", all(player)}})); }

} // namespace server::materials
