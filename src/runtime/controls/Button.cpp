/*
 * Draws a button from a skin, an icon and a label, and turns touches into events; the toggle
 * classes add a lasting selection. Setters store a value and call invalidate, and layout later
 * picks the look for the state, measures, places the parts and fits the skin. onTouch follows one
 * finger and ends in the virtual trigger, which ToggleButton overrides to flip its selection
 * first. ToggleGroup listens to its buttons' "change" and corrects the others through the quiet
 * setter, which sends no event and so can't loop back.
 */
#include "runtime/controls/Button.h"

#include <algorithm>
#include <cmath>

#include "runtime/display/Touch.h"

namespace rt {
namespace {

constexpr double kSmallestLabel = 0.5; // of its own size, before it runs over the edge
constexpr double kLabelStep = 0.05;
constexpr double kLabelEdge = 3; // above and below a label that wraps
constexpr std::uint32_t kWhite = 0xFFFFFF;
constexpr double kSinks = 2; // a pressed button that gets smaller also gives way downwards

} // namespace

Button::Button(std::string label) : label_(std::move(label)) {}

void Button::made()
{
    Control::made();
    face_ = make<Container>();
    text_ = make<TextField>(0, 0, label_);
    text_->setTouchable(false);
    Container::insert(face_, 0);
    face_->add(text_);
    on(TouchEvent::kType, this, &Button::onTouch);
}

void Button::setLabel(std::string label)
{
    if (label == label_)
        return;
    label_ = std::move(label);
    text_->setText(label_);
    invalidate();
}

void Button::setSkin(Ref<DisplayObject> skin)
{
    skins.setDefault(std::move(skin));
    invalidate();
}

void Button::setIcon(Ref<DisplayObject> icon)
{
    icons.setDefault(std::move(icon));
    invalidate();
}

void Button::setFormat(const TextFormat& format)
{
    formats.setDefault(format);
    invalidate();
}

void Button::setIconPosition(IconPosition position)
{
    iconPosition_ = position;
    invalidate();
}

void Button::setGap(double gap)
{
    gap_ = gap;
    invalidate();
}

void Button::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void Button::setLabelOffset(double x, double y)
{
    labelOffset_ = {x, y};
    invalidate();
}

void Button::setAlignment(Align align, VAlign vAlign)
{
    align_ = align;
    vAlign_ = vAlign;
    invalidate();
}

void Button::setScaleWhenDown(double scale)
{
    scaleWhenDown_ = scale;
    invalidate();
}

void Button::setEnabled(bool enabled)
{
    if (enabled == this->enabled())
        return;
    Control::setEnabled(enabled);
    // Forgets a finger still held down, so its release triggers nothing even if the button is
    // enabled again by then.
    finger_ = -1;
    setState(enabled ? ButtonState::Up : ButtonState::Disabled);
}

DisplayObject* Button::hitTest(Point local) { return enabled() ? Control::hitTest(local) : nullptr; }

void Button::setState(ButtonState state)
{
    if (state == state_)
        return;
    state_ = state;
    invalidate();
}

void Button::leftStage()
{
    // The end of a touch may not arrive while off the stage; a finger kept here would block later
    // ones.
    finger_ = -1;
    if (enabled())
        setState(ButtonState::Up);
    Control::leftStage();
}

bool Button::takes(DisplayObject*) const { return true; }

void Button::onTouch(Event& event)
{
    const auto& touches = static_cast<TouchEvent&>(event);
    if (!enabled())
        return;
    if (finger_ < 0) {
        const Touch* began = touches.first(this, TouchPhase::Began);
        if (began && takes(began->target)) {
            finger_ = began->id;
            setState(ButtonState::Down);
        } else {
            setState(touches.first(this, TouchPhase::Hover) ? ButtonState::Hover : ButtonState::Up);
        }
        return;
    }

    // Other fingers are ignored until this one ends. Sliding off only raises the button; sliding
    // back presses it again.
    for (const Touch& touch : touches.touches) {
        if (touch.id != finger_)
            continue;
        const bool inside = touchArea().contains(touch.in(this));
        if (touch.phase != TouchPhase::Ended)
            return setState(inside ? ButtonState::Down : ButtonState::Up);
        // State is settled before trigger, because a listener may dispose of the button or take it
        // off the stage.
        finger_ = -1;
        setState(ButtonState::Up);
        if (inside && !touch.cancelled)
            trigger();
        return;
    }
}

void Button::trigger() { dispatchWith("triggered", {}, true); }

void Button::layout()
{
    // The skin of the state must be in place first, as sizeWithSkin asks for its size. The first
    // call of layoutLabel only measures, the second places the parts within the final size.
    showState();
    const Point size = sizeWithSkin(layoutLabel(kNatural, kNatural));
    layoutLabel(size.x, size.y);
    finish(size);
}

void Button::showState()
{
    skin_.show(*face_, skins.pick(state_, selected()), 0);
    icon_.show(*face_, icons.pick(state_, selected()), skin_.shown() ? 1 : 0);
    TextFormat format = formats.pick(state_, selected()).value_or(text_->format());
    format.align = align_; // of the lines of a label that wraps
    text_->setFormat(format);
    // A dark edge lets white letters be read on a skin of any colour.
    text_->setOutlined(skin_.shown() && format.bold && format.color == kWhite);
}

/// A label too wide for its room wraps between words, and gets smaller until it fits.
Point Button::fitLabel(Point room)
{
    text_->setScale(1);
    text_->setMaxWidth(0);
    // The first pass wraps at full size, later ones at 0.95, 0.9 and so on, until width and height
    // fit and no word is cut. Below half size, or without any width, it gives up wrapping and the
    // label may run over.
    for (double scale = 1; text_->width() > room.x || text_->height() > std::max(room.y, 1.0) || text_->breaksWords();
         scale -= kLabelStep) {
        if (scale < kSmallestLabel || !(room.x > 0)) {
            text_->setMaxWidth(0);
            break;
        }
        text_->setScale(scale);
        // The limit counts in unscaled units: a room of 90 at scale 0.9 holds lines of 100.
        text_->setMaxWidth(room.x / scale);
    }
    return {text_->width(), text_->height()};
}

Point Button::sizeWithSkin(Point need) const
{
    const Point skin = skin_.ownSize();
    return sizeFor(std::max(need.x, skin.x), std::max(need.y, skin.y));
}

void Button::finish(Point size)
{
    skin_.fit(size.x, size.y);
    // Pivot and position are both the centre, so scaling leaves the middle in place: a 100 by 40
    // face sits at 50, 20, and at 50, 22 when it sinks.
    face_->setPivot(size.x / 2, size.y / 2);
    const bool sinks = state_ == ButtonState::Down && scaleWhenDown_ < 1;
    face_->moveTo(size.x / 2, size.y / 2 + (sinks ? kSinks : 0));
    face_->setScale(state_ == ButtonState::Down ? scaleWhenDown_ : 1);
    setActualSize(size.x, size.y);
}

Point Button::layoutLabel(double width, double height)
{
    DisplayObject* icon = icon_.shown();
    text_->setScale(1);
    text_->setMaxWidth(0);
    Point text = label_.empty() ? Point{} : Point{text_->width(), text_->height()};
    const Point picture = icon ? Point{icon->width(), icon->height()} : Point{};
    const bool both = icon && !label_.empty();
    // An infinite gap is only a mark for pushing the parts apart; it counts as 0 in the sums,
    // which would otherwise become infinite.
    const bool apart = both && std::isinf(gap_);
    const double gap = both && !apart ? gap_ : 0;
    const bool row = iconPosition_ == IconPosition::Left || iconPosition_ == IconPosition::Right;
    const auto used = [&] {
        return row ? Point{text.x + gap + picture.x, std::max(text.y, picture.y)}
                   : Point{std::max(text.x, picture.x), text.y + gap + picture.y};
    };
    const double across = padding_.left + padding_.right, down = padding_.top + padding_.bottom;
    // NaN asks for the natural size, before any wrapping or shrinking.
    if (std::isnan(width))
        return {used().x + across, used().y + down};

    // A width of 200 with paddings of 10, a picture of 30 and a gap of 5 leaves a row's label 145.
    const double room = width - across - (row ? gap + picture.x : 0);
    if (text.x > room)
        text = fitLabel({room, row ? height - 2 * kLabelEdge : height - down - gap - picture.y});

    const Point block = used();
    const double spareX = width - across - block.x, spareY = height - down - block.y;
    const double left = padding_.left + roomBefore(align_, spareX);
    const double top = padding_.top + roomBefore(vAlign_, spareY);
    const bool iconFirst = iconPosition_ == IconPosition::Left || iconPosition_ == IconPosition::Top;
    const auto place = [&](DisplayObject& part, Point size, bool first, double before, Point offset) {
        double x = left, y = top;
        if (row) {
            // Apart, the parts stand at opposite paddings; otherwise the second follows the
            // first's extent and the gap. Across the row each part is aligned by itself, not as a
            // block.
            x = apart ? (first ? padding_.left : width - padding_.right - size.x) : left + (first ? 0 : before + gap);
            y = padding_.top + roomBefore(vAlign_, height - down - size.y);
        } else {
            y = apart ? (first ? padding_.top : height - padding_.bottom - size.y) : top + (first ? 0 : before + gap);
            x = padding_.left + roomBefore(align_, width - across - size.x);
        }
        placeAt(part, x + offset.x, y + offset.y);
    };
    place(*text_, text, !iconFirst || !both, row ? picture.x : picture.y, labelOffset_);
    if (icon)
        place(*icon, picture, iconFirst || !both, row ? text.x : text.y, {});
    return {block.x + across, block.y + down};
}

// ---------------------------------------------------------------- ToggleButton

void ToggleButton::setSelected(bool selected) { change(selected, false); }

void ToggleButton::setSelectedQuietly(bool selected)
{
    if (selected == selected_)
        return;
    selected_ = selected;
    invalidate();
}

void ToggleButton::change(bool selected, bool byHand)
{
    if (selected == selected_)
        return;
    setSelectedQuietly(selected);
    dispatchWith("change", byHand);
}

void ToggleButton::trigger()
{
    // "change" goes out before "triggered", so listeners of the latter see the new selection. A
    // change listener may dispose of the button, hence the check.
    if (!selected_ || canDeselect_)
        change(!selected_, true);
    if (!disposed())
        Button::trigger();
}

// ---------------------------------------------------------------- ToggleGroup

void ToggleGroup::add(Ref<ToggleButton> button)
{
    if (!button || std::find(buttons_.begin(), buttons_.end(), button) != buttons_.end())
        return;
    button->setCanDeselect(false);
    button->on("change", this, &ToggleGroup::onChange);
    buttons_.push_back(button);
    const int index = static_cast<int>(buttons_.size()) - 1;
    // The first button is selected at once, and a later one that comes selected takes over, both
    // without an event.
    if (index == 0 || button->selected())
        select(index, false, false);
}

void ToggleGroup::clear()
{
    for (const auto& button : buttons_)
        button->off(this);
    buttons_.clear();
    selected_ = -1;
}

void ToggleGroup::setSelectedIndex(int index) { select(index, true, false); }
void ToggleGroup::setSelectedIndexQuietly(int index) { select(index, false, false); }

void ToggleGroup::onChange(Event& event)
{
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
        if (buttons_[i].get() != event.target)
            continue;
        // A button switched off by code is switched on again if it was the group's choice, so one
        // stays selected.
        if (buttons_[i]->selected())
            select(static_cast<int>(i), true, event.data.toFlag());
        else if (static_cast<int>(i) == selected_)
            buttons_[i]->setSelectedQuietly(true);
        return;
    }
}

void ToggleGroup::select(int index, bool announce, bool byHand)
{
    if (index < 0 || index >= static_cast<int>(buttons_.size()))
        return;
    // Compared before selected_ is overwritten. The buttons are set even without a change, which
    // repairs any that disagree.
    const bool changes = index != selected_;
    selected_ = index;
    for (std::size_t i = 0; i < buttons_.size(); ++i)
        buttons_[i]->setSelectedQuietly(static_cast<int>(i) == index);
    if (changes && announce)
        dispatchWith("change", byHand);
}

} // namespace rt
