#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class ItemGrid;

/// All equipment of the player, in the cells that are unlocked.
class EquipmentStore : public BaseScreen {
public:
    static constexpr int MAX_GRID_NUM = 80; ///< cells that there can ever be

    EquipmentStore();

protected:
    void made() override;
    void assetsLoaded() override;

private:
    void build();
    void addCells(int rows);
    void addLockedRows(int from, int rows);
    static void showDetails(const ItemGrid& cell);

    Ref<Container> cells_;
};

} // namespace game
