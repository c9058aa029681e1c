#include "runtime/display/Damage.h"

#include <algorithm>
#include <cstddef>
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

/// Reads the quads of a list one after the other, with the run that each belongs to.
class Quads {
public:
    explicit Quads(const DrawList& list) : list_(list) {}

    std::size_t left() const { return (list_.size() - at_) / 4; }
    const Vertex* corners(std::size_t ahead = 0) const { return list_.vertices() + at_ + ahead * 4; }
    void next()
    {
        at_ += 4;
        while (run_ + 1 < list_.runs().size() && list_.endOf(run_) <= at_)
            ++run_;
    }
    /// Whether the next quad of both looks the same.
    bool sameAs(const Quads& other) const { return samePlace(corners(), other.corners()) && sameRun(other); }
    /// Whether it may be the same as one that comes later in the other list.
    bool mayBe(const Quads& other, std::size_t ahead) const { return samePlace(corners(), other.corners(ahead)); }

private:
    static constexpr std::uint32_t kSerial = ~0U << Vertex::kSerialShift;

    static bool samePlace(const Vertex* one, const Vertex* other)
    {
        for (int i = 0; i < 4; ++i)
            if (std::memcmp(&one[i], &other[i], offsetof(Vertex, kind)) != 0 || ((one[i].kind ^ other[i].kind) & kSerial))
                return false;
        return true;
    }
    bool sameRun(const Quads& other) const
    {
        const DrawList::Run &one = list_.runs()[run_], &two = other.list_.runs()[other.run_];
        const bool plain = one.matrix == DrawList::kNoMatrix || two.matrix == DrawList::kNoMatrix;
        return page() == other.page() && one.opaque == two.opaque &&
               (plain ? one.matrix == two.matrix : list_.matrix(one.matrix) == other.list_.matrix(two.matrix));
    }
    const TexturePage* page() const
    {
        const std::uint32_t unit = corners()->kind & ~kSerial;
        return unit == Vertex::kPlain ? nullptr : list_.runs()[run_].pages[unit].get();
    }

    const DrawList& list_;
    std::size_t at_ = 0, run_ = 0;
};

/// How many quads of `from` to leave out until its next one is the next of `to`; 0 if that isn't soon.
std::size_t gapBefore(const Quads& to, const Quads& from)
{
    constexpr std::size_t kFarthest = 24;
    for (std::size_t gap = 1; gap <= std::min(kFarthest, from.left() - 1); ++gap)
        if (to.mayBe(from, gap))
            return gap;
    return 0;
}

/// For lists with other quads or runs, as when a text gets a letter more or a place on another page: boxes around all that
/// isn't in both. What is in both is drawn in the same order.
std::vector<Rect> damageBetweenOthers(const DrawList& before, const DrawList& after, const Rect& everything)
{
    constexpr int kMostChanges = 400;
    std::vector<Rect> boxes;
    Quads old(before), now(after);
    int changes = 0;
    const auto drop = [&](Quads& quads, std::size_t count) {
        for (; count > 0; --count, ++changes, quads.next())
            addBox(boxes, boxAround(quads.corners()));
    };
    while (old.left() && now.left()) {
        if (old.sameAs(now)) {
            old.next();
            now.next();
        } else if (changes > kMostChanges) {
            return {everything};
        } else if (const std::size_t added = gapBefore(old, now)) {
            drop(now, added);
        } else if (const std::size_t removed = gapBefore(now, old)) {
            drop(old, removed);
        } else {
            drop(old, 1);
            drop(now, 1);
        }
    }
    if (old.left() + now.left() > kMostChanges)
        return {everything};
    drop(old, old.left());
    drop(now, now.left());
    return boxes;
}

} // namespace

std::vector<Rect> damageBetween(const DrawList& before, const DrawList& after, const Rect& everything)
{
    if (!sameRuns(before, after))
        return damageBetweenOthers(before, after, everything);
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
