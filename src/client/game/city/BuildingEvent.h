#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// What happens to a building or an obstacle; the data is its `BuildingData`.
class BuildingEvent : public Event {
public:
    static constexpr const char* CLICK_BUILDING = "click_building";

    BuildingEvent(std::string type, bool bubbles, Value data) : Event(std::move(type), std::move(data), bubbles) {}
};

} // namespace game
