#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
}

namespace game {

/// What can be built on the selected empty plot.
class BuildingListScreen : public BaseScreen {
public:
    static constexpr const char* SHOW_BUILDING_INFO = "showBuildingInfo";

    BuildingListScreen();

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    static Ref<DisplayObject> createRow(const Value& row);
    void choose();
    void leadGuideOn();

    Ref<List> list_;
};

} // namespace game
