#pragma once

#include <cmath>

namespace server {

/// A tile of the world map, by column and row.
struct Place {
    static constexpr int kSize = 512;

    int x = 0, y = 0;

    /// The number by which messages name what stands here; 0 names nothing.
    int id() const { return y * kSize + x + 1; }
    static Place of(int id) { return id >= 1 && id <= kSize * kSize ? Place{(id - 1) % kSize, (id - 1) / kSize} : Place{-1, -1}; }
    bool inside() const { return x >= 0 && x < kSize && y >= 0 && y < kSize; }
    bool operator==(const Place&) const = default;
};

inline double distance(const Place& a, const Place& b)
{
    return std::sqrt((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y));
}

} // namespace server
