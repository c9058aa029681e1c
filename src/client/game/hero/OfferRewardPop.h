#pragma once

#include "client/baseUI/BasePop.h"
#include "client/vo/HeroVO.h"

namespace game {

class GameSlider;

/// Sets money on a captured hero, for whoever frees it.
class OfferRewardPop : public BasePop {
public:
    explicit OfferRewardPop(Ref<HeroVO> hero) : BasePop(420), hero_(std::move(hero)) {}

protected:
    void initUI() override;

private:
    void showAmount();
    void offer();

    Ref<HeroVO> hero_;
    Ref<Label> amount_;
    Ref<GameSlider> slider_;
    Ref<Button> offer_;
};

} // namespace game
