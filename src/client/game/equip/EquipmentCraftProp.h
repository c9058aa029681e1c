#pragma once

#include "client/Using.h"
#include "client/vo/EquipVO.h"
#include "runtime/controls/Layout.h"

namespace game {

/// The figures that a blueprint would have in a quality.
class EquipmentCraftProp : public LayoutGroup {
public:
    Ref<EquipVO> evo;
    void setQlv(int qlv) { qlv_ = qlv; }
    void refresh();

protected:
    void made() override;

private:
    int addFixedProperties(); ///< how many

    int qlv_ = 6;
};

} // namespace game
