/*
 * Repeats an announcement at a fixed interval until its stop time. show starts the first pass at
 * once and attaches to the time counter, whose ticks start further passes or detach. The end is
 * measured on TimeSync's clock, the interval on the loop's.
 */
#include "client/Manager/TrottingHorseLampManager.h"

#include "client/core/TimeCounter.h"
#include "client/core/TimeSync.h"
#include "client/game/bulletin/TrottingHorseLamp.h"

namespace game {

void TrottingHorseLampManager::show(const std::string& content, double stopTime, const std::string& color, int rate)
{
    content_ = content;
    color_ = color;
    rate_ = rate * 1000.0;
    stopTime_ = stopTime * 1000;
    // An announcement that is already over also stops the one before it.
    if (!(TimeSync::now() < stopTime_))
        return hide();
    TimeCounter::getInstance().attach(this);
    startPass();
}

void TrottingHorseLampManager::hide() { TimeCounter::getInstance().detach(this); }

void TrottingHorseLampManager::updateTime()
{
    if (TimeSync::now() > stopTime_)
        hide();
    else if (static_cast<double>(Loop::get().now()) - onceStartTime_ >= rate_)
        startPass();
}

void TrottingHorseLampManager::startPass()
{
    TrottingHorseLamp::show(content_, color_);
    onceStartTime_ = static_cast<double>(Loop::get().now());
}

} // namespace game
