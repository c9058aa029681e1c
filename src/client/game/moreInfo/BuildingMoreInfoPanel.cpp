/*
 * Fills the scrolling column with a header and one row for each level of the selected building,
 * taking the figures from a LevelTable built on the spot.
 */
#include "client/game/moreInfo/BuildingMoreInfoPanel.h"

#include "client/game/moreInfo/BuildingMoreInfoCell.h"
#include "client/game/moreInfo/LevelTable.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Scroller.h"

namespace game {

void BuildingMoreInfoPanel::setChildrenPosition()
{
    setRowGap(0);
    addTableHeader()->add(BaseMoreInfoCell::createText($("Payout"), 170, 60, 120, HEADING_COLOR));

    const LevelTable table;
    _titleTxt->setText(table.name);
    // Power stands first and is left out, unless a level gives nothing else.
    const std::size_t first = table.labels.size() > 1 ? 1 : 0;
    for (int level = 1; level <= table.maxLevel; ++level) {
        Value lines = Value::list();
        // The index of a label is also the field passed to value(), so starting at 1 skips both
        // the label and the figure of power.
        for (std::size_t i = first; i < table.labels.size(); ++i)
            lines.push($("{0}: {1}", table.labels[i], LevelTable::shown(table.value(level, static_cast<int>(i)))));
        const auto cell = make<BuildingMoreInfoCell>();
        cell->update(Value::object({{"level", level}, {"kind", table.kindOf(level)}, {"lines", lines}}));
        scrollContainer->add(cell);
    }
}

} // namespace game
