#include "runtime/device/AlertView.h"

#include "runtime/display/TextField.h"
#include "runtime/display/Touch.h"

namespace rt {
namespace {

// Layout of a stage 640 wide.
constexpr double kLayoutWidth = 640, kWidth = 500, kPadding = 28, kButtonHeight = 84, kLine = 1.5;
constexpr double kMostTextHeight = 560;
constexpr std::uint32_t kPaper = 0xF5F3EF, kInk = 0x2A2522, kRule = 0xCFC9C0, kPressed = 0xE3DED6, kLink = 0x1F5FA8;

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
    const auto paper = panel_->addNew<Quad>(kWidth, 0, kPaper);
    double bottom = kPadding;
    if (!alert.title.empty())
        bottom = addText(alert.title, bottom, 30, true) + 14;
    if (!alert.message.empty())
        bottom = addText(alert.message, bottom, 24, false);
    bottom += kPadding;

    const std::size_t count = std::max<std::size_t>(alert.buttons.size(), 1);
    const bool sideBySide = count == 2;
    for (std::size_t i = 0; i < count; ++i) {
        const double width = sideBySide ? kWidth / 2 : kWidth;
        const double x = sideBySide ? width * static_cast<double>(i) : 0;
        addButton(i < alert.buttons.size() ? alert.buttons[i].label : "OK", i, {x, bottom, width, kButtonHeight});
        if (!sideBySide || i == 1)
            bottom += kButtonHeight;
    }
    paper->resize(kWidth, bottom);

    const double scale = std::min(stageWidth_ / kLayoutWidth, stageHeight_ / (bottom + 2 * kPadding));
    panel_->setScale(scale);
    panel_->moveTo((stageWidth_ - kWidth * scale) / 2, (stageHeight_ - bottom * scale) / 2);
}

/// Returns the bottom of the text.
double AlertView::addText(const std::string& text, double top, double size, bool bold)
{
    const auto field = panel_->addNew<TextField>(kWidth - 2 * kPadding, 0, text, TextFormat{size, kInk, bold, Align::Center});
    field->moveTo(kPadding, top);
    const double height = std::min(field->layoutHeight(), kMostTextHeight);
    field->setClipRect(Rect{0, 0, kWidth, height});
    return top + height;
}

void AlertView::addButton(const std::string& label, std::size_t index, const Rect& place)
{
    const auto area = panel_->addNew<Quad>(place.width, place.height, kPaper);
    area->moveTo(place.x, place.y);
    panel_->addNew<Quad>(place.width, kLine, kRule)->moveTo(place.x, place.y);
    if (place.x > 0)
        panel_->addNew<Quad>(kLine, place.height, kRule)->moveTo(place.x, place.y);
    const auto text = panel_->addNew<TextField>(place.width, place.height, label, TextFormat{26, kLink, true, Align::Center});
    text->setVAlign(VAlign::Middle);
    text->moveTo(place.x, place.y);

    Quad* button = area;
    button->on("touch", button, [button, index](Event& event) {
        const auto& touches = static_cast<TouchEvent&>(event);
        if (const Touch* ended = touches.first(button, TouchPhase::Ended)) {
            button->setColor(kPaper);
            if (ended->endedOn(button))
                Device::get().pressAlert(0, index);
        } else if (touches.first(button, TouchPhase::Began)) {
            button->setColor(kPressed);
        }
    });
}

} // namespace rt
