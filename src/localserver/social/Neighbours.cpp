/*
 * Makes residents act like company for the players online. A timer calls `look`, which lets one
 * speak in the world or an alliance from time to time and sends each player a friend request now
 * and then. Replies take another way: `expect` puts a wish into the player's state, `waitFor`
 * starts a delay, and `fulfil` carries out the oldest wish. As wishes are part of the state, those
 * of a player who is away stay there until `resume` starts the delay again.
 */
#include "localserver/social/Neighbours.h"

#include <algorithm>
#include <vector>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"
#include "localserver/social/Chats.h"
#include "localserver/social/Friends.h"
#include "localserver/social/PrivateTalks.h"
#include "localserver/social/Rooms.h"
#include "localserver/world/World.h"

namespace server {

namespace {

constexpr double kLook = 5000; // milliseconds between two looks around
constexpr std::int64_t kSecond = 1000, kDay = 86'400 * kSecond, kFirstFriend = 300 * kSecond;
// How many texts there are of each kind, numbered from 1: `chat_world_1` to `chat_world_8`, for
// example. The table `msg` must have them all.
constexpr int kWorldTexts = 8, kAllianceTexts = 4, kAnswers = 5;
constexpr const char* kWishes = "wishes";

} // namespace

void Neighbours::begin()
{
    server_.every(kLook, [this] { look(); });
}

void Neighbours::look()
{
    // With nobody online no time is set either, so a line that is due comes at the first look
    // after somebody arrives.
    const auto online = server_.online();
    if (online.empty())
        return;
    if (now() >= nextLine_) {
        speak(*online[random_() % online.size()]);
        // The pause is 15 to 29 seconds after the first three lines, then 90 to 179. `speak` has
        // counted the new line already.
        const int pause = spoken_ < 4 ? 15 : 90; // the first player finds a talk that has begun
        nextLine_ = now() + (pause + static_cast<int>(random_() % static_cast<unsigned>(pause))) * kSecond;
    }
    for (const Ref<Player>& player : online) {
        // Zero means that no time was set yet. Such a player gets no request now but one in five
        // minutes, and from then on one a day. The next time is set even if nobody could ask.
        const double due = player->state.read()["nextFriend"].toNumber();
        if (due > static_cast<double>(now()))
            continue;
        if (due > 0)
            befriend(*player);
        player->state.set("nextFriend", now() + (due > 0 ? kDay : kFirstFriend));
    }
}

/// None of the last few, so that a talk doesn't repeat itself.
std::string Neighbours::line(const char* kind, int texts)
{
    std::vector<int>& latest = latest_[kind];
    int text = 0;
    do {
        // Half of the numbers at most are remembered, so the loop finds a free one: of 8 texts the
        // last 4 are barred, of 5 the last 2. `texts` must be at least 1.
        text = 1 + static_cast<int>(random_() % static_cast<unsigned>(texts));
    } while (std::ranges::find(latest, text) != latest.end());
    latest.push_back(text);
    if (std::ssize(latest) > texts / 2)
        latest.erase(latest.begin());
    return kind + std::to_string(text);
}

/// One of those who live close by.
std::string Neighbours::neighbourOf(const Player& player)
{
    constexpr std::size_t kNear = 30;
    const Place base = Resident::of(player).base;
    std::vector<std::pair<double, const Resident*>> all;
    // Friends are left out as well as blocked residents, so the choice shrinks as a player makes
    // friends, and may end up empty.
    for (const Resident& resident : locals::all())
        if (!friends::blocks(player, resident.username) && !friends::are(player, resident.username))
            all.emplace_back(distance(resident.base, base), &resident);
    if (all.empty())
        return {};
    const std::size_t near = std::min(kNear, all.size());
    // Only the nearest 30 need to be in front, and one of them is drawn at random.
    std::partial_sort(all.begin(), all.begin() + static_cast<std::ptrdiff_t>(near), all.end());
    return all[random_() % near].second->username;
}

bool Neighbours::speak(Player& player)
{
    std::vector<std::string> allies;
    if (const Alliance* alliance = std::as_const(server_.alliances()).of(player.uid))
        for (const auto& [username, member] : alliance->members)
            if (locals::placeOf(username))
                allies.push_back(username);
    // Every second line goes to the alliance if it has residents; otherwise the world gets it. The
    // count goes up even when nobody speaks.
    if (++spoken_ % 2 == 0 && !allies.empty()) {
        const std::string& ally = allies[random_() % allies.size()];
        chats::say(server_, chats::residentsLine(server_, ally, chats::Legion, line("chat_alliance_", kAllianceTexts)));
        return true;
    }
    const std::string neighbour = neighbourOf(player);
    if (neighbour.empty())
        return false;
    chats::say(server_, chats::residentsLine(server_, neighbour, chats::World, line("chat_world_", kWorldTexts)));
    return true;
}

bool Neighbours::befriend(Player& player)
{
    const std::string neighbour = neighbourOf(player);
    if (neighbour.empty())
        return false;
    // `ask` may quietly drop the request, which still counts as done here.
    friends::ask(server_, neighbour, player.uid);
    return true;
}

void Neighbours::expect(Player& player, Wish wish, const std::string& resident, const std::string& room)
{
    Value wishes = player.list(kWishes);
    for (const Value& known : wishes.items())
        if (known["wish"].toInt() == wish && known["from"].equals(resident))
            return; // one answer for several lines
    wishes.push(Value::object({{"wish", static_cast<int>(wish)}, {"from", resident}, {"room", room}}));
    waitFor(player);
}

// One delay is enough for several wishes, since each one fulfilled leads back here for the next.
void Neighbours::resume(Player& player)
{
    if (!player.state.read()[kWishes].empty())
        waitFor(player);
}

void Neighbours::waitFor(Player& player)
{
    // Between 4 and 11 seconds.
    const std::int64_t pause = (4 + static_cast<int>(random_() % 8)) * kSecond;
    // Keeps the user name and not the player, who is looked up again when the time has come. If he
    // is offline by then, his wishes stay untouched.
    server_.after(static_cast<double>(pause), [this, uid = player.uid] {
        const Ref<Player> player = server_.player(uid);
        if (!player || !player->online() || player->state.read()[kWishes].empty())
            return;
        // Takes the wish that has waited longest, not necessarily the one that started this delay.
        // It leaves the list before it is carried out, so a new wish of the same kind isn't
        // mistaken for it.
        Value wishes = player->list(kWishes);
        const Value wish = wishes[0];
        wishes.removeAt(0);
        fulfil(*player, wish);
        resume(*player);
    });
}

void Neighbours::fulfil(Player& player, const Value& wish)
{
    const std::string from = wish["from"].toText();
    // Things may have changed during the delay. A wish that no longer fits, because of a block or
    // a lost friendship, is dropped without a word.
    if (friends::blocks(player, from))
        return;
    switch (wish["wish"].toInt()) {
    case Friendship: friends::accept(player, from); break;
    case Answer:
        if (friends::are(player, from))
            privateTalks::deliver(player, chats::residentsLine(server_, from, chats::Private, line("chat_answer_", kAnswers)));
        break;
    // Passes the key of a text, not the text itself.
    case RoomAnswer: rooms::answer(server_, wish["room"].toText(), from, line("chat_answer_", kAnswers)); break;
    default: break;
    }
}

} // namespace server
