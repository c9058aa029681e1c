#pragma once

#include <string>

#include "client/game/newbie/BaseGuideManager.h"

namespace game {

/// The scripted guide for new players. "guideInited" comes when it is ready to start.
class GuideManager : public BaseGuideManager {
public:
    static GuideManager& getInstance();

    bool inGuide() const { return inGuide_; }
    /// The HUD's grid of buttons is away while a guide runs.
    void setInGuide(bool on);
    /// Readies the guide's pictures; "guideInited" may come before this returns.
    void loadAssets();
    /// Goes on at the break point of a row, given as "step-index".
    void goBreakPoint(const std::string& guideId);
    /// Dims and blocks the whole screen.
    void showFullScreenMask() {}
    void over() { setInGuide(false); }

protected:
    bool runs() const override { return inGuide_; }

private:
    bool inGuide_ = false;
};

} // namespace game
