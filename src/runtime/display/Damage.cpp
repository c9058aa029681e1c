#include "runtime/display/Damage.h"

#include <algorithm>
#include <cstring>

namespace rt {
namespace {

constexpr std::size_t kMostBoxes = 6;

bool sameRuns(const DrawList& a, const DrawList& b)
{
    if (a.size() != b.size() || a.runs().size() != b.runs().size())
        return false;
    return std::equal(
        a.runs().begin(), a.runs().end(), b.runs().begin(), [&](const DrawList::Run& one, const DrawList::Run& other) {
            const bool sameColors = one.matrix == other.matrix &&
                                    (one.matrix == DrawList::kNoMatrix || a.matrix(one.matrix) == b.matrix(other.matrix));
            return sameColors && one.first == other.first && one.opaque == other.opaque && one.pages == other.pages;
        });
}

Rect boxAround(const Vertex* corners)
{
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    return {left, top, static_cast<double>(right) - left, static_cast<double>(bottom) - top};
}

/// Joins the box with the one where that costs least, unless it is better off alone.
void addBox(std::vector<Rect>& boxes, const Rect& box)
{
    if (box.empty())
        return;
    const auto cost = [&](const Rect& other) { return other.united(box).area() - other.area() - box.area(); };
    const auto nearest =
        std::min_element(boxes.begin(), boxes.end(), [&](const Rect& a, const Rect& b) { return cost(a) < cost(b); });
    if (nearest != boxes.end() && (boxes.size() == kMostBoxes || cost(*nearest) <= 0))
        *nearest = nearest->united(box);
    else
        boxes.push_back(box);
}

} // namespace

std::vector<Rect> damageBetween(const DrawList& before, const DrawList& after, const Rect& everything)
{
    if (!sameRuns(before, after))
        return {everything};
    std::vector<Rect> boxes;
    for (std::size_t quad = 0; quad < after.size(); quad += 4) {
        const Vertex *old = before.vertices() + quad, *now = after.vertices() + quad;
        if (std::memcmp(old, now, 4 * sizeof(Vertex)) == 0)
            continue;
        addBox(boxes, boxAround(old));
        addBox(boxes, boxAround(now));
    }
    return boxes;
}

} // namespace rt
