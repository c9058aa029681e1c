/*
 * Shows the help board with an icon that fades in and out; hits are judged by a mask, so the board
 * itself takes no touches.
 */
#include "client/game/city/HelpInfo.h"

#include "client/textures/LoadTexture.h"
#include "runtime/core/Tween.h"
#include "runtime/display/Image.h"

namespace game {

HelpInfo::HelpInfo() : hitHelp_(AccurateHitTester::helpMask, AccurateHitTester::hw, AccurateHitTester::hh) {}

void HelpInfo::made()
{
    setTouchable(false);
    addNew<Image>(LoadTexture::getTexture("helpBuilding"));
    const auto icon = addNew<Image>(LoadTexture::getTexture("helpBuildingTwinkleIcon"));
    icon->moveTo(60, 50);
    // The callback holds a plain pointer and doesn't itself keep the icon alive.
    Tween::to(icon, 0.8).value(1, 0.6, [icon = icon.get()](double alpha) { icon->setAlpha(alpha); }).repeat(true);
}

} // namespace game
