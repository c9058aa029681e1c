/*
 * Lays two buttons of equal size over a translucent bar, each with a listener from the caller.
 * Only the right one is kept, so that action() can hand it out for later changes.
 */
#include "client/game/alliance/ActionBar.h"

#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSide = 20, kButtonWidth = 280, kButtonHeight = 60;

} // namespace

ActionBar::ActionBar(const std::string& explain, const ButtonListener& explains, const std::string& act,
                     const ButtonListener& acts, int color)
{
    add(DisplayUtil::createRoundRect(0, 0, kWidth, HEIGHT, 0.8));
    addButton(explain, explains, DisplayUtil::BUTTON_BLUE, kSide);
    // Measured from the right edge: 640 - 20 - 280 puts it at 340.
    action_ = addButton(act, acts, color, kWidth - kSide - kButtonWidth);
}

Ref<Button> ActionBar::addButton(const std::string& label, const ButtonListener& listener, int color, double x)
{
    // Centred in the height of the bar: (104 - 60) / 2 gives 22.
    const auto button = DisplayUtil::createBtn1(
        label, this, listener,
        {.type = color, .x = x, .y = (HEIGHT - kButtonHeight) / 2, .width = kButtonWidth, .height = kButtonHeight});
    return button;
}

} // namespace game
