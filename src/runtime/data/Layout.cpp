/*
 * Manages lists of keys that several objects can share, and finds a key's slot in them. LayoutRef
 * counts the users of a Layout: append and remove change it in place for a single user and
 * otherwise move to another one. A removed key keeps its slot, noted in gaps_, until closeGaps
 * moves the rest together. Both changes give a layout a new id, so that an id doesn't stand for
 * two sets of keys across them.
 */
#include "runtime/data/Layout.h"

#include <algorithm>
#include <atomic>
#include <functional>

namespace rt {

namespace {
constexpr std::size_t kSearched = 8; // up to here comparing beats hashing
constexpr std::size_t kRow = 64;     // objects with more keys are dictionaries; each has its own layout
// Table entries are 0 for free, the slot plus one for a key, or this mark, which a search must
// pass over without stopping.
constexpr std::uint32_t kRemoved = ~std::uint32_t{0};

std::size_t hashOf(std::string_view key) { return std::hash<std::string_view>{}(key); }

std::uint64_t nextId()
{
    static std::atomic<std::uint64_t> last{0}; // documents are read on workers too
    // Relaxed order is enough, as the ids only have to differ and no other data depends on them.
    return last.fetch_add(1, std::memory_order_relaxed) + 1;
}
} // namespace

Layout::Layout(std::vector<std::string> keys, std::vector<std::uint32_t> gaps)
    : id_(nextId()), keys_(std::move(keys)), gaps_(std::move(gaps))
{
    index();
}

std::size_t Layout::slotBeyondGaps(std::size_t place) const
{
    std::size_t before = 0; // gaps
    for (std::size_t end = gaps_.size(); before < end;) {
        const std::size_t middle = (before + end) / 2;
        // A gap's slot minus its index is the number of kept keys before it. With gaps {1, 3} the
        // kept slots are 0, 2, 4: for place 1 only the first gap counts, which gives slot 2. This
        // needs gaps_ in rising order.
        if (gaps_[middle] - middle <= place)
            before = middle + 1;
        else
            end = middle;
    }
    return place + before;
}

int Layout::find(std::string_view key) const
{
    if (table_.empty()) {
        for (std::size_t i = 0; i < keys_.size(); ++i) {
            if (keys_[i] == key)
                return static_cast<int>(i);
        }
        return -1;
    }
    // The table's size is a power of two, so the mask serves as the remainder. Free entries are
    // always left, and one of them ends the search.
    const std::size_t mask = table_.size() - 1;
    for (std::size_t at = hashOf(key) & mask; table_[at]; at = (at + 1) & mask) {
        if (table_[at] != kRemoved && keys_[table_[at] - 1] == key)
            return static_cast<int>(table_[at] - 1);
    }
    return -1;
}

void Layout::append(std::string_view key)
{
    next_.clear();
    id_ = nextId(); // whoever missed this key here looks again
    keys_.emplace_back(key);
    // Rebuilds when the table would be more than half full, removed keys included. The ninth key
    // makes a table of 32, the seventeenth one of 64.
    if (keys_.size() > kSearched && keys_.size() * 2 > table_.size())
        index();
    else if (!table_.empty())
        enter(static_cast<std::uint32_t>(keys_.size() - 1));
}

void Layout::index()
{
    table_.clear();
    if (keys_.size() <= kSearched)
        return;
    std::size_t size = 32;
    while (size < keys_.size() * 3)
        size *= 2;
    table_.resize(size);
    auto gap = gaps_.begin();
    for (std::uint32_t i = 0; i < keys_.size(); ++i) {
        // Both run in rising order, so one pass is enough to leave out the removed keys.
        if (gap != gaps_.end() && *gap == i)
            ++gap;
        else
            enter(i);
    }
}

void Layout::enter(std::uint32_t place)
{
    const std::size_t mask = table_.size() - 1;
    std::size_t at = hashOf(keys_[place]) & mask;
    while (table_[at])
        at = (at + 1) & mask;
    table_[at] = place + 1;
}

LayoutRef::~LayoutRef()
{
    if (layout_ && --layout_->refs_ == 0)
        delete layout_;
}

void LayoutRef::append(std::string_view key)
{
    if (!layout_)
        *this = LayoutRef(new Layout);
    // The rows of a table usually get the same extra key one after the other.
    auto& next = layout_->next_;
    // The remembered successor is tried first, so that objects growing alike end up sharing one
    // layout.
    if (!next.empty() && next.front()->keys().back() == key) {
        *this = LayoutRef(next.front());
        return;
    }
    if (layout_->refs_ == 1) {
        layout_->append(key);
        return;
    }
    std::vector<std::string> keys;
    keys.reserve(layout_->size() + 1);
    keys = layout_->keys_;
    keys.emplace_back(key);
    LayoutRef grown(new Layout(std::move(keys), layout_->gaps_));
    if (grown->size() <= kRow)
        next.assign(1, grown);
    *this = std::move(grown);
}

void LayoutRef::remove(std::size_t slot)
{
    // Others may still use the key, so a shared layout is copied first. `slot` must be one that
    // isn't removed yet.
    if (layout_->refs_ > 1)
        *this = LayoutRef(new Layout(layout_->keys_, layout_->gaps_));
    layout_->id_ = nextId();
    layout_->next_.clear();
    auto& gaps = layout_->gaps_;
    gaps.insert(std::upper_bound(gaps.begin(), gaps.end(), slot), static_cast<std::uint32_t>(slot));
    auto& table = layout_->table_;
    if (table.empty())
        return;
    const std::size_t mask = table.size() - 1;
    std::size_t at = hashOf(layout_->keys_[slot]) & mask;
    while (table[at] != slot + 1)
        at = (at + 1) & mask;
    // A zero here would cut off keys that were entered further along after a collision.
    table[at] = kRemoved;
}

std::vector<std::uint32_t> LayoutRef::closeGaps()
{
    // Works in place without looking at refs_, so every user of the layout is affected. The
    // returned slots tell the caller which ones have gone.
    std::vector<std::uint32_t> gaps = std::move(layout_->gaps_);
    layout_->gaps_.clear();
    takeOut(layout_->keys_, gaps);
    // The remaining keys have moved to new slots, so the table is rebuilt, with gaps_ already
    // empty.
    layout_->index();
    return gaps;
}

} // namespace rt
