#pragma once

#include "client/Using.h"
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/display/Container.h"

namespace game {

class ArmyCosts;
class CarTrapPop;
class GameSlider;
class PriceButton;

/// Chooses how many are made, over time or at once. What the player can't make yet names its research.
class ProduceContent : public Container {
public:
    ProduceContent(Ref<ArmyItem> item, CarTrapPop* popUp);

    Ref<Button> _produceBtn; ///< null while the type is locked; the guide points at it

protected:
    void made() override;

private:
    void addResearch();
    void addControls();
    void refresh();
    void produce();
    void produceAtOnce();
    bool isRefused(bool whileBusy) const;
    void close();

    const Ref<ArmyItem> item_;
    CarTrapPop* const popUp_; ///< holds this
    const double speedShare_;
    int price_ = 0;
    Ref<ArmyCosts> costs_;
    Ref<GameSlider> number_;
    Ref<Label> time_;
    Ref<PriceButton> instant_;
};

} // namespace game
