#pragma once

#include <array>
#include <vector>

#include "client/Using.h"
#include "client/vo/MaterialVO.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Container.h"

namespace game {

class SelectMaterialIcon;

/// A bubble with the qualities that a place of a recipe may take. A touch elsewhere closes it.
class SelecteMaterialSprite : public Container {
public:
    static constexpr const char* CHANGE_MATERIAL_EVENT = "selectMaterialEvent"; ///< with the chosen entry; bubbles

    /// One entry a quality, six at most.
    void setDatas(const std::vector<Ref<MaterialVO>>& datas);

protected:
    void made() override;
    void enteredStage() override;
    void leftStage() override;

private:
    void onStageTouch(Event& event);

    std::array<Ref<SelectMaterialIcon>, 6> slots_;
    TimerId start_ = 0;
};

} // namespace game
