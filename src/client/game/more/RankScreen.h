#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class RankContent;

/// Who has the most power: players on one tab, alliances on the other.
class RankScreen : public BaseScreen {
public:
    RankScreen();

protected:
    void assetsLoaded() override;
    void onDispose() override;

private:
    static constexpr int PERSONAL = 1, ALLIANCE = 2;

    void showTab(int index);

    int curSelectType_ = PERSONAL;
    Ref<RankContent> personal_, alliance_;
};

} // namespace game
