/*
 * Holds two tables, the rows of `item` sorted into categories and the number owned by item id, and
 * joins them into the lists that screens show. `reset` fills the first from the records;
 * `initHaveItems` replaces the second and `updateItem` then changes it, comparing old and new
 * counts to decide what to announce. `UseItem` runs the checks, works out the target and sends a
 * request, but leaves the counts as they are: they move when `updateItem` is given new ones. The
 * list methods for one purpose share `listFor`, while the store and bag lists have simpler rules
 * of their own.
 */
#include "client/Manager/ItemManager.h"

#include <algorithm>
#include <tuple>

#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/CostData.h"
#include "client/game/datas/UIType.h"
#include "client/game/equip/EquipmentStore.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/item/BoxDetailPop.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/game/map/UI/March.h"
#include "client/game/map/view/WorldView.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"
#include "runtime/display/Image.h"

namespace game {

// Names are enough here, since these classes serve just as template arguments of `screen`.
class ItemScreen;
class RenameScreen;
class RouletteScreen;
class UseBuildingItemScreen;
class UseItemScreen;

namespace {

// Rows of `floatNotice`.
constexpr int kItemUsed = 8, kChestOpened = 9, kItemGained = 16;

/// Effects of the items for a kind of job: its own, and the general one.
std::pair<int, int> speedUpEffects(int queueType)
{
    // A 0 stands for "no such items", and `getItemListByQueueType` skips it. An ARMY job gives {0,
    // MARCH_SPEED_UP}, so general speed-ups are not offered for marches.
    switch (queueType) {
    case QueueType::BUILD: return {ItemEffectType::SPEED_BUILDING, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::TECH: return {ItemEffectType::SPEED_TECH, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::BULLET: return {ItemEffectType::SPEED_BULLET, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::TREAT: return {ItemEffectType::SPEED_TREAT, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::CRAFT: return {ItemEffectType::SPEED_CRAFT, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::TRAP:
    case QueueType::QUEST_ALLIANCE:
    case QueueType::QUEST_DAILY:
    case QueueType::QUEST_VIP:
    case QueueType::GARBAGE: return {0, ItemEffectType::NORMAL_SPEED_UP};
    case QueueType::ARMY:
    case QueueType::SCOUT: return {0, ItemEffectType::MARCH_SPEED_UP};
    default: return {0, 0};
    }
}

} // namespace

void ItemManager::reset()
{
    // The item screen goes back to its first tab and category, and nothing is owned until
    // `initHaveItems` runs.
    mainUIType = subItemType = 1;
    haveItems.clear();
    for (auto& rows : itemData)
        rows.clear();
    for (int i = 0, items = RItem::recordsLength(); i < items; ++i) {
        const RItem& item = RItem::getAt(i);
        // The range check guards the index: `itemData` has six places, and place 0 stays empty so
        // that a category is its own index. Rows that are not available are left out here and so
        // can't turn up in the store list or in `listFor`.
        if (item.available() == 1 && item.itemType() >= 1 && item.itemType() <= 5)
            itemData[item.itemType()].push_back(item.getData());
    }
}

void ItemManager::initHaveItems(const Value& items)
{
    // Clearing comes before the type check, so anything but an object leaves the player with no
    // items.
    haveItems.clear();
    // Object keys are texts, so the item id has to be parsed back into a number.
    for (std::size_t i = 0; items.isObject() && i < items.size(); ++i)
        haveItems[num::toInt(num::parse(items.keyAt(i)))] = items.valueAt(i).toInt();
}

void ItemManager::updateItem(const Value& pairs)
{
    for (const Value& pair : pairs.items()) {
        // The pair carries the new total, not a difference, so the old count must be read before
        // the map changes. With 5 owned, a new count of 3 announces 2 used and a count of 8
        // announces a gain; a repeated 5 announces nothing.
        const std::int32_t id = pair[0].toInt(), count = pair[1].toInt(), before = getItemNumber(id);
        if (count == 0)
            haveItems.erase(id);
        else
            haveItems[id] = count;
        // A chest that is used as soon as it is got comes as none, and was never owned.
        if (count == 0 || count < before)
            announceUse(id, before - count);
        else if (count > before)
            announceGain(id);
    }
    // Refreshed once, after all pairs are in, so that the screens don't draw a half-changed stock.
    // `updateActiveScreen` does nothing for a screen that isn't the active one or hasn't loaded.
    _sceneManager.navManager->updateActiveScreen(screen<UseBuildingItemScreen>());
    _sceneManager.navManager->updateActiveScreen(screen<UseItemScreen>());
}

static void announce(const RItem& item, int notice, int sound)
{
    FloatNotice::show(FloatNoticeData::ofRow(notice, ItemManager::getItemIconPath(item.icon()), {item.name()}));
    SoundManager::getInstance().playEffect(sound);
}

// Each field is "id,num": "1001,5" becomes {id 1001, num 5}, and a field without a comma gets num
// 0.
Value ItemManager::contentsOf(const std::string& containId)
{
    Value contents = Value::list();
    for (const std::string& pair : Utils::fields(containId)) {
        const auto parts = text::split(pair, ",");
        contents.push(Value::object(
            {{"id", num::toInt(num::parse(parts[0]))}, {"num", parts.size() > 1 ? num::toInt(num::parse(parts[1])) : 0}}));
    }
    return contents;
}

void ItemManager::announceUse(std::int32_t id, int used)
{
    // An id without a row in `item` passes silently, as there is no name or icon to show.
    const auto item = RItem::get(id);
    if (!item)
        return;
    const bool chest = item.itemType() == ItemType::Chest;
    announce(item, chest ? kChestOpened : kItemUsed, item.soundeffect());
    // The pop-up is for chests that list their contents; other items end with the notice and the
    // sound.
    if (!chest || item.containId().empty())
        return;
    // `data` describes the contents of one chest, and `boxes` says how many were opened: going
    // from 5 chests to 3 gives 2.
    showTreasuresPop(Value::object({{"itemId", id}, {"data", contentsOf(item.containId())}, {"isItem", true}, {"boxes", used}}));
}

void ItemManager::announceGain(std::int32_t id)
{
    const auto item = RItem::get(id);
    // The daily draw shows its own prizes.
    const Navigator* navigator = Game::instance ? Game::instance->navigator.get() : nullptr;
    // Without a game or navigator no draw can be on screen, so the gain is announced.
    if (item && (!navigator || navigator->activeScreenID() != screen<RouletteScreen>().NAME))
        announce(item, kItemGained, SoundEffectID::id_01_buy);
}

int ItemManager::getItemNumber(std::int32_t id) const
{
    // `updateItem` erases an item whose count falls to 0, so a missing entry reads as none owned.
    const auto owned = haveItems.find(id);
    return owned != haveItems.end() ? owned->second : 0;
}

template <class Matches> Value ItemManager::listFor(int itemType, Matches matches) const
{
    Value found = Value::list();
    // A category outside 1 to 5 gives an empty list instead of reading past the array.
    if (itemType < 1 || itemType >= static_cast<int>(itemData.size()))
        return found;
    for (Value row : itemData[itemType]) {
        const int owned = getItemNumber(row["id"].toInt());
        // A row that matches stays if the store sells it or the player owns some. One on sale with
        // none owned is listed with `num` 0, while one not on sale disappears with the last piece.
        if (!matches(row) || (row["inShop"].toInt() != 1 && owned == 0))
            continue;
        row.set("num", owned);
        found.push(row);
    }
    // `effectNum` decides first and `effectTime` breaks ties: (10, 60) comes before (10, 300), and
    // both before (20, 5). The stable sort leaves full ties in the order of the records.
    const auto size = [](const Value& row) { return std::tuple(row["effectNum"].toNumber(), row["effectTime"].toNumber()); };
    std::stable_sort(found.mutableItems().begin(), found.mutableItems().end(),
                     [size](const Value& a, const Value& b) { return size(a) < size(b); });
    return found;
}

Value ItemManager::getItemListByType(int uiType, int itemType) const
{
    if (uiType == UIType::STORE)
        return getStoreItemList(itemType);
    // A `uiType` that is neither store nor bag gives an empty `Value`, not an empty list.
    return uiType == UIType::BAG ? getBagItemList(itemType) : Value();
}

Value ItemManager::getStoreItemList(int itemType) const
{
    Value found = Value::list();
    if (itemType < 1 || itemType >= static_cast<int>(itemData.size()))
        return found;
    // Rows keep the order of the records here; the sort by effect belongs to `listFor`.
    for (Value row : itemData[itemType]) {
        if (row["inShop"].toInt() != 1)
            continue;
        row.set("num", getItemNumber(row["id"].toInt()));
        found.push(row);
    }
    return found;
}

Value ItemManager::getBagItemList(int itemType) const
{
    Value found = Value::list();
    // Starts from what is owned, not from `itemData`, so an owned item still shows when `reset`
    // left its row out as unavailable. The map makes the order ascending by item id.
    for (const auto& [id, count] : haveItems) {
        Value row = RItem::get(id).getData();
        if (row["itemType"].toInt() != itemType)
            continue;
        row.set("num", count);
        found.push(row);
    }
    return found;
}

Value ItemManager::getItemListByQueueType(int queueType) const
{
    const auto [own, general] = speedUpEffects(queueType);
    Value all = Value::list();
    // Two separate calls keep the groups apart: each is sorted by itself, so a large building
    // speed-up still comes before the smallest general one.
    for (const int effect : {own, general}) {
        // Without this skip, a 0 would match rows whose `effectType` is 0.
        if (!effect)
            continue;
        const Value items =
            listFor(UIType::ITEM_SPEED_UPS, [effect](const Value& row) { return row["effectType"].toInt() == effect; });
        for (const Value& item : items.items())
            all.push(item);
    }
    return all;
}

Value ItemManager::getStoreResItemListByType(const std::string& resource) const
{
    static constexpr std::pair<const char*, int> effects[] = {{CostData::COSTFOOD, ItemEffectType::ADD_FOOD},
                                                              {CostData::COSTWATER, ItemEffectType::ADD_WATER},
                                                              {CostData::COSTWOOD, ItemEffectType::ADD_WOOD},
                                                              {CostData::COSTIRON, ItemEffectType::ADD_IRON},
                                                              {CostData::COSTMONEY, ItemEffectType::ADD_MONEY}};
    // The resource key is translated into the effect that adds it; an unknown key falls through to
    // an empty list.
    for (const auto& [key, effect] : effects)
        if (resource == key)
            return listFor(UIType::ITEM_RESOUCES, [effect](const Value& row) { return row["effectType"].toInt() == effect; });
    return Value::list();
}

Value ItemManager::getItemListByEffectType(int effectType, int itemType) const
{
    return listFor(itemType, [effectType](const Value& row) { return row["effectType"].toInt() == effectType; });
}

Value ItemManager::getBuildingItemListByEffectType(int, int itemType, int buildingType) const
{
    // Picks rows of the category by `buildingType`; `listFor` still drops what is neither sold nor
    // owned.
    return listFor(itemType, [buildingType](const Value& row) { return row["buildingType"].toInt() == buildingType; });
}

/// What an item is used on, as requests name it.
static Value targetOf(const RItem& item, const Value& params)
{
    // Speed-ups expect the job itself as a native object in `params`, not under `param`. Without a
    // job the target stays empty.
    if (item.itemType() == ItemType::Speedup) {
        const QueueData* job = params.native<QueueData>();
        return job ? Value(QueueManager::getStrByQueueType(*job)) : Value();
    }
    switch (item.effectType()) {
    // The selected tile is joined with underscores: C 1, X 20 and Y 35 give "1_20_35". It is read
    // at the moment of use, so the selection must already be made.
    case ItemEffectType::TELEPORT:
        return std::to_string(WorldView::selectC) + "_" + std::to_string(WorldView::selectX) + "_" +
               std::to_string(WorldView::selectY);
    // For these effects the caller supplies the target under `param`; items that reach the default
    // need none.
    case ItemEffectType::ADD_HERO_EXP:
    case ItemEffectType::REVEIVE_HERO:
    case ItemEffectType::RALLY_OPEN: return params["param"];
    default: return {};
    }
}

std::string ItemManager::whyUseless(int effectType) const
{
    // An effect without a case has no condition and returns the empty text, which `UseItem` takes
    // as leave to go on. A new effect that can be pointless needs its own case here.
    switch (effectType) {
    case ItemEffectType::ADD_HERO_STAMINA: return RoleData::health >= RoleData::maxHealth ? $("Your stamina is full.") : "";
    case ItemEffectType::RESET_SKILL_POINTS:
        return _sceneManager.heroManager->hasSkills() ? "" : $("You haven't spent any skill points.");
    case ItemEffectType::ADD_EQUIP_BAG_GRIDS:
        return _sceneManager.equipManager->equipStoreMaxSize < EquipmentStore::MAX_GRID_NUM
                   ? ""
                   : $("Your equipment storage can't get any larger.");
    case ItemEffectType::TELEPORT:
        // A single row in the march list is enough to hold the base in place.
        return March::rows().empty() ? "" : $("Your base can only move when all your troops are home.");
    case ItemEffectType::ALLIANCE_QUEST_REFRESH: return RoleData::allianceId.empty() ? $("You are not in an alliance.") : "";
    case ItemEffectType::VIP_QUEST_REFRESH:
        return _sceneManager.vipManager->isActive ? "" : $("Your VIP status isn't enough for this.");
    default: return {};
    }
}

bool ItemManager::UseItem(const Value& item, const Value& params, const std::string& backType, int useItemNum)
{
    const int id = item["id"].toInt();
    // Comes before the checks of stock and money, so a player is not sent to buy diamonds for an
    // item that would do nothing.
    if (const std::string reason = whyUseless(RItem::get(id).effectType()); !reason.empty()) {
        Alerts::tell(reason);
        return false;
    }
    const bool owned = getItemNumber(id) > 0;
    // The price matters just when none is owned; with one in stock the item is used even if `oil`
    // is 0.
    if (!owned && _sceneManager.roleManager->oil() < item["costNum"].toInt()) {
        alertBuyDiamond();
        return false;
    }
    const auto row = RItem::get(id);
    // New names and pictures must be chosen first, so these items open a screen that gets the item
    // along, and the result is false because no request has gone out. Speed-ups skip this test and
    // go straight to sending.
    if (row.itemType() != ItemType::Speedup) {
        const int effect = row.effectType();
        if (effect == ItemEffectType::CHANGE_PLAYER_NAME || effect == ItemEffectType::RENAME_CITY) {
            openReNameScreen(Value::object({{"item", item}}), backType);
            return false;
        }
        if (effect == ItemEffectType::CHANGE_IAMGE) {
            _sceneManager.roleManager->openChangeImageScreen(Value::object({{"item", item}}), backType);
            return false;
        }
    }
    const SendMessage::Text param = targetOf(row, params);
    // Stock is used up before anything is bought; the 1 in the buying request goes with using the
    // item at once.
    if (owned)
        SendMessage::sendUseItem(id, useItemNum, param);
    else
        SendMessage::sendBuyItem(id, useItemNum, 1, param);
    // True means that the request was handed over, not that the server agreed.
    return true;
}

void ItemManager::alertBuyDiamond() { Alerts::ask($("你没有足够的金币，是否购买金币?"), &RechargePanel::open); }

void ItemManager::openItemWindow()
{
    _sceneManager.navManager->showKeptScreen(screen<ItemScreen>(), {{"complete", NavManager::closeNav}});
}

void ItemManager::showTreasuresPop(const Value& treasures)
{
    constexpr int kRowHeight = 83, kMostRows = 5;
    // The height grows with the contents up to five rows, plus one more row height. Two items give
    // 3 * 83 = 249, which the next line rounds up to the even 250; seven items are capped at 6 *
    // 83 = 498.
    const int height = (std::min<int>(kMostRows, static_cast<int>(treasures["data"].size())) + 1) * kRowHeight;
    const auto pop = make<BoxDetailPop>(height + height % 2);
    PopUpManager::addPopUp(pop);
    pop->setData(treasures);
}

void ItemManager::openReNameScreen(const Value& item, const std::string& returnScreenId)
{
    // If the rename screen is already registered, `showServingScreen` keeps its existing way back
    // and `returnScreenId` has no effect.
    _sceneManager.navManager->showServingScreen(screen<RenameScreen>(), returnScreenId, item);
}

void ItemManager::openUseItemScreen(int itemType, int itemEffectType, const std::string& compleScreen, bool useComplete,
                                    bool buyOnly, const Value& target)
{
    // The whole purpose travels as the screen's property `param`, and the target sits inside it
    // under the same name.
    const Value purpose = Value::object({{"itemType", itemType},
                                         {"itemEffectType", itemEffectType},
                                         {"useComplete", useComplete},
                                         {"buyOnly", buyOnly},
                                         {"param", target}});
    _sceneManager.navManager->showScreen(screen<UseItemScreen>(), {{"complete", NavManager::backTo(compleScreen)}},
                                         Value::object({{"param", purpose}}));
}

void ItemManager::openUseBuildingItemScreen(int itemType, int itemEffectType, const std::string& compleScreen, bool useComplete,
                                            bool buyOnly, int buildingType)
{
    // Takes the same shape as in `openUseItemScreen`, with `buildingType` in place of the target.
    const Value purpose = Value::object({{"itemType", itemType},
                                         {"itemEffectType", itemEffectType},
                                         {"useComplete", useComplete},
                                         {"buyOnly", buyOnly},
                                         {"buildingType", buildingType}});
    _sceneManager.navManager->showScreen(screen<UseBuildingItemScreen>(), {{"complete", NavManager::backTo(compleScreen)}},
                                         Value::object({{"param", purpose}}));
}

std::string ItemManager::getItemIconPath(int index) { return "assets/images/itemIcon/" + Utils::addZero(index) + ".jpg"; }

Ref<Container> ItemManager::getNumSp(int value, const std::string& prefix, const std::string& atlasName, bool showx)
{
    constexpr double kDrop = 3; // of the "x"
    // Widened before `abs` because the smallest int has no positive counterpart in 32 bits. The
    // sign is dropped, so -25 and 25 look the same.
    std::string signs = std::to_string(std::abs(std::int64_t{value}));
    if (showx)
        signs.insert(0, "x");
    const auto row = make<Container>();
    double x = 0;
    // Each character names a picture: 25 with the prefix "n" uses "nx", "n2" and "n5". Every
    // picture starts where the one before ends, so digits may differ in width.
    for (const char sign : signs) {
        const auto image = MapUIUtils::createImage(prefix + sign, row.get(), atlasName);
        image->moveTo(x, sign == 'x' ? kDrop : 0);
        x += image->width();
    }
    return row;
}

} // namespace game
