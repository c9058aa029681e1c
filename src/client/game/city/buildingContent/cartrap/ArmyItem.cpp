/*
 * Joins what the records say of a type of unit or trap with what the player has and may do, and
 * sends the orders for it. The constructor reads name, cost and unlock condition, and takes a
 * snapshot of lock and count; listOf makes one item per record of a kind. owned, getBatchSize and
 * getMaxCount ask the managers afresh on each call. The orders leave the item itself as it is,
 * `count` included.
 */
#include "client/game/city/buildingContent/cartrap/ArmyItem.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/WallManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueType.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Troops.h"
#include "rules/Costs.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

SceneManager& managers() { return SceneManager::getInstance(); }

// The order of the numbers is fixed: food, water, wood, iron, money, then time.
CostData costOf(const std::string& fields)
{
    const auto part = [&](int index) { return num::toInt(Utils::numberAt(fields, index)); };
    return {.food = part(0), .water = part(1), .wood = part(2), .iron = part(3), .money = part(4), .time = part(5)};
}

template <class Row> void describe(ArmyItem& item, const Row& row)
{
    item.name = row.name();
    item.icon = row.icon();
    item.tier = row.tier();
    item.restraintArmy = row.strong_vs_show();
    item.restrictedArmy = row.weak_vs_show();
}

} // namespace

ArmyItem::ArmyItem(Kind kind, std::int32_t id) : mainType(kind), id(id)
{
    std::string condition;
    if (kind == UNIT) {
        const RBulletData& row = RBulletData::get(id);
        describe(*this, row);
        armyType = row.type();
        armyCost = row.upkeep();
        cost = costOf(RBulletcondition::get(id).cost1());
        condition = RBulletcondition::get(id).condition();
    } else {
        const RTrap& row = RTrap::get(id);
        describe(*this, row);
        cost = costOf(row.cost());
        condition = row.condition();
    }
    needOpenTechID = num::toInt(Utils::numberAt(condition, 0));
    const int level = num::toInt(Utils::numberAt(condition, 1));
    // No condition is written as -1 for both tech and level; a single -1 still goes to the tech
    // manager. With tech 12 and level 3, the item is locked unless isTechLvOK(12, 3) holds at this
    // moment.
    isLock = !(needOpenTechID == -1 && level == -1) && !managers().techManager->isTechLvOK(needOpenTechID, level);
    count = owned();
}

// Puts the number from `unit` in place of the owned count, and opens the item whatever the
// research says. A negative number becomes 0 before the cast, which would turn -1 into
// 4,294,967,295.
Ref<ArmyItem> ArmyItem::wounded(const BulletVO& unit)
{
    const auto item = make<ArmyItem>(UNIT, unit.id);
    item->isLock = false;
    item->count = static_cast<std::uint32_t>(std::max(unit.num, 0));
    return item;
}

Value ArmyItem::listOf(Kind kind)
{
    Value items = Value::list();
    const int types = kind == UNIT ? RBulletData::recordsLength() : RTrap::recordsLength();
    for (int i = 0; i < types; ++i)
        items.push(make<ArmyItem>(kind, kind == UNIT ? RBulletData::getAt(i).id() : RTrap::getAt(i).id()));
    return items;
}

std::uint32_t ArmyItem::owned() const
{
    const auto& counts = mainType == UNIT ? managers().bulletManager->buttleDataDic : managers().wallManager->trapDataDic;
    // Looked up with find, since [] would add an entry for a type the player has none of.
    const auto found = counts.find(id);
    return found == counts.end() ? 0 : found->second;
}

int ArmyItem::queueType(Kind kind) { return kind == UNIT ? QueueType::BULLET : QueueType::TRAP; }

int ArmyItem::getBatchSize() const
{
    const int building = mainType == UNIT ? BuildingID::gongchengtai : BuildingID::weiQiang;
    return num::saturate(managers().buildingManager->getAllBulletBuildingProduceMaxCountByID(building));
}

// Starts from the batch size and lowers it resource by resource: a batch of 100 with 500 food at
// 20 each comes down to 25.
int ArmyItem::getMaxCount() const
{
    const RoleManager& stock = *managers().roleManager;
    int most = getBatchSize();
    // A resource that costs nothing is passed over, which also avoids dividing by 0. A negative
    // stock counts as 0.
    const auto limit = [&](int owned, int needed) {
        if (needed > 0)
            most = std::min(most, std::max(owned, 0) / needed);
    };
    limit(stock.food(), cost.food);
    limit(stock.water(), cost.water);
    limit(stock.wood(), cost.wood);
    limit(stock.iron(), cost.iron);
    limit(stock.money(), cost.money);
    return most;
}

double ArmyItem::getSpeedShare() const { return bonusOf(mainType == UNIT ? rules::Bonus::TroopSpeed : rules::Bonus::TrapSpeed); }

int ArmyItem::getTime(int number, double speedShare) const
{
    // Multiplied as double, since 100,000 pieces with a time of 36,000 make 3.6 billion, more than
    // a 32-bit int holds, before the bonus shortens it.
    return num::saturate(rules::shorten(static_cast<double>(number) * cost.time, speedShare));
}

void ArmyItem::produce(int number) const
{
    Conn::send(mainType == UNIT ? Protocol::C_PRODUCE_BULLET : Protocol::C_PRODUCE_TRAP, {{"id", id}, {"num", number}});
}

void ArmyItem::produceAtOnce(int number, int price) const
{
    // The price goes out as text, the id and the number as numbers.
    Conn::send(mainType == UNIT ? Protocol::C_INSTAND_TIME_BULLET : Protocol::C_INSTAND_TIME_TRAP,
               {{"id", id}, {"diamond", std::to_string(price)}, {"num", number}});
}

void ArmyItem::dismiss(int number) const
{
    if (mainType == UNIT)
        SendMessage::sendDismissArmy(id, number);
    else
        SendMessage::sendDestoryTrap(id, number);
}

} // namespace game
