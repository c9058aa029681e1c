#pragma once

#include "client/game/city/buildingContent/cartrap/ArmyPop.h"
#include "client/vo/BulletVO.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

class ArmyCosts;
class GameSlider;

/// A kind of wounded units: what it is, and how many of it are to be healed.
class TreatPop : public ArmyPop {
public:
    explicit TreatPop(Ref<BulletVO> unit);

    void closePop() override;

protected:
    void initUI() override;

private:
    void refresh();
    void addToQueue();

    const Ref<BulletVO> unit_;
    const bool isUpdate_; ///< some of them were chosen before
    Ref<GameSlider> number_;
    Ref<Label> time_;
    Ref<ArmyCosts> costs_;
    Ref<Button> add_;
};

} // namespace game
