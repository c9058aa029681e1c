#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class LayoutGroup;
class Slider;
class TextInput;
} // namespace rt

namespace game {

/// Picks a quantity: minus, slider, plus, and a field to type it. "change" carries the value.
class GameSlider : public Container {
public:
    explicit GameSlider(int sliderW, int gap = 5);

    int value() const;
    void setValue(int value); ///< kept within the range
    int minnum() const;
    void setMinnum(int value);
    int maxnum() const;
    void setMaxnum(int value);
    void setStep(double step);

    /// As if it had been typed.
    void setText(const std::string& text);
    void setRestrict(const std::string& characters);
    void setMaxChars(int units);
    void setTextInputStype(const std::string& styleName); ///< before it is shown

    void setSliderWidth(double width);
    void setSliderHeight(double height);
    void setTextWidth(double width);
    void setTextHeight(double height);
    void setSliderY(double y);
    void setParent(Container* container, double x = 0, double y = 0);

protected:
    void made() override;

private:
    void reduce();
    void plus();
    void onSlider();
    void onText();

    int gap_, sliderW_;
    Ref<LayoutGroup> row_;
    Ref<Button> reduceBtn_, plusBtn_;
    Ref<Slider> slider_;
    Ref<TextInput> maxTxt_;
};

} // namespace game
