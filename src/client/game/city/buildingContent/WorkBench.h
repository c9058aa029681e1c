#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace game {

class EquipCDSBar;

/// The workbench: crafting, combining materials, and what there is of both.
class WorkBench : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void setListData();
    void openSelected();
    void onQueueChange();
    void placeColumn(double y);

    Ref<ScrollContainer> column_;
    Ref<List> list_;
    Ref<EquipCDSBar> bar_;
};

} // namespace game
