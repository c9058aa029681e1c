#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "localserver/Using.h"
#include "localserver/alliances/Storehouse.h"

namespace server {

/// Ranks are the rows of the table `alliancePower`.
inline constexpr int kLowestRank = 1;
inline constexpr int kLeader = 5;

/// A member's wish for help with a job that runs at his base. There is one for each kind of job.
struct HelpRequest {
    std::string username;
    int type = 0;         ///< 1 building, 2 research, 9 healing
    int id = 0;           ///< plot, research or healing
    int building = 0;     ///< the type of what stands on the plot
    int level = 0;        ///< to be reached
    int most = 0;         ///< helps that it can get
    std::int64_t end = 0; ///< when the job of a resident is done, in milliseconds
    std::set<std::string> helpers;

    bool isOf(const std::string& who, int kind) const { return username == who && type == kind; }
};

/// Players and residents who stand together.
struct Alliance {
    static constexpr std::size_t kMostMembers = 100;

    struct Member {
        int rank = kLowestRank;
        int contribution = 0;    ///< that he has earned here
        std::int64_t joined = 0; ///< milliseconds; 0 for who was there from the beginning of the world
        /// As the others were last told.
        std::string role;
        double power = 0;
    };

    std::string id, name, tag, notice;
    int flag = 1, language = 1;
    bool byApplication = false;
    int giftLevel = 1;
    std::int64_t giftExperience = 0; ///< since that level was reached
    int contribution = 0;            ///< that members have earned and nobody has spent
    std::map<std::string, Member> members;
    std::vector<std::string> applicants;
    std::vector<HelpRequest> requests;
    Storehouse store;

    int rankOf(const std::string& username) const; ///< 0 for a stranger
    std::string leader() const;
    bool isFull() const { return members.size() >= kMostMembers; }
    bool hasApplied(const std::string& username) const;

    Value saved() const;
    static Alliance restored(const std::string& id, const Value& saved);
};

} // namespace server
