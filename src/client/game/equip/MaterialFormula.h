#pragma once

#include <array>
#include <vector>

#include "client/Using.h"
#include "client/vo/MaterialVO.h"

namespace game {

/// The four places of a recipe of table `componentCombine`, filled from the stock.
class MaterialFormula {
public:
    static constexpr std::size_t PLACES = 4;

    /// `id` is the material's, times ten, and its quality.
    explicit MaterialFormula(int id);

    /// Each asks for one unit: `count` is 1 where there is one. An empty place has no `id`.
    const std::array<Ref<MaterialVO>, PLACES>& places() const { return places_; }
    bool isMet() const;

private:
    std::array<Ref<MaterialVO>, PLACES> places_;
};

} // namespace game
