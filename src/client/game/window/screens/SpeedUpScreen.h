#pragma once

#include "client/core/BaseScreen.h"
#include "client/queue/QueueData.h"
#include "client/queue/QueueType.h"

namespace rt {
class List;
}

namespace game {

class SpeedUpBar;

/// What shortens a timed job: the free end of building and clearing jobs, and items. It closes itself
/// when the job is gone.
class SpeedUpScreen : public BaseScreen {
public:
    SpeedUpScreen();

    Ref<QueueData> queueData;
    bool closeAllScreenWhenComplete = false; ///< at the job's end, in place of going back

    void applyProperties(const Value& properties) override;
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    bool canEndFree() const { return type_ == QueueType::BUILD || type_ == QueueType::GARBAGE; }
    Ref<QueueData> current() const; ///< the job as it is held now, or null
    Ref<DisplayObject> createRow(const Value& row);
    void takeCounts(const Value& data);
    void refreshFreeRow();
    void closeIfDone();

    int type_ = 0; ///< stays what it was opened for, also when that job is gone
    Value id_;
    Ref<SpeedUpBar> bar_;
    Ref<List> list_;
};

} // namespace game
