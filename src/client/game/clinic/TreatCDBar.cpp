/*
 * Ties the job bar to the first treat queue and supplies what is particular to it: when help may
 * be asked for, and what cancelling and speeding up do.
 */
#include "client/game/clinic/TreatCDBar.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/gameData/RoleData.h"
#include "client/pushNotifier/Notifier.h"

namespace game {

class BuildingInfoScreen;

TreatCDBar::TreatCDBar() : JobBar(SceneManager::getInstance().queueManager->getFirst(QueueType::TREAT)) {}

// Needs an alliance and a repair whose isHelp is still 0.
bool TreatCDBar::canAskForHelp() const { return !RoleData::allianceId.empty() && queu->treat()->isHelp == 0; }
void TreatCDBar::cancel() { giveUp(Notifier::TYPE_CURE); }
void TreatCDBar::speedUp() { openSpeedUpScreen(screen<BuildingInfoScreen>()); }

} // namespace game
