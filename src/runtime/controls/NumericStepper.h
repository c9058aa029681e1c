#pragma once

#include "runtime/controls/Button.h"
#include "runtime/controls/TextInput.h"

namespace rt {

/// A number between two buttons that lower and raise it.
/// Event "change", with data true when a hand did it. The number's part is a TextInput `style::kStepperInput`.
class NumericStepper : public Control {
public:
    void setRange(double minimum, double maximum);
    void setStep(double step) { step_ = step; }
    double value() const { return value_; }
    void setValue(double value) { change(value, false); }
    void setButtonLabels(std::string lower, std::string raise);
    void setButtonStyleName(const std::string& name);
    void setEnabled(bool enabled) override;

protected:
    void made() override;
    void layout() override;

private:
    void onTriggered(Event& event);
    void onTyped();
    void change(double value, bool byHand);
    void showValue();

    double minimum_ = 0, maximum_ = 100, step_ = 1, value_ = 0;
    Ref<Button> lower_, raise_;
    Ref<TextInput> input_;
};

} // namespace rt
