#pragma once

#include "client/baseUI/FoldRow.h"

namespace game {

/// A member's march that takes part in a war: who sent it, how many troops, and whether it is there. A tap
/// shows the troops. `march` has its place among the rows as `index` and the loop's time at which it is there
/// as `arrival`; `arrived` is the key of what is said then.
Ref<FoldRow> createMarchRow(const Value& march, const char* arrived);

} // namespace game
