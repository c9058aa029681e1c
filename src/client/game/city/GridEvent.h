#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// An empty plot was tapped: `{index, cityType}`.
class GridEvent : public Event {
public:
    static constexpr const char* CLICK_GRID = "click_grid";

    explicit GridEvent(Value data) : Event(CLICK_GRID, std::move(data), true) {}
};

} // namespace game
