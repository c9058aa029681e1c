#pragma once

#include "client/Using.h"
#include "client/vo/EquipVO.h"
#include "runtime/controls/Scroller.h"

namespace game {

/// The figures of a piece, 640 wide. Hidden without a piece.
class EquipmentDetailed : public ScrollContainer {
public:
    const Ref<EquipVO>& evo() const { return evo_; }
    void setEvo(Ref<EquipVO> evo);
    void refresh();

protected:
    void made() override;

private:
    void addProperties();

    Ref<EquipVO> evo_;
};

} // namespace game
