#pragma once

#include "client/baseUI/LabelBar.h"
#include "client/queue/QueueData.h"

namespace game {

/// How far a march or a gathering has come. It follows its job while it is on the stage.
class MarchCDBar : public LabelBar {
public:
    static constexpr int WIDTH = 500;

    /// `event` of the queue manager refreshes it. Shows the time that is left, or what was gathered.
    MarchCDBar(Ref<QueueData> queue, std::string event, bool showsTime)
        : LabelBar(WIDTH), queue_(std::move(queue)), event_(std::move(event)), showsTime_(showsTime)
    {
    }

protected:
    void enteredStage() override;
    void leftStage() override;

private:
    void refresh();
    std::string text() const;

    Ref<QueueData> queue_;
    std::string event_;
    bool showsTime_;
};

} // namespace game
