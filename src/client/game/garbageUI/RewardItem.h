#pragma once

#include "client/baseUI/RewardRow.h"

namespace game {

/// One thing that clearing brings.
class RewardItem : public RewardRow {
public:
    RewardItem(const std::string& text, int amount, const Ref<DisplayObject>& icon) : RewardRow(icon, text, amount) {}
};

} // namespace game
