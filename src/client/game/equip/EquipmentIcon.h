#pragma once

#include <string>

#include "client/Using.h"
#include "client/vo/EquipVO.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/ImageLoader.h"

namespace game {

/// A piece of equipment in the frame of its quality, or an empty slot that shows what belongs there.
class EquipmentIcon : public Button {
public:
    static constexpr const char* EQUIPMENT_TOUCHED = "equipmentTouched"; ///< with the piece
    static constexpr int SIZE = 80;

    explicit EquipmentIcon(Ref<EquipVO> equipVO = {});

    const Ref<EquipVO>& equipVO() const { return equipVO_; }
    void setEquipVO(Ref<EquipVO> equipVO);
    void refresh();

    static std::string getEquipPath(int index);

protected:
    void made() override;

private:
    Ref<EquipVO> equipVO_;
    Ref<ImageLoader> picture_;
};

} // namespace game
