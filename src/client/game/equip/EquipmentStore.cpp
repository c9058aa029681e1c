/*
 * Draws the player's equipment as a grid of four columns, with locked rows below it that buy more
 * cells when tapped. Everything sits in `cells_`, which build() discards and fills anew whenever
 * EquipManager reports a change of the equipment or of the storage size. A tap on a filled cell
 * opens the details of its piece.
 */
#include "client/game/equip/EquipmentStore.h"

#include <algorithm>

#include "client/Manager/EquipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/EquipmentDetailPop.h"
#include "client/game/equip/ItemGrid.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(EquipmentStore, "equipmentStore")

namespace {

constexpr int kColumns = 4, kDetailsHeight = 550;
constexpr double kLeft = 6, kLockedHeight = 70, kGap = 4;

} // namespace

EquipmentStore::EquipmentStore() : BaseScreen(AssetsTagInXml::EQUIP) {}

void EquipmentStore::made()
{
    BaseScreen::made();
    setTitle($("装备仓库"));
    _sceneManager.equipManager->on(EquipManager::EQUIPMENT_CHANGE_EVENT, this, &EquipmentStore::build);
    _sceneManager.equipManager->on(EquipManager::STORE_MAX_SIZE_CHANGE_EVENT, this, &EquipmentStore::build);
}

void EquipmentStore::assetsLoaded() { build(); }

void EquipmentStore::build()
{
    // The events can come before the assets do; assetsLoaded() then draws the first grid.
    if (!isLoaded())
        return;
    if (cells_)
        cells_->removeFromParent(true);
    cells_ = addNew<Container>();
    const int size = std::clamp(_sceneManager.equipManager->equipStoreMaxSize, 0, MAX_GRID_NUM);
    // Rounds up, so a partly unlocked row is drawn whole. With 42 cells this gives 11 rows, and
    // the locked rows round down to (80 - 42) / 4 = 9, which keeps the total at 20.
    const int rows = size / kColumns + (size % kColumns ? 1 : 0);
    addCells(rows);
    addLockedRows(rows, (MAX_GRID_NUM - size) / kColumns);
}

void EquipmentStore::addCells(int rows)
{
    const auto& pieces = _sceneManager.equipManager->equips;
    for (int i = 0; i < rows * kColumns; ++i) {
        const auto cell = cells_->addNew<ItemGrid>();
        // Cell 5 is in column 1 of row 1: x = 6 + 158 = 164, y = 4 + 174 = 178.
        cell->moveTo(kLeft + i % kColumns * (ItemGrid::WIDTH + kGap), kGap + i / kColumns * (ItemGrid::HEIGHT + kGap));
        if (i < std::ssize(pieces))
            cell->setItem(make<EquipmentStoreItem>(pieces[i]));
        cell->onTriggered(this, [cell = cell.get()](Event&) { showDetails(*cell); });
    }
}

void EquipmentStore::addLockedRows(int from, int rows)
{
    for (int i = 0; i < rows; ++i) {
        const auto row = MapUIUtils::createButtonBySkinLink("forge/grildlock", "forge/grildlock",
                                                            {this, [this](Event&) { _sceneManager.equipManager->buyGrids(); }},
                                                            cells_, $("Press to unlock"), AtlasNames::EQUIP);
        // Starts where the open rows end, then steps by the lower height of a locked row, 70 + 4.
        row->moveTo(kLeft, kGap + from * (ItemGrid::HEIGHT + kGap) + i * (kLockedHeight + kGap));
    }
}

void EquipmentStore::showDetails(const ItemGrid& cell)
{
    // A cell without a piece has no item, and a tap on it does nothing.
    if (cell.item())
        PopUpManager::addPopUp(make<EquipmentDetailPop>(cell.item()->equipvo, kDetailsHeight));
}

} // namespace game
