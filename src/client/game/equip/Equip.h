#pragma once

#include "client/core/BaseScreen.h"
#include "client/vo/EquipVO.h"
#include "client/vo/HeroVO.h"

namespace rt {
class List;
}

namespace game {

/// The pieces that fit one slot of a hero, to put on or take off. "equipSucceed" comes when the server has done it.
class Equip : public BaseScreen {
public:
    static constexpr const char* NAME = "equipPanel";
    static constexpr const char* EQUIP_SUCCEED = "equipSucceed";

    Equip();

    Ref<HeroVO> herovo;
    int pos = 0; ///< of the slot, 1 to 6
    int posType = 0;

    void applyProperties(const Value& properties) override;
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    Ref<DisplayObject> createRow(const Ref<EquipVO>& piece);
    void wear(const EquipVO& piece);
    void onHeroChanged();

    Ref<List> list_;
    Ref<DisplayObject> nothing_;
};

} // namespace game
