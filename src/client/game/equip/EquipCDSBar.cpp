/*
 * A job bar for the first craft in the queue; there must be one, as title() reads the piece's name
 * from it.
 */
#include "client/game/equip/EquipCDSBar.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"

namespace game {

EquipCDSBar::EquipCDSBar(std::string backName)
    : JobBar(SceneManager::getInstance().queueManager->getFirst(QueueType::CRAFT)), backName_(std::move(backName))
{
}

std::string EquipCDSBar::title() const { return REquipment::get(queu->data->id.toInt()).name(); }

void EquipCDSBar::cancel()
{
    // The Ref keeps the bar alive while the question is open, even if a queue change removes it.
    Alerts::ask($("Are you sure you want to cancel your current crafting session? You will lose 50% of the money cost!"),
                [bar = Ref<EquipCDSBar>(this)] { bar->giveUp(""); });
}

} // namespace game
