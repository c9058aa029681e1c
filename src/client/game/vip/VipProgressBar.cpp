/*
 * Draws VIP points on a bar whose ten marks are unevenly spaced in points as well as in pixels.
 * `made` builds the static art, the fill and the designator, so it has to run before `setNum`.
 * `setNum` limits the points, has `lengthOf` turn them into pixels through the table of marks, and
 * gives that one length to both the fill and the designator, which keeps them in step.
 */
#include "client/game/vip/VipProgressBar.h"

#include <algorithm>

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kLength = 607, kLeft = 15, kScreen = 640, kTop = 140, kLabel = 90;

// Each row starts a segment that ends at the next row's threshold, so thresholds must rise and the
// shares must add up to 1. The last row only closes the segment before it; its share is not read.
struct Mark {
    int threshold;
    double share; ///< of the bar, from here to the next mark
    double x;     ///< of the label
};
constexpr Mark kMarks[] = {
    {0, 0.089108911, -9},      {100, 0.095709571, 36},
    {300, 0.084158416, 94},    {800, 0.089108911, 145},
    {1600, 0.095709571, 200},  {4000, 0.092409241, 255},
    {8000, 0.120462046, 315},  {20000, 0.143564356, 388},
    {50000, 0.189768977, 475}, {VipProgressBar::MOST_POINTS, 0, 565},
};

} // namespace

void Designator::made()
{
    Container::made();
    pointer_ = MapUIUtils::createImage("designator", this, AtlasNames::VIP);
    label_ = add(DisplayUtil::createLabel("", {.y = 18, .size = 18, .color = 0x00FF00, .width = kLabel}));
}

// `position` is the x of the fill's end. Near a side the label stops following it: at 15 it stays
// at x 10, left aligned, and at 622 it stays at 540, right aligned, so the text keeps clear of the
// screen's edge.
void Designator::setNum(double position)
{
    pointer_->setX(position - pointer_->width() / 2);
    const bool isLeft = position<35, isRight = position> 605;
    label_->setFormat(HTextFormat(18, 0x00FF00, false, isLeft ? Align::Left : isRight ? Align::Right : Align::Center));
    label_->setX(isLeft ? 10 : isRight ? kScreen - 10 - kLabel : position - kLabel / 2);
}

void Designator::setLabel(int points) { label_->setText("(" + Utils::numFormat(points) + ")"); }

void VipProgressBar::made()
{
    Container::made();
    setTouchable(false);
    MapUIUtils::createImage("vipdiban", this, AtlasNames::VIP);
    add(DisplayUtil::createLabel(
        $("vipPanelTips"),
        {.x = 20, .y = 10, .size = 18, .color = 0xFFFFFF, .align = Align::Center, .wordWrap = true, .width = kScreen - 40}));
    addMarks();
    MapUIUtils::createImage("progressBg-green", this, AtlasNames::VIP)->moveTo(kLeft, kTop);
    fill_ = MapUIUtils::createImage("progress-green", this, AtlasNames::VIP);
    fill_->moveTo(kLeft, kTop);
    MapUIUtils::createImage("ruler", this, AtlasNames::VIP)->moveTo(kLeft, kTop + 11);
    designator_ = addNew<Designator>();
    designator_->setY(kTop + 24);
}

void VipProgressBar::addMarks()
{
    int level = 0;
    for (const Mark& mark : kMarks) {
        const auto line = [&](const std::string& text, double y, double size, std::uint32_t color) {
            add(DisplayUtil::createLabel(
                text, {.x = mark.x, .y = y, .size = size, .color = color, .align = Align::Center, .shrinks = true, .width = 70}));
        };
        line("VIP" + std::to_string(++level), kTop - 52, 18, 0xFFB400);
        line("(" + Utils::numFormat(mark.threshold) + ")", kTop - 28, 15, 0xFFFFFF);
    }
}

int VipProgressBar::lengthOf(int points)
{
    double part = 0;
    for (std::size_t i = 0; i + 1 < std::size(kMarks); ++i) {
        const double from = kMarks[i].threshold, to = kMarks[i + 1].threshold;
        // The clamp gives 0 for segments not yet reached and 1 for those passed.
        part += kMarks[i].share * std::clamp((points - from) / (to - from), 0.0, 1.0);
    }
    // At the maximum the full length is returned directly, so it does not hang on the rounding of
    // the summed shares.
    return points >= MOST_POINTS ? static_cast<int>(kLength) : static_cast<int>(num::whole(kLength * part));
}

void VipProgressBar::setNum(int points)
{
    points = std::clamp(points, 0, MOST_POINTS);
    const int length = lengthOf(points);
    // Clipping uncovers the picture from the left instead of squeezing it.
    fill_->setClipRect(Rect{0, 0, static_cast<double>(length), fill_->height()});
    designator_->setNum(kLeft + length);
    designator_->setLabel(points);
}

} // namespace game
