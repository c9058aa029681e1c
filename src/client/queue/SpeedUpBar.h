#pragma once

#include "client/baseUI/LabelBar.h"
#include "client/queue/QueueData.h"

namespace game {

/// How far a job is, and what is left of it.
class SpeedUpBar : public LabelBar {
public:
    static constexpr int WIDTH = 346;

    explicit SpeedUpBar(Ref<QueueData> queueData) : LabelBar(WIDTH, 20), queueData_(std::move(queueData)) {}

protected:
    void made() override;

private:
    void update();

    Ref<QueueData> queueData_;
};

} // namespace game
