#pragma once

#include "client/core/BaseScreen.h"
#include "client/vo/EquipVO.h"

namespace rt {
class List;
class TabBar;
} // namespace rt

namespace game {

/// The blueprints for one kind of slot, by bands of ten levels. What can be crafted comes first.
class EquipmentList : public BaseScreen {
public:
    EquipmentList();
    /// `type` is an `EquipmentPosType`. Leads back to the screen `back`.
    static void open(int type, const std::string& back);

    void setType(int type);
    void setListData();
    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;
    void enteredStage() override;

private:
    void chooseBand();
    std::vector<Ref<EquipVO>> blueprints() const;
    Ref<DisplayObject> createRow(const Value& blueprint);

    int type_ = 0;
    Ref<TabBar> bands_;
    Ref<List> list_;
    Ref<DisplayObject> nothing_;
};

} // namespace game
