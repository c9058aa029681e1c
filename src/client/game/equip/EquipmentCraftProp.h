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
    void addPair(const std::string& name, const std::string& value, const std::string& name2, const std::string& value2);
    int addFixedProperties(); ///< how many

    int qlv_ = 6;
};

} // namespace game
