/*
 * Tells which fingers are on a display object and where they are in its space, going by the road
 * stored with the touch and not by the present tree.
 */
#include "runtime/display/Touch.h"

#include <algorithm>

#include "runtime/display/DisplayObject.h"

namespace rt {

bool Touch::isOn(const DisplayObject* object) const
{
    // Without a road a touch is on nothing.
    return road && std::any_of(road->begin(), road->end(), [&](const auto& each) { return each.get() == object; });
}

Point Touch::in(const DisplayObject* space) const { return space ? space->globalToLocal(stage) : stage; }
Point Touch::previousIn(const DisplayObject* space) const { return space ? space->globalToLocal(previousStage) : previousStage; }

bool Touch::endedOn(const DisplayObject* object) const
{
    // The object must not be null here, unlike the space given to in().
    return phase == TouchPhase::Ended && !cancelled && object->clippedBounds().contains(in(object));
}

std::vector<const Touch*> TouchEvent::on(const DisplayObject* object) const
{
    // The pointers lead into `touches` and last only while it stays unchanged.
    std::vector<const Touch*> found;
    for (const Touch& touch : touches)
        if (touch.isOn(object))
            found.push_back(&touch);
    return found;
}

const Touch* TouchEvent::first(const DisplayObject* object, TouchPhase phase) const
{
    for (const Touch& touch : touches)
        if (touch.phase == phase && touch.isOn(object))
            return &touch;
    return nullptr;
}

} // namespace rt
