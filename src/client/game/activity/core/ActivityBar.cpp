/*
 * Draws a bar of points whose filled part is a full-length picture cut off by a clip rectangle.
 * initialize() places the pictures and one threshold label per segment, then updateBar() asks
 * shareOf() for the filled share and clips to it. setCurPoint() may come before or after
 * initialize(), since the points are stored and the clip is set as soon as the picture exists.
 */
#include "client/game/activity/core/ActivityBar.h"

#include <algorithm>

#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kBarY = 40, kLabelWidth = 130;

/// The part in which the points are. One that equals a threshold belongs to the part that ends there.
std::size_t getNumIndex(const std::vector<BarSegment>& segments, double point)
{
    const auto found = std::find_if(segments.begin(), segments.end(),
                                    [point](const BarSegment& segment) { return segment.min < point && point <= segment.max; });
    if (found != segments.end())
        return static_cast<std::size_t>(found - segments.begin());
    // Points outside every part end up here: above the last threshold they count to the last part,
    // otherwise to the first, as 0 points do when the first part starts at 0. The list must not be
    // empty.
    return point > segments.back().max ? segments.size() - 1 : 0;
}

} // namespace

ActivityBar::ActivityBar(double w, double h, std::vector<BarSegment> data) : barWidth(w), barHeight(h), segments_(std::move(data))
{
}

void ActivityBar::initialize()
{
    LayoutGroup::initialize();
    resize(barWidth, kBarY + barHeight);
    MapUIUtils::createImage("bar_bg", this, AtlasNames::ACTIVITY)->setY(kBarY);
    progress = MapUIUtils::createImage("bar_progress", this, AtlasNames::ACTIVITY);
    progress->setY(kBarY);
    for (std::size_t i = 0; i < segments_.size(); ++i) {
        // Labels stand at equal steps: with a width of 583 and two segments they belong to 291.5
        // and 583.
        const double end = barWidth / static_cast<double>(segments_.size()) * static_cast<double>(i + 1);
        const bool last = i + 1 == segments_.size(); // a long number would leave the screen
        add(DisplayUtil::createLabel(Utils::numFormat(segments_[i].max), {.x = end - (last ? kLabelWidth : kLabelWidth / 2),
                                                                          .y = 10,
                                                                          .align = last ? Align::Right : Align::Center,
                                                                          .width = kLabelWidth}));
    }
    updateBar();
}

void ActivityBar::setCurPoint(double point)
{
    if (point == _curPoint)
        return;
    _curPoint = point;
    updateBar();
}

// Adds the full shares of the parts already passed to the reached portion of the current one. With
// parts 0 to 100 and 100 to 300, each worth 0.5, 200 points give 0.5 + 0.5 * 0.5 = 0.75.
double ActivityBar::shareOf(const std::vector<BarSegment>& segments, double point)
{
    if (segments.empty())
        return 0;
    const std::size_t index = getNumIndex(segments, point);
    double share = 0;
    for (std::size_t i = 0; i < index; ++i)
        share += segments[i].percent;
    const BarSegment& segment = segments[index];
    const double length = segment.max - segment.min;
    // A part without length counts as full, which avoids a division by zero; the clamp keeps
    // points beyond the last threshold from overfilling the bar.
    const double done = length > 0 ? std::clamp((point - segment.min) / length, 0.0, 1.0) : 1;
    return share + segment.percent * done;
}

void ActivityBar::updateBar()
{
    // Before initialize() there is no picture yet; the points wait in _curPoint.
    if (progress)
        progress->setClipRect(Rect{0, 0, barWidth * shareOf(segments_, _curPoint), barHeight});
}

} // namespace game
