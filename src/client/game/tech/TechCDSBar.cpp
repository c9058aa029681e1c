/*
 * Supplies what is particular to research in a job bar: its name, when help may be asked for, and
 * how it is cancelled or sped up.
 */
#include "client/game/tech/TechCDSBar.h"

#include "client/core/ScreenClass.h"
#include "client/gameData/RoleData.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

class BuildingInfoScreen;

std::string TechCDSBar::title() const { return RTechUpdate::get(queu->tech()->id.toInt()).name(); }

bool TechCDSBar::canAskForHelp() const { return !RoleData::allianceId.empty() && queu->tech()->isHelp == 0; }

void TechCDSBar::cancel()
{
    // The question holds a reference, so the bar still exists when the player confirms.
    Alerts::ask($("确定要取消正在研究的科技吗？"), [bar = Ref<TechCDSBar>(this)] { bar->giveUp(Notifier::TYPE_TECH); });
}

void TechCDSBar::speedUp() { openSpeedUpScreen(screen<BuildingInfoScreen>()); }

} // namespace game
