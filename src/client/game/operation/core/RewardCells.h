#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// Items {`id`, `num`}, three to a row, with their names.
class RewardCells : public LayoutGroup {
public:
    static constexpr double WIDTH = 3 * 160;

    explicit RewardCells(Value items) : items_(std::move(items)) {}

protected:
    void initialize() override;

private:
    Value items_;
};

/// A dark band with a heading.
Ref<Container> createRewardBand(const std::string& text, double width);

} // namespace game
