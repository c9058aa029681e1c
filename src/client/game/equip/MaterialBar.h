#pragma once

#include "client/baseUI/RowView.h"
#include "client/vo/MaterialVO.h"

namespace game {

/// One unit of material that a craft uses, and whether there is one.
class MaterialBar : public RowView {
public:
    static constexpr const char* CHANGE_MATERIAL_EVENT = "changeMaterialEvent"; ///< tapped; with the `MaterialVO`

    explicit MaterialBar(Ref<MaterialVO> mvo);

    const Ref<MaterialVO> mvo;
    void refresh();

protected:
    void made() override;
};

} // namespace game
