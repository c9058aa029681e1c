/*
 * Answers the two steps of a test purchase. sell writes a record of the order and signs it; the
 * game sends both back as a receipt, and credit checks them and delivers the goods. The stored
 * orders link repeated receipts to one delivery, so the order id made in sell must come back
 * unchanged.
 */
#include "localserver/rules/Purchases.h"

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Shop.h"
#include "localserver/service/SigningKey.h"
#include "localserver/service/Storage.h"
#include "protocol/Login.h"
#include "runtime/data/Json.h"

namespace server::purchases {

namespace {

// Sent to the game as numbers, so the order of these matters.
enum Status { Accepted, Forged, Unknown };

// A field that wasn't sent reads as empty text.
std::string field(const Form& form, const char* name)
{
    const auto found = form.find(name);
    return found == form.end() ? std::string() : found->second;
}

/// The record of a purchase, signed; an empty object for what isn't sold to this player now.
Value sell(LocalServer& server, const Form& form)
{
    const std::string account = field(form, "account");
    const Ref<Player> player = server.player(account);
    const Value offer = player ? shop::find(*player, field(form, "sku")) : Value();
    // Without a player the offer is null, so the first test also keeps the second from using a
    // missing player.
    if (offer.isNull() || !shop::isOnSale(*player, offer))
        return Value::object();
    // The signature covers this exact text. It travels as a string, since writing the object again
    // could change its bytes.
    const std::string record = rt::json::write(
        Value::object({{"orderId", SigningKey::newId()}, {"account", account}, {"productId", offer["pid"]}, {"time", now()}}));
    return Value::object({{"json", record}, {"signature", server.signingKey().sign(record)}});
}

void deliver(Player& player, const Value& offer)
{
    std::vector<std::pair<int, int>> items;
    for (const Value& item : offer["items"]["items"].items())
        items.emplace_back(item["itemid"].toInt(), item["itemnum"].toInt());
    // The bonus is added to the gold of the offer and paid in one sum.
    player.stock.addGold(offer["oil"].toInt() + offer["bonus"].toInt());
    player.items.add(items);
    shop::climb(player, offer);
    player.send(Protocol::S_RECHARGE_RANK, shop::ranks(player));
    // In an alliance the gift goes to the alliance, otherwise to the buyer alone.
    if (const Alliance* alliance = player.server.alliances().of(player.uid))
        gifts::give(player.server, *alliance, offer["allianceGift"].toInt());
    else
        gifts::giveAlone(player, offer["allianceGift"].toInt());
}

/// The same receipt may come again and again: after a lost answer, or from a game that was ended in between.
Status credit(LocalServer& server, const Form& form)
{
    const std::string text = field(form, "purchase_data");
    // Checked on the text as it came, before anything in it is read.
    if (!server.signingKey().verify(text, field(form, "receipt")))
        return Forged;
    const Value record = rt::json::read(text).value_or(Value());
    if (!record["account"].equals(field(form, "hv_uid")))
        return Forged; // somebody else's purchase
    const Ref<Player> player = server.player(record["account"].toText());
    // Whether the offer is still on sale isn't asked again: a receipt signed in time stays good
    // after the sale ends.
    const Value offer = player ? shop::find(*player, record["productId"].text()) : Value();
    if (offer.isNull())
        return Unknown;
    const std::string order = record["orderId"].toText();
    // A known order is answered as accepted, but delivers nothing more.
    if (!server.storage().load("orders", order).isNull())
        return Accepted;
    // Saved before the delivery, so that the same receipt finds it the next time.
    server.storage().save("orders", order, record);
    deliver(*player, offer);
    server.settle(*player);
    return Accepted;
}

} // namespace

Value answer(LocalServer& server, const std::string& path, const Form& form)
{
    if (path == "/shop/purchase")
        return sell(server, form);
    if (path == "/payment/google/qvx.php" || path == "/payment/google/qvxV2.php")
        return Value::object({{"status", static_cast<int>(credit(server, form))}});
    return {};
}

} // namespace server::purchases
