/*
 * Draws a bar with a green button in its middle that reports to the given listener, and keeps the
 * button so that it can be enabled or disabled later.
 */
#include "client/baseUI/AcceptBar.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kButtonWidth = 195, kButtonHeight = 60;

} // namespace

AcceptBar::AcceptBar(const ButtonListener& accept)
{
    add(DisplayUtil::createRoundRect(0, 0, kWidth, HEIGHT, 0.8));
    // Centring leaves (640 - 195) / 2 = 222.5 at the sides and (90 - 60) / 2 = 15 above and below.
    accept_ = DisplayUtil::createBtn1($("Accept"), this, accept,
                                      {.type = DisplayUtil::BUTTON_GREEN,
                                       .x = (kWidth - kButtonWidth) / 2,
                                       .y = (HEIGHT - kButtonHeight) / 2,
                                       .width = kButtonWidth,
                                       .height = kButtonHeight});
}

void AcceptBar::setAcceptable(bool acceptable) { accept_->setEnabled(acceptable); }

} // namespace game
