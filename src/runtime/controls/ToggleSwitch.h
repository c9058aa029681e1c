#pragma once

#include "runtime/controls/Button.h"

namespace rt {

/// A thumb that lies at one end of its track or at the other. A tap changes sides.
/// Event "change", with data true when a hand did it.
/// The parts are buttons: `style::kToggleSwitchTrack`, `kToggleSwitchThumb`.
class ToggleSwitch : public Control {
public:
    bool selected() const { return selected_; }
    void setSelected(bool selected) { change(selected, false); }
    void setFormat(const TextFormat& format);         ///< of both labels
    void setSelectedFormat(const TextFormat& format); ///< of the label that shows while it is on
    void setEnabled(bool enabled) override;

protected:
    void made() override;
    void layout() override;

private:
    void onTriggered(Event& event);
    void change(bool selected, bool byHand);

    bool selected_ = false;
    TextFormat format_, selectedFormat_;
    Ref<Button> track_, thumb_;
    Ref<TextField> label_;
};

} // namespace rt
