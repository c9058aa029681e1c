/*
 * Shows a bar that fills while a time runs out, with the time left written on it. The constructor
 * only stores its arguments, negative times as 0; initialize builds the controls and starts the
 * tween that drives onUpdate. At its end onComplete disposes the bar and then calls the handler.
 */
#include "client/baseUI/Bar.h"

#include <algorithm>

#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/StringUtil.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/core/Tween.h"

namespace game {

Bar::Bar(int width, int remainTime, int totalTime, std::string styleName, std::string showInfo,
         std::function<void()> completeHandler)
    : barWidth_(width), remainTime_(std::max(0, remainTime)), totalTime_(std::max(0, totalTime)),
      themesName_(std::move(styleName)), showInfo_(std::move(showInfo)), completeHandler_(std::move(completeHandler))
{
}

void Bar::initialize()
{
    LayoutGroup::initialize();
    progress_ = make<ProgressBar>();
    progress_->addStyleName(themesName_);
    progress_->setLayoutWidth(barWidth_);
    progress_->setRange(0, totalTime_);
    progress_->setValue(totalTime_ - remainTime_);
    add(progress_);

    info_ = add(DisplayUtil::createLabel(
        textFor(remainTime_),
        {.size = 18, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .width = static_cast<double>(barWidth_)}));
    info_->field().setOutlined(true);
    info_->setY((progress_->height() - info_->height()) / 2);

    // Moves one unit per second: with 40 of 100 seconds left it runs from 60 to 100 in 40 seconds.
    tween_ = Tween::to(this, remainTime_)
                 .value(totalTime_ - remainTime_, totalTime_, [this](double value) { onUpdate(value); })
                 .onComplete([this] { onComplete(); });
}

void Bar::onUpdate(double value)
{
    progress_->setValue(value);
    const int curValue = static_cast<int>(value);
    // The bar moves at each step, but the text changes only after a whole second.
    if (curValue - lastValue_ < 1)
        return;
    lastValue_ = curValue;
    info_->setText(textFor(static_cast<int>(totalTime_ - value)));
}

std::string Bar::textFor(int seconds) const
{
    return (showInfo_.empty() ? "" : showInfo_ + " ") + StringUtil::secondFormat(seconds);
}

void Bar::onComplete()
{
    // Keeps the bar alive through dispose. The handler is taken out beforehand because onDispose
    // clears it.
    const Ref<Bar> hold(this);
    const auto done = std::exchange(completeHandler_, nullptr);
    dispose();
    if (done)
        done();
}

void Bar::onDispose()
{
    // The tween's callbacks capture this, so it must not outlast the bar. If disposed early, the
    // bar drops its handler uncalled.
    if (tween_)
        tween_->stop();
    completeHandler_ = nullptr;
    LayoutGroup::onDispose();
}

} // namespace game
