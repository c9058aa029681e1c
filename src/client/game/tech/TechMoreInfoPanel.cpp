/*
 * Fills a pop-up table with the bonus a research gives at each level, from 1 up to its level
 * limit. open() is the way in: it picks the panel class by research id, fills the panel and then
 * hands it to PopUpManager. In updateByObj() the row number doubles as the N of the effect_N
 * column read from the reward record.
 */
#include "client/game/tech/TechMoreInfoPanel.h"

#include <cstdio>

#include "client/game/moreInfo/WatchTowerBuildingMoreInfoPanel.h"
#include "client/game/tech/TechMoreInfoCell.h"
#include "client/game/tech/TechType.h"
#include "client/utils/Utils.h"
#include "client/vo/TechVO.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

std::string percent(double fraction)
{
    char text[64];
    // Takes a fraction, so 0.05 gives "+5.00%".
    std::snprintf(text, sizeof(text), "+%.2f%%", fraction * 100);
    return text;
}

} // namespace

void TechMoreInfoPanel::updateByObj(const TechVO& tech)
{
    _titleTxt->setText(tech.name);
    setRowGap(0);
    const auto reward = RTechReward::get(tech.id);
    const std::string bonus = reward.trophy();
    addTableHeader()->add(BaseMoreInfoCell::createText(bonus, 170, 60, 300, HEADING_COLOR));
    for (int level = 1, last = RTechUpdate::get(tech.id).lv_limit(); level <= last; ++level) {
        // A research at level 0 has no row of its own, so max() marks row 1 instead.
        const bool isCurrent = level == std::max(1, tech.lv);
        const auto cell = make<TechMoreInfoCell>();
        const double value = Utils::numberAt(reward.column("effect_" + std::to_string(level)), 1);
        // The current row is red and the others alternate: at level 3, rows 1 and 5 are black and
        // 2 and 4 get NONE.
        cell->update(Value::object({{"level", level},
                                    {"income", bonus + percent(value)},
                                    {"type", isCurrent        ? BuildingMoreInfoCell::RED
                                             : level % 2 != 0 ? BuildingMoreInfoCell::BLACK
                                                              : BuildingMoreInfoCell::NONE}}));
        scrollContainer->add(cell);
    }
}

void TechMoreInfoPanel::open(const TechVO& tech)
{
    if (tech.id == TechType::ID_1) {
        const auto panel = make<WatchTowerBuildingMoreInfoPanel>();
        panel->updateByType(WatchMoreInfoType::Scout);
        PopUpManager::addPopUp(panel);
        return;
    }
    const auto panel = make<TechMoreInfoPanel>();
    panel->updateByObj(tech);
    PopUpManager::addPopUp(panel);
}

} // namespace game
