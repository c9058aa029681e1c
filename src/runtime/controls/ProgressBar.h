#pragma once

#include "runtime/controls/Button.h"

namespace rt {

/// A bar filled from the left. Ranges that make no sense draw it empty or full. The fill keeps its own
/// height in the middle of the background, and starts at width 0.
class ProgressBar : public Control {
public:
    void setRange(double minimum, double maximum);
    void setValue(double value);
    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double value() const { return value_; }
    double fraction() const; ///< 0 to 1

    void setBackground(Ref<DisplayObject> skin);
    void setDisabledBackground(Ref<DisplayObject> skin);
    void setFill(Ref<DisplayObject> skin);
    void setPadding(const Padding& padding);

protected:
    void layout() override;

private:
    double minimum_ = 0, maximum_ = 1, value_ = 0;
    Ref<DisplayObject> background_, disabledBackground_, fill_;
    SkinSlot backgroundSlot_, fillSlot_;
    Padding padding_;
};

/// A thumb on a track. "change" when the value changes, with data true when a hand moved it.
/// The parts are buttons: `style::kSliderThumb`, `kSliderMinimumTrack`, `kSliderMaximumTrack`.
class Slider : public Control {
public:
    void setRange(double minimum, double maximum);
    void setStep(double step); ///< 0 for any value
    /// A tap on the track moves by this much. A page no longer than a step: to the finger.
    void setPage(double page);
    void setValue(double value);
    void setValueQuietly(double value);
    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double value() const { return value_; }
    bool isDragging() const { return finger_ >= 0; }
    bool holdsTouch(int finger) const override { return finger == finger_; }
    bool vertical() const { return vertical_; }
    void setVertical(bool vertical);
    void setEnabled(bool enabled) override;

    /// One track for the whole length, or one for each side of the thumb.
    void setTrack(Ref<DisplayObject> minimumTrack, Ref<DisplayObject> maximumTrack = {});
    void setThumb(Ref<DisplayObject> up, Ref<DisplayObject> down = {}, Ref<DisplayObject> disabled = {});
    Button& thumb() { return *thumb_; }
    Button& minimumTrack() { return *minimumTrack_; }
    Button& maximumTrack() { return *maximumTrack_; }

protected:
    void made() override;
    void layout() override;
    void leftStage() override;

private:
    void onTouch(Event& event);
    void change(double value, bool announce, bool byHand);
    double valueAt(Point local) const;
    double fraction() const;

    double minimum_ = 0, maximum_ = 1, value_ = 0, step_ = 0, page_ = 0;
    double grip_ = 0; ///< where the finger holds the thumb
    bool vertical_ = false;
    int finger_ = -1;
    Ref<Button> minimumTrack_, maximumTrack_, thumb_;
};

} // namespace rt
