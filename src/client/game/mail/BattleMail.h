#pragma once

#include "client/game/mail/ReportFrame.h"

namespace game {

/// The report of a fight, from the reader's side. With `isShareBattleLog` in the letter it is somebody else's, shown
/// from his side, and can neither be shared nor deleted.
class BattleMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

    /// The report itself, once. It is long: the view does so by itself when no screen slides any more.
    void addOthersContent();

protected:
    void createSections() override;
    void fillBar(Container& bar) override;

private:
    bool isShared() const { return letter.has("isShareBattleLog"); }
    void addBanner();
    void addComparison();
    void addDetailButton();

    bool isFilled_ = false;
};

} // namespace game
