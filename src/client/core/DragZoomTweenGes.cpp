/*
 * Turns touches on a display object into dragging, gliding and two-finger zoom. A touch event
 * takes one of two paths by its number of fingers, and both move the target through moveTarget,
 * which keeps it within the drag rectangle and reports the move. Beside the events a frame
 * callback runs, steered by step_: while a finger is down it measures the speed, and after the
 * finger lifts it spends that speed until nothing is left.
 */
#include "client/core/DragZoomTweenGes.h"

#include <algorithm>
#include <cmath>

#include "runtime/core/Loop.h"
#include "runtime/display/Container.h"

namespace game {
namespace {

constexpr double kBounce = 0.9; ///< what is left of a glide's speed after each frame

/// One side of a box of this size that covers the room, or stays inside where it is smaller.
double clamped(double place, double size, double from, double room)
{
    const double other = from + room - size;
    // With from 0 and room 100, a size of 300 may lie between -200 and 0, so a place of 50 becomes
    // 0 and -250 becomes -200. A size of 40 may lie between 0 and 60, so 80 becomes 60.
    return size > room ? std::max(std::min(place, from), other) : std::min(std::max(place, from), other);
}

Point middle(Point a, Point b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }
double distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

} // namespace

DragZoomTweenGes::DragZoomTweenGes(DisplayObject* target, bool isBigger, Call onMove, Call onBegin, Call onEnd)
    : target_(target), isBigger_(isBigger), onMove_(std::move(onMove)), onBegin_(std::move(onBegin)), onEnd_(std::move(onEnd))
{
}

void DragZoomTweenGes::made() { target_->on(TouchEvent::kType, this, &DragZoomTweenGes::onTouch); }

void DragZoomTweenGes::onDispose()
{
    // Has to run while target_ is still set, because setEnabled leaves the listener in place when
    // there is no target.
    setEnabled(false);
    eachFrame(Step::None);
    target_ = nullptr;
    Object::onDispose();
}

void DragZoomTweenGes::setDragRectangle(const Rect& dragRect, double targetWidth, double targetHeight)
{
    dragRect_ = dragRect;
    targetWidth_ = targetWidth;
    targetHeight_ = targetHeight;
    const double across = dragRect.width / targetWidth, down = dragRect.height / targetHeight;
    // A target of 1600 x 800 in a rectangle of 800 x 600 gives 0.5 across and 0.75 down. Covering
    // needs the larger, 0.75; staying inside needs the smaller, 0.5.
    rectScale_ = isBigger_ ? std::max(across, down) : std::min(across, down);
}

void DragZoomTweenGes::setMinScale(double scale) { minScale_ = isBigger_ ? std::max(scale, rectScale_) : scale; }
void DragZoomTweenGes::setMaxScale(double scale) { maxScale_ = isBigger_ ? scale : std::min(scale, rectScale_); }

void DragZoomTweenGes::setEnabled(bool enabled)
{
    if (enabled == enabled_)
        return;
    enabled_ = enabled;
    if (!target_)
        return;
    if (enabled)
        target_->on(TouchEvent::kType, this, &DragZoomTweenGes::onTouch);
    else
        target_->off(TouchEvent::kType, this, &DragZoomTweenGes::onTouch);
}

void DragZoomTweenGes::onTouch(Event& event)
{
    const auto touches = static_cast<TouchEvent&>(event).on(target_.get());
    if (touches.empty())
        return;
    isZoom_ = touches.size() > 1;
    if (isZoom_)
        checkGesturesByTouches(touches);
    else
        checkGestures(*touches.front());
}

void DragZoomTweenGes::checkGestures(const Touch& touch)
{
    switch (touch.phase) {
    case TouchPhase::Began:
        eachFrame(Step::Sample);
        // Sampling starts from here, so the first speed does not contain the way from an older
        // position. A glide that still runs is caught, since its step gives way to Sample.
        oldX_ = static_cast<int>(target_->x());
        oldY_ = static_cast<int>(target_->y());
        if (onBegin_)
            onBegin_();
        break;
    case TouchPhase::Moved:
        isDrag_ = true;
        moveTarget(target_->x() + touch.stage.x - touch.previousStage.x, target_->y() + touch.stage.y - touch.previousStage.y);
        break;
    case TouchPhase::Ended: eachFrame(Step::Glide); break;
    default: break;
    }
}

void DragZoomTweenGes::checkGesturesByTouches(const std::vector<const Touch*>& touches)
{
    // A second finger has joined a drag: the drag ends with onEnd_, while sampling goes on, as
    // stop() only takes the Glide step away.
    if (isDrag_)
        stop();
    const auto all = [&](TouchPhase phase) {
        return std::all_of(touches.begin(), touches.end(), [phase](const Touch* touch) { return touch->phase == phase; });
    };
    if (all(TouchPhase::Ended)) { // nothing else would tell that the hand has left
        eachFrame(Step::None);
        stop();
    } else if (touches.size() == 2 && all(TouchPhase::Moved) && target_ && target_->parent()) {
        zoom(*touches[0], *touches[1]);
    }
}

void DragZoomTweenGes::zoom(const Touch& one, const Touch& other)
{
    const Container* parent = target_->parent();
    const Point center = middle(one.in(parent), other.in(parent));
    // The anchor is the spot of the target that lay between the fingers, in the target's own
    // coordinates. It must be read before setScale changes the conversion.
    const Point anchor = middle(one.previousIn(target_.get()), other.previousIn(target_.get()));
    const double before = distance(one.previousIn(parent), other.previousIn(parent));

    double scale = target_->scaleX();
    // Fingers that were on one point give no ratio and would divide by zero. Otherwise a distance
    // that grows from 200 to 300 multiplies the scale by 1.5.
    if (before > 0)
        scale *= distance(one.in(parent), other.in(parent)) / before;
    if (minScale_)
        scale = std::max(scale, *minScale_);
    if (maxScale_)
        scale = std::min(scale, *maxScale_);
    target_->setScale(scale);
    // Puts the anchor under the new center: with center 400, anchor 100 and scale 2 the target
    // goes to 200, and 200 + 100 * 2 is 400 again.
    moveTarget(center.x - anchor.x * scale, center.y - anchor.y * scale);
}

void DragZoomTweenGes::moveTarget(double x, double y)
{
    target_->moveTo(x, y);
    // Comes before onMove_, so that the owner sees the limited position.
    clamp();
    if (onMove_)
        onMove_();
}

void DragZoomTweenGes::clamp()
{
    if (!dragRect_)
        return;
    target_->moveTo(clamped(target_->x(), targetWidth_ * target_->scaleX(), dragRect_->x, dragRect_->width),
                    clamped(target_->y(), targetHeight_ * target_->scaleY(), dragRect_->y, dragRect_->height));
}

void DragZoomTweenGes::eachFrame(Step step)
{
    // Registers only on the way out of None. The callback reads step_ on each frame, so a change
    // between Sample and Glide needs no new registration.
    if (step_ == Step::None && step != Step::None)
        Loop::get().onFrame(this, [this](double) { step_ == Step::Sample ? sample() : glide(); });
    else if (step_ != Step::None && step == Step::None)
        Loop::get().offFrame(this);
    step_ = step;
}

void DragZoomTweenGes::sample()
{
    if (!target_)
        return eachFrame(Step::None);
    // Zooming counts as no speed, so the shift that a pinch causes does not turn into a glide.
    vx = isZoom_ ? 0 : static_cast<int>(target_->x() - oldX_);
    vy = isZoom_ ? 0 : static_cast<int>(target_->y() - oldY_);
    oldX_ = static_cast<int>(target_->x());
    oldY_ = static_cast<int>(target_->y());
}

void DragZoomTweenGes::glide()
{
    if (!target_)
        return eachFrame(Step::None);
    target_->moveTo(target_->x() + vx, target_->y() + vy);
    clamp();
    // The cast drops the fraction, which makes the glide end: 10 becomes 9, then 8, and so on down
    // to 0 after ten frames.
    vx = static_cast<int>(vx * kBounce);
    vy = static_cast<int>(vy * kBounce);
    if (vx == 0 && vy == 0)
        stop();
    // stop() has called onEnd_, which may have disposed this object.
    if (onMove_ && !disposed())
        onMove_();
}

void DragZoomTweenGes::stop()
{
    isDrag_ = false;
    if (step_ == Step::Glide)
        eachFrame(Step::None);
    vx = vy = 0;
    if (onEnd_)
        onEnd_();
}

} // namespace game
