/*
 * Fixes the shared panel for ammunition and walls to traps: it passes the kind TRAP up and
 * supplies the trap versions of the job bar and the cell.
 */
#pragma once

#include "client/game/city/buildingContent/BaseAmmoAndWall.h"

namespace game {

/// The wall with its traps.
class Wall : public BaseAmmoAndWall {
public:
    explicit Wall(BuildingInfoScreen* parent) : BaseAmmoAndWall(parent, ArmyItem::TRAP) {}

    void updateView() override { showCounts(); }

protected:
    void made() override;
    void enteredStage() override;
    Ref<JobBar> createBar(const Ref<QueueData>& job) override;
    Ref<BaseAmmoAndWallCell> createCell(Ref<ArmyItem> item) override;

private:
    void showCounts();
};

} // namespace game
