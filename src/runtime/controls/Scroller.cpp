/*
 * Moves a viewport within a frame by finger, wheel, page or call, with bars that appear meanwhile.
 * layout() measures content and window; moveView() then places the viewport and the bars and
 * dispatches "scroll". A touch passes through begin(), drag() and release(), which uses glideTo()
 * for a throw, a page or the way back from an edge, and rest() ends a motion that has run its
 * course. A finger_ without dragging_ is a touch that may still turn out to be a tap.
 */
#include "runtime/controls/Scroller.h"

#include <algorithm>
#include <cmath>

#include "runtime/controls/StyleNames.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Stage.h"

namespace rt {
namespace {

constexpr double kTapDistance = 15;  // up to here a touch belongs to what it lies on
constexpr double kThrow = 400;       // ms that a released view would go on at its last speed
constexpr double kPageSpeed = 0.3;   // pixels per ms that turn a page
constexpr double kStill = 100;       // ms after which a resting finger has no speed
constexpr double kBackSeconds = 0.3; // from beyond an edge, and to a page
constexpr double kWheelStep = 80;
constexpr double kFar = 1e12;
constexpr int kMostCorrections = 5;
constexpr double kBarFadeSeconds = 0.2;

double length(Point p) { return std::hypot(p.x, p.y); }
Point between(Point from, Point to, double part) { return {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part}; }

/// How far the content reaches beyond the window.
Point excess(Point content, Point view) { return {std::max(0.0, content.x - view.x), std::max(0.0, content.y - view.y)}; }

/// Beyond the edges the content follows the finger half as fast.
double stretched(double position, double maximum)
{
    // With a maximum of 300, a finger that asks for 340 gets 320, and one that asks for -40 gets
    // -20.
    return position < 0 ? position / 2 : position > maximum ? maximum + (position - maximum) / 2 : position;
}

} // namespace

// ---------------------------------------------------------------- ScrollBar

void ScrollBar::made()
{
    Control::made();
    // Touches on a bar are meant for the content under it.
    setTouchable(false);
}

void ScrollBar::setVertical(bool vertical)
{
    vertical_ = vertical;
    invalidate();
}

void ScrollBar::setThumb(Ref<DisplayObject> thumb)
{
    thumb_ = std::move(thumb);
    invalidate();
}

void ScrollBar::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void ScrollBar::setView(double start, double shown)
{
    // Called with each move of the view; equal values need no new layout.
    if (start == start_ && shown == shown_)
        return;
    start_ = start;
    shown_ = shown;
    invalidate();
}

void ScrollBar::layout()
{
    slot_.show(*this, thumb_);
    const Point own = slot_.ownSize();
    const Point size = sizeFor(own.x + padding_.left + padding_.right, own.y + padding_.top + padding_.bottom);
    const double room =
        std::max(0.0, vertical_ ? size.y - padding_.top - padding_.bottom : size.x - padding_.left - padding_.right);
    // The thumb doesn't get shorter than its skin unless the room does. With a room of 100 and a
    // skin of 20, a start of 0.95 gives 80 to 100. Since `least` is at most `room`, the bounds of
    // both clamps stay in order.
    const double least = std::min(room, vertical_ ? own.y : own.x);
    const double from = std::clamp(start_ * room, 0.0, room - least);
    const double to = std::clamp((start_ + shown_) * room, from + least, room);
    slot_.fit(vertical_ ? own.x : to - from, vertical_ ? to - from : own.y);
    if (thumb_)
        placeAt(*thumb_, padding_.left + (vertical_ ? 0 : from), padding_.top + (vertical_ ? from : 0));
    setActualSize(size.x, size.y);
}

// ---------------------------------------------------------------- Scroller

void Scroller::made()
{
    Control::made();
    frame_ = make<Container>();
    viewport_ = make<Container>();
    frame_->add(viewport_);
    // Named in full, because ScrollContainer's own insert() leads children into its content, which
    // doesn't exist yet at this point.
    Control::insert(frame_, 0);
    on(TouchEvent::kType, this, &Scroller::onTouch);
    on("wheel", this, &Scroller::onWheel);
}

void Scroller::initialize()
{
    Control::initialize();
    horizontalBar_ = make<ScrollBar>();
    horizontalBar_->addStyleName(style::kHorizontalScrollBar);
    verticalBar_ = make<ScrollBar>();
    verticalBar_->setVertical(true);
    verticalBar_->addStyleName(style::kVerticalScrollBar);
    for (const auto& bar : {horizontalBar_, verticalBar_}) {
        bar->setAlpha(0);
        bar->setIncludeInLayout(false);
        addPart(bar);
    }
    // showBars() does nothing before the bars exist, so a wish to keep them that was made earlier
    // takes effect here.
    showBars(false);
}

// Parts stand beside the frame and above it, so they don't scroll with the content.
void Scroller::addPart(DisplayObject* part) { Control::insert(part, children().size()); }

void Scroller::setScrollPolicy(ScrollPolicy horizontal, ScrollPolicy vertical)
{
    horizontal_ = horizontal;
    vertical_ = vertical;
    invalidate();
}

void Scroller::setClipContent(bool clip)
{
    clip_ = clip;
    invalidate();
}

void Scroller::setShowScrollBars(bool show)
{
    showBars_ = show;
    if (!show)
        showBars(false);
}

void Scroller::setKeepScrollBars(bool keep)
{
    keepBars_ = keep;
    showBars(isScrolling());
}

void Scroller::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void Scroller::setAutoHideBackground(bool hide)
{
    hideBackground_ = hide;
    invalidate();
}

void Scroller::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void Scroller::layout()
{
    skin_.show(*this, background_);
    const Point edges{padding_.left + padding_.right, padding_.top + padding_.bottom};
    const Point kept{insets_.left + insets_.right, insets_.top + insets_.bottom};
    // What insets and padding leave of a size for the content, never below 0.
    const auto inner = [&](Point size) {
        return Point{std::max(0.0, size.x - kept.x - edges.x), std::max(0.0, size.y - kept.y - edges.y)};
    };

    const Point given{explicitWidth(), explicitHeight()};
    const Point room = inner(given);
    // A side without an explicit size is passed on as NaN, which leaves its length to the content.
    Point content = layoutContent(std::isnan(given.x) ? given.x : room.x, std::isnan(given.y) ? given.y : room.y);
    const Point need{content.x + edges.x + kept.x, content.y + edges.y + kept.y};
    const Point size = sizeFor(std::max(need.x, skin_.ownSize().x), std::max(need.y, skin_.ownSize().y));
    // Limits or the background made a free side other than the content asked for, so it is laid
    // out again in the real room. Content that wants 500 but gets 300 can wrap there.
    if ((std::isnan(given.x) && size.x != need.x) || (std::isnan(given.y) && size.y != need.y))
        content = layoutContent(inner(size).x, inner(size).y);

    // Padding counts as content and scrolls along; insets are taken from the window and stay in
    // place.
    content_ = {content.x + edges.x, content.y + edges.y};
    view_ = {std::max(0.0, size.x - kept.x), std::max(0.0, size.y - kept.y)};
    frame_->moveTo(insets_.left, insets_.top);
    frame_->setClipRect(clip_ ? std::optional(Rect{0, 0, view_.x, view_.y}) : std::nullopt);
    skin_.fit(size.x, size.y);
    // With automatic hiding, the background shows only while the content leaves part of the window
    // uncovered.
    if (background_)
        background_->setVisible(!hideBackground_ || content_.x < view_.x || content_.y < view_.y);
    setActualSize(size.x, size.y);
    // A drag or glide may be beyond an edge just now and finds its own way back; a resting view is
    // brought within the new limits at once.
    moveView(isScrolling() ? position_ : limited(position_));
}

Point Scroller::limited(Point position) const
{
    const Point most = excess(content_, view_);
    const auto within = [](double at, double maximum) { return at > 0 ? std::min(at, maximum) : 0; }; // NaN gives 0
    return {within(position.x, most.x), within(position.y, most.y)};
}

Point Scroller::scrollPosition() const
{
    // A pending layout may still change the position.
    validate();
    return position_;
}

Point Scroller::maxScrollPosition() const
{
    validate();
    return excess(content_, view_);
}

void Scroller::setScrollPosition(Point position)
{
    if (!initialized()) {
        if (std::exchange(position_, position) != position) // kept within the edges at the first layout
            dispatchWith("scroll");
        return;
    }
    validate();
    stopScrolling();
    // The end may lie elsewhere once the rows there have been measured.
    const Point most = maxScrollPosition();
    // At or past the end means the end, wherever it turns out to lie: limited() cuts the far value
    // down to the newest maximum in each round.
    if (position.x >= most.x)
        position.x = kFar;
    if (position.y >= most.y)
        position.y = kFar;
    // Each move may change the content's size and with it the limit, so this repeats until the
    // position holds, five times at most.
    for (int i = 0; i < kMostCorrections && limited(position) != position_; ++i)
        moveView(limited(position));
}

void Scroller::scrollTo(Point position, double seconds)
{
    if (!initialized() || !(seconds > 0)) {
        setScrollPosition(position);
        return;
    }
    validate();
    glideTo(limited(position), seconds);
}

bool Scroller::scrollBy(Point distance)
{
    const Point most = maxScrollPosition();
    // During a glide the distance is added to its target, so quick turns of the wheel add up: 80
    // and another 80 lead to 160, not to 80 from wherever the view is just now.
    const Point now = glide_ ? glideTo_ : position_;
    const Point target = limited(
        {now.x + (horizontal_ == ScrollPolicy::Off ? 0 : distance.x), now.y + (vertical_ == ScrollPolicy::Off ? 0 : distance.y)});
    // False tells onWheel() to leave the event to others.
    if (target == now || (most.x <= 0 && most.y <= 0) || dragging_)
        return false;
    glideTo(target, 0.15);
    return true;
}

void Scroller::stopScrolling()
{
    if (const auto glide = std::exchange(glide_, nullptr))
        glide->stop();
    dragging_ = false;
    // Further moves of a finger that is still down are ignored; only a new touch takes hold again.
    finger_ = -1;
}

bool Scroller::isScrolling() const { return dragging_ || (glide_ && glide_->running()); }

bool Scroller::atEnd() const
{
    const Point most = maxScrollPosition();
    // The last pixel doesn't count, and both directions must be at their end.
    return position_.x >= most.x - 1 && position_.y >= most.y - 1;
}

int Scroller::pageCount() const
{
    const Point most = maxScrollPosition();
    const double pages = most.x > 0 ? content_.x / std::max(1.0, view_.x) : content_.y / std::max(1.0, view_.y);
    // Content of 1000 in a window of 400 makes 2.5, so 3 pages. The 0.01 keeps a sliver from
    // counting: 800.5 gives 2.001 and stays at 2. The upper limit keeps the number within the
    // range of int.
    return std::max(1, static_cast<int>(std::ceil(std::min(pages, 1e6) - 0.01)));
}

int Scroller::page() const
{
    const Point most = maxScrollPosition();
    const double pages = most.x > 0 ? position_.x / std::max(1.0, view_.x) : position_.y / std::max(1.0, view_.y);
    // The nearest page counts, so it changes when the view is halfway to the next.
    return std::clamp(static_cast<int>(std::lround(std::clamp(pages, 0.0, 1e6))), 0, pageCount() - 1);
}

void Scroller::scrollToPage(int page, double seconds)
{
    // Pages run across whenever the content is wider than the window, else down; pageCount() and
    // page() choose in the same way.
    const bool across = maxScrollPosition().x > 0;
    scrollTo({across ? page * view_.x : position_.x, across ? position_.y : page * view_.y}, seconds);
}

bool Scroller::canScroll(bool vertical) const
{
    const ScrollPolicy policy = vertical ? vertical_ : horizontal_;
    if (policy != ScrollPolicy::Auto)
        return policy == ScrollPolicy::On;
    // Half a pixel of excess may come from rounding and doesn't make the content scroll.
    return vertical ? content_.y > view_.y + 0.5 : content_.x > view_.x + 0.5;
}

// ---------------------------------------------------------------- fingers

void Scroller::onTouch(Event& event)
{
    const auto& touches = static_cast<TouchEvent&>(event);
    // One finger at a time: while it is held, others are passed over.
    if (finger_ < 0) {
        if (const Touch* touch = touches.first(this, TouchPhase::Began); touch && enabled())
            begin(*touch);
        return;
    }
    for (const Touch& touch : touches.touches) {
        if (touch.id != finger_)
            continue;
        if (touch.phase == TouchPhase::Moved)
            drag(touch);
        else if (touch.phase == TouchPhase::Ended)
            release(touch.cancelled);
        return;
    }
}

void Scroller::onWheel(Event& event)
{
    if (event.defaultPrevented() || !enabled())
        return;
    const double distance = -event.data.toNumber() * kWheelStep;
    // The event is marked as used only if the view moves. At its end it stays unmarked, and
    // another scroller that gets it can still act on it.
    if (scrollBy(canScroll(true) ? Point{0, distance} : Point{distance, 0}))
        event.preventDefault();
}

void Scroller::begin(const Touch& touch)
{
    // Has to be read before stopScrolling() resets it.
    const bool moving = isScrolling();
    if (moving && heldBelow(touch))
        return;
    stopScrolling();
    finger_ = touch.id;
    touchStart_ = lastTouch_ = touch.in(this);
    dragStart_ = position_;
    velocity_ = {};
    if (!moving)
        return;
    // It also makes release() bring the view back from beyond an edge, even if the finger doesn't
    // move at all.
    dragging_ = true; // a touch that stops the content is no tap on it
    if (Stage* top = stage())
        top->claimTouch(finger_, this);
}

/// Whether something between the finger and this scroller moves with it: a slider, an inner scroller.
bool Scroller::heldBelow(const Touch& touch) const
{
    const Stage* top = stage();
    if (!top)
        return false;
    // The target is looked up in the stage's present list of touches, not taken from the event's
    // touch.
    for (const Touch& now : top->touches())
        if (now.id == touch.id)
            for (const DisplayObject* object = now.target; object && object != this; object = object->parent())
                if (const auto* control = dynamic_cast<const Control*>(object); control && control->holdsTouch(touch.id))
                    return true;
    return false;
}

void Scroller::drag(const Touch& touch)
{
    const Point now = touch.in(this);
    const bool across = canScroll(false), down = canScroll(true);
    if (!dragging_) {
        const Point moved{std::abs(now.x - touchStart_.x), std::abs(now.y - touchStart_.y)};
        // Only directions that can scroll count, so a sideways swipe on a list that runs down is
        // left to others.
        if (!(across && moved.x > kTapDistance) && !(down && moved.y > kTapDistance))
            return;
        if (heldBelow(touch)) {
            // Given up for the rest of this touch, even if the other control lets go of it
            // earlier.
            finger_ = -1;
            return;
        }
        dragging_ = true;
        touchStart_ = lastTouch_ = now; // no jump by the distance that it took to decide
        lastMove_ = static_cast<double>(Loop::get().now());
        showBars(true);
        if (Stage* top = stage())
            top->claimTouch(finger_, this);
        // This move only decides; the content follows from the next one on.
        return;
    }

    const double time = static_cast<double>(Loop::get().now());
    // Two moves within the same millisecond must not divide by 0.
    const double passed = std::max(1.0, time - lastMove_);
    // The newest move counts for 70 percent, which evens out jitter: from rest, two moves at 2
    // pixels per ms give 1.4 and then 1.82.
    velocity_ = between(velocity_, {(now.x - lastTouch_.x) / passed, (now.y - lastTouch_.y) / passed}, 0.7);
    lastTouch_ = now;
    lastMove_ = time;

    // Reckoned from where the drag began and not from the present position, since that may already
    // be stretched or limited and the error would add up. The position grows as the finger moves
    // up or left.
    Point target{dragStart_.x + (across ? touchStart_.x - now.x : 0), dragStart_.y + (down ? touchStart_.y - now.y : 0)};
    const Point most = excess(content_, view_);
    moveView(elastic_ ? Point{stretched(target.x, most.x), stretched(target.y, most.y)} : limited(target));
}

void Scroller::release(bool cancelled)
{
    finger_ = -1;
    // The touch never became a drag, so there is nothing to finish.
    if (!std::exchange(dragging_, false))
        return;
    // A finger that rested before it was lifted throws nothing, and neither does a cancelled
    // touch.
    if (cancelled || static_cast<double>(Loop::get().now()) - lastMove_ > kStill)
        velocity_ = {};
    if (!canScroll(false))
        velocity_.x = 0;
    if (!canScroll(true))
        velocity_.y = 0;

    if (snapToPages_)
        return glideTo(pageTarget(), kBackSeconds);
    // Beyond an edge the way back comes first, however fast the finger was.
    const Point edge = limited(position_);
    if (edge != position_)
        return glideTo(edge, kBackSeconds);
    // The position runs against the finger: lifted at -0.5 pixels per ms, it goes on by 0.5 * 400
    // = 200.
    const Point target = limited({position_.x - velocity_.x * kThrow, position_.y - velocity_.y * kThrow});
    const double distance = length({target.x - position_.x, target.y - position_.y});
    if (distance < 1)
        return rest();
    // 200 pixels at 0.5 per ms take 3 * 200 / 0.5 = 1200 ms. If the edge leaves only 50, the time
    // shrinks with the way to 300 ms. The least speed keeps the division from 0.
    glideTo(target, 3 * distance / std::max(length(velocity_), 0.01) / 1000); // starts at the finger's speed
}

/// The page next to the one where the drag began, if the finger was quick, else the nearest.
Point Scroller::pageTarget() const
{
    const auto along = [&](double position, double started, double speed, double view) {
        if (!(view > 0))
            return 0.0;
        if (std::abs(speed) < kPageSpeed)
            return std::round(position / view) * view;
        // With a window of 300 and a drag from 300 to 340, a quick finger leads to page 2 at 600
        // and a slow one back to 300. A quick one turns one page, however far it was dragged.
        return (std::round(started / view) + (speed < 0 ? 1 : -1)) * view;
    };
    return limited(
        {along(position_.x, dragStart_.x, velocity_.x, view_.x), along(position_.y, dragStart_.y, velocity_.y, view_.y)});
}

// ---------------------------------------------------------------- moving

void Scroller::glideTo(Point target, double seconds)
{
    stopScrolling();
    // Nothing has to move, but whoever waits for "scrollComplete" still gets it.
    if (target == position_)
        return rest();
    glideFrom_ = position_;
    glideTo_ = target;
    showBars(true);
    // Takes three seconds at most. The ends are read from the members at each step, so that
    // shiftContent() can move them while the glide runs.
    glide_ = Tween::to(this, std::min(seconds, 3.0))
                 .value(0, 1, [this](double part) { moveView(between(glideFrom_, glideTo_, part)); })
                 .ease(Ease::Out)
                 .onComplete([this] { rest(); });
}

void Scroller::moveView(Point position)
{
    // An unchanged position still goes through all steps, because layout() relies on this to place
    // the viewport and the bars after a change of size or padding; only the event is left out.
    const bool moved = position != position_;
    position_ = position;
    viewport_->moveTo(padding_.left - position.x, padding_.top - position.y);
    // Before the bars, so that they show whatever this changes in size or position.
    viewMoved();
    placeBars();
    if (moved)
        dispatchWith("scroll");
}

void Scroller::shiftContent(Point distance)
{
    // The present position and the ends of a drag or glide shift together, so a motion goes on
    // without a jump when content before the view changes its size. There is no "scroll" event,
    // since what is seen stays the same.
    for (Point* each : {&position_, &dragStart_, &glideFrom_, &glideTo_})
        *each = {each->x + distance.x, each->y + distance.y};
    viewport_->moveTo(padding_.left - position_.x, padding_.top - position_.y);
}

void Scroller::setContentSize(Point size)
{
    // Includes the padding, as in layout(), or excess() would come out too small.
    content_ = {size.x + padding_.left + padding_.right, size.y + padding_.top + padding_.bottom};
}

void Scroller::rest()
{
    // Emptied first, so that listeners of the events below find isScrolling() false.
    glide_ = nullptr;
    if (const Point edge = limited(position_); edge != position_)
        moveView(edge);
    showBars(false);
    dispatchWith("scrollComplete");
}

void Scroller::leftStage()
{
    if (isScrolling()) {
        stopScrolling();
        // Put back within the edges without a glide or an event; the layout asked for below moves
        // the viewport there.
        position_ = limited(position_);
        showBars(false);
        invalidate();
    }
    finger_ = -1;
    Control::leftStage();
}

void Scroller::showBars(bool show)
{
    // Keeping the bars outweighs a call to hide them, and switching them off outweighs both.
    show = (show || keepBars_) && showBars_;
    if (!verticalBar_ || show == barsShown_)
        return;
    barsShown_ = show;
    for (ScrollBar* bar : {horizontalBar_.get(), verticalBar_.get()}) {
        // A fade that still runs would go on dimming a bar that has just been shown.
        Tween::stopAll(bar);
        if (show)
            bar->setAlpha(1);
        else
            Tween::to(bar, kBarFadeSeconds).value(bar->alpha(), 0, [bar](double alpha) { bar->setAlpha(alpha); });
    }
}

void Scroller::placeBars()
{
    if (!verticalBar_)
        return;
    // A bar shows only if the content exceeds the window, which also keeps the divisions below
    // from a size of 0.
    horizontalBar_->setVisible(content_.x > view_.x + 0.5);
    verticalBar_->setVisible(content_.y > view_.y + 0.5);
    if (horizontalBar_->visible()) {
        horizontalBar_->setLayoutWidth(view_.x);
        horizontalBar_->setView(position_.x / content_.x, view_.x / content_.x);
        horizontalBar_->moveTo(insets_.left, insets_.top + view_.y - horizontalBar_->layoutHeight());
    }
    if (verticalBar_->visible()) {
        verticalBar_->setLayoutHeight(view_.y);
        // As shares of the content: a window of 250 at 500 in content of 1000 gives a start of 0.5
        // and a length of 0.25.
        verticalBar_->setView(position_.y / content_.y, view_.y / content_.y);
        verticalBar_->moveTo(insets_.left + view_.x - verticalBar_->layoutWidth(), insets_.top);
    }
}

// ---------------------------------------------------------------- ScrollContainer

void ScrollContainer::made()
{
    Scroller::made();
    content_ = make<LayoutGroup>();
    viewport().add(content_);
}

void ScrollContainer::setLayout(const Layout& layout) { content_->setLayout(layout); }

void ScrollContainer::insert(DisplayObject* child, std::size_t index)
{
    // An index at or past the end puts the child last in the content.
    content_->insert(child, index >= children().size() ? content_->children().size() : index);
}

void ScrollContainer::removeChild(DisplayObject* child, bool dispose)
{
    // Anything outside the content, such as the bars, is a direct child and goes the usual way.
    if (child && child->parent() == content_)
        content_->removeChild(child, dispose);
    else
        Scroller::removeChild(child, dispose);
}

/// The content is at least as large as the window, so that it can be aligned within it.
Point ScrollContainer::layoutContent(double width, double height)
{
    const Layout::Kind kind = content_->groupLayout().kind;
    const bool filled = kind == Layout::Kind::Fill || kind == Layout::Kind::Anchor;
    content_->setMinSize(std::isnan(width) ? 0 : width, std::isnan(height) ? 0 : height);
    // Only the side along which the children must fit is fixed: the width for a column or tiled
    // rows, the height for a row, both for filling and anchored layouts. The other side keeps its
    // natural length, and what exceeds the window there is scrolled.
    content_->resize(kind == Layout::Kind::Vertical || kind == Layout::Kind::TiledRows || filled ? width : kNatural,
                     kind == Layout::Kind::Horizontal || filled ? height : kNatural);
    return {content_->layoutWidth(), content_->layoutHeight()};
}

} // namespace rt
