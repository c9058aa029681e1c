/*
 * Shows a single button, which opens the resource figures for a building type that has a key in
 * `Resource` and the general figures for all others.
 */
#include "client/game/window/buildsprite/CommonContent.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/moreInfo/ResBuildingMoreInfoPanel.h"
#include "client/game/window/buildsprite/Resource.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void CommonContent::made()
{
    BuildingContent::made();
    DisplayUtil::createBtn1($("More Information"), this, {this, &CommonContent::showInfo}, {.x = (640 - 195) / 2.0, .y = 20});
}

void CommonContent::showInfo()
{
    // Read when the button is pressed. The null test matters, because `updateByObj` below is meant
    // for a resource key.
    const char* key = Resource::keyOf(SceneManager::getInstance().buildingManager->clickBuildingId);
    if (!key)
        return BuildingContent::showInfo();
    const auto panel = make<ResBuildingMoreInfoPanel>();
    panel->updateByObj(key);
    PopUpManager::addPopUp(panel);
}

} // namespace game
