#pragma once

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace rt {
class Container;
}

namespace game {

struct EventReward;
struct RankRow;

// Rows that several screens show
Ref<Container> createRanksp(const EventReward& reward);
/// A place in a past ranking; "view" shows what it won.
Ref<Container> createHistory(int id, const RankRow& row);
/// The same without the button.
Ref<Container> createRank(const RankRow& row);

} // namespace game
