/*
 * Shows the pop-up of a free tile, with its coordinates and picture, and offers to teleport there
 * or to occupy it. It also fills in bookMarkVo from the tile. Both actions open their next screen
 * first and then close this panel.
 */
#include "client/game/map/UI/EmptyPointUI.h"

#include "client/Manager/ItemManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/WorldView.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

void EmptyPointUI::initBg(int) { BaseMapPanel::initBg(500); }
void EmptyPointUI::initTitle(const std::string&) { BaseMapPanel::initTitle($("Empty Land")); }

void EmptyPointUI::initCustomUI()
{
    addStrip(*this, TOP, coordinates(WorldView::selectX, WorldView::selectY));
    addKindPicture(190);
    bookMarkVo.c = tilevo.c;
    bookMarkVo.x = tilevo.x;
    bookMarkVo.y = tilevo.y;
    // The bookmark takes the panel's title as its name, so initTitle must have run by now.
    bookMarkVo.name = _titleTxt->text();
    showActions(390, {{{"Teleport", DisplayUtil::BUTTON_BLUE, [this] { teleport(); }},
                       {"occupy", DisplayUtil::BUTTON_RED, [this] { occupy(); }}}});
}

void EmptyPointUI::occupy()
{
    // Without arguments this is a plain march to the selected tile.
    MapUIManager::getInstance().showArmyUI();
    close();
}

void EmptyPointUI::teleport()
{
    SceneManager::getInstance().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::TELEPORT);
    Game::instance->mainUI->setUI(MainUI::UI_3);
    close();
}

} // namespace game
