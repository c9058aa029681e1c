/*
 * Shows notices one at a time, with a single view that is used again while others wait. show
 * either queues a notice in the view on the stage or makes a new view for it. From there start
 * slides the notice in, wait lets it rest for a second, and hide starts the next one, waits again
 * or removes the view.
 */
#include "client/game/float_notice/FloatNotice.h"

#include <algorithm>

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kWidth = 597, kHeight = 124, kIconSize = 80;
constexpr double kSlideSeconds = 0.5;
constexpr int longShowTime = 2; ///< seconds, when nobody waits

} // namespace

void FloatNotice::show(const FloatNoticeData& notice)
{
    // The weak reference doesn't keep a finished view alive; once it is gone or off the stage,
    // show makes another.
    static Weak<FloatNotice>& instance = *new Weak<FloatNotice>;
    if (!Game::hud())
        return;
    const Ref<FloatNotice> shown = instance.get();
    if (shown && shown->stage()) {
        const auto later = [](const FloatNoticeData& a, const FloatNoticeData& b) { return a.priority < b.priority; };
        // upper_bound keeps the queue sorted and puts equals in order of arrival: a new 2 in 1, 2,
        // 3 goes between 2 and 3.
        shown->datas_.insert(std::upper_bound(shown->datas_.begin(), shown->datas_.end(), notice, later), notice);
        return;
    }
    const auto view = make<FloatNotice>();
    instance = view;
    view->start(notice);
}

void FloatNotice::made()
{
    setScale(App::getScaleX());
    setTouchable(false);
    // The width is scaled as well, or the notice would be off centre whenever the scale isn't 1.
    setX((App::STAGE_WIDTH - kWidth * App::getScaleX()) / 2);
    const auto background = addNew<NineSlice>(LoadTexture::getTexture("notifierBg"), Rect{284, 4, 10, 6});
    background->resize(kWidth, kHeight);
    icon_ = addNew<ImageLoader>();
    icon_->resize(kIconSize, kIconSize);
    icon_->moveTo(130 - kIconSize / 2, (kHeight - kIconSize) / 2);
    title_ = MapUIUtils::createTextField("", this, kWidth, 40, {.size = 22});
    title_->moveTo(30, 10);
    content_ = addNew<TextField>(350, 80, "", TextFormat{.size = 20});
    content_->moveTo(210, 45);
}

void FloatNotice::start(const FloatNoticeData& notice)
{
    showTime_ = 0;
    title_->setText(notice.title);
    content_->setText(notice.content);
    if (const Ref<Texture> texture = notice.icon.native<Texture>())
        icon_->setSource(texture);
    else
        icon_->setSource(notice.icon.toText());

    setY(App::STAGE_HEIGHT);
    PopUpManager::addPopUp(this, false, false);
    // Starts below the stage and stops where the scaled lower edge meets the top of the chat
    // strip.
    Tween::to(this, kSlideSeconds)
        .value(y(), MainUI::getChatBarTop() - kHeight * App::getScaleX(), [this](double at) { setY(at); })
        .ease(Ease::QuadOut)
        .onComplete([this] { wait(); });
}

void FloatNotice::wait()
{
    Loop::get().after(1000, this, [this] { hide(); });
}

/// A second has passed.
void FloatNotice::hide()
{
    // With nobody waiting, the first call makes this 1 and waits again, the second makes it 2 and
    // removes the view. A waiting notice takes over after the current second.
    ++showTime_;
    if (!datas_.empty()) {
        // Copied, since erase would destroy the element before start reads it.
        const FloatNoticeData next = datas_.front();
        datas_.erase(datas_.begin());
        start(next);
    } else if (showTime_ < longShowTime) {
        wait();
    } else {
        PopUpManager::removePopUp(this, true);
    }
}

} // namespace game
