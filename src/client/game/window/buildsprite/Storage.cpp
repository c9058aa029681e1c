#include "client/game/window/buildsprite/Storage.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/window/buildsprite/StorageItem.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void Storage::made()
{
    BuildingContent::made();
    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    const auto about = BuildingManager::addBuildingDes($("仓库保护你的资源不被掠夺！"), this);
    about->moveTo((640 - about->width()) / 2, 10);
    const auto title = MapUIUtils::createImage("resourcesProtected", this);
    title->moveTo((640 - title->width()) / 2, about->y() + about->height() + 10);

    const Ref<BuildingData> here = manager.getBuildingData(manager.clickPos);
    const double amount = BuildingManager::getEffect(manager.clickBuildingId, here ? here->lv : 0, 1);
    Value rows = Value::list();
    for (const char* key : {CostData::COSTFOOD, CostData::COSTWATER, CostData::COSTWOOD, CostData::COSTIRON})
        rows.push(Value::object({{"type", key}, {"num", amount}}));

    addList(title->y() + title->height() + 10, std::move(rows), [](const Value& row) { return make<StorageItem>(row); });
    addButton("Information", DisplayUtil::BUTTON_BLUE, 0, 1, {this, &Storage::showInfo});
}

} // namespace game
