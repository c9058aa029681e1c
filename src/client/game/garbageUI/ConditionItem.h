#pragma once

#include <string>

#include "client/baseUI/RowView.h"

namespace game {

/// What clearing needs, and whether the player has it.
class ConditionItem : public RowView {
public:
    ConditionItem(const std::string& text, bool met);
};

} // namespace game
