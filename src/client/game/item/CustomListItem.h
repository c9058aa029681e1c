#pragma once

#include "client/baseUI/RewardRow.h"

namespace game {

/// One kind of thing in a chest.
class CustomListItem : public RewardRow {
public:
    /// `obj`: the item's id and num.
    explicit CustomListItem(const Value& obj);
};

} // namespace game
