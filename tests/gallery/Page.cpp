/*
 * Lays out one gallery page in units of a 640-wide sheet: made scales the page and hangs the wall,
 * row moves down by one row, and holdFingers and liftFingers play the presses noted beforehand.
 */
#include "Page.h"

#include "client/App.h"
#include "client/textures/LoadTexture.h"
#include "runtime/controls/Label.h"
#include "runtime/device/Window.h"
#include "runtime/display/Image.h"

using namespace rt;

void Page::made()
{
    Container::made();
    const double scale = game::App::getScaleX();
    setScale(scale);
    auto wall = addNew<Image>(game::LoadTexture::getTexture("panelBg"));
    wall->scaleToWidth(kWidth);
    // Divided by the scale because the page multiplies it back: at scale 2, half the stage height
    // fills it.
    wall->scaleToHeight(game::App::STAGE_HEIGHT / scale);
}

void Page::row(const std::string& caption, double height)
{
    y_ = next_;
    next_ += height;
    auto label = addNew<TextField>(kCaptionWidth - 14, 0, caption, TextFormat{.size = 13, .color = 0x9A8A78});
    label->moveTo(8, y_);
}

void Page::paper(double height)
{
    auto sheet = addNew<Quad>(kWidth - kCaptionWidth, height, 0xCDBB98);
    sheet->moveTo(kCaptionWidth - 8, y_ - 4);
}

void Page::holdFingers()
{
    for (std::size_t i = 0; i < pressed_.size(); ++i) {
        const Rect box = pressed_[i]->bounds(nullptr);
        Window::get().finger(static_cast<int>(i), TouchPhase::Began, {box.x + box.width / 2, box.y + box.height / 2});
    }
}

void Page::liftFingers()
{
    // Lifting far outside the page means that the release does not land on the held control.
    for (std::size_t i = 0; i < pressed_.size(); ++i)
        Window::get().finger(static_cast<int>(i), TouchPhase::Ended, {-1000, -1000});
    pressed_.clear();
}
