/*
 * Gathers quads into one growing vertex array and splits them into runs that share a state and at
 * most four pages. Quads come in through `quad`, `add` or `take`; `prepare` makes room and picks
 * the run when the page or state has changed, and otherwise the last kind is used again. `coverOf`
 * and `fills` search the list for opaque quads, and `takeWithin` makes a smaller list from a whole
 * one. Vertices come in fours, in order around the quad, and all stepping by four rests on that.
 */
#include "runtime/display/DrawList.h"

#include <algorithm>
#include <cmath>

namespace rt {

void DrawList::clear()
{
    size_ = 0;
    runs_.clear();
    matrices_.clear();
    // No page has this address, and null means colour alone, so the next quad can't pass `ready`
    // and has to go through `choosePage`. The vertex memory stays for reuse.
    lastPage_ = unknown();
    matrix_ = kNoMatrix;
    opaque_ = false;
}

void DrawList::setState(int matrix, bool opaque)
{
    if (matrix == matrix_ && opaque == opaque_)
        return;
    // No run is opened here: the next quad finds its page unknown, and `choosePage` then compares
    // the states. A state that gets no quads thus leaves no run behind.
    lastPage_ = unknown();
    matrix_ = matrix;
    opaque_ = opaque;
}

int DrawList::addMatrix(const ColorMatrix& matrix)
{
    // Rows of a list are often grey for the same reason.
    const auto same = std::find(matrices_.begin(), matrices_.end(), matrix);
    if (same != matrices_.end())
        return static_cast<int>(same - matrices_.begin());
    matrices_.push_back(matrix);
    return static_cast<int>(matrices_.size()) - 1;
}

void DrawList::choosePage(TexturePage* page, bool large)
{
    if (runs_.empty() || runs_.back().matrix != matrix_ || runs_.back().opaque != opaque_)
        runs_.push_back({size_, matrix_, opaque_});
    lastPage_ = page;
    lastKind_ = Vertex::kPlain;
    if (!page)
        return;

    const auto& pages = runs_.back().pages;
    auto unit = static_cast<std::size_t>(std::find(pages.begin(), pages.begin() + runs_.back().pageCount, page) - pages.begin());
    const bool known = unit < static_cast<std::size_t>(runs_.back().pageCount);
    // A large quad wants a run with no page but its own: where only A is held, B opens a new run
    // and A does not. A small quad only keeps out of a large run of another page. `unit` equals
    // `kUnits` when all four places are taken by others.
    const bool alone = large ? runs_.back().pageCount > (known ? 1 : 0) : runs_.back().large && !known;
    if (alone || unit == std::size_t{kUnits}) {
        runs_.push_back({size_, matrix_, opaque_});
        unit = 0;
    }
    // Fetched anew, because `push_back` may have moved the runs.
    Run& run = runs_.back();
    run.large |= large;
    if (unit == static_cast<std::size_t>(run.pageCount)) {
        run.pages[unit] = page;
        ++run.pageCount;
    }
    lastKind_ = static_cast<std::uint32_t>(unit);
}

void DrawList::prepare(TexturePage* page, double area)
{
    if (page != lastPage_)
        choosePage(page, largeAlone && std::abs(area) > kLarge);
    reserve(size_ + 4);
}

void DrawList::reserve(std::size_t vertices)
{
    if (vertices <= capacity_)
        return;
    // 0 grows to 4096, and 4096 to 8192 when 4100 are wanted. Pointers that `quad` gave out before
    // end here.
    capacity_ = std::max<std::size_t>({capacity_ * 2, vertices, 4096});
    auto larger = std::make_unique_for_overwrite<Vertex[]>(capacity_);
    std::copy_n(vertices_.get(), size_, larger.get());
    vertices_ = std::move(larger);
}

void DrawList::take(const DrawList& from, std::size_t first, std::size_t last)
{
    constexpr std::uint32_t kUnit = (1U << Vertex::kSerialShift) - 1;
    std::size_t run = 0;
    while (first < last) {
        while (from.endOf(run) <= first)
            ++run;
        const std::size_t end = std::min(last, from.endOf(run));
        const Vertex* const quad = &from.vertices_[first];
        const std::uint32_t unit = quad->kind & kUnit;
        std::size_t next = first + 4;
        while (next < end && (from.vertices_[next].kind & kUnit) == unit)
            next += 4;

        TexturePage* const page = unit == Vertex::kPlain ? nullptr : from.runs_[run].pages[unit].get();
        prepare(page, static_cast<double>(quad[2].x - quad[0].x) * (quad[2].y - quad[0].y));
        reserve(size_ + next - first);
        std::copy_n(quad, next - first, &vertices_[size_]);
        // The page may sit at another unit in this list, so the low half is rewritten while the
        // serial in the upper half stays.
        if (unit != lastKind_)
            for (std::size_t i = size_; i < size_ + next - first; ++i)
                vertices_[i].kind = (vertices_[i].kind & ~kUnit) | lastKind_;
        size_ += next - first;
        first = next;
    }
}

/// What an upright quad covers; nothing for others.
static Rect uprightArea(const Vertex* from)
{
    const Vertex* to = from + 2;
    const bool upright = from[1].x == to->x && from[1].y == from->y && from[3].x == from->x && from[3].y == to->y;
    return upright ? Rect{from->x, from->y, to->x - from->x, to->y - from->y} : Rect{};
}

DrawList::Cover DrawList::coverOf(const Rect& box) const
{
    constexpr double kWorth = 0.1;
    const auto mixed = std::find_if(runs_.begin(), runs_.end(), [](const Run& run) { return !run.opaque; });
    // Goes back from the last run to the first one in the list that blends; when none blends, it
    // looks at nothing. In a box of 100 x 100, a cover must exceed 1000.
    for (std::size_t run = runs_.size(); run-- > static_cast<std::size_t>(mixed - runs_.begin());)
        for (std::size_t at = endOf(run); runs_[run].opaque && at > runs_[run].first; at -= 4)
            if (const Rect area = uprightArea(&vertices_[at - 4]).intersected(box); area.area() > kWorth * box.area())
                return {at - 4, area};
    return {};
}

bool DrawList::fills(const Rect& box) const
{
    for (std::size_t run = 0; run < runs_.size(); ++run)
        for (std::size_t at = runs_[run].first; runs_[run].opaque && at < endOf(run); at += 4)
            if (uprightArea(&vertices_[at]).intersected(box) == box)
                return true;
    return false;
}

void DrawList::takeWithin(const DrawList& all, const Rect& box, std::size_t from, std::size_t to)
{
    clear();
    reserve(all.size_);
    matrices_ = all.matrices_;
    const auto left = static_cast<float>(box.x), top = static_cast<float>(box.y);
    const auto right = static_cast<float>(box.right()), bottom = static_cast<float>(box.bottom());
    for (std::size_t i = 0; i < all.runs_.size(); ++i) {
        const std::size_t first = size_;
        for (std::size_t at = std::max(from, all.runs_[i].first); at < std::min(to, all.endOf(i)); at += 4) {
            const Vertex* q = &all.vertices_[at];
            // Left out only when all four corners lie beyond the same side, so a turned quad near
            // a corner of the box may stay though it isn't seen.
            const bool outside = (q[0].x < left && q[1].x < left && q[2].x < left && q[3].x < left) ||
                                 (q[0].x > right && q[1].x > right && q[2].x > right && q[3].x > right) ||
                                 (q[0].y < top && q[1].y < top && q[2].y < top && q[3].y < top) ||
                                 (q[0].y > bottom && q[1].y > bottom && q[2].y > bottom && q[3].y > bottom);
            if (outside)
                continue;
            std::copy_n(q, 4, &vertices_[size_]);
            size_ += 4;
        }
        if (size_ == first)
            continue;
        runs_.push_back(all.runs_[i]);
        // Pages and matrix number are carried over as they were, so the kinds copied with the
        // vertices still hold; only the start has moved.
        runs_.back().first = first;
    }
}

} // namespace rt
