#pragma once

#include "client/Using.h"
#include "client/vo/MaterialVO.h"
#include "runtime/display/Container.h"

namespace game {

class MaterialIcon;

/// One quality of a material to choose from, with how many units are left. Grey where it can't be taken.
class SelectMaterialIcon : public Container {
public:
    Ref<MaterialVO> mvo;

    void refresh();
    bool isFree() const; ///< good enough, and there is a unit

protected:
    void made() override;

private:
    Ref<MaterialIcon> icon_;
    Ref<DisplayObject> cover_, mark_;
};

} // namespace game
