/*
 * Declares the production page for troops: it fixes the kind to UNIT, supplies the bar and the
 * cells its base asks for, and takes in the counts.
 */
#pragma once

#include "client/game/city/buildingContent/BaseAmmoAndWall.h"

namespace game {

/// The vehicle plant, which makes the troops.
class Ammo : public BaseAmmoAndWall {
public:
    explicit Ammo(BuildingInfoScreen* parent) : BaseAmmoAndWall(parent, ArmyItem::UNIT) {}

protected:
    void made() override;
    void enteredStage() override;
    Ref<JobBar> createBar(const Ref<QueueData>& job) override;
    Ref<BaseAmmoAndWallCell> createCell(Ref<ArmyItem> item) override;

private:
    void receiveCounts(const Value& data);
};

} // namespace game
