/*
 * Turns a march record into a straight line between two tile centres, with its angle, the share
 * already done and evenly spaced footprints. initStaticData must run before records are read,
 * because the constructor fixes the number of footprints from the scaled distance. footprintsIn
 * then cuts the line to a box, so that only prints near the visible area need pictures.
 */
#include "client/game/map/vo/StartFinishPoint.h"

#include <algorithm>
#include <cmath>

#include "client/game/map/vo/WorldStaticData.h"

namespace game {
namespace {

bool isTile(const Value& column, const Value& row)
{
    const double x = column.toNumber(), y = row.toNumber();
    return x >= 0 && y >= 0 && x < WorldStaticData::MAP_H_COUNT && y < WorldStaticData::MAP_V_COUNT;
}

/// The middle of a tile's diamond; odd rows stand half a tile to the right.
Point centreOf(int x, int y)
{
    // Rows lie one cellHeight apart and the first centre is one cellHeight down. With cellWidth
    // 200 and cellWidthHalf 100, column 1 is centred at 300 in even rows and at 400 in odd ones.
    const double half = WorldStaticData::cellWidthHalf;
    return {x * static_cast<double>(WorldStaticData::cellWidth) + (y % 2 ? 2 * half : half),
            (y + 1) * static_cast<double>(WorldStaticData::cellHeight)};
}

/// Where along a way, 0 to 1, one coordinate lies between two limits; keeps what `from` and `to` allowed before.
void clip(double start, double way, double low, double high, double& from, double& to)
{
    if (way == 0) {
        // The line runs along this limit pair and lies outside it; -1 is below any value of from,
        // so the range ends up empty.
        if (start < low || start > high)
            to = -1;
        return;
    }
    const double first = (low - start) / way, second = (high - start) / way;
    // A way that runs backwards swaps the limits: from 100 by -200, the span 0 to 50 gives 0.5 and
    // 0.25, hence the min and max.
    from = std::max(from, std::min(first, second));
    to = std::min(to, std::max(first, second));
}

} // namespace

void StartFinishPoint::initStaticData()
{
    // At least 1, since a small scale would truncate to 0 and the constructor divides by it.
    pathCellWidthScaled = std::max(1, static_cast<int>(PATH_CELL_WIDTH * WorldStaticData::scale));
    pathCellHeightScaled = std::max(1, static_cast<int>(PATH_CELL_HEIGHT * WorldStaticData::scale));
}

bool StartFinishPoint::isOnMap(const Value& march)
{
    const Value& path = march["path"];
    return isTile(path["fx"], path["fy"]) && isTile(path["tx"], path["ty"]);
}

StartFinishPoint::StartFinishPoint(const Value& march)
    : uid_(march["uid"].toText()), roleName_(march["role"].toText()), legion_(march["legion"].toText()),
      startPoint_(centreOf(march["path"]["fx"].toInt(), march["path"]["fy"].toInt())),
      finishPoint_(centreOf(march["path"]["tx"].toInt(), march["path"]["ty"].toInt())),
      totalSecond_(std::max(0.0, march["total_time"].toNumber())), remainSecond_(std::max(0.0, march["remain_time"].toNumber()))
{
    const double dx = finishPoint_.x - startPoint_.x, dy = finishPoint_.y - startPoint_.y;
    angle_ = std::atan2(dy, dx);
    // Rounded up so that the gap never exceeds the scaled distance: a way of 100 with distance 40
    // gets 3 prints, about 33 apart.
    footprints_ = static_cast<int>(std::ceil(std::hypot(dx, dy) / pathCellWidthScaled));
    // With 60 seconds in total and 45 left the share is 0.25. More time left than the total counts
    // as 0, as does a total of 0.
    finishPersent_ = totalSecond_ > 0 ? std::clamp((totalSecond_ - remainSecond_) / totalSecond_, 0.0, 1.0) : 0;
}

Point StartFinishPoint::footprint(int index) const
{
    // Index 0 is the start, and the last print stops one gap short of the finish. Must not be
    // called for a way without footprints, where it would divide by 0.
    const double share = static_cast<double>(index) / footprints_;
    return {std::trunc(startPoint_.x + share * (finishPoint_.x - startPoint_.x)),
            std::trunc(startPoint_.y + share * (finishPoint_.y - startPoint_.y))};
}

std::pair<int, int> StartFinishPoint::footprintsIn(const Rect& box) const
{
    double from = 0, to = 1;
    clip(startPoint_.x, finishPoint_.x - startPoint_.x, box.x, box.x + box.width, from, to);
    clip(startPoint_.y, finishPoint_.y - startPoint_.y, box.y, box.y + box.height, from, to);
    if (from > to)
        return {0, 0};
    // One print more is taken at the end because a picture has an extent. With 10 prints, a
    // stretch from 0.25 to 0.5 gives 2 to before 6; a way of no length gives an empty range.
    const int first = static_cast<int>(from * footprints_), end = static_cast<int>(std::ceil(to * footprints_)) + 1;
    return {std::min(first, footprints_), std::min(end, footprints_)};
}

} // namespace game
