/*
 * Stores the moment of the end instead of a running count, so ticks missed out of sight do no
 * harm: each update works out the rest from the clock. TimeCounter drives the updates while the
 * text is on the stage.
 */
#include "client/baseUI/Countdown.h"

#include <algorithm>

#include "client/core/TimeCounter.h"
#include "client/utils/Utils.h"

namespace game {

Countdown::Countdown(const LabelOptions& look, std::string before) : before_(std::move(before))
{
    text_ = DisplayUtil::createLabel("", look);
    text_->moveTo(0, 0);
    moveTo(look.x, look.y);
}

void Countdown::made()
{
    LayoutGroup::made();
    add(text_);
}

void Countdown::start(double seconds)
{
    // Negative times count as 0; on the stage such a countdown completes within this call.
    end_ = static_cast<double>(Loop::get().now()) + std::max(seconds, 0.0) * 1000;
    runs_ = true;
    if (stage())
        TimeCounter::getInstance().attach(this);
    updateTime();
}

double Countdown::remaining() const { return runs_ ? std::max(end_ - static_cast<double>(Loop::get().now()), 0.0) / 1000 : 0; }

void Countdown::updateTime()
{
    if (!runs_)
        return;
    const double left = remaining();
    text_->setText(before_ + Utils::Int2Time(left));
    // Off the stage runs_ stays true, so the update in enteredStage can still announce the end.
    if (left > 0 || !stage())
        return;
    // Stopped before the event goes out, so a listener may call start again.
    runs_ = false;
    TimeCounter::getInstance().detach(this);
    dispatchWith("complete");
}

void Countdown::enteredStage()
{
    LayoutGroup::enteredStage();
    if (runs_)
        TimeCounter::getInstance().attach(this);
    updateTime();
}

void Countdown::leftStage()
{
    TimeCounter::getInstance().detach(this);
    LayoutGroup::leftStage();
}

} // namespace game
