/*
 * Places a bubble beside the object it points at and keeps it open until a touch elsewhere or the
 * origin's departure closes it. show stores content, origin and wished side before the callout
 * enters the pop-up layer, and enteredStage sets up both closing listeners. layout sizes the
 * bubble around its content, lets sideFor choose a side, and then puts bubble and arrow there,
 * working out the position in the parent's coordinates.
 */
#include "runtime/controls/Callout.h"

#include <algorithm>

#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Stage.h"

namespace rt {
namespace {

constexpr double kArrowOverlap = 2; // covers the bubble's rim, so that both are one shape

} // namespace

Ref<Callout> Callout::show(Ref<DisplayObject> content, DisplayObject* origin, Side side)
{
    auto callout = make<Callout>();
    callout->content_ = std::move(content);
    callout->origin_ = origin;
    callout->wished_ = side;
    if (callout->content_)
        callout->add(callout->content_);
    PopUpManager::addPopUp(callout, false, false);
    return callout;
}

void Callout::close(bool dispose)
{
    if (disposed())
        return;
    // Keeps the callout alive through its removal and its listeners. "close" is sent before
    // disposal, so listeners can still use the content.
    const Ref<Callout> hold(this);
    PopUpManager::removePopUp(this);
    dispatchWith("close");
    if (dispose)
        this->dispose();
}

void Callout::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void Callout::setArrows(Ref<DisplayObject> up, Ref<DisplayObject> right, Ref<DisplayObject> down, Ref<DisplayObject> left)
{
    up_ = std::move(up);
    right_ = std::move(right);
    down_ = std::move(down);
    left_ = std::move(left);
    invalidate();
}

void Callout::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void Callout::enteredStage()
{
    Control::enteredStage();
    stage()->on("beforeTouch", this, &Callout::onStageTouch);
    if (origin_)
        origin_->on("removedFromStage", this, [this](Event&) { close(); });
}

void Callout::onStageTouch(Event& event)
{
    if (!stage())
        return;
    // Only a touch that begins counts, so lifting the finger that opened the callout leaves it
    // open.
    for (const Touch& touch : static_cast<TouchEvent&>(event).touches)
        if (touch.phase == TouchPhase::Began && !touch.target->isInside(this))
            return close();
}

/// The wished side where the bubble fits, else the one with the most room.
Callout::Side Callout::sideFor(const Rect& origin, Point bubble, const Rect& all) const
{
    const std::pair<Side, double> sides[] = {
        {Side::Above, origin.y - all.y - bubble.y},
        {Side::Below, all.bottom() - origin.bottom() - bubble.y},
        {Side::Right, all.right() - origin.right() - bubble.x},
        {Side::Left, origin.x - all.x - bubble.x},
    };
    // Among sides that fit, the order above decides for Any. With an origin from 50 to 70, an area
    // from 16 to 584 and a bubble 100 high, above spares -66 and below 414.
    for (const auto& [side, spare] : sides)
        if (spare >= 0 && (wished_ == Side::Any || wished_ == side))
            return side;
    return std::max_element(std::begin(sides), std::end(sides), [](const auto& a, const auto& b) { return a.second < b.second; })
        ->first;
}

/// The callout covers the bubble alone; the arrow stands out towards its origin.
void Callout::layout()
{
    skin_.show(*this, background_);
    const Point content = content_ ? Point{content_->width(), content_->height()} : Point{};
    const Point size = sizeFor(padding_.left + content.x + padding_.right, padding_.top + content.y + padding_.bottom);
    if (content_)
        placeAt(*content_, padding_.left, padding_.top);
    skin_.fit(size.x, size.y);
    setActualSize(size.x, size.y);

    const Stage* top = stage();
    // Without these there is nothing to point at, but the size is already set.
    if (!top || !origin_ || !parent())
        return;
    Rect all = top->bounds(parent());
    all = {all.x + stageMargin_, all.y + stageMargin_, all.width - 2 * stageMargin_, all.height - 2 * stageMargin_};
    const Rect origin = origin_->bounds(parent());
    const Point bubble{size.x * scaleX(), size.y * scaleY()};
    // The down arrow's height is the distance kept on all four sides.
    const double reach = down_ ? down_->height() * scaleY() : 0;
    const Side side = sideFor(origin, {bubble.x + reach, bubble.y + reach}, all);

    const Point middle{origin.x + origin.width / 2, origin.y + origin.height / 2};
    // If the bubble is larger than the area, `from` wins and it starts at the left or top edge;
    // std::clamp doesn't allow such bounds.
    const auto inside = [](double at, double from, double to) { return std::max(from, std::min(at, to)); };
    double x = inside(middle.x - bubble.x / 2, all.x, all.right() - bubble.x);
    double y = inside(middle.y - bubble.y / 2, all.y, all.bottom() - bubble.y);
    if (side == Side::Above || side == Side::Below)
        y = side == Side::Above ? origin.y - reach - bubble.y : origin.bottom() + reach;
    else
        x = side == Side::Left ? origin.x - reach - bubble.x : origin.right() + reach;
    moveTo(x, y);

    DisplayObject* arrow = side == Side::Above ? down_ : side == Side::Below ? up_ : side == Side::Left ? right_ : left_;
    arrow_.show(*this, arrow, children().size());
    if (!arrow)
        return;
    // The arrow aims at the origin's middle even where the bubble was pushed inwards: unscaled,
    // with the middle at 30, the bubble at 16 and an arrow 20 wide, it stands at 4.
    const double across = inside((middle.x - x) / scaleX() - arrow->width() / 2, 0, size.x - arrow->width());
    const double down = inside((middle.y - y) / scaleY() - arrow->height() / 2, 0, size.y - arrow->height());
    switch (side) {
    case Side::Above: return placeAt(*arrow, across, size.y - kArrowOverlap);
    case Side::Below: return placeAt(*arrow, across, kArrowOverlap - arrow->height());
    case Side::Left: return placeAt(*arrow, size.x - kArrowOverlap, down);
    default: return placeAt(*arrow, kArrowOverlap - arrow->width(), down);
    }
}

} // namespace rt
