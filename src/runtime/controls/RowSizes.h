#pragma once

#include <vector>

#include "runtime/display/Geometry.h"

namespace rt {

/// The sizes of a list's rows, as far as they are known, and where they lead to. Rows stand in short blocks
/// that know their sums, so that an edit or a search among thousands costs little more than among a few.
///
/// A `guess` stands in for each row whose size isn't known.
class RowSizes {
public:
    void reset(int count); ///< none is known
    int count() const { return count_; }
    void insert(int index);
    void erase(int index);

    Point at(int index) const; ///< negative while unknown
    void set(int index, Point size);

    /// All sizes before a row, added up.
    Point before(int index, Point guess) const;
    Point largest(Point guess) const;
    /// The first row that ends beyond a distance, with a gap after each; the count if none does.
    int firstBeyond(double distance, double gap, double Point::*along, Point guess) const;

private:
    struct Block {
        std::vector<Point> sizes;
        mutable bool counted = false; ///< whether the rest is true
        mutable Point sum, largest;
        mutable int unknown = 0;

        void count() const;
        int rows() const { return static_cast<int>(sizes.size()); }
        Point total(Point guess) const;
    };
    struct Place {
        std::size_t block;
        int row;
    };
    Place placeOf(int index) const;

    std::vector<Block> blocks_;
    int count_ = 0;
};

} // namespace rt
