/*
 * Draws a wrapped text on a rounded box. The label is made first, because the box takes its height
 * from it, but added second so that it lies on top.
 */
#include "client/baseUI/TipBox.h"

#include "client/utils/DisplayUtil.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kPadding = 10;

} // namespace

TipBox::TipBox(std::string text, std::uint32_t color, double width) : text_(std::move(text)), color_(color), width_(width) {}

void TipBox::made()
{
    Container::made();
    const auto label = DisplayUtil::createLabel(
        text_, {.x = kPadding, .y = kPadding, .color = color_, .wordWrap = true, .width = width_ - 2 * kPadding});
    add(DisplayUtil::createRoundRect(0, 0, width_, label->height() + 2 * kPadding, 1));
    add(label);
}

} // namespace game
