#pragma once

#include <array>
#include <cstddef>

namespace game {

/// What a network centre can send at once. The tax is taken from what leaves, the load holds for what arrives.
class AidLoad {
public:
    /// Food, water, wood, iron and money.
    using Amounts = std::array<int, 5>;

    /// Of the player's first network centre that stands.
    static AidLoad own();

    double resWeight = 0;
    double taxRate = 0;

    /// The most that may leave, of all resources together.
    int cap() const;
    double arriving(const Amounts& sent) const;
    double tax(const Amounts& sent) const;
    /// Where all together are too much, the others make room for `chosen`, each by its share.
    void makeRoom(Amounts& amounts, std::size_t chosen) const;
};

} // namespace game
