#pragma once

#include <vector>

#include "client/core/ITimeCounter.h"
#include "runtime/controls/Scroller.h"

namespace rt {
class Button;
}

namespace game {

class QueueBar;

/// The HUD's strip of running jobs: two in sight, the others behind a button.
class QueueSprite : public ScrollContainer, public ITimeCounter {
public:
    QueueSprite();

    std::vector<Ref<QueueBar>> queueBarList; ///< in the order of the jobs

    void updateTime() override;

protected:
    void made() override;

private:
    void rebuild();
    void update();
    void showBars();
    void toggle();

    bool showAll_ = false;
    bool showTimeOrInfo_ = false; ///< true: the time
    std::int64_t refreshTime_ = 0;
    Ref<Button> moreBtn_;
};

} // namespace game
