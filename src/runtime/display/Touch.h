#pragma once

#include <memory>
#include <vector>

#include "runtime/core/Event.h"
#include "runtime/display/Geometry.h"

namespace rt {

class DisplayObject;

enum class TouchPhase { Hover, Began, Moved, Stationary, Ended };

/// One finger. Its target is fixed when it begins; later phases go there wherever the finger is.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::Hover;
    Point stage;         ///< now, in stage pixels
    Point previousStage; ///< at the previous event
    Point beganStage;
    DisplayObject* target = nullptr;
    bool cancelled = false; ///< ended because a scroller took the finger over
    /// The target and all above it as the event found them: handlers may take the tree apart.
    std::shared_ptr<const std::vector<Ref<DisplayObject>>> road;

    bool isOn(const DisplayObject* object) const; ///< on it or below it
    Point in(const DisplayObject* space) const;
    /// A tap: ended inside, however far it moved meanwhile, and no scroller took it over.
    bool endedOn(const DisplayObject* object) const;
    Point previousIn(const DisplayObject* space) const;
};

/// All fingers of one frame. Bubbles from the topmost object under a finger that began or moved.
class TouchEvent : public Event {
public:
    static constexpr const char* kType = "touch";

    TouchEvent(std::vector<Touch> touches) : Event(kType, {}, true), touches(std::move(touches)) {}

    std::vector<Touch> touches;
    /// The fingers on `object` or below it; with a phase, only those.
    std::vector<const Touch*> on(const DisplayObject* object) const;
    const Touch* first(const DisplayObject* object, TouchPhase phase) const;
};

} // namespace rt
