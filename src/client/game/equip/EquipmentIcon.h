#pragma once

#include <string>

#include "client/Using.h"
#include "client/vo/EquipVO.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/ImageLoader.h"

namespace rt {
class Quad;
}

namespace game {

/// A piece of equipment in the frame of its quality, or an empty slot that shows what belongs there.
class EquipmentIcon : public Button {
public:
    static constexpr const char* EQUIPMENT_TOUCHED = "equipmentTouched"; ///< with the piece
    static constexpr int SIZE = 80;

    /// `showEquiped` marks what a hero wears, `showMask` reddens what can't be worn.
    explicit EquipmentIcon(Ref<EquipVO> equipVO = {}, bool showEquiped = false, bool showMask = false);

    bool showEquiped;

    const Ref<EquipVO>& equipVO() const { return equipVO_; }
    void setEquipVO(Ref<EquipVO> equipVO);
    void refresh(); ///< without a piece everything stays as it is
    /// Back to an empty frame.
    void resetIcon();

    static std::string getEquipPath(int index);

protected:
    void made() override;

private:
    void setFrame(const std::string& name);

    const bool showMask_;
    Ref<EquipVO> equipVO_;
    Ref<ImageLoader> picture_;
    Ref<TextField> worn_;
    Ref<Quad> mask_;
};

} // namespace game
