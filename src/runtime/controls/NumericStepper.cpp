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
    maximum_ = std::max(minimum, maximum);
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
    change(std::isfinite(typed) ? typed : value_, true);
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

void NumericStepper::layout()
{
    const double side = std::max(lower_->layoutWidth(), raise_->layoutWidth());
    const double high = std::max({lower_->layoutHeight(), raise_->layoutHeight(), input_->layoutHeight()});
    input_->resize(kNatural, kNatural);
    const Point size = sizeFor(2 * side + std::max(input_->layoutWidth(), side), high);
    lower_->resize(side, size.y);
    input_->resize(std::max(0.0, size.x - 2 * side), size.y);
    input_->moveTo(side, 0);
    raise_->resize(side, size.y);
    raise_->moveTo(size.x - side, 0);
    setActualSize(size.x, size.y);
}

} // namespace rt
