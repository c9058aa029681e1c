/*
 * Turns marches into values for storage and back, and does the sums on troops and cargo.
 * March::saved and March::restored mirror each other: they must agree on the keys, on the form of
 * the troops and on the order within a slot. The id and the timer are not in the saved value, so
 * the id is handed in again and the timer has to be armed anew.
 */
#include "localserver/world/March.h"

#include "runtime/data/Numbers.h"

namespace server {

namespace {

Value savedOf(const Troops& troops)
{
    Value counts = Value::object();
    for (const auto& [id, count] : troops)
        counts.set(std::to_string(id), count);
    return counts;
}

// Undoes savedOf: the keys are ids in decimal digits, so {"4": 120} becomes 120 troops of id 4.
Troops troopsOf(const Value& counts)
{
    Troops troops;
    for (std::size_t i = 0; i < counts.size(); ++i)
        troops[rt::num::parseDigits(counts.keyAt(i))] = counts.valueAt(i).toInt();
    return troops;
}

Value savedOf(const std::vector<Slot>& slots)
{
    Value list = Value::list();
    for (const Slot& slot : slots)
        list.push(Value::list({slot.owner, slot.taker}));
    return list;
}

} // namespace

std::int64_t countOf(const Troops& troops)
{
    std::int64_t sum = 0;
    for (const auto& [id, count] : troops)
        sum += count;
    return sum;
}

Value listOf(const Troops& troops)
{
    Value records = Value::list();
    for (const auto& [id, count] : troops)
        records.push(Value::object({{"id", id}, {"count", count}}));
    return records;
}

// An id that `troops` lacks is inserted and starts from zero.
void add(Troops& troops, const Troops& more)
{
    for (const auto& [id, count] : more)
        troops[id] += count;
}

Value March::saved() const
{
    return Value::object({{"owner", owner},
                          {"errand", static_cast<int>(errand)},
                          {"from", from.id()},
                          {"to", to.id()},
                          {"start", start},
                          {"end", end},
                          {"staying", staying},
                          {"troops", savedOf(troops)},
                          {"wounded", savedOf(wounded)},
                          {"hero", hero},
                          {"target", target},
                          {"ofRally", ofRally},
                          {"slots", savedOf(slots)},
                          {"caravan", isCaravan},
                          {"total", total},
                          {"speed", speed},
                          {"cargo", cargo}});
}

// The errand is stored by its number, so renumbering Errand would change what stored marches do. A
// tile id outside the map gives the place -1, -1, and Marches::load drops such a march.
March March::restored(const std::string& id, const Value& saved)
{
    March march;
    march.id = id;
    march.owner = saved["owner"].toText();
    march.errand = static_cast<Errand>(saved["errand"].toInt());
    march.from = Place::of(saved["from"].toInt());
    march.to = Place::of(saved["to"].toInt());
    march.start = static_cast<std::int64_t>(saved["start"].toNumber());
    march.end = static_cast<std::int64_t>(saved["end"].toNumber());
    march.staying = saved["staying"].toFlag();
    march.troops = troopsOf(saved["troops"]);
    march.wounded = troopsOf(saved["wounded"]);
    march.hero = saved["hero"].toText();
    march.target = saved["target"].toText();
    march.ofRally = saved["ofRally"].toFlag();
    for (const Value& slot : saved["slots"].items())
        march.slots.push_back({slot[0].toText(), slot[1].toText()});
    march.isCaravan = saved["caravan"].toFlag();
    march.total = saved["total"].toNumber();
    march.speed = saved["speed"].toNumber();
    if (saved["cargo"].isObject())
        march.cargo = saved["cargo"];
    return march;
}

// A list holds code and amount in turn. With [1, 500], loading 200 of code 1 gives [1, 700], while
// 200 of code 3 gives [1, 500, 3, 200].
void March::load(const char* list, int code, std::int64_t amount)
{
    // Returning this early also keeps an empty list from being created.
    if (amount <= 0)
        return;
    if (!cargo[list].isList())
        cargo.set(list, Value::list());
    Value pairs = cargo[list];
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
        if (pairs[i].toInt() == code)
            return pairs.setAt(i + 1, pairs[i + 1].toNumber() + static_cast<double>(amount));
    pairs.push(code);
    pairs.push(amount);
}

} // namespace server
