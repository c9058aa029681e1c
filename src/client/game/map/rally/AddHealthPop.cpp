/*
 * Offers the stamina item in one of two forms, chosen by how many the player owns when the pop-up
 * is built. With at least one in stock the green button uses it; with none the price appears and
 * the button buys. The pop-up closes before the request is sent. If the player can't pay, a
 * purchase prompt comes up instead and nothing is requested.
 */
#include "client/game/map/rally/AddHealthPop.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

AddHealthPop::AddHealthPop() : BasePop(332) {}

void AddHealthPop::initUI()
{
    setTitle($("Stamina"));
    add(DisplayUtil::createLabel(
        $("您的体力不足,是否使用道具恢复?"),
        {.x = 45, .y = topHeight + 5, .size = 22, .align = Align::Center, .wordWrap = true, .width = 460}));
    // Read once, so that the number shown, the price row and the button's action agree with one
    // another.
    const int owned = SceneManager::getInstance().itemManager->getItemNumber(HEALTH_ITEM_ID);
    addItem(owned);
    if (owned <= 0)
        addPrice();

    if (owned > 0)
        addButton("Use", 295, DisplayUtil::BUTTON_GREEN, {this, &AddHealthPop::use});
    else
        addButton("Get&Use", 295, DisplayUtil::BUTTON_GREEN, {this, &AddHealthPop::buy});
    addButton("Cancel", 60, DisplayUtil::BUTTON_BLUE, {this, &AddHealthPop::closePop});
}

void AddHealthPop::addItem(int owned)
{
    const auto icon = addNew<Icon>();
    icon->setSource(ItemManager::getItemIconPath(RItem::get(HEALTH_ITEM_ID).icon()));
    icon->moveTo(180, topHeight + 75);
    add(DisplayUtil::createLabel("(" + $("own:") + Utils::numFormat(owned) + ")", {.x = 292, .y = topHeight + 112}));
}

void AddHealthPop::addPrice()
{
    const double y = topHeight + 200;
    // Right-aligned, the word ends at 95 + 120 = 215, just before the price box at 226.
    add(DisplayUtil::createLabel($("花费"), {.x = 95, .y = y + 4, .align = Align::Right, .width = 120}));
    add(DisplayUtil::createRoundRect(226, y, 130, 34, 1));
    const auto icon = MapUIUtils::createImage("oil", this);
    icon->scaleToWidth(30);
    icon->scaleToHeight(30);
    icon->moveTo(230, y + 2);
    add(DisplayUtil::createLabel(Utils::numFormat(RItem::get(HEALTH_ITEM_ID).costNum()),
                                 {.x = 268, .y = y + 4, .color = 0xFFFFFF}));
}

void AddHealthPop::use()
{
    closePop();
    SendMessage::sendUseItem(HEALTH_ITEM_ID, 1);
}

void AddHealthPop::buy()
{
    const SceneManager& managers = SceneManager::getInstance();
    // Having exactly the price is enough: 100 against a cost of 100 goes through, 99 doesn't. When
    // it falls short, this pop-up stays open.
    if (managers.roleManager->oil() < RItem::get(HEALTH_ITEM_ID).costNum())
        return managers.itemManager->alertBuyDiamond();
    closePop();
    SendMessage::sendBuyItem(HEALTH_ITEM_ID, 1, 1);
}

} // namespace game
