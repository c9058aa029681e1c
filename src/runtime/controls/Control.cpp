/*
 * Keeps the sizes of controls up to date lazily. A change sets a dirty flag, climbs through the
 * enclosing controls and queues the topmost one if it is on stage; a zero-delay loop callback then
 * validates the queue. Validation runs the other way: children first, then the control's own
 * layout, which reports a size through setActualSize() and may thereby dirty the control above.
 * Size getters, drawing and hit tests validate first, so a size asked for before that callback is
 * worked out on the spot.
 */
#include "runtime/controls/Control.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "runtime/controls/Styles.h"
#include "runtime/core/Loop.h"

namespace rt {
namespace {

constexpr int kMostPasses = 4; // a layout that never comes to rest must not stop the game

/// Topmost controls with something to lay out. They are served once the current event has ended.
std::vector<Weak<Control>> waiting;
std::weak_ptr<void> turn; // ends with its loop, should that be reset

void validateSoon(Control& control)
{
    waiting.emplace_back(&control);
    // A live token means that a callback is still pending, and it will serve this entry too.
    if (!turn.expired())
        return;
    auto token = std::make_shared<int>();
    turn = token;
    Loop::get().after(0, nullptr, [token]() mutable {
        // Released before the work starts, so that a control queued during validation books a turn
        // of its own. Taking the list out leaves `waiting` free to grow meanwhile.
        token.reset();
        const auto all = std::exchange(waiting, {});
        for (const Weak<Control>& each : all)
            if (const Ref<Control> control = each.get())
                control->validate();
    });
}

Control* controlAbove(const DisplayObject& object)
{
    for (Container* up = object.parent(); up; up = up->parent())
        if (auto* control = dynamic_cast<Control*>(up))
            return control;
    return nullptr;
}

double sideFor(double wanted, double natural, double minimum, double maximum)
{
    // An explicit size passes both limits by. Otherwise the minimum is applied last and wins:
    // natural 100, maximum 60 and minimum 80 give 80.
    if (!std::isnan(wanted))
        return std::max(wanted, 0.0);
    return std::max(std::min(std::isnan(natural) ? 0 : natural, maximum), minimum);
}

} // namespace

void Control::resize(double width, double height)
{
    // NaN differs from itself, so with a plain comparison a repeated resize to kNatural would
    // invalidate each time.
    const auto same = [](double a, double b) { return a == b || (std::isnan(a) && std::isnan(b)); };
    if (same(width, explicitWidth_) && same(height, explicitHeight_))
        return;
    explicitWidth_ = width;
    explicitHeight_ = height;
    invalidate();
}

double Control::layoutWidth() const
{
    validate();
    return width_;
}

double Control::layoutHeight() const
{
    validate();
    return height_;
}

void Control::setMinSize(double width, double height)
{
    if (width == minWidth_ && height == minHeight_)
        return;
    minWidth_ = width;
    minHeight_ = height;
    invalidate();
}

void Control::setMaxSize(double width, double height)
{
    if (width == maxWidth_ && height == maxHeight_)
        return;
    maxWidth_ = width;
    maxHeight_ = height;
    invalidate();
}

void Control::setMinTouchSize(double width, double height)
{
    minTouchWidth_ = width;
    minTouchHeight_ = height;
}

void Control::setEnabled(bool enabled)
{
    if (enabled == enabled_)
        return;
    enabled_ = enabled;
    invalidate();
}

void Control::addStyleName(std::string name)
{
    if (name.empty() || hasStyleName(name))
        return;
    styleNames_.push_back(name);
    // Names added earlier are only collected; enteredStage() applies them together.
    if (initialized_)
        Styles::apply(*this, name);
}

bool Control::hasStyleName(std::string_view name) const
{
    return std::find(styleNames_.begin(), styleNames_.end(), name) != styleNames_.end();
}

void Control::setIncludeInLayout(bool include)
{
    if (include == includeInLayout_)
        return;
    includeInLayout_ = include;
    if (Control* above = controlAbove(*this))
        above->invalidate();
}

void Control::setAnchor(const Padding& edges)
{
    anchor_ = edges;
    anchored_ = true;
    if (Control* above = controlAbove(*this))
        above->invalidate();
}

void Control::invalidate()
{
    invalid_ = true;
    // While validating, the flag alone is enough: the loop in validate() sees it and makes another
    // pass.
    if (validating_ || disposed())
        return;
    changed();
    markAbove();
}

/// Tells the controls above that there is work below them, and the topmost one to do it soon.
void Control::markAbove()
{
    Control* top = this;
    for (Control* up = controlAbove(*this); up; up = controlAbove(*up)) {
        // An ancestor already marked ends the walk, so many changes below one control do not each
        // climb to the top.
        if (up->invalidBelow_)
            return;
        up->invalidBelow_ = true;
        top = up;
    }
    if (top->stage())
        validateSoon(*top);
}

void Control::validate() const
{
    if (validating_ || disposed() || !(invalid_ || invalidBelow_))
        return;
    auto& self = const_cast<Control&>(*this);
    const Ref<Control> hold(&self);
    self.validating_ = true;
    // A layout that invalidates itself each time runs four times; the flags are then dropped
    // below, whatever is left.
    for (int pass = 0; pass < kMostPasses && (invalid_ || invalidBelow_) && !disposed(); ++pass) {
        // Children come first, as their sizes feed the layout here. One that changes size sets
        // invalid_ through childResized(), and this same pass picks it up. Each flag is cleared
        // before its work, so a mark made meanwhile survives.
        if (std::exchange(self.invalidBelow_, false))
            validateBelow(self);
        if (!std::exchange(self.invalid_, false))
            continue;
        // While this is set, children resized by layout() do not report back and cause a further
        // pass.
        self.layingOut_ = true;
        self.layout();
        self.layingOut_ = false;
    }
    self.invalid_ = self.invalidBelow_ = self.validating_ = false;
}

void Control::validateBelow(const Container& container)
{
    // A copy, since laying out a child may change the list.
    const auto children = container.children();
    for (const Ref<DisplayObject>& child : children) {
        if (const auto* control = dynamic_cast<const Control*>(child.get()))
            control->validate();
        else if (const auto* inner = dynamic_cast<const Container*>(child.get()))
            validateBelow(*inner);
    }
}

void Control::layout()
{
    // The base class is asked because the override here returns the stored size. Content from x 10
    // to 40 gives a natural width of 40, counted from the control's origin.
    const Rect content = Container::localBounds();
    const Point size = sizeFor(content.right(), content.bottom());
    setActualSize(size.x, size.y);
}

Point Control::sizeFor(double naturalWidth, double naturalHeight) const
{
    return {sideFor(explicitWidth_, naturalWidth, minWidth_, maxWidth_),
            sideFor(explicitHeight_, naturalHeight, minHeight_, maxHeight_)};
}

void Control::setActualSize(double width, double height)
{
    const Point size = sizeFor(width, height);
    // An unchanged size ends here, which keeps a new layout from spreading upwards.
    if (size.x == width_ && size.y == height_)
        return;
    width_ = size.x;
    height_ = size.y;
    changed();
    Control* above = includeInLayout_ ? controlAbove(*this) : nullptr;
    if (above && !above->layingOut_)
        above->childResized(*this);
    if (hasListener("resize"))
        dispatchWith("resize");
}

void Control::childResized(Control&) { invalidate(); }

Rect Control::localBounds() const
{
    validate();
    return {0, 0, width_, height_};
}

void Control::draw(Painter& painter)
{
    validate();
    Container::draw(painter);
}

Rect Control::touchArea() const
{
    const Rect own = Control::localBounds();
    const double width = std::max(own.width, minTouchWidth_), height = std::max(own.height, minTouchHeight_);
    // Centred on the control: 20 wide with a minimum of 44 reaches from -12 to 32.
    return {(own.width - width) / 2, (own.height - height) / 2, width, height};
}

DisplayObject* Control::hitTest(Point local)
{
    if (!visible() || !touchable() || (clipRect() && !clipRect()->contains(local)))
        return nullptr;
    validate();
    if (DisplayObject* hit = enabled_ ? Container::hitTest(local) : nullptr)
        return hit;
    return touchArea().contains(local) ? this : nullptr;
}

void Control::enteredStage()
{
    if (!initialized_) {
        Styles::apply(*this);
        // Set before initialize(), so that a style name added in there is applied at once.
        initialized_ = true;
        initialize();
        invalidate();
    } else if (invalid_ || invalidBelow_) {
        // markAbove() queues nothing without a stage, so work noted while off stage is announced
        // again.
        markAbove();
    }
}

} // namespace rt
