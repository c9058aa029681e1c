#include "client/game/equip/StatLine.h"

#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

constexpr double kNameShare = 0.62, kTop = 4;

} // namespace

StatLine::StatLine(double width, const std::string& name, const std::string& value, std::uint32_t valueColor)
{
    addNew<Quad>(width, HEIGHT)->setAlpha(0);
    add(DisplayUtil::createLabel(name, {.y = kTop, .size = type::SMALL, .shrinks = true, .width = width * kNameShare}));
    add(DisplayUtil::createLabel(value, {.x = width * kNameShare,
                                         .y = kTop,
                                         .size = type::SMALL,
                                         .color = valueColor,
                                         .align = Align::Right,
                                         .shrinks = true,
                                         .width = width * (1 - kNameShare)}));
}

} // namespace game
