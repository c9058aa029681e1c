/*
 * Draws a bar whose fill follows a value's share of a range, and runs a slider whose thumb is
 * dragged along one. Both layouts turn the value into a length through share(). Each change of the
 * slider's value passes through change(), which rounds, limits, stores and announces it. Touches
 * go the other way: onTouch() follows one finger at a time, and valueAt() turns its place back
 * into a value by the same geometry that the slider's layout() uses, so the two must be changed
 * together.
 */
#include "runtime/controls/ProgressBar.h"

#include <algorithm>
#include <cmath>

#include "runtime/controls/StyleNames.h"
#include "runtime/display/Touch.h"

namespace rt {
namespace {

/// How far `value` has come, 0 to 1. Without a range it is there or it isn't.
double share(double value, double minimum, double maximum)
{
    // Negated so that a NaN bound ends up here too, along with an empty or reversed range.
    if (!(maximum > minimum))
        return value > minimum ? 1 : 0;
    const double part = (value - minimum) / (maximum - minimum);
    return part > 0 ? std::min(part, 1.0) : 0; // NaN gives 0
}

} // namespace

void ProgressBar::setRange(double minimum, double maximum)
{
    minimum_ = minimum;
    maximum_ = maximum;
    invalidate();
}

void ProgressBar::setValue(double value)
{
    value_ = value;
    invalidate();
}

double ProgressBar::fraction() const { return share(value_, minimum_, maximum_); }

void ProgressBar::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void ProgressBar::setDisabledBackground(Ref<DisplayObject> skin)
{
    disabledBackground_ = std::move(skin);
    invalidate();
}

void ProgressBar::setFill(Ref<DisplayObject> skin)
{
    fill_ = std::move(skin);
    invalidate();
}

void ProgressBar::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void ProgressBar::layout()
{
    backgroundSlot_.show(*this, !enabled() && disabledBackground_ ? disabledBackground_ : background_, 0);
    // The fill takes place 1 only when a background stands at place 0, so it lies above it.
    fillSlot_.show(*this, fill_, backgroundSlot_.shown() ? 1 : 0);

    const Point back = backgroundSlot_.ownSize(), own = fillSlot_.ownSize();
    const Point size = sizeFor(std::max(back.x, own.x), std::max(back.y, own.y));
    backgroundSlot_.fit(size.x, size.y);
    if (fill_) {
        const double room = std::max(0.0, size.y - padding_.top - padding_.bottom);
        // The fill's height grows in step with the background: 10 high on a background of 20 that
        // is drawn 40 high, it becomes 20, or less if the padding leaves less room.
        const double height = own.y > 0 && back.y > 0 ? std::min(room, own.y * size.y / back.y) : room;
        const double width = std::max(0.0, size.x - padding_.left - padding_.right) * fraction();
        // No width is left at the minimum or when the padding takes it all; the fill is hidden
        // then.
        fill_->setVisible(width > 0);
        fillSlot_.fit(width, height);
        placeAt(*fill_, padding_.left, padding_.top + (room - height) / 2);
    }
    setActualSize(size.x, size.y);
}

// ---------------------------------------------------------------- Slider

void Slider::made()
{
    Control::made();
    minimumTrack_ = make<Button>();
    minimumTrack_->addStyleName(style::kSliderMinimumTrack);
    maximumTrack_ = make<Button>();
    maximumTrack_->addStyleName(style::kSliderMaximumTrack);
    thumb_ = make<Button>();
    thumb_->addStyleName(style::kSliderThumb);
    // The thumb comes last so that it lies above both tracks.
    for (const auto& part : {minimumTrack_, maximumTrack_, thumb_}) {
        add(part);
        part->on("triggered", this, [](Event& event) { event.stopPropagation(); }); // no button for anybody else
    }
    on(TouchEvent::kType, this, &Slider::onTouch);
}

void Slider::setRange(double minimum, double maximum)
{
    // A NaN minimum counts as 0, a NaN maximum as the minimum; in that empty range the value can
    // only be the minimum.
    minimum_ = std::isnan(minimum) ? 0 : minimum;
    maximum_ = std::isnan(maximum) ? minimum_ : maximum;
    invalidate();
    // The present value goes through the new range, which can move it and so dispatch "change".
    change(value_, true, false);
}

void Slider::setStep(double step) { step_ = step; }
void Slider::setPage(double page) { page_ = page; }
void Slider::setValue(double value) { change(value, true, false); }
void Slider::setValueQuietly(double value) { change(value, false, false); }

void Slider::change(double value, bool announce, bool byHand)
{
    // Steps count from the minimum: in a range of 1 to 10 with step 4, the value 6 is 1.25 steps
    // away, rounds to 1 and gives 5. Limiting comes afterwards, so the maximum can be reached even
    // when it is no whole number of steps away.
    if (step_ > 0 && std::isfinite(value))
        value = minimum_ + std::round((value - minimum_) / step_) * step_;
    value = value > minimum_ ? std::min(value, std::max(minimum_, maximum_)) : minimum_; // NaN gives the minimum
    // A drag that stays within one step ends here, without another event.
    if (value == value_)
        return;
    value_ = value;
    invalidate();
    if (announce)
        dispatchWith("change", byHand);
}

void Slider::setVertical(bool vertical)
{
    vertical_ = vertical;
    invalidate();
}

void Slider::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    // Lets go of the finger even when the state stays the same; a drag must then begin with a new
    // touch.
    finger_ = -1;
    for (const auto& part : {minimumTrack_, maximumTrack_, thumb_})
        part->setEnabled(enabled);
}

void Slider::setTrack(Ref<DisplayObject> minimumTrack, Ref<DisplayObject> maximumTrack)
{
    minimumTrack_->setSkin(std::move(minimumTrack));
    maximumTrack_->setSkin(std::move(maximumTrack));
    invalidate();
}

void Slider::setThumb(Ref<DisplayObject> up, Ref<DisplayObject> down, Ref<DisplayObject> disabled)
{
    thumb_->skins.set(ButtonState::Down, std::move(down));
    thumb_->skins.set(ButtonState::Disabled, std::move(disabled));
    thumb_->setSkin(std::move(up));
    invalidate();
}

double Slider::fraction() const { return share(value_, minimum_, maximum_); }

void Slider::layout()
{
    // Without a skin for the maximum's side, the minimum's track spans the whole length and the
    // other gets none.
    const bool single = maximumTrack_->skins.empty();
    // The last layout stretched the track; only at its natural size can it be measured again. Its
    // thickness serves both tracks.
    minimumTrack_->resize(kNatural, kNatural);
    const Point track{minimumTrack_->layoutWidth(), minimumTrack_->layoutHeight()};
    const Point thumb{thumb_->layoutWidth(), thumb_->layoutHeight()};
    const Point size = sizeFor(std::max(track.x, thumb.x), std::max(track.y, thumb.y));

    const double room = std::max(0.0, vertical_ ? size.y - thumb.y : size.x - thumb.x);
    // Only the length without the thumb counts as way: 100 high with a thumb of 20 leaves 80, and
    // a quarter of the range puts the thumb at 80 * 0.75 = 60 from the top.
    const double at = room * (vertical_ ? 1 - fraction() : fraction()); // upwards is more
    thumb_->moveTo(vertical_ ? (size.x - thumb.x) / 2 : at, vertical_ ? at : (size.y - thumb.y) / 2);

    // The minimum's side lies left of the thumb, or below it.
    const double middle = at + (vertical_ ? thumb.y : thumb.x) / 2;
    // Spans a track between two points along the slider and centres it across.
    const auto place = [&](Button& part, double from, double to) {
        part.resize(vertical_ ? track.x : to - from, vertical_ ? to - from : track.y);
        part.moveTo(vertical_ ? (size.x - track.x) / 2 : from, vertical_ ? from : (size.y - track.y) / 2);
    };
    const double length = vertical_ ? size.y : size.x;
    place(*minimumTrack_, vertical_ && !single ? middle : 0, single || vertical_ ? length : middle);
    place(*maximumTrack_, vertical_ || single ? 0 : middle, single ? 0 : vertical_ ? middle : length);
    setActualSize(size.x, size.y);
}

void Slider::leftStage()
{
    // A finger kept here would make onTouch() ignore each new one after the slider's return.
    finger_ = -1;
    Control::leftStage();
}

void Slider::onTouch(Event& event)
{
    const auto& touches = static_cast<TouchEvent&>(event);
    if (finger_ < 0) {
        const Touch* touch = touches.first(this, TouchPhase::Began);
        if (!touch || !enabled())
            return;
        finger_ = touch->id;
        const Point local = touch->in(this);
        const Rect thumb = thumb_->bounds(this);
        const double middle = vertical_ ? thumb.y + thumb.height / 2 : thumb.x + thumb.width / 2;
        const bool onThumb = touch->target->isInside(thumb_);
        // Holding the thumb off its middle keeps that distance during the drag, so the thumb
        // doesn't jump. On the track it is 0, which brings the thumb's middle to the finger. It
        // must be set before valueAt() reads it.
        grip_ = onThumb ? (vertical_ ? local.y : local.x) - middle : 0;
        if (onThumb)
            return;
        // Paging gives the finger up at once, so moving on after the tap drags nothing.
        if (page_ > step_ && page_ > 0) {
            finger_ = -1;
            return change(valueAt(local) > value_ ? value_ + page_ : value_ - page_, true, true);
        }
        return change(valueAt(local), true, true);
    }
    for (const Touch& touch : touches.touches) {
        if (touch.id != finger_)
            continue;
        // Let go before the last change, so that its listeners find isDragging() false.
        if (touch.phase == TouchPhase::Ended)
            finger_ = -1;
        // A cancelled touch leaves the value where the last move put it.
        if (!touch.cancelled && touch.phase != TouchPhase::Stationary)
            change(valueAt(touch.in(this)), true, true);
        return;
    }
}

double Slider::valueAt(Point local) const
{
    const double thumb = vertical_ ? thumb_->layoutHeight() : thumb_->layoutWidth();
    const double room = (vertical_ ? layoutHeight() : layoutWidth()) - thumb;
    if (!(room > 0) || !(maximum_ > minimum_))
        return minimum_;
    // Undoes layout(): at a length of 100 with a thumb of 20, a finger at 50 with no grip gives
    // (50 - 10) / 80 = 0.5, the middle of the range.
    const double part = std::clamp(((vertical_ ? local.y : local.x) - grip_ - thumb / 2) / room, 0.0, 1.0);
    return minimum_ + (vertical_ ? 1 - part : part) * (maximum_ - minimum_);
}

} // namespace rt
