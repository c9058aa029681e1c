#pragma once

#include "runtime/controls/Control.h"
#include "runtime/controls/Layout.h"

namespace rt {

/// A bar filled from the left. Ranges that make no sense draw it empty or full.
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
    void setDisabledFill(Ref<DisplayObject> skin);
    void setPadding(const Padding& padding);

protected:
    void layout() override;

private:
    double minimum_ = 0, maximum_ = 1, value_ = 0;
    Ref<DisplayObject> background_, disabledBackground_, fill_, disabledFill_;
    Padding padding_;
};

/// A thumb on a track. "change" when the value changes, with data true when a hand moved it.
class Slider : public Control {
public:
    void setRange(double minimum, double maximum);
    void setStep(double step); ///< 0 for any value
    void setPage(double page);
    void setValue(double value);
    void setValueQuietly(double value);
    double minimum() const { return minimum_; }
    double maximum() const { return maximum_; }
    double value() const { return value_; }
    bool isDragging() const { return finger_ >= 0; }
    void setVertical(bool vertical);

    void setTrack(Ref<DisplayObject> minimumTrack, Ref<DisplayObject> maximumTrack = {});
    void setThumb(Ref<DisplayObject> up, Ref<DisplayObject> down = {}, Ref<DisplayObject> disabled = {});

protected:
    void made() override;
    void layout() override;

private:
    void onTouch(Event& event);
    void change(double value, bool announce, bool byHand);

    double minimum_ = 0, maximum_ = 1, value_ = 0, step_ = 0, page_ = 0;
    bool vertical_ = false;
    int finger_ = -1;
    Ref<DisplayObject> minimumTrack_, maximumTrack_, thumbUp_, thumbDown_, thumbDisabled_;
};

} // namespace rt
