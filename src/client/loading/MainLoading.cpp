/*
 * Builds the loading view from single picture files and lays it out once, in made(); afterwards
 * only setProgress() and setTips() change it. The bar has to be placed first, because the fill and
 * both lines of text take their places from it.
 */
#include "client/loading/MainLoading.h"

#include "client/App.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"

namespace game {
namespace {

constexpr double kFillWidth = 400;

/// These come before any atlas.
Ref<Texture> picture(const char* path) { return Texture::fromBitmap(Bitmap::load(path)); }

} // namespace

MainLoading::MainLoading() = default;
Ref<Texture> MainLoading::background()
{
    static Weak<Texture> shown; // the window shows it first
    Ref<Texture> texture = shown.get();
    // Nothing comes back once the last user has let go of the texture; the picture is then loaded
    // again.
    if (!texture)
        shown = texture = picture("assets/images/loading/background.jpg");
    return texture;
}

void MainLoading::made()
{
    const double scale = App::getMaxScale();
    // Children are placed in units before scaling: a stage 1280 wide at a scale of 2 gives 640,
    // which the scale brings back to 1280.
    const double width = App::STAGE_WIDTH / scale;
    const double height = App::STAGE_HEIGHT / scale;
    setScale(scale);

    const auto back = addNew<Image>(background());
    back->setOpaque(true);
    // A picture larger than the view gets a negative offset and overlaps evenly: 700 in a view of
    // 640 starts at -30.
    back->moveTo((width - back->width()) * 0.5, (height - back->height()) * 0.5);

    bar_ = addNew<Image>(picture("assets/images/loading/bar.png"));
    bar_->moveTo((width - bar_->width()) * 0.5, (height - bar_->height()) * 0.7);

    const auto fill = picture("assets/images/loading/fill.png");
    // Only the inner part of the picture stretches, so the ends keep their shape while the fill
    // grows.
    fill_ = addNew<NineSlice>(fill, Rect{1, 2, 38, 31});
    fill_->moveTo(bar_->x() + 9, bar_->y() + 8);

    percent_ = addLine(bar_->y() + 5, 20);
    tips_ = addLine(bar_->y() - 35, 18);
    setProgress(0);
}

Ref<TextField> MainLoading::addLine(double y, double size)
{
    const auto line = addNew<TextField>(bar_->width(), 40, "", TextFormat{.size = size, .bold = true, .align = Align::Center});
    line->setVAlign(VAlign::Middle);
    line->moveTo(bar_->x(), y);
    return line;
}

void MainLoading::setProgress(double value)
{
    // 0.25 gives "25 %" and a fill 100 wide. The value isn't clamped, so the caller has to keep it
    // in range.
    percent_->setText(num::shortest(num::whole(value * 100)) + " %");
    fill_->resize(kFillWidth * value, fill_->texture() ? fill_->texture()->height() : 0);
}

void MainLoading::setTips(const std::string& text) { tips_->setText(text); }

} // namespace game
