#pragma once

#include <string>

#include "client/baseUI/RowView.h"

namespace game {

/// One thing that clearing brings.
class RewardItem : public RowView {
public:
    /// The icon is shown at half its size.
    RewardItem(const std::string& text, int amount, const Ref<DisplayObject>& icon);
};

} // namespace game
