#pragma once

#include "client/baseUI/BasePop.h"
#include "client/vo/EquipVO.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// All about one piece, which can be recycled here.
class EquipmentDetailPop : public BasePop {
public:
    EquipmentDetailPop(Ref<EquipVO> data, int h) : BasePop(h), piece_(std::move(data)) {}

protected:
    void initUI() override;

private:
    void addTop();
    void addWeapon();
    void addFigures();
    void addProperties();
    void addLine(const std::string& name, const std::string& value);
    void endSection();
    void recycle();

    const Ref<EquipVO> piece_;
    Ref<ScrollContainer> column_;
    Ref<LayoutGroup> section_; ///< the lines up to the next rule
};

} // namespace game
