/*
 * Lists the items that match the effect type and item type in param, and spends one of them on the
 * march that param names. applyProperties has to fill param before assetsLoaded builds the list
 * from it. A tap on a row's action leads to use, which either uses, buys or asks for more
 * currency. A reply that carries updateItem makes showItems fetch the list again.
 */
#include "client/game/alliance/war/WarSpeedUpScreen.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/item/ListContent.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "protocol/Items.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(WarSpeedUpScreen, "warspeedupitemscreen")

WarSpeedUpScreen::WarSpeedUpScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void WarSpeedUpScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setSelectable(false);
    // The handler keeps its own copy of the item and ignores which action the row reports.
    list_->setRowContent(
        [this](const Value& item) { return make<ListContent>(item, [this, item](ListContent::Action) { use(item); }); });
    showItems();
    Conn::onReply(Protocol::S_PLAYER_ITEMS, this, &WarSpeedUpScreen::takeCounts);
}

void WarSpeedUpScreen::takeCounts(const Value& data)
{
    if (data.has("updateItem"))
        showItems();
}

void WarSpeedUpScreen::showItems()
{
    list_->setDataProvider(
        _sceneManager.itemManager->getItemListByEffectType(param["effectType"].toInt(), param["itemType"].toInt()));
    list_->dataProvider()->updateAll();
}

void WarSpeedUpScreen::use(const Value& item)
{
    const int id = item["id"].toInt();
    const std::string march = param["armyId"].toText();
    if (_sceneManager.itemManager->getItemNumber(id) > 0)
        return SendMessage::sendUseItem(id, 1, march);
    // A balance equal to the price is enough: with costNum 100, a balance of 99 raises the alert
    // and 100 buys.
    if (_sceneManager.roleManager->oil() < item["costNum"].toInt())
        return _sceneManager.itemManager->alertBuyDiamond();
    SendMessage::sendBuyItem(id, 1, 1, march);
}

} // namespace game
