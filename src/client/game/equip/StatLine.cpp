/*
 * Sets a name at the left and its value at the right of a line, and two such lines side by side.
 * The constructors build everything; nothing here changes the texts afterwards.
 */
#include "client/game/equip/StatLine.h"

#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

// Of a width of 270 the name gets 167.4 and the value 102.6; longer texts shrink to fit their
// share.
constexpr double kNameShare = 0.62, kTop = 2;
constexpr double kColumn = 270; // leaves a gap between the two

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

// The right column starts at 580 - 270 = 310, which leaves 40 after the left one.
StatPair::StatPair(const Figure& left, const Figure& right)
{
    addNew<StatLine>(kColumn, left.name, left.value);
    addNew<StatLine>(kColumn, right.name, right.value)->setX(WIDTH - kColumn);
}

} // namespace game
