#pragma once

#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

class BaseAmmoAndWallCell;
class JobBar;
class QueueData;
class TitleBar;

/// A building that makes troops or traps: all types in a grid, and the production that runs.
class BaseAmmoAndWall : public BuildingContent {
public:
    Ref<List> list; ///< the guide points at its first cell

protected:
    BaseAmmoAndWall(BuildingInfoScreen* parent, ArmyItem::Kind kind) : BuildingContent(parent), kind_(kind) {}

    void made() override;
    virtual Ref<JobBar> createBar(const Ref<QueueData>& job) = 0;
    virtual Ref<BaseAmmoAndWallCell> createCell(Ref<ArmyItem> item) = 0;

    /// Shows how many there are of each type.
    void refreshCounts();
    Ref<TitleBar> totals;

private:
    void fillColumn();
    void openSelected();
    void onQueueChange();
    void placeColumn(double y);

    const ArmyItem::Kind kind_;
    Ref<ScrollContainer> column_;
    Ref<JobBar> bar_;
};

} // namespace game
