#pragma once

#include "client/game/warRoom/WarRoomModel.h"
#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class TabBar;
}

namespace game {

/// The war room: the base's figures, and the levels of all its buildings.
class WarRoom : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showTab();
    Ref<ScrollContainer> createColumn();
    void showDetails();
    void showOverview();
    Ref<DisplayObject> createDetail(const WarRoomModel::Detail& detail);

    Ref<TabBar> tabs_;
    Ref<ScrollContainer> details_, overview_;
};

} // namespace game
