/*
 * Computes the texts and figures of the war room from the managers, `RoleData` and the shared
 * rules, and keeps no state of its own. `getXQInfo` gives a short text per subject, `getAddedInfo`
 * the long list for one of them, and `getGKInfo` the levels of the buildings. The short and the
 * long form share `battleRows` and `resourceRows`, so both tell the same figures. What belongs to
 * a resource is looked up in one table by its type.
 */
#include "client/game/warRoom/WarRoomModel.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TreatManager.h"
#include "client/Manager/WallManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/datas/UIType.h"
#include "client/game/login/AccountData.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "rules/Limits.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

using Rows = std::vector<WarRoomModel::Row>;

// Joins a type of the war room with the resource in the rules and the translation keys for its
// titles. `owned` heads the list of buildings that produce it.
struct Source {
    int type;
    rules::Resource resource;
    const char *title, *addedTitle, *owned;

    std::string key() const { return std::string(rules::kResources[resource]); } ///< in `CostData`, and the picture's
};

// `getXQInfo` walks this table, so its order is the order of the resources on the details tab.
const Source kSources[] = {
    {WarRoomModel::XQ_ITEM_FOOD, rules::Food, "FOOD", "FOOD BONUSES", "VEGETABLE FIELD OWNED"},
    {WarRoomModel::XQ_ITEM_MONEY, rules::Money, "MONEY", "MONEY BONUSES", "BED OWNED"},
    {WarRoomModel::XQ_ITEM_WOOD, rules::Wood, "WOOD", "WOOD BONUSES", "WOOD CUTTING SAW"},
    {WarRoomModel::XQ_ITEM_WATER, rules::Water, "WATER", "WATER BONUSES", "RAINWATER COLLECTOR OWNED"},
    {WarRoomModel::XQ_ITEM_IRON, rules::Iron, "IRON", "IRON BONUSES", "SMELTER OWNED"},
};

// The pointer leads into the static table and stays valid. It is null for types that are no
// resource, the city and battle among them, so callers must check it.
const Source* sourceOf(int type)
{
    const auto* found =
        std::find_if(std::begin(kSources), std::end(kSources), [type](const Source& s) { return s.type == type; });
    return found == std::end(kSources) ? nullptr : found;
}

SceneManager& managers() { return SceneManager::getInstance(); }

// Takes a fraction, not a percentage: 0.125 becomes "12.50%".
std::string percent(double share)
{
    char text[64];
    std::snprintf(text, sizeof text, "%.2f%%", share * 100);
    return text;
}

WarRoomModel::Row row(const char* name, std::string value) { return {$(name), {}, std::move(value)}; }

std::string upkeep()
{
    return Utils::numFormat(num::whole(rules::upkeepOf(PlayerFigures(), managers().bulletManager->getFoodDeplete())));
}

// These rows stand in both the short text and the long list. Bonuses are fractions on top of the
// base: 1000 troops with a share of 0.2 make 1200 per march.
Rows battleRows()
{
    const auto& hall = managers().buildingManager;
    const int troops = hall->getBuildingTroopSize(BuildingID::huiYiShi, 2);
    // Only the buff share goes into the size of a march, and only the skill share into the load.
    const double more = rules::sharesOf(PlayerFigures(), rules::Bonus::TroopSize).buff;
    const double load = rules::sharesOf(PlayerFigures(), rules::Bonus::TroopLoad).skill;
    return {
        row("Total Troops:", Utils::numFormat(managers().bulletManager->getAllBulletNum())),
        row("Total Marches:", std::to_string(rules::marchLimit(PlayerFigures()))),
        row("Troops Per March:", Utils::numFormat(troops * (1 + more))),
        row("Max Resource Load:", Utils::numFormat(managers().bulletManager->getAllLoad() * (1 + load))),
    };
}

// Upkeep is paid in food, so just that resource gets the extra row, directly below the income it
// weighs on.
Rows resourceRows(const Source& from)
{
    const PlayerFigures figures;
    Rows rows{row("Overall Income:", Utils::numFormat(num::whole(rules::incomeOf(figures, from.resource))))};
    if (from.type == WarRoomModel::XQ_ITEM_FOOD)
        rows.push_back(row("Upkeep:", upkeep()));
    rows.push_back(row("You Own:", Utils::numFormat(managers().roleManager->getResource(from.key()))));
    rows.push_back(row("Base Capacity:", Utils::numFormat(rules::capacityOf(figures, from.resource))));
    return rows;
}

// Leaves out `middle`, which the rows used here do not fill.
std::string lines(const Rows& rows)
{
    std::string text;
    for (const auto& each : rows)
        text += each.name + each.value + "\n";
    return text;
}

std::string cityLines()
{
    return $("Base Name:") + RoleData::landmapname + "\n" + $("City:") + App::accountData->serverName + "\n" + $("Location:") +
           $("X: {0}, Y: {1}", RoleData::x, RoleData::y);
}

// Lists the upkeep of each kind of troop as a whole, count times upkeep per unit: 200 units at 3
// show 600. The count is made a double first, so a large army cannot overflow an integer product.
WarRoomModel::Section ownTroops()
{
    Rows rows;
    for (const Ref<BulletVO>& unit : managers().bulletManager->bullets) {
        const RBulletData& kind = RBulletData::get(unit->id);
        rows.push_back({kind.name(), {}, Utils::numFormat(static_cast<double>(unit->num) * kind.upkeep())});
    }
    // The header goes in only above real entries. An empty list has to stay empty, because the
    // screen recognises it by that and shows its "none" label.
    if (!rows.empty())
        rows.insert(rows.begin(), {$("Troops Owned"), {}, $("Upkeep")});
    return {$("MY TROOPS"), rows};
}

// Counts the wounded by kind; here the value is the number itself, not an upkeep.
WarRoomModel::Section woundedTroops()
{
    Rows rows;
    for (const Ref<BulletVO>& unit : managers().treatManager->getWoundedSoliders())
        rows.push_back({unit->rBullet()->name(), {}, Utils::numFormat(unit->num)});
    if (!rows.empty())
        rows.insert(rows.begin(), {$("部队名称"), {}, $("Amout")});
    return {$("损坏的部队"), rows};
}

// Starts from the rows of the short text and adds upkeep, traps and the hospital, followed by the
// sections.
WarRoomModel::Added battleInfo()
{
    Rows rows = battleRows();
    rows.push_back(row("Upkeep:", upkeep()));
    rows.push_back(row("Traps:", Utils::numFormat(managers().wallManager->getAllCount())));
    rows.push_back(row("Traps Capacity:", Utils::numFormat(managers().buildingManager->getTrapsCapacity())));
    rows.push_back(row("Reinforcements:", "0"));
    rows.push_back(row("Hospitalized:", Utils::numFormat(managers().treatManager->getWoundedSoliderCount())));
    return {rows, {ownTroops(), {$("MY REINFORCEMENTS"), {}}, woundedTroops()}};
}

// One row per building, not per kind, since the production depends on the level of each. This list
// fills all three columns: name, production and level.
WarRoomModel::Section producersOf(const Source& from)
{
    Rows rows;
    for (const Ref<BuildingData>& building : managers().buildingManager->getBuildingsById(rules::producerOf(from.resource)))
        rows.push_back({RBuildings::get(building->id).name(),
                        Utils::numFormat(BuildingManager::getEffect(building->id, building->lv, 1)),
                        std::to_string(building->lv)});
    if (!rows.empty())
        rows.insert(rows.begin(), {$("Building"), $("Production/hr"), $("Level")});
    return {$(from.owned), rows};
}

// Splits the income bonus by where it comes from, and ends with the sum over the sources.
WarRoomModel::Added resourceInfo(const Source& from)
{
    const rules::Shares bonuses = rules::sharesOf(PlayerFigures(), rules::incomeBonus(from.resource));
    Rows rows = resourceRows(from);
    rows.push_back(row("VIP Resource Bonus:", percent(bonuses.vip)));
    rows.push_back(row("Item Resource Bonus:", percent(bonuses.equipment)));
    if (from.resource != rules::Money) // no research raises it
        rows.push_back(row("Research Bonus:", percent(bonuses.research)));
    rows.push_back(row("Skill Bonus:", percent(bonuses.skill)));
    rows.push_back(row("Buff加成:", percent(bonuses.buff)));
    rows.push_back(row("Total Bonuses:", percent(bonuses.sum())));
    return {rows, {producersOf(from)}};
}

} // namespace

// City and battle come first, then the resources; the type in each detail is what `getAddedInfo`
// and the titles are later asked with.
std::vector<WarRoomModel::Detail> WarRoomModel::getXQInfo()
{
    std::vector<Detail> details{{XQ_ITEM_CITY, "city_icon", cityLines()},
                                {XQ_ITEM_BATTLE, "heroManagerIcon", lines(battleRows())}};
    for (const Source& source : kSources)
        details.push_back({source.type, source.key(), lines(resourceRows(source))});
    return details;
}

std::optional<WarRoomModel::Added> WarRoomModel::getAddedInfo(int type)
{
    if (type == XQ_ITEM_BATTLE)
        return battleInfo();
    const Source* source = sourceOf(type);
    // Wrapping the value in an optional gives both branches a common type with `nullopt`.
    return source ? std::optional(resourceInfo(*source)) : std::nullopt;
}

std::string WarRoomModel::getAddedScreenTitle(int type)
{
    if (type == XQ_ITEM_BATTLE)
        return $("COMBAT");
    const Source* source = sourceOf(type);
    // An unknown type gives an empty title, just as it gives no added info.
    return source ? $(source->title) : "";
}

std::string WarRoomModel::getAddedTitle(int type)
{
    if (type == XQ_ITEM_BATTLE)
        return $("COMBAT BONUSES");
    const Source* source = sourceOf(type);
    return source ? $(source->addedTitle) : "";
}

std::vector<WarRoomModel::Overview> WarRoomModel::getGKInfo()
{
    std::vector<Overview> parts;
    // The building manager has already grouped the buildings by part; a part that is not the outer
    // city is titled as the inner base.
    for (const auto& [part, buildings] : managers().buildingManager->getOuterAndInnerBuilding()) {
        Overview overview{part == UIType::OUTER_CITY ? $("OUTER BASE") : $("INNER BASE"), {}};
        for (const Ref<BuildingData>& building : buildings)
            overview.list.push_back({RBuildings::get(building->id).name(), building->lv});
        parts.push_back(std::move(overview));
    }
    return parts;
}

} // namespace game
