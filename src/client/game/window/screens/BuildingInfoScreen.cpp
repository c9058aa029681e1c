/*
 * Shows the building at the clicked position, with an action panel on top and a panel for its type
 * and level below. The constructor chooses the atlas group from the selection, assetsLoaded()
 * builds the action panel, and updates then run through updateView() into makeContent(). The
 * selection is read afresh from the building manager at each step, so a building that disappears
 * is noticed at the next update and closes the screen.
 */
#include "client/game/window/screens/BuildingInfoScreen.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/datas/UIType.h"
#include "client/game/window/buildsprite/BuildingContent.h"
#include "client/game/window/buildsprite/SubBuildSprite.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/vo/record/Records.h"

namespace game {

SCREEN(BuildingInfoScreen, "buildingInfo")

namespace {

// Gives null both when the position has no data and when its data is not marked as a building, so
// callers need a single check.
Ref<BuildingData> selected()
{
    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    const Ref<BuildingData> building = manager.getBuildingData(manager.clickPos);
    return building && building->isBuilding ? building : nullptr;
}

/// The atlases that the panel of the type needs.
std::string groupOf(const Ref<BuildingData>& building)
{
    const int type = building ? building->id : 0;
    switch (type) {
    case BuildingID::weiShengZhan: return AssetsTagInXml::CLINIC;
    case BuildingID::qiuLong:
    case BuildingID::rentishiyanshi: return AssetsTagInXml::PRISON;
    default: return RBuildings::get(type) ? AssetsTagInXml::NUL : "";
    }
}

} // namespace

BuildingInfoScreen::BuildingInfoScreen() : BaseScreen(groupOf(selected())) {}
void BuildingInfoScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    subSprite = addNew<SubBuildSprite>();
    updateView();
    // The update above finds no content yet and therefore makes none, which leaves the first panel
    // to be made here.
    if (!content)
        makeContent();
}

void BuildingInfoScreen::updateView()
{
    if (!selected()) { // removed meanwhile
        dispatchWith("complete");
        return;
    }
    setTitle(RBuildings::get(_sceneManager.buildingManager->clickBuildingId).name());
    subSprite->update(UIType::BUILDING_INFO);
    if (content)
        makeContent();
}

/// A panel stays from level 2 on: it keeps itself up to date.
void BuildingInfoScreen::makeContent()
{
    const Ref<BuildingData> building = selected();
    if (!building)
        return;
    // At level 1 each update replaces the panel with a new one, while at level 5 the existing
    // panel is only refreshed.
    if (content && building->lv >= 2)
        return content->updateView();
    contentHeight = static_cast<int>(h()) - SubBuildSprite::HEIGHT;
    if (content)
        content->removeFromParent(true);
    content = BuildingContent::factory(_sceneManager.buildingManager->clickBuildingId, building->lv, this);
    content->setY(SubBuildSprite::HEIGHT);
    add(content);
}

} // namespace game
