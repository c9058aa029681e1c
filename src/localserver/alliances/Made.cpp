/*
 * Builds the starting alliances by grouping residents into square regions and giving each
 * inhabited region one alliance. Name, tag and id follow from the region's column and row, while
 * the other traits come from draws on its place. Members are then ranked by power, and the
 * storehouse is furnished last.
 */
#include "localserver/alliances/Made.h"

#include <algorithm>
#include <cctype>
#include <iterator>

#include "localserver/rules/Tables.h"
#include "localserver/world/Land.h"
#include "localserver/world/Resident.h"

namespace server {

namespace {

/// Each region has an alliance, named after its column and its row. The tag is unique as well: "IRH".
constexpr int kRegion = 64;
// Tags take two letters from here and one from the second list. Ids are made from the tags, so the
// first two letters here and the initials there must stay distinct.
constexpr const char* kFirst[] = {"Iron", "Last", "Crow", "Salt", "Winter", "Rust", "Night", "Green"};
constexpr const char* kSecond[] = {"Harbor", "Lamp", "Road", "Market", "Orchard", "Valley", "Bridge", "Dam"};
static_assert(std::size(kFirst) == Place::kSize / kRegion && std::size(kSecond) == Place::kSize / kRegion);

constexpr const char* kNotices[] = {"", "alliance_notice_1", "alliance_notice_2", "alliance_notice_3"};

constexpr std::size_t kRanks[] = {1, 2, 5, 10}; // how many hold ranks 5, 4, 3 and 2

// The remainder keeps the index within the table whatever was drawn. An empty table gives id 1.
int rowOf(const Tables& tables, const char* table, unsigned number)
{
    const auto& rows = tables.rows(table);
    return rows.empty() ? 1 : rows[number % rows.size()]["id"].toInt();
}

Alliance allianceOf(const Tables& tables, const Place& region)
{
    const std::string first = kFirst[region.x / kRegion], second = kSecond[region.y / kRegion];
    Alliance alliance;
    alliance.name = first + " " + second;
    for (const char letter : first.substr(0, 2) + second[0])
        alliance.tag += static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    alliance.id = "made-" + alliance.tag;
    alliance.flag = rowOf(tables, "flag", land::chance(region, 22));
    alliance.language = rowOf(tables, "language", land::chance(region, 23));
    // The notice is looked up in the alliance's language, so the language must be chosen before.
    if (const std::string notice = kNotices[land::chance(region, 21) % std::size(kNotices)]; !notice.empty())
        alliance.notice = tables.note(notice, tables.row("language", alliance.language)["languageTip"].toText());
    alliance.byApplication = land::chance(region, 24) % 3 == 0;
    alliance.giftLevel = 1 + static_cast<int>(land::chance(region, 25) % 4);
    return alliance;
}

/// The strongest lead.
void enlist(Alliance& alliance, std::vector<const Resident*> residents)
{
    // Stable, so that residents of equal power keep their order and the ranks come out the same
    // each time.
    std::stable_sort(residents.begin(), residents.end(), [](const auto* a, const auto* b) { return a->power > b->power; });
    // Leaves at least five places free for others to join.
    residents.resize(std::min(residents.size(), Alliance::kMostMembers - 5));
    int rank = kLeader;
    std::size_t places = kRanks[0];
    for (const Resident* resident : residents) {
        const int contribution = 20 * rank + static_cast<int>(land::chance(resident->base, 26) % 300);
        alliance.members[resident->username] = {.rank = rank, .contribution = contribution};
        alliance.contribution += contribution;
        // Places count down within a rank. The first resident leads, the next 2 get rank 4, then 5
        // get rank 3 and 10 get rank 2; from the 19th on all stay at the lowest rank. The check on
        // the new rank keeps the index within the table.
        if (--places == 0 && rank > kLowestRank)
            places = --rank > kLowestRank ? kRanks[kLeader - rank] : residents.size();
    }
}

} // namespace

std::vector<Alliance> madeAlliances(const Tables& tables)
{
    std::map<int, std::vector<const Resident*>> regions;
    // About three in four residents join. Dividing and multiplying again rounds down to the
    // region's corner: x = 130 becomes 128. A region where nobody joins gets no alliance.
    for (const Resident& resident : locals::all())
        if (land::chance(resident.base, 6) % 4 != 0) // some keep to themselves
            regions[Place{resident.base.x / kRegion * kRegion, resident.base.y / kRegion * kRegion}.id()].push_back(&resident);
    std::vector<Alliance> alliances;
    for (auto& [region, residents] : regions) {
        alliances.push_back(allianceOf(tables, Place::of(region)));
        enlist(alliances.back(), std::move(residents));
        storehouse::furnish(tables, alliances.back(), land::chance(Place::of(region), 27));
    }
    return alliances;
}

} // namespace server
