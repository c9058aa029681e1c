/*
 * Works out prices in diamonds from tables of tiers. getInstantCost() adds up the price of the
 * time and of what the player lacks of each resource, taking the stock from RoleManager.
 * resToOil() goes another way: it looks up the step price for the amount as given and leaves the
 * stock out. The templates let both ways share the code that reads a table.
 */
#include "client/game/item/ItemUtils.h"

#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/vo/record/Records.h"
#include "rules/Prices.h"
#include "runtime/data/Numbers.h"

namespace game {

namespace {

// Copies a table into the form that the price rules take, in the table's order. It is built anew
// for each price.
template <class Tiers> rules::PriceList listOf()
{
    rules::PriceList list;
    for (std::int32_t i = 0, rows = Tiers::recordsLength(); i < rows; ++i)
        list.push_back({Tiers::getAt(i)->num(), Tiers::getAt(i)->diamond()});
    return list;
}

template <class Tiers> std::int32_t tier(std::uint32_t amount)
{
    return static_cast<std::int32_t>(rules::stepPrice(listOf<Tiers>(), amount));
}

template <class Tiers> std::int32_t price(std::int64_t amount)
{
    // The sum is worked out in a wider type and then brought into 32 bits by saturate.
    return num::saturate(static_cast<double>(rules::priceOf(listOf<Tiers>(), amount)));
}

const RoleManager& stock() { return *SceneManager::getInstance().roleManager; }

template <class Tiers> std::int32_t priceOfLack(std::int32_t needed, std::int32_t owned)
{
    // Widened before subtracting, so the difference can't overflow. With 1000 needed and 400
    // owned, 600 is priced; if more is owned than needed, the amount passed on is negative.
    return price<Tiers>(std::int64_t{needed} - owned);
}

} // namespace

std::int32_t ItemUtils::getInstantCost(const CostData& costdata)
{
    // Each part goes through its tiers separately: lacking 100 wood and 100 iron is priced as two
    // amounts of 100, not as one of 200.
    return calculateTime(costdata.time) + calculateFood(costdata.food) + calculateMoney(costdata.money) +
           calculateWater(costdata.water) + calculateWood(costdata.wood) + calculateIron(costdata.iron);
}

// Time can't be owned, so the full amount is priced.
std::int32_t ItemUtils::calculateTime(std::int32_t time) { return price<RInstantTime>(time); }

std::int32_t ItemUtils::calculateFood(std::int32_t food) { return priceOfLack<RInstantFood>(food, stock().food()); }

std::int32_t ItemUtils::calculateMoney(std::int32_t money) { return priceOfLack<RInstantMoney>(money, stock().money()); }

// Water, wood and iron share one table of tiers; food and money have their own.
std::int32_t ItemUtils::calculateWater(std::int32_t water) { return priceOfLack<RInstantResource>(water, stock().water()); }

std::int32_t ItemUtils::calculateWood(std::int32_t wood) { return priceOfLack<RInstantResource>(wood, stock().wood()); }

std::int32_t ItemUtils::calculateIron(std::int32_t iron) { return priceOfLack<RInstantResource>(iron, stock().iron()); }

std::int32_t ItemUtils::resToOil(std::int32_t resNum, std::string_view type)
{
    const auto amount = static_cast<std::uint32_t>(resNum);
    if (type == CostData::COSTTIME)
        return tier<RInstantTime>(amount);
    if (type == CostData::COSTFOOD)
        return tier<RInstantFood>(amount);
    if (type == CostData::COSTMONEY)
        return tier<RInstantMoney>(amount);
    if (type == CostData::COSTWATER || type == CostData::COSTWOOD || type == CostData::COSTIRON)
        return tier<RInstantResource>(amount);
    // A type that matches none of the cost names costs nothing.
    return 0;
}

} // namespace game
