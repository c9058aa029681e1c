/*
 * Asks whether the skill points should be reset and shows the item that this takes, with the
 * number owned. OK doesn't reset anything by itself: it hands over to the item manager's screen
 * for using items and closes the pop. Cancel just closes it.
 */
#include "client/game/hero/skill/ResetSkillPop.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

// Named as a template argument of screen<>() and nowhere else here, so a declaration will do.
class HeroSkillScreen;
namespace {

constexpr int kResetItem = 1040;
constexpr double kWidth = 550, kEdge = 30;

} // namespace

void ResetSkillPop::initUI()
{
    setTitle($("Reset skill"));
    add(DisplayUtil::createLabel(
        $("To determine whether the reset skillswill use the skill book and resets all the assi-gned points!"),
        {.x = kEdge, .y = topHeight, .wordWrap = true, .width = kWidth - 2 * kEdge}));
    const auto icon = addNew<Icon>();
    icon->setSource(ItemManager::getItemIconPath(RItem::get(kResetItem).icon()));
    icon->moveTo(190, topHeight + 95);
    // Read once while the pop is built; the label doesn't follow later changes.
    const int owned = SceneManager::getInstance().itemManager->getItemNumber(kResetItem);
    add(DisplayUtil::createLabel("x" + Utils::numFormat(owned), {.x = 310, .y = topHeight + 130, .size = 26, .color = 0xFFFFFF}));

    addButton("Cancel", 50, DisplayUtil::BUTTON_BLUE, {this, &ResetSkillPop::closePop}, 80);
    // Mirrors Cancel, which starts at 50: a button 195 wide at x = 550 - 195 - 50 = 305 leaves 50
    // on the right.
    addButton("OK", kWidth - 195 - 50, DisplayUtil::BUTTON_GREEN, {this, &ResetSkillPop::reset}, 80);
}

void ResetSkillPop::reset()
{
    SceneManager::getInstance().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::RESET_SKILL_POINTS,
                                                               screen<HeroSkillScreen>());
    closePop();
}

} // namespace game
