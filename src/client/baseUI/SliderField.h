#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Slider;
class TextInput;
} // namespace rt

namespace game {

/// Picks an amount with a slider, or by typing it into the field beside it. "change" when the player did so.
class SliderField : public Container {
public:
    static constexpr double HEIGHT = 52;

    /// `maxChars` limits what can be typed; 0 is any length.
    SliderField(double width, int most, int maxChars = 0) : width_(width), most_(most), maxChars_(maxChars) {}

    int num() const;
    void setNum(int num); ///< kept within the range, and not announced

protected:
    void made() override;

private:
    void createField();
    void onSlider();
    void onText();

    const double width_;
    const int most_, maxChars_;
    Ref<Slider> slider_;
    Ref<TextInput> field_;
};

} // namespace game
