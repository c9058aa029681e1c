/*
 * Declares the content that gives up troops or traps; it shares the item by Ref but points back to
 * its pop-up barely, so the two don't keep each other alive.
 */
#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/display/Container.h"

namespace game {

class CarTrapPop;
class GameSlider;

/// Chooses how many are given up.
class DisbandContents : public Container {
public:
    DisbandContents(Ref<ArmyItem> item, CarTrapPop* popUp) : item_(std::move(item)), popUp_(popUp) {}

protected:
    void made() override;

private:
    void disband();

    const Ref<ArmyItem> item_;
    CarTrapPop* const popUp_; ///< holds this
    Ref<GameSlider> number_;
};

} // namespace game
