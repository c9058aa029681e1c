/*
 * Shows a war's progress as a bar with a caption and the time left. State, total and end are fixed
 * at construction, and `updateTime` works out the rest from the loop's clock. The bar is attached
 * to the TimeCounter only while it is on stage and time is left.
 */
#include "client/game/alliance/war/WarBar.h"

#include <algorithm>

#include "client/baseUI/LabelBar.h"
#include "client/core/TimeCounter.h"
#include "client/game/map/ArmyState.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kWidth = 480, kInset = 12, kTimeWidth = 110;

// A rally whose time has run out is waiting. States other than the two rally ones have no caption.
const char* captionOf(int state, double left)
{
    if (state == ArmyState::WAR_RALLY)
        return left > 0 ? "行军倒计时" : "正在等待";
    return state == ArmyState::WAR_RALLY_MARCH ? "战争正在进行" : "";
}

} // namespace

WarBar::WarBar(const Value& war)
    : state_(war["state"].toInt()), total_(war["total_time"].toNumber()), end_(war["arrival"].toNumber())
{
}

void WarBar::made()
{
    LayoutGroup::made();
    bar_ = addNew<LabelBar>(kWidth);
    caption_ = add(DisplayUtil::createLabel(
        "",
        {.size = type::SMALL, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kWidth - kTimeWidth - 2 * kInset}));
    time_ = add(DisplayUtil::createLabel(
        "", {.size = type::SMALL, .color = ink::BRIGHT, .bold = true, .align = Align::Right, .width = kTimeWidth}));
    updateTime();
}

void WarBar::layout()
{
    placeAt(*bar_, 0, 0);
    placeAt(*caption_, kInset, (bar_->height() - caption_->height()) / 2);
    placeAt(*time_, kWidth - kInset - kTimeWidth, (bar_->height() - time_->height()) / 2);
    setActualSize(kWidth, bar_->height());
}

void WarBar::updateTime()
{
    // Milliseconds become seconds, never below 0. With the end at 95000 and the clock at 50000, 45
    // s are left; of a total of 60 that makes a progress of 0.25.
    const double left = std::max(0.0, end_ - static_cast<double>(Loop::get().now())) / 1000;
    const char* caption = captionOf(state_, left);
    caption_->setText(*caption ? $(caption) : "");
    time_->setText(Utils::Int2Time(left));
    bar_->setProgress(total_ > 0 ? 1 - left / total_ : 0);
    // At zero nothing changes any more, and the last values are already on show.
    if (left <= 0)
        TimeCounter::getInstance().detach(this);
}

void WarBar::enteredStage()
{
    LayoutGroup::enteredStage();
    // Attach first: if the time is already up, `updateTime` detaches at once. The other way round
    // the bar would stay attached for nothing.
    TimeCounter::getInstance().attach(this);
    updateTime();
}

void WarBar::leftStage()
{
    TimeCounter::getInstance().detach(this);
    LayoutGroup::leftStage();
}

} // namespace game
