/*
 * Lists the figures that a blueprint would have in the quality given to `setQlv`, ending with its
 * fixed properties and the number of random ones. Setting `evo` or the quality draws nothing by
 * itself; `refresh` has to follow, and it builds all the lines anew.
 */
#include "client/game/equip/EquipmentCraftProp.h"

#include <string>

#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/StatLine.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/EquipStats.h"
#include "client/vo/record/Records.h"
#include "rules/Crafting.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 30, kTop = 8, kWidth = StatPair::WIDTH;

std::string up(double value) { return Utils::numFormat(EquipStats::up(value)); }

} // namespace

void EquipmentCraftProp::made()
{
    LayoutGroup::made();
    Layout layout = Layout::vertical();
    layout.padding = {kEdge, kTop, kEdge, 0};
    setLayout(layout);
}

void EquipmentCraftProp::refresh()
{
    removeChildren(true);
    setVisible(evo && evo->eid != 0);
    if (!visible())
        return;
    // The figures follow the quality set here and not the `qlv` of the blueprint itself.
    const EquipStats stats(evo->eid, qlv_);
    const bool isWeapon = stats.posType == EquipmentPosType::WEAPON;
    addNew<StatLine>(kWidth, isWeapon ? stats.handText() : "", "");
    const auto addPair = [this](const StatPair::Figure& left, const StatPair::Figure& right) { addNew<StatPair>(left, right); };
    addPair({$("DPS"), isWeapon ? Utils::numFormat(stats.dps()) : "0"},
            {$("Damage"), isWeapon ? up(stats.minDamage) + " - " + up(stats.maxDamage) : "0"});
    addPair({$("ATK"), up(stats.attack)}, {$("DEF"), up(stats.defence)});
    addPair({$("生命"), up(stats.hp)}, {$("Range"), std::to_string(stats.range)});
    addPair({$("英雄负重"), up(stats.load)}, {$("部队负重"), stats.troopLoadText()});

    // A quality has room for `qlv_ - 2` properties, and the fixed ones take theirs first: quality
    // 6 with one fixed property leaves 6 - 2 - 1 = 3 random ones. At zero or below the label holds
    // just a space. The call also adds the fixed lines, so they stand above this label.
    const int random = qlv_ - 2 - addFixedProperties();
    add(DisplayUtil::createLabel(random > 0 ? $(" +{0}随机属性", random) : " ", {.size = type::SMALL, .color = ink::GOOD}));
}

int EquipmentCraftProp::addFixedProperties()
{
    const auto blueprint = REquipment::get(evo->eid);
    if (blueprint.isRandomPop() == 1)
        return 0;
    const int band = rules::propertyBand(evo->lv);
    int count = 0;
    for (; count < 4; ++count) {
        const int id = blueprint.column("popId_" + std::to_string(count + 1)).toInt();
        // The first column without an id ends the list, so columns after a gap aren't read.
        if (id <= 0)
            break;
        const auto property = REquipment_pro::get(id);
        // The level picks the base value and the quality scales it: 10 at a rate of 0.5 gives 5,
        // shown as a number, while 0.1 at that rate gives 0.05, shown as a percentage.
        const double value = property.column("value_" + std::to_string(band)).toNumber() *
                             property.column("qualityRate_" + std::to_string(qlv_)).toNumber();
        addNew<StatLine>(kWidth, property.name(),
                         "+" + (value >= 1 ? Utils::numFormat(num::whole(value)) : EquipStats::percent(value)), ink::GOOD);
    }
    return count;
}

} // namespace game
