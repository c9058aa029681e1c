#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/core/Event.h"
#include "runtime/display/Geometry.h"

namespace game {

/// The scripted guide for new players. "guideInited" comes when it is ready to start.
class GuideManager : public EventDispatcher {
public:
    static GuideManager& getInstance();

    int step = 0; ///< the record that is shown, while the guide runs
    int stepIndex = 0;

    bool inGuide() const { return inGuide_; }
    /// The HUD's grid of buttons is away while a guide runs.
    void setInGuide(bool on);
    /// Readies the guide's pictures; "guideInited" may come before this returns.
    void loadAssets();
    /// The `guide` row of a step and index, or null.
    static Value getRGuideByStep(int step, int index);
    /// Goes on at the break point of a row, given as "step-index".
    void goBreakPoint(const std::string& guideId);
    void show(int newStep, int index)
    {
        step = newStep;
        stepIndex = index;
    }
    bool isAt(int atStep, int index) const { return inGuide_ && step == atStep && stepIndex == index; }
    /// Goes on to the next record, which points at a part of the screen.
    void goNext(const Rect& target = {});
    /// From layout pixels to the screen's.
    static Rect scale2Game(const Rect& area);
    /// Dims and blocks the whole screen.
    void showFullScreenMask() {}
    void over() { setInGuide(false); }

private:
    bool inGuide_ = false;
};

} // namespace game
