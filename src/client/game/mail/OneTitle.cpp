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
    text_ = add(DisplayUtil::createLabel(
        "", {.x = kLeft, .y = kY, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kWidth}));
}

void OneTitle::update(const std::string& text) { text_->setText(text); }

void OneTitle::setTotal(const std::string& total)
{
    add(DisplayUtil::createLabel(total, {.x = kColumn,
                                         .y = kY,
                                         .size = type::MEDIUM,
                                         .color = ink::BRIGHT,
                                         .bold = true,
                                         .align = Align::Right,
                                         .shrinks = true,
                                         .width = kRight - kColumn}));
}

void OneTitle::setSecond(const std::string& text)
{
    add(DisplayUtil::createLabel(text, {.x = kColumn,
                                        .y = kY,
                                        .size = type::MEDIUM,
                                        .color = ink::BRIGHT,
                                        .bold = true,
                                        .shrinks = true,
                                        .width = kWidth - kLeft}));
}

} // namespace game
