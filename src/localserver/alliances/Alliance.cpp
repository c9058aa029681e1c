/*
 * Turns an alliance and its help requests into a Value for the storage and back, and answers
 * simple questions about its members. Both directions use the same keys, so a field added to one
 * has to be added to the other. The id is not part of the saved value; restored gets it from its
 * caller.
 */
#include "localserver/alliances/Alliance.h"

#include <algorithm>

namespace server {

namespace {

Value savedOf(const HelpRequest& request)
{
    Value helpers = Value::list();
    for (const std::string& helper : request.helpers)
        helpers.push(helper);
    return Value::object({{"username", request.username},
                          {"type", request.type},
                          {"id", request.id},
                          {"building", request.building},
                          {"level", request.level},
                          {"most", request.most},
                          {"end", request.end},
                          {"helpers", helpers}});
}

HelpRequest requestOf(const Value& saved)
{
    // Filled by position, so the order has to follow the declaration of HelpRequest. `end` has 64
    // bits and is therefore read as a number, not with toInt.
    HelpRequest request{saved["username"].toText(),
                        saved["type"].toInt(),
                        saved["id"].toInt(),
                        saved["building"].toInt(),
                        saved["level"].toInt(),
                        saved["most"].toInt(),
                        static_cast<std::int64_t>(saved["end"].toNumber()),
                        {}};
    for (const Value& helper : saved["helpers"].items())
        request.helpers.insert(helper.toText());
    return request;
}

} // namespace

// Since 0 stands for a stranger, a member has to hold at least kLowestRank, or he would be taken
// for one.
int Alliance::rankOf(const std::string& username) const
{
    const auto member = members.find(username);
    return member == members.end() ? 0 : member->second.rank;
}

// Scans in the order of usernames and takes the first with kLeader; the result is empty when
// nobody holds that rank.
std::string Alliance::leader() const
{
    const auto found =
        std::find_if(members.begin(), members.end(), [](const auto& member) { return member.second.rank == kLeader; });
    return found == members.end() ? "" : found->first;
}

bool Alliance::hasApplied(const std::string& username) const
{
    return std::find(applicants.begin(), applicants.end(), username) != applicants.end();
}

Value Alliance::saved() const
{
    // Members are spread over three objects with the username as key: rank, contribution and time
    // of joining. `role` and `power` are left out, so after a restore they are back at their
    // defaults.
    Value ranks = Value::object(), merits = Value::object(), joined = Value::object(), applied = Value::list(),
          asked = Value::list();
    for (const auto& [username, member] : members) {
        // The rank is written for each member, even without merits or a time, because restored
        // takes the list of members from here. With no members the object is empty, which
        // Alliances reads as disbanded.
        ranks.set(username, member.rank);
        // Zeros are left out here and for `joined`; restored looks up each member in both and
        // counts on a missing name to read as 0.
        if (member.contribution > 0)
            merits.set(username, member.contribution);
        if (member.joined > 0)
            joined.set(username, member.joined);
    }
    for (const std::string& username : applicants)
        applied.push(username);
    for (const HelpRequest& request : requests)
        asked.push(savedOf(request));
    return Value::object({{"name", name},
                          {"tag", tag},
                          {"notice", notice},
                          {"flag", flag},
                          {"language", language},
                          {"byApplication", byApplication},
                          {"giftLevel", giftLevel},
                          {"giftExperience", giftExperience},
                          {"contribution", contribution},
                          {"members", ranks},
                          {"merits", merits},
                          {"joined", joined},
                          {"applicants", applied},
                          {"requests", asked},
                          {"store", store.saved()}});
}

Alliance Alliance::restored(const std::string& id, const Value& saved)
{
    Alliance alliance;
    alliance.id = id;
    alliance.name = saved["name"].toText();
    alliance.tag = saved["tag"].toText();
    alliance.notice = saved["notice"].toText();
    alliance.flag = saved["flag"].toInt();
    alliance.language = saved["language"].toInt();
    alliance.byApplication = saved["byApplication"].toFlag();
    // At least 1, so a stored value without a usable level still starts at the first one.
    alliance.giftLevel = std::max(1, saved["giftLevel"].toInt());
    alliance.giftExperience = static_cast<std::int64_t>(saved["giftExperience"].toNumber());
    alliance.contribution = saved["contribution"].toInt();
    const Value& ranks = saved["members"];
    // Only names in `members` become members; one that stands in `merits` or `joined` alone is
    // dropped.
    for (std::size_t i = 0; i < ranks.size(); ++i)
        alliance.members[std::string(ranks.keyAt(i))] = {
            .rank = ranks.valueAt(i).toInt(),
            .contribution = saved["merits"][ranks.keyAt(i)].toInt(),
            .joined = static_cast<std::int64_t>(saved["joined"][ranks.keyAt(i)].toNumber())};
    alliance.store = Storehouse::restored(saved["store"]);
    for (const Value& username : saved["applicants"].items())
        alliance.applicants.push_back(username.toText());
    for (const Value& request : saved["requests"].items())
        alliance.requests.push_back(requestOf(request));
    return alliance;
}

} // namespace server
