#pragma once

#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/controls/LiveRow.h"
#include "runtime/display/Container.h"

namespace game {

namespace cartrap {
class Icon;
}

/// One type in the grid of a building that makes troops or traps.
class BaseAmmoAndWallCell : public Container, public LiveRow {
public:
    static constexpr double WIDTH = 200, HEIGHT = 225;

    explicit BaseAmmoAndWallCell(Ref<ArmyItem> item) : item_(std::move(item)) {}

    /// Shows the item's count; a locked type has none.
    void rowChanged() override;

protected:
    void made() override;

    const Ref<ArmyItem> item_;

private:
    Ref<cartrap::Icon> icon_;
};

class AmmoCell : public BaseAmmoAndWallCell {
    using BaseAmmoAndWallCell::BaseAmmoAndWallCell;
};

class WallCell : public BaseAmmoAndWallCell {
    using BaseAmmoAndWallCell::BaseAmmoAndWallCell;
};

} // namespace game
