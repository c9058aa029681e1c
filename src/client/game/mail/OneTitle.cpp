/*
 * Puts one or two bold labels on a title's background picture. made() creates the left label
 * empty, so it must have run before update(), which can replace that text later. The right-hand
 * texts are not kept: each call of setTotal() or setSecond() adds another label.
 */
#include "client/game/mail/OneTitle.h"

#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kY = 10, kLeft = 10, kWidth = 300, kColumn = 340, kRight = 620;

} // namespace

void OneTitle::made()
{
    Container::made();
    MapUIUtils::createImage("redTitleBg", this);
    text_ = addText("", kLeft, kWidth);
}

Ref<Label> OneTitle::addText(const std::string& text, double x, double width, Align align)
{
    return add(DisplayUtil::createLabel(text, {.x = x,
                                               .y = kY,
                                               .size = type::MEDIUM,
                                               .color = ink::BRIGHT,
                                               .bold = true,
                                               .align = align,
                                               .shrinks = true,
                                               .width = width}));
}

void OneTitle::update(const std::string& text) { text_->setText(text); }

// The box runs from 340 to 620, so it is 280 wide and the text ends at its right edge; setSecond()
// starts at the left of the same box.
void OneTitle::setTotal(const std::string& total) { addText(total, kColumn, kRight - kColumn, Align::Right); }

void OneTitle::setSecond(const std::string& text) { addText(text, kColumn, kRight - kColumn); }

} // namespace game
