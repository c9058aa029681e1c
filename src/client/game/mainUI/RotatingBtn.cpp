/*
 * Cycles through a list of entries: each picture waits 5 seconds, fades out over 2, gives way to
 * the next and fades in over 1. waitAndFade and showNext start each other as their tweens
 * complete, so the loop runs until setEntries gets an empty list. Meanwhile the TimeCounter has
 * the remaining time rewritten.
 */
#include "client/game/mainUI/RotatingBtn.h"

#include "client/core/TimeCounter.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double DELAY_TIME = 5, HIDE_TIME = 2, SHOW_TIME = 1; // seconds

} // namespace

void RotatingBtn::made()
{
    Button::made();
    setPivot(47, 40);
    content_ = addNew<Container>();
    content_->setTouchable(false);
    picture_ = content_->addNew<ImageLoader>();
    time_ = MapUIUtils::createTextField("", nullptr, 94, 0, {.size = 16});
}

void RotatingBtn::setEntries(std::vector<Entry> entries)
{
    // Taken before the list is replaced: a loop that already runs goes on with the new entries,
    // and no second one starts beside it.
    const bool cycling = !entries_.empty();
    entries_ = std::move(entries);
    index_ = 0;
    showPicture();
    updateTime();
    if (entries_.empty()) {
        // The loop must not outlive the entries, since showNext divides by their number.
        Tween::stopAll(content_);
        TimeCounter::getInstance().detach(this);
    } else if (!cycling) {
        content_->setAlpha(1);
        waitAndFade();
        TimeCounter::getInstance().attach(this);
    }
}

void RotatingBtn::showPicture()
{
    const Value picture = entries_.empty() ? Value() : entries_[index_].picture;
    if (const Ref<Texture> texture = picture.native<Texture>())
        picture_->setSource(texture);
    else
        picture_->setSource(picture.toText());
}

void RotatingBtn::waitAndFade()
{
    Tween::to(content_, HIDE_TIME)
        .delay(DELAY_TIME)
        .value(1, 0, [content = content_.get()](double alpha) { content->setAlpha(alpha); })
        .onComplete([this] { showNext(); });
}

void RotatingBtn::showNext()
{
    // After the last entry comes the first: of three, 2 is followed by 0. A single entry fades out
    // and in again.
    index_ = (index_ + 1) % entries_.size();
    showPicture();
    updateTime();
    Tween::to(content_, SHOW_TIME)
        .value(0, 1, [content = content_.get()](double alpha) { content->setAlpha(alpha); })
        .onComplete([this] { waitAndFade(); });
}

void RotatingBtn::updateTime() { time_->setText(entries_.empty() ? "" : Utils::Int2Time(entries_[index_].remainTime() / 1000)); }

} // namespace game
