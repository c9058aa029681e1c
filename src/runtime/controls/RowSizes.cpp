/*
 * Keeps row sizes in blocks of fewer than 256 and adds up a block only when a query needs it after
 * an edit. placeOf() turns an index into a block and a row within it; insert(), erase() and set()
 * go through it and mark that block's sums as stale. before() and firstBeyond() pass over whole
 * blocks by their sums and look at single rows only where the answer lies.
 */
#include "runtime/controls/RowSizes.h"

#include <algorithm>

namespace rt {
namespace {

constexpr int kBlock = 128; // twice as many are parted
constexpr Point kUnknown{-1, -1};

} // namespace

void RowSizes::Block::count() const
{
    if (counted)
        return;
    counted = true;
    sum = largest = {};
    unknown = 0;
    for (const Point& size : sizes) {
        // A negative x alone marks a row as unknown. Such rows are counted apart from the sums, so
        // that each query can bring another guess without a recount.
        if (size.x < 0) {
            ++unknown;
            continue;
        }
        sum = {sum.x + size.x, sum.y + size.y};
        largest = {std::max(largest.x, size.x), std::max(largest.y, size.y)};
    }
}

Point RowSizes::Block::total(Point guess) const
{
    count();
    // Known rows of 30 and 50 with two unknown ones and a guess of 40 give 80 + 2 * 40 = 160.
    return {sum.x + unknown * guess.x, sum.y + unknown * guess.y};
}

void RowSizes::reset(int count)
{
    count_ = count;
    blocks_.clear();
    // 300 rows become blocks of 128, 128 and 44.
    for (int left = count; left > 0; left -= kBlock)
        blocks_.push_back({std::vector<Point>(static_cast<std::size_t>(std::min(left, kBlock)), kUnknown)});
}

/// The place past the end is that of a row to be added.
RowSizes::Place RowSizes::placeOf(int index) const
{
    std::size_t block = 0;
    // The last block is never passed over, so an index equal to the count gives the place behind
    // its last row.
    while (block + 1 < blocks_.size() && index >= blocks_[block].rows())
        index -= blocks_[block++].rows();
    return {block, index};
}

void RowSizes::insert(int index)
{
    if (blocks_.empty())
        blocks_.emplace_back();
    const auto [place, row] = placeOf(std::clamp(index, 0, count_));
    ++count_;
    Block& block = blocks_[place];
    block.sizes.insert(block.sizes.begin() + row, kUnknown);
    block.counted = false;
    if (block.rows() < 2 * kBlock)
        return;
    // At 256 rows the second half moves to a block of its own, which starts uncounted. `block`
    // must not be used after the insertion below, since that may move all blocks.
    Block second{{block.sizes.begin() + kBlock, block.sizes.end()}};
    block.sizes.resize(kBlock);
    blocks_.insert(blocks_.begin() + static_cast<std::ptrdiff_t>(place) + 1, std::move(second));
}

void RowSizes::erase(int index)
{
    if (index < 0 || index >= count_)
        return;
    --count_;
    const auto [place, row] = placeOf(index);
    Block& block = blocks_[place];
    block.sizes.erase(block.sizes.begin() + row);
    block.counted = false;
    if (block.sizes.empty())
        blocks_.erase(blocks_.begin() + static_cast<std::ptrdiff_t>(place));
}

Point RowSizes::at(int index) const
{
    // The index must be that of an existing row.
    const auto [block, row] = placeOf(index);
    return blocks_[block].sizes[static_cast<std::size_t>(row)];
}

void RowSizes::set(int index, Point size)
{
    const auto [place, row] = placeOf(index);
    Block& block = blocks_[place];
    block.sizes[static_cast<std::size_t>(row)] = size;
    block.counted = false;
}

Point RowSizes::before(int index, Point guess) const
{
    Point sum;
    for (const Block& block : blocks_) {
        if (index >= block.rows()) {
            const Point total = block.total(guess);
            sum = {sum.x + total.x, sum.y + total.y};
            index -= block.rows();
            continue;
        }
        for (int row = 0; row < index; ++row) {
            const Point size = block.sizes[static_cast<std::size_t>(row)];
            sum = size.x < 0 ? Point{sum.x + guess.x, sum.y + guess.y} : Point{sum.x + size.x, sum.y + size.y};
        }
        break;
    }
    return sum;
}

Point RowSizes::largest(Point guess) const
{
    Point all;
    for (const Block& block : blocks_) {
        block.count();
        // The guess takes part only where a block has unknown rows.
        const Point other = block.unknown ? guess : Point{};
        all = {std::max({all.x, block.largest.x, other.x}), std::max({all.y, block.largest.y, other.y})};
    }
    return all;
}

int RowSizes::firstBeyond(double distance, double gap, double Point::*along, Point guess) const
{
    int index = 0;
    for (const Block& block : blocks_) {
        const double length = block.total(guess).*along + gap * block.rows();
        // The gap behind a block's last row doesn't help it to reach further, hence the
        // subtraction. With rows of 20 and gaps of 5, a distance of 45 gives row 2, because row 1
        // ends exactly there and not beyond.
        if (length - gap <= distance) {
            distance -= length;
            index += block.rows();
            continue;
        }
        for (const Point& size : block.sizes) {
            const double end = (size.x < 0 ? guess : size).*along;
            if (end > distance)
                return index;
            distance -= end + gap;
            ++index;
        }
    }
    return index;
}

} // namespace rt
