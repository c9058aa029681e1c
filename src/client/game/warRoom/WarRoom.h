#pragma once

#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class TabBar;
}

namespace game {

class WarRoomGk;
class WarRoomXq;

/// The war room: the base's figures, and the levels of all its buildings.
class WarRoom : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void showTab();

    Ref<TabBar> tabs_;
    Ref<WarRoomXq> details_;
    Ref<WarRoomGk> overview_; ///< made when it is first shown
};

} // namespace game
