#pragma once

#include "client/game/map/UI/BaseMapPanel.h"
#include "runtime/core/Loop.h"

namespace game {

class LabelBar;
class LabelItem;

/// A resource point or a supply box: who holds it, what is left, and how far the player's own gathering is.
class ResourcePointUI : public BaseMapPanel {
public:
    using BaseMapPanel::BaseMapPanel;

protected:
    void initCustomUI() override;
    void showDetails(const Value& details) override;

private:
    void showActionsOf(int owner, int kind);
    void showGathering(const Value& details);
    void showRewards(const std::string& rewards);
    void showProgress();
    void gather();
    void march();

    std::string userName_, mailTo_; ///< the holder's user name and display name
    Ref<LabelItem> ownerTxt_, leftResourceTxt_;
    Ref<TextField> coordinateTxt_;
    Ref<Container> below_; ///< progress or rewards
    Ref<LabelBar> progress_;
    double gathered_ = 0, all_ = 0, _speed = 0;
    TimerId interVal_ = 0;
};

} // namespace game
