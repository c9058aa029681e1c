/*
 * Shows the name, figures and properties of one piece in a scrolling column. `setEvo` stores the
 * piece and calls `refresh`, which throws away the old lines and builds new ones from `EquipStats`
 * and the piece's own `pop`. If the shared piece changes later, `refresh` has to be called again
 * to show it.
 */
#include "client/game/equip/EquipmentDetailed.h"

#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/StatLine.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/EquipStats.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 30, kWidth = StatPair::WIDTH;

std::string up(double value) { return Utils::numFormat(EquipStats::up(value)); }

} // namespace

void EquipmentDetailed::made()
{
    ScrollContainer::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    Layout layout = Layout::vertical();
    layout.padding = {kEdge, 10, kEdge, 10};
    setLayout(layout);
    // The column starts hidden and nothing is drawn here, so a piece has to be set after this has
    // run.
    setVisible(false);
}

void EquipmentDetailed::setEvo(Ref<EquipVO> evo)
{
    evo_ = std::move(evo);
    refresh();
}

void EquipmentDetailed::refresh()
{
    removeChildren(true);
    // Without this a new piece could open scrolled down to where the last one was left.
    setScrollPosition({0, 0});
    // A piece whose `eid` is 0 counts as none, just like a null one.
    setVisible(evo_ && evo_->eid);
    if (!visible())
        return;
    const EquipStats stats(evo_->eid, evo_->qlv);
    const bool weapon = stats.posType == EquipmentPosType::WEAPON;
    add(DisplayUtil::createLabel(evo_->name, {.size = type::MEDIUM, .color = ink::HEADING, .bold = true, .width = kWidth}));
    const auto addPair = [this](const StatPair::Figure& left, const StatPair::Figure& right) { addNew<StatPair>(left, right); };
    // For anything but a weapon the right half stays empty, so the level keeps its place on the
    // left.
    addPair({$("LV{0}", evo_->lv), ""}, {weapon ? stats.handText() : "", ""});
    if (weapon)
        addPair({$("DPS"), Utils::numFormat(stats.dps())}, {$("Damage"), up(stats.minDamage) + " - " + up(stats.maxDamage)});
    addPair({$("ATK"), up(stats.attack)}, {$("DEF"), up(stats.defence)});
    addPair({$("生命"), up(stats.hp)}, {$("Range"), std::to_string(stats.range)});
    addPair({$("英雄负重"), up(stats.load)}, {$("部队负重"), stats.troopLoadText()});
    addProperties();
}

void EquipmentDetailed::addProperties()
{
    // An entry is a pair of property id and value. 25 appears as a number, 0.05 as a percentage.
    for (const Value& property : evo_->pop.items()) {
        const double value = property[1].toNumber();
        addNew<StatLine>(kWidth, REquipment_pro::get(property[0].toInt()).name(),
                         "+" + (value > 1 ? Utils::numFormat(num::whole(value)) : EquipStats::percent(value)), ink::GOOD);
    }
}

} // namespace game
