#pragma once

#include "client/Using.h"
#include "client/game/newbie/GuideStep.h"
#include "runtime/core/Event.h"
#include "runtime/display/Geometry.h"

namespace game {

/// Leads the player from record to record of the `guide` table. A record points at a part of the screen;
/// the screen that is tapped there asks `isAt` and goes on.
class BaseGuideManager : public EventDispatcher {
public:
    int step = 0; ///< the record that is shown, while the guide runs
    int stepIndex = 0;

    /// The `guide` row of a step and index, or null.
    static Value getRGuideByStep(int step, int index);
    /// From layout pixels to the screen's.
    static Rect scale2Game(const Rect& area);

    virtual void show(int newStep, int index);
    void show(GuideRecord record) { show(record.step, record.index); }
    /// Goes on to the next record, the first of the next step after the last, which points at a part of the screen.
    void goNext(const Rect& target = {});

    GuideRecord record() const { return {step, stepIndex}; }
    /// Whether one of these records is shown.
    template <class... Records> bool isAt(Records... records) const { return runs() && (... || (record() == records)); }

protected:
    virtual bool runs() const { return true; }
};

} // namespace game
