#pragma once

#include "client/baseUI/RowView.h"
#include "client/vo/EquipVO.h"

namespace game {

/// A blueprint, and whether its materials are there.
class EquipmentListItem : public RowView {
public:
    static constexpr const char* EQUIPMENT_SELECTED = "equipmentCraft"; ///< with the blueprint
    static constexpr double HEIGHT = 109;

    explicit EquipmentListItem(Ref<EquipVO> data);

protected:
    void made() override;

private:
    const Ref<EquipVO> data_;
};

} // namespace game
