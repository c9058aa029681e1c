/*
 * Lets players found, find, join and apply to alliances. Names and tags go through the same tests
 * twice: when the client asks whether one is good, which reserves nothing, and again when the
 * alliance is founded. Lists are built in one way for searches and recommendations: listed filters
 * and ranks, sendList cuts out a page and rowOf writes each row. Changes of membership itself are
 * left to the membership functions, which are called once the checks here have passed.
 */
#include "localserver/alliances/Alliances.h"

#include <algorithm>
#include <tuple>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Membership.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/world/World.h"
#include "protocol/Alliance.h"
#include "rules/Limits.h"
#include "rules/Names.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

// The shortest length is held against the visible text, the longest against the text as it was
// sent.
constexpr std::size_t kShortestName = 3, kLongestName = 20, kTagLength = 3;
constexpr std::size_t kRecommended = 10;

/// Digits and letters, of any language.
bool isAlphanumeric(char byte)
{
    // A plain char may be signed, and bytes from 0x80 would then be negative and fail each
    // comparison. Such bytes make up the characters of UTF-8 beyond ASCII, so these pass whole.
    const auto code = static_cast<unsigned char>(byte);
    return code >= 0x80 || (code >= '0' && code <= '9') || (code >= 'a' && code <= 'z') || (code >= 'A' && code <= 'Z');
}

/// Marks that nobody sees make no name, and blanks of other kinds are blanks.
bool isName(const std::string& text)
{
    // Measured without the hidden marks, so that they can't pad a short name: two letters and a
    // mark are still too short. The blanks are tested in both forms, since blanks may look
    // different once the text is reduced to what is seen.
    const std::string seen = names::seen(text);
    return rt::text::length(seen) >= kShortestName && rt::text::length(text) <= kLongestName && rules::hasSingleBlanks(text) &&
           rules::hasSingleBlanks(seen) &&
           std::all_of(text.begin(), text.end(), [](char byte) { return byte == ' ' || isAlphanumeric(byte); });
}

bool isTag(const std::string& text)
{
    // Both forms must have the full length, so a hidden mark can neither stand in for a letter nor
    // come on top of three.
    const std::string seen = names::seen(text);
    return rt::text::length(text) == kTagLength && rt::text::length(seen) == kTagLength &&
           std::all_of(seen.begin(), seen.end(), &isAlphanumeric);
}

/// Whether an alliance is called that, or nearly.
bool isTaken(const Player& player, std::string Alliance::*field, const std::string& text)
{
    // The field is a pointer to a member, so one scan over all alliances serves for names and for
    // tags.
    const auto& all = player.server.alliances().all();
    return std::any_of(all.begin(), all.end(), [&](const auto& held) { return names::alike(held.second.*field, text); });
}

void checkName(Player& player, const Value& request)
{
    const std::string name = request["name"].toText();
    // A bad or taken name is answered with 0, not refused, as the client only asks.
    const bool good = isName(name) && !isTaken(player, &Alliance::name, name);
    player.send(Protocol::S_ALLIANCE_NAME, Value::object({{"n", good ? 1 : 0}}));
}

void checkTag(Player& player, const Value& request)
{
    const std::string tag = request["sname"].toText();
    const bool good = isTag(tag) && !isTaken(player, &Alliance::tag, tag);
    player.send(Protocol::S_ALLIANCE_TAG, Value::object({{"n", good ? 1 : 0}}));
}

void requireNoAlliance(const Player& player) { require(!player.server.alliances().of(player.uid), "already_in_alliance"); }

void found(Player& player, const Value& request)
{
    // All checks come before membership::found, so a refused request leaves nothing behind.
    requireNoAlliance(player);
    require(player.city.highestLevel(MeetingHall) >= rules::kLeadersHall, "condition_not_met");
    Alliance alliance;
    alliance.name = request["name"].toText();
    alliance.tag = request["sname"].toText();
    alliance.flag = request["symbolId"].toInt();
    alliance.language = request["languageId"].toInt();
    alliance.byApplication = request["lSet"].toInt() == 1;
    // The client may have skipped checkName and checkTag, or another alliance may have taken the
    // name since then.
    require(isName(alliance.name) && isTag(alliance.tag), "name_invalid");
    require(!isTaken(player, &Alliance::name, alliance.name) && !isTaken(player, &Alliance::tag, alliance.tag), "name_taken");
    // Flag and language are kept as bare numbers and looked up later, as rowOf does with the flag,
    // so both must have a row.
    require(!player.tables.row("flag", alliance.flag).isNull() && !player.tables.row("language", alliance.language).isNull(),
            "not_possible");
    membership::found(player, std::move(alliance));
}

/// One that somebody may join.
Alliance& named(Player& player, const Value& request)
{
    // Shared by join and apply. The order matters: the pointer must be known to be set before
    // isFull is asked.
    requireNoAlliance(player);
    Alliance* alliance = player.server.alliances().find(request["uid"].toText());
    require(alliance, "not_found");
    require(!alliance->isFull(), "alliance_full");
    return *alliance;
}

void join(Player& player, const Value& request)
{
    Alliance& alliance = named(player, request);
    require(!alliance.byApplication, "not_allowed");
    membership::enter(player.server, alliance, player.uid);
}

void apply(Player& player, const Value& request)
{
    Alliance& alliance = named(player, request);
    // No S_ADD_APPLICATION_OK is sent in this case, since the player is a member at once and
    // nothing waits for approval.
    if (!alliance.byApplication) // it was opened meanwhile
        return membership::enter(player.server, alliance, player.uid);
    membership::apply(player.server, alliance, player.uid);
    player.send(Protocol::S_ADD_APPLICATION_OK, Value::object());
}

// One alliance with what it is ranked by, worked out once before the sorting. The pointer leads
// into the server's own alliances, so a Listed is for use within one request.
struct Listed {
    const Alliance* alliance;
    bool speaks;  ///< the reader's language
    int quarters; ///< quarters of an hour that a march to its leader takes
    double power;
};

/// Those that fit: first those who speak the reader's language, of them the near ones, since allies help each other with
/// troops, then the strongest.
template <class Fits> std::vector<Listed> listed(Player& player, int language, Fits fits)
{
    // The distance that counts as one quarter of an hour. The division is cut to a whole number:
    // 59 tiles give 0, 60 give 1 and 130 give 2, so small differences in distance don't outweigh
    // power.
    constexpr double kNear = 60; // tiles
    const Place home = Resident::of(player).base;
    std::vector<Listed> found;
    for (const auto& [id, alliance] : player.server.alliances().all())
        if (fits(alliance)) {
            // A leader who isn't found in the world counts as living at the base of a default
            // Resident.
            const Place there = player.server.world().resident(alliance.leader()).value_or(Resident{}).base;
            found.push_back({&alliance, alliance.language == language, static_cast<int>(distance(home, there) / kNear),
                             membership::power(player.server, alliance)});
        }
    std::stable_sort(found.begin(), found.end(), [](const Listed& a, const Listed& b) {
        // The larger tuple comes first, so quarters are negated to put the near ones ahead. With
        // the same language, 0 quarters and power 100 beat 1 quarter and power 900. Equal ones
        // keep the order of the alliances.
        return std::tuple(a.speaks, -a.quarters, a.power) > std::tuple(b.speaks, -b.quarters, b.power);
    });
    return found;
}

Value rowOf(Player& player, const Listed& listed)
{
    // Here symbolId carries the language, as in the requests for lists; the flag goes out as icon.
    // In the request that founds an alliance, symbolId is the flag.
    const Alliance& alliance = *listed.alliance;
    return Value::object({{"uid", alliance.id},
                          {"icon", player.tables.row("flag", alliance.flag)["icon"].toInt()},
                          {"sname", alliance.tag},
                          {"name", alliance.name},
                          {"leader", player.server.world().resident(alliance.leader()).value_or(Resident{}).role},
                          {"notice", alliance.notice},
                          {"member", alliance.members.size()},
                          {"maxMember", Alliance::kMostMembers},
                          {"glv", alliance.giftLevel},
                          {"symbolId", alliance.language},
                          {"power", listed.power},
                          {"lSet", alliance.byApplication ? 1 : 0}});
}

void sendList(Player& player, const std::vector<Listed>& found, std::size_t from, std::size_t count)
{
    Value rows = Value::list();
    // A page past the end gives no rows. The num sent below counts all that were found, not the
    // rows of this page.
    for (std::size_t i = from; i < std::min(found.size(), from + count); ++i)
        rows.push(rowOf(player, found[i]));
    player.send(Protocol::S_ALLIANCE_LIST, Value::object({{"legions", rows}, {"num", found.size()}}));
}

void getList(Player& player, const Value& request)
{
    const std::string wanted = names::seen(request["name"].toText());
    const auto found = listed(player, request["symbolId"].toInt(), [&wanted](const Alliance& alliance) {
        // Tag and name are searched as one text, so "[abc]" finds a tag and a part of a name works
        // too. A search text that comes out empty is found in each. Full alliances are listed as
        // well, unlike in recommend.
        return names::seen("[" + alliance.tag + "]" + alliance.name).find(wanted) != std::string::npos;
    });
    // The limits keep the page from starting below zero and a single answer from growing large.
    // Page 3 with size 20 starts at row 40.
    const auto size = static_cast<std::size_t>(std::clamp(request["size"].toInt(), 1, 50));
    const auto page = static_cast<std::size_t>(std::clamp(request["num"].toInt(), 1, 1'000'000));
    sendList(player, found, (page - 1) * size, size);
}

void recommend(Player& player, const Value& request)
{
    auto found = listed(player, request["symbolId"].toInt(), [](const Alliance& alliance) { return !alliance.isFull(); });
    // Cut before sending, so that num also tells at most kRecommended.
    found.resize(std::min(found.size(), kRecommended));
    sendList(player, found, 0, kRecommended);
}

void getHome(Player& player, const Value&)
{
    const Alliance& alliance = player.server.alliances().own(player);
    player.send(Protocol::S_ALLIANCE_INFO, Value::object({{"legion", membership::info(player, alliance)}}));
}

void prepare(Player& player)
{
    // Kept in seconds, while now() counts milliseconds.
    player.state.set("login", now() / 1000);
    membership::align(player);
}

void countApplicants(Player& player, Value& badges)
{
    const Alliances& alliances = player.server.alliances();
    const Alliance* alliance = std::as_const(alliances).of(player.uid);
    // Only a rank with the right to approve sees how many wait; for others the badge is 0.
    const bool approves = alliance && alliances.may(alliance->rankOf(player.uid), "alliance_Approve");
    badges.set("apply", approves ? alliance->applicants.size() : 0);
}

void login(Player& player)
{
    if (const Alliance* alliance = player.server.alliances().of(player.uid))
        membership::sendPeople(player, *alliance);
}

} // namespace

void allianceHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.inBadges(&countApplicants);
    table.afterRequest(&membership::refresh);
    table.on(Protocol::C_CHECK_ALLIANCE_NAME, &checkName);
    table.on(Protocol::C_CHECK_ALLIANCE_TAG, &checkTag);
    table.on(Protocol::C_CREATE_ALLIANCE, &found);
    table.on(Protocol::C_JOIN_ALLIANCE, &join);
    table.on(Protocol::C_ADD_APPLICATION, &apply);
    table.on(Protocol::C_ALLIANCE_LIST, &getList);
    table.on(Protocol::C_GET_RECOMMEND_ALLIANCES, &recommend);
    table.on(Protocol::C_ALLIANCE_INFO, &getHome);
}

} // namespace server
