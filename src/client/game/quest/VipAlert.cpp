/*
 * Fills a small panel that offers a player without VIP two ways on: reading about VIP, or using an
 * item that adds VIP time. The overrides set height, title and content, and the two buttons share
 * one handler that opens a screen and then closes the panel. Both screens are handed the quest
 * screen.
 */
#include "client/game/quest/VipAlert.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/gameData/RoleData.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// A declaration is enough, since `screen<>()` is used here with the bare type.
class QuestScreen;
class VipDetailScreen;

namespace {

constexpr int kHeight = 328;

void showVipInfo()
{
    SceneManager::getInstance().navManager->showKeptScreen(screen<VipDetailScreen>(), {{"complete", screen<QuestScreen>()}},
                                                           Value::object({{"level", RoleData::vipLevel}}));
}

void activateVip()
{
    SceneManager::getInstance().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::ADD_VIP_TIME,
                                                               screen<QuestScreen>());
}

} // namespace

// The height passed in is dropped for the panel's own.
void VipAlert::initBg(int) { BasePanel::initBg(kHeight); }

void VipAlert::initTitle(const std::string&) { BasePanel::initTitle($("VIP任务")); }

void VipAlert::initCustomUI()
{
    add(DisplayUtil::createLabel($("请激活VIP来解锁VIP任务"),
                                 {.x = 45, .y = 130, .size = 22, .align = Align::Center, .wordWrap = true, .width = 460}));
    addButton("VIP info", 50, &showVipInfo);
    addButton("Active VIP", 290, &activateVip);
}

void VipAlert::addButton(const char* key, double x, void (*open)())
{
    const auto choose = [this, open](Event&) {
        // Opening a screen may take this panel down, and `this` is still used after it, so a
        // reference keeps it alive until the handler ends.
        const Ref<VipAlert> hold(this);
        open();
        PopUpManager::removePopUp(this, true);
    };
    DisplayUtil::createBtn1($(key), this, {this, choose}, {.x = x, .y = 222, .width = 210});
}

} // namespace game
