#pragma once

#include "client/core/BaseScreen.h"
#include "client/vo/EquipVO.h"
#include "client/vo/HeroVO.h"

namespace rt {
class List;
}

namespace game {

class EquipmentDetailed;

/// The pieces that fit one slot of a hero, to put on or take off. "equipSucceed" comes when the server has done it.
class Equip : public BaseScreen {
public:
    static constexpr const char* EQUIP_SUCCEED = "equipSucceed";

    Equip();

    Ref<HeroVO> herovo;
    int pos = 0; ///< of the slot, 1 to 6
    int posType = 0;

    void applyProperties(const Value& properties) override;
    /// For another slot: nothing is chosen any more.
    void reset();
    int listIndex() const { return listIndex_; }
    void setListIndex(int index) { listIndex_ = index; }
    void updateView() override;

protected:
    void assetsLoaded() override;
    void enteredStage() override;

private:
    void createButtons();
    void createOverlay();
    std::vector<Ref<EquipVO>> candidates() const;
    EquipVO* selected() const;
    void showSelected();
    void leadGuideOn();
    void wear();
    void onHeroChanged();

    int listIndex_ = 0;
    Ref<List> list_;
    Ref<EquipmentDetailed> detail_;
    Ref<Button> equipBtn_;
    Ref<Container> nothing_; ///< covers all while nothing fits
};

} // namespace game
