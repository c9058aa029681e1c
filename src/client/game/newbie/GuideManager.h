#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

/// The scripted guide for new players. "guideInited" comes when it is ready to start.
class GuideManager : public EventDispatcher {
public:
    static GuideManager& getInstance();

    bool inGuide() const { return inGuide_; }
    void setInGuide(bool on) { inGuide_ = on; }
    /// Readies the guide's pictures; "guideInited" may come before this returns.
    void loadAssets();
    /// The `guide` row of a step and index, or null.
    static Value getRGuideByStep(int step, int index);
    /// Goes on at the break point of a row, given as "step-index".
    void goBreakPoint(const std::string& guideId);
    void over() { inGuide_ = false; }

private:
    bool inGuide_ = false;
};

} // namespace game
