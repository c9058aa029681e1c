/*
 * Drives an animated button that shows the number of requests for help and opens the help screen
 * when tapped. Each MESSANGE_BALL_CHANGE from RoleManager makes it read the number again from
 * AllianceManager.
 */
#include "client/game/alliance/HelpSprite.h"

#include <string>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/display/Image.h"

namespace game {

HelpSprite::HelpSprite() : AnimatedBtn("alliance/help_", 2) {}
void HelpSprite::made()
{
    AnimatedBtn::made();
    setName("help");
    num_ = MapUIUtils::createTextField("", this, 80, 0, {.size = 20, .color = 0xFEB92C, .bold = true});
    num_->setY(54);
    SceneManager::getInstance().roleManager->on(RoleManager::MESSANGE_BALL_CHANGE, this, &HelpSprite::showWaiting);
    // The event tells only of later changes, so the present number is fetched here.
    showWaiting();
}

void HelpSprite::showWaiting() { setHelpNum(SceneManager::getInstance().allianceManager->getHelpNum()); }

void HelpSprite::setHelpNum(int num)
{
    num_->setText(std::to_string(num));
    setVisible(num != 0);
    // At zero the button is hidden, and its clip needn't run unseen.
    num != 0 ? clip_->play() : clip_->stop();
}

void HelpSprite::trigger() { SceneManager::getInstance().allianceManager->openHelpScreen(); }

} // namespace game
