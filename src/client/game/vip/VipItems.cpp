/*
 * Opens the item-use screen for one of two effects, VIP time or VIP points, chosen by the
 * translated label of the tapped button.
 */
#include "client/game/vip/VipItems.h"

#include "client/Manager/ItemManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/utils/Localization.h"

namespace game {

void VipItems::open(const std::string& label, const std::string& returnScreen)
{
    // Compared in translated form, so callers pass `$(key)`; a label other than "Active VIP" means
    // points.
    const bool isTime = label == $("Active VIP");
    SceneManager::getInstance().itemManager->openUseItemScreen(
        UIType::ITEM_SPCIAL, isTime ? ItemEffectType::ADD_VIP_TIME : ItemEffectType::ADD_VIP_POINTS, returnScreen, isTime);
}

} // namespace game
