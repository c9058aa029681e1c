#pragma once

#include <string>

#include "client/game/newbie/BaseGuideManager.h"

namespace game {

/// The scripted guide for new players.
class GuideManager : public BaseGuideManager {
public:
    static constexpr const char* GUIDE_INITED = "guideInited"; ///< it is ready to start
    static constexpr int MAX_STEP = 26;                        ///< the id of the last record
    static constexpr int HALL_PLOT = 3;                        ///< what the player upgrades

    static GuideManager& getInstance();
    /// Reads "step-index".
    static GuideRecord readPosition(std::string_view position);

    bool inGuide() const { return inGuide_; }
    /// While a guide runs, the HUD's grid of buttons is away and the town stays in place.
    void setInGuide(bool on);
    /// Goes on at the break point of a saved position.
    void goBreakPoint(const std::string& guideId);
    /// Dims and blocks the whole screen, until the answer to a request leads on.
    void showFullScreenMask();
    void over();

protected:
    bool runs() const override { return inGuide_; }
    std::unique_ptr<BaseGuide> createControl() const override;
    void save() override;
    void inited() override { dispatchWith(GUIDE_INITED); }
    void onGuideBtn() override;
    void onLost() override;

private:
    std::string position() const;
    GuideRecord resumeBuilding() const;
    GuideRecord resumeUpgrade() const;
    GuideRecord resumeItems() const;

    bool inGuide_ = false;
    int lostStep_ = 0; ///< where the player got lost before
};

} // namespace game
