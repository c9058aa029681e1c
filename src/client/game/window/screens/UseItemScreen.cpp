/*
 * Picks its rows by effect and item type alone, without the building type that the base class also
 * passes.
 */
#include "client/game/window/screens/UseItemScreen.h"

#include "client/Manager/ItemManager.h"
#include "client/core/SceneManager.h"

namespace game {

SCREEN(UseItemScreen, "useItemScreen")

Value UseItemScreen::items() const
{
    return _sceneManager.itemManager->getItemListByEffectType(param["itemEffectType"].toInt(), param["itemType"].toInt());
}

} // namespace game
