#pragma once

#include <algorithm>
#include <string>

#include "client/game/alliance/AlliancePower.h"
#include "client/utils/MapUIUtils.h"

namespace game {

/// The badge of a member's rank. Ranks that there aren't get the nearest one.
inline Ref<Image> createRankIcon(const Value& rank, double scale, Container* parent = nullptr)
{
    const int known = std::clamp<int>(rank.toInt(), AllianceRight::RIGHT_MIN, AllianceRight::RIGHT_MAX);
    const auto icon = MapUIUtils::createImage("alliance/right" + std::to_string(known), parent);
    icon->setScale(scale);
    return icon;
}

} // namespace game
