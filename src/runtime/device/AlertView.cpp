/*
 * Covers the stage with a dimmed quad and a panel for the device's oldest pending alert, built
 * from coloured quads and text fields. update compares the alert's texts with those on show and
 * rebuilds only when they differ. build works from top to bottom, handing the bottom edge of one
 * part to the next, and adds the frame once the height is known. Panel measures belong to a layout
 * 640 wide and are scaled to the stage at the end. A released button reports its index to Device,
 * and a later update shows what is pending then.
 */
#include "runtime/device/AlertView.h"

#include "runtime/display/TextField.h"
#include "runtime/display/Touch.h"

namespace rt {
namespace {

// Layout of a stage 640 wide.
constexpr double kLayoutWidth = 640, kWidth = 560, kPadding = 36, kTextGap = 24, kMostTextHeight = 560;
constexpr double kEdge = 12, kPlateTop = 28, kPlateHeight = 78, kPaper = 18; ///< of the frame, the title and the sheet
constexpr double kButtonHeight = 60, kButtonWidth = 195, kButtonGap = 30;
constexpr std::uint32_t kSoot = 0x14100D, kIron = 0x5A5A55, kBrass = 0x9A7638, kBody = 0x3D3027, kPlate = 0xAE916B,
                        kSheet = 0xCFB790;
constexpr std::uint32_t kInk = 0x1A1816, kAnswer = 0x2F5F80, kRefusal = 0x3C4F58, kPressed = 0x26405A, kLabel = 0xFFFFFF;

// The zero bytes keep neighbours apart: title "ab" with message "c" differs from "a" with "bc".
// Even an alert without texts gives one zero byte, so it never equals an empty shown_.
std::string allTexts(const Device::Alert& alert)
{
    std::string all = alert.title + '\0' + alert.message;
    for (const Device::AlertButton& button : alert.buttons)
        all += '\0' + button.label;
    return all;
}

} // namespace

void AlertView::update()
{
    const auto& alerts = Device::get().pendingAlerts();
    if (alerts.empty()) {
        if (!children().empty())
            removeChildren(true);
        // Forgotten too, or a later alert with the same texts would count as already on show and
        // stay invisible.
        shown_.clear();
        return;
    }
    std::string texts = allTexts(alerts.front());
    if (texts == shown_)
        return;
    removeChildren(true);
    shown_ = std::move(texts);
    build(alerts.front());
}

void AlertView::build(const Device::Alert& alert)
{
    addNew<Quad>(stageWidth_, stageHeight_, 0x000000)->setAlpha(0.5);
    panel_ = addNew<Container>();
    const auto boxes = panel_->addNew<Container>(); // their heights are known last
    const bool titled = !alert.title.empty();
    double bottom = titled ? kPlateTop + kPlateHeight + kTextGap : kPadding;
    if (!alert.message.empty())
        bottom = addText(alert.message, bottom, 24, false) + kTextGap;
    bottom = addButtons(alert, bottom) + kPadding;

    // addBox draws into panel_, so panel_ points at the container behind the texts while the frame
    // is made, and back afterwards.
    const auto text = std::exchange(panel_, boxes);
    // Each box covers the one before but for a rim: soot shows for 1.5, iron from there to 8, and
    // the sheet begins at 18.
    for (const auto& [in, color] : std::initializer_list<std::pair<double, std::uint32_t>>{{0, kSoot},
                                                                                           {1.5, kIron},
                                                                                           {kEdge - 4, kSoot},
                                                                                           {kEdge - 3, kBrass},
                                                                                           {kEdge - 1.5, kSoot},
                                                                                           {kEdge, kBody},
                                                                                           {kPaper, kSheet}})
        addBox({in, in, kWidth - 2 * in, bottom - 2 * in}, color);
    panel_ = text;
    if (titled) {
        const Rect plate{20, kPlateTop, kWidth - 40, kPlateHeight};
        addBox(plate, kSoot);
        addBox({plate.x + 1.5, plate.y + 1.5, plate.width - 3, plate.height - 3}, kBrass);
        addBox({plate.x + 4, plate.y + 4, plate.width - 8, plate.height - 8}, kPlate);
        const auto title =
            panel_->addNew<TextField>(plate.width - 40, plate.height, alert.title, TextFormat{32, kInk, true, Align::Center});
        title->setVAlign(VAlign::Middle);
        title->moveTo(plate.x + 20, plate.y);
    }

    // The smaller ratio wins, so the panel fits both ways: on a stage of 640 by 960 with a bottom
    // of 400, min(1, 960 / 472) gives 1 and the panel sits at 40, 280.
    const double scale = std::min(stageWidth_ / kLayoutWidth, stageHeight_ / (bottom + 2 * kPadding));
    panel_->setScale(scale);
    panel_->moveTo((stageWidth_ - kWidth * scale) / 2, (stageHeight_ - bottom * scale) / 2);
}

void AlertView::addBox(const Rect& place, std::uint32_t color)
{
    panel_->addNew<Quad>(place.width, place.height, color)->moveTo(place.x, place.y);
}

/// Two stand side by side, more below one another. Returns their bottom.
double AlertView::addButtons(const Device::Alert& alert, double top)
{
    // An alert without buttons still gets an "OK", reported as index 0.
    const std::size_t count = std::max<std::size_t>(alert.buttons.size(), 1);
    const auto label = [&](std::size_t i) { return i < alert.buttons.size() ? alert.buttons[i].label : "OK"; };
    if (count == 2) {
        // (560 - 390 - 30) / 2 = 70, so the buttons start at 70 and 295 and leave 70 on the right.
        const double left = (kWidth - 2 * kButtonWidth - kButtonGap) / 2;
        for (std::size_t i = 0; i < count; ++i)
            addButton(label(i), i,
                      {left + static_cast<double>(i) * (kButtonWidth + kButtonGap), top, kButtonWidth, kButtonHeight});
        return top + kButtonHeight;
    }
    const double width = count == 1 ? kButtonWidth : kWidth - 2 * kPadding;
    for (std::size_t i = 0; i < count; ++i, top += kButtonHeight + 12)
        addButton(label(i), i, {(kWidth - width) / 2, top, width, kButtonHeight});
    return top - 12;
}

/// Returns the bottom of the text.
double AlertView::addText(const std::string& text, double top, double size, bool bold)
{
    const auto field = panel_->addNew<TextField>(kWidth - 2 * kPadding, 0, text, TextFormat{size, kInk, bold, Align::Center});
    field->moveTo(kPadding, top);
    // Text taller than 560 is cut off there, so a long message can't push the buttons ever further
    // down.
    const double height = std::min(field->layoutHeight(), kMostTextHeight);
    field->setClipRect(Rect{0, 0, kWidth, height});
    return top + height;
}

void AlertView::addButton(const std::string& label, std::size_t index, const Rect& place)
{
    const std::uint32_t color = index == 0 ? kAnswer : kRefusal;
    addBox(place, kSoot);
    const auto area = panel_->addNew<Quad>(place.width - 3, place.height - 3, color);
    area->moveTo(place.x + 1.5, place.y + 1.5);
    const auto text =
        panel_->addNew<TextField>(place.width - 12, place.height, label, TextFormat{24, kLabel, true, Align::Center});
    text->setVAlign(VAlign::Middle);
    text->moveTo(place.x + 6, place.y);

    Quad* button = area;
    button->on("touch", button, [button, index, color](Event& event) {
        const auto& touches = static_cast<TouchEvent&>(event);
        if (const Touch* ended = touches.first(button, TouchPhase::Ended)) {
            // The colour goes back even when the touch ended elsewhere, which cancels the press.
            // Reporting comes last, so the handler doesn't touch the button once the alert is
            // answered.
            button->setColor(color);
            if (ended->endedOn(button))
                Device::get().pressAlert(0, index);
        } else if (touches.first(button, TouchPhase::Began)) {
            button->setColor(kPressed);
        }
    });
}

} // namespace rt
