/*
 * Keeps a number within its range and shows it in an input between two buttons. Presses, typed
 * text and setters all end in change(), which clamps the number and announces it only if it
 * differs from the one before.
 */
#include "runtime/controls/NumericStepper.h"

#include <algorithm>
#include <cmath>

#include "runtime/controls/StyleNames.h"
#include "runtime/data/Value.h"

namespace rt {

void NumericStepper::made()
{
    Control::made();
    lower_ = addNew<Button>("-");
    input_ = make<TextInput>();
    input_->addStyleName(style::kStepperInput);
    input_->setNumeric(true);
    input_->on("focusOut", this, &NumericStepper::onTyped);
    add(input_);
    raise_ = addNew<Button>("+");
    for (const auto& button : {lower_, raise_})
        button->on("triggered", this, &NumericStepper::onTriggered);
    showValue();
}

void NumericStepper::setRange(double minimum, double maximum)
{
    minimum_ = minimum;
    // std::clamp needs a lower bound that isn't above the upper one, so a smaller maximum is
    // raised to the minimum.
    maximum_ = std::max(minimum, maximum);
    // Brings the present value into the new range: 80 becomes 50 when the range is now 0 to 50,
    // and that is announced with data false.
    change(value_, false);
}

void NumericStepper::setButtonLabels(std::string lower, std::string raise)
{
    lower_->setLabel(std::move(lower));
    raise_->setLabel(std::move(raise));
}

void NumericStepper::setButtonStyleName(const std::string& name)
{
    lower_->addStyleName(name);
    raise_->addStyleName(name);
}

void NumericStepper::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    lower_->setEnabled(enabled);
    input_->setEnabled(enabled);
    raise_->setEnabled(enabled);
}

void NumericStepper::onTriggered(Event& event)
{
    event.stopPropagation();
    change(value_ + (event.target == raise_.get() ? step_ : -step_), true);
}

void NumericStepper::onTyped()
{
    const double typed = Value(input_->text()).toNumber();
    // Text that gives no finite number falls back to the present value.
    change(std::isfinite(typed) ? typed : value_, true);
    // Needed because change() returns early for an equal value: at a maximum of 100, a typed 250
    // is clamped to 100, and the input would go on showing 250.
    showValue();
}

void NumericStepper::change(double value, bool byHand)
{
    value = std::clamp(value, minimum_, maximum_);
    if (!(value != value_))
        return;
    value_ = value;
    showValue();
    dispatchWith("change", byHand);
}

void NumericStepper::showValue() { input_->setTextQuietly(Value(value_).toText()); }

/// The buttons are as wide as they are high.
void NumericStepper::layout()
{
    for (Control* part : {static_cast<Control*>(lower_), static_cast<Control*>(input_), static_cast<Control*>(raise_)})
        part->resize(kNatural, kNatural);
    // The highest part sets the height. With parts 30, 30 and 40 high and an input 60 wide, the
    // natural size is 140 by 40; if the width is set to 200, the input gets 120.
    const double high = std::max({lower_->layoutHeight(), raise_->layoutHeight(), input_->layoutHeight()});
    const Point size = sizeFor(2 * high + std::max(input_->layoutWidth(), high), high);
    const double side = size.y;
    lower_->resize(side, side);
    input_->resize(std::max(0.0, size.x - 2 * side), side);
    input_->moveTo(side, 0);
    raise_->resize(side, side);
    raise_->moveTo(size.x - side, 0);
    setActualSize(size.x, size.y);
}

} // namespace rt
