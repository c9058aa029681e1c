/*
 * Shows an on/off state by the side on which the thumb lies. Track and thumb are both buttons
 * whose taps end in change(), which setSelected() uses too. It stores the state and invalidates,
 * and layout() turns the state into positions and label.
 */
#include "runtime/controls/ToggleSwitch.h"

#include "runtime/controls/StyleNames.h"

namespace rt {

void ToggleSwitch::made()
{
    Control::made();
    track_ = make<Button>();
    track_->addStyleName(style::kToggleSwitchTrack);
    thumb_ = make<Button>();
    thumb_->addStyleName(style::kToggleSwitchThumb);
    label_ = make<TextField>(0, 0);
    add(track_);
    add(label_);
    add(thumb_);
    for (const auto& part : {track_, thumb_})
        part->on("triggered", this, &ToggleSwitch::onTriggered);
}

void ToggleSwitch::setFormat(const TextFormat& format)
{
    // Replaces the selected format as well, so setSelectedFormat() has to come after it.
    format_ = selectedFormat_ = format;
    invalidate();
}

void ToggleSwitch::setSelectedFormat(const TextFormat& format)
{
    selectedFormat_ = format;
    invalidate();
}

void ToggleSwitch::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    track_->setEnabled(enabled);
    thumb_->setEnabled(enabled);
}

void ToggleSwitch::onTriggered(Event& event)
{
    event.stopPropagation(); // no button for anybody else
    change(!selected_, true);
}

void ToggleSwitch::change(bool selected, bool byHand)
{
    // Setting the present state again sends no event.
    if (selected == selected_)
        return;
    selected_ = selected;
    invalidate();
    dispatchWith("change", byHand);
}

/// The thumb is as wide as it is high; the rest of the track shows the label.
void ToggleSwitch::layout()
{
    // Back to its natural size first, or the size of the last layout would be measured.
    track_->resize(kNatural, kNatural);
    const Point size = sizeFor(track_->layoutWidth(), track_->layoutHeight());
    track_->resize(size.x, size.y);
    thumb_->resize(size.y, size.y);
    thumb_->moveTo(selected_ ? size.x - size.y : 0, 0);

    label_->setText(selected_ ? "ON" : "OFF");
    label_->setFormat(selected_ ? selectedFormat_ : format_);
    // On a track of 100 by 30 the room is 70: from 0 when on, with the thumb at 70, and from 30
    // when off.
    const double room = size.x - size.y, left = selected_ ? 0 : size.y;
    label_->moveTo(left + (room - label_->width()) / 2, (size.y - label_->height()) / 2);
    setActualSize(size.x, size.y);
}

} // namespace rt
