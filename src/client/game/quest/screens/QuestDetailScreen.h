#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// A main quest: what to do, what it pays, and the way to collect that.
class QuestDetailScreen : public BaseScreen {
public:
    QuestDetailScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void addDescription(Container& column);
    void addRewards(Container& column);
    void collect();

    const int id_;
    Ref<ScrollContainer> column_;
};

} // namespace game
