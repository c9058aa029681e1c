/*
 * Keeps the alliance gifts of a player in a list in his state, from their arrival until they are
 * opened or cleared. give() and award() add to it through put(), and bought() triggers give() once
 * enough has been spent. open() turns a gift into items and adds to the gift experience of the
 * whole alliance, whose level in turn decides what later gifts hold. Whether a gift waits, is
 * opened or has expired is worked out from its fields when asked, not stored.
 */
#include "localserver/alliances/Gifts.h"

#include <algorithm>
#include <string>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/alliances/Membership.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "protocol/Alliance.h"

namespace server::gifts {

namespace {

constexpr std::int64_t kDay = 86'400'000;
constexpr std::size_t kMost = 100;
// Has to stay in ascending order, because bought() takes the number of prices reached as the
// number of the gift.
constexpr std::int64_t kPrices[] = {20, 50, 200, 1000}; // from which gifts 1 to 4 are due; the fifth is not for sale

enum Status { Waiting = 1, Opened = 2, Expired = 3 };

Value held(Player& player)
{
    // Creates the list on first use. The callers change the returned value without setting it
    // again, so it has to be the list in the state and not a copy.
    if (!player.state["gifts"].isList())
        player.state.set("gifts", Value::list());
    return player.state["gifts"];
}

int statusOf(const Value& gift)
{
    // Opened is tested first, so an opened gift doesn't turn into an expired one later.
    if (gift["opened"].toFlag())
        return Opened;
    return gift["end"].toNumber() > static_cast<double>(now()) ? Waiting : Expired;
}

/// Makes room in a full list. What nobody can open any more goes first, then the least of what allies have bought, and of
/// those the oldest. What was won stays until its time is over.
void makeRoom(Value& gifts)
{
    constexpr int kStays = 1000;
    // Opened and expired gifts are worth 0, bought ones their number, won ones 1000. The search
    // returns the first of equals, which is the oldest, since put() appends.
    const auto worth = [](const Value& gift) {
        return statusOf(gift) != Waiting ? 0 : gift["won"].toFlag() ? kStays : gift["gid"].toInt();
    };
    const auto& all = gifts.items();
    const auto least = std::ranges::min_element(all, {}, worth);
    // The size is tested before `least` is followed, so an empty list does no harm. If all gifts
    // are won and still waiting, none is removed and the list grows beyond 100.
    if (all.size() >= kMost && worth(*least) < kStays)
        gifts.removeAt(static_cast<std::size_t>(least - all.begin()));
}

/// What is in a box, and what opening it is worth, depends on the alliance's gift level.
const Value& column(const Player& player, int gift, const char* name, int level)
{
    // Level 8 has the last column: an alliance of level 11 gets what one of level 8 gets.
    return Tables::column(player.tables.row("allianceGift", gift), name, std::min(level, 8));
}

Value contents(const Player& player, int gift, int level)
{
    const auto pairs = numbers(column(player, gift, "level", level));
    Value items = Value::list();
    // The cell holds id and number in turn, so 7, 2, 9, 5 means two of item 7 and five of item 9.
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2)
        items.push(Value::object({{"id", pairs[i]}, {"num", pairs[i + 1]}}));
    return items;
}

void put(Player& player, int gift, const Value& items, bool isWon)
{
    Value gifts = held(player);
    makeRoom(gifts);
    // The counter only goes up and is kept apart from the list, so a gift's uid isn't used again
    // after others have been removed.
    const int number = player.state["lastGift"].toInt() + 1;
    player.state.set("lastGift", number);
    gifts.push(Value::object({{"uid", player.uid + "g" + std::to_string(number)},
                              {"gid", gift},
                              {"item", items},
                              {"end", now() + kDay},
                              {"won", isWon ? 1 : 0}}));
    player.send(Protocol::S_ALLIANCE_GIFT_NOTICE, Value::object({{"gid", gift}}));
}

void gain(const Tables& tables, Alliance& alliance, std::int64_t experience)
{
    alliance.giftExperience += experience;
    const auto needed = [&] {
        return static_cast<std::int64_t>(tables.row("allianceGiftLevel", alliance.giftLevel + 1)["LevelExp"].toNumber());
    };
    // Suppose the next two levels need 100 and 200: experience of 350 leaves 250 after the first
    // and 50 after the second, so one gain can raise two levels. needed() looks at the current
    // level, hence the subtraction before the increase. A requirement of zero ends the loop, which
    // would otherwise go on for good.
    while (needed() > 0 && alliance.giftExperience >= needed()) {
        alliance.giftExperience -= needed();
        ++alliance.giftLevel;
    }
}

} // namespace

void award(Player& player, int gift, const Value& items) { put(player, gift, items, true); }

void give(LocalServer& server, const Alliance& alliance, int gift)
{
    // Each member's gift is filled by the alliance's gift level at this moment; levels gained
    // later don't change it.
    for (const auto& [username, member] : alliance.members)
        if (const Ref<Player> player = server.player(username))
            put(*player, gift, contents(*player, gift, alliance.giftLevel), false);
    membership::announce(server, alliance); // with the number of gifts that wait
}

void giveAlone(Player& player, int gift)
{
    std::vector<std::pair<int, int>> items;
    // The contents of level 1 go straight to his items, without a place in the list, experience or
    // an alliance.
    for (const Value& item : contents(player, gift, 1).items())
        items.emplace_back(item["id"].toInt(), item["num"].toInt());
    player.items.add(items);
}

void bought(Player& buyer, std::int64_t price)
{
    const Alliance* alliance = buyer.server.alliances().of(buyer.uid);
    if (!alliance || price <= 0)
        return;
    const auto spent = static_cast<std::int64_t>(buyer.state["spentForGifts"].toNumber()) + price;
    // With 15 spent before and a price of 40 the sum is 55, which reaches 20 and 50, so gift 2 is
    // due. The count then starts again at 0 and the surplus isn't carried over.
    const auto reached =
        std::count_if(std::begin(kPrices), std::end(kPrices), [spent](std::int64_t due) { return spent >= due; });
    buyer.state.set("spentForGifts", reached > 0 ? 0 : spent);
    if (reached > 0)
        give(buyer.server, *alliance, static_cast<int>(reached));
}

int waiting(const Player& player)
{
    const auto& gifts = player.state.read()["gifts"].items();
    return static_cast<int>(
        std::count_if(gifts.begin(), gifts.end(), [](const Value& gift) { return statusOf(gift) == Waiting; }));
}

void sendList(Player& player)
{
    const Alliance& alliance = player.server.alliances().own(player);
    Value list = Value::list();
    for (const Value& gift : held(player).items()) {
        const auto left = static_cast<std::int64_t>(gift["end"].toNumber()) - now();
        // Seconds are rounded up, so a gift with one millisecond left shows 1 and not 0 while it
        // still waits. Expired ones show 0 instead of a negative time.
        list.push(Value::object({{"uid", gift["uid"]},
                                 {"status", statusOf(gift)},
                                 {"time", std::max<std::int64_t>(0, (left + 999) / 1000)},
                                 {"gift", Value::object({{"gid", gift["gid"]}, {"item", gift["item"]}})}}));
    }
    player.send(Protocol::S_ALLIANCE_GIFT_LIST,
                Value::object({{"list", list}, {"glv", alliance.giftLevel}, {"gexp", alliance.giftExperience}}));
}

void open(Player& player, const std::string& uid)
{
    Alliance& alliance = player.server.alliances().own(player);
    const auto gifts = held(player).items();
    const auto gift = std::find_if(gifts.begin(), gifts.end(), [&uid](const Value& one) { return one["uid"].equals(uid); });
    require(gift != gifts.end() && statusOf(*gift) == Waiting, "not_found");
    // Marks the gift in the player's state through a second handle to the same value. From then on
    // its status is Opened, and another attempt is refused above.
    Value(*gift).set("opened", 1);
    std::vector<std::pair<int, int>> items;
    for (const Value& item : (*gift)["item"].items())
        items.emplace_back(item["id"].toInt(), item["num"].toInt());
    player.items.add(items);
    // Read at the level before gain() raises it, so a gift that completes a level still counts by
    // the old one.
    const Value& experience = column(player, (*gift)["gid"].toInt(), "exp", alliance.giftLevel);
    gain(player.tables, alliance, static_cast<std::int64_t>(experience.toNumber()));
    // The others learn the new level; the gift is nobody else's.
    player.server.alliances().tell(alliance, Protocol::S_ALLIANCE_GIFT_LIST,
                                   Value::object({{"del", uid}, {"glv", alliance.giftLevel}, {"gexp", alliance.giftExperience}}));
}

void clear(Player& player, const std::string& uid)
{
    Value gifts = held(player), cleared = Value::list();
    // Goes from the back, so that a removal doesn't shift entries still to be looked at. An empty
    // uid means all gifts, but those that still wait stay in either case.
    for (std::size_t i = gifts.size(); i-- > 0;)
        if ((uid.empty() || gifts[i]["uid"].equals(uid)) && statusOf(gifts[i]) != Waiting) {
            cleared.push(gifts[i]["uid"]);
            gifts.removeAt(i);
        }
    player.send(Protocol::S_ALLIANCE_GIFT_LIST, Value::object({{"clear", cleared}}));
}

} // namespace server::gifts
