#include "client/game/window/buildsprite/Survivor.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kBlockHeight = 190;

} // namespace

void Survivor::made()
{
    BuildingContent::made();
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = 15;
    setLayout(layout);

    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    const int type = manager.clickBuildingId;
    const Ref<BuildingData> here = manager.getBuildingData(manager.clickPos);
    const bool known = here && !RBuildingsReward::get(type).column("effect_" + std::to_string(here->lv)).toText().empty();
    const auto percent = [&](int field) { return num::percent(BuildingManager::getEffect(type, here->lv, field)); };
    addBlock("clinic_xp", known ? percent(1) : "",
             known ? $("TIPS:This is how much more Survior Xp you earn whenever you earn XP for you Survior") : "");
    addBlock("clinic_xp2", known ? percent(2) : "",
             known ? $("TIPS:This is how much XP you are retaining.This becomesuseful if you ever start a new hero") : "");
}

void Survivor::addBlock(const char* picture, const std::string& value, const std::string& text)
{
    const auto block = addNew<Container>();
    block->add(DisplayUtil::createRoundRect(0, 0, 600, kBlockHeight, 1));
    MapUIUtils::createImage(picture, block)->moveTo(270, 10);
    MapUIUtils::createImage("clinic_xp_icon", block)->moveTo(200, 70);
    block->add(DisplayUtil::createLabel(value, {.x = 270, .y = 82, .size = 30, .color = 0xFFFFFF, .bold = true}));
    block->add(
        DisplayUtil::createLabel(text, {.x = 20, .y = 134, .size = 18, .align = Align::Center, .wordWrap = true, .width = 560}));
}

} // namespace game
