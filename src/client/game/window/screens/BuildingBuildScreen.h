#pragma once

#include <string>

#include "client/core/BaseScreen.h"
#include "client/game/city/BuildingData.h"

namespace rt {
class GroupedList;
class Label;
class ScrollContainer;
} // namespace rt

namespace game {

class SubBuildSprite;

/// What the next level of the selected building needs and gives.
class BuildingBuildScreen : public BaseScreen {
public:
    BuildingBuildScreen();

    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    int targetLevel() const;
    Value requirements() const;
    Value rewards() const;

    Ref<DisplayObject> createRow(const Value& row);
    Ref<DisplayObject> queueRow();
    Ref<DisplayObject> rewardRow(const Value& row);
    void showQueueTime();
    void goTo(int buildingId);
    void getMoreItems(int itemId);

    Ref<BuildingData> data_;       ///< null for an empty plot
    const std::string screenType_; ///< "buildingGrade" or "buildingBuild"
    Ref<SubBuildSprite> subSpirte_;
    Ref<ScrollContainer> column_;
    Ref<Label> desLabel_;
    Ref<GroupedList> resList_;
    Weak<Label> queueTime_;
};

} // namespace game
